/*
 * Ties each account field of the product form to its label and to the account groups its picker
 * offers, and gives the accounts a new product starts with. `AccountRow` looks up `accountUses` by
 * field name to draw and fill a row. The defaults come from the account settings by way of
 * `named`, so a setting without a code leaves its field undefined, even where a fixed name is
 * given.
 */
import type { TextKey } from '@/core/localisation/strings';
import type { DefaultAccountSettings } from '@/core/session/defaultAccounts';
import {
  getAccountGroupForCostOfGoods,
  getAccountGroupForInventory,
  getAccountGroupForInventoryAdjustment,
  getAccountGroupForPurchase,
  getAccountGroupForSales,
  getExpenseAccountGroups,
} from '../data/accountGroups';
import type { ZelkProductType } from '../data/productEnums';
import { named } from './formValues';
import type { ProductForm } from './ProductForm';

interface AccountUse {
  label: TextKey;
  /** The groups of the chart of accounts that its picker offers. */
  groups(type: ZelkProductType): string[];
  /**
   * Only takes the required mark off the row. What blocks saving is set apart from this, in
   * `productChecks`.
   */
  optional?: boolean;
}

/**
 * `satisfies` checks that each key is a field of `ProductForm` yet keeps the exact keys, from
 * which `AccountName` is made.
 */
const uses = {
  salesAccount: { label: 'sales_account', groups: getAccountGroupForSales },
  purchaseAccount: { label: 'purchase_account', groups: getAccountGroupForPurchase },
  cogsAccount: { label: 'cogs_account', groups: getAccountGroupForCostOfGoods },
  inventoryAccount: { label: 'inventory_account', groups: getAccountGroupForInventory },
  finishedGoodsAccount: { label: 'inventory_account', groups: getAccountGroupForInventory },
  inventoryAdjAccount: { label: 'inventory_adjustment', groups: getAccountGroupForInventoryAdjustment },
  manufacturingAccount: { label: 'manufacturing_account', groups: getExpenseAccountGroups, optional: true },
  itcAdjustmentAccount: { label: 'itc_adjustment_account', groups: getExpenseAccountGroups, optional: true },
} satisfies { [Name in keyof ProductForm]?: AccountUse };

export type AccountName = keyof typeof uses;
export const accountUses: Record<AccountName, AccountUse> = uses;

/**
 * The setting's key also gives the key of its name: NONTRACKED reads `nonInventoryPurchaseAccount`
 * and `nonInventoryPurchaseAccountName`. Other types, BILL_OF_MATERIALS included, read the
 * `inventoryPurchaseAccount` pair.
 */
export function defaultPurchaseAccount(defaults: DefaultAccountSettings, type: ZelkProductType) {
  const use = type === 'NONTRACKED' ? 'nonInventoryPurchaseAccount' : 'inventoryPurchaseAccount';
  return named(defaults[use], defaults[`${use}Name`]);
}

/** What a new product starts with. The last two have their usual names until their own are looked up. */
export const defaultAccounts = (defaults: DefaultAccountSettings, type: ZelkProductType): Partial<ProductForm> => ({
  salesAccount: named(defaults.salesAccount, defaults.salesAccountName),
  purchaseAccount: defaultPurchaseAccount(defaults, type),
  cogsAccount: named(defaults.costOfGoodsSoldAccount, defaults.costOfGoodsSoldAccountName),
  inventoryAccount: named(defaults.inventoryAccount, defaults.inventoryAccountName),
  inventoryAdjAccount: named(defaults.stockAdjustmentAccount, defaults.stockAdjustmentAccountName),
  finishedGoodsAccount: named(defaults.finishedGoodsInventory, 'Finished Goods Inventory'),
  manufacturingAccount: named(defaults.manufacturingCost, 'Manufacturing Cost'),
});
