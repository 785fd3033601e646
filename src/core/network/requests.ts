import { TokenManager } from '@/core/session/TokenManager';
import { settings } from '@/core/settings';
import { isOnline } from '@/platform/connectivity';
import { originOf } from '@/platform/originOf';

/** The headers of every request, whatever its method. Built anew each time, so that they carry the current id token. */
export function requestHeaderForGET() {
  return { Accept: 'application/json', 'Content-Type': 'application/json', 'x-access-token': TokenManager.shared().getToken() ?? '' };
}

export function getRequestHeaders() {
  return { headers: requestHeaderForGET() };
}

/** Whether an address belongs to the suite. Stored files can lie with a provider outside, who must not get the id token. */
export function isOwnServer(url: string) {
  const { ERP_URL, ERP_WEB_UI_URL, PEOPLE_VEXA_URL, CRM_VEXA_URL, CRM_VEXA_CONTACT_URL, MRP_WEB_UI_URL } = settings;
  const origin = originOf(url);
  return !!origin && [ERP_URL, ERP_WEB_UI_URL, PEOPLE_VEXA_URL, CRM_VEXA_URL, CRM_VEXA_CONTACT_URL, MRP_WEB_UI_URL].map(originOf).includes(origin);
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

/** The same of a record, whose keys go out in their order. */
export const queryOf = (values: Record<string, string | number | null | undefined>) =>
  buildQueryParam(Object.entries(values).map(([key, value]) => ({ key, value: value?.toString() })));

export const typed = encodeURIComponent as (text: string) => string;
