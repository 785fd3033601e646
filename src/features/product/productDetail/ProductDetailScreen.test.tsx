/*
 * Drives the product form as a user would, through real navigation and against a simulated server,
 * and checks both what the form shows and what it sends. The helpers open the form on top of an
 * empty opener screen, pick values on the screens it leads to, and return the body of the last
 * write. Tests prepare the server first, by signing in, changing its records, or failing or
 * holding a request, and only then open the form. One test calls the presenter directly, with a
 * view made of stubs, to follow a save that fails halfway.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { productNamed } from '@/../suite/demo/products';
import { Ledger } from '@/../suite/engines/ledger';
import { productsOf } from '@/../suite/engines/products';
import { requestsEnd } from '@/../suite/openRequests';
import { ownCodesOf } from '@/../suite/reference/productCodes';
import { back, readAlert, shown, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { AlertHost } from '@/platform/alert';
import type { Product } from '../data/Product';
import { ProductRepository } from '../data/ProductRepository';
import { productFormScreens } from '../routes';
import { ProductDetailPresenter } from './ProductDetailPresenter';
import { productToForm } from './ProductForm';
import { countries } from './productCountries';

// Loads the search screen once, ahead of the tests that navigate to it, so they don't have to wait
// for it to load.
await documentEditorScreens.SearchItemScreen?.load?.();

const { suite } = useSuite();
const Elsewhere = () => null;
/**
 * The order counts: AddDocumentScreen comes after the spread routes, so the empty screen replaces
 * whatever they hold under that name. Tests can then read the parameters it was opened with
 * without rendering an editor.
 */
const screens = { Opener: Elsewhere, ...productFormScreens, ...documentEditorScreens, AddDocumentScreen: Elsewhere };
/**
 * The same header button edits and saves. On a product opened with VIEW the first tap starts
 * editing and the next one saves; on a new product the first tap already saves.
 */
const editOrSave = 'productDetailScreenActionsHeaderRightButtonAction';
const row = (name: string) => `${name}SelectTextAction`;
const shows = (name: string, value: string) => waitFor(() => expect(shown(`${name}SelectTextValueText`)).toBe(value));
const arrivesAt = (name: string) => waitFor(() => expect(topRoute()).toBe(name));
/**
 * The argument serves only to infer the type of the parameters. What is read belongs to whichever
 * route is current, so wait with arrivesAt before calling this.
 */
const paramsOf = <Name extends RouteName>(_: Name) => navigationRef.getCurrentRoute()?.params as RouteParams<Name>;
/**
 * Counts only changes under v1/products. Picture requests go to other paths, so tests that care
 * about those look into suite.seen or suite.sent instead.
 */
const writes = () => suite.seen.filter(({ method, path }) => method !== 'GET' && path.startsWith('v1/products'));

async function open(params: Partial<RouteParams<'ProductDetailScreen'>> = {}) {
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={screens} first="Opener" />
      <AlertHost />
    </NavigationContainer>,
  );
  // The form is opened on top of Opener, so that closing it has somewhere to return to. The given
  // params are spread last and override the defaults.
  act(() => openRoute('ProductDetailScreen', { viewType: 'CREATE', productName: 'Samovar', ...params }));
  await screen.findByTestId('productBanner');
}

/**
 * Waits until the default account and the product number have arrived. A test that holds these
 * answers back, or expects an alert right on opening, has to call open instead.
 */
async function openNew(params: Partial<RouteParams<'ProductDetailScreen'>> = {}) {
  await open(params);
  await shows('salesAccount', 'Sales');
  await waitFor(() => expect(shown('textInputViewProductCode')).not.toBe(''));
}

/**
 * Signs in to the Indian organisation itself, so a test needs no sign-in before it. The product is
 * fetched through the repository, and so has the shape that the app passes to the form.
 */
async function read(name: string) {
  await signIn(suite, 'india');
  const { productId } = productNamed(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0, name);
  return (await new ProductRepository().getProductsWithTaxAndAccount(productId)).data as Product;
}

