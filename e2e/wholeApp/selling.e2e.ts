/*
 * Walks the stages of a sale and checks between them what the screens say of stock, debt, income
 * and invoices. The stages come from `selling` and check nothing themselves, so the expectations
 * stand here. Each stage and each check starts and ends at the home, which lets them be nested and
 * put in a row. Income and the tiles' figures are compared with what was noted before the sale.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedOut, type Way } from '../guide/way';
import { customer, invoicedAndPaidInPart, ordered, product, returnedAndSettled, shipped } from './selling';
import { back, expectNoFaults, figuresOf, firstSignIn, paidTile, shown, shows, stockIs, unpaidTile } from './steps';

/**
 * The search must leave one contact, as the expectation reads a single row.
 */
const customerOwes = (home: Way, amount: string) =>
  home
    .tile('Contacts')
    .type('searchBar', customer)
    .do((page) => expect(shown(page, /^contactList_/)).toContainText(`Owe You: ${amount}`))
    .tap(back);

/** From the dashboard's tile of this month, by its list, to the invoice, and back to the home. */
const invoiceShows = (dashboard: Way, tile: string, amounts: RegExp, texts: Parameters<typeof shows>[0]) =>
  dashboard
    .tap('segment_2', tile)
    .do((page) => expect(shown(page, /^documentItem_/).filter({ hasText: customer })).toContainText(amounts))
    .tap(customer)
    .do(shows({ invoiceViewAmount: '17,700.00', invoiceViewFRGStatusText: /^Fulfilled$/, ...texts }))
    .tap(back, back, back);

test('a sale in India, from a new customer to the last payment, reads the same on every screen', async ({ guide }) => {
  const [unpaid, paid, income] = [figuresOf(unpaidTile), figuresOf(paidTile), figuresOf('reportTotal_Total Income')];
  let way = firstSignIn(signedOut(), 'india');
  way = way.tile('Invoices').do(unpaid.note).do(paid.note).tap(back);
  way = way.tile('Profit and loss').do(income.note).tap(back);

  // An order moves neither goods nor money.
  way = customerOwes(stockIs(ordered(way), product, 5), '0');
  // Three of the five pieces leave with the shipment.
  way = stockIs(shipped(way), product, 2);

  // 3 × 5,000 with 18% GST is 17,700, of which 7,000 is paid. The invoice takes no stock again.
  way = customerOwes(stockIs(invoicedAndPaidInPart(way), product, 2), '₹ 10,700.00');
  // Income leaves the GST out: 17,700 − 2,700 = 15,000.
  way = way.tile('Profit and loss').do(income.grewBy(15_000)).tap(back);
  // The tile counts the invoice with its full 17,700 although 7,000 is paid. It joins the paid
  // ones only when nothing is due.
  way = way.tile('Invoices').do(unpaid.grewBy(1, 17_700)).do(paid.grewBy(0, 0));
  way = invoiceShows(way, unpaidTile, /10,700\.00.*17,700\.00/, { invoiceViewStatusText: /^Partially paid$/i, invoiceViewDueAmount: '10,700.00' });

  // One piece is 5,900 with its GST, which leaves 4,800 to pay.
  way = customerOwes(stockIs(returnedAndSettled(way), product, 3), '0');
  // Still measured from before the sale, not from the last check: 15,000 − 5,000 for the returned
  // piece.
  way = way.tile('Profit and loss').do(income.grewBy(10_000)).tap(back);
  // The invoice has changed tiles, so the unpaid ones are back at their first figures.
  way = way.tile('Invoices').do(unpaid.grewBy(0, 0)).do(paid.grewBy(1, 17_700));
  // The credit note counts as a payment: 7,000 + 5,900 + 4,800 = 17,700.
  way = invoiceShows(way, paidTile, /17,700\.00/, {
    invoiceViewStatusText: /^Paid$/,
    invoiceViewDueAmount: /\s0\.00$/,
    invoiceViewPayment: ['7,000.00', '5,900.00', '4,800.00'],
    invoiceViewPaymentsTotal: '17,700.00',
  });

  expectNoFaults(await guide.walk(way));
});
