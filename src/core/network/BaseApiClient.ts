import { CacheManager } from '@/core/cache/CacheManager';
import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { getErrorResponse, parseHttpError } from '@/core/errors/httpErrors';
import { fileNameFor } from '@/core/files/fileNames';
import { strings } from '@/core/localisation/strings';
import { outlasting } from '@/core/session/leftovers';
import { TokenManager } from '@/core/session/TokenManager';
import { settings } from '@/core/settings';
import { files } from '@/platform/files';
import { multipart } from '@/platform/multipart';
import { type Answer, HttpFailure, type RequestConfig } from './HttpClient';
import { HttpClientManager, tokenRenewal } from './HttpClientManager';
import { isInternetAvailable, isOwnServer, requestHeaderForGET } from './requests';
import { answered, type Failure, failed, noneIfMissing, type Result } from './result';

export interface RequestOptions {
  /** In place of the client's own base address. */
  base?: string;
  /** Sends the request to the organisation's country: its prefix follows the client's path. */
  countryPrefix?: boolean;
  /** The field of the body that is the answer, where it isn't the whole. */
  field?: string;
  /** The cache key of the answer. Leave it out for later pages of a list. */
  cacheAs?: string;
  /** What is cached of the answer, where it isn't the answer as it is. */
  cacheForm?(answer: never): unknown;
  /** Whether this answer is one to keep, where only the answer can tell. */
  cacheIf?: (answer: unknown) => boolean;
  /** `null` is an answer too: nobody reads it, or it means "nothing". So it is for a deletion, unless that says `false`. */
  mayBeEmpty?: boolean;
  /** The answer is an array. Anything else is a failure. */
  list?: true;
  /** An answer without this field is a failure, whatever its status. */
  needs?: string;
  /** A 401 is then a refusal like any other. */
  endsSession?: false;
  /** Is also sent while the device believes to have no connection: it may be wrong, and this is worth the try. */
  always?: true;
  /** A body with the code 404, also that of a refusal, is then the answer: nothing is known of what was asked for. */
  answersNotFound?: true;
  /** A deletion that is answered with 404 is refused like any other: somebody goes by its answer. */
  refusesMissing?: true;
  /** Changes nothing, although it isn't a GET. So nothing may have been done when no answer comes. */
  looksUp?: true;
  /** What to say when the server refuses with one of these statuses, whatever it says itself. */
  messages?: Record<number, string>;
  /** A password in the body that the user must not learn. It proves nothing, and is blanked out where a refusal repeats it. */
  secret?: string;
}

/** For a request whose caller says what is kept of the answer. */
export type Caching = Pick<RequestOptions, 'cacheAs' | 'cacheForm'>;

/** What the API clients build on: a request is one line, checks the connection first and never throws. */
export class BaseApiClient {
  cacheManager = CacheManager.shared();
  instance = HttpClientManager.getInstance().getHttpClientInstance();
  /**
   * Whether the requests carry passwords or one-time codes. A refusal may repeat these, so it isn't logged; and a 401
   * that comes again with a new token refuses them, not the session.
   */
  protected readonly carriesProof: boolean = false;
  /** Whether the service refuses in plain text, which is then the message. Of other services such a body is a proxy's page. */
  protected readonly refusesInText: boolean = false;
  private keptToken?: string | null;

  getApiVersion() {
    return 'v1/';
  }

  getBaseUrl() {
    return settings.ERP_URL;
  }

  getPath() {
    return '';
  }

  getFullBaseUrl() {
    return this.getBaseUrl() + this.getApiVersion() + this.getPath();
  }

  getRequestConfig(): RequestConfig {
    return { headers: requestHeaderForGET(), baseURL: this.getFullBaseUrl() };
  }

  /** For what goes on after its screen has closed: the requests stay with the user and organisation of now, whoever is there by then. */
  keepSession(): this {
    this.keptToken = TokenManager.shared().getToken();
    return this;
  }

