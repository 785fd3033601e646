/*
 * Checks the order in which `Newest`, `PagedList` and `readPages` send requests, and what they
 * show when answers come late, in another order or not at all. Each test gets a scripted server
 * from `conversation`, whose requests stay open until the test answers or refuses them by their
 * place in `requests`. Sending a request too many or too few therefore shifts the places that
 * later lines rely on. What reaches the screen is gathered in `shown`, and failures that are told
 * leave their retry in `retries`.
 */
import { describe, expect, it, test } from 'vitest';
import { BaseException } from '@/core/errors/BaseException';
import type { Result } from '@/core/network/result';
import { Newest } from './Newest';
import { type Page, PagedList, type PageQuery } from './PagedList';
import { readPages } from './readPages';

/**
 * A timer fires only after the promise callbacks already waiting, so code that awaits an answer
 * has dealt with it before the test goes on.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** A server that answers when the test says so, and what the screen was told. */
function conversation<Question, Answer>() {
  // In the order of sending. `answer` and `refuse` settle the same promise, so only the first call
  // for a request counts; `cached` can be called at any time, even after the answer.
  const requests: { question: Question; cached(answer: Answer): void; answer(data: Answer): Promise<unknown>; refuse(status?: number): Promise<unknown> }[] =
    [];
  const retries: (() => void)[] = [];
  return {
    requests,
    retries,
    load: (question: Question, cached: (answer: Answer) => void) =>
      new Promise<Result<Answer>>((resolve) => {
        requests.push({
          question,
          cached,
          answer(data) {
            resolve({ success: true, data, error: null });
            return settled();
          },
          refuse(status = 500) {
            // `status` is also set on the error itself, so that code under test can tell a 400 or
            // 404 from the default 500.
            resolve({ success: false, data: null, error: Object.assign(new BaseException(status, 'Error', 'Try again'), { status }) });
            return settled();
          },
        });
      }),
    // Keeps the retry instead of calling it. An empty `retries` therefore proves that no failure
    // was told.
    fail: (_: BaseException, retry: () => void) => void retries.push(retry),
  };
}

describe('Newest', () => {
  function start() {
    const server = conversation<string, string>();
    const shown: string[] = [];
    return { ...server, shown, newest: new Newest<string, string>(server.load, (answer) => shown.push(answer), server.fail) };
  }

  it('drops answers, cached copies and failures of older questions', async () => {
    const { newest, requests, shown, retries } = start();
    newest.ask('a');
    newest.ask('b');
    newest.ask('c');
    // The newest question is answered first, so everything that follows comes from questions
    // already replaced.
    await requests[2]?.answer('C');
    await requests[0]?.answer('A');
    await requests[1]?.refuse();
    requests[0]?.cached('old A');
    expect(shown).toEqual(['C']);
    expect(retries).toEqual([]);
  });

  it('shows a cached copy before the answer or after a failure, never after an answer', async () => {
    const { newest, requests, shown } = start();
    newest.ask('a');
    requests[0]?.cached('copy');
    await requests[0]?.answer('A');
    requests[0]?.cached('copy');
    // Sends 'a' again as request 1. Its copy is held back because 'A' is already on view.
    newest.reload();
    requests[1]?.cached('copy');
    expect(shown).toEqual(['copy', 'A']);

    // A new question has no answer yet, so its copy may still be shown, even after the refusal.
    newest.ask('offline');
    await requests[2]?.refuse();
    requests[2]?.cached('copy');
    expect(shown).toEqual(['copy', 'A', 'copy']);
  });

  it('repeats the question on retry, unless another has been asked since', async () => {
    const { newest, requests, shown, retries } = start();
    newest.ask('a');
    await requests[0]?.refuse();
    retries[0]?.();
    await requests[1]?.answer('A');
    expect(shown).toEqual(['A']);

    newest.ask('b');
    await requests[2]?.refuse();
    newest.ask('c');
    // This retry belongs to 'b', but 'c' was asked since: a fifth request here would break the
    // expectation below.
    retries[1]?.();
    expect(requests.map(({ question }) => question)).toEqual(['a', 'a', 'b', 'c']);
  });
});

