/*
 * Drives one start of the app in a Playwright page and gives the steps of a way their means to
 * open routes, find things, type and scroll. `start` lays the session and settings ready in the
 * browser, loads the app and waits until its splash is over. After that each step goes through
 * `take`, which runs it, adds the page's faults to an error, and waits until the app rests. Much
 * of the work is done by functions that run in the page, where `window.watcher` keeps the state
 * they share: requests asked, typing, trouble and scrolled points.
 */
import type { Page } from '@playwright/test';
import type { DemoPersonName } from '../../suite/demo/demo';
import { patience } from '../pace';
import { type Demo, demoOf } from './Demo';
import type { Trouble } from './watcher';
import type { Setting, Step, Target } from './way';
import type { Words } from './words';

/**
 * One level of nested navigation. Without an index the first route counts as the shown one.
 */
interface Navigation {
  index?: number;
  routes: { key: string; name: string; params?: object; state?: Navigation }[];
}

/** What the app offers in a browser. */
interface App {
  openRoute(name: string, params: unknown): void;
  navigationRef?: { isReady(): boolean; canGoBack(): boolean; getRootState(): Navigation };
}

/**
 * Stands for a function on its way into the page, since JSON would drop it.
 */
const aFunction = '(a function)';

/** One start of the app, and what is done in it. */
export class Visit {
  /**
   * Kept here as well as in the page, because a new start loads the page anew and has to hand the
   * trouble over again.
   */
  private trouble?: Trouble;

  /**
   * `demo` can be replaced, as `handTo` does when another person takes over. `faults` is filled
   * from outside while the visit lasts, so it has to stay the same object.
   */
  constructor(
    readonly page: Page,
    public demo: Demo,
    readonly setting: Setting,
    readonly faults: { thrown: string[]; logged: string[] },
    readonly words: Words,
  ) {}

  /** Takes the step and waits for all that comes of it. Answers whether the app asked a server. */
  async take(step: Step) {
    try {
      await step.take(this);
    } catch (failure) {
      // A step often fails because of an error that the page met earlier, so those faults are
      // listed below the step's own message.
      throw new Error([`${step.name}: ${(failure as Error).message}`, ...this.faults.thrown, ...this.faults.logged].join('\n'));
    }
    return this.rest();
  }

  /**
   * Sets the count of requests back to zero, so each answer covers only the time since the last
   * call.
   */
  rest() {
    return this.page.evaluate(async () => {
      await window.watcher.rest();
      const { asked } = window.watcher;
      window.watcher.asked = 0;
      return asked > 0;
    });
  }

  /** Holds for all requests from now on. */
  async cause(trouble: Trouble | undefined) {
    this.trouble = trouble;
    await this.page.evaluate((caused) => void Object.assign(window.watcher, { trouble: caused }), trouble);
  }

  /** The keys of the routes that are shown, from the root inward. Each begins with its route's name. */
  shownRoutes() {
    return this.page.evaluate(() => {
      const { navigationRef } = window as unknown as App;
      const shown = (state?: Navigation): string[] => {
        const route = state?.routes[state.index ?? 0];
        return route ? [route.key, ...shown(route.state)] : [];
      };
      return shown(navigationRef?.isReady() ? navigationRef.getRootState() : undefined);
    });
  }

  /** The params of an open route, without their functions. */
  paramsOf(key?: string) {
    // Searches all open routes at every depth, not only the shown ones. An unknown key gives an
    // empty object.
    return this.page.evaluate((wanted) => {
      const within = (state?: Navigation): Navigation['routes'] => state?.routes.flatMap((route) => [route, ...within(route.state)]) ?? [];
      const route = within((window as unknown as App).navigationRef?.getRootState()).find((open) => open.key === wanted);
      return JSON.parse(JSON.stringify(route?.params ?? {})) as object;
    }, key);
  }

  /** Whether no screen lies below the one that is shown. */
  isAtFirstScreen() {
    // Also true while the app has no navigation yet.
    return this.page.evaluate(() => !(window as unknown as App).navigationRef?.canGoBack());
  }

  async start() {
    const { page, demo, setting, trouble } = this;
    // The app takes over tokens that it finds among its preferences.
    const session = demo.tokens && { access_token: demo.tokens.idToken, user_access_token: demo.tokens.accessToken, refresh_token: demo.tokens.refreshToken };
    // `setting.stored` is spread last, so a setting can replace a token of the session.
    const prepared = { stored: { ...session, ...setting.stored }, name: JSON.stringify({ device: setting.device, trouble }) };
    await page.evaluate(({ stored, name }) => {
      sessionStorage.clear();
      for (const [key, text] of Object.entries(stored)) localStorage.setItem(`preferences/${key}`, text);
      window.name = name;
    }, prepared);
    await page.goto(demo.suite.url);
    await page.evaluate(async (patient) => {
      const app = window as unknown as App;
      // A navigation that is ready can still show the splash, so both are asked.
      const starting = () => !app.navigationRef?.isReady() || app.navigationRef.getRootState().routes[0]?.name === 'Splash';
      for (const limit = performance.now() + patient; starting(); await window.watcher.rest(1500)) {
        if (performance.now() > limit) throw new Error('The app does not get past its splash.');
      }
    }, patience);
  }