async function pick(name: string, choice: string) {
  await tap(row(name));
  // The same text may also stand on the form underneath, so the last match is clicked.
  fireEvent.click((await screen.findAllByText(choice)).at(-1) as HTMLElement);
  await arrivesAt('ProductDetailScreen');
}

/**
 * Reaching Opener proves that the form has closed. A save that stays on the form or leads on to
 * tracking fails here, so such tests wait for the writes themselves.
 */
async function saved(press = tap) {
  await press(editOrSave);
  await arrivesAt('Opener');
  return writes().at(-1)?.body as Product;
}

test.each(['US', 'SG', 'AU', 'NZ', 'UK', 'CA', 'AE', 'ID', 'PH', 'DE'])('in %s a name is all that a new product needs', async (country) => {
  await signInFrom(suite, country);
  const [onAddProduct, callback] = [vi.fn(), vi.fn()];
  await openNew({ onAddProduct, callback, barcode: '501', salePriceVal: 9, hsnSACValue: '0405' });
  // The row for the sales tax is missing in the US, Canada and the Philippines, and is there in
  // the other seven countries.
  expect(!!screen.queryByTestId(row('salesTax'))).toBe(!['US', 'CA', 'PH'].includes(country));
  expect(await saved()).toMatchObject({
    name: 'Samovar',
    barcode: '501',
    salesPrice: 9,
    sequenceFormat: expect.anything(),
    inventory: { warehouseCode: 'WH-1' },
  });
  // The form itself has no productId, so finding one here shows that the opener gets the server's
  // answer and not what was typed.
  expect(onAddProduct).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ productId: expect.any(String) }));
  expect(callback).toHaveBeenCalledOnce();
  // The opener passed an hsnSACValue, yet outside India it must not lead to any lookup of codes.
  expect(suite.sent(/hsn/)).toEqual([]);
});

test('an Indian product takes its tax from its code, and its account from the adjustment', async () => {
  await signIn(suite, 'india');
  await openNew();
  await tap(editOrSave);
  expect(await readAlert()).toMatch(/HSN or SAC/);
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  // Puts a code with a rate of 7 first in the organisation's own list. None of its taxes has that
  // rate, so choosing 7113 has to warn and leave the 12% from 0405 in place.
  ownCodesOf(suite.records, tenantId, 'hsn').rows.unshift({ id: 99, code: '7113', description: 'Jewellery', gstRate: 7, tenantId } as never);
  await tap(row('hsnSac'), 'hsnSacCode_0405');
  await shows('taxRate', 'GST 12%');
  await tap(row('hsnSac'), 'hsnSacCode_7113');
  expect(await readAlert()).toMatch(/no tax of 7 %.*keeps GST 12%/);
  await tap(row('hsnSac'), 'hsnSacCode_0405');
  await tap(row('uqc'));
  fireEvent.click((await screen.findAllByTestId(/^uqcList_/))[0] as HTMLElement);
  await arrivesAt('ProductDetailScreen');
  const uqcIndia = shown('uqcSelectTextValueText');
  // Opens the list of units a second time and goes back without choosing. The body below must
  // still hold the unit read before, so merely looking changes nothing.
  await tap(row('uqc'));
  await screen.findAllByTestId(/^uqcList_/);
  await tap(back);
  await tap(row('itcAdjustment'));
  fireEvent.click((await screen.findAllByTestId(/^bottomActionsItemAction_/))[0] as HTMLElement);
  await shows('itcAdjustmentAccount', 'ITC as Blocked Credit');
  await type('textInputViewProductCode', 'OWN-1');

  const body = await saved(tapAgain);
  expect(body).toMatchObject({
    hsnOrSacCode: '0405',
    uqcIndia,
    itcAdjustment: 'ITC_IS_BLOCKED',
    glAccountCode: expect.any(String),
    documentSequenceCode: 'OWN-1',
  });
  // India shows a single tax row, and its choice has to fill both the sales and the purchase side.
  expect(body.salesTaxCode).toBe(body.purchaseTaxCode);
  // A typed number replaces the format: numberOf sends either documentSequenceCode or
  // sequenceFormat, never the two together.
  expect(body).not.toHaveProperty('sequenceFormat');
});