describe('PagedList', () => {
  type Search = { search: string };
  // Consecutive numbers stand for rows, so a gap or a double shows at once: `page(3, 2)` holds 3
  // and 4, and `last` stays false unless given.
  const page = (first: number, count: number, last = false): Page<number> => ({ content: Array.from({ length: count }, (_, place) => first + place), last });

  function start(firstPage: 0 | 1 = 0) {
    const server = conversation<Search & PageQuery, Page<number>>();
    const shown: number[][] = [];
    // Two rows a page keep the sums small: four rows held means that page 2 comes next, counted
    // from 0.
    const list = new PagedList<number, Search>(server.load, (rows) => shown.push(rows), server.fail, { firstPage, limit: 2 });
    return { ...server, shown, list, asked: () => server.requests.map(({ question }) => [question.page, question.limit]) };
  }

  it.each([0, 1] as const)('grows page by page from page %i, one request at a time, up to the last', async (first) => {
    const { list, requests, shown, asked } = start(first);
    // Nothing has been asked yet, so this sends nothing. Nor does the `next` after `ask`, while
    // the first page is under way.
    list.next();
    list.ask({ search: 'x' });
    list.next();
    await requests[0]?.answer(page(1, 2));
    // Two calls in a row give one request, since the second finds the first still open.
    list.next();
    list.next();
    await requests[1]?.answer(page(3, 1, true));
    list.next();
    expect(asked()).toEqual([
      [first, 2],
      [first + 1, 2],
    ]);
    expect(requests[1]?.question.search).toBe('x');
    expect(shown.at(-1)).toEqual([1, 2, 3]);
  });

  it('asks for no more after an empty page, even if the service promises some', async () => {
    const { list, requests } = start();
    list.ask({ search: '' });
    await requests[0]?.answer(page(1, 2));
    list.next();
    // No rows, yet `last` is false: the emptiness alone has to end the list.
    await requests[1]?.answer(page(3, 0));
    list.next();
    expect(requests).toHaveLength(2);
  });

  it('never mixes the rows of two questions', async () => {
    const { list, requests, shown } = start();
    list.ask({ search: 'a' });
    await requests[0]?.answer(page(1, 2));
    list.next();
    list.ask({ search: 'b' });
    await requests[2]?.answer(page(10, 2));
    // Page 1 of 'a' arrives after 'b' has its first rows. Were it taken, 3 and 4 would follow 10
    // and 11.
    await requests[1]?.answer(page(3, 2));
    list.next();
    await requests[3]?.answer(page(12, 1, true));
    expect(shown).toEqual([
      [1, 2],
      [10, 11],
      [10, 11, 12],
    ]);
  });

  it('asks again for a page that failed, on retry or at the next end of the list', async () => {
    const { list, requests, retries, shown, asked } = start();
    list.ask({ search: '' });
    await requests[0]?.refuse();
    // Sends page 0 again, so the retry on the next line finds a request open and adds none.
    list.next();
    retries[0]?.();
    await requests[1]?.answer(page(1, 2));
    list.next();
    await requests[2]?.refuse();
    list.next();
    retries[1]?.();
    await requests[3]?.answer(page(3, 1, true));
    expect(asked().map(([number]) => number)).toEqual([0, 0, 1, 1]);
    expect(shown.at(-1)).toEqual([1, 2, 3]);
  });

  it('reloads all rows it holds at once, without falling back to a cached copy', async () => {
    const { list, requests, shown, asked } = start();
    list.ask({ search: '' });
    requests[0]?.cached(page(90, 2));
    await requests[0]?.answer(page(1, 2));
    list.next();
    await requests[1]?.answer(page(3, 2));
    // Four rows are held, so one request for page 0 with a limit of 4 replaces them together.
    list.reload();
    requests[2]?.cached(page(90, 2));
    await requests[2]?.answer(page(2, 4));
    // Paging goes on in the usual size: 4 rows at 2 a page lead to page 2.
    list.next();
    expect(shown).toEqual([
      [90, 91],
      [1, 2],
      [1, 2, 3, 4],
      [2, 3, 4, 5],
    ]);
    expect(asked().slice(2)).toEqual([
      [0, 4],
      [2, 2],
    ]);
  });

  it.each(['cut', 'refused'])('reloads its pages side by side, without a word, where a large page is %s', async (answer) => {
    const { list, requests, retries, shown, asked } = start();
    list.ask({ search: '' });
    for (const place of [0, 1, 2]) {
      await requests[place]?.answer(page(1 + 2 * place, 2));
      // The third call opens request 3 for page 3, which is never answered. The reload is
      // therefore request 4.
      list.next();
    }
    list.reload();
    // Five rows of the six asked for, without `last`, mean that the service cut the page. A 400
    // leads to the same three small requests.
    await (answer === 'cut' ? requests[4]?.answer(page(1, 5)) : requests[4]?.refuse(400));
    expect(asked().slice(4)).toEqual([
      [0, 6],
      [0, 2],
      [1, 2],
      [2, 2],
    ]);
    await requests[5]?.answer(page(2, 2));
    // The list has become shorter meanwhile.
    await requests[6]?.answer(page(4, 1, true));
    // Page 2 lies beyond the new last page, so its refusal is not told.
    await requests[7]?.refuse(404);
    expect(shown.at(-1)).toEqual([2, 3, 4]);
    expect(list.next()).toBe(false);
    expect(retries).toEqual([]);
  });

  it('searches on in large steps, or several pages at once where a large one is refused', async () => {
    const { list, requests, shown, asked } = start();
    list.ask({ search: '' });
    await requests[0]?.answer(page(1, 2));
    list.finish();
    await requests[1]?.answer(page(1, 500));
    list.finish();
    await requests[2]?.refuse(400);
    // After 500 rows at 2 a page, the next small page is 500 / 2 = 250; five go out together.
    const small = [250, 251, 252, 253, 254].map((place) => [place, 2]);
    expect(asked().slice(1)).toEqual([[0, 500], [1, 500], ...small]);
    await requests[3]?.answer(page(501, 1, true));
    // All are answered before waiting once. They hold no rows, so 500 + 1 = 501 remain.
    for (const request of requests.slice(4)) void request.answer(page(0, 0, true));
    await settled();
    expect(shown.at(-1)).toHaveLength(501);
  });

  it('shows the pages before one that fails beside them, which it then asks for again', async () => {
    const { list, requests, shown, retries, asked } = start();
    list.ask({ search: '' });
    await requests[0]?.answer(page(1, 2));
    list.finish();
    await requests[1]?.refuse(400);
    // Requests 2 to 7 are pages 0 to 5. Page 3 is left out here and refused below, so the rows of
    // pages 4 and 5 must not be shown after the gap.
    for (const place of [0, 1, 2, 4, 5]) await requests[place + 2]?.answer(page(2 * place + 1, 2));
    await requests[5]?.refuse();
    expect([shown.at(-1), retries]).toEqual([[1, 2, 3, 4, 5, 6], []]);
    list.finish();
    expect(asked()[8]).toEqual([3, 2]);
  });

  it('searches on in large steps also after somebody has scrolled past one', async () => {
    const { list, requests, asked } = start();
    list.ask({ search: '' });
    await requests[0]?.answer(page(1, 2));
    list.finish();
    await requests[1]?.answer(page(1, 500));
    list.next();
    await requests[2]?.answer(page(501, 2));
    list.finish();
    // 502 rows are no whole number of large pages, so both are read again from page 0.
    expect(asked().slice(3)).toEqual([
      [0, 500],
      [1, 500],
    ]);
  });

  it('reads the pages of services with a form of their own', async () => {
    type People = { users: string[]; totalPage: number };
    const { load, fail, requests } = conversation<PageQuery, People>();
    let shown: string[] = [];
    const list = new PagedList<string, object, People>(
      load,
      (rows) => {
        shown = rows;
      },
      fail,
      { firstPage: 1, read: ({ users, totalPage }, { page }) => ({ rows: users, last: page >= totalPage }) },
    );
    list.ask({});
    await requests[0]?.answer({ users: ['Asha'], totalPage: 2 });
    list.next();
    await requests[1]?.answer({ users: ['Ben'], totalPage: 2 });
    list.next();
    expect(shown).toEqual(['Asha', 'Ben']);
    expect(requests).toHaveLength(2);
  });
});

test('of a whole list the first page is asked for alone, the others side by side', async () => {
  const { load, requests } = conversation<number, number[]>();
  const rows: number[] = [];
  const end = readPages(
    (page) => load(page, () => {}),
    (page) => rows.push(...page) === 7,
  );
  await requests[0]?.answer([0]);
  // Answered from page 5 down to page 1, yet the rows must come out in page order.
  for (let place = 5; place > 0; place--) await requests[place]?.answer([place]);
  await requests[6]?.answer([6]);
  expect(requests.map(({ question }) => question)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  // Pages 7 to 10 went out together with page 6. Their failures come after the last page and so do
  // not count: `end` gives undefined.
  for (const request of requests.slice(7)) await request.refuse();
  expect([await end, rows]).toEqual([undefined, [0, 1, 2, 3, 4, 5, 6]]);
});
