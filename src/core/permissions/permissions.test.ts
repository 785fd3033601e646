/*
 * Checks the two sources of rights, which are judged separately: the role entries of a user, and
 * the codes granted one by one in the session. Small builders turn short strings into role
 * entries, so that tables can state a case in one row. Functions that take no user read the shared
 * `TokenManager`, so those tests first write a user or grants into it, and the user is forgotten
 * after each test.
 */
import { afterEach, describe, expect, test } from 'vitest';
import { AppModules } from '@/core/constants/AppModules';
import type { PermissionTriple, RoleEntry, User } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { getOrgMembers, getRemovedUser, minus, processRoles } from './members';
import {
  getOffsetPermission,
  getRecurringPermission,
  hasCreateDocPermission,
  hasPermissionFor,
  hasTaxChangePermission,
  hasViewPermission,
  MRP_PERMISSIONS_BY_MODULE,
  mayChange,
  PERMISSIONS_BY_MODULE,
} from './permissions';
import {
  COA_GROUP,
  getERPRoleName,
  getPeopleRoleName,
  getPermission,
  getRolesDescription,
  hasMRPAdminRole,
  hasOrgMemberRole,
  ORGANISATION_MANAGE_USER,
  type PermissionRecord,
  SALE_INVOICE,
  SHOP_DELETE_PERMISSION,
} from './roles';

const session = TokenManager.shared();
afterEach(() => session.forgetUser());

/**
 * Each letter switches on one right: 'rw' gives read and write without delete, and an empty string
 * gives none.
 */
const triple = (rights: string): PermissionTriple => ({ can_read: rights.includes('r'), can_write: rights.includes('w'), can_delete: rights.includes('d') });
/**
 * Without a code and rights the entry grants nothing by itself, so a case built that way shows
 * what the group's name alone brings.
 */
const role = (appName: string, roleGroup: string, roleShortCode = '', rights = ''): RoleEntry => ({
  appName,
  roleGroup,
  roleShortCode,
  permissions: triple(rights),
});
const owner = role('ORGANISATION', 'Owner', 'owner');

describe('rights in an area', () => {
  // The columns are title, role entries, area asked for, and expected rights. The group can
  // outweigh its entry in both directions: accounting gets everything from an entry without
  // rights, while an auditor with 'rwd' on the accounts keeps only 'r'. In the business case,
  // 'rwd' on products lends nothing to invoices, which stay at 'r'.
  test.each<[string, RoleEntry[] | undefined, PermissionRecord, string]>([
    ['the owner may do everything', [owner], SALE_INVOICE, 'rwd'],
    ['so may accounting', [role('ERP', 'Accounting')], SALE_INVOICE, 'rwd'],
    ['an auditor reads the accounts', [role('ERP', 'Auditor', 'account_rwd', 'rwd')], COA_GROUP, 'r'],
    ['and has elsewhere what the entry says', [role('ERP', 'Auditor', 'sale_inv_rw', 'rw')], SALE_INVOICE, 'rw'],
    ['business is judged by its entry', [role('ERP', 'Business', 'product_rwd', 'rwd'), role('ERP', 'Business', 'sale_inv_r', 'r')], SALE_INVOICE, 'r'],
    ['entries of other apps do not count', [role('CRM', 'Admin', 'sale_inv_rwd', 'rwd')], SALE_INVOICE, ''],
    [
      'outside the books the strongest entry wins',
      [role('SHOP', 'Staff', 'shop_super_admin_rw', 'rw'), role('SHOP', 'Staff', 'shop_super_admin_rwd', 'rwd')],
      SHOP_DELETE_PERMISSION,
      'rwd',
    ],
    ['and its code has to match whole', [role('ORGANISATION', 'Organisation Admin', 'my_org_setup_rw', 'rw')], ORGANISATION_MANAGE_USER, ''],
    ['an owner of the books manages users', [role('ERP', 'Owner', 'org_setup_rwd', 'rwd')], ORGANISATION_MANAGE_USER, 'rwd'],
    ['nobody may do nothing', undefined, SALE_INVOICE, ''],
  ])('%s', (_, roles, record, rights) => expect(getPermission(roles, record)).toEqual(triple(rights)));
});

// One writable area is enough for `mayChange`. 'product_rw' opens fixed assets and stock, but not
// depreciation, which asks for the accounts alone. 'account_rw' opens fixed assets and
// depreciation, but not stock. The auditor with the same code gets none of them, being limited to
// reading there.
test.each([
  ['Business', 'product_rw', true, false, true],
  ['Business', 'account_rw', true, true, false],
  ['Business', 'invt_stock_adj_rw', false, false, true],
  ['Auditor', 'account_rw', false, false, false],
  ['Business', 'contact_rw', false, false, false],
])('%s with %s may change fixed assets: %s, post their depreciation: %s, and change stock: %s', (group, code, ...expected) => {
  session.setZelkUser({ appUserRoleXrefs: [role('ERP', group, code, 'rw')] });
  expect([mayChange('fixedAssets'), mayChange('depreciation'), mayChange('stock')]).toEqual(expected);
});

