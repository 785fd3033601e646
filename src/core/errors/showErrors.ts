import { getCurrentAppLanguageCode, isOwnText, strings } from '@/core/localisation/strings';
import { alert } from '@/platform/alert';
import { plainButton } from '@/platform/alertGate';
import { NETWORK_NOT_AVAILABLE } from './BaseException';
import { showNoInternet } from './noInternet';
import { translate } from './translate';

interface ShownError {
  code?: number | string;
  title?: string;
  message?: string;
}

/** Shows a failure. Without a connection the user is offered to run `retry`. */
export function handleError(error: ShownError, retry?: () => void) {
  if (error.code === NETWORK_NOT_AVAILABLE) showNoInternet(retry);
  else displayError(error);
}

export function displayError(error: ShownError) {
  showTranslated(error);
}

/** The same, under the usual title of messages. */
export function showRefusal({ message }: ShownError) {
  showTranslated({ title: strings('alert'), message });
}

function showTranslated({ title = '', message = '' }: ShownError, onClosed?: () => void) {
  getCurrentAppLanguageCode(async (language) => {
    const text = language === 'en' ? message : await inUsersWords(message || strings('failed_for_once'), language);
    alert(title, text, [{ ...plainButton(), onPress: onClosed }]);
  });
}

/** Servers write English. What can't be translated is shown as it is. */
const inUsersWords = async (message: string, language: string) => (isOwnText(message, language) ? message : translate(message, language).catch(() => message));

/** `onClosed` runs when the alert has closed. */
export function showApiError(title: string, message?: string, _ignored?: unknown, onClosed?: () => void) {
  showTranslated({ title, message }, onClosed);
}

/** A question with two answers. */
export function showAlertDialog(title: string, message: string, positiveText: string, negativeText: string, onPositive?: () => void, onNegative?: () => void) {
  const buttons = [
    { text: negativeText, onPress: onNegative },
    { text: positiveText, onPress: onPositive },
  ];
  alert(title, message, buttons);
}

/** The same, for who goes on with the answer: whether it was the first. */
export const askDialog = (title: string, message: string, positiveText = strings('yes'), negativeText = strings('no')) =>
  new Promise<boolean>((answer) => {
    const [yes, no] = [() => answer(true), () => answer(false)];
    showAlertDialog(title, message, positiveText, negativeText, yes, no);
  });

/** A message with a button of its own words. */
export function showSingleActionAlertDialog(title: string, message: string, buttonText: string, onPress?: () => void) {
  alert(title, message, [{ text: buttonText, onPress }]);
}

/** The same, under the usual title. */
export function showMessage(message: string, onOk?: () => void) {
  showSingleActionAlertDialog(strings('alert'), message, strings('ok'), onOk);
}
