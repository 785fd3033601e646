/*
 * Runs the code step of a sign-in against the simulated suite and checks both what the user sees
 * and what was sent. `open` decides the way in: with a token the screen computes and sends a code
 * by itself, without one the user has to act. A sign-in counts as done when the first stored token
 * is there.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { AppConstants } from '@/core/constants/AppConstants';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { readStoredTokens } from '@/core/session/storedSession';
import { AlertHost } from '@/platform/alert';
import { preferences } from '@/platform/preferences';
import { TwoFAOTPScreen } from './TwoFAOTPScreen';

const { suite } = useSuite();
const email = 'sam@harborbikes.example';
const request = 'sign-in/web/mfa-signin';

const field = () => screen.getByTestId<HTMLInputElement>('textInputViewOTP');
const tap = (id: string) => fireEvent.click(screen.getByTestId(id));

/**
 * The alert host is rendered beside the navigation because the tests close error messages by their
 * OK button.
 */
function open(token?: string) {
  render(
    <>
      <NavigationContainer>
        <ScreenStack screens={{ TwoFAOTPScreen }} first="TwoFAOTPScreen" route={{ params: { email, password: 'Demo@1234', token } }} />
      </NavigationContainer>
      <AlertHost />
    </>,
  );
}

test('the built-in authenticator signs in without a tap', async () => {
  open('JBSWY3DPEHPK3PXP');
  await waitFor(async () => expect((await readStoredTokens())[0]).toBeTruthy());
  // The code depends on the present time, so it is compared with what the field shows and not with
  // a fixed value.
  expect(suite.sent(request)).toEqual([expect.objectContaining({ body: { userName: email, password: 'Demo@1234', mfaCode: field().value } })]);
  expect(await preferences.get(AppConstants.LocalStorageKeys.SocialLoginStatus)).toBe('false');
});

test('a refused code stays in its field, and another one can be typed', async () => {
  // The simulated clock stands one second into the period from 1111111080 to 1111111109, whose
  // code for this secret is 07081804.
  window.simulatedDevice = { clockOffset: 1111111081000 - Date.now() };
  open('GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ');
  fireEvent.click(await screen.findByText('OK'));
  expect(field().value).toBe('07081804');
  expect(await readStoredTokens()).toEqual([null, null, null]);

  // Input with a letter is refused as a whole: the field keeps its former value and is not cut
  // down to 0708.
  fireEvent.change(field(), { target: { value: '0708x' } });
  expect(field().value).toBe('07081804');
  fireEvent.change(field(), { target: { value: '' } });
  tap('OTPSignInButton');
  await waitFor(() => expect(suite.sent(request)).toHaveLength(2));
  // Index 0 is the request that the screen sent by itself. An empty field does not hold the second
  // one back.
  expect(suite.sent(request)[1]?.body).toMatchObject({ mfaCode: '' });
});

test('a secret that gives no code leaves the choice to the user', async () => {
  open('018!');
  await waitFor(() => expect(screen.queryByTestId('twoFAOTPScreenloaderView')).toBeNull());
  expect(field().value).toBe('');
  expect(suite.sent(request)).toEqual([]);
});

test('a code can be asked for by e-mail once, and its time runs down', async () => {
  open();
  // The first mail fails, and the button must keep its title so that it can be tapped again.
  suite.failNext('send-otp-mail', { status: 500 });
  tap('OTPSignInEmailButton');
  fireEvent.click(await screen.findByText('OK'));
  expect(screen.getByText('Send Code via Email')).toBeTruthy();

  // Only the interval functions and the date are replaced; timeouts and promises go on in real
  // time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  tap('OTPSignInEmailButton');
  await screen.findByText('10 :00');
  // 600 − 61 = 539 seconds are left, which is 8 minutes and 59 seconds. The later step of 600 goes
  // beyond the end, and the display must stop at zero.
  vi.advanceTimersByTime(61_000);
  expect(await screen.findByText('08 :59')).toBeTruthy();
  vi.advanceTimersByTime(600_000);
  expect(await screen.findByText('00 :00')).toBeTruthy();
  // Even after the countdown this tap sends nothing: the two requests counted at the end are the
  // failed one and the one that succeeded.
  tap('OTPSignInEmailButton');
  vi.useRealTimers();

  fireEvent.change(field(), { target: { value: suite.outbox.at(-1)?.code } });
  tap('OTPSignInButton');
  await waitFor(async () => expect((await readStoredTokens())[0]).toBeTruthy());
  expect(suite.sent('send-otp-mail')).toHaveLength(2);
});
