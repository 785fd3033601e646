/*
 * Turns a tap on a home tile into an opened screen or a question. A table gives for a tile's id
 * either a function that navigates or the name of a Question, and openTile runs the one or returns
 * the other. The caller has to show what the returned question stands for, since nothing has been
 * opened then. Some taps are also counted, by a second table that is independent of the first.
 */
import * as ids from '@/core/constants/gridItems';
import { openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { settings } from '@/core/settings';
import type { BookKeeperCallbacks } from '@/features/team/data/bookKeeperRecords';
import { type CountedTap, countTap } from '../countTap';
import type { AppItem } from '../data/records';

/** What the home asks before some apps open. */
export type Question = 'organisation' | 'documentDesigner' | 'documentScanner' | 'universalScanner';

/**
 * The two kinds are told apart at run time by typeof: a function is run, a string is handed back.
 */
type TileAction = ((callbacks?: BookKeeperCallbacks) => void) | Question;

/**
 * Returns a function, so building the table at load navigates nowhere. The type parameter ties the
 * params to the route, and a wrong pair doesn't compile.
 */
function opens<Name extends RouteName>(route: Name, params?: RouteParams<Name>): TileAction {
  return () => openRoute(route, params);
}

/**
 * The only action here that uses the callbacks; they travel to the screen as route params. They
 * are spread after listType, so a key of that name among them would win. Without callbacks the
 * params are just the listType.
 */
function opensFirm(listType: 'TEAM' | 'CLIENT'): TileAction {
  return (callbacks) => openRoute('BookKeeperNavigator', { listType, ...callbacks });
}

/** The parts of HR that have no screens of their own. */
const opensHrWebApp: TileAction = () => openRoute('WebScreen', { appType: settings.PEOPLE_VEXA_URL });

/**
 * Different ids may share an action, as payroll, hiring and shifts do, and credit and debit notes
 * open one stack with a different type.
 */
const actions: Record<AppItem['id'], TileAction> = {
  [ids.ATTENDANCE]: opens('AttendanceStack'),
  [ids.QUOTATION]: opens('QuotationDashBoardScreenNew'),
  [ids.SALES_ORDER]: opens('AllSalesOrderScreen'),
  [ids.INVOICE]: opens('InvoiceDashBoardScreenNew'),
  [ids.DEPOSIT]: opens('AllDeposits'),
  [ids.EXPENSE]: opens('AllExpenses'),
  [ids.PURCHASE_ORDER]: opens('PurchaseOrderDashBoardScreen'),
  [ids.PURCHASE_INVOICE]: opens('PurchaseInvoiceDashBoardScreen'),
  [ids.PRODUCT]: opens('ProductStack'),
  [ids.COA]: opens('COAStack'),
  [ids.JOURNAL_ENTRIES]: opens('JEStack'),
  [ids.PROFIT_N_LOSS]: opens('ProfitAndLossScreen'),
  [ids.BALANCE_SHEET]: opens('BalanceSheetScreen'),
  [ids.TRIAL_BALANCE]: opens('TrialBalanceScreen'),
  [ids.ORG_INFO]: 'organisation',
  [ids.USERS]: opens('OrgUserDashBoardScreen'),
  [ids.GST_DETAILS]: opens('GSTSummaryListScreen'),
  [ids.US_TAX_DETAILS]: opens('USTaxReportScreen'),
  [ids.EXPENSE_CLAIMS]: opens('ExpenseClaimsStack'),
  [ids.PICK_PACK_SHIP]: opens('PickPackShipStack'),
  [ids.CONTACTS]: opens('ContactsStack'),
  [ids.CRM]: opens('CrmStack'),
  [ids.DOCUMENT_DESIGNER]: 'documentDesigner',
  [ids.DOCUMENT_SCANNER]: 'documentScanner',
  [ids.WAREHOUSE]: opens('WarehouseListScreen'),
  [ids.OPENING_BALANCE]: opens('OBContactsScreen'),
  [ids.CREDIT_NOTE]: opens('CreditDebitNoteStack', { type: 'SALES' }),
  [ids.DEBIT_NOTE]: opens('CreditDebitNoteStack', { type: 'PURCHASE' }),
  [ids.SETTINGS]: opens('SettingsMainScreen'),
  [ids.PAYROLL]: opensHrWebApp,
  [ids.ELEAVES]: opens('EleavesDashboard'),
  [ids.BOOK_KEEPER_CLIENT]: opensFirm('CLIENT'),
  [ids.BOOK_KEEPER_TEAM]: opensFirm('TEAM'),
  [ids.STOCK_ADJUSTMENT]: opens('StockManagementScreen'),
  [ids.SHIPMENT_TRACKING]: opens('ShipmentTrackingMainScreen'),
  [ids.FIXED_ASSETS]: opens('FixedAssetsMainScreen'),
  [ids.PEOPLE_HIRING]: opensHrWebApp,
  [ids.PAY_STUB]: opens('PeopleStack'),
  [ids.PEOPLE_SHIFTS]: opensHrWebApp,
  [ids.UNIVERSAL_SCANNER]: 'universalScanner',
  [ids.MRP]: opens('MRPStack', {}),
};

/** The apps whose use is counted. */
const counted: Partial<Record<AppItem['id'], CountedTap>> = {
  [ids.ATTENDANCE]: 'attendanceButtonTapped',
  [ids.QUOTATION]: 'quotationButtonTapped',
  [ids.INVOICE]: 'invoiceButtonTapped',
  [ids.DEPOSIT]: 'depositsButtonTapped',
  [ids.EXPENSE]: 'expensesButtonTapped',
  [ids.PURCHASE_ORDER]: 'purchaseOrderButtonTapped',
  [ids.PURCHASE_INVOICE]: 'purchaseInvoiceButtonTapped',
  [ids.PRODUCT]: 'productButtonTapped',
  [ids.COA]: 'chartOfAccountButtonTapped',
  [ids.JOURNAL_ENTRIES]: 'journalEntriesButtonTapped',
  [ids.PROFIT_N_LOSS]: 'profitLossButtonTapped',
  [ids.BALANCE_SHEET]: 'balanceSheetButtonTapped',
  [ids.TRIAL_BALANCE]: 'trialBalanceButtonTapped',
  [ids.ORG_INFO]: 'orgInfoButtonTapped',
  [ids.USERS]: 'orgMemberButtonTapped',
};

/** Opens the tile's screen, or gives the question that comes first. */
export function openTile(id: AppItem['id'], callbacks?: BookKeeperCallbacks): Question | undefined {
  // Counted before anything opens. A tile with a question counts at the tap, whatever the answer
  // is: ORG_INFO is counted although it only returns 'organisation'.
  if (counted[id]) countTap(counted[id]);
  // An id without an entry opens nothing and gives undefined.
  const open = actions[id];
  // For INVOICE this opens the dashboard, and void turns the result into undefined, so the caller
  // has nothing to ask. For DOCUMENT_SCANNER it opens nothing and returns 'documentScanner'.
  return typeof open === 'function' ? void open(callbacks) : open;
}
