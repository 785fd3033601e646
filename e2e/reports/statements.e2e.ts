/*
 * Opens four reports from the home's tiles and checks the name and the content of the file each
 * one saves.
 */
import { readFileSync } from 'node:fs';
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

/**
 * DCTDecode marks a JPEG inside a PDF, so the pages must hold a picture. PK begins a zip archive,
 * which is what an xlsx file is.
 */
const roads = [
  [['Profit and loss'], 'share', 'ProfileAndLoss.pdf', /^%PDF.*DCTDecode/s],
  [['Balance sheet'], 'share', 'BalanceSheet.pdf', /^%PDF.*DCTDecode/s],
  [['Trial balance'], 'share', 'TrialBalance.pdf', /^%PDF.*DCTDecode/s],
  [['GST', 'GSTR-1'], 'file-download', 'GSTR1.xlsx', /^PK.*B2B Invoices/s],
] as const;

for (const [[tile, ...taps], button, name, content] of roads) {
  test(`the home's tile leads to a report that is saved as ${name}`, async ({ guide }) => {
    const { page } = await guide.walk(
      signedIn()
        .tile(tile)
        .tap(...taps),
    );
    const download = page.waitForEvent('download');
    await page.getByTestId(button).click();
    const file = await download;
    expect(file.suggestedFilename()).toBe(name);
    // latin1 turns each byte into one character, so a pattern can search binary content.
    expect(readFileSync(await file.path(), 'latin1')).toMatch(content);
  });
}
