import type { AppModules } from '@/core/constants/AppModules';
import { asDay, getDateInDDMMYYYYFormat, getDatePlusDays, validateDate } from '@/core/format/dates';
import { setNumberFormat } from '@/core/format/money';
import { roundQuantity, sumOf, toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { answered, mapped, type Result } from '@/core/network/result';
import { ownTaxes } from '@/core/session/ownTaxes';
import { TokenManager } from '@/core/session/TokenManager';
import type { OpenedDocument } from '@/features/documentEditor/data/editorParams';
import { getDocumentLines, usualTermDays } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineProduct } from '@/features/documents/data/embeddedRecords';
import { chosenAddress, type LineContext } from '@/features/documents/data/lines/LineContext';
import { newLine, recompute, taxed } from '@/features/documents/data/lines/lines';
import { buildZelkDocumentDate } from '../data/reading/dates';
import type { ScannedDocumentFields } from '../data/reading/documentFields';
import type { ScannedLineItem } from '../data/reading/lineItems';
import { buildScannedDocument } from '../data/scannedDocument';

export type PurchaseType = typeof AppModules.PurchaseInvoiceProduct | typeof AppModules.PurchaseOrder;

/** A line as it was read, and the organisation's product behind it, once that is known. */
export interface ReviewLine {
  scanned: ScannedLineItem;
  product?: LineProduct;
}

/** The product names the line. What the vendor asks stands on the page; only without that the product's price counts. */
export function itemOf({ scanned, product }: ReviewLine): ScannedLineItem {
  if (!product) return scanned;
  const unitPrice = scanned.unitPrice || toAmount(product.purchasePrice);
  return {
    ...scanned,
    productCode: product.productId,
    productName: product.name ?? '',
    productDescription: product.description ?? '',
    unitPrice,
    amount: scanned.amount || roundQuantity(scanned.quantity * unitPrice),
  };
}

export function buildDocumentDateAndDueDate(dateText: string, dueText: string) {
  const date = asDay(buildZelkDocumentDate(dateText));
  const due = validateDate(buildZelkDocumentDate(dueText)) || getDatePlusDays(date, usualTermDays);
  return { documentDate: getDateInDDMMYYYYFormat(date), dueDate: getDateInDDMMYYYYFormat(due) };
}

/**
 * A tax that was read comes to the prices, unless these make the total without it, but for what is rounded. Goes by quantities and
 * prices, since a column of amounts may include the tax.
 */
function addsTax(header: ScannedDocumentFields, lines: ReviewLine[]) {
  const [total, tax] = [toAmount(header.total_amount), toAmount(header.tax_amount)];
  const net = sumOf(lines, ({ scanned }) => scanned.quantity * scanned.unitPrice);
  // A discount that was printed may have been taken off the prices already. Nor is a small bill's tax a matter of rounding.
  const isOther = (sum: number) => Math.abs(total - sum) >= Math.min(tax / 2, Math.max(1, total / 1000));
  return tax > 0 && isOther(net) && isOther(net - toAmount(header.Discount));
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

async function toDocumentItem(product: LineProduct, { quantity, unitPrice }: ScannedLineItem, productOrder: number): Promise<Result<DocumentLine>> {
  const context: LineContext = { side: 'PURCHASE', exchangeRate: 1, orgAddress: chosenAddress(TokenManager.shared().getSelectedTenant()?.shippingAddresses) };
  const made = await taxed(newLine(product, context));
  if (!made.success) return made;
  return taxed(recompute({ ...made.data, productOrder }, { quantity, price: unitPrice, discountInPercent: false }, context));
}

/** The bill or purchase order of the lines that have a product. It fails where a product's tax can't be looked up. */
export async function convertToPurchaseDocument(type: PurchaseType, header: ScannedDocumentFields, lines: ReviewLine[]): Promise<Result<OpenedDocument>> {
  const isTaxed = addsTax(header, lines);
  const matched = lines.flatMap(({ scanned, product }) => (product ? [{ scanned, item: itemOf({ scanned, product }), product }] : []));
  const made = await Promise.all(
    matched.map(async ({ scanned, item, product }, index) => {
      const line = await toDocumentItem(isTaxed ? product : withoutTax(product), item, index);
      return mapped(line, (read) => ({ ...read, printed: !!scanned.unitPrice }));
    }),
  );
  const failure = made.find((line) => !line.success);
  if (failure) return failure;
  const document = buildScannedDocument(type, {
    number: header.docNumber,
    ...buildDocumentDateAndDueDate(header.document_date, header.Due),
    totalAmount: toAmount(header.total_amount),
    taxAmount: toAmount(header.tax_amount),
    lines: made.flatMap(({ data }) => data ?? []),
  });
  return answered(document);
}

/**
 * What the user is told where the lines don't come to what stands on the page: a new product can lack its tax, or a line its product.
 * Nothing where the vendor is still to bring the tax, or for what is only rounded.
 */
export function otherTotal(type: PurchaseType, header: ScannedDocumentFields, document: OpenedDocument): string | undefined {
  const paper = toAmount(header.total_amount);
  const total = sumOf(getDocumentLines(type, document), ({ totalAmount }) => totalAmount);
  if (ownTaxes().ofContact || !paper || Math.abs(paper - total) < 1) return undefined;
  return strings('scan_total_differs', { paper: setNumberFormat(paper), total: setNumberFormat(total) });
}
