/*
 * Drives the screens for a document and its lines as a user would, against the records and
 * requests of the test suite. A test signs in, prepares records, opens a screen, and types or
 * taps. The function that open() returns then taps "Add" and yields the line the callback got.
 * Requests can be held or made to fail, which fixes the order of events in tests about waiting and
 * errors. The last table calls lineFault directly, without a screen.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { accountsOf } from '@/../suite/engines/accounts';
import { addCustomField } from '@/../suite/engines/customFields';
import { productsOf } from '@/../suite/engines/products';
import { found } from '@/../suite/engines/refusal';
import { requestsEnd } from '@/../suite/openRequests';
import { comesToShow, pause, readAlert, returnsTo, shown, tap, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { AddProductParams } from '../data/editorParams';
import { openPicker } from '../picker.test.steps';
import type { LineState } from './AddProductPresenter';
import { lineFault } from './lineFault';

const { suite } = useSuite();

/**
 * The same field takes the unit price of a product and the amount of an account line.
 */
const price = 'textInputViewAddProductAmount';
const quantity = 'textInputViewAddProductQuantity';
const add = () => tap('addProductScreenActionsHeaderRightButtonAction');
/**
 * Waits, because the total follows an entry with a delay, and looks for the digits only, so the
 * currency symbol does not matter.
 */
const totals = (amount: string) => waitFor(() => expect(shown('AddProductTotal')).toContain(amount));
/**
 * A function and not a constant, since the tenant is known only after signIn.
 */
const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;

/** The business's first product, for 100. */
async function productIn(business: 'india' | 'unitedStates', fields: object = {}) {
  // Has to come first, as the next lines read the products of the tenant that is signed in.
  await signIn(suite, business);
  const taxes = business === 'india' ? { salesTaxCode: 'TAX-GST18', cessRule: null, taxPreference: true } : { taxable: true };
  // Writes into the found row and returns it. The given fields come last and so win over the
  // defaults.
  return Object.assign(found(productsOf(suite.records, tenantId()).rows[0]), { name: 'Oolong', salesPrice: 100, ...taxes, ...fields });
}

/**
 * Opens the line screen at once and returns the function that finishes it. That one waits for
 * exactly one call of the callback, so a line handed back twice fails the test.
 */
function open(params: Partial<AddProductParams> = {}) {
  const callback = vi.fn<(line: DocumentLine) => void>();
  openPicker('AddProductScreen', { type: AppModules.Product, documentType: AppModules.SalesInvoice, docDate: new Date(), callback, ...params });
  return async () => {
    await add();
    await waitFor(() => expect(callback).toHaveBeenCalledOnce());
    return callback.mock.calls[0]?.[0];
  };
}

/**
 * Leaving the quantity is what makes the screen look for a list price. Waiting for the requests to
 * end makes a later check that no question appeared meaningful.
 */
async function leaveQuantity() {
  fireEvent.blur(screen.getByTestId(quantity));
  await pause();
  await requestsEnd();
}

async function choose(text: string) {
  await screen.findByTestId('AddProductItem');
  await type('AddProductItem', text);
  // The hits of the search take the place of those that the phone had found.
  const first = async () => found((await screen.findAllByTestId(/^AddProductItem_/))[0]);
  await waitFor(async () => expect((await first()).textContent).toMatch(new RegExp(`^${text}`, 'i')));
  fireEvent.click(await first());
}

