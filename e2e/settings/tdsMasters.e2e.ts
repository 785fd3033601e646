/*
 * Walks from the settings' TDS entry into two of its lists, saves a form opened there, and expects
 * the saved values in the list that the form returns to.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

// Their forms belong to other features, and lie outside of the settings' stack.
const rightButton = 'actionsHeaderRightButtonAction';
const tds = signedIn().open('SettingsMainScreen').tap('setting_TDS');

test('a changed TDS rate shows in its list', async ({ guide }) => {
  const form = tds.tap('setting_TDS_RATES', 'Purchase of goods', 'bottomActionsItemAction_Edit');
  // fill replaces the rate already in the field, so the row has to read 0.75% and not the old
  // digits with new ones behind them.
  const { page } = await guide.walk(form.do((opened) => opened.getByTestId('textInputViewTdsRatePercent').fill('0.75')).tap(rightButton));
  await expect(page.getByTestId(/^tdsRates_/).filter({ hasText: 'Purchase of goods' })).toContainText('0.75%');
});

test('a new deductee type shows in its list', async ({ guide }) => {
  const form = tds.tap('setting_DEDUCTEE_TYPE', rightButton);
  const { page } = await guide.walk(form.type('textInputViewtype', 'Trust').type('textInputViewcode', 'TR').tap(rightButton));
  await expect(page.getByTestId('deducteeTypes_Trust')).toBeVisible();
});
