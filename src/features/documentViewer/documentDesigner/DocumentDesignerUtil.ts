/*
 * Turns a business document into the flat record that the designer's page reads, and passes it on
 * as JSON. Amounts are mostly made into text on the way, so tests for zero or a sign work on
 * characters instead of numbers. Lines and charges are converted one by one, while the totals are
 * summed from the same printed lines that end up in the record. Bills have no designer type and
 * yield an empty text instead of a record.
 */
import { AppModules, type DocumentType, natureOf } from '@/core/constants/AppModules';
import { getAddressString } from '@/core/format/address';
import { type Amount, currencyCodeToSymbol, getCurrencySymbol, priceFormat, roundToScale, setNumberFormat } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { EditDataProviderUtils } from '@/features/documents/data/lines/EditDataProviderUtils';
import { getDocumentItemPrice, getDocumentItemQuantity } from '@/features/documents/data/lines/quantities';
import { toNumber } from '@/features/documents/data/tax/amounts';
import { printedLines } from '../data/printedLines';

/** Bills have no form. */
const designerTypes: Record<DocumentType, string | undefined> = {
  [AppModules.Quotation]: 'Quotation',
  [AppModules.SalesOrder]: 'SO',
  [AppModules.SalesInvoice]: 'Invoice',
  [AppModules.PurchaseOrder]: 'PO',
  [AppModules.PurchaseInvoiceProduct]: undefined,
  [AppModules.PurchaseInvoiceExpense]: undefined,
};

/** How the designer's record holds an amount: a blank, the sign, and all its digits. */
export function moneyText(amount: Amount) {
  // Rounded before the sign is tested, so a tiny negative amount that rounds to zero gets no
  // minus.
  const value = roundToScale(toNumber(amount));
  return ` ${value < 0 ? '-' : ''}${setNumberFormat(Math.abs(value))}`;
}

/** These two hold whatever signs the organisation groups its numbers with. */
export const isZero = (money = '') => !/[1-9]/.test(money);
/**
 * Any digit from 1 to 9 makes an amount differ from zero, so " 1,000.00" does and " -0.00"
 * doesn't; a missing amount counts as zero. The minus is looked for anywhere in the text, which
 * fits `moneyText`, where it follows the blank.
 */
export const isAboveZero = (money = '') => !isZero(money) && !money.includes('-');

/** The server spells two of the keys so. */
interface Charge extends Partial<Record<'chargeAmount' | 'taxAmount' | 'cgst' | 'sgst' | 'igst', Amount>> {
  additionalCharge?: string;
  additionalChargeAccountCode?: string;
  addtionalChargeTax?: string | null;
  addtionalChargeTaxCode?: string | null;
  isPercent?: boolean;
  percent?: number;
  isPreCharge?: boolean;
}

/**
 * Either part can be null or absent. The record then has an empty list of charges, and the
 * discount is formatted from an undefined amount.
 */
interface Charges {
  additionalChargesDetails?: Charge[] | null;
  globalDiscount?: { amount?: number; isSubTotalOnly?: boolean } | null;
}

/**
 * The five amounts become text, while `percent` stays a number. The keys are carried over with the
 * server's spelling, so readers of the record must use it too.
 */
const getAdvanceChargeItem = (charge: Charge) => ({
  additionalCharge: charge.additionalCharge,
  additionalChargeAccountCode: charge.additionalChargeAccountCode,
  addtionalChargeTax: charge.addtionalChargeTax,
  addtionalChargeTaxCode: charge.addtionalChargeTaxCode,
  chargeAmount: moneyText(charge.chargeAmount),
  taxAmount: moneyText(charge.taxAmount),
  cgst: moneyText(charge.cgst),
  sgst: moneyText(charge.sgst),
  igst: moneyText(charge.igst),
  isPercent: charge.isPercent,
  percent: charge.percent,
  isPreCharge: charge.isPreCharge,
});

/**
 * The four amounts at the end keep the form they have on the line, unlike the record's totals of
 * the same names, which are text. `itemCode` is filled from the line's `productOrder`; the
 * product's own code is in `productCode`.
 */
