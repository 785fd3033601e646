import { send } from '@/platform/http';

export interface RequestConfig {
  baseURL: string;
  headers: Record<string, string>;
  params?: Record<string, unknown>;
  data?: unknown;
  /** Rewrites the answer's text, for what would not survive being parsed as it is. */
  beforeParsing?(text: string): string;
}

export interface Answer<Data = unknown> {
  status: number;
  data: Data;
}

type Ask = <Data>(url: string, config: RequestConfig) => Promise<Answer<Data>>;
type Tell = <Data>(url: string, body: unknown, config: RequestConfig) => Promise<Answer<Data>>;

/** Each request ends in an answer with a status from 200 to 299, or fails with an `HttpFailure`. */
export interface HttpClient {
  get: Ask;
  /** A body goes into the configuration's `data`. */
  delete: Ask;
  post: Tell;
  put: Tell;
  patch: Tell;
}

export interface SentRequest extends RequestConfig {
  method: string;
  url: string;
}

export class HttpFailure extends Error {
  /** `response` is missing when the server gave no answer that can be used. */
  constructor(
    readonly config: SentRequest,
    readonly response?: Answer,
  ) {
    super(`${config.method} failed`);
  }
}

export function createHttpClient(transmit: <Data>(request: SentRequest) => Promise<Answer<Data>>): HttpClient {
  const ask =
    (method: string): Ask =>
    (url, config) =>
      transmit({ ...config, method, url });
  const tell =
    (method: string): Tell =>
    (url, data, config) =>
      transmit({ ...config, method, url, data });
  return { get: ask('GET'), delete: ask('DELETE'), post: tell('POST'), put: tell('PUT'), patch: tell('PATCH') };
}

export async function transmit<Data>(request: SentRequest): Promise<Answer<Data>> {
  const { method, data, headers } = request;
  const form = data instanceof FormData;
  const sent = Object.entries(headers).filter(([name, value]) => value && !(form && name === 'Content-Type')); // the platform names a form's type itself, with its boundary
  const body = form || typeof data === 'string' ? data : JSON.stringify(data);
  const answer = await send({ method, url: addressOf(request), headers: Object.fromEntries(sent), body, timeout: 60_000 }).catch(() => {
    throw new HttpFailure(request);
  });
  const response = { status: answer.status, data: read(request.beforeParsing?.(answer.body) ?? answer.body) as Data };
  if (answer.status < 200 || answer.status > 299) throw new HttpFailure(request, response);
  if (response.data === undefined) throw new HttpFailure(request);
  return response;
}

/** One slash between the base and a path, encoded parameters, absent ones left out. */
function addressOf({ baseURL, url, params = {} }: SentRequest) {
  const address = url ? `${baseURL.replace(/\/+$/, '')}/${url.replace(/^\/+/, '')}` : baseURL;
  const query = Object.entries(params)
    .filter(([, value]) => value != null)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address;
}

/** Undefined for what isn't an answer of the suite's, such as the sign-in page of a hotel's network. */
function read(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    return /^\s*[<{[]/.test(body) ? undefined : body;
  }
}
