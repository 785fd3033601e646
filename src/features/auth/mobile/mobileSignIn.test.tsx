/*
 * Drives the mobile sign-in through its real screens, from typing a number to the landing screen.
 * `open` renders the stack for one country, small helpers type and tap by test id, and the suite
 * both records the requests sent to a path and makes the next one to it fail. A number with an
 * account leads to the code cells, an unknown one first to the sign-up form. The tests then
 * compare what the user sees with what was sent and what the session has stored.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { navigationRef } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { readStoredTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import { SelectCountryScreen } from '../places/SelectCountryScreen';
import { LoginScreen } from './LoginScreen';
import { VerifyOTPScreen } from './VerifyOTPScreen';

const { suite } = useSuite();
const codeRequest = 'auth/mobilesignin';
const asha = '9876543210';

// Puts the real `navigator.onLine` back, so that a test that plays offline doesn't leave the next
// one without a connection.
afterEach(() => vi.restoreAllMocks());

async function open(country = 'IN') {
  // Set before rendering, so that the country is there when the first screen asks for it.
  window.simulatedDevice = { country };
  const screens = { LoginScreen, VerifyOTPScreen, SelectCountryScreen, Landing: () => <Text>home</Text> };
  render(
    <>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack screens={screens as never} first="LoginScreen" />
      </NavigationContainer>
      <NoInternetAlert />
      <AlertHost />
    </>,
  );
  // The dial code appears only once the country is known. A number submitted earlier would have no
  // country to be checked against.
  await screen.findByText(/^\+\d+$/);
}

const type = (field: string, value: string) => fireEvent.change(screen.getByTestId(field), { target: { value } });
const tap = (id: string) => fireEvent.click(screen.getByTestId(id));
const value = (field: string) => screen.getByTestId<HTMLInputElement>(field).value;
/**
 * Every number a code was requested for, in order, so a comparison also shows how many requests
 * went out.
 */
const numbers = () => suite.sent(codeRequest).map(({ body }) => (body as { phoneNumber: string }).phoneNumber);

/**
 * Works only for a number that has an account, since any other opens the sign-up form and the code
 * cells never come.
 */
async function askForCode(number = asha) {
  type('mobileNumber', number);
  tap('submitButton');
  await screen.findByTestId('codeCells');
}

test('only Indian numbers have a known length, and another country takes the error away', async () => {
  await open();
  // Nine and eleven digits get the same message, an empty field one of its own.
  for (const [typed, error] of [
    ['', 'Enter your mobile number'],
    ['987654321', 'Enter a 10-digit number'],
    ['98765432101', 'Enter a 10-digit number'],
  ] as const) {
    type('mobileNumber', typed);
    tap('submitButton');
    expect(screen.getByText(error)).toBeTruthy();
  }
  tap('selectCountry');
  fireEvent.change(await screen.findByTestId('searchBar'), { target: { value: 'germ' } });
  tap('country_Germany');
  // The error goes with the change of country alone, before anything is submitted again.
  expect(screen.queryByText('Enter a 10-digit number')).toBeNull();
  type('mobileNumber', '1');
  tap('submitButton');
  await screen.findByTestId('firstName');
  // One digit is enough for Germany: +49 and 1 make +491. As it is the sole entry, the three
  // refused numbers above were never sent.
  expect(numbers()).toEqual(['+491']);
});

test('a number that was typed as people dial it there goes out with its country code in place of the 0', async () => {
  await open('PH');
  type('mobileNumber', '0917 555 0111');
  tap('submitButton');
  await screen.findByTestId('firstName');
  // The blanks and the leading 0 are dropped and +63 is put in front: 0917 555 0111 becomes
  // +639175550111.
  expect(numbers()).toEqual(['+639175550111']);
});

test('a number that nobody has signs up, and gets one more code', async () => {
  await open();
  type('mobileNumber', '9000000001');
  tap('submitButton');
  await screen.findByTestId('firstName');
  // A blank counts as nothing typed, so together with the two empty names three messages are
  // expected.
  type('organizationName', ' ');
  tap('submitButton');
  expect(screen.getAllByText(/^Enter (your|the name)/)).toHaveLength(3);

  type('firstName', 'Ines');
  type('lastName', 'Vega');
  type('organizationName', 'Vega');
  tap('submitButton');
  await screen.findByTestId('codeCells');
  expect(suite.sent('auth/mobilesignup')[0]?.body).toEqual({ firstName: 'Ines', lastName: 'Vega', organizationName: 'Vega', contact: '+919000000001' });
  // The first request found nobody, the second follows the sign-up without the user asking for it.
  expect(numbers()).toEqual(['+919000000001', '+919000000001']);
  expect(value('mobileNumber')).toBe('9000000001');
});

