// Everything that must hold before a change lands: types, style and layers, the tests, and journeys and the tour in a real browser.
// With the names of features: their tests, journeys and lines of the tour alone.
import './install.mjs';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { exportForBrowser } from './browserBuild.mjs';
import { chromiumPath } from './chromium.mjs';
import { run } from './run.mjs';

const features = process.argv.slice(2);
const all = !features.length;
const chromium = chromiumPath();

const files = ['src', 'suite', 'e2e'].flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => `${folder}/${name.replaceAll('\\', '/')}`));
/** Its folder in src/; in suite/ and e2e/, a folder of its name or a file whose name begins with it. Singular and plural are the same. */
const filesOf = (feature) => {
  // `invoices` and `invoice` both become `invoices?`, which matches `src/features/invoice/` and
  // `e2e/invoices.e2e.ts`. The last alternative takes the name as typed: `invoice` finds
  // `suite/invoiceTotals.ts`.
  const name = feature.replace(/s?$/, 's?');
  const belongs = new RegExp(`^src/(features/)?${name}/|^(suite|e2e)/(.*/)?(${name}[/.]|${feature}[A-Z])`);
  return files.filter((file) => belongs.test(file));
};
const [isUnit, isJourney, isTour] = [/\.test\.tsx?$/, /\.e2e\.ts$/, /^e2e\/tour\//].map((pattern) => (file) => pattern.test(file));

/**
 * A name is unknown when its files include no unit test, journey or tour line, so a misspelt
 * feature fails here rather than passing with nothing run.
 */
const unknown = features.filter((feature) => feature !== 'tour' && !filesOf(feature).some((file) => isUnit(file) || isJourney(file) || isTour(file)));
if (unknown.length) {
  console.error(`There are no tests of ${unknown.join(', ')}. A feature is named as its folder in src/features, or its file in e2e/tour.`);
  process.exit(1);
}
const chosen = features.flatMap(filesOf);
/**
 * `src/features/chat/data/a.ts` gives `src/features/chat`, and `src/core/a.ts` gives `src/core`;
 * files in suite/ and e2e/ give nothing.
 */
const sources = [...new Set(chosen.flatMap((file) => file.match(/^src\/(features\/)?[^/]+/)?.[0] ?? []))];
const unitFiles = chosen.filter(isUnit);
/**
 * Tour lines aren't run by themselves: a chosen file below e2e/tour/ adds the journey that walks
 * them.
 */
const journeyFiles = [...chosen.filter(isJourney), ...(chosen.some(isTour) ? ['e2e/tour.e2e.ts'] : [])];

const results = mkdtempSync(join(tmpdir(), 'tests-'));
const [unit, journeys] = [join(results, 'unit.json'), join(results, 'journeys.json')];
const runUnits = () => run('vitest/vitest.mjs', ['run', '--reporter=default', '--reporter=json', `--outputFile.json=${unit}`, ...unitFiles]);
const runJourneys = () =>
  run('@playwright/test/cli.js', ['test', ...journeyFiles, `--workers=${all ? '100%' : 2}`], {
    CHROMIUM_PATH: chromium,
    JOURNEYS_RESULT: journeys,
    FEATURES: features.includes('tour') ? '' : features.join(' '),
  });

const inBrowser = all || journeyFiles.length > 0;
/**
 * These run side by side. A check that isn't wanted leaves `false`, which counts below like status
 * 0.
 */
const [types, style, compiled, build, units] = await Promise.all([
  all && run('typescript/bin/tsc', ['--noEmit']),
  all && run('@biomejs/biome/bin/biome', ['check', '--error-on-warnings', '.']),
  (all || sources.length > 0) && run('./scripts/uncompiled.mjs', sources),
  inBrowser && exportForBrowser(),
  (all || unitFiles.length > 0) && runUnits(),
]);
/**
 * Journeys need the finished build. If it failed they are left out and `walked` is `false`, so the
 * build alone is reported for both.
 */
const walked = inBrowser && !build && (await runJourneys());

/**
 * A run that was skipped or broke off may leave no file; its counts are then 0, and the verdict
 * rests on the exit statuses.
 */
const read = (file) => {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return undefined;
  }
};
const { numPassedTests = 0, numFailedTests = 0 } = read(unit) ?? {};
const { expected = 0, flaky = 0, unexpected = 0 } = read(journeys)?.stats ?? {};
rmSync(results, { recursive: true });
// Its status is ignored: missing translations are listed but fail nothing.
if (all) await run('./scripts/untranslated.mjs');
const failed = Object.entries({
  types,
  'style and layers': style,
  'React Compiler': compiled,
  'browser build': build,
  Vitest: units,
  'journeys or tour': walked,
}).filter(([, status]) => status);
if (failed.length) console.error(`Failed: ${failed.map(([name]) => name).join(', ')}. See above.`);
console.log(`${numPassedTests + expected + flaky} passed, ${numFailedTests + unexpected} failed`);
process.exit(failed.length ? 1 : 0);