const itemOf = (line: DocumentLine) => ({
  productCode: line.productCode,
  productName: line.productName,
  productDescription: line.productDescription,
  itemCode: line.productOrder,
  quantity: getDocumentItemQuantity(line),
  unitPrice: ` ${priceFormat(getDocumentItemPrice(line))}`,
  totalAmount: moneyText(line.totalAmount),
  totalTax: moneyText(line.taxAmount),
  totalDiscount: moneyText(line.totalDiscount),
  taxCode: line.taxCode,
  hsnOrSacCode: line.hsnOrSacCode,
  cgstAmount: line.cgstAmount,
  sgstAmount: line.sgstAmount,
  igstAmount: line.igstAmount,
  cessAmount: line.cessAmount,
});

function recordOf(type: DocumentType, document: BusinessDocument) {
  const { dateKey, dueDateKey, contactKey, currencyKey } = documentDesigns[type];
  // Both the item list and the sums are built from these lines, so the totals agree with the rows
  // shown.
  const lines = printedLines(type, document);
  const total = (amountOf: (line: DocumentLine) => number | undefined) => moneyText(sumOf(lines, amountOf));
  const { additionalChargesDetails, globalDiscount }: Charges = document.additionalCharges ?? {};
  // The keys for dates, contact and currency differ by type, hence the lookups by key.
  // `documentCode` is a text even without a number, as it serves as the screen's title, whereas
  // `documentNumber` may be undefined. The amount due is the document's own only at the invoice
  // stage; for orders and quotations it is the full total. `totalDiscount` adds up the lines'
  // discounts, and the discount on the whole document stays apart in `globalDiscount`.
  return {
    documentCode: String(document.documentSequenceCode ?? ''),
    documentNumber: document.documentSequenceCode,
    documentStartDate: document[dateKey],
    documentEndDate: document[dueDateKey],
    contactCode: document[contactKey],
    contactName: document.contact?.name,
    documentStatus: document.status,
    gstin: TokenManager.shared().getSelectedTenant()?.gstin ?? undefined,
    memo: document.memo,
    shippingToAddress: getAddressString(document.shipTo),
    shippingFromAddress: getAddressString(document.shipFrom),
    billingAddress: getAddressString(document.billTo),
    /** Despite its name, the symbol of the document's currency; `currencySymbol` is the organisation's. */
    currencyCode: currencyCodeToSymbol(document[currencyKey] ?? document.currency),
    currencySymbol: getCurrencySymbol(),
    totalAmount: moneyText(document.totalAmount),
    dueAmount: moneyText(natureOf(type).stage === 'invoice' ? document.dueAmount : document.totalAmount),
    tcsAmount: moneyText(document.tcsAmount),
    roundOffAmount: moneyText(document.roundOffAmountInDocumentCurrency),
    itemList: lines.map(itemOf),
    advanceChargesList: (additionalChargesDetails ?? []).map(getAdvanceChargeItem),
    totalTax: total((line) => line.taxAmount),
    cgstAmount: total((line) => line.cgstAmount),
    sgstAmount: total((line) => line.sgstAmount),
    igstAmount: total((line) => line.igstAmount),
    cessAmount: total((line) => line.cessAmount),
    totalDiscount: total((line) => line.totalDiscount),
    globalDiscount: moneyText(globalDiscount?.amount),
    preTax: globalDiscount?.isSubTotalOnly,
    totalAmountExtTax: total((line) => EditDataProviderUtils.costOf(line, type, document.unitPriceGstInclusive)),
  };
}

/** A document as the designer's page shows it. */
export type DocumentDesigner = Partial<ReturnType<typeof recordOf>>;
export type DocumentDesignerItem = ReturnType<typeof itemOf>;

/**
 * Both functions go by `designerTypes`, so a type without an entry gets the substitute name from
 * the first and an empty text from the second. Callers have to check for that before parsing,
 * since an empty text isn't valid JSON. Fields that are undefined drop out of the JSON, which is
 * why the record's type has them all optional.
 */
export const DocumentDesignerUtil = {
  /** What the designer calls a type of document. */
  getDocumentViewProvider: (type: DocumentType) => designerTypes[type] ?? 'PURCHASE_INVOICE',
  /** The record as JSON; empty for bills, which have no form. */
  getDocumentDesignerData: (type: DocumentType, document: BusinessDocument) => (designerTypes[type] ? JSON.stringify(recordOf(type, document)) : ''),
};
