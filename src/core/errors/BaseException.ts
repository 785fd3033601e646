import { start } from '@/core/localisation/en/start';
import { getLocale, strings, type TextKey } from '@/core/localisation/strings';

/** The device has no connection, so no request was sent. */
export const NETWORK_NOT_AVAILABLE = 5000;
/** The user has refused what the device guards, such as the camera. */
export const PERMISSION_NOT_GRANTED = 5001;

/** A failure as the user sees it: its title is already in their language, its message is translated when it is shown, unless it is the app's own. */
export class BaseException extends Error {
  /** The HTTP status, where the server has answered. `code` may be one that its body names. */
  status?: number;
  /** It was to change something, and nobody has heard whether it did. */
  mayBeDone?: boolean;
  /** The message is in the user's language already. */
  isTranslated?: boolean;

  constructor(
    readonly code: number | string,
    readonly title: string,
    message: string,
  ) {
    super(message);
  }
}

const amiss = 'A token or input might be amiss here. Try again.';

const fallbacks: Record<number, [title: TextKey, message: string]> = {
  400: ['bad_request', amiss],
  401: ['unauthorised', amiss],
  404: ['not_found', "You are looking for something that doesn't exist."],
  408: ['request_timeout', 'We are sorry but that request timed out. Try again.'],
  [NETWORK_NOT_AVAILABLE]: ['network_error', 'Network Not available.'],
  [PERMISSION_NOT_GRANTED]: ['permission_denied', 'You need to grant permission from settings'],
};

export const somethingWentWrong = start.failed_for_once;
/** For all but a GET, which may have been done although its answer never came. Some of them only look something up. */
export const noAnswerCame = start.no_answer_came;

/** What is said when the connection is bad, so that nothing could translate it then. */
const withoutConnection: Partial<Record<string, TextKey>> = { [somethingWentWrong]: 'failed_for_once', [noAnswerCame]: 'no_answer_came' };

/** The server has answered, and said no. The other statuses below 500 pass by themselves, or with a new token. */
export const isRefusal = ({ status = 0 }: BaseException) => status >= 400 && status < 500 && ![401, 408, 429].includes(status);

/** There is none. The body can name a code of its own. */
export const isMissing = ({ code, status }: BaseException) => status === 404 || Number(code) === 404;

/** What to say when the server said nothing. The caller's own message counts only for codes without one here. */
export function getFallbackErrorMessageByCode(code: number | string, _ignored?: unknown, message?: string): BaseException {
  const [title, text] =
    (typeof code === 'number' && fallbacks[code]) ||
    (Number(code) >= 500 && Number(code) <= 599
      ? (['internal_server_error', "Oh that's a strange one we haven't encountered before. Try again please."] as const)
      : (['Error', message || somethingWentWrong] as const));
  const key = code === NETWORK_NOT_AVAILABLE ? 'no_internet' : withoutConnection[text];
  return new BaseException(code, strings(title), key && !getLocale().startsWith('en') ? strings(key) : text);
}
