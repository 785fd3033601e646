/*
 * Drives the whole app through the organisation form against a simulated backend, and checks both
 * what the screen says and what the backend received or stored. The cases cover creating an
 * organisation, handing back a bookkeeper's client, and changing, setting up or deleting an
 * organisation that exists. Within a test the steps build on each other: records are prepared
 * before the sign-in, failures are queued before the save they are meant for, and results are
 * awaited because the app works on after a tap. The tests reach records, sessions and sent
 * requests through the one suite object.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { describe, expect, it, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { App } from '@/App';
import { strings, type TextKey } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import { TokenManager } from '@/core/session/TokenManager';
import { enterAddress, flip, goHome, last, pick, pickDay, save, selected, startOrganisation, tap, tapText, type } from './organisationForm.test.steps';

const { suite } = useSuite();

/**
 * Signs in before rendering, so that the app finds the session when it starts.
 */
async function openApp(person: Parameters<typeof signIn>[1]) {
  await signIn(suite, person);
  render(<App />);
  await goHome();
}

/**
 * Keeps the order of the manager's list, which the currency test compares exactly.
 */
const currencyCodes = () =>
  CurrencyManager.getCurrencyInstance()
    .currencyConfig()
    .map(({ currencyCode }) => currencyCode);
const alertText = async () => (await screen.findByRole('alertdialog')).textContent;

