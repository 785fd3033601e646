import { expect } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { viewing } from '../documentViewer/viewing';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const save = 'actionsHeaderRightButtonAction';

test('a credit note is written, and lowers what is due on its customer’s invoice', async ({ guide }) => {
  const written = signedIn()
    .open('CreditDebitNoteStack', { type: 'SALES' })
    .tap(save, 'inputItemClickableActionContact')
    .type('searchItemSearchBar', 'Fort Kochi')
    .tap('Fort Kochi Bakery', 'lineAccount0')
    .type('searchItemSearchBar', 'Sales Ret')
    .tap('Sales Returns')
    .type('lineAmount0', '175')
    .tap(save);
  // The newest of the customer's notes stands first.
  const applied = viewing(written, AppModules.SalesInvoice, { documentSequenceCode: 'OLD-101' })
    .tap('More actions', 'Apply credit note')
    .type('textInputViewOpenItem0', '175')
    .tap(save);
  const { page, demo } = await guide.walk(applied);

  // 5,100, less the demo's note of 425 and this one.
  await expect(page.getByText(/4,500\.00/).first()).toBeVisible();
  expect(demo.first('notes/credit', { code: 'CN-0000015' })).toMatchObject({ amount: 175, amountDue: 0 });
});
