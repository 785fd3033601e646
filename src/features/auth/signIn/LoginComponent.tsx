import { useState } from 'react';
import { View } from 'react-native';
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { device } from '@/platform/device';
import { TwoFAUtils } from '../data/TwoFAUtils';
import { validateEmail, validatePasswordNoRegex } from '../data/validators';
import { confirmForBiometrics } from './confirmForBiometrics';
import { FormPage } from './FormPage';
import { InputRow } from './InputRow';
import { LinkText } from './LinkText';
import { SignInPresenter } from './SignInPresenter';
import { reportEmailSignIn } from './signInEvents';
import { useForm } from './useForm';

interface LoginComponentProps {
  email: string;
  gotoForgotPassword(): void;
  gotoResendEmail(): void;
  gotoSignUp(): void;
  gotoSignInLanding(): void;
}

/** Signs in with e-mail address and password. */
export function LoginComponent({ email: givenEmail, gotoForgotPassword, gotoResendEmail, gotoSignUp, gotoSignInLanding }: LoginComponentProps) {
  const [presenter] = useState(() => new SignInPresenter());

  const form = useForm({
    checks: { email: validateEmail, password: validatePasswordNoRegex },
    start: { email: givenEmail },
    send({ email, password }, end) {
      const failed = (error: Error) => {
        end();
        displayError(error);
      };
      presenter.signIn(
        email,
        password,
        async (response) => {
          reportEmailSignIn(email);
          if (response.data.mfaenabled) {
            const accounts = await TwoFAUtils.loadTwoFAList();
            openRoute('TwoFAOTPScreen', { email, password, token: accounts && TwoFAUtils.getTokenFromList(accounts, email) });
            return end();
          }
          await presenter.setSocialLoginStatus(false);
          await presenter.processSignInResponse(response, () => confirmForBiometrics().then(end), failed);
        },
        failed,
      );
    },
  });

  return (
    <FormPage
      title={strings('sign_in_with_email')}
      onBack={gotoSignInLanding}
      submitText={strings('sign_in')}
      form={form}
      footer={
        device.system === 'ios' ? undefined : { question: strings('dont_have_an_account'), text: strings('sign_up'), onPress: gotoSignUp, testID: 'signUp' }
      }
    >
      <InputRow kind="email" {...form.field('email')} autoComplete="username" />
      <InputRow kind="password" {...form.field('password')} />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 16 }}>
        <LinkText text={strings('resend_email_verification')} onPress={gotoResendEmail} testID="resendEmail" />
        <LinkText text={strings('forgot_password')} onPress={gotoForgotPassword} testID="forgotPassword" />
      </View>
    </FormPage>
  );
}
