/*
 * Leads one request through a chain of failures in a single test whose stages build on each other:
 * no connection, bad answers, no answer in time, a damaged cache entry and a refused token. `load`
 * is both the first call and the retry given to `handleError`. Alerts are dismissed before the
 * next attempt, and `shown` stands for what the screen would display.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheManager } from '@/core/cache/CacheManager';
import { handleError } from '@/core/errors/showErrors';
import { AlertHost } from '@/platform/alert';
import { BaseApiClient } from './BaseApiClient';

const { suite } = useSuite();

class NotesApiClient extends BaseApiClient {
  getPath() {
    return 'notes';
  }
  getNotes() {
    // The last stage damages the cache entry under this key and expects it to be rewritten.
    return this.get<string[]>('/all', { cacheAs: 'getNotes' });
  }
}

const client = new NotesApiClient();
const unclear = 'Something went wrong, Please try this again.';

afterEach(() => vi.restoreAllMocks());

test('a request meets all the bad luck there is, and its screen gets the answer in the end', async () => {
  await signIn(suite, 'india');
  render(
    <>
      <NoInternetAlert />
      <AlertHost />
    </>,
  );
  let shown: string[] | undefined;
  const load = async () => {
    const result = await client.getNotes();
    if (result.success) shown = result.data;
    else handleError(result.error, load);
  };
  const offline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  load();
  expect(await screen.findByText('No Internet Connection')).toBeTruthy();
  expect(suite.sent('notes/all')).toEqual([]);
  offline.mockReturnValue(true);

  // Each row holds the answer, then the title and message expected for it. The body can overrule
  // the status: a 400 with `errorCode` 404 is shown as "Not found", and its empty message gives
  // way to the app's own text.
  const answers = [
    [{ status: 200, body: '<html>Welcome to the hotel</html>' }, 'Error', unclear],
    ['none', 'Error', unclear],
    [{ status: 422, body: { status: 422, message: 'The note is too long.' } }, 'Error', 'The note is too long.'],
    [{ status: 400, body: { errorCode: 404, message: '' } }, 'Not found', "You are looking for something that doesn't exist."],
    [{ status: 503, body: { code: '503' } }, 'Server error', "Oh that's a strange one we haven't encountered before. Try again please."],
    [{ status: 502, body: '<html>Bad gateway</html>' }, 'Error', unclear],
    [{ status: 500, body: null }, 'Error', unclear],
  ] as const;
  // All seven are queued before the click, because the click already sends the request that uses
  // the first.
  for (const [answer] of answers) suite.failNext('notes/all', answer);
  fireEvent.click(screen.getByText('Try Again'));
  for (const [, title, message] of answers) {
    expect(await screen.findByText(message)).toBeTruthy();
    expect(screen.getByText(title)).toBeTruthy();
    fireEvent.click(screen.getByText('OK'));
    // The load after the seventh row finds the queue empty and gets the server's own answer, which
    // is awaited below the loop.
    load();
  }
  await screen.findByText(/There is nothing at/);
  fireEvent.click(screen.getByText('OK'));

  const held = suite.holdNext('notes/all');
  // Faked before `load`, so that the request's time limit runs on the fake clock. The real timers
  // return before `findByText`, which needs them for its own waiting.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  load();
  await held.arrived;
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  expect(await screen.findByText(unclear)).toBeTruthy();
  fireEvent.click(screen.getByText('OK'));

  // Cut off inside a string, so it can't be parsed as JSON.
  CacheManager.shared().set('getNotes', '["Call As');
  new BaseRepository().loadCache<string[]>('getNotes', (rows) => {
    shown = rows;
  });
  // The 401 sets off a renewal, and the second answer goes to the repeated request.
  suite.failNext('notes/all', { status: 401 });
  suite.failNext('notes/all', { status: 200, body: ['Call Asha'] });
  await load();
  expect(shown).toEqual(['Call Asha']);
  expect(await CacheManager.shared().get('getNotes')).toBe('["Call Asha"]');
});
