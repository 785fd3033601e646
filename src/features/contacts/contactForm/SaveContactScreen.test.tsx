/*
 * Runs the contact form inside the app and judges it by the requests it sends, the messages it
 * shows and the route that is left on top. A test signs in first, then stores records or arranges
 * for a request to be held or to fail, and opens the form last, because the form starts its loads
 * when it opens. After that it types, picks and taps, and compares `writes()` or the body from
 * `saved()` with what it expects. The `suite` is shared by the step helpers and the tests, so a
 * failure set on it meets the next matching request.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { describe, expect, test, vi } from 'vitest';
import { answer, back, goOffline, returnsTo, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { useSuite } from '@/../suite/testing';
import { navigationRef } from '@/core/navigation/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { address, loaded, open, pick, save, stepsOn } from '../contacts.test.steps';

const { suite } = useSuite();
const { signInAs, signInTo, contacts, store, openNew, openStored, writes, saved } = stepsOn(suite);

/** A country without tax rules. */
const signInPlainly = (settings?: object) => signInTo('DE', settings);
const valueIn = (placeholder: string) => screen.getByPlaceholderText<HTMLInputElement>(placeholder).value;
/**
 * The argument only fixes the type. At run time this reads the parameters of whatever route is on
 * top, so wait with `returnsTo` for the named route before calling it.
 */
const paramsOf = <Name extends 'CurrencyChooser' | 'ManageAddressScreen' | 'SaveAddressScreen'>(_: Name) =>
  navigationRef.getCurrentRoute()?.params as RouteParams<Name>;

/**
 * Plays the part of the address manager: it calls the callback that the form passed along with the
 * route, then goes back. The billing list is emptied and one shipping address stays, which is why
 * a later save is expected to carry `billingAddress: []`.
 */
async function changeAddresses() {
  await tap('manage_address');
  await returnsTo('ManageAddressScreen');
  act(() => {
    paramsOf('ManageAddressScreen').callback?.({ billingAddresses: [], shippingAddresses: [address] });
    navigationRef.goBack();
  });
}

