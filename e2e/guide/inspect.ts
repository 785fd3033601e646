import { expect, type Page } from '@playwright/test';
import type { Visit } from './Visit';
import type { Trouble } from './watcher';
import type { Step } from './way';

export const troubles = {
  'no connection': 'offline',
  'status 500': { status: 500, body: JSON.stringify({ status: 500, message: 'Something went wrong on our side.' }) },
  'null for an answer': { status: 200, body: 'null' },
  '{} for an answer': { status: 200, body: '{}' },
} satisfies Record<string, Trouble>;

/** With good answers nothing may go wrong, not even what the app catches. `opening` is the last step, if it has opened the screen. */
export async function inspectGood(visit: Visit, opening?: Step) {
  await inspectPage(visit);
  if (!visit.setting.allowed.includes('failure')) {
    expect(visit.faults.logged, 'errors in the log').toEqual([]);
    expect((await look(visit.page)).offersRetry, 'the screen could not be loaded or drawn').toBe(false);
  }
  // What a tap has opened may be gone from below it.
  const isForm = !!opening?.name.startsWith('open ') && !visit.setting.allowed.includes('dropping') && (await typeAnew(visit.page, false));
  await inspectBack(visit, !!opening && !visit.setting.allowed.includes('asking'));
  if (opening && isForm) await inspectInput(visit, opening);
}

/** Back asks before it drops what was entered. */
async function inspectInput(visit: Visit, opening: Step) {
  await visit.take(opening);
  await typeAnew(visit.page);
  await visit.rest();
  await pressBack(visit);
  expect((await look(visit.page)).alerts, 'questions before what was typed is lost').toBe(1);
}

/** Puts a digit, which all fields take, in place of what the screen's first field holds. Searches and suggestions are no input. Answers whether there is one. */
async function typeAnew(page: Page, really = true) {
  if ((await look(page)).dialogs) return false;
  for (const field of await page.locator('input:enabled:read-write:not([type=checkbox], [autocomplete=off]), textarea:enabled:read-write').all()) {
    const isInput = await field.evaluate(
      (element) => element.checkVisibility() && !element.closest('[aria-hidden=true]') && !/search/i.test(element.dataset.testid ?? ''),
    );
    if (!isInput) continue;
    if (really) await field.fill((await field.inputValue()) === '1' ? '2' : '1');
    return true;
  }
  return false;
}

/** The app may say what it likes of a failure; once that is put away, the screen must still be of use. */
export async function inspectTroubled(visit: Visit) {
  await putAlertsAway(visit);
  await inspectPage(visit);
  await visit.cause(undefined);
  await inspectBack(visit);
}

export async function putAlertsAway(visit: Visit) {
  for (let count = 0; ; count++) {
    const { alerts, offline } = await look(visit.page);
    if (!alerts && !offline) return;
    expect(count, 'alerts that follow one another').toBeLessThan(12);
    // An alert whose last button tries again keeps coming back, until the user gives up with its first.
    if (alerts) await answerAlert(visit, count < 6 ? 'last' : 'first');
    else await pressBack(visit);
  }
}

async function inspectPage({ page, setting, faults }: Visit) {
  const wrong = async () => {
    const { empty, loader } = await look(page);
    return [...faults.thrown, ...(empty ? ['The page is empty.'] : []), ...(loader && !setting.allowed.includes('loader') ? ['A loader is left.'] : [])];
  };
  if ((await wrong()).length && !faults.thrown.length) await expect.poll(wrong).toEqual([]);
  expect(faults.thrown, 'errors that nothing caught').toEqual([]);
}

/** Back closes what lies over the screen, and then the screen. A question on the way is answered with its last button. */
async function inspectBack(visit: Visit, isUntouched = false) {
  if (visit.setting.allowed.includes('staying')) return;
  const screen = (await visit.shownRoutes()).at(-1) ?? '';
  const isFirst = await visit.isAtFirstScreen();
  let closesAtOnce = isUntouched;
  for (let presses = 0; ; presses++) {
    const { alerts, dialogs, empty } = await look(visit.page);
    if (isFirst ? !dialogs : !(await visit.shownRoutes()).includes(screen)) {
      expect(empty, 'back leads to an empty page').toBe(false);
      break;
    }
    expect(presses, `presses of back that did not close ${screen.split('-')[0]}`).toBeLessThan(8);
    // A screen can open with an alert of its own.
    closesAtOnce &&= !!presses || !alerts;
    if (closesAtOnce) expect(alerts, 'questions about a screen that nobody has touched').toBe(0);
    await (alerts && presses ? answerAlert(visit) : pressBack(visit));
  }
  expect(visit.faults.thrown, 'errors on the way back').toEqual([]);
}

async function pressBack(visit: Visit) {
  await visit.page.keyboard.press('Escape');
  await visit.rest();
}

async function answerAlert(visit: Visit, button: 'first' | 'last' = 'last') {
  await visit.page.getByRole('alertdialog').last().getByRole('button')[button]().dispatchEvent('click');
  await visit.rest();
}

function look(page: Page) {
  return page.evaluate(() => {
    const inWindow = (element: Element) => {
      const { left, right } = element.getBoundingClientRect();
      return right > 0 && left < innerWidth && element.checkVisibility({ visibilityProperty: true, opacityProperty: true });
    };
    const count = (selector: string) => [...document.querySelectorAll(selector)].filter(inWindow).length;
    return {
      // biome-ignore lint/performance/useDomNodeTextContent: the texts of the screens below must not count
      empty: !document.getElementById('root')?.innerText.trim() && !count('#root :is(iframe, img, video, canvas)'),
      // A bar that shows a value is no loader, and a stopped spinner hides only what is inside it.
      loader: count('[role=progressbar]:not([aria-valuenow]) > *') > 0,
      offersRetry: count('[data-testid=tryAgain]') > 0,
      offline: count('[data-testid=noInternetAlert]') > 0,
      alerts: count('[role=alertdialog]'),
      dialogs: count('[aria-modal=true]'),
    };
  });
}
