import Constants from 'expo-constants';
import type { device as phone } from './device';
import { simulatedDevice } from './simulatedDevice';

let handlers: (() => boolean)[] = [];
let unanswered = false;

/** The browser's stand-in for a phone behaves like Android. */
export const device: typeof phone = {
  system: 'android',
  tablet: matchMedia('(min-width: 768px)').matches,
  version: Constants.expoConfig?.version ?? '',
  buildNumber: String(Constants.expoConfig?.android?.versionCode ?? 1),
  country: () => simulatedDevice().country ?? null,
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
  vibrate() {
    navigator.vibrate?.(500);
  },
  restart: () => location.reload(),
  onBack(handler) {
    holdPage();
    const own = () => handler();
    handlers.push(own);
    return {
      remove() {
        handlers = handlers.filter((other) => other !== own);
      },
    };
  },
};

// Open modals take the Escape key before it gets here, and close.
window.addEventListener('keyup', (event) => {
  if (event.key === 'Escape') unanswered = !handlers.toReversed().some((handler) => handler());
});

// The browser's back does what Escape does, and leaves the page only when nothing in the app was left to close.
window.addEventListener('popstate', () => {
  unanswered = false;
  document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
  if (unanswered) history.back();
  else holdPage();
});

/** One entry of our own in the browser's history, for its back to take away. */
function holdPage() {
  if (history.state !== 'open') history.pushState('open', '');
}
