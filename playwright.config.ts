import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  fullyParallel: true,
  workers: 4,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: process.env.JOURNEYS_RESULT ? [['list'], ['json', { outputFile: process.env.JOURNEYS_RESULT }]] : 'list',
  use: {
    launchOptions: { executablePath: process.env.CHROMIUM_PATH },
    viewport: { width: 412, height: 915 },
    // A film of every journey would be made only to be thrown away; the trace shows the page at each step without it.
    trace: { mode: 'retain-on-failure', screenshots: false },
  },
});
