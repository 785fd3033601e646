/*
 * Sends the code, the new password and the address together, then shows a notice whose OK leads to
 * the sign-in page. The two fields report errors differently: a bad code is marked under its
 * field, a refused password is told in an alert. `onRefused` and the `error={undefined}` on the
 * password's row belong together for that.
 */
import { useForm } from '@/component/form/useForm';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { alert } from '@/platform/alert';
import { validatePassword, validateVerificationCode } from '../data/validators';
import { FormPage } from './FormPage';
import { InputRow } from './InputRow';
import { SignInPresenter } from './SignInPresenter';

interface ResetPasswordComponentProps {
  /**
   * Comes from the caller, as the form doesn't ask for it again.
   */
  email: string;
  gotoForgotPassword(): void;
  gotoSignIn(): void;
}

/** Sets a new password with the code that was sent to the address. */
export function ResetPasswordComponent({ email, gotoForgotPassword, gotoSignIn }: ResetPasswordComponentProps) {
  const [presenter] = usePresenter(SignInPresenter, {});

  const form = useForm({
    droppable: true,
    start: { code: '', password: '' },
    checks: { code: validateVerificationCode, password: validatePassword },
    // Gets the messages by field. If only the code is wrong, there is none for the password and no
    // alert opens.
    onRefused({ password }) {
      if (password) alert(strings('Error'), password);
    },
    send: ({ code, password }) =>
      presenter.resetPassword(code, password, email, () =>
        showSingleActionAlertDialog(strings('done'), strings('password_reset_successfully'), strings('ok'), gotoSignIn),
      ),
  });

  return (
    <FormPage title={strings('set_your_password')} onBack={gotoForgotPassword} submitText={strings('set_password')} form={form}>
      <InputRow kind="verificationCode" {...form.input('code')} />
      <InputRow
        kind="password"
        {...form.input('password')}
        error={undefined}
        placeholder={strings('new_password')}
        autoComplete="new-password"
        testID="newPassword"
      />
    </FormPage>
  );
}
