/*
 * Turns small page literals into analysis blocks, reads them and compares the items, header sums,
 * dates and expense claim that come out. The blocks are first built into a frame of key-value
 * pairs and tables; the items are read from its tables and then handed on with the pairs to the
 * reading of the header. Many tests keep just the text lines of a page, so that pairs and tables
 * have to be found again from the printed text. Others call one step directly with a frame or rows
 * made by hand. The selected organisation is the state that the tests share: it must be set before
 * the read that depends on it, and is restored after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { blocksOf, type PrintedPage } from '@/../suite/engines/analysis';
import { TokenManager } from '@/core/session/TokenManager';
import { readAmount } from './amounts';
import { buildLabel } from './blocks';
import { buildDataFrame } from './buildDataFrame';
import { DateUtils, getDocumentDateData } from './dates';
import { processKeyMappingDocument } from './documentFields';
import { formatProductData } from './documentFrame';
import { processExpenseClaim } from './expenseClaim';
import { buildDocumentItemListData, processTableMappingDocument, rateOfItem } from './lineItems';
import { currencyOf, gstOf, isCredit, lacksTotal } from './paper';
import { type AnalysisBlock, type DataFrame, ScannerEngineType } from './records';

/**
 * A frame is expected for these two engines. Further down, the plain number 2 in place of an
 * engine is expected to give undefined even for an empty list of blocks.
 */
const { DOC_SCAN, EXP_CLAIM_SCAN } = ScannerEngineType;

/**
 * Works as long as shared() hands out the same object to the test and to the readers, since the
 * spy sits on that object. A second call within a test replaces the fields as a whole and merges
 * nothing: after { country: 'US', dateFormat: ... } nothing of the earlier organisation is left.
 * The cast to never lets a test give just the fields it is about.
 */
const inOrganisation = (fields: object) => vi.spyOn(TokenManager.shared(), 'getSelectedTenant').mockReturnValue(fields as never);
// Without this, a date format, a number format or a country set in one test would still hold in
// the next, and the tests that set no organisation would depend on the order they run in.
afterEach(() => void vi.restoreAllMocks());

/**
 * The cast asserts a type and converts nothing, so the blocks reach the readers just as blocksOf
 * made them.
 */
const blocks = (page: PrintedPage) => blocksOf(page) as AnalysisBlock[];
/**
 * Takes away the blocks of tables, cells and pairs. A page passed through here and through blocks
 * shows whether the reading of bare text comes to the same result as that of the analysis, as the
 * French bill does with its items and sums.
 */
const linesOnly = (page: PrintedPage) => blocks(page).filter(({ blockType }) => blockType === 'LINE');
/**
 * A bar can't be part of a cell, and bars side by side make empty cells: 'Tea|||250' becomes
 * ['Tea', '', '', '250']. An empty string still gives a row with one empty cell, whereas a call
 * without arguments gives no rows.
 */
const table = (...rows: string[]) => rows.map((row) => row.split('|'));

/**
 * The items must come first, because the header is read with them in hand: a total or a tax may be
 * told by the goods alone. If buildDataFrame gives undefined, the fallbacks to empty lists let the
 * test fail on the values it compares, not on taking the result apart.
 */
function read(page: AnalysisBlock[]) {
  const { keyMapping = [], tableMapping = [] } = buildDataFrame(DOC_SCAN, page) ?? {};
  const items = processTableMappingDocument(tableMapping);
  return { items, header: processKeyMappingDocument(keyMapping, buildDocumentItemListData(items)) };
}

/**
 * Passes undefined on where there is no frame, so that a test can tell "no claim" from a claim
 * with empty fields. The claim is read from the frame and from the blocks themselves; both come
 * from the same literal, which is turned into blocks twice. No test here looks at what becomes of
 * 'picture'.
 */
function claimOf(page: PrintedPage) {
  const frame = buildDataFrame(EXP_CLAIM_SCAN, blocks(page));
  return frame && processExpenseClaim(blocks(page), frame, 'picture');
}

// This test sets no organisation, and the day comes first: '05/03/26' is 5 March. A part above 12
// can be no month, so '12/25/2021' is turned round to 25 December. A day that doesn't exist, such
// as 31 February, gives an empty string and doesn't roll over into March; mixed separators as in
// '12-25/2021' and a time alone give an empty string, too.
test.each([
  ['2026-03-05', '2026-03-05'],
  ['05/03/26', '2026-03-05'],
  ['12/25/2021 10:15', '2021-12-25'],
  ['25.02.2026', '2026-02-25'],
  ['5-JAN-2026', '2026-01-05'],
  ['05 January 2026', '2026-01-05'],
  ['05 Agustus 2026', '2026-08-05'],
  ['5 décembre 2026', '2026-12-05'],
  ['Jan 5, 2021 10:30 PM', '2021-01-05'],
  ['Sun 18th May 2025, 10:47 am', '2025-05-18'],
  ["08Feb'25 20:55", '2025-02-08'],
  ['01 Oct 26 09:12 +0800', '2026-10-01'],
  ['Dec 17/26', '2026-12-17'],
  ['Sat 17/Dec/2026', '2026-12-17'],
  ['12AUG2024', '2024-08-12'],
  ['2021/03/05', '2021-03-05'],
  ['05/06/2009', '2009-06-05'],
  ['3/5/2009', '2009-3-5'],
  ['12-JAN-2009', ''],
  ['31/02/2026', ''],
  ['12-25/2021', ''],
  ['Sept 5, 2026', ''],
  ['10:30', ''],
])('the date %s', (text, date) => expect(getDocumentDateData(text)).toBe(date));

test('where the organisation writes the month first, only slashes are read so, but for all dates of Americans and Filipinos', () => {
  inOrganisation({ dateFormat: 'mm-dd-yyyy' });
  // The setting decides for '03/05/2026', which becomes 5 March. It gives way where it can't be
  // right, as 25 is no month, and it doesn't reach the dashes of '03-05-2026', which stays 3 May.
  expect(['03/05/2026', '25/12/2026', '03-05-2026'].map(getDocumentDateData)).toEqual(['2026-03-05', '2026-12-25', '2026-05-03']);
  // Here the country and the format disagree, and the country wins. '03/05/2026' and, with dashes,
  // '3-5-26' both become 5 March although the format puts the day first. '25-12-2026' still comes
  // out as 25 December, since no other order is possible.
  inOrganisation({ country: 'US', dateFormat: 'dd-mm-yyyy' });
  expect(['03/05/2026', '3-5-26', '25-12-2026'].map(getDocumentDateData)).toEqual(['2026-03-05', '2026-03-05', '2026-12-25']);
  // A month in letters leaves no doubt about the order, and the words that follow the date must
  // not keep it from being found. The claim goes through its own reading of the date, so it is
  // checked beside getDocumentDateData.
  expect(claimOf({ above: { Date: 'Jan 5 2026 at 8:06 AM' }, below: { Total: '8.50' } })?.documentDate).toBe('2026-01-05');
  inOrganisation({ country: 'PH', dateFormat: 'dd-mm-yyyy' });
  expect(getDocumentDateData('03/05/2026')).toBe('2026-03-05');
});

// The format tells the order of the parts, not the separator: '12-03-2021' is read under
// 'MM/dd/yyyy' in spite of its dashes and gives 3 December. Points don't pass for slashes in that
// way, and '12.03.2021' under 'dd/MM/yyyy' gives an empty string.
test.each([
  ['12-03-2021', 'MM/dd/yyyy', '2021-12-03'],
  ['12-Jan-2021', 'dd-MMM-yyyy', '2021-01-12'],
  ['12.03.2021', 'dd/MM/yyyy', ''],
  ['12.03.2021', 'yyyy.MM.dd', '12.03.2021'],
])('%s reordered from %s', (text, format, date) => expect(DateUtils.convertDatetoYYYYMMDD(text, format)).toBe(date));

