import { askToConfirm } from '@/core/errors/askToConfirm';
import { type BaseException, isRefusal } from '@/core/errors/BaseException';
import { Outdated, outdated, toldIfDeleted } from '@/core/errors/conflicts';
import { displayError, handleError } from '@/core/errors/showErrors';
import { attempt, unexpected } from '@/core/errors/unexpected';
import { raise } from '@/core/events';
import { type Fail, Newest } from '@/core/lists/Newest';
import { strings } from '@/core/localisation/strings';
import { answered, type Failure, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { watchForDoubts } from './doubts';
import { isSameInput } from './isSameInput';
import { ontoNewest, type Versions } from './ontoNewest';
import { replaceQuestion } from './replaceQuestion';
import { isConfirmed, ScreenLoads } from './ScreenLoads';
import { Store } from './Store';

/** What a presenter has under way. `ScreenFrame` draws it. */
export interface Work {
  /** The screen waits for something that is being loaded. */
  loading: boolean;
  /** Any load is under way, also behind what is shown. */
  refreshing: boolean;
  sending: boolean;
  /** The keys of the sends under way, for what shows its own loader, such as a row's switch. */
  sendingKeys: SendOptions['key'][];
  /** The keys of the loads whose last try has failed, for what must not look empty then. */
  failedKeys: string[];
  /** There while something that the screen can't do without has failed to load. */
  retry?: () => void;
}

export const noWork: Work = { loading: false, refreshing: false, sending: false, sendingKeys: [], failedKeys: [], retry: undefined };

/** How a failure is shown, in place of `handleError`. */
export type OnError = Fail | 'silent';

export interface LoadOptions {
  /** Of the loads with one key only the newest counts. */
  key?: string;
  /** The loader shows until something has arrived; or at every load; or, for what the screen can do without, never, nor does `TryAgain`. */
  loader?: 'first' | 'always' | 'never';
  /** No save goes out without it: a save asks again if it has failed. A function tells whether that holds by then. */
  needed?: boolean | (() => boolean);
  /** A save waits for it, and goes out without it if it fails. A function tells whether that holds by then. */
  awaited?: boolean | (() => boolean);
  /** A server that refuses has answered that there is none, which holds no save back unless this is `false`. */
  refusable?: false;
  /**
   * Shows a record or amounts: loads again where they may have changed without the screen knowing. Never for what fills a form.
   * With `'only'` the screen has them from elsewhere when it opens, and nothing is asked for before.
   */
  catchesUp?: true | 'only';
  onError?: OnError;
}

export interface SendOptions {
  /** Sends with different keys don't hold each other back, such as the switches of two rows. */
  key?: string | number;
  loader?: 'always' | 'never';
  /** First makes sure of what the screen's loads call `needed` or `awaited`, or of some by their keys, also on a retry. Checks and body go into `request`. */
  confirms?: true | string[];
  /**
   * `true` where it makes something new, which a second try would make again: after one whose end nobody knows, the next asks first.
   * `false` where it changes a stored record: with a 404 the server says that a colleague has deleted it.
   */
  creates?: boolean;
  onError?: OnError;
}

/** A change to a record that others may have changed since it was opened. */
export interface Change<Stored extends object, Body extends object, Saved> extends Pick<Versions<Body>, 'together'> {
  /** The record as the form was opened with it. */
  stored: Stored;
  /** What `update` would send of a record in which nobody has changed anything. */
  unchanged(record: Stored): Body;
  changed: Body;
  /** Reads the record as it is now by one request, never from the cache. An answer without it, or with another one, says nothing. */
  read(): Promise<Result<Partial<Stored> | null | undefined>>;
  update(body: Body): Promise<Result<Saved>>;
}

type Request<Data, Cached = Data> = (showCached: (data: Cached) => void) => Promise<Result<Data>>;
type Show<Data> = (data: Data, cached: boolean) => unknown;

/** An operation of the view is the same function at every call, so it can stand for a load's key. */
type Operation = { readonly ofView: true };
type Operations<View> = { [Name in keyof View]: View[Name] & Operation };

interface Asked {
  request: Request<unknown>;
  show: Show<unknown>;
}

/** A load as it stands. */
export interface Loading {
  newest: Newest<Asked, unknown>;
  options: LoadOptions;
  arrived: boolean;
  /** It catches up, which neither covers the screen nor tells of a failure. */
  quiet?: boolean;
  error?: BaseException;
  /** What other loads have told the user since this one began. */
  told: Set<string>;
  repeat(): void;
}

const isSameRecord = (one: { id?: unknown }, other: { id?: unknown }) => isSameInput(one.id, other.id);
const toldOf = <Stored extends object>(record: Stored) => Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as Stored;

/** What presenters build on: it decides, answers through its view, and knows nothing of React. */
export class Presenter<View extends object = object> {
  readonly work = new Store(noWork);
  protected readonly view: Operations<View>;
  private closed = false;
  private screen = new ScreenLoads();
  private readonly loads = new Map<unknown, Loading>();
  private readonly sends = new Map<SendOptions['key'], { running: boolean; options: SendOptions }>();
  /** The keys of the sends that may have made something which nobody has heard of. */
  private readonly unheard = new Set<SendOptions['key']>();
  /** What `sendChange` has sent without a good end, though the server may have taken it. */
  private unheardChanges: object[] = [];

  constructor(view: View) {
    this.view = view as Operations<View>;
    this.screen.join(this);
  }

  /** Shows the cached copy, then the answer; that of an older load is dropped. A `show` that is not the view's own needs a `key`. */
  protected load<Data>(request: Request<Data>, show: Show<Data> & Operation, options?: LoadOptions): void;
  protected load<Data>(request: Request<Data, unknown>, show: Show<Data>, options: LoadOptions & { key: string }): void;
  protected load(request: Request<unknown>, show: Show<unknown>, options: LoadOptions = {}) {
    const key = options.key ?? show;
    const load = this.loads.get(key) ?? this.newLoad();
    this.loads.set(key, Object.assign(load, { options, error: undefined, quiet: false, told: new Set() }));
    if (options.catchesUp === 'only') {
      load.newest.know({ request, show });
      load.arrived = true;
    } else load.newest.ask({ request, show });
    this.report();
  }

  /**
   * Sends, unless a send is still under way, which it is until `then` has ended. Answers whether all went well. `then` may
   * answer the result of a further request: if that failed, the retry repeats `then` alone, never what the server has taken.
   * After a failure the screens behind catch up once they are in front again, since it may have been done all the same.
   */
  protected send<Data>(request: () => Promise<Result<Data>>, then?: (data: Data) => unknown, options: SendOptions = {}): Promise<boolean> {
    const { key, creates } = options;
    let taken: { data: Data } | undefined;
    const steps = async (): Promise<Failure | 'left' | undefined> => {
      if (!taken) {
        const { confirms } = options;
        if (confirms) {
          const keys = confirms === true ? undefined : confirms;
          const confirmed = this.screen.lacks(keys) ? await this.screen.confirm(keys) : undefined;
          if (confirmed?.success === false) return confirmed;
          // What has arrived since didn't reach the view, so the body would lack it.
          if (this.closed) return 'left';
        }
        const answer = await attempt(request);
        const result = creates === false ? toldIfDeleted(answer) : answer;
        if (!result.success) return result;
        taken = result;
      }
      const followed = await then?.(taken.data);
      return isFailure(followed) ? followed : undefined;
    };

    const run = async () => {
      if (this.sends.get(key)?.running) return false;
      if (this.unheard.has(key) && creates && !taken) {
        const onYes = () => {
          this.unheard.delete(key);
          void run();
        };
        askToConfirm({ title: strings('save_once_more'), message: strings('may_have_been_saved'), onYes });
        return false;
      }
      const own = { running: true, options };
      this.sends.set(key, own);
      this.report();
      const noteDoubt = watchForDoubts();
      const ended = await steps().catch((thrown) => ({ ...unexpected(thrown), broken: true }));
      own.running = false;
      this.report();
      if (!ended) {
        if (creates) this.unheard.delete(key);
        return true;
      }
      if (ended === 'left') return false;
      if (creates && (taken || ended.error.mayBeDone)) this.unheard.add(key);
      noteDoubt(ended.error);
      if (ended.error instanceof Outdated) ended.error.show();
      else if ('broken' in ended) displayError(ended.error);
      else tell(options.onError, ended.error, () => this.sends.get(key) === own && void run());
      return false;
    };
    return run();
  }

  /**
   * Saves what the user has changed, and keeps what others have changed meanwhile. Where both have changed the same, the user
   * is asked first. What the server doesn't tell, a field or all of the record, is saved as it stands on the form. `then` also
   * hears what was sent.
   */
  protected sendChange<Stored extends object, Body extends object, Saved>(
    { stored, unchanged, changed, read, update, together }: Change<Stored, Body, Saved>,
    then?: (saved: Saved, sent: Body) => unknown,
    options: SendOptions = {},
  ): Promise<boolean> {
    let replaced: Body | undefined;
    const request = async (): Promise<Result<{ saved: Saved; sent: Body }>> => {
      const found = noneIfRefused(await read(), undefined);
      if (!found.success) return found;
      const newest = found.data && isSameRecord(found.data, stored) ? unchanged({ ...stored, ...toldOf(found.data) }) : undefined;
      const known = [unchanged(stored), ...(this.unheardChanges as Body[])];
      const { merged, clashes } = newest ? ontoNewest({ known, changed, newest, together }) : { merged: changed, clashes: [] };
      if (clashes.length && !isSameInput(newest, replaced)) {
        const onYes = () => {
          replaced = newest;
          void save();
        };
        return outdated(() => askToConfirm({ title: strings('changed_meanwhile'), message: replaceQuestion(clashes), onYes }));
      }
      const answer = toldIfDeleted(await update(merged), newest);
      if (answer.success || !isRefusal(answer.error)) this.unheardChanges.push(changed);
      return mapped(answer, (saved) => ({ saved, sent: merged }));
    };
    const settle = async ({ saved, sent }: { saved: Saved; sent: Body }) => {
      const followed = await then?.(saved, sent);
      if (!isFailure(followed)) this.unheardChanges = [];
      return followed;
    };
    const save = () => this.send(request, settle, options);
    return save();
  }

  /**
   * Goes on at once if these loads have come, and else after them: for what must not begin without them, such as a document's next
   * line. Those that are only `late` are waited for while they are under way, and not asked for again once they have failed.
   */
  protected whenLoaded(keys: string[], then: () => unknown, late: string[] = []) {
    const awaited = [...keys, ...late.filter((key) => !this.screen.hasFailed(key))];
    if (!this.screen.lacks(awaited)) return then();
    return this.send(async () => answered(undefined), then, { key: keys.join(), confirms: awaited });
  }

  /** Nobody is told any more of loads that fail once the screen has closed. A send that fails is still told. */
  setOpen(open: boolean, screen = this.screen) {
    this.closed = !open;
    this.screen.leave(this);
    if (!open) return;
    this.screen = screen;
    screen.join(this);
    this.report();
  }

  /** Loads again what may have changed without the screen knowing. What is shown stays meanwhile, and after a failure, which leaves it due. */
  catchUp() {
    for (const load of this.loads.values()) {
      if (!load.options.catchesUp || !load.newest.isDoubtful) continue;
      load.quiet ||= !load.newest.busy;
      load.newest.reload();
    }
    this.report();
  }

  /** For `ScreenLoads`. */
  get allLoads() {
    return [...this.loads.values()];
  }

  protected get isOpen() {
    return !this.closed;
  }

  private newLoad() {
    const load: Loading = {
      options: {},
      arrived: false,
      told: new Set(),
      newest: new Newest<Asked, unknown>(
        ({ request }, showCached) => request(showCached),
        (data, { show }, cached) => {
          show(data, cached);
          load.arrived = true;
          if (!cached) load.error = undefined;
          this.report();
        },
        (error) => this.loadFailed(load, error),
      ),
      repeat() {
        load.error = undefined;
        load.quiet = false;
        load.told.clear();
        load.newest.reload();
      },
    };
    return load;
  }

  /** Loads that fail together share one alert, and one retry. */
  private loadFailed(load: Loading, error: BaseException) {
    // A save asks again for what it needs, also where nobody was told.
    if (!load.quiet || isConfirmed(load)) load.error = error;
    this.report();
    if (load.quiet || this.closed || (this.screen.confirming && isConfirmed(load))) return;
    if (!load.options.onError) {
      if (load.told.has(error.message)) return;
      for (const other of this.loads.values()) other.told.add(error.message);
    }
    tell(load.options.onError, error, this.retryLoads);
  }

  /** Repeats the loads that have failed. */
  readonly retryLoads = () => {
    for (const load of this.loads.values()) if (load.error) load.repeat();
    this.report();
  };

  /** Brings `work` up to date. */
  report() {
    const loads = this.allLoads;
    const shown = loads.filter(({ options }) => options.loader !== 'never');
    const sendingKeys = [...this.sends].flatMap(([key, { running }]) => (running && key !== undefined ? [key] : []));
    const failedKeys = [...this.loads].flatMap(([key, { error }]) => (error && typeof key === 'string' ? [key] : []));
    const before = this.work.get();
    this.work.set({
      ...(String(sendingKeys) !== String(before.sendingKeys) && { sendingKeys }),
      ...(String(failedKeys) !== String(before.failedKeys) && { failedKeys }),
      loading: shown.some(({ newest, arrived, quiet, options }) => newest.busy && !quiet && (!arrived || options.loader === 'always')),
      refreshing: loads.some(({ newest }) => newest.busy),
      sending: this.screen.confirming || [...this.sends.values()].some(({ running, options }) => running && options.loader !== 'never'),
      retry: shown.some(({ error, arrived }) => error && !arrived) ? this.retryLoads : undefined,
    });
    this.screen.changed();
  }
}

/** What "Try again" does where one load fills a part of the screen: there while that load has failed. */
export const retryOf = (presenter: Pick<Presenter, 'retryLoads'>, work: Work, key: string) =>
  work.failedKeys.includes(key) ? presenter.retryLoads : undefined;

export function tell(onError: OnError | undefined, error: BaseException, retry: () => void) {
  if (onError === 'silent') return;
  if (error.status === 403) raise('Forbidden');
  (onError ?? handleError)(error, retry);
}

const isFailure = (value: unknown): value is Failure => (value as Failure | undefined)?.success === false && (value as Failure).error instanceof Error;
