/*
 * Answers what a product's type and transaction type imply, and builds the checks that
 * `useProductForm` hands to the form. A check returns a message when its field fails and something
 * falsy when it passes. The country's checks are spread last, so one for the same field would
 * replace the general one.
 */
import { checkCustomFields } from '@/component/customFields/data/validation';
import { strings } from '@/core/localisation/strings';
import type { ProductForm } from './ProductForm';
import type { Checks, Country } from './productCountries';

/**
 * Only the opposite type rules a side out, so a product with no transaction type counts as both
 * sold and bought.
 */
export const isSold = ({ productTransactionType }: ProductForm) => productTransactionType !== 'PURCHASE';
export const isBought = ({ productTransactionType }: ProductForm) => productTransactionType !== 'SALES';
export const isTracked = ({ productType }: ProductForm) => productType === 'TRACKED';
export const hasStock = ({ productType }: ProductForm) => productType !== 'NONTRACKED';
export const isAssembled = ({ productType }: ProductForm) => productType === 'BILL_OF_MATERIALS';

const account = (needed: (form: ProductForm) => boolean) => (chosen: unknown, form: ProductForm) =>
  needed(form) && !chosen && strings('msg_warn_missing_accounts');

/**
 * The negated comparison also catches what is not a number: 0, -1 and 'abc' are lacking, '0.5' is
 * not.
 */
const lacks = (amount: number | string) => !(Number(amount) > 0);

/** In the order in which they are made. */
export const productChecks = (country: Country): Checks => ({
  name: (name) => !name.trim() && strings('msg_enter_product_name'),
  // Compares with null, so an id of 0 counts as chosen.
  unit: ({ id }) => id == null && strings('msg_select_uom'),
  salesAccount: account(isSold),
  purchaseAccount: account(isBought),
  cogsAccount: account(isTracked),
  inventoryAccount: account(isTracked),
  inventoryAdjAccount: account(isTracked),
  customField: checkCustomFields,
  additionalCostList(costs, form) {
    if (!isAssembled(form)) return;
    // Labels come before prices, so a cost that lacks both is reported for its label.
    if (costs.some(({ label }) => !label?.trim())) return strings('msg_warn_missing_additional_cost');
    return costs.some(({ price }) => lacks(price)) && strings('msg_warn_missing_additional_cost_amnt');
  },
  componentList: (components, form) => isAssembled(form) && components.some(({ quantity }) => lacks(quantity)) && strings('msg_warn_missing_comp_prod_qty'),
  ...country.checks,
});