  async handTo(person: DemoPersonName) {
    const { page, demo } = this;
    await page.goto(`${demo.suite.url}/blank`);
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Storage.clearDataForOrigin', { origin: demo.suite.url, storageTypes: 'cookies,indexeddb,local_storage,file_systems' });
    this.demo = demoOf(demo.suite, person);
    await this.start();
  }

  async open(route: string, params: unknown) {
    const before = await this.shownRoutes();
    // Functions become a mark here and empty functions in the page: { code: 'A', onDone: f }
    // arrives with its code and an `onDone` that does nothing.
    const sent = JSON.stringify({ params }, (_, value) => (typeof value === 'function' ? aFunction : value));
    await this.page.evaluate(
      ([name, text, mark]) => (window as unknown as App).openRoute(name, JSON.parse(text, (_, value) => (value === mark ? () => {} : value)).params),
      [route, sent, aFunction] as const,
    );
    const after = await this.shownRoutes();
    // Unchanged routes alone are no failure, since the wanted route may have been open already. A
    // route's key begins with its name and a dash.
    if (after.join() === before.join() && !after.some((key) => key.startsWith(`${route}-`))) {
      throw new Error('No open stack has this route. Is it in signedInScreens.ts? One that lies in a stack of its own needs that stack opened first.');
    }
  }

  async find(target: Target) {
    const { page } = this;
    const dialog = page.locator('[aria-modal=true]').last();
    // While a dialog is open, only the last one is searched, so that a like text behind it isn't
    // hit.
    const within = (await dialog.count()) ? dialog : page;
    const text = this.words(target);
    const seen = [within.getByTestId(text), within.getByText(text, { exact: true }), within.getByLabel(text, { exact: true })].map((found) =>
      found.filter({ visible: true }),
    );
    // Waits for whichever of the three turns up first; the loop below then prefers a test id to a
    // text, and a text to a label.
    const any = seen.reduce((one, other) => one.or(other)).first();
    await any.waitFor().catch(() => Promise.reject(new Error('Nothing that can be seen has this test id, text or label.')));
    for (const found of seen) if (await found.count()) return found.first();
    return any;
  }

  async type(target: Target, text: string) {
    await (await this.find(target)).focus();
    // New text goes behind what the field already holds.
    await this.page.keyboard.press('End');
    // The page is told that typing goes on, unless its watcher is set to be unhurried.
    const typing = (goesOn: boolean) => this.page.evaluate((now) => void Object.assign(window.watcher, { typing: now && !window.watcher.unhurried }), goesOn);
    await typing(true);
    for (const key of text) {
      await this.page.keyboard.type(key);
      // Keys that follow one another without a frame between them would be one long task.
      await this.page.evaluate(() => new Promise(requestAnimationFrame));
    }
    await typing(false);
  }

  scroll(points: number) {
    return this.page.evaluate(async (wanted) => {
      const within = [...document.querySelectorAll('[aria-modal=true]')].at(-1) ?? document;
      const area = (element: Element) => element.clientWidth * element.clientHeight;
      const scrolls = (element: Element) => element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY);
      // Of all areas that scroll, the one with the largest visible surface is taken. Without one,
      // nothing is scrolled and no error is thrown.
      const [list] = [...within.querySelectorAll('div')].filter(scrolls).sort((one, other) => area(other) - area(one));
      if (!list) return;
      // As fast as a hard fling.
      const perFrame = 120;
      const end = list.scrollTop + wanted;
      // 300 points from the top go in steps to 120, 240 and 300. A list that stops short gets one
      // rest to load more, and the scrolling ends if it still stands after that.
      for (let rested = false; list.scrollTop < end; await new Promise(requestAnimationFrame)) {
        const before = list.scrollTop;
        list.scrollTop = Math.min(end, before + perFrame);
        // Counts the way really covered, which is less than asked for at the end of a list.
        window.watcher.measured.scrolled += list.scrollTop - before;
        const stands = list.scrollTop === before;
        if (stands && rested) return;
        if (stands) await window.watcher.rest();
        rested = stands;
      }
    }, points);
  }
}
