import type { Seed } from '../engines/engines';

export const seeds: Seed[] = [
  // What every organisation starts with, a line for each feature, in this order.
];
