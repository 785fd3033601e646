import { strings } from '@/core/localisation/strings';
import { failed } from '@/core/network/result';
import { BaseException } from './BaseException';

/** Why something isn't sent: what it rests on has changed meanwhile. */
export const conflict = (message: string, title = strings('alert')) => failed(new BaseException(409, title, message));

/** The same, of a decision about what has been changed since it was shown, or no longer waits. */
export const outdatedDecision = (isWaiting: boolean) =>
  conflict(strings(isWaiting ? 'decision_outdated' : 'decision_too_late'), strings('approval_not_recorded'));

/** A conflict that the user can solve: `show` tells how it stands by now, in place of a message. */
export class Outdated extends BaseException {
  constructor(readonly show: () => unknown) {
    super(409, strings('changed_meanwhile'), '');
  }
}

/** In a `send`'s request: nothing has been sent, and `show` runs in place of its `then`. */
export const outdated = (show: () => unknown) => failed(new Outdated(show));