// Codes are matched by their leading digits: 04051000 isn't listed and falls back to 0405 with
// 12%, while 85 alone is enough for 18%. A rate from the vendor goes before the code, so 5% wins
// over the 12% of 0405; without such a rate the code decides again.
test.each([
  ['its code', { hsnSACValue: '0405' }, 'GST 12%'],
  ['a code with more digits than the list has', { hsnSACValue: '04051000' }, 'GST 12%'],
  ['a code with fewer', { hsnSACValue: '85' }, 'GST 18%'],
  ['its vendor', { hsnSACValue: '0405', findCharge: () => ({ rate: 5, price: 40 }) }, 'GST 5%'],
  ['its code, where the page tells no rate', { hsnSACValue: '0405', findCharge: () => undefined }, 'GST 12%'],
])('a scanned line brings the tax of %s, also to the least servers, and that is no change by the user', async (_, line, tax) => {
  await signIn(suite, 'india');
  suite.playLeast();
  await openNew(line);
  await shows('taxRate', tax);
  // Going back reaches Opener with nothing to confirm, which shows that the tax filled in by the
  // form doesn't count as an unsaved change.
  await tap(back);
  await arrivesAt('Opener');
});

test('the tax that the vendor of a scanned line charges stays, whatever code is chosen', async () => {
  await signIn(suite, 'india');
  await openNew({ findCharge: () => ({ rate: 5, price: 40 }) });
  await shows('taxRate', 'GST 5%');
  await tap(row('hsnSac'), 'hsnSacCode_0405');
  await arrivesAt('ProductDetailScreen');
  // The chosen code stands for 12%, and its answer could still arrive late. Waiting for all
  // requests to end makes sure that the 5% is checked after anything that might have overwritten
  // it.
  await act(() => requestsEnd());
  await shows('taxRate', 'GST 5%');
});

test.each([
  ['SG', 9, { salesTax: 'SR 9%', purchaseTax: 'TX 9%' }],
  ['UK', 20, { salesTax: 'VAT 20%', purchaseTax: 'VAT 20%' }],
  ['MY', 8, { taxRate: 'Service Tax 8%' }],
])('in %s a scanned line brings the tax of %s %% that its vendor charges', async (country, rate, taxes) => {
  await signInFrom(suite, country);
  // The form passes in the rates it can offer, and the stub answers only if the expected one is
  // among them. The case therefore also fails when the country's taxes don't reach findCharge.
  // Singapore and the UK fill two rows, Malaysia only one.
  await openNew({ findCharge: (rates) => (rates.includes(rate) ? { rate, price: 40 } : undefined) });
  for (const [name, tax] of Object.entries(taxes)) await shows(name, tax);
});

test('a product of a scanned line is saved while the taxes fail, where it may do without one', async () => {
  await signInFrom(suite, 'UK');
  // The count of 99 makes every attempt in this test fail, so a repeated request can't bring the
  // taxes after all.
  suite.failNext('GET v1/taxes', { status: 500, body: { message: 'Not now.' } }, 99);
  await openNew({ findCharge: () => ({ rate: 20, price: 40 }) });
  expect(await saved()).toMatchObject({ name: 'Samovar' });
});

test('a scanned line whose code asks for a tax that the organisation lacks says so', async () => {
  await signIn(suite, 'india');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  ownCodesOf(suite.records, tenantId, 'hsn').rows.unshift({ id: 99, code: '7113', description: 'Jewellery', gstRate: 7, tenantId } as never);
  // Uses open and not openNew, because the alert comes up by itself while the form is being
  // filled.
  await open({ hsnSACValue: '7113' });
  expect(await readAlert()).toMatch(/no tax of 7 %/);
});

