/*
 * Gathers five fields, checks them and has the presenter create the account. Success opens no
 * session: a notice is shown, and a tap on its OK leads to the sign-in page with the new address
 * filled in. The footer leads to the same page without handing over an address.
 */
import { useForm } from '@/component/form/useForm';
import { AppText } from '@/component/text/AppText';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { validateEmail, validateOrganizationName, validatePassword, validateUserName } from '../data/validators';
import { FormPage } from './FormPage';
import { InputRow } from './InputRow';
import { SignInPresenter } from './SignInPresenter';
import { reportSignUp } from './signInEvents';

interface RegistrationComponentProps {
  gotoSignIn(email?: string): void;
  gotoSignInLanding(): void;
}

/** Creates an account with an organisation. The server sends an e-mail to verify the address. */
export function RegistrationComponent({ gotoSignIn, gotoSignInLanding }: RegistrationComponentProps) {
  const [presenter] = usePresenter(SignInPresenter, {});

  const form = useForm({
    droppable: true,
    start: { firstName: '', lastName: '', emailId: '', password: '', organizationName: '' },
    checks: {
      // One check serves both names, so each passes in its own message.
      firstName: (text) => validateUserName(text, strings('first_name_required')),
      lastName: (text) => validateUserName(text, strings('last_name_required')),
      emailId: validateEmail,
      password: validatePassword,
      organizationName: validateOrganizationName,
    },
    send(values) {
      // The form's keys become the request's keys, which is why the address is called `emailId`
      // here. This one object serves the request, the report and the way to the sign-in page, so
      // all three see the address that was sent, even if the field has changed since.
      const request = { ...values, isBookkeeper: false, source: 'MOBILE' };
      return presenter.signUp(request, () => {
        reportSignUp(request);
        showSingleActionAlertDialog(strings('registration_success'), strings('registration_success_message'), strings('ok'), () => gotoSignIn(request.emailId));
      });
    },
  });

  // The footer wraps `gotoSignIn` in a function, or the press event could arrive as its `email`.
  return (
    <FormPage
      title={strings('sign_up_with_email')}
      onBack={gotoSignInLanding}
      submitText={strings('create_account')}
      form={form}
      footer={{ question: strings('already_have_an_account'), text: strings('sign_in'), onPress: () => gotoSignIn(), testID: 'signIn' }}
    >
      <AppText kind="label" weight="bold" tone="accent">
        {strings('sign_up_regular_account')}
      </AppText>
      <InputRow kind="firstName" {...form.input('firstName')} />
      <InputRow kind="lastName" {...form.input('lastName')} />
      <InputRow kind="email" {...form.input('emailId')} />
      <InputRow kind="password" {...form.input('password')} autoComplete="new-password" />
      <InputRow kind="organizationName" {...form.input('organizationName')} />
    </FormPage>
  );
}
