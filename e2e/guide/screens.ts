// Takes a picture of each line of the tour, and lays the pictures side by side on sheets.
import { mkdirSync, rmSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { type Browser, chromium, type Page } from '@playwright/test';
import { cutTexts } from './cutTexts';
import { Guide } from './Guide';
import { putAlertsAway, troubles } from './inspect';
import { type Line, linesIn } from './lines';
import { type Size, type Step, sizes } from './way';
import { wordsIn } from './words';

/**
 * One picture of a line, in one state and size. The title serves both as caption and as file name.
 */
interface Picture {
  title: string;
  png: Buffer;
  /**
   * The first line of the error that stopped the walk. The picture is taken all the same and shows
   * how far it got.
   */
  fault?: string;
}

const { values: options, positionals: features } = parseArgs({
  allowPositionals: true,
  options: {
    states: { type: 'boolean' },
    only: { type: 'string', default: '' },
    width: { type: 'string' },
    language: { type: 'string' },
    readme: { type: 'boolean' },
  },
});
// Changes the shared `sizes` object, so it has to come before the guides and sheets that read it.
// The tablet keeps its width.
if (options.width) sizes.phone.width = Number(options.width);
const folder = options.language ? `screens/${options.language}` : 'screens';

/** A sheet stays under 2,000 points a side, so that it is still legible when it is fitted to a screen. */
const layouts = { phone: { columns: 5, rows: 2, scale: 0.85 }, tablet: { columns: 3, rows: 3, scale: 0.6 } };

/**
 * Pictures the end of a line, and with `--states` also its last own step while requests hang and
 * when they fail.
 */
async function picturesOf(guide: Guide, { file, name, own, ...line }: Line, size: Size) {
  // The translated way shares its steps with the original, so `own.includes(step)` below still
  // finds them by identity.
  const way = options.language ? line.way.language(options.language) : line.way;
  const pictures: Picture[] = [];
  const take = async (title: string, walk: () => Promise<unknown>) => {
    const fault = await walk().then(
      () => undefined,
      (failure: Error) => failure.message.split('\n')[0],
    );
    if (fault) console.error(`${file}: ${title} (${size}) was not reached. ${fault}`);
    // Sets the code without exiting, so the remaining pictures are still taken.
    if (fault) process.exitCode = 1;
    await standsStill(guide.page);
    for (const cut of await guide.page.evaluate(cutTexts)) console.log(`${file}: ${title} (${size}): ${cut}`);
    // Each run of other characters becomes one hyphen: "home, loading" on a phone ends up in
    // "home-loading.phone.png".
    pictures.push({ title, fault, png: await guide.page.screenshot({ path: `${folder}/${file}/${title.replace(/[^\p{L}\d]+/gu, '-')}.${size}.png` }) });
  };

  let asking: Step | undefined;
  await take(name, async () => {
    const visit = await guide.prepare(way, size);
    for (const step of way.steps) if ((await visit.take(step)) && own.includes(step)) asking = step;
  });
  // A const stays narrowed to a `Step` inside the callback below, which a `let` assigned in a
  // closure would not.
  const failing = asking;
  if (!options.states || !failing) return pictures;
  for (const [state, trouble] of [['loading', 'waiting'] as const, ['failed', troubles['status 500']] as const]) {
    await take(`${name}, ${state}`, async () => {
      await putAlertsAway(await guide.walkInto(trouble, failing, way, size));
    });
  }
  return pictures;
}

/** Fonts, pictures and web pages have arrived, and what springs has come to rest. */
async function standsStill(page: Page) {
  // Moves the pointer into the corner, so that nothing stays hovered in the picture.
  await page.mouse.move(0, 0);
  // A frame that fails to load, like an image that can't be decoded below, must not cost the
  // picture, hence `allSettled`.
  await Promise.allSettled(page.frames().map((frame) => frame.waitForLoadState()));
  await page.evaluate(async () => {
    await Promise.allSettled([document.fonts.ready, ...[...document.images].map((image) => image.decode())]);
    // Timers now run in real time, and animations get about 40 rounds of `rest` instead of 4.
    window.watcher.unhurried = true;
    await window.watcher.rest(300);
  });
}

/**
 * Empties the list it is given; an empty one yields no sheet.
 */
async function writeSheets(browser: Browser, file: string, size: Size, pictures: Picture[]) {
  const { columns, rows, scale } = layouts[size];
  // A phone comes to 412 × 0.85 = 350 points, so five columns with gaps and padding take 1,822,
  // within the limit of 2,000.
  const width = Math.round(sizes[size].width * scale);
  // The ampersand goes first, or the one in `&lt;` would be escaped again.
  const plain = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  const figure = ({ title, png, fault }: Picture) =>
    `<div><p style="margin: 0 0 4px; color: ${fault ? '#ff8a80' : 'white'}">${plain(fault ? `${title}: not reached` : title)}</p>
     <img width="${width}" src="data:image/png;base64,${png.toString('base64')}"></div>`;
  const page = await browser.newPage({ viewport: { width: 2000, height: 2000 } });
  for (let number = 1; pictures.length; number++) {
    // Twelve phone pictures make a sheet of ten and one of two, whose grid then has only two
    // columns.
    const shown = pictures.splice(0, columns * rows);
    const grid = `display: inline-grid; grid-template-columns: repeat(${Math.min(columns, shown.length)}, ${width}px); align-items: end; gap: 12px; padding: 12px`;
    await page.setContent(`<main style="${grid}; background: #37474f; font: bold 17px sans-serif">${shown.map(figure).join('')}</main>`);
    const path = `${folder}/${file}/sheet-${size}-${number}.png`;
    await page.locator('main').screenshot({ path });
    console.log(`${path}: ${shown.map(({ title }) => title).join(' | ')}`);
  }
  await page.close();
}

/** The lines of the tour that the README shows. */
const showcase = ['landing: home', 'documentLists: invoice dashboard', 'documentViewer: invoice', 'product: list', 'reports: profit and loss'];

/**
 * Unlike `picturesOf`, this lets a failed walk end the run, and the image is written only once all
 * lines are there.
 */
async function writeShowcase() {
  const lines = linesIn('e2e/tour');
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const guide = await Guide.of(browser);
  const pictures: string[] = [];
  for (const title of showcase) {
    // Matches file and name exactly, so a line renamed in the tour must be renamed in `showcase`
    // too.
    const line = lines.find(({ file, name }) => `${file}: ${name}` === title);
    if (!line) throw new Error(`The tour has no line "${title}".`);
    await guide.walk(line.way);
    await standsStill(guide.page);
    const png = await guide.page.screenshot();
    pictures.push(`<img width="330" style="border-radius: 18px; box-shadow: 0 2px 10px #0004" src="data:image/png;base64,${png.toString('base64')}">`);
  }
  const page = await browser.newPage({ viewport: { width: 2000, height: 1000 } });
  await page.setContent(`<main style="display: inline-flex; gap: 24px; padding: 24px; background: #ece9f3">${pictures.join('')}</main>`);
  await page.locator('main').screenshot({ path: 'docs/screens.jpg', quality: 88 });
  console.log('docs/screens.jpg');
  await guide.close();
  await browser.close();
}

async function main() {
  // A language without a table ends the run here, not at each of its pictures.
  wordsIn(options.language);
  // Filtered only after `linesIn` has shared out the own steps, so `--only` doesn't change which
  // step a line's states belong to.
  const lines = linesIn('e2e/tour', features).filter(({ name }) => new RegExp(options.only, 'i').test(name));
  if (!lines.length) throw new Error('The tour has no such lines.');
  const files = new Set(lines.map(({ file }) => file));
  for (const file of files) {
    // Clears pictures of lines that are gone, but only in the folders of the chosen files.
    rmSync(`${folder}/${file}`, { recursive: true, force: true });
    mkdirSync(`${folder}/${file}`, { recursive: true });
  }
  const jobs = lines.flatMap((line) => line.way.setting.sizes.map((size) => ({ line, size, pictures: [] as Picture[] })));
  // One iterator for all workers: each takes the next job when it is free, and no job is taken
  // twice.
  const waiting = jobs.values();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const work = async () => {
    const guide = await Guide.of(browser);
    // Kept on the job, so the sheets follow the order of the tour, whichever worker finishes
    // first.
    for (const job of waiting) job.pictures = await picturesOf(guide, job.line, job.size);
    await guide.close();
  };
  await Promise.all(Array.from({ length: features.length ? 3 : 6 }, work));
  for (const file of files) {
    for (const size of ['phone', 'tablet'] as const) {
      // `flatMap` builds a new list, which `writeSheets` may empty without touching the jobs.
      const pictures = jobs.filter((job) => job.line.file === file && job.size === size).flatMap((job) => job.pictures);
      await writeSheets(browser, file, size, pictures);
    }
  }
  await browser.close();
  console.log('Each picture lies beside its sheet, as <name of the line>.phone.png and .tablet.png.');
}

void (options.readme ? writeShowcase() : main());
