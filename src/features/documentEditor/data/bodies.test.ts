/*
 * Checks the request bodies that the data providers build from one editor state, and what the
 * editor is told about a document that it opens. The first table compares whole bodies for the six
 * types under one country, the second what a country adds to them. The tests after these cover
 * merging an update over a stored document, and the way from a stored document to editor info and
 * back. Sign-in matters because some fields are read from the session while a body is being built.
 */
import { expect, test } from 'vitest';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getDocumentLines } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { getAddEditDataProvider } from './AddEditDataProvider';
import type { DocumentEditorState } from './DocumentEditorState';

const { suite } = useSuite();
const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill, PurchaseInvoiceExpense: ExpenseBill } = AppModules;

/**
 * A round trip through JSON leaves what would really be sent: keys whose value is undefined
 * disappear, while null stays.
 */
const sent = (body: object): BusinessDocument => JSON.parse(JSON.stringify(body));

const product = { productId: 'P1' };
/**
 * The third decimal of 10.005 has to come out unchanged, which shows that no total is rounded on
 * its way.
 */
const amounts = { taxCode: 'T', discount: 1, taxAmount: 2, totalAmount: 10.005 };
const goods = { ...amounts, productCode: 'P1', unitPrice: 50, productQuantity: 3 };
/**
 * Has more than a request may carry. `subTotal`, `taxRate` and the keys with an underscore must
 * not show up in a body, and `toEqual` fails if one does; `_itemId` 41 comes back only as the link
 * to the source line.
 */
const line: DocumentLine = { ...goods, product, accountCode: '5050', amount: 9, taxRate: 5, subTotal: 8, _localId: 1, _itemId: 41, _itemCode: 'QI41' };
const contact = { code: 'C1', name: 'Asha', paymentTermCode: '4', emailId: 'asha@example.com' };
const source = { documentCode: 'Q1' };
/**
 * Holds edge cases on purpose: `shipTo` is null and not missing, `exchangeRate` is 0, and there is
 * no `gstExchangeRate` or TCS amount.
 */
const state: DocumentEditorState = {
  contact,
  draft: true,
  shipTo: null,
  shipFrom: { state: 'Kerala' },
  currency: 'EUR',
  exchangeRate: 0,
  docDate: new Date(2026, 2, 5),
  dueOrValidDate: new Date(2026, 3, 4),
  documentItems: [line],
  documentSummary: { taxAmount: 2, totalAmount: 10.005, totalTdsAmount: 3 },
  roundOffAmountInDocumentCurrency: 0.4,
  linkedDocuments: source,
  taxInvoiceNo: '010',
};

/**
 * Months count from 0 in `Date`, so month 2 of the state is March here, and the day comes first.
 */
const [from, until] = ['05-03-2026', '04-04-2026'];
const named = { name: 'Asha', paymentTermCode: '4' };
/**
 * Both rates are expected as 1, though the state gives 0 for one and nothing for the other.
 */
const all = { shipFrom: { state: 'Kerala' }, exchangeRate: 1, gstExchangeRate: 1, unitPriceGstInclusive: false, taxAmount: 2, totalAmount: 10.005 };
/**
 * The null `shipTo` is sent as null, and the contact shrinks to its name and payment term. The
 * sales invoice builds on `all` instead, since it sends the whole contact and leaves a null
 * address out.
 */
const most = { ...all, shipTo: null, roundOffAmountInDocumentCurrency: 0.4, contact: named };
const usual = { contactCode: 'C1', currency: 'EUR' };
const open = { status: 'OPEN', draft: true };
const bills = { ...most, ...usual, ...open, purchaseInvoiceDate: from, purchaseInvoiceDueDate: until };
/**
 * `lineNumber` counts from 1 and `productOrder` from 0. The line has no `uomQuantity`, so the
 * product quantity 3 takes its place.
 */
const productLine = { ...goods, lineNumber: 1, productOrder: 0, uomQuantity: 3 };
const noTds = { isTdsApplicableContact: false, isTdsApplicableProduct: false, isTdsApplicableAccount: false };

