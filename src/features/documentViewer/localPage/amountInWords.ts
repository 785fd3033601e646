/**
 * Spells an amount in English with Indian grouping: the whole part is padded to nine digits, cut
 * into groups, and each group that isn't zero is put into words with its name. In both word lists
 * the position is the value, hence the empty entries.
 */
const belowTwenty = [
  '',
  ...'One Two Three Four Five Six Seven Eight Nine Ten Eleven Twelve Thirteen Fourteen Fifteen Sixteen Seventeen Eighteen Nineteen'.split(' '),
];
const tens = ['', '', 'Twenty', 'Thirty', 'Forty', 'Fifty', 'Sixty', 'Seventy', 'Eighty', 'Ninety'];

/** Where each group lies among nine digits. */
const groups = [
  [0, 2, 'Crores'],
  [2, 4, 'Lakhs'],
  [4, 6, 'Thousand'],
  [6, 7, 'Hundred'],
  [7, 9, ''],
] as const;

/**
 * Takes 0 to 99. The empty word in 90 is filtered out at the end.
 */
const wordsOf = (number: number) => (number < 20 ? [belowTwenty[number]] : [tens[Math.floor(number / 10)], belowTwenty[number % 10]]);

/** Rupees in crores and lakhs, then paisa, without a sign. Empty from ten digits on. */
export function convertNumberToWords(amount: number): string {
  const [whole = '', fraction] = Math.abs(amount).toFixed(2).split('.');
  if (!/^\d{1,9}$/.test(whole)) return '';
  const digits = whole.padStart(9, '0');
  const rupees = groups.flatMap(([start, end, name]) => {
    // 402705090 is cut into 40, 27, 05, 0 and 90.
    const count = Number(digits.slice(start, end));
    return count ? [...wordsOf(count), name] : [];
  });
  const paisa = Number(fraction) ? ['And', ...wordsOf(Number(fraction)), 'Paisa'] : [];
  return [...rupees, rupees.length > 0 && 'Rupees', ...paisa].filter(Boolean).join(' ');
}
