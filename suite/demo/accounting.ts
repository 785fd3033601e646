/*
 * Fills the books of each demo business with opening balances, journals, bank transfers and
 * monthly schedules. The tables hold multiples of the business's petty cash; writeBooks turns them
 * into journal requests, collects these with their ages and books them from the oldest to the
 * newest. Accounts are looked up by name, so the chart must already contain the names used in the
 * tables. Documents must exist beforehand too, since the recurring ones get their schedules here.
 */
import { type Account, accountsOf, addOpening, blankAccount, type Side } from '../engines/accounts';
import { Books, type JournalLine } from '../engines/books';
import { currenciesOf } from '../engines/currencies';
import { daysAgo, turned } from '../engines/days';
import { documentsOf } from '../engines/documents';
import { organisationsIn } from '../engines/organisations';
import { found } from '../engines/refusal';
import { schedulesOf } from '../engines/schedules';
import type { Fields, Store } from '../engines/store';
import { accountGroups } from '../reference/accounts';
import { taxNamed } from '../reference/taxes';
import { type Trade, trades } from './documents/trades';
import type { DemoRecords } from './records';

/** Amounts are so many times the business's petty cash, and negative on the credit side. They add up to nothing. */
type Amounts = Record<string, number>;

/** The products add what their opening stock is worth. */
const openingBalances: Amounts = {
  'Current Account': 900,
  'Savings Account': 400,
  'Cash in Hand': 30,
  'Office Equipment': 180,
  Vehicles: 420,
  'Deposits Paid': 120,
  // The losses of the first years: equity on its unusual side.
  'Bank Loan': -600,
  "Owner's Equity": -1525,
  'Retained Earnings': 75,
};

/**
 * Name and currency of an extra bank account. A business without an entry gets neither the account
 * nor the commission from abroad.
 */
const foreignBanks: Record<string, [name: string, currency: string] | undefined> = {
  india: ['Export Dollar Account', 'USD'],
  unitedKingdom: ['Euro Account', 'EUR'],
};

/**
 * The age is in days. The amounts of an entry must add up to zero, as in the loan instalment: 25 +
 * 4.5 - 29.5.
 */
const accruals: [age: number, memo: string, lines: Amounts][] = [
  [115, 'Rent of the store room', { Rent: 18, 'Current Account': -18 }],
  [70, 'Loan instalment with its interest', { 'Bank Loan': 25, 'Bank Charges': 4.5, 'Current Account': -29.5 }],
  [46, 'Trade fair stand, not yet billed', { Travel: 12, 'Goods Received Not Billed': -12 }],
  [
    14,
    'Month end: accruals and corrections',
    {
      Salaries: 6,
      Travel: 1.5,
      'Office Supplies': 0.5,
      'Bank Charges': 0.25,
      'Stock Adjustment': 2,
      'Prepaid Expenses': 3,
      'Cost of Goods Sold': 4,
      Inventory: -6,
      'Cash in Hand': -2,
      'Current Account': -3.25,
      'Goods Received Not Billed': -6,
    },
  ],
];

/**
 * Shared by the table below and the check in writeBooks that picks the journal to repeat, so the
 * two cannot drift apart.
 */
const salaries = 'Salaries of the month';

/** Written every thirty days. Most of what the shop sells is sold over the counter. */
const everyMonth: [memo: string, lines: Amounts][] = [
  [salaries, { Salaries: 55, 'Current Account': -55 }],
  ['Takings of the shop, less the fresh goods bought for it', { 'Current Account': 130, 'Cost of Goods Sold': 80, Sales: -210 }],
];

/**
 * The number of times is positive here, because the two accounts give the direction.
 */
const transfers: [age: number, from: string, to: string, times: number, transferType: string, memo: string][] = [
  [36, 'Current Account', 'Savings Account', 100, 'BANK_TRANSFER', 'Put aside for the taxes'],
  [12, 'Current Account', 'Cash in Hand', 10, 'CHEQUE', 'Change for the till'],
  [2, 'Cash in Hand', 'Current Account', 15, 'CASH', 'Takings paid in'],
];

/**
 * Minus 25 days ago is 25 days ahead, so the first document of a schedule is still to come.
 */
const monthly = () => ({ active: true, infinite: true, interval: 'MONTHLY', firstDocumentDate: turned(daysAgo(-25)) });

/** Opening balances, and the journals that no other record causes. */
export const demoAccounting: DemoRecords = ({ records }, tenantIds) => {
  for (const business of Object.keys(trades) as (keyof typeof trades)[]) {
    const tenantId = tenantIds[business];
    writeBooks(records, tenantId, trades[business].pettyCash, foreignBanks[business]);
    const { usualTax } = trades[business] as Trade;
    if (usualTax) bearTax(records, tenantId, 'Office Supplies', usualTax);
    for (const { documentType, code, recurringActivated } of documentsOf(records, tenantId).rows) {
      if (recurringActivated) schedulesOf(records, tenantId).add({ ...monthly(), documentType, documentCode: code });
    }
  }
};

/**
 * Writes the tax onto the account's own row, so it changes in place.
 */