test('a line is begun once the location has come with which a new document starts, or at once where that could not be had', async () => {
  await signIn(suite, 'india');
  const attributes = [{ value: 'Depot', defaultOption: true }];
  addCustomField(suite.records, tenantId(), { label: 'LOCATION', fieldType: 'DROPDOWN', modules: ['INVOICE'], defaultValue: 'Depot', attributes });
  // Both requests are held, so the test can look at the screen between the arrival of the fields
  // and that of the locations.
  const [fields, locations] = [suite.holdNext(/dimension.*INVOICE/), suite.holdNext('dimension/location')];
  openPicker('AddDocumentScreen', { type: AppModules.SalesInvoice });
  await tap('addItemButtonAction');
  fields.release();
  await locations.arrived;
  // The tap on "add item" came before the answers, and the line screen must not open while the
  // location is still on its way.
  expect(topRoute()).toBe('AddDocumentScreen');
  locations.release();
  await returnsTo('AddProductScreen');

  // In the second half the request for the fields fails. Its end is awaited before the tap, so the
  // line screen has nothing left to wait for and opens without a location.
  suite.failNext(/dimension.*INVOICE/, { status: 503 }, 2);
  openPicker('AddDocumentScreen', { type: AppModules.SalesInvoice });
  await act(() => requestsEnd());
  await tap('addItemButtonAction');
  await returnsTo('AddProductScreen');
});

// Worked through with 18% tax: 100 gives 118, three pieces give 300 and 354, and a flat discount
// of 100 leaves 200 and so 236. The custom tax of 10% then replaces the 18%, which makes 220.
test('a product is found, and its line follows quantity, discount and a custom tax', async () => {
  await productIn('india');
  const finish = open();
  await choose('Ool');
  await totals('118.00');
  await type(quantity, '3');
  await totals('354.00');
  await tap('btnDiscount');
  await type('textInputViewDiscount', '100');
  await tap('doneButtonTouchable');
  await totals('236.00');

  // The first attempt has a rate but no name and is refused with an alert. The rate stays in the
  // form, so adding the name is enough for the second.
  await tap('btnAddTax');
  await tap(`taxListItem${strings('custom_tax')}`);
  await type('textInputViewCustomTaxRate', '10');
  await tap('customTaxAddTaxAction');
  expect(await readAlert()).toContain('name');
  await type('textInputViewCustomTaxName', 'Levy');
  await tap('customTaxAddTaxAction');
  await totals('220.00');
  await type('textInputViewAddProductDescription', 'Loose');
  // The custom rate of 10 is split in halves, hence a cgstRate of 5.
  expect(await finish()).toMatchObject({ productDescription: 'Loose', taxName: 'Levy', cgstRate: 5, discount: 100, uomQuantity: 3, uomUnitPrice: 100 });
});

test.each([
  ['AddProductScreen', AppModules.Product, 'AddProductItem', 'Ool', /product/],
  ['AddDocumentScreen', AppModules.SalesInvoice, 'contactField', 'Koc', /contact/],
] as const)('%s offers no new record after a failed search, but to try again', async (name, kind, field, text, request) => {
  await productIn('india');
  openPicker(name, { type: kind, documentType: AppModules.SalesInvoice } as never);
  await screen.findByTestId(field);
  await requestsEnd();
  await type(field, 'Nobody');
  // The entry below a search without hits. It offers a new record after a search that succeeded
  // and another try after one that failed, since a failure does not show that the record is
  // absent.
  const offered = async () => (await screen.findByTestId(`${field}NoHits`)).textContent;
  expect(await offered()).toMatch(/^Add/);
  suite.failNext(request, { status: 500 });
  await type(field, text);
  await readAlert();
  expect(await offered()).toBe(strings('try_again'));
  // Only one request was made to fail, so this tap repeats the search with success and its first
  // hit can be chosen.
  await tap(`${field}NoHits`);
  fireEvent.click(found((await screen.findAllByTestId(new RegExp(`^${field}_`)))[0]));

  // Nor while another one than the chosen is still searched for.
  await requestsEnd();
  // Holding the answer keeps the search open while the test checks that nothing is offered yet.
  const search = suite.holdNext(request);
  await type(field, 'Nobody');
  await search.arrived;
  expect(screen.queryByTestId(`${field}NoHits`)).toBeNull();
});

