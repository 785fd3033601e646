import { Alert } from 'react-native';
import { alertGate, plainButton, type ShowAlert } from './alertGate';
import { lockGate } from './lockGate';

export { alertGate } from './alertGate';

export const alert: ShowAlert = (title, message, buttons = [plainButton()], options) => {
  if (!alertGate.lets(options)) return;
  // An iPhone leaves an open alert above the lock. Whoever presses one of its buttons there is asked again after the unlock.
  const guarded = buttons.map((button) => ({ ...button, onPress: () => (lockGate.isOpen() ? button.onPress?.() : show()) }));
  const { dismissable = true, onDismiss } = options ?? {};
  const show = () => lockGate.pass(() => alertGate.lets(options) && Alert.alert(title, message, guarded, { cancelable: dismissable, onDismiss }));
  show();
};

/** The system draws the alerts of phones. */
export const AlertHost = () => null;
