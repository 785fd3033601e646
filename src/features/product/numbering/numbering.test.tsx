/*
 * Tests number formats from the pure form helpers up to a rendered document form with its format
 * sheet and the screen for a new format. The rendered tests sign in first, since the form asks the
 * suite's server for its formats as soon as it opens. `open` then mounts the form, `tap` and
 * `type` act on it, and `shows` waits for the number together with its origin. Requests can be
 * held, failed or counted through `suite`.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { answer, back, tap } from '@/../suite/steps';
import { TextInputView } from '@/component/form/TextInputView';
import { BottomActionEditView } from '@/component/sheet/BottomActionEditView';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { navigationRef } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import { signIn, useSuite } from '../../../../suite/testing';
import { CustomSequenceRepository } from '../data/CustomSequenceRepository';
import { useNumberPicker } from '../data/useNumberPicker';
import { CustomNumberFormatScreen } from './CustomNumberFormatScreen';
import { bodyOf, digitsAfter, formOf, previewOf } from './formatForm';

const { suite } = useSuite();

/**
 * Mounts the picker in a minimal form of its own. The text beside the field spells out the
 * picker's state, such as "default format" or "typed none", so a test can tell where a number came
 * from and whether a format id goes with it.
 */
function open(kind: string) {
  function Form() {
    const picker = useNumberPicker(kind);
    return (
      <>
        <TextInputView value={picker.code} onChange={picker.type} isSingleLine testID="Number" />
        <AppText testID="formats" onPress={picker.open}>{`${picker.source} ${picker.formatId ? 'format' : 'none'}`}</AppText>
        <BottomActionEditView {...picker.sheet} />
      </>
    );
  }
  // The real stack is needed because adding a format leaves the form for another screen and comes
  // back to it; the alert host draws the messages that the tests answer.
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={{ Form, CustomNumberFormatScreen }} first="Form" />
      <AlertHost />
    </NavigationContainer>,
  );
}

const type = (field: string, value: string) => fireEvent.change(screen.getByTestId(`textInputView${field}`), { target: { value } });
/**
 * Compares both values in one assertion, so a number that is already right beside an origin that
 * is still old keeps waiting.
 */
const shows = (code: string, how: string) =>
  waitFor(() => expect([screen.getByTestId<HTMLInputElement>('textInputViewNumber').value, screen.getByTestId('formats').textContent]).toEqual([code, how]));

/**
 * Stores a format past the screen. With length 2 and the separator "/", the prefix TEA gives
 * TEA/01, the name by which the tests find its row.
 */
async function addFormat(module: string, prefix: string) {
  await new CustomSequenceRepository().saveSequenceFormatSave({ module, application: 'ERP', prefix, prefixSeparator: '/', sequenceLength: 2 });
}

// Each row overrides a few fields of an empty form. A part without text drops its separator too,
// in the preview and in what is sent, and empty digits count as length 1.
test.each([
  [{ prefix: 'INV', prefixSeparator: '/', digits: '4' }, 'INV/0001', { prefix: 'INV', prefixSeparator: '/', sequenceLength: 4 }],
  [{ digits: '3', suffix: 'X', suffixSeparator: '#' }, '001#X', { suffix: 'X', suffixSeparator: '#', sequenceLength: 3 }],
  [{ digits: '' }, '1', { sequenceLength: 1 }],
])('%j previews as %s', (entered, preview, sent) => {
  const form = { ...formOf(), ...entered };
  expect(previewOf(form)).toBe(preview);
  expect(bodyOf('PEOPLE_EMPLOYEE', form)).toEqual({ module: 'PEOPLE_EMPLOYEE', application: 'PEOPLE', isDefault: false, ...sent });
});

test('the digits are a whole number up to ten', () => {
  // The field held "1" before each edit. "11" is above ten and "1.5" becomes 15 without its point,
  // so both fall back to "1"; "5." becomes "5", "-1" is no run of digits, and an empty field is
  // allowed.
  expect(['10', '11', '1.5', '5.', '-1', ''].map((typed) => digitsAfter(typed, '1'))).toEqual(['10', '1', '1', '5', '1', '']);
});