describe('a new contact', () => {
  test('is sent once, with its name and the defaults, and its caller is told', async () => {
    await signInPlainly();
    const [onUpdate, onContactUpdate] = [vi.fn(), vi.fn()];
    open('ContactFormScreen', { contactCode: '', preFillName: 'Acme', onUpdate, onContactUpdate });
    await loaded();
    for (const text of ['Add contact', 'NET 30', 'Accounts Receivable', 'Accounts Payable', '+49']) expect(screen.getByText(text)).toBeTruthy();
    expect(screen.queryByText('Delete')).toBeNull();
    await save();
    // `toEqual` ignores keys whose value is undefined. The term code '4' is the id of the default
    // term, turned into text by `contactBody`.
    expect(await saved()).toEqual({ name: 'Acme', receivableAccountCode: '1040', payableAccountCode: '2010', paymentTermCode: '4', currencyCode: 'USD' });
    expect([writes().length, onUpdate.mock.calls.length]).toEqual([1, 1]);
    expect(onContactUpdate).toHaveBeenCalledWith(expect.objectContaining({ name: 'Acme', id: expect.any(Number) }));
  });

  // Each row gives the steps and what must be sent. A picked number goes with its format. Typing
  // over it drops the format, since `numbering` sends one only for the source 'picked'. An emptied
  // field sends neither key, so the server numbers the contact itself.
  test.each([
    ['picked', ['pick'], (shown: string) => ({ documentSequenceCode: shown, sequenceFormat: expect.anything() })],
    ['typed over a picked one', ['pick', 'K-7'], () => ({ documentSequenceCode: 'K-7' })],
    ['emptied', ['K-7', ''], () => ({})],
  ])('asks for its number: %s', async (_, steps, expected) => {
    await signInPlainly();
    await openNew();
    // Read before the steps change the field, because the 'pick' row chooses this number and
    // expects it back.
    const shown = valueIn('Contact number');
    for (const step of steps) {
      if (step === 'pick') await pick('contactNumberFormatAction', shown);
      else await type('Contact number', step);
    }
    const { documentSequenceCode, sequenceFormat } = await saved();
    expect({ documentSequenceCode, sequenceFormat }).toEqual(expected(shown));
  });

  // All the faults are put in at the start and mended one by one, so each message proves that the
  // checks before it have passed. The tax section is checked after the fields and before the
  // addresses, as `useContactForm` places it.
  test('is told one fault at a time, in the order of the form, and nothing is sent meanwhile', async () => {
    await signInAs('india');
    await openNew();
    const message = async () => {
      await save();
      return (await screen.findByTestId('appTextInputError')).textContent;
    };
    // A name of blanks counts as missing.
    await type('Name*', ' ');
    await type('Email', 'a@acme');
    // Nine digits, one too few for India.
    await type('Phone', '987654321');
    expect(await message()).toBe('Enter a name');
    await type('Name*', 'Acme');
    expect(await message()).toBe('This is not a valid email address');
    await type('Email', '');
    expect(await message()).toBe('Enter 10 digits, or a number that begins with + and its country code');
    await type('Phone', '98765 4321');
    await save();
    await answer('Fill in the tax details.');
    await type('GSTIN', '32AAFCF2210B1ZK');
    await save();
    await answer('Add a billing address and a shipping address.');
    expect(writes()).toEqual([]);
  });

  // The second column is the stored form, and undefined marks a number that is refused. '(98950)
  // 44-120' loses its grouping and becomes '9895044120', which has the ten characters asked for.
  // '+971 4 123 4567' brings its own country code, so it skips the length check and is stored as
  // typed. '04842 345678' has eleven digits and is refused.
  test.each([
    ['98950 44120', '9895044120'],
    ['(98950) 44-120', '9895044120'],
    ['98765 4321', '98765 4321'],
    ['+971 4 123 4567', '+971 4 123 4567'],
    ['9895O44120x', undefined],
    ['04842 345678', undefined],
  ])('in India takes the phone number "%s" as %s', async (typed, stored) => {
    await signInAs('india');
    await openStored({ gstTreatment: 'CUSTOMER' });
    await type('Phone', typed);
    // The dialling code beside the field has to go once the number brings its own.
    expect(!!screen.queryByText('+91')).toBe(!typed.startsWith('+'));
    if (stored) expect(await saved()).toMatchObject({ contactNumber: stored });
    else {
      await save();
      await screen.findByText(/^Enter 10 digits/);
      expect(writes()).toEqual([]);
    }
  });

  test('keeps every entry when it is refused or offline, and "Try Again" sends nothing', async () => {
    await signInPlainly();
    await openNew();
    // Another contact already has K-1, so the first save is refused.
    store({ documentSequenceCode: 'K-1' });
    await type('Contact number', 'K-1');
    await save();
    await answer('already in use');
    await type('Contact number', 'K-7');
    const goOnline = goOffline();
    await save();
    await screen.findByTestId('noInternetAlert');
    goOnline();
    await tap('Try Again');
    // The one write is the refused save. Neither the attempt made offline nor "Try Again" has
    // added another.
    expect(writes()).toHaveLength(1);
    expect(await saved()).toMatchObject({ name: 'Acme', documentSequenceCode: 'K-7' });
  });

  test('closes once when two of its loads fail', async () => {
    await signInPlainly();
    suite.failNext(/section=FINANCE/, { status: 500, body: { message: 'No settings.' } });
    suite.failNext('lookup/state/DE', { status: 500, body: { message: 'No states.' } });
    open('ContactForm');
    await waitFor(() => expect(screen.getAllByText('OK')).toHaveLength(2));
    // Both buttons are found before the first is pressed, so the second press arrives after the
    // form may already have closed.
    for (const button of screen.getAllByText('OK')) fireEvent.click(button);
    expect(topRoute()).toBe('Home');
  });

  // The two rows match the two conditions in `giveUp`: the form itself has been changed, or it is
  // not the focused screen because another stands above it.
  test.each([
    ['in it', 'ContactForm', () => type('Name*', 'Acme Ltd')],
    ['above it', 'SaveAddressScreen', () => tap('billing_address')],
  ])('stays with what is being written %s when the states fail late', async (_, route, write) => {
    await signInPlainly();
    // The same request is held and set to fail, so its error arrives only at `release()`, when
    // writing has already begun.
    const states = suite.holdNext('lookup/state/DE');
    suite.failNext('lookup/state/DE', { status: 500, body: { message: 'No states.' } });
    await openNew();
    await write();
    await returnsTo(route);
    states.release();
    await answer('No states.');
    // In the second row the address screen is still on top and has to be left before the form can
    // be saved.
    if (route !== 'ContactForm') await tap(back);
    expect((await saved()).name).toContain('Acme');
  });

  test('is saved with the accounts that it starts with, also when they fail late', async () => {
    await signInPlainly();
    const accounts = suite.holdNext(/section=FINANCE/);
    suite.failNext(/section=FINANCE/, { status: 500, body: { message: 'No settings.' } });
    open('ContactForm');
    await type('Name*', 'Acme Ltd');
    accounts.release();
    await answer('No settings.');
    // The pattern asks for at least one character: some account code must be there although the
    // settings failed.
    expect(await saved()).toMatchObject({ name: 'Acme Ltd', receivableAccountCode: expect.stringMatching(/./) });
  });
});

