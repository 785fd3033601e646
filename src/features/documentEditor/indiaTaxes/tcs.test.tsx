/*
 * Runs the TCS screens against the suite's backend: creating a rate with all its refusals,
 * changing a stored one, and picking one for a document. The tests act through taps and typing,
 * then compare what was shown and which requests were sent.
 */
import { screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { comesToShow, readAlert, shown, tap, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { strings } from '@/core/localisation/strings';
import { openPicker } from '../picker.test.steps';

const { suite } = useSuite();
const right = 'actionsHeaderRightButtonAction';

/**
 * Opens a picker row and taps the option in the sheet that it brings up.
 */
async function choose(row: string, option: string) {
  await tap(`${row}SelectTextAction`);
  await tap(`bottomActionsItemAction_${option}`);
}

/**
 * Tries to save and returns the text of the alert that follows.
 */
async function refusal() {
  await tap(right);
  return readAlert();
}

test('a new rate is checked from the last field up, outlasts a refusal, and then shows in the list', async () => {
  await signIn(suite, 'india');
  openPicker('TcsSetupScreen', undefined);
  await screen.findByText('TCS on scrap');
  await tap(right);
  // Everything is empty at this point, yet only the receivable account is named.
  expect(await refusal()).toContain(strings('account_receivable_is_empty_error'));
  await choose('tcsReceivable', 'TCS Receivable');
  await choose('tcsPayable', 'TCS Payable');
  await choose('tcsNature', 'Tendu leaves');
  await type('textInputViewTcsRate', 'five');
  // The name is still empty too, but the rate is checked before it. Nothing may have been sent so
  // far.
  expect(await refusal()).toContain(strings('rate_is_empty_error'));
  expect(suite.sent(/POST .*tcs/)).toEqual([]);

  // The percent sign is typed on purpose: the body below must still hold the number 12.5.
  await type('textInputViewTcsRate', '12.5 %');
  await type('textInputViewTcsName', 'TCS on scrap');
  expect(await refusal()).toContain('exists already');
  // Only the name is typed again, so the save below also proves that the other entries outlasted
  // the refusal.
  await type('textInputViewTcsName', 'Leaves');
  await tap(right);
  await screen.findByText('12.5%');
  expect(topRoute()).toBe('TcsSetupScreen');
  // Any text of digits will do, so the test doesn't depend on the numbers of the accounts.
  const code = expect.stringMatching(/^\d+$/);
  // The last request is taken, the one with the new name.
  expect(suite.sent(/POST .*tcs/).at(-1)?.body).toEqual({
    taxName: 'Leaves',
    ratePercentage: 12.5,
    tcsCollectionNatureId: 3,
    accountPayable: code,
    accountReceivable: code,
  });
});

test('a stored rate opens filled, and is saved under its id', async () => {
  await signIn(suite, 'india');
  openPicker('TcsSetupScreen', undefined);
  await tap('tcsList_1');
  await comesToShow('textInputViewTcsName', 'TCS on scrap');
  // The stored rate holds an id and codes, so these names prove that the options were matched to
  // it.
  expect(['tcsNature', 'tcsPayable'].map((row) => shown(`${row}SelectTextValueText`))).toEqual(['Scrap', 'TCS Payable']);
  await type('textInputViewTcsRate', '0.75');
  await tap(right);
  await waitFor(() => expect(topRoute()).toBe('TcsSetupScreen'));
  const [update] = suite.sent(/PUT .*settings\/tcs\/1$/);
  expect(update?.body).toMatchObject({ taxName: 'TCS on scrap', ratePercentage: 0.75 });
  // The id belongs in the path only.
  expect(update?.body).not.toHaveProperty('id');
});

test('a document gets the tapped rate with the name of its nature, also where the id is a text', async () => {
  await signIn(suite, 'india');
  const rate = { id: 7, taxName: 'Old iron', ratePercentage: 1, tcsCollectionNatureId: '5' };
  // Despite its name, `failNext` serves here to answer with a status of 200 and a list of the
  // test's own, whose nature id is a text.
  suite.failNext(/GET .*settings\/tcs$/, { status: 200, body: [rate] });
  const selectedItem = vi.fn();
  openPicker('TcsSetupScreen', { isFromDocument: true, selectedItem });
  await tap('tcsList_7');
  // Comparing all the calls also proves that the rate was handed over just once.
  expect(selectedItem.mock.calls).toEqual([[{ ...rate, tcsCollectionName: 'Scrap' }]]);
  expect(topRoute()).toBe('Home');
});
