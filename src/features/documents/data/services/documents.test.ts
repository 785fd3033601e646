/*
 * Takes the document repositories through their requests, which `suite` answers from its demo
 * records and lists in `seen`. A test signs in first, because `bodyFor` picks its contact, product
 * and account from the records of the selected tenant. `create` then stores a document through the
 * repository of its type, and the tests read, convert, pay or delete it and compare the answers
 * with the paths that were asked. `documentDesigns` supplies the field names, so one test body
 * serves several types.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { productNamed } from '@/../suite/demo/products';
import { contactsOf } from '@/../suite/engines/contacts';
import { signIn, useSuite } from '@/../suite/testing';
import { CacheManager } from '@/core/cache/CacheManager';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import type { Result } from '@/core/network/result';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument } from '../BusinessDocument';
import { documentDesigns, getDocumentLines } from '../DocumentDesign';
import type { DocumentLine } from '../DocumentLine';
import { InvoiceApiClient } from './documentClients';
import { getAddDocumentRepository, getDocumentAttachmentsRepository, InvoiceRepository, QuotationRepository } from './documentRepositories';

const { suite } = useSuite();
const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill, PurchaseInvoiceExpense: ExpenseBill } = AppModules;

const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;
const lastRequest = () => `${suite.seen.at(-1)?.method} ${suite.seen.at(-1)?.path}`;

/**
 * Unwraps a success and throws the error of anything else, so a failed request ends the test where
 * it happened. It accepts undefined because `deletePayment` may give no result at all.
 */
function dataOf<Data>(result: Result<Data> | undefined) {
  if (!result?.success) throw result?.error;
  return result.data;
}

function goOffline() {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  onTestFinished(() => online.mockRestore());
}

/** Ten deliveries or rentals at 10, or as much rent. */
function bodyFor(type: DocumentType, more: BusinessDocument = {}, lineMore: DocumentLine = {}): BusinessDocument {
  const { contactKey, linesKey, dateKey, dueDateKey } = documentDesigns[type];
  const product = suite.records.collection('products', tenantId()).rows.find(({ name }) => /Delivery|Rental/.test(String(name)));
  const rent = suite.records.collection('accounts', tenantId()).rows.find(({ name }) => name === 'Rent');
  // An expense bill books its line to an account and has no quantity. For the rest 10 pieces at 10
  // make the `totalAmount` of 100 below, which is a fixed figure: a `productQuantity` of 4 in
  // `lineMore` leaves it at 100 unless that is overridden too.
  const line = type === ExpenseBill ? { accountCode: rent?.code, amount: 100 } : { productCode: product?.code, productQuantity: 10, unitPrice: 10 };
  return {
    [contactKey]: contactsOf(suite.records, tenantId()).rows[0]?.code,
    [dateKey]: '02-01-2099',
    [dueDateKey]: '01-02-2099',
    [linesKey]: [{ ...line, totalAmount: 100, ...lineMore }],
    ...(type === ExpenseBill && { purchaseInvoiceType: 'EXPENSE' }),
    ...more,
  };
}

/**
 * Stores a document and returns it with its first line, whose id a conversion needs to link to.
 * `read` asks the server again, so it shows what later documents have changed.
 */
async function create(type: DocumentType, ...body: [BusinessDocument?, DocumentLine?]) {
  const document = dataOf(await getAddDocumentRepository(type).create({ request: bodyFor(type, ...body) }));
  const code = document[documentDesigns[type].codeKey] ?? '';
  return { ...document, id: document.id ?? 0, code, line: getDocumentLines(type, document)[0], read: () => read(type, code) };
}

const read = async (type: DocumentType, code: string) => dataOf(await getAddDocumentRepository(type).getDocumentData(code));

