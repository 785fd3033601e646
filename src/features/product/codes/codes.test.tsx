/*
 * Runs the code, unit and nature of payment screens against the test suite's service, from taps
 * and typing to the requests sent and the callbacks made. Two helpers open the HSN list and fill
 * in a new code; the tests build on them and then check what the list shows.
 */
import { screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { back, readAlert, rightButton, shown, tap, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '../../../../suite/testing';
import { open } from '../productPickers.test.steps';

const { suite } = useSuite();
/**
 * Reads the listed codes from the rows' test ids: "hsnSacCode_77001" gives "77001". The menu
 * buttons have another prefix and aren't counted.
 */
const codes = () => screen.queryAllByTestId(/^hsnSacCode_/).map((row) => row.dataset.testid?.split('_')[1]);

async function openCodes() {
  await signIn(suite, 'india');
  const callback = vi.fn();
  open('HsnSacCodesListScreen', { filterType: 'hsn', callback });
  // Waits for a row of the first page, so that the tests start with a loaded list. Until then the
  // add button isn't there either.
  await screen.findByTestId('hsnSacMenu_09021010');
  return callback;
}

/**
 * Leaves the form open and unsaved, so that a test can still change the kind or the rate.
 */
async function enterCode(code: string) {
  await tap(rightButton);
  await screen.findByTestId('textInputViewHsnSacCode');
  await type('textInputViewHsnSacCode', code);
  await type('textInputViewHsnSacDescription', 'Tea dust');
}

test('a new code is shown alone, and can be chosen with its rate', async () => {
  const callback = await openCodes();
  await enterCode('77001');
  // The letter must not get into the code: the list and the callback below both expect plain
  // 77001.
  await type('textInputViewHsnSacCode', '77001a');
  await tap('gstRateSelectTextAction', 'taxListItemGST 18%', rightButton);
  await waitFor(() => expect(codes()).toEqual(['77001']));
  // The list is narrowed to the new code, yet the search field stays as the user left it.
  expect(shown('searchBar')).toBe('');
  await tap('hsnSacCode_77001');
  expect(callback).toHaveBeenCalledWith(expect.objectContaining({ code: '77001', description: 'Tea dust', gstRate: 18 }));
});

test('a code saved as the other kind leaves the list as it is', async () => {
  await openCodes();
  await enterCode('77001');
  // Turns the new code from HSN to SAC, which the changed title confirms.
  screen.getByRole('switch').click();
  await screen.findByText('Add an SAC code');
  await tap(rightButton);
  await waitFor(() => expect(topRoute()).toBe('HsnSacCodesListScreen'));
  expect(suite.sent('POST v1/products/in/sac')).toHaveLength(1);
  // Had the list searched for 77001, this row would be gone.
  expect(codes()).toContain('09021010');
});

test('the code is asked for before the description', async () => {
  await signIn(suite, 'india');
  open('AddEditHsnSacCodesScreen', { selectedFilterType: 'sac', callbackRefresh() {} });
  // Both fields are empty here, so the alert shows which check comes first. The text also has to
  // name the kind, SAC.
  await tap(rightButton);
  expect(await readAlert()).toContain('Please enter the SAC code.');
});

test('an own code is changed under its own path, and after its deletion the whole list is back', async () => {
  await openCodes();
  await tap('hsnSacMenu_09023020', 'Edit');
  await screen.findByTestId('textInputViewHsnSacDescription');
  await type('textInputViewHsnSacDescription', 'Chai');
  await tap(rightButton);
  await waitFor(() => expect(codes()).toEqual(['09023020']));
  // The rate wasn't touched, so the 5 comes from the stored record and must be sent along.
  expect(suite.sent('PUT v1/products/in/hsn/09023020')).toMatchObject([{ body: { code: '09023020', description: 'Chai', gstRate: 5 } }]);

  await tap('hsnSacMenu_09023020', 'Delete', 'Yes');
  // The row that the search for the saved code had hidden returns, though nobody touched the
  // search field.
  await waitFor(() => expect(codes()).toContain('09021010'));
  expect(codes()).not.toContain('09023020');
});

test('units are searched by their code alone, and back answers the empty text', async () => {
  const callback = vi.fn();
  open('UQCCodeListSelection', { callback });
  await screen.findByTestId('uqcList_BAG');
  // "bags" is longer than the code BAG, so the row can't match by its code.
  await type('searchBar', 'bags');
  expect(screen.queryByTestId('uqcList_BAG')).toBeNull();
  await tap(back);
  // One call in all, with the empty text.
  expect(callback.mock.calls).toEqual([['']]);
});

test('the nature of payment that holds is marked, and a tap answers the whole record', async () => {
  await signIn(suite, 'india');
  const nopCallback = vi.fn();
  open('NatureOfPaymentsScreen', { nop: 'Insurance commission', nopCallback });
  // The row is found by its text, which is also what `nop` is compared with.
  expect((await screen.findByTestId('natureOfPayments_Insurance commission')).getAttribute('aria-selected')).toBe('true');
  await tap('Commission or brokerage');
  expect(nopCallback).toHaveBeenCalledWith(expect.objectContaining({ sectionCode: '194H' }));
});