  get<Data>(path: string, options?: RequestOptions) {
    return this.request<Data>((config) => this.instance.get(path, config), { ...options, looksUp: true });
  }

  /** Asks the client's own path, with no slash before the query. */
  getByQuery<Data>(query: string, options?: RequestOptions) {
    return this.get<Data>('', { ...options, base: this.getFullBaseUrl() + query });
  }

  post<Data>(path: string, body?: unknown, options?: RequestOptions) {
    return this.request<Data>((config) => this.instance.post(path, body, config), options);
  }

  put<Data>(path: string, body?: unknown, options?: RequestOptions) {
    return this.request<Data>((config) => this.instance.put(path, body, config), options);
  }

  patch<Data>(path: string, body?: unknown, options?: RequestOptions) {
    return this.request<Data>((config) => this.instance.patch(path, body, config), options);
  }

  /** What has gone already, perhaps by an earlier try, is as the user wants it. */
  async remove<Data>(path: string, body?: unknown, options?: RequestOptions): Promise<Result<Data>> {
    const answer = await this.request<Data>((config) => this.instance.delete(path, { ...config, data: body }), { mayBeEmpty: true, ...options });
    return options?.refusesMissing ? answer : noneIfMissing(answer, null as Data);
  }

  /** Sends a form; a part `{ uri, name, type }` is a file of the device. */
  upload<Data>(path: string, parts: Record<string, unknown>, options?: RequestOptions) {
    const addresses = Object.values(parts).flatMap((part) => (part as { uri?: string } | undefined)?.uri ?? []);
    return outlasting(addresses, () => this.request<Data>(async (config) => this.instance.post(path, await multipart(parts), config), options));
  }

  /**
   * Keeps what the address answers on the device, and answers where. A body is posted. The id token goes to the suite's own servers only.
   * `keptAs` is the type of a file that the user finds among their downloads.
   */
  async download(url: string, fileName: string, body?: object, { accept, keptAs }: { accept?: string; keptAs?: string } = {}): Promise<Result<string>> {
    if (!isInternetAvailable()) return offline();
    const fetchFile = () => {
      const { 'x-access-token': token, 'Content-Type': type } = requestHeaderForGET();
      const headers = { ...(isOwnServer(url) && { 'x-access-token': token }), ...(body && { 'Content-Type': type }), ...(accept && { Accept: accept }) };
      const name = fileNameFor(fileName);
      return keptAs ? files.downloadForUser(url, name, headers, keptAs) : files.download(url, name, headers, body && JSON.stringify(body));
    };
    try {
      const address = await fetchFile().catch(async (failure) => {
        if (!isOwnServer(url) || !/\b401\b/.test(failure?.message)) throw failure;
        await HttpClientManager.getInstance().refreshToken(null);
        return fetchFile();
      });
      return answered(address);
    } catch (failure) {
      return parseHttpError(failure instanceof HttpFailure ? failure.response : undefined);
    }
  }

