import { Alert } from 'react-native';
import { alertGate, plainButton, type ShowAlert } from './alertGate';
import { lockGate } from './lockGate';

export { alertGate } from './alertGate';

/** Shows the newest alert again. */
let front: (() => void) | undefined;
/** Android closes an open alert when another one comes. It is back after that, or its question would never be answered. */
let covered: (() => void)[] = [];

export const alert: ShowAlert = (title, message, buttons = [plainButton()], options) => {
  if (!alertGate.lets(options)) return;
  if (options?.endsSession) covered = [];
  const uncover = () => {
    if (front !== show) return;
    front = undefined;
    covered.pop()?.();
  };
  // An iPhone leaves an open alert above the lock. Whoever presses one of its buttons there is asked again after the unlock.
  const press = (onPress?: () => void) => () => {
    uncover();
    if (lockGate.isOpen()) onPress?.();
    else show();
  };
  const guarded = buttons.map((button) => ({ ...button, onPress: press(button.onPress) }));
  const cover = () => void (alertGate.lets(options) && covered.push(show));
  const show = () =>
    void lockGate.pass(() => {
      if (!alertGate.lets(options)) return;
      front = show;
      Alert.alert(title, message, guarded, { cancelable: false, onDismiss: cover });
    });
  show();
};

/** The system draws the alerts of phones. */
export const AlertHost = () => null;