// The same state gives status DRAFT on a quotation and a sales order, but OPEN with a separate
// `draft` flag on the other four. The expense bill sends a round-off of 0 in spite of the 0.4 in
// the state, and no linked documents.
test.each<[DocumentType, object]>([
  [
    Quotation,
    {
      ...most,
      ...usual,
      status: 'DRAFT',
      documentDate: from,
      validTillDate: until,
      tcsAmount: 0,
      quotationItemDtoList: [{ ...productLine, pendingQuantity: 3, product }],
    },
  ],
  [
    SalesOrder,
    {
      ...most,
      ...usual,
      status: 'DRAFT',
      salesOrderDate: from,
      salesOrderDueDate: until,
      tcsAmount: 0,
      linkedDocuments: [source],
      linkedQuotationDocuments: [source],
      salesOrderItems: [{ ...productLine, pendingQuantity: 3, linkedQuoteItem: 41 }],
    },
  ],
  [
    SalesInvoice,
    {
      ...all,
      ...usual,
      ...open,
      contact,
      roundOffAmountInDocumentCurrency: 0.4,
      salesInvoiceDate: from,
      salesInvoiceDueDate: until,
      tcsAmount: 0,
      linkedDocuments: [source],
      salesInvoiceItems: [{ ...productLine, product, taxSystem: 'UK', linkedQuoteItem: 41 }],
    },
  ],
  [
    PurchaseOrder,
    {
      ...most,
      ...open,
      vendorCode: 'C1',
      currencyCode: 'EUR',
      documentDate: from,
      dueDate: until,
      orderType: 'INVENTORY',
      linkedDocuments: [source],
      purchaseOrderItems: [{ ...productLine, product }],
    },
  ],
  [
    Bill,
    {
      ...bills,
      contact: { ...named, resident: false },
      purchaseInvoiceType: 'INVENTORY',
      tcsAmount: 0,
      linkedDocuments: [source],
      purchaseInvoiceProducts: [{ ...productLine, ...noTds, product, linkedOrderItem: 41 }],
    },
  ],
  [
    ExpenseBill,
    {
      ...bills,
      contact: { ...named, resident: false, tdsApplicableIndia: true },
      purchaseInvoiceType: 'EXPENSE',
      receiveGoodsStatus: 'NOT_APPLICABLE',
      totalTdsAmount: 3,
      roundOffAmountInDocumentCurrency: 0,
      purchaseInvoiceAccounts: [{ ...amounts, ...noTds, lineNumber: 1, accountOrder: 0, accountCode: '5050', amount: 9 }],
    },
  ],
])('the request that creates a %s', async (type, expected) => {
  // Has to come before the body is built: the `taxSystem` UK on the invoice line is read from the
  // session.
  await signIn(suite, 'unitedKingdom');
  expect(sent(getAddEditDataProvider(type).getNewDocument(state))).toEqual(expected);
});

// Each row lists only the difference that the country makes. The excise is 10 percent of 3 × 50,
// which is 15. An empty pair says that the country adds nothing, as with expense bills in India
// and bills in the Emirates.
test.each<[string, DocumentType, header: object, line: object]>([
  [
    'IN',
    Quotation,
    { placeOfSupply: 'Kerala', gstin: '32AABCM4821K1Z6', gstTreatment: 'OVERSEAS' },
    { igstRate: 18, igstAmount: 0, cgstAmount: 0, sgstAmount: 0, cessAmount: 0 },
  ],
  [
    'IN',
    Bill,
    { placeOfSupply: null, gstin: '32AABCM4821K1Z6', gstTreatment: 'OVERSEAS', totalTdsAmount: 3 },
    { igstRate: 18, igstAmount: 0, cgstAmount: 0, sgstAmount: 0, cessAmount: 0 },
  ],
  ['IN', ExpenseBill, {}, {}],
  ['AE', SalesOrder, {}, { exciseAmount: 15, exciseRate: 10, exciseType: 'PERCENT' }],
  ['AE', Bill, {}, {}],
  ['ID', PurchaseOrder, {}, { exciseAmount: 15, exciseRate: 10, exciseType: 'PERCENT' }],
  ['ID', Bill, { taxInvoiceNo: '010' }, { exciseAmount: 15, exciseRate: 10, exciseType: 'PERCENT' }],
])('what %s adds to a %s', async (country, type, header, lineFields) => {
  const given = {
    ...state,
    contact: { ...contact, gstTreatment: 'OVERSEAS' },
    documentItems: [{ ...line, igstRate: 18, exciseRate: 10, exciseType: 'PERCENT' }],
  };
  // Built before the sign-in below, so that it can serve as the body without the country's
  // additions.
  const plain = sent(getAddEditDataProvider(type).getNewDocument(given));
  // Changes the first line inside `plain` itself; the header fields are merged in at the
  // comparison.
  Object.assign(getDocumentLines(type, plain)[0] ?? {}, lineFields);
  await signInFrom(suite, country, { gstin: '32AABCM4821K1Z6' });
  expect(sent(getAddEditDataProvider(type).getNewDocument(given))).toEqual({ ...plain, ...header });
});

