import { getCountryData } from '@/core/constants/countries';
import type { KeyValueItem } from './records';

const words = (text: string): readonly string[] => text.split(', ');
const rateWords = (...names: string[]): readonly string[] => names.flatMap((name) => [name, `${name} %`, `${name} rate`]);

const taxWords = (...names: string[]): readonly string[] => names.flatMap((name) => [name, `total ${name}`, `${name} amount`, `total ${name} amount`]);

/** What is to be paid. */
const net_total = [
  ...words('total incl, amount incl, total amount incl, total sales incl, total after tax'),
  ...[
    ...words('total due, amount due, balance due, total amount due, net amount due, total balance due, net total, net payable, total payable'),
    ...words('amount payable, total amount payable, grand total, invoice total, bill total, order total'),
  ].flatMap((name) => [name, `${name} incl`]),
  ...words('total ttc, montant ttc, net à payer, total à payer, montant total, total général, total dû, montant dû, solde dû'),
];

/** What bills, orders and receipts call their fields and columns, in English and in French. */
export const ScannerKeywordLists = {
  documentNumber: [
    ...['invoice', 'tax invoice', 'vat invoice', 'sales invoice', 'bill', 'order'].flatMap((name) => [`${name} no`, `${name} number`, `${name} #`]),
    ...words('invoice, bill, purchase order no, purchase order number, purchase order, po no, po number, document no, document number'),
    ...words('facture, facture no, facture n, facture #, numéro de facture, no de facture, n° de facture, n° facture, bon de commande, commande'),
  ],
  documentDate: [
    ...words('date, invoice date, bill date, order date, purchase order date, po date, document date, issue date, date of issue, dated'),
    ...words("date de facture, date de la facture, date de facturation, date d'émission, date d’émission, date de commande"),
  ],
  subTotal: [
    ...words(
      'sub total, subtotal, sub-total, sub total amount, subtotal amount, taxable amount, taxable value, total before tax, total excl, total sales excl, amount excl',
    ),
    ...words('sous-total, sous total, total ht, montant ht'),
  ],
  discount: words('discount, total discount, discount amount, voucher, coupon, remise, rabais, escompte'),
  tax: [
    ...taxWords('tax', 'taxes', 'gst', 'vat', 'sst', 'hst', 'sales tax', 'service tax', 'sales and service tax'),
    ...words('taxe, total des taxes, tva, montant tva, tvh'),
  ],
  federalTax: words('gst, tps'),
  provincialTax: words('qst, pst, rst, tvq, tvp'),
  net_total,
  total: words('total, total amount'),
  // A column can be called as these are.
  amount: [...words('amount, total, total amount, line total, value, net amount, montant, prix total'), ...net_total],
  quantity: words('quantity, qty, units, nos, pcs, quantité, qté'),
  unitPrice: words('unit price, price, rate, unit cost, unit rate, price per unit, prix, prix unitaire, prix unit, p.u, pu'),
  productName: [
    ...words('product name, product, item, items, item name, description, description of goods, particulars, goods'),
    ...words('produit, produits, article, articles, désignation'),
  ],
  productDescription: words('product description, item description, description, details'),
  hsnOrSacCode: words('hsn, hsn code, sac, sac code'),
  itemTax: words('tax, tax %, tax rate, gst, gst %, gst rate, vat, vat %, sst, sst %'),
  cgst: rateWords('cgst'),
  sgst: rateWords('sgst', 'utgst'),
  igst: rateWords('igst'),
  cess: rateWords('cess'),
  company: words('merchant, merchant name, company, company name, store, store name, shop, vendor, vendor name, seller, supplier, sold by'),
} as const;

/** In the order in which a label is tried on them. */
export const productFields = [
  'productName',
  'productDescription',
  'quantity',
  'amount',
  'unitPrice',
  'hsnOrSacCode',
  'cgst',
  'sgst',
  'igst',
  'cess',
  'itemTax',
] as const;

export type ProductField = (typeof productFields)[number];
type ProductKeywords = Record<ProductField, readonly string[]>;

export const getProductKeywords = (): ProductKeywords => ScannerKeywordLists;

export function findProductKeyword(label: string, taken: ProductField[], lists = getProductKeywords()) {
  return productFields.find((field) => !taken.includes(field) && lists[field].includes(label));
}

const currencies = ['rs', ...new Set(getCountryData().map(({ currencyCode }) => currencyCode.toLowerCase()))].join('|');
const currencyBefore = new RegExp(`^(?:${currencies})(?![a-z])`, 'i');
export const hasWords = (amount: string) => /[a-z]/i.test(amount.replace(currencyBefore, ''));

/** Signs but "%" and "#", which tell what a column holds, and currencies, as in "Qty.", "Rate ₹" or "Amount in INR". */
const endOfTitle = new RegExp(`(?:[\\s!"$&-/:-@[-\`{-\\u00bf\\u2000-\\u2bff]| (?:in )?(?:${currencies}))+$`);
export const bareTitle = (text: string) => text.toLowerCase().replace(endOfTitle, '').trim();

const before = (text: string, end: RegExp) => bareTitle(text.split(end)[0] ?? '');

export const cleanKeyData = (key: string | null | undefined) => before(key ?? '', /[\d()/:.]/);
export const cleanProductLabel = (label: string) => before(label, /[\d()/]/);

const sums = (['amount', 'subTotal', 'discount', 'tax', 'cgst', 'sgst', 'igst', 'cess', 'federalTax', 'provincialTax'] as const).flatMap(
  (name) => ScannerKeywordLists[name],
);
/** What stands beside a sum below the goods, such as "CGST @ 9%". */
export const isSumLabel = (label: string) => sums.includes(cleanProductLabel(withoutTaxName(label)));

export const withCleanKeys = (items: KeyValueItem[]) => items.map(({ key, value }) => ({ key: cleanKeyData(withoutTaxName(key)), value }));

/** "Total (incl. GST)", "Total GST inclusive" and "Total including 8% SST" are "Total incl", and "Total ex. VAT" is "Total excl". */
function withoutTaxName(text: string) {
  return text.replace(/(?:\W+(?:tax|gst|vat|sst)(?= [ie]\w*\W*$))?\W+(?:(inc)l?|(ex)(?:cl?)?)(?:uding|usive)?\b.*/i, (_, including) =>
    including ? ' incl' : ' excl',
  );
}

/** As in "Total Items 4" or "Total No. of pcs", but not in "Items Total". */
export const isCount = (key: string) => /\b(?:qty|qté|quantit|pcs|pieces|count|number)|\btotal\b.*\b(?:items|units|articles|nos?$)/.test(key);

/** The value of the first pair whose key is a keyword; failing that, and if asked for, of the first with such a word in its key. */
export function getDataFromKeyValueItemLst(items: KeyValueItem[], keywords: readonly string[], wordFallback = false) {
  const exact = items.find(({ key }) => keywords.includes(key));
  const found = exact ?? (wordFallback ? items.find(({ key }) => key.split(' ').some((word) => keywords.includes(word))) : undefined);
  return String(found?.value ?? '');
}
