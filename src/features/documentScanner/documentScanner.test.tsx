/*
 * Drives the scanner through its screens, from the camera over the review to the parameters of the
 * editor, against a simulated server and device. A scanning test plans what the analysis will
 * answer, takes and processes a picture, and then checks what the review shows or hands on. Three
 * tables of cases call the conversion or the choice of a tax rate directly, without a screen. The
 * server's records and the device on the window are shared state, so an answer must be planned
 * before the picture is processed.
 */
import { act, screen, waitFor, within } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type PrintedPage, plannedAnalyses, planPage } from '@/../suite/engines/analysis';
import { productsOf } from '@/../suite/engines/products';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, goOffline, opener, returnsTo, rightButton, shown, tap, tapAgain } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import { otherTotal } from '@/features/documentEditor/data/otherTotal';
import type { LineProduct } from '@/features/documents/data/embeddedRecords';
import type { Paper } from '@/features/documents/data/tables/draftPicture';
import { preferences } from '@/platform/preferences';
import { chargedRate } from './review/chargedRate';
import { convertToPurchaseDocument } from './review/purchaseDocument';
import { documentScannerScreens, scanningScreens } from './routes';

const { suite } = useSuite();
const Neighbour = () => <Text>Neighbour</Text>;
await opener(scanningScreens);
/**
 * The screens around the scanner show only a text, so a test can read the parameters they are
 * opened with without running the editor or the product search.
 */
const open = await opener({ ...documentScannerScreens, LandingScreen: Neighbour, AddDocumentStack: Neighbour, SearchItemScreen: Neighbour });

const analysis = 'POST v1/invoices/analyze-document';
const review = 'DocumentScannerSystemFieldList';
/**
 * The index becomes the last digit, as in 640x480 and 640x482, so photos can be told apart when
 * their order matters.
 */
const photo = (index = 0) => `data:text/plain,640x48${index}`;
/**
 * The argument serves only the type. The parameters are those of whatever screen is in front, so a
 * test must have waited for the right one before it calls this.
 */
const paramsOf = <Name extends RouteName>(_: Name) => navigationRef.getCurrentRoute()?.params as RouteParams<Name>;

// The carton bears 18 %; "Tea" finds several products.
const bill: PrintedPage = {
  above: { 'Bill No': 'B-7', Date: '15 Jan 2026' },
  table: [
    ['Item', 'Qty', 'Rate', 'Amount'],
    ['Tea', '2', '50', '100'],
    ['Gift Cart', '25', '40', '1,000'],
  ],
  below: { 'Sub Total': '1,100', 'Sales Tax': '198', 'Total Due': '1,298' },
};

/**
 * The landing screen is opened first, so that there is a screen beneath the scanner to come home
 * to after saving.
 */
async function takePicture() {
  open('LandingScreen');
  act(() => openRoute('DocumentScannerStack'));
  await tap('camera');
}

/**
 * Ends on the review, where lines may still be searching for their products. A test that needs a
 * product must wait for it with isMatched.
 */
async function scan(page: PrintedPage) {
  planPage(suite.records, page);
  await takePicture();
  await tap('process');
  await returnsTo(review);
}

/**
 * A line offers to change its product only once it has one. Tea, which finds several, still asks
 * to select one, so waiting for it here would fail.
 */
const isMatched = (index: number) => waitFor(() => expect(shown(`scanItem_${index}`)).toContain('Change the product'));

async function openSearch(index: number) {
  const row = await screen.findByTestId(`scanItem_${index}`);
  act(() => within(row).getAllByRole('button')[0]?.click());
  await returnsTo('SearchItemScreen');
}

/**
 * Does what the search screen would do: hands the product to the callback of the line that opened
 * it, then goes back. The callback must be read while the search is still in front.
 */
async function pick(index: number, product: object) {
  await openSearch(index);
  act(() => {
    paramsOf('SearchItemScreen').callback?.(product as never);
    navigationRef.goBack();
  });
}

/**
 * Returns what the editor is opened with, including the callbacks that it calls after saving.
 */
async function create() {
  await tapAgain(rightButton);
  await returnsTo('AddDocumentStack');
  return paramsOf('AddDocumentStack');
}

// Each test gets a new device object, so a permission refused in one does not reach the next.
beforeEach(async () => {
  await signIn(suite, 'india');
  window.simulatedDevice = { picture: photo() };
});
afterEach(() => {
  window.simulatedDevice = undefined;
});

