/*
 * Drives the list of custom fields and its two-step wizard as a user would, then checks the
 * requests that the suite recorded and what the screen shows. New fields go through startField,
 * which opens the wizard and fills in name and type, and then saveFor, which picks a module in the
 * second step and saves. Requests and rows are read afresh at each check, so a check has to come
 * after the step that waits for its effect.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { answer, choice, isAt, pause, rightButton, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import type { CustomFieldApp } from '@/component/customFields/data/records';
import { openSettings, typed } from '../settings.test.steps';

const { suite } = useSuite();

const [list, wizard] = ['CustomFieldDimensionListScreen', 'CustomFieldDimensionSaveScreen'] as const;
const tick = async (name: string) => fireEvent.click(await screen.findByRole('checkbox', { name }));
const created = () => suite.sent('POST v1/dimension').map(({ body }) => body);
/**
 * In the order of the rows on the screen, so that toEqual checks the sorting as well.
 */
const codes = () => screen.getAllByTestId(/^customField_/).map((row) => row.dataset.testid?.replace('customField_', ''));

async function startField(name: string, fieldType = 'Text', appName: CustomFieldApp = 'ERP') {
  await openSettings(list, { appName });
  await tap(rightButton);
  await isAt(wizard);
  await type('textInputViewFieldName', name);
  await tap('fieldTypeSelectTextAction', choice(fieldType));
}

/**
 * Needs an open wizard whose first step has no faults left. It ends only once the list is back, so
 * that created() isn't read too early.
 */
async function saveFor(group: string, module: string) {
  await tap('step_2', `moduleGroup_${group}`);
  await tick(module);
  await tap(rightButton);
  await isAt(list);
}

async function edit(code: string) {
  await tap(`customField_${code}`);
  await isAt(wizard);
}

beforeEach(() => signIn(suite, 'unitedKingdom'));

test('the list has the active fields first, each by its name, and a tab keeps one type', async () => {
  await openSettings(list);
  await screen.findByText('Latin name');
  expect(codes()).toContain('accountManager');
  await tap('segment_1');
  expect(codes()).toEqual(['deliveryNote', 'latinName', 'loyaltyCard']);
});

test('each fault stops the save where it can be mended', async () => {
  await startField('');
  await tick('Mandatory');
  await tap('step_2', rightButton);
  await answer('Default Value is required.');
  expect(screen.getByTestId('textInputViewErrorFieldName').textContent).toBe('Field Name is required.');
  expect(screen.getByTestId('textInputViewErrorMaxLength').textContent).toBe('Max Length is required.');

  await type('textInputViewFieldName', 'Gate code');
  await type('textInputViewDefaultValue', 'ABCDEF');
  // Passing through 1 on the way to 12 must not cut the default: fitted to a length of 1, ABCDEF
  // would be left as A, and the save below expects it whole.
  for (const length of ['1', '12']) await type('textInputViewMaxLength', length);
  await pause();
  await tap('step_2', rightButton);
  await answer('Please select associated module.');
  expect(created()).toEqual([]);

  await pause();
  await saveFor('Buy', 'Bill');
  await screen.findByText('Gate code');
  expect(created()).toMatchObject([
    { fieldType: 'TEXT', maxLength: '12', defaultValue: 'ABCDEF', mandatory: true, modules: ['BILL'], appName: 'ERP', code: '' },
  ]);
});

test("a number's default is padded when its input is left, not at each key", async () => {
  await startField('Weight', 'Number');
  await type('textInputViewDecimalPrecision', '2');
  await type('textInputViewDefaultValue', '1');
  expect(await typed('textInputViewDefaultValue')).toBe('1');
  await type('textInputViewDefaultValue', '12');
  // Leaving the input is what pads 12 to 12.00. Had the first key been padded to 1.00, the next
  // one would land behind the decimals.
  fireEvent.blur(screen.getByTestId('textInputViewDefaultValue'));
  expect(await typed('textInputViewDefaultValue')).toBe('12.00');
  await saveFor('General', 'Product');
  // withType sets maxLength to undefined, and JSON leaves such a property out, whereas the blank
  // field's empty string would be sent.
  expect(created()[0]).not.toHaveProperty('maxLength');
});

