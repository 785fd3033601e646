/*
 * Plays through returns of sold and bought goods against the suite's server, from the list of
 * returns to the ways of settling them. Most tests start with `source`, which signs in, finds a
 * document and notes the stock of its products; `stockChange` then tells what the steps on screen
 * have really moved. Failures are armed with `failNext` just before the step they are meant for,
 * since a request sent earlier could use them up. The later tests cover rights, other document
 * types, refused look-ups and the list of fulfilments.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { linesOf } from '@/../suite/engines/documentKinds';
import { Documents, documentsOf } from '@/../suite/engines/documents';
import { goodsSideOf } from '@/../suite/engines/goodsShares';
import { Ledger } from '@/../suite/engines/ledger';
import { found } from '@/../suite/engines/refusal';
import { Returns } from '@/../suite/engines/returns';
import { answer, back, choice, isAt, opener, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { paymentScreens } from '@/features/payments/routes';
import { returnSideOf } from './data/returns/ReturnSide';
import { goodsRecordScreens, returnStackScreens } from './routes';

const { suite } = useSuite();
const { AddExpenseDepositScreen } = paymentScreens;
/**
 * The deposit screen may be missing from `paymentScreens`; spreading the undefined then adds
 * nothing.
 */
const open = await opener({ ...returnStackScreens, ...goodsRecordScreens, ...(AddExpenseDepositScreen && { AddExpenseDepositScreen }) });

/** A document of Fern & Field with a serial, a batch and a plain product, of which one has been returned. */
async function source(number: string, documentType: DocumentType) {
  await signIn(suite, 'unitedKingdom');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const document = found(documentsOf(suite.records, tenantId).rows.find((row) => row.documentSequenceCode === number));
  const products = linesOf(document).map(({ productCode }) => String(productCode));
  // Builds a new ledger at each call, so that the quantities follow from the records as they are
  // at that moment.
  const held = () => products.map((code) => new Ledger(suite.records, tenantId).quantity(code));
  const before = held();
  // `stockChange` counts from the moment `source` ran and keeps the order of the document's lines:
  // serial, batch, plain. [1, 3, 5] means that one, three and five pieces have come into stock. A
  // colleague's return counts too.
  return {
    products,
    params: { documentType, documentCode: document.code, document: document as unknown as BusinessDocument },
    stockChange: () => held().map((quantity, place) => quantity - Number(before[place])),
    colleagueReturnsTwo: () =>
      new Returns(suite.records, tenantId, 'sales').add(document, { salesReturnItems: [{ productCode: products[2], quantityToReturn: 2 }] }),
    async scan(place: number) {
      fireEvent.click(within(await screen.findByTestId(`returnLine_${products[place]}`)).getByTestId('barcode-scan'));
      await isAt('AdvancedTrackingReturnScreen');
    },
  };
}

/** The answer is lost, and so is the look whether it was saved. */
async function loseReturn() {
  // The request is held until the failure of the look-up is armed. Armed before the tap, it could
  // hit a look at earlier returns instead of the one that follows the lost answer. The server does
  // save the return; only the form doesn't learn of it.
  const creating = suite.holdNext('POST v1/returns/sales');
  suite.failNext('POST v1/returns/sales', 'lost');
  await tapAgain(rightButton);
  await creating.arrived;
  suite.failNext(/^GET v1.returns/, { status: 503, body: {} });
  creating.release();
  await answer('look whether it was saved');
}

async function beginReturn(params: Awaited<ReturnType<typeof source>>['params']) {
  open('ReturnListScreen', params);
  // Waits for the return that exists already, so that the button is tapped on a loaded list and
  // opens the form for a further one.
  await screen.findByText('SR-0000001');
  await tap(rightButton);
  await isAt('CreateReturnScreen');
}

