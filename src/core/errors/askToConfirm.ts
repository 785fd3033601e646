import { strings } from '@/core/localisation/strings';
import { alert } from '@/platform/alert';

interface Question {
  title: string;
  message?: string;
  yesFirst?: boolean;
  onYes(): void;
  onNo?(): void;
}

/** "Yes" or "No" before what can't be undone, such as a deletion. */
export function askToConfirm({ title, message, yesFirst, onYes, onNo }: Question) {
  const yes = { text: strings('yes'), style: 'destructive' as const, onPress: onYes };
  const no = { text: strings('no'), style: 'cancel' as const, onPress: onNo };
  alert(title, message, yesFirst ? [yes, no] : [no, yes]);
}
