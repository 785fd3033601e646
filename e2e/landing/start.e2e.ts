/*
 * Holds back the shared script chunks, checks the splash meanwhile, then lets them fail and
 * recovers by a second try.
 */
import { expect, test } from '../journey';

// The failure is recorded, which would fail any other journey.
test.use({ clean: undefined });

test('the splash does not wait for the code that screens share, and a start that could not load it can try again', async ({ page }) => {
  // The promise's executor runs at once, so `refuse` is the real resolver before the route is set.
  let refuse = () => {};
  const refused = new Promise<void>((answer) => {
    refuse = answer;
  });
  await page.route('**/__common-*', (route) => refused.then(() => route.abort()));
  // Waiting for the load event could hang on the held requests.
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.getByTestId('splash')).toBeVisible();
  refuse();
  await expect(page.getByText('This page could not be shown.')).toBeVisible();

  // Without this the second try would be aborted too.
  await page.unroute('**/__common-*');
  await page.getByText('Try again').click();
  await expect(page.getByText('Welcome to Zelkora')).toBeVisible();
});
