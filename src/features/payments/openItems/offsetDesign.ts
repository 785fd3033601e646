/*
 * Sets up the open-items form for setting invoices and bills off against each other. The document
 * type picks one of two constant tables, which name the API client, the texts and the keys on both
 * sides. In them own describes the document being offset and other the rows it is set off against,
 * so load, describe, body and send need no further case distinction. The total is judged in one
 * place, warning, whose text problem reuses.
 */
import type { OpenItemsDesign } from '@/component/openItems/OpenItemsDesign';
import { isSalesDocument } from '@/core/constants/AppModules';
import { handleError } from '@/core/errors/showErrors';
import { getDisplayDate } from '@/core/format/dates';
import { currencyCodeToSymbol, roundToScale, wholeAmountWithSymbol } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { moneySides } from '@/features/documents/data/MoneySide';
import { readSettled } from '@/features/documents/data/services/readSettled';
import { OffsetWithBillApiClient, OffsetWithInvoiceApiClient } from '../data/OffsetApiClient';

/**
 * Used when the document is an invoice. The two sides must stay the mirror image of withInvoices:
 * swapping own and other would read the dates and codes of the document and the rows under the
 * wrong keys.
 */
const withBills = {
  ApiClient: OffsetWithBillApiClient,
  own: moneySides.in.settles,
  other: moneySides.out.settles,
  itemsKey: 'contraInvoiceItems',
  codeKey: 'invoiceCode',
  texts: { title: 'offset_document_bill', code: 'bill_no', date: 'bill_date', rest: 'bill_outstanding_amount' },
} as const;

const withInvoices = {
  ApiClient: OffsetWithInvoiceApiClient,
  own: moneySides.out.settles,
  other: moneySides.in.settles,
  itemsKey: 'contraBillItems',
  codeKey: 'billCode',
  texts: { title: 'offset_document_invoice', code: 'invoice_no', date: 'invoice_date', rest: 'invoice_outstanding_amount' },
} as const;

/**
 * With 100 due and a total of 120, the message names the excess of 20. The difference is rounded
 * because subtracting decimals leaves traces, as in 0.3 - 0.1.
 */
function warning(total: number, { dueAmount = 0, currency }: BusinessDocument) {
  if (total <= dueAmount) return undefined;
  return strings('warn_amount_exceeds_due_amount', { amount: wholeAmountWithSymbol(roundToScale(total - dueAmount), currencyCodeToSymbol(currency)) });
}

/** For a contact who is both customer and vendor: an invoice is set off against bills, a bill against invoices. */
export function offsetDesign(documentType: string): OpenItemsDesign<BusinessDocument, BusinessDocument, object> {
  const { ApiClient, own, other, itemsKey, codeKey, texts } = isSalesDocument(documentType) ? withBills : withInvoices;
  const apiClient = new ApiClient();
  return {
    title: strings(texts.title),
    save: 'tick',
    rowLayout: 'card',
    texts: {
      code: strings(texts.code),
      date: strings(texts.date),
      rest: strings(texts.rest),
      amount: strings('offset_amount'),
      placeholder: strings('enter_amount'),
      total: strings('total_offset_amount'),
      empty: strings('no_records_found'),
    },
    // The row is of the opposite kind to the document, hence the date key of other.
    describe: (row) => ({ code: row.documentSequenceCode, date: getDisplayDate(row[other.dateKey] ?? null), rest: row.dueAmount, currency: row.currency }),
    load: (document) => apiClient.getOffsetData(document),
    newest: (document) => readSettled(own, document),
    // Limits a single row to its own due amount, whereas problem limits the total to what the
    // document has due.
    accepts: ({ dueAmount }, amount) => amount <= roundToScale(toAmount(dueAmount)),
    warning,
    // Zero is tested first, since it would pass the comparison with the due amount. Without a
    // warning the result is undefined.
    problem(_, total, document) {
      if (total === 0) return { title: strings('missing_field'), message: strings('missing_offset_amount') };
      const message = warning(total, document);
      return message && { title: strings('Error'), message };
    },
    // Rows without an amount are left out: amounts of 30, 0 and 20 give two items. The computed
    // keys follow the table, so an invoice sends its own code as invoiceCode and its rows under
    // contraInvoiceItems.
    body: (rows, total, document) => ({
      contactCode: document.contactCode,
      amount: total,
      [itemsKey]: rows
        .filter(({ amount }) => amount > 0)
        .map(({ row, amount }) => ({ amount, amountInBaseCurrency: amount, [other.codeKey]: row[other.codeKey] })),
      currency: document.currency,
      documentDate: document[own.dateKey],
      exchangeRate: document.exchangeRate,
      [codeKey]: document[own.codeKey],
    }),
    send: (request) => apiClient.saveOffsetData(request),
    showError: handleError,
  };
}
