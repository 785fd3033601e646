// Everything that must hold before a change lands: types, style and layers, the tests, and journeys in a real browser.
import './install.mjs';
import { mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findChromium, howToGetChromium } from './chromium.mjs';
import { exportApp, run } from './run.mjs';

const chromium = findChromium();
if (!chromium) {
  console.error(howToGetChromium);
  process.exit(1);
}

const results = mkdtempSync(join(tmpdir(), 'tests-'));
const [unit, journeys] = [join(results, 'unit.json'), join(results, 'journeys.json')];

const checks = await Promise.all([
  run('typescript/bin/tsc', ['--noEmit']),
  run('@biomejs/biome/bin/biome', ['check', '--error-on-warnings', '.']),
  exportApp('dist', ['web']),
]);
const tests = [await run('vitest/vitest.mjs', ['run', '--reporter=default', '--reporter=json', `--outputFile.json=${unit}`])];
if (checks[2] === 0) tests.push(await run('@playwright/test/cli.js', ['test'], { CHROMIUM_PATH: chromium, JOURNEYS_RESULT: journeys }));

const read = (file) => {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return undefined;
  }
};
const { numPassedTests = 0, numFailedTests = 0 } = read(unit) ?? {};
const { expected = 0, flaky = 0, unexpected = 0 } = read(journeys)?.stats ?? {};
const failedChecks = checks.filter(Boolean).length;
if (failedChecks) console.error(`${failedChecks} of the checks before the tests failed (types, style and layers, browser build): see above.`);
console.log(`${numPassedTests + expected + flaky} passed, ${numFailedTests + unexpected} failed`);
process.exit([...checks, ...tests].some(Boolean) ? 1 : 0);
