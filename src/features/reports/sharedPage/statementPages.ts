/*
 * Builds the printed tables of three statements from the server's answers. Each builder takes an
 * answer and a currency symbol and returns rows for `reportPage`; the map at the end joins it to
 * its page title. Profit and loss and the balance sheet walk the section lists of the data
 * modules, so their order and most of their words are set there.
 */
import { type BalanceSheetAnswer, balanceSheetSides, sumUp } from '../data/balanceSheet';
import { type ProfitAndLossAnswer, profitAndLossSections } from '../data/profitAndLoss';
import { columnTotals, isCredit, type TrialBalanceAnswer } from '../data/trialBalance';
import { type Cell, formatDoubleToUSLocale, type PageRow, type PageTable } from './reportPage';

type Amount = number | null | undefined;

/**
 * The symbol goes before the sign, as in `$-1234.50`, and a missing amount prints as zero.
 */
const money = (symbol: string, amount: Amount) => symbol + formatDoubleToUSLocale(amount, 2);
const bold = (text?: string, className?: string): Cell => ({ text, className, bold: true });
const line = (label: Cell, amount: Cell = {}, className?: string): PageRow => ({ className, cells: [label, {}, amount] });
const gap = line({}, {}, 'gap-container');

function profitAndLossTables(answer: ProfitAndLossAnswer, symbol: string): PageTable[] {
  const totalRow = (title: string, amount: Amount, className = 'total-container'): PageRow => ({
    className,
    cells: [bold(title), bold(), bold(money(symbol, amount))],
  });
  // The order of `profitAndLossSections` matters: its first two sections share one table and each
  // later one gets its own. Totals are read from the answer, not added up, and a section without a
  // `total` member prints no total row.
  const [income = [], costs = [], ...others] = profitAndLossSections.map(({ title, accounts, total, results }) => [
    line(bold(title, '')),
    ...Object.entries(answer[accounts] ?? {}).map(([name, amount]) => line({ text: `&nbsp;${name}`, className: 'pl-1' }, { text: money(symbol, amount) })),
    ...(total ? [totalRow(`Total ${title}`, answer[total])] : []),
    ...results.flatMap(({ member, onPage }) => {
      const amount = answer[member];
      if (member === 'grossProfit') return [totalRow(onPage, amount)];
      // Income tax is printed without a currency symbol, as `120.00`.
      if (member === 'incomeTaxExpenses') return [gap, line({ text: onPage, className: 'makepl-1-unweighted' }, { text: money('', amount) }, 'gap-container')];
      return [gap, totalRow(onPage, amount, 'total-container weighted-container')];
    }),
  ]);
  return [[...income, ...costs], ...others].map((rows) => ({ rows }));
}

function balanceSheetTables(answer: BalanceSheetAnswer, symbol: string): PageTable[] {
  return balanceSheetSides.flatMap((side): PageTable[] => {
    const figures = answer[side.member];
    if (!figures) return [];
    // A group that is present but empty stays, with its title and total. Filtering comes first so
    // that the last group printed, not the last one defined, gets the closing style.
    const groups = side.groups.filter(({ accounts }) => figures[accounts]);
    const rows = groups.flatMap((group) => {
      const title = group.onPage ?? group.title;
      const totalClass = group === groups.at(-1) ? 'group-total-container-last' : 'group-total-container';
      return [
        line(bold(title, 'pl-1')),
        ...Object.entries(figures[group.accounts] ?? {}).map(([name, amount]) => line({ text: name, className: 'pl-2' }, { text: money(symbol, amount) })),
        line(bold(`Total ${title}`, 'pl-1'), bold(money(symbol, figures[group.total])), totalClass),
      ];
    });
    const { difference, total } = sumUp(answer, side);
    // A difference of zero adds no row. With assets of 800 and liabilities of 900, the assets side
    // gets a row of 100 and a total of 900.
    if (difference) rows.push(line(bold('Differences in Opening Balance', 'pl-1'), bold(money(symbol, difference)), 'group-total-container-last'));
    rows.push(line(bold(`Total ${side.title}`), bold(money(symbol, total)), 'total-container'));
    return [{ heading: [side.onPage], rows }];
  });
}

function trialBalanceTables(answer: TrialBalanceAnswer, symbol: string): PageTable[] {
  const row = (name: string, amount: Amount, credit: boolean, className?: string): PageRow => {
    const [label, balance] = [{ text: name, className: 'pl-1' }, { text: money(symbol, amount) }];
    return { className, cells: credit ? [label, {}, balance] : [label, balance, {}] };
  };
  const rows = (answer.trialBalanceDetailDto ?? []).map((account) => row(account.name ?? '', account.totalBalance, isCredit(account)));
  const { diffOpeningBalance: difference } = answer;
  // The sign picks the column and the amount is printed without it: -150 becomes a debit of 150,
  // above all accounts.
  if (difference) rows.unshift(row('Difference in Opening Balances', Math.abs(difference), difference > 0, 'different-warning'));
  // These totals include the difference: debits of 850 and a difference of -150 print as 1000.
  const { debit, credit } = columnTotals(answer);
  rows.push({ className: 'total-container', cells: [bold(`Total in ${symbol}`), bold(money(symbol, debit)), bold(money(symbol, credit))] });
  return [{ heading: ['Account', 'Debit', 'Credit'], rows }];
}

export const statementPages = {
  profitAndLoss: { title: 'Profit and Loss', tables: profitAndLossTables },
  balanceSheet: { title: 'Balance Sheet', tables: balanceSheetTables },
  trialBalance: { title: 'Trial Balance', tables: trialBalanceTables },
};

/**
 * A new entry in the map extends this type by itself.
 */
export type Statement = keyof typeof statementPages;