test('what was entered into a mandatory field before the product was chosen stays, also when the product has fields of its own', async () => {
  const own = (code: string, value: string) => ({ code, label: code, value, module: 'PRODUCT' });
  // The product brings "leaf", which is not mandatory, and "grade", which is. The second collides
  // with a mandatory field whose default is "A".
  await productIn('india', { customField: [own('leaf', 'Whole'), own('grade', 'C')] });
  const fieldType = 'TEXT';
  for (const code of ['depot', 'grade'])
    addCustomField(suite.records, tenantId(), { code, label: code, fieldType, maxLength: '9', defaultValue: 'A', mandatory: true, modules: ['PRODUCT'] });
  const finish = open();
  await comesToShow('textInputViewdepot', 'A');
  await type('textInputViewdepot', 'B');
  await choose('Ool');
  await totals('118.00');
  // The product's own fields come first, and its "C" wins over the default of "grade". The typed
  // "B" of "depot" is added after them.
  expect((await finish())?.customField?.map(({ value }) => value)).toEqual(['Whole', 'C', 'B']);
});

test.each([
  ['one that is not saved yet has and keeps them', undefined, true],
  ['a stored one stays as it is', 7, false],
])('mandatory fields of a line that is opened again: %s', async (_, id, expected) => {
  const { productId, name } = await productIn('india');
  const region = { code: 'region', label: 'Region', fieldType: 'TEXT', defaultValue: 'North', mandatory: true, modules: ['PRODUCT'] };
  addCustomField(suite.records, tenantId(), region);
  open({ documentItem: { id, productCode: String(productId), productName: String(name), productQuantity: 1, unitPrice: 100 } });
  await tap('customFieldChooser_PRODUCT');
  const row = await screen.findByRole('checkbox', { name: 'Region' });
  // On an unsaved line the mandatory field is ticked and can't be unticked. On a stored line it is
  // neither added nor locked.
  expect([row.getAttribute('aria-checked'), row.getAttribute('aria-disabled')]).toEqual(expected ? ['true', 'true'] : ['false', null]);
});

test('a product whose tax cannot be looked up makes no untaxed line', async () => {
  await productIn('india');
  open();
  // Set after the screen has opened and before the choice, so it hits the tax look-up that the
  // choice starts.
  suite.failNext('taxes/codes', { status: 500 });
  await choose('Ool');
  await readAlert();
  // An empty price shows that no line was begun. A price without its tax would look like an
  // untaxed line.
  expect(shown(price)).toBe('');
});

// At the rate of 0.5 the price of 100 becomes 50 for a tin, and a box of 12 tins costs 600. Two
// boxes are handed back both ways: as 2 at 600 in the chosen unit and as 24 at 50 in base units,
// with 1200 as subtotal.
test('another unit converts the price, and the line counts base units', async () => {
  const box = { uid: 'u1', name: 'Box', sourceUOM: 2, sourceConversionFactor: 12, sinkUOM: 9001, sinkConversionFactor: 1 };
  await productIn('india', { stockUom: 2, uomSchemaDto: { id: 4, baseUOM: { id: 2, name: 'Tin' }, uomSchemaDefinitions: [box] } });
  const finish = open({ exchangeRate: 0.5 });
  await choose('Ool');
  await comesToShow('AddProductUnit', 'Tin (Default)');
  await tap('AddProductUnitToggle');
  await tap('AddProductUnit_9001');
  expect([shown('AddProductUnit'), shown(price)]).toEqual(['Box (12 Tin)', '600']);
  await type(quantity, '2');
  const documentUOMSchemaDefinition = { ...box, schemaId: 4, isBaseUom: false };
  expect(await finish()).toMatchObject({ documentUOMSchemaDefinition, uomQuantity: 2, uomUnitPrice: 600, productQuantity: 24, unitPrice: 50, subTotal: 1200 });
});

