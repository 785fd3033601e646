/*
 * Decides which tiles of the home a user gets. One table lists, by section, each tile's id, label
 * key, icon and a condition on the user; small builders turn permission codes, access areas and
 * app names into those conditions. getAppTiles runs the table through the conditions for one user
 * and returns plain tiles by section. Some conditions ignore the user they are given and read the
 * selected organisation from the shared session, so the result goes out of date when that
 * organisation changes and has to be asked for again.
 */
import type { IconName } from '@/component/picture/Icon';
import * as ids from '@/core/constants/gridItems';
import { hasHiringCountry, hasShiftsCountry } from '@/core/format/countryFeatures';
import { strings, type TextKey } from '@/core/localisation/strings';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import {
  appNameExists,
  getOrgOwner,
  getPeopleRoleName,
  getPeopleUser,
  hasAdminRole,
  hasERPAdminRole,
  hasOwnerRole,
  hasReadAccess,
  type PermissionRecord,
  PRODUCT_GROUP,
  RoleModule,
  SALE_INVOICE,
} from '@/core/permissions/roles';
import { isIndiaTenantAndGstRegistered, isUsTenant, peopleSupportedCountries } from '@/core/permissions/tenants';
import type { User } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { device } from '@/platform/device';
import type { AppItem } from '../data/records';

/**
 * Taken once, when the module loads. These hold only the codes; whether the user has the right is
 * asked later, inside may.
 */
const { BILL, COA, CONTACTS, CREDIT_DEBIT_NOTES, DEPOSIT, EXPENSE, INVOICE, JOURNAL_ENTRY, PRODUCTS, PURCHASE_ORDER, QUOTATION, REPORTS, WAREHOUSE } =
  PERMISSIONS_BY_MODULE;

type Condition = (user: User) => boolean;

/**
 * A function and not a constant, so that a check asks the session at that moment and sees the
 * organisation selected then.
 */
const session = () => TokenManager.shared();
const country = () => session().getSelectedTenantCountry();
/**
 * The conditions run in the order given and stop at the first that fails. With none at all the
 * result would be true.
 */
const all =
  (...conditions: Condition[]): Condition =>
  (user) =>
    conditions.every((holds) => holds(user));
/** One of the rights is enough. */
const may =
  (...codes: string[]): Condition =>
  () =>
    codes.some(hasPermissionFor);
/**
 * Looks at the roles of the user passed in, whereas may looks only at the permission codes.
 */
const reads =
  (area: PermissionRecord): Condition =>
  (user) =>
    hasReadAccess(user.appUserRoleXrefs, area);
/**
 * Whoever getOrgOwner finds to be the owner passes whatever the apps are. Others need at least one
 * of the names.
 */
const worksIn =
  (...apps: string[]): Condition =>
  (user) =>
    !!getOrgOwner(user) || apps.some((app) => appNameExists(user, app));

/**
 * Used for the manufacturing tile, so businessApps is never empty. Code that asks whether a user
 * has any business apps must discount that tile, as getUpdatedSelectedApp does.
 */
const always = () => true;
/**
 * Keeps the document scanner and the document designer off tablets, whatever the user's rights
 * are.
 */
const onPhone = () => !device.tablet;
const keepsBooks = () => session().isTenantBookKeeper();
/**
 * The comparison with true hides sales orders when no organisation is selected, when it has no
 * additional settings or when the flag is missing.
 */
const ordersSales = () => session().getSelectedTenant()?.additionalSettings?.ENABLE_SO === true;
const administers: Condition = (user) => hasERPAdminRole(user) || hasOwnerRole(user);
/**
 * Either of the two app names is enough.
 */
const inCrm = worksIn(RoleModule.CRM_VEXA, RoleModule.CRM);
const inPeople = worksIn(RoleModule.PEOPLE);
/**
 * Narrows inPeople for hiring and shifts. An owner passes inPeople without the app, but still has
 * to pass this and the country check.
 */
const isNoPlainEmployee: Condition = (user) => !getPeopleUser(user);

/**
 * Both the table and AppTiles are records over these names, so a section added here won't compile
 * until the table has a list for it.
 */
type Section = 'bookKeeperApps' | 'businessApps' | 'crmApps' | 'peopleApps' | 'finApps' | 'apps' | 'orgApps';
export type AppTiles = Record<Section, AppItem[]>;

