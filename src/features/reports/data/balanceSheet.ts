/*
 * Describes the two sides of a balance sheet as data and builds the drawn report from it and the
 * server's answer. toBalanceSheet goes through balanceSheetSides in order, and sumUp settles each
 * side's total, including the difference in opening balances.
 */
import { type AccountAmounts, createExtraFooter, createFooter, type FinanceReport, type Members, parseRecords } from './FinanceReport';

type AssetAccounts = 'receivables' | 'bank' | 'cash' | 'currentAsset' | 'nonCurrentAsset';
type LiabilityAccounts = 'payable' | 'equity' | 'currentLiabilities' | 'nonCurrentLiabilities' | 'otherCurrentLiabilities';
type Accounts = AssetAccounts | LiabilityAccounts;
/**
 * Derived from the account names, so 'bank' demands 'totalBank' and a misspelt total in the table
 * below doesn't compile.
 */
type Total = `total${Capitalize<Accounts> | 'Asset' | 'Liabilities'}`;
type SideAnswer = Members<Accounts, AccountAmounts> & Members<Total, number>;

export type BalanceSheetAnswer = Members<'assets' | 'liabilities', SideAnswer> & Members<'diffOpeningBalance', number>;

export interface BalanceSheetSide {
  member: 'assets' | 'liabilities';
  total: Total;
  title: string;
  onPage: string;
  /** The page has some words of its own, and leaves out what the answer lacks. So does the screen where a group is `optional`. */
  groups: { accounts: Accounts; total: Total; title: string; onPage?: string; optional?: boolean }[];
}

/**
 * The order here is the order of the sections and of the groups within them.
 */
export const balanceSheetSides: BalanceSheetSide[] = [
  {
    member: 'assets',
    total: 'totalAsset',
    title: 'Assets',
    onPage: 'Asset',
    groups: [
      { accounts: 'receivables', total: 'totalReceivables', title: 'Receivables', optional: true },
      { accounts: 'bank', total: 'totalBank', title: 'Bank' },
      { accounts: 'cash', total: 'totalCash', title: 'Cash' },
      { accounts: 'currentAsset', total: 'totalCurrentAsset', title: 'Current Assets', onPage: 'Current Asset' },
      { accounts: 'nonCurrentAsset', total: 'totalNonCurrentAsset', title: 'Non Current Assets', onPage: 'Non Current Asset' },
    ],
  },
  {
    member: 'liabilities',
    total: 'totalLiabilities',
    title: 'Liabilities',
    onPage: 'Liabilities and Equity',
    groups: [
      { accounts: 'payable', total: 'totalPayable', title: 'Payable', optional: true },
      { accounts: 'equity', total: 'totalEquity', title: 'Equity' },
      { accounts: 'currentLiabilities', total: 'totalCurrentLiabilities', title: 'Current Liabilities' },
      { accounts: 'nonCurrentLiabilities', total: 'totalNonCurrentLiabilities', title: 'Non Current Liabilities' },
      { accounts: 'otherCurrentLiabilities', total: 'totalOtherCurrentLiabilities', title: 'Other Current Liabilities' },
    ],
  },
];

export const differenceTitle = 'Difference in Opening Balance';

/** The difference in opening balances goes to the smaller side, and into its total. */
export function sumUp(answer: BalanceSheetAnswer, side: BalanceSheetSide): { difference?: number; total: number } {
  const totalOf = ({ member, total }: BalanceSheetSide) => answer[member]?.[total] ?? 0;
  const own = totalOf(side);
  // Needs a strictly smaller total, so with equal sides neither gets the difference.
  if (!balanceSheetSides.some((other) => own < totalOf(other))) return { total: own };
  // The sign is dropped, as the amount is added to the smaller side. With assets of 900,
  // liabilities of 1000 and a difference of -100, the assets get 100 and total 1000.
  const difference = Math.abs(answer.diffOpeningBalance ?? 0);
  return { difference, total: own + difference };
}

export function toBalanceSheet(answer: BalanceSheetAnswer): FinanceReport {
  const sections = balanceSheetSides.map((side) => {
    const figures = answer[side.member] ?? {};
    // An undefined difference means that this is not the smaller side, and no record is made. A
    // difference of 0 on the smaller side still gets its record.
    const { difference, total } = sumUp(answer, side);
    return {
      title: side.title,
      groups: side.groups
        .filter(({ accounts, optional }) => !optional || figures[accounts])
        .map(({ title, accounts, total: sum }) => ({ title, records: parseRecords(figures[accounts]), footers: [createFooter(title, figures[sum])] })),
      records: difference === undefined ? [] : [{ title: differenceTitle, value: difference }],
      footers: [createExtraFooter(`Total ${side.title}`, total)],
    };
  });
  return { sections };
}