// toMatchObject compares just the fields that a row names. The total is what this page charges: a
// deposit doesn't lower it (400.10 + 599.90 = 1000), and an earlier balance is no part of it
// (170.00 - 50.00 = 120). The text of a sum tells where it came from. One that is printed keeps
// its decimals and loses its grouping, '1,180.00' giving '1180.00', while one that is worked out
// has no trailing zeros, 9.00 + 9.00 giving '18'.
test.each<[Record<string, string>, object]>([
  [
    { 'Invoice No.:': 'INV-88', Invoice: 'Date Jan 5, 2021' },
    { docNumber: 'INV-88', document_date: '05-01-2021' },
  ],
  [{ 'Tax Invoice No.': 'T-90' }, { docNumber: 'T-90' }],
  [{ 'Bill of Lading/LR-RR No.': '88213', 'Credit Note#': 'CN-12' }, { docNumber: 'CN-12' }],
  [{ 'P.O.#': 'HYD/318', '#': 'INV-1207' }, { docNumber: 'INV-1207' }],
  [{ Date: 'soon' }, { document_date: '', sub_total: '0', tax_amount: '0', total_amount: '0' }],
  [
    { GST: '18%', 'Tax (INR)': 'Rs. 180.00', Total: '1,000', 'Grand Total': '1,180.00' },
    { tax_amount: '180.00', total_amount: '1180.00' },
  ],
  [
    { 'Total due': '54.50', 'Your date': '05-01-2021' },
    { total_amount: '54.50', document_date: '' },
  ],
  ...['Total Due', 'Amount Due (MYR)', 'Balance Due:', 'Total Incl. SST', 'Total (including 10% tax)', 'To be paid in total'].map(
    (name): [Record<string, string>, object] => [
      { 'Total Items': '4', 'Sub Total': '2,500', 'Sales Tax': '250', [name]: '2,750' },
      { sub_total: '2500', tax_amount: '250', total_amount: '2750' },
    ],
  ),
  [{ Total: '2,500', GST: '250', 'Grand Total (incl. GST)': '2,750' }, { total_amount: '2750' }],
  [{ Total: '1,000', 'Deposit paid': '400.10', 'Balance Due': '599.90' }, { total_amount: '1000' }],
  [{ Total: '1,000', 'Advance paid': '400', 'Grand Total': '600' }, { total_amount: '1000' }],
  [{ 'Balance Due': '599.90', Total: '900', 'Grand Total': '1,000', 'Deposit paid': '400.10' }, { total_amount: '1000' }],
  [
    { Total: '110', Coupon: '10', 'Grand Total': '100' },
    { total_amount: '100', Discount: '10' },
  ],
  [{ Total: '2,500', GST: '250', 'Amount Due (GST incl.)': '2,750' }, { total_amount: '2750' }],
  [{ Total: '1,000', 'Advance received': '(400)', 'Balance Due': '600' }, { total_amount: '1000' }],
  [{ Total: '1,000', Deposit: '300', Advance: '100', 'Balance Due': '600' }, { total_amount: '1000' }],
  [
    { 'Total Sales (Excluding SST)': '1,000', 'SST 6%': '60', 'Total Sales (Inclusive of SST)': '1,060' },
    { sub_total: '1000', total_amount: '1060' },
  ],
  [{ 'Gift voucher': '-10', Total: '95' }, { Discount: '10' }],
  [{ Total: '100', Discount: '50', 'Grand Total': '50', 'Amount Paid': '50' }, { total_amount: '50' }],
  [{ Total: '100', Discount: '10', 'Grand Total': '90', 'Advance paid': '10', 'Balance Due': '80' }, { total_amount: '90' }],
  [
    { Subtotal: '100', Discount: 'RM10.00', Total: '90', 'Cash received': '100', Change: '10' },
    { Discount: '10.00', total_amount: '90' },
  ],
  [{ Coupon: 'WELCOME', Discount: '5', Total: '95' }, { Discount: '5' }],
  [{ Voucher: 'TEA25', Discount: '5 (5%)', Total: '95' }, { Discount: '5' }],
  [{ 'Voucher No.': '4711', 'Coupon code': '25', Total: '95' }, { Discount: '' }],
  [{ Subtotal: '122.00', Discount: '6.10', 'Net Amount': '115.90', Tax: '6.95', Total: '122.85' }, { total_amount: '122.85' }],
  [{ 'Total Tax incl. Cess': '18', 'Grand Total': '118' }, { total_amount: '118' }],
  [
    { 'Total Charges': '2,121.00', 'Electricity Duty': '190.89', 'Bill Amount': '2,312.00' },
    { tax_amount: '0', total_amount: '2312.00' },
  ],
  [{ 'Bill Amt': '101.28', 'Old Bal.': '182.40', 'Total Due': '283.68' }, { total_amount: '101.28' }],
  [{ 'Bill Total': '118', 'Less: Advance': '50', 'Net Payable': '68' }, { total_amount: '118' }],
  [
    { 'Sub Total': 'Dhs. 1,000.00', 'C.G.S.T.': '90.00', 'S.G.S.T.': '90.00', Total: 'Dhs. 1,180.00 only' },
    { tax_amount: '180', total_amount: '1180.00' },
  ],
  [
    { Total: '50.00 60.00 110.00', 'Grand Total': '110.00' },
    { tax_amount: '0', total_amount: '110.00' },
  ],
  [
    { 'Total excl. SST': '2,500', 'SST 10%': '250', 'Total No. of items': '4' },
    { sub_total: '2500', tax_amount: '250', total_amount: '2750' },
  ],
  [
    { 'VAT Reg': '300114729500003', 'HST No': '12290 4417 RT0001', Subtotal: '140.00', VAT: '7.00', Total: '147.00', Phone: '98410 23456' },
    { tax_amount: '7.00', total_amount: '147.00' },
  ],
  [
    { Subtotal: '212.00', Gst: '7', 'Sales Tax': '17.76', '18% Gratuity': '38.16', 'Amount Due': '267.92' },
    { tax_amount: '17.76', total_amount: '267.92' },
  ],
  [
    { 'Amount this claim': '10,500.00', 'GST 5%': '525.00', Total: '11,025.00', 'Less 10% holdback': '(1,050.00)', 'Now to pay': '9,975.00' },
    { total_amount: '11025.00' },
  ],
  [{ Subtotal: '12,000', 'VAT 12%': '1,440', 'Less: Withholding tax 2%': '240', 'Amount due': '13,200' }, { total_amount: '13440' }],
  [{ 'Baki Terdahulu': '310.20', 'Caj Semasa': '486.40', 'Jumlah Perlu Bayar': '796.60' }, { total_amount: '486.40' }],
  [{ 'Previous balance': '588.82', Payments: '-300.00', 'This month': '646.64', 'Amount due': '935.46' }, { total_amount: '646.64' }],
  [
    { Subtotal: '64.98', Shipping: '6.99', Tax: '5.04', 'Gift Card': '-25.00', 'Grand Total': '52.01' },
    { tax_amount: '5.04', total_amount: '77.01' },
  ],
  [
    { Subtotal: '560.00', 'Less VAT': '60.00', 'VAT Amount': '0.00', 'Amount Due': '500.00' },
    { tax_amount: '0', total_amount: '500.00' },
  ],
  [
    { 'Total due': '£2,040.00', 'VAT to be accounted for by the customer': '408.00' },
    { tax_amount: '0', total_amount: '2040.00' },
  ],
  [
    { Total: '42.57', 'Total includes GST': '2.41' },
    { tax_amount: '2.41', total_amount: '42.57' },
  ],
  [
    { Total: '60,000', PPN: 'DPP=54,054 PPN=5,946' },
    { tax_amount: '5946', total_amount: '60000' },
  ],
  [{ Subtotal: '484.00', 'Disc 5%': '(24.20)', Delivery: '12.00', 'Nett Total': '471.80' }, { total_amount: '471.80' }],
  [
    { 'Previous balance': '50.00', Charges: '100.00', VAT: '20.00', 'Amount due': '170.00' },
    { tax_amount: '20.00', total_amount: '120' },
  ],
  [{ Total: '692.53', Rounding: '0.47', Card: '693.00' }, { total_amount: '693.00' }],
  [{ Total: '116.62', Rounding: '-0.02', Cash: '116.60' }, { total_amount: '116.60' }],
  [{ Total: '282.97', Pembulatan: '0.03', Tunai: '283.00' }, { total_amount: '283.00' }],
  [{ 'GST sales': '100.00', GST: '10.00', Total: '110.00' }, { tax_amount: '10.00' }],
  [{ Subtotal: '45.00', Tax: '3.71', Total: '48.71', Tip: '9.00', Visa: '57.71' }, { total_amount: '57.71' }],
  [
    { 'Jumlah Sebelum Cukai': '1,000.00', 'Cukai Jualan 10%': '100.00', 'Jumlah Termasuk Cukai': '1,100.00' },
    { tax_amount: '100.00', total_amount: '1100.00' },
  ],
  [
    { Total: '297.00', 'Sales Tax 10% included': '27.00' },
    { tax_amount: '27.00', total_amount: '297.00' },
  ],
  [
    { Jumlah: '100.00', 'SST 10%': '10.00', 'Jumlah Bayaran': '110.00', 'Amaun Diterima': '150.00', Baki: '40.00' },
    { tax_amount: '10.00', total_amount: '110.00' },
  ],
  [
    { Jumlah: '100.00', 'Cukai Jualan 8%': '8.00', 'Jumlah Kena Bayar': '108.00' },
    { tax_amount: '8.00', total_amount: '108.00' },
  ],
  [
    { Jumlah: '111.00', 'Sudah termasuk PPN': '11.00' },
    { tax_amount: '11.00', total_amount: '111.00' },
  ],
  [
    { 'Sales Tax 8%': '8.00', 'Total incl. sales tax': '108.00' },
    { tax_amount: '8.00', total_amount: '108.00' },
  ],
  [{ Amount: '18.00', 'Card surcharge': '0.27', 'Total paid': '18.27' }, { total_amount: '18.27' }],
  [{ Total: '18.00', 'Card surcharge': '0.27', 'Total incl. surcharge': '18.27' }, { total_amount: '18.27' }],
  [{ Total: '40.00', Tip: '8.00', 'Total with tip': '48.00' }, { total_amount: '48.00' }],
  [
    { Subtotal: '37.00', 'Sales tax': '3.00', Total: '40.00', Tip: '8.00', 'Total incl. tip': '48.00' },
    { total_amount: '48.00', tax_amount: '3.00' },
  ],
  [{ Total: '16.33', Tip: '2.50', Visa: '**** 4471', 'Amount paid': '18.83' }, { total_amount: '18.83' }],
  [{ Total: '9.56', 'Amount tendered': '15.00', Change: '5.44' }, { total_amount: '9.56' }],
  [{ Subtotal: '148.50', 'Service charge': '14.85', CGST: '4.08', SGST: '4.08', 'Balance due': '172.00' }, { total_amount: '172.00' }],
  [{ Subtotal: '1,000.00', Tax: '200.00', Deposit: '150.00', 'Balance due': '1,050.00' }, { total_amount: '1200' }],
  [{ Total: '100.00', 'Incl. card surcharge': '0.90', Card: '100.00' }, { total_amount: '100.00' }],
  [{ Subtotal: '100.00', 'Surcharge 10%': '10.00', Total: '110.00', Cash: '120.00', Change: '10.00' }, { total_amount: '110.00' }],
  [{ Total: '363.00', 'Card surcharge': '5.45', 'Total if paid by card': '368.45' }, { total_amount: '363.00' }],
  [{ 'Total fare': '18.00', 'Admin fee': '1.80', 'GST 9%': '0.16', 'Amount paid': '19.96' }, { total_amount: '19.96' }],
  [{ Subtotal: '100.00', Tax: '8.25', 'Loyalty balance': '52.30' }, { total_amount: '108.25' }],
  [{ 'Parking fee': '4.80', 'Card balance': '33.10' }, { total_amount: '4.80' }],
  [{ 'Parking fee 2 hours': '6.00' }, { total_amount: '6.00' }],
  [{ Total: '105.00', 'VAT 5% incl.': '5.00', Cash: '110.00', Balance: '5.00' }, { total_amount: '105.00' }],
  [{ Ticket: '40.00', 'Booking fee': '5.00', Total: '45.00', Cash: '50.00', 'Your change': '5.00' }, { total_amount: '45.00' }],
  [{ Subtotal: '299.76', Rounding: '-0.01', 'Total due': '304.55', Levy: '4.80', 'Total usage': '299.76' }, { total_amount: '304.55' }],
  [{ 'Total Nos': '1500', GST: '80.00', Total: '880.00' }, { total_amount: '880.00' }],
  [{ Total: '784.00', 'Less VAT': '84.00', 'Less returns': '140.00', 'Total Due': '560.00' }, { total_amount: '560.00' }],
  [
    { 'Excl GST': '1,237.26', 'GST 15%': '185.59', 'This Invoice': '1,422.85', 'Opening Balance': '212.75', 'Please Pay': '1,635.60' },
    { tax_amount: '185.59', total_amount: '1422.85' },
  ],
  [{ 'Amount due': '602.98', 'Amount due after 18 Nov 2026': '702.98' }, { total_amount: '602.98' }],
  // What was owed has been paid, and happens to be as much as the tax.
  [{ 'Previous balance': '12.96', Payment: '-12.96', Charges: '144.00', 'GST 9%': '12.96', 'Amount due': '156.96' }, { total_amount: '156.96' }],
  [{ 'Balance b/f': '171.64', 'Payment received': '-171.64', Usage: '392.62', 'VAT 5%': '19.63', 'Balance due': '412.25' }, { total_amount: '412.25' }],
  // It is paid with this bill, whose total holds it.
  [{ 'Bill Amt': '500.00', 'Old Bal.': '200.00', 'Total Due': '700.00', 'Cash received': '200.00', Balance: '500.00' }, { total_amount: '500.00' }],
  [
    { '30% on signing': '300.00', '70% on completion': '700.00', Total: '1,000.00' },
    { tax_amount: '0', total_amount: '1000.00' },
  ],
  [{ Taxable: '100.00', 'GST 18% on reverse charge': '18.00', Total: '100.00' }, { tax_amount: '0' }],
  // The pair stands in the text lines, too.
  [
    { Food: '50.00', 'Svc Chg 10%': '5.00', 'GST 9%': '4.95', Total: '59.95', Visa: '59.95' },
    { tax_amount: '4.95', total_amount: '59.95' },
  ],
  [{ DPP: '200.00', 'PPN 11% x DPP': '22.00', Total: '222.00' }, { tax_amount: '22.00' }],
  [{ 'Corporation tax return': '250.00', 'Standard Rate (20%)': '50.00', Total: '300.00' }, { tax_amount: '50.00' }],
  [{ Bookkeeping: '850.00', 'GST F5 filing': '250.00', Subtotal: '1,100.00', 'GST 9%': '99.00', Total: '1,199.00' }, { tax_amount: '99.00' }],
  // Half of it wasn't read.
  [{ Taxable: '100.00', 'CGST 9%': '9.00', Total: '118.00' }, { tax_amount: '18' }],
  [{ Subtotal: '80.00', Delivery: '40.00', Total: '120.00', 'of which VAT': '20.00' }, { tax_amount: '20.00' }],
  [
    { Taxable: '100.00', CGST: '9.00', SGST: '9.00', IGST: '0.00' },
    { tax_amount: '18', total_amount: '118' },
  ],
  // A charge wasn't read.
  [{ Taxable: '500.00', CGST: '10.00', SGST: '10.00', 'Total tax': '20.00', Total: '527.00' }, { tax_amount: '20.00' }],
  [
    { Subtotal: '342.50', VAT: '68.50', Total: '416.00' },
    { tax_amount: '68.50', total_amount: '416.00' },
  ],
  [
    { Subtotal: '342.50', VAT: '68.50', Total: '431.00' },
    { tax_amount: '68.50', total_amount: '431.00' },
  ],
  // The total wasn't read.
  [{ Subtotal: '100.00', 'GST 18%': '18.00', 'Rounded off': '0.40' }, { total_amount: '118' }],
  [{ Net: '52.89', VAT: '10.58', Card: '63.47' }, { total_amount: '63.47' }],
  [{ Subtotal: '720.00', GST: '36.00', 'Deposit paid': '200.00', 'Amount due': '556.00' }, { total_amount: '756' }],
  // What is paid is no rest that the tax was added to, nor is last month's bill this one.
  [
    { Subtotal: '44.70', Total: '44.70', 'Total includes GST': '2.86', Visa: '44.70' },
    { tax_amount: '2.86', total_amount: '44.70' },
  ],
  [{ 'Previous balance': '223.15', 'Payment received': '-223.15', Taxes: '15.37', 'Total new charges': '223.14' }, { total_amount: '223.14' }],
  [{ 'Previous balance': '50.00', 'Payment received': '50.00', 'Monthly plan': '50.00', Roaming: '12.00', 'Total due': '62.00' }, { total_amount: '62.00' }],
  [{ 'Jumlah baki': '150.00' }, { total_amount: '150.00' }],
  // A currency's sign or a point is misread.
  [{ Subtotal: '860.00', CGST: '21.50', SGST: '21.50', Total: '2903.00' }, { total_amount: '903' }],
  [{ Subtotal: '224.32', GST: '2019', Total: '244.51' }, { tax_amount: '20.19' }],
  [{ 'Order No': 'P-7', 'Invoice No': 'FV.2026.03' }, { docNumber: 'FV.2026.03' }],
  [{ 'Order No': 'P-7', 'Invoice No': '12-01-2026' }, { docNumber: '12-01-2026' }],
  [{ 'Nomor Pelanggan': '1312', 'Nomor Tagihan': '2611-88' }, { docNumber: '2611-88' }],
  ...['Billing No.', 'No. Transaksi', 'Nº'].map((name): [Record<string, string>, object] => [{ [name]: 'B-88' }, { docNumber: 'B-88' }]),
  [{ 'Tax invoice': '04-12-2026', Date: '05-12-2026' }, { document_date: '05-12-2026' }],
  [
    { 'Tax invoice': '3391', Total: '8,800.00' },
    { docNumber: '3391', tax_amount: '0' },
  ],
  [
    { 'Order No': 'P-7', 'Order Date': '05-01-2026', 'Tarikh Bacaan Akhir': '04-01-2026', 'Amount due by': '06-01-2026' },
    { docNumber: 'P-7', document_date: '05-01-2026', Due: '06-01-2026' },
  ],
  [{ 'Order Date': '05-01-2026', 'Invoice date / Delivery date': '06-01-2026' }, { document_date: '06-01-2026' }],
  [{ 'Order Date': '05-01-2026', 'PO Date': '05-01-2026', 'D/O Date': '04-01-2026', Date: '06-01-2026' }, { document_date: '06-01-2026' }],
  [
    { Date: '06-01-2026', Terms: '2% 10 days, net 15' },
    { Due: '21-01-2026', termDays: 15 },
  ],
  [{ Date: '06-01-2026', 'Mode/Terms of Payment': '30 Days' }, { Due: '05-02-2026' }],
  [{ Date: '06-01-2026', Terms: 'Strictly 14 days' }, { Due: '20-01-2026' }],
  [{ Date: '06-01-2026', 'Tempoh Jaminan': '90 hari', Terma: '14 hari' }, { Due: '20-01-2026' }],
  [{ Date: '06-01-2026', TOP: '14 hari' }, { Due: '20-01-2026' }],
  [{ Date: '06-01-2026', 'Batas Akhir Pembayaran': '20-01-2026' }, { Due: '20-01-2026' }],
  [{ Date: '06-01-2026', 'Terms of delivery': '7 days' }, { Due: '' }],
  ...['Due on receipt', 'Immediate', 'C.O.D.', 'Cash on Delivery', 'Tunai', 'Due on presentation, 2% interest after 30 days'].map(
    (Terms): [Record<string, string>, object] => [
      { Date: '06-01-2026', Terms },
      { Due: '06-01-2026', termDays: 0 },
    ],
  ),
  [{ Date: '06-01-2026', Terms: 'Cash discount 2% 10 days, net 30' }, { termDays: 30 }],
  [{ Date: '06-01-2026', Terms: 'Cash / 30 days' }, { termDays: 30 }],
  // Neither a batch nor a pack's size tells how the page writes its dates, nor is each address the vendor's.
  [{ 'Invoice Date': '05/12/2026', Batch: '12/20/26' }, { document_date: '05-12-2026' }],
  [{ 'Invoice Date': '05/12/2026', Ref: 'DO 10071, PO 45321' }, { document_date: '05-12-2026' }],
  [{ 'Invoice Date': '05/12/2026', 'Ship to': '12 Dock Road, Newark, NJ 07102', GSTIN: '27ABCDE1234F1Z5' }, { document_date: '05-12-2026' }],
  [{ Date: '06-01-2026', 'Payment is due on presentation of invoice': '' }, { termDays: 0 }],
  [{ Date: '06-01-2026', 'Payable within 7 days': '£95.00', Terms: '14 days' }, { termDays: 14 }],
  [{ Date: '06-01-2026', 'Payment Mode': 'Cash' }, { termDays: 0 }],
  [{ Date: '06-01-2026', Payment: 'Within 7 days' }, { termDays: 7 }],
  [{ Date: '06-01-2026', 'Cr. Days': '10' }, { termDays: 10 }],
  [{ Date: '06-01-2026', 'Cash Payment': '985.00' }, { Due: '' }],
  [{ Date: '06-01-2026', 'Payment Mode': 'Cash 500' }, { Due: '' }],
  [{ Date: '06-01-2026', 'Payment Mode': 'Cash / Credit' }, { Due: '' }],
  [{ Date: '06-01-2026', Terms: '30 days EOM' }, { Due: '02-03-2026' }],
  [{ Date: '06-01-2026', Terms: '2% 10th, Net 25th' }, { Due: '25-02-2026' }],
  [{ Date: '06-01-2026', Terms: '20th of month following' }, { Due: '20-02-2026' }],
  [{ Date: '06-01-2026', 'Please pay by': '15th January' }, { Due: '' }],
  [{ Date: '06-01-2026', 'Terma / Terms': '7 Hari / Days' }, { termDays: 7 }],
  [{ Date: '06-01-2026', 'Terms / Terma': '14days' }, { termDays: 14 }],
  [
    { 'Invoice Date': '12/04/2026', 'Due Date': '12/28/2026' },
    { document_date: '04-12-2026', Due: '28-12-2026' },
  ],
  [
    { 'Remit to': '8 Alder St, San Jose, CA 95112', 'Invoice Date': '12/04/2026', 'Due Date': '01/03/2027' },
    { document_date: '04-12-2026', Due: '03-01-2027' },
  ],
  [{ Date: '06-01-2026', 'Due Date': '05-01-2026' }, { Due: '' }],
  [{ Date: '06-01-2026', 'Scadenza / Due date': '05-02-2026' }, { Due: '05-02-2026' }],
  [{ Date: '06-01-2026', 'Amount due': '850' }, { Due: '' }],
  [{ Date: '06-01-2026', 'Jatuh Tempo': '14 hari' }, { Due: '20-01-2026' }],
  [
    { Date: 'January 6th, 2026', 'Tempoh Kredit': '14 hari' },
    { document_date: '06-01-2026', Due: '20-01-2026' },
  ],
  [{ Date: '06-01-2026', 'Payment due within': '14 days' }, { Due: '20-01-2026' }],
  [{ Date: '06-01-2026', Terms: 'Net 30 days, 2% interest after 60 days' }, { Due: '05-02-2026' }],
  [{ Date: '06-01-2026', 'MOT due': '05-07-2026', 'Deposit due on receipt': '500.00' }, { Due: '' }],
  [
    { Invoice: '1088 ABC/26', 'Next service due': '05-07-2026' },
    { docNumber: '1088 ABC/26', Due: '' },
  ],
  [
    { 'Customer PO No': 'P-7', 'Receipt No': 'No. A-12', Due: '06-01-2026', '05-01-2026': '12:31' },
    { docNumber: 'A-12', document_date: '05-01-2026' },
  ],
])('the header of %o', (above, header) => expect(read(blocks({ above })).header).toMatchObject(header));

