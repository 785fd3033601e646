/*
 * Draws the tax form for one country at a time, works its fields as a user would, and compares
 * what validateAndGet hands over. That handle stands for the save of the surrounding form: it
 * yields the values to send, or undefined when a field is at fault or a question is answered with
 * no. Requests for accounts are answered by the suite, so the cases can let them fail or succeed
 * in turn.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import type { Stored } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import { useSuite } from '../../../../suite/testing';
import type { TaxRegistration } from '../data/TaxRegistration';
import { OrganisationTaxForm, type OrganisationTaxHandle } from './OrganisationTaxForm';

const use = useSuite();

// TokenManager.shared() is one object for all cases, so what is set up here is cleared again after
// each of them.
beforeEach(() => TokenManager.shared().setTenantSetupState(true));
afterEach(() => TokenManager.shared().forgetUser());

/**
 * AlertHost is drawn beside the form because the cases press buttons of dialogs, which would
 * otherwise have no place to appear.
 */
function open(countryCode: string, organisation: Stored<TaxRegistration>, allowEdit = true) {
  const form = createRef<OrganisationTaxHandle>();
  const page = (record: Stored<TaxRegistration>) => (
    <NavigationContainer>
      <OrganisationTaxForm ref={form} countryCode={countryCode} zelkTenant={record} allowEdit={allowEdit} />
      <AlertHost />
    </NavigationContainer>
  );
  const { rerender } = render(page(organisation));
  // redraw passes a copy with the same content, so the form meets a new object, as it does when
  // its parent renders again.
  return { save: () => form.current?.validateAndGet(), redraw: () => rerender(page({ ...organisation })) };
}

const type = (key: string, value: string) => fireEvent.change(screen.getByTestId(`textInputView${key}`), { target: { value } });
const flip = (key: string) => act(() => screen.getByTestId(`${key}SingleTextSwitch`).querySelector('input')?.click());
const tap = (text: string) => fireEvent.click(screen.getByText(text));

it('keeps what the user changed when the rest of the form is redrawn', async () => {
  // The stored states make the switch start as on, so one flip turns it off and the nexus is sent
  // as ''. The switch itself is not among the values sent.
  const form = open('US', { id: 7, gstNo: '123456789', nexusStates: 'CA,NY' });
  type('gstNo', '987654321');
  flip('collectsTaxes');
  form.redraw();
  expect(await form.save()).toEqual({ gstNo: '987654321', nexus: '' });
});

it('says what is wrong under the field until it is edited', async () => {
  // Two faults at once: the UEN is empty, and 'mine' doesn't start as a Peppol ID of Singapore
  // must.
  const form = open('SG', { peppolOptIn: true, peppolId: 'mine' });
  expect(await form.save()).toBeUndefined();
  const faults = [strings('required', { field: strings('uen_no') }), strings('peppolId_error_sg_start_with')];
  for (const fault of faults) expect(await screen.findByText(fault)).toBeTruthy();
  // One entry clears both faults, since the Peppol ID follows the UEN: 201912345K turns it into
  // 0195:sguen201912345K.
  type('uenNo', '201912345K');
  for (const fault of faults) expect(screen.queryByText(fault)).toBeNull();
  expect(await form.save()).toEqual({ uenNo: '201912345K', peppolOptIn: true, peppolId: '0195:sguen201912345K', vendorId: '' });
});

it('takes what separates out of a number that is too long, and leaves others as they are printed', async () => {
  const form = open('MY', { businessRegistrationNo: '1', salesTaxRegistrationNo: '' });
  // With its dashes this number has 17 characters, which is too long, and without them 15. The one
  // below has 13 and keeps its dashes.
  type('salesTaxRegistrationNo', 'W10-1808-32000001');
  type('serviceTaxRegistrationNo', 'W10-1808-3200');
  expect(await form.save()).toMatchObject({ salesTaxRegistrationNo: 'W10180832000001', serviceTaxRegistrationNo: 'W10-1808-3200' });
});

it('changes the reporting method only once that is acknowledged', async () => {
  const form = open('AU', {});
  const pick = () => {
    fireEvent.click(screen.getByTestId('basReportingMethodSelectTextAction'));
    tap('Full Reporting Method');
  };
  pick();
  // Confirmed without the tick, so the method must still be SIMPLER after the dialog is cancelled.
  tap(strings('confirm'));
  tap(strings('Cancel'));
  expect(await form.save()).toEqual({ basReportingMethod: 'SIMPLER' });
  pick();
  fireEvent.click(screen.getByTestId('acknowledgementCheckBox'));
  tap(strings('confirm'));
  expect(await form.save()).toEqual({ basReportingMethod: 'FULL' });
});

