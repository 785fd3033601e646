/*
 * Asks the given question and calls `remove` only on OK; cancelling does nothing.
 */
import { strings, type TextKey } from '@/core/localisation/strings';
import { alert } from '@/platform/alert';

export function askBeforeDeleting(question: TextKey, remove: () => void) {
  alert(strings('alert'), strings(question), [
    { text: strings('cancel'), style: 'cancel' },
    { text: strings('ok'), style: 'destructive', onPress: remove },
  ]);
}
