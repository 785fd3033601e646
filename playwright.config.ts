import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  fullyParallel: true,
  workers: 4,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: process.env.JOURNEYS_RESULT ? [['list'], ['json', { outputFile: process.env.JOURNEYS_RESULT }]] : 'list',
  use: { launchOptions: { executablePath: process.env.CHROMIUM_PATH }, viewport: { width: 412, height: 915 }, trace: 'retain-on-failure' },
});