describe.each([
  ['india', '/in', 'Local Delivery'],
  ['unitedStates', '', 'Day Rental'],
] as const)('in %s', (person, prefix, productName) => {
  test.each([
    [Quotation, 'quotations'],
    [SalesOrder, 'invoices/salesorder'],
    [SalesInvoice, 'invoices/sales'],
    [PurchaseOrder, 'orders/purchase'],
    [Bill, 'invoices/purchase'],
    [ExpenseBill, 'invoices/purchase'],
  ])('a document of type %s is created, found, read, changed and deleted at %s', async (type, path) => {
    await signIn(suite, person);
    const repository = getAddDocumentRepository(type);
    const { linesKey, dateKey } = documentDesigns[type];
    // Two days older than the default date of 02-01-2099, so that sorting has two documents to
    // tell apart. As text "31-12-2098" would come after "02-01-2099", so the order expected below
    // holds for real dates alone.
    await create(type, { [dateKey]: '31-12-2098' });
    // Unencoded, the `&` of this number would begin another parameter, `#` would cut off the query
    // and `+` could be read as a space.
    const { id, code } = await create(type, { documentSequenceCode: 'A&B #1+2' });
    expect(lastRequest()).toBe(`POST v1/${path}${prefix}`);

    const idsOf = async (...question: Parameters<typeof repository.getList>) => dataOf(await repository.getList(...question)).content.map((row) => row.id);
    expect(await idsOf(10, 0, '', 'a&b #1+2')).toEqual([id]);
    expect(lastRequest()).toBe(`GET v1/${path}${prefix}/?limit=10&page=0&search=a%26b%20%231%2B2`);
    expect(await idsOf(1, 0, '', '', dateKey, 'desc')).toEqual([id]);
    expect(await idsOf(1, 0, '', '', dateKey, 'asc')).not.toEqual([id]);

    const stored = await read(type, code);
    expect(suite.sent(`GET v1/${path}/code/${code}/details`)).toHaveLength(1);
    expect(stored).toMatchObject({ totalAmount: 100, attachments: [], [linesKey]: [{ productName: type === ExpenseBill ? 'Rent' : productName }] });

    const [line] = getDocumentLines(type, stored);
    // The first line keeps its id and stays the same line, while the second has none and is stored
    // as a new one. The new total is 100 + 49.5 + 0.5 of rounding = 150.
    const request = { ...stored, roundOffAmountInDocumentCurrency: 0.5, [linesKey]: [line, { ...line, id: undefined, totalAmount: 49.5 }] };
    const changed = dataOf(await repository.update({ id, request }));
    expect(lastRequest()).toBe(`PUT v1/${path}${prefix}/${id}`);
    expect(changed).toMatchObject({ id, totalAmount: 150, [linesKey]: [{ id: line?.id }, { id: expect.any(Number) }] });

    dataOf(await repository.deleteDocument(id));
    expect((await repository.getDocumentData(code)).error?.code).toBe(404);
  });
});

test('a refusal comes with the message of the server, and without a connection nothing is sent', async () => {
  await signIn(suite, 'india');
  const repository = new InvoiceRepository();
  const request = bodyFor(SalesInvoice, { documentSequenceCode: 'X-1' });
  await repository.create({ request });
  expect((await repository.create({ request })).error?.message).toBe('The number X-1 is already in use.');

  goOffline();
  // Drops the two creations from the record, so that an empty list proves that the read sent
  // nothing.
  suite.seen.length = 0;
  expect((await repository.getDocumentData('SI-0000002')).error?.code).toBe(5000);
  expect(suite.seen).toEqual([]);
});

