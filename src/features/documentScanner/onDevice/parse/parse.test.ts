/*
 * Feeds made-up pages of placed text through the whole parser and checks the result it fills in.
 * One test reads a complete invoice, one covers the cutting into lines and bands at its exact
 * limits, and two tables of cases cover label pairing and item rows. The tables compare just the
 * fields they name.
 */
import { expect, test } from 'vitest';
import { column, printed, recognisedInvoice, row } from '@/../suite/demo/recognisedInvoice';
import { ScanResult } from '@/features/documentScanner/data/ScanResult';
import { cutIntoBands, readLines } from './lines';
import { processImageData } from './processImageData';

type Blocks = typeof recognisedInvoice;
/**
 * Two blocks, because two things are dropped at the end of a page: readLines leaves out the last
 * block, and the item table ignores the last line that remains. Without them the cases would lose
 * their own last rows.
 */
const end = [column(0, 5000, 'Thank you'), column(60, 6000, 'Page 1')];

/**
 * The default name is in other capitals than the printed one, which shows that the tenant is found
 * in any case and kept as printed.
 */
function read(blocks: Blocks, tenant = 'MALABAR chai house') {
  const result = new ScanResult();
  processImageData(result, blocks, tenant);
  return result;
}

test('an invoice gives its header, parties, lines, totals and boxes', () => {
  const result = read(recognisedInvoice);
  expect(result).toMatchObject({
    documentNumber: 'A-77',
    documentDate: '15 Jan 2026',
    documentEndDate: '14.02.2026',
    tenantName: 'Malabar Chai House',
    tenantEmail: 'hello@malabar.com',
    tenantAddress: { country: 'India' },
    contactInfo: 'HARBOUR CAFE PVT LTD^,^4 Jetty Lane',
    contactRawAddress: '',
    subtotal: '1200.00',
    taxAmount: '60.00',
    total: '1260.00',
    lineItem: [
      { productDescription: 'Masala Chai', productQuantity: 4, unitPrice: 250, amount: 1000 },
      { productDescription: 'Gift Carton', productQuantity: 5, unitPrice: 40, amount: 200 },
    ],
  });
  // The empty name in the middle is a label that was paired but fills no field. The table comes
  // last.
  expect(result.positionDetail?.map(({ systemField }) => systemField).join()).toBe(
    'documentNumber,documentDate,documentEndDate,,subtotal,tax,total,Tenant Name,Contact Name,Line Item Block',
  );
  // The contact's box begins 100 pixels to the left of its text. The table's box starts at the
  // first title and ends 250 below the last cell, whose bottom is thus at 1174.
  expect(result.positionDetail?.slice(-2).map(({ value }) => value)).toMatchObject([
    { topLeftX: 460 },
    { topLeftX: 60, topLeftY: 940, topRightX: 908, bottomRightY: 1424 },
  ]);
});

test('the last block and lines against the reading order are left out, and a step of 80 opens a band', () => {
  const lines = (...tops: number[]) => ({ lines: tops.map((top) => printed(String(top), 0, top)) });
  // Here 131 falls away because the next line stands 31 higher, and 148 because it is 31 above
  // 179; 229 rises by exactly 30 and stays. The block with 900 is the last one. From 100 to 179 is
  // 79 and keeps the band, from 179 to 259 is 80 and opens a new one.
  const bands = cutIntoBands(readLines([lines(131, 100, 179), lines(148), lines(259), lines(229), lines(900)]));
  expect(bands.map((band) => band.map(({ topLeftY }) => topLeftY))).toEqual([
    [100, 179],
    [259, 229],
  ]);
  // A single block is also the last one, so nothing is read and positionDetail stays null.
  expect(read([lines(100, 200)])).toMatchObject({ lineItem: [], positionDetail: null });
});

// With two values, the third label of the column stays empty. With four, the column is refused and
// nothing stands below the labels either. In the case of the second try, the two dates form the
// majority and are paired first; 'Bill No' is then alone and takes the '7' below it.
test.each<[string, Blocks, Partial<ScanResult>]>([
  [
    'a label in a row takes all below it',
    [row(100, 'Bill No', '', 'Date'), row(200, '7', '', '1.2.26'), row(300, '8')],
    { documentNumber: '7^,^8', documentDate: '1.2.26' },
  ],
  ['three labels take two values', [column(60, 100, 'Bill No', 'Date', 'Due Date'), column(480, 100, '7', 'x')], { documentNumber: '7', documentEndDate: '' }],
  ['but not four', [column(60, 100, 'Bill No', 'Date', 'Due Date'), column(480, 100, '7', 'x', 'y'), column(800, 220, 'z')], { documentNumber: '' }],
  [
    'a label outside the column is tried again',
    [column(60, 100, 'Date', 'Due Date'), column(300, 100, 'x', 'y'), column(700, 400, 'Bill No', '7')],
    { documentNumber: '7' },
  ],
  [
    'neither a title beside a firm nor an unknown sum is in the way',
    [
      row(100, 'Tea Services', '', 'Tax Invoice'),
      ...[column(60, 300, 'Bill No', 'Date'), column(620, 300, '7', '1.2.26')],
      ...[column(60, 900, 'Sub Total', 'Delivery', 'GST 5%', 'Amount Due'), column(620, 900, '100.00', '9.00', '5.00', '114.00')],
    ],
    { documentNumber: '7', documentDate: '1.2.26', subtotal: '100.00', taxAmount: '5.00', total: '114.00' },
  ],
  [
    'the later company is the contact, never the organisation',
    [column(60, 100, 'One Ltd', 'Two Ltd', 'Own Ltd')],
    { contactName: 'TWO LTD', tenantName: 'Own Ltd' },
  ],
])('%s', (_name, blocks, expected) => expect(read([...blocks, ...end], 'own ltd')).toMatchObject(expected));

// In the first case the price stands under the fourth title and so becomes the amount, while
// unitPrice keeps its 0. In the last one 4 / 5 is 0.8, and a header needs more than that. No case
// has two items, so none gets a box.
test.each<[string, Blocks, object[]]>([
  ['a cell goes to the nearest column', [row(100, 'ITEM', 'Qty', 'Rate', 'Amount'), row(200, 'Tea', '', '', '$1,234.50')], [{ unitPrice: 0, amount: 1234.5 }]],
  ['a column without a field is skipped', [row(100, 'Item', 'HSN', 'Qty'), row(200, 'Tea', '902', 'two')], [{ productQuantity: Number.NaN, unitPrice: 0 }]],
  [
    'a lone total is no header',
    [row(100, 'Item', 'Qty.', 'Rate'), row(200, 'Tea', '2', 'Rs.8.50'), row(400, 'Total')],
    [{ productQuantity: 2, unitPrice: 8.5 }],
  ],
  [
    'a comma before two digits is a decimal one',
    [row(100, 'Item', 'Qty', 'Rate', 'Amount'), row(200, 'Tea', '12,5', '1.234,50', '15 431,25')],
    [{ productQuantity: 12.5, unitPrice: 1234.5, amount: 15431.25 }],
  ],
  ['four titles of five are no header', [row(100, 'Item', 'Qty', 'Rate', 'Amount', 'Note'), row(200, 'Tea', '1')], []],
])('%s', (_name, blocks, lineItem) => expect(read([...blocks, ...end])).toMatchObject({ lineItem, positionDetail: null }));