test('a serial, part of a batch and plain goods come back in a further return, which a refusal doesn’t lose', async () => {
  const { params, stockChange, scan } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  await beginReturn(params);
  await tap(rightButton);
  await answer('at least one product');

  // The same serial is tapped on three visits. Each tap turns the choice over, so the odd number
  // leaves it chosen, and the stock change of 1 at the end depends on that.
  await scan(0);
  await tap('CHT-1901', rightButton);
  await isAt('CreateReturnScreen');
  await scan(0);
  await tap('CHT-1901', rightButton);
  await isAt('CreateReturnScreen');
  await scan(0);
  await tap('CHT-1901', rightButton);
  await isAt('CreateReturnScreen');
  TokenManager.shared().setSelectedTenant({ ...TokenManager.shared().getSelectedTenant(), numberFormat: 'es' });
  await scan(1);
  // Shows that the number format set above has taken hold, before anything is typed into the
  // batch.
  await screen.findAllByText('0,00');
  await type('batchQuantity1', '3');
  await type('batchQuantity1', '5');
  // The batch field doesn't take the 5 and keeps the 3, which is also the quantity that comes back
  // in the end.
  expect(shown('batchQuantity1')).toBe('3');
  await tap(rightButton);
  await isAt('CreateReturnScreen');
  await type('returnQuantity', '5');

  // Fails one request only. The second tap sends the return again without anything being entered
  // anew, so the stock change below proves that the form has kept all three kinds of goods.
  suite.failNext('POST v1/returns/sales', { status: 422, body: { message: 'The period is closed.' } });
  await tapAgain(rightButton);
  await answer('The period is closed.');
  await tapAgain(rightButton);
  await screen.findByText('SR-0000002');
  expect(stockChange()).toEqual([1, 3, 5]);
  await tap(choice('Credit notes'));
  await isAt('AddCreditDebitNoteScreen');
});

test('what a colleague returns meanwhile is told before anything goes back twice', async () => {
  const { params, stockChange, colleagueReturnsTwo } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  await beginReturn(params);
  await type('returnQuantity', '1');
  colleagueReturnsTwo();

  await tap(rightButton);
  await answer(/have already been returned/);
  // The two pieces are the colleague's; the user's own one stays in the form and hasn't been sent.
  expect([shown('returnQuantity'), stockChange()]).toEqual(['1', [0, 0, 2]]);
  await tapAgain(rightButton);
  await screen.findByText('SR-0000003');
  // Two from the colleague and one from the user. The colleague's return took the second number,
  // so this one is the third.
  expect(stockChange()).toEqual([0, 0, 3]);
});

test('a return is saved also where the server tells of none before it', async () => {
  const { params, stockChange } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  await beginReturn(params);
  await type('returnQuantity', '3');
  // Armed once the form is filled, as the screens need their own look-ups to get that far. The 99
  // makes the refusal last for the rest of the test.
  suite.failNext(/^GET/, { status: 403, body: { message: 'Not for you.' } }, 99);
  await tap(rightButton);
  // With the look-ups refused, the saved return can't be awaited on the screen, so the stock is
  // polled instead.
  await waitFor(() => expect(stockChange()).toEqual([0, 0, 3]));
});

test('what a try with a lost answer has returned is no longer in the form, so that another tap returns nothing twice', async () => {
  const { params, stockChange, scan } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  await beginReturn(params);
  await scan(0);
  await tap('CHT-1901', rightButton);
  await isAt('CreateReturnScreen');
  await type('returnQuantity', '3');
  await loseReturn();
  // The lost try has returned the serial and three pieces. Raising the quantity to 4 therefore
  // leaves 4 - 3 = 1 to return, which is what the form shows after the warning.
  await type('returnQuantity', '4');
  await tapAgain(rightButton);
  await answer(/have already been returned/);
  expect(shown('returnQuantity')).toBe('1');
  await tapAgain(rightButton);
  await screen.findByText('SR-0000003');
  // The serial has come back once and the plain goods 3 + 1 = 4 times, although the form was sent
  // again after the lost try.
  expect(stockChange()).toEqual([1, 0, 4]);
});