// The titles stand in one row and their values in the next, so each value has to be matched to its
// title by column. 15 days after 5 December 2025 is 20-12-2025. The 25371 below 'ACCOUNT #' must
// not be taken for the document's number.
test('number, date and terms may stand below their titles', () => {
  const page = { table: table('TERMS|DATE|INVOICE #|ACCOUNT #', 'Net 15|05-12-2025|INV-3391|25371'), below: { 'Balance due': '24.50' } };
  expect(read(blocks(page)).header).toMatchObject({ docNumber: 'INV-3391', document_date: '05-12-2025', Due: '20-12-2025', total_amount: '24.50' });
  // Two columns are enough to be read this way. With no date on the page there is no day to count
  // the 15 days from, so the due date is left out of the comparison.
  const short = { table: table('TERMS|INVOICE #', 'Net 15|3391'), below: { 'Balance due': '24.50' } };
  expect(read(blocks(short)).header).toMatchObject({ docNumber: '3391', total_amount: '24.50' });
});

// namesNumber alone would accept 'Invoice pad', which holds 'invoice' and none of the words that
// rule a number out. As a row of the goods it must not hand over a number. 'Tax return' is no tax
// by its name either, because the pattern of taxes refuses the word before ' return' and '
// invoice'. An absent number shows as '' and an absent tax as '0'.
test.each([
  'No|Item|Qty|Price|VAT|Amount\n1|Invoice pad|12|10.00|0%|120.00',
  'Item|Qty|Price|VAT|Amount\nTax return|1|250.00|0%|250.00\nBookkeeping|10|100.00|0%|1,000.00',
])('goods are neither number nor tax: %s', (rows) =>
  expect(read(blocks({ table: table(...rows.split('\n')) })).header).toMatchObject({ docNumber: '', tax_amount: '0' }),
);

test('half of the tax may be that of a union territory', () => {
  const above = { Taxable: '100.00', CGST: '9.00', UTGST: '9.00', Total: '118.00' };
  expect(read(linesOnly({ above })).header.tax_amount).toBe('18');
});