describe('a stored contact', () => {
  test('goes back with all that the form does not show, and with what was picked', async () => {
    await signInPlainly();
    // `creditLimit`, `vendor` and the null `emailId` have to come back unchanged. The account code
    // 'gone' is one that the lookup finds no name for.
    const contact = await openStored({ currencyCode: 'EUR', creditLimit: 500, vendor: false, emailId: null, payableAccountCode: 'gone' });
    expect(screen.getByPlaceholderText<HTMLInputElement>('Contact number').readOnly).toBe(true);
    expect(suite.sent('POST v1/account/sequencecodes').map(({ body }) => body)).toEqual([['gone']]);
    // One for the receivable account, which has no code, and one for the payable account, whose
    // code has no name. The save below still sends 'gone'.
    expect(screen.getAllByText('Select an account')).toHaveLength(2);
    await pick('paymentTermCode', 'Due on Receipt');
    await pick('receivableAccountCode', 'Cash in Hand');
    expect(screen.getByTestId('receivableAccountCodeValue').textContent).toBe('Cash in Hand');
    expect(await saved()).toEqual({ ...contact, paymentTermCode: '2', receivableAccountCode: '1030' });
  });

  test("can't be saved before its own term has arrived", async () => {
    await signInPlainly();
    const term = suite.holdNext('GET v1/contacts/paymentTerms');
    open('ContactForm', { contactCode: store({ payableAccountCode: '2010' }).code });
    await screen.findByText('Accounts Payable');
    // Has no effect, because `save` in `useContactForm` ignores the button while something is
    // loading.
    await save();
    expect([screen.queryByText('NET 30'), writes()]).toEqual([null, []]);
    term.release();
    await loaded();
    // The contact's own term, not the default '4' of a new contact.
    expect(await saved()).toMatchObject({ paymentTermCode: '3' });
  });

  test('without codes looks nothing up, and needs a term', async () => {
    await signInPlainly();
    await openStored({ paymentTermCode: null });
    await save();
    await answer('Select the payment terms.');
    // With no codes there is nothing to look up, and the missing term stops the save before
    // anything is written.
    expect([...suite.sent('GET v1/contacts/paymentTerms'), ...suite.sent('POST v1/account/sequencecodes'), ...writes()]).toEqual([]);
  });

  test('keeps its currency when the chooser answers without one', async () => {
    await signInPlainly({ multicurrencyEnabled: true });
    await openStored({ currencyCode: 'EUR' });
    await tap('currencyCode');
    await returnsTo('CurrencyChooser');
    const choose = (currencyCode?: string) => act(() => paramsOf('CurrencyChooser').onSetCurrency({ currencyCode, currencyAmount: '1', exchangeRate: 1 }));
    // An answer without a code must leave EUR in place.
    choose();
    expect(screen.getByTestId('currencyCodeValue').textContent).toBe('EUR');
    choose('GBP');
    expect(screen.getByTestId('currencyCodeValue').textContent).toBe('GBP');
  });

  test('is not saved with a mandatory field of its own left empty', async () => {
    await signInPlainly();
    await openStored({ customField: [{ id: 1, code: 'region', label: 'Region', fieldType: 'TEXT', mandatory: true, value: '' }] });
    await save();
    await answer(/^Region/);
    expect(writes()).toEqual([]);
  });

  // 'Yes' saves the form and 'No' just leaves. `toMatchObject` also compares the length of an
  // array, so the empty list means that nothing was written.
  test.each([
    ['Yes', [{ method: 'PUT', body: { billingAddress: [] } }]],
    ['No', []],
  ])('asks about changed addresses when it is left: %s', async (button, sent) => {
    await signInPlainly();
    await openStored();
    await changeAddresses();
    await tap('actionsHeaderLeftButtonAction');
    await answer('You have changed addresses', button);
    await returnsTo('Home');
    expect(writes()).toMatchObject(sent);
  });

  test('is deleted after one question, also when its addresses were changed; a refusal is told', async () => {
    await signInPlainly();
    const { id } = await openStored();
    await changeAddresses();
    // Only the next deletion fails, so the second 'Yes' goes through.
    suite.failNext(`DELETE v1/contacts/${id}`, { status: 400, body: { message: 'It has documents.' } });
    await tap('Delete');
    await answer('Do you want to delete this contact?', 'No');
    await tapAgain('Delete');
    await tap('Yes');
    await answer('It has documents.');
    await tapAgain('Delete');
    await tap('Yes');
    await returnsTo('Home');
    // No dialog may be left open: a confirmed deletion must not be followed by the question about
    // changed addresses.
    expect([contacts().find(id), screen.queryByRole('alertdialog')]).toEqual([undefined, null]);
  });
});
