/*
 * Shows the home screen for different accounts and devices, with its drawer and guideline, plus a
 * few screens around it such as languages and updates. Most of the home stops are limited to a
 * phone, and one to a tablet.
 */
import { signedIn, signedOut } from '../guide/way';

/**
 * Left without a device limit, so that the screens opened from it aren't tied to the phone.
 */
const home = signedIn();
/**
 * Sets just the guideline's flag; the first-visit stop sets the menu's flag as well.
 */
const guideline = home.only('phone').stored({ guideline_shown: '' });
const drawer = home.only('phone').tap('appsMenuAction');
const organisations = drawer.tap('drawerTenantsToggle');

export default {
  home: home.only('phone'),
  'home, first visit': home.only('phone').stored({ first_time_menu_click: '', guideline_shown: '' }),
  guideline,
  'guideline, last card': guideline.tap('guidelineNext'),
  'guideline, people': guideline.tap('appsMenuAction', 'drawerApp_PEOPLE'),
  'home of an employee': signedIn('employee').only('phone'),
  'home without an organisation': signedIn('unverified'),
  'home of a tablet': signedIn().only('tablet'),
  drawer,
  'drawer, organisations': organisations,
  'switch of organisation': organisations.tap('Fern & Field Ltd'),
  'web page': drawer.tap('drawerApp_PEOPLE', 'appGridItem_30'),
  languages: home.open('LanguageScreen'),
  'optional update': home.open('ForceUpdate', { optional: true, version: 2 }),
  'forced update': home.open('ForceUpdate', { optional: false }).allow('staying'),
  'privacy policy': signedOut().open('PrivacyPolicyScreen'),
};