test('the highest role of an app gives its name', () => {
  const user = (...appUserRoleXrefs: RoleEntry[]): User => ({ appUserRoleXrefs });
  // The auditor entry comes first and still loses, so rank decides and not position.
  expect(getERPRoleName(user(role('ERP', 'Auditor'), role('ERP', 'Business')))).toBe('Business');
  expect(getPeopleRoleName(user(role('PEOPLE', 'User')))).toBe('User');
  expect(getERPRoleName(undefined)).toBeUndefined();
  expect([hasMRPAdminRole(user(role('MRP', 'MRP Admin'))), hasMRPAdminRole(user(role('ERP', 'Admin')))]).toEqual([true, false]);
  // A user without any list of roles counts as a member, whereas one with an empty list does not.
  expect([{}, user(), undefined].map(hasOrgMemberRole)).toEqual([true, false, false]);
  expect([getRolesDescription('Attendance User'), getRolesDescription('Owner')]).toEqual(['Mark attendance', undefined]);
});

test('members are sorted by their highest role', () => {
  // The admin entry stands before the owner entry, to show that the order of entries doesn't
  // matter. The third has no role list and so becomes a member, and the stranger's only role is in
  // another app, so no group takes them.
  const first = { id: 1, appUserRoleXrefs: [role('ORGANISATION', 'Organisation Admin'), owner] };
  const second = { id: 2, appUserRoleXrefs: [role('ORGANISATION', 'Organisation Admin')] };
  const third = { id: 3 };
  const stranger = { id: 4, appUserRoleXrefs: [role('ERP', 'Admin')] };
  expect(getOrgMembers([third, second, stranger, first])).toEqual({ owner: [first], admin: [second], member: [third] });
  // '3' rises to admin and '1' steps down to member, so only '2' has left.
  expect(getRemovedUser(['1', '2'], ['3'], ['3'], ['1'])).toEqual(['2']);
  const list = ['1'];
  // `toBe` asks for the same array, not merely an equal one.
  expect(minus(list, [])).toBe(list);
  expect(
    processRoles([
      { shortCode: 'auditor', name: 'Auditor' },
      { shortCode: 'admin', name: 'Admin' },
    ])?.map(({ name }) => name),
  ).toEqual(['Guest User - Auditor', 'Admin']);
});

describe('granted codes', () => {
  const { DEFAULT, INVOICE } = PERMISSIONS_BY_MODULE;

  test('follow the names of the server', () => {
    const codes = Object.values(PERMISSIONS_BY_MODULE).flatMap((group) => Object.values(group));
    // Equal numbers mean that no code occurs twice. Adding a right to `PERMISSIONS_BY_MODULE` has
    // to raise both.
    expect([codes.length, new Set(codes).size]).toEqual([145, 145]);
    expect([INVOICE.EDIT_TAX, PERMISSIONS_BY_MODULE.PURCHASE_ORDER.RECEIVE_GOODS]).toEqual(['erp_invoice_edit_tax', 'erp_po_receive_goods']);
  });

  test('decide for everybody but the owner', () => {
    // Nobody is signed in and nothing is granted here, so only the default code passes.
    expect([INVOICE.VIEW, DEFAULT.IS_DEFAULT].map(hasPermissionFor)).toEqual([false, true]);
    session.setUserRolesPermission({ ERP: ['erp_invoice_view'], MRP: ['mrp_job_cards_view'] });
    // The job card code was granted, but in the MRP list, and `hasPermissionFor` looks only in the
    // ERP one.
    expect([INVOICE.VIEW, INVOICE.EDIT, MRP_PERMISSIONS_BY_MODULE.JOB_CARDS.VIEW].map(hasPermissionFor)).toEqual([true, false, false]);
    session.setZelkUser({ appUserRoleXrefs: [owner] });
    // Editing is still missing from the granted codes; the owner role alone makes the difference.
    expect(hasPermissionFor(INVOICE.EDIT)).toBe(true);
  });

  test('decide by kind of document', () => {
    const { SalesOrder, SalesInvoice, PurchaseInvoiceExpense, PurchaseOrder, Expense } = AppModules;
    session.setUserRolesPermission({ ERP: ['erp_quote_view', 'erp_bill_edit_tax', 'erp_bill_offset_payments'] });
    // Sales orders share the codes of quotations, so 'erp_quote_view' opens them, while invoices
    // need a code of their own.
    expect([SalesOrder, SalesInvoice].map(hasViewPermission)).toEqual([true, false]);
    expect([PurchaseInvoiceExpense, PurchaseOrder].map(hasTaxChangePermission)).toEqual([true, false]);
    // Bills and sales invoices each need a recurring code that wasn't granted. Purchase orders
    // have none to ask for, and are therefore allowed.
    expect([PurchaseInvoiceExpense, SalesInvoice, PurchaseOrder].map(getRecurringPermission)).toEqual([false, false, true]);
    // The bill passes because its code was granted, the sales invoice because it needs none.
    expect([PurchaseInvoiceExpense, SalesInvoice].map(getOffsetPermission)).toEqual([true, true]);
    session.setZelkUser({ appUserRoleXrefs: [owner] });
    // `Expense` has no group of codes among the document types, so it is denied before the owner
    // role is even looked at.
    expect([SalesInvoice, Expense].map(hasCreateDocPermission)).toEqual([true, false]);
  });
});
