/*
 * Checks that stacks written by several engines come out as the same kind of frames, and that an
 * uncaught error still reaches the handler that was set before. The toolkit is faked on the global
 * object, because `recordUncaughtErrors` looks for it there when it is called.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { framesOf, recordUncaughtErrors } from './uncaughtErrors';

const toolkit = globalThis as { ErrorUtils?: object };
// With the property gone, `recordUncaughtErrors` returns at once, so no test meets the handler of
// another.
afterEach(() => {
  delete toolkit.ErrorUtils;
});

const frame = (methodName: string, file: string, lineNumber: number | null, column: number | null) => ({ methodName, file, lineNumber, column });

test.each([
  [
    'a phone',
    'TypeError: undefined is not a function\n    at save (address at index.android.bundle:1:234)\n    at forEach (native)\n    at anonymous (index.bundle:7:1)',
    [frame('save', 'address at index.android.bundle', 1, 234), frame('forEach', 'native', null, null), frame('anonymous', 'index.bundle', 7, 1)],
  ],
  ['Chromium', 'Error: no\n    at http://localhost:8081/a.js:10:5', [frame('<unknown>', 'http://localhost:8081/a.js', 10, 5)]],
  ['Safari', 'save@https://app.example/a.js:10:5', [frame('save', 'https://app.example/a.js', 10, 5)]],
  ['a message with an address', 'Error: asha@chai.example is unknown', []],
])('reads the frames of %s', (_, stack, frames) => {
  expect(framesOf({ stack })).toEqual(frames);
  expect(framesOf({ stack, framesToPop: 1 })).toEqual(frames.slice(1));
});

test('whatever was thrown, the toolkit still deals with it', () => {
  const rest = vi.fn();
  let handler = rest;
  toolkit.ErrorUtils = { getGlobalHandler: () => handler, setGlobalHandler: (next: typeof rest) => (handler = next) };
  recordUncaughtErrors();
  expect(handler).not.toBe(rest);
  // A missing stack or a bare `undefined` must not make the recording throw, or `rest` would never
  // be reached.
  for (const thrown of [new Error('lost'), { message: 'no stack' }, undefined]) handler(thrown, true);
  expect(rest.mock.calls).toEqual([
    [new Error('lost'), true],
    [{ message: 'no stack' }, true],
    [undefined, true],
  ]);
});
