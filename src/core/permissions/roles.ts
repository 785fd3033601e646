/*
 * Turns the role entries that a server sends for a user into answers: which role the user holds in
 * an app, the words for it, and what may be read, written or deleted in an area. The role lookups
 * are built by one function from an app and its role groups, and the yes-or-no checks and
 * highest-role names are built on them. Rights take two paths from `getPermission`: areas of the
 * ERP app are judged by role group first, those of other apps by short code with a suffix. A
 * missing list of roles gives no rights.
 */
import { strings, type TextKey } from '@/core/localisation/strings';
import type { PermissionTriple, RoleEntry, User } from '@/core/session/records';

/** The apps of the suite in which a user can hold a role. */
export const RoleModule = {
  ORGANISATION: 'ORGANISATION',
  ERP: 'ERP',
  EXPENSE: 'EXPENSE',
  ATTENDANCE: 'ATTENDANCE',
  PEOPLE: 'PEOPLE',
  PEOPLE_VEXA: 'PEOPLE_VEXA',
  CRM: 'CRM',
  CRM_VEXA: 'CRM_VEXA',
  CONSOLE: 'CONSOLE',
  SHOP: 'SHOP',
  MRP: 'MRP',
} as const;

/** The kinds of stock documents. */
export const StockManagement = { STOCK_TRANSFER: 'STOCK_TRANSFER', STOCK_ADJUSTMENT: 'STOCK_ADJUSTMENT', INVENTORY_AUDIT: 'INVENTORY_AUDIT' } as const;

// Role groups, as the server names them
export const RL_ORG_OWNER = 'Owner';
export const RL_ORG_ADMIN = 'Organisation Admin';
export const RL_ORG_USER = 'Organisation User';
export const RL_MANAGER = 'Manager';
/**
 * Two apps use this name: `getERPAdmin` looks for it under ERP, and `getMRPAdmin` accepts it under
 * MRP beside "MRP Admin". The app name of an entry has to be compared too, since the group alone
 * doesn't tell which is meant.
 */
export const RL_ERP_ADMIN = 'Admin';
export const RL_ERP_BUSINESS = 'Business';
export const RL_ERP_ACCOUNTING = 'Accounting';
export const RL_ERP_AUDITOR = 'Auditor';
export const RL_MRP_ADMIN = 'MRP Admin';
export const SHOP_ADMIN_MANAGER = 'Super Admin';
export const RL_ATTENDANCE_ADMIN = 'Attendance Admin';
export const RL_ATTENDANCE_USER = 'Attendance User';
export const RL_EXPENSE_ADMIN = 'Expense Admin';
export const RL_EXPENSE_USER = 'Expense User';
/**
 * Differs from the ERP "Admin" only by its capitals. Comparisons here are by exact case, apart
 * from `getPeopleUser`, so the two stay separate keys in the tables below.
 */
export const RL_PEOPLE_ADMIN = 'ADMIN';
export const RL_PEOPLE_MANAGER = 'MANAGER';
export const RL_PEOPLE_USER = 'USER';

// Short codes of whole roles
export const RL_SC_ORG_OWNER = 'owner';
export const RL_SC_ORG_ADMIN = 'org_admin';
export const RL_SC_ORG_USER = 'org_user';
export const RL_SC_EXPENSE_USER = 'exp_user';
export const RL_SC_EXPENSE_GROUP_MANAGEMENT = 'exp_grp_mgmt';
export const RL_SC_ATTENDANCE_USER = 'atten_user';
export const RL_SC_ATTENDANCE_GROUP_MANAGEMENT = 'atten_grp_mgmt';

/**
 * Holds keys and not texts, so that the text is looked up at each call. The computed keys are read
 * when the module loads, which is why the constants have to stand above both tables.
 */
const descriptions: Record<string, TextKey> = {
  [RL_ORG_ADMIN]: 'RL_ORG_ADMIN_DESC',
  [RL_ORG_USER]: 'RL_ORG_USER_DESC',
  [RL_ERP_ADMIN]: 'RL_ERP_ADMIN_DESC',
  [RL_ERP_BUSINESS]: 'RL_ERP_BUSINESS_DESC',
  [RL_ERP_ACCOUNTING]: 'RL_ERP_ACCOUNTING_DESC',
  [RL_ERP_AUDITOR]: 'RL_ERP_AUDITOR_DESC',
  [RL_ATTENDANCE_ADMIN]: 'RL_ATTENDANCE_ADMIN_DESC',
  [RL_ATTENDANCE_USER]: 'RL_ATTENDANCE_USER_DESC',
  [RL_EXPENSE_ADMIN]: 'RL_EXPENSE_ADMIN_DESC',
  [RL_EXPENSE_USER]: 'RL_EXPENSE_USER_DESC',
};

