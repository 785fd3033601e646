/*
 * Walks through bookkeeping as a user does and checks the results on the screen or in the demo's
 * records. The helpers take a way and return a longer one, so the first test can string account,
 * journal, edit and deletion into one walk. The others check the paging of the journal list, an
 * account made in the middle of a transfer, and documents set to recur.
 */
import { expect } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { Books } from '../../suite/engines/books';
import { viewing } from '../documentViewer/viewing';
import { test } from '../guide/test';
import { signedIn, type Way } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
const back = 'actionsHeaderLeftButtonAction';

/**
 * Fills one line of the journal form, the amount first and then the account through the item
 * search. The side gives the ids: Debit at place 1 means textInputViewDebitAmount1 and
 * debitAccount1. That line must already be on the form.
 */
const withLine = (way: Way, side: 'Debit' | 'Credit', place: number, account: string, amount: string) =>
  way
    .type(`textInputView${side}Amount${place}`, amount)
    .tap(`${side.toLowerCase()}Account${place}`)
    .type('searchItemSearchBar', account)
    .tap(`resultItem${account}`);

/** From the home to the account's details, and back. */
const postageShows = (way: Way, balance: string, entries: RegExp[]) =>
  way
    .open('COAStack')
    .tap('expandableSectionHeaderExpenses', 'account_Postage')
    .do(async (page) => {
      await expect(page.getByTestId('openingBalance')).toHaveText('£ 120.00');
      await expect(page.getByTestId('currentBalance')).toHaveText(balance);
      // A list of patterns checks the number and the order of the entries as well, so an empty
      // list demands that there are none.
      await expect(page.getByTestId('ledgerEntry')).toHaveText(entries);
    })
    .tap(back, back);

test('a new account takes a journal of three lines, and its balance follows the edit and the deletion', async ({ guide }) => {
  const withAccount = signedIn('unitedKingdom')
    .open('COAStack')
    .tap(rightButton)
    .type('accountName', 'Postage')
    .tap('groupSelectTextAction', 'accountGroup_Expenses')
    .do((page) => page.getByTestId('textInputViewOpeningBalance').fill('120'))
    .type('textInputViewAccountCode', '5900')
    .tap(rightButton, back);

  // The form needs a second debit line before place 1 can be filled, hence the debitAdd at the
  // end.
  let form = withAccount.open('JEStack').tap(rightButton, 'bottomActionsItemAction_Journal entry', 'debitAdd');
  form = withLine(form, 'Debit', 0, 'Postage', '30');
  form = withLine(form, 'Debit', 1, 'Travel', '12.5');
  form = withLine(form, 'Credit', 0, 'Cash in Hand', '42.5');
  // Debits of 30 and 12.5 meet a credit of 42.5. Postage opened with 120, so it now stands at 150.
  const booked = postageShows(form.tap(rightButton, back), '£ 150.00', [/Dr£ 30.00/]);

  const viewed = (way: Way) => way.open('JEStack').tap('Postage');
  const edit = viewed(booked)
    .tap(rightButton)
    .do(async (page) => {
      // Both sides change before saving: 45 + 12.5 is 57.5, and the journal would be out of
      // balance with only one of them altered.
      await page.getByTestId('textInputViewDebitAmount0').fill('45');
      await page.getByTestId('textInputViewCreditAmount0').fill('57.5');
    });
  // The edit has to replace the earlier 30, not add to it: 120 + 45 is 165, with still a single
  // entry.
  const edited = postageShows(edit.tap(rightButton, back, back), '£ 165.00', [/Dr£ 45.00/]);

  // Up to here the steps are only strung together; the walk performs them. With the journal
  // deleted, the opening balance of 120 is all that remains.
  await guide.walk(postageShows(viewed(edited).tap('actionsHeaderRightButton2Action', 'Yes', back), '£ 120.00', []));
});

test('the list loads page after page, without a gap or a double', async ({ guide }) => {
  const { page, demo } = await guide.walk(signedIn('unitedStates').open('JEStack').scroll());

  // The records give the expected ids in the expected order, independent of what the list has
  // loaded.
  const codes = new Books(demo.records, demo.tenantId).journals().map(({ jeCode }) => `journal_${jeCode}`);
  // Were a code doubled in the records themselves, a doubled row would pass the comparison below.
  expect(new Set(codes).size).toBe(codes.length);
  // How many rows a list draws beyond the window's edges depends on their heights and on its speed. So tall a window shows them all.
  await page.setViewportSize({ width: 412, height: 10_000 });
  // Rows may still be drawn after the window grows, so the ids are read again until they agree.
  // Comparing whole arrays finds a gap, a double and a wrong order alike.
  await expect.poll(() => page.getByTestId(/^journal_/).evaluateAll((rows) => rows.map((row) => row.dataset.testid))).toEqual(codes);
});

test('a till that is made on the way takes a transfer at once', async ({ guide }) => {
  // The new account is started from the search for the transfer's destination. Saving it leads
  // back there, where resultItemTill picks it before the amount is typed.
  const { demo } = await guide.walk(
    signedIn()
      .open('JEStack')
      .tap(rightButton, 'bottomActionsItemAction_Fund transfer', 'fromAccountSelectTextAction', 'resultItemCash in Hand', 'toAccountSelectTextAction')
      .type('searchItemSearchBar', 'Till')
      .tap('searchItemCreateNewAction', 'groupSelectTextAction', 'bottomActionsItemAction_Cash')
      .type('textInputViewAccountCode', '1035')
      .tap(rightButton, 'resultItemTill')
      .type('textInputViewTransferAmount', '500')
      .tap(rightButton),
  );

  // If no Till was made, the result is undefined and the check fails as it does for a wrong
  // balance.
  expect(new Books(demo.records, demo.tenantId).withBalances().find(({ name }) => name === 'Till')?.totalCOABalance).toBe(500);
});

// The third value holds the taps needed before the recurring action can be reached. It is empty
// for a quotation, where the action is tapped directly.
for (const [type, documentType, before] of [
  [AppModules.Quotation, 'QUOTATION', []],
  [AppModules.SalesInvoice, 'SALES_INVOICE', ['More actions']],
  [AppModules.PurchaseOrder, 'PURCHASE_ORDER', ['More actions']],
  [AppModules.PurchaseInvoiceProduct, 'PURCHASE_INVOICE', ['More actions']],
] as const) {
  test(`the viewer sets a ${documentType} to recur`, async ({ guide }) => {
    const { demo } = await guide.walk(
      viewing(signedIn(), type)
        .tap(...before)
        .tap(
          'Set as recurring',
          'intervalSelectTextAction',
          'bottomActionsItemAction_Weekly',
          'firstSelectTextAction',
          'datePickerConfirm',
          'neverEnds',
          rightButton,
        ),
    );

    // The code read here leads to the schedule, so the check below finds the one that belongs to
    // this document.
    const { code, recurringActivated } = demo.first<{ code: string; documentType: string; recurringActivated: boolean }>('documents', { documentType });
    expect(recurringActivated).toBe(true);
    // Only the named fields are compared. WEEKLY comes from the chosen interval and infinite from
    // the tap on neverEnds.
    expect(demo.first('schedules', { documentCode: code })).toMatchObject({ documentType, interval: 'WEEKLY', infinite: true });
  });
}
