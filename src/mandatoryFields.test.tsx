/*
 * Adds mandatory custom fields to an organisation and follows them through the forms for new
 * records. The table opens each form twice: once to leave it untouched, once to fill it, be
 * refused for a missing value and then save. The last test adds the field while the form is
 * already open, so the refusal by the server is what makes it appear. Fields are added after the
 * sign-in, because they belong to the selected tenant.
 */
import { act, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { type DemoPersonName, people } from '@/../suite/demo/demo';
import { addCustomField } from '@/../suite/engines/customFields';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, comesToShow, opener, pause, returnsTo, rightButton, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import type { CustomFieldInput } from '@/component/customFields/data/records';
import { AppModules } from '@/core/constants/AppModules';
import { openRoute } from '@/core/navigation/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { type NewRecord, newRecordScreens, newRecords, pick } from './newRecords.test.steps';

const { suite } = useSuite();
const open = await opener(newRecordScreens);
/**
 * Collects what the line form hands to its callback, as a document's line is passed back to the
 * caller and not sent as a request.
 */
const lines: DocumentLine[] = [];

const cases: Record<string, NewRecord> = {
  ...newRecords,
  "document's line": {
    module: 'PRODUCT',
    form: 'AddProductScreen',
    params: { type: AppModules.Product, documentType: AppModules.SalesInvoice, docDate: new Date(), callback: (line: DocumentLine) => lines.push(line) },
    fill: () => pick('AddProductItem', 'Banana Chips'),
    bar: 'addProductScreen',
    sends: '',
  },
};

// A new record has the mandatory fields from the start: with their defaults, as no change by the user, and not without a value.
test.each(Object.entries(cases))('%s', async (_, { as = 'india', module, appName = 'ERP', form, params, fill, bar, sends }) => {
  await (as in people ? signIn(suite, as as DemoPersonName) : signInFrom(suite, as));
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const add = (code: string, label: string, defaultValue: string) =>
    addCustomField(suite.records, tenantId, { code, label, defaultValue, fieldType: 'TEXT', maxLength: '9', mandatory: true, modules: [module], appName });
  // Two fields with different roles: 'region' keeps its default throughout, while 'grade' is
  // emptied and then changed.
  add('region', 'Region', 'North');
  add('grade', 'Grade', 'A');
  const save = () => tap(bar ? `${bar}ActionsHeaderRightButtonAction` : rightButton);
  // Runs after both openings, so the defaults are shown to be there each time the form starts.
  const start = async () => {
    await returnsTo(form);
    await comesToShow('textInputViewgrade', 'A');
    await comesToShow('textInputViewregion', 'North');
    await act(() => requestsEnd());
  };

  open(form, params as RouteParams<typeof form>);
  await start();
  await tap(back);
  // Reaching Home with no question on the way shows that filled-in defaults do not count as
  // unsaved changes.
  await returnsTo('Home');

  await pause();
  act(() => openRoute(form, params as RouteParams<typeof form>));
  await start();
  await fill();
  await type('textInputViewgrade', '');
  await save();
  await answer('Grade');
  await type('textInputViewgrade', 'B');
  await pause();
  await save();
  const saved = await waitFor(() => {
    const body = (sends ? suite.sent(sends).at(-1)?.body : lines.at(-1)) as Record<string, CustomFieldInput[]>;
    // Requests name the list in one of two ways, so both are tried. While nothing has been saved
    // yet, reading from undefined throws, and waitFor tries again.
    return (body.custom_field ?? body.customField) as CustomFieldInput[];
  });
  // Turns the list into values by code, so the order of the fields and their other properties do
  // not matter.
  expect(Object.fromEntries(saved.map(({ code, value }) => [code, value]))).toMatchObject({ region: 'North', grade: 'B' });
});

test('a field that has become mandatory while the form was open is offered after the refusal, and what was typed stays', async () => {
  const { as, module, form, fill, sends } = newRecords.contact as NewRecord;
  await signInFrom(suite, as as 'DE');
  open(form, {} as RouteParams<typeof form>);
  await returnsTo(form);
  await fill();
  // The form must have finished loading before the field is added below, otherwise it could pick
  // the field up on its own and the refusal would prove nothing.
  await act(() => requestsEnd());
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const region = { code: 'region', label: 'Region', defaultValue: 'North', fieldType: 'TEXT', maxLength: '9', mandatory: true, modules: [module] };
  addCustomField(suite.records, tenantId, region);
  suite.failNext(sends, { status: 400, body: { message: 'Region is mandatory.' } });
  await tapAgain(rightButton);
  await answer('Region is mandatory.');
  await comesToShow('textInputViewregion', 'North');
  await tapAgain(rightButton);
  // The refused save is the first request, so index 1 is the second. It must hold the typed name
  // together with the default of the field that came later.
  await waitFor(() => expect(suite.sent(sends)[1]?.body).toMatchObject({ name: 'Acme', customField: [{ code: 'region', value: 'North' }] }));
});
