import { sumOf } from '@/core/format/quantity';

const letters: [RegExp, number][] = [
  [/\u00ad/, 0],
  [/[\u0400-\u04ff]/, 0.6],
  [/[\sijlftrI.,:;'’|()-]/, 0.32],
  [/[mwMW]/, 0.9],
  [/[A-Z]/, 0.66],
  [/[a-z0-9à-ÿ]/, 0.59],
];

/** How much wider semi-bold letters are. */
export const HEAVY = 1.15;

/** About what a text takes on one line: the system's letters differ from phone to phone. */
export const textWidth = (text: string, letterSize: number) =>
  letterSize * sumOf([...text], (letter) => letters.find(([kind]) => kind.test(letter))?.[1] ?? 0.535);

/** The same of its longest word, or of a word's part before or after a soft hyphen, which would otherwise be broken. */
export const wordWidth = (text: string, letterSize: number) => Math.max(...text.split(/[\s\u00ad-]/).map((word) => textWidth(word, letterSize)));
