/*
 * Drives a paged list from its presenter through the hook to the rows on the screen, with requests
 * that the tests settle by hand. Most tests call `open`, which draws a screen and gathers what it
 * asks for in `asked`; `answer` and `fail` then settle one request, so a test decides what
 * arrives, and in which order. What follows is judged by the rows drawn, by the questions asked,
 * or by both. Two tests borrow only the list from it and draw it with rows of their own, and the
 * last one checks cache keys without any screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text, View } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { RecordList } from '@/component/list/RecordList';
import { cacheKey } from '@/core/cache/cacheKey';
import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import type { Result } from '@/core/network/result';
import { AlertHost, closeAlerts } from '@/platform/alert.web';
import { type ListOptions, ListPresenter } from './ListPresenter';
import type { Page, PageQuery } from './PagedList';
import { type ListOnView, usePagedList } from './usePagedList';

type Question = { search: string; kind?: string };

/** A list on view whose requests wait until the test answers them. */
function open(options: ListOptions = {}, onDevice = false) {
  const asked: { question: Question & PageQuery; cached(page: Page<string>): void; end(result: Result<Page<string>>): void }[] = [];
  class Names extends ListPresenter<string, Question> {
    /**
     * The spread comes last, so a test that passes `searchDelay: undefined` wipes out the 20 ms,
     * and the presenter falls back to its own choice: no delay for a search on the device.
     */
    protected readonly options = { limit: 2, searchDelay: 20, ...options };
    protected searchedTexts = onDevice ? (name: string) => [name] : undefined;
    getPage(question: Question & PageQuery, cached: (page: Page<string>) => void) {
      return new Promise<Result<Page<string>>>((end) => asked.push({ question, cached, end }));
    }
  }
  const drawn = vi.fn((name: string) => <Text testID="row">{name}</Text>);
  const seen = vi.fn<(list: ListOnView<string, Question>) => void>();
  function Screen() {
    const list = usePagedList(Names, { search: '' });
    seen(list);
    return <RecordList list={list} keyOf={(name) => name} row={(name) => drawn(name)} empty={<Text>None yet</Text>} searchable />;
  }
  render(<Screen />);
  render(<AlertHost />);
  // The default is worked out at each call, so without a number the newest request is settled. An
  // older one has to be named by its place in `asked`.
  const end = (result: Result<Page<string>>, request = asked.length - 1) => act(async () => asked[request]?.end(result));
  return {
    asked,
    drawn,
    // Taken from the last drawing each time, because a list kept from an earlier one would still
    // hold the rows and state of then.
    list: () => seen.mock.lastCall?.[0] as ListOnView<string, Question>,
    answer: (content: string[], last = false, request?: number) => end({ success: true, data: { content, last }, error: null }, request),
    fail: () => end({ success: false, data: null, error: getFallbackErrorMessageByCode(500) }),
  };
}

const rows = () => screen.queryAllByTestId('row').map((row) => row.textContent);
const type = (value: string) => fireEvent.change(screen.getByTestId('searchBar'), { target: { value } });

afterEach(() => act(closeAlerts));

test('the cached copy shows at once, and an end that is reached on it is followed up after the answer', async () => {
  const { asked, list, answer } = open({ firstPage: 1 });
  expect(screen.getByTestId('inScreenLoader')).toBeTruthy();
  act(() => asked[0]?.cached({ content: ['old'], last: false }));
  expect(rows()).toEqual(['old']);
  // A cached copy doesn't count as a page received, so nothing can be asked for yet. The wish is
  // kept, and page 2 is asked for once page 1 has come from the server.
  act(list().next);
  await answer(['a', 'b']);
  expect(asked.map(({ question }) => question.page)).toEqual([1, 2]);
  // The second page begins with b again, as happens when a record was added meanwhile. The pages
  // are joined as they come, yet the screen has to show b once.
  await answer(['b', 'c'], true);
  expect(rows()).toEqual(['a', 'b', 'c']);
});

test('typing draws no row and asks once; the late answer to an older question is dropped', async () => {
  const { asked, drawn, list, answer } = open();
  await answer(['a', 'b']);
  act(list().next);
  // Forgets the drawings of a and b, so that the check below counts only those that typing causes.
  drawn.mockClear();
  type('x');
  type('xy');
  expect(drawn).not.toHaveBeenCalled();
  // Request 0 brought the first page and request 1, for the next one, is still open. The timer of
  // "x" is cleared by "xy", so only one more follows.
  await expect.poll(() => asked.length).toBe(3);
  expect(asked[2]?.question).toEqual({ search: 'xy', page: 0, limit: 2 });
  await answer([], true);
  await answer(['c'], true, 1);
  expect(screen.getByText('Nothing found')).toBeTruthy();
});

