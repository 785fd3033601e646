import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
const settingsButton = 'actionsHeaderRightButton2Action';

const menu = signedIn('unitedStates').open('FixedAssetsMainScreen');
const assets = menu.tap('menu_fixed_assets');
const assetActions = assets.tap('assetRow_Office Laptop');
const groups = menu.tap('menu_asset_group');
const group = groups.tap('assetRow_Vehicles', 'Edit');
const schedule = menu.tap('menu_depreciation_schedule');
const closings = signedIn('unitedKingdom').open('FinancialYearLogStack');
const noClosings = signedIn('unitedStates').open('FinancialYearLogStack');

export default {
  menu,
  assets,
  'assets, actions': assetActions,
  'asset, new': assets.tap(rightButton),
  'asset, edited': assetActions.tap('Edit').scroll(),
  groups,
  group,
  'group, account': group.tap('assetAccountSelectTextAction'),
  schedule: schedule.tap('financialYear', String(new Date().getFullYear()), 'expandableSectionHeaderOffice Laptop'),
  'schedule, years': schedule.tap('financialYear'),
  'schedule, filter': schedule.tap('filter-list'),
  posting: schedule.tap('postDepreciation'),
  'roll-back': schedule.tap('postDepreciation', rightButton, 'rollBack'),
  closings,
  'closings, none': noClosings,
  'closing, settings': closings.tap(settingsButton),
  'closing, read': closings.tap(/^closing_/),
  'closing, month': closings.tap(rightButton, 'periodDateSelectTextAction'),
};
