/**
 * Asks the browser afresh each time; true means some network, not necessarily the internet.
 */
export function isOnline() {
  return navigator.onLine;
}
