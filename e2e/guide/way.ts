import type { Page } from '@playwright/test';
import type { RouteName, RouteParams } from '../../src/core/navigation/routes';
import type { SimulatedDevice } from '../../src/platform/simulatedDevice';
import type { DemoPersonName } from '../../suite/demo/demo';
import type { Demo } from './Demo';
import { openTile } from './openTile';
import type { Words } from './words';

export const sizes = { phone: { width: 412, height: 915 }, tablet: { width: 1024, height: 768 } };
export type Size = keyof typeof sizes;

/**
 * What would otherwise fail a line. `loader`: one may stay. `failure`: the line shows a failure on purpose.
 * `staying`: the back key does not close the screen. `asking`: it asks although nothing was typed, since something was
 * scanned. `dropping`: it asks nothing, whatever was typed.
 */
type Allowance = 'loader' | 'failure' | 'staying' | 'asking' | 'dropping';

export interface Setting {
  person?: DemoPersonName;
  sizes: Size[];
  device: SimulatedDevice;
  stored: Record<string, string>;
  given: ((demo: Demo) => unknown)[];
  allowed: Allowance[];
}

/** What a step can do, in a browser as on a played phone. */
export interface Walker {
  readonly page: Page;
  readonly demo: Demo;
  readonly words: Words;
  start(): Promise<unknown>;
  open(route: string, params: unknown): Promise<unknown>;
  find(target: Target): Promise<{ click(): Promise<unknown> }>;
  type(target: Target, text: string): Promise<unknown>;
  scroll(points: number): Promise<unknown>;
  handTo(person: DemoPersonName): Promise<unknown>;
}

export interface Step {
  name: string;
  take(visit: Walker): Promise<unknown>;
}

type Given<Value> = Value | ((demo: Demo) => Value | Promise<Value>);
type Params<Name extends RouteName> = undefined extends RouteParams<Name> ? [params?: Given<RouteParams<Name>>] : [params: Given<RouteParams<Name>>];

/** A test id, else a text or a label for screen readers, whole; a pattern is tried on all three. The first that can be seen counts. */
export type Target = string | RegExp;

/** How one gets to a screen. Each call answers a new way, so that several can go on from one. */
export class Way {
  constructor(
    readonly setting: Setting,
    /** The first one is the start of the app. */
    readonly steps: Step[] = [{ name: 'start', take: (visit) => visit.start() }],
  ) {}

  /** Functions in the params, at any depth, arrive as functions that do nothing. */
  open<Name extends RouteName>(route: Name, ...[params]: Params<Name>) {
    return this.followedBy(`open ${route}`, async (visit) => visit.open(route, typeof params === 'function' ? await params(visit.demo) : params));
  }

  /** Taps one after the other. */
  tap(...targets: Target[]): Way {
    return targets.reduce((way: Way, target) => way.followedBy(`tap ${target}`, async (visit) => (await visit.find(target)).click()), this);
  }

  /** Taps a tile of the home, which only phones have. */
  tile(name: string | RegExp) {
    return this.only('phone').followedBy(`tile ${name}`, (visit) => openTile(visit.page, name, visit.words));
  }

  /** Key by key, behind what the field holds. */
  type(field: Target, text: string) {
    return this.followedBy(`type into ${field}`, (visit) => visit.type(field, text));
  }

  /** Scrolls the largest list or form down, frame by frame: to its end, through all its pages, or by so many points. */
  scroll(points = Number.POSITIVE_INFINITY) {
    return this.followedBy('scroll', (visit) => visit.scroll(points));
  }

  /** Somebody else goes on, at the home of their own phone. The stand-in keeps what was done so far. */
  as(person: DemoPersonName) {
    return this.followedBy(`as ${person}`, (visit) => visit.handTo(person));
  }

  /** Whatever else Playwright can do. An English text that it looks for goes through `words`. */
  do(action: (page: Page, demo: Demo, words: Words) => Promise<unknown>) {
    return this.followedBy('do', (visit) => action(visit.page, visit.demo, visit.words));
  }

  /** Changes the stand-in before the app starts. */
  given(fill: (demo: Demo) => unknown) {
    return this.set({ given: [...this.setting.given, fill] });
  }

  device(device: SimulatedDevice) {
    return this.set({ device: { ...this.setting.device, ...device } });
  }

  /** The preferences that the app finds at its start. */
  stored(preferences: Record<string, string>) {
    return this.set({ stored: { ...this.setting.stored, ...preferences } });
  }

  /** The app runs in this language. Targets stay English, and are found through its table. */
  language(languageCode: string) {
    return this.stored({ languageCode });
  }

  /** For a way that the other size doesn't have. */
  only(size: Size) {
    return this.set({ sizes: [size] });
  }

  allow(...allowed: Allowance[]) {
    return this.set({ allowed: [...this.setting.allowed, ...allowed] });
  }

  private followedBy(name: string, take: Step['take']) {
    return new Way(this.setting, [...this.steps, { name, take }]);
  }

  private set(change: Partial<Setting>) {
    return new Way({ ...this.setting, ...change }, this.steps);
  }
}

const plain: Setting = { sizes: ['phone', 'tablet'], device: {}, stored: {}, given: [], allowed: [] };

/** At the home, which has been seen before. */
export const signedIn = (person: DemoPersonName = 'india') => new Way({ ...plain, person, stored: { first_time_menu_click: 'true', guideline_shown: 'true' } });

/** At the introduction. */
export const signedOut = () => new Way(plain);
