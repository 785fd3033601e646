import { defineConfig } from '@playwright/test';
import { patience } from './e2e/pace';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  fullyParallel: true,
  workers: 4,
  // For what never ends: each step has a limit of its own.
  timeout: 900_000,
  expect: { timeout: patience, toPass: { timeout: patience } },
  reporter: process.env.JOURNEYS_RESULT ? [['list'], ['json', { outputFile: process.env.JOURNEYS_RESULT }]] : 'list',
  use: {
    actionTimeout: patience,
    navigationTimeout: patience,
    // A page lives for a second or two: optimising its code would cost a quarter of its time, and come too late.
    launchOptions: { executablePath: process.env.CHROMIUM_PATH, args: ['--js-flags=--no-opt --no-maglev'] },
    viewport: { width: 412, height: 915 },
    // A film of every journey would be made only to be thrown away; the trace shows the page at each step without it.
    trace: { mode: 'retain-on-failure', screenshots: false },
  },
});
