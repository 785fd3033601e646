/** One entry of what a user may do in an app of the suite, within one organisation. */
export interface Role {
  appName: string;
  /**
   * Holds the group's name, not its short code. hasRole() and groupCodeOf() compare it with the
   * table, so entries made under an old name no longer match once a group is renamed there.
   */
  roleGroup: string;
  /**
   * The group's own short code in its first entry; in the others an area and the access, as in
   * "org_setup_rwd".
   */
  roleShortCode: string;
  permissions: { can_read: boolean; can_write: boolean; can_delete: boolean };
}

interface RoleGroup {
  name: string;
  shortCode: string;
  /** "r", "rw" or "rwd", for the group itself and for the areas that it names. */
  access: string;
  areas?: string[];
  /**
   * Only handed on to whoever lists the groups; it changes neither the entries nor the rights
   * here.
   */
  guest?: boolean;
}

/**
 * Shared by two ERP groups, whose access ends the codes: "contact_rw" for Business, "contact_r"
 * for Auditor.
 */
const business = [
  ...['sale_quote', 'sales_order_create', 'sales_fulfill', 'sale_inv', 'purchase_order', 'purchase_bill', 'pymt', 'recpt'],
  ...['goods_receipt', 'product', 'contact', 'invt_stock_adj'],
];

/** The role groups of each app. Owners are made, not chosen. */
const roleGroups: Record<string, RoleGroup[]> = {
  ORGANISATION: [
    { name: 'Owner', shortCode: 'owner', access: 'rwd' },
    { name: 'Organisation Admin', shortCode: 'org_admin', access: 'rwd', areas: ['org_setup'] },
    { name: 'Organisation User', shortCode: 'org_user', access: 'r' },
  ],
  ERP: [
    { name: 'Owner', shortCode: 'owner', access: 'rwd', areas: ['org_setup'] },
    { name: 'Admin', shortCode: 'admin', access: 'rwd', areas: ['org_setup'] },
    { name: 'Business', shortCode: 'business', access: 'rw', areas: business },
    { name: 'Accounting', shortCode: 'accounting', access: 'rwd' },
    { name: 'Auditor', shortCode: 'auditor', access: 'r', areas: business, guest: true },
  ],
  PEOPLE: [
    { name: 'ADMIN', shortCode: 'people_admin', access: 'rwd' },
    { name: 'User', shortCode: 'people_user', access: 'r' },
  ],
  ATTENDANCE: [
    { name: 'Attendance Admin', shortCode: 'atten_admin', access: 'rwd' },
    { name: 'Attendance Group Management', shortCode: 'atten_grp_mgmt', access: 'rwd' },
    { name: 'Attendance User', shortCode: 'atten_user', access: 'r' },
  ],
  EXPENSE: [
    { name: 'Expense Admin', shortCode: 'exp_admin', access: 'rwd' },
    { name: 'Expense Group Management', shortCode: 'exp_grp_mgmt', access: 'rwd' },
    { name: 'Expense User', shortCode: 'exp_user', access: 'r' },
  ],
  CRM_VEXA: [
    { name: 'Sales Admin', shortCode: 'crm_admin', access: 'rwd' },
    { name: 'Sales User', shortCode: 'crm_user', access: 'rw' },
  ],
  CONSOLE: [{ name: 'Console Admin', shortCode: 'console_admin', access: 'rwd' }],
  MRP: [
    { name: 'MRP Admin', shortCode: 'mrp_admin', access: 'rwd' },
    { name: 'MRP Operator', shortCode: 'mrp_operator', access: 'rw' },
  ],
  SHOP: [{ name: 'Super Admin', shortCode: 'shop_admin', access: 'rwd', areas: ['shop_super_admin'] }],
};

/** What an administrator can choose from. */
export function offeredRoleGroups(appName: string) {
  // An app that is not in the table offers an empty list. Owner is left out by its name, which
  // covers both ORGANISATION and ERP.
  return (roleGroups[appName] ?? []).filter(({ name }) => name !== 'Owner').map(({ name, shortCode, guest = false }) => ({ name, shortCode, guest }));
}

/** The same of every app. */
export const roleCatalogue = Object.keys(roleGroups).flatMap((appName) => offeredRoleGroups(appName).map((group) => ({ ...group, appName })));

/** The short code of the group that an entry belongs to. */
export const groupCodeOf = ({ appName, roleGroup, roleShortCode }: Role) =>
  roleGroups[appName]?.find(({ name }) => name === roleGroup)?.shortCode ?? roleShortCode;

