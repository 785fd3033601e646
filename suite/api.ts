import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { type Context, Hono } from 'hono';
import type { Engines } from './engines/engines';
import { Refusal } from './engines/refusal';
import type { Caller } from './engines/session';

export interface SentFile {
  name: string;
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

export type ApiContext = Context<{ Bindings: HttpBindings; Variables: { body: unknown; caller: Caller } }>;
export type Api = Hono<{ Bindings: HttpBindings; Variables: { body: unknown; caller: Caller } }>;

/** Answers the requests of one feature from the engines. */
export type Service = (api: Api, engines: Engines) => void;

/** The request's body: a JSON value, or the parts of a form. */
export function bodyOf<Body = Record<string, unknown>>(c: ApiContext): Body {
  return (c.var.body ?? {}) as Body;
}

const withoutToken = /^\/api\/(auth\/|v1\/iam\/auth\/(?!logout))/;

export function createApi(engines: Engines, services: Service[]): Api {
  const { failures, sessions } = engines;
  const api: Api = new Hono();

  api.use(async (c, next) => {
    const url = new URL(c.req.url);
    const token = c.req.header('x-access-token');
    const body = await readBody(c as ApiContext);
    const request = { method: c.req.method, path: url.pathname.replace('/api/', '') + url.search, token, body };
    failures.seen.push(request);
    const held = failures.holdFor(request);

    const planned = failures.answerFor(request);
    if (planned) {
      await held;
      if (planned !== 'none')
        return typeof planned.body === 'string' ? c.html(planned.body, planned.status as 200) : c.json(planned.body ?? null, planned.status as 200);
      c.env.outgoing.destroy();
      return RESPONSE_ALREADY_SENT;
    }

    const caller = sessions.holderOf(token);
    if (!caller && !withoutToken.test(c.req.path)) throw new Refusal(401, 'Your session has ended. Please sign in again.');
    if (caller) c.set('caller', caller);
    c.set('body', body);
    await next();
    await held;
  });

  for (const service of services) service(api, engines);
  return api;
}

/** Country segments ("/in" … "/uk") change no answer, and a "/" before the query means nothing. */
export function routedPath(request: Request) {
  const { pathname } = new URL(request.url);
  if (!pathname.startsWith('/api/')) return pathname;
  return pathname.replace(/(?<!\/registered|\/state)\/(in|us|id|ae|my|ph|sg|ca|au|nz|uk)(?=\/|$)/, '').replace(/(?<=.)\/$/, '');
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