it('edits a list of flat rates that is never empty', async () => {
  const rate = { flatRatePercentage: 12.5, applyFrom: '01-04-2024' };
  const form = open('UK', { id: 7, vatSchemeUK: 'Flat Rate Scheme', flatRatePercentageListUK: [rate] });
  // A single rate offers no delete button; it appears with the second and is gone again at the
  // end.
  expect(screen.queryByTestId('delete_0')).toBeNull();
  fireEvent.click(screen.getByTestId('add'));
  // Typed as '9.' and sent as the number 9. After the first row is deleted, this rate moves up to
  // place 0 with its text intact.
  type('FlatRate_1', '9.');
  fireEvent.click(screen.getByTestId('delete_0'));
  const sent = await form.save();
  // The day is the one a new rate starts with, so only its pattern is compared.
  expect(sent?.flatRatePercentageListUK).toEqual([{ flatRatePercentage: 9, applyFrom: expect.stringMatching(/^\d\d-\d\d-\d{4}$/) }]);
  expect(screen.queryByTestId('delete_0')).toBeNull();
});

it('answers to no touch in a read-only form, but for India', async () => {
  const form = open('SG', {}, false);
  // The switch is pressed all the same, and the value sent shows that the press had no effect.
  flip('peppolOptIn');
  expect(await form.save()).toMatchObject({ peppolOptIn: false });
  expect((screen.getByTestId('textInputViewuenNo') as HTMLInputElement).readOnly).toBe(true);
  // Drawn in addition to the form for Singapore, which stays on the screen. Here allowEdit is
  // false as well, yet the GSTIN can be typed.
  open('IN', {}, false);
  flip('gstRegistered');
  expect((screen.getByTestId('textInputViewgstin') as HTMLInputElement).readOnly).toBe(false);
});

describe('excise accounts', () => {
  const accounts = [
    { code: 'A1', name: 'Excise payable' },
    { code: 'A2', name: 'VAT payable' },
  ];

  it('are asked for again when they could not be loaded, and a changed setting is confirmed', async () => {
    // The refusal is set for two requests, so that the one made by tapping the field fails too and
    // its message is shown.
    use.suite.failNext('POST v1/account/accountgroup/names', { status: 500, body: { message: 'The books are closed' } }, 2);
    const form = open('ID', { id: 7 });
    flip('exciseApplicable');
    // Refused because excise applies and no account is chosen yet.
    expect(await form.save()).toBeUndefined();
    fireEvent.click(screen.getByTestId('exciseAccountSelectTextAction'));
    await screen.findByText('The books are closed');
    tap(strings('ok'));

    // Despite its name, failNext also serves to give a good answer: status 200 with the accounts.
    use.suite.failNext('POST v1/account/accountgroup/names', { status: 200, body: accounts });
    fireEvent.click(screen.getByTestId('exciseAccountSelectTextAction'));
    fireEvent.click(await screen.findByText('Excise payable'));
    expect(use.suite.seen.at(-1)?.body).toEqual(['Current Liabilities']);

    // Not awaited yet: the promise settles only when the question is answered, so awaiting it here
    // would block the click below.
    const refused = form.save();
    fireEvent.click(await screen.findByText(strings('no')));
    expect(await refused).toBeUndefined();
    const confirmed = form.save();
    fireEvent.click(await screen.findByText(strings('yes')));
    // The account is picked by its name and sent by its code, A1.
    expect(await confirmed).toEqual({ npwpNo: '', exciseApplicable: true, exciseAccount: 'A1' });
  });

  it('are shown by name', async () => {
    use.suite.failNext('POST v1/account/accountgroup/names', { status: 200, body: accounts });
    // A2 is in the list and appears as 'VAT payable'. A9 is not, so its code is shown in place of
    // a name.
    open('AE', { id: 7, outsideContact: true, rcmAccount: 'A2', exciseApplicable: true, exciseAccount: 'A9' });
    await waitFor(() => expect(screen.getByText('VAT payable')).toBeTruthy());
    expect(screen.getByText('A9')).toBeTruthy();
  });
});
