import type { Translation } from './strings';

/** The languages that have a table, each loaded when it is chosen. What a table lacks is shown in English. */
export const translations: Record<string, () => Promise<Translation>> = {
  en_UK: () => import('./en_UK').then((file) => file.british),
  hi: () => import('./tables/hi').then((file) => file.texts),
  ta: () => import('./tables/ta').then((file) => file.texts),
  de: () => import('./tables/de').then((file) => file.texts),
};
