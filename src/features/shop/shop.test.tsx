/*
 * Runs the shop's real screens in a navigation stack against a simulated service, from sign-in to
 * what the user sees and what was sent. `openTab` signs a demo person in and draws the shop's tab;
 * the short helpers then tap, type and wait. The suite can hold or refuse the next answers of a
 * request, which is how late and failed ones are staged. `ShopDataManager` is shared by the tests,
 * so it is emptied after each.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import type { DemoPersonName } from '../../../suite/demo/demo';
import { shopOf } from '../../../suite/services/shop';
import { pause } from '../../../suite/steps';
import { signIn, useSuite } from '../../../suite/testing';
import type { ShopProduct } from './data/records';
import { ShopDataManager } from './data/ShopDataManager';
import { ShopProductRepository } from './data/ShopRepositories';
import { ShopTabPage } from './landing/ShopTabPage';
import { shopScreens } from './routes';

// Ahead of the tests, whose time would otherwise run while the screens are compiled.
await Promise.all(Object.values(shopScreens).map(({ load }) => load?.()));
const { suite } = useSuite();
// The manager outlives the drawn screens. Setting the length empties the arrays in place, so
// whoever holds one sees it empty too.
afterEach(() => {
  ShopDataManager.clearAll();
  ShopDataManager.cartProducts.length = 0;
  ShopDataManager.wishlistProducts.length = 0;
  ShopDataManager.tenantCreationCallback = undefined;
});

/**
 * The suite knows a request by its method and path; these names serve for counting, holding and
 * refusing.
 */
const SEARCH = 'POST v1/ws/shop/products/search';
const SAVE = 'POST v1/shop/products';
const UPLOAD = 'POST v1/attachment/chat/upload';
/**
 * The message is shown to the user as it is, so finding "Not today." proves that the refusal was
 * told.
 */
const refusal = { status: 422, body: { message: 'Not today.' } };

/**
 * `before` runs after the sign-in and ahead of the first render, so a failure planned there
 * strikes the tab's very first requests.
 */
async function openTab(person: DemoPersonName, before?: () => void) {
  await signIn(suite, person);
  before?.();
  // The library offers two pictures at once, which is why a new product ends up with two.
  window.simulatedDevice = { country: 'IN', picture: ['data:image/png,100x100', 'data:image/png,200x200'] };
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack first="Home" screens={{ Home: ShopTabPage, ...shopScreens }} />
      <AlertHost />
    </NavigationContainer>,
  );
}

/**
 * Screens further down the stack may still be drawn, so the last match is taken: it belongs to the
 * one opened last.
 */
const see = async (text: string) => (await screen.findAllByText(text)).at(-1) as HTMLElement;
const find = async (id: string) => (await screen.findAllByTestId(id)).at(-1) as HTMLElement;
const tap = async (id: string) => fireEvent.click(await find(id));
const press = async (text: string) => fireEvent.click(await see(text));
const type = async (id: string, value: string) => fireEvent.change(await find(id), { target: { value } });
const until = (check: () => unknown) => waitFor(check);
const bodies = (request: Parameters<typeof suite.sent>[0]) => suite.sent(request).map(({ body }) => body as { product: ShopProduct });
/**
 * Asks through the app's own repository, so it counts as a search and can use up a planned
 * refusal. Despite the cast it gives undefined when nothing matches. Some tests call it just to
 * let earlier answers be handled first.
 */
const productNamed = async (phrase: string) => (await new ShopProductRepository().getProductListData({ by: { phrase } })).data?.content[0] as ShopProduct;

// The answer for the listed shelf is held back until the de-listed one is on view, and must not
// replace it when it comes.
test('the region filters the store but not the own shop, whose shelves ignore a late answer', async () => {
  await openTab('india');
  await see('Festival Tea Chest');
  // Compared as text, so the order of the fields counts as well.
  expect(JSON.stringify(bodies(SEARCH)[0])).toBe('{"page":0,"limit":30,"countries":["IN"],"phrase":""}');
  const late = suite.holdNext(SEARCH);
  await tap('myShop');
  // The request has to be at the service before the shelf is changed; otherwise there would be no
  // late answer.
  await late.arrived;
  await press('De-listed');
  await see('Monsoon Blend');
  late.release();
  // One more round trip gives the released answer time to arrive, so the check after it means
  // something.
  await act(() => productNamed(''));
  await see('Listings (1)');
  // The store's two searches come first, so the third and the fourth are those of the shop.
  // Neither names a country, and just the second shelf sends `listed`.
  expect(bodies(SEARCH).slice(2, 4)).toEqual([
    { page: 0, limit: 30, merchants: [5] },
    { page: 0, limit: 30, listed: [false], merchants: [5] },
  ]);
});

