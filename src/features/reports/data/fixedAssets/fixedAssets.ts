import type { Amount } from '@/core/format/money';
import type { TextKey } from '@/core/localisation/strings';

export const DEPRECIATION_METHOD_TYPE = {
  NO_DEPRECIATION: 'no_depreciation',
  STRAIGHT_LINE: 'straight_line',
  INSTANT_ASSET_WRITE_OFF: 'instant_asset_write_off',
} as const satisfies Record<string, TextKey>;
export type DepreciationMethod = keyof typeof DEPRECIATION_METHOD_TYPE;

export const CONVENTION_METHOD_TYPE = { FULL_MONTH: 'full_month', ACTUAL_DATE: 'actual_days' } as const satisfies Record<string, TextKey>;
export type Convention = keyof typeof CONVENTION_METHOD_TYPE;

/** How a group or an asset is written off. All but the method are for the straight line only. */
export interface Depreciated {
  depreciationMethod?: string | null;
  depreciationConvention?: string | null;
  /** Percent a year. */
  depreciationRate?: Amount;
  /** Years. */
  effectiveLife?: Amount;
}

export interface AssetGroupBody extends Depreciated {
  id?: number;
  name: string;
  assetAccountCode?: string;
  depreciationExpenseAccountCode?: string;
  assetAccumulatedAccountCode?: string;
}

export interface AssetGroup extends AssetGroupBody {
  id: number;
  active?: boolean | null;
  assetAccountName?: string;
  depreciationExpenseAccountName?: string;
  assetAccumulatedAccountName?: string;
}

/** Days are DD-MM-YYYY. */
export interface FixedAssetBody extends Depreciated {
  id?: number;
  assetGroupId?: number;
  name: string;
  openingAsset?: boolean | null;
  serialNumber?: string | null;
  purchaseDate?: string | null;
  purchasePrice?: Amount;
  openingAccumulatedDepreciation?: Amount;
  description?: string | null;
  depreciationStartDate?: string | null;
  residualValue?: Amount;
  depreciationThreshold?: Amount;
  sequenceFormat?: number | string | null;
  currency?: string;
}

export interface FixedAsset extends FixedAssetBody {
  id: number;
  documentSequenceCode?: string;
  assetGroup?: { id?: number; name: string } | null;
}

export interface ScheduleRow {
  assetId: number;
  asset: string;
  totalAmount: number;
  /** By "JANUARY" …; a month without depreciation is missing. */
  monthlySchedule?: Record<string, { amount: number; postingStatus: 'PENDING' | 'POSTED' } | undefined> | null;
}

/** Days are DD-MM-YYYY. */
export interface DepreciationRange {
  assetIds: number[];
  startDate: string;
  endDate: string;
}

export interface PostedGroup {
  assetGroupName: string;
  /** The first line of an entry is its credit, the second its debit. */
  depreciationItems?: { jeDate: string; depreciationLineItems?: { accountName: string; amount: number }[] | null }[] | null;
}

export interface RolledBackGroup {
  assetGroupName: string;
  jeCodeList?: string[] | null;
}
