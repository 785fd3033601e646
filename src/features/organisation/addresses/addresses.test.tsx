/*
 * Tests the address screens through the form rows that open them, with a real navigation stack and
 * prepared server answers. The first group covers a new address and its country and states, the
 * second the managed list, and the third the search on its own. The open helper returns an object
 * that the form and the pickers keep writing to, so a test reads results from it after acting on
 * the screen.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { describe, expect, it } from 'vitest';
import { AddressRows } from '@/component/form/AddressRows';
import { strings } from '@/core/localisation/strings';
import type { ScreenTable } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import type { Address } from '@/core/session/records';
import { AlertHost } from '@/platform/alert';
import { useSuite } from '../../../../suite/testing';
import { addressScreens } from '../routes';

const use = useSuite();

type Lists = { billingAddresses?: Address[]; shippingAddresses?: Address[] };
/**
 * Only the parameters that the two replacement pickers below use.
 */
type Picker = { route: { params: { states?: { name: string }[]; stateCallback?(states: object[]): void; countryCallback?(country: object): void } } };

/** A form with addresses, and pickers that answer without being closed. */
function open(first: Lists, countryCode: string) {
  // Changed in place and never replaced, because the tests hold on to this one object. Until the
  // form reports a change, lists is the very value it was opened with.
  const held = { lists: first, managed: false, states: undefined as object[] | undefined, pickCountry: (_: object) => {} };
  const Form = () => {
    const [lists, show] = useState(first);
    return (
      <AddressRows
        {...lists}
        countryCode={countryCode}
        manageable
        onChange={(changed, managed) => {
          Object.assign(held, { lists: changed, managed });
          show(changed);
        }}
      />
    );
  };
  const SelectStatesScreen = ({ route: { params } }: Picker) => {
    // Records what the picker was opened with, so a test can check which states were loaded.
    held.states = params.states;
    return <Text onPress={() => params.stateCallback?.(params.states?.slice(0, 1) ?? [])}>First state</Text>;
  };
  const SelectCountryScreen = ({ route: { params } }: Picker) => {
    // The call comes from the test and not from an event, so act makes React apply the updates.
    // The void keeps act synchronous even if the callback returns a promise.
    held.pickCountry = (country) => act(() => void params.countryCallback?.(country));
    return <Text>Countries</Text>;
  };
  // The replacements come after the real screens, so they win wherever a name occurs twice.
  const pages = { Form, ...addressScreens, SelectStatesScreen, SelectCountryScreen } as unknown as ScreenTable;
  render(
    <NavigationContainer>
      <ScreenStack first="Form" screens={pages} />
      <AlertHost />
    </NavigationContainer>,
  );
  return held;
}

/**
 * Screens lower in the stack stay mounted and may hold the same test id. The last match belongs to
 * the screen on top.
 */
const tap = async (id: string) => fireEvent.click((await screen.findAllByTestId(id)).at(-1) as Element);
/**
 * The list and the address form share this button id, so which of them is saved depends on which
 * is on top.
 */
const save = () => tap('actionsHeaderRightButtonAction');
const type = async (field: string, value: string) => fireEvent.change(await screen.findByTestId(`textInputView${field}`), { target: { value } });
/**
 * Marks a default with a star: a preferred address named First reads "First *".
 */
const texts = (list: Address[] = []) => list.map(({ address1, preferred }) => `${address1}${preferred ? ' *' : ''}`);

const california = { code: 'CA', name: 'California' };
const unitedStates = 'United States of America';