test.each([
  [
    'has chosen another',
    async () => {
      await tap(row('taxRate'), 'GST 5%');
      await shows('taxRate', 'GST 5%');
    },
    { salesTaxCode: expect.any(String) },
  ],
  [
    'says that it bears none',
    async () => {
      fireEvent.click(screen.getByText('Non-taxable'));
      await tap(row('exemptionReason'), 'resultItemEXEMPTED');
      await arrivesAt('ProductDetailScreen');
    },
    { taxPreference: false },
  ],
])('a product of a scanned line is saved without the tax of its code only if the user %s', async (_, choose, body) => {
  await signIn(suite, 'india');
  // The code's tax can't be looked up at any time during this test. Saving must then report the
  // failure and write nothing, since the form can't tell which tax belongs to 0405. Once the user
  // has settled the tax by hand, the same save goes through although the lookup still fails.
  suite.failNext(/hsn/, { status: 500, body: { message: 'Not now.' } }, 99);
  await openNew({ hsnSACValue: '0405' });
  await tap(row('uqc'));
  fireEvent.click((await screen.findAllByTestId(/^uqcList_/))[0] as HTMLElement);
  await arrivesAt('ProductDetailScreen');
  await tapAgain(editOrSave);
  expect(await readAlert()).toMatch('Not now.');
  expect(writes()).toEqual([]);
  await choose();
  expect(await saved(tapAgain)).toMatchObject(body);
});

test('a Malaysian product gets a tax of its own for both sides; a refused one keeps the popup', async () => {
  await signInFrom(suite, 'MY');
  await openNew();
  await tap(row('taxRate'));
  // The pattern leaves out the elements for the names of the taxes, so each tax matches once. The
  // last entry is the one that opens the fields for a custom tax.
  fireEvent.click((await screen.findAllByTestId(/^taxListItem(?!Name)/)).at(-1) as HTMLElement);
  await type('textInputViewCustomTaxName', 'Tourism');
  await type('textInputViewCustomTaxRate', '4');
  suite.failNext('POST v1/taxes', { status: 400, body: { message: 'Not today.' } });
  await tap('customTaxAddTaxAction');
  expect(await readAlert()).toMatch('Not today.');
  // The second tap follows without typing again. That it succeeds shows that the popup stayed open
  // and kept its name and rate.
  await tap('customTaxAddTaxAction');
  await shows('taxRate', 'Tourism');
  expect(suite.sent('POST v1/taxes').at(-1)?.body).toMatchObject({ name: 'Tourism', percent: 4, type: 'BOTH' });
});

test('a service has no stock, and nothing to choose its type from; a component is always goods', async () => {
  await signInFrom(suite, 'MY');
  await openNew();
  const offering = () => screen.getByRole('switch', { name: 'Services / Goods' });
  // Each click flips the form between goods and services: first to services, then back to goods,
  // then to services again for the save. The purchase account follows, from Purchases to Goods
  // Received Not Billed and back.
  fireEvent.click(offering());
  await shows('purchaseAccount', 'Purchases');
  expect(screen.queryByTestId(row('productType'))).toBeNull();
  fireEvent.click(offering());
  await shows('productType', 'Tracked');
  await shows('purchaseAccount', 'Goods Received Not Billed');
  fireEvent.click(offering());
  await tap(row('tariffService'));
  await arrivesAt('SearchItemScreen');
  act(() => {
    // Stands in for choosing a search result: the callback from the route's parameters gets the
    // item, and the search screen is then left by hand.
    paramsOf('SearchItemScreen').callback?.({ code: '9901', description: 'Repairs' } as never);
    navigationRef.goBack();
  });
  expect(await saved(tapAgain)).toMatchObject({ offeringType: 'SERVICES', type: 'NONTRACKED', inventory: { openingQuantity: 0 } });

  act(() => openRoute('ProductDetailScreen', { viewType: 'CREATE', document: AppModules.Product }));
  // A switch can be disabled by either attribute, so both are accepted.
  await waitFor(() => expect(offering().hasAttribute('disabled') || offering().getAttribute('aria-disabled')).toBeTruthy());
});

