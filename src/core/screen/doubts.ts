import { type BaseException, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { raise } from '@/core/events';
import { HttpClientManager } from '@/core/network/HttpClientManager';

let count = 0;

/** How often something may have changed that no screen was told of. What was asked for before the newest doubt may be out of date. */
export const doubtsSoFar = () => count;

/** The screens catch up: at once the one in front, the others when they are next there. */
export function noteDoubt() {
  count += 1;
  raise('Doubt');
}

/** The function that it gives takes the failure that a send has ended in, and notes a doubt, unless nothing can have changed. */
export function watchForDoubts() {
  const http = HttpClientManager.getInstance();
  const before = http.changesSent;
  return ({ code }: BaseException) => {
    const isUnsent = code === NETWORK_NOT_AVAILABLE && http.changesSent === before;
    // A wrong password, or the end of the session, tells nothing of records.
    if (!isUnsent && code !== 401) noteDoubt();
  };
}