describe('a new organization', () => {
  it('is refused with the reason at the field, and keeps what was entered', async () => {
    await openApp('unitedStates');
    window.simulatedDevice = { country: 'US' };
    await tap('appsAddAction');
    // The calls below follow the order of the form's checks. Each step in between satisfies one
    // check, so that the next save gets as far as the following one.
    const refused = async (errorId: string, reason: TextKey) => {
      await save();
      expect((await last(errorId)).textContent).toBe(strings(reason));
    };
    await refused('tenantNameError', 'please_enter_tenant_name');
    await type('tenantName', 'Second try');
    expect(screen.queryByTestId('tenantNameError')).toBeNull();
    await refused('financialStartDateError', 'please_select_financial_start_date');
    await pickDay('financialStartDate', '2026-01-01');
    await refused('bookBeginningStartDateError', 'please_select_book_beginning_date');
    await pickDay('bookBeginningStartDate', '2026-02-01');
    // Collecting taxes makes the tax id a required field. Flipping it back lifts that, and the
    // next save gets as far as the addresses.
    await flip('collectsTaxes');
    await refused('textInputViewErrorgstNo', 'please_enter_valid_tax_id');
    await flip('collectsTaxes');
    await refused('addressesError', 'billing_and_shipping_address_required');
    await tapText('OK');
    await tap('shipping_address');
    await enterAddress({ address1: '1 Pier', postalCode: '94107', state: 'California' }, 'billing_address');

    // Meant for the next creation only, so the save after it can succeed with another name.
    suite.failNext('POST tenants/organisation', { status: 400, body: { message: 'This name is taken.' } });
    await save();
    // This OK comes before the request is answered; the one after the alert text closes the
    // refusal.
    await tapText('OK');
    expect(await alertText()).toContain('This name is taken.');
    await tapText('OK');
    await type('tenantName', 'Third try');
    await save();
    await tapText('OK');
    await screen.findByText('Third try');
    // Neither the day nor the address was entered again after the refusal, so both must have
    // stayed in the form.
    expect(selected()).toMatchObject({ bookBeginningStartDate: '2026-02-01', billingAddresses: [{ address1: '1 Pier' }] });
  });

  it('is not lost by a touch of the back key', async () => {
    await openApp('india');
    await tap('appsAddAction');
    await type('tenantName', 'Long to type');
    // Escape plays the back key. The first press is answered with no and must keep the entry, the
    // second with yes and must drop it.
    const back = () => fireEvent.keyUp(document.body, { key: 'Escape' });
    back();
    expect(await alertText()).toContain(strings('msg_discard_changes'));
    await tapText(strings('no'));
    expect(screen.getByDisplayValue('Long to type')).toBeTruthy();
    back();
    await tapText(strings('yes'));
    await waitFor(() => expect(screen.queryByDisplayValue('Long to type')).toBeNull());
  });

  it('keeps all of its addresses, its date format and its home, whatever fails on the way', async () => {
    await openApp('india');
    // The picture that the later tap on tenantImage picks up as the logo.
    window.simulatedDevice = { picture: 'data:image/png,80x80' };
    await startOrganisation('AU');
    await pick('dateFormat', 'YYYY-MM-DD');
    await tap('tenantImage');
    await tap('billing_address');
    await enterAddress({ address1: '1 Swan Street', state: 'Victoria' });
    await tap('manage_address');
    // The list of addresses and the date format are left to the PATCH that follows the creation,
    // as the alert below names them both.
    await tap('add_new_address');
    await pick('country', 'Afghanistan');
    await enterAddress({ address1: '2 Kabul Road', state: 'Kabul' }, 'billing_address');
    await save();

    // One save meets both failures: the logo is refused before the organisation is created, the
    // PATCH after it.
    suite.failNext('POST attachment/file-upload', { status: 413 });
    suite.failNext(/^PATCH v1.tenants/, { status: 503, body: { message: 'Back in a minute.' } });
    await save();
    await tapText('OK');
    expect(await alertText()).toContain(`${strings('addresses_and_date_format_not_saved')} Back in a minute.`);
    // The retry concerns the PATCH alone. The alert about the logo comes after it, since the
    // organisation is reported as saved only then.
    await tapText(strings('try_again'));
    expect(await alertText()).toContain(strings('logo_not_saved'));
    await tapText('OK');
    await screen.findByText('Round & Trip');
    // A retry that started from the beginning would send a second POST and create the organisation
    // twice.
    expect(suite.sent(/^POST v1.tenants.*organisation$/)).toHaveLength(1);
    // The date format is picked in capitals and stored in small letters. Of the two addresses, the
    // one entered first is the preferred one.
    expect(selected()).toMatchObject({
      currency: 'AUD',
      dateFormat: 'yyyy-mm-dd',
      billingAddresses: [
        { address1: '1 Swan Street', country: 'Australia', preferred: true },
        { address1: '2 Kabul Road', country: 'Afghanistan', preferred: false },
      ],
    });
    await waitFor(() => expect(TokenManager.shared().getPeopleTenant()).toMatchObject({ countryCode: 'AU' }));
  });

  it('takes its logo along when it is saved again after the connection was lost', async () => {
    await openApp('india');
    window.simulatedDevice = { picture: 'data:image/png,80x80' };
    await startOrganisation('DE');
    await tap('tenantImage');
    // Only the first attempt is offline. The connection is back before Try Again, which then has
    // to upload the logo as well as create the organisation.
    const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    await save();
    await tapText('OK');
    await screen.findByText('Try Again');
    online.mockRestore();
    await tapText('Try Again');
    await screen.findByText('Round & Trip');
    expect(selected()?.logoUrl).toBeTruthy();
  });
});

test("a bookkeeper's client is handed back as it would be sent, and nothing is sent", async () => {
  await openApp('bookkeeper');
  const saveTenantCallback = vi.fn();
  // The second argument replaces the usual way to the form, as a client's form is opened by its
  // route and with a callback.
  await startOrganisation('DE', async () => act(() => openRoute('SaveTenantStack', { isBookKeeperClient: true, saveTenantCallback })));
  await save();
  await waitFor(() => expect(screen.queryByTestId('tenantName')).toBeNull());
  // Comparing the whole list of calls also proves that there was one call with one argument.
  expect(saveTenantCallback.mock.calls).toEqual([[expect.objectContaining({ tenantName: 'Round & Trip', countryLookupCode: 'DE' })]]);
  expect(suite.sent(/organisation$/)).toEqual([]);
});

