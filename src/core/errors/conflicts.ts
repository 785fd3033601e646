import { strings } from '@/core/localisation/strings';
import { type Failure, failed, type Result } from '@/core/network/result';
import { BaseException, isMissing } from './BaseException';

/** Why something isn't sent: what it rests on has changed meanwhile. */
export const conflict = (message: string, title = strings('alert')) => failed(new BaseException(409, title, message));

/** A save's 404 says that a colleague has deleted the record; or, where that was `found` right before, it is about something that the change names. */
export const toldIfDeleted = <Answer extends Result<unknown>>(answer: Answer, found?: unknown): Answer | Failure =>
  !answer.success && isMissing(answer.error) && !found ? conflict(strings('deleted_meanwhile'), strings('changed_meanwhile')) : answer;

/** Why a decision isn't sent: what it is about has been changed since it was shown, or no longer waits. */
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
