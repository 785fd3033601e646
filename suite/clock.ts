const { setTimeout: start, clearTimeout: stop } = globalThis;
const waiting = new Map<unknown, { due: number; run(): void }>();

globalThis.setTimeout = Object.assign((action: (...values: unknown[]) => void, delay = 0, ...values: unknown[]) => {
  const run = () => {
    waiting.delete(timer);
    stop(timer);
    action(...values);
  };
  const timer = start(run, delay);
  waiting.set(timer, { due: Date.now() + delay, run });
  return timer;
}, start) as typeof setTimeout;

globalThis.clearTimeout = ((timer?: ReturnType<typeof start>) => {
  waiting.delete(timer);
  stop(timer);
}) as typeof clearTimeout;

/** What timers would do within this time, in milliseconds, they do now. */
export function putForward(time: number) {
  const end = Date.now() + time;
  const timers = [...waiting].filter(([, { due }]) => due <= end).sort(([, one], [, other]) => one.due - other.due);
  // What is left comes nearer all the same.
  for (const timer of waiting.values()) timer.due -= time;
  for (const [timer, { run }] of timers) if (waiting.has(timer)) run();
}
