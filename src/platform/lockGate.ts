type Reason = 'background' | 'lock';

const reasons = new Set<Reason>();
let waiting: (() => void)[] = [];

/**
 * While the app is locked nothing opens, since it would lie above the lock, with its content and its buttons. Nor does it in
 * the background: a return can begin with the lock. What wants to open waits here, until the owner has been recognised.
 */
export const lockGate = {
  close(reason: Reason) {
    reasons.add(reason);
  },
  open(reason: Reason) {
    reasons.delete(reason);
    if (reasons.size) return;
    const late = waiting;
    waiting = [];
    for (const open of late) open();
  },
  isOpen: () => reasons.size === 0,
  /** Calls it at once, or as soon as the gate is open. Answers what ends the waiting. */
  pass(open: () => void) {
    if (reasons.size) waiting.push(open);
    else open();
    return () => {
      waiting = waiting.filter((other) => other !== open);
    };
  },
  passed: () => new Promise<void>((done) => void lockGate.pass(done)),
};
