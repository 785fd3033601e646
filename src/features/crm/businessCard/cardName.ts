import { firmWords, occupations, phraseWords, streetWords, titles } from '../data/cardKeywords';
import { type CardLine, weigh } from './cardLine';

export const wordCase = (text: string) => text.toLowerCase().replace(/(?<!\p{L})\p{L}/gu, (letter) => letter.toUpperCase());

/** Whether the e-mail address holds the beginning of a name, as "annie" and "lee.a" do of "Ann Lee". */
export function isLike(email: string, name = '') {
  const mailbox = email.split('@')[0] ?? '';
  return wordsOf(name).some((word) => mailbox.includes(word.slice(0, 3)));
}

const wordsOf = (name: string) => name.toLowerCase().match(/\p{L}{3,}/gu) ?? [];

/** Whose card it is: of all that has the form of a name that for which most speaks, the first of equals. */
export function nameAmong(lines: CardLine[], emails: string[]): string | undefined {
  const names = lines.flatMap(({ text }, index) => namesIn(text).map((name) => ({ name, rating: rate(name, lines, index, emails) })));
  const [best] = names.filter(({ rating }) => rating >= 0).sort((one, other) => other.rating - one.rating);
  return best && (/\p{Lu}.*\p{Ll}/u.test(best.name) ? best.name : wordCase(best.name));
}

/** How much speaks for a name: the signs of one, less what firms, posts, phrases and addresses have. */
function rate(name: string, lines: CardLine[], index: number, emails: string[]) {
  const [text = '', next] = [lines[index]?.text, lines[index + 1]];
  return weigh([
    // It has a title, or a post beside it.
    [5, title.test(text) || /^dr[ae]?\b/i.test(name)],
    [3, [text.replace(name, ''), next?.text ?? ''].some((other) => occupations.test(other))],
    [2, next?.numbers.length],
    [3, emails.some((email) => wordsOf(name).some((word) => email.split('@')[0]?.includes(word)))],
    // It is written as "Ann Lee" is, and has an initial.
    [2, /^\p{Lu}.* \p{Lu}\S*\p{Ll}$/u.test(name)],
    [3, /(?<!\p{L})\p{Lu}(?:\. ?| )/u.test(name)],
    [-4, firmWords.test(text)],
    [-5, [occupations, phraseWords, streetWords].some((others) => others.test(name))],
  ]);
}

const title = new RegExp(`^(?:${titles.source}['’.: -]+)+`, 'iu');
const nickname = / ['"‘“(][^'"’”)]+['"’”)]/g;
const label = /^\p{L}+(?: \p{L}+)?\s*:\s*/u;
const chinese = /^[\u3400-\u9fff ]+|[\u3400-\u9fff].*/gu;
/** Of what stands in the other column. */
const labelBehind = /(?<=\S \S+) \p{L}+ ?:.*/u;
/** "MRICS", "BSc", "S.T." and "PhD" behind two names, and what follows them. */
const degrees = /(?<=\S \S*\p{Ll}),? (?!I+(?: |$)|IV\b)(?:\S*(?:\p{Lu}{2}|\.\p{L})\S*|PhD).*$/u;
/** "Lee, Ann" */
const surnameFirst = /^(\p{L}+|\p{Lu}{2,}(?: \p{L}+)+), (\p{Lu}\p{Ll}+)$/u;
/** Of "Ann & Tom Lee". */
const partner = /(?<=^\S+) (?:&|and) \S+(?= \S+$)/;
/** Words, and not only initials; "a/l" and "s/o" among them. */
const form = /^(?=.*\p{L}{3}|\p{L}{2} \p{L}{2}$)\p{L}(?:[\p{L}'’.-]| (?=\p{L})|(?<= \p{L})\/)*$/u;

/** What may be a name in a line, without what stands around it. There are two where a firm stands in the other column. */
function namesIn(line: string): string[] {
  if (surnameFirst.test(line) && !occupations.test(line)) return [line.replace(surnameFirst, '$2 $1')];
  const plain = [title, label, chinese, nickname, labelBehind, /,(?= [JS]r\b)/, degrees, partner].reduce((text, part) => text.replace(part, ''), line);
  const [first = '', ...rest] = plain.trim().split(/\s*[,|•(]| [-–] /);
  // A post may stand beside a name, and its degrees, but no list of goods.
  const beside = rest.filter((part) => part.length > 6 && !part.includes('.')).join();
  const names = firmWords.test(first) ? [/^\S+ \S+/, /\S+(?: \S\.)? \S+$/].flatMap((part) => part.exec(first)?.[0] ?? []) : [first];
  return names.filter((name) => form.test(name) && (/^[\p{L} )]*$/u.test(beside) || occupations.test(beside)));
}
