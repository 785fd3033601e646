import type { Page } from '@playwright/test';

/** What never comes ends the step that waits for it. An old or busy machine needs many times as long as a free one. */
export const patience = 45_000;

/** `SLOWDOWN=4` leaves each page a quarter of its speed. */
export async function devToolsOf(page: Page) {
  const devTools = await page.context().newCDPSession(page);
  if (process.env.SLOWDOWN) await devTools.send('Emulation.setCPUThrottlingRate', { rate: Number(process.env.SLOWDOWN) });
  return devTools;
}
