/*
 * Tests the fixed asset screens and the depreciation schedule by tapping through them against a
 * simulated server, plus the value functions directly. Most tests sign in, open a screen, act on
 * it by test id and then look at the screen and at the requests sent. The suite can fail, replace
 * or hold the next request that matches a pattern, which is how refusals and slow answers are
 * staged. Some tests also change the server's records behind the app's back, as a colleague would.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { FixedAssets } from '@/../suite/engines/fixedAssets';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, choice, comesToShow, isAt, opener, readAlert, rightButton, shown, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { getDateInYYYYMMDDFormat, stringToDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { financialYearOf } from '../data/months';
import { assetScreens } from '../routes';
import { assetBody, assetChecks, assetValuesOf } from './assetValues';

const { suite } = useSuite();
const open = await opener(assetScreens);
/**
 * Matches updates of groups and of assets alike.
 */
const put = /^PUT fixed-assets/;

test('a group is not saved under the name of another, but under its own', async () => {
  await signIn(suite, 'unitedStates');
  open('AssetGroupListScreen');
  await tap('assetRow_Vehicles', choice('Edit'));
  await isAt('AddAssetGroupScreen');
  // Differs from the existing Equipment by a leading space and a small letter, and must still
  // count as the same name.
  await type('textInputViewAssetGroupName', ' equipment');
  await tap(rightButton);
  await answer('has this name already');
  // The clash has to be noticed before the update goes out, not by the server refusing it.
  expect(suite.sent(put)).toHaveLength(0);

  await type('textInputViewAssetGroupName', 'Vehicles');
  await type('textInputViewDepreciationRate', '7.5');
  await tapAgain(rightButton);
  await isAt('AssetGroupListScreen');
  // The group's own name is no clash. The one update carries the life that belongs to the rate:
  // 100 / 7.5 = 13.33.
  expect(suite.sent(put)).toMatchObject([{ body: { depreciationRate: '7.5', effectiveLife: '13.33', depreciationConvention: 'ACTUAL_DATE' } }]);
});

test('a group is activated, found by a name with an "&", and deleted', async () => {
  await signIn(suite, 'unitedStates');
  open('AssetGroupListScreen');
  await tap('assetRow_Fax Machines', choice('Activate'));
  // The pattern minds capitals, so a row ending in "Inactive" doesn't match, and the wait lasts
  // until the status has really changed.
  await waitFor(() => expect(screen.getByTestId('assetRow_Fax Machines').textContent).toMatch(/Active$/));
  await tap('assetRow_Fax Machines', choice('Delete'));
  await answer('Delete “Fax Machines”?', 'No');
  // Answering No must leave the group alone, so the deletion is asked for a second time below.
  expect(suite.sent(/^DELETE/)).toEqual([]);
  await tap('assetRow_Fax Machines', choice('Delete'));
  await answer('Delete “Fax Machines”?', 'Yes');
  await waitFor(() => expect(screen.queryByText('Fax Machines')).toBeNull());
  // If the "&" weren't encoded, it would end the search parameter, and the server would look for
  // "Vehicles" and find it. Finding nothing shows that the whole text arrived.
  await type('Search by name', 'Vehicles&');
  await screen.findByText('Nothing found');
});

test('a refused asset keeps its entries, and an edit keeps its group and number', async () => {
  await signIn(suite, 'unitedStates');
  open('FixedAssetListScreen');
  await tap('assetRow_Office Laptop', choice('Edit'));
  await isAt('AddFixedAssetItemScreen');
  await type('textInputViewAssetName', 'Shop Laptop');
  // Refuses the first update alone, so the second tap can succeed without the name being typed
  // again.
  suite.failNext(put, { status: 400, body: { message: 'The period is closed.' } });
  await tap(rightButton);
  await answer('The period is closed.');
  await tapAgain(rightButton);
  // The row's text runs together as name, number, group and date, so this finds the old number and
  // group next to the new name.
  await waitFor(() => expect(screen.getByTestId('assetRow_Shop Laptop').textContent).toMatch(/FA.*12Equipment/));
});

test('a new asset can go into any group but one that was deactivated', async () => {
  await signIn(suite, 'unitedStates');
  // Vehicles has no `active` field at all and must be offered all the same.
  const content = [
    { id: 1, name: 'Vehicles' },
    { id: 2, name: 'Fax Machines', active: false },
  ];
  // Used with status 200, this replaces the answer instead of failing it.
  suite.failNext('GET fixed-assets/v1/asset-integration/group', { status: 200, body: { content, last: true } });
  open('AddFixedAssetItemScreen', { refreshList() {} });
  await isAt('AddFixedAssetItemScreen');
  // Waits until the groups have arrived, as the row has no options before that.
  await act(() => requestsEnd());
  await tap('assetGroupSelectTextAction', choice('Vehicles'));
  await comesToShow('assetGroupSelectTextValueText', 'Vehicles');
  // The options are opened again, since a missing one proves something only while the others are
  // on show.
  await tapAgain('assetGroupSelectTextAction');
  expect(screen.queryByTestId(choice('Fax Machines'))).toBeNull();
});

