import { test as base } from '@playwright/test';
import { Guide } from './Guide';

/** For tests that start where a way ends: `const visit = await guide.walk(signedIn().open(…))`. */
export const test = base.extend<object, { guide: Guide }>({
  guide: [
    async ({ browser }, use) => {
      const guide = await Guide.of(browser);
      await use(guide);
      await guide.close();
    },
    { scope: 'worker' },
  ],
});
