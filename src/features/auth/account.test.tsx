/*
 * Runs the profile and the account screens behind it in a real navigation stack against the
 * simulated suite. The tests act through test IDs and visible texts, then look at the screen, at
 * the requests that were sent and at the suite's own record of the person. Device settings,
 * planned failures and changes to a person have to be in place before the step that meets them.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import type { DemoPersonName } from '@/../suite/demo/demo';
import { signIn, useSuite } from '@/../suite/testing';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { AppConstants } from '@/core/constants/AppConstants';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { readStoredTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import { preferences } from '@/platform/preferences';
import { LinkEmailScreen } from './linking/LinkEmailScreen';
import { MergeAccountScreen } from './merge/MergeAccountScreen';
import { VerifyMobileOTPScreen } from './mobile/VerifyMobileOTPScreen';
import { ChangePasswordScreen } from './password/ChangePasswordScreen';
import { ProfileScreen } from './profile/ProfileScreen';

const { suite } = useSuite();

/**
 * Signs in first, because the profile needs a session when it is rendered. The profile takes the
 * place of the stack's first screen, while `Landing` and `Onboarding` are bare texts, so that
 * arriving there can be recognised. The version row is awaited as a sign that the list is there;
 * rows that depend on later answers have to be awaited by the test itself.
 */
async function openProfile(person: DemoPersonName) {
  await signIn(suite, person);
  const page = (name: string) => () => <Text>{name}</Text>;
  const others = { ChangePasswordScreen, LinkEmailScreen, MergeAccountScreen, VerifyMobileOTPScreen };
  const screens = { LandingScreen: ProfileScreen, ...others, Landing: page('new home'), Onboarding: page('sign-in page') };
  render(
    <>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack screens={screens as never} first="LandingScreen" />
      </NavigationContainer>
      <NoInternetAlert />
      <AlertHost />
    </>,
  );
  await screen.findByTestId('accountInfo_VERSION');
}

/**
 * Looks the person up afresh on each call, so after a deletion it gives undefined.
 */
const person = (name: string) => suite.sessions.personCalled(name);
/**
 * Sets the whole value in one change event, so a second call replaces the earlier text and doesn't
 * add to it.
 */
const type = (field: string, value: string) => fireEvent.change(screen.getByTestId(field), { target: { value } });
const tap = (id: string) => fireEvent.click(screen.getByTestId(id));
const answer = (text: string) => fireEvent.click(screen.getByText(text));
/**
 * The page alone would not prove a sign-out; the three stored tokens must be gone as well.
 */
const signedOut = async () => {
  await screen.findByText('sign-in page');
  expect(await readStoredTokens()).toEqual([null, null, null]);
};

test('the profile shows what the account has, and offers what it lacks', async () => {
  const rows = () =>
    [...document.querySelectorAll('[data-testid^="accountInfo_"]')].map((row) => row.getAttribute('data-testid')?.slice('accountInfo_'.length));
  window.simulatedDevice = { biometrics: { kind: 'fingerprint', recognised: true, enrolled: false } };
  await openProfile('india');
  // The rows are joined in the order of the page, so this fixes their order as well as their
  // presence.
  await waitFor(() => expect(rows().join(' ')).toBe('MOBILE EMAIL DELETE_ACCOUNT PRIVACY TWO_FA CHANGE_PASSWORD LANGUAGE CONTACT_US OWNER MEMBER VERSION'));
});

test('organisations that failed to load can be asked for again', async () => {
  // Planned before the profile opens, since the organisations are asked for while it loads. Just
  // that one request fails, so the retry gets through.
  suite.failNext('GET v1/users/tenants', { status: 500 });
  await openProfile('india');
  fireEvent.click(await screen.findByTestId('tryAgain'));
  await screen.findByTestId('accountInfo_OWNER');
  expect(screen.queryByTestId('tryAgain')).toBeNull();
});

test('a mobile number that was added shows also when no answer told so', async () => {
  window.simulatedDevice = { country: 'IN' };
  await openProfile('auditor');
  tap('accountInfo_LINK');
  await screen.findByTestId('mobileNumber');
  type('mobileNumber', '9000000001');
  tap('submitButton');
  await screen.findByTestId('codeCells');
  // The confirmation reaches the suite but its answer doesn't come back. The screen can only
  // report a failure, yet the number has been added, and the profile must show it after going
  // back.
  suite.failNext('confirmotp', 'lost');
  type('codeCells', '123456');
  await screen.findByRole('alertdialog');
  answer('OK');
  act(() => navigationRef.goBack());
  await screen.findByTestId('accountInfo_MOBILE');
  expect(screen.queryByTestId('accountInfo_LINK')).toBeNull();
});

test('whoever signed in through Google sees no password to change, and needs none to delete the account', async () => {
  // Changed before the sign-in, so that the session starts from an account that has no password.
  Object.assign(person('leela@audit.example') ?? {}, { socialAuth: 'GOOGLE', password: undefined });
  await preferences.set(AppConstants.LocalStorageKeys.SocialLoginStatus, 'true');
  await openProfile('auditor');
  await screen.findByTestId('accountInfo_MEMBER');
  expect(screen.queryByTestId('accountInfo_CHANGE_PASSWORD')).toBeNull();
  expect(screen.getByText('Add a mobile number')).toBeTruthy();

  // a start without a connection to the identity service
  TokenManager.shared().setIamUser(undefined);
  // The user's details have just been cleared, so the deletion can't learn from them that this is
  // a social account. It must still go from "Yes" straight to the end without asking for a
  // password.
  tap('accountInfo_DELETE_ACCOUNT');
  answer('Yes');
  await signedOut();
  expect(person('leela@audit.example')).toBeUndefined();
  // The account is gone by now, so no separate sign-out is sent for it.
  expect(suite.sent('auth/logout')).toEqual([]);
});