describe('a new address', () => {
  it('lies in the country that the form is about, and says what is missing', async () => {
    // Despite its name, failNext also prepares successful answers, as with the status 200 here.
    use.suite.failNext('GET v1/tax-calc/lookup/state/US', { status: 200, body: [california] });
    const form = open({}, 'US');
    await tap('billing_address');
    await type('address1', '1 Market Street');
    await waitFor(() => expect(use.suite.seen).toHaveLength(1));
    // State and postal code are still empty, and one attempt to save has to report both.
    await save();
    expect(await screen.findByText(strings('required', { field: strings('state') }))).toBeTruthy();
    expect(screen.getByText(strings('required', { field: strings('postal_code') }))).toBeTruthy();

    await tap('stateSelectTextAction');
    fireEvent.click(await screen.findByText('First state'));
    await type('postalCode', '94105');
    await save();
    // The state is stored by its name and not as CA, and the country code US has become the full
    // name. The address is preferred although the test ticked no default.
    const address = { address1: '1 Market Street', state: 'California', postalCode: '94105', country: unitedStates, preferred: true };
    await waitFor(() => expect(form.lists).toEqual({ billingAddresses: [address], shippingAddresses: [] }));
  });

  it('asks again for states that could not be loaded', async () => {
    use.suite.failNext('lookup/state/IN', 'none');
    const form = open({}, 'IN');
    await tap('shipping_address');
    await waitFor(() => expect(use.suite.seen).toHaveLength(1));
    // Prepared only after the first request was seen, so that request cannot use it up. Opening
    // the picker has to cause the second one.
    use.suite.failNext('lookup/state/IN', { status: 200, body: [{ code: 'KA', name: 'Karnataka' }] });
    await tap('stateSelectTextAction');
    await waitFor(() => expect(form.states).toEqual([{ code: 'KA', name: 'Karnataka' }]));
  });

  it('takes another country over once its states are known, also when it has none', async () => {
    const form = open({}, 'SG');
    await tap('billing_address');
    await type('state', 'Central');
    await tap('countrySelectTextAction');
    await screen.findByText('Countries');

    // A failed lookup leaves everything as it was, including the typed state. The single request
    // seen below also shows that opening the form for SG asked for no states.
    use.suite.failNext('lookup/state/IN', { status: 500 });
    form.pickCountry({ code: 'IN', name: 'India' });
    await waitFor(() => expect(use.suite.seen).toHaveLength(1));
    expect(screen.getByDisplayValue('Central')).toBeTruthy();

    // Unlike the 500 above, a 404 counts as an answer: the country has no states, and it is taken
    // over.
    use.suite.failNext('lookup/state/AE', { status: 404, body: { code: 404, message: 'No states' } });
    // Keeps the answer back, so the test can try to save while the lookup is still under way.
    const states = use.suite.holdNext('lookup/state/AE');
    form.pickCountry({ code: 'AE', name: 'United Arab Emirates' });
    await states.arrived;
    await save();
    // Saving in the meantime handed nothing to the form.
    expect(form.lists).toEqual({});
    states.release();
    expect(await screen.findByText('United Arab Emirates')).toBeTruthy();
    // The state typed for the old country goes once the new country is taken over.
    expect(screen.queryByDisplayValue('Central')).toBeNull();
  });
});

