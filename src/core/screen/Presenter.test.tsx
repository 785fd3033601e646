/*
 * Runs a small presenter in a real screen, with alerts drawn beside it, and checks what the user
 * sees while loads and sends begin, fail, overlap and are retried. Requests stay open until a test
 * ends them by their place in `asked`, so each test fixes the order in which answers arrive.
 * Opening the screen sends the first request, "note", at place 0; whatever a test starts itself
 * begins at place 1.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { InScreen } from '@/../suite/steps';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { strings } from '@/core/localisation/strings';
import type { Result } from '@/core/network/result';
import { AlertHost, closeAlerts } from '@/platform/alert.web';
import { Presenter } from './Presenter';
import { usePresenter } from './usePresenter';

/** A screen whose requests wait until the test answers them. */
function open() {
  const asked: { name: string; cached?(text: string): void; end(result: Result<string>): void }[] = [];
  // Hands the promise's `resolve` to the list as `end`. Nothing is answered by itself, which lets
  // a test look at the screen while a request is under way.
  const request = (name: string, cached?: (text: string) => void) => new Promise<Result<string>>((end) => asked.push({ name, cached, end }));
  const texts = async (name: string) => (await request(name)).data ?? '';
  class NotePresenter extends Presenter<{ showNote(note: string): void }> {
    open() {
      this.load((showCached) => request('note', showCached), this.view.showNote);
    }
    count() {
      // The function that takes the count is a new one at each call, so it can't identify the load
      // as `showNote` does; the key does that instead.
      this.load(
        () => request('count'),
        (count) => count.trim(),
        { key: 'count', loader: 'never' },
      );
    }
    save(then?: () => unknown) {
      return this.send(() => request('save'), then);
    }
    create(then?: () => unknown) {
      return this.send(() => request('create'), then, { creates: true });
    }
    change(then: () => unknown, note = 'mine') {
      // Always a success, since `texts` turns a failed read into an empty note. A test that needs
      // a failing read can't get it from here.
      const read = async () => ({ success: true as const, data: { note: await texts('read') }, error: null });
      const unchanged = (stored: { note: string }) => stored;
      // The note is part of the request's name, so `asked` shows which body was sent after
      // merging.
      return this.sendChange({ stored: { note: 'old' }, unchanged, changed: { note }, read, update: ({ note }) => request(`save ${note}`) }, then);
    }
  }
  const made = vi.fn<(presenter: NotePresenter) => void>();
  function Screen() {
    const [note, showNote] = useState<string>();
    const [presenter, work] = usePresenter(NotePresenter, { showNote }, (opened) => opened.open());
    made(presenter);
    return (
      <ScreenFrame work={work}>
        <Text>{note}</Text>
      </ScreenFrame>
    );
  }
  const { unmount } = render(<Screen />, { wrapper: InScreen });
  // Rendered apart from the screen, so that `unmount` takes away the screen alone and an alert
  // raised afterwards could still be seen.
  render(<AlertHost />);
  render(<NoInternetAlert />);
  const end = (place: number, result: Result<string>) => act(async () => asked[place]?.end(result));
  return {
    asked,
    request,
    end,
    unmount,
    presenter: made.mock.lastCall?.[0] as NotePresenter,
    answer: (place: number, data: unknown) => end(place, { success: true, data: data as string, error: null }),
    fail: (place: number, code = 500) => end(place, { success: false, data: null, error: getFallbackErrorMessageByCode(code) }),
  };
}

const covered = () => screen.queryAllByTestId('loaderView').length > 0;

afterEach(() => act(closeAlerts));

test('the loader shows until a copy is there, and only the newest answer replaces that', async () => {
  const { asked, presenter, answer } = open();
  expect(covered()).toBe(true);
  act(() => asked[0]?.cached?.('kept'));
  expect([covered(), !!screen.queryByText('kept')]).toEqual([false, true]);
  // Asks for the note again at place 1 while place 0 is open. Both loads have the view's
  // `showNote` as their key, so the later one makes "late" count for nothing.
  act(() => presenter.open());
  await answer(1, 'new');
  await answer(0, 'late');
  expect(screen.getByText('new')).toBeTruthy();
});

test('loads that fail together share one alert and one retry', async () => {
  const { asked, presenter, answer, fail } = open();
  act(() => presenter.count());
  await fail(0);
  await fail(1);
  expect(await screen.findAllByRole('alertdialog')).toHaveLength(1);
  fireEvent.click(screen.getByTestId('tryAgain'));
  // One click repeats both loads, in the order in which they were first asked for, at places 2 and
  // 3.
  expect(asked.map(({ name }) => name)).toEqual(['note', 'count', 'note', 'count']);
  await answer(2, 'here');
  // The count has the loader "never", so its failure neither covers the screen nor brings "Try
  // again" back.
  await fail(3);
  expect([covered(), screen.queryByTestId('tryAgain'), !!screen.queryByText('here')]).toEqual([false, null, true]);
});

test('an answer that cannot be shown is an error', async () => {
  const { presenter, answer } = open();
  act(() => presenter.count());
  // An object has no `trim`, so showing this answer throws although the request itself succeeded.
  await answer(1, {});
  expect(await screen.findByText(strings('failed_for_once'))).toBeTruthy();
});

