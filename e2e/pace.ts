import type { CDPSession } from '@playwright/test';

/** What never comes ends the step that waits for it. An old or busy machine needs many times as long as a free one. */
export const patience = 45_000;

/** `SLOWDOWN=4` leaves a page a quarter of its speed. The end of any other session with its tools would undo it. */
export async function slowDown(devTools: CDPSession) {
  if (process.env.SLOWDOWN) await devTools.send('Emulation.setCPUThrottlingRate', { rate: Number(process.env.SLOWDOWN) });
}
