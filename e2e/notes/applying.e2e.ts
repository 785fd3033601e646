/*
 * Writes a credit note of 175 for the customer of a sales invoice and applies it to that invoice.
 * The walk is put together in two parts, `written` and `applied`, and one call of `guide.walk`
 * takes both; the checks then compare screen and stored note.
 */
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
    .do(async (page, { first }) => {
      // The customer is read from the invoice's record instead of being named, because a note of
      // another customer would not fit this invoice.
      const { contactCode } = first<{ contactCode: string; documentType: string }>('documents', { documentType: 'SALES_INVOICE' });
      await page.getByTestId('searchItemSearchBar').fill(first<{ code: string; name: string }>('contacts', { code: contactCode }).name);
    })
    .do(async (page) =>
      page
        .getByText(await page.getByTestId('searchItemSearchBar').inputValue(), { exact: true })
        .last()
        .click(),
    )
    .tap('lineAccount0')
    .type('searchItemSearchBar', 'Sales Ret')
    .tap('Sales Returns')
    .type('lineAmount0', '175')
    .tap(save);
  // The newest of the customer's notes stands first.
  const applied = viewing(written, AppModules.SalesInvoice).tap('More actions', 'Apply credit note').type('textInputViewOpenItem0', '175').tap(save);
  const { page, demo } = await guide.walk(applied);

  // Indian grouping with two decimals: a total of 1,23,631.5 would have to show as 1,23,456.50.
  const { totalAmount } = demo.first<{ totalAmount: number }>('documents', { documentType: 'SALES_INVOICE' });
  await expect(page.getByText((totalAmount - 175).toLocaleString('en-IN', { minimumFractionDigits: 2 })).first()).toBeVisible();
  // 175 written less 175 applied leaves nothing due on the note.
  expect(demo.first('notes/credit', { code: 'CN-0000015' })).toMatchObject({ amount: 175, amountDue: 0 });
});
