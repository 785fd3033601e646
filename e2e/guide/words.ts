import { english } from '../../src/core/localisation/en';
import { british } from '../../src/core/localisation/en_UK';
import type { Translation } from '../../src/core/localisation/strings';
import { translations } from '../../src/core/localisation/translations';
import type { Target } from './way';

/** Turns an English text or pattern into what finds it in the app's language. The English still counts: names and fixed texts aren't translated. */
export type Words = (target: Target) => Target;

const hole = /\{(\w+)\}/g;
const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
/** Around its holes, which are at the odd places. */
const piecesOf = (text: string) => text.trim().split(hole);

export function wordsIn(language = 'en'): Words {
  if (language === 'en') return (target) => target;
  if (!translations[language]) throw new Error(`The language "${language}" has no table.`);
  // Playwright compiles TypeScript for `require` only, so the app's own `import()` of a table fails here.
  return wordsOf(language === 'en_UK' ? british : require(`../../src/core/localisation/tables/${language}`).texts);
}

function wordsOf(table: Translation): Words {
  const entries = Object.entries(english).map(([key, text]) => {
    const pieces = piecesOf(text);
    const source = pieces.map((piece, place) => {
      if (place % 2 === 0) return escaped(piece);
      return pieces.indexOf(piece) < place ? `\\k<${piece}>` : `(?<${piece}>.+)`;
    });
    return { text, whole: new RegExp(`^${source.join('')}$`), translated: table[key as keyof Translation] ?? text };
  });

  /** A text can have several keys, values in its holes, or be a label before a value: "Delete: Chai", "All (3)". A test id can end in one: "action_Edit". */
  function sourceOf(text: string): string {
    const sources = [escaped(text)];
    for (const { whole, translated } of entries) {
      const found = whole.exec(text);
      if (found) sources.push(filled(translated, (name) => sourceOf(found.groups?.[name] ?? '')));
    }
    const [, label, mark, rest = ''] = /^(.+?)(: |, |_| \(| ?\*$| $)(.*)$/.exec(text) ?? [];
    if (label && mark) sources.push(sourceOf(label) + escaped(mark) + sourceOf(rest));
    return `(?:${[...new Set(sources)].join('|')})`;
  }

  return (target) => {
    if (typeof target === 'string') return new RegExp(`^\\s*${sourceOf(target)}\\s*$`);
    const [, start, plain, end] = /^(\^?)([\w ,:]+)(\$?)$/.exec(target.source) ?? [];
    const matched = entries.filter(({ text }) => target.test(text)).map(({ translated }) => `^${filled(translated, () => '.+')}`);
    return new RegExp([plain ? start + sourceOf(plain) + end : target.source, ...matched].join('|'), target.flags);
  };
}

function filled(text: string, sourceOfHole: (name: string) => string) {
  return piecesOf(text)
    .map((piece, place) => (place % 2 ? sourceOfHole(piece) : escaped(piece)))
    .join('');
}