test('a date of the CRM is saved month first', async () => {
  await startField('Visit', 'Date', 'CRM');
  await tap('defaultDateSelectTextAction');
  await type('datePickerInput', '2026-03-05');
  await tap('datePickerConfirm');
  await saveFor('General', 'Deal');
  // This is 5 March: with a day that could also be a month, swapped parts would go through as a
  // valid date.
  expect(created()).toMatchObject([{ defaultValue: '03/05/2026', modules: ['DEAL'], appName: 'CRM' }]);
});

test('options outlast the late modules and a change of type, and the marked one is the default', async () => {
  // The modules are held back until the options are being typed, so that their arrival would show
  // if it reset the draft.
  const modules = suite.holdNext('supported-modules');
  await startField('Soil', 'Dropdown');
  await tap('fieldOptionsSelectTextAction');
  await type('textInputViewFieldOption1', 'Clay');
  await tap('addFieldOption', 'saveFieldOptions');
  await answer('Value cannot be empty.');
  modules.release();
  await pause();
  await type('textInputViewFieldOption2', 'Sand');
  // Option 1 is marked first and option 2 after it: the second mark must take the first away, as
  // the attributes at the end show.
  await tap('addFieldOption', 'removeFieldOption_3', 'fieldOption_1', 'fieldOption_2', 'saveFieldOptions');
  await tap('fieldOptionsSelectTextAction', 'addFieldOption', 'fieldOptionsOverlay');
  // withType empties the default but keeps the options, so Sand has to be found again by its mark.
  await tap('fieldTypeSelectTextAction', choice('Date'), 'fieldTypeSelectTextAction', choice('Dropdown'));

  await tap('step_2', 'moduleGroup_General');
  expect(screen.getAllByRole('checkbox').map((box) => box.lastChild?.textContent)).toEqual(['Contact', 'Product', 'Account', 'Journal entry']);
  await tick('Contact');
  await tap(rightButton);
  await isAt(list);
  const option = (value: string, defaultOption: boolean) => ({ value, status: 'ACTIVE', defaultOption });
  expect(created()).toMatchObject([{ defaultValue: 'Sand', attributes: [option('Clay', false), option('Sand', true)] }]);
});

test('edits that were left reach neither the list nor the next save; a field is switched at once, and deleted after a question', async () => {
  await openSettings(list);
  await edit('county');
  await type('textInputViewFieldName', 'Shire');
  // The reload on the way back fails, so the list must go on with the rows it holds, and county
  // must still open from them.
  suite.failNext('GET v1/dimension', { status: 500, body: { message: 'No list.' } });
  await tap('actionsHeaderLeftButtonAction');
  await answer('discard your changes', 'Yes');
  await answer('No list.');
  await pause();

  await edit('county');
  // The second tap comes when the same button would already save. It must leave the wizard at step
  // 2 and send no PUT.
  await tap(rightButton, rightButton);
  expect(screen.getByTestId('step_2').getAttribute('aria-selected')).toBe('true');
  await pause();
  expect(suite.sent('PUT v1/dimension/6'), 'after a double tap on "Next"').toEqual([]);
  await tap(rightButton);
  await isAt(list);
  // The label is the stored one, not Shire, and the option goes back with its id and parents.
  expect(suite.sent('PUT v1/dimension/6')[0]?.body).toMatchObject({ label: 'County', attributes: { 0: { id: 5, parentIdList: [3] } } });

  await pause();
  await edit('loyaltyCard');
  await tap('actionsHeaderRightButton3Action');
  await waitFor(() => expect(screen.getByTestId('customField_loyaltyCard').textContent).toContain('Active'));
  await pause();
  await edit('loyaltyCard');
  await tap('actionsHeaderRightButton2Action', 'Yes');
  await waitFor(() => expect(codes()).not.toContain('loyaltyCard'));
});
