/*
 * Sends back two items of one particular invoice, writes a credit note of 40 from that return, and
 * applies the note to the invoice. Every part of the walk extends the one before, so their order
 * is the order of the story.
 */
import { expect } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { viewing } from '../documentViewer/viewing';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
const invoice = { documentSequenceCode: 'SPLIT-OUT' };
const customer = 'Harbourside Workspaces';

test('part of an invoice comes back, and the credit note for it lowers what is due', async ({ guide }) => {
  // Filled by the `given` step from the records before the note lowers the amount, so it may be
  // read after the walk and not while the walk is being put together.
  let due = 0;
  const start = signedIn('unitedKingdom').given(({ first }) => {
    due = first<{ dueAmount: number }>('documents', invoice).dueAmount;
  });
  const returned = viewing(start, AppModules.SalesInvoice, invoice)
    .tap('invoiceViewMore', 'bottomActionsItemAction_Sales return', rightButton)
    .type('returnQuantity', '2')
    .tap(rightButton);
  const credited = returned
    .tap('bottomActionsItemAction_Credit notes', 'inputItemClickableActionContact')
    .type('searchItemSearchBar', 'Harbourside')
    .tap(customer, 'lineAccount0')
    .type('searchItemSearchBar', 'Sales Ret')
    .tap('Sales Returns')
    .type('lineAmount0', '40')
    .tap(rightButton)
    .do((page) => expect(page.getByTestId('return_SR-0000002')).toContainText('2Items'));
  // The row is picked by the note's number, so other open notes of the customer do not disturb it.
  const applied = credited
    .tap('actionsHeaderLeftButtonAction', 'invoiceViewMore', /^Apply .*credit note$/i)
    .do((page) =>
      page
        .getByTestId(/^openNote_/)
        .filter({ hasText: 'CN-0000015' })
        .getByRole('textbox')
        .fill('40'),
    )
    .tap(rightButton);

  const { page } = await guide.walk(applied);
  // If 140 was due at the start, 100.00 has to show.
  await expect(page.getByTestId('invoiceViewDueAmount')).toContainText((due - 40).toFixed(2));
});