// In the first case just the answer is lost, and the tap in the test finds the saved return
// itself. In the second `loseReturn` has already tapped and its look-up failed too, so the tap in
// the test is the next try. Both must end with three pieces, not six.
test.each([
  ['at once', async () => suite.failNext('POST v1/returns/sales', 'lost')],
  ['by the next try', loseReturn],
])('a return that was saved without an answer is found %s, and leads to how the customer is paid back', async (_, lose) => {
  const { params, stockChange } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  await beginReturn(params);
  await type('returnQuantity', '3');
  await lose();
  await tapAgain(rightButton);
  await tap(choice('Credit notes'));
  await isAt('AddCreditDebitNoteScreen');
  expect(stockChange()).toEqual([0, 0, 3]);
});

// Each row gives the rights added to the one for creating the return, and the ways then offered.
// Deciding later is a choice only beside another way; without any, nothing is offered.
test.each([
  [['erp_expense_create'], ['Direct expense', 'Decide later']],
  [['erp_cndn_create'], ['Credit notes', 'Decide later']],
  [[], []],
])('with the rights %j a return leads only to what the user may write', async (rights, ways) => {
  const { params } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  const session = TokenManager.shared();
  // Roles and permissions are both replaced before the screen opens, so that what the signed-in
  // user had before doesn't add to the rights of the row.
  session.setZelkUser({ ...session.getZelkUser(), appUserRoleXrefs: [] });
  session.setUserRolesPermission({ ERP: ['erp_pur_sell_create', ...rights] });
  await beginReturn(params);
  await type('returnQuantity', '1');
  await tapAgain(rightButton);
  // The saved return is awaited first, because the empty list of ways would also match a screen
  // that hasn't got that far.
  await screen.findByText('SR-0000002');
  const offered = () => ['Credit notes', 'Direct expense', 'Decide later'].filter((way) => screen.queryByTestId(choice(way)));
  await waitFor(() => expect(offered()).toEqual(ways));
});

test('the form of the first return outlasts the one that a colleague has saved meanwhile', async () => {
  const { params, colleagueReturnsTwo } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  open('ReturnListScreen', params);
  // With its only return deleted, the list screen shows the form itself. The colleague's return
  // then gives the list a row again, and the form must stay with its quantity all the same.
  await tap('SR-0000001', 'delete');
  await answer('Delete this sales return?', 'Yes');
  await screen.findByText('New sales return');
  await type('returnQuantity', '1');
  colleagueReturnsTwo();
  await tap(rightButton);
  await answer(/have already been returned/);
  expect(shown('returnQuantity')).toBe('1');
  await tapAgain(rightButton);
  await screen.findByText('SR-0000003');
});

test('deleting the only return brings the form, whose return takes the goods out and leads to a deposit', async () => {
  const { params, stockChange, scan } = await source('SPLIT-IN', AppModules.PurchaseInvoiceProduct);
  open('ReturnListScreen', params);
  await tap('PR-0000001', 'delete');
  await answer('Delete this purchase return?', 'Yes');
  await screen.findByText('New purchase return');
  // Deleting a purchase return brings its goods back into stock, hence the plus; the return of the
  // serial below takes one out.
  expect(stockChange()).toEqual([0, 0, 1]);

  await scan(0);
  await tap('CHT-1902', rightButton);
  // The form was shown by the list screen, so the serial's screen leads back there and not to
  // `CreateReturnScreen`.
  await isAt('ReturnListScreen');
  await tap(rightButton);
  await screen.findByText('PR-0000002');
  expect(stockChange()).toEqual([-1, 0, 1]);
  await tap(choice('Direct deposit'));
  await isAt('AddExpenseDepositScreen');
});

