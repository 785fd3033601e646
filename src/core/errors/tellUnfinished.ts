import { strings } from '@/core/localisation/strings';
import { type BaseException, NETWORK_NOT_AVAILABLE } from './BaseException';
import { showNoInternet } from './noInternet';
import { showAlertDialog } from './showErrors';

/**
 * For a record that is saved but for a part, of which the user would otherwise never hear. The retry sends that part alone.
 * Without a connection the overlay offers it, and no other retry takes its place; closing the overlay leads to the alert.
 */
export function tellUnfinished(title: string, message: string, error: BaseException, retry: () => void) {
  const tell = () => showAlertDialog(title, message, strings('try_again'), strings('Cancel'), retry);
  if (error.code === NETWORK_NOT_AVAILABLE) showNoInternet(retry, true, tell);
  else tell();
}
