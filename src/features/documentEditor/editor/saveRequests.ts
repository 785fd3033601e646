/*
 * Turns the editor's state into two requests: one to save the document, one to check a bill
 * against budgets. Both build a new object and leave the state as it is, but the save request
 * shares the state's lines and summary instead of copying them. The document type decides whose
 * addresses and which accounts are used.
 */
import type { CustomFieldDimension } from '@/component/customFields/data/records';
import { type DocumentType, hasAccountLines, isSalesDocument } from '@/core/constants/AppModules';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { BudgetCheck } from '@/features/accounting/data/AccountApiClient';
import { chosenAddress } from '@/features/documents/data/lines/LineContext';
import { toNumber } from '@/features/documents/data/tax/amounts';
import type { SaveRequest } from '../data/saveDocument';
import { type EditorState, roundOffOf } from './EditorState';

/** What the form holds, as it is handed over for saving. */
export function saveRequestOf(type: DocumentType, state: EditorState): SaveRequest {
  const { contact, shippingAddressOrg, billingAddressOrg, exchangeRate, tcs, tcsAmount } = state;
  const shipping = chosenAddress(contact?.shippingAddress);
  // Goods travel the other way on a purchase: the contact's shipping address is then where they
  // come from, and the organisation's own addresses are billed and delivered to.
  const [shipFrom, billTo, shipTo] = isSalesDocument(type)
    ? [shippingAddressOrg, chosenAddress(contact?.billingAddress), shipping]
    : [shipping, billingAddressOrg, shippingAddressOrg];
  // Where taxes are byService, an address lacking its postal code, first line or state is sent as
  // null, not in part.
  const isIncomplete = ownTaxes().byService && !(shipTo?.postalCode && shipTo.address1 && shipTo.state);
  // The three TCS fields go out together or not at all; an amount of zero leaves them out.
  return {
    contact,
    shipFrom,
    billTo,
    shipTo: isIncomplete ? null : shipTo,
    currency: state.currencyCode,
    exchangeRate,
    gstExchangeRate: exchangeRate,
    docDate: state.docDate,
    dueOrValidDate: state.dueDate,
    documentInclusiveTax: state.inclusive,
    documentItems: state.lines,
    documentSummary: state.summary,
    roundOffAmountInDocumentCurrency: roundOffOf(state),
    memo: state.memo,
    linkedDocuments: state.linkedDocument,
    customField: state.customField,
    taxInvoiceNo: state.taxInvoiceNo || undefined,
    ...(tcs && tcsAmount ? { tcsAmount, tcsRateId: tcs.id, tcsPercentage: tcs.ratePercentage } : {}),
  };
}

/** What each line of a bill draws on its account, and on that of its tax. */
export function budgetRequestOf(type: DocumentType, { docDate, lines, customField }: EditorState, definitions: CustomFieldDimension[] = []): BudgetCheck {
  const data = lines.flatMap((line) => {
    // An account line carries its amount and names the tax's account in taxCode. A product line
    // takes both accounts from its product and tax, and multiplies: 3 at 60 draw 180.
    const [account, taxAccount, amount] = hasAccountLines(type)
      ? [line.accountCode, line.taxCode, toNumber(line.amount)]
      : [line.product?.purchaseAccountCode, line.tax?.accountCode, toNumber(line.unitPrice) * toNumber(line.productQuantity)];
    return [
      { accountCode: account ?? undefined, amount },
      { accountCode: taxAccount ?? undefined, amount: toNumber(line.taxAmount) },
    ];
  });
  // Only fields defined as drop-downs count, so without definitions customField stays undefined.
  const dropDowns = (customField ?? []).filter(({ code }) => definitions.some((field) => field.code === code && field.fieldType === 'DROPDOWN'));
  const fields = dropDowns.length ? Object.fromEntries(dropDowns.map(({ code, value }) => [code, value])) : undefined;
  return { documentDate: getDateInDDMMYYYYFormat(docDate), data, customField: fields };
}
