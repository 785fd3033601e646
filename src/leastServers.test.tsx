/*
 * Drives whole screens after suite.playLeast() has been called, and judges most outcomes by the
 * rows that the suite's records hold for the signed-in tenant. Two tables send the stored records
 * through isSaved, which takes a snapshot, lets the form change the record and compares. A third
 * table runs journeys, where a walk opens a screen, taps its way through and waits for a row, a
 * count or a text. Signing in has to come first, because the rows are looked up by the selected
 * tenant. An alert on the screen cuts most waits short and becomes the failure message.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { DemoPersonName } from '@/../suite/demo/demo';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, choice, isAt, opener, pause, returnsTo, rightButton, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { documentListScreens } from '@/features/documentLists/routes';
import { documentViewerScreens } from '@/features/documentViewer/routes';
import { claimScreens } from '@/features/expenseClaims/routes';
import { fulfilmentScreens } from '@/features/fulfilment/routes';
import { stockFormScreens } from '@/features/inventory/routes';
import { goodsRecordScreens, returnStackScreens } from '@/features/notes/routes';
import { change, type StoredRecord, storedRecords } from './storedRecords.test.steps';

const { suite } = useSuite();
/**
 * Awaited at the top level, because test.each needs the finished tables while the tests are still
 * being collected.
 */
const { guarded, plain } = await storedRecords(suite);
const open = await opener({
  ...claimScreens,
  ...documentEditorScreens,
  ...documentListScreens,
  ...documentViewerScreens,
  ...fulfilmentScreens,
  ...goodsRecordScreens,
  ...returnStackScreens,
  ...stockFormScreens,
});

/**
 * Signs in before playLeast, so the sign-in itself still gets its usual answers. A journey that
 * names no person passes undefined here, which selects the default.
 */
async function begin(person: DemoPersonName = 'india') {
  await signIn(suite, person);
  suite.playLeast();
}

/**
 * Gives undefined when there is no alert, so that `??` and `||` in the waits below fall through to
 * the real check.
 */
const alertText = () => screen.queryByRole('alertdialog')?.textContent ?? undefined;

/** Waits until it is so, or an alert tells why not. */
async function comesTrue(check: () => unknown) {
  // An alert ends the wait at once instead of letting it run out. The check is then made again
  // below, this time without the alert standing in for it, and fails with the alert's text as its
  // message.
  await waitFor(() => expect(alertText() ?? check()).toBeTruthy());
  expect(check(), alertText()).toBeTruthy();
}

/**
 * `id` and `code` must match as whole names, the other parts match anywhere and in either case. So
 * `productCode` is compared, while `updatedAt`, `paymentStatus` and `exchangeRateDate` are left
 * out.
 */
const renewed = /^(id|code)$|updated|status|RateDate/i;

/** What its own fields hold, but for those that a save renews. */
const valuesOf = (record: object) =>
  Object.fromEntries(
    Object.entries(record).flatMap(([key, value]) => (value && typeof value !== 'object' && !renewed.test(key) ? [[key, String(value)]] : [])),
  );

/**
 * Compares a record before and after its change. Both snapshots are copies, strings from valuesOf
 * and a structuredClone of the rights, because the stored objects may be altered in place by the
 * save. The optional `meanwhile` is handed on to change.
 */
async function isSaved(stored: StoredRecord, meanwhile?: () => void) {
  await begin(stored.as);
  const before = valuesOf(stored.record());
  const rights = structuredClone(stored.rights?.());
  await change(stored, meanwhile);
  const [, , own] = stored.own;
  await waitFor(() => alertText() || expect(stored.record()).toMatchObject(own));
  expect(stored.record(), alertText()).toMatchObject(own);
  // The intended values override the old ones, and the result must still be contained in the
  // record. A field that lost its value therefore fails, while one that was newly filled passes.
  // Values are compared as strings, so 5 and '5' count as equal.
  expect(valuesOf(stored.record())).toMatchObject({ ...before, ...valuesOf(own) });
  expect(stored.rights?.()).toEqual(rights);
}

test.each(Object.entries({ ...guarded, ...plain }))('%s: a change is saved, and nothing else changes', (_, stored) => isSaved(stored));

// The statuses alternate by position: the first record meets 404, the second 403, the third 404
// again. Each record is thus tried with one of the two, and both are covered across the table. The
// count of 99 keeps the failure up for repeated looks, and the pattern leaves the save itself
// alone, as it matches GET requests.
test.each(Object.entries({ ...guarded, ...plain }).map(([name, stored], place) => [name, place % 2 ? 403 : 404, stored] as const))(
  '%s: a change is saved as the form has it while every look at how it stands is answered with %i',
  (_, status, stored) => isSaved(stored, () => suite.failNext(/^GET/, { status, body: { message: 'No such address.' } }, 99)),
);