test('the store keeps its products when they cannot be brought up to date', async () => {
  await openTab('india');
  await see('Festival Tea Chest');
  // The first visit draws the page anew.
  act(() => ShopDataManager.fireLandingPageRefreshCallback());
  // Lets the searches of that first visit finish, so that the count below starts from rest.
  await act(() => productNamed(''));
  const asked = suite.sent(SEARCH).length;
  // Two refusals, one for each product list of the store.
  suite.failNext(SEARCH, refusal, 2);
  act(() => ShopDataManager.fireLandingPageRefreshCallback());
  // Both refusals must be used up before the next line, whose own search would otherwise take one.
  await until(() => expect(suite.sent(SEARCH)).toHaveLength(asked + 2));
  await act(() => productNamed(''));
  await see('Festival Tea Chest');
  expect(screen.queryByText('There are no products here.')).toBeNull();
});

test('a store that could not be loaded offers to try again, and its categories are asked for at each visit until they are there', async () => {
  const categories = 'GET v1/ws/shop/categories';
  // The two searches are refused once each, while the categories go on being refused well into the
  // test.
  await openTab('india', () => {
    suite.failNext(SEARCH, refusal, 2);
    suite.failNext(categories, refusal, 5);
  });
  await see('Not today.');
  await press('OK');
  // One button for each product list and one for the categories.
  expect(screen.getAllByTestId('tryAgain')).toHaveLength(3);
  expect(screen.queryByText('There are no products here.')).toBeNull();
  // A single tap asks for everything again. The product lists arrive, the categories are refused
  // once more, and so one button is left.
  await tap('tryAgain');
  await see('Not today.');
  await press('OK');
  await see('Festival Tea Chest');
  expect(screen.getAllByTestId('tryAgain')).toHaveLength(1);
  // The form's choice of category makes its own attempt, and its button gets the categories at
  // last.
  act(() => openRoute('SaveShopProductStack', {}));
  await tap('categorySelectTextAction');
  await see('Not today.');
  await press('OK');
  await tap('tryAgain');
  await see('Tea & Coffee');
  // From here on the categories are known, so another visit must not add to this count.
  const asked = suite.sent(categories).length;
  act(() => ShopDataManager.fireLandingPageRefreshCallback());
  await act(() => productNamed(''));
  expect(suite.sent(categories)).toHaveLength(asked);
});

test('a failed search is told and keeps its rows; an emptied field drops them', async () => {
  await openTab('unitedKingdom');
  act(() => openRoute('ProductSearchPage'));
  await type('searchBar', 'pepper');
  await see('Black Pepper 250 g');
  // Planned after the first search has shown its rows, so that it strikes the search for "fern".
  suite.failNext(SEARCH, refusal);
  await type('searchBar', 'fern');
  await see('Not today.');
  await see('Black Pepper 250 g');
  // Unlike the failure, an emptied field does away with the rows.
  await type('searchBar', '');
  await see('Type to search');
});

test('an edit keeps the categories, the currency and the sixth picture', async () => {
  // Gives the first stored product a currency of its own before the tab opens, so that the check
  // at the end shows whether the edit kept it.
  await openTab('india', () => Object.assign(shopOf(suite.records).products.rows[0] ?? {}, { currency: 'USD' }));
  await find('myShop');
  const product = await productNamed('Festival');
  const refreshProduct = vi.fn();
  act(() => openRoute('SaveShopProductStack', { product, refreshProduct }));
  // Several cells have a `clear` button, so the search is limited to the second cell.
  fireEvent.click(within(await find('pictures_1')).getByTestId('clear'));
  // Without a price the save stops at a message, and the form stays open for a second try.
  await type('textInputViewPrice', '');
  await press('Save');
  await see('Please enter a price for the product.');
  await press('OK');
  await type('textInputViewPrice', '20');
  await press('Save');
  // The callback tells that the save is through; reading the product earlier could give the old
  // one.
  await until(() => expect(refreshProduct).toHaveBeenCalled());
  const saved = await productNamed('Festival');
  // The form shows just the first category, yet both must come back.
  expect(saved).toMatchObject({ id: product.id, salesPrice: 20, currency: 'USD', categoryCodes: ['GIFTS', 'DRINKS'], dimensions: product.dimensions });
  // The picture at place 1 is gone and the rest are the same, also the sixth, for which the strip
  // of five has no cell.
  expect(saved.images).toEqual(product.images?.filter((_, place) => place !== 1));
});

