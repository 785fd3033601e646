import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';

/** For a save of what a colleague has voided: the user is told, and leaves. */
export const voidedMeanwhile = (leave: () => void) => outdated(() => showMessage(strings('voided_meanwhile'), leave));