// A bare '$' is taken for USD unless the organisation's own currency is one of the dollars:
// '$480.00' gives USD for INR, but undefined for SGD and GYD. A second name beside it settles the
// matter, since currenciesIn drops '$' as soon as it has found more than one, and '$480.00 USD' is
// left with USD. Two real currencies beside the total, as USD and INR, give undefined.
test.each<[Record<string, string>, currency?: string, own?: string]>([
  [{ 'Total (USD)': '480.00' }, 'USD'],
  [{ Subtotal: '480.00', Total: '480.00 USD' }, 'USD'],
  [{ Subtotal: '623.00', 'GST 9%': '18.27', Total: 'US$ 641.27', 'GST in SGD': '24.52', 'Total in SGD': '860.58' }, 'USD'],
  [{ Subtotal: 'RM 45.00', Total: '45.00' }, 'MYR'],
  [{ Currency: 'EUR', Total: '480.00' }, 'EUR'],
  [{ Total: '$480.00' }, 'USD'],
  [{ Total: '$480.00' }, undefined, 'SGD'],
  [{ Total: '$480.00' }, undefined, 'GYD'],
  [{ Currency: 'USD', Total: '$480.00' }, 'USD', 'SGD'],
  [{ Total: '$480.00 USD' }, 'USD', 'SGD'],
  [{ 'Gross weight': '480.00 KGS', Total: '480.00', 'Pay in USD': 'by wire' }],
  [{ Total: 'USD 480.00 (INR 40,000.00)' }],
  [{ Total: 'US$ 48.71', Tip: '9.00', Visa: '57.71' }, 'USD'],
  [{ 'Total (QAR)': '480.00', 'Total (USD)': '131.87' }, undefined, 'QAR'],
])('the currency of %o is %s', (above, currency, own = 'INR') => {
  // The own currency has to be set before currencyOf runs, because the choice of what '$' means
  // asks for it at that moment.
  inOrganisation({ currency: own });
  const frame = buildDataFrame(DOC_SCAN, blocks({ above })) as DataFrame;
  // currencyOf finds the total by equal numbers, so the header's text is made a number first. With
  // 641.27, the pair 'US$ 641.27' tells the total and 'Total in SGD' with 860.58 doesn't, which
  // leaves USD. With 480, 'Total (QAR)' tells it; QAR is not among the known codes, and the other
  // total in USD is set aside as a conversion, so the result is undefined.
  expect(currencyOf(frame, Number(processKeyMappingDocument(frame.keyMapping).total_amount))).toBe(currency);
});

// A kind counts where a value beside it holds a digit from 1 to 9. 'CGST 0%' with '0.00' therefore
// drops out, and IGST stands alone. In the third case the columns CGST and SGST hold 9.00 while
// IGST holds 0.00. In the fourth the kind is a cell of the row itself, which counts because the
// row's last cell, 118.00, is charged. A plain 'GST 18%' names neither kind and gives undefined.
test.each<[Record<string, string>, kind?: string, goods?: string[]]>([
  [{ 'IGST 18%': '18.00' }, 'IGST'],
  [{ 'CGST 0%': '0.00', 'SGST 0%': '0.00', 'IGST 18%': '18.00' }, 'IGST'],
  [{ Total: '118.00' }, 'CGST', ['Item|Amount|CGST|SGST|IGST', 'Tea|100.00|9.00|9.00|0.00']],
  [{ Total: '118.00' }, 'IGST', ['Item|Amount|Tax rate|Tax type|Total', 'Tea|100.00|18%|IGST|118.00']],
  [{ 'GST 18%': '18.00' }],
])('the kind of GST of %o is %s', (above, kind, goods = []) => {
  // 'CGST' as an answer stands for tax within one state, even where SGST is the half that was
  // found. Cases without goods pass no rows to the table.
  expect(gstOf(buildDataFrame(DOC_SCAN, blocks({ above, table: table(...goods) })) as DataFrame)).toBe(kind);
});

// 'Credit Note#' with 'CN-12' is the title of the page, since a number follows. With '-20.00' it
// is a sum that was taken off, because a label that ends in two decimals rules the title out. A
// minus counts on a total when it stands directly before the amount or its sign, as in '-$56.90'.
// In '- Rs. 56.90' a space follows it, and in ':-56.90/-' a colon comes before it, so both are
// mere punctuation. Brackets must hold the whole amount, which '(RM) 56.90' doesn't do.
test.each([
  ['Total Credit', '-$56.90', true],
  ['Credit Note#', 'CN-12', true],
  ['Credit Note No', '', false],
  ['Credit note', '-20.00', false],
  ['Credit notes are valid for', '30 days', false],
  ['Net amount', '56.90', false],
  ['Total', '- Rs. 56.90', false],
  ['Total', ':-56.90/-', false],
  ['Total', '(RM) 56.90', false],
])('a page with "%s: %s" is a credit: %s', (key, value, expected) => {
  // The pair is given without a table, so the answer rests on the key and the value alone. The
  // total is passed as 56.9, and a value counts as below zero just when its amount equals that
  // number.
  expect(isCredit({ keyMapping: [{ key, value }], tableMapping: [] }, 56.9)).toBe(expected);
});

test('a credit note may be told by its heading alone, and the total by the last row of the goods', () => {
  const page = { above: { 'Document No': 'C-12' }, table: table('Item|Qty|Price|Amount', 'Tea|1|56.90|56.90') };
  // Fields of the second page replace those of the first as a whole. A given table therefore has
  // to repeat the goods, which is what withLast does, while a heading or sums below are simply
  // added.
  const frameOf = (more: PrintedPage) => buildDataFrame(DOC_SCAN, blocks({ ...page, ...more })) as DataFrame;
  // isCredit looks at rows and pairs and at nothing else, so the heading has to arrive in the
  // frame as one of these. The second page has the words 'Credit note' beside 20.00, an amount
  // with two decimals, and so doesn't count as a credit.
  expect([{ heading: ['TAX CREDIT NOTE'] }, { below: { 'Credit note': '20.00' } }].map((more) => isCredit(frameOf(more), 56.9))).toEqual([true, false]);
  const withLast = (...rows: string[]) => ({ table: [...page.table, ...table(...rows)] });
  // The first three pages tell their total. 'Total payment' counts as one, because the pattern for
  // what was paid refuses 'payment' after 'total ', and the name then falls through to the totals.
  // In the last row of the goods, 'Total' and 56.90 have to stand in the same row.
  const pages: PrintedPage[] = [
    { below: { Total: '56.90' } },
    { below: { 'Total payment': '56.90' } },
    withLast('Total|1||56.90'),
    {},
    { below: { Subtotal: '56.90' } },
    withLast('Total|50.00|0.25|0.50'),
  ];
  // The last three lack a total. Goods alone have 56.90 in a row without a name for a total.
  // 'Subtotal' is a kind of its own and comes before the totals in the order of kinds. The row
  // 'Total|50.00|0.25|0.50' has the name, but none of its amounts is 56.9.
  expect(pages.map((more) => lacksTotal(frameOf(more), 56.9))).toEqual([false, false, false, true, true, true]);
});

test('a pair without a key or a value stops nothing', () => {
  // The first pair has no name, and the second names a total without giving one. Neither may
  // throw, and the empty 'Total' must not hide the 12.50 of the one after it. The cast is there
  // because the type doesn't allow null as a key.
  const pairs = [{ key: null as never, value: '5' }, { key: 'Total' }, { key: 'Total', value: '12.50' }];
  expect(processKeyMappingDocument(pairs)).toMatchObject({ total_amount: '12.50' });
});

test('a statement of thousands of payments is read at once', () => {
  // The four names take turns, which makes 750 pairs of each. The amounts run 1.11, 4.11, 7.11 and
  // so on, no two alike, so none can be put aside as a repeat. The index stays below 4, and the
  // fallback to '' merely satisfies the type.
  const pairs = Array.from({ length: 3000 }, (_, row) => ({ key: ['Total', 'Payment', 'Previous balance', 'VAT'][row % 4] ?? '', value: `${3 * row + 1}.11` }));
  // The value itself doesn't matter here, just that a text comes back. What guards the speed is
  // the time limit of the test runner: work that grows far faster than the number of pairs would
  // show there.
  expect(processKeyMappingDocument(pairs)).toMatchObject({ total_amount: expect.any(String) });
});

test('a number and a date are read off the text lines too, where the analysis has missed them', () => {
  // The phone number must not pass for the document's number. The header writes dates as
  // dd-mm-yyyy, so 10.12.2026 comes out as 10-12-2026, while a claim and getDocumentDateData write
  // the year first.
  const page = linesOnly({ heading: ['Invoice No INV-88', 'Bill Date 10.12.2026', 'Phone 98410 23456'] });
  expect(read(page).header).toMatchObject({ docNumber: 'INV-88', document_date: '10-12-2026' });
  // An address stands to the left on the same height as the number and the date. The 12 of '12
  // Mill Road' must not become the number, nor may the town cut the date off from its title.
  const besideAddress = linesOnly({ table: table('12 Mill Road|Invoice No INV-88', 'Springfield|Bill Date Oct 8, 2026') });
  expect(read(besideAddress).header).toMatchObject({ docNumber: 'INV-88', document_date: '08-10-2026' });
  // Titles and values take turns along a row, each in a cell of its own, so a value belongs to the
  // title at its left. The due date is printed twice and must not be taken for the date of the
  // bill, nor 20946221 for its number.
  const sideBySide = linesOnly({
    table: table('Invoice No|INV-88|Bill Date|08.10.2026|Due Date|08.11.2026', 'Due Date|08.11.2026|Account No|20946221', 'Total|24.50'),
  });
  expect(read(sideBySide).header).toMatchObject({ docNumber: 'INV-88', document_date: '08-10-2026', Due: '08-11-2026', total_amount: '24.50' });
  // Title and value share a cell, and another pair stands beside it, so the value has to end where
  // its cell does. TRN names a number as well, but stands in the second group of numberNames,
  // behind the invoice's own in the first. The due date comes before the bill's date here, so the
  // first date found is not the right one.
  const inOneCell = linesOnly({ table: table('Invoice No: INV-88|TRN 100234567', 'Due Date 08.11.2026|Bill Date 08.10.2026') });
  expect(read(inOneCell).header).toMatchObject({ docNumber: 'INV-88', document_date: '08-10-2026', Due: '08-11-2026' });
  // The colons form a column of their own between titles and values and must not be taken for
  // values. 'Ref' with 'A-1' comes first on the page and still must not win over 'Invoice No'.
  const alignedColons = linesOnly({ table: table('Ref|:|A-1', 'Invoice No|:|INV-88', 'Due Date|:|08.11.2026', 'Bill Date|:|08.10.2026') });
  expect(read(alignedColons).header).toMatchObject({ docNumber: 'INV-88', document_date: '08-10-2026' });
});