describe('the list of addresses', () => {
  // Listed under both uses in the next test, this address still shows as one entry, at index 0.
  // The second one follows at index 1.
  const first = { address1: 'First', state: 'Texas', postalCode: '1', country: unitedStates, preferred: true };
  const second = { address1: 'Second', state: 'Texas', postalCode: '2', country: unitedStates, preferred: false };

  it('hands its changes back only when it is saved', async () => {
    const form = open({ billingAddresses: [first, second], shippingAddresses: [first] }, 'US');
    await tap('manage_address');
    await tap('more-vert_1');
    await tap('default_shipping_address');
    await tap('more-vert_0');
    // The first address has lost the shipping default but is still the default for billing, which
    // is enough to rule out deleting.
    expect(screen.queryByTestId('delete')).toBeNull();
    await tap('Edit');
    await type('address1', 'Renamed');
    await save();
    await screen.findByText(/^Renamed/);
    // The edited address has only reached the managed list; the form below still holds the old
    // name until the next save.
    expect(texts(form.lists.billingAddresses)).toEqual(['First *', 'Second']);
    await save();
    await waitFor(() => expect(form.managed).toBe(true));
    expect(texts(form.lists.billingAddresses)).toEqual(['Renamed *', 'Second']);
    // The second address was for billing only. Being marked as default for shipping put it in this
    // list as well, and took the star from the first.
    expect(texts(form.lists.shippingAddresses)).toEqual(['Renamed', 'Second *']);
  });

  it('offers the states of the country in which an address lies, also where only its code is stored', async () => {
    const kerala = { code: 'KL', name: 'Kerala' };
    use.suite.failNext('lookup/state/IN', { status: 200, body: [kerala] }, 2);
    // The form is about US while the address stores only IN. The address decides: the screen shows
    // India and offers its states.
    const form = open({ billingAddresses: [{ ...second, country: 'IN' }] }, 'US');
    await tap('manage_address');
    await tap('more-vert_0');
    await tap('Edit');
    expect(await screen.findByText('India')).toBeTruthy();
    await tap('stateSelectTextAction');
    await waitFor(() => expect(form.states).toEqual([kerala]));
  });

  it('keeps its last address', async () => {
    // This address is no default, so delete is offered, and only the count of one stands in the
    // way.
    open({ billingAddresses: [second] }, 'US');
    await tap('manage_address');
    await tap('more-vert_0');
    await tap('delete');
    expect(await screen.findByText(strings('atleast_one_address_required'))).toBeTruthy();
    expect(screen.getByTestId('address_0')).toBeTruthy();
  });
});

describe('the search', () => {
  // Opens the search as the first screen, without a form beneath it.
  const search = (params: object) => {
    const pages = { SearchAddressScreen: addressScreens.SearchAddressScreen } as ScreenTable;
    render(
      <NavigationContainer>
        <ScreenStack first="SearchAddressScreen" screens={pages} route={{ params }} />
        <AlertHost />
      </NavigationContainer>,
    );
  };
  // The second line, Floor 3, is there in the suggestion but must be missing from the address
  // handed over.
  const found = { label: '1 Market Street, 94105', zip: '94105', address1: '1 Market Street', address2: 'Floor 3', state: 'CA' };

  it('asks once for what was typed last, and hands the address over', async () => {
    let chosen: unknown[] = [];
    search({ query: 'mark', addressType: 'Billing', addressCallback: (...answer: unknown[]) => (chosen = answer) });
    use.suite.failNext('tax-calc/address/search', { status: 200, body: [found] });
    const field = await screen.findByTestId('searchBar');
    // Together with the opening query, three texts arrive before the delay is over, and only the
    // last may cause a request.
    for (const value of ['1 Market', '1 Market & 2nd']) fireEvent.change(field, { target: { value } });
    fireEvent.click(await screen.findByText(found.label));
    // The ampersand must be encoded as %26, or it would end the search text after "1 Market".
    expect(use.suite.seen.map(({ path }) => path)).toEqual(['v1/tax-calc/address/search?searchText=1%20Market%20%26%202nd']);
    expect(chosen).toEqual(['Billing', { address1: '1 Market Street', address2: '', state: 'CA', postalCode: '94105' }]);
  });

  it('empties the list when it fails, and says why', async () => {
    search({ query: 'first' });
    use.suite.failNext('tax-calc/address/search', { status: 200, body: [found] });
    await screen.findByText(found.label);
    // The message of the answer's body is what the user should see, and the rows of the earlier
    // search must not remain beside it.
    use.suite.failNext('tax-calc/address/search', { status: 503, body: { status: 503, message: 'Closed for the night' } });
    fireEvent.change(screen.getByTestId('searchBar'), { target: { value: 'second' } });
    expect(await screen.findByText('Closed for the night')).toBeTruthy();
    expect(screen.queryByText(found.label)).toBeNull();
  });
});
