import { strings } from '@/core/localisation/strings';
import { failed } from '@/core/network/result';
import { BaseException } from './BaseException';

/** Why a decision isn't sent: what was to be decided has changed since it was shown, or no longer waits. */
export const outdatedDecision = (isWaiting: boolean) =>
  failed(new BaseException(409, strings('approval_not_recorded'), strings(isWaiting ? 'decision_outdated' : 'decision_too_late')));
