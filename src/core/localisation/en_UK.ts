/*
 * Derives the British table from the English one instead of keeping a second full copy. Each
 * English text runs through the replacements in `words`, and the entries of `texts` are then laid
 * over the result for their keys. This happens once, when the module is first loaded, and
 * `translations` loads it only when `en_UK` is chosen.
 */
import { english } from './en';
import type { Translation } from './strings';

/** What Britain spells or says otherwise wherever it stands. */
const words: [american: RegExp, british: string][] = [
  [/(organi|authori)z/gi, '$1s'],
  [/(fulfil)l(?=\b|ment)/gi, '$1'],
  [/\b(col|lab)or/gi, '$1our'],
  [/\bGray\b/g, 'Grey'],
  [/\b(pay) stub/gi, '$1slip'],
  [/\bvendor/g, 'supplier'],
  [/\bVendor/g, 'Supplier'],
  [/\binventory\b/g, 'stock'],
  [/\bInventory\b/g, 'Stock'],
  // A holiday alone is an employee's time off.
  [/\bholiday/g, 'public holiday'],
  [/\bHoliday/g, 'Public holiday'],
  [/\bshipping(?= address)/g, 'delivery'],
  [/\bShipping(?= address)/g, 'Delivery'],
  [/\bPercent\b/g, 'Per cent'],
];

/** What depends on the sense, or takes other words. */
const texts: Translation = {
  postal_code: 'Postcode',
  default_shipping: 'Default delivery',
  ship_to: 'Deliver to',
  inventory_audit: 'Stocktake',
  leave_day_off: 'Day off',
  pay_check: 'Cheque',
  cogs_account: 'Cost of sales',
  statement_cogs: 'Cost of sales',
  hiring: 'Recruitment',
  business_reg_no: 'Company registration number',
  var_identify_number: 'VAT registration number',
  as_of: 'As at {date}',
  employee_designation: 'Job title',
  contact_name_numeric_error: 'A name can hold only letters, spaces, apostrophes, hyphens and full stops.',
  torch_turn_on: 'Turn the torch on',
  torch_turn_off: 'Turn the torch off',
  items_available_in_your_shopping_cart: '{count} in your basket',
  // Singapore's own name for it
  vendor_id: 'Vendor ID',
};

/**
 * Each pattern works on what the one before it left, so their order counts. 'Fulfillment' loses
 * one l and becomes 'Fulfilment', while 'Fulfilled' stays, since its double l is followed by 'ed'.
 * Names in braces are not spared: a pattern that matches one would rename the hole, and `strings`
 * could no longer fill it.
 */
const inBritish = (text: string) => words.reduce((said, [american, other]) => said.replace(american, other), text);

/**
 * `texts` is spread last so that it wins over the replaced wording of the same key.
 */
export const british: Translation = { ...Object.fromEntries(Object.entries(english).map(([key, text]) => [key, inBritish(text)])), ...texts };