/**
 * Reads the tenant anew on each call, since the tests sign in as different people. Without a
 * selected tenant the id would be NaN, so this belongs after begin.
 */
const rowsOf = (collection: string) =>
  suite.records.collection<Record<string, unknown>>(collection, Number(TokenManager.shared().getSelectedTenant()?.id)).rows;
/**
 * One row has to match in all the given fields. The comparison is strict, so an id of 30 does not
 * match '30', and objects would match by identity alone.
 */
const isStored = (collection: string, values: object) =>
  comesTrue(() => rowsOf(collection).some((row) => Object.entries(values).every(([key, value]) => row[key] === value)));

/** Until the list has one more. */
async function adds(collection: string, walk: () => Promise<unknown>, more = 1) {
  // The length is read before the walk, as a number that does not move when rows are added. The
  // new count must be exact: with 4 rows at first, 5 are expected, or 3 when `more` is -1.
  const { length } = rowsOf(collection);
  await walk();
  await comesTrue(() => rowsOf(collection).length === length + more);
}

/**
 * Several rows can carry a matching test id, so this waits for them and clicks the first.
 */
const press = async (target: RegExp | string) => fireEvent.click((await screen.findAllByTestId(target))[0] as HTMLElement);

async function onDraft(status: string, action: string) {
  // A function rather than a list, because the rows may be drawn anew while the screen settles.
  // After the pause the first match is looked up again, and its current test id is tapped.
  const drafts = () => screen.queryAllByTestId(/^documentItem_/).filter(({ textContent }) => textContent?.includes(status));
  await waitFor(() => expect(drafts()).not.toEqual([]));
  await isAt('AllInvoicesScreen');
  await pause();
  await tap(drafts()[0]?.dataset.testid ?? '', choice(action));
}

const receipt = {
  docExpenseContactName: 'Cabs',
  docExpenseTotalAmount: '120.50',
  documentDate: '2026-01-15',
  documentImageObject: { uri: 'data:text/plain,Cabs', fileName: 'Cabs.jpg', fileSize: 10, width: 640, height: 480 },
};

/**
 * The button acts on the claim that approving offers first, so claim 30 has to be that one for the
 * row check to hold.
 */
async function decide(button: string, status: string) {
  open('ClaimsListScreen', { data: { isAdmin: true, status: 'PENDING', areClaimsTobeReviewed: true } });
  await tap('start_approving');
  await press(button);
  await isStored('expenseClaims', { id: 30, status });
}

/**
 * Picks a document that is neither a draft nor billed already, opens it and taps `targets` in
 * order, which must lead to the entry form. The sales journey needs one more choice on the way
 * than the purchase journey does.
 */
async function moveGoods(documentType: string, type: DocumentType, ...targets: string[]) {
  const document = rowsOf('documents').find((one) => one.documentType === documentType && !one.draft && !one.billed);
  open('ViewDocumentScreen', { type, code: String(document?.code) });
  await tap(...targets);
  await returnsTo('FRGEntryForm');
  // Every line is set to 1, whatever quantity the form proposed, so the save does not depend on
  // the document's own figures.
  for (const quantity of await screen.findAllByTestId('quantity')) fireEvent.change(quantity, { target: { value: '1' } });
  await tapAgain(rightButton);
}

async function moveStock(form: 'SaveStockAdjustment' | 'SaveStockTransfer', ...choices: [row: string, option: string][]) {
  open(form, {});
  await isAt(form);
  for (const [row, option] of choices) await tap(`${row}SelectTextAction`, choice(option));
  // More than 100 in stock leaves ample room for the single piece entered below. The product's
  // code is also part of the option's test id.
  const held = rowsOf('stock').find(({ warehouseCode, quantity }) => warehouseCode === 'WH-2' && Number(quantity) > 100);
  // The form may open with a first line or without one, so a line is added just when it is
  // missing.
  if (!screen.queryByTestId('stockLine0ProductToggle')) await tap('stockAddLine');
  await tap('stockLine0ProductToggle', `stockLine0Product_${held?.productCode}`);
  // Requests still open after the choice of a product end here, before the quantity is typed.
  await act(() => requestsEnd());
  await type('textInputViewStockQuantity0', '1');
  await type('textInputViewStockNotes', 'For the fair');
  await tapAgain(rightButton);
}

