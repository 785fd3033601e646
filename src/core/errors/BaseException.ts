import { strings, type TextKey } from '@/core/localisation/strings';

/** The device has no connection, so no request was sent. */
export const NETWORK_NOT_AVAILABLE = 5000;
/** The user has refused what the device guards, such as the camera. */
export const PERMISSION_NOT_GRANTED = 5001;

/** A failure as the user sees it, in their language; only a server's own message is translated when it is shown. */
export class BaseException extends Error {
  /** The HTTP status, where the server has answered. `code` may be one that its body names. */
  status?: number;
  /** It was to change something, and nobody has heard whether it did. */
  mayBeDone?: boolean;

  constructor(
    readonly code: number | string,
    readonly title: string,
    message: string,
  ) {
    super(message);
  }
}

const fallbacks: Record<number, [title: TextKey, message: TextKey]> = {
  400: ['bad_request', 'request_amiss'],
  401: ['unauthorised', 'request_amiss'],
  404: ['not_found', 'request_not_found'],
  408: ['request_timeout', 'request_timed_out'],
  [NETWORK_NOT_AVAILABLE]: ['network_error', 'network_not_available'],
  [PERMISSION_NOT_GRANTED]: ['permission_denied', 'permission_in_settings'],
};

/**
 * The server has answered, and there is nothing for this user: it said no, or its answer lacks what was asked for. The other
 * statuses below 500 pass by themselves, or with a new token.
 */
export const isRefusal = (error: BaseException) => isMissing(error) || (!error.mayBeDone && isAnswer(error));

const isAnswer = ({ status = 0 }: BaseException) => status >= 200 && status < 500 && ![401, 408, 429].includes(status);

/** There is none. The body can name a code of its own. */
export const isMissing = ({ code, status }: BaseException) => status === 404 || Number(code) === 404;

/** What to say when the server said nothing. The caller's own message counts only for codes without one here. */
export function getFallbackErrorMessageByCode(code: number | string, _ignored?: unknown, message?: string): BaseException {
  const fallback = typeof code === 'number' && fallbacks[code];
  if (fallback) return new BaseException(code, strings(fallback[0]), strings(fallback[1]));
  if (Number(code) >= 500 && Number(code) <= 599) return new BaseException(code, strings('internal_server_error'), strings('server_failed'));
  return new BaseException(code, strings('Error'), message || strings('failed_for_once'));
}
