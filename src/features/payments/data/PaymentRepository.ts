/*
 * Gives payments one interface for both directions of money: the side chosen on construction
 * decides which client answers, and the calls are forwarded to it.
 */
import { forwarded } from '@/core/network/forwarded';
import type { MoneySide } from '@/features/documents/data/MoneySide';
import { moneySides } from '@/features/documents/data/MoneySide';
import { MakePaymentApiClient, type PaymentApiClient, ReceivePaymentApiClient } from '@/features/documents/data/services/PaymentApiClient';

/** The payments received against invoices, or those made against bills. */
export class PaymentRepository {
  private readonly apiClient: PaymentApiClient;

  /**
   * The client is passed as a function because field initialisers run before the constructor's
   * body, when `apiClient` is not yet set.
   */
  readonly savePayment = forwarded(() => this.apiClient, 'savePayment');
  readonly getPaymentInfo = forwarded(() => this.apiClient, 'getPaymentInfo');

  constructor(side: MoneySide) {
    this.apiClient = side === moneySides.in ? new ReceivePaymentApiClient() : new MakePaymentApiClient();
  }
}
