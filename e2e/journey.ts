import { test as base, expect } from '@playwright/test';
import type { SimulatedDevice } from '../src/platform/simulatedDevice';
import { demoPassword, people } from '../suite/demo/demo';
import { type Suite, startSuite } from '../suite/suite';
import { slowDown } from './pace';

interface Journey {
  /** What the browser lacks: camera, fingerprint, contacts … */
  device: SimulatedDevice;
  /** From the very first start to the tap that opens the home. */
  signIn(email: string): Promise<void>;
  clean: undefined;
}

/** The password, also as part of an address, an authenticator's secret, and how every token begins. */
const secrets = [demoPassword, encodeURIComponent(demoPassword), people.secondFactor.secondFactor, 'eyJ'];

/** Each worker has a copy of the suite that also serves the exported app; it starts anew for every journey. */
export const test = base.extend<Journey, { suite: Suite }>({
  suite: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from this pattern
    async ({}, use) => {
      const suite = await startSuite({ app: 'dist' });
      await use(suite);
      await suite.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ suite }, use) => use(suite.url),
  device: [{}, { option: true }],
  signIn: ({ page }, use) =>
    use(async (email) => {
      await page.goto('/');
      await page.getByTestId('startButton').click();
      await page.getByTestId('signInWithEmail').click();
      await page.getByTestId('email').fill(email);
      await page.getByTestId('password').fill(demoPassword);
      await page.getByTestId('submitButton').click();
    }),
  // Whatever the journey looks at, a fault on the page fails it, and so does a password or token where others can read it.
  clean: [
    async ({ page, device, suite }, use) => {
      suite.reset();
      await slowDown(await page.context().newCDPSession(page));
      const faults: string[] = [];
      const keepsSecrets = (place: string, text: string) => {
        if (secrets.some((secret) => text.includes(secret))) faults.push(`A secret in the ${place}: ${text}`);
      };
      page.on('pageerror', (error) => faults.push(error.stack ?? error.message));
      page.on('framenavigated', (frame) => frame === page.mainFrame() && keepsSecrets('address', frame.url()));
      page.on('console', (message) => {
        keepsSecrets('log', message.text());
        // the browser itself reports refused requests; the journeys that provoke them look at what the app makes of them
        if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) faults.push(message.text());
      });
      await page.addInitScript((simulated) => Object.assign(window, { simulatedDevice: simulated }), device);
      await use(undefined);
      keepsSecrets('storage', await page.evaluate(() => JSON.stringify([history.state, { ...localStorage }, { ...sessionStorage }])));
      expect(faults).toEqual([]);
    },
    { auto: true },
  ],
});

export { expect };
