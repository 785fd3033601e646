/*
 * Names the account groups to choose from for a product's different accounts, as fixed lists built
 * anew at every call.
 */
import { ZelkProductType } from './productEnums';

// The groups of the chart of accounts that each account picker offers

export const getAccountGroupBaseUrl = () => '/accountgroup/names';

export const getAccountGroupForCostOfGoods = () => ['Cost of Goods Sold'];
export const getAccountGroupForInventory = () => ['Current Assets'];
export const getAccountGroupForInventoryAdjustment = () => ['Expenses'];
export const getAccountGroupForSales = () => ['Income', 'Other Income'];
export const getExpenseAccountGroups = () => ['Expenses', 'Other Expenses'];

export function getAccountGroupForPurchase(type?: string | null) {
  // Only a `NONTRACKED` product is bought straight to an expense; other types, and a missing one,
  // get 'Current Liabilities'.
  return type === ZelkProductType.NONTRACKED ? getExpenseAccountGroups() : ['Current Liabilities'];
}
