/*
 * Turns a stored asset into the values of its form, checks those values and turns them back into
 * the body of a request. The fields about the method are left to the functions of `method`, which
 * are spread into both directions. Whether the asset depreciates at all decides both which checks
 * apply and which fields are sent.
 */
import { asDay, getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { type Amount, getCurrencyCode } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { FixedAsset, FixedAssetBody } from '../data/fixedAssets/fixedAssets';
import { isStraight, type MethodValues, methodBody, methodValuesOf } from './method';

/**
 * Amounts are kept as the text typed, so an empty field stays distinct from a zero; dates are kept
 * as Date and formatted when sent.
 */
export interface AssetValues extends MethodValues {
  name: string;
  /** A stored asset may know its group by name only, until the groups have arrived. */
  group?: { id?: number; name: string };
  serialNumber: string;
  description: string;
  purchaseDate: Date;
  purchasePrice: string;
  openingAsset: boolean;
  openingDepreciation: string;
  depreciationStartDate: Date;
  residualValue: string;
  threshold: string;
}

/**
 * Null and undefined become an empty text, while 0 stays "0".
 */
const text = (value: Amount) => String(value ?? '');

export const assetValuesOf = (asset?: FixedAsset): AssetValues => ({
  name: text(asset?.name),
  group: asset?.assetGroup ?? undefined,
  serialNumber: text(asset?.serialNumber),
  description: text(asset?.description),
  purchaseDate: asDay(asset?.purchaseDate),
  purchasePrice: text(asset?.purchasePrice),
  openingAsset: !!asset?.openingAsset,
  openingDepreciation: text(asset?.openingAccumulatedDepreciation),
  depreciationStartDate: asDay(asset?.depreciationStartDate),
  residualValue: text(asset?.residualValue),
  threshold: text(asset?.depreciationThreshold),
  ...methodValuesOf(asset),
});

/**
 * A method not yet chosen counts as depreciating.
 */
export const depreciates = ({ method }: AssetValues) => method !== 'NO_DEPRECIATION';
/**
 * Compares as numbers, since as text "200" would exceed "1000". An empty amount on either side
 * exceeds nothing, nor does an equal one, nor text that isn't a number, because comparisons with
 * NaN are false.
 */
const exceeds = (amount: string, most: string) => !!amount && !!most && Number(amount) > Number(most);

/**
 * Each check gives the message to show, or something falsy if the value passes. The threshold may
 * reach the purchase price and the residual value the threshold: with a price of 1000 a threshold
 * of 1200 is refused, and with a threshold of 200 a residual value of 300 is, while 30 passes.
 */
export const assetChecks = {
  name: (name: string) => !name && strings('error_message_asset_name'),
  purchasePrice: (price: string) => !price && strings('error_message_purchase_price'),
  // A name isn't enough, because the body sends the id alone.
  group: (group: AssetValues['group']) => group?.id == null && strings('error_message_asset_group_name'),
  method: (chosen: unknown) => !chosen && strings('error_message_depreciation_method'),
  threshold: (threshold: string, values: AssetValues) =>
    depreciates(values) && exceeds(threshold, values.purchasePrice) && strings('error_message_depreciation_threshold'),
  residualValue: (residual: string, values: AssetValues) =>
    depreciates(values) && exceeds(residual, values.threshold) && strings('error_message_residual_value'),
  convention: (chosen: unknown, values: AssetValues) => isStraight(values) && !chosen && strings('error_message_convention'),
  // Compared with the empty text instead of tested for falsiness, so a rate of 0 passes.
  rate: (rate: unknown, values: AssetValues) => isStraight(values) && rate === '' && strings('error_message_deprecation_rate'),
};

/**
 * An empty amount for opening depreciation, residual value or threshold goes out as undefined,
 * while a typed "0" is a non-empty text and is sent. Under NO_DEPRECIATION the last two aren't
 * even keys of the body, as spreading false adds nothing.
 */
export const assetBody = (values: AssetValues, { id, sequenceFormat }: Pick<FixedAssetBody, 'id' | 'sequenceFormat'>): FixedAssetBody => ({
  id,
  assetGroupId: values.group?.id,
  name: values.name,
  openingAsset: values.openingAsset,
  serialNumber: values.serialNumber,
  purchaseDate: getDateInDDMMYYYYFormat(values.purchaseDate),
  purchasePrice: values.purchasePrice,
  openingAccumulatedDepreciation: values.openingDepreciation || undefined,
  description: values.description,
  depreciationStartDate: getDateInDDMMYYYYFormat(values.depreciationStartDate),
  ...(depreciates(values) && { residualValue: values.residualValue || undefined, depreciationThreshold: values.threshold || undefined }),
  ...methodBody(values),
  sequenceFormat,
  currency: getCurrencyCode(),
});