// The numbers run on across documents: the return is the first of its document, yet gets the
// second number because another document already has one.
test.each([
  ['QUOTATION', AppModules.Quotation, 'SR-0000002', 'Direct expense', 'AddExpenseDepositScreen'],
  ['PURCHASE_ORDER', AppModules.PurchaseOrder, 'PR-0000002', 'Debit notes', 'AddCreditDebitNoteScreen'],
] as const)('the goods of a %s go back too', async (kind, documentType, number, way, next) => {
  await signIn(suite, 'unitedKingdom');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const { goods } = new Documents(suite.records, tenantId);
  // The last line of this document has the plain product, which can be returned by quantity alone,
  // without a serial or a batch.
  const plain = linesOf(found(documentsOf(suite.records, tenantId).rows.find((row) => row.documentSequenceCode === 'SPLIT-OUT'))).at(-1)?.productCode;
  // Takes a document of the kind that is no draft and has no goods recorded, so that the single
  // piece added below is all there is to return.
  const document = found(documentsOf(suite.records, tenantId).rows.find((row) => row.documentType === kind && !row.draft && !goods.of(row).length));
  // Changes the line within the stored document itself, so that the screen finds the plain product
  // on it too.
  const line = Object.assign(found(linesOf(document)[0]), { productCode: plain });
  goods.add(document, { [goodsSideOf(document).linesKey]: [goods.lineFor(document, line, 1)] });

  open('ReturnListScreen', { documentType, documentCode: document.code, document: document as unknown as BusinessDocument });
  await type('returnQuantity', '1');
  await tap(rightButton);
  await screen.findByText(number);
  // The one piece is back, so no further return is offered; for the same reason the request says
  // `FULL`.
  expect(screen.queryByTestId(rightButton)).toBeNull();
  expect(suite.sent(`POST v1/${returnSideOf(documentType).path}`)[0]?.body).toMatchObject({
    quantity: 'FULL',
    contactCode: expect.any(String),
    currency: 'GBP',
    linkedDocuments: [{ documentCode: document.code, documentType: kind }],
  });
  await tap(choice(way));
  await isAt(next);
});

/**
 * Look-ups that the returns draw on, each refused in one test and failing in the other: a refusal
 * (403) still lets returns be seen and deleted, while a failure (500) holds up the screen until it
 * is tried again.
 */
const details = ['POST v1/products/uk/details', /adv.*track/i, /GET v1.*fulfil/i];

test.each(details)('where %s is refused, returns are seen and deleted all the same', async (request) => {
  const { params, stockChange } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  suite.failNext(request, { status: 403, body: { message: 'Not for you.' } }, 99);
  open('ReturnListScreen', params);
  await tap('SR-0000001', 'delete');
  await answer('Delete this sales return?', 'Yes');
  await waitFor(() => expect(screen.queryByText('SR-0000001')).toBeNull());
  // Deleting the sales return takes its one plain piece out of stock again.
  expect(stockChange()).toEqual([0, 0, -1]);
});

test.each(details)('while %s fails nothing can be returned, until it is tried again', async (request) => {
  const { params } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  suite.failNext(request, { status: 500, body: { message: 'Not now.' } });
  open('ReturnListScreen', params);
  await answer('Not now.');
  // Without the look-up no new return may be started, so the button stays away until the second
  // try succeeds.
  expect(screen.queryByTestId(rightButton)).toBeNull();
  await tap('tryAgain');
  await screen.findByText('SR-0000001');
  expect(screen.getByTestId(rightButton)).toBeTruthy();
});

// With one deletion a fulfilment is left, and the user goes back by hand; with two the list is
// empty and closes by itself. Either way the opener is told once.
test.each([
  ['the way back after a deletion', 1],
  ['deleting the last fulfilment', 2],
])('%s brings the viewer up to date', async (_, deletions) => {
  const { params } = await source('SPLIT-OUT', AppModules.SalesInvoice);
  const onUpdate = vi.fn();
  const returns = new Returns(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id), 'sales');
  // Only the case that deletes both fulfilments takes the existing return away first.
  if (deletions > 1) returns.remove('salesReturn-1');
  open('FRGListScreen', { ...params, onUpdate });
  await screen.findByText('Items: 8.00 / 16.00');
  for (let done = 0; done < deletions; done++) {
    // Waits for two delete buttons in the first round and one in the second, so that the next tap
    // doesn't land on the row just deleted.
    await waitFor(() => expect(screen.getAllByTestId('delete')).toHaveLength(2 - done));
    await tap('delete');
    await answer('Delete this record?', 'Yes');
  }
  if (deletions === 1) {
    await waitFor(() => expect(screen.getAllByTestId('delete')).toHaveLength(1));
    await tap(back);
  }
  await isAt('Home');
  expect(onUpdate).toHaveBeenCalledOnce();
});