test('the rows on view follow what their screen knows, also when it changes together with a page', () => {
  const list = open().list();
  // The list of `open` still waits for its first rows, so `waiting` is cleared here. Its own
  // screen shows no rows that `rows` could pick up as well.
  const drawn = (names: string[], chosen: string) => (
    <RecordList list={{ ...list, rows: names, waiting: undefined }} keyOf={String} row={(name) => <Text testID="row">{name === chosen ? '✓' : name}</Text>} />
  );
  const { rerender } = render(drawn(['a', 'b'], 'a'));
  rerender(drawn(['a', 'b'], 'b'));
  expect(rows()).toEqual(['a', '✓']);
  rerender(drawn(['a', 'b', 'c'], 'a'));
  expect(rows()).toEqual(['✓', 'b', 'c']);
});

test('a row is drawn again only when it would look different, and a tap on it reaches what its screen knows now', () => {
  const list = open().list();
  const draw = vi.fn(({ name, listener }: { name: string; chosen: boolean; listener: { onPress(): void }; onLayout(): void }) => (
    <Text onPress={listener.onPress}>{name}</Text>
  ));
  const Row = (props: Parameters<typeof draw>[0]) => draw(props);
  const tapped = vi.fn();
  const drawn = (names: string[], chosen: string) => (
    <RecordList
      list={{ ...list, rows: names, waiting: undefined }}
      keyOf={String}
      row={(name) => (
        <View>
          <Row name={name} chosen={name === chosen} listener={{ onPress: () => tapped(name, names.length) }} onLayout={() => {}} />
        </View>
      )}
    />
  );
  const { rerender } = render(drawn(['a', 'b'], 'a'));
  rerender(drawn(['a', 'b', 'c'], 'a'));
  expect(draw.mock.calls.map(([{ name }]) => name)).toEqual(['a', 'b', 'c']);
  fireEvent.click(screen.getByText('a'));
  // Row a was not drawn again when c came, yet its tap reports 3 rows: it must reach the newest
  // function, not the one it was drawn with.
  expect(tapped).toHaveBeenCalledWith('a', 3);
  rerender(drawn(['a', 'b', 'c'], 'b'));
  // The first three calls are those checked above. Moving the choice from a to b changes these two
  // rows, and c stays as it is.
  expect(draw.mock.calls.slice(3).map(([{ name }]) => name)).toEqual(['a', 'b']);
});

test('a search on the device asks nothing, once all rows are there', async () => {
  const { asked, answer } = open({ searchDelay: undefined }, true);
  await answer(['ann', 'bob'], true);
  type('B');
  expect([rows(), asked.length]).toEqual([['bob'], 1]);
});

test.each([
  [false, { page: 0, limit: 500 }, ['ann', 'bob', 'cid', 'dan', 'ben']],
  [true, { page: 2, limit: 2 }, ['ben']],
])('a search on the device finds what lies on later pages (fixedLimit %s)', async (fixedLimit, pages, content) => {
  const { asked, list, answer } = open({ searchDelay: undefined, fixedLimit }, true);
  await answer(['ann', 'bob']);
  type('b');
  act(list().next);
  await answer(['cid', 'dan']);
  // The search text stays out of the question, as the server isn't to filter. A large page of 500
  // rows stands for 250 pages of two and starts at 0 again; with a fixed limit the pages keep
  // their size of two.
  expect(asked[2]?.question).toEqual({ search: '', ...pages });
  expect(asked).toHaveLength(fixedLimit ? 7 : 3);
  // A promise settles once, so answering a request a second time does nothing. Where several pages
  // are read side by side, reading stops at the first that is the last, so ben is added once.
  for (const place of asked.keys()) await answer(content, true, place);
  expect(rows()).toEqual(['bob', 'ben']);
});

test('"could not be loaded" is not "nothing there", and never shows the rows of another question', async () => {
  const { list, answer, fail } = open({ onError: 'silent' });
  await answer(['a']);
  act(() => list().ask({ kind: 'paid' }));
  await fail();
  // Row a answered the question without `kind` and must not pass for a paid one. The empty text
  // stays away too, since a failure doesn't tell that there are no records.
  expect([rows(), screen.queryByText('None yet'), screen.queryByRole('alertdialog')]).toEqual([[], null, null]);
  fireEvent.click(screen.getByTestId('tryAgain'));
  await answer([], true);
  expect(screen.getByText('None yet')).toBeTruthy();
});

