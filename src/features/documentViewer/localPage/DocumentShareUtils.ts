/*
 * Builds the HTML page of a stored document from its own fields and the session's tenant.
 * `generateHtml` picks the layout for the type, gathers addresses, dates and sums into one model,
 * and has `DocumentTemplateHtml` render it. The sums are added up from the printed lines, while
 * the total, TCS, TDS and rounding are taken from the document as they stand.
 */
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { getAddressString } from '@/core/format/address';
import { getDateFromDDMMYYString, getDisplayDate } from '@/core/format/dates';
import { currencyFormatForConversion } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { EditDataProviderUtils } from '@/features/documents/data/lines/EditDataProviderUtils';
import { toNumber } from '@/features/documents/data/tax/amounts';
import { printedLines } from '../data/printedLines';
import { DocumentTemplateHtml } from './DocumentTemplateHtml';
import { type DocumentTemplateModel, documentLayouts, gstNames, type LineItemModel } from './DocumentTemplateModel';

/**
 * As a full record it makes the compiler ask for an entry when a document type is added; undefined
 * marks a type without a layout.
 */
const layouts: Record<DocumentType, DocumentTemplateModel['documentType'] | undefined> = {
  [AppModules.Quotation]: 'QUOTATION',
  [AppModules.SalesOrder]: undefined,
  [AppModules.SalesInvoice]: 'INVOICE',
  [AppModules.PurchaseOrder]: 'PURCHASE_ORDER',
  [AppModules.PurchaseInvoiceProduct]: 'PURCHASE_INVOICE',
  [AppModules.PurchaseInvoiceExpense]: 'EXPENSE_INVOICE',
};

/**
 * Gives the beginning of a line's field names: 'IGST' leads to `igstRate` and `igstAmount`.
 */
const gstKeys = { IGST: 'igst', SGST: 'sgst', CGST: 'cgst' } as const;

/**
 * A missing date becomes an empty text and is not parsed.
 */
const dayOf = (text?: string) => (text ? getDisplayDate(getDateFromDDMMYYString(text)) : '');

/** Lays a stored document out on the device, for when the server's templates can't be had. */
export const DocumentShareUtils = {
  /** An empty page for a type without a layout. */
  generateHtml(document: BusinessDocument, type: DocumentType): string {
    const documentType = layouts[type];
    // Has to precede the lookup in `documentLayouts`, which needs a layout's name.
    if (!documentType) return '<html lang="en"></html>';
    const session = TokenManager.shared();
    // The fields that hold the two dates differ by type, so the design names them.
    const { dateKey, dueDateKey } = documentDesigns[type];
    // Decides whose address is whose. In a sale the bill-to and ship-to addresses are the
    // contact's, and the tenant's billing address comes from the session. In a purchase they are
    // the tenant's, and the contact is left with the ship-from address.
    const { isSales } = documentLayouts[documentType];
    const lines = printedLines(type, document);
    // The names must stay in the order of the list they are taken from.
    const [billTo = '', shipTo = '', shipFrom = ''] = [document.billTo, document.shipTo, document.shipFrom].map(getAddressString);
    // Cess is part of a line's tax amount but has a sum of its own in the model, so it is taken
    // off the tax below. With a tax of 32 that includes a cess of 12, the page gets 20 and 12.
    const cessAmount = sumOf(lines, (line) => line.cessAmount);
    return new DocumentTemplateHtml({
      documentType,
      documentCode: document.documentSequenceCode,
      currency: EditDataProviderUtils.getCurrency(document)?.toUpperCase() ?? '',
      tenantName: session.getSelectedTenant()?.name,
      tenantBillingAddress: isSales ? DocumentShareUtils.getTenantBillingAddress() : billTo,
      tenantShippingAddress: isSales ? shipFrom : shipTo,
      tenantCountry: session.getTaxComplianceCode(),
      tenantGstin: session.getSelectedTenant()?.gstin,
      contactName: document.contact?.name,
      contactBillingAddress: isSales ? billTo : '',
      contactShippingAddress: isSales ? shipTo : shipFrom,
      placeOfSupply: document.placeOfSupply,
      firstDate: dayOf(document[dateKey]),
      secondDate: dayOf(document[dueDateKey]),
      lineItem: lines.map(DocumentShareUtils.generateHtmlLineItem),
      subtotal: sumOf(lines, (line) => line.subTotal),
      discount: sumOf(lines, (line) => line.totalDiscount),
      taxAmount: sumOf(lines, (line) => line.taxAmount) - cessAmount,
      cessAmount,
      tcsAmount: document.tcsAmount,
      totalTdsAmount: document.totalTdsAmount,
      roundOffAmountInDocumentCurrency: document.roundOffAmountInDocumentCurrency,
      totalAmount: document.totalAmount,
      memo: document.memo,
    }).getMainBody();
  },

  getTenantBillingAddress() {
    const addresses: (Address & { isSelected?: boolean })[] = TokenManager.shared().getSelectedTenant()?.billingAddresses ?? [];
    // Without a selected address the first one is used.
    return getAddressString(addresses.find(({ isSelected }) => isSelected) ?? addresses[0]);
  },

  // A discount of 5 in percent gives '5%', and one in money is formatted as an amount.
  getDiscountString({ discount, totalDiscount, discountInPercent }: DocumentLine) {
    // The rate counts only if it took something off: with a total discount of 0 the line shows
    // zero, whatever rate it carries.
    const value = toNumber(totalDiscount) > 0 ? toNumber(discount) : 0;
    return discountInPercent ? `${value}%` : currencyFormatForConversion(value);
  },

  // Handed to `map` as a bare function, so it calls its neighbour through `DocumentShareUtils`;
  // `this` would be lost there.
  generateHtmlLineItem(line: DocumentLine): LineItemModel {
    return {
      productName: line.productName,
      accountName: line.accountName,
      hsnOrSacCode: line.hsnOrSacCode,
      productDescription: line.productDescription,
      documentSequenceCode: line.product?.documentSequenceCode,
      unitPrice: line.unitPrice,
      quantity: line.productQuantity,
      discount: DocumentShareUtils.getDiscountString(line),
      tax: line.taxName || line.taxAmount,
      excise: line.exciseAmount,
      amount: line.totalAmount,
      gst: gstNames.flatMap((name) => {
        // A rate of 9 for CGST gives the label 'CGST: (9%)'. A part whose rate is missing or zero
        // is left out, even if it has an amount.
        const rate = line[`${gstKeys[name]}Rate`];
        return rate ? { name, label: `${name}: (${rate}%)`, amount: toNumber(line[`${gstKeys[name]}Amount`]) } : [];
      }),
    };
  },
};
