/*
 * Turns a stored asset group into form values, checks them, and turns them back into the body to
 * send. The depreciation part of both directions is left to the method helpers, while accounts are
 * code and name pairs in the form and bare codes in the body.
 */
import { strings } from '@/core/localisation/strings';
import type { AssetGroup, AssetGroupBody } from '../data/fixedAssets/fixedAssets';
import type { NamedAccount } from '../routes';
import { isStraight, type MethodValues, methodBody, methodValuesOf } from './method';

/** Which of a group's three accounts. */
export type AddAssetGroupType = 'depreciationExpense' | 'depreciationAccount' | 'assetAccount';

export type GroupValues = MethodValues & { name: string } & { [Type in AddAssetGroupType]?: NamedAccount };

/**
 * An empty or missing code gives undefined, which the checks read as nothing chosen. A code '610'
 * without a name becomes { code: '610', name: '610' }.
 */
const account = (code?: string, name?: string) => (code ? { code, name: name ?? code } : undefined);

export const groupValuesOf = (group?: AssetGroup): GroupValues => ({
  name: group?.name ?? '',
  depreciationExpense: account(group?.depreciationExpenseAccountCode, group?.depreciationExpenseAccountName),
  depreciationAccount: account(group?.assetAccumulatedAccountCode, group?.assetAccumulatedAccountName),
  assetAccount: account(group?.assetAccountCode, group?.assetAccountName),
  ...methodValuesOf(group),
});

/**
 * A check gives its message on failure and false when the value passes.
 */
export const groupChecks = {
  name: (name: string) => !name && strings('please_add_asset_group_name'),
  assetAccount: (chosen: unknown) => !chosen && strings('please_select_asset_account'),
  method: (chosen: unknown) => !chosen && strings('please_select_depreciation_method'),
  depreciationExpense: (chosen: unknown) => !chosen && strings('please_select_depreciation_expense_account'),
  depreciationAccount: (chosen: unknown) => !chosen && strings('please_select_depreciation_account'),
  convention: (chosen: unknown, values: GroupValues) => isStraight(values) && !chosen && strings('please_select_convention'),
  // Compares with the empty string instead of testing for truth, so a stored rate of 0 counts as
  // filled in.
  rate: (rate: unknown, values: GroupValues) => isStraight(values) && rate === '' && strings('please_input_rate'),
};

export const groupBody = (values: GroupValues, id?: number): AssetGroupBody => ({
  name: values.name,
  depreciationExpenseAccountCode: values.depreciationExpense?.code,
  assetAccumulatedAccountCode: values.depreciationAccount?.code,
  assetAccountCode: values.assetAccount?.code,
  ...methodBody(values),
  id,
});