test.each([
  ['FixedAssetListScreen', 'AddFixedAssetItemScreen', 'PurchasePrice'],
  ['AssetGroupListScreen', 'AddAssetGroupScreen', 'AssetGroupName'],
] as const)('an auditor reads %s, and can change nothing', async (list, form, field) => {
  await signIn(suite, 'auditor');
  open(list);
  const [row] = await screen.findAllByTestId(/^assetRow_/);
  expect(screen.queryByTestId(rightButton)).toBeNull();
  // For an auditor the tap leads straight to the form, with no action sheet in between.
  await tap(row?.dataset.testid ?? '');
  await isAt(form);
  // Waits for a filled field, so that the missing save button is looked for on a form that is
  // really there.
  await waitFor(() => expect(shown(`textInputView${field}`)).not.toBe(''));
  expect(screen.queryByTestId(rightButton)).toBeNull();
});

test('amounts are compared as numbers, and only what the method needs is sent', () => {
  // No method is chosen here, which counts as depreciating, so both limits apply.
  const values = { ...assetValuesOf(), purchasePrice: '1000', threshold: '200', residualValue: '30', rate: '8' };
  // A threshold equal to the price passes. As text, "200" and "1000" would compare the wrong way
  // round.
  expect([assetChecks.threshold('1000', values), assetChecks.threshold('1200', values)].map(Boolean)).toEqual([false, true]);
  expect([assetChecks.residualValue('30', values), assetChecks.residualValue('300', values)].map(Boolean)).toEqual([false, true]);
  // Without a threshold the residual value has no limit to exceed.
  expect(assetChecks.residualValue('300', { ...values, threshold: '' })).toBe(false);
  // Lists which of the fields that depend on the method are present in the body, whatever their
  // values.
  const keys = (method: typeof values.method) => Object.keys(assetBody({ ...values, method }, {})).filter((key) => /residual|Threshold|Rate|Life/.test(key));
  expect(keys('NO_DEPRECIATION')).toEqual([]);
  // A write-off still sends its limits, but neither rate nor effective life.
  expect(keys('INSTANT_ASSET_WRITE_OFF')).toEqual(['residualValue', 'depreciationThreshold']);
});

test('the schedule opens on the current financial year, and keeps its groups in another', async () => {
  await signIn(suite, 'unitedStates');
  open('DepreciationListScreen');
  await tap('expandableSectionHeaderDisplay Shelves');
  expect(shown('month_MARCH')).toMatch(/^Mar\s8\.00$/);
  // Confirming the filter with no group chosen brings up an alert instead of applying it.
  await tap('filter-list', 'doneButtonTouchable');
  await readAlert();
  await tap('filterItemTouchable_Vehicles', 'doneButtonTouchable');
  await waitFor(() => expect(screen.queryByText(/Display Shelves/)).toBeNull());
  await tap('financialYear', choice('2027'));
  // The other year is asked for from its first page, with the chosen group still in the request.
  await waitFor(() => expect(suite.seen.at(-1)?.path).toMatch(/year=2027&limit=10&page=0&assetGroupIds=\d+$/));

  await tap('filter-list', 'filterItemTouchable_All Asset Groups', 'doneButtonTouchable');
  await screen.findByTestId('expandableSectionHeaderDisplay Shelves');
  // All groups are asked for by leaving the parameter out, not by listing every id.
  expect(suite.seen.at(-1)?.path).not.toContain('assetGroupIds');
});

// A year bears the number of the calendar year it starts in: 15 February 2026 comes before April
// and belongs to 2025, while 1 April itself already opens 2026.
test.each([
  ['2026-02-15', 2025],
  ['2026-04-01', 2026],
  ['2026-05-20', 2026],
])('with years from April, %s lies in that of %d', (day, year) => {
  expect(financialYearOf(stringToDate(day), stringToDate('2025-04-01'))).toBe(year);
});