test('a conversion takes from its source, and gives it back when it is deleted', async () => {
  await signIn(suite, 'india');
  const quotation = await create(Quotation);
  const linkedDocuments = [{ documentType: 'QUOTATION' as const, documentCode: quotation.code }];
  const invoiceOf = (productQuantity: number) => create(SalesInvoice, { linkedDocuments }, { linkedQuoteItem: quotation.line?.id, productQuantity });
  expect(await quotation.read()).not.toHaveProperty('linkedSalesInvoices');

  // 4 of 10 pieces are taken, which leaves 6 pending and the quotation open; the next invoice
  // takes those 6 and closes it.
  const first = await invoiceOf(4);
  expect(await quotation.read()).toMatchObject({ status: 'OPEN', quotationItemDtoList: [{ pendingQuantity: 6 }] });
  const second = await invoiceOf(6);
  const links = [first, second].map(({ code, documentSequenceCode }) => ({ salesInvoiceCode: code, documentSequenceCode }));
  expect(await quotation.read()).toMatchObject({ status: 'PROCESSED', linkedSalesInvoices: links });
  // Deleting the second invoice returns its 6 pieces, while the 4 of the first stay taken.
  await new InvoiceRepository().deleteDocument(second.id);
  expect(await quotation.read()).toMatchObject({ status: 'OPEN', quotationItemDtoList: [{ pendingQuantity: 6 }] });

  const order = await create(PurchaseOrder);
  const bill = await create(Bill, { linkedDocuments: [{ documentType: 'PURCHASE_ORDER', documentCode: order.code }] }, { linkedOrderItem: order.line?.id });
  expect(await order.read()).toMatchObject({ billed: true, linkedDocument: [{ purchaseInvoiceCode: bill.code }] });

  // With both side requests failing the order itself still opens. `attachments` is then null, not
  // the empty list of a document without them, and `linksUnknown` says that missing links don't
  // mean an unbilled order.
  suite.failNext(/linked-order/, { status: 500 });
  suite.failNext('attachment/getAttachments', { status: 500 });
  const opened = await order.read();
  expect([opened.attachments, opened.linkedDocument, opened.linksUnknown]).toEqual([null, undefined, true]);
  // A 403 counts as an answer: there are no links to tell of, so nothing is marked as unknown.
  suite.failNext(/linked-order/, { status: 403 });
  expect(await order.read()).not.toHaveProperty('linksUnknown');
});

test('stored lines get the name of their tax, and from their product whether they are taxed', async () => {
  await signIn(suite, 'unitedStates');
  // The mark is set on the product alone and the bill is sent without it, so on the read line it
  // comes from there.
  Object.assign(productNamed(suite.records, tenantId(), 'Day Rental'), { exemptedMalaysia: true });
  const bill = await create(Bill, {}, { taxCode: suite.records.collection('taxes', tenantId()).rows[0]?.code });
  expect((await bill.read()).purchaseInvoiceProducts).toMatchObject([
    { taxable: false, exemptedMalaysia: true, taxName: 'Purchase Tax 8.625%', taxRate: 8.625 },
  ]);
});

test('the last summary is there offline, and only first pages are kept', async () => {
  await signIn(suite, 'india');
  const repository = new QuotationRepository();
  const summary = dataOf(await repository.getQuotationIntervalSummary('MONTH'));
  expect(lastRequest()).toMatch(/quotations\/in\/report\/overview\?epoch=\d{13}&interval=MONTH&contactCode=null$/);
  await repository.getQuotationsList(2, 1, 'status=OPEN');
  // This success has no `pageable`, so `isFirstPage` is false for it and it isn't kept either.
  suite.failNext('GET quotations/in', { status: 200, body: { content: [] } });
  expect((await repository.getQuotationsList(2, 0, 'status=OPEN')).success).toBe(true);
  expect(await CacheManager.shared().get('getQListstatus=OPEN')).toBeFalsy();
  await repository.getQuotationsList(2, 0, 'status=OPEN');
  expect(await CacheManager.shared().get('getQListstatus=OPEN')).toContain('quotationCode');

  goOffline();
  // The copy that arrives is the monthly one although DAY is asked: one summary is kept, whatever
  // the interval. The promise settles through the callback, so without a copy the test would time
  // out.
  expect(await new Promise((copy) => repository.getQuotationIntervalSummary('DAY', null, copy))).toEqual(summary);
});

