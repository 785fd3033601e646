/*
 * Runs the sign-in screen in a navigator, types and taps by test id, and checks both what is shown
 * and what is sent or stored. `suite` keeps the requests for `suite.sent`, and `failNext` sets the
 * answer to the next one. Two small pages take the place of what comes after: `Landing` shows that
 * a session is open, `TwoFAOTPScreen` prints the params it was given. `AlertHost` has to be
 * rendered too, or there would be no OK to tap.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { AppConstants } from '@/core/constants/AppConstants';
import { navigationRef } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { readStoredTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import { preferences } from '@/platform/preferences';
import { TwoFAUtils } from '../data/TwoFAUtils';
import { SignInScreen } from './SignInScreen';

const { suite } = useSuite();
const signInRequest = 'sign-in/web/sign-in';

/**
 * With an address the screen opens on the password form, without one on the page that offers the
 * ways to sign in.
 */
function open(email?: string) {
  // Printed as JSON, so a test compares the params as text, where the order of the keys counts.
  const TwoFAOTPScreen = ({ route }: { route: { params: object } }) => <Text>{JSON.stringify(route.params)}</Text>;
  const screens = { SignInScreen, TwoFAOTPScreen, Landing: () => <Text>home</Text> };
  render(
    <>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack screens={screens as never} first="SignInScreen" route={{ params: { email } }} />
      </NavigationContainer>
      <AlertHost />
    </>,
  );
}

const type = (field: string, value: string) => fireEvent.change(screen.getByTestId(field), { target: { value } });
const tap = (id: string) => fireEvent.click(screen.getByTestId(id));
const value = (field: string) => screen.getByTestId<HTMLInputElement>(field).value;

test('a wrong password is said and nothing typed is lost; the right one opens the session', async () => {
  open('sam@harborbikes.example');
  // The blank at the end matters: `InputRow` trims it, as the comparison of the values below
  // shows.
  type('email', 'asha@chai.example ');
  type('password', 'short');
  tap('submitButton');
  expect(screen.getByText('A password has at least 6 characters')).toBeTruthy();

  type('password', 'wrong password');
  tap('submitButton');
  tap('submitButton');
  fireEvent.click(await screen.findByText('OK'));
  // Three taps, one request: the short password never left the form, and the second of the two
  // quick taps sent nothing.
  expect(suite.sent(signInRequest)).toHaveLength(1);
  expect([value('email'), value('password')]).toEqual(['asha@chai.example', 'wrong password']);

  type('password', 'Demo@1234');
  tap('submitButton');
  await screen.findByText('home');
  expect((await readStoredTokens())[0]).toBeTruthy();
  expect(await preferences.get(AppConstants.LocalStorageKeys.SocialLoginStatus)).toBe('false');
});

test('an answer without tokens opens no session', async () => {
  // The status says success, but without an `idToken` the presenter shows an error instead of
  // saving.
  suite.failNext(signInRequest, { status: 200, body: {} });
  open('asha@chai.example');
  type('password', 'Demo@1234');
  tap('submitButton');
  expect(await screen.findByText('Something went wrong, Please try this again.')).toBeTruthy();
  expect(TokenManager.shared().getToken()).toBeNull();
});

test('a second factor gets the secret that the authenticator holds, and nothing is stored before it', async () => {
  await TwoFAUtils.saveTwoFAList(['otpauth://totp/Suite:sam@harborbikes.example?secret=JBSWY3DPEHPK3PXP&issuer=Suite']);
  open('sam@harborbikes.example');
  type('password', 'Demo@1234');
  tap('submitButton');
  const params = { email: 'sam@harborbikes.example', password: 'Demo@1234', token: 'JBSWY3DPEHPK3PXP' };
  expect(await screen.findByText(JSON.stringify(params))).toBeTruthy();
  // All three stored values are still null, as tokens are saved only after the code has been
  // accepted.
  expect(await readStoredTokens()).toEqual([null, null, null]);
});

test('a new account is signed in with the address that it was made with', async () => {
  open();
  tap('signUpWithEmail');
  tap('submitButton');
  // Five empty fields, five messages: the organisation's name is required as well.
  expect(screen.getAllByText(/^Enter (your|the name)/)).toHaveLength(5);
  for (const [field, text] of Object.entries({
    firstName: 'Ines',
    lastName: 'Vega',
    email: 'ines@vega.example',
    password: 'Libro*2026',
    organizationName: 'Vega',
  }))
    type(field, text);
  tap('submitButton');
  fireEvent.click(await screen.findByText('OK'));
  // `isMobile` isn't set by the registration page; it is added on the way to the server.
  expect(suite.sent('sign-up/web')[0]?.body).toMatchObject({ emailId: 'ines@vega.example', isBookkeeper: false, source: 'MOBILE', isMobile: true });
  expect([value('email'), value('password')]).toEqual(['ines@vega.example', '']);
});

test('a forgotten password is replaced with the code that was sent', async () => {
  open('asha@chai.example');
  tap('forgotPassword');
  expect(value('email')).toBe('');
  type('email', 'asha@chai.example');
  tap('submitButton');
  await screen.findByTestId('verificationCode');
  // Both entries have five characters, one too few: the code's error appears under its field, the
  // password's in the alert that is closed below.
  type('verificationCode', '12345');
  type('newPassword', 'short');
  tap('submitButton');
  expect(screen.getByText('The code has 6 characters')).toBeTruthy();
  fireEvent.click(await screen.findByText('OK'));

  type('verificationCode', '123456');
  type('newPassword', 'Better@1234');
  tap('submitButton');
  await screen.findByText('Your new password is set. You can sign in with it now.');
  fireEvent.click(screen.getByText('OK'));
  expect(value('email')).toBe('asha@chai.example');
});

test('the back key turns the pages back', () => {
  open('asha@chai.example');
  tap('resendEmail');
  // In the order in which they come back: `password` is on the sign-in form, `signInWithEmail` on
  // the page before it.
  for (const id of ['password', 'signInWithEmail']) {
    fireEvent.keyUp(window, { key: 'Escape' });
    expect(screen.getByTestId(id)).toBeTruthy();
  }
});