test('a load that fails after the screen has closed tells nobody', async () => {
  const { unmount, fail } = open();
  unmount();
  await fail(0, NETWORK_NOT_AVAILABLE);
  expect(screen.queryByText('Try Again')).toBeNull();
});

test('a send is alone until what follows it has ended, and its retry never repeats what the server has taken', async () => {
  const { asked, request, presenter, answer, fail } = open();
  await answer(0, 'note');
  // `void` keeps the promise from `act`, which would otherwise wait for an answer that the test
  // gives only later.
  const save = () => act(() => void presenter.save(() => request('attach')));
  save();
  save();
  await answer(1, 'saved');
  // The save has been taken, but "attach" at place 2 is still open, so this call is dropped like
  // the second one above.
  save();
  expect(covered()).toBe(true);
  await fail(2, NETWORK_NOT_AVAILABLE);
  expect(covered()).toBe(false);
  fireEvent.click(await screen.findByText('Try Again'));
  save();
  await answer(3, 'attached');
  // "save" stands there once: the retry repeated "attach" alone, and the calls made meanwhile sent
  // nothing.
  expect(asked.map(({ name }) => name)).toEqual(['note', 'save', 'attach', 'attach']);
  expect(covered()).toBe(false);
});

test.each<[string, ('lost' | 'refused' | 'offline' | 'done')[], boolean]>([
  ['its answer was lost', ['lost'], true],
  ['it was refused', ['refused'], false],
  ['it never left the phone', ['offline'], false],
  ['what follows it was refused', ['done', 'refused'], true],
])('something is made once more only if the user says so: after a try where %s', async (_, ends, asks) => {
  const { asked, request, presenter, end, answer } = open();
  await answer(0, 'note');
  const save = () => act(() => void presenter.create(() => (ends.length > 1 ? request('then') : undefined)));
  save();
  for (const [place, how] of ends.entries()) {
    const error = getFallbackErrorMessageByCode(how === 'offline' ? NETWORK_NOT_AVAILABLE : -1);
    // Set for each case, so that the doubt depends on the table and not on what the error code
    // brings with it.
    error.mayBeDone = how === 'lost';
    await end(place + 1, how === 'done' ? { success: true, data: '', error: null } : { success: false, data: null, error });
  }
  const sent = asked.length;
  const isAsked = () => !!screen.queryByText(strings('may_have_been_saved'));
  // Puts the failure's own alert away, so that the next save is a new call and not its retry.
  act(closeAlerts);
  save();
  expect(isAsked()).toBe(asks);
  if (!asks) return expect(asked).toHaveLength(sent + 1);

  fireEvent.click(screen.getByText('No'));
  // "No" leaves the doubt in place: this save asks again and sends nothing until "Yes" is chosen.
  save();
  expect(asked).toHaveLength(sent);
  fireEvent.click(screen.getByText('Yes'));
  expect(asked).toHaveLength(sent + 1);
  await answer(sent, 'made');
  if (ends.length > 1) await answer(sent + 1, 'made');
  // The good end has settled the doubt, so another one is made without a question.
  save();
  expect([isAsked(), asked.at(-1)?.name]).toEqual([false, 'create']);
});

test('what throws after a send ends the loader and is shown', async () => {
  const { presenter, answer } = open();
  await answer(0, 'note');
  act(() => void presenter.save(() => JSON.parse('{')));
  await answer(1, 'saved');
  expect(await screen.findByText(strings('failed_for_once'))).toBeTruthy();
  expect(covered()).toBe(false);
});

test('what a colleague has changed meanwhile is only replaced if the user says so', async () => {
  const { asked, presenter, answer } = open();
  const then = vi.fn();
  const names = () => asked.slice(1).map(({ name }) => name);
  act(() => void presenter.change(then));
  await answer(1, 'theirs');
  expect(names()).toEqual(['read']);
  fireEvent.click(screen.getByText('Yes'));
  // "Yes" reads once more before saving. The note is still "theirs", the one that the user agreed
  // to replace, so no second question comes.
  await answer(2, 'theirs');
  expect(names()).toEqual(['read', 'read', 'save mine']);
  await answer(3, 'saved');
  expect(then).toHaveBeenCalledOnce();
});

test('what the user sets back after a lost answer is a change too, also one that a colleague was asked about', async () => {
  const { asked, presenter, answer, fail } = open();
  const then = vi.fn();
  const last = () => asked.at(-1)?.name;
  act(() => void presenter.change(then));
  await answer(1, 'theirs');
  fireEvent.click(screen.getByText('Yes'));
  await answer(2, 'theirs');
  await fail(3);
  act(closeAlerts);
  // "old" is what the form was opened with, yet it counts as a change, because the failed save of
  // "mine" may have reached the server.
  act(() => void presenter.change(then, 'old'));
  await answer(4, 'mine');
  expect(last()).toBe('save old');
  await answer(5, 'saved');
  expect(then).toHaveBeenCalledOnce();

  // That save is settled: what a colleague writes now is theirs.
  act(() => void presenter.change(then, 'old'));
  // The user's "old" now equals the stored note, so nothing of theirs is to be saved, and the
  // "mine" just read is kept as a colleague's.
  await answer(6, 'mine');
  expect(last()).toBe('save mine');
});
