/*
 * Drives the product list screen through real navigation, with requests answered by the shared
 * suite, and checks what a user sees along with the requests sent. Tests sign in first, then
 * render, then tap, search or scan. They hold, fail or lose chosen answers to fix the order in
 * which things arrive. The form and the scanner are blank screens, so a test takes the route's
 * params and calls the callback itself, as those screens would. Counts rest on the demo records:
 * 23 listed and 2 de-listed products for the default person.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { readAlert, tap } from '@/../suite/steps';
import { navigationRef } from '@/core/navigation/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import type { DemoPersonName } from '../../../../suite/demo/demo';
import { productNamed } from '../../../../suite/demo/products';
import { productsOf } from '../../../../suite/engines/products';
import { signIn, useSuite } from '../../../../suite/testing';
import { ProductRepository } from '../data/ProductRepository';
import { ProductReportScreen } from '../salesReport/ProductReportScreen';
import { ProductDashboardPage } from './ProductDashboardPage';

const { suite } = useSuite();
/**
 * The method and path by which the suite picks the request to hold. Both segments and the search
 * use it, so the next one sent is the one held.
 */
const list = 'GET v1/products/in';
/**
 * Draws nothing: the tests need only the route's name and its params.
 */
const Elsewhere = () => null;

function show() {
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack
        screens={{ ProductDashboardPage, ProductReportScreen, ProductDetailScreen: Elsewhere, BarcodeScannerScreen: Elsewhere }}
        first="ProductDashboardPage"
      />
      <AlertHost />
    </NavigationContainer>,
  );
}

/**
 * Signing in comes first, as the list asks for its first page as soon as it opens.
 */
async function open(person: DemoPersonName = 'india') {
  await signIn(suite, person);
  show();
}

/** Goes back from the screen that the list has opened, and answers what it was given. */
async function opened<Name extends 'ProductDetailScreen' | 'BarcodeScannerScreen'>(name: Name) {
  // The form opens only after the product has been fetched, hence the wait. The params are read
  // before going back, because afterwards the current route is the list again.
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(name));
  const params = navigationRef.getCurrentRoute()?.params as RouteParams<Name>;
  act(() => navigationRef.goBack());
  return params;
}

/**
 * A function, since the tenant is known only after the sign-in.
 */
const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;
/**
 * Sets the whole text in one change, so one call stands for one finished text.
 */
const search = (value: string) => fireEvent.change(screen.getByTestId('searchBar'), { target: { value } });
/** The list asks for the next one when it likes. */
const firstPages = () => suite.seen.filter(({ path }) => /page=0.*query=active=/.test(path));

/**
 * The scan button is part of the search bar, so the search is opened first. The text is handed
 * over after the return to the list.
 */
async function scan(text: string) {
  await tap('actionsHeaderRightButton2Action', 'productListScanAction');
  const { onBarcodeRead } = await opened('BarcodeScannerScreen');
  act(() => onBarcodeRead(text));
}

// The first request is held before the screen is drawn, so the listed segment is still waiting
// when the other is chosen. Coming back must join that request and not send another. Two segments
// therefore make two first pages, however often they are switched.
test('each segment is loaded once, also when the other is chosen before it has answered', async () => {
  await signIn(suite, 'india');
  const held = suite.holdNext(list);
  show();
  await waitFor(() => expect(firstPages()).toHaveLength(1));
  await tap('segment_1', 'Rose Petal Chai 100 g');
  await screen.findByText(/List it again first/);
  held.release();
  await tap('OK', 'segment_0');
  await screen.findByText('Listed products (23)');
  await tap('segment_1');
  screen.getByText('De-listed products (2)');
  expect(firstPages()).toHaveLength(2);
});

// The first visit fills the cache. The second draws from it while the fresh answer is held, and
// ticks are made on those cached rows.
test('what is ticked on the cached copy stays ticked, survives a failure, and moves to the other segment', async () => {
  await open();
  await screen.findByText('Listed products (23)');
  cleanup();
  const held = suite.holdNext(list);
  // The new name shows when the fresh answer has replaced the cached row.
  productNamed(suite.records, tenantId(), 'Sulaimani Blend 250 g').name = 'Sulaimani';
  show();
  // The last product is tapped twice, which ticks and unticks it, so two of the three stay
  // selected.
  await tap('De-list', 'Munnar Green Tea 100 g', 'Sulaimani Blend 250 g', 'Masala Chai Blend 250 g', 'Masala Chai Blend 250 g');
  held.release();
  await screen.findByText('Sulaimani');
  expect(screen.getByTestId('productList_P-0023').getAttribute('aria-selected')).toBe('true');

  // Only the first attempt fails. The second tap works without ticking again, because a failed
  // move leaves the selection alone. Two moved products turn 23 and 2 into 21 and 4.
  suite.failNext('PUT v1/products/in/activate', { status: 500 });
  await tap('De-list products');
  await readAlert();
  await tap('De-list products');
  await screen.findByText('Listed products (21)');
  // Index 1 is the second attempt. The ids stand in the order in which they were ticked.
  expect(suite.sent('PUT v1/products/in/activate')[1]).toMatchObject({ path: expect.stringMatching(/status=false$/), body: ['PRD00021', 'PRD00023'] });
  await tap('segment_1');
  await screen.findByText('De-listed products (4)');
});

