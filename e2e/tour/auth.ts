/*
 * Ways through signing in and up, and through the account screens of a signed-in owner. The
 * signed-out ones grow from the introduction by taps, while most of the owner's are opened
 * directly, with the parameters that an earlier screen would have passed. Two are bound to a size,
 * as the profile tab is walked on a phone and TabletSettingsScreen on a tablet.
 */
import { demoPassword, people } from '../../suite/demo/demo';
import { signedIn, signedOut } from '../guide/way';

const introduction = signedOut().device({ country: 'IN' });
const signIn = introduction.tap('startButton');
const withEmail = signIn.tap('signInWithEmail');
const withNumber = signIn.tap('mobile-alt').allow('dropping');
const owner = signedIn();
const profile = owner.only('phone').tap('homeTab_profile');
/**
 * The demo person's contact is renamed here because VerifyMobileOTPScreen takes it as phoneNumber.
 */
const { email, contact: phoneNumber } = people.india;
/**
 * Makes one option per state with New York alone chosen: the pair NY and New York becomes code NY
 * with isSelected true, while CA and TX get false. The list thus shows both looks of a row.
 */
const states = Object.entries({ CA: 'California', NY: 'New York', TX: 'Texas' }).map(([code, name]) => ({ code, name, isSelected: code === 'NY' }));

export default {
  introduction,
  'sign-in': signIn,
  'sign-in by e-mail': withEmail,
  'sign-in, nothing entered': withEmail.tap('submitButton'),
  'forgotten password': withEmail.tap('forgotPassword'),
  'sign-up': signIn.tap('signUpWithEmail'),
  'sign-in by number': withNumber,
  'code for a number': withNumber.type('mobileNumber', '9876543210').tap('submitButton'),
  'second factor': signIn.open('TwoFAOTPScreen', { email, password: demoPassword }).allow('dropping'),
  authenticator: owner.open('TwoFAScreen', { hasAddButton: true }),
  'link an address': owner.open('LinkEmailScreen', { emailLinkRequired: true, contactLinkRequired: false }).allow('dropping'),
  'verify a number': owner.open('VerifyMobileOTPScreen', { phoneNumber }).allow('dropping'),
  'merge accounts': owner.open('MergeAccountScreen', { source: 'Profile' }).allow('dropping'),
  profile,
  'settings of a tablet': owner.only('tablet').open('TabletSettingsScreen'),
  'change password': owner.open('ChangePasswordScreen').allow('dropping'),
  privacy: owner.device({ biometrics: { kind: 'fingerprint', recognised: true } }).open('PrivacyScreen'),
  countries: owner.open('SelectCountryScreen', { countryCallback() {} }),
  states: owner.open('SelectStatesScreen', { states, selectMultiple: true, stateCallback() {} }),
};
