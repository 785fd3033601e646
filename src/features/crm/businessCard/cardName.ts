import { firmWords, occupations } from '../data/cardKeywords';
import type { CardLine } from './cardLine';

export const wordCase = (text: string) => text.toLowerCase().replace(/(?<!\p{L})\p{L}/gu, (letter) => letter.toUpperCase());

/** Whether the e-mail address holds the beginning of a name, as "annie" and "lee.a" do of "Ann Lee". */
export function isLike(email: string, name = '') {
  const mailbox = email.split('@')[0] ?? '';
  return name.split(' ').some((word) => word.length > 2 && mailbox.includes(word.slice(0, 3).toLowerCase()));
}

/** Whose card it is: of all that has the form of a name that for which most speaks, the first of equals. */
export function nameAmong(lines: CardLine[], emails: string[]): string | undefined {
  const names = lines.flatMap(({ text }, index) => {
    const name = nameIn(text);
    return name ? [{ name, rating: rate(name, lines, index, emails) }] : [];
  });
  const [best] = names.filter(({ rating }) => rating >= 0).sort((one, other) => other.rating - one.rating);
  return best && (/\p{Lu}.*\p{Ll}/u.test(best.name) ? best.name : wordCase(best.name));
}

/** How much speaks for a name: the signs of one, less what only firms and jobs have. */
function rate(name: string, lines: CardLine[], index: number, emails: string[]) {
  const lineAndNext = lines.slice(index, index + 2);
  const surname = / (\S+)$/.exec(name.toLowerCase())?.[1];
  const signs = [
    emails.some((email) => isLike(email, name)),
    lineAndNext.some(({ text }) => occupations.test(text.replace(name, ''))),
    lineAndNext.some(({ numbers }) => numbers.length),
    // "Dr", "Mrs" or a label stands before it.
    /^dr\b/i.test(name) || !lines[index]?.text.startsWith(name),
    // "Lee Tailors" is called after Ann Lee.
    surname && lines.some(({ text }) => text.toLowerCase().startsWith(surname)),
    // It is written as "Ann Lee" is.
    /^\p{Lu}.* \p{Lu}\S*\p{Ll}$/u.test(name),
  ];
  return signs.filter(Boolean).length - (occupations.test(name) || firmWords.test(name) ? 2 : 0);
}

const title = /^(?:mrs?|ms|miss|shri|smt|encik|puan|bapak|ibu|chef|ca|prop|engr|ir|ar|atty|adv|drg)\b\.?\s+/i;
const nickname = / ['"‘“(]\S+['"’”)]/g;
/** "MRICS", "BSc", "S.T." and "PhD" behind two names. */
const degrees = /(?<=\S \S*\p{Ll})(?:,? (?:\S*(?:\p{Lu}{2}|\.\p{L})\S*|PhD))+$/u;
/** Words, and not only initials. */
const form = /^(?=.*\p{L}{3})\p{L}[\p{L}'’./ -]*$/u;

/** The name in a line, without a label before it, and the name in Chinese or an occupation behind it. */
function nameIn(line: string): string | undefined {
  const plain = [/^\p{L}+\s*:\s*|\s*[\u3400-\u9fff]+/gu, title, nickname, degrees].reduce((text, part) => text.replace(part, ''), line);
  const [name = '', ...rest] = plain.split(/\s*[,|•(]| [-–] /);
  return form.test(name) && (!rest.length || occupations.test(rest.join())) ? name : undefined;
}
