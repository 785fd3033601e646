// Measures how fast the app opens in a browser, beside an empty app of the same toolkit in the same run; then its screens.
// With the names of features: their screens alone.
import './install.mjs';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { tsImport } from 'tsx/esm/api';
import { exportForBrowser } from './browserBuild.mjs';
import { chromiumPath } from './chromium.mjs';
import { exportApp, run } from './run.mjs';

const { values, positionals: features } = parseArgs({ allowPositionals: true, options: { rounds: { type: 'string', default: '9' } } });
const executablePath = chromiumPath();
// A truthy result means that the export failed, and there is nothing to measure.
if (await exportForBrowser()) process.exit(1);

const measureScreens = () => run('tsx/dist/cli.mjs', ['e2e/guide/bench.ts', ...features], { CHROMIUM_PATH: executablePath });
// With features named, the run ends here, before the empty app is built or a browser started.
if (features.length) process.exit(await measureScreens());

const empty = 'bench/emptyApp/dist';
// The empty app is built once and then kept. After a change to it, its dist folder has to be
// deleted, or the old build is measured.
if (!existsSync(`${empty}/index.html`)) await exportApp('dist', ['web'], 'bench/emptyApp');

const { startSuite } = await tsImport('../suite/suite.ts', import.meta.url);
const served = { app: await startSuite({ app: 'dist' }), 'empty app': await startSuite({ app: empty }) };
const browser = await chromium.launch({ executablePath });

/**
 * Sorts a copy. An even count gives the upper of the two middle values: 30 for 10, 20, 30 and 40.
 */
const median = (numbers) => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)];
const round = (number) => Math.round(number);

/** A page as on a first visit: nothing stored, nothing cached. */
async function open(address, look, prepare) {
  const context = await browser.newContext({ viewport: { width: 412, height: 915 } });
  const page = await context.newPage();
  // Has to come before the page is opened, since an init script runs only in documents loaded
  // after it was added.
  await prepare?.(page);
  await page.goto(address);
  const answer = await look(page);
  await context.close();
  return answer;
}

const firstDrawing = (page) =>
  page.evaluate(
    () =>
      new Promise((answer) => {
        // The drawing may be over before this observer exists; `buffered` hands over entries from
        // before it too.
        new PerformanceObserver((list) => {
          for (const { startTime } of list.getEntriesByName('first-contentful-paint')) answer(startTime);
        }).observe({ type: 'paint', buffered: true });
      }),
  );

const times = { app: [], 'empty app': [] };
for (let turn = 0; turn < Number(values.rounds); turn++) {
  // Both apps are opened in each turn, so a slow spell of the machine falls on both and hardly
  // moves their ratio.
  for (const name in served) times[name].push(await open(served[name].url, firstDrawing));
}

const splash = 1500;
const { people } = await tsImport('../suite/demo/demo.ts', import.meta.url);

/** Signs in, and notes how long after the splash's appearance the first tile is there. */
function signedIn(page) {
  // Opens the session directly in the suite, so the page starts signed in and no form is part of
  // the time.
  const { idToken, accessToken, refreshToken } = served.app.sessions.open(served.app.sessions.called(people.india.email));
  return page.addInitScript(
    (stored) => {
      for (const [key, text] of Object.entries(stored)) localStorage.setItem(`preferences/${key}`, text);
      let since;
      // Installed before the page's own scripts run, so the splash can't be missed. `??=` keeps
      // its first appearance, as later changes to the page find it still there.
      window.untilTiles = new Promise((answer) => {
        new MutationObserver(() => {
          if (document.querySelector('[data-testid=splash]')) since ??= performance.now();
          if (document.querySelector('[data-testid^=appGridItem_]')) answer(performance.now() - since);
        }).observe(document, { childList: true, subtree: true });
      });
    },
    { access_token: idToken, user_access_token: accessToken, refresh_token: refreshToken },
  );
}

const tiles = [];
// Only the time beyond the splash counts: tiles 1,620 ms after it appeared give 120.
for (let turn = 0; turn < 3; turn++) tiles.push((await open(served.app.url, (page) => page.evaluate(() => window.untilTiles), signedIn)) - splash);

await browser.close();
for (const suite of Object.values(served)) await suite.close();

const scripts = (folder) => {
  // Finds the scripts that the page names in a `src` or `content`, and drops the leading slash so
  // that the path can be joined to the folder. A file index-abc.js of 1,200,000 bytes is printed
  // as index 1200 KB.
  const loaded = readFileSync(join(folder, 'index.html'), 'utf8').matchAll(/(?:src|content)="\/([^"]+\.js)"/g);
  return [...loaded].map(([, file]) => `${file.split('/').pop().split('-')[0]} ${round(statSync(join(folder, file)).size / 1000)} KB`).join(', ');
};
/**
 * The ratio is taken from the two medians: 330 ms beside 300 ms gives 1.10, just within the aim.
 */
const [own, toolkit] = [median(times.app), median(times['empty app'])];
console.log(`
First drawing    ${(own / toolkit).toFixed(2)} times that of the empty app (${round(own)} ms and ${round(toolkit)} ms; aim: at most 1.10)
Scripts at start ${scripts('dist')} (__common after the first frame; aim: index at most 1.20 times that of the empty app: ${scripts(empty)})
The home's tiles ${round(median(tiles))} ms after the splash's ${splash} ms (aim: at most 150)`);

// The exit code is that of the screens' run. The aims printed above are for the reader; missing
// one doesn't fail the script.
process.exit(await measureScreens());
