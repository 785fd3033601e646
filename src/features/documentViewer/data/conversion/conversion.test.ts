/*
 * Checks what DocumentConvertUtils carries over, changes and leaves behind when a document is
 * copied, turned into the next one whole or in part, or made into a drop-ship order. Two tests
 * pass the generated lines on to the editor's line functions, to see that invoicing piece by piece
 * adds up to the whole. The tests share one quotation, so a conversion that changed its source
 * would disturb the others. A session is signed in before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { getDateInDDMMYYYYFormat, getTodayPlusDays } from '@/core/format/dates';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { changeLine, recompute } from '@/features/documents/data/lines/lines';
import { DocumentConvertUtils } from './DocumentConvertUtils';

const { suite } = useSuite();
// `void` drops what signIn resolves to: Vitest would run a function returned from beforeEach as
// its clean-up.
beforeEach(async () => void (await signIn(suite, 'india')));
const { Quotation, SalesOrder, SalesInvoice, PurchaseInvoiceProduct: Bill, PurchaseInvoiceExpense: ExpenseBill } = AppModules;
const { copy, generate, createPurchaseOrderForDropShip } = DocumentConvertUtils;
/**
 * Counts from today, while the conversions start from the later of today and the day the books
 * begin, so the expected dates hold only if the books have already begun.
 */
const inDays = (days: number) => getDateInDDMMYYYYFormat(getTodayPlusDays(days));

/**
 * Each line is a case of its own. The first has 20 base units to a crate (100 / 5), so 60 pending
 * are 3 crates. The second's subtraction leaves about 3.6e-15 in floating point instead of 0,
 * which must count as nothing pending. The third has a link to an earlier document, which a copy
 * must drop.
 */
const quotation = {
  id: 7,
  quotationCode: 'Q-7',
  documentSequenceCode: 'QT-0007',
  status: 'OPEN',
  documentDate: '01-02-2024',
  contactCode: 'C-1',
  contact: { name: 'Brooklyn Tea Traders', paymentTerms: { termDays: 15 } },
  customerType: 'EXPORT_WO_PAY',
  quotationItemDtoList: [
    { id: 1, productQuantity: 100, uomQuantity: 5, documentUOMSchemaDefinition: { name: 'Crate' }, pendingQuantity: 60, taxDetails: [{ id: 9, code: 'T' }] },
    { id: 2, productQuantity: 28.8, uomQuantity: 28.8, pendingQuantity: 28.8 - 6 * 4.8 },
    { id: 3, productQuantity: 8, uomQuantity: 8, pendingQuantity: 5, linkedQuoteItem: 77 },
  ],
} as BusinessDocument;

test.each([
  [SalesInvoice, 'salesInvoiceItems', 'isPartialInvoice'],
  [SalesOrder, 'salesOrderItems', 'isPartialSalesOrder'],
] as const)('a partial %s holds what is pending, each line in its own unit', (target, lines, flag) => {
  const before = structuredClone(quotation);
  // toMatchObject compares the length of arrays, so this also proves that the second line is gone.
  expect(generate(quotation, target, true)).toMatchObject({
    [flag]: true,
    contact: { code: 'C-1' },
    customerType: 'EXPORT_WO_PAY',
    linkedDocuments: [{ documentType: 'QUOTATION', documentCode: 'Q-7', documentSequenceCode: 'QT-0007' }],
    [lines]: [
      { _itemId: 1, productQuantity: 60, uomQuantity: 3, [flag]: true },
      { _itemId: 3, productQuantity: 5, uomQuantity: 5 },
    ],
  });
  expect(quotation).toEqual(before);
});

test('each part takes its share of a flat discount and of typed taxes, and no round-off', () => {
  const share = { ...quotation, roundOffAmountInDocumentCurrency: -0.4 };
  const line = { productQuantity: 3, pendingQuantity: 1, discount: 100, taxAmount: 54, igstAmount: 54 };
  // `share` is a shallow copy, so its list is replaced here and not changed in place, which would
  // reach the shared quotation.
  share.quotationItemDtoList = [line, { ...line, discountInPercent: true, userSetTaxes: true }];
  // One of three pieces is pending. The flat 100 becomes 33.33, while a discount of 100 percent
  // stays 100; typed taxes of 54 become 18, while taxes that the user didn't set are left at 54.
  expect(generate(share, SalesInvoice, true)).toMatchObject({
    roundOffAmountInDocumentCurrency: 0,
    salesInvoiceItems: [
      { discount: 33.33, igstAmount: 54 },
      { discount: 100, taxAmount: 18, igstAmount: 18 },
    ],
  });
  expect(generate(share, SalesInvoice)).toMatchObject({ roundOffAmountInDocumentCurrency: -0.4, salesInvoiceItems: [{ discount: 100 }, {}] });
});

