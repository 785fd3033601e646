/*
 * Runs the product repository and its clients against a simulated server and checks both the
 * requests sent and the data read back. Each test first signs in to an organisation of some
 * country, since paths and records differ by country. `suite.seen` and `suite.sent` show the
 * requests, `failNext` puts a prepared answer in place of the next matching one, and the helpers
 * below create or find the products to work on.
 */
import { expect, test, vi } from 'vitest';
import { getDefaultAccounts } from '@/core/session/defaultAccounts';
import { TokenManager } from '@/core/session/TokenManager';
import { StockRecords } from '../../../../suite/engines/stockRecords';
import { signIn, useSuite } from '../../../../suite/testing';
import { AdvancedTrackingRepo } from './AdvancedTrackingRepo';
import type { NewProduct } from './Product';
import { ProductRepository } from './ProductRepository';

const { suite } = useSuite();
const repository = new ProductRepository();
const client = repository.productApiClient;
const paths = () => suite.seen.map(({ method, path }) => `${method} ${path}`);
const refused = { status: 500, body: { message: 'Not now.' } };

/**
 * Throws on a refusal, so a test stops at the failed set-up and not at a later, misleading
 * expectation. The name and type given here can be overridden by `product`.
 */
async function created(product: Partial<NewProduct>) {
  const answer = await repository.createProduct({ request: { name: 'Kettle', type: 'TRACKED', ...product } });
  if (!answer.success) throw answer.error;
  return answer.data;
}

/**
 * Takes the first hit of a search among active products, so the name has to be distinctive in the
 * records.
 */
async function named(name: string) {
  const product = (await client.getProducts(true, null, name)).data?.content[0];
  if (!product) throw new Error(`No ${name}`);
  return product;
}

test('a search text is encoded, and an extra query goes out as it is', async () => {
  await signIn(suite, 'unitedStates');
  await repository.getProducts(true, null, '', 0);
  expect(paths()).toEqual(['GET v1/products/?limit=10&page=0&query=active=true']);

  await signIn(suite, 'india');
  await repository.getProducts(false, 'hasVariants=false&productTransactionType=SALES,BOTH', 'R&D #1', 2);
  // The space becomes %20 and the "&" %26, while the "&" of the extra query stays and starts a
  // parameter of its own. One path is expected, so the request of the first organisation must be
  // gone from the record by now.
  expect(paths()).toEqual(['GET v1/products/in/?limit=10&page=2&search=R%26D%20%231&query=active=false,hasVariants=false&productTransactionType=SALES,BOTH']);
});

test('no list gets the cached copy of another', async () => {
  await signIn(suite, 'india');
  await repository.getProducts(true, null, '', 0);
  await repository.getProducts(true, null, '', 1);
  await repository.getProducts(false, null, '', 0);
  await repository.getProducts(true, 'type=NONTRACKED', '', 0);
  await repository.getHSNSacCodes({ filterType: 'hsn' });
  await repository.getHSNSacCodes({ filterType: 'sac' });
  await repository.getNatureOfPayments({ limit: 20, page: 0 });
  await repository.getNatureOfPayments({ query: 'Rent', page: 0 });

  // The callbacks receive the cached copies, and each must get the one that matches its own
  // question: for the products that is the first page of the 23 active ones, not the second page
  // or the inactive ones.
  const [products, codes, natures] = [vi.fn(), vi.fn(), vi.fn()];
  await Promise.all([
    repository.getProducts(true, null, '', 0, products),
    repository.getHSNSacCodes({ filterType: 'hsn', cacheCallback: codes }),
    repository.getNatureOfPayment(natures),
  ]);
  expect(products.mock.calls[0]?.[0]).toMatchObject({ totalElements: 23, pageable: { pageNumber: 0 } });
  expect(codes.mock.calls[0]?.[0].content[0].code).toBe('09023020');
  expect(natures.mock.calls[0]?.[0]).toHaveLength(12);
});

test('a detailed read names taxes and accounts, and goes on without a look-up that fails', async () => {
  await signIn(suite, 'india');
  const { productId } = await named('Masala Chai Blend');
  const names = { salesAccountName: 'Sales', inventory: { inventoryAccountName: 'Inventory' }, isUsedInAnyMobTransactions: true };
  expect((await repository.getProductsWithTaxAndAccount(productId)).data).toMatchObject({ ...names, salesTaxName: 'GST 5%', purchaseTaxRate: 5 });

  // The tax look-up fails once. The account names still have to arrive, and the tax name has to be
  // absent.
  suite.failNext('POST v1/taxes/codes', refused);
  const { data } = await repository.getProductsWithTaxAndAccount(productId);
  expect(data).toMatchObject(names);
  expect(data?.salesTaxName).toBeUndefined();
});

