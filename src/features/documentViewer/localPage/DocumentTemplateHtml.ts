/*
 * Builds the page of a business document as one HTML string with its stylesheet inside. The
 * constructor settles the tax rules of the tenant's country and one of four column layouts, and
 * `getMainBody` then joins the sections, which read the same model. Nothing is changed after
 * construction, so the page can be written repeatedly with the same result. Values from the model
 * become markup through `element`, while `row` and the sections only put finished markup together.
 */
import { taxesIn } from '@/core/constants/countryRules';
import { type Amount, convertCurrencyWithSymbolForPrint, priceFormat } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import { convertNumberToWords } from './amountInWords';
import { type DocumentTemplateModel, documentLayouts, gstNames, type LineItemModel } from './DocumentTemplateModel';

type Text = string | number | null | undefined;

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
/**
 * Null and undefined become an empty text, but 0 is kept, because `??` replaces only what is
 * missing. The signs are replaced in a single pass, so the ampersand of an entity that was just
 * written isn't escaped again.
 */
const escaped = (text: Text) => String(text ?? '').replace(/[&<>"']/g, (sign) => entities[sign] ?? '');

/** All that comes from the document passes through here: each text on a line of its own. */
const element = (tag: string, texts: Text[], kind?: string) => `<${tag}${kind ? ` class="${kind}"` : ''}>${texts.map(escaped).join('<br>')}</${tag}>`;
/**
 * The cells must be finished markup, for they are joined without escaping.
 */
const row = (...cells: string[]) => `<tr>${cells.join('')}</tr>`;
/**
 * The kind goes on both cells, so that `total` styles the label as well as the value.
 */
const labelled = (label: string, value: Text, kind?: string) => row(element('th', [label], kind), element('td', [value], kind));

/**
 * Passes no currency, so the cells of the lines show bare numbers such as 1,062.00; `sum` passes
 * the document's currency for the totals.
 */
const plain = (amount: Amount) => convertCurrencyWithSymbolForPrint(amount, null, false);

/**
 * A heading stays together with the function that fills its cells, so that head and body can't
 * fall out of step. A cell returns a list because `element` gives each text its own line.
 */
type Column = [heading: string, cell: (line: LineItemModel) => Text[]];

const item: Column = ['Item', (line) => [line.productName, line.documentSequenceCode, line.productDescription]];
const price: Column = ['Unit Price', (line) => [priceFormat(line.unitPrice)]];
const quantity: Column = ['Quantity', (line) => [plain(line.quantity)]];
const discount: Column = ['Discount', (line) => [line.discount]];
/**
 * A percentage such as "10%" is kept as it is, since it isn't a number to format; an amount goes
 * through the number format.
 */
const groupedDiscount: Column = ['Discount', (line) => [line.discount.endsWith('%') ? line.discount : plain(line.discount)]];
/**
 * Stays empty for a line without a tax, whereas the `other` layout writes 0 there.
 */
const tax: Column = ['Tax', (line) => [line.tax]];
const amount: Column = ['Amount', (line) => [`${plain(line.amount)} `]];

/**
 * The order here is the order on the page, and the stylesheet sets the first column left and the
 * others right. `satisfies` checks the columns yet keeps the four keys, from which the type of
 * `layout` is taken.
 */
const columns = {
  splitByState: [
    ['Item', (line) => [line.productName, `HSN/SAC:${line.hsnOrSacCode ?? ''}`, line.productDescription]],
    price,
    quantity,
    discount,
    ['GST', (line) => line.gst.flatMap((gst) => [gst.label, plain(gst.amount)])],
    amount,
  ],
  excise: [item, price, quantity, groupedDiscount, ['Excise', (line) => [plain(line.excise)]], tax, amount],
  other: [item, price, quantity, discount, ['Tax', (line) => [line.tax ?? 0]], amount],
  expense: [['Account', (line) => [line.accountName]], price, groupedDiscount, tax, amount],
} satisfies Record<string, Column[]>;

/**
 * `print-color-adjust` keeps the dark heading row on paper, where browsers may drop backgrounds
 * and its text is white. `pre-wrap` keeps the line breaks of the memo. The selector `.lines +
 * .values` means the totals, not the table in the header, so nothing may come between lines and
 * totals.
 */
const style = `
  body { margin: 0; padding: 40px; background: #fff; color: #222; font: 13px/1.45 Helvetica, Arial, sans-serif }
  h1, h2, h3, p { margin: 0; overflow-wrap: anywhere }
  h1 { font-size: 22px }
  h2 { margin-bottom: 6px; color: #2c1f47; font-size: 26px; text-align: right }
  h3 { margin-top: 24px; font-size: 13px }
  table { border-collapse: collapse }
  tr { break-inside: avoid }
  th, td { padding: 0; text-align: left; vertical-align: top }
  header { display: flex; justify-content: space-between; gap: 32px }
  .addresses, .lines { width: 100%; margin-top: 28px }
  .addresses th:first-child { width: 60% }
  .addresses td { padding-right: 24px }
  .addresses td::first-line, .lines td:first-child::first-line { font-weight: bold }
  .lines th { background: #2c1f47; color: #fff; print-color-adjust: exact; -webkit-print-color-adjust: exact }
  .lines th, .lines td { padding: 8px; border-bottom: 1px solid #ddd }
  .lines th + th, .lines td + td, .values td { text-align: right; white-space: nowrap }
  .values { margin-left: auto }
  .values th { padding: 3px 32px 3px 8px; color: #585858; font-weight: normal; white-space: nowrap }
  .values td { padding: 3px 8px }
  .lines + .values { margin-top: 12px }
  .values .total { padding-top: 8px; border-top: 2px solid #2c1f47; color: #222; font-size: 16px; font-weight: bold }
  .words { margin-top: 12px; font-style: italic; text-align: right }
  .memo { white-space: pre-wrap }`;

/** Writes the local page. */
export class DocumentTemplateHtml {
  private readonly model: DocumentTemplateModel;
  private readonly isSales: boolean;
  private readonly taxes: ReturnType<typeof taxesIn>;
  /**
   * Settles more than the columns: the tax is split only for `splitByState`, and the rounding has
   * no row for `expense`.
   */
  private readonly layout: keyof typeof columns;

  constructor(model: DocumentTemplateModel) {
    const { documentType, tenantCountry } = model;
    this.taxes = taxesIn(tenantCountry);
    this.model = model;
    const { isSales, hasAccounts } = documentLayouts[documentType];
    this.isSales = isSales;
    // Accounts come before the country's rules. An expense bill of a country that splits by state
    // therefore gets the `expense` columns and a single row of tax.
    if (hasAccounts) this.layout = 'expense';
    else if (this.taxes.splitByState) this.layout = 'splitByState';
    else this.layout = this.taxes.excise?.inTotals ? 'excise' : 'other';
  }

  getMainBody() {
    const { documentType, documentCode, refDocumentCode, firstDate, secondDate } = this.model;
    const { title } = documentLayouts[documentType];
    // Without a reference the whole row is left out; the dates keep their rows in any case.
    const reference = refDocumentCode ? labelled('Ref Number', refDocumentCode) : '';
    return `<!doctype html>
<html lang="en">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width">${element('title', [documentCode])}<style>${style}</style></head>
<body>
<header>
<div>${element('h1', [this.getHeader()])}${element('p', [this.getTopAddress(), ...this.getTenantTaxSection()])}</div>
<div><h2>${title}</h2><table class="values">${labelled(`${title} Number`, documentCode)}${reference}${labelled('Date', firstDate)}${labelled('Due Date', secondDate)}</table></div>
</header>
${this.getAddressSection()}
<table class="lines"><thead>${this.getLineItemHeader()}</thead><tbody>${this.getLineItem()}</tbody></table>
<table class="values">${this.getTotals()}</table>
${this.getAmountInWords()}
${this.getRemarkView()}
</body>
</html>`;
  }

  /**
   * The seller stands at the top: the tenant on a sale, the contact on a purchase.
   */
  private getHeader() {
    return this.isSales ? this.model.tenantName : this.model.contactName;
  }

  private getTopAddress() {
    return this.isSales ? this.model.tenantBillingAddress : this.model.contactBillingAddress;
  }

  private getTenantTaxSection() {
    const { tenantGstin, placeOfSupply } = this.model;
    // Where a value is missing its label stays, with nothing behind it.
    return this.taxes.splitByState ? [`GSTIN: ${tenantGstin ?? ''}`, `Place of Supply:${placeOfSupply ?? ''}`] : [];
  }

  /** Both are those of the buyer. */
  private getAddressSection() {
    const { model } = this;
    // The name is split off from the addresses so that it can head both cells, where the
    // stylesheet makes the first line bold.
    const [name, ...addresses] = this.isSales
      ? [model.contactName, model.contactBillingAddress, model.contactShippingAddress]
      : [model.tenantName, model.tenantBillingAddress, model.tenantShippingAddress];
    const sections = addresses.map((address) => element('td', [name, address]));
    return `<table class="addresses">${row('<th>Billing Address</th>', '<th>Shipping Address</th>')}${row(...sections)}</table>`;
  }

  private getLineItemHeader() {
    return row(...columns[this.layout].map(([heading]) => element('th', [heading])));
  }

  private getLineItem() {
    const shown: Column[] = columns[this.layout];
    return this.model.lineItem.map((line) => row(...shown.map(([, cell]) => element('td', cell(line))))).join('\n');
  }

  /** The discount comes first, since the sub-total is what it leaves. */
  private getTotals() {
    const { discount, subtotal, totalAmount } = this.model;
    // Two lines of 1,000 less 10% each, with 18% IGST, read: discount 200, subtotal 1,800, IGST
    // 324, total 2,124.
    return [
      this.sum('Discount', discount),
      this.sum('Subtotal', subtotal),
      ...this.getTaxSection(),
      this.getRoundOffSection(),
      this.sum('Total', totalAmount, 'total'),
    ].join('');
  }

  private getTaxSection() {
    const { lineItem, taxAmount, cessAmount, totalTdsAmount, tcsAmount } = this.model;
    // The shares of all lines are added up by name, so two lines with 162 of IGST each give one
    // row of 324. Other layouts have no shares to add and fall back on the total tax.
    const written = this.layout === 'splitByState' ? lineItem.flatMap(({ gst }) => gst) : [];
    // Follows the order of `gstNames`, whatever the order in the lines. An empty array makes a
    // name without an amount vanish from the result.
    const gst = gstNames.flatMap((name) => {
      const total = sumOf(written, (share) => (share.name === name ? share.amount : 0));
      return total > 0 ? this.sum(name, total) : [];
    });
    const further = Object.entries({ Cess: cessAmount, ...(this.taxes.tdsAndTcs && { TDS: totalTdsAmount, TCS: tcsAmount }) });
    // The total tax is written even when it is 0, but cess, TDS and TCS only when they aren't.
    return [...(gst.length ? gst : [this.sum('Total Tax', taxAmount)]), ...further.map(([name, total]) => (total ? this.sum(name, total) : ''))];
  }

  private getRoundOffSection() {
    return this.layout === 'expense' ? '' : this.sum('Rounding Off', this.model.roundOffAmountInDocumentCurrency);
  }

  private getAmountInWords() {
    // The words are rupees and paisa, so other currencies get none. The result is also empty for
    // zero and from ten digits on, and then the paragraph is left out.
    const words = this.model.currency === 'INR' && convertNumberToWords(Number(this.model.totalAmount ?? 0));
    return words ? element('p', [words], 'words') : '';
  }

  private getRemarkView() {
    return this.model.memo ? `<h3>Remarks:</h3>${element('p', [this.model.memo], 'memo')}` : '';
  }

  private sum(label: string, value: Amount, kind?: string) {
    return labelled(label, convertCurrencyWithSymbolForPrint(value, this.model.currency), kind);
  }
}
