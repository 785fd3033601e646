import type { TokenAnswer } from '@/core/session/records';
import { getUserDetails, PreferenceKeys, saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { settings } from '@/core/settings';
import { preferences } from '@/platform/preferences';
import { type Answer, createHttpClient, type HttpClient, HttpFailure, type SentRequest, transmit } from './HttpClient';
import { requestHeaderForGET } from './requests';

export type { HttpClient, RequestConfig } from './HttpClient';

/** Where new tokens come from. A refusal there is the end of the session. */
export const tokenRenewal = 'auth/getrefreshtoken';

/** Holds the one HTTP client, and renews the tokens when a server refuses the id token. */
export class HttpClientManager {
  private static instance?: HttpClientManager;
  private readonly httpClientInstance = createHttpClient((request) => this.request(request));
  /** The renewal under way, shared by all who wait for it. */
  private refreshing?: Promise<TokenAnswer>;
  /** From the end of a renewal, whatever came of it, until the next successful answer. */
  private isRefreshed = false;
  /** Requests that may have changed something on a server, whatever became of them. */
  changesSent = 0;

  static getInstance(): HttpClientManager {
    HttpClientManager.instance ??= new HttpClientManager();
    return HttpClientManager.instance;
  }

  getHttpClientInstance(): HttpClient {
    return this.httpClientInstance;
  }

  /** Renews the tokens, then sends the given request again; without one it answers the new tokens. */
  async refreshToken(refused: SentRequest | null): Promise<unknown> {
    this.refreshing ??= this.renew().finally(() => {
      this.refreshing = undefined;
      this.isRefreshed = true;
    });
    const answer = await this.refreshing;
    return refused ? sendAgain(refused) : answer;
  }

  private async request<Data>(request: SentRequest): Promise<Answer<Data>> {
    const session = TokenManager.shared();
    const token = request.headers['x-access-token'];
    if (request.method !== 'GET') this.changesSent += 1;
    try {
      const answer = await transmit<Data>(request);
      this.isRefreshed = false;
      return answer;
    } catch (failure) {
      if (!(failure instanceof HttpFailure) || failure.response?.status !== 401) throw failure;
      // Whoever signed out or changed the organisation meanwhile must not be signed out by the refusal, nor the request be repeated in their name.
      if (!session.isForSession(token)) throw new HttpFailure(request);
      if (!session.getRefreshToken()) throw failure;
      const renewed = this.isRefreshed && !this.refreshing && token !== session.getToken();
      return (renewed ? sendAgain(request) : this.refreshToken(request)) as Promise<Answer<Data>>;
    }
  }

  private async renew(): Promise<TokenAnswer> {
    const session = TokenManager.shared();
    const token = session.getToken();
    const data = { refreshToken: session.getRefreshToken(), userName: await getUserName(), tenantId: session.getIdTokenDecoded().tenantId };
    const request = { method: 'POST', baseURL: settings.ERP_URL, url: tokenRenewal, headers: requestHeaderForGET(), data };
    const answer = await transmit<TokenAnswer>(request).catch(({ response }: HttpFailure) => {
      // One that comes after the next sign-in would end that session.
      throw new HttpFailure(request, response && session.getToken() === token ? asRefusal(response) : undefined);
    });
    // An answer without tokens would end the session; one that comes after a sign-out would bring it back.
    if (!answer.data?.idToken || session.getToken() !== token) throw new HttpFailure(request);
    void saveTokens(answer.data);
    return answer.data;
  }
}

/**
 * A refused renewal is the end of the session, whatever its status: whoever was removed from the organisation would
 * otherwise be refused for good. A web page in place of JSON comes from something in between, and is no answer.
 */
function asRefusal(response: Answer): Answer | undefined {
  const { status, data } = response;
  if (data === undefined) return undefined;
  return status < 500 && status !== 408 && status !== 429 ? { status: 401, data } : response;
}

async function getUserName() {
  const { email, contact } = await getUserDetails();
  return email || contact || (await preferences.get(PreferenceKeys.USER_MOBILE_NUMBER));
}

function sendAgain(request: SentRequest) {
  return transmit({ ...request, headers: { ...request.headers, 'x-access-token': requestHeaderForGET()['x-access-token'] } });
}
