/*
 * Follows the owner of the American business through two tasks of bookkeeping: depreciating an
 * asset, and closing a quarter. Both start from the same signed-in way on a phone. The first
 * clears the stored assets and their postings, so that the amount it looks for can come from its
 * own asset alone; the second ends by deleting what it made.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
const secondButton = 'actionsHeaderRightButton2Action';
const back = 'actionsHeaderLeftButtonAction';
const owner = signedIn('unitedStates').only('phone');

test('an asset is added, and its depreciation is posted and shows in profit and loss', async ({ guide }) => {
  const { page } = await guide.walk(
    owner
      .given(({ records, tenantId }) => {
        // Older assets would be posted along with the new one, and older postings would add to the
        // expense in the report.
        records.collection('fixedAssets', tenantId).rows = [];
        const journals = records.collection<{ memo?: string }>('journals', tenantId);
        journals.rows = journals.rows.filter(({ memo }) => !memo?.startsWith('Depreciation'));
      })
      .tap('Show more', 'Show more', 'Fixed assets', 'menu_fixed_assets', rightButton)
      .type('textInputViewAssetName', 'Truing Stand')
      .type('textInputViewPurchasePrice', '1500')
      .tap('assetGroupSelectTextAction', 'Equipment', 'depreciationMethodSelectTextAction', 'Straight line', 'conventionSelectTextAction', 'Full month')
      .type('textInputViewDepreciationRate', '7.5')
      .tap(rightButton, back, 'menu_depreciation_schedule', 'postDepreciation', rightButton)
      .open('ProfitAndLossScreen')
      .tap('expandableSectionHeaderExpenses'),
  );
  // 7.5% of 1500 is 112.50 a year, and a twelfth of that is 9.375, shown as 9.38. The currency
  // sign and the space after it may be missing.
  await expect(page.getByText(/^\$?\s?9\.38$/)).toBeAttached();
  const download = page.waitForEvent('download');
  await page.getByTestId('share').click();
  expect((await download).suggestedFilename()).toBe('ProfileAndLoss.pdf');
});

test('the closing is set up, and a quarter is closed, read and deleted', async ({ guide }) => {
  const { page } = await guide.walk(
    owner
      .open('FinancialYearLogStack')
      .tap('noDataViewCreateButton', 'periodTypeSelectTextAction', 'Quarterly', 'retainedEarningsSelectTextAction', 'Retained Earnings', rightButton)
      .type('textInputViewClosingName', 'Spring')
      .tap('periodQuarterSelectTextAction', 'Quarter 2', 'periodYearSelectTextAction', '2015', 'assetDepreciation', rightButton)
      .do((shown) => expect(shown.getByTestId('closing_Spring')).toContainText('2015-04-01 - 2015-06-30'))
      .tap('closing_Spring')
      .do((shown) => expect(shown.getByTestId('assetDepreciation')).toBeChecked())
      .tap(secondButton, 'OK'),
  );
  await expect(page.getByTestId('noDataViewCreateButton')).toBeVisible();
});