// Rounding each share alone would miss the total: 100 / 7 is 14.29, and seven of those make
// 100.03. So each round takes one piece from what is still pending, from 7 down to 1, and the sum
// must be exact.
test('however many parts there are, a flat discount and typed taxes are given just once', () => {
  const line = { id: 1, productCode: 'T', productQuantity: 7, discount: 100, userSetTaxes: true, taxAmount: 50, igstAmount: 50 };
  const parts = [7, 6, 5, 4, 3, 2, 1].map((pendingQuantity) => {
    const [rest = {}] = generate({ quotationItemDtoList: [{ ...line, pendingQuantity }] }, SalesInvoice, true)?.salesInvoiceItems ?? [];
    return changeLine(rest, { quantity: 1 }, { side: 'SALES', inclusive: false });
  });
  for (const [key, all] of [
    ['discount', 100],
    ['taxAmount', 50],
  ] as const) {
    expect(parts.reduce((sum, part) => sum + Number(part[key]), 0)).toBeCloseTo(all, 6);
  }
});

// 3 × 33.33 less 10 is 89.99, and 18% tax makes that 106.19. The parts 35.40, 35.39 and 35.40 add
// up to the same, which three equal rounded parts could not.
test('three pieces for $33.33 less $10, quoted at $106.19 with tax, come to the same one by one', async () => {
  const line = { id: 1, productCode: 'T', productQuantity: 3, unitPrice: 33.33, discount: 10, cgstRate: 9, sgstRate: 9 };
  const totals = [3, 2, 1].map(async (pendingQuantity) => {
    const dollars = { currency: 'USD', exchangeRate: 0.0125, quotationItemDtoList: [{ ...line, pendingQuantity }] };
    const [rest = {}] = generate(dollars, SalesInvoice, true)?.salesInvoiceItems ?? [];
    return (await recompute(rest, { quantity: 1 }, { side: 'SALES', inclusive: false, exchangeRate: 0.0125 })).totalAmount;
  });
  expect(await Promise.all(totals)).toEqual([35.4, 35.39, 35.4]);
});

test('a copy is due by the contact’s terms, and has no history', () => {
  const copied = copy(quotation, Quotation);
  expect(copied).toMatchObject({ documentDate: inDays(0), validTillDate: inDays(15), customerType: 'EXPORT_WO_PAY' });
  // Searching the serialised text finds these keys at any depth, such as the id inside a line's
  // taxDetails.
  expect(JSON.stringify(copied)).not.toMatch(/"(id|status|quotationCode|documentSequenceCode|pendingQuantity|linkedQuoteItem)"/);
  expect(new Set(copied.quotationItemDtoList?.map(({ _localId }) => _localId)).size).toBe(3);
  // A generated invoice takes the usual term of 30 days and not the contact's 15, unlike a copy.
  expect(generate(quotation, SalesInvoice)?.salesInvoiceDueDate).toBe(inDays(30));
});

// Copies keep only listed fields, so a rate missing from those lists would vanish without an
// error.
test('copies keep the rates that their taxes are worked out from', () => {
  expect(copy({ purchaseInvoiceAccounts: [{ id: 1, taxRate: 18 }] }, ExpenseBill).purchaseInvoiceAccounts).toMatchObject([{ taxRate: 18 }]);
  for (const type of [SalesInvoice, Bill]) expect(copy({ tcsPercentage: 1 }, type).tcsPercentage).toBe(1);
});

test('a drop-ship order has the sale’s lines and dates, and nothing of its customer but the address that it goes to', () => {
  const addresses = { shipTo: { city: 'Goa' }, shipFrom: { city: 'Kochi' } };
  const order = createPurchaseOrderForDropShip({ ...quotation, ...addresses }, Quotation);
  expect(order).toMatchObject({
    dropShip: true,
    shipTo: { city: 'Goa' },
    documentDate: '01-02-2024',
    purchaseOrderItems: [{ _itemId: 1 }, { _itemId: 2 }, { _itemId: 3 }],
  });
  expect(Object.keys(order ?? {}).filter((key) => /contact|vendor|customer/i.test(key))).toEqual([]);
  // Both flags are set on one line, as either would mark the prices as settled by the sale.
  const partial = { salesInvoiceItems: [{ isPartialInvoice: true, isPartialSalesOrder: true }] };
  expect(JSON.stringify(createPurchaseOrderForDropShip(partial, SalesInvoice))).not.toContain('isPartial');
});
