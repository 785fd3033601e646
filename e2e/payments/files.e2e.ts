/*
 * Opens the attachments of a stored expense, downloads one and checks its name and content, then
 * deletes it and goes back to the expense.
 */
import { readFileSync } from 'node:fs';
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

test('a receipt is downloaded under its name, and its expense counts one file less after a deletion', async ({ guide }) => {
  const { page } = await guide.walk(
    signedIn()
      .open('ExpenseDetailsScreen', ({ first }) => ({
        documentCode: first<{ code: string; memo: string }>('payments/make', { memo: 'Packing material' }).code,
      }))
      .tap('detailsAttachments'),
  );
  // Listening begins before the click that sets off the download.
  const downloaded = page.waitForEvent('download');
  await page.getByText('Receipt.pdf').click();
  const file = await downloaded;
  expect(file.suggestedFilename()).toBe('Receipt.pdf');
  // Latin-1 turns each byte into one character, so binary content can be matched by its first
  // bytes.
  expect(readFileSync(await file.path(), 'latin1')).toMatch(/^%PDF/);

  await page.getByLabel('Delete: Receipt.pdf').click();
  await page.getByText('Yes', { exact: true }).click();
  await expect(page.getByText('Receipt.pdf')).toBeHidden();
  // Picks the button that shows, should a covered screen hold another.
  await page.getByTestId('actionsHeaderLeftButtonAction').filter({ visible: true }).click();
  await expect(page.getByTestId('detailsAttachments')).toContainText('Attachments (1)');
});
