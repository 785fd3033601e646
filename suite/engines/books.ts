/*
 * Keeps an organisation's written journals and works out ledgers and balances from them and from
 * the journals that other records cause. No running balance is stored: each reading goes from
 * journals to bookings to totals, so a changed record shows at the next call. What is sent passes
 * one check, which also turns line amounts into the organisation's currency; later steps rely on
 * that and convert only into an account's own currency.
 */
import { type Account, accountsOf, type Side, sideOf, usualSideOf } from './accounts';
import { causedJournals } from './causedJournals';
import { currenciesOf } from './currencies';
import { turned } from './days';
import { organisationsIn } from './organisations';
import { found, Refusal } from './refusal';
import { scheduleOf, schedulesOf } from './schedules';
import { Sequences } from './sequences';
import type { Fields, Row, Store } from './store';

export interface JournalLine extends Fields {
  /**
   * Filled in by withLineIds when the line comes without one.
   */
  id?: number | null;
  cdType: string;
  accountCode: string;
  /** Sent in the journal's currency, stored in the organisation's. */
  amount: number | string;
}

export interface SentJournal extends Fields {
  type: string;
  /** DD-MM-YYYY */
  jeDate: string;
  currency?: string;
  /**
   * Units of the journal's currency for one of the organisation's, so amounts are divided by it on
   * the way in. Transfers use `exchangeRate` instead.
   */
  currencyExchangeRate?: number | null;
  lineItems: JournalLine[];
}

export interface Journal extends SentJournal {
  jeCode: string;
  documentSequenceCode: string;
}

/** One line of a journal, as its account sees it. */
export interface Booking {
  accountCode: string;
  /** YYYY-MM-DD */
  day: string;
  side: Side;
  /** In the account's currency. */
  amount: number;
  /**
   * In the organisation's currency, so bookings of accounts in different currencies can be added
   * up.
   */
  baseAmount: number;
  journal: Journal;
}

/** The journals that were written as such. Those that other records cause are read off these. */
export const journalsOf = (records: Store, tenantId: number) => records.collection<Journal>('journals', tenantId);

const isTransfer = ({ type }: SentJournal) => type === 'BANK_TRANSFER';
/**
 * A missing, zero or unreadable rate counts as 1, which also keeps the divisions below from
 * dividing by zero.
 */
const rateOf = (journal: SentJournal) => Number(isTransfer(journal) ? journal.exchangeRate : journal.currencyExchangeRate) || 1;