// The move takes effect although its answer never arrives, so the count falls to 22 behind an
// error. The id is still in the presenter's selection, but the page counts only ticked ids that
// have a row, and so the bar goes.
test('what a move with a lost answer has taken from the list is no longer selected', async () => {
  await open();
  await tap('De-list', 'Munnar Green Tea 100 g');
  suite.failNext('PUT v1/products/in/activate', 'lost');
  await tap('De-list products');
  await readAlert();
  await screen.findByText('Listed products (22)');
  expect(screen.queryByText(/^Selected/)).toBeNull();
});

test('after a save the list shows the product anew and keeps its place', async () => {
  await open();
  await screen.findByText('Listed products (23)');
  // Kept to compare identity at the end: the same element means that the list was updated in place
  // and not built anew, which would lose the scroll position.
  const shown = screen.getByTestId('productList');
  await tap('Munnar Green Tea 100 g');
  const { callback } = await opened('ProductDetailScreen');
  // Changes the record directly, in place of the form's save. The callback then makes the list
  // load again.
  productNamed(suite.records, tenantId(), 'Munnar Green Tea 100 g').name = 'Munnar Green Tea 200 g';
  act(() => callback?.());
  await screen.findByText('Munnar Green Tea 200 g');
  expect(screen.getByTestId('productList')).toBe(shown);
});

// The words are typed in another order than in the name, and still find it.
test('a search finds words that don’t follow each other, or nothing where the service gives no large page', async () => {
  await open();
  await tap('actionsHeaderRightButton2Action');
  search('tea munnar');
  await screen.findByText('Munnar Green Tea 100 g');
  screen.getByText('Search results (1)');
  // With the request for 500 rows refused, the same kind of search must end in the plain message
  // for no hits, without an alert.
  suite.failNext(/limit=500/, { status: 400 });
  search('green munnar');
  await screen.findByText('No product matches your search.');
  expect(screen.queryByRole('alertdialog')).toBeNull();
});

test('only the newest search counts, and a change made from its hits reaches both segments', async () => {
  await open();
  // Visits both segments so that both hold rows from before the change. Otherwise the counts at
  // the end would be right merely because of a first load.
  await tap('segment_1', 'segment_0');
  await screen.findByText('Listed products (23)');
  await tap('actionsHeaderRightButton2Action');
  const held = suite.holdNext(list);
  search('coffee');
  // Waits until the first search has really been sent. A second text typed sooner would replace it
  // during the typing delay, and the hold would catch the wrong request.
  await waitFor(() => expect(firstPages().at(-1)?.path).toContain('search=coffee'));
  search('munnar');
  await screen.findByText('Munnar Green Tea 100 g');
  held.release();

  await tap('Munnar Green Tea 100 g');
  const { product, callback } = await opened('ProductDetailScreen');
  // The tax name shows that the form gets the product fetched in full.
  expect(product).toMatchObject({ productId: 'PRD00021', salesTaxName: 'GST 5%' });
  expect(screen.queryByText(/Filter Coffee/)).toBeNull();
  // De-lists behind the screen, as the form would. The hits are of listed products, so the
  // reloaded search comes up empty, and the segments go from 23 and 2 to 22 and 3.
  await new ProductRepository().listDelistProduct(false, ['PRD00021']);
  act(() => callback?.());
  await screen.findByText('No product matches your search.');
  await tap('productListSearchCloseAction');
  await screen.findByText('Listed products (22)');
  await tap('segment_1');
  await screen.findByText('De-listed products (3)');
});

