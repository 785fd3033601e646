import { wholeWords } from '@/core/format/text';

const taxNames = 'tax(?:es)?|(?:[csiu]|ut)?gst|cess|vat|sst|[hpqr]st|tps|tv[qhap]|ppn|pb1|pbjt|cukai|pajak|(?:ال)?ضريبة|duty';
export const isTax = wholeWords(taxNames);

/** "(incl. 10% GST)", "before tax" or "GST included" tells of a sum or a price, and makes it no tax. */
const included = 'inc\\p{L}*|ex(?:c\\p{L}*)?|(?:(?:sudah|belum|tidak) )?termasuk';
const tax = `(?:(?:sales|service) (?=tax))?(?:${taxNames})`;
const before = `(?:${included}|before|after|net of|with|without|avant|hors|sebelum|selepas|setelah|قبل|بدون|شامل)\\W+(?:of\\W+)?(?:\\d+ ?%\\W*)?${tax}(?!\\p{L}| of)`;
const behind = `${tax}\\W*(?:\\d+ ?%)?\\W*(?:${included})\\W*$`;
const taxRemark = new RegExp(`(?<!\\p{L})(?:${before}|${behind})`, 'iu');
const leavesTaxOut = wholeWords('ex(?:c\\p{L}*)?|before|net of|without|avant|hors|sebelum|(?:belum|tidak) termasuk|قبل|بدون');
export const withoutTaxRemark = (text: string) => text.replace(new RegExp(taxRemark, 'giu'), ' ').trim();

const counts = 'no|number|code|qty|quantity|nos|pcs|pieces|cases|kgs?|weight|reading|points?|(?<!\\d )(?:items?|kwh|km|miles|hours|lit(?:re|er)s|gallons)';
const withheld = 'retention|holdback|reverse|account(?:ed)? for|withh[eo]ld\\p{L}*|ewt|tds|tcs|cis|pph';
const untaxed = `(?:${taxNames})\\W*(?:free|rate|exempt\\p{L}*)`;
const later = 'after (?:due|\\d+(?=[-/ ])|\\p{L}{3} \\d)';

/** What a sum is, by the words beside it: the first that fits. */
const kinds = {
  /** From earlier bills. */
  owed: wholeWords('old|prev(?:ious)?|prior|last|opening|b/f|arrears|(?:for|f)wa?r?d|tunggakan|terdahulu|piutang|lama'),
  /** None of what this page charges. */
  other: wholeWords(`${counts}|${withheld}|${untaxed}|${later}|saved?|saving|change|if|mrp|estimate|\\p{L}*card balance|(?:insured|minimum|loan) amount`),
  subTotal: wholeWords("sub[ -]?total|tax['’]?a?ble|vat(?:able)? sales?|vatable|sous[- ]?total|total ht|montant ht|dpp|dasar pengenaan"),
  tax: isTax,
  discount: wholeWords('disc|discount|promo|promotion|coupon|voucher|savings|rebate|diskaun|diskon|potongan|remise|rabais|escompte'),
  /** Counts only where it was paid on top of the total. */
  tip: wholeWords('tip|gratuity|pourboire|surcharge|card (?:charge|fee)'),
  paid: wholeWords(
    'paid|received|deposit|advance|credited|cr\\b.*note|(?:down)?payments?|acompte|payé|réglé|cash|card|eftpos|upi|tunai|diterima|(?<!total |kena )bayar',
  ),
  balance: wholeWords('balance|outstanding|solde'),
  total: wholeWords(
    'tota?l?|gross|net|nett|rounded(?! off)|amount|amt|due|payable|pay|paid|sale|jumlah|amaun|bayar|الإجمالي|المجموع|montant|(?:invoice|bill) value',
  ),
  fare: wholeWords('fare|fees?'),
};
export type SumKind = keyof typeof kinds;
const kindNames = Object.keys(kinds) as SumKind[];

/** "V.A.T." is "VAT". */
export const plainName = (label: string) => label.replace(/(?<!\p{L})(\p{L})\.(?!\p{L}{2})/gu, '$1').replace(/tax invoice/i, 'invoice');

export function kindOfSum(label: string): SumKind | undefined {
  if (!/\p{L}/u.test(label)) return undefined;
  const whole = plainName(label);
  // "PPN 11% x DPP" and "VAT 5% on taxable amount" are taxes; "50% on delivery" and "GST 5% on reverse charge" are none.
  const name = withoutTaxRemark(whole).replace(/\(.*?\)|(?<=\p{L}.*%) (?:x|on|of|dari) (?!reverse).*/giu, ' ');
  if (!/\p{L}/u.test(name)) return leavesTaxOut.test(whole) ? 'subTotal' : 'tax';
  const kind = kindNames.find((each) => kinds[each].test(name)) ?? (/^less\b/i.test(name) ? 'discount' : undefined);
  return [undefined, 'total'].includes(kind) && taxRemark.test(whole) && leavesTaxOut.test(whole) ? 'subTotal' : kind;
}

export const isSumName = (label: string) => !['other', undefined].includes(kindOfSum(label));