test.each([
  ['with odd characters', 'A&B #1+2', 'A&B #1+2'],
  ['of a UPC-A, that is stored with a 0 before it', '0731200000414', '731200000414'],
  ['of a UPC-A, that is stored without the 0 of the camera', '731200000414', '0731200000414'],
])('every look-up finds a barcode %s, and tells an unknown one by its code', async (_, stored, barcode) => {
  await signIn(suite, 'unitedKingdom');
  // The product is only bought, so that the last two look-ups can show the transaction type at
  // work: the filter for purchases finds it, the one for sales ends in a 404.
  const { id } = await created({ barcode: stored, productTransactionType: 'PURCHASE' });
  expect((await client.getProductSearchByBarcode(barcode)).data).toMatchObject([{ id }]);
  expect((await client.getProductWithBarcode(barcode)).data).toMatchObject([{ id }]);
  expect((await client.getProductWithTaxAndAccount(undefined, barcode)).data).toMatchObject({ id, advancedTracking: 'NONE' });
  expect((await client.getProductDetailsByBarcode(barcode, '&productTransactionType=PURCHASE,BOTH')).data).toMatchObject([{ id }]);
  expect((await client.getProductDetailsByBarcode(barcode, '&productTransactionType=SALES,BOTH')).error?.code).toBe(404);
});

test('a product that the server keeps is not told as deleted', async () => {
  await signIn(suite, 'india');
  const [used, unused] = [await named('Gift Carton'), await created({})];
  expect((await repository.removeProduct({ productId: used.id })).error?.message).toMatch(/in use/);
  expect((await repository.removeProduct({ productId: unused.id })).success).toBe(true);
  expect(suite.sent('DELETE v1/products/in').map(({ body }) => body)).toEqual([[used.id], [unused.id]]);
});

test('a product whose stock was adjusted is in use, though no document names it', async () => {
  await signIn(suite, 'india');
  const { id, productId } = await created({});
  // The stock is changed in the server's records directly, so no document or request of the app
  // refers to the product.
  new StockRecords(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id)).adjust({
    warehouseCode: 'WH-1',
    adjustmentDate: '01-04-2026',
    adjustmentType: 'STOCK_IN',
    adjustmentReason: 'STOCK_TAKE',
    stockAdjustmentItems: [{ productVariantCode: productId, quantity: 3 }],
  });
  expect((await repository.removeProduct({ productId: id })).error?.message).toMatch(/in use/);
});

test('an update keeps the stock and adds its serials, all of which are read back', async () => {
  await signIn(suite, 'unitedKingdom');
  const product = await created({ advancedTracking: 'SERIAL', inventory: { openingQuantity: '230', openingValuation: '460' } });
  const serials = (from: number, length: number) => Array.from({ length }, (_, unit) => ({ serialBatchNumber: `S${from + unit}`, batchSize: 1 }));
  // Each update sends an available quantity of 0, to show that it doesn't overwrite the stock of
  // 230.
  const add = (advancedTrackingMetaData: NewProduct['advancedTrackingMetaData']) =>
    repository.updateProduct({ id: product.id, request: { ...product, inventory: { ...product.inventory, availableQuantity: 0 }, advancedTrackingMetaData } });
  // 30 and 200 serials make up the opening quantity of 230, S0 to S229. Adding S7 again is refused
  // with its number in the message.
  await add(serials(0, 30));
  expect((await add(serials(30, 200))).data?.inventory?.availableQuantity).toBe(230);
  expect((await add(serials(7, 1))).error?.message).toMatch(/S7/);

  const search = () => new AdvancedTrackingRepo().searchByProductCode(product.productId);
  const { data } = await search();
  expect(data?.content).toHaveLength(230);
  // A valuation of 460 over 230 units gives a cost of 2 each. S229 at the last place shows that
  // the pages are joined in order.
  expect(data?.content[229]).toMatchObject({ serialBatchNumber: 'S229', acquiredCost: 2 });
  // The first page alone, the others side by side.
  expect(suite.sent(/advanced-tracking.search/)).toHaveLength(6);
  suite.playLeast();
  expect((await search()).data?.content).toHaveLength(230);

  // The same hundred serials come back with `last: false`. The result must stay at 100 entries, so
  // repeated pages may neither add up nor keep the reading going.
  suite.failNext('GET v1/inventories/advanced-tracking/search', { status: 200, body: { content: serials(0, 100), last: false } }, 5);
  expect((await new AdvancedTrackingRepo().apiClient.search(product.productId)).data?.content).toHaveLength(100);
});

