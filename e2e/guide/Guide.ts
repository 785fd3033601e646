import type { Browser, CDPSession, Page } from '@playwright/test';
import { type Suite, startSuite } from '../../suite/suite';
import { patience, slowDown } from '../pace';
import { demoOf } from './Demo';
import { Visit } from './Visit';
import { type Trouble, watch } from './watcher';
import { type Size, type Step, sizes, type Way } from './way';
import { wordsIn } from './words';

/** A window and a stand-in for one visit after the other: the browser then reads and compiles the app's scripts only once. */
export class Guide {
  private faults: Visit['faults'] = { thrown: [], logged: [] };

  private constructor(
    readonly page: Page,
    private readonly suite: Suite,
    private readonly devTools: CDPSession,
  ) {
    page.on('pageerror', (error) => this.faults.thrown.push(error.stack ?? error.message));
    page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) this.faults.logged.push(message.text());
    });
    page.on('response', async (answer) => {
      const { logged } = this.faults;
      const unknown = answer.status() === 404 && (await answer.text().catch(() => '')).includes('There is nothing at');
      if (unknown || answer.status() >= 500) logged.push(`The stand-in answered ${answer.status()} to ${answer.request().method()} ${answer.url()}`);
    });
  }

  static async of(browser: Browser) {
    const context = await browser.newContext();
    context.setDefaultTimeout(patience);
    // tsx names the functions that it compiles with this helper, also those that are sent to the page.
    await context.addInitScript(`window.__name = (named) => named; (${watch})()`);
    const page = await context.newPage();
    return new Guide(page, await startSuite({ app: 'dist' }), await context.newCDPSession(page));
  }

  /** Nothing is left of the visit before, and no step of this one has been taken. */
  async prepare({ setting }: Way, size: Size) {
    const { page, suite } = this;
    await page.goto(`${suite.url}/blank`);
    await this.devTools.send('Storage.clearDataForOrigin', { origin: suite.url, storageTypes: 'cookies,indexeddb,local_storage,file_systems' });
    await slowDown(this.devTools);
    await page.setViewportSize(sizes[size]);
    suite.reset();
    const demo = demoOf(suite, setting.person);
    for (const fill of setting.given) await fill(demo);
    this.faults = { thrown: [], logged: [] };
    return new Visit(page, demo, setting, this.faults, wordsIn(setting.stored.languageCode));
  }

  /** Takes the way's steps: all, or those before one. */
  async walk(way: Way, size: Size = 'phone', before?: Step) {
    const visit = await this.prepare(way, size);
    for (const step of way.steps.slice(0, before && way.steps.indexOf(before))) await visit.take(step);
    return visit;
  }

  /** Ends with a step whose requests go wrong. */
  async walkInto(trouble: Trouble, failing: Step, way: Way, size: Size) {
    const visit = await this.walk(way, size, failing);
    await visit.cause(trouble);
    await visit.take(failing);
    return visit;
  }

  async close() {
    await this.page.context().close();
    await this.suite.close();
  }
}
