/*
 * Pins down the exact query text that lists send, the form of custom fields and the points of the
 * chart. Each dated test stops the clock first, because the code under test reads today by itself.
 * Questions made by `questionOf` stand for a tapped tile, those written out for the filter sheet,
 * and the same status can give different conditions for the two.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { documentDashboards } from '../dashboard/dashboardDesigns';
import { chartOf, figuresOf } from '../dashboard/figures';
import { documentLists } from './listDesigns';
import { createQuery, customFieldsOf, type ListQuestion, questionOf } from './listQuestion';

// Otherwise the date set by one test would carry over into the next.
afterEach(() => void vi.useRealTimers());
/**
 * Takes months from 1. Five past midnight is local time, so east of Greenwich a date wrongly
 * formatted in UTC would show the day before and fail the test. Only `Date` is faked; timers run
 * on.
 */
const justAfterMidnight = (year: number, month: number, day: number) => vi.useFakeTimers({ toFake: ['Date'], now: new Date(year, month - 1, day, 0, 5) });

/**
 * The end comes before the start, as `createQuery` writes it; the texts are compared character by
 * character.
 */
const may = (field: string) => `${field}<=2024-05-31,${field}>=2024-05-01`;

const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill } = AppModules;

// The last of May is chosen for its edges: three months back has to stop at 29 February, and what
// is due today sits right on the bound between `<` and `>=`. The rows for status 0 in segment 2
// show that invoices due today are overdue for sales but not for purchases.
test.each<[DocumentType, Partial<ListQuestion>, string]>([
  [Quotation, questionOf(), ''],
  [Quotation, { filter: { docStatus: 0, recurringStatus: false } }, 'status=OPEN,validTillDate<2024-05-31,recurring=false'],
  [Quotation, questionOf({ segment: 1 }, 2), 'status=PROCESSED,documentDate<=2024-05-31,documentDate>=2024-02-29'],
  [SalesOrder, { filter: { docStatus: 2 }, range: [new Date(2024, 4, 1), new Date(2024, 4, 31)] }, `status=CLOSED,${may('salesOrderDate')}`],
  [SalesInvoice, questionOf({ segment: 2 }, 0), `dueAmount>0.0001,draft=false,salesInvoiceDueDate<=2024-05-31,${may('salesInvoiceDate')}`],
  // The dashboard's "Unpaid" holds what is paid in part, the filter's doesn't.
  [SalesInvoice, questionOf({ segment: 0 }, 1), 'dueAmount>0.0001,draft=false,salesInvoiceDueDate>=2024-05-31'],
  [SalesInvoice, { filter: { docStatus: 1 } }, 'paymentStatus=PENDING,draft=false,salesInvoiceDueDate>=2024-05-31'],
  [SalesInvoice, { filter: { docStatus: 4 } }, 'paymentStatus=PARTIAL,draft=false,salesInvoiceDueDate>=2024-05-31'],
  [SalesInvoice, { filter: { docStatus: 2, ffOrGRStatus: 'UNFULFILLED' } }, 'paymentStatus=RECEIVED,draft=false,fulfillmentStatus=UNFULFILLED'],
  [Bill, questionOf({ segment: 2 }, 0), `dueAmount>0.0001,draft=false,purchaseInvoiceDueDate<2024-05-31,${may('purchaseInvoiceDate')}`],
  [Bill, questionOf({ segment: 2 }, 1), `dueAmount>0.0001,draft=false,${may('purchaseInvoiceDate')}`],
  [PurchaseOrder, { filter: { ffOrGRStatus: 'UNRECEIVED' } }, 'documentDate<=2024-12-31,documentDate>=2024-01-01,receiptStatus=UNRECEIVED'],
  [PurchaseOrder, questionOf({ segment: 2 }, 0), `draft=false,billed=false,pendingReceipt=true,${may('documentDate')}`],
])('the %s list asks for %j', (list, question, query) => {
  // Has to come before `createQuery`, which takes today from the clock. The row's own values then
  // override the empty search and the first tab.
  justAfterMidnight(2024, 5, 31);
  expect(createQuery(documentLists[list], { search: '', segment: 0, ...question })).toBe(query);
});

// The empty 'note' must vanish, and 'light' must lead though the filter names it last. If no query
// came back, parsing the empty text would throw and fail the test.
test('custom fields go out with the products first, and without those left empty', () => {
  const field = (code: string, value: string) => ({ code, value, label: code });
  const filter = { moduleCustomField: [field('pallets', '2'), field('note', '')], productCustomField: [field('light', 'Shade')] };
  expect(JSON.parse(decodeURI(customFieldsOf(documentLists[Bill], { search: '', segment: 0, filter }) ?? ''))).toEqual([
    { value: 'Shade', code: 'light', module: ['PRODUCT'], attribute: 'customFieldLineItem' },
    { value: '2', code: 'pallets', module: ['INVOICE'], attribute: 'customFieldGlobalItem' },
  ]);
});

test('in January three months reach into last year, and a summary by months draws no days', () => {
  justAfterMidnight(2025, 1, 1);
  const point = (year: number | string, month: string, amount: number) => ({ year, month, amount, count: 1 });
  // Each amount is a different power of two, so a sum shows which points went into it: 9 can only
  // be 1 + 8. One year is text, to prove that it is read as a number, and May 2026 lies past the
  // end of the ranges.
  const data = [point(2024, 'JANUARY', 1), point(2024, 'OCTOBER', 2), point('2024', 'NOVEMBER', 4), point(2025, 'JANUARY', 8), point(2026, 'MAY', 16)];
  const { [SalesInvoice]: invoice, [PurchaseOrder]: purchaseOrder } = documentDashboards;
  // January 2024 is cut away before the months are matched by name, so JAN is 8 and not 9;
  // December has no point and still gets a 0.
  expect(chartOf(invoice, { paid: { data } }, 1)?.map(({ title, value }) => `${title} ${value}`)).toEqual(['NOV 4', 'DEC 0', 'JAN 8']);
  // Over all time both Januaries fall together, 1 + 8 = 9, while the 16 of 2026 stays out.
  expect(chartOf(invoice, { paid: { data } }, 0)?.map(({ value }) => value)).toEqual([9, 0, 0, 0, 0, 0, 0, 0, 0, 2, 4, 0]);
  expect(chartOf(invoice, { paid: { data } }, 2)).toBeUndefined();
  // Place 4 holds day 5, as the days start from 1.
  expect(chartOf(invoice, { paid: { data: [{ ...point(2025, 'JANUARY', 8), day: 5 }] } }, 2)?.[4]).toEqual({ title: 5, value: 8 });
  // The first tab of purchase orders means this year, so just January 2025 remains, under the new
  // name `billed`.
  expect(figuresOf(purchaseOrder, { billedNotReceived: { data } }, 0).billed).toMatchObject({ count: 1, totalAmount: 8 });
});
