/*
 * Takes job cards through their states in two ways: by the buttons of a card on the list, and by
 * dragging on the tablet's board. Both walks end with a look at the stored cards, since a label or
 * a column on the screen alone would not prove that the status was saved. The drag helpers are
 * function declarations at the end, which are hoisted and so can be used above.
 */
import { expect, type Page } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const back = 'actionsHeaderLeftButtonAction';
/**
 * As an `expect` on a locator it retries until the text fits, so it also holds the walk until a
 * change of status has shown.
 */
const says = (text: string) => (page: Page) => expect(page.getByTestId('statusSelectTextValueText')).toHaveText(text);

// JC-1038 is tried first and refused, as it waits for another card. After JC-1037 is completed,
// the same tap on 'Start Job' succeeds.
test('the mechanic scans a card, starts, holds, resumes and completes it, and the card that waited for it can start', async ({ guide }) => {
  const { demo } = await guide.walk(
    signedIn('mechanic')
      .device({ scans: ['JC-1037'] })
      .tap('Manufacturing', 'MRPItemJOB_CARDS', 'jobCard_JC-1038', 'Start Job')
      .do((page) => expect(page.getByText(/waits for "Frame preparation"/)).toBeVisible())
      .tap('OK', back, 'Job Card No', 'Start Job')
      .do(says('In-Progress'))
      .tap('statusSelectTextAction', 'On-Hold')
      .do(says('On-Hold'))
      .tap('Resume Job')
      .type('textInputViewActualTime', '90')
      .tap('Complete Job', 'jobCard_JC-1038', 'Start Job')
      .do(says('In-Progress')),
  );
  expect(demo.first('jobCards', { documentSequenceCode: 'JC-1037' })).toMatchObject({
    status: 'COMPLETED',
    actualTime: 90,
    operationCostDetails: { actualCost: 95 },
    operatorCostDetails: { actualCost: 47 },
  });
});

test('on the board one card after another is dragged to another column, by mouse or finger, but no closed one', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn('unitedStates')
      .only('tablet')
      .open('MRPStack', {})
      .tap('MRPItemJOB_CARDS')
      .do(drag('JC-1040', 'ON_HOLD'))
      .do(dragByFinger('JC-1038', 'IN_PROGRESS'))
      .do(drag('JC-1039', 'CANCELLED'))
      .do(drag('JC-1039', 'OPEN')),
    'tablet',
  );
  await expect(page.getByTestId('jobColumn_ON_HOLD').getByTestId('jobCard_JC-1040')).toBeVisible();
  // JC-1039 was dragged to CANCELLED and then to OPEN. That it is still CANCELLED shows that a
  // closed card does not move.
  expect(['JC-1040', 'JC-1039', 'JC-1038'].map((documentSequenceCode) => demo.first('jobCards', { documentSequenceCode }))).toMatchObject([
    { status: 'ON_HOLD' },
    { status: 'CANCELLED' },
    { status: 'IN_PROGRESS' },
  ]);

  // Beside another app the tablet shows the phones' list.
  await page.setViewportSize({ width: 512, height: 768 });
  await expect(page.getByTestId('jobColumn_OPEN')).toHaveCount(0);
  await expect(page.getByTestId('jobCard_JC-1040')).toBeVisible();
});

/**
 * Hovering puts the pointer on the card, and the button goes down there. The move ends at the
 * middle of the column's width, 150 pixels below its top, in 8 steps, so that the page sees
 * movement and not a single jump.
 */
function drag(number: string, status: string) {
  return async (page: Page) => {
    await page.getByTestId(`jobCard_${number}`).hover();
    await page.mouse.down();
    await page.evaluate(() => window.watcher.rest());
    const { x = 0, y = 0, width = 0 } = (await page.getByTestId(`jobColumn_${status}`).boundingBox()) ?? {};
    await page.mouse.move(x + width / 2, y + 150, { steps: 8 });
    await page.mouse.up();
  };
}

/**
 * Playwright's mouse sends no touches, so they go through a DevTools session, which exists in
 * Chromium only. `part` runs from 0 to 1 along the way: with the card at x = 20 and the column at
 * x = 420, the finger goes from 60 over 160, 260 and 360 to 460, and sinks by 30 pixels meanwhile.
 */
function dragByFinger(number: string, status: string) {
  return async (page: Page) => {
    const { x = 0, y = 0 } = (await page.getByTestId(`jobCard_${number}`).boundingBox()) ?? {};
    const { x: target = 0 } = (await page.getByTestId(`jobColumn_${status}`).boundingBox()) ?? {};
    const screen = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove', part: number) =>
      screen.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 40 + (target - x) * part, y: y + 40 + 30 * part }] });
    await touch('touchStart', 0);
    await page.evaluate(() => window.watcher.rest());
    for (const part of [0.25, 0.5, 0.75, 1]) await touch('touchMove', part);
    // The protocol wants an empty list of points when the last finger is lifted.
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  };
}
