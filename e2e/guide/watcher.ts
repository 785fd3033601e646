/** What becomes of the app's requests: no connection, no answer yet, or this answer. */
export type Trouble = 'offline' | 'waiting' | { status: number; body: string };

export interface Watcher {
  trouble?: Trouble;
  /** How many requests the app has made, or has wanted to make. */
  asked: number;
  /** Timers and animations take their real time. */
  unhurried: boolean;
  /** What waits for the end of typing, such as a search, does so also where a slow machine takes its time between two keys. */
  typing: boolean;
  /** Since `measure`: the length of each task over 50 ms, the times between frames, and the points that were scrolled. */
  measured: { tasks: number[]; frames: number[]; scrolled: number };
  measure(): void;
  /** Ends when the app has nothing left to do. Timers up to this length are not waited for: the clock is put forward. */
  rest(longestTimer?: number): Promise<void>;
}

declare global {
  interface Window {
    watcher: Watcher;
  }
}

/** Runs in the page, before the app: it can use nothing from outside of itself. */
export function watch() {
  if (window !== window.top) return;
  const real = { setTimeout: window.setTimeout.bind(window), clearTimeout: window.clearTimeout.bind(window), frame: requestAnimationFrame, now: Date.now };
  const timers = new Map<unknown, { due: number; delay: number; run(): void }>();
  const underWay = new Set<unknown>();
  /** How far the app's clock was put forward. */
  let ahead = 0;
  let events = 0;
  let frames = 0;

  const follow = (work: Promise<unknown>) => {
    const end = () => {
      underWay.delete(work);
      events++;
    };
    underWay.add(work);
    work.then(end, end);
  };
  const until = (target: EventTarget, ...ends: string[]) => follow(new Promise((end) => ends.map((name) => target.addEventListener(name, end))));
  const after = <Owner>(owner: Owner, name: keyof Owner, look: (answer: never, ...values: never[]) => void) => {
    const original = owner[name] as (...values: unknown[]) => unknown;
    owner[name] = function (this: unknown, ...values: never[]) {
      const answer = original.apply(this, values);
      look(answer as never, ...values);
      return answer;
    } as never;
  };

  after(window, 'fetch', follow);
  after(window, 'createImageBitmap', follow);
  after(OffscreenCanvas.prototype, 'convertToBlob', follow);
  for (const name of ['generateKey', 'encrypt', 'decrypt', 'digest'] as const) after(SubtleCrypto.prototype, name, follow);
  for (const name of ['arrayBuffer', 'blob', 'json', 'text'] as const) after(Response.prototype, name, follow);
  after(IDBFactory.prototype, 'open', (request: IDBRequest) => until(request, 'success', 'error'));
  after(IDBDatabase.prototype, 'transaction', (transaction: IDBTransaction) => until(transaction, 'complete', 'abort'));
  after(Node.prototype, 'appendChild', (child: Node) => child instanceof HTMLScriptElement && child.src && until(child, 'load', 'error'));
  after(window, 'requestAnimationFrame', () => frames++);

  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    const { trouble } = watcher;
    watcher.asked++;
    if (trouble === 'waiting') return;
    until(this, 'loadend');
    if (!trouble) return send.call(this, body);
    if (trouble !== 'offline') Object.defineProperties(this, { status: { value: trouble.status }, responseText: { value: trouble.body } });
    real.setTimeout(() => [trouble === 'offline' ? 'error' : 'load', 'loadend'].map((name) => this.dispatchEvent(new ProgressEvent(name))), 5);
  };
  Object.defineProperty(navigator, 'onLine', { get: () => watcher.trouble !== 'offline' });

  Date.now = () => real.now() + ahead;
  window.clearTimeout = (id) => {
    timers.delete(id);
    real.clearTimeout(id as number);
  };
  window.setTimeout = ((action: (...values: unknown[]) => void, delay = 0, ...values: unknown[]) => {
    const run = () => {
      window.clearTimeout(id);
      events++;
      action(...values);
    };
    const comeDue = () => {
      if (!timers.has(id)) return;
      if (watcher.typing && delay >= 100) real.setTimeout(comeDue, 20);
      else run();
    };
    const id = real.setTimeout(comeDue, delay);
    timers.set(id, { due: Date.now() + delay, delay, run });
    return id;
  }) as never;

  const { scheduler } = window as unknown as { scheduler: { postTask(task: () => void, options: object): Promise<void> } };
  const idle = () => scheduler.postTask(() => {}, { priority: 'background' });

  async function rest(longestTimer = 1000) {
    // A loader or a countdown never rests, so both have an end here: in the app's time, which a busy machine doesn't use up.
    let timeLeft = longestTimer + 2000;
    let animationsLeft = 4;
    for (;;) {
      await idle();
      const [eventsBefore, framesBefore] = [events, frames];
      await new Promise((drawn) => real.frame.call(window, drawn));
      await idle();
      if (underWay.size) continue;
      const soon = [...timers].filter(([, { delay }]) => delay <= longestTimer).sort(([, one], [, other]) => one.due - other.due);
      const next = soon[0]?.[1];
      if (next && timeLeft > 0) {
        timeLeft -= Math.max(next.delay, 50);
        if (watcher.unhurried) await new Promise((due) => real.setTimeout(due, next.due - Date.now()));
        else ahead += Math.max(0, next.due - Date.now());
        // Each in a task of its own, as the browser runs them.
        for (const [id, { due }] of soon) if (due <= Date.now()) real.setTimeout(() => timers.get(id)?.run());
      } else if (frames !== framesBefore && animationsLeft > 0) {
        animationsLeft -= watcher.unhurried ? 0.1 : 1;
        if (!watcher.unhurried) ahead += 500;
      } else if (events !== eventsBefore && timeLeft > 0) timeLeft -= 50;
      else return;
    }
  }

  function measure() {
    const { measured } = watcher;
    watcher.unhurried = true;
    new PerformanceObserver((list) => measured.tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({ type: 'longtask' });
    const drawn = (before?: number) =>
      real.frame.call(window, () => {
        const now = performance.now();
        if (before) measured.frames.push(now - before);
        drawn(now);
      });
    drawn();
  }

  const watcher: Watcher = { asked: 0, unhurried: false, typing: false, measured: { tasks: [], frames: [], scrolled: 0 }, measure, rest };
  // The name of a window is the one thing that a page can hand to the next without leaving a trace.
  const { device, trouble } = JSON.parse(window.name || '{}');
  Object.assign(window, { watcher: Object.assign(watcher, { trouble }), simulatedDevice: device });
}