// Only the matched line goes into the bill, with its order counted from 0, but the amount due
// stays the page's 1,298. The line costs 25 × 40 = 1,000, and 18% of it is 180, which makes 1,180.
// The page tells no last day to pay, so the bill is due 30 days after 15 January, on 14 February.
test('a page becomes a bill of its matched lines, at its prices and with their tax; the saved bill gets the picture', async () => {
  await scan(bill);
  await isMatched(1);
  expect(shown('scanItem_1')).toContain('Product Name : Gift Cart → Gift Carton');
  expect(shown('scanItem_0')).toContain('Select a product');

  const { type, document, callBackCreateNew, callBackCreateNewWithId } = await create();
  expect(type).toBe(AppModules.PurchaseInvoiceProduct);
  expect(document).toMatchObject({
    scanDocSeqNumber: 'B-7',
    currency: 'INR',
    purchaseInvoiceDate: '15-01-2026',
    purchaseInvoiceDueDate: '14-02-2026',
    dueAmount: 1298,
    purchaseInvoiceProducts: [{ productName: 'Gift Carton', productOrder: 0, productQuantity: 25, unitPrice: 40, taxAmount: 180, totalAmount: 1180 }],
  });

  // While the upload is held, the editor must stay in front; only its end leads home.
  const upload = suite.holdNext('POST v1/attachment/upload');
  act(() => {
    callBackCreateNew?.();
    callBackCreateNewWithId?.({ id: 12 });
  });
  await upload.arrived;
  expect(navigationRef.getCurrentRoute()?.name).toBe('AddDocumentStack');
  upload.release();
  await returnsTo('LandingScreen');
  expect(suite.sent('POST v1/attachment/upload')).toMatchObject([{ body: { entityId: '12', entityName: 'PURCHASE_INVOICE' } }]);
  expect(navigationRef.getRootState()?.routes).toHaveLength(2);
});

// The sums stand in the last row of the table, whose empty cells keep 1,298.00 under its own
// column. No pairs are printed below, yet the paper has its total.
test('whoever has gone on from the saved bill stays there when its picture has arrived; its total may stand below the goods', async () => {
  const rows = [
    'Item|Qty|Rate|Net|VAT %|VAT|Total',
    'Tea|2|50|100.00|18%|18.00|118.00',
    'Gift Cart|25|40|1,000.00|18%|180.00|1,180.00',
    'Total|||1,100.00||198.00|1,298.00',
  ];
  await scan({ table: rows.map((row) => row.split('|')) });
  await isMatched(1);
  const { callBackCreateNewWithId, paper } = await create();
  expect(paper).toMatchObject({ total: 1298, lacksTotal: false });
  const upload = suite.holdNext('POST v1/attachment/upload');
  act(() => callBackCreateNewWithId?.({ id: 12 }));
  await upload.arrived;
  // The user moves on while the upload is still held, so its end must not bring the landing screen
  // to the front.
  act(() => openRoute('SearchItemScreen', {} as never));
  upload.release();
  // Without this wait, the check could pass before the finished upload had a chance to change the
  // screen.
  await requestsEnd();
  await returnsTo('SearchItemScreen');
});

// 10 × 20 already makes the printed total of 200, so the tax lies within the prices. The line's
// 43.75 is 200 × 28 / 128, a rate of 28% within the price, and not the printed 30.
test('a page whose prices include the tax gives an order that says so; saved as a draft it goes home with nothing attached', async () => {
  await preferences.set('DOC_SCANNER_MODULE', AppModules.PurchaseOrder);
  await scan({ table: [bill.table?.[0] ?? [], ['Masala Soda', '10', '20', '200']], below: { Tax: '30', Total: '200' } });
  await isMatched(0);
  const { document, callBackCreateNew } = await create();
  expect(document).toMatchObject({
    currencyCode: 'INR',
    unitPriceGstInclusive: true,
    totalAmount: 200,
    purchaseOrderItems: [{ unitPrice: 20, taxAmount: 43.75, totalAmount: 200 }],
  });
  // Only the callback without an id is called, so there is nothing to attach the picture to.
  act(() => callBackCreateNew?.());
  await returnsTo('LandingScreen');
  expect(suite.sent('POST v1/attachment/upload')).toEqual([]);
});