/** Every tile of the home, in the order of its section: its picture, and who sees it. */
const tiles: Record<Section, [id: number, label: TextKey, image: IconName, isShown: Condition][]> = {
  bookKeeperApps: [
    [ids.BOOK_KEEPER_TEAM, 'team', 'groups', () => keepsBooks() && session().isBookKeeperOwner()],
    [ids.BOOK_KEEPER_CLIENT, 'client', 'handshake', keepsBooks],
  ],
  businessApps: [
    [ids.QUOTATION, 'quotations', 'request-quote', may(QUOTATION.VIEW)],
    [ids.SALES_ORDER, 'sales_orders', 'shopping-cart', all(may(QUOTATION.VIEW), ordersSales)],
    [ids.INVOICE, 'invoices', 'receipt-long', may(INVOICE.VIEW)],
    [ids.PRODUCT, 'products', 'inventory-2', may(PRODUCTS.VIEW)],
    [ids.WAREHOUSE, 'Warehouse', 'warehouse', may(WAREHOUSE.CREATE)],
    [ids.EXPENSE, 'expenses', 'payments', may(EXPENSE.VIEW)],
    [ids.PURCHASE_ORDER, 'purchase_orders', 'shopping-cart', may(PURCHASE_ORDER.VIEW)],
    [ids.PURCHASE_INVOICE, 'purchase_invoices', 'receipt', may(BILL.VIEW)],
    [ids.DOCUMENT_SCANNER, 'document_scanner', 'document-scanner', all(onPhone, may(INVOICE.CREATE, BILL.CREATE))],
    [ids.DEPOSIT, 'deposits', 'savings', may(DEPOSIT.VIEW)],
    [ids.CONTACTS, 'contacts', 'account-tree', may(CONTACTS.VIEW)],
    [ids.PICK_PACK_SHIP, 'pick', 'all-inbox', may(INVOICE.FULFILL, QUOTATION.FULFILL)],
    [ids.DOCUMENT_DESIGNER, 'document_designer', 'design-services', all(onPhone, (user) => hasAdminRole(user) || hasOwnerRole(user))],
    [ids.MRP, 'mrp_title', 'precision-manufacturing', always],
    [ids.SETTINGS, 'settings', 'settings', administers],
  ],
  crmApps: [
    [ids.CRM_CONTACT, 'Contacts', 'people', inCrm],
    [ids.CRM_SEGMENT, 'crm_segment', 'pie-chart', inCrm],
    [ids.CRM_DEALS, 'Deals', 'sell', inCrm],
    [ids.CRM_ACTIVITIES, 'activities', 'event-note', inCrm],
  ],
  peopleApps: [
    [ids.ATTENDANCE, 'attendance', 'punch-clock', inPeople],
    [ids.ELEAVES, 'eleaves', 'beach-access', inPeople],
    [ids.EXPENSE_CLAIMS, 'expense_claims', 'price-check', inPeople],
    [ids.PAYROLL, 'payroll', 'wallet', all(inPeople, (user) => getPeopleRoleName(user) !== 'User', peopleSupportedCountries)],
    [ids.PAY_STUB, 'paystub', 'wallet', inPeople],
    [ids.PEOPLE_HIRING, 'hiring', 'person-search', all(inPeople, isNoPlainEmployee, () => hasHiringCountry(country()))],
    [ids.PEOPLE_SHIFTS, 'shifts', 'event-repeat', all(inPeople, isNoPlainEmployee, () => hasShiftsCountry(country()))],
  ],
  finApps: [
    [ids.COA, 'chart_of_accounts', 'list-alt', may(COA.VIEW)],
    [ids.PROFIT_N_LOSS, 'profit_and_loss', 'trending-up', may(REPORTS.VIEW)],
    [ids.BALANCE_SHEET, 'balance_sheet', 'account-balance', may(REPORTS.VIEW)],
    [ids.TRIAL_BALANCE, 'trail_balance', 'balance', may(REPORTS.VIEW)],
    [ids.OPENING_BALANCE, 'opening_balance', 'account-balance-wallet', may(REPORTS.VIEW)],
    [ids.JOURNAL_ENTRIES, 'journal_entries', 'menu-book', may(JOURNAL_ENTRY.VIEW)],
    [ids.CREDIT_NOTE, 'credit_notes', 'assignment-returned', may(CREDIT_DEBIT_NOTES.VIEW)],
    [ids.DEBIT_NOTE, 'debit_notes', 'assignment-return', may(CREDIT_DEBIT_NOTES.VIEW)],
    [ids.GST_DETAILS, 'gst', 'percent', all(() => isIndiaTenantAndGstRegistered(), may(REPORTS.VIEW))],
    [ids.US_TAX_DETAILS, 'tax', 'percent', all(() => isUsTenant(), may(REPORTS.VIEW))],
  ],
  apps: [
    [ids.STOCK_ADJUSTMENT, 'Stock Management', 'fact-check', reads(PRODUCT_GROUP)],
    [ids.SHIPMENT_TRACKING, 'Shipment tracking', 'local-shipping', reads(SALE_INVOICE)],
    [ids.FIXED_ASSETS, 'fixed_assets', 'chair', reads(PRODUCT_GROUP)],
  ],
  orgApps: [
    [ids.ORG_INFO, 'org_info', 'domain', administers],
    [ids.USERS, 'users', 'people', administers],
  ],
};

/** The tiles that the user may see in the selected organisation. The session must hold both, and the user's rights. */
export function getAppTiles(user: User) {
  // Inside this callback all is the section's list of tiles and hides the condition builder of the
  // same name.
  const shown = Object.entries(tiles).map(([section, all]) => {
    // The filter keeps the table's order. The three gaps skip id, label and image, as only the
    // condition matters here.
    const allowed = all.filter(([, , , isShown]) => isShown(user));
    // The condition is dropped and the label key becomes text at this point, so the labels are
    // looked up anew on each call.
    return [section, allowed.map(([id, label, image]): AppItem => ({ id, label: strings(label), image }))];
  });
  // The cast holds because every section of the table is mapped, and one without allowed tiles
  // stays as an empty list. Callers can read length without checking that the section exists.
  return Object.fromEntries(shown) as AppTiles;
}
