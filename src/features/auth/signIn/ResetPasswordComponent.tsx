import { useState } from 'react';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { alert } from '@/platform/alert';
import { validatePassword, validateVerificationCode } from '../data/validators';
import { FormPage } from './FormPage';
import { InputRow } from './InputRow';
import { SignInPresenter } from './SignInPresenter';
import { useForm } from './useForm';

interface ResetPasswordComponentProps {
  email: string;
  gotoForgotPassword(): void;
  gotoSignIn(): void;
}

/** Sets a new password with the code that was sent to the address. */
export function ResetPasswordComponent({ email, gotoForgotPassword, gotoSignIn }: ResetPasswordComponentProps) {
  const [presenter] = useState(() => new SignInPresenter());

  const form = useForm({
    checks: { code: validateVerificationCode, password: validatePassword },
    refuse({ password }) {
      if (password) alert(strings('Error'), password);
    },
    send({ code, password }, end) {
      presenter.resetPassword(
        code,
        password,
        email,
        () => {
          end();
          showSingleActionAlertDialog(strings('done'), strings('password_reset_successfully'), strings('ok'), gotoSignIn);
        },
        ({ title, message }) => {
          end();
          alert(title, message);
        },
      );
    },
  });

  return (
    <FormPage title={strings('set_your_password')} onBack={gotoForgotPassword} submitText={strings('set_password')} form={form}>
      <InputRow kind="verificationCode" {...form.field('code')} />
      <InputRow
        kind="password"
        {...form.field('password')}
        error={undefined}
        placeholder={strings('new_password')}
        autoComplete="new-password"
        testID="newPassword"
      />
    </FormPage>
  );
}