// The two lines come to 1,000 + 100 = 1,100. Where 1,100 − 100 + 198 = 1,198, or 1,100 + 0.90 =
// 1,100.90, the tax was added, and 18% of 1,000 is 180. Where the total stays nearer to 1,100, the
// tax lies within the prices: 1,000 × 18 / 118 = 152.54. Without a printed tax the line gets none,
// although its product has a rate.
test.each([
  ['198.00', '1,198', '100', 180],
  ['198.00', '1,100.40', '', 152.54],
  ['198.00', '1,100', '5', 152.54],
  ['168.00', '1,150', '', 152.54],
  ['', '1,100', '', 0],
  ['0.90', '1,100.90', '', 180],
])('a tax of %s in a total of %s, less %s, makes a bill over 1,100 with a tax of %s', async (tax_amount, total, Discount, taxAmount) => {
  const product = productsOf(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0).rows.find(({ name }) => name === 'Gift Carton') as LineProduct;
  const scanned = { productName: 'Carton', productDescription: '', quantity: 25, unitPrice: 40, amount: 1000 };
  // Without a product it gives no line of the bill, but its 100 is needed for the sum of the
  // goods.
  const unknown = { scanned: { ...scanned, quantity: 1, unitPrice: 100, amount: 100 } };
  const header = { docNumber: '', document_date: '', Due: '', sub_total: '', Discount, tax_amount, total_amount: total.replace(',', '') };
  const { data } = await convertToPurchaseDocument(AppModules.PurchaseInvoiceProduct, header, [{ scanned, product }, unknown]);
  expect(data?.purchaseInvoiceProducts).toMatchObject([{ taxAmount }]);
});

// Each case asks which of the rates 20, 5, 6 and 0 the first item bears. On top of the prices, 20%
// of 400 is 80. Within them, 30 of 180 is 20% of the remaining 150, though a line may print it as
// 16.7. After a discount, 72 is 20% of 360. With 100 at 5% and 300 at 20%, 5 + 60 makes 65. A
// printed "0%" counts as a rate, while a bare "0" gives way to what the page tells.
test.each([
  ['20', 'on top of the prices', '', ['100', '300'], '80.00', '480.00', 20],
  ['20', 'within them', '', ['120', '60'], '30.00', '180.00', 20],
  ['20', 'after a discount', '', ['100', '300'], '72.00', '432.00', 20],
  ['20', 'beside untaxed freight', '', ['100', '300'], '80.00', '495.00', 20],
  ['its own', 'beside another', '5', ['100', '300 at 20'], '65.00', '465.00', 5],
  ['none', 'as its line says', '0%', ['100', '300 at 20'], '60.00', '460.00', 0],
  ['none', 'beside taxed freight', '0%', ['100'], '4.00', '124.00', 0],
  ['20', 'where only the page tells it', '0', ['100', '300'], '80.00', '480.00', 20],
  ['20', 'where its own was misread', '16.7', ['120', '60'], '30.00', '180.00', 20],
  ['20', 'beside one that says so', '', ['100', '300 at 20'], '80.00', '480.00', 20],
  ['none', 'beside one that has its own', '', ['300', '100 at 20'], '20.00', '420.00', undefined],
  ['none', 'though it costs little', '0%', ['0.10', '300 at 20'], '60.00', '360.10', 0],
  ['none', 'of several that make the tax', '', ['100', '300'], '35.00', '435.00', undefined],
  ['none', 'for a few cents', '', ['0.10'], '0.01', '0.11', undefined],
  ['none', 'without a tax', '', ['100'], '', '100.00', undefined],
])('a new product bears %s %% %s', (_rate, _where, itemTax, prices, tax_amount, total_amount, rate) => {
  const items = prices.map((text, index) => {
    // "300 at 20" is a price of 300 with its own tax of 20. Without such a part, the first item
    // takes the tax of the case and the others have none.
    const [price, own = index ? '' : itemTax] = text.split(' at ');
    return { productName: 'Hinge', productDescription: '', quantity: 1, unitPrice: Number(price), amount: Number(price), itemTax: own };
  });
  const header = { docNumber: '', document_date: '', Due: '', sub_total: '', Discount: '', tax_amount, total_amount };
  // Undefined means that no rate can be told, unlike 0, which is one. A tax of 35 on 400 fits no
  // single rate, but 20% of 100 and 5% of 300 would make it.
  expect(chargedRate([20, 5, 6, 0], items[0] as (typeof items)[0], items, header)).toBe(rate);
});

