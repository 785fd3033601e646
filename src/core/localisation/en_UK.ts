import { english } from './en';
import type { Translation } from './strings';

const spellings: [american: RegExp, british: string][] = [
  [/ganiz/g, 'ganis'],
  [/thoriz/g, 'thoris'],
];

/** The English texts in British spelling. A text that needs other words too can be added to the result. */
export const british: Translation = Object.fromEntries(
  Object.entries(english).map(([key, text]) => [key, spellings.reduce((spelt, [american, other]) => spelt.replace(american, other), text as string)]),
);
