import { type BaseException, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { showNoInternet } from '@/core/errors/noInternet';
import { displayError } from '@/core/errors/showErrors';
import type { Result } from '@/core/network/result';

/** A request that belongs to a new record and has failed, although the record is there. */
export interface Unfinished {
  error: BaseException;
  /** Sends that request alone. */
  retry(): Promise<Result<unknown>>;
}

export type Created<Data> = Result<Data> & { unfinished?: Unfinished };

/** Sends what follows a create. The create stays a success whatever becomes of it. */
export async function followedBy<Data>(created: Result<Data>, request: () => Promise<Result<unknown>>): Promise<Created<Data>> {
  const { error } = await request();
  return error ? { ...created, unfinished: { error, retry: request } } : created;
}

/**
 * Tells of the failure once the form has closed: first `outcome`, what is saved and what isn't, so that nobody saves the
 * record again, then why. Offline, "Try Again" sends the request whatever else has failed meanwhile.
 */
export function tellUnfinished(unfinished: Unfinished | undefined, outcome: string, onFinished?: () => void) {
  if (!unfinished) return;
  const { code, message } = unfinished.error;
  const tell = () => displayError({ title: outcome, message });
  const again = async () => {
    const { error } = await unfinished.retry();
    if (error) tellUnfinished({ ...unfinished, error }, outcome, onFinished);
    else onFinished?.();
  };
  if (code === NETWORK_NOT_AVAILABLE) showNoInternet(again, true, tell);
  else tell();
}
