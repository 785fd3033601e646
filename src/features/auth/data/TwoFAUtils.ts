import { preferences } from '@/platform/preferences';
import { protectedStore } from '@/platform/protectedStore';

const listKey = 'TWO_FA_KEY';

/**
 * The accounts of the built-in authenticator: the texts of their QR codes, as they were scanned. They hold secrets, so
 * nothing of them may be logged.
 */
export class TwoFAUtils {
  /** Everything is read from the decoded text. One that can't be decoded is read as it is. */
  static decode(entry: string): string {
    try {
      return decodeURIComponent(entry);
    } catch {
      return entry;
    }
  }

  /** An "&" belongs to the name, unless another parameter starts there. */
  static getIssuerName(text: string): string {
    return text.match(/issuer=(.*?)(?=&\w+=|$)/s)?.[1] ?? '';
  }

  /** The account, which stands in the label behind the issuer; the whole label if no issuer is named. */
  static getEmailAddress(entry: string, inParentheses = false): string {
    const text = TwoFAUtils.decode(entry);
    const issuer = TwoFAUtils.getIssuerName(text);
    const before = issuer ? `${issuer}:` : 'totp/';
    const start = text.indexOf(before);
    const end = text.indexOf('?');
    if (start < 0 || end < 0) return '';
    const account = text.slice(start + before.length, end);
    return inParentheses ? `(${account})` : account;
  }

  static getSecretKey(text: string): string {
    return text.match(/secret=([^&]*)/)?.[1] ?? '';
  }

  /** The secret of the account; of two for the same one, that of the later. */
  static getTokenFromList(list: string[] | undefined, email: string): string {
    const entry = list?.findLast((candidate) => TwoFAUtils.getEmailAddress(candidate) === email);
    return entry ? TwoFAUtils.getSecretKey(TwoFAUtils.decode(entry)) : '';
  }

  /** Nothing if no list was ever stored. */
  static async loadTwoFAList(): Promise<string[] | undefined> {
    return (await read(protectedStore)) ?? (await read(preferences));
  }

  /** Changes what is stored, not what a screen holds: a list that couldn't be read looks empty there, and must not be written over. */
  static async changeTwoFAList(next: (list: string[]) => string[]): Promise<string[]> {
    await protectedStore.get(listKey); // fails where the list is there but can't be read
    const changed = next((await TwoFAUtils.loadTwoFAList()) ?? []);
    await TwoFAUtils.saveTwoFAList(changed);
    return changed;
  }

  /** Fails when the list could not be stored. A copy in the clear, as older versions kept it, goes only after that. */
  static async saveTwoFAList(list: string[]): Promise<void> {
    await protectedStore.set(listKey, JSON.stringify(list));
    await preferences.remove(listKey);
  }
}

async function read(store: typeof preferences): Promise<string[] | undefined> {
  try {
    const list = JSON.parse((await store.get(listKey)) ?? '');
    if (Array.isArray(list)) return list;
  } catch {} // never written, or no longer readable
}