/** The entries that a role group brings, by its name or its short code: requests send either. */
export function rolesOf(appName: string, group: string): Role[] {
  const found = roleGroups[appName]?.find(({ name, shortCode }) => name === group || shortCode === group);
  // An unknown app or group brings no entries and raises no error, so a caller that must refuse it
  // has to look at the length.
  if (!found) return [];
  const { access, areas = [] } = found;
  const permissions = { can_read: true, can_write: access !== 'r', can_delete: access === 'rwd' };
  // Organisation Admin gives "org_admin" and "org_setup_rwd"; a group without areas gives its own
  // code alone.
  const codes = [found.shortCode, ...areas.map((area) => `${area}_${access}`)];
  // All entries of one call share a single permissions object, so changing it through one entry
  // changes it for the others.
  return codes.map((roleShortCode) => ({ appName, roleGroup: found.name, roleShortCode, permissions }));
}

/**
 * Built once on loading, so it must stay below the table. It has four entries, as ERP's Owner also
 * brings "org_setup_rwd". They are shared by all who import them: copy before changing.
 */
export const ownerRoles = [...rolesOf('ORGANISATION', 'Owner'), ...rolesOf('ERP', 'Owner'), ...rolesOf('PEOPLE', 'ADMIN')];

/**
 * Groups go by name here, so "Owner" matches and "owner" does not. One match is enough, and
 * without groups the answer is false.
 */
export function hasRole(roles: Role[], appName: string, ...groups: string[]) {
  return roles.some((role) => role.appName === appName && groups.includes(role.roleGroup));
}

const changes = ['view', 'create', 'edit', 'delete', 'import', 'export'];
const prices = ['view_price', 'edit_price', 'edit_discount', 'edit_tax'];

/** The books' single rights: a code is "erp", the area and the action. */
const rights: Record<string, string[]> = {
  invoice: [...changes, 'fulfill', 'set_recurring', 'design', 'email', 'print', ...prices],
  quote: [...changes, 'convert', 'fulfill', ...prices],
  so: ['view'],
  bill: ['view', 'create', 'edit', 'delete', 'print', 'email', 'receive_goods', 'offset_payments', 'design', ...prices, 'create_payment_txn', 'set_recurring'],
  po: [...changes, 'receive_goods', 'print', 'email', ...prices],
  contact: changes,
  product: changes,
  pur_sell: [...changes, 'convert'],
  rpt: ['view', 'export', 'view_smart', 'create_smart', 'edit_smart', 'delete_smart'],
  warehouse: ['create', 'edit', 'delete'],
  coa: [...changes, 'create_subtype'],
  cndn: [...changes, 'apply_inv_bill'],
  je: changes,
  cf: ['create', 'edit'],
  bank: ['reconcile', 'delete', 'connect', 'import_stmnt', 'export_bank_txn'],
  expense: [...changes, 'attachfile'],
  deposit: [...changes, 'attachfile'],
  settings: [
    ...['currency', 'tax', 'tds_setup', 'tcs_setup', 'payment_terms', 'uom', 'email', 'import_log', 'audit_log', 'uom_schema', 'seq_number'],
    ...['credit_limit', 'custom_field', 'advanced', 'item_landed_cost', 'locations', 'classes', 'org', 'user_perm'],
  ],
};

/**
 * codesOf() filters this list by pattern, so the spelling of an area or action decides who gets
 * the right.
 */
const everything = Object.entries(rights).flatMap(([area, actions]) => actions.map((action) => `erp_${area}_${action}`));
/**
 * The areas withheld from Business: "erp_je_edit" is caught, "erp_expense_edit" is not.
 */
const accounting = /^erp_(rpt|coa|cndn|je|bank|settings)_/;

/** The rights that come with the roles, by app. */
export function codesOf(roles: Role[]): Record<string, string[]> {
  // Owning the organisation suffices for both apps below, without any ERP or MRP entry.
  const owner = hasRole(roles, 'ORGANISATION', 'Owner');
  let books: string[] = [];
  // The first matching branch wins and nothing is merged: Admin with Auditor gets everything,
  // Business with Auditor the Business rights alone. The auditor's pattern lets through codes
  // ending in "_view", "_view_smart" or "_view_price".
  if (owner || hasRole(roles, 'ERP', 'Admin', 'Accounting')) books = everything;
  else if (hasRole(roles, 'ERP', 'Business')) books = everything.filter((code) => !accounting.test(code));
  else if (hasRole(roles, 'ERP', 'Auditor')) books = everything.filter((code) => /_view(_smart|_price)?$/.test(code));
  // ERP is there even for somebody without roles, with "erp_is_default" alone. Spreading false
  // adds nothing, so MRP is then missing rather than empty.
  return {
    ERP: ['erp_is_default', ...books],
    ...((owner || hasRole(roles, 'MRP', 'MRP Admin', 'MRP Operator')) && { MRP: ['mrp_job_cards_view', 'mrp_job_cards_edit'] }),
  };
}