// With a total of 1,298 the tax was added, so 40 is already the price without it. With 1,100 the
// 167.80 lies within the prices, and 40 / 1.18 = 33.8983 remains. A total in USD gives neither a
// price nor a rate, since this organisation's currency is INR.
test.each([
  ['price', bill.below, 40, 40],
  ['price without its tax', { 'Sales Tax': '167.80', 'Total Due': '1,100' }, 40, 33.8983],
  ['neither from abroad', { ...bill.below, 'Total Due': 'USD 1,298' }, undefined, undefined],
])('a line that has found another product than it means can get a new one, with its own words, tax and %s', async (_, below, printed, price) => {
  await scan({ ...bill, below });
  await isMatched(1);
  await openSearch(1);
  const { newProduct } = paramsOf('SearchItemScreen');
  const { productName, purchasePriceVal, findCharge } = newProduct ?? {};
  expect([productName, purchasePriceVal, findCharge?.([5, 18])]).toEqual(['Gift Cart', printed, price && { rate: 18, price }]);
});

test('a line without a product offers no new one to somebody who may create none', async () => {
  await signIn(suite, 'auditor');
  await scan({
    table: [
      ['Item', 'Qty', 'Amount'],
      ['Samovar', '1', '10.00'],
    ],
  });
  // Waits until the line is drawn; before that, the absence of the other button would prove
  // nothing.
  await screen.findByTestId('select_product');
  expect(screen.queryByTestId('add_product')).toBeNull();
});

// The price 41.5 becomes 41,5 and 4 December becomes 12-04-2026, while the 7.5 in the product's
// name keeps its point.
test('amounts and the date are written as the organisation writes them', async () => {
  TokenManager.shared().setSelectedTenant({ ...TokenManager.shared().getSelectedTenant(), numberFormat: 'es', dateFormat: 'mm-dd-yyyy' });
  await scan({ above: { Date: '4 Dec 2026' }, table: [bill.table?.[0] ?? [], ['Masala Soda No. 7.5', '10', '41.5', '415']], below: { Total: '415.70' } });
  await waitFor(() => expect(shown('scanItem_0')).toMatch(/Soda No\. 7\.5\n.*\n.*41,5\n/));
  expect(screen.getByText('415,70')).toBeTruthy();
  expect(screen.getByText('12-04-2026')).toBeTruthy();
});

// A printed last day counts first, even without a document date. Otherwise days are added to the
// document date, 30 unless a term is given: 15 January and 10 days make the 25th.
test.each([
  ['15-01-2026', '15-01-2026', '15-01-2026'],
  ['15-01-2026', '', '14-02-2026'],
  ['15-01-2026', '', '25-01-2026', 10],
  ['', '14-01-2026', '14-01-2026'],
])('a bill of "%s" with "%s" as its last day to pay is due on "%s" (%s days)', async (document_date, Due, purchaseInvoiceDueDate, termDays?: number) => {
  const header = { docNumber: '', document_date, Due, termDays, sub_total: '', Discount: '', tax_amount: '', total_amount: '' };
  expect((await convertToPurchaseDocument(AppModules.PurchaseInvoiceProduct, header, [])).data).toMatchObject({ purchaseInvoiceDueDate });
});

test('the bill waits for a late match; a picked product outlasts it, and brings its purchase price only where the page has none', async () => {
  const search = suite.holdNext(/search=Gift/);
  const rows = ['Item||Qty|Rate|Amount', 'Gift Cart||25|40|', 'Wild Honey||1|9|9', 'Twine||3||', 'Twine||2||', 'Twine||1||', 'Twine|of jute|4||'];
  await scan({ table: rows.map((row) => row.replace('||Qty', '|Description|Qty').split('|')) });
  const foil = { productId: 'P-FOIL', name: 'Foil', salesPrice: 99, purchasePrice: 7 };
  await pick(0, foil);
  await pick(2, { productId: 'P-WRONG', name: 'Wrong' });
  await pick(4, { productId: 'P-CORD', name: 'Cord' });
  await pick(2, foil);
  // The bill is asked for while the search for Gift Cart is still open. Its late match must not
  // replace the Foil picked for that line.
  await tapAgain(rightButton);
  search.release();
  await returnsTo('AddDocumentStack');
  // The first line has a printed price, so it costs 25 × 40 = 1,000. The Twine lines have none and
  // take the purchase price of 7, not the sales price of 99: 3 × 7 = 21 and 2 × 7 = 14.
  expect(paramsOf('AddDocumentStack').document?.purchaseInvoiceProducts).toMatchObject([
    { productCode: 'P-FOIL', unitPrice: 40, totalAmount: 1000, printed: true },
    { productName: 'Wild Honey 250 g' },
    { productCode: 'P-FOIL', unitPrice: 7, totalAmount: 21, printed: false },
    { productCode: 'P-FOIL', unitPrice: 7, totalAmount: 14, printed: false },
    { productCode: 'P-CORD' },
  ]);
  expect(otherTotal(paramsOf('AddDocumentStack').paper as Paper, [])).toMatch('No total was found');
});

