// Measures how fast the app opens in a browser, beside an empty app of the same toolkit in the same run.
import './install.mjs';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { tsImport } from 'tsx/esm/api';
import { findChromium, howToGetChromium } from './chromium.mjs';
import { exportApp } from './run.mjs';

const { values } = parseArgs({ options: { rounds: { type: 'string', default: '9' }, built: { type: 'boolean', default: false } } });
const executablePath = findChromium();
if (!executablePath) {
  console.error(howToGetChromium);
  process.exit(1);
}

const empty = 'bench/emptyApp/dist';
if (!values.built || !existsSync('dist/index.html')) await exportApp('dist', ['web']);
if (!existsSync(`${empty}/index.html`)) await exportApp('dist', ['web'], 'bench/emptyApp');

const { startSuite } = await tsImport('../suite/suite.ts', import.meta.url);
const served = { app: await startSuite({ app: 'dist' }), 'empty app': await startSuite({ app: empty }) };
const browser = await chromium.launch({ executablePath });

const median = (numbers) => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)];
const round = (number) => Math.round(number);

/** A page as on a first visit: nothing stored, nothing cached. */
async function open(address, look) {
  const context = await browser.newContext({ viewport: { width: 412, height: 915 } });
  const page = await context.newPage();
  await page.addInitScript(() => {
    window.blocked = 0;
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) window.blocked += Math.max(0, duration - 50);
    }).observe({ type: 'longtask', buffered: true });
  });
  await page.goto(address);
  const answer = await look(page);
  await context.close();
  return answer;
}

const firstDrawing = (page) =>
  page.evaluate(
    () =>
      new Promise((answer) => {
        new PerformanceObserver((list) => {
          for (const { startTime } of list.getEntriesByName('first-contentful-paint')) answer(startTime);
        }).observe({ type: 'paint', buffered: true });
      }),
  );

const times = { app: [], 'empty app': [] };
for (let turn = 0; turn < Number(values.rounds); turn++) {
  for (const name in served) times[name].push(await open(served[name].url, firstDrawing));
}

const openScreen = (name) => async (page) => {
  await page.waitForFunction(() => typeof window.openRoute === 'function');
  await page.getByTestId('splash').waitFor({ state: 'detached' });
  await page.waitForTimeout(500);
  await page.evaluate((route) => {
    window.blocked = 0;
    window.openRoute(route);
  }, name);
  await page.waitForTimeout(2000);
  return page.evaluate(() => window.blocked);
};
const blocked = [];
for (const route of ['SignInScreen', 'LoginScreen', 'PrivacyPolicyScreen']) blocked.push(await open(served.app.url, openScreen(route)));

await browser.close();
for (const suite of Object.values(served)) await suite.close();

const scripts = (folder) => {
  const loaded = readFileSync(join(folder, 'index.html'), 'utf8').matchAll(/src="\/([^"]+\.js)"/g);
  return [...loaded].map(([, file]) => `${file.split('/').pop().split('-')[0]} ${round(statSync(join(folder, file)).size / 1000)} KB`).join(', ');
};
const [own, toolkit] = [median(times.app), median(times['empty app'])];
console.log(`
First drawing    ${(own / toolkit).toFixed(2)} times that of the empty app (${round(own)} ms and ${round(toolkit)} ms; aim: at most 1.30)
Scripts at start ${scripts('dist')} (aim: entry at most 1120 KB; the empty app: ${scripts(empty)})
Blocked          ${round(Math.max(...blocked))} ms in the two seconds after opening a screen (aim: at most 100)`);