test('a batch in two parts counts whole, also where the second is beyond the first hundred entries', async () => {
  await signIn(suite, 'unitedKingdom');
  const product = await created({ advancedTracking: 'BATCH', inventory: { openingQuantity: '124', openingValuation: '124' } });
  // 2 + 120 + 2 makes the opening quantity of 124. With 122 entries in all, the second part of A
  // is the last one sent, past the first hundred.
  const part = { serialBatchNumber: 'A', batchSize: 2 };
  const others = Array.from({ length: 120 }, (_, place) => ({ serialBatchNumber: `B${place}`, batchSize: 1 }));
  await repository.updateProduct({ id: product.id, request: { ...product, advancedTrackingMetaData: [part, ...others, part] } });
  const parts = async () =>
    (await new AdvancedTrackingRepo().searchByProductCode(product.productId)).data?.content.filter((entry) => entry.serialBatchNumber === 'A');
  // Both parts must come back as entries of their own; dropping one as a duplicate would lose 2 of
  // the 4 units.
  expect(await parts()).toMatchObject([part, part]);
  suite.playLeast();
  expect(await parts()).toMatchObject([part, part]);
});

test('assembling takes the components from the warehouse', async () => {
  await signIn(suite, 'unitedStates');
  const { productId } = await named('Hand-Built Rear Wheel');
  const bom = repository.productBOMApiClient;
  expect((await bom.getBomAssembleCount(productId, 'WH-1')).data).toBe(22);
  expect((await bom.processBomAssemble(productId, 'WH-1', 23)).success).toBe(false);
  await bom.processBomAssemble(productId, 'WH-1', 3);
  // The products are read again in the order of the names: the wheel, then its two components,
  // after 3 more wheels were built.
  const stock = await Promise.all(['Hand-Built Rear Wheel', 'Alloy Rim', 'Rear Hub'].map(named));
  expect(stock.map(({ inventory }) => inventory?.availableQuantity)).toEqual([9, 33, 19]);
});

test('a warehouse is saved with its places, and switched off by a query that says false', async () => {
  await signIn(suite, 'unitedKingdom');
  const warehouses = repository.warehouseApiClient;
  // The row is sent without a code and comes back with `WH-3-ROW-1`. The address goes out as one
  // object and is read back as a list.
  const { data: made } = await warehouses.create({ name: 'Shed', address: { city: 'Bath' }, warehouseRowInfos: [{ name: 'Left' }] });
  expect(made).toMatchObject({ location: { address: [{ city: 'Bath' }] }, warehouseRowInfos: [{ name: 'Left', code: 'WH-3-ROW-1' }] });
  await warehouses.updateStatus(3, { active: false });
  expect(paths().at(-1)).toBe('PATCH v1/inventories/warehouses/3?active=false');
  expect((await repository.getAllActiveWarehouses()).data?.content.map(({ code }) => code)).toEqual(['WH-1', 'WH-2']);
});

test('the default accounts come with their names, and those of the input tax credit as far as there are any', async () => {
  await signIn(suite, 'india');
  expect((await repository.getDefaultAccountsData()).data).toMatchObject({ salesAccountName: 'Sales', manufacturingCost: expect.any(String) });
  // The stored accounts are polled, as they may be written after the answer has arrived.
  await expect.poll(getDefaultAccounts).toContain('"inventoryAccountName":"Inventory"');

  const types = async () => (await repository.getDefaultITCAccountDetails()).data?.map(({ type }) => type);
  expect(await types()).toEqual(['ITC_IS_BLOCKED', 'ITC_IS_REVERSED']);
  // Just the next account request is answered with an empty list, so one account goes missing and
  // the other is still found.
  suite.failNext('GET v1/account', { status: 200, body: { content: [] } });
  expect(await types()).toEqual(['ITC_IS_REVERSED']);
  // A refusal differs from an empty list: the whole answer has no data then.
  suite.failNext('GET v1/account', refused);
  expect(await types()).toBeUndefined();
});