test('an account is deleted with its password only, exactly as typed', async () => {
  // The blanks are part of the password: "secret" must be refused and " secret " accepted, which
  // fails if the input is trimmed on the way.
  Object.assign(person('ravi@chai.example') ?? {}, { password: ' secret ' });
  await openProfile('employee');
  tap('accountInfo_DELETE_ACCOUNT');
  answer('Yes');
  await screen.findByTestId('textInputViewDeleteAccount');
  type('textInputViewDeleteAccount', 'secret');
  tap('DeleteAccountpositiveButton');
  await screen.findByText('The password is not correct.');
  answer('OK');
  expect(person('ravi@chai.example')).toBeTruthy();
  // A refused password is cleared from the field, so the next attempt starts empty.
  expect(screen.getByTestId<HTMLInputElement>('textInputViewDeleteAccount').value).toBe('');
  type('textInputViewDeleteAccount', ' secret ');
  tap('DeleteAccountpositiveButton');
  await signedOut();
  expect(person('ravi@chai.example')).toBeUndefined();
});

test('a chosen picture is sent once there is a connection', async () => {
  await openProfile('india');
  window.simulatedDevice = { picture: 'data:image/jpeg,1600x1200' };
  // The connection is cut only after the profile has loaded. It has to be restored before "Try
  // Again" is clicked, or the second attempt would find none either.
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  tap('profilePicture');
  const tryAgain = await screen.findByText('Try Again');
  online.mockRestore();
  fireEvent.click(tryAgain);
  await waitFor(() => expect(suite.sent('attachment/chat/upload')).toHaveLength(1));
});

test('a new password is checked while it is typed; once changed, the user signs in with it', async () => {
  await openProfile('india');
  tap('accountInfo_CHANGE_PASSWORD');
  await screen.findByTestId('ChangePasswordButton');
  tap('ChangePasswordButton');
  // Submitting the empty form reports all three fields at once.
  for (const error of ['Enter your current password', 'Enter a new password', 'Enter the new password once more']) expect(screen.getByText(error)).toBeTruthy();
  // Seven characters are one too few; the eighth makes the message go away without another submit.
  type('newPasswordTextInput', '1234567');
  expect(screen.getByText('Use at least 8 characters')).toBeTruthy();
  type('newPasswordTextInput', '12345678');
  expect(screen.queryByText('Use at least 8 characters')).toBeNull();
  type('confirmPasswordTextInput', '12345678');
  // Eight blanks satisfy the length rule. The confirmation still holds "12345678", so the two
  // differ, and this is reported before the wrong old password is.
  type('newPasswordTextInput', '        ');
  type('oldPasswordTextInput', 'wrong');
  tap('ChangePasswordButton');
  expect(screen.getByText('The two new passwords differ')).toBeTruthy();
  type('confirmPasswordTextInput', '        ');
  tap('ChangePasswordButton');
  await screen.findByText('The old password is not correct.');
  answer('OK');
  type('oldPasswordTextInput', 'Demo@1234');
  tap('ChangePasswordButton');
  await signedOut();
  // The blanks were stored as typed, neither trimmed nor taken for an empty field.
  expect(person('asha@chai.example')?.password).toBe('        ');
});

test('two accounts become one: the other is named by its number or address, and proved by a code', async () => {
  window.simulatedDevice = { country: 'IN' };
  await openProfile('auditor');
  act(() => openRoute('MergeAccountScreen', { source: 'Profile' }));
  await screen.findByTestId('confirmEmailLink');
  // Submits, expects an alert with the message and closes it, so that the next step doesn't find
  // an old alert.
  const refused = async (message: string) => {
    tap('confirmEmailLink');
    expect((await screen.findByRole('alertdialog')).textContent).toContain(message);
    answer('OK');
  };
  type('textInputViewMergeEmail', 'ravi@chai');
  await refused('Enter a valid email address');
  tap('switchMergeUsing');
  await refused('Mobile number');
  // The blanks and the leading zero go, and the device's country supplies the dial code: 0981 234
  // 5678 becomes +919812345678.
  type('textInputViewMergeMobile', '0981 234 5678');
  tap('confirmEmailLink');
  await screen.findByText(/sent to \+919812345678/);

  type('codeCells', '12345');
  await refused('The code has 6 digits');
  // Going back to the other account and confirming the same number again keeps the code typed so
  // far, here the five digits.
  tap('changeOtherAccount');
  tap('confirmEmailLink');
  expect((await screen.findByTestId<HTMLInputElement>('codeCells')).value).toBe('12345');
  type('codeCells', '123456');
  tap('override');
  tap('confirmEmailLink');
  await screen.findByText('new home');
  const [process] = suite.sent('email/merge/process');
  expect(process?.body).toEqual({ contact: '+919812345678', otp: '123456', makePrimary: true, isMobile: true });
  expect(person('leela@audit.example')).toBeUndefined();
  // The merge was requested with the old session's token; afterwards a different one must be in
  // use.
  expect(TokenManager.shared().getToken()).not.toBe(process?.token);
});