/** What the role group may do, in words; nothing for a group that needs none. */
export function getRolesDescription(roleGroup: string): string | undefined {
  // A group without an entry, such as "Manager", gives no key, and the next line then hands on
  // `undefined` without asking for a text.
  const key = descriptions[roleGroup];
  return key && strings(key);
}

/**
 * "User" and "USER" both have an entry, since `getPeopleUser` finds either spelling and
 * `getPeopleRoleName` returns the one that the entry carries.
 */
const names: Record<string, TextKey> = {
  [RL_ORG_OWNER]: 'owner',
  [RL_ORG_ADMIN]: 'role_org_admin',
  [RL_ORG_USER]: 'role_org_user',
  [RL_MANAGER]: 'role_manager',
  [RL_ERP_ADMIN]: 'role_admin',
  [RL_ERP_BUSINESS]: 'role_business',
  [RL_ERP_ACCOUNTING]: 'role_accounting',
  [RL_ERP_AUDITOR]: 'role_auditor',
  [RL_MRP_ADMIN]: 'role_mrp_admin',
  [SHOP_ADMIN_MANAGER]: 'role_super_admin',
  [RL_ATTENDANCE_ADMIN]: 'role_attendance_admin',
  [RL_ATTENDANCE_USER]: 'role_attendance_user',
  [RL_EXPENSE_ADMIN]: 'role_expense_admin',
  [RL_EXPENSE_USER]: 'role_expense_user',
  User: 'role_user',
  [RL_PEOPLE_ADMIN]: 'role_admin',
  [RL_PEOPLE_MANAGER]: 'role_manager',
  [RL_PEOPLE_USER]: 'role_user',
};

/** The user's word for a role group that a server names in English; the server's own for one that the app doesn't know. */
export function nameOfRole(roleGroup: string): string {
  const key = names[roleGroup];
  return key ? strings(key) : roleGroup;
}

// Roles of a user

type Holder = User | null | undefined;

/**
 * Builds a lookup for one app and one or more groups. App and group must match in the same entry:
 * "Admin" under MRP doesn't make somebody an ERP administrator. Without a user or a list the
 * lookup gives `undefined`, so callers need no check of their own.
 */
const entryOf =
  (appName: string, ...roleGroups: string[]) =>
  (user: Holder): RoleEntry | undefined =>
    user?.appUserRoleXrefs?.find((entry) => entry.appName === appName && roleGroups.includes(entry.roleGroup));

const { ORGANISATION, ERP, ATTENDANCE, EXPENSE, PEOPLE, MRP, SHOP } = RoleModule;

export const getOrgOwner = entryOf(ORGANISATION, RL_ORG_OWNER);
export const getOrgAdmin = entryOf(ORGANISATION, RL_ORG_ADMIN);
export const getOrgMember = entryOf(ORGANISATION, RL_ORG_USER);
export const getERPAdmin = entryOf(ERP, RL_ERP_ADMIN);
export const getERPBusiness = entryOf(ERP, RL_ERP_BUSINESS);
export const getERPAccounting = entryOf(ERP, RL_ERP_ACCOUNTING);
export const getERPAuditor = entryOf(ERP, RL_ERP_AUDITOR);
export const getAttendanceAdmin = entryOf(ATTENDANCE, RL_ATTENDANCE_ADMIN);
export const getAttendanceUser = entryOf(ATTENDANCE, RL_ATTENDANCE_USER);
export const getExpenseAdmin = entryOf(EXPENSE, RL_EXPENSE_ADMIN);
export const getExpenseUser = entryOf(EXPENSE, RL_EXPENSE_USER);
export const getPeopleAdmin = entryOf(PEOPLE, RL_PEOPLE_ADMIN);
/**
 * Written out instead of using `entryOf` because it ignores case: an entry with "User" counts as
 * well as one with "USER".
 */
export const getPeopleUser = (user: Holder) =>
  user?.appUserRoleXrefs?.find((entry) => entry.appName === PEOPLE && entry.roleGroup.toUpperCase() === RL_PEOPLE_USER);
