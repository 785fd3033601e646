import { english } from './en';

/** The texts that are there before any screen is loaded: on a phone, all. */
export const englishAtStart: Partial<typeof english> = english;