test('an invoice is freed of a payment, but not of a kind that it cannot have', async () => {
  await signIn(suite, 'india');
  const repository = new InvoiceRepository();
  const [paid] = dataOf(await repository.getInvoicesList(1, 0, 'paymentStatus=PARTIAL')).content;
  const [payment, code] = [paid?.knockoffInfo?.[0] ?? { documentCode: '' }, paid?.salesInvoiceCode ?? ''];
  // A sales invoice can't hold a payment that was made, and for such a kind the method gives
  // undefined, not a failure.
  expect(await repository.deletePayment(payment, 'MAKE_PAYMENT', code)).toBeUndefined();
  dataOf(await repository.deletePayment(payment, 'RECEIVE_PAYMENT', code));
  expect(lastRequest()).toBe(`DELETE v1/invoices/sales/receive?paymentCode=${payment.documentCode}&salesInvoiceCode=${code}&uid=${payment.uid}`);
  const freed = await read(SalesInvoice, code);
  expect([freed.dueAmount, freed.paymentStatus, freed.knockoffInfo]).toEqual([freed.totalAmount, 'PENDING', undefined]);
});

test.each([
  [Quotation, 'products/fulfillment/documentCode/C', 'products/fulfillment/quotation', 'QUOTATION'],
  [SalesOrder, 'products/fulfillment/documentCode/C', 'invoices/salesorder/fulfillments', 'SALES_ORDER'],
  [SalesInvoice, 'products/fulfillment/documentCode/C', 'invoices/sales/fulfillments', 'INVOICE'],
  [PurchaseOrder, 'orders/purchase/receipt?documentCode=C&documentType=PURCHASE_ORDER', 'products/goodsreceipt/receipt/order', 'ORDER'],
  [Bill, 'orders/purchase/receipt?documentCode=C&documentType=PURCHASE_INVOICE', 'invoices/purchase/purchase/receipt', 'PURCHASE_INVOICE'],
])('goods records and attachments of type %s know no country', async (type, listedAt, deletedAt, entityName) => {
  // India has the prefix `/in`, so a path that carried it would show in the comparison.
  await signIn(suite, 'india');
  await getAddDocumentRepository(type).getFRGList('C');
  await getAddDocumentRepository(type).deleteFRGRecord('?code=1');
  await getDocumentAttachmentsRepository(type)?.getAttachments(7);
  const attachments = `attachment/getAttachments?entityId=7&entityName=${entityName}`;
  expect(suite.seen.map(({ path }) => path)).toEqual([listedAt, `${deletedAt}?code=1`, attachments].map((path) => `v1/${path}`));
});

test('a document whose goods have not moved has no records of them, whatever code the refusal names', async () => {
  await signIn(suite, 'india');
  // Both refusals carry the same `errorCode`, so the status alone can make the difference: 404
  // means an empty list, 403 a failure.
  const recordsAfter = (status: number) => {
    suite.failNext('GET products/fulfillment/documentCode/C', { status, body: { errorCode: 'GOODS_7', message: 'No records' } });
    return getAddDocumentRepository(SalesInvoice).getFRGList('C');
  };
  expect((await recordsAfter(404)).data).toEqual([]);
  expect((await recordsAfter(403)).success).toBe(false);
});

test('an opening invoice is worth what it says, and the best-selling products come first', async () => {
  await signIn(suite, 'india');
  // The lines are replaced with none, so there is nothing to add up and the due amount has to come
  // from the given total of 5000.
  const request = bodyFor(SalesInvoice, { openingInvoice: true, salesInvoiceItems: [], totalAmount: 5000 });
  expect(dataOf(await new InvoiceRepository().createOpening({ request }))).toMatchObject({ dueAmount: 5000 });
  expect(lastRequest()).toBe('POST v1/invoices/sales');

  // British dates read 31/12/2098, so replacing the slashes gives the format of the other dates.
  // Today replaces the default date in 2099, which is outside the current month that the report
  // covers.
  await create(SalesInvoice, { salesInvoiceDate: new Date().toLocaleDateString('en-GB').replaceAll('/', '-') }, { productQuantity: 9000 });
  expect(dataOf(await new InvoiceApiClient().getProductSalesReport('VOLUME', 'MONTH'))[0]).toEqual({ name: 'Local Delivery', volume: 9000 });
});
