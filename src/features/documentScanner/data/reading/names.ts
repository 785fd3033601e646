import { wholeWords } from '@/core/format/text';

// What vendors call things. The order of the languages is English, Malay and Indonesian, French, Arabic. A page that is misread may lack a word here.

const words = (...languages: string[]) => wholeWords(languages.join('|'));

/** A duty, as on electricity, is none: it is charged like freight, and no buyer reclaims it. */
const taxNames = 'tax(?:es)?|(?:[csiu]|ut)?gst|cess|vat|sst|[hpqr]st|ppn|pb1|pbjt|cukai|pajak|tps|tv[qhap]|(?:ال)?ضريبة';
const taxes = `(?:${taxNames}|standard[- ]rate(?:d supplies)?\\W*\\d+%)(?! (?:invoice|return))`;
export const isTax = wholeWords(taxes);

/** "(incl. 10% GST)", "before tax" or "GST included" tells of a sum or a price, and makes it no tax. */
const withTax = 'inc\\p{L}*|after|with|(?:sudah )?termasuk|selepas|setelah|شامل';
const withoutTax = 'ex(?:c\\p{L}*)?|before|net of|without|(?:belum|tidak) termasuk|sebelum|avant|hors|قبل|بدون';
const tax = `(?:(?:sales|service) )?(?:${taxes})`;
const taxRemark = new RegExp(
  `(?<!\\p{L})(?:(?:${withTax}|${withoutTax})\\P{L}+(?:of )?${tax}(?!\\p{L}| of)|${tax}\\P{L}*(?:${withTax}|${withoutTax})\\W*$)`,
  'giu',
);
const leavesTaxOut = wholeWords(withoutTax);
const withoutTaxRemark = (text: string) => text.replace(taxRemark, ' ').trim();

const counts = 'no|number|code|qty|quantity|nos|pcs|pieces|cases|kgs?|weight|reading|points?|(?<!\\d )(?:items?|kwh|km|miles|hours|lit(?:re|er)s|gallons)';
const untaxed = `(?:${taxes})\\W*(?:free|rate|exempt\\p{L}*)`;
const later = 'after (?:due|\\d|\\p{L}{3} \\d)';

/** What a sum is: the first that fits. */
const sums = {
  /** From earlier bills. */
  owed: words('old|prev(?:ious)?|prior|last|opening|b/f|arrears|forward|fwd', 'tunggakan|terdahulu|piutang|lama'),
  change: words('^(?:your |cash )?change(?! fee)', '^(?:kembali|baki)'),
  /** Tax that the buyer pays for the vendor. */
  withheld: words('withh[eo]ld\\p{L}*|ewt|tds|cis', 'pph'),
  /** None of what this page charges. */
  other: words(
    counts,
    untaxed,
    later,
    'retention|holdback|reverse|account(?:ed)? for|tcs|saved?|saving|if|mrp|estimate|\\p{L}*card balance|(?:insured|minimum|loan) amount',
  ),
  subTotal: words('sub[ -]?total|tax\\W?a?ble|vatable|vat sales?', 'dpp|dasar pengenaan', 'sous[- ]?total|total ht|montant ht'),
  discount: words('less vat|disc|discount|promo|promotion|coupon|voucher|savings|rebate', 'diskaun|diskon|potongan', 'remise|rabais|escompte'),
  tax: isTax,
  /** Counts only where it was paid on top of the total. */
  tip: words('(?<!total (?:with|inc).*)(?:tip|gratuity|surcharge|card (?:charge|fee))', 'pourboire'),
  paid: words(
    'paid|received|tendered|deposit|advance|credited|credit note|(?:down)?payments|(?<!total )(?:down)?payment|cash|card|visa|mastercard|eftpos|upi',
    'tunai|diterima|(?<!total |kena |perlu )bayar',
    'acompte|payé|réglé',
  ),
  balance: words('balance|outstanding', 'solde'),
  total: words(
    'tota?l?|gross|nett?(?! \\d)|rounded(?! off)|amount|amt|due|payable|pay|paid|sale|(?:invoice|bill) value',
    'jumlah|amaun|bayar',
    'montant',
    'الإجمالي|المجموع',
  ),
  fare: words('fare|fees?'),
};
export type SumKind = keyof typeof sums;
const sumKinds = Object.keys(sums) as SumKind[];

/** "V.A.T." is "VAT". */
export const plainName = (label: string) => label.replace(/(?<!\p{L})(\p{L})\.(?!\p{L}{2})/gu, '$1');

export function kindOfSum(label: string): SumKind | undefined {
  const whole = plainName(label);
  const plain = withoutTaxRemark(whole);
  const isRemarked = plain !== whole.trim();
  // A discount may be given before tax, too.
  if (isRemarked && leavesTaxOut.test(whole) && !sums.discount.test(whole)) return 'subTotal';
  // "PPN 11% x DPP" and "VAT 5% on taxable amount" are taxes; "50% on delivery" and "GST 5% on reverse charge" are none.
  const name = plain.replace(/\((?!\d+%\)).*?\)|(?<=\p{L}.*%) (?:x|on|of|dari) (?!reverse).*/giu, ' ');
  if (isRemarked && !/\p{L}/u.test(name)) return 'tax';
  return sumKinds.find((kind) => sums[kind].test(name)) ?? (/^less\b/i.test(name) ? 'discount' : undefined);
}

