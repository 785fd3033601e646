/*
 * Gives a browser only the start texts, typed as on the phone, until `loadEnglish` puts the full
 * table in their place.
 */
import { start } from './en/start';
import type * as phone from './englishAtStart';

export const englishAtStart: typeof phone.englishAtStart = start;
