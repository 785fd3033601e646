/*
 * Tables of taps and the route each should lead to, as plain data with no test of their own here.
 * A road is read from left to right: the taps in their order, then the route name, then params
 * where the name alone would not settle the matter. The tables are split by where the first tap is
 * made, so the same route can stand in more than one of them, as `AttendanceStack` and `MRPStack`
 * do. `RouteName` ties the second place of a road to the app's own route names at compile time.
 */
import { expect } from '@playwright/test';
import type { RouteName } from '@/core/navigation/routes';

/** What is tapped, one after the other, and the route that then shows, with those of its params that tell it from its neighbours. */
export type Road = [taps: string[], route: RouteName, params?: Record<string, unknown>];

/**
 * An asymmetric matcher rather than a value: it fits any `appType` string with `/people/` in it,
 * so the rest of the address may vary. It has to be compared by Playwright's `expect`, since plain
 * equality would fail.
 */
const hrWebApp = { appType: expect.stringContaining('/people/') };

/**
 * The strings are labels as shown on the screen, so a changed label needs a change here. Two taps
 * mean that a choice follows the tile, as 'Document scanner' followed by 'Scan to bill'. Where two
 * tiles share a route, params part them: 'Team' and 'Clients' by `listType`, the two kinds of
 * notes by `type`.
 */
export const tiles: Road[] = [
  [['Quotations'], 'QuotationDashBoardScreenNew'],
  [['Sales orders'], 'AllSalesOrderScreen'],
  [['Invoices'], 'InvoiceDashBoardScreenNew'],
  [['Products'], 'ProductStack'],
  [['Warehouses'], 'WarehouseListScreen'],
  [['Expenses'], 'AllExpenses'],
  [['Purchase orders'], 'PurchaseOrderDashBoardScreen'],
  [['Bills'], 'PurchaseInvoiceDashBoardScreen'],
  [['Document scanner', 'Scan to bill'], 'DocumentScannerStack'],
  [['Deposits'], 'AllDeposits'],
  [['Contacts'], 'ContactsStack'],
  [['Pick, pack and ship'], 'PickPackShipStack'],
  [['Document designer', 'Quotation'], 'DocumentDesignerStack'],
  [['Manufacturing'], 'MRPStack'],
  [['Settings'], 'SettingsMainScreen'],
  [['Team'], 'BookKeeperNavigator', { listType: 'TEAM' }],
  [['Clients'], 'BookKeeperNavigator', { listType: 'CLIENT' }],
  [['Stock management'], 'StockManagementScreen'],
  [['Shipment tracking'], 'ShipmentTrackingMainScreen'],
  [['Fixed assets'], 'FixedAssetsMainScreen'],
  [['Chart of accounts'], 'COAStack'],
  [['Profit and loss'], 'ProfitAndLossScreen'],
  [['Balance sheet'], 'BalanceSheetScreen'],
  [['Trial balance'], 'TrialBalanceScreen'],
  [['Opening balance'], 'OBContactsScreen'],
  [['Journal entries'], 'JEStack'],
  [['Credit notes'], 'CreditDebitNoteStack', { type: 'SALES' }],
  [['Debit notes'], 'CreditDebitNoteStack', { type: 'PURCHASE' }],
  [['GST'], 'GSTSummaryListScreen'],
  [['Tax'], 'USTaxReportScreen'],
  [['Organization info'], 'SaveTenantStack'],
  [['Users'], 'OrgUserDashBoardScreen'],
  [['Attendance'], 'AttendanceStack'],
  [['Leave'], 'EleavesDashboard'],
  [['Expense claims'], 'ExpenseClaimsStack'],
  [['Payroll'], 'WebScreen', hrWebApp],
  [['Pay stubs'], 'PeopleStack'],
  [['Hiring'], 'WebScreen', hrWebApp],
  [['Shifts'], 'WebScreen', hrWebApp],
];

/**
 * Labels and identifiers are mixed within one road here, so whatever does the tapping has to
 * accept both.
 */
export const titleBar: Road[] = [
  [['appsScanAction', 'Scan to inventory'], 'GlobalBarcodeScannerScreen'],
  [['New organization'], 'SaveTenantStack'],
  [['appsMenuAction', 'drawerApp_CRM'], 'CrmStack'],
];

/**
 * One tap each, counted from the settings screen and not from the home screen.
 */
export const settings: Road[] = [
  [['setting_CustomField'], 'CustomFieldDimensionListScreen', { appName: 'ERP' }],
  [['setting_Currency'], 'CurrencyListScreen'],
  [['setting_UOM'], 'UnitOfMeasurementListScreen'],
  [['setting_PaymentTerms'], 'PaymentTermListScreen'],
  [['setting_TCS'], 'TcsSetupScreen'],
  [['setting_TDS'], 'TDSSetupScreen'],
  [['setting_TAX_AGENCY'], 'TaxAgencyListScreen'],
];

/**
 * These names also serve as test ids in the tablet's dashboard, where `SCANNER` and
 * `DOC_BARCODE_SCANNER` are clicked inside its frame.
 */
export const tabletMessages: Road[] = [
  [['SCANNER'], 'BusinessCardScreen'],
  [['ATTENDANCE'], 'AttendanceStack'],
  [['CYCLE_COUNT'], 'StockManagementList', { moduleName: 'INVENTORY_AUDIT' }],
  [['DOC_BARCODE_SCANNER'], 'BarcodeScannerScreen'],
  [['APP_BARCODE_SCANNER'], 'GlobalBarcodeScannerScreen'],
  [['MRP'], 'MRPStack'],
  [['APP_SETTINGS'], 'TabletSettingsScreen'],
];
