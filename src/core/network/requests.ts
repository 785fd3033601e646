import { TokenManager } from '@/core/session/TokenManager';
import { isOnline } from '@/platform/connectivity';

/** The headers of every request, whatever its method. Built anew each time, so that they carry the current id token. */
export function requestHeaderForGET() {
  return { Accept: 'application/json', 'Content-Type': 'application/json', 'x-access-token': TokenManager.shared().getToken() ?? '' };
}

export function getRequestHeaders() {
  return { headers: requestHeaderForGET() };
}

/** Also true while the device doesn't know yet. */
export function isInternetAvailable() {
  return isOnline();
}

/**
 * "?key=value&key=value" of the pairs that have a value. Values go out as they are, since some hold several pairs of
 * their own; what a user typed is handed over as `typed(text)`.
 */
export function buildQueryParam(pairs: { key: string; value?: string | null }[]): string {
  const kept = pairs.filter(({ key, value }) => key && value && typeof value === 'string');
  return kept.length ? `?${kept.map(({ key, value }) => `${key}=${value}`).join('&')}` : '';
}

export const typed = encodeURIComponent as (text: string) => string;
