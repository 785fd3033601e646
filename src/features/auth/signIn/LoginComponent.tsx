/*
 * Collects an address and a password and leaves what follows to `SignInPresenter`, which stores a
 * session or opens the page for the second factor. Both fields must pass their checks before a
 * request goes out. Other pages are reached through callbacks, so this one needn't know how they
 * are shown.
 */
import { View } from 'react-native';
import { useForm } from '@/component/form/useForm';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { device } from '@/platform/device';
import { validateEmail, validatePasswordNoRegex } from '../data/validators';
import { FormPage } from './FormPage';
import { InputRow } from './InputRow';
import { LinkText } from './LinkText';
import { SignInPresenter } from './SignInPresenter';

interface LoginComponentProps {
  /**
   * What the address field starts with, such as the address an account was just created with.
   */
  email: string;
  gotoForgotPassword(): void;
  gotoResendEmail(): void;
  gotoSignUp(): void;
  gotoSignInLanding(): void;
}

/** Signs in with e-mail address and password. */
export function LoginComponent({ email: givenEmail, gotoForgotPassword, gotoResendEmail, gotoSignUp, gotoSignInLanding }: LoginComponentProps) {
  const [presenter] = usePresenter(SignInPresenter, {});

  const form = useForm({
    droppable: true,
    checks: { email: validateEmail, password: validatePasswordNoRegex },
    start: { email: givenEmail, password: '' },
    // Takes no `done` callback: the answer decides in the presenter where to go.
    send: ({ email, password }) => presenter.signIn(email, password),
  });

  // iOS gets no footer, hence no way from here to the sign-up page. The `autoComplete` given here
  // wins over the one that `InputRow` has for the kind.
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
      <InputRow kind="email" {...form.input('email')} autoComplete="username" />
      <InputRow kind="password" {...form.input('password')} />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 16 }}>
        <LinkText text={strings('resend_email_verification')} onPress={gotoResendEmail} testID="resendEmail" />
        <LinkText text={strings('forgot_password')} onPress={gotoForgotPassword} testID="forgotPassword" />
      </View>
    </FormPage>
  );
}
