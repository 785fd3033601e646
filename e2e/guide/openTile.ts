import type { Page } from '@playwright/test';

/** Taps a tile of a phone's home, also one that stands behind its card's "Show more". */
export async function openTile(page: Page, name: string | RegExp) {
  const cards = page.getByTestId(/^appsCard_/);
  await cards.first().waitFor();
  const tile = cards.getByText(name, { exact: true }).first();
  const folded = cards.getByLabel('Show more');
  while (!(await tile.count()) && (await folded.count())) await folded.first().click();
  await tile.click();
}
