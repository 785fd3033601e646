/*
 * Saves payments and looks them up by code, for money coming in or going out depending on the side
 * given to the constructor. The two subclasses fix that side and add a second name for saving.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import { TokenManager } from '@/core/session/TokenManager';
import { type MoneySide, moneySides } from '../MoneySide';
import type { PaymentRecord } from '../PaymentRecord';

const content = { field: 'content' };

/** Payments against invoices, or against bills. */
export class PaymentApiClient extends BaseApiClient {
  constructor(readonly side: MoneySide) {
    super();
  }

  getPath() {
    return this.side.path + this.getPathSuffix();
  }

  /** Only the countries that withhold tax from payments have a service of their own. */
  getPathSuffix() {
    // With the prefix "/ph" the suffix is "/ph" too; with a prefix other than the two below it is
    // empty, and the side's path is used alone.
    const prefix = TokenManager.shared().getPrefixUsingIdToken();
    return prefix === '/ph' || prefix === '/id' ? prefix : '';
  }

  savePayment(payment: PaymentRecord) {
    // An `id` decides: with one the stored payment is replaced, without one a new payment is
    // posted.
    return payment.id ? this.put<PaymentRecord>(`/${payment.id}`, payment, content) : this.post<PaymentRecord>('', payment, content);
  }

  getPaymentInfo(code: string) {
    return this.get<PaymentRecord[]>(queryOf({ query: `code=${code}` }), { ...content, list: true });
  }
}

export class ReceivePaymentApiClient extends PaymentApiClient {
  constructor() {
    super(moneySides.in);
  }

  saveReceivePayment = this.savePayment;
}

export class MakePaymentApiClient extends PaymentApiClient {
  constructor() {
    super(moneySides.out);
  }

  saveMakePayment = this.savePayment;
}
