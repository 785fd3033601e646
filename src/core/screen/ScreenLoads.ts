import { createContext } from 'react';
import { isRefusal, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { answered, failed, type Result } from '@/core/network/result';
import type { Loading, Presenter } from './Presenter';

/** What the presenters of one screen load, and a save must not go without: it is sent once `confirm` has succeeded. */
export class ScreenLoads {
  private readonly presenters = new Set<Presenter>();
  private confirmations = 0;
  private waiting: (() => void)[] = [];

  join(presenter: Presenter) {
    this.presenters.add(presenter);
  }

  leave(presenter: Presenter) {
    this.presenters.delete(presenter);
    this.changed();
  }

  /** A save waits for them, and it is the save that tells of a failure. */
  get confirming() {
    return this.confirmations > 0;
  }

  /** Whether a save would go out without something that it needs or waits for; of the loads with these keys, where they are given. */
  lacks(keys?: string[]) {
    return this.lacking(keys).length > 0;
  }

  /** Whether the last try of the load with this key has failed. */
  hasFailed(key: string) {
    return this.loads.some(({ options, error }) => options.key === key && !!error);
  }

  /** The screen is in front again, or something may have changed while it is. */
  catchUp() {
    for (const presenter of this.presenters) presenter.catchUp();
  }

  /** A load has begun or ended. */
  changed() {
    const woken = this.waiting;
    this.waiting = [];
    for (const wake of woken) wake();
  }

  /** Asks again for what has failed, and waits for what is under way, and for what follows from the answers. */
  async confirm(keys?: string[]): Promise<Result<unknown>> {
    this.count(1);
    for (const load of this.lacking(keys)) if (!load.newest.busy) load.repeat();
    while (this.lacking(keys).some(({ newest }) => newest.busy)) {
      await new Promise<void>((wake) => this.waiting.push(wake));
      // By the next task the answer has been drawn, and what follows from it has begun.
      await new Promise((drawn) => setTimeout(drawn));
    }
    this.count(-1);
    // Without a connection the save would fail too, and its retry would go without what had been awaited.
    const missing = this.lacking(keys).find(({ options, error }) => isNeeded(options) || error?.code === NETWORK_NOT_AVAILABLE);
    return missing?.error ? failed(missing.error) : answered(undefined);
  }

  private count(change: 1 | -1) {
    this.confirmations += change;
    for (const presenter of this.presenters) presenter.report();
  }

  private get loads() {
    return [...this.presenters].flatMap(({ allLoads }) => allLoads);
  }

  private lacking(keys?: string[]) {
    return this.loads.filter((load) => (!keys || keys.includes(load.options.key ?? '')) && isLacking(load));
  }
}

/** Joins the presenters and forms of a screen. */
export const ScreenLoadsContext = createContext(new ScreenLoads());

const holds = (option?: boolean | (() => boolean)) => (typeof option === 'function' ? option() : !!option);
const isNeeded = ({ needed }: Loading['options']) => holds(needed);

export const isConfirmed = ({ options }: Loading) => holds(options.awaited) || isNeeded(options);

/** A refusal is an answer: the organisation lacks the service, or the user the right, and no retry helps. */
function isLacking(load: Loading) {
  const { newest, error, options } = load;
  const isOutstanding = newest.busy || (!!error && !(isRefusal(error) && options.refusable !== false));
  return isOutstanding && isConfirmed(load);
}