test('whoever has just signed up is not asked to do so again when the code fails', async () => {
  await open();
  type('mobileNumber', '9000000001');
  tap('submitButton');
  await screen.findByTestId('firstName');
  for (const field of ['firstName', 'lastName', 'organizationName']) type(field, 'Vega');
  // Set up only now, after the first request has been answered, so that it hits the code request
  // that follows the sign-up.
  suite.failNext(codeRequest, { status: 503, body: { message: 'Closed for the night' } });
  tap('submitButton');
  await screen.findByText('Closed for the night');
  // Nothing is typed again: this tap has to get from the failed code request straight to the
  // cells.
  tap('submitButton');
  await screen.findByTestId('codeCells');
});

test('the back key returns from the sign-up to an empty number', async () => {
  await open();
  type('mobileNumber', '9000000001');
  tap('submitButton');
  await screen.findByTestId('firstName');
  fireEvent.keyUp(window, { key: 'Escape' });
  expect(value('mobileNumber')).toBe('');
});

test('neither too many codes nor a missing connection is a reason to sign up, nor is a number with blanks', async () => {
  await open();
  suite.failNext(codeRequest, { status: 429 });
  type('mobileNumber', '98765 43-210');
  tap('submitButton');
  await screen.findByText('Please try again after 1 minute.');

  // The getter is replaced rather than the value, so the connection can come back between the
  // failure and the retry.
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  tap('submitButton');
  const retry = await screen.findByText('Try Again');
  online.mockReturnValue(true);
  fireEvent.click(retry);
  await screen.findByTestId('codeCells');
  // A set, because the number of attempts doesn't matter here, only that each carried the same
  // number without its blank and hyphen.
  expect(new Set(numbers())).toEqual(new Set([`+91${asha}`]));
});

test('the sixth digit sends the code; a wrong one empties the cells, and another code has a session of its own', async () => {
  await open();
  await askForCode();
  const cells = () => screen.getByTestId('codeCells');
  // Five digits send nothing by themselves, and Enter only brings up the message.
  type('codeCells', '12345');
  fireEvent.keyDown(cells(), { key: 'Enter' });
  expect(screen.getByText('Enter valid OTP')).toBeTruthy();

  // The blank doesn't count, so this is six digits and goes out as 999999.
  type('codeCells', '999 999');
  fireEvent.click(await screen.findByText('OK'));
  expect(value('codeCells')).toBe('');
  tap('resendOtp');
  await screen.findByText('00:01:00');

  // A tenant switch that fails must not hold up the sign-in, which still ends at the landing
  // screen below.
  suite.failNext('users/switchtenant', { status: 500 });
  type('codeCells', '123456');
  await screen.findByTestId('successAnimation');
  const sent = suite.sent('auth/mobileverifysignin').map(({ body }) => body as { session: string; verificationCode: string });
  expect(sent.map(({ verificationCode }) => verificationCode)).toEqual(['999999', '123456']);
  expect(sent[0]?.session).not.toBe(sent[1]?.session);
  expect((await readStoredTokens())[0]).toBe(TokenManager.shared().getToken());
  // Landing is the only route left, so going back can't lead to the sign-in screens.
  await waitFor(() => expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['Landing']));
});

test('an answer without tokens opens no session', async () => {
  await open();
  await askForCode();
  // A successful status alone isn't enough: without tokens an error is shown and all three stored
  // values stay null.
  suite.failNext('auth/mobileverifysignin', { status: 200, body: {} });
  type('codeCells', '123456');
  await screen.findByText('Something went wrong, Please try this again.');
  expect(await readStoredTokens()).toEqual([null, null, null]);
});

test('another code can be asked for after a minute', async () => {
  await open();
  // Faked after `open` has done its waiting and before the code screen mounts, so that the
  // screen's own timers can be moved by hand.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  act(() => navigationRef.navigate('VerifyOTPScreen', { phoneNumber: '+911', sessionCode: '' }));
  const pass = (seconds: number) => {
    // Each second has its own `act`, so React renders in between and a timer set by that render is
    // counted too.
    for (let second = 0; second < seconds; second++) act(() => void vi.advanceTimersByTime(1000));
  };
  const resend = screen.getByTestId('resendOtp');
  pass(59);
  // After 59 of the 60 seconds one is left and the button is still disabled; the next second
  // removes both the countdown and the attribute.
  expect([screen.getByTestId('countDownTimer').textContent, resend.getAttribute('aria-disabled')]).toEqual(['00:00:01', 'true']);
  pass(1);
  expect([screen.queryByTestId('countDownTimer'), resend.getAttribute('aria-disabled')]).toEqual([null, null]);
});