/** A new product with a picture, as far as its save. */
async function writeKulhad() {
  await openTab('india');
  await find('myShop');
  act(() => openRoute('SaveShopProductStack', {}));
  await tap('pictures_0');
  await press('Choose from the library');
  // The `clear` button appears with the picture, so this waits until the pick has reached the
  // strip.
  await find('clear');
  await type('textInputViewProductName', 'Kulhad');
  await type('textInputViewPrice', '90');
}

test('a refused save and a failed upload are told, and saving again makes no second product', async () => {
  await writeKulhad();
  suite.failNext(SAVE, refusal);
  await press('Save');
  await see('Not today.');
  await press('OK');

  // Holding the first upload gives the test a moment between the two pictures.
  const first = suite.holdNext(UPLOAD);
  await press('Save');
  await first.arrived;
  // The first upload has already arrived, so this refusal strikes the second one.
  suite.failNext(UPLOAD, refusal);
  first.release();
  await see('Image update failed');
  await press('OK');
  await press('Save');
  // The form closes after a complete save, and its button goes with it.
  await until(() => expect(screen.queryByText('Save')).toBeNull());
  expect(shopOf(suite.records).products.rows.filter(({ name }) => name === 'Kulhad')).toHaveLength(1);
  // The first picture went once and the second twice: 1 + 2 = 3. The picture that got through is
  // not sent again.
  expect(suite.sent(UPLOAD)).toHaveLength(3);
  expect((await productNamed('Kulhad')).images).toHaveLength(2);
});

test.each(['none' as const, { status: 500 }])('a seller whose shop could not be loaded (%j) is not offered a new one', async (failure) => {
  await openTab('india', () => suite.failNext('GET v1/shop/merchants', failure));
  // The failure has to be used up by the tab itself, so that the tap's own attempt gets through.
  await until(() => expect(suite.sent('GET v1/shop/merchants')).toHaveLength(1));
  await tap('startSelling');
  await see('Listings (4)');
  // `process` is the button that creates a shop, and it must not be offered to somebody who has
  // one.
  expect(screen.queryByTestId('process')).toBeNull();
});

test('the first shop of somebody without an organisation moves the session into the new one', async () => {
  const reloadHome = vi.fn();
  // Set ahead of the sign-in; the clean-up after each test takes it away again.
  ShopDataManager.setTenantCreationCallback(reloadHome);
  await openTab('unverified');
  await tap('startSelling');
  await type('textInputViewShopName', 'Lena’s');
  await tap('process');
  await find('addFirstProduct');
  expect(bodies('PUT v1/shop/merchants')).toEqual([{ name: 'Lena’s', businessType: '', country: 'IN' }]);
  // The session must now stand in the organisation that was made along with the shop.
  expect(TokenManager.shared().getSelectedTenant()?.name).toBe('Lena’s');
  expect(reloadHome).toHaveBeenCalledOnce();
  expect(ShopDataManager.getInstance().isShopCreated()).toBe(true);
});

test('a first shop counts as created although no organisation is listed', async () => {
  await openTab('unverified');
  await tap('startSelling');
  await type('textInputViewShopName', 'Lena’s');
  // The means for failures serves here for a successful but empty list, nine times over, so
  // repeated questions get the same answer.
  suite.failNext('GET v1/users/tenants', { status: 200, body: [] }, 9);
  await tap('process');
  await find('addFirstProduct');
  // With no organisation listed there is none to switch to, and the shop still counts as created.
  expect(suite.sent('POST v1/users/switchtenant')).toEqual([]);
  expect(ShopDataManager.getInstance().isShopCreated()).toBe(true);
});

test('a new logo and banner reach the shop, and a refused one is told', async () => {
  await openTab('india');
  await tap('myShop');
  await see('Listings (4)');
  // Reads the merchant from the service through one of its products, so the checks see what was
  // stored and not what the page shows ahead of it.
  const stored = async () => (await productNamed('Festival')).merchantDetails;
  const before = await stored();
  await tap('merchantIcon');
  // The upload runs in the background, so the service is asked again until the logo differs.
  await until(async () => expect((await stored())?.icon).not.toBe(before?.icon));
  // The logo's upload must leave the banner alone.
  expect((await stored())?.banner).toBe(before?.banner);
  await tap('merchantBanner');
  await until(async () => expect((await stored())?.banner).not.toBe(before?.banner));
  // The merchant's number 5 is sent as text.
  expect(bodies('POST v1/ws/attachment/upload')).toMatchObject([
    { entityId: '5', entityName: 'SHOP_MERCHANT_LOGO' },
    { entityId: '5', entityName: 'SHOP_MERCHANT_BANNER' },
  ]);

  suite.failNext('POST v1/ws/attachment/upload', refusal);
  await pause();
  await tap('merchantIcon');
  await see('Not today.');
});