  private async request<Data>(send: (config: RequestConfig) => Promise<Answer>, options: RequestOptions = {}): Promise<Result<Data>> {
    if (!options.always && !isInternetAvailable()) return offline();
    const session = TokenManager.shared();
    const config = this.getRequestConfig();
    if (options.base !== undefined) config.baseURL = options.base;
    if (this.keptToken && !session.isForSession(this.keptToken)) config.headers['x-access-token'] = this.keptToken;
    if (options.countryPrefix) config.baseURL += session.getPrefixUsingIdToken();
    try {
      const { status, data: body } = await send(config);
      const data = (options.field ? (body as Record<string, unknown> | null)?.[options.field] : body) as Data;
      const failure = isNotFound(body, options) ? undefined : failureIn(body);
      if (!isUsable(body, data, options) || (options.looksUp && failure)) return inDoubt(withStatus(parseHttpError(), failure ?? status), options);
      const cacheAs = options.cacheIf?.(data) === false ? undefined : options.cacheAs;
      // An answer can outlast its session, and the next user must not find it.
      if (cacheAs && session.isForSession(config.headers['x-access-token']))
        this.cacheManager.set(cacheAs, JSON.stringify(options.cacheForm?.(data as never) ?? data ?? null));
      return answered(data);
    } catch (failure) {
      const { response, config: sent } = failure instanceof HttpFailure ? failure : {};
      // What was refused for its old token has changed nothing, however the renewal ended.
      const asked: RequestOptions = sent?.url === tokenRenewal ? { ...options, looksUp: true } : options;
      if (sent && response && !isGatewaysPage(response)) return this.refused(sent.url, response, asked);
      if (options.always && !isInternetAvailable()) return offline();
      return asked.looksUp ? parseHttpError() : inDoubt(failed(getFallbackErrorMessageByCode(-1, undefined, strings('no_answer_came'))), options);
    }
  }

  private refused<Data>(path: string, response: Answer, options: RequestOptions): Result<Data> {
    const result = this.readRefusal<Data>(path, response, options);
    if (result.success) return result;
    withStatus(result, response.status);
    // With a 500 the server says itself that it has failed; the others come from what stands in front of it.
    return response.status > 500 || response.status === 408 ? inDoubt(result, options) : result;
  }

  private readRefusal<Data>(path: string, response: Answer, options: RequestOptions): Result<Data> {
    const refusal = blanked(response, options.secret);
    const answer = worded(this.refusesInText ? withTextAsMessage(refusal) : refusal, options.messages);
    if (isNotFound(answer.data, options)) return answered(answer.data as Data);
    const refusesProof = this.carriesProof && !options.secret && path !== tokenRenewal;
    if (options.endsSession === false || refusesProof) return getErrorResponse(JSON.stringify(answer.data), !this.carriesProof);
    return parseHttpError(answer);
  }
}

const isNotFound = (body: unknown, { answersNotFound }: RequestOptions) => !!answersNotFound && (body as { code?: number } | null)?.code === 404;

function isUsable(body: unknown, data: unknown, { mayBeEmpty, list, needs }: RequestOptions) {
  if (needs) return !!(data as Record<string, unknown> | null)?.[needs];
  if (list) return Array.isArray(data) || (!!mayBeEmpty && !data);
  return body !== null || !!mayBeEmpty;
}

function worded(answer: Answer, messages: RequestOptions['messages'] = {}): Answer {
  const message = messages[answer.status];
  return message ? { status: answer.status, data: { status: answer.status, message } } : answer;
}

function withTextAsMessage(answer: Answer): Answer {
  return typeof answer.data === 'string' ? { ...answer, data: { message: answer.data } } : answer;
}

function blanked(answer: Answer, secret?: string): Answer {
  if (!secret || !answer.data) return answer;
  const text = JSON.stringify(answer.data, (_, value) => (typeof value === 'string' ? value.replaceAll(secret, '***') : value));
  return { ...answer, data: JSON.parse(text) };
}

/** A gateway in between has lost the server, or waited too long for it. */
const isGatewaysPage = ({ status, data }: Answer) => status >= 502 && status <= 504 && data === undefined;

/** Some services tell of a failure within a success. The code of a record is a text. */
function failureIn(body: unknown) {
  const { status, code } = (body ?? {}) as Record<string, unknown>;
  return [status, code].find((told): told is number => typeof told === 'number' && told >= 400 && told < 600);
}

function withStatus(failure: Failure, status: number): Failure {
  failure.error.status = status;
  return failure;
}

function inDoubt(failure: Failure, { looksUp }: RequestOptions): Failure {
  if (!looksUp) failure.error.mayBeDone = true;
  return failure;
}

function offline(): Failure {
  return failed(getFallbackErrorMessageByCode(NETWORK_NOT_AVAILABLE));
}
