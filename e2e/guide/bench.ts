// Measures the last step of each case in bench/, and of each line of the tour.
import { type Browser, chromium } from '@playwright/test';
import { Guide } from './Guide';
import { type Line, linesIn } from './lines';

/**
 * In milliseconds: the blocked time for a whole step, and the length of a single frame.
 */
const aims = { blocked: 100, frame: 50 };

/** In a window of its own, as at a first visit: no script has been compiled before. */
async function measure(browser: Browser, { file, name, way }: Line) {
  const guide = await Guide.of(browser);
  try {
    const visit = await guide.prepare(way, way.setting.sizes[0] ?? 'phone');
    const last = way.steps.at(-1);
    for (const step of way.steps) {
      // Measuring begins right before the last step, so the steps that lead there don't count.
      if (step === last) await guide.page.evaluate(() => window.watcher.measure());
      await visit.take(step);
    }
    if (visit.faults.thrown.length) throw new Error(visit.faults.thrown.join('\n'));
    const { tasks, frames, scrolled } = await guide.page.evaluate(() => window.watcher.measured);
    // Only what a task takes beyond 50 ms counts as blocked: tasks of 80 and 200 ms make 30 + 150
    // = 180, which misses the aim of 100.
    const blocked = Math.round(tasks.reduce((sum, length) => sum + length - 50, 0));
    const frame = Math.max(0, ...frames);
    const slow = `${frames.filter((length) => length > aims.frame).length} of ${frames.length} frames too long`;
    const scrolls = last?.name === 'scroll';
    // Scrolling is judged by its longest frame, and misses the aim also if nothing moved, since
    // still frames would prove nothing.
    const missed = scrolls ? frame > aims.frame || !scrolled : blocked > aims.blocked;
    const figures = `${String(blocked).padStart(5)} ms blocked, longest frame ${String(Math.round(frame)).padStart(4)} ms`;
    return { blocked, frame, text: `${missed ? '!' : ' '} ${figures}  ${file}: ${name}${scrolls ? ` (${scrolled} points; ${slow})` : ''}` };
  } catch (failure) {
    // A failed case doesn't stop the others, but the process still ends with an error code.
    process.exitCode = 1;
    // The largest number puts a failure at the top of the sorted screens, so it is among those
    // printed.
    return { blocked: Number.MAX_VALUE, frame: 0, text: `! ${file}: ${name} failed. ${(failure as Error).message}` };
  } finally {
    await guide.close();
  }
}

async function main(features: string[]) {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const cases = linesIn('bench', features);
  if (cases.length) console.log(`\nWith much data (aims: at most ${aims.blocked} ms blocked; no frame over ${aims.frame} ms while scrolling)`);
  for (const line of cases) console.log((await measure(browser, line)).text);

  const screens = [];
  // One after the other, so that two measurements don't slow each other down.
  for (const line of linesIn('e2e/tour', features)) if (line.way.steps.length > 1) screens.push(await measure(browser, line));
  if (screens.length) console.log(`\nThe screens of the tour that block longest (aim: at most ${aims.blocked} ms)`);
  for (const { text } of screens.sort((one, other) => other.blocked - one.blocked || other.frame - one.frame).slice(0, 5)) console.log(text);
  await browser.close();
}

void main(process.argv.slice(2));
