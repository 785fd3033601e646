import type { Page } from '@playwright/test';
import type { Words } from './words';

/** Taps a tile of a phone's home, also one that stands behind its card's "Show more". */
export async function openTile(page: Page, name: string | RegExp, words: Words = (english) => english) {
  const cards = page.getByTestId(/^appsCard_/);
  await cards.first().waitFor();
  const tile = cards.getByText(words(name), { exact: true }).first();
  const folded = cards.getByLabel(words('Show more'));
  while (!(await tile.count()) && (await folded.count())) await folded.first().click();
  await tile.click();
}