test('the device’s back first ends a search or a selection', async () => {
  await open();
  await tap('productListEditAction');
  // Escape plays the part of the device's back.
  const deviceBack = () => fireEvent.keyUp(document.body, { key: 'Escape' });
  deviceBack();
  await waitFor(() => expect(screen.getByTestId('productListEditAction').textContent).not.toBe('Cancel'));
  await tap('actionsHeaderRightButton2Action');
  await screen.findByTestId('searchBar');
  deviceBack();
  await screen.findByText('Listed products (23)');
});

// A scan puts its products straight into the hits. Emptying the field afterwards must clear them.
test('a scan shows the products that carry the code', async () => {
  await open();
  await scan(productNamed(suite.records, tenantId(), 'Wild Honey 250 g').barcode ?? '');
  await screen.findByText('Search results (1)');
  screen.getByText('Wild Honey 250 g');
  search('');
  await screen.findByText('Type to search');
});

test('a scan without a match offers to create the product, which the list then shows', async () => {
  await open();
  await scan('4006381333931');
  await tap('Yes');
  // The callback is split off so that the rest can be compared exactly.
  const { callback, ...given } = await opened('ProductDetailScreen');
  expect(given).toEqual({ viewType: 'CREATE', barcode: '4006381333931' });
  // The scanned code is cleared from the search before the form opens, so it is not waiting there
  // on return.
  expect(screen.getByTestId<HTMLInputElement>('searchBar').value).toBe('');
  await new ProductRepository().createProduct({ request: { name: 'Samovar', type: 'NONTRACKED' } });
  act(() => callback?.());
  await tap('productListSearchCloseAction');
  await screen.findByText('Listed products (24)');
});

// Without the right to create, the code stays in the search and the message for no hits is all
// that appears.
test('a scan without a match offers nothing to somebody who may only look', async () => {
  await open('auditor');
  await scan('4006381333931');
  await screen.findByText('No product matches your search.');
  expect(screen.queryByRole('alertdialog')).toBeNull();
});

// Both segments answer empty here, which is what brings up the offer in place of the list.
test('an organisation without products is offered its first, and then sees the list', async () => {
  await open('bookkeeper');
  await tap('Create a product');
  const { callback } = await opened('ProductDetailScreen');
  await new ProductRepository().createProduct({ request: { name: 'Payroll', type: 'NONTRACKED' } });
  act(() => callback?.());
  await screen.findByText('NON TRACKED');
});

test('with only de-listed products the list stays, so that they can be listed again', async () => {
  await signIn(suite, 'india');
  // De-lists everything before the first load, which makes 23 + 2 = 25 de-listed and none listed.
  for (const product of productsOf(suite.records, tenantId()).rows) product.active = false;
  show();
  // The second request comes without a tap: an empty listed segment asks for the other, to tell
  // this case from having no products. Choosing that segment later needs no third.
  await waitFor(() => expect(firstPages()).toHaveLength(2));
  await screen.findByText('There are no products here.');
  await tap('segment_1');
  screen.getByText('De-listed products (25)');
  expect(firstPages()).toHaveLength(2);
});

// Adding and de-listing hang on separate rights, and this person has neither.
test('who may only look can neither add nor de-list', async () => {
  await open('auditor');
  await screen.findByText('Listed products (23)');
  expect([screen.queryByTestId('actionsHeaderRightButtonAction'), screen.queryByText('De-list')]).toEqual([null, null]);
});

// The report sends two requests for each period. One of the year's is held, then released after
// the month has been chosen, and must be dropped.
test("the year's late figures never stand under the month's title, and one failed measure leaves the other", async () => {
  await open();
  const report = 'GET v1/invoices/sales/in/report/top-products';
  const sold = (name: string) => ({ status: 200, body: [{ name, sale: 500, volume: 500 }] });
  // Despite its name, the call also serves to set a successful answer, here for both of the year's
  // requests.
  suite.failNext(report, sold('Of the year'), 2);
  const held = suite.holdNext(report);
  await tap('actionsHeaderRightButton3Action');
  await screen.findByText('Of the year');

  // One answer for each of the month's two requests: the first has figures, the second fails.
  suite.failNext(report, sold('Of the month'));
  suite.failNext(report, { status: 500, body: { message: 'Not now.' } });
  await tap('Current Month');
  await screen.findByText('Not now.');
  held.release();
  await screen.findByText('Of the month');
  screen.getByText('Monthly Sales (₹)');
  screen.getByText('No chart data available.');
  expect(screen.queryByText('Of the year')).toBeNull();
  // Two requests for the year, then two for the month: nothing was asked twice.
  expect(suite.sent(report).map(({ path }) => path.endsWith('tenure=MONTH'))).toEqual([false, false, true, true]);
});