test.each([
  ['SHOPPING_CART', ['products_1']],
  ['WISHLIST', ['products_2']],
] as const)('the list page shows the %s from memory', async (list, cells) => {
  await openTab('unitedKingdom');
  ShopDataManager.addProductToCart({ id: 1, name: 'Tea' });
  // Adding to the wishlist raises a message on the screen, so it needs `act`; the message is
  // closed before the list opens.
  act(() => ShopDataManager.addProductToWishlist({ id: 2, name: 'Cup' }));
  await see('Product added to wishlist');
  await press('OK');
  act(() => openRoute('ProductListPage', { list: { type: list } }));
  await find(cells[0]);
  // The whole list is compared, so a product of the other list would be noticed.
  expect(screen.getAllByTestId(/^products_/).map(({ dataset }) => dataset.testid)).toEqual(cells);
  expect(suite.sent(SEARCH)).toEqual([]);
});

test('the next user does not inherit the shop of one whose session has timed out', async () => {
  await openTab('india');
  await find('myShop');
  // Takes the screens down without signing out, so the manager still holds the first user's shop
  // when the next one signs in.
  cleanup();
  await openTab('unitedKingdom');
  expect(ShopDataManager.getInstance().isShopCreated()).toBe(false);
  await find('startSelling');
});

test('the tab starts afresh when it is visited from another organisation', async () => {
  await openTab('india');
  await find('myShop');
  // Opens a session for the same person in her second organisation and stores it while the tab is
  // still drawn.
  const asha = suite.sessions.called('asha@chai.example');
  await saveTokens(suite.sessions.open(asha, asha.memberships[1]?.tenantId));
  // The manager must notice the change by itself, before the tab is visited again.
  expect(ShopDataManager.getInstance().isShopCreated()).toBe(false);
  act(ShopDataManager.fireLandingPageRefreshCallback);
  await find('startSelling');
});

test('the details of the shop: a bad address sends nothing, and a number keeps its plus', async () => {
  await openTab('india');
  await find('myShop');
  const callback = vi.fn();
  act(() => openRoute('ShopSettingsPage', { callback }));
  // An address that stops after the at sign is refused by the form itself.
  await type('textInputViewEmail', 'shop@');
  await tap('check-circle');
  await see('This is not a valid email address');
  await press('OK');
  await type('textInputViewEmail', '');
  await type('textInputViewMobile', '+91 484');
  await pause();
  await tap('check-circle');
  await see('Updated');
  await press('OK');
  await until(() => expect(callback).toHaveBeenCalled());
  // One body in all: the bad address sent nothing. The emptied address is sent as an empty text,
  // and the number with its plus.
  expect(bodies('POST v1/shop/merchants')).toMatchObject([{ name: 'Malabar Chai House', contact_phone: '+91 484', contact_email: '', country: 'IN' }]);
});

test('an administrator deletes a product', async () => {
  await openTab('bookkeeper');
  const product = await productNamed('Mower');
  const callback = vi.fn();
  // Opened directly with the product, as a list would do; the callback stands for that list's
  // refresh.
  act(() => openRoute('ProductDetailsPage', { product, callback }));
  await tap('delete');
  await press('Yes');
  await until(() => expect(callback).toHaveBeenCalled());
  // The product has to be gone from the service too, not just from the screen.
  expect(await productNamed('Mower')).toBeUndefined();
});

test('the cart counts every tap, never below one, and tells when it is empty', async () => {
  await openTab('unitedKingdom');
  ShopDataManager.addProductToCart({ id: 1, name: 'Tea', salesPrice: 600.25 });
  act(() => openRoute('ShoppingCartPage'));
  // The signs are pressed one by one. The minus leaves the count at 1 and the two pluses make it
  // 3, so the total is 3 x 600.25 = 1800.75.
  for (const step of '-++') await press(step);
  await see('S$ 1800.75');
  await press('Delete');
  await see('No products');
});
