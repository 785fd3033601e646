import { settings } from '@/core/settings';
import { originOf } from '@/platform/originOf';

const { ERP_WEB_UI_URL, MRP_WEB_UI_URL } = settings;

/** Pages of the suite's web applications that the app shows. */
export const BOOKS_WEB_URL = {
  TABLET_DASHBOARD: `${MRP_WEB_UI_URL}tablet-dashboard`,
  QUOTATIONS: `${ERP_WEB_UI_URL}quotes`,
  INVOICES: `${ERP_WEB_UI_URL}invoices`,
  SALES_ORDERS: `${ERP_WEB_UI_URL}sales-orders`,
  BILLS: `${ERP_WEB_UI_URL}bills`,
  PURCHASE_ORDERS: `${ERP_WEB_UI_URL}purchase-orders`,
  PRODUCTS: `${ERP_WEB_UI_URL}products`,
  CONTACTS: `${ERP_WEB_UI_URL}contacts`,
  SETTINGS: `${ERP_WEB_UI_URL}settings`,
  WAREHOUSE: `${ERP_WEB_UI_URL}warehouse`,
  PICK_PACK_SHIP: `${ERP_WEB_UI_URL}pps/pick-pack-ship`,
  STOCK_TRANSFER: `${ERP_WEB_UI_URL}stock-management/stock-transfer`,
  STOCK_ADJUSTMENT: `${ERP_WEB_UI_URL}stock-management/stock-adjustment`,
  CHART_OF_ACCOUNTS: `${ERP_WEB_UI_URL}accounting/coa`,
  JOURNAL_ENTRY: `${ERP_WEB_UI_URL}accounting/journal-entry`,
  OPENING_BALANCE: `${ERP_WEB_UI_URL}accounting/openingbalance`,
  EXPENSE: `${ERP_WEB_UI_URL}accounting/expense`,
  DEPOSIT: `${ERP_WEB_UI_URL}accounting/deposit`,
  CREDIT_NOTES: `${ERP_WEB_UI_URL}accounting/creditnotes`,
  DEBIT_NOTES: `${ERP_WEB_UI_URL}accounting/debitnotes`,
  PROFIT_AND_LOSS: `${ERP_WEB_UI_URL}reports/profitandloss`,
  BALANCE_SHEET: `${ERP_WEB_UI_URL}reports/balancesheet`,
  TRIAL_BALANCE: `${ERP_WEB_UI_URL}reports/trialbalance`,
  MRP: `${MRP_WEB_UI_URL}workorder`,
};

/** Anybody's page can come to be shown; only those of the suite's web applications may ask something of the app. */
export function isSuitePage(address: string) {
  const { ERP_WEB_UI_URL, MRP_WEB_UI_URL, PEOPLE_VEXA_URL, CRM_VEXA_URL, CRM_VEXA_CONTACT_URL } = settings;
  const origin = originOf(address);
  return !!origin && [ERP_WEB_UI_URL, MRP_WEB_UI_URL, PEOPLE_VEXA_URL, CRM_VEXA_URL, CRM_VEXA_CONTACT_URL].map(originOf).includes(origin);
}

/** Where the suite's pages go when nobody is signed in to them. */
export function isSignInPage(address: string) {
  const origin = originOf(address);
  return address.includes('auth/signin?redirectUrl') || (!!origin && origin === originOf(settings.SHORT_LINK_URL));
}
