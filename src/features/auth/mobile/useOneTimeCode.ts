import { Keyboard } from 'react-native';
import { useScreenState } from '@/core/screen/useScreenState';
import { useResendDelay } from './useResendDelay';

interface OneTimeCode {
  /** What to say of a code that isn't complete. */
  incomplete: string;
  verify(code: string): void;
}

/** A code that is sent to the server with its sixth digit, and typed anew when it is refused. After a minute another one may be asked for. */
export function useOneTimeCode({ incomplete, verify }: OneTimeCode) {
  const [{ code, error, showResend, verifyLoading }, update] = useScreenState(() => ({
    code: '',
    error: undefined as string | undefined,
    showResend: false,
    verifyLoading: false,
  }));
  const showResendAfterDelay = useResendDelay(() => update({ showResend: true }));
  const wait = () => update({ verifyLoading: true, showResend: false });

  return {
    error,
    showResend,
    verifyLoading,
    cells: {
      value: code,
      onChange: (typed: string) => update({ code: typed, error: undefined }),
      onSubmit(typed: string) {
        if (update({}).verifyLoading) return;
        if (typed.length !== 6) return update({ error: incomplete });
        wait();
        Keyboard.dismiss();
        verify(typed);
      },
    },
    /** The code stays: it was right, or never arrived. */
    ended: () => update({ verifyLoading: false }),
    /** Empties the cells. Gives back the retry as the screen has to run it. */
    refused(retry?: () => void) {
      update({ code: '', showResend: true, verifyLoading: false });
      return () => {
        wait();
        retry?.();
      };
    },
    /** Another code is on its way. */
    resent() {
      update({ showResend: false });
      showResendAfterDelay();
    },
  };
}
