import type { AppModules } from '@/core/constants/AppModules';
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDatePlusDays } from '@/core/format/dates';
import { roundQuantity, sumOf, toAmount } from '@/core/format/quantity';
import { answered, mapped, type Result } from '@/core/network/result';
import { TokenManager } from '@/core/session/TokenManager';
import type { OpenedDocument } from '@/features/documentEditor/data/editorParams';
import { usualTermDays } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineProduct } from '@/features/documents/data/embeddedRecords';
import { chosenAddress, type LineContext } from '@/features/documents/data/lines/LineContext';
import { newLine, recompute, taxed } from '@/features/documents/data/lines/lines';
import type { ScannedDocumentFields } from '../data/reading/documentFields';
import type { ScannedLineItem } from '../data/reading/lineItems';
import { buildScannedDocument } from '../data/scannedDocument';

export type PurchaseType = typeof AppModules.PurchaseInvoiceProduct | typeof AppModules.PurchaseOrder;

/** A line as it was read, and the organisation's product behind it, once that is known. */
export interface ReviewLine {
  scanned: ScannedLineItem;
  product?: LineProduct;
}

/** A search may have found another product than the page means, so both are named. Arabic ones stand from right to left. */
const namesOf = (read: string, product = '') =>
  read && read.toLowerCase() !== product.toLowerCase() ? `${read} ${[read, product].every(isArabic) ? '←' : '→'} ${product}` : product;
const isArabic = (name: string) => /[\u0600-\u06ff]/.test(name);

/** What the vendor asks stands on the page; only without that the product's price counts. */
export function itemOf({ scanned, product }: ReviewLine): ScannedLineItem {
  if (!product) return scanned;
  const unitPrice = scanned.unitPrice || toAmount(product.purchasePrice);
  return {
    ...scanned,
    productCode: product.productId,
    productName: namesOf(scanned.productName, product.name),
    productDescription: product.description ?? '',
    unitPrice,
    amount: scanned.amount || roundQuantity(scanned.quantity * unitPrice),
  };
}

/** Both DD-MM-YYYY. A document without a printed due date or term has the usual term, until its vendor's is known. */
function buildDocumentDateAndDueDate({ document_date, Due, termDays = usualTermDays }: ScannedDocumentFields) {
  const documentDate = document_date || getDateInDDMMYYYYFormat();
  return { documentDate, dueDate: Due || getDateInDDMMYYYYFormat(getDatePlusDays(getDateFromDDMMYYString(documentDate), termDays)) };
}

/**
 * How the prices stand to the tax that was read: it comes on top of them, unless they come closer to the total without it. Goes by
 * quantities and prices, since a column of amounts may include the tax.
 */
export function taxWay(header: ScannedDocumentFields, lines: ReviewLine[]): keyof typeof taxable {
  const [total, tax, discount] = [toAmount(header.total_amount), toAmount(header.tax_amount), toAmount(header.Discount)];
  if (!tax) return 'none';
  const net = sumOf(lines, ({ scanned }) => scanned.quantity * scanned.unitPrice);
  // A discount that was printed may have been taken off the prices already.
  const missing = (sum: number) => Math.min(Math.abs(total - sum), Math.abs(total - sum + discount));
  return missing(net) < missing(net + tax) ? 'included' : 'added';
}

const withoutTax = (product: LineProduct): LineProduct => ({
  ...product,
  tax: null,
  purchaseTaxCode: undefined,
  purchaseTaxName: undefined,
  purchaseTaxRate: undefined,
  cessRule: undefined,
  exciseApplicable: false,
});

/** What the page's tax leaves of the product's own. Cess comes on top even of prices that include tax. */
const taxable = { added: (product: LineProduct) => product, included: (product: LineProduct) => ({ ...product, cessRule: undefined }), none: withoutTax };

async function toDocumentItem(
  product: LineProduct,
  { quantity, unitPrice }: ScannedLineItem,
  productOrder: number,
  inclusive: boolean,
): Promise<Result<DocumentLine>> {
  const orgAddress = chosenAddress(TokenManager.shared().getSelectedTenant()?.shippingAddresses);
  const context: LineContext = { side: 'PURCHASE', exchangeRate: 1, orgAddress, inclusive };
  const made = await taxed(newLine(product, context));
  if (!made.success) return made;
  return taxed(recompute({ ...made.data, productOrder }, { quantity, price: unitPrice, discountInPercent: false }, context));
}

/** The bill or purchase order of the lines that have a product. It fails where a product's tax can't be looked up. */
export async function convertToPurchaseDocument(type: PurchaseType, header: ScannedDocumentFields, lines: ReviewLine[]): Promise<Result<OpenedDocument>> {
  const way = taxWay(header, lines);
  const inclusive = way === 'included';
  const matched = lines.flatMap(({ scanned, product }) => (product ? [{ scanned, item: itemOf({ scanned, product }), product }] : []));
  const made = await Promise.all(
    matched.map(async ({ scanned, item, product }, index) => {
      const line = await toDocumentItem(taxable[way](product), item, index, inclusive);
      return mapped(line, (read) => ({ ...read, printed: !!scanned.unitPrice }));
    }),
  );
  const failure = made.find((line) => !line.success);
  if (failure) return failure;
  const document = buildScannedDocument(type, {
    number: header.docNumber,
    ...buildDocumentDateAndDueDate(header),
    totalAmount: toAmount(header.total_amount),
    taxAmount: toAmount(header.tax_amount),
    lines: made.flatMap(({ data }) => data ?? []),
    inclusive,
  });
  return answered(document);
}
