const inThrees = /\B(?=(\d{3})+$)/g;
const indian = /\B(?=(\d{2})*\d{3}$)/g;

/** How amounts are written, by an organisation's `numberFormat`. The engines' own formatters differ from phone to phone. */
const forms = {
  in: { point: '.', separator: ',', groups: indian, groupedFrom: 4 },
  us: { point: '.', separator: ',', groups: inThrees, groupedFrom: 4 },
  es: { point: ',', separator: '.', groups: inThrees, groupedFrom: 5 },
  fr: { point: ',', separator: '\u202f', groups: inThrees, groupedFrom: 4 },
};
export type NumberForm = keyof typeof forms;

const formOf = (name?: string) => forms[name as NumberForm] ?? forms.in;

export const pointOf = (form?: string) => formOf(form).point;

/** What stands between thousands. */
export const separatorOf = (form?: string) => formOf(form).separator;

/** The number with exactly so many decimals. Rounds the exact binary value, halves away from zero: 1.005 is stored as slightly less, and gives 1.00. */
export function writeNumber(value: number, decimals: number, form?: string) {
  if (!Number.isFinite(value)) return '–';
  const { point, separator, groups, groupedFrom } = formOf(form);
  const [whole = '', fraction] = digitsOf(Math.abs(value), decimals).split('.');
  const grouped = whole.length < groupedFrom ? whole : whole.replace(groups, separator);
  const text = fraction ? grouped + point + fraction : grouped;
  return value < 0 && /[1-9]/.test(text) ? `-${text}` : text;
}

/** From 1e21 on `toFixed` turns to exponents. */
function digitsOf(size: number, decimals: number) {
  return size < 1e21 ? size.toFixed(decimals) : `${BigInt(size)}.${'0'.repeat(decimals)}`;
}