const getMRPAdmin = entryOf(MRP, RL_ERP_ADMIN, RL_MRP_ADMIN);
const getShopSuperAdmin = entryOf(SHOP, SHOP_ADMIN_MANAGER);

/**
 * Gives the first entry of the app whatever its role group, or `undefined`. It is an entry and no
 * boolean, so use it as a condition or turn it into one.
 */
export const appNameExists = (user: Holder, appName: string) => user?.appUserRoleXrefs?.find((entry) => entry.appName === appName);

export const hasOwnerRole = (user: Holder) => !!getOrgOwner(user);
export const hasAdminRole = (user: Holder) => !!getOrgAdmin(user);
/** Somebody without any list of roles is a plain member. */
export const hasOrgMemberRole = (user: Holder) => !!user && (!user.appUserRoleXrefs || !!getOrgMember(user));
export const hasERPAdminRole = (user: Holder) => !!getERPAdmin(user);
export const hasMRPAdminRole = (user: Holder) => !!getMRPAdmin(user);
export const hasShopSuperAdminRole = (user: Holder) => !!getShopSuperAdmin(user);

/** The name of the highest role that the user holds in an app. */
const highest =
  (...entries: ((user: Holder) => RoleEntry | undefined)[]) =>
  (user: Holder): string | undefined => {
    // Goes through the lookups and not through the user's entries, so the order of the arguments
    // is the ranking and the order of the server's list doesn't matter. A user who holds none of
    // them gets `undefined`.
    for (const entry of entries) {
      const found = entry(user);
      if (found) return found.roleGroup;
    }
  };

/**
 * Highest first. Somebody listed as "Organisation User" and then as "Owner" is named "Owner",
 * because that lookup is tried before the others.
 */
export const getOrgRoleName = highest(getOrgOwner, getOrgAdmin, getOrgMember);
export const getERPRoleName = highest(getERPAdmin, getERPBusiness, getERPAccounting, getERPAuditor);
export const getAttendanceRoleName = highest(getAttendanceAdmin, getAttendanceUser);
export const getExpenseRoleName = highest(getExpenseAdmin, getExpenseUser);
export const getPeopleRoleName = highest(getPeopleAdmin, getPeopleUser);

// Rights in an area of an app

/** An area of an app; users hold it with one of the suffixes "_r", "_rw" and "_rwd". */
export interface PermissionRecord {
  roleModule: string;
  roleShortCode: string;
}

/**
 * Areas are compared by their two strings and never by identity, so two constants with the same
 * pair, such as `SALE__FILL` and `FULFILMENT`, always give the same rights.
 */
const area = (roleModule: string, roleShortCode: string): PermissionRecord => ({ roleModule, roleShortCode });

export const ORGANISATION_SETUP = area(ERP, 'org_setup');
/**
 * Has the same short code as `ERP_SETUP` but another module, so `getPermission` looks for the
 * exact codes "org_setup_rwd", "org_setup_rw" and "org_setup_r" under ORGANISATION instead of
 * going by ERP role groups.
 */
export const ORGANISATION_MANAGE_USER = area(ORGANISATION, 'org_setup');
export const ORGANISATION_MANAGE_ROLE = area(ERP, 'manage_user');
export const ERP_SETUP = area(ERP, 'org_setup');
export const SALE_QUOTE = area(ERP, 'sale_quote');
export const SALE_ORDER = area(ERP, 'sales_order_create');
export const SALE__FILL = area(ERP, 'sales_fulfill');
export const SALE_INVOICE = area(ERP, 'sale_inv');
export const PURCHASE_ORDER_GROUP = area(ERP, 'purchase_order');
export const PURCHASE_INVOICE_GROUP = area(ERP, 'purchase_bill');
export const MAKE_PAYMENT = area(ERP, 'pymt');
export const RECEIVE_PAYMENT = area(ERP, 'recpt');
export const GOODS_RECEIPT_RECEIPT = area(ERP, 'goods_receipt');
export const FULFILMENT = area(ERP, 'sales_fulfill');
export const PRODUCT_GROUP = area(ERP, 'product');
export const CONTACT_GROUP = area(ERP, 'contact');
export const CREDIT_NOTE_PERMISSION = area(ERP, 'credit_note');
export const DEBIT_NOTE_PERMISSION = area(ERP, 'debit_note');
export const SHOP_DELETE_PERMISSION = area(SHOP, 'shop_super_admin');
export const INVENTORY_STOCK_ADJ = area(ERP, 'invt_stock_adj');
export const COA_GROUP = area(ERP, 'account');
export const REPORT_FINANCE = area(ERP, 'rpt_fin');
export const JOURNAL_ENTRY_GROUP = area(ERP, 'acct_je_ent');

