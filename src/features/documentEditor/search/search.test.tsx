import { act, cleanup, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { readAlert, tap, topRoute, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import type { SearchItemParams } from '../data/itemSearch';
import { openPicker, topParams } from '../picker.test.steps';
import { inSections } from './sections';

const { suite } = useSuite();

/**
 * Renders nothing, because the tests look only at the params a form is opened with.
 */
const Form = () => null;
const forms = { ProductDetailScreen: Form, AddAccountScreen: Form, ContactForm: Form };

/**
 * Signs in before opening, and returns the callback that stands for the opener. As the params are
 * spread after it, a test can pass its own callback instead.
 */
async function open(params: SearchItemParams, name: 'SearchItemScreen' | 'SearchItemPaginationScreen' = 'SearchItemScreen') {
  const callback = vi.fn();
  await signIn(suite, 'india');
  openPicker(name, { callback, ...params }, forms);
  return callback;
}
const search = (text: string) => type('searchItemSearchBar', text);
/**
 * Gives headings and rows together in screen order. The lookahead leaves out the list itself,
 * whose id `searchItemSectionList` begins like that of a heading.
 */
const titles = () => screen.queryAllByTestId(/^(resultItem|searchItemSection(?!List))/).map((row) => row.textContent);
const bankAndCash = { type: AppModules.AccountBankCash, url: '/accountgroup/names', data: ['Cash', 'Bank'], useSectionList: true, localFilterOnly: true };

// Each case names the type, the params, the row to tap and part of the expected record. A serial
// number is a plain string and is compared as a whole.
test.each<[string, SearchItemParams, row: string, record: object | string]>([
  ['customers', { type: AppModules.Customer, query: 'bakery' }, 'Fort Kochi Bakery', { name: 'Fort Kochi Bakery', code: expect.any(String) }],
  ['business units', { type: AppModules.ContactBusinessUnit }, 'Ministry of Education', { businessUnitName: 'Ministry of Education' }],
  ['deductee types', { type: AppModules.ContactTDS }, 'Company', { code: 'CO' }],
  ['products', { type: AppModules.Product, query: 'carton' }, 'docProductItemNameTouchableGift Carton', { productId: expect.any(String) }],
  ['accounts', { type: AppModules.Accounts, query: 'tds pay' }, 'resultItemTDS Payable', { accountGroup: 'Current Liabilities' }],
  ['accounts of groups', { type: AppModules.AccountByGroups, data: ['Income'] }, 'resultItemSales', { name: 'Sales' }],
  ['units', { type: AppModules.ProductUOM }, 'resultItemTin', { id: expect.any(Number) }],
  ['HSN codes', { type: AppModules.ProductHsnSacCodes, filterType: 'hsn', query: 'pepper' }, 'searchItemClickAction0904', { code: '0904' }],
  ['serial numbers', { type: AppModules.Fulfillment, data: ['S-1', 'S-2'], query: 'other' }, 'S-2', 'S-2'],
])('%s: the tapped record is handed over whole, and the search closes', async (_, params, row, record) => {
  const callback = await open(params);
  await tap(row);
  // Comparing the complete list of calls also proves that the callback ran once and with a single
  // argument.
  expect(callback.mock.calls).toEqual([[typeof record === 'string' ? record : expect.objectContaining(record)]]);
  expect(topRoute()).toBe('Home');
});

test.each([
  ['customers', AppModules.Customer, 'Fort Kochi Bakery'],
  ['products', AppModules.Product, 'Gift Carton'],
])('%s of one name are told apart by their numbers', async (_, type, name) => {
  await open({ type, query: name });
  const title = await screen.findByText(name);
  // The parent holds both texts of the row, so the pattern wants the name followed directly by
  // letters, a hyphen and digits.
  expect(title.parentElement?.textContent).toMatch(/^(Fort Kochi Bakery|Gift Carton)[A-Z]+-\d+$/);
});

// The country matters because some lists exist only in certain places. For exemption reasons the
// UK case expects the empty view, where India and Malaysia expect rows.
test.each<[string, string, SearchItemParams, row: RegExp]>([
  ['payment terms', 'IN', { type: AppModules.ContactPaymentTerms, localFilterOnly: true, query: '30' }, /30/],
  ['reasons not to deduct', 'IN', { type: AppModules.ContactNoTDSDeductionReason }, /^resultItem\w/],
  ['exemption reasons', 'IN', { type: AppModules.ProductExemptionReason }, /^resultItem\w/],
  ['exemption reasons', 'MY', { type: AppModules.ProductExemptionReasonMY }, /^resultItem\w/],
  ['exemption reasons', 'UK', { type: AppModules.ProductExemptionReason }, /^noDataViewText$/],
  ['tariff codes', 'MY', { type: AppModules.ProductTariffServiceCodes, filterType: 'tariff', query: 'palm' }, /^searchItemClickAction1511\.90\.2000$/],
  ['withholding sections', 'ID', { type: AppModules.ProductWHTID }, /^resultItem\w/],
])('%s in %s', async (_, country, params, row) => {
  await signInFrom(suite, country);
  openPicker('SearchItemScreen', params);
  await screen.findAllByTestId(row);
  // An empty list must not be reported as an error either.
  expect(screen.queryByRole('alertdialog')).toBeNull();
});

test.each([
  [AppModules.PurchaseOrder, 'active=true,type!BILL_OF_MATERIALS'],
  [AppModules.Product, 'active=true,type=TRACKED'],
  [AppModules.SalesInvoice, 'active=true'],
])('products for %s are asked with %s', async (fromDocument, query) => {
  await open({ type: AppModules.Product, fromDocument });
  // One expected entry means one request. The limit of 1000 is that of the search without pages.
  await waitFor(() => expect(suite.sent(/GET v1\/products/).map(({ path }) => path.split('?')[1])).toEqual([`limit=1000&page=0&query=${query}`]));
});

test('codes are asked for only with a text, once typing rests', async () => {
  await open({ type: AppModules.ProductHsnSacCodes, filterType: 'hsn', noDataText: 'Type a code' });
  await screen.findByText('Type a code');
  // Three quick changes must lead to one request, for the last text. The expectation below would
  // also fail if the empty field had sent one.
  for (const text of ['0', '09', '0904']) search(text);
  await screen.findByTestId('searchItemClickAction0904');
  expect(suite.sent(/GET v1\/products/).map(({ path }) => path)).toEqual([expect.stringContaining('search=0904')]);
  search('no such code');
  // An empty field shows the opener's `noDataText`, whereas a text without matches shows the
  // general wording.
  await screen.findByText('Nothing found');
});

test('accounts stand in their groups, are filtered on the device, and one that is added shows at once', async () => {
  const groups = 'POST v1/account/accountgroup/names';
  // The priority is in lower case while the groups are "Cash" and "Bank", so the comparison has to
  // ignore case. The account with code 1020 must be missing.
  await open({ ...bankAndCash, sortPriority: ['cash', 'bank'], filterData: { code: '1020' }, displayAddOption: true });
  await waitFor(() => expect(titles()).toEqual(['Cash', 'Cash in Hand', 'Bank', 'Current Account', 'Export Dollar Account']));
  search('CURR');
  // Checked without waiting, since filtering on the device has no delay. The Cash heading goes
  // along with its last row.
  expect(titles()).toEqual(['Bank', 'Current Account']);
  search('Till');
  // Still one request after two searches: both were served from the kept answer. "Till" matches
  // nothing, which is what brings up the add row.
  expect(suite.sent(groups)).toHaveLength(1);

  await tap('searchItemCreateNewAction');
  expect(topRoute()).toBe('AddAccountScreen');
  expect(topParams()).toMatchObject({ preFillName: 'Till' });
  // Despite its name, the helper is used here to plant a successful answer that contains the new
  // account.
  suite.failNext(groups, { status: 200, body: [{ id: 99, code: '1099', name: 'Till', accountGroup: 'Cash' }] });
  act(() => topParams().onUpdate?.());
  // The text "Till" still filters after the refresh, so the other accounts stay hidden.
  await waitFor(() => expect(titles()).toEqual(['Cash', 'Till']));
});

// Only a list of exactly two names changes the order. With one or three names the groups keep the
// order A, B, C in which they first occur, and both B rows stay together.
test.each([
  [['b', 'c'], 'B B C A'],
  [['c'], 'A B B C'],
  [['c', 'b', 'a'], 'A B B C'],
])('the groups %j first gives %s', (sortPriority, order) => {
  const rows = ['A', 'B', 'C', 'B'].map((group) => ({ group }));
  expect(inSections(rows, sortPriority).map(({ group }) => group)).toEqual(order.split(' '));
});

// In the second case the status is 400 and only the message contains 403, which is enough for the
// permission text.
test.each([
  ['The books are closed.', 'The books are closed.'],
  ['Request failed with status 403', strings('no_access_add_contact')],
])('the copy of last time stays when the server answers "%s"', async (message, told) => {
  await open(bankAndCash);
  await screen.findByTestId('resultItemCash in Hand');
  // Takes the first screen down, so the row found at the end must come from the reopened search.
  cleanup();
  suite.failNext('accountgroup/names', { status: 400, body: { status: 400, message } });
  openPicker('SearchItemScreen', bankAndCash);
  expect(await readAlert()).toContain(told);
  await screen.findByTestId('resultItemCash in Hand');
});

// The search stays open for an assembly, except when it is paged and the product is tracked.
// Outside an assembly it closes.
test.each([
  ['SearchItemScreen', false, 'NONE', false],
  ['SearchItemScreen', true, 'SERIAL', true],
  ['SearchItemPaginationScreen', true, 'NONE', true],
  ['SearchItemPaginationScreen', true, 'SERIAL', false],
] as const)('%s, for an assembly: %s, hands over a new product tracked by %s, and stays: %s', async (name, addProductFromBom, advancedTracking, stays) => {
  const callback = await open(
    {
      ...{ type: AppModules.Product, query: 'Saffron', alwaysDisplayAddOption: true, fromDocument: AppModules.Product, addProductFromBom },
      newProduct: { productName: 'Spice', purchasePriceVal: 9 },
    },
    name,
  );
  await tap('searchItemCreateNewAction');
  // The typed "Saffron" wins over the preset "Spice", while the preset price is kept.
  expect(topParams()).toMatchObject({ viewType: 'CREATE', productName: 'Saffron', purchasePriceVal: 9, document: AppModules.Product });
  act(() => topParams().onAddProduct?.({ name: 'Saffron', advancedTracking }));
  expect(callback).toHaveBeenCalledOnce();
  // The form is on top in each case; whether the search is still beneath it is checked by its
  // field.
  expect(topRoute()).toBe('ProductDetailScreen');
  expect(!!screen.queryByTestId('searchItemSearchBar')).toBe(stays);
});

// No form is registered for this type, so the text itself goes to the opener and the search
// closes.
test('a typed serial number is added without a form', async () => {
  const addTrackingCallback = vi.fn();
  await open({ type: AppModules.Fulfillment, data: [], displayAddOption: true, addTrackingCallback });
  search('S-9');
  await tap('searchItemCreateNewAction');
  expect(addTrackingCallback.mock.calls).toEqual([['S-9']]);
  expect(topRoute()).toBe('Home');
});

// This type has neither an entry among the kinds nor a form, so even `displayAddOption` brings no
// add row.
test('a kind without a source shows that there is nothing, and asks nobody', async () => {
  await open({ type: AppModules.JournalEntry, displayAddOption: true });
  await screen.findByTestId('noDataViewText');
  expect(screen.queryByTestId('searchItemCreateNewAction')).toBeNull();
  expect(suite.seen).toEqual([]);
});

test('a search offers no new product to somebody who may create none', async () => {
  await signIn(suite, 'auditor');
  openPicker('SearchItemScreen', { type: AppModules.Product, alwaysDisplayAddOption: true, addNewBtnText: 'New' }, forms);
  // Waiting for a product first makes sure the list has loaded before the missing button is
  // checked.
  await screen.findByText('Gift Carton');
  expect(screen.queryByText('New')).toBeNull();
});
