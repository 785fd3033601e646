/*
 * Names ways through fixed assets, their groups and depreciation, and through closing financial
 * years. The asset ways branch from one menu under the American organisation. Closings use two
 * organisations, one with closings to read and one whose empty list leads to the first settings.
 * Steps are chained from list to actions to form, so ids must be tapped in that order.
 */
import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
const settingsButton = 'actionsHeaderRightButton2Action';

const menu = signedIn('unitedStates').open('FixedAssetsMainScreen');
const assets = menu.tap('menu_fixed_assets');
const assetActions = assets.tap('assetRow_Office Laptop');
const newAsset = assets.tap(rightButton);
const groups = menu.tap('menu_asset_group');
const groupActions = groups.tap('assetRow_Vehicles');
const group = groupActions.tap('Edit');
const schedule = menu.tap('menu_depreciation_schedule');
const posting = schedule.tap('postDepreciation');
const closings = signedIn('unitedKingdom').open('FinancialYearLogStack');
/**
 * Must stay an organisation without closings: the next steps start from the button of the empty
 * list.
 */
const noClosings = signedIn('unitedStates').open('FinancialYearLogStack');
const settings = closings.tap(settingsButton);
const firstSettings = noClosings.tap('noDataViewCreateButton');
const periodTypes = firstSettings.tap('periodTypeSelectTextAction');
/**
 * Chooses the period type and the retained earnings account before going on, since the quarter and
 * year selectors tapped later lie beyond this form.
 */
const newQuarter = periodTypes.tap('Quarterly', 'retainedEarningsSelectTextAction', 'Retained Earnings', rightButton);

/**
 * 'schedule, this year' takes the year from the clock when the module loads, so the schedule must
 * offer the current year.
 */
export default {
  menu,
  assets,
  'assets, actions': assetActions,
  'asset, new': newAsset,
  'asset, group': newAsset.tap('assetGroupSelectTextAction'),
  'asset, method': newAsset.tap('depreciationMethodSelectTextAction'),
  'asset, edited': assetActions.tap('Edit').scroll(),
  groups,
  'groups, actions': groupActions,
  group,
  'group, convention': group.tap('conventionSelectTextAction'),
  'group, account': group.tap('assetAccountSelectTextAction'),
  schedule: schedule.tap('expandableSectionHeaderDisplay Shelves'),
  'schedule, this year': schedule.tap('financialYear', String(new Date().getFullYear()), 'expandableSectionHeaderOffice Laptop'),
  'schedule, years': schedule.tap('financialYear'),
  'schedule, filter': schedule.tap('filter-list'),
  posting,
  'posting, range': posting.tap('dateRange'),
  'roll-back': posting.tap(rightButton, 'rollBack'),
  closings,
  'closings, none': noClosings,
  'closing, settings': settings,
  'closing, accounts': settings.tap('retainedEarningsSelectTextAction'),
  'closing, types': periodTypes,
  'closing, quarter': newQuarter.tap('periodQuarterSelectTextAction'),
  'closing, year': newQuarter.tap('periodYearSelectTextAction'),
  'closing, read': closings.tap(/^closing_/),
  'closing, month': closings.tap(rightButton, 'periodDateSelectTextAction'),
};