const journeys: Record<string, [walk: () => Promise<unknown>, as?: DemoPersonName]> = {
  'a draft is changed, and becomes an invoice': [
    async () => {
      open('AllInvoicesScreen');
      await onDraft('Draft', 'Edit');
      await isAt('AddDocumentScreen');
      await type('remarkTextInput', 'Confirmed');
      await tap(rightButton, 'draftButtonAction');
      await returnsTo('AllInvoicesScreen');
      // The second round starts from the draft just saved. The remark was typed in the first
      // round, so finding it on the invoice shows that it survived both saves.
      await onDraft('Draft', 'Edit');
      await isAt('AddDocumentScreen');
      await tap(rightButton, 'documentButtonAction');
      await isStored('documents', { documentType: 'SALES_INVOICE', memo: 'Confirmed' });
    },
  ],
  'a draft is approved at two levels, and becomes an invoice': [
    async () => {
      open('AllInvoicesScreen');
      await onDraft('Pending for approval', 'Approve');
      // After the first approval the row still reads 'Pending for approval', so the list cannot
      // tell that it went through. The one PUT does, and the second level starts after it.
      await waitFor(() => expect(suite.sent(/^PUT .*record/)).toHaveLength(1));
      await onDraft('Pending for approval', 'Approve');
      await isStored('documents', { memo: 'Four bikes for the spring tours, at the fleet discount.' });
    },
    'unitedStates',
  ],
  'a draft is rejected': [
    async () => {
      open('AllInvoicesScreen');
      await onDraft('Pending for approval', 'Reject');
      await comesTrue(() => !screen.queryByText('Pending for approval'));
    },
    'unitedStates',
  ],
  'a claim is filed with its receipt': [
    async () => {
      open('ManualEntryScreen', { isAdmin: false, claimData: receipt, submitted() {} });
      await tap(rightButton);
      await isStored('expenseClaims', { merchant: 'Cabs', status: 'PENDING' });
    },
    'employee',
  ],
  'several claims are filed with their receipts': [
    async () => {
      open('MultipleManualEntryScreen', { isAdmin: false, claimData: [receipt, receipt], submitted() {} });
      await tap(rightButton);
      await comesTrue(() => rowsOf('expenseClaims').filter(({ merchant, status }) => merchant === 'Cabs' && status === 'PENDING').length === 2);
    },
    'employee',
  ],
  'a claim is approved': [() => decide('check-circle', 'APPROVED')],
  'a claim is rejected': [() => decide('cancel', 'REJECTED')],
  'a pick list is made': [
    () =>
      adds('pickLists', async () => {
        open('PickPackShipStack');
        await press(/^pending_/);
        await tap('save');
      }),
  ],
  'a pick list is voided': [
    () =>
      adds(
        'pickLists',
        async () => {
          open('PickPackShipStack');
          await tap('tab_1');
          await press('more');
          await tap(choice('Void'));
        },
        -1,
      ),
  ],
  'goods are delivered': [() => adds('goodsRecords', () => moveGoods('SALES_INVOICE', AppModules.SalesInvoice, 'invoiceViewFRG', choice('Direct')))],
  'goods are received': [() => adds('goodsRecords', () => moveGoods('PURCHASE_ORDER', AppModules.PurchaseOrder, 'purchaseOrderViewFRG'))],
  'goods are transferred': [
    () => adds('stockTransfers', () => moveStock('SaveStockTransfer', ['stockSource', 'Bengaluru Store Room'], ['stockDestination', 'Kozhikode Kiosk'])),
  ],
  'stock is adjusted': [
    () => adds('stockAdjustments', () => moveStock('SaveStockAdjustment', ['stockWarehouse', 'Bengaluru Store Room'], ['stockType', 'Stock in'])),
  ],
  'a return is deleted, and made anew': [
    async () => {
      const document = rowsOf('documents').find(({ documentSequenceCode }) => documentSequenceCode === 'SPLIT-OUT');
      // The screen gets a clone, so nothing it does to its document can reach the stored row
      // directly.
      open('ReturnListScreen', { documentType: AppModules.SalesInvoice, documentCode: String(document?.code), document: structuredClone(document) as never });
      await tap('SR-0000001', 'delete');
      await answer('Delete this sales return?', 'Yes');
      await screen.findByText('New sales return');
      await type('returnQuantity', '1');
      await tapAgain(rightButton);
      // The new return has the next number, which tells it apart from the deleted SR-0000001.
      await screen.findByText('SR-0000002');
    },
    'unitedKingdom',
  ],
};

test.each(Object.entries(journeys))('%s', async (_, [walk, as]) => {
  await begin(as);
  await walk();
});