export const isSumName = (label: string) => !['other', undefined].includes(kindOfSum(label));

/** Nothing but what a sum is called, or a tax, which ends so: "Occupancy tax 5%", but neither "Tax return" nor "Visa fee". */
export function isOnlySum(label: string) {
  const isSum = (part: string) => !['fare', undefined].includes(kindOfSum(part)) || /^(?:add|output|nilai|lain)$/i.test(part);
  return (label.match(/\p{L}{3,}/gu) ?? []).every(isSum) || /(?<!\p{L})tax(?:es)?\P{L}*$/iu.test(label);
}

/** In the last row of a table, the sums of other columns may stand before it. */
export const lastTotal = /^(?:grand|net|invoice|bill) total/i;

/** The title of a page, or its number, as in "Credit Note No;CN-12", but not "Credit notes are issued within 7 days" */
export const creditNote = /(?:^|;)(?:tax )?(?:credit (?:note|memo)|nota kredit)\W*(?:;|$|\S*\d)/i;

const begins = (...languages: string[]) => new RegExp(`(?<!\\p{L})(?:${languages.join('|')})`, 'iu');

/** What a table's column holds: the first that fits. */
const columns = {
  hsnOrSacCode: begins('hsn|sac'),
  cgst: begins('cgst|central tax'),
  // An American "State Tax" stands beside a city's.
  sgst: begins('sgst|utgst|state tax (?:rate|am)'),
  igst: begins('igst|integrated tax'),
  cess: begins('cess'),
  itemTax: begins('(?:tax|[ghps]st|vat|ppn)(?!\\p{L})'),
  other: begins('disc|date'),
  unitPrice: begins('.*price|unit cost|rate', 'harga', 'prix'),
  quantity: begins('qty|quan|units|nos(?!\\p{L})|pcs|pieces|hours|days', 'kuantiti|banyaknya', 'qté'),
  productName: begins(
    'des[ck]|details|particular|item|produ[ck]|service|labou?r|material|parts',
    'nama|uraian|butir|jasa|keterangan|perkara',
    'désignation|article',
  ),
  amount: begins('amount|amt|(?:\\p{L}+ )?total|value|charge|net|ext|debit', 'jumlah|amaun|biaya', 'montant'),
};
export type Field = keyof typeof columns;
export const fields = Object.keys(columns) as Field[];

export function fieldOf(title: string) {
  const name = withoutTaxRemark(title);
  return fields.find((field) => columns[field].test(name));
}

/** The vendor's own number, also one without a name, comes before that of the order which it answers. */
export const numberNames = [
  words('inv|invoice|bill?', 'invois|faktur|nota|(?:no|nomor)\\W+tagihan', 'facture'),
  words(
    'receipt|rcpt|memo|credit note|slip|doc|document|folio|ticket|ch(?:ec)?k|trans|txn|trx|crn|[os]i|or(?= no|\\W*$)|ro|billing',
    'resit|struk|nomor|transaksi',
  ),
  /^\W*(?:n[o°º]|number)?[.:#\s]*$/i,
  words('order|po', 'commande'),
];
/** Nor is "INV-88" the name of a number. */
const otherNumbers = words(
  'dates?|due|to|total|amount|value|reg|gst no|period|month|way|lading|page|items?|uuid|irn|account|a/c|client|pelanggan|version|details|\\d+\\W*$',
);
export const namesNumber = (key: string) => !otherNumbers.test(key) && numberNames.some((names) => names.test(key));

export const namesMerchant = (key = '') => /^(?:(?:merchant|company|store|vendor)(?: name)?|shop|seller|supplier|sold by)\W*$/i.test(key);

/** The last day to pay. Services and deposits may be due, too. */
const due =
  '(?<=^|/ |(?:payment|amount|balance|total|invoice|bill|date|net|is) )due(?! to)|pay(?:able)? (?:by|(?:on or )?before)|required payment|direct debit.* on|bayar sebelum|(?:tarikh|batas) akhir|jatuh tempo|échéance|payable avant|plus tard';
export const dueDates = wholeWords(due);
const anyDate = words('date|dated|dt|issued|tax point|week ending|trip on', 'tarikh|tanggal|tgl|waktu', 'التاريخ');
/** The vendor's own comes before any other. */
export const ownDates = words('inv|invoice|bill|tax|issued?', 'faktur');
/** These count only where the page tells no other. */
export const laterDates = words('order|po|delivery|d/?o|ship|service|d[ei]spatch|departure|out|ending|trip|selesai');
export const otherDates = words('your(?! trip)|from|period|arrival|arrive|expiry|exp|reg|in|next|if|after|until|valid|akhir|due(?! to)', due);
export const namesDate = (key: string) => anyDate.test(key) && !otherDates.test(key);

/** How many days later it is due. */
export const namesTerms = words(
  '^(?:\\p{L}+ / )?terme?s?(?: strictly)?\\W*$|terms? of payment|(?:payment|credit|cr\\.?) (?:terms?|days|period)|(?:pay|due(?! to)|settle(?!m)).* within',
  '^(?:\\p{L}+ / )?(?:term(?:a|in)|tempoh?|syarat|top)(?: (?:pem)?bayaran| kredit)?\\W*$',
);