// A line may add a sum, or merely look like one. 'Total kWh 312.50' holds 'total', but kWh puts it
// among the sums that are none of the charges, and that kind is tried before the totals. 'Less:
// TDS 45.00' is tax withheld: 486.00 + 45.00 gives the 531.00 that was billed. 'C.G.S.T. 9% 9.00'
// loses its points in plainName, and with the other half of 9.00 the tax is 18.
test.each<[line: string, sums: Record<string, string>, header: object]>([
  ['Date: 31/05/2026 16:33', { Total: '49.50', VAT: '8.25', Net: '41.25' }, { total_amount: '49.50' }],
  ['SALE #1234', { Total: '12.50' }, { total_amount: '12.50' }],
  ['Total kWh 312.50', { Total: '109.00' }, { total_amount: '109.00' }],
  ['TOTAL AED 234.05', { 'VAT included': '11.15' }, { total_amount: '234.05' }],
  ['Insured amount 500.00', { Total: '12.50' }, { total_amount: '12.50' }],
  ['Amount payable 118.00', { 'Net amount': '100.00', 'GST 18%': '18.00' }, { total_amount: '118.00' }],
  ['Surcharge 0.27', { Amount: '18.00', 'Total paid': '18.27' }, { total_amount: '18.27' }],
  ['Total distance: 15.20 km', { Total: '12.50' }, { total_amount: '12.50' }],
  ['Total miles: 182.40', { Total: '12.50' }, { total_amount: '12.50' }],
  ['Tax date 09.11.26', { Total: '12.50' }, { tax_amount: '0', document_date: '09-11-2026' }],
  ['Invoice Date: Nov 9, 2026', { Total: '12.50' }, { document_date: '09-11-2026' }],
  ['Invoice No: INV 1088', { Total: '12.50' }, { docNumber: 'INV 1088' }],
  ['Pay by transfer to account 12345678', { Total: '12.50' }, { total_amount: '12.50' }],
  ['Please pay by 09/11/2026', { Total: '12.50' }, { document_date: '', Due: '09-11-2026' }],
  ['Your Direct Debit will be collected on 09/11/2026', { Total: '12.50' }, { document_date: '', Due: '09-11-2026' }],
  ['Kindly settle within 14 days', { Total: '12.50' }, { termDays: 14 }],
  ['Payment within 7 days. Bank: Sort code 20-11-43', { Total: '12.50' }, { termDays: 7 }],
  ['Week Ending 14/12/2026', { Total: '12.50' }, { document_date: '14-12-2026' }],
  ['Any claim due to damage must be made within 7 days', { Date: '01-12-2026' }, { Due: '' }],
  ['Invoice No:-1088', { Total: '12.50' }, { docNumber: '1088' }],
  ['# : BI-26-0093', { Total: '12.50' }, { docNumber: 'BI-26-0093' }],
  ['Previous bill due 09/11/2026', { Date: '01-12-2026' }, { Due: '' }],
  ['Terms Net 30', { 'Balance due': '500.00' }, { total_amount: '500.00', termDays: 30 }],
  ['Minimum amount 50.00', { Subtotal: '100.00', CGST: '9.00', SGST: '9.00', 'Balance due': '118.00' }, { tax_amount: '18', total_amount: '118.00' }],
  ['GST @ 9% 9.00', { Amount: '100.00', 'Balance due': '109.00' }, { tax_amount: '9.00', total_amount: '109.00' }],
  ['Keep this bill for exchange within 7 days', { 'Receipt No': '5512' }, { docNumber: '5512' }],
  ['Call or WhatsApp 98410 23456', { Total: '12.50' }, { docNumber: '' }],
  ['Less: TDS 45.00', { Fees: '450.00', 'GST 18%': '81.00', 'Bill value': '531.00', 'Net receivable': '486.00' }, { total_amount: '531.00' }],
  ['Total 348.00', { Subtotal: '348.00', Deposit: '100.00', 'Balance due': '248.00' }, { total_amount: '348.00' }],
  ['Total 348.00', { Subtotal: '348.00', 'Less: Credit note': '-20.00', 'Balance due': '328.00' }, { total_amount: '348.00' }],
  ['C.G.S.T. 9% 9.00', { 'S.G.S.T. 9%': '9.00', 'Net payable': '118.00' }, { tax_amount: '18' }],
  ['Less : Deposit 100.00', { Subtotal: '348.00', Total: '348.00', Balance: '248.00' }, { total_amount: '348.00' }],
  ['Total 51.17', { Subtotal: '47.00', Tax: '4.17', Tip: '10.00', Total: '61.17' }, { total_amount: '61.17' }],
  ['Sales tax - Ohio (6%) 6.00', { Subtotal: '100.00', 'Sales tax - Ohio (6%)': '6.00', Total: '106.00', 'Amount due': '112.00' }, { tax_amount: '6.00' }],
])('the line "%s" beside %o', (line, sums, header) => {
  // The line goes in as a heading and the sums as pairs below, so the reader has to weigh one
  // against the other. A line that repeats or contradicts a pair must not push the right sum out.
  expect(read(blocks({ heading: [line], below: sums })).header).toMatchObject(header);
});

test('a tax that the text lines tell once more, cut otherwise, counts once', () => {
  // The line holds name, rate and amount in one text, while the pair has the rate in its key. Both
  // mean the same 4.95: 50.00 + 5.00 + 4.95 is 59.95. Counted twice, the tax would be 9.90 and the
  // sums would no longer fit the total.
  const page = blocks({ heading: ['GST 9% 4.95'], below: { Food: '50.00', 'Svc Chg 10%': '5.00', 'GST 9%': '4.95', Total: '59.95' } });
  expect(read(page).header).toMatchObject({ tax_amount: '4.95', total_amount: '59.95' });
});

test('pairs are also read off the text lines', () => {
  const page = linesOnly({ heading: ['Invoice No: INV-88', 'Printed 10:22:31'], table: table('Total|INR|500.00', 'Net|Qty 2') });
  // toEqual fixes the whole list and its order, so the lines that give no pair are checked, too.
  // 'Printed 10:22:31' has colons, but they belong to a time. The cell 'INR' between 'Total' and
  // its amount is left out of the pair, and 'Net' beside 'Qty 2' gets no amount at all.
  expect(buildDataFrame(DOC_SCAN, page)?.keyMapping).toEqual([
    { key: 'Invoice No', value: 'INV-88' },
    { key: 'Total', value: '500.00' },
  ]);
});

// Missing values are worked out from the others: 500 for 5 pieces is 100 each. Unit prices are
// those before tax and after discount. Tea at 112 with 2 x 60.00 tax in 1,120.00 costs (1120 -
// 120) / 10 = 100, and the lamps come to (3450 - 172.50) / 10 = 327.75. For the anchors the tax is
// 18% of 50 x 21.35, which is 192.15, and not twice the rounded 96.08.
test.each<[string, string, object]>([
  ['Item|Qty (pcs)|Rate|Amount', 'Tea|2 Nos|120.50|', { quantity: 2, unitPrice: 120.5, amount: 241 }],
  ['Item #|Item Description|Qty.|Rate INR', '7|Tea|2|10', { productName: 'Tea', quantity: 2, unitPrice: 10 }],
  ['Item|Description|Qty|Rate', 'Tea 250 g|Fine leaves|2|10', { productName: 'Tea 250 g', productDescription: 'Fine leaves', quantity: 2 }],
  ['Item|Qty|Rate|Amount', 'Tea|||250', { quantity: 1, unitPrice: 250, amount: 250 }],
  ['Item|Qty|Total', 'Tea|5|500', { quantity: 5, unitPrice: 100, amount: 500 }],
  ['Item|Rate|Total', 'Tea|100|500', { quantity: 1, unitPrice: 500, amount: 500 }],
  ['Item|Qty|Rate', 'Tea||100', { quantity: 1, unitPrice: 100, amount: 100 }],
  ['Item|HSN|CGST|SGST|Total', 'Tea|09-02|9% 45.00|9 %|333', { hsnOrSacCode: '0902', cgst: '9', sgst: '9', taxAmount: 59.94 }],
  ['Item|Qty|Total', 'Widget HSN: 8471 CGST@9% SGST@9%|1|1,000', { productName: 'Widget', hsnOrSacCode: '8471', cgst: '9', sgst: '9', taxAmount: 180 }],
  ['Item|GST|Total', 'Tea HSN|CGST@2.5% SGST 2.5%|100', { productName: 'Tea HSN', cgst: '2.5', taxAmount: 5 }],
  ['Item|Qty|Pack|Rate|CGST %|SGST %|Amount', 'Eggs|2|12|5|9|9|120', { taxAmount: 21.6 }],
  ['Item|Qty|Rate|CGST %|CGST Amt|SGST %|SGST Amt|Total', 'Anchor|50|21.35|9|96.08|9|96.08|1,259.66', { quantity: 50, unitPrice: 21.35, taxAmount: 192.15 }],
  ['Item|Qty|Rate|Disc %|CGST %|CGST Amt|SGST %|SGST Amt|Total', 'Tea|10|100|10|6|54.00|6|54.00|1,008.00', { unitPrice: 90, taxAmount: 108 }],
  ['Item|Qty|Rate|CGST %|CGST Amt|SGST %|SGST Amt|Total', 'Tea|10|112|6|60.00|6|60.00|1,120.00', { unitPrice: 100, taxAmount: 120 }],
  ['Item|Rate|CGST %|CGST Amt|SGST %|SGST Amt|Total', 'Tea|100.00|6|6.00|6|6.00|112.00', { unitPrice: 100, taxAmount: 12 }],
  ['Item|Qty|Rate|Value|IGST %|IGST Amt|Total', 'Tea|1|2.88|2.88|5|0.14|3.02', { unitPrice: 2.88 }],
  ['Item|Qty|Rate|Disc.|Tax|Amount', 'Lamp|10|345.00|172.50 (5%)|589.95 (18%)|3,867.45', { unitPrice: 327.75, taxAmount: 589.95 }],
  ['Item|Qty|Rate|HST %|HST|Total', 'Tea|2|50.00|13%|13.00|113.00', { unitPrice: 50, taxAmount: 13 }],
  ['Service|Amount|VAT 5%|Total', 'Crane hire|700.00|35.00|735.00', { unitPrice: 700, taxAmount: 35 }],
  ['Item|Qty|Rate|CGST|SGST|IGST|Amount', 'Tea|2|50.00|9.00|9.00|0.00|118.00', { taxAmount: 18 }],
  ['Item|Qty|Rate|IGST|Total tax|Amount', 'Tea|20|50.00|180.00|180.00|1,180.00', { taxAmount: 180 }],
])('under %s, %s', (titles, row, item) => {
  // The single table is passed directly, without going through blocks. An array in toMatchObject
  // must agree in length, so a title row or a sum taken for goods would fail the test as well.
  expect(processTableMappingDocument([table(titles, row).map((cells) => cells.map(buildLabel))])).toMatchObject([item]);
});

