import { Alert } from 'react-native';
import { alertGate, plainButton, type ShowAlert } from './alertGate';

export { alertGate } from './alertGate';

export const alert: ShowAlert = (title, message, buttons = [plainButton()], options) => {
  if (alertGate.lets(options)) Alert.alert(title, message, buttons, { cancelable: options?.dismissable ?? true, onDismiss: options?.onDismiss });
};

/** The system draws the alerts of phones. */
export const AlertHost = () => null;
