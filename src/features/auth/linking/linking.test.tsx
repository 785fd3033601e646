/*
 * Runs the linking screens in a working navigation stack against a simulated server, with plain
 * texts in place of the home and sign-in pages. `open` signs in and brings up the link screen; the
 * tests then type, tap and wait for what appears, and look into `suite.sent` for what went out.
 * Steps build on the page that the step before has left, so their order matters.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { readStoredTokens } from '@/core/session/storedSession';
import { AlertHost } from '@/platform/alert';
import { VerifyMobileOTPScreen } from '../mobile/VerifyMobileOTPScreen';
import { LinkEmailScreen } from './LinkEmailScreen';

const { suite } = useSuite();

/**
 * Just one way is lacking, so the first page is fixed: 'email' leads to the address, 'contact' to
 * the number.
 */
async function open(lacks: 'email' | 'contact') {
  // Makes India the country, which is why the numbers typed below go out with +91.
  window.simulatedDevice = { country: 'IN' };
  await signIn(suite, 'auditor');
  const home = (name: string) => () => <Text>{name}</Text>;
  const screens = { LandingScreen: home('old home'), LinkEmailScreen, VerifyMobileOTPScreen, Landing: home('new home'), Onboarding: home('sign-in page') };
  render(
    <>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack screens={screens as never} first="LandingScreen" />
      </NavigationContainer>
      <AlertHost />
    </>,
  );
  // Opened on top of `LandingScreen` rather than as the first screen, so that there is something
  // beneath it in the stack.
  act(() => openRoute('LinkEmailScreen', { emailLinkRequired: lacks === 'email', contactLinkRequired: lacks === 'contact' }));
  // Waits for the form, so that the tests can use the `getBy` queries straight away.
  await screen.findByTestId('submitButton');
}

/**
 * Sets the whole value in one change, so the six digits of a code arrive together.
 */
const type = (field: string, value: string) => fireEvent.change(screen.getByTestId(field), { target: { value } });
const tap = (id: string) => fireEvent.click(screen.getByTestId(id));
const confirm = () => fireEvent.click(screen.getByText('OK'));
const routes = () => navigationRef.getRootState()?.routes;

test('an e-mail address is added with the code that was mailed to it', async () => {
  await open('email');
  type('email', 'leela@');
  tap('submitButton');
  expect(screen.getByText('This is not a valid email address')).toBeTruthy();
  type('email', 'leela+office@new.example');
  tap('submitButton');
  await screen.findByText('leela+office@new.example');

  type('codeCells', '12345');
  // Five digits are turned down in the page itself, so the message is there without waiting.
  tap('submitButton');
  expect(screen.getByText('The code has 6 digits')).toBeTruthy();
  // A full code is sent without a tap on the button.
  type('codeCells', '000000');
  await screen.findByText('This code has expired. Please ask for a new one.');
  confirm();
  // Escape acts as back here and returns to the address page, where the typed address still
  // stands.
  fireEvent.keyUp(window, { key: 'Escape' });
  expect(screen.getByTestId<HTMLInputElement>('email').value).toBe('leela+office@new.example');
  tap('submitButton');
  await screen.findByTestId('codeCells');
  type('codeCells', '123456');
  await screen.findByText('new home');
  // The refused 000000 went out too, so only the last request is compared.
  expect(suite.sent('confirmotp').at(-1)?.body).toEqual({ confirmationCode: '123456', isEmail: true, userName: 'leela+office@new.example' });
});

test('a mobile number is added with its code; three more codes can be asked for once one has failed', async () => {
  await open('contact');
  // A lone space counts as an empty number.
  type('mobileNumber', ' ');
  tap('submitButton');
  expect(screen.getByText('Enter your mobile number')).toBeTruthy();
  type('mobileNumber', '9876543210');
  tap('submitButton');
  await screen.findByText('This address or number already belongs to another account.');
  confirm();
  // The leading 0 and the space are dropped and +91 is put in front, which gives +919000000001.
  type('mobileNumber', '090000 00001');
  tap('submitButton');
  await screen.findByTestId('codeCells');
  // `toMatchObject` lets further params pass but compares the number of routes, so this also
  // proves that `LinkEmailScreen` has left the stack.
  expect(routes()).toMatchObject([{ name: 'LandingScreen' }, { name: 'VerifyMobileOTPScreen', params: { phoneNumber: '+919000000001', sessionCode: '' } }]);
  // There is no button for a new code until one has failed, as 999999 does next.
  expect(screen.queryByTestId('resendOtp')).toBeNull();

  type('codeCells', '999999');
  await screen.findByText('This code is not correct.');
  confirm();
  suite.failNext('generateverifycontactotp', { status: 500, body: { message: 'Closed for the night' } });
  // The answers come in this order: the failure set up above, two new codes, then the refusal.
  // Each alert is closed before the next tap; otherwise the second 'We have sent you a new code.'
  // would be found in the first alert.
  for (const answer of ['Closed for the night', 'We have sent you a new code.', 'We have sent you a new code.', /too often/]) {
    tap('resendOtp');
    await screen.findByText(answer);
    confirm();
  }
  // The plus sign is written as %2B, since a bare one in a query can be read as a space.
  expect(suite.sent('generateverifycontactotp?email=%2B919000000001')).toHaveLength(4);

  type('codeCells', '123456');
  await screen.findByTestId('successAnimation');
  expect(suite.sent('confirmotp').at(-1)?.body).toEqual({ confirmationCode: '123456', isEmail: false, userName: '+919000000001' });
});

test('whoever does not want to add anything can sign out', async () => {
  await open('email');
  tap('signOut');
  fireEvent.click(screen.getByText('No'));
  // This tap also shows that 'No' has left the page in place, for a missing button would throw.
  tap('signOut');
  fireEvent.click(screen.getByText('Yes'));
  await screen.findByText('sign-in page');
  // The page may change before the tokens are gone, so the check is repeated until the three are
  // null.
  await waitFor(async () => expect(await readStoredTokens()).toEqual([null, null, null]));
});
