/*
 * Names the report, fixed-asset and year-closing screens, types what each one is opened with, and
 * pairs each name with a function that imports its code. The loaders use `import()`, so a screen's
 * module is fetched when its loader runs and not when this map is read. The year-closing screens
 * form a map of their own, which `assetScreens` takes in as one nested stack.
 */
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { AssetGroup, FixedAsset } from './data/fixedAssets/fixedAssets';
import type { ListedClosing } from './data/yearClosing/closings';
import type { AddAssetGroupType } from './fixedAssets/groupValues';

/** An account as an asset group names it. */
export interface NamedAccount {
  code: string;
  name: string;
}

/**
 * Both `PostDepreciationScreen` and `RollBackPreview` take this type, so a field added here has to
 * be supplied wherever either of them is opened.
 */
export interface DepreciationParams {
  /** The assets of the schedule's rows loaded so far. */
  assetIds: number[];
  /** Told of a posting or a roll-back. */
  callbackRefresh(): void;
}

/**
 * Declaration merging adds these names to the app-wide `AppRoutes`. `undefined` marks a screen
 * that takes no parameters. The parameter types come from `import type`, which is erased, so
 * naming them here loads none of the data modules.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    ProfitAndLossScreen: undefined;
    BalanceSheetScreen: undefined;
    TrialBalanceScreen: undefined;
    GSTSummaryListScreen: undefined;
    GSTReportFormOneScreen: undefined;
    GSTReportFormThreeScreen: undefined;
    USTaxReportScreen: undefined;

    FixedAssetsMainScreen: undefined;
    FixedAssetListScreen: undefined;
    /** With `initialData` it edits. */
    AddFixedAssetItemScreen: { refreshList(): void; initialData?: FixedAsset };
    AssetGroupListScreen: undefined;
    AddAssetGroupScreen: { refreshList(): void; initialData?: AssetGroup };
    /** `type` says which of a group's accounts is chosen, and comes back with it. */
    SearchAssetGroupScreen: { type: AddAssetGroupType; chosenCode: string | undefined; searchSelectItem(type: AddAssetGroupType, account: NamedAccount): void };
    DepreciationListScreen: undefined;
    PostDepreciationScreen: DepreciationParams;
    RollBackPreview: DepreciationParams;

    FinancialYearLogStack: undefined;
    FinancialYearLogScreen: undefined;
    /** With `closingPeriodInfo` it shows a closing that was made. */
    ClosePeriodScreen: { refreshData(): void; closingPeriodInfo?: ListedClosing };
    FinancialYearLogSettingScreen: { canClosingPeriod: boolean; createNewClosing: boolean; refreshData(): void };
  }
}

/**
 * Makes the loader of one screen out of a module that holds several. It returns an object with
 * that single export, so `report('BalanceSheetScreen')` resolves to `{ BalanceSheetScreen }`. The
 * `keyof typeof import` is a type only: a misspelt name fails to compile, and nothing is loaded
 * for it.
 */
const report = (name: keyof typeof import('./report/reportScreens')) => async () => ({ [name]: (await import('./report/reportScreens'))[name] });

/** The statements and the tax reports. */
export const reportScreens = screens({
  ProfitAndLossScreen: report('ProfitAndLossScreen'),
  BalanceSheetScreen: report('BalanceSheetScreen'),
  TrialBalanceScreen: report('TrialBalanceScreen'),
  GSTReportFormOneScreen: report('GSTReportFormOneScreen'),
  GSTReportFormThreeScreen: report('GSTReportFormThreeScreen'),
  GSTSummaryListScreen: () => import('./taxReports/GSTSummaryListScreen'),
  USTaxReportScreen: () => import('./taxReports/USTaxReportScreen'),
});

/**
 * These names aren't keys of `assetScreens` itself; they reach it through `FinancialYearLogStack`.
 */
export const closingScreens = screens({
  FinancialYearLogScreen: () => import('./yearClosing/FinancialYearLogScreen'),
  ClosePeriodScreen: () => import('./yearClosing/ClosePeriodScreen'),
  FinancialYearLogSettingScreen: () => import('./yearClosing/FinancialYearLogSettingScreen'),
});

/** Fixed assets, their depreciation, and the closing of the books. */
export const assetScreens = {
  ...screens({
    FixedAssetsMainScreen: () => import('./depreciation/FixedAssetsMainScreen'),
    FixedAssetListScreen: () => import('./fixedAssets/FixedAssetListScreen'),
    AddFixedAssetItemScreen: () => import('./fixedAssets/AddFixedAssetItemScreen'),
    AssetGroupListScreen: () => import('./fixedAssets/AssetGroupListScreen'),
    AddAssetGroupScreen: () => import('./fixedAssets/AddAssetGroupScreen'),
    SearchAssetGroupScreen: () => import('./fixedAssets/SearchAssetGroupScreen'),
    DepreciationListScreen: () => import('./depreciation/DepreciationListScreen'),
    // The two previews share a module, so each loader picks out its own export.
    PostDepreciationScreen: async () => ({ PostDepreciationScreen: (await import('./depreciation/previewScreens')).PostDepreciationScreen }),
    RollBackPreview: async () => ({ RollBackPreview: (await import('./depreciation/previewScreens')).RollBackPreview }),
  }),
  FinancialYearLogStack: nestedStack(closingScreens, 'FinancialYearLogScreen'),
};
