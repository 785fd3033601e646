/*
 * Loads and deletes the payment behind one settlement entry of an invoice or bill. The entry's
 * document type decides the side of the money, and the side picks the repository. An entry without
 * a side is left alone by both operations, so the view gets no payment for it.
 */
import { displayError } from '@/core/errors/showErrors';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { PaymentEntry } from '@/features/documents/data/BusinessDocument';
import { moneySides } from '@/features/documents/data/MoneySide';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { PurchaseInvoiceRepository } from '@/features/documents/data/services/documentRepositories';
import { DepositRepository, ExpenseRepository } from '@/features/documents/data/services/MoneyRepository';
import type { PaymentItemDetailParams } from '../data/params';

/** Nothing for an entry that is no money, such as an offset or a note. */
export const sideOfEntry = ({ documentType }: PaymentEntry) =>
  Object.values(moneySides).find(({ kinds }) => documentType === kinds.advance || documentType === kinds.settling);

export class AdvancePaymentItemPresenter extends Presenter<{ showPayment(payment: PaymentRecord | undefined): void; close(): void }> {
  private readonly deposits = new DepositRepository();
  private readonly expenses = new ExpenseRepository();
  private readonly bills = new PurchaseInvoiceRepository();

  search(entry: PaymentEntry) {
    const side = sideOfEntry(entry);
    if (!side) return;
    // The search answers with a page and its first hit is taken; an empty page hands the view
    // undefined.
    this.load(
      () => (side === moneySides.in ? this.deposits.searchDeposit(entry.documentCode) : this.expenses.searchExpense(entry.documentCode)),
      (page) => this.view.showPayment(page.content?.[0]),
      { key: 'payment', loader: 'always', catchesUp: true },
    );
  }

  deletePayment({ paymentData: { item }, invoiceData, callbackPayment }: PaymentItemDetailParams) {
    const side = sideOfEntry(item);
    if (!side) return;
    const repository = side === moneySides.in ? this.deposits : this.bills;
    // Bills are searched through the expenses but deleted through their own repository. A nullish
    // result of the call is replaced by an answered null, so that `send` gets a result.
    const request = async () => (await repository.deletePayment(item, item.documentType ?? '', invoiceData[side.settles.codeKey] ?? '')) ?? answered(null);
    // The caller is told before the screen closes; neither happens unless the request succeeds.
    const deleted = () => {
      callbackPayment();
      this.view.close();
    };
    return this.send(request, deleted, { onError: displayError });
  }
}