test("what a bookkeeper's client can't be created with is named before the form closes", async () => {
  await openApp('bookkeeper');
  const saveTenantCallback = vi.fn();
  await startOrganisation('DE', async () => act(() => openRoute('SaveTenantStack', { isBookKeeperClient: true, saveTenantCallback })));
  await pick('dateFormat', 'YYYY-MM-DD');
  await save();
  // Only a date format was entered beyond what can be created, so the logo must not be named with
  // it.
  expect(await alertText()).toContain(strings('left_out_date_format'));
  expect(await alertText()).not.toContain(strings('left_out_logo'));
  // Cancel hands nothing over and leaves the form open, which is why the same entries can be saved
  // again below.
  await tapText(strings('cancel'));
  expect(saveTenantCallback).not.toHaveBeenCalled();
  await save();
  await tapText(strings('go_on_without'));
  await waitFor(() => expect(screen.queryByTestId('tenantName')).toBeNull());
  expect(saveTenantCallback).toHaveBeenCalledTimes(1);
});

describe('an existing organization', () => {
  it('asks before it forgets changed addresses', async () => {
    await openApp('india');
    await tap('appsMenuAction');
    await tap('drawerTenantLogo');
    await tap('manage_address');
    // This save belongs to the list of addresses. The organisation itself is still unsaved when
    // the form is left.
    await save();
    await tap('actionsHeaderLeftButtonAction');
    expect(await alertText()).toContain(strings('address_change_alert_message'));
    // No means leaving without the changes, hence no PATCH at the end.
    await tapText(strings('no'));
    await waitFor(() => expect(screen.queryByTestId('tenantName')).toBeNull());
    expect(suite.sent(/^PATCH/)).toEqual([]);
  });

  it('has one default address of each kind after another was made it', async () => {
    const { id } = suite.organisations.rows.find(({ name }) => name === 'Malabar Chai House') as { id: number };
    const [old, next] = ['1 Beach Road', '2 Mill Street'].map((address1) => ({ address1, country: 'India' }));
    // lists(true) makes 1 Beach Road the default and lists(false) 2 Mill Street, so exactly one
    // address is preferred either way.
    const lists = (first: boolean) => [
      { ...old, preferred: first },
      { ...next, preferred: !first },
    ];
    // Billing and shipping start out alike, since the one action below has to move the default in
    // both.
    suite.organisations.update(id, { billingAddresses: lists(true), shippingAddresses: lists(true) });
    await openApp('india');
    await tap('appsMenuAction');
    await tap('drawerTenantLogo');
    await tap('manage_address');
    // Rows count from 0, so this is the menu of 2 Mill Street.
    await tap('more-vert_1');
    await tap('default_billing_shipping_address');
    await save();
    // The list of addresses has to be gone before the next save, which is the one that sends the
    // organisation.
    await waitFor(() => expect(screen.queryByTestId('more-vert_1')).toBeNull());
    await save();
    await tapText('OK');
    await waitFor(() => expect(suite.organisations.get(id)).toMatchObject({ billingAddresses: lists(false), shippingAddresses: lists(false) }));
  });

  it('keeps what its form does not show, and works in the currencies that were chosen', async () => {
    const { id } = suite.organisations.rows.find(({ name }) => name === 'Harbor Bikes') as { id: number };
    // CAD is not the usual currency of a country like this one, so a form that filled in USD by
    // itself would fail the comparison with the copy taken below.
    suite.organisations.update(id, { shippingAddresses: [], currency: 'CAD' });
    await openApp('unitedStates');
    // A deep copy, so that later changes to the stored row can't reach it.
    const before = structuredClone(suite.organisations.get(id));
    await tap('appsMenuAction');
    await tap('drawerTenantLogo');
    await screen.findByText(strings('save'));
    await type('tenantName', 'Harbor Cycles');
    await tap('shipping_address');
    await enterAddress({ address1: 'Pier 3', postalCode: '94107', state: 'California' });
    await flip('multiCurrency');
    await type('searchBar', 'eur');
    await tap('currency_EUR');
    // The first save takes over the chosen currencies, the second saves the organisation.
    await save();
    await save();
    await tapText('OK');
    await screen.findByText('Harbor Cycles');
    const shippingAddresses = [{ address1: 'Pier 3', postalCode: '94107', state: 'California', country: 'United States of America', preferred: true }];
    // Compares the whole record, so a field that the form doesn't show and yet changes makes the
    // test fail.
    expect(suite.organisations.get(id)).toEqual({ ...before, name: 'Harbor Cycles', shippingAddresses, multicurrencyEnabled: true });
    await waitFor(() => expect(currencyCodes()).toEqual(['EUR', 'USD']));
  });

  it('is set up with the form that creates one, and then has its date format too', async () => {
    const person = suite.sessions.called('lena@new.example');
    // The false leaves the set-up open, and home then offers it.
    const { id } = suite.organisations.create(person, { name: 'Vogel & Co' }, false);
    await openApp('unverified');
    await tapText(strings('setup'));
    await screen.findByText(strings('save'));
    await pick('country', 'Albania');
    await pick('dateFormat', 'MM/DD/YYYY');
    await pickDay('financialStartDate', '2026-01-01');
    await pickDay('bookBeginningStartDate', '2026-01-01');
    await save();
    // Only the country was picked: the code AL and the currency ALL follow from it.
    await waitFor(() =>
      expect(suite.organisations.get(id)).toMatchObject({ orgSetupCompleted: true, country: 'AL', currency: 'ALL', dateFormat: 'MM/DD/YYYY' }),
    );
    // The session has to learn of the set-up too, because the presenter asks it which kind of
    // request to send.
    await waitFor(() => expect(TokenManager.shared().isOrgSetupCompleted()).toBe(true));
  });

  it('gets the days of its books, with which a shop does not begin', async () => {
    // Created without either day, so both can only come from the form.
    const { id } = suite.organisations.create(suite.sessions.called('lena@new.example'), { name: 'Vogel & Co', country: 'DE', currency: 'EUR' });
    await openApp('unverified');
    await tap('appsMenuAction');
    await tap('drawerTenantLogo');
    await screen.findByText(strings('save'));
    await pickDay('financialStartDate', '2026-01-01');
    await pickDay('bookBeginningStartDate', '2026-02-01');
    await save();
    await waitFor(() => expect(suite.organisations.get(id)).toMatchObject({ financialStartDate: '2026-01-01', bookBeginningStartDate: '2026-02-01' }));
  });

  it('is deleted by its owner from the list, with the password', async () => {
    const person = suite.sessions.called('asha@chai.example');
    // A second organisation, so that one is left once this one is deleted.
    const { id } = suite.organisations.create(person, { tenantName: 'Second House', countryLookupCode: 'IN' });
    await openApp('india');
    await tap('homeTab_profile');
    await tap('accountInfo_OWNER');
    await tap(`userTenants_${id}`);
    await tapText(strings('delete'));
    const prove = async (password: string) => {
      await type('textInputView', password);
      await tap('positiveButton');
    };
    // A wrong password doesn't end the deletion: after the alert the password is typed again
    // without another tap on delete.
    await prove('wrong');
    expect(await alertText()).toContain('The password is not correct.');
    await tapText('OK');
    await prove('Demo@1234');
    await waitFor(() => expect(screen.queryByTestId(`userTenants_${id}`)).toBeNull());
    expect(screen.getByTestId('userTenants').textContent).toContain('Malabar Chai House');
    await tap('actionsHeaderLeftButtonAction');
    await waitFor(() => expect(screen.queryByTestId('userTenants')).toBeNull());
    await screen.findByText('Malabar Chai House');
    await tap('appsMenuAction');
    await tapText('Change Company');
    // Waits for the organisation that remains. Otherwise the missing one would prove nothing, as
    // the drawer might not have been filled yet.
    expect(await last('drawerTenant_1001')).toBeTruthy();
    expect(screen.queryByTestId(`drawerTenant_${id}`)).toBeNull();
  });
});