test("a document's new format is saved for its side, and becomes the form's default", async () => {
  await signIn(suite, 'bookkeeper');
  open('SALES_ORDER');
  await shows('S-0001', 'default format');
  await tap('formats', 'Add a number format');
  type('Prefix', 'S');
  type('Digits', '4');
  // S with the untouched separator "-" and four digits gives S-0001, which is there already, so
  // the first save is refused and the form stays open for another separator.
  await tap('Set as Default', 'Save');
  await screen.findByText('This format exists already.');
  await tap('OK', 'prefixSeparatorSelectTextAction', '#', 'Save');
  await shows('S#0001', 'default format');
  // The form was opened for SALES_ORDER, yet the format is stored under SELL. The last request is
  // the one that counts, as the refused one came before it.
  expect(suite.sent('POST v1/sequenceformat/save').at(-1)?.body).toMatchObject({ module: 'SELL', prefixSeparator: '#' });

  // Saving the stored format again, still as the default, moves the form back to it.
  await tap('formats', 'sequenceFormatEdit_S-0001', 'Save');
  await shows('S-0001', 'default format');
});

test('a format whose answer was lost is offered all the same', async () => {
  await signIn(suite, 'bookkeeper');
  open('SALES_ORDER');
  await tap('formats', 'Add a number format');
  type('Prefix', 'LOST');
  // The request fails without an answer, so the app can't know that the format was stored. The
  // list opened afterwards has to show it.
  suite.failNext('POST v1/sequenceformat/save', 'lost');
  await tap('Save');
  await answer(strings('no_answer_came'));
  await tap(back);
  await answer(/./, 'Yes');
  await tap('formats');
  await screen.findByText(/^LOST/);
});

test('each kind of document has its own formats where the organisation says so', async () => {
  await signIn(suite, 'bookkeeper');
  const session = TokenManager.shared();
  // The setting has to be in the session before the form opens, because the picker asks for its
  // formats on mounting.
  session.setSelectedTenant({ ...session.getSelectedTenant(), useSeparateSequenceFormat: true });
  open('Order');
  await shows('PO-0001', 'default format');
});

test("another kind's cached formats don't show, and what was typed outlasts a late answer", async () => {
  await signIn(suite, 'bookkeeper');
  // Fills the cache with the formats of another kind, and accounts for the first of the two
  // requests counted below.
  await new CustomSequenceRepository().getSequenceFormat('PRODUCT');
  // Holding the answer keeps the form in the state before its own formats are known, where nothing
  // may be filled in.
  const held = suite.holdNext('POST v1/sequenceformat/fetchActive');
  open('JE');
  await waitFor(() => expect(suite.sent('POST v1/sequenceformat/fetchActive')).toHaveLength(2));
  await shows('', 'default none');
  type('Number', 'MINE');
  held.release();
  await tap('formats');
  await screen.findByText('J-0001');
  // The late answer fills the list but leaves the typed number; only picking a format replaces it.
  await shows('MINE', 'typed none');
  await tap('J-0001');
  await shows('J-0001', 'picked format');
});

test('a format that a colleague has deleted already counts as deleted', async () => {
  await signIn(suite, 'bookkeeper');
  await addFormat('PRODUCT', 'TEA');
  open('PRODUCT');
  // The server answers the deletion with 404, which has to end in the same message as a success.
  suite.failNext(/^DELETE/, { status: 404, body: {} });
  await tap('formats', 'sequenceFormatDelete_TEA/01', 'OK');
  await screen.findByText('It has been deleted.');
});

test('a picked format gives way to the default once it is deleted, and a refused deletion names its format', async () => {
  await signIn(suite, 'bookkeeper');
  await addFormat('PRODUCT', 'TEA');
  open('PRODUCT');
  // Picks TEA/01 first and then tries to delete the default, so the refusal must name P-0001 and
  // leave the picked format alone.
  await tap('formats', 'TEA/01', 'formats', 'sequenceFormatDelete_P-0001', 'OK');
  await screen.findByText(/P-0001 is in use/);
  await tap('OK');
  await shows('TEA/01', 'picked format');

  await tap('formats', 'sequenceFormatDelete_TEA/01', 'OK');
  await screen.findByText('It has been deleted.');
  await shows('P-0001', 'default format');
});
