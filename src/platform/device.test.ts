/*
 * Drives onBack through Escape key events and the browser's history. Handlers gather in one list
 * that is emptied after each test, since one left registered would answer in the next.
 */
import { waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { device } from './device';

const listeners: { remove(): void }[] = [];
afterEach(() => {
  for (const listener of listeners.splice(0)) listener.remove();
});
const listen = (handler: () => boolean) => void listeners.push(device.onBack(handler));
const pressEscape = () => document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));

test('the back key asks the newest listener first, until one has dealt with it', () => {
  const asked: string[] = [];
  const answering = (name: string, answer: boolean) => () => {
    asked.push(name);
    return answer;
  };
  listen(answering('screen', true));
  listen(answering('form', true));
  listen(answering('hint', false));
  pressEscape();
  expect(asked).toEqual(['hint', 'form']);

  // This is 'form'. With it gone, 'hint' still answers false, so the key reaches 'screen'; the
  // slice skips the two names from the first press.
  listeners[1]?.remove();
  pressEscape();
  expect(asked.slice(2)).toEqual(['hint', 'screen']);
});

test("the browser's back closes what is open, again and again, without leaving the page", async () => {
  const left = vi.spyOn(history, 'back');
  const close = vi.fn(() => true);
  listen(close);
  for (const times of [1, 2]) {
    // The test goes back by go, so the spy on back counts only the calls that the device makes
    // itself.
    history.go(-1);
    await waitFor(() => expect(close).toHaveBeenCalledTimes(times));
  }
  expect(left).not.toHaveBeenCalled();

  close.mockReturnValue(false);
  history.go(-1);
  await waitFor(() => expect(left).toHaveBeenCalledTimes(1));
  left.mockRestore();
});
