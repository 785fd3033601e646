/*
 * Sets up the open-items form for settling an invoice or a bill from payments that are still open.
 * The document type picks the API client once, and that client's side then supplies the keys and
 * the type used by newest and body, so reading and saving stay on the same side. The form's rows
 * are payment records, which body turns into the knock-offs that send passes on.
 */
import type { OpenItemsDesign } from '@/component/openItems/OpenItemsDesign';
import { isSalesDocument } from '@/core/constants/AppModules';
import { displayError } from '@/core/errors/showErrors';
import { toServerFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { KnockOff, PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { DepositApiClient, ExpenseApiClient } from '@/features/documents/data/services/MoneyApiClient';
import { readSettled } from '@/features/documents/data/services/readSettled';

/** A customer's advances go to an invoice, the prepayments to a vendor to a bill. */
export function applyPaymentDesign(documentType: string): OpenItemsDesign<PaymentRecord, BusinessDocument, KnockOff[]> {
  // Whatever is not a sales document is treated as a bill.
  const isInvoice = isSalesDocument(documentType);
  const apiClient = isInvoice ? new DepositApiClient() : new ExpenseApiClient();
  const { settles } = apiClient.side;
  return {
    title: strings('apply_payment'),
    save: 'text',
    rowLayout: 'line',
    autoFocus: true,
    texts: {
      code: strings('code'),
      rest: strings('amount_due'),
      amount: strings('amount'),
      placeholder: '0.0',
      total: strings('total'),
      empty: strings(isInvoice ? 'no_advance_payment_found' : 'no_pre_payment_found'),
    },
    describe: ({ code, amountDue, currency }) => ({ code, rest: amountDue, currency }),
    load: ({ contactCode = '', currency = '' }) => apiClient.getOpenPayments(contactCode, currency),
    newest: (document) => readSettled(settles, document),
    // A missing due amount counts as 0, so any positive total is refused. With 100 due, a total of
    // 100 passes and 100.5 gives the message.
    problem: (_, total, { dueAmount = 0 }) => total > dueAmount && strings('total_exceeds_outstanding'),
    // Rows are not filtered: one without text goes out with the amount '0'.
    body: (rows, _, document) =>
      rows.map(({ row, text }) => ({
        amount: text || '0',
        currency: row.currency,
        documentCode: document[settles.codeKey] ?? '',
        documentType: settles.documentType,
        knockOffDate: toServerFormat(new Date()),
        paymentCode: row.code ?? '',
        exchangeRate: row.exchangeRate,
      })),
    send: (knockOffs) => apiClient.applyPayments(knockOffs),
    showError: ({ message }) => displayError({ message }),
  };
}