test('the rows outlast a failed page and a failed refresh, and the same page is asked for again', async () => {
  const { asked, list, answer, fail } = open({ onError: 'silent' });
  await answer(['a', 'b']);
  act(list().next);
  await fail();
  fireEvent.click(screen.getByTestId('tryAgain'));
  await answer(['c', 'd']);
  act(list().refresh);
  await fail();
  act(list().next);
  expect(rows()).toEqual(['a', 'b', 'c', 'd']);
  // A page counts only when it has arrived: page 1 is asked for twice because it failed first, and
  // the failed refresh of page 0 leaves two pages held, so page 2 comes next.
  expect(asked.map(({ question }) => question.page)).toEqual([0, 1, 1, 0, 2]);
});

test.each([
  [false, [[0, 4]]],
  [
    true,
    [
      [0, 2],
      [1, 2],
    ],
  ],
])('a reload keeps the rows and the place, and brings all pages up to date (fixedLimit %s)', async (fixedLimit, pages) => {
  const { asked, list, answer } = open({ fixedLimit });
  await answer(['a', 'b']);
  act(list().next);
  await answer(['c', 'd']);
  const { edition } = list();
  act(list().reloadCovered);
  expect([rows(), list().waiting]).toEqual([['a', 'b', 'c', 'd'], 'question']);
  // Both pages have to arrive before either shows. The first must not call itself the last, or the
  // second would be left out.
  if (fixedLimit) {
    await answer(['A', 'B'], false, 2);
    await answer(['C', 'D'], true, 3);
  } else await answer(['A', 'B', 'C', 'D'], true);
  expect(asked.slice(2).map(({ question: { page, limit } }) => [page, limit])).toEqual(pages);
  // The edition rises only with the first rows of a question, so a reload leaves it alone.
  expect([rows(), list().edition]).toEqual([['A', 'B', 'C', 'D'], edition]);
});

test.each([[['b']], [[]]])(
  'an edited row goes until the new ones have come; should they fail, the others %j do not pass for the whole list',
  async (others) => {
    const { list, answer, fail } = open();
    await answer(['a', ...others], true);
    act(() => list().renew((name) => name === 'a'));
    // With no other row left the list counts as waiting, which keeps the empty text away.
    expect([rows(), screen.queryByText('None yet')]).toEqual([others, null]);
    await fail();
    expect(rows()).toEqual([]);
    fireEvent.click(screen.getByTestId('tryAgain'));
    expect(screen.queryByText('None yet')).toBeNull();
    await answer(['a, edited', ...others], true);
    expect(rows()).toEqual(['a, edited', ...others]);
  },
);

test('no record is skipped after a row was removed in place', async () => {
  const { asked, list, answer } = open();
  await answer(['a', 'b']);
  act(list().next);
  await answer(['c', 'd']);
  act(() => list().changeRows((names) => names.filter((name) => name !== 'a')));
  act(list().next);
  // Without a, the server's pages are b, c and d, e. One removed row takes the list one page back,
  // from 2 to 1, and d, which it holds already, is cut from the answer.
  expect(asked[2]?.question.page).toBe(1);
  await answer(['d', 'e']);
  expect(list().rows).toEqual(['b', 'c', 'd', 'e']);

  act(list().next);
  // This row goes while page 2 is under way, so the request has not made up for it and f must not
  // be cut. The removal counts for the page after.
  act(() => list().changeRows((names) => names.slice(1)));
  await answer(['f', 'g']);
  expect(list().rows).toEqual(['c', 'd', 'e', 'f', 'g']);
});

test('the plain list lies under its name, other questions under keys of their own, later pages under none', () => {
  const plain = { sort: 'name' };
  // An empty search, the first page and the limit leave no trace in the key. Page 1 is the first
  // here, but a later one below, where pages count from 0.
  expect(cacheKey('getNames', { search: '', sort: 'name', page: 1, limit: 20 }, { firstPage: 1, plain })).toBe('getNames');
  expect(cacheKey('getNames', { search: 'a', sort: 'date' })).toBe(cacheKey('getNames', { sort: 'date', search: 'a', page: 0 }));
  expect(cacheKey('getNames', { search: 'a' })).not.toBe(cacheKey('getNames', { search: 'b' }));
  expect(cacheKey('getNames', { page: 1 })).toBeUndefined();
});
