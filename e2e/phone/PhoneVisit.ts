/*
 * Starts the app on a played phone for one person and setting, and carries out a tour's steps on
 * it. Starting builds a new Phone from the build, the demo's server and what is stored; everything
 * else works on that phone, so it has to come first. Most actions end by waiting for the phone to
 * rest, so that the next one finds settled views.
 */
import type { Page } from '@playwright/test';
import type { DemoPersonName } from '../../suite/demo/demo';
import { type Demo, demoOf } from '../guide/Demo';
import type { Setting, Step, Target, Walker } from '../guide/way';
import { wordsIn } from '../guide/words';
import { PhonePage } from './PhonePage';
import { Phone, type Setup } from './phone';

const aFunction = '(a function)';

/** One start of the app on a played phone, and what is done in it: what `Visit` is in a browser. */
export class PhoneVisit implements Walker {
  phone!: Phone;
  readonly words;

  /**
   * The phone is not there until `start` has run.
   */
  constructor(
    private readonly build: Pick<Setup, 'system' | 'bundle'>,
    public demo: Demo,
    readonly setting: Setting,
  ) {
    this.words = wordsIn(setting.stored.languageCode);
  }

  get page() {
    return new PhonePage(this.phone) as unknown as Page;
  }

  async take(step: Step) {
    try {
      await step.take(this);
    } catch (failure) {
      throw new Error(`${step.name}: ${(failure as Error).message}`);
    }
    await this.phone.rest();
  }

  async start() {
    const { demo, setting } = this;
    // Without tokens this is undefined, and spreading it below stores nothing of a session.
    const session = demo.tokens && { access_token: demo.tokens.idToken, user_access_token: demo.tokens.accessToken, refresh_token: demo.tokens.refreshToken };
    const preferences = Object.entries(setting.stored).map(([key, text]) => [`preferences/${key}`, text]);
    this.phone = new Phone({ ...this.build, server: demo.suite.url, device: setting.device, stored: { ...session, ...Object.fromEntries(preferences) } });
    await this.phone.rest(3000);
  }

  async handTo(person: DemoPersonName) {
    // The old phone goes off before the demo is exchanged. `start` then puts another Phone in
    // place, so a reference to the former one is of no use afterwards.
    this.phone.switchOff();
    this.demo = demoOf(this.demo.suite, person);
    await this.start();
  }

  async open(route: string, params: unknown) {
    const before = this.shownRoutes();
    // JSON would drop functions, so a marker travels in their place and becomes an empty function
    // inside the app: `{ onDone: f }` arrives as `{ onDone: () => {} }`. The wrapping object lets
    // undefined params through as well.
    const sent = JSON.stringify({ params }, (_, value) => (typeof value === 'function' ? aFunction : value));
    this.phone.run(
      `__r('src/core/navigation/navigation.ts').openRoute(opened.route, JSON.parse(opened.sent, (_, value) => value === opened.aFunction ? () => {} : value).params)`,
      { opened: { route, sent, aFunction } },
    );
    await this.phone.rest();
    const after = this.shownRoutes();
    // Unchanged keys are no failure if the route is among those shown already.
    if (after === before && !after.includes(`${route}-`)) throw new Error('No open stack has this route.');
  }

  /** The keys of the routes that are shown, from the root inward. */
  private shownRoutes() {
    return this.phone.run<string>(
      `(function shown(state) { const route = state?.routes[state.index ?? 0]; return route ? route.key + ' ' + shown(route.state) : ''; })(
        __r('src/core/navigation/navigation.ts').navigationRef.getRootState())`,
    );
  }

  async find(target: Target) {
    const { phone } = this;
    const text = this.words(target);
    const all = new PhonePage(phone);
    // These look up their views anew at each count, so the same three can be asked again after the
    // wait. A test id wins over a text, and a text over a label.
    const found = [all.getByTestId(text), all.getByText(text, { exact: true }), all.getByLabel(text, { exact: true })];
    const any = async () => {
      for (const one of found) if (await one.count()) return one.first();
    };
    const soon = (await any()) ?? (await phone.rest(10_000).then(any));
    if (!soon) throw new Error('Nothing that can be seen has this test id, text or label.');
    return soon;
  }

  async type(target: Target, text: string) {
    await (await this.find(target)).type(text);
  }

  scroll(points: number) {
    return new PhonePage(this.phone).scroll(points);
  }
}
