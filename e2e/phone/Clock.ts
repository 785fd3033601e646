interface Timer {
  due: number;
  delay: number;
  run(): void;
}

/** In ms. Ten frames a second show an animation's end as well as sixty do. */
const frame = 100;

/** A phone's time. It stands still, but for when somebody waits for the phone: it then leaps to whatever is due next. */
export class Clock {
  now = Date.now();
  private readonly timers = new Map<number, Timer>();
  private lastId = 0;

  /** What the bundle finds of these in the engine. */
  readonly globals = {
    performance: { now: () => this.now, mark() {}, measure() {} },
    setTimeout: (run: (...values: unknown[]) => void, delay = 0, ...values: unknown[]) => this.set(delay, () => run(...values)),
    setImmediate: (run: (...values: unknown[]) => void, ...values: unknown[]) => this.set(0, () => run(...values)),
    setInterval: (run: (...values: unknown[]) => void, delay = 0, ...values: unknown[]) => {
      const again = () => {
        this.set(delay, again, id);
        run(...values);
      };
      const id = this.set(delay, again);
      return id;
    },
    requestAnimationFrame: (run: (now: number) => void) => this.set(frame, () => run(this.now)),
    ...Object.fromEntries(
      ['clearTimeout', 'clearInterval', 'clearImmediate', 'cancelAnimationFrame'].map((name) => [name, (id: number) => this.timers.delete(id)]),
    ),
  };

  set(delay: number, run: () => void, id = ++this.lastId) {
    this.timers.set(id, { due: this.now + Math.max(0, Number(delay) || 0), delay, run });
    return id;
  }

  /** Runs what is due first, if its timer is no longer than this and comes due before the end. Answers whether it was so. */
  runNext(longest: number, end: number) {
    let next: [number, Timer] | undefined;
    for (const entry of this.timers) if (entry[1].delay <= longest && (!next || entry[1].due < next[1].due)) next = entry;
    if (!next || next[1].due > end) return false;
    const [id, { due, run }] = next;
    this.timers.delete(id);
    this.now = Math.max(this.now, due);
    run();
    return true;
  }
}