test('late default accounts leave what the user has picked, and go by the type chosen meanwhile', async () => {
  await signIn(suite, 'unitedKingdom');
  // The default accounts come with this answer. Holding it back lets the user's choices arrive
  // first, which is why openNew, which waits for the accounts, can't be used here.
  const held = suite.holdNext('GET v1/tenants');
  await open();
  await pick('productType', 'Non-tracked');
  await pick('salesAccount', 'Sales Returns');
  held.release();
  // Non-tracked was chosen while the answer was held, so the purchase account has to become
  // Purchases. The sales account picked by hand stays, and a later change to Tracked still moves
  // the purchase account along.
  await shows('purchaseAccount', 'Purchases');
  await shows('salesAccount', 'Sales Returns');
  await pick('productType', 'Tracked');
  await shows('purchaseAccount', 'Goods Received Not Billed');
});

test('a quick save waits for the warehouse that belongs into the form', async () => {
  await signIn(suite, 'unitedKingdom');
  const held = suite.holdNext('inventories/warehouses/search');
  await open();
  // Makes sure that the warehouse request is really under way before saving. Otherwise the save
  // might happen before there is anything to wait for.
  await held.arrived;
  await shows('salesAccount', 'Sales');
  await type('textInputViewProductName', 'Bell');
  await tap(editOrSave);
  held.release();
  // An array in toMatchObject must also agree in length, so this proves that exactly one write was
  // sent, and that it had the warehouse in it.
  await waitFor(() => expect(writes()).toMatchObject([{ body: { name: 'Bell', inventory: { warehouseCode: expect.any(String) } } }]));
});

test('an assembled product is saved with its components and costs', async () => {
  await signIn(suite, 'unitedKingdom');
  await openNew();
  await tap(row('productType'));
  // The third type in the list is the assembled one; the account for finished goods appears only
  // after choosing it, so the next line waits for that.
  fireEvent.click((await screen.findAllByTestId(/^bottomActionsItemAction_/))[2] as HTMLElement);
  await shows('finishedGoodsAccount', 'Finished Goods');
  await tap('addComponentAction');
  await arrivesAt('SearchItemScreen');
  act(() => {
    paramsOf('SearchItemScreen').callback?.({ productId: 'P1', name: 'Pot' } as never);
    navigationRef.goBack();
  });
  await type('textInputViewComponentQuantity0', '2.5');
  // Adds two rows for costs, of which only the second is filled in. The body must hold just that
  // one, with 12 for Labour, next to the component with its quantity of 2.5.
  await tap('addCostAction', 'addCostAction');
  await type('textInputViewCostName1', 'Labour');
  await type('textInputViewCostAmount1', '12');
  fireEvent.click(screen.getByRole('button', { name: 'Delete' }));
  await tap(editOrSave);
  await waitFor(() => expect(writes()).toHaveLength(1));
  expect(writes()[0]?.body).toMatchObject({
    bomProductsConfiguration: [{ productCode: 'P1', itemName: 'Pot', quantity: '2.5' }],
    bomAddCostConfiguration: [{ label: 'Labour', price: '12' }],
  });
});

test('tracked opening stock leads to its batches, and the opener is told only after them', async () => {
  await signIn(suite, 'unitedKingdom');
  const onAddProduct = vi.fn();
  await openNew({ onAddProduct });
  await type('textInputViewOpeningQuantity', '2');
  fireEvent.click(screen.getByRole('switch', { name: /Track batches/ }));
  await tap(editOrSave);
  await arrivesAt('AddAdvancedTrackingScreen');
  const { product, advancedTracking, callBack } = paramsOf('AddAdvancedTrackingScreen');
  // The product has been saved by now, but the opener hasn't heard of it. Only the callback of the
  // tracking screen tells it, exactly once.
  expect([advancedTracking, onAddProduct.mock.calls.length]).toEqual(['BATCH', 0]);
  act(() => callBack(product));
  expect(onAddProduct).toHaveBeenCalledOnce();
});

