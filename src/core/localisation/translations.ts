/*
 * Maps a language code to a function that imports its table, so nothing is fetched until
 * `setLocal` calls it. The keys are the codes that `setLocal` receives; a code that is not here
 * leaves the texts in English. A failed import rejects, and `setLocal` catches that. The tests add
 * and delete entries, so the object is left open to change.
 */
import type { Translation } from './strings';

/** The languages that have a table, each loaded when it is chosen. What a table lacks is shown in English. */
export const translations: Record<string, () => Promise<Translation>> = {
  // This one is computed from the English table, so loading it brings the whole of that table
  // along.
  en_UK: () => import('./en_UK').then((file) => file.british),
  hi: () => import('./tables/hi').then((file) => file.texts),
  mr: () => import('./tables/mr').then((file) => file.texts),
  pa: () => import('./tables/pa').then((file) => file.texts),
  gu: () => import('./tables/gu').then((file) => file.texts),
  ta: () => import('./tables/ta').then((file) => file.texts),
  te: () => import('./tables/te').then((file) => file.texts),
  ml: () => import('./tables/ml').then((file) => file.texts),
  kn: () => import('./tables/kn').then((file) => file.texts),
  bn: () => import('./tables/bn').then((file) => file.texts),
  zh: () => import('./tables/zh').then((file) => file.texts),
  ms: () => import('./tables/ms').then((file) => file.texts),
  id: () => import('./tables/id').then((file) => file.texts),
  fil: () => import('./tables/fil').then((file) => file.texts),
  fr: () => import('./tables/fr').then((file) => file.texts),
  ru: () => import('./tables/ru').then((file) => file.texts),
  de: () => import('./tables/de').then((file) => file.texts),
  es: () => import('./tables/es').then((file) => file.texts),
  ar: () => import('./tables/ar').then((file) => file.texts),
};
