/*
 * Derives an organisation's reports from its books, holding debits as positive and credits as
 * negative amounts until the figures are shown. The reports pick bookings by day, let `balances`
 * add them up per account, and then turn signs and round, through `group` and `listed` where
 * accounts are shown by group. Accounts and bookings are read once, in the constructor, and no
 * method here changes a booking. The balance sheet counts closing bookings; the other reports
 * leave them out.
 */
import { codeOf } from '../reference/accounts';
import { type Account, accountsOf, type Side } from './accounts';
import { type Booking, Books } from './books';
import { type ClosingLine, closingType } from './closings';
import type { Store } from './store';

/** YYYY-MM-DD, both included. */
export interface Days {
  from: string;
  to: string;
}

/** In the organisation's currency, not rounded; a credit is negative. */
type Balance = { account: Account; debit: number };

/**
 * Applying it twice gives the amount back: a credit of 50 is kept as -50, and `listed` turns it
 * into 50 again for the credit side.
 */
const signed = (side: Side, amount: number) => (side === 'DEBIT' ? amount : -amount);
const sumOf = (balances: Balance[]) => balances.reduce((sum, { debit }) => sum + debit, 0);
const isResult = ({ accountNature }: Account) => accountNature === 'Income' || accountNature === 'Expenses';

/** One organisation's profit and loss, balance sheet and trial balance, read off its books. */
export class Statements {
  private readonly books: Books;
  private readonly accounts: Account[];
  private readonly bookings: Booking[];
  /** All but the closings: a closed period has earned what it has earned. */
  private readonly beforeClosing: Booking[];

  constructor(records: Store, tenantId: number) {
    this.books = new Books(records, tenantId);
    this.accounts = accountsOf(records, tenantId).rows;
    this.bookings = this.books.bookings();
    this.beforeClosing = this.bookings.filter(({ journal }) => journal.type !== closingType);
  }

  /** The lines that bring the period's income and expense accounts to nothing. */
  closingEntry(days: Days): ClosingLine[] {
    // Income of 500 stands at -500 and yields a DEBIT line of 500; expenses of 200 yield a CREDIT
    // line of 200. `balances` has dropped the accounts that round to zero. The 300 left between
    // the two sides has no line here.
    const results = this.moved(days).filter(({ account }) => isResult(account));
    return results.toReversed().map(({ account, debit }) => ({
      accountName: account.name,
      accountAmount: this.books.round(Math.abs(debit)),
      cdType: debit < 0 ? 'DEBIT' : 'CREDIT',
    }));
  }

  profitAndLoss(days: Days) {
    // Taken off its object, so `round` has to work without `this`.
    const { round } = this.books;
    const balances = this.moved(days);
    const [income, totalIncome] = this.group(balances, 'CREDIT', 'Income');
    const [costOfGoodsSold, totalCostOfGoodsSold] = this.group(balances, 'DEBIT', 'Cost of Goods Sold');
    const [expenses, totalExpenses] = this.group(balances, 'DEBIT', 'Expenses');
    const [otherIncome, totalOtherIncome] = this.group(balances, 'CREDIT', 'Other Income');
    const [otherExpenses, totalOtherExpenses] = this.group(balances, 'DEBIT', 'Other Expenses');
    // Income 1000, cost of goods 400, expenses 250, other income 20 and other expenses 5 give 600,
    // 350 and 365 in these three steps.
    const grossProfit = round(totalIncome - totalCostOfGoodsSold);
    const operatingProfit = round(grossProfit - totalExpenses);
    const profitBeforeTax = round(operatingProfit + totalOtherIncome - totalOtherExpenses);
    const totals = { totalIncome, totalCostOfGoodsSold, totalExpenses, totalOtherIncome, totalOtherExpenses };
    const results = { grossProfit, operatingProfit, profitBeforeTax, incomeTaxExpenses: 0, netProfitOrLoss: profitBeforeTax };
    return { income, costOfGoodsSold, expenses, otherIncome, otherExpenses, ...totals, ...results };
  }