test('tracking is refused while another warehouse holds some of the stock, whose serials or batches nobody could record', async () => {
  const product = await read('Gift Carton');
  const ledger = new Ledger(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0);
  // Puts 2 pieces into a second warehouse directly in the ledger, which the product read above
  // knows nothing about. The refusal must therefore come from asking the server for the stock.
  ledger.put(product.productId, { warehouseCode: 'WH-2' }, 2);
  await open({ viewType: 'VIEW', product });
  await tap(editOrSave);
  fireEvent.click(screen.getByRole('switch', { name: /Track batches/ }));
  // Tracking can begin from its own row or by saving, and both go through the same check. Each
  // must be refused, without leaving the form or writing anything.
  for (const way of ['goToTrackingSelectTextAction', editOrSave]) {
    await tapAgain(way);
    expect(await readAlert()).toMatch(/some in Bengaluru Store Room\. Transfer it/);
  }
  expect([topRoute(), writes()]).toEqual(['ProductDetailScreen', []]);

  // With the 2 pieces gone from the other warehouse the same save passes, and the stock in hand
  // leads on to the tracking screen.
  ledger.take(product.productId, { warehouseCode: 'WH-2' }, 2);
  await tapAgain(editOrSave);
  await arrivesAt('AddAdvancedTrackingScreen');
});

test('a stocked product is renamed also while the warehouses can’t be read', async () => {
  const product = await read('Munnar Green Tea 100 g');
  suite.failNext('inventories/warehouses/search', { status: 500, body: { message: 'Not now.' } }, 99);
  await open({ viewType: 'VIEW', product });
  await tap(editOrSave);
  await type('textInputViewProductName', 'Munnar Green');
  await tapAgain(editOrSave);
  const { warehouseCode } = product.inventory ?? {};
  // With no list of warehouses to choose from, the code must come from the product itself. Losing
  // it would move or drop the stock's place on a mere change of name.
  await waitFor(() => expect(writes()).toMatchObject([{ body: { name: 'Munnar Green', inventory: { warehouseCode } } }]));
});

test('an edit keeps a unit and a warehouse that are no longer active, and the places', async () => {
  const name = 'Munnar Green Tea 100 g';
  const { id, inventory: stock } = await read(name);
  const inventory = { ...stock, warehouseCode: 'CLOSED' };
  // Changes the server's record to a unit and a warehouse that the lists don't offer. The product
  // is read again afterwards, because the first copy still has the old values.
  Object.assign(productsOf(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0).find(id) ?? {}, { stockUom: 977, inventory });
  await open({ viewType: 'VIEW', product: await read(name) });
  await shows('unit', 'UNIT');
  await tap(editOrSave);
  await type('textInputViewProductName', 'Munnar Green');
  expect(screen.getByRole<HTMLInputElement>('switch', { name: /Track batches/ }).disabled).toBe(true);
  await tapAgain(editOrSave);
  await waitFor(() => expect(writes()).toHaveLength(1));
  const { rowCode, rackCode } = inventory;
  // Guards the comparison below: without a row on record it would say nothing about whether the
  // places are kept.
  expect(rowCode).toBeTruthy();
  expect(writes()[0]?.body).toMatchObject({
    name: 'Munnar Green',
    stockUom: 977,
    advancedTracking: 'BATCH',
    inventory: { warehouseCode: 'CLOSED', rowCode, rackCode },
  });
});

test('a look at the places keeps them, another warehouse clears them, and a removed picture goes with the save', async () => {
  await open({ viewType: 'VIEW', product: await read('Munnar Green Tea 100 g') });
  await waitFor(() => expect(shown('rowRackBinSelectTextValueText')).toMatch(/^Row ., Rack \d$/));
  const places = shown('rowRackBinSelectTextValueText');
  await tap(editOrSave, row('rowRackBin'));
  await screen.findByText('Select Row');
  await tap(back);
  await arrivesAt('ProductDetailScreen');
  expect(shown('rowRackBinSelectTextValueText')).toBe(places);
  await tap('productBannerDelete');
  await pick('warehouse', 'Bengaluru Store Room');
  // Rows and racks belong to one warehouse, so after the move to WH-2 they must be sent as null
  // and not simply be left out.
  expect((await saved(tapAgain)).inventory).toMatchObject({ warehouseCode: 'WH-2', rowCode: null, rackCode: null });
  // The picture was marked for deletion before the save. A single DELETE shows that the mark was
  // carried out once, and it is looked for in all requests because writes covers only products.
  expect(suite.seen.filter(({ method }) => method === 'DELETE')).toHaveLength(1);
});