/** One organisation's journals, and the balances that follow from them. */
export class Books {
  readonly round: (amount: number) => number;
  private readonly currency: string;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    const organisation = organisationsIn(records).find(tenantId);
    this.currency = String(organisation?.currency);
    // The `|| 0` turns a negative zero into a plain one: -0.001 becomes "-0.00" and would
    // otherwise stay -0.
    this.round = (amount) => Number(amount.toFixed(Number(organisation?.decimalScale ?? 2))) || 0;
  }

  private get written() {
    return journalsOf(this.records, this.tenantId);
  }

  private get accounts() {
    return accountsOf(this.records, this.tenantId).rows;
  }

  /** Of every kind, the latest day first, as lists get them. */
  journals() {
    // Spread into a new object, so the flag is worked out on each reading and never lands in the
    // stored row.
    const written = this.written.rows.map((journal) => ({ ...journal, recurringJE: !!this.scheduleOf(journal)?.active }));
    const dated = [...written, ...causedJournals(this.records, this.tenantId)].map(({ code: _code, ...journal }) => ({ journal, day: turned(journal.jeDate) }));
    // Days are YYYY-MM-DD here and compare as text. The sort is stable, so on the same day written
    // journals come before caused ones.
    return dated.sort((one, other) => Number(other.day > one.day) - Number(other.day < one.day)).map(({ journal }) => journal);
  }

  /** Takes a journal or a transfer as the app sends it. */
  book(sent: SentJournal): Row<Journal> {
    // Checked before a number is taken, so a refused journal uses none up.
    const fields = this.checked(sent);
    const isTaken = (number: string) => this.written.rows.some((other) => other.documentSequenceCode === number);
    const numbering = { documentSequenceCode: sent.jeDocumentSequenceCode, sequenceFormat: sent.sequenceFormat };
    const documentSequenceCode = new Sequences(this.records, this.tenantId).take('JE', numbering, isTaken);
    const journal = this.written.add({ ...fields, jeCode: '', documentSequenceCode, jeDocumentSequenceCode: documentSequenceCode });
    // The code needs the id, which exists only after adding: id 7 gives JE-00007. `code` and
    // `jeCode` must stay the same, since get finds by the one and schedules refer to the other.
    journal.code = journal.jeCode = `JE-${String(journal.id).padStart(5, '0')}`;
    return withLineIds(journal);
  }

  /** Replaces it whole; its code and its number stay. */
  rebook(id: number | string, sent: SentJournal): Row<Journal> {
    // Read before the replacement, which would lose them. Keeping `jeCode` also keeps the journal
    // tied to its schedule.
    const { jeCode, documentSequenceCode } = this.get(id);
    return withLineIds(found(this.written.replace(id, { ...this.checked(sent), jeCode, documentSequenceCode, jeDocumentSequenceCode: documentSequenceCode })));
  }

  removeJournal(id: number | string): Row<Journal> {
    const journal = this.get(id);
    this.written.remove(journal.id);
    // The schedule refers to the journal by `jeCode` and would otherwise outlive it.
    schedulesOf(this.records, this.tenantId).remove(this.scheduleOf(journal)?.id ?? '');
    return journal;
  }

  /** A written journal, by its id or its `jeCode`. */
  get(key: number | string) {
    // Caused journals appear in lists but are not in this collection; they change through the
    // record behind them.
    return found(this.written.find(key), 'This journal does not exist.');
  }

  /** The latest day first. Opening balances are not among them. */
  bookings(): Booking[] {
    const byCode = new Map(this.accounts.map((account) => [account.code, account]));
    return this.journals().flatMap((journal) =>
      this.linesBooked(journal).map(({ accountCode, cdType, amount }) => {
        const baseAmount = Number(amount);
        // A line whose account is unknown falls back to the organisation's currency, with a rate
        // of 1.
        const rate = this.rateIn(journal, byCode.get(accountCode)?.currency);
        return { accountCode, day: turned(journal.jeDate), side: sideOf(cdType), amount: baseAmount * rate, baseAmount, journal };
      }),
    );
  }

  /** An account's general ledger. */
  ledger(code: string) {
    return this.bookings()
      .filter(({ accountCode }) => accountCode === code)
      .map(({ journal: { jeCode, documentSequenceCode, jeDate }, side, amount }) => ({
        jeCode,
        documentSequenceCode,
        jeDate,
        transactionType: side,
        amountInDocumentCurrency: this.round(amount),
      }));
  }

  /** The accounts with their balances: the opening balance and the bookings, positive on the nature's usual side. */
  withBalances(accounts: Row<Account>[] = this.accounts, bookings = this.bookings()) {
    // Bookings of accounts outside the given list are dropped, so callers can ask for a part of
    // the chart or pass a selection of bookings.
    const byAccount = new Map(accounts.map(({ code }) => [code, [] as Booking[]]));
    for (const booking of bookings) byAccount.get(booking.accountCode)?.push(booking);
    return accounts.map((account) => {
      const { code, accountNature, openingBalance, openingBalanceCdType, exchangeRate } = account;
      // The opening balance is kept in the account's currency: 100 dollars at 0.0125 count as 8000
      // rupees.
      const opening = { side: openingBalanceCdType, amount: openingBalance, baseAmount: openingBalance / (exchangeRate || 1) };
      const moves = [opening, ...(byAccount.get(code) ?? [])];
      // Rounded once, after adding up, so that small remainders do not pile up.
      const total = (key: 'amount' | 'baseAmount') =>
        this.round(moves.reduce((sum, move) => sum + (move.side === usualSideOf(accountNature) ? move[key] : -move[key]), 0));
      return { ...account, totalCOABalance: total('baseAmount'), totalCOABalanceInAccountCurrency: total('amount') };
    });
  }

  private scheduleOf({ jeCode }: Journal) {
    return scheduleOf(this.records, this.tenantId, 'JOURNAL_ENTRY', jeCode);
  }

  /** A transfer goes by its two accounts, whatever sides its lines name. */
  private linesBooked(journal: SentJournal): JournalLine[] {
    if (!isTransfer(journal)) return journal.lineItems;
    // The stored amount of a transfer is still in its journal's currency, unlike line amounts, and
    // is converted at each reading.
    const amount = Number(journal.amount) / rateOf(journal);
    const line = (key: unknown, cdType: Side) => ({ accountCode: this.accounts.find(({ id }) => id === key)?.code ?? '', cdType, amount });
    return [line(journal.fromAccount, 'CREDIT'), line(journal.toAccount, 'DEBIT')];
  }

  /** The journal's own rate of a currency where it has one, else today's. */
  private rateIn(journal: Journal, currency = this.currency) {
    // The order decides: the organisation's currency needs no rate, then a transfer's receiving
    // rate comes before the journal's general one. With today's rate as the last resort, such
    // amounts shift when that rate does.
    if (currency === this.currency) return 1;
    if (isTransfer(journal) && currency === journal.toBankCurrency && journal.toExchangeRate) return Number(journal.toExchangeRate);
    if (currency === journal.currency) return rateOf(journal);
    return currenciesOf(this.records, this.tenantId).find(currency)?.currencyExchangeRate || 1;
  }

  /**
   * Drops a sent `code`, so that a caller cannot overwrite the key under which the journal is
   * found.
   */
  private checked({ code: _code, ...sent }: SentJournal): SentJournal {
    if (!/^\d\d-\d\d-\d{4}$/.test(sent.jeDate)) throw new Refusal(400, 'A journal needs a date.');
    const nameOf = (accountCode: string) => this.accounts.find(({ code }) => code === accountCode)?.name;
    // A name sent with the line wins over the one looked up. 100 dollars at 0.0125 are stored as
    // 8000 rupees.
    const lineItems = (sent.lineItems ?? []).map((line) => ({ accountName: nameOf(line.accountCode), ...line, amount: Number(line.amount) / rateOf(sent) }));
    // Made a number but not converted, because linesBooked divides it by the rate; doing so here
    // too would divide twice.
    const journal = { ...sent, lineItems, ...(isTransfer(sent) && { amount: Number(sent.amount) }) };
    // The checks look at what will be booked, so for a transfer they judge its two accounts and
    // not the lines sent.
    const booked = this.linesBooked(journal);
    const isSound = ({ accountCode, amount }: JournalLine) => Number.isFinite(amount) && this.accounts.some(({ code }) => code === accountCode);
    if (booked.length < 2 || !booked.every(isSound)) throw new Refusal(400, 'A journal needs two lines or more, each with an amount and one of your accounts.');
    const difference = booked.reduce((sum, { cdType, amount }) => sum + (sideOf(cdType) === 'DEBIT' ? 1 : -1) * Number(amount), 0);
    // Multiplied back into the journal's currency, so the tolerance is half a cent of what was
    // entered. A gap of 0.8 rupees at 0.0125 is one cent and is refused, while rounding noise from
    // the division passes.
    if (Math.abs(difference * rateOf(sent)) >= 0.005) throw new Refusal(400, 'Debit and credit of a journal must be equal.');
    return journal;
  }
}

function withLineIds(journal: Row<Journal>) {
  // Counts on from the highest id present, so new lines never clash with kept ones. Journal 7
  // starts at 7001; if it already has 7002, the next is 7003.
  let lastId = Math.max(journal.id * 1000, ...journal.lineItems.map(({ id }) => id ?? 0));
  for (const line of journal.lineItems) line.id ??= ++lastId;
  return journal;
}