test('a price list asks once before it replaces a price, also when "Add" is tapped at once, and never replaces what is being typed', async () => {
  const { productId } = await productIn('india');
  // The contactCode has to match the contact given to open(), or the price would not be meant for
  // this sale.
  const listed = suite.records.collection<{ price: number }>('listPrices', tenantId()).add({ productId, type: 'SELL', price: 80, contactCode: 'C-1' } as never);
  const finish = open({ contact: { code: 'C-1' } });
  await choose('Ool');
  await comesToShow(price, '100');
  await leaveQuantity();
  fireEvent.click(await screen.findByText('No'));
  await type(quantity, '3');
  await leaveQuantity();
  // The price of 80 was refused once, so a new quantity alone does not bring the question back.
  expect(screen.queryByText('No')).toBeNull();

  // An emptied price field is one that is still being edited. Leaving the quantity meanwhile must
  // not fill it, and the 7 typed afterwards has to stay.
  await type(price, '');
  await type(quantity, '4');
  await leaveQuantity();
  await type(price, '7');
  await pause();
  expect(shown(price)).toBe('7');

  listed.price = 90;
  await type(quantity, '5');
  // Not awaited here, because "Add" first waits for the answer to the question about the new price
  // of 90. Awaiting it before the tap on "Yes" would never end. The result is 5 × 90 = 450, and
  // 531 with 18% tax.
  const line = finish();
  fireEvent.click(await screen.findByText('Yes'));
  expect(await line).toMatchObject({ productQuantity: 5, unitPrice: 90, totalAmount: 531 });
});

test('a list price that was refused is not offered again when its line is opened', async () => {
  const { productId } = await productIn('india');
  const listed = suite.records
    .collection<{ price: number }>('listPrices', tenantId())
    .add({ productId, type: 'SELL', price: 960, contactCode: 'C-1' } as never);
  // The line is kept in boxes of 12, at 1200 a box or 100 for a base unit. The list price of 960 a
  // box equals 80 for a base unit, which is the offeredPrice stored with the line.
  const inBoxes = { documentUOMSchemaDefinition: { sinkUOM: 9001, sourceConversionFactor: 12, sinkConversionFactor: 1 }, uomQuantity: 1, uomUnitPrice: 1200 };
  const documentItem = { id: 5, productCode: productId, productQuantity: 12, unitPrice: 100, offeredPrice: 80, ...inBoxes };
  open({ contact: { code: 'C-1' }, documentItem });
  await comesToShow(price, '1200');
  await requestsEnd();
  await leaveQuantity();
  // Proves that the list price was requested, so the missing question below comes from the
  // comparison and not from a look-up that never ran.
  expect(suite.sent('document-prices')).toHaveLength(1);
  expect(screen.queryByText('No')).toBeNull();
  // 900 a box is 75 for a base unit. It differs from the stored 80, so the question appears again.
  listed.price = 900;
  await type(quantity, '2');
  await leaveQuantity();
  fireEvent.click(await screen.findByText('No'));
});

test('an American sale is handed back only with the tax of what was typed last', async () => {
  await productIn('unitedStates');
  const finish = open({ shippingAddressOrg: { state: 'California' }, contact: { shippingAddress: [{ state: 'Texas' }] } });
  await choose('Ool');
  await totals('108.25');
  // The tax request for a quantity of 2 fails, and its message is awaited before 4 is typed. The
  // line handed back must carry the tax for 4: 8.25% of 400 is 33.
  suite.failNext('tax/calculate', { status: 500 });
  await type(quantity, '2');
  await screen.findByText(strings('line_tax_failed'));
  await type(quantity, '4');
  expect(await finish()).toMatchObject({ taxAmount: 33, totalAmount: 433 });
});

test('a stored American purchase keeps its tax when its quantity changes', async () => {
  const { productId } = await productIn('unitedStates');
  // A tax of 10 on 200 is 5%. Three pieces make 600, so the kept rate gives 30 and a total of 630.
  const documentItem = { id: 5, productCode: productId, productQuantity: 1, unitPrice: 200, taxAmount: 10, totalAmount: 210 };
  const finish = open({ documentType: AppModules.PurchaseInvoiceProduct, documentItem });
  await screen.findByTestId(quantity);
  await type(quantity, '3');
  expect(await finish()).toMatchObject({ id: 5, taxAmount: 30, totalAmount: 630 });
});