// Halves add up: 9% and 9% bear 18. An amount is turned into a rate, 5.00 on 41.67 giving 12.
// Under bare titles the row's amount tells which is meant: 5.00 and 5.00 in 210.00 are amounts on
// 200.00, hence 5, while 6.00 and 6.00 beside an amount of just 10 x 20.00 are percentages, hence
// 12. A rate of 0 means that the page says so; undefined means that it tells none.
test.each<[titles: string, row: string, rate: number | undefined]>([
  ['Item|HSN|Qty|Rate|CGST %|SGST %|Amount', 'Hinge|8302|4|100.00|9%|9%|400.00', 18],
  ['Item|HSN|Qty|Rate|IGST %|Amount', 'Silver bar|7106|2|100.00|1.5%|200.00', 1.5],
  ['Item|HSN|Qty|Rate|CGST Rate|SGST Rate|Total', 'Hinge|8302|4|100.00|9%|9%|472.00', 18],
  ['Item|HSN|Qty|Price|GST|Amount', 'Hinge|8302|4|₹ 100.00|₹ 72.00 (18%)|₹ 472.00', 18],
  ['Item|HSN|Qty|Rate|Disc.|IGST|Amount', 'Hinge|8302|4|100.00|40.00|64.80|360.00', 18],
  ['Item|HSN|GST Rate|Qty|Rate|Disc. %|Amount', 'Hinge|8302|18 %|4|100.00|10 %|360.00', 18],
  ['Item|HSN|Qty|Rate|GST%|Amount', 'Tablets|3004|30|58.20|12|1,746.00', 12],
  ['Item|HSN|Qty|Rate|GST|Amount', 'Clip|8302|1|41.67|5.00|46.67', 12],
  ['Item|HSN|Qty|Rate|CGST|SGST|Amount', 'Clip|8302|2|100.00|5.00|5.00|210.00', 5],
  ['Item|HSN|Qty|Rate|CGST|SGST|Amount', 'Tablets|3004|10|20.00|6.00|6.00|200.00', 12],
  ['Item|Qty|Price|VAT|Total', 'Cleaning|1|300|15|315', 5],
  ['Item|Qty|Rate|GST|Amount', 'Rice|10|50.00|2.5%+2.5%|500.00', undefined],
  ['Item|Qty|Price|VAT 5%|Amount', 'Helmet|20|18.00|18.00|360.00', 5],
  ['Item|Qty|Price|VAT|Amount', 'Cola|2|10.00|S|20.00\nVAT code|Rate|Goods|VAT\nS|20.00%|20.00|4.00', 20],
  ['Item|HSN|Qty|Rate|CGST %|SGST %|Amount', 'Milk|0401|4|50.00|0%|0%|200.00', 0],
  ['Item|HSN|Qty|Rate|GST|Amount', 'Rice|1006|4|50.00|0%|200.00', 0],
  ['Item|HSN|Qty|Rate|GST%|Amount', 'Inverter|8504|6|100.00|18.00|600.00', 18],
  ['Item|HSN|Qty|Rate|Amount', 'Hinge|8302|4|100.00|400.00', undefined],
  ['Item|HSN|Qty|Rate|Amount', 'Rope|5607|2|9.00|18.00\nHSN|Taxable|Central Tax Rate|State Tax Rate|Total Tax\n5607|18.00|6%|6%|2.16', 12],
])('under %s, "%s" bears %s %%', (titles, row, rate) => {
  // A case may carry a second table under its row, with titles of its own. There the rate is
  // looked up by a code: 'S' leads to 20%, and the HSN 5607 to 6% and 6%, which make 12.
  const goods = table(titles, ...row.split('\n')).map((cells) => cells.map(buildLabel));
  // The goods stand behind an empty table, which is the shape that buildDataFrame gives where the
  // text lines yield none. Mapping to the list of rates also shows that titles and summary rows
  // have produced no items.
  expect(processTableMappingDocument([[], goods]).map(rateOfItem)).toEqual([rate]);
});

/** An empty row begins another table. */
test.each<[rule: string, rows: string[], items: string[]]>([
  ['parts and labour', ['Parts|Price', 'Tap|40', '', 'Labour|Hrs|Rate|Total', 'Fitting|2|35|70'], ['Tap 1 x 40 = 40', 'Fitting 2 x 35 = 70']],
  ['titles within the table', ['Item|Qty|Price', 'Tap|3|40', 'Labour|Rate|Hours', 'Fitting|35|2'], ['Tap 3 x 40 = 120', 'Fitting 2 x 35 = 70']],
  ['what comes to the same', ['Item|Qty|Rate', 'Tap|3|40', '', 'Description|Amount', 'Parts|120'], ['Tap 3 x 40 = 120']],
  ['a summary of taxes', ['Item|Amount', 'Tap|40', '', 'Item|Rate|VAT', '1|20%|8'], ['Tap 1 x 40 = 40']],
  ['misleading titles', ['Jumlah|Barang|Total', '16 pcs|Kursi|Rp 485,-|Rp 7760,-'], ['Kursi 16 x 485 = 7760']],
  ['a discount', ['Article|Boxes|List|Less|Goods', 'Paint|10|10.00|10%|90.00'], ['Paint 10 x 9 = 90']],
  ['a code and a size', ['Code|Item|Qty|Rate|Disc %|Amount', '1000|Tea 100g|1.00|497.99|10|448.19'], ['Tea 100g 1 x 448.19 = 448.19']],
  ['a discount without a sign', ['Item|Boxes|Weight|Rate|Less|Amount', 'Beef|2|10.5|8.00|10|75.60'], ['Beef 10.5 x 7.2 = 75.6']],
  ['a charge within the line', ['Item|Gross|Net|Rate|Making|Amount', 'Ring|4.01|3.86|7150|2650|30249'], ['Ring 3.86 x 7150 = 30249']],
  ['a rate that fits by chance', ['Item|Qty|Rate|Disc|Value|VAT', 'Socket|4|100|40|360|9'], ['Socket 4 x 90 = 360']],
  ['a rounded amount', ['Item|Qty|Rate|Amount', 'Tea|3.5|33.33|116.65'], ['Tea 3.5 x 33.33 = 116.65']],
  ['no titles, and the price first', ['Sand|12.50|4|50.00'], ['Sand 4 x 12.5 = 50']],
  ['unknown titles', ['Pos|Artikel|Menge|Betrag', '1|Kerze|5|50.00', '2|Docht|2|8.00'], ['Kerze 5 x 10 = 50', 'Docht 2 x 4 = 8']],
  ['free goods', ['Item|Qty|Rate|Amount', 'Soap|10+1|46.00|460.00'], ['Soap 10 x 46 = 460']],
  ['prices per 100', ['Part|Qty|Price|Per|Total', 'Clip|500|8.40|100|42.00'], ['Clip 500 x 0.084 = 42']],
  ['prices of a hundred', ['Part|Qty|Price per 100|Amount', 'Bolt|300|21.00|63.00'], ['Bolt 300 x 0.21 = 63']],
  ['a unit with a digit', ['Charge|Volume|Rate|Amount', 'Water|14 m3|1.93|27.02'], ['Water 14 x 1.93 = 27.02']],
  ['a duty', ['Charge|Units|Rate|Amount', 'Power|100|7.10|710.00', 'State duty|||64.00'], ['Power 100 x 7.1 = 710', 'State duty 1 x 64 = 64']],
  ['services', ['Item|Qty|Rate|Amount', 'Filter|1|10|10', 'Oil change|||45'], ['Filter 1 x 10 = 10', 'Oil change 1 x 45 = 45']],
  ['a description', ['Product|Description|Qty|Rate', 'Tea 250 g|Fine black leaves|2|10'], ['Tea 250 g 2 x 10 = 20']],
  ['codes', ['Item|Description|Qty|Rate', 'TEAS-250|Tea|2|10'], ['Tea 2 x 10 = 20']],
  ['a name that is shorter than the unit', ['Item|Unit|Qty|Rate', 'TV|Nos|2|10'], ['TV 2 x 10 = 20']],
  ['fees', ['Item|Amount', 'Flight|2500', 'Visa fee|850'], ['Flight 1 x 2500 = 2500', 'Visa fee 1 x 850 = 850']],
  ['a total that repeats the only row', ['Item|Qty|Rate|Amount', 'Tea|2|10|20', 'Total|2|10|20'], ['Tea 2 x 10 = 20']],
  ['a unit that is longer than the name', ['Unit|Item|Qty|Rate', 'Packet|Tea|2|10'], ['Tea 2 x 10 = 20']],
  ['charges', ['No|Item|Qty|Rate|Amount', '1|Tea|2|10|20', '2|Labour|||5', '|Freight|||9', '|GST|||2'], ['Tea 2 x 10 = 20', 'Labour 1 x 5 = 5']],
  ['fees', ['Item|Qty|Rate|Amount', 'Gas|2|10|20', 'Labour|||5', 'Safety fee|||9', 'Freight|||4'], ['Gas 2 x 10 = 20', 'Labour 1 x 5 = 5']],
  ['a toll', ['Item|Amount', 'Haulage|20', 'Toll|5'], ['Haulage 1 x 20 = 20', 'Toll 1 x 5 = 5']],
  ['a sum that counts the pieces', ['Linen|Pcs|Price|Total', 'Napkin|20|1|20', 'Cloth|5|6|30', 'Laundry|25||50'], ['Napkin 20 x 1 = 20', 'Cloth 5 x 6 = 30']],
  ['their total with all columns', ['Item|Qty|Gross|Discount|Total', 'Fan|1|2990|1791|1199', 'Total|1|2990|1791|1199'], ['Fan 1 x 1199 = 1199']],
  ['a missing price', ['Item|Qty|Rate|Amount', 'Twine|3||', 'Tea|2|10|20'], ['Twine 3 x 0 = 0', 'Tea 2 x 10 = 20']],
  ['numbers as names', ['Number|Total', '07700 900418|15.00'], ['07700 900418 1 x 15 = 15']],
  ['payments', ['Item|Qty|Rate|Amount', 'Tea|2|10|20', 'Paid|01/03/2026|450|'], ['Tea 2 x 10 = 20']],
  ['taxes between goods', ['Date|Item|Charges', '1/3|Room|90', '1/3|City tax 5%|4.50', '2/3|Bar|20'], ['Room 1 x 90 = 90', 'Bar 1 x 20 = 20']],
  ['a credit', ['Item|Amount', 'Line|50.00', 'Autopay|15.00 CR'], ['Line 1 x 50 = 50']],
  ['crates', ['Item|Qty|Rate|Amount', 'Milk|10 CR|20|200'], ['Milk 10 x 20 = 200']],
  ['titles without goods', ['Parts|Price|', 'Labour|Hrs|Amount', 'Fitting|2|70'], ['Fitting 2 x 35 = 70']],
  ['titles in two rows', ['Item|HSN|||', '||Qty|Rate|Amount', 'Tea|0902|2|250|500'], ['Tea 2 x 250 = 500']],
  ['CGST and SGST that no title names', ['Item|HSN|Qty|Rate|||Total', 'Tea|0902|3|100|27|27|354'], ['Tea 3 x 100 = 354']],
  ['the tax of small prices', ['Item|Qty|Rate|Amount|IGST %|IGST Amt', 'Screw|20|0.25|5.00|5|0.25'], ['Screw 20 x 0.25 = 5']],
  ['factors in the name', ['Item|Price', 'Pump Rp 525 x 4|2100', 'Tea 2 @ 3.50|7.00'], ['Pump 4 x 525 = 2100', 'Tea 2 x 3.5 = 7']],
])('the goods beside %s', (_, rows, items) => {
  // The rows are joined and cut again at the blank line that an empty string leaves between them.
  // A row of nothing but bars is not empty in this sense and would stay within its table.
  const tables = rows.join('\n').split('\n\n');
  const found = processTableMappingDocument([[], ...tables.map((text) => table(...text.split('\n')).map((cells) => cells.map(buildLabel)))]);
  // One text per item lets toEqual check number, order and values together; the amounts print
  // without trailing zeros, 40.00 as 40. The amount needn't be quantity times price. The beef has
  // 10% off, 8.00 becoming 7.2, and 10.5 x 7.2 is 75.6. The ring keeps its printed 30249, since
  // 3.86 x 7150 is 27599 and the making adds 2650.
  expect(found.map(({ productName, quantity, unitPrice, amount }) => `${productName} ${quantity} x ${unitPrice} = ${amount}`)).toEqual(items);
});

// The cells are name, quantity, unit price and amount, in this order. What is printed stays text,
// while a price that had to be worked out is a number: 9.00 for 3 gives 3. A quantity of 0 leaves
// the price undefined, for there is nothing to divide by. '1.' or '1;' at the start is a position
// and no quantity, and a line without a position or quantity gives no cells at all.
test.each([
  ['1. Coffee 2 X 3.50 7.00', ['Coffee', '2', '3.50', '7.00']],
  ['1;Milk 2L;$4.00;$4.00', ['Milk 2L', '1', '4.00', '4.00']],
  ['3 Tea bags 9.00', ['Tea bags', '3', 3, '9.00']],
  ['0 Tea 9.00', ['Tea', '0', undefined, '9.00']],
  ['Coffee 3.50 7.00', []],
])('the till line %s', (text, labels) => expect(formatProductData(text).map((cell) => cell?.label)).toEqual(labels));

