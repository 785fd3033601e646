import { strings } from '@/core/localisation/strings';
import { alert } from '@/platform/alert';

interface Question {
  title: string;
  message?: string;
  onYes(): void;
  onNo?(): void;
}

/** "Yes" or "No" before what can't be undone, such as a deletion. */
export function askToConfirm({ title, message, onYes, onNo }: Question) {
  alert(title, message, [
    { text: strings('no'), style: 'cancel', onPress: onNo },
    { text: strings('yes'), style: 'destructive', onPress: onYes },
  ]);
}
