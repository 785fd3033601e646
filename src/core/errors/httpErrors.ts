import { raise } from '@/core/events';
import { strings } from '@/core/localisation/strings';
import { type Failure, failed } from '@/core/network/result';
import { TokenManager } from '@/core/session/TokenManager';
import { BaseException, getFallbackErrorMessageByCode } from './BaseException';

/**
 * The failure that a refused request ends in. A 401 that comes this far, past the renewal of the tokens, ends the
 * session; while nobody is signed in it is a refusal like any other, such as a wrong password.
 */
export function parseHttpError(answer?: { status: number; data: unknown }): Failure {
  if (!answer) return failed(getFallbackErrorMessageByCode(-1));
  if (answer.status !== 401 || !TokenManager.shared().getRefreshToken()) return getErrorResponse(JSON.stringify(answer.data));
  const error = getFallbackErrorMessageByCode(401);
  raise('Logout401', error);
  return failed(error);
}

/** Reads the body of a refusal, whatever it holds. The server's own message counts most. */
export function getErrorResponse(body: string | undefined, log = true): Failure {
  if (__DEV__ && log) console.debug('API Error', body);
  const fields = read(body);
  const code = [fields.status, fields.code, fields.errorCode].find(Boolean) ?? -1;
  const message = [fields.message, fields.debugMessage, fields.errorMessage].find((text) => text && typeof text === 'string');
  return failed(message ? new BaseException(code as number, strings('Error'), message as string) : getFallbackErrorMessageByCode(code as number));
}

function read(body: string | undefined): Record<string, unknown> {
  try {
    return JSON.parse(body ?? '') ?? {};
  } catch {
    return {};
  }
}