test('items come from aligned lines or from till lines where the server has found no table, and its table wins a tie', () => {
  const tea = { productName: 'Tea', quantity: 2, unitPrice: 3.5, amount: 7 };
  const page = { table: table('Item|Qty|Price|Total', 'Tea|2|3.50|7.00') };
  // Without table blocks, the columns have to be found from where the lines stand. The expected
  // item is the one printed in the table, with its texts turned into numbers: 2 x 3.50 = 7.00.
  expect(read(linesOnly(page)).items).toMatchObject([tea]);
  // The 2 stands below 'No' and counts the rows, so the quantity falls back to 1 and the price to
  // the whole 150.00. The 2026 belongs to the name of the service.
  const services = { table: table('No|Keterangan|Jumlah', '2|Transport 2026|150.00') };
  expect(read(blocks(services)).items).toMatchObject([{ productName: 'Transport 2026', quantity: 1, unitPrice: 150 }]);
  // Gives the block that reads '2' another place and leaves its text alone. The same item is
  // expected, so the quantity must not hang on the exact place of its cell.
  const besideNextTitle = { geometry: { boundingBox: { top: 0.08, left: 0.48, width: 0.01, height: 0.018 } } };
  expect(read(linesOnly(page).map((block) => (block.text === '2' ? { ...block, ...besideNextTitle } : block))).items).toMatchObject([tea]);
  // Till lines carry name, quantity, price and amount in one text. '2 SUBTOTAL 7.40' has the form
  // of goods, too, and must be left out by its name.
  expect(read(linesOnly({ heading: ['Cafe Luna', '2 Tea 3.50 7.00', '2 SUBTOTAL 7.40'] })).items).toMatchObject([tea]);
  // The text line now says 'Tca' while the cell of the table still says 'Tea'. Both give one item
  // with the same numbers, which is the tie, and the name shows which of the two was taken.
  const misread = blocks(page).map((block) => (block.blockType === 'LINE' && block.text === 'Tea' ? { ...block, text: 'Tca' } : block));
  expect(read(misread).items).toMatchObject([tea]);
});

