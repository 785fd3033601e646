import { isMissing } from '@/core/errors/BaseException';
import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { Result } from '@/core/network/result';

/** A save that is answered with 404 was of what a colleague has voided: the user is told, and leaves. */
export const toldIfVoided = <Answer extends Result<unknown>>(answer: Answer, leave: () => void) =>
  !answer.success && isMissing(answer.error) ? outdated(() => showMessage(strings('voided_meanwhile'), leave)) : answer;
