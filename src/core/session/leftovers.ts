import { CacheManager } from '@/core/cache/CacheManager';
import { getFileName } from '@/core/format/text';
import type { Result } from '@/core/network/result';
import { files } from '@/platform/files';
import { preferences } from '@/platform/preferences';
import { PreferenceKeys } from './PreferenceKeys';
import { rememberSession } from './rememberSession';
import { TokenManager } from './TokenManager';

/** Whose something is. What belongs to the organisation also goes with the user. */
type Owner = 'organisation' | 'user';

const inMemory: Record<Owner, (() => void)[]> = { organisation: [], user: [] };

const stored: Record<Owner, string[]> = {
  organisation: [PreferenceKeys.SELECTED_TENANT, PreferenceKeys.DEFAULT_ACCOUNTS],
  user: [
    PreferenceKeys.ZELK_USER,
    PreferenceKeys.USER_FIRST_NAME,
    PreferenceKeys.USER_LAST_NAME,
    PreferenceKeys.USER_MOBILE_NUMBER,
    PreferenceKeys.APP_CATEGORY,
    PreferenceKeys.ATTENDANCE_LATITUDE,
    PreferenceKeys.ATTENDANCE_LONGITUDE,
  ],
};

/** A module that keeps something beyond a screen calls this once, beside what it keeps. */
export function forgetWith(owner: Owner, forget: () => void) {
  inMemory[owner].push(forget);
}

/** The one place that empties what was kept for an organisation or a user. The tokens stay. New tokens and a sign-out lead here. */
export function dropLeftovers(left: Owner) {
  // The user's record goes with the organisation too: it holds their roles there.
  TokenManager.shared().forgetUser();
  CacheManager.shared().clearAll();
  for (const owner of left === 'user' ? (['organisation', 'user'] as const) : [left]) {
    for (const forget of inMemory[owner]) forget();
    for (const key of stored[owner]) preferences.remove(key).catch(() => {});
  }
  removeFiles(left).catch(() => {});
}

/** Copies of documents and pictures. The logos of the user's organisations are still shown after a switch. */
async function removeFiles(left: Owner) {
  const gone = (await files.list()).filter(({ name }) => left === 'user' || !name.startsWith('tenant_'));
  await Promise.all(gone.map(({ address }) => files.remove(address)));
  await files.removeLeftovers((name) => !onTheirWay.includes(name));
}

/** The names of files that are being sent, each as often as it is. */
const onTheirWay: string[] = [];

/**
 * Files of the device that are on their way to the server outlast the end of their session, and go when they have arrived. If
 * they haven't, the user may still be asked to try again, also in another organisation; after a sign-out nobody is.
 */
export async function outlasting<Data>(addresses: string[], send: () => Promise<Result<Data>>): Promise<Result<Data>> {
  const isSameSession = rememberSession();
  const user = TokenManager.shared().getLoggedInUserId();
  const names = addresses.map((address) => getFileName(address) ?? '');
  onTheirWay.push(...names);
  const answer = await send();
  if (!answer.success && !isSameSession() && TokenManager.shared().getLoggedInUserId() === user) return answer;
  for (const name of names) onTheirWay.splice(onTheirWay.indexOf(name), 1);
  // By name, among what was left behind: the address may be that of the user's own photo.
  if (!isSameSession()) files.removeLeftovers((name) => names.includes(name) && !onTheirWay.includes(name)).catch(() => {});
  return answer;
}