test('unknown ids and cells out of order are skipped; only what is no list of blocks gives no frame', () => {
  // The id serves as the text as well, so the expected labels show directly which block ended up
  // where. Rows and columns count from 1.
  const cell = (id: string, rowIndex: number, columnIndex: number): AnalysisBlock => ({ id, blockType: 'CELL', rowIndex, columnIndex, text: id });
  const grid: AnalysisBlock = { id: 't', blockType: 'TABLE', relationships: [{ type: 'CHILD', ids: ['a', 'gone', 'b', 'c'] }] };
  // The first table is empty, as there are no text lines. 'a' at row 1 and 'b' at row 3, column 2
  // land at the indexes 0 and 2. 'gone' has no block and is passed over, and 'c' would go back to
  // row 2 after row 3, so that row stays undefined. Readers of a frame must therefore expect gaps
  // among rows and cells.
  expect(buildDataFrame(DOC_SCAN, [grid, cell('a', 1, 1), cell('b', 3, 2), cell('c', 2, 1)])?.tableMapping).toEqual([
    [],
    [[{ label: 'a' }], undefined, [undefined, { label: 'b' }]],
  ]);
  // An empty list is still a list of blocks: it gives a frame with no pairs and one empty table,
  // so callers can tell a blank page from input that can't be read.
  expect(buildDataFrame(DOC_SCAN, [])).toEqual({ keyMapping: [], tableMapping: [[]] });
  expect([buildDataFrame(DOC_SCAN, 'none' as never), buildDataFrame(DOC_SCAN, [null] as never), buildDataFrame(2, [])]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

// The point of 'Rs.' belongs to the currency, so 'Rs.850.00' is 850 and not a fraction, and a
// point left over at the end is dropped. In '$.50' and '.50' the point is the decimal one. Letters
// that look like digits are read as such: O as 0 in '2O,79O.OO', and l as 1 in 'l.49'.
test.each([
  ['Rs.850.00', 850],
  ['Rs.1,250.00', 1250],
  ['₹.850.00', 850],
  ['$.50', 0.5],
  ['.50', 0.5],
  ['रु.850', 850],
  ['INR 1,234.50.', 1234.5],
  ['2O,79O.OO', 20790],
  ['l.49', 1.49],
  ['45.5l', 45.5],
])('the printed amount %s', (text, amount) => expect(readAmount(text)).toBe(amount));

test('the rows below the goods are no goods, and tell the tax', () => {
  // 'Total Station' begins like a sum but is what was sold, and it has to stay among the goods.
  // Ten at 85.00 make 850.00.
  const goods = table('Sl #|Description of Goods|Qty.|Rate ₹|Amount in Rs.', '1|Total Station|10 Nos.|Rs.85.00|Rs.850.00');
  // The rows of tax and total share the columns of the goods, and the taxes have an empty first
  // cell. 76.50 + 76.50 is 153, and with the 850.00 it gives 1003.00. No pairs are given, so these
  // sums come from the table alone.
  const page = { table: [...goods, ...table('|CGST|||76.50', '|SGST @ 9%|||76.50', 'Total||10||Rs.1,003.00')] };
  expect(read(blocks(page))).toMatchObject({
    items: [{ productName: 'Total Station', quantity: 10, unitPrice: 85, amount: 850 }],
    header: { tax_amount: '153', total_amount: '1003.00' },
  });
  expect(read(blocks(page)).items).toHaveLength(1);
});

// Each of these tables comes to 20.5, told in another way: by amounts (18.00 + 2.50), by halves in
// two rows of titles (9.00 + 9.00 + 1.25 + 1.25), by bare rates (18% of 100.00 and 5% of 50.00),
// or by taxes for state and city (12.00 + 8.50). Where a summary repeats 20.50 in its total row,
// it must not be added to itself. The result is a worked-out number, hence '20.5' and not '20.50'.
test.each([
  ['Item|Qty|Net|GST|Total', 'Tea|2|100.00|₹ 18.00 (18%)|118.00', 'Cup|1|50.00|₹ 2.50 (5%)|52.50', 'Total|3|150.00|₹ 20.50|170.50'],
  ['Item|Amount|CGST||SGST|', '||Rate|Amt|Rate|Amt', 'Tea|100.00|9%|9.00|9%|9.00', 'Cup|50.00|2.5%|1.25|2.5%|1.25'],
  ['Item|Qty|Rate|Amount|GST|', '||||%|Amt', 'Tea|2|50.00|100.00|18|18.00', 'Cup|1|50.00|50.00|5|2.50'],
  ['Item|Qty|Rate|GST|Total', 'Tea|2|50.00|18%|118.00', 'Cup|1|50.00|5%|52.50'],
  ['Item|HSN|Qty|Rate|Total', 'Tea|0902|2|50.00|118.00', 'Cup||1|50.00|52.50', 'HSN|Taxable|IGST Rate|IGST Amt', '0902|100.00|18%|18.00', '|50.00|5%|2.50'],
  ['Item|Charge|State Tax|City Tax|Total', 'Room|150.00|12.00|8.50|170.50'],
  ['Item|Qty|Rate|GST|Total', 'Tea|2|50.70|₹9.13 ₹9.13|119.66', 'Cup|1|24.89|₹1.12 ₹1.12|27.13'],
  ['Item|Amount', 'Room|100.00', 'Room tax 5%|5.00', 'Room|100.00', 'Room tax 5%|5.00', 'City tax|10.50', 'Total|220.50'],
  ['Item|Qty|Price|Amount', 'Scale|1|123.00|123.00', 'VAT rate|Item subtotal (excl. VAT)|VAT subtotal', '20%|102.50|20.50', 'Total|102.50|20.50'],
  ['Item|Qty|Price|Amount', 'Scale|1|123.00|123.00', 'GST rate|Taxable value|GST amount', '20%|102.50|20.50', 'Grand Total|102.50|20.50'],
])('a tax that only the table tells counts: %s, %s', (...rows) => {
  expect(read(blocks({ table: table(...rows) })).header.tax_amount).toBe('20.5');
});

test.each<[goods: string, below: Record<string, string>, total: string]>([
  // The subtotal holds the tax.
  ['Tea|100.00', { 'Sub Total': '118.00', CGST: '9.00', SGST: '9.00', Balance: '118.00' }, '118.00'],
  ['Tea|168.00', { Total: '168.00', Discount: '8.40', 'Bill Total': '159.60', 'VAT Amount': '17.10' }, '159.60'],
  ['Tea|386.00', { CGST: '34.74', SGST: '34.74', Advance: '10.00', 'Amount Due': '445.00' }, '455'],
  ['Tea|96.50', { Discount: '48.25', 'Net Amount': '48.25', 'VAT 5% included': '2.30', Cash: '50.00', Change: '1.75' }, '48.25'],
  ['Tea|100.00', { Net: '100.00', VAT: '20.00', 'Total Paid': '120.00' }, '120.00'],
  ['Tea|100.00', { Net: '100.00', VAT: '20.00', Deposit: '110.00', Due: '10.00' }, '120'],
  ['Tea|168.50', { Subtotal: '168.50', Discount: '8.43', GST: '8.00', Rounding: '-0.07', 'Total Payment': '168.00' }, '168.00'],
  ['Cola|100.00', { Subtotal: '100.00', VAT: '20.00', Total: '120.00', 'Bottle deposit': '30.00', 'Amount due': '150.00' }, '150.00'],
  ['Tea|99.90;Total|99.90', { 'Sub Total': '95.14', GST: '4.76', 'Round Off': '0.10', 'Net Amount': '100.00' }, '100.00'],
  // The last bill came to the same.
  ['Line|25.00;Calls|12.30;Taxes & fees|2.80', { 'Previous balance': '40.10', 'Payments received': '40.10', 'Amount due': '40.10' }, '40.10'],
])('the total below the goods %s is that of %o', (goods, below, total) => {
  // Semicolons part the rows of the goods and bars their cells. The total is compared as text, so
  // it also shows whether the sum was taken as printed or worked out.
  expect(read(blocks({ table: table('Item|Amount', ...goods.split(';')), below })).header.total_amount).toBe(total);
});

test('rates stand in cells of their own, and what goods come to is no goods', () => {
  // 3,500.00 + 2,400.00 is 5,900.00, which 'Goods Value' repeats: it is a sum without a tax or
  // 'total' in its name, and must not become a third item.
  const goods = table('Sl|Particulars|Qty|Rate|per|Amount', '1|Cement|10|350.00|Bag|3,500.00', '2|Sand|2|1,200.00|Ton|2,400.00', '|Goods Value||||5,900.00');
  // The rate is torn apart, once as 9 and % in two cells, once as @ and 9.00 %. The amount in the
  // last column is the one that counts: 531.00 is 9% of 5,900.00, and twice that makes 1062. With
  // the goods it comes to the total of 6962.00.
  const page = linesOnly({ table: [...goods, ...table('|CGST||9|%|531.00', '|Add : SGST||@|9.00 %|531.00', '|Total||||6,962.00')] });
  expect(read(page)).toMatchObject({ items: [{ productName: 'Cement' }, { productName: 'Sand' }], header: { tax_amount: '1062', total_amount: '6962.00' } });
  expect(read(page).items).toHaveLength(2);
});

test('pairs alone make no goods, and titles may be in Indonesian', () => {
  // A registration number and two sums stand in lines, and neither their names nor their amounts
  // may be turned into goods.
  expect(read(linesOnly({ above: { TRN: '100234567800003' }, below: { 'VAT 5%': '50.00', Total: '1,050.00' } })).items).toEqual([]);
  inOrganisation({ country: 'ID' });
  // The titles are told by the words in columns: 'nama' for the name, 'banyaknya' for the
  // quantity, 'harga' for the price and 'jumlah' for the amount. With the country ID set, the
  // point groups, so 25.000 is 25000, and five of them make 125000. The 1 before 'Kopi' is no
  // quantity.
  const page = linesOnly({ table: table('Nama Barang|Banyaknya|Harga|Jumlah', '1 Kopi|5|25.000|125.000') });
  expect(read(page).items).toMatchObject([{ quantity: 5, unitPrice: 25000, amount: 125000 }]);
});

test('goods that are called like a sum are goods', () => {
  const names = ['Total 5W-30 engine oil', 'Card reader', 'Value 4-pack', 'GST 2026 handbook'];
  // Each of the four goods rows holds to 2 x 10 = 20, although its name speaks of a total, a card,
  // a value or a tax. The last two rows are real sums: 80 for the goods and 10.80 of tax are
  // 90.80, and the 8 counts the pieces. The names alone can't decide this.
  const goods = table('Item|Qty|Rate|Amount', ...names.map((name) => `${name}|2|10|20`), 'GST|18%|60|10.80', 'Total Incl. GST|8||90.80');
  expect(read(blocks({ table: goods })).items.map(({ productName }) => productName)).toEqual(names);
});

// Where points and commas both occur, the last one is the decimal: '1.234,56' is 1234.56. The same
// sign repeated groups, as in '1.234.567', unless too few digits follow it, as in '1,234,56'. One
// sign before three digits is open, and there the organisation decides: '1,234' is 1234 for 'us'
// and 1.234 for 'es'. '0,125' needs no such help, as no group begins with a lone 0. A date gives
// 0.
test.each<[printed: string, amount: number, numberFormat?: string, country?: string]>([
  ['1 234,56', 1234.56],
  ['1\u202f234\u00a0567,89\u00a0$', 1234567.89],
  ['1.234,56 €', 1234.56],
  ['1.234.567,8', 1234567.8],
  ['1,234.56', 1234.56],
  ['₹.1,23,456.00', 123456],
  ['1,23,456', 123456],
  ['1.234.567', 1234567],
  ['1,234,56', 1234.56],
  ['12,5 kg', 12.5],
  ['1,50', 1.5],
  ['0,125', 0.125],
  ['1.234,567', 1234.567],
  ['12.03.2021', 0],
  ['1,234', 1234, 'us'],
  ['1.234', 1.234, 'us'],
  ['1,234', 1.234, 'es'],
  ['1.234', 1234, 'es'],
  ['1 000', 1000, 'fr'],
  ['1,234', 1.234, 'fr'],
  ['1 234,567', 1234.567, 'fr', 'FR'],
  ['1.234', 1234, 'in', 'ID'],
  ['1,234', 1234, 'us', 'ID'],
])('a page may print %s for %s', (printed, amount, numberFormat = 'in', country = 'CA') => {
  inOrganisation({ numberFormat, country });
  expect(readAmount(printed)).toBe(amount);
});

test('a French bill gives its lines, sums and both taxes; an English one of Canada, too', () => {
  inOrganisation({ numberFormat: 'fr', country: 'CA' });
  // The spaces group digits and don't part cells. 12,5 x 12,35 is 154.375, printed as 154,38, so
  // the check of a row has to allow for rounding.
  const lines = ['Viande|12,5 kg|12,35|154,38', 'Pain|1 000|1,10|1 100,00'];
  const french = {
    above: { 'Facture no': 'BL-889', 'Date de facture': '20-12-2026' },
    table: table('Description|Quantité|Prix unitaire|Montant', ...lines),
    below: { 'Sous-total': '1 254,38', 'TPS (5 %)': '62,72', 'TVQ (9,975 %)': '125,12', 'Total (CAD)': '1 442,22 $' },
  };
  const items = [
    { productName: 'Viande', quantity: 12.5, unitPrice: 12.35, amount: 154.38 },
    { productName: 'Pain', quantity: 1000, unitPrice: 1.1, amount: 1100 },
  ];
  // Sums are given with a decimal point however the page writes them. The tax adds both lines,
  // 62.72 + 125.12 = 187.84, and with 1254.38 it makes the 1442.22 of the total.
  const sums = { sub_total: '1254.38', tax_amount: '187.84', total_amount: '1442.22' };
  expect(read(blocks(french))).toMatchObject({ items, header: { docNumber: 'BL-889', document_date: '20-12-2026', ...sums } });
  expect(read(linesOnly(french))).toMatchObject({ items, header: sums });
  // The organisation is still the French one, but '1,254.38' has both signs, and their order shows
  // that the comma groups. The page's own writing comes before the setting.
  expect(read(blocks({ below: { Subtotal: '1,254.38', GST: '62.72', QST: '125.12', Total: '1,442.22' } })).header).toMatchObject(sums);
  expect(claimOf(french)?.docExpenseTotalAmount).toBe('1442.22');
  // In a till line the space both groups digits and parts the columns. The right cut is the one
  // where the numbers agree: 2 x 1003.50 = 2007.00.
  expect(read(linesOnly({ heading: ['Chez Luna', '2 Tea 1 003,50 2 007,00'] })).items).toMatchObject([{ quantity: 2, unitPrice: 1003.5, amount: 2007 }]);
});

// '1,234' and '1.234' can be read in two ways, and the row settles which, even against the
// organisation's own format. 1234 x 0.50 is 617.00, while 1.234 x 0.50 is 0.617, printed as 0.62.
// The prices have two decimals, so their own sign is beyond doubt and shows how the page writes.
test.each([
  ['fr', '1,234|0.50|617.00', 1234],
  ['fr', '1,234|0,50|0,62', 1.234],
  ['in', '1.234|0,50|617,00', 1234],
  ['es', '1.234|0.50|0.62', 1.234],
])('where an organisation writes in the way of "%s", the prices of %s tell the quantity', (numberFormat, row, quantity) => {
  inOrganisation({ numberFormat, country: 'CA' });
  expect(read(blocks({ table: table('Item|Qty|Price|Total', `Tea|${row}`) })).items).toMatchObject([{ quantity }]);
});

test('Indonesian amounts group with points', () => {
  inOrganisation({ country: 'ID' });
  // One row uses the comma as a decimal and the point for groups: 2.5 x 250000 is 625000. The
  // point of 'Rp.' is neither, and the total keeps its two decimals as '1250000.50'.
  const page = { table: table('Item|Qty|Price|Total', 'Kopi|2,5|250.000|Rp 625.000,00'), below: { Total: 'Rp.1.250.000,50' } };
  expect(read(blocks(page))).toMatchObject({ items: [{ quantity: 2.5, unitPrice: 250000, amount: 625000 }], header: { total_amount: '1250000.50' } });
  // The till line gives just the amount, so the price is worked out as 50000 / 2. Had the point
  // been taken for a decimal, it would be 25.
  expect(read(linesOnly({ heading: ['2 Kopi 50.000'] })).items).toMatchObject([{ unitPrice: 25000, amount: 50000 }]);
  expect(claimOf(page)?.docExpenseTotalAmount).toBe('1250000.50');
});

test.each<[PrintedPage, string[] | undefined]>([
  [{ table: table('Merchant|Date|Total', 'Cafe Luna|25/12/2021|8.50') }, ['Cafe Luna', '8.50', '2021-12-25']],
  [{ heading: ['Cafe Luna', '2026-45-12', '25.02.2026'], below: { 'Sub Total': '8.00', 'Grand Total': 'SGD 8.50' } }, ['Cafe Luna', '8.50', '2026-02-25']],
  [{ heading: ['Cafe Luna', '2021'], below: { 'Grand total amount': '8.50' } }, ['Cafe Luna', '8.50', '']],
  [{ heading: ['Cafe Luna'], below: { 'Total Items': '4', 'Total Amount': '8.50' } }, ['Cafe Luna', '8.50', '']],
  [{ heading: ['Cafe Luna'], below: { Total: '100', 'Grand Total': '106' } }, ['Cafe Luna', '106', '']],
  [{ heading: ['Cafe Luna'], below: { 'Total GST Inclusive': '8.50' } }, ['Cafe Luna', '8.50', '']],
  [{ heading: ['Cafe Luna'], below: { Total: '8.50', Card: '8.50', 'Balance Due': '0.00' } }, ['Cafe Luna', '8.50', '']],
  [{ heading: ['Cafe Luna'], below: { Amount: '8.50', Tip: '1.50', Total: '10.00' } }, ['Cafe Luna', '10.00', '']],
  [{ heading: ['City Parking'], below: { 'Parking fee': '6.00', Cash: '10.00', Change: '4.00' } }, ['City Parking', '6.00', '']],
  [{ heading: ['Cafe Luna', 'Total 8.50'], above: { Table: '4' } }, ['Cafe Luna', '8.50', '']],
  [{ heading: ['Receipt'], table: table('Merchant|Cafe Luna'), below: { Total: '8.50' } }, ['Cafe Luna', '8.50', '']],
  [{ heading: ['City Fuel'], above: { Pump: '4' }, table: table('Litres|32.82|Sale|3,000.00') }, ['City Fuel', '3000.00', '']],
  [{ heading: ['City Rice'], table: table('Rice|348.71'), below: { Delivery: '51.00', Total: '399.71', 'Net amount': '348.71' } }, ['City Rice', '399.71', '']],
  [{ heading: ['Metro'], below: { Fare: '6.00', Change: '4.00' } }, ['Metro', '6.00', '']],
  [{ heading: ['Hawker'], below: { Total: '18.42', Rounding: '-0.02', Cash: '20.00', Change: '1.60' } }, ['Hawker', '18.4', '']],
  [{ heading: ['Cafe Luna'], above: { Date: 'Jan 30 2026 at 8:06 AM' }, below: { Total: '8.50' } }, ['Cafe Luna', '8.50', '2026-01-30']],
  [{ heading: ['City Cabs', 'Your trip on 28 Dec 2026'], below: { Total: '8.50' } }, ['City Cabs', '8.50', '2026-12-28']],
  [{ heading: ['Cafe Luna', 'Austin, TX 78701', '12/04/2026'], below: { Total: '8.50' } }, ['Cafe Luna', '8.50', '2026-12-04']],
  [{ heading: ['Sky Air'], below: { Fare: '200.00', 'Change fee': '50.00', Card: '250.00' } }, ['Sky Air', '250.00', '']],
  [{ above: { Table: '4' }, table: table('Item|Qty|Unit|GST|Amount', 'Fan|2|Pcs.|18.00|118.00', 'Grand Total|2|Pcs.|18.00|118.00') }, ['Table', '118.00', '']],
  [{ table: table('2021|Total', 'Cafe Luna|8.50') }, undefined],
])('the claim of %j', (page, values) => {
  const claim = claimOf(page);
  // Lets undefined through as it is, so that the last case can demand that there be no claim at
  // all, and not one with three empty values.
  expect(claim && [claim.docExpenseContactName, claim.docExpenseTotalAmount, claim.documentDate]).toEqual(values);
});
