/** What a user may do in one app of the suite, within one organisation. */
export interface Role {
  appName: string;
  roleGroup: string;
  roleShortCode: string;
  permissions: { can_read: boolean; can_write: boolean; can_delete: boolean };
}

const everything = { can_read: true, can_write: true, can_delete: true };
const reading = { can_read: true, can_write: false, can_delete: false };

/** The role groups that an organisation can give, by app. */
export const roleGroups: Record<string, { name: string; shortCode: string; permissions: Role['permissions'] }[]> = {
  ORGANISATION: [
    { name: 'Owner', shortCode: 'owner', permissions: everything },
    { name: 'Organisation Admin', shortCode: 'org_admin', permissions: everything },
    { name: 'Organisation User', shortCode: 'org_user', permissions: reading },
  ],
  ERP: [
    { name: 'Admin', shortCode: 'org_setup_rwd', permissions: everything },
    { name: 'Business', shortCode: 'business', permissions: { ...everything, can_delete: false } },
    { name: 'Accounting', shortCode: 'accounting', permissions: everything },
    { name: 'Auditor', shortCode: 'auditor', permissions: reading },
  ],
  PEOPLE: [
    { name: 'ADMIN', shortCode: 'people_admin', permissions: everything },
    { name: 'User', shortCode: 'people_user', permissions: reading },
  ],
  ATTENDANCE: [
    { name: 'Attendance Admin', shortCode: 'atten_grp_mgmt', permissions: everything },
    { name: 'Attendance User', shortCode: 'atten_user', permissions: reading },
  ],
  EXPENSE: [
    { name: 'Expense Admin', shortCode: 'exp_grp_mgmt', permissions: everything },
    { name: 'Expense User', shortCode: 'exp_user', permissions: reading },
  ],
  CRM: [{ name: 'CRM Admin', shortCode: 'crm_admin', permissions: everything }],
  MRP: [{ name: 'MRP Admin', shortCode: 'mrp_admin', permissions: everything }],
  SHOP: [{ name: 'Super Admin', shortCode: 'shop_super_admin_rwd', permissions: everything }],
};

/** A role by the name of its group or by its short code: requests send either. */
export function roleOf(appName: string, group: string): Role | undefined {
  const found = roleGroups[appName]?.find(({ name, shortCode }) => name === group || shortCode === group);
  return found && { appName, roleGroup: found.name, roleShortCode: found.shortCode, permissions: found.permissions };
}

const changes = ['view', 'create', 'edit', 'delete', 'import', 'export'];
const prices = ['view_price', 'edit_price', 'edit_discount', 'edit_tax'];

/** The books' single rights, as codes: the area, "_" and the action. */
const areas: Record<string, string[]> = {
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

const all = Object.entries(areas).flatMap(([area, actions]) => actions.map((action) => `erp_${area}_${action}`));
const accounting = /^erp_(rpt|coa|cndn|je|bank|settings)_/;

/** The codes that come with the roles; a test can put a list of its own in their place. */
export function codesOf(roles: Role[]): Record<string, string[]> {
  const has = (app: string, ...groups: string[]) => roles.some(({ appName, roleGroup }) => appName === app && groups.includes(roleGroup));
  const owner = has('ORGANISATION', 'Owner');
  let books: string[] = [];
  if (owner || has('ERP', 'Admin', 'Accounting')) books = all;
  else if (has('ERP', 'Business')) books = all.filter((code) => !accounting.test(code));
  else if (has('ERP', 'Auditor')) books = all.filter((code) => /_view(_smart|_price)?$/.test(code));
  return { ERP: ['erp_is_default', ...books], ...((owner || has('MRP', 'MRP Admin')) && { MRP: ['mrp_job_cards_view', 'mrp_job_cards_edit'] }) };
}
