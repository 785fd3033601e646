/*
 * Fills in the names that belong to the codes a product stores, for its taxes, accounts and
 * withholding section. Each exported function makes at most one request, and none when the product
 * has no such code. They share no state and write different fields.
 */
import { AccountApiClient } from '@/features/accounting/data/AccountApiClient';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import type { Product } from './Product';

/** Some services answer a code as a number and others as a text. */
const same = (one: unknown, other: unknown) => one != null && String(one) === String(other);

// Each look-up writes into the product what it finds. One that fails leaves its fields out.

export async function addTaxNames(product: Product) {
  const codes = [product.salesTaxCode, product.purchaseTaxCode].filter(Boolean);
  if (!codes.length) return;
  const { data: taxes } = await new TaxApiClient().getTaxByCode(codes);
  // The order sales, then purchase must match the destructuring. An unset code matches nothing in
  // `same`, so its side stays undefined.
  const [sales, purchase] = [product.salesTaxCode, product.purchaseTaxCode].map((wanted) => taxes?.find(({ code }) => same(wanted, code)));
  if (sales) Object.assign(product, { salesTaxName: sales.name, salesTaxRate: sales.percent });
  if (purchase) Object.assign(product, { purchaseTaxName: purchase.name, purchaseTaxRate: purchase.percent });
}

export async function addAccountNames(product: Product) {
  // The empty object keeps the reads below from failing; its codes are all undefined, so nothing
  // is written to it.
  const inventory = product.inventory ?? {};
  const named = [
    ...(['sales', 'purchase', 'gl'] as const).map((use) => ({ holder: product, use, code: product[`${use}AccountCode`] })),
    ...(['costOfGoodsSold', 'inventory', 'stockAdjustment'] as const).map((use) => ({ holder: inventory, use, code: inventory[`${use}AccountCode`] })),
  ];
  const codes = named.flatMap(({ code }) => code || []);
  if (!codes.length) return;
  const { data: accounts } = await new AccountApiClient().getAccountsDetailsByCodes(codes);
  for (const { holder, use, code } of named) {
    const account = accounts?.find((known) => same(code, known.code));
    // The use builds the field's name: 'gl' sets `glAccountName` on the product, while 'inventory'
    // sets `inventoryAccountName` on its inventory.
    if (account) Object.assign(holder, { [`${use}AccountName`]: account.name });
  }
}

export async function addWithholdingName(product: Product) {
  if (!product.whtSectionToWhtRateId) return;
  const { data: sections } = await new TaxApiClient().getWHTIDCodes('');
  const section = sections?.content?.find(({ tdsId }) => same(product.whtSectionToWhtRateId, tdsId));
  if (section) product.whtSectionToWhtRateName = section.sectionName;
}
