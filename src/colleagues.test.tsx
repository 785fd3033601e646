import { act, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { type DemoPersonName, people as demo } from '@/../suite/demo/demo';
import { rolesOf } from '@/../suite/engines/roles';
import { requestsEnd } from '@/../suite/openRequests';
import { shopOf } from '@/../suite/services/shop';
import { opener, pause, returnsTo, rightButton, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import type { CustomFieldDimension } from '@/component/customFields/data/records';
import { TokenManager } from '@/core/session/TokenManager';
import { contactScreens } from '@/features/contacts/routes';
import { CRMRepository } from '@/features/crm/data/CRMRepository';
import { crmContactScreens, formScreens } from '@/features/crm/routes';
import type { TcsRate } from '@/features/documentEditor/data/indiaTaxes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { StockManagementApiClient } from '@/features/inventory/data/StockManagementApiClient';
import { stockFormScreens, warehouseScreens } from '@/features/inventory/routes';
import { organisationScreens } from '@/features/organisation/routes';
import { ELeavesRepository } from '@/features/people/data/ELeavesRepository';
import { LeaveManagementRepository } from '@/features/people/data/LeaveManagementRepository';
import { peopleScreens } from '@/features/people/routes';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import type { Warehouse } from '@/features/product/data/Warehouse';
import { productFormScreens } from '@/features/product/routes';
import { settingsScreens } from '@/features/settings/routes';
import { MerchantRepository, ShopProductRepository } from '@/features/shop/data/ShopRepositories';
import { shopScreens } from '@/features/shop/routes';
import { UserManagementRepository } from '@/features/team/data/UserManagementRepository';
import { teamScreens } from '@/features/team/routes';

const { suite } = useSuite();
const open = await opener({
  ...contactScreens,
  ...crmContactScreens,
  ...formScreens,
  ...documentEditorScreens,
  ...organisationScreens,
  ...peopleScreens,
  ...productFormScreens,
  ...settingsScreens,
  ...shopScreens,
  ...stockFormScreens,
  ...teamScreens,
  ...warehouseScreens,
});
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
type Stored = Record<string, unknown>;

const rowsOf = (collection: string) => suite.records.collection<Stored>(collection, tenantId()).rows;
const firstOf = (collection: string) => () => rowsOf(collection)[0] ?? {};
const named = (collection: string, name: string) => () => rowsOf(collection).find((row) => row.name === name) ?? {};
const told = () => {};

interface Case {
  as?: DemoPersonName;
  /** As the server holds it. */
  record(): Stored;
  /** Opens its form. */
  fill(record: Stored): unknown;
  /** What the user changes: a field, what is typed into it, and how it is stored. */
  own: [field: string, value: string, stored: Stored];
  /** What a colleague has changed meanwhile. */
  others: Stored | (() => Stored);
  /** What is tapped to save it, one after the other. */
  save?: string[];
}

const editOrSave = 'productDetailScreenActionsHeaderRightButtonAction';
const people = new ELeavesRepository();
const address = { address1: '5 Mill Street', city: 'Kochi', state: 'Kerala', postalCode: '682001', country: 'IN', preferred: true };

const cases: Record<string, Case> = {
  'a product': {
    record: named('products', 'Banana Chips 200 g'),
    async fill({ productId }) {
      const { data } = await new ProductRepository().getProductsWithTaxAndAccount(String(productId));
      open('ProductDetailScreen', { viewType: 'VIEW', product: data ?? undefined });
      await tap(editOrSave);
    },
    own: ['textInputViewSalesPrice', '81.50', { salesPrice: 81.5 }],
    others: { purchasePrice: 77, barcode: '4006381333931' },
    save: [editOrSave],
  },
  'a product of the own shop': {
    record: () => shopOf(suite.records).products.rows[0] ?? {},
    async fill({ id }) {
      await new MerchantRepository().getMyMerchantDetails();
      const { data } = await new ShopProductRepository().getOwnProduct(Number(id));
      open('SaveShopProductStack', { product: data ?? undefined });
    },
    own: ['textInputViewDescription', 'Twelve teas', { description: 'Twelve teas' }],
    others: { salesPrice: 95, purchasePrice: 95, listed: false },
  },
  'a contact': {
    record: named('contacts', 'Fort Kochi Bakery'),
    fill: ({ code }) => open('ContactForm', { contactCode: String(code) }),
    own: ['Email', 'bake@kochi.example', { emailId: 'bake@kochi.example' }],
    others: { contactNumber: '9895044120', shippingAddress: [address] },
  },
  'the organisation': {
    record: () => suite.organisations.get(tenantId()) as unknown as Stored,
    async fill() {
      open('SaveTenantStack', { tenantId: tenantId(), saveTenantCallback: told });
      await screen.findByTestId('tenantName');
    },
    own: ['tenantName', 'Malabar Tea', { name: 'Malabar Tea' }],
    others: { shippingAddresses: [{ ...address, country: 'India' }] },
    save: [rightButton, 'OK'],
  },
  'a deal': {
    record: firstOf('deals'),
    fill: ({ id }) => open('CreateNewDeal', { dealIdToConsider: Number(id), onDealUpdate: told }),
    own: ['dealName', 'Tea van', { name: 'Tea van' }],
    others: { amount: 4711 },
  },
  'a CRM contact': {
    record: firstOf('crmContacts'),
    async fill({ id }) {
      const { data } = await new CRMRepository().getContactByContactIdNew(Number(id));
      open('CreateContactScreen', { contactDetails: data ?? undefined });
    },
    own: ['contactName', 'Ravi', { name: 'Ravi' }],
    others: { address: '5 Mill Street' },
  },
  'a planned activity': {
    record: firstOf('activities'),
    async fill({ id }) {
      const { data } = await new CRMRepository().getActivityList(1, 'all');
      open('SaveDealActivity', { isTypeCopy: false, activity: data?.data?.find((activity) => activity.id === id) });
    },
    own: ['activityName', 'Tasting', { name: 'Tasting' }],
    others: { start: '2031-05-04T08:00:00.000Z', end: '2031-05-04T09:00:00.000Z' },
  },
  'a warehouse': {
    record: firstOf('warehouses'),
    fill: (warehouse) => open('WarehouseEditScreen', { warehouse: structuredClone(warehouse) as unknown as Warehouse, onUpdated: told }),
    own: ['textInputViewWarehouseName', 'Harbour', { name: 'Harbour' }],
    others: { location: { address: [address] } },
  },
  'a stock adjustment': {
    record: firstOf('stockAdjustments'),
    async fill({ code }) {
      const { data } = await new StockManagementApiClient().getStockAdjustmentsList(100, 0);
      open('SaveStockAdjustment', { stock: data?.content.find((adjustment) => adjustment.code === code) });
    },
    own: ['textInputViewStockNotes', 'Counted by two', { notes: 'Counted by two' }],
    others: { adjustmentReason: 'DAMAGED_GOODS' },
  },
  'an employee': {
    record: firstOf('employees'),
    async fill({ id }) {
      const { data } = await people.getMemberList();
      open('ELeavesUserDetailScreen', { userDetail: data?.users?.find(({ userId }) => userId === id), refreshList: told });
    },
    own: ['textInputViewDesignation', 'Founder', { designation: 'Founder' }],
    others: { contact: '9895044120' },
  },
  'a team': {
    record: firstOf('teams'),
    async fill({ id }) {
      const { data } = await people.getTeams();
      open('ELeaveTeamDetailScreen', { teamDetail: data?.teams?.find(({ teamId }) => teamId === id), refreshList: told });
    },
    own: ['textInputViewName', 'Harbour', { name: 'Harbour' }],
    others: { members: [5001, 5002].map((userId) => ({ userId, roles: ['MANAGER'] })) },
  },
  'a holiday': {
    record: firstOf('holidays'),
    async fill({ id }) {
      const { data } = await people.getHolidayList();
      open('AddHolidayScreen', { item: data?.holidays?.find((holiday) => holiday.id === id), callbackRefresh: told });
    },
    own: ['textInputViewHolidayType', 'Founding day', { holidayType: 'Founding day' }],
    others: { holidayDescription: 'Closed from noon' },
  },
  'a leave type': {
    record: firstOf('leaveTypes'),
    async fill({ code }) {
      const { data } = await new LeaveManagementRepository().getLeaveManagementDetails(String(code));
      open('LeaveManagementCreateScreen', { item: data ?? undefined });
    },
    own: ['textInputViewMaxConsecutiveDays', '7', { maxConsecutiveDays: 7 }],
    others: { leaveDescription: 'Ask two weeks before' },
  },
  'leave that was applied for': {
    as: 'employee',
    record: () => rowsOf('leaveApplications').find(({ leaveReason }) => String(leaveReason).includes('Munnar')) ?? {},
    async fill({ leaveReason }) {
      const { data } = await people.getApplicationList('pending', 1, 100, 'applications');
      open('CreateLeaveScreen', { initialData: data?.find((leave) => leave.leaveReason === leaveReason), callbackRefresh: told });
    },
    own: ['textInputViewLeaveReason', 'Munnar', { leaveReason: 'Munnar' }],
    others: { documents: [{ name: 'Note.pdf', relativePath: 'leave/note.pdf' }] },
  },
  'a user with another role': {
    record: () => suite.sessions.called(demo.auditor.email) as unknown as Stored,
    async fill({ id }) {
      const { data } = await new UserManagementRepository().getUsersList(100, 0, 'firstName', 'ASC', '');
      open('AddUserComponent', { user: data?.content.find((user) => user.id === id) });
    },
    own: ['textInputViewfirstName', 'Tara', { firstName: 'Tara' }],
    others: () => ({ memberships: [{ tenantId: tenantId(), roles: rolesOf('ERP', 'Accounting') }] }),
  },
  'a custom field': {
    record: firstOf('customFields'),
    fill: (field) => open('CustomFieldDimensionSaveScreen', { customField: structuredClone(field) as unknown as CustomFieldDimension, onDataChanged: told }),
    own: ['textInputViewFieldName', 'Origin', { label: 'Origin' }],
    others: { mandatory: true },
    save: [rightButton, rightButton],
  },
  'a rate of the tax collected at source': {
    record: firstOf('tcsRates'),
    fill: (rate) => open('CreateTcsScreen', { initialData: structuredClone(rate) as unknown as TcsRate, tcsNature: [], callbackRefresh: told }),
    own: ['textInputViewTcsRate', '0.75', { ratePercentage: 0.75 }],
    others: { taxName: 'Scrap' },
  },
};

test.each(Object.entries(cases))('%s is saved with what a colleague has changed meanwhile', async (_, { as = 'india', record, fill, own, others, save }) => {
  await signIn(suite, as);
  await fill(record());
  await act(() => requestsEnd());
  const [field, value, changed] = own;
  await type(field, value);
  const other = typeof others === 'function' ? others() : others;
  Object.assign(record(), structuredClone(other));
  for (const target of save ?? [rightButton]) {
    await pause();
    await tap(target);
  }
  await returnsTo('Home');
  expect(record()).toMatchObject({ ...other, ...changed });
});
