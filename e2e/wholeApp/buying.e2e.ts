/*
 * Follows goods from a purchase order through receipt, bill and payment to a transfer and a count,
 * and checks the amounts on the screens in between. The helpers take a way and return a longer
 * one, and the test chains them in a single variable. Figures that the demo's history shares in
 * are noted at the start and compared later by their growth. Nothing runs while the chain is
 * built; the walk at the end performs the steps and the checks in order.
 */
import { readFileSync } from 'node:fs';
import { expect, type Page } from '@playwright/test';
import { planPage } from '../../suite/engines/analysis';
import { test } from '../guide/test';
import { signedOut, type Way } from '../guide/way';
import { back, expectNoFaults, figuresOf, firstSignIn, forContact, paidTile, right, saveDocument, shown, shows, stockIs, unpaidTile, withLine } from './steps';

const vendor = 'Summit Components';
/** It costs 27, and 31 of them lie in the primary warehouse. */
const pump = 'Floor Pump';

/**
 * The path is relative to the working directory, so the run has to start in the project's root.
 */
const picture = `data:image/png;base64,${readFileSync('assets/google.png', 'base64')}`;
/**
 * The number SC-881 finds the bill's row later, and the amounts return in the checks of its lines,
 * so both places change together.
 */
const printedBill = {
  heading: [vendor],
  above: { 'Invoice No:': 'SC-881' },
  table: [
    ['Item', 'Qty', 'Unit Price', 'Amount'],
    ['Rear Hub, 32 holes', '2', '48.00', '96.00'],
    ['Brake Cable', '30', '1.25', '37.50'],
  ],
  below: { 'Grand Total': '133.50' },
};

const ordered = (home: Way) => withLine(forContact(home.tile('Purchase orders').tap(right), vendor), pump, '10').tap(...saveDocument);
/**
 * The whole order of 10 goes to the second warehouse. That is why order and bill read Received,
 * and why the transfer later finds 10 at Oakland Depot.
 */
const receivedInOakland = (order: Way) =>
  order.tap('purchaseOrderViewFRG', 'split', 'warehouseToggle', 'warehouse_WH-2').type('quantity', '10').tap(right, right);
const paidFromTheBank = (bill: Way) => bill.tap('purchaseInvoiceViewDocumentAction', /^Paid from/, 'resultItemCurrent Account', right);

const scanned = (home: Way) => forContact(home.tile('Document scanner').tap('Scan to bill', 'camera', 'process', right), vendor).tap(...saveDocument);

/** The form's first line, which tells what the warehouse holds. */
const withPumps = (form: Way, held: number, quantity: string) =>
  form
    .type('stockLine0Product', pump)
    .tap(pump)
    .do((page) => expect(shown(page, 'stockLine0System')).toHaveText(String(held)))
    .type('textInputViewStockQuantity0', quantity);

/**
 * The text must narrow the list to one row, as the expectation takes a single element.
 */
const rowShows = (text: string, amounts: RegExp) => (page: Page) => expect(shown(page, /^documentItem_/).filter({ hasText: text })).toContainText(amounts);

test('a purchase in the United States, from the order to the count of its goods, reads the same on every screen', async ({ guide }) => {
  // Each of these keeps its own numbers from before. `note` has to be walked before `grewBy`, or
  // there is nothing to subtract from and the check can't pass.
  const [closedOrders, unpaid, paid] = [figuresOf('dashboardTile_2'), figuresOf(unpaidTile), figuresOf(paidTile)];
  // Reads one row of the contacts, so the vendor is searched for before each reading.
  const owed = figuresOf(/^contactList_/);
  const start = signedOut()
    .device({ picture })
    .given(({ records }) => planPage(records, printedBill));
  let way = firstSignIn(start, 'unitedStates');
  way = way.tile('Purchase orders').do(closedOrders.note).tap(back);
  way = way.tile('Bills').do(unpaid.note).do(paid.note).tap(back);
  way = way.tile('Contacts').type('searchBar', vendor).do(owed.note).tap(back);

  // 10 × 27, and no tax on what is bought.
  way = receivedInOakland(ordered(way))
    .do(shows({ purchaseOrderViewAmount: '270.00', purchaseOrderViewFRGStatusText: /^Received$/ }))
    .tap('purchaseOrderViewDocumentAction', ...saveDocument)
    .do(shows({ purchaseInvoiceViewDueAmount: '270.00', purchaseInvoiceViewFRGStatusText: /^Received$/ }));
  // The space before 0.00 in the pattern matters: without it 270.00 would pass as paid too. Paying
  // the bill also closes the order behind it, which then adds one order of 270 to the closed ones.
  way = paidFromTheBank(way)
    .do(shows({ purchaseInvoiceViewStatusText: /^Paid$/, purchaseInvoiceViewDueAmount: /\s0\.00$/, purchaseInvoiceViewPaymentsTotal: '270.00' }))
    .tap(back)
    .do(shows({ purchaseOrderViewStatusText: 'Closed' }))
    .tap(back)
    .do(closedOrders.grewBy(1, 270))
    .tap(back);
  // The 31 in the primary warehouse and Oakland's 10. The product's quantity covers both.
  way = stockIs(way, pump, 41);

  // 2 × 48 and 30 × 1.25, at the page's prices, are 133.50. The business's setting would round that, but the vendor hasn't. It stays unpaid.
  way = scanned(way)
    .tile('Bills')
    .do(paid.grewBy(1, 270))
    .do(unpaid.grewBy(1, 133.5))
    .tap('segment_2', unpaidTile)
    .do(rowShows('SC-881', /Summit Components.*133\.50.*133\.50/))
    .tap('SC-881')
    .do(
      shows({
        purchaseInvoiceViewItemTotal: ['96.00', '37.50'],
        purchaseInvoiceViewDueAmount: '133.50',
        purchaseInvoiceViewAttachments: '(1)',
      }),
    )
    .tap(back, back, back);
  // The contact's number, what it owes, and what it is owed.
  way = way
    .tile('Contacts')
    .type('searchBar', vendor)
    .do(owed.grewBy(0, 0, 133.5))
    .tap(back);

  // Four of Oakland's ten join the 31, and the count there finds one missing: 34 and 6 are left.
  way = way.tile('Stock management').tap('Stock transfer', right);
  way = way.tap('stockSourceSelectTextAction', 'Oakland Depot', 'stockDestinationSelectTextAction', 'Primary Warehouse');
  way = withPumps(way.type('textInputViewStockNotes', 'For the shop floor'), 10, '4').tap(right, back);
  way = withPumps(way.tap('Inventory audit', right), 35, '34').tap(right, back, back);
  // 34 + 6 = 40. The transfer left the total of 41 alone; only the count took one away.
  way = stockIs(way, pump, 40);

  expectNoFaults(await guide.walk(way));
});
