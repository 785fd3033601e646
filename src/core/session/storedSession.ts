import { AppConstants } from '@/core/constants/AppConstants';
import { device } from '@/platform/device';
import { preferences } from '@/platform/preferences';
import { protectedStore } from '@/platform/protectedStore';
import { dropLeftovers } from './leftovers';
import { PreferenceKeys } from './PreferenceKeys';
import type { Tenant, TokenAnswer, User } from './records';
import { TokenManager } from './TokenManager';

export { PreferenceKeys };

type Entry = [key: string, text?: string | null];

const tokenKeys: string[] = [PreferenceKeys.USER_ID_TOKEN, PreferenceKeys.USER_ACCESS_TOKEN, PreferenceKeys.REFRESH_TOKEN];

/** What a sign-out removes. The id token goes last: as long as it is there, a start takes the session up again. */
const forgotten = [
  PreferenceKeys.REFRESH_TOKEN,
  PreferenceKeys.USER_ACCESS_TOKEN,
  PreferenceKeys.USER_FIRST_NAME,
  PreferenceKeys.USER_LAST_NAME,
  PreferenceKeys.USER_MOBILE_NUMBER,
  AppConstants.LocalStorageKeys.ZelkBiometricStatus,
  AppConstants.LocalStorageKeys.SocialLoginStatus,
  PreferenceKeys.APP_CATEGORY,
  PreferenceKeys.ATTENDANCE_LATITUDE,
  PreferenceKeys.ATTENDANCE_LONGITUDE,
  PreferenceKeys.ZELK_USER,
  PreferenceKeys.SELECTED_TENANT,
  PreferenceKeys.DEFAULT_ACCOUNTS,
  PreferenceKeys.USER_ID_TOKEN,
];

/** Takes the tokens over at once, for the next request to use, and ends when they are stored. */
export function saveTokens(answer?: TokenAnswer): Promise<void> {
  hold(answer);
  return write([
    [PreferenceKeys.REFRESH_TOKEN, answer?.refreshToken],
    [PreferenceKeys.USER_ACCESS_TOKEN, answer?.accessToken],
    [PreferenceKeys.USER_ID_TOKEN, answer?.idToken],
  ]);
}

/** Like `saveTokens`, after a sign-in by mobile number. */
export function saveUserDetails(answer: TokenAnswer | undefined, firstName?: string, lastName?: string, mobileNumber?: string): Promise<void> {
  hold(answer);
  return write([
    [PreferenceKeys.REFRESH_TOKEN, answer?.refreshToken],
    [PreferenceKeys.USER_ACCESS_TOKEN, answer?.accessToken],
    [PreferenceKeys.USER_FIRST_NAME, firstName],
    [PreferenceKeys.USER_LAST_NAME, lastName],
    [PreferenceKeys.USER_MOBILE_NUMBER, mobileNumber],
    [PreferenceKeys.USER_ID_TOKEN, answer?.idToken],
  ]);
}

/** Forgets the tokens and what is stored of the user. The language and the first-start flags stay. */
export function clearAuthData(): Promise<void> {
  TokenManager.shared().setTokens(null, null, null);
  return write(forgotten.map((key): Entry => [key]));
}

/** The end of a session that could not be renewed: without the stored id token the next start asks for a sign-in. */
export function removeStoredIdToken(): Promise<void> {
  return write([[PreferenceKeys.USER_ID_TOKEN]]);
}

export async function readStoredTokens() {
  await forgetDeletedApp().catch(() => {});
  return Promise.all([readToken(PreferenceKeys.USER_ID_TOKEN), readToken(PreferenceKeys.USER_ACCESS_TOKEN), readToken(PreferenceKeys.REFRESH_TOKEN)]);
}

/** An iPhone keeps the tokens of a deleted app, but not the lock that its user had set: whoever installs it again must sign in. */
async function forgetDeletedApp() {
  if (device.system !== 'ios' || (await preferences.get(PreferenceKeys.INSTALLED))) return;
  for (const key of tokenKeys) await protectedStore.remove(key);
  await preferences.set(PreferenceKeys.INSTALLED, 'true');
}

/** The stored user, or the empty record. */
export function getUserDetails() {
  return readRecord<User>(PreferenceKeys.ZELK_USER);
}

/** The stored organisation, or the empty record. The one in use is the `TokenManager`'s. */
export function getSelectedTenant() {
  return readRecord<Tenant>(PreferenceKeys.SELECTED_TENANT);
}

/** What was loaded or cached for another user or organisation must not be seen in this session. */
function hold(answer?: TokenAnswer) {
  const session = TokenManager.shared();
  const before = session.getIdTokenDecoded();
  session.setTokens(answer?.idToken ?? null, answer?.accessToken ?? null, answer?.refreshToken ?? null);
  const now = session.getIdTokenDecoded();
  if (now.userId === undefined || now.userId !== before.userId) dropLeftovers('user');
  else if (now.tenantId !== before.tenantId) dropLeftovers('organisation');
}

let lastWrite: Promise<void> = Promise.resolve();

/** One after another, also across calls: a sign-in that follows a sign-out at once must not lose its tokens to it. */
function write(entries: Entry[]): Promise<void> {
  lastWrite = lastWrite.then(async () => {
    // The session goes on with what could not be stored; the next start finds what there is.
    for (const [key, text] of entries) await (tokenKeys.includes(key) ? writeToken(key, text) : writeText(key, text)).catch(() => {});
  });
  return lastWrite;
}

function writeText(key: string, text?: string | null) {
  return text ? preferences.set(key, text) : preferences.remove(key);
}

async function writeToken(key: string, text?: string | null) {
  await (text ? protectedStore.set(key, text) : protectedStore.remove(key));
  await preferences.remove(key);
}

/** Takes over what was stored in the clear. */
async function readToken(key: string) {
  const token = await protectedStore.get(key).catch(() => null);
  if (token) return token;
  const plain = await preferences.get(key).catch(() => null);
  if (plain) await write([[key, plain]]);
  return plain;
}

async function readRecord<Stored extends object>(key: string): Promise<Partial<Stored>> {
  try {
    return JSON.parse((await preferences.get(key)) ?? '') ?? {};
  } catch {
    return {};
  }
}