type Roles = RoleEntry[] | null | undefined;

/**
 * These three objects are handed out as they are, not copied. Changing a result in place would
 * change the rights of whoever gets the same object later.
 */
const allRights: PermissionTriple = { can_read: true, can_write: true, can_delete: true };
const readOnly: PermissionTriple = { can_read: true, can_write: false, can_delete: false };
const noRights: PermissionTriple = { can_read: false, can_write: false, can_delete: false };

// The rights go by names of their own: a "Business" role is judged area by area.
const unrestricted = [RL_ERP_ADMIN, RL_ERP_ACCOUNTING, 'Buy & Sell'];
/**
 * The areas that an auditor may read by virtue of the role. An area added here becomes readable to
 * auditors, but not writable.
 */
const audited = [REPORT_FINANCE, COA_GROUP, JOURNAL_ENTRY_GROUP, CREDIT_NOTE_PERMISSION, DEBIT_NOTE_PERMISSION].map(({ roleShortCode }) => roleShortCode);

/**
 * The order of the checks decides: owner, unrestricted groups, auditor, then single areas. Each
 * step returns, so a wide role is never narrowed by a smaller one that the user holds too.
 */
export function resolveERPPermission(roles: Roles, { roleShortCode }: PermissionRecord): PermissionTriple {
  if (roles?.some((entry) => entry.appName === ORGANISATION && entry.roleGroup === RL_ORG_OWNER)) return allRights;
  const entries = roles?.filter((entry) => entry.appName === ERP) ?? [];
  if (entries.some(({ roleGroup }) => unrestricted.includes(roleGroup))) return allRights;
  // In an area outside `audited` the auditor isn't turned away here. For `SALE_INVOICE` the search
  // goes on below, where an entry for that area may still grant something.
  if (entries.some(({ roleGroup }) => roleGroup === RL_ERP_AUDITOR) && audited.includes(roleShortCode)) return readOnly;
  // Matches part of the code, so "sale_inv_rw" is found for "sale_inv" whatever its suffix. The
  // first match in the list decides, and its own `permissions` count; without them there are no
  // rights.
  return entries.find((entry) => entry.roleShortCode?.includes(roleShortCode))?.permissions ?? noRights;
}

export function getOwnerPermission(roles: Roles, { roleModule }: PermissionRecord): RoleEntry[] {
  // All three conditions must hold in one entry. An entry without a short code is left out, and a
  // missing list gives an empty array, so that taking its first element is possible.
  return roles?.filter((entry) => entry.appName === roleModule && entry.roleGroup === RL_ORG_OWNER && entry.roleShortCode?.includes('_rwd')) ?? [];
}

export function getPermission(roles: Roles, record: PermissionRecord): PermissionTriple {
  if (record.roleModule === ERP) return resolveERPPermission(roles, record);
  // Unlike the ERP search this compares the whole code: "shop_super_admin" alone doesn't match,
  // "shop_super_admin_r" does.
  const held = (suffix: string) => roles?.find((entry) => entry.appName === record.roleModule && entry.roleShortCode === record.roleShortCode + suffix);
  // The widest suffix is tried first, so somebody with both "org_setup_r" and "org_setup_rw" gets
  // the rights of the second, in whatever order the server lists them.
  const entry = getOwnerPermission(roles, ORGANISATION_SETUP)[0] ?? held('_rwd') ?? held('_rw') ?? held('_r');
  // The suffix only picks the entry. What may be done is read from its `permissions`, which a new
  // suffix would have to bring along too.
  return entry?.permissions ?? noRights;
}

export const hasReadAccess = (roles: Roles, record: PermissionRecord) => getPermission(roles, record).can_read;
export const hasWriteAccess = (roles: Roles, record: PermissionRecord) => getPermission(roles, record).can_write;
export const hasDeleteAccess = (roles: Roles, record: PermissionRecord) => getPermission(roles, record).can_delete;
