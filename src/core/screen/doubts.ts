import { type BaseException, isRefusal } from '@/core/errors/BaseException';
import { raise } from '@/core/events';
import { HttpClientManager } from '@/core/network/HttpClientManager';

let count = 0;

/** How often something may have changed that no screen was told of. What was asked for before the newest doubt may be out of date. */
export const doubtsSoFar = () => count;

/** The function that it gives takes the failure that a send has ended in, and notes whether screens may show an old state since. */
export function watchForDoubts() {
  const http = HttpClientManager.getInstance();
  const before = http.changesSent;
  return (error: BaseException) => {
    // Without a connection nothing may have left the phone. A wrong password, or the end of the session, tells nothing of records.
    if (error.code === 401 || !(http.changesSent > before || isRefusal(error))) return;
    count += 1;
    raise('Doubt');
  };
}
