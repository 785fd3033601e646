import { reports } from '@/core/localisation/en/reports';
import { strings } from '@/core/localisation/strings';

type Word = Extract<keyof typeof reports, `statement_${string}`>;

const words = new Map(
  Object.entries(reports)
    .map(([key, text]): [string, Word] => [text, key as Word])
    .filter(([, key]) => key.startsWith('statement_')),
);

/** Reports are made and kept with English titles. Those that aren't the organisation's own have their words in each language. */
export function shownTitle(title: string): string {
  const word = words.get(title);
  if (word && word !== 'statement_total') return strings(word);
  const [, name] = title.match(/^Total (.+)$/) ?? [];
  return name ? strings('statement_total', { name: shownTitle(name) }) : title;
}
