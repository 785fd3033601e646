import type { MoneySide } from '@/features/documents/data/MoneySide';
import { moneySides } from '@/features/documents/data/MoneySide';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { MakePaymentApiClient, type PaymentApiClient, ReceivePaymentApiClient } from '@/features/documents/data/services/PaymentApiClient';

/** The payments received against invoices, or those made against bills. */
export class PaymentRepository {
  private readonly apiClient: PaymentApiClient;

  constructor(side: MoneySide) {
    this.apiClient = side === moneySides.in ? new ReceivePaymentApiClient() : new MakePaymentApiClient();
  }

  savePayment(payment: PaymentRecord) {
    return this.apiClient.savePayment(payment);
  }

  getPaymentInfo(code: string) {
    return this.apiClient.getPaymentInfo(code);
  }
}
