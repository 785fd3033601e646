/** A request as it arrived. `path` lies below the API's address and has its query; `body` is parsed. */
export interface SeenRequest {
  method: string;
  path: string;
  token: string | undefined;
  body: unknown;
}

/**
 * Names requests: "GET v1/users/roles", or the path alone for any method, or only the path's last parts ("users/roles").
 * A query counts only when it is given; a pattern is tried on "GET v1/users/?limit=1000".
 */
export type RequestName = string | RegExp;

/** Status and body; or no answer at all, as when the connection breaks: before the request is carried out, or after it (`'lost'`). */
export type PlannedAnswer = { status: number; body?: unknown } | 'none' | 'lost';

/** What goes wrong on purpose: answers replaced or held back, and the log of what was asked. */
export class Failures {
  readonly seen: SeenRequest[] = [];
  private readonly planned: { request: RequestName; answer: PlannedAnswer; times: number }[] = [];
  private readonly holds: { request: RequestName; waiting: boolean; arrive(): void; released: Promise<void>; release(): void }[] = [];

  failNext(request: RequestName, answer: PlannedAnswer, times = 1) {
    this.planned.push({ request, answer, times });
  }

  /** The next such request is carried out, but its answer waits for `release`. */
  holdNext(request: RequestName) {
    const { promise: released, resolve: release } = withResolvers();
    const { promise: arrived, resolve: arrive } = withResolvers();
    this.holds.push({ request, waiting: true, arrive, released, release });
    return { arrived, release };
  }

  sent(request: RequestName) {
    return this.seen.filter((seen) => isCalled(request, seen));
  }

  answerFor(request: SeenRequest): PlannedAnswer | undefined {
    const plan = this.planned.find(({ request: name, times }) => times > 0 && isCalled(name, request));
    if (plan) plan.times -= 1;
    return plan?.answer;
  }

  holdFor(request: SeenRequest): Promise<void> | undefined {
    const hold = this.holds.find(({ request: name, waiting }) => waiting && isCalled(name, request));
    if (!hold) return undefined;
    hold.waiting = false;
    hold.arrive();
    return hold.released;
  }

  releaseAll() {
    for (const { release } of this.holds) release();
  }
}

function isCalled(name: RequestName, { method, path }: SeenRequest) {
  if (name instanceof RegExp) return name.test(`${method} ${path}`);
  const [, wantedMethod, wanted = ''] = name.match(/^(?:([A-Z]+) )?\/?(.*)$/) ?? [];
  if (wantedMethod && wantedMethod !== method) return false;
  const [place = '', query] = path.split('?');
  const [wantedPlace = '', wantedQuery] = wanted.split('?');
  const ends = (text: string) => `/${text.replace(/\/$/, '')}`;
  return ends(place).endsWith(ends(wantedPlace)) && (wantedQuery === undefined || wantedQuery === query);
}

function withResolvers() {
  let resolve = () => {};
  const promise = new Promise<void>((done) => {
    resolve = done;
  });
  return { promise, resolve };
}