test('an account line has an amount, and no quantity', async () => {
  await signIn(suite, 'india');
  const finish = open({ type: AppModules.Accounts, documentType: AppModules.PurchaseInvoiceExpense, exchangeRate: 2 });
  await screen.findByTestId(price);
  // The amount is typed before the account is chosen and has to survive that choice. Divided by
  // the rate of 2, the 500 become 250 in base currency.
  await type(price, '500');
  await choose('Rent');
  await totals('500.00');
  expect(screen.queryByTestId(quantity)).toBeNull();
  expect(await finish()).toMatchObject({ accountName: 'Rent', amount: 500, amountInBaseCurrency: 250 });
});

const untaxed = { taxCode: null, taxRate: 0 };
const vat = { taxCode: 'TAX-VAT20', taxRate: 20 };
const lowVat = { taxCode: 'TAX-VAT5', taxRate: 5 };

// The amount is 500 in each row. Moving to Office Supplies adds its 20% and gives 600, and moving
// to Rent removes them. The 5% in the third row is not the tax of Rent, so it counts as chosen by
// the user and stays: 525.
test.each([
  ['bears the tax of its new account', 'Rent', untaxed, 'Office Supplies', 'cleared', '600.00'],
  ['loses that of the former one', 'Office Supplies', vat, 'Rent', 'typed over', '500.00'],
  ['keeps one that was chosen', 'Rent', lowVat, 'Office Supplies', 'cleared', '525.00'],
  ['of a draft, which tells no taxes, does so, too', 'Office Supplies', vat, 'Rent', 'of a draft', '500.00'],
])('a line on an account that was mistaken %s', async (_, accountName, tax, corrected, how, total) => {
  await signIn(suite, 'unitedKingdom');
  const accounts = accountsOf(suite.records, tenantId());
  const account = found(accounts.rows.find(({ name }) => name === accountName));
  // Twenty more accounts begin with the same name, so a search for the former account by name
  // finds others as well.
  for (let place = 0; place < 20; place++) accounts.add({ ...account, code: `other ${place}`, name: `${accountName} ${place}` });
  // Spreading false adds nothing, so the draft knows its former account by code and name only,
  // without the taxes of that account.
  const documentItem = { accountCode: account.code, accountName, accountDescription: 'May', amount: 500, ...tax, ...(how !== 'of a draft' && { account }) };
  const finish = open({ type: AppModules.Accounts, documentType: AppModules.PurchaseInvoiceExpense, documentItem });
  if (how === 'cleared') await tap('AddProductItemClear');
  await choose(corrected);
  await totals(total);
  expect(await finish()).toMatchObject({ accountName: corrected, accountDescription: 'May', amount: 500, totalAmount: Number(total) });
});

// Each row overrides part of a state that has no fault by itself. The pending quantity is 5: a
// line of 5.5 is refused, one of exactly 5 passes, and an empty price counts as 0.
test.each([
  [{ line: undefined }, 'msg_select_product'],
  [{ quantity: '' }, 'msg_enter_quantity'],
  [{ quantity: '0' }, 'msg_enter_quantity'],
  [{ price: '-0.01' }, 'msg_enter_unit_price'],
  [{ line: { productCode: 'P', totalAmount: -1 } }, 'msg_total_amount_error'],
  [{ line: { productCode: 'P', productQuantity: 5.5 } }, 'invalid_partial_invoice_item_quantity_msg'],
  [{ line: { productCode: 'P', productQuantity: 5 }, price: '' }, undefined],
] as const)('a partial line with %j: %s', (entered, fault) => {
  const state = { line: { productCode: 'P' }, price: '1', quantity: '1', ...entered } as LineState;
  const params = { type: AppModules.Product, documentItem: { isPartialInvoice: true, pendingQuantity: 5 } } as AddProductParams;
  expect(lineFault(state, params)).toBe(fault && strings(fault));
});
