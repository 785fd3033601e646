import { afterAll, afterEach, beforeAll } from 'vitest';
import { addressesBelow, settings } from '@/core/settings';
import { type Suite, startSuite } from './suite';

/** Call it at the top of a test file: its tests then share a copy of the suite, which starts anew after each of them. */
export function useSuite(): { suite: Suite } {
  const use = {} as { suite: Suite };
  const addresses = { ...settings };

  beforeAll(async () => {
    use.suite = await startSuite();
    Object.assign(settings, addressesBelow(use.suite.url));
  });

  afterEach(() => use.suite.reset());

  afterAll(async () => {
    Object.assign(settings, addresses);
    await use.suite.close();
  });

  return use;
}