  balanceSheet({ to }: Days) {
    const { round } = this.books;
    // Only the end of the range matters. Closings are counted because they offset the income and
    // expenses of closed periods, so what those accounts still hold is profit not yet closed.
    const all = this.balances(
      this.bookings.filter(({ day }) => day <= to),
      true,
    );
    // Groups of their own, whatever the chart says.
    const ofContacts = [codeOf('Accounts Receivable'), codeOf('Accounts Payable')];
    // Without this filter, receivables and payables would count a second time in whichever group
    // the chart puts them; `only` lists them from `all`.
    const balances = all.filter(({ account }) => !ofContacts.includes(String(account.code)));
    const only = (code: string | undefined, side: Side) =>
      this.listed(
        all.filter(({ account }) => account.code === code),
        side,
      );
    const [receivables, totalReceivables] = only(ofContacts[0], 'DEBIT');
    const [payable, totalPayable] = only(ofContacts[1], 'CREDIT');
    const [bank, totalBank] = this.group(balances, 'DEBIT', 'Bank');
    const [cash, totalCash] = this.group(balances, 'DEBIT', 'Cash');
    const [currentAsset, totalCurrentAsset] = this.group(balances, 'DEBIT', 'Current Assets', 'Other Current Assets');
    const [nonCurrentAsset, totalNonCurrentAsset] = this.group(balances, 'DEBIT', 'Non-current Assets');
    const [capital, totalCapital] = this.group(balances, 'CREDIT', 'Equity');
    const [currentLiabilities, totalCurrentLiabilities] = this.group(balances, 'CREDIT', 'Current Liabilities');
    const [nonCurrentLiabilities, totalNonCurrentLiabilities] = this.group(balances, 'CREDIT', 'Long Term Liabilities');
    const [otherCurrentLiabilities, totalOtherCurrentLiabilities] = this.group(balances, 'CREDIT', 'Other Current Liabilities');
    // Negated because income is a credit: -1000 of income and 635 of expenses sum to -365, a
    // profit of 365.
    const result = round(-sumOf(all.filter(({ account }) => isResult(account))));
    // Bookings whose two sides agree cancel out in this sum, so what remains comes from opening
    // balances that do not match.
    const diffOpeningBalance = round(sumOf(all));
    const totalAsset = round(totalReceivables + totalBank + totalCash + totalCurrentAsset + totalNonCurrentAsset);
    return {
      assets: {
        receivables,
        totalReceivables,
        bank,
        totalBank,
        cash,
        totalCash,
        currentAsset,
        totalCurrentAsset,
        nonCurrentAsset,
        totalNonCurrentAsset,
        totalAsset,
      },
      liabilities: {
        payable,
        totalPayable,
        equity: { ...capital, ...(result !== 0 && { 'Profit or Loss to Date': result }) },
        totalEquity: round(totalCapital + result),
        currentLiabilities,
        totalCurrentLiabilities,
        nonCurrentLiabilities,
        totalNonCurrentLiabilities,
        otherCurrentLiabilities,
        totalOtherCurrentLiabilities,
        // Not the sum of the rounded groups, which can be a cent off.
        totalLiabilities: round(totalAsset - diffOpeningBalance),
      },
      diffOpeningBalance,
    };
  }

  /** Balances at the end of the range. What was earned and spent before it stands in the retained earnings. */
  trialBalance({ from, to }: Days) {
    const { round } = this.books;
    const results = new Set(this.accounts.filter(isResult).map(({ code }) => code));
    // With a range from 1 January, a sale booked in December moves to retained earnings. It
    // changes a copy, since the other reports read the same booking objects. Opening balances are
    // not bookings and stay on their own accounts.
    const carried = (booking: Booking) =>
      booking.day < from && results.has(booking.accountCode) ? { ...booking, accountCode: String(codeOf('Retained Earnings')) } : booking;
    // Leaving out the closings lets a closed period still show its own income and expenses.
    const balances = this.balances(this.beforeClosing.filter(({ day }) => day <= to).map(carried), true);
    const diffOpeningBalance = round(sumOf(balances));
    const totalDebitAmount = round(sumOf(balances.filter(({ debit }) => debit > 0)));
    const trialBalanceDetailDto = balances.map(({ account, debit }) => ({
      code: account.accountCode,
      group: account.accountGroup,
      name: account.name,
      totalBalance: round(Math.abs(debit)),
      totalBalanceCdType: debit < 0 ? 'CREDIT' : 'DEBIT',
    }));
    // Debits of 900 and a difference of 20 mean credits of 880, so the three figures agree after
    // rounding.
    return { diffOpeningBalance, totalDebitAmount, totalCreditAmount: round(totalDebitAmount - diffOpeningBalance), trialBalanceDetailDto };
  }

  /** What the period has added to each account. */
  private moved({ from, to }: Days) {
    // Days are compared as text, which works because YYYY-MM-DD sorts by date.
    return this.balances(
      this.beforeClosing.filter(({ day }) => day >= from && day <= to),
      false,
    );
  }

  /** Of the accounts that have one. */
  private balances(bookings: Booking[], withOpening: boolean): Balance[] {
    const booked = new Map<unknown, number>();
    for (const { accountCode, side, baseAmount } of bookings) booked.set(accountCode, (booked.get(accountCode) ?? 0) + signed(side, baseAmount));
    // An opening balance of 200 at a rate of 4 counts as 50. A rate of zero, or none, is read as 1
    // and so never divides by zero.
    const opening = (account: Account) => (withOpening ? signed(account.openingBalanceCdType, account.openingBalance / (account.exchangeRate || 1)) : 0);
    // Going by the accounts keeps their order and drops a booking whose code no account has.
    // Rounding only decides which accounts are left out; the amounts kept stay unrounded for later
    // sums.
    return this.accounts
      .map((account) => ({ account, debit: opening(account) + (booked.get(account.code) ?? 0) }))
      .filter(({ debit }) => this.books.round(debit) !== 0);
  }

  /** Those of one group of accounts, or of several. */
  private group(balances: Balance[], side: Side, ...names: string[]) {
    const isWanted = ({ account }: Balance) => names.includes(account.accountGroup);
    return this.listed(balances.filter(isWanted), side);
  }

  /** The amounts by account name, positive on this side, and their total. */
  private listed(balances: Balance[], side: Side): [Record<string, number>, number] {
    const { round } = this.books;
    // The total adds the rounded amounts, so it matches the lines shown. Names are the keys, so
    // they have to differ for the lines to add up to it.
    const lines = balances.map(({ account, debit }) => [account.name, round(signed(side, debit))] as const);
    return [Object.fromEntries(lines), round(lines.reduce((sum, [, amount]) => sum + amount, 0))];
  }
}
