import { useState } from 'react';
import { Keyboard } from 'react-native';
import { useForm } from '@/component/form/useForm';
import { useResendDelay } from './useResendDelay';

interface OneTimeCode {
  /** What to say of a code that isn't complete. */
  incomplete: string;
  /** `refused` empties the cells, and lets another code be asked for. */
  verify(code: string, refused: () => void): Promise<unknown>;
}

/** A code that is sent to the server with its sixth digit, and typed anew when it is refused. After a minute another one may be asked for. */
export function useOneTimeCode({ incomplete, verify }: OneTimeCode) {
  const [mayResend, setMayResend] = useState(false);
  const showResendAfterDelay = useResendDelay(() => setMayResend(true));
  const form = useForm({
    droppable: true,
    start: { code: '' },
    checks: { code: (typed) => typed.length !== 6 && incomplete },
    send({ code }, _, { change }) {
      Keyboard.dismiss();
      return verify(code, () => {
        change({ code: '' });
        setMayResend(true);
      });
    },
  });

  return {
    error: form.errors.code,
    showResend: mayResend && !form.sending,
    submit: form.submit,
    cells: {
      value: form.values.code,
      onChange: (code: string) => form.change({ code }),
      onSubmit(code: string) {
        form.change({ code });
        form.submit();
      },
    },
    /** Another code is on its way. */
    resent() {
      setMayResend(false);
      showResendAfterDelay();
    },
  };
}
