import type { Translation } from './strings';

/** Where British spelling or usage differs. */
export const british: Translation = {};
