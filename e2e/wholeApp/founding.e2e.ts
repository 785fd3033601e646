/*
 * Founds a company by signing up, then uses it at once for a deal, a product, a sales order and
 * leave. Each constant in the test continues the way of the one before, so a stage relies on the
 * records made earlier and on the screen where that stage ended. The account changes twice: from
 * the owner to the colleague she added, and back to her for the decisions. The balance sheet
 * closes the journey.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedOut, type Way } from '../guide/way';
import { back, expectNoFaults, fill, forContact, inPeople, leaveDay, newLeave, right, saveDocument, shown, shows, signingInAs, withLine } from './steps';

/**
 * Used to sign up and again when the owner returns, so both places must get the same pair.
 */
const [email, password] = ['ines@kopi.example', 'Pa~sword1'];
const signedOutOf = (home: Way) => home.tap('appsMenuAction', 'drawerSignOut', 'Yes');

/** From the dashboard of leave and back to it. */
const applied = (leave: Way) =>
  leave
    .tap(newLeave, 'leaveTypeIdSelectTextAction', 'bottomActionsItemAction_Annual Leave')
    .tap('fromDateSelectTextAction', 'Next month', 'Next month', leaveDay(0), leaveDay(1))
    .type('textInputViewLeaveReason', 'Hari Raya')
    .tap(right);

test('a company that is founded on the phone can sell at once, and its owner decides on a colleague and on herself', async ({ guide }) => {
  // The phone knows the colleague as Priya next door, while her request later reads Priya Shenoy:
  // the entry holds nothing but a name and a number, so the number is what links the two. After
  // the sign-up only the password is entered again, before the organisation is set up.
  const founded = signedOut()
    .only('phone')
    .device({ contacts: [{ name: 'Priya next door', phone: '+91 98470-12313' }] })
    .tap('startButton', 'signUpWithEmail')
    .do(fill('firstName', 'Ines'))
    .do(fill('lastName', 'Tan'))
    .do(fill('email', email))
    .do(fill('password', password))
    .do(fill('organizationName', 'Kedai Kopi'))
    .tap('submitButton', 'OK')
    .do(fill('password', password))
    .tap('submitButton', 'Set up', 'countrySelectTextAction')
    .type('searchBar', 'Malay')
    .tap('country_Malaysia', /^Financial year/, 'Confirm', /^Books start/, 'Confirm')
    .do((page) => page.getByLabel('Business registration number').fill('202601012345'))
    .tap('Save');

  // The amount returns in the first stage's heading as RM 1,200.00 with one deal.
  const dealt = founded
    .tap('appsMenuAction', 'drawerApp_CRM', 'count_won', right)
    .type('dealName', 'Coffee for the office')
    .tap('person')
    .type('searchBar', 'Siti Aminah')
    .tap(right)
    .type('dealAmount', '1200')
    .tap(right)
    .do((page) => expect(shown(page, /^stages_/).first()).toContainText('Lead inRM 1,200.00Deals: 1'))
    .tap(back, back);

  // Customer and product are created here because the order looks both up by name. The 50 pieces
  // are valued at 1,000 together, not each, and that is the sum the balance sheet shows at the
  // end.
  const stocked = dealt
    .tap('appsMenuAction', 'drawerApp_BOOKS')
    .tile('Contacts')
    .tap('Create a contact')
    .type('appTextInput', 'Hotel Melaka')
    .tap(right, back)
    .tile('Products')
    .tap('Create a product')
    .do(fill('textInputViewProductName', 'House Blend'))
    .tap('tariffServiceSelectTextAction')
    .type('searchItemSearchBar', 'coffee')
    .tap(/roasted, unground/)
    .do(fill('textInputViewSalesPrice', '40'))
    .do(fill('textInputViewOpeningQuantity', '50'))
    .do(fill('textInputViewInventoryValuation', '1000'))
    .tap('productDetailScreenActionsHeaderRightButtonAction', back);

  // 3 × 40 = 120.00, with nothing added for tax.
  const ordered = withLine(forContact(stocked.tile('Sales orders').tap(right), 'Hotel Melaka'), 'House Blend', '3')
    .tap(...saveDocument)
    .do((page) => page.getByText('RM 120.00').filter({ visible: true }).first().waitFor())
    .tap(back, back);

  const joined = ordered.tile('Users').tap('Add members', /^contacts_/, 'Done', 'Done');

  // A new company needs its kind of leave before anybody can ask for it. The name typed here must
  // match the one that `applied` picks from the list. `applied` ends on the dashboard of leave, so
  // one more back leads home.
  const asked = applied(
    inPeople(joined)
      .tile('Leave')
      .tap('eleavesDashboardScreenActionsHeaderRightButton2Action', 'LeaveManagement', right)
      .type('textInputViewLeaveType', 'Annual Leave')
      .type('textInputViewDaysPerYear', '12')
      .tap('Save', back, back),
  ).tap(back);

  // No password is given, so the colleague signs in with the demo's own.
  const decided = applied(inPeople(signingInAs(signedOutOf(asked), 'priya@mail.example')).tile('Leave')).tap(back);

  // One request from each of the two makes 2, and both approvals bring it to 0. The tile shows the
  // owner's own leave alone: Monday and Tuesday, 2 days.
  const approved = inPeople(signingInAs(signedOutOf(decided), email, password))
    .tile('Leave')
    .do(shows({ requestCount: '2' }))
    .tap('approveLeavesAction', /^Priya Shenoy/, 'leaveApprove', /^Ines Tan/, 'leaveApprove', back)
    .do(shows({ requestCount: '0', leaveDashboardTile_2: '2 days' }));

  // What the stock was worth at the opening.
  const looked = approved
    .tap(back, 'appsMenuAction', 'drawerApp_BOOKS')
    .tile('Balance sheet')
    .do(shows({ 'reportTotal_Total Assets': 'RM 1,000.00' }));
  expectNoFaults(await guide.walk(looked));
});