function bearTax(records: Store, tenantId: number, account: string, tax: string) {
  const { code: taxCode, name: taxName, percent: taxRate } = taxNamed(records, tenantId, tax);
  Object.assign(found(accountsOf(records, tenantId).rows.find(({ name }) => name === account)), { taxCode, taxName, taxRate });
}

function writeBooks(records: Store, tenantId: number, unit: number, foreignBank?: [string, string]) {
  const books = new Books(records, tenantId);
  const chart = accountsOf(records, tenantId);
  const currency = String(organisationsIn(records).find(tenantId)?.currency);
  // Searches the chart anew at each call, which is why an account added further down can be found
  // by its name as well.
  const account = (wanted: string) => found(chart.rows.find(({ name }) => name === wanted));
  // The sign is used up here: the journal lines carry the absolute amount, and zero counts as a
  // debit.
  const sideFor = (times: number): Side => (times < 0 ? 'CREDIT' : 'DEBIT');
  const line = ({ code, name, description }: Account, cdType: Side, amount: number): JournalLine => {
    return { cdType, accountCode: String(code), accountName: name, description, amount };
  };

  for (const [name, times] of Object.entries(openingBalances)) addOpening(account(name), times * unit);
  // These two start from the open invoices and bills.
  for (const name of ['Accounts Receivable', 'Accounts Payable']) account(name).openingBalanceEditable = false;

  /** The requests with their ages: they are booked oldest first, so that the numbers rise with the days. */
  const written: [age: number, journal: Fields & { type: string; lineItems: JournalLine[] }][] = [];
  // With a unit of 100 and a rate of 1, the loan instalment becomes debits of 2500 and 450 and a
  // credit of 2950. Each line is rounded by itself, so fractions could upset the balance of an
  // entry with several lines. Nothing is booked yet.
  const write = (age: number, memo: string, amounts: Amounts, rate = 1, more?: Fields) => {
    const lineItems = Object.entries(amounts).map(([name, times]) => line(account(name), sideFor(times), books.round(Math.abs(times) * unit * rate)));
    written.push([age, { type: 'NORMAL_JE', memo, currencyExchangeRate: rate, lineItems, ...more }]);
  };
  for (const [age, memo, amounts] of accruals) write(age, memo, amounts);
  // Gives the ages 5, 35, 65, 95, 125 and 155 days.
  for (let month = 0; month < 6; month++) for (const [memo, amounts] of everyMonth) write(5 + 30 * month, memo, amounts);

  if (foreignBank) {
    const [name, foreign] = foreignBank;
    // The rate counts foreign money for one unit of the business's own: amounts are multiplied by
    // it to become foreign and divided by it to come back.
    const rate = found(currenciesOf(records, tenantId).find(foreign)).currencyExchangeRate;
    const { id: accountGroupId, name: accountGroup, accountNature } = found(accountGroups.find((group) => group.name === 'Bank'));
    const fields = { name, accountCode: '1025', accountGroupId, accountGroup, accountNature, exchangeRate: rate, openingBalance: 2500 };
    // The later spreads win, so the blank account only fills in what is not given here.
    chart.add({ ...blankAccount(accountNature, foreign), ...fields, code: 'AC-1025' });
    // Moves the first row to third place: N, A, B, C becomes A, B, N, C. This counts on the new
    // account having been added at the front.
    chart.rows.splice(2, 0, ...chart.rows.splice(0, 1));
    // Sets the opening 2500 against equity in the business's own currency, so that the opening
    // balances still cancel out. At a rate of 0.0125 that is 200000 on the credit side.
    addOpening(account("Owner's Equity"), -books.round(2500 / rate));
    // The currency passed last replaces the business's own when the journal is booked.
    write(9, 'Commission from abroad', { [name]: 20, 'Service Income': -20 }, rate, { currency: foreign });
  }

  for (const [age, fromName, toName, times, transferType, memo] of transfers) {
    const [from, to, amount, day] = [account(fromName), account(toName), times * unit, turned(daysAgo(age))];
    const accounts = { fromAccount: from.id, toAccount: to.id, fromBankCurrency: currency, toBankCurrency: currency, exchangeRate: 1, toExchangeRate: 1 };
    // A transfer aged 36 days gets the number "004136"; cash has none.
    const reference = { transferType, transferNumber: transferType === 'CASH' ? null : `00${4100 + age}`, chequeDate: day, transferDate: day };
    written.push([
      age,
      { type: 'BANK_TRANSFER', memo, amount, ...accounts, ...reference, lineItems: [line(to, 'CREDIT', amount), line(from, 'DEBIT', amount)] },
    ]);
  }

  // Journals of the same age keep the order in which they were written, since the sort is stable.
  for (const [age, journal] of written.sort(([one], [other]) => other - one)) {
    // The journal is spread last, so its own currency and rate override these defaults.
    const { jeCode } = books.book({ currency, currencyExchangeRate: 1, customField: [], jeDate: turned(daysAgo(age)), ...journal });
    // Salaries are written for six months, but only the newest, aged 5 days, is repeated;
    // otherwise there would be six schedules. The code it needs exists only after booking.
    if (age === 5 && journal.memo === salaries) schedulesOf(records, tenantId).add({ ...monthly(), documentType: 'JOURNAL_ENTRY', documentCode: jeCode });
  }
}
