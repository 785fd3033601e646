import { useState } from 'react';
import { Text } from 'react-native';
import { showApiError, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { validateEmail, validateOrganizationName, validatePassword, validateUserName } from '../data/validators';
import { FormPage } from './FormPage';
import { InputRow } from './InputRow';
import { loginStyles } from './loginStyles';
import { SignInPresenter } from './SignInPresenter';
import { reportSignUp } from './signInEvents';
import { useForm } from './useForm';

interface RegistrationComponentProps {
  gotoSignIn(email?: string): void;
  gotoSignInLanding(): void;
}

/** Creates an account with an organisation. The server sends an e-mail to verify the address. */
export function RegistrationComponent({ gotoSignIn, gotoSignInLanding }: RegistrationComponentProps) {
  const [presenter] = useState(() => new SignInPresenter());

  const form = useForm({
    checks: {
      firstName: (text) => validateUserName(text, strings('first_name_required')),
      lastName: (text) => validateUserName(text, strings('last_name_required')),
      emailId: validateEmail,
      password: validatePassword,
      organizationName: validateOrganizationName,
    },
    send(values, end) {
      const request = { ...values, isBookkeeper: false, source: 'MOBILE' };
      presenter.signUp(
        request,
        () => {
          end();
          reportSignUp(request);
          showSingleActionAlertDialog(strings('registration_success'), strings('registration_success_message'), strings('ok'), () =>
            gotoSignIn(request.emailId),
          );
        },
        ({ title, message }) => {
          end();
          showApiError(title, message);
        },
      );
    },
  });

  return (
    <FormPage
      title={strings('sign_up_with_email')}
      onBack={gotoSignInLanding}
      submitText={strings('create_account')}
      form={form}
      footer={{ question: strings('already_have_an_account'), text: strings('sign_in'), onPress: () => gotoSignIn(), testID: 'signIn' }}
    >
      <Text style={loginStyles.orangeButtonLabel}>{strings('sign_up_regular_account')}</Text>
      <InputRow kind="firstName" {...form.field('firstName')} />
      <InputRow kind="lastName" {...form.field('lastName')} />
      <InputRow kind="email" {...form.field('emailId')} />
      <InputRow kind="password" {...form.field('password')} autoComplete="new-password" />
      <InputRow kind="organizationName" {...form.field('organizationName')} />
    </FormPage>
  );
}
