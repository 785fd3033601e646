import { cacheKey } from '@/core/cache/cacheKey';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf, typed } from '@/core/network/requests';
import { type MoneySide, moneySides } from '../MoneySide';
import type { KnockOff, PaymentRecord } from '../PaymentRecord';
import { isFirstPage } from './pages';

/** The search text is as it was typed. The filter is a kind of record, or "ALL". */
export type MoneyListArguments = [limit: number, page: number, query: string, search: string, filter: string];

const content = { field: 'content' };

/** The requests of deposits, or of expenses. */
export class MoneyApiClient extends BaseApiClient {
  constructor(readonly side: MoneySide) {
    super();
  }

  getPath() {
    return this.side.path;
  }

  getList(...[limit, page, query, search, filter]: MoneyListArguments) {
    const question = queryOf({ limit, page, query, search: typed(search) }) + (filter === 'ALL' ? '' : `&docType=${filter}`);
    return this.get<Page<PaymentRecord>>(this.side.list + question, { cacheAs: this.listKey(page, query, search, filter), cacheIf: isFirstPage });
  }

  /** What a search or a filter found must not pass for the plain list. */
  listKey(page: number, query: string, search: string, docType: string) {
    return cacheKey(this.side.cachedList + query, { page, search, docType }, { plain: { docType: 'ALL' } });
  }

  /** A page with the record of this code, if there is one. */
  search(code: string) {
    return this.get<Page<PaymentRecord>>(this.side.search + queryOf({ limit: 1, page: 0, search: typed(code) }));
  }

  /** A record with an `id` replaces the stored one. */
  create({ request }: { request: PaymentRecord }) {
    return this.post<PaymentRecord>(this.side.save, request);
  }

  update(id: number | string, { request }: { request: PaymentRecord }) {
    return this.put<PaymentRecord>(`/${id}`, request);
  }

  delete(idOrCode: number | string) {
    return this.remove<unknown>(`/${idOrCode}`, undefined, content);
  }

  /** The contact's advances or prepayments of which something is left. */
  getOpenPayments(contactCode: string, currency: string) {
    return this.get<PaymentRecord[]>(`${this.side.list}?query=contactCode=${contactCode},amountDue>0,currency=${currency}`, { ...content, list: true });
  }

  applyPayments(knockOffs: KnockOff[]) {
    return this.put<unknown>('/knock-off', knockOffs, { ...content, mayBeEmpty: true });
  }
}

export class DepositApiClient extends MoneyApiClient {
  constructor() {
    super(moneySides.in);
  }

  getDepositsList = this.getList;
  searchDeposit = this.search;
  getAdvancePaymentList = this.getOpenPayments;
  applyAdvancePayment = this.applyPayments;
}

export class ExpenseApiClient extends MoneyApiClient {
  constructor() {
    super(moneySides.out);
  }

  getExpensesList = this.getList;
  searchExpense = this.search;
  getPrePaymentList = this.getOpenPayments;
  applyPrePayment = this.applyPayments;
}