test('after a failed upload the list shows the product, and saving again makes no second one', async () => {
  const form = { ...productToForm(await read('Local Delivery'), countries.in), name: 'Courier' };
  const close = vi.fn();
  const callback = vi.fn();
  // The presenter runs without its screen here. The view is a stub, so close can be counted.
  const presenter = new ProductDetailPresenter({ close, openTracking() {}, openEditor() {} }, { viewType: 'CREATE', callback }, countries.in);
  render(<AlertHost />);
  presenter.setLocalImage({ uri: 'data:image/png;base64,AAAA', fileName: 'a.png', fileSize: 3, width: 1, height: 1 });
  suite.failNext(/attachment\/upload/, { status: 422, body: { message: 'Too large.' } });

  await act(() => presenter.saveProduct(form, { code: '', source: 'default' }));
  expect(await readAlert()).toMatch('Too large.');
  expect(close).not.toHaveBeenCalled();
  // The product exists after the first save, although its picture failed. The opener is told so
  // that its list can show it, but the form stays open for another try.
  expect(callback).toHaveBeenCalledOnce();
  await act(() => presenter.saveProduct(form, { code: '', source: 'default' }));
  // The second save finds the answer kept by the first and sends a PUT. A second POST would mean a
  // duplicate product.
  expect(writes().map(({ method }) => method)).toEqual(['POST', 'PUT']);
  expect(close).toHaveBeenCalledOnce();
});

test('a product in use is not deleted, but can be de-listed', async () => {
  const [product, callback] = [await read('Masala Chai Blend 250 g'), vi.fn()];
  await open({ viewType: 'VIEW', product, callback });
  await tap('productDetailScreenActionsHeaderRightButton2Action', 'Yes');
  await screen.findByText(/can’t be deleted/);
  await tap('OK', editOrSave, 'deListProductAction');
  await arrivesAt('Opener');
  expect(writes().at(-1)).toMatchObject({ path: expect.stringContaining('activate?status=false'), body: [product.productId] });
  // The refused deletion must not tell the opener anything, so the one call comes from the
  // de-listing.
  expect(callback).toHaveBeenCalledOnce();
});

test('a quotation starts with one of a product that is only sold', async () => {
  await open({ viewType: 'VIEW', product: await read('Tea Tasting Session') });
  await tap('productDetailScreenActionsHeaderRightButton3Action');
  expect(await screen.findAllByTestId(/^bottomActionsItemAction_/)).toHaveLength(3);
  await tap('Quotation');
  await arrivesAt('AddDocumentScreen');
  // The line is taxed as one between states, so the whole tax stands in igstAmount: 18% of 750 is
  // 135.
  expect(paramsOf('AddDocumentScreen')).toMatchObject({ type: '01-001', document: { quotationItemDtoList: [{ unitPrice: 750, igstAmount: 135 }] } });
});

test('who may only look gets no button to change anything', async () => {
  const product = await read('Wild Honey 250 g');
  // The product was read under the Indian sign-in; the auditor signs in only afterwards, and so
  // opens a record that is already loaded.
  await signIn(suite, 'auditor');
  await open({ viewType: 'VIEW', product });
  await shows('unit', 'UNIT');
  // Waits until the page is complete, since missing buttons prove nothing while it is still
  // loading.
  await screen.findByTestId('productBannerPicture');
  expect(screen.queryAllByTestId(/ActionsHeaderRightButton/)).toEqual([]);
});