test('all 44 assets are posted, wherever the schedule was scrolled to, and none if a page fails', async () => {
  await signIn(suite, 'unitedStates');
  const { assets } = new FixedAssets(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  const [laptop] = assets.rows;
  // Fills the register with copies of the first asset under distinct names, more than one page of
  // the schedule holds.
  while (assets.rows.length < 44) assets.add({ ...structuredClone(laptop as (typeof assets.rows)[number]), name: `Laptop ${assets.rows.length}` });
  open('DepreciationListScreen');
  await screen.findAllByTestId(/^expandableSectionHeader/);
  // At ten to a page, 44 assets fill pages 0 to 4, so page 3 is one that the posting can't do
  // without.
  suite.failNext(/page=3/, { status: 500, body: { message: 'Not now.' } });
  await tap('postDepreciation');
  await answer('Not now.');
  await isAt('DepreciationListScreen');
  await tapAgain('postDepreciation');
  await screen.findByTestId('previewGroup_Equipment');
  // One request carries all the ids, and the attempt with the failed page has sent none. The dot
  // also matches the "-" or "/" before "post".
  expect(suite.sent(/schedule.post/).map(({ body }) => (body as { assetIds: number[] }).assetIds.length)).toEqual([44]);
  // The pages that nobody has scrolled to were asked for side by side, past the last one.
  expect(suite.sent(/schedule.*page=6/)).toHaveLength(2);

  await tapAgain(back);
  // Holds a page back so that the user can leave while the assets are still being gathered.
  const held = suite.holdNext(/page=3/);
  await tapAgain('postDepreciation');
  await held.arrived;
  await tapAgain(back);
  held.release();
  // Lets the released answer take its full effect first; otherwise the route would be read before
  // a late navigation could happen.
  await act(() => requestsEnd());
  expect(topRoute(), 'nobody who has left is asked to post').toBe('Home');
});

test('after a failed preview the month on screen is posted, and can be rolled back', async () => {
  await signIn(suite, 'unitedStates');
  open('DepreciationListScreen');
  await screen.findByTestId('expandableSectionHeaderOffice Laptop');
  await tap('postDepreciation');
  await screen.findByTestId('previewGroup_Equipment');
  const month = shown('rangeChip');
  // The first eight characters of today's date are year and month with their dashes, so day('02')
  // on 2026-02-15 gives calendarDay_2026-02-02.
  const day = (number: string) => `calendarDay_${getDateInYYYYMMDDFormat().slice(0, 8)}${number}`;
  // Told within a success, it mustn't pass for "nothing to post".
  suite.failNext('post-preview', { status: 200, body: { status: 500 } });
  await tap('dateRange', day('02'), day('05'));
  await answer(strings('failed_for_once'));
  // The range whose preview failed is dropped, and the chip goes back to the month whose preview
  // is on screen.
  await comesToShow('rangeChip', month);
  // The end of the pattern keeps the preview requests out.
  const posted = /^POST .*depreciation-schedule.post$/;
  suite.failNext(posted, { status: 400, body: { message: 'The period is closed.' } });
  await tap(rightButton);
  await answer('The period is closed.');
  await act(() => requestsEnd());
  // A refused posting leaves the range as it was, so it can be sent again.
  expect(shown('rangeChip')).toBe(month);
  await tapAgain(rightButton);
  await isAt('DepreciationListScreen');
  const [opened] = suite.sent(/post-preview/);
  // The refused and the repeated posting both carry the body of the very first preview, so nothing
  // of the failed range has slipped in.
  expect(suite.sent(posted).map(({ body }) => body)).toEqual([opened?.body, opened?.body]);

  await screen.findByTestId('expandableSectionHeaderOffice Laptop');
  await tap('rollBack');
  await screen.findByTestId('previewGroup_Equipment');
  await tap(rightButton);
  await isAt('DepreciationListScreen');
  // After the roll back the same entries can be previewed for posting again.
  await tap('postDepreciation');
  await screen.findByTestId('previewGroup_Equipment');
});

test('nothing is posted or rolled back but what the preview shows, though a colleague has changed it meanwhile', async () => {
  await signIn(suite, 'unitedStates');
  // Works on the same records as the simulated server, so changes made through it reach the app
  // with the next answer.
  const register = new FixedAssets(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  open('DepreciationListScreen');
  await screen.findByTestId('expandableSectionHeaderOffice Laptop');
  await tap('postDepreciation');
  const equipment = () => screen.getByTestId('previewGroup_Equipment');
  const { textContent: before } = await waitFor(equipment);
  // Doubling the prices alters the amounts of the entries while the preview on screen still shows
  // the old ones.
  for (const asset of register.assets.rows) asset.purchasePrice = 2 * Number(asset.purchasePrice);
  await tap(rightButton);
  await answer('Changed by a colleague');
  // The tap must not post amounts the user hasn't seen; it shows the new ones instead.
  expect(suite.sent(/^POST .*depreciation-schedule.post$/)).toEqual([]);
  await waitFor(() => expect(equipment().textContent).not.toBe(before));
  // The same entries in another order, with fields of the server's own.
  const groups = register.postPreview(suite.seen.at(-1)?.body as Parameters<typeof register.postPreview>[0]);
  // Order and additional fields don't count as a change, so this time the tap goes through to
  // posting.
  suite.failNext('post-preview', { status: 200, body: { postDepreciations: groups.reverse().map((group, id) => ({ ...group, id })) } });
  await tapAgain(rightButton);
  await isAt('DepreciationListScreen');

  await tap('rollBack');
  await screen.findByTestId('previewGroup_Equipment');
  // The colleague rolls back the same range first, which leaves the preview on screen out of date.
  register.rollBack(suite.seen.at(-1)?.body as Parameters<typeof register.rollBack>[0]);
  await tap(rightButton);
  await answer('Changed by a colleague');
  // The alert comes instead of the request, as it does for posting.
  expect(suite.sent(/depreciation-schedule.rollback$/)).toEqual([]);
});
