/*
 * Holds the printed words by which labels and column titles are recognised, and the look-up that
 * turns such a word into a field. The lists are built once, on load, partly by combining a name
 * with its usual additions, and are then grouped by the part of the document they belong to. A
 * label has to match a word as a whole, so a title with signs or a currency behind it must first
 * go through the trimming at the end.
 */
import { getCountryData } from '@/core/constants/countries';
import { getCompanyKeywords } from '@/features/crm/data/cardKeywords';

/**
 * Splits at a comma followed by a space, so both must stand between two entries; a comma alone
 * would leave them joined as one word that matches nothing.
 */
const words = (text: string): readonly string[] => text.split(', ');
/**
 * 'cgst' becomes 'cgst', 'cgst %' and 'cgst rate'.
 */
const rateWords = (...names: string[]): readonly string[] => names.flatMap((name) => [name, `${name} %`, `${name} rate`]);

/**
 * 'gst' becomes 'gst', 'total gst', 'gst amount' and 'total gst amount'.
 */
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

/** What bills and orders call their fields and columns, in English and in French. */
const lists = {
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
  net_total,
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
} as const;

/**
 * The same word may stand in several groups, as 'tax' does among the column titles and the totals,
 * so a label has to be looked up in the group for its part of the page. The keyword list is not
 * freed of repeats: 'description' comes from both product lists and stands in it twice.
 */
export const DocumentScanKeywords = {
  /** The titles of an item table's columns. */
  keyword: [
    ...[lists.productName, lists.productDescription, lists.quantity, lists.amount, lists.unitPrice, lists.hsnOrSacCode],
    ...[lists.cgst, lists.sgst, lists.igst, lists.cess, lists.itemTax],
  ].flat(),
  documentItemDetail: {
    productDescription: [...lists.productDescription, ...lists.productName],
    productQuantity: lists.quantity,
    unitPrice: lists.unitPrice,
    amount: lists.amount,
  },
  company_keyword: getCompanyKeywords(),
  // A label is paired once for each of these words that it contains, so none may be part of another.
  header_keyword: ['invoice no', 'bill no', 'order no', 'number', 'date'],
  total_section: ['total', 'discount', 'tax'],
  document_header: { documentNumber: lists.documentNumber, documentDate: lists.documentDate, documentEndDate: ['due date'] },
  document_total: { subtotal: lists.subTotal, discount: lists.discount, tax: lists.tax, total: lists.amount },
} as const;

/**
 * As a Record it makes the compiler ask for a list for each field of the union.
 */
export type FieldWords<Field extends string> = Record<Field, readonly string[]>;

/** The first field that has the label among its words, in any letter case. */
export function fieldNamed<Field extends string>(label: string, fields: FieldWords<Field>) {
  // Fields are tried in the order in which they are written, which decides when two lists share a
  // word. The label is lowered but the lists are not, so their words must be in lower case. 'Due
  // Date' in document_header gives documentEndDate, because documentDate lists no such word; a
  // label without a match gives undefined.
  return (Object.keys(fields) as Field[]).find((field) => fields[field].includes(label.toLowerCase()));
}

/**
 * The set drops codes that several countries share. The codes go into the pattern below as they
 * are, in lower case, which is why a title must be lowered before it is matched.
 */
const currencies = ['rs', ...new Set(getCountryData().map(({ currencyCode }) => currencyCode.toLowerCase()))].join('|');

/** Signs but "%" and "#", which tell what a column holds, and currencies, as in "Qty.", "Rate ₹" or "Amount in INR". */
const endOfTitle = new RegExp(`(?:[\\s!"$&-/:-@[-\`{-\\u00bf\\u2000-\\u2bff]| (?:in )?(?:${currencies}))+$`);
/**
 * 'Amount in INR' becomes 'amount in inr' and then 'amount', and 'Rate (₹)' loses its signs one
 * after another down to 'rate'. 'GST %' keeps its percent sign. A currency counts after a space,
 * so 'hrs' does not lose its 'rs'. A title made of such signs alone becomes empty.
 */
export const bareTitle = (text: string) => text.toLowerCase().replace(endOfTitle, '').trim();
