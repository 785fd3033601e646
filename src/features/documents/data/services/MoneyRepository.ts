/*
 * Serves deposits and expenses through one shared repository, which the API client given to it
 * points at one side or the other. Lists are first looked up in the cache and then requested, so a
 * caller with a callback can show the stored page while the answer is on its way. The two
 * subclasses supply the client and add names of their own for the shared calls.
 */
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { mapped, type Result } from '@/core/network/result';
import type { PaymentEntry } from '../BusinessDocument';
import { ERPPaymentType } from '../ERPPaymentType';
import type { PaymentRecord } from '../PaymentRecord';
import { TaxApiClient } from '../tax/TaxApiClient';
import { RepositoryWithAttachments } from './AttachmentsRepository';
import { InvoiceApiClient } from './documentClients';
import { DepositApiClient, ExpenseApiClient, type MoneyApiClient, type MoneyListArguments } from './MoneyApiClient';
import { onlyPages } from './pages';

/** What screens ask about deposits, or about expenses. */
export class MoneyRepository extends RepositoryWithAttachments {
  /**
   * A function hands over the client, so `this.apiClient` needn't be read while the fields are
   * being set up, when the constructor may not have stored it yet.
   */
  readonly search = forwarded(() => this.apiClient, 'search');
  readonly create = forwarded(() => this.apiClient, 'create');
  readonly update = forwarded(() => this.apiClient, 'update');
  readonly delete = forwarded(() => this.apiClient, 'delete');
  /** Those in effect on that day, "YYYY-MM-DD". */
  readonly getTaxes = forwarded(new TaxApiClient(), 'getAllTaxes');

  constructor(readonly apiClient: MoneyApiClient) {
    super(apiClient.side.attachments);
  }

  getList(...[limit, page, query, search, filter, cacheCallback]: [...MoneyListArguments, ((page: Page<PaymentRecord>) => void)?]) {
    // The name comes from the same `listKey` that the client stores pages under; if the two were
    // built differently, the copy wouldn't be found.
    this.loadCache(this.apiClient.listKey(page, query, search, filter), onlyPages(cacheCallback));
    return this.apiClient.getList(limit, page, query, search, filter);
  }

  /** The record as it is now, without its files. Nothing where the answer doesn't hold it. */
  async getRecord({ code }: Pick<PaymentRecord, 'code'>): Promise<Result<PaymentRecord | undefined>> {
    // Asks for a single record and still compares its code, so a record that merely came back for
    // the query isn't taken for the wanted one. It goes to the client directly and hands out no
    // stored copy.
    return mapped(await this.apiClient.getList(1, 0, `code=${code}`, '', ''), ({ content }) => content?.find((record) => record.code === code));
  }
}

export class ExpenseRepository extends MoneyRepository {
  constructor() {
    super(new ExpenseApiClient());
  }

  getExpensesList = this.getList;
  searchExpense = this.search;
}

export class DepositRepository extends MoneyRepository {
  constructor() {
    super(new DepositApiClient());
  }

  getDepositsList = this.getList;
  searchDeposit = this.search;

  /** Takes a payment or an advance off an invoice. Answers nothing, and asks nobody, for any other kind. */
  async deletePayment(payment: PaymentEntry, paymentType: string, salesInvoiceCode: string): Promise<Result<unknown> | undefined> {
    const received = paymentType === ERPPaymentType.DEPOSIT_ADVPAYMENT || paymentType === ERPPaymentType.RECEIVE_PAYMENT;
    // The payment is taken off below the invoice's path, so this needs an invoice client and not
    // the repository's own.
    return received ? new InvoiceApiClient().deletePayment(payment, salesInvoiceCode) : undefined;
  }
}
