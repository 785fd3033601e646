/*
 * Fills in what jsdom lacks for the screens, loads the English strings before the tests run, and
 * clears the page and local storage after each test. Assignments with ??= leave an existing
 * implementation alone; window.scrollTo and the offset sizes are replaced regardless.
 */
import 'fake-indexeddb/auto';
import './pictures';
import './react';
import { cleanup } from '@testing-library/react';
import { afterEach } from 'vitest';
import { loadEnglish } from '@/core/localisation/strings';

await loadEnglish();

const phone = { width: 412, height: 915 };

window.matchMedia ??= ((media: string) => ({
  media,
  matches: false,
  addListener() {},
  removeListener() {},
  addEventListener() {},
  removeEventListener() {},
})) as never;
window.scrollTo = () => {};
Element.prototype.scrollTo ??= () => {};
globalThis.ResizeObserver ??= class {
  constructor(private readonly answer: ResizeObserverCallback) {}
  observe(target: Element) {
    // Answers once, within observe itself, as no layout follows that could trigger it.
    this.answer([{ target, contentRect: phone } as unknown as ResizeObserverEntry], this as never);
  }
  unobserve() {}
  disconnect() {}
} as never;

// jsdom lays nothing out: without sizes a virtual list would draw only its first ten rows.
Object.defineProperties(HTMLElement.prototype, {
  offsetWidth: { configurable: true, get: () => phone.width },
  offsetHeight: {
    configurable: true,
    // A scroller of 10,000 has room for 500 elements of 20.
    get(this: HTMLElement) {
      return String(this.className).includes('r-overflowY') ? 10_000 : 20;
    },
  },
});

afterEach(() => {
  cleanup();
  localStorage.clear();
});
