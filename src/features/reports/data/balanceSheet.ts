import { type AccountAmounts, createExtraFooter, createFooter, type FinanceReport, type Members, parseRecords } from './FinanceReport';

type AssetAccounts = 'receivables' | 'bank' | 'cash' | 'currentAsset' | 'nonCurrentAsset';
type LiabilityAccounts = 'payable' | 'equity' | 'currentLiabilities' | 'nonCurrentLiabilities' | 'otherCurrentLiabilities';
type Accounts = AssetAccounts | LiabilityAccounts;
type Total = `total${Capitalize<Accounts> | 'Asset' | 'Liabilities'}`;
type SideAnswer = Members<Accounts, AccountAmounts> & Members<Total, number>;

export type BalanceSheetAnswer = Members<'assets' | 'liabilities', SideAnswer> & Members<'diffOpeningBalance', number>;

export interface BalanceSheetSide {
  member: 'assets' | 'liabilities';
  total: Total;
  title: string;
  onPage: string;
  /** A group stands only where it has a title. */
  groups: { accounts: Accounts; total: Total; onScreen?: string; onPage?: string }[];
}

export const balanceSheetSides: BalanceSheetSide[] = [
  {
    member: 'assets',
    total: 'totalAsset',
    title: 'Assets',
    onPage: 'Asset',
    groups: [
      { accounts: 'receivables', total: 'totalReceivables', onPage: 'Receivables' },
      { accounts: 'bank', total: 'totalBank', onScreen: 'Bank', onPage: 'Bank' },
      { accounts: 'cash', total: 'totalCash', onScreen: 'Cash', onPage: 'Cash' },
      { accounts: 'currentAsset', total: 'totalCurrentAsset', onScreen: 'Current Assets', onPage: 'Current Asset' },
      { accounts: 'nonCurrentAsset', total: 'totalNonCurrentAsset', onScreen: 'Non Current Assets', onPage: 'Non Current Asset' },
    ],
  },
  {
    member: 'liabilities',
    total: 'totalLiabilities',
    title: 'Liabilities',
    onPage: 'Liabilities and Equity',
    groups: [
      { accounts: 'payable', total: 'totalPayable', onPage: 'Payable' },
      { accounts: 'equity', total: 'totalEquity', onScreen: 'Equity', onPage: 'Equity' },
      { accounts: 'currentLiabilities', total: 'totalCurrentLiabilities', onScreen: 'Current Liabilities', onPage: 'Current Liabilities' },
      { accounts: 'nonCurrentLiabilities', total: 'totalNonCurrentLiabilities', onScreen: 'Non Current Liabilities', onPage: 'Non Current Liabilities' },
      { accounts: 'otherCurrentLiabilities', total: 'totalOtherCurrentLiabilities', onScreen: 'Other Current Liabilities' },
    ],
  },
];

export const differenceTitle = 'Difference in Opening Balance';

/** The difference in opening balances goes to the smaller side, and into its total. */
export function sumUp(answer: BalanceSheetAnswer, side: BalanceSheetSide): { difference?: number; total: number } {
  const totalOf = ({ member, total }: BalanceSheetSide) => answer[member]?.[total] ?? 0;
  const own = totalOf(side);
  if (!balanceSheetSides.some((other) => own < totalOf(other))) return { total: own };
  const difference = Math.abs(answer.diffOpeningBalance ?? 0);
  return { difference, total: own + difference };
}

export function toBalanceSheet(answer: BalanceSheetAnswer): FinanceReport {
  const sections = balanceSheetSides.map((side) => {
    const figures = answer[side.member] ?? {};
    const { difference, total } = sumUp(answer, side);
    return {
      title: side.title,
      groups: side.groups.flatMap(({ onScreen: title, ...group }) =>
        title ? { title, records: parseRecords(figures[group.accounts]), footers: [createFooter(title, figures[group.total])] } : [],
      ),
      records: difference === undefined ? [] : [{ title: differenceTitle, value: difference }],
      footers: [createExtraFooter(`Total ${side.title}`, total)],
    };
  });
  return { sections };
}
