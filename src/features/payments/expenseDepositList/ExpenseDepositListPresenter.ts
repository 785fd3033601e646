/*
 * Feeds the list of expenses or deposits: it asks the side's repository for a page of payment
 * records and turns each record into a row to show. The base class ListPresenter takes two steps
 * from here, getPage for the request and read for the answer. The question holds the search text,
 * the kind and the range of days, and the MoneySide given at construction decides which repository
 * is asked and which fields of a record hold its lines.
 */
import type { DocumentRow } from '@/component/documentList/DocumentRow';
import { getDateInDDMMYYYYFormat, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import { type Page, type PageQuery, readPage } from '@/core/lists/PagedList';
import type { MoneySide } from '@/features/documents/data/MoneySide';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import type { MoneyRepository } from '@/features/documents/data/services/MoneyRepository';
import { getRepository } from '../data/expenseDeposits';
import { getPaymentTypeName } from '../data/paymentTypes';
import type { DateRange } from './listDesigns';

interface Question {
  search: string;
  /** A kind of record, or "ALL". */
  docType: string;
  range: DateRange;
}

/**
 * Both ends belong to the range. A range from 1 March to 31 March 2024 gives
 * documentDate>=2024-03-01,documentDate<=2024-03-31.
 */
export const createQuery = ([from, to]: DateRange) => `documentDate>=${getDateInYYYYMMDDFormat(from)},documentDate<=${getDateInYYYYMMDDFormat(to)}`;

/**
 * Fits a payment into the common document row. The name of the payment type travels in expiryDate,
 * a field that a payment has no date for.
 */
function rowOf({ linesKey, lineTextKey }: MoneySide, record: PaymentRecord): DocumentRow {
  const { code, contactName, amount, documentDate, paymentType, currency } = record;
  // Each account is named once and lines without a text are dropped: Travel, Travel and Rent
  // become "Travel, Rent".
  const accounts = new Set(record[linesKey]?.flatMap((line) => line[lineTextKey] || []));
  return {
    code,
    codeSequenceCode: code,
    // Without a payee the accounts tell what it was for.
    contactName: contactName || [...accounts].join(', '),
    amount,
    documentDate: documentDate && getDateInDDMMYYYYFormat(documentDate.slice(0, 10)),
    expiryDate: getPaymentTypeName(paymentType),
    currencyCode: currency,
  };
}

export class ExpenseDepositListPresenter extends ListPresenter<DocumentRow, Question, Page<PaymentRecord>> {
  protected readonly options: ListOptions = { limit: 10, searchDelay: 500 };
  private readonly repository: MoneyRepository;

  constructor(
    view: object,
    private readonly side: MoneySide,
  ) {
    super(view);
    this.repository = getRepository(side);
  }

  /**
   * Hands showCached on to the repository, which can use it to show a page before the answer is
   * there.
   */
  getPage({ limit, page, range, search, docType }: Question & PageQuery, showCached: (page: Page<PaymentRecord>) => void) {
    return this.repository.getList(limit, page, createQuery(range), search, docType, showCached);
  }

  protected read(answer: Page<PaymentRecord>) {
    const { rows, last } = readPage(answer);
    return { rows: rows.map((record) => rowOf(this.side, record)), last };
  }
}
