/*
 * Builds the Hono app that answers the API. A request first has its body read and logged and may
 * meet a planned failure, then its token is turned into a caller, then it passes through
 * keepPromises, and only then does it reach the services' routes. Body and caller travel between
 * these steps as context variables, so the order of registration in createApi matters.
 */
import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { type Context, Hono, type MiddlewareHandler } from 'hono';
import type { Engines } from './engines/engines';
import type { Failures } from './engines/failures';
import type { SentFile } from './engines/files';
import { withTaxRules } from './engines/organisations';
import { Refusal } from './engines/refusal';
import type { Caller } from './engines/session';
import { keepPromises } from './leastServers';

interface Environment {
  Bindings: HttpBindings;
  /**
   * The caller is set only when the token belongs to a session, so a route that is open without a
   * token may find none.
   */
  Variables: { body: unknown; caller: Caller };
}

export type Api = Hono<Environment>;
export type ApiContext = Context<Environment>;

/** Answers the requests of one feature from the engines. */
export type Service = (api: Api, engines: Engines) => void;

/** The request's body: a JSON value, or the parts of a form. */
export function bodyOf<Body = Record<string, unknown>>(c: ApiContext): Body {
  // Covers a missing body and a JSON null alike. The cast checks nothing: a text that was no JSON
  // is still a string here.
  return (c.var.body ?? {}) as Body;
}

/**
 * The lookahead keeps logout behind a token: "/api/v1/iam/auth/login" passes without one,
 * "/api/v1/iam/auth/logout" does not.
 */
const withoutToken = /^\/api\/(auth\/|v1\/iam\/auth\/(?!logout))/;

export function createApi(engines: Engines, services: Service[]): Api {
  const api: Api = new Hono();
  // Stands first so that requests refused for their token are logged too.
  api.use(withFailures(engines.failures));
  api.use(async (c, next) => {
    const caller = engines.sessions.holderOf(c.req.header('x-access-token'));
    if (caller) c.set('caller', caller);
    else if (!withoutToken.test(c.req.path)) throw new Refusal(401, 'Your session has ended. Please sign in again.');
    await next();
  });
  api.use((c, next) => keepPromises(engines, c, next));
  for (const service of services) service(api, engines);
  return api;
}

/** Reads and logs the request, and lets go wrong what shall go wrong. */
export function withFailures(failures: Failures): MiddlewareHandler<Environment> {
  return async (c, next) => {
    const url = new URL(c.req.url);
    const body = await readBody(c);
    const request = { method: c.req.method, path: url.pathname.replace(/^\/(api\/)?/, '') + url.search, token: c.req.header('x-access-token'), body };
    failures.seen.push(request);
    c.set('body', body);
    // Both are asked before the service runs, but the hold is awaited after it: the work is done
    // while its answer waits.
    const held = failures.holdFor(request);
    const planned = failures.answerFor(request);
    // A "lost" answer still lets the service do its work; any other planned one keeps the request
    // from it.
    if (!planned || planned === 'lost') await next();
    await held;
    if (!planned) return;
    if (typeof planned === 'object')
      return typeof planned.body === 'string' ? c.html(planned.body, planned.status as 200) : c.json(planned.body ?? null, planned.status as 200);
    // Browsers send a request anew, without a word to the app, unless an answer had begun.
    c.env.outgoing.writeHead(200, { 'Content-Length': 1 }).flushHeaders();
    // One byte was promised and none is sent, so the client sees an answer break off.
    c.env.outgoing.destroy();
    return RESPONSE_ALREADY_SENT;
  };
}

/**
 * The lookahead wants a whole segment, so "/in" is not found in "/invoices"; the lookbehind spares
 * a country that follows "/registered" or "/state".
 */
const countrySegment = new RegExp(`(?<!/registered|/state)/(${withTaxRules.join('|').toLowerCase()})(?=/|$)`);

/** Country segments ("/in" … "/uk") change no answer, and a "/" before the query means nothing. */
export function routedPath(request: Request) {
  const { pathname } = new URL(request.url);
  if (!pathname.startsWith('/api/')) return pathname;
  // "/api/v1/taxes/in/" loses "/in" first and the last slash after it, which leaves
  // "/api/v1/taxes".
  return pathname.replace(countrySegment, '').replace(/(?<=.)\/$/, '');
}

async function readBody(c: ApiContext): Promise<unknown> {
  if (c.req.header('content-type')?.startsWith('multipart/form-data')) {
    const parts = Object.entries(await c.req.parseBody());
    return Object.fromEntries(await Promise.all(parts.map(async ([name, part]) => [name, typeof part === 'object' ? await readFile(part as File) : part])));
  }
  const text = await c.req.text();
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return text;
  }
}

async function readFile(part: File): Promise<SentFile> {
  return { name: part.name, type: part.type, bytes: new Uint8Array(await part.arrayBuffer()) };
}