test('an update keeps what the editor does not change, puts new lines last, and leaves lines tied to their source', () => {
  const kept = { id: 7, salesInvoiceItemCode: 'I7', linkedQuoteItem: 41, linkedQuoteItemCode: 'QI41', discount: 5 };
  const stored = { id: 1, status: 'CLOSED', contactCode: 'OLD', tcsAmount: 4, salesInvoiceItems: [{ id: 6 }, kept] };
  const documentItems = [{ productCode: 'A' }, { ...kept, productCode: 'B', discount: undefined }, { productCode: 'C' }];
  // The state names contact C1 and a draft, yet the stored contact code and status must survive.
  // The stored TCS amount 4 has to go, because the state has none and the update sends that key as
  // undefined.
  const body = sent(getAddEditDataProvider(SalesInvoice).getUpdatedDocument(stored, { ...state, documentItems }));
  expect(body).toMatchObject({ id: 1, status: 'CLOSED', contactCode: 'OLD', shipTo: null });
  expect(body).not.toHaveProperty('tcsAmount');
  expect(body.salesInvoiceItems?.map(({ productCode, lineNumber }) => `${lineNumber}${productCode}`)).toEqual(['1B', '2A', '3C']);
  // The discount of 5 was cleared in the editor and must not come back from the stored line.
  // Without an `_itemId`, the line keeps its link to quote item 41.
  expect(body.salesInvoiceItems?.[0]).toEqual({ ...kept, discount: undefined, productCode: 'B', lineNumber: 1, productOrder: 0, taxSystem: '' });
});

/**
 * The document has to be set first, as the info is drawn from it.
 */
function infoOf(type: DocumentType, document: BusinessDocument) {
  const provider = getAddEditDataProvider(type);
  provider.setDocument(document);
  return provider.getDocumentInfo();
}

test('an opened bill keeps its TDS total, and its round-off is shown but not saved twice', () => {
  // The shown total is 119.5 from the line, plus 0.5 round-off, less 20 TDS: 100. Saving takes the
  // round-off out again and sends 99.5, since it travels in a field of its own.
  const info = infoOf(Bill, { totalTdsAmount: 20, roundOffAmountInDocumentCurrency: 0.5, purchaseInvoiceProducts: [{ totalAmount: 119.5 }] });
  expect(info.docItemSummary.summary.totalAmount).toBe(100);
  expect(getAddEditDataProvider(Bill).getUpdatedDocument({}, info)).toMatchObject({ totalAmount: 99.5, totalTdsAmount: 20 });
});

test("an opened document's contact counts only with a code, and keeps its GST type where the document has none", async () => {
  await signIn(suite, 'india');
  expect(infoOf(SalesInvoice, { customerType: 'NA' }).contact).toBeUndefined();
  expect(infoOf(SalesInvoice, { contact: { name: 'Nobody' } }).contact).toBeUndefined();
  const inZone = { customerType: 'SEZ_WO_PAY', gstTreatment: 'SPECIAL_ECONOMIC_ZONE' };
  // The code comes from the document, whose `gstTreatment` also wins over the contact's. The
  // document has no `customerType`, so the contact's remains. `shipTo` turns into a list of one
  // address, and the missing `billTo` into an empty list.
  expect(infoOf(SalesInvoice, { contactCode: 'C1', contact: inZone, gstTreatment: 'OVERSEAS', shipTo: { state: 'Goa' } }).contact).toEqual({
    code: 'C1',
    customerType: 'SEZ_WO_PAY',
    gstTreatment: 'OVERSEAS',
    shippingAddress: [{ state: 'Goa' }],
    billingAddress: [],
  });
});