test('taxes that are not answered keep the review; a picture that is not attached is told at home, and tried again', async () => {
  await scan(bill);
  await isMatched(1);
  // The refusal must leave the review usable, since create() below presses the same button again.
  suite.failNext('POST v1/taxes/codes', { status: 422, body: { message: 'Not now.' } });
  await tapAgain(rightButton);
  await answer('Not now.');

  const { callBackCreateNewWithId } = await create();
  // Even when the upload fails offline, the way leads home, because the document itself is already
  // saved.
  const goOnline = goOffline();
  act(() => callBackCreateNewWithId?.({ id: 12 }));
  await returnsTo('LandingScreen');
  goOnline();
  suite.failNext('POST v1/attachment/upload', { status: 500, body: { message: 'Disk full' } });
  await tap('Try Again');
  await answer(/document is saved/, 'Try again');
  // The two uploads are the one refused with 500 and its repetition. The attempt made offline did
  // not reach the server and is not counted.
  await waitFor(() => expect(suite.sent('POST v1/attachment/upload')).toHaveLength(2));
});

test('a picture that has arrived without its answer is not attached once more', async () => {
  await scan(bill);
  await isMatched(1);
  const { callBackCreateNewWithId } = await create();
  // The server has the picture but its answer is lost, so the failure alone does not tell whether
  // it arrived. Trying again therefore asks for the attachments first.
  suite.failNext('POST v1/attachment/upload', 'lost');
  act(() => callBackCreateNewWithId?.({ id: 12 }));
  await answer(/document is saved/, 'Try again');
  await waitFor(() => expect(suite.sent('GET v1/attachment/getAttachments')).toHaveLength(1));
  // Only when no request is open any more does a count of one prove that no second upload follows.
  await act(() => requestsEnd());
  expect(suite.sent('POST v1/attachment/upload')).toHaveLength(1);
});

test('a refusal keeps the picture, an expired token is renewed, and an unreadable page brings the camera back', async () => {
  await takePicture();
  suite.failNext(analysis, { status: 500, body: { errorMessage: 'The reader is down.' } });
  await tap('process');
  await answer('The reader is down.');

  suite.failNext(analysis, { status: 401 });
  plannedAnalyses(suite.records).add({ answer: {} });
  // That this button can be tapped again shows that the refusal has kept the picture.
  await tap('process');
  await answer('could not be read');
  // One request was refused with 500, one with 401, and the one repeated after it got the empty
  // answer.
  expect(suite.sent(analysis)).toHaveLength(3);
  await screen.findByTestId('camera');
  expect(screen.queryByTestId('loaderView')).toBeNull();
});

// The camera is refused, so the picture comes from the gallery. It cannot be loaded, so the
// failure comes before any analysis is asked for.
test('a picture that cannot be compressed is told, and stays', async () => {
  window.simulatedDevice = { picture: 'blob:gone', permissions: { camera: 'denied' } };
  open('DocScannerScreen');
  await screen.findByText(/not allowed to use the camera/);
  await tap('image', 'galleryPhoto_0', 'process');
  await answer('could not be read');
  expect(screen.getByTestId('scanPreview')).toBeTruthy();
  expect(suite.sent(analysis)).toEqual([]);
});

test('the gallery gives no more photos than it may, in the order of choosing; without permission it is empty', async () => {
  window.simulatedDevice = { picture: [0, 1, 2].map(photo) };
  const params = { callBackGallery: vi.fn(), onBackPress: vi.fn(), multiple: true, maxFiles: 2 };
  open('DocumentScannerStack');
  await screen.findByText('Document scanner');
  act(() => openRoute('Gallery', params));
  // With a limit of two, 2 and 1 are chosen, the tap on 0 has no effect, 1 is given back, and then
  // 0 fits. The result is 2 before 0.
  await tap('galleryPhoto_2', 'galleryPhoto_1', 'galleryPhoto_0', 'galleryPhoto_1', 'galleryPhoto_0', rightButton);
  // The brackets stand for the calls, the arguments of a call and the list of photos, so this also
  // proves that the callback ran just once.
  expect(params.callBackGallery.mock.calls).toEqual([[[photo(2), photo(0)]]]);

  window.simulatedDevice.permissions = { photos: 'denied' };
  act(() => openRoute('Gallery', params));
  await screen.findByText(/There are no photos/);
  await tapAgain(back);
  await returnsTo('DocScannerScreen');
  // Once in all means that confirming the two photos earlier did not count as going back.
  expect(params.onBackPress).toHaveBeenCalledOnce();
});
