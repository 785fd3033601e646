import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { endSession } from './endSession';

/** Ends the session once the user has said yes. `onYes` shows that this is under way. */
export function askToSignOut(onYes: () => void, [title, message]: [string, string?] = [strings('alert'), strings('sign_out_alert_message')]) {
  const signOut = () => {
    onYes();
    void endSession();
  };
  askToConfirm({ title, message, onYes: signOut });
}
