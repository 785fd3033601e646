/*
 * Checks that the choices for a product follow the user's permissions, the usage of the product
 * and the organisation's country. The tests sign in to the suite first, because the functions read
 * the session instead of taking it as an argument.
 */
import { expect, test } from 'vitest';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { navigateSearchScreen } from './pickerOpeners';
import { getActionsList, getExciseDetails } from './productChoices';
import { getComplianceProductDetails, prepareTaxList } from './productTaxes';

const { suite } = useSuite();

test('a product offers the documents of its side that the user may create', async () => {
  const offered = (usage: string) => getActionsList(undefined, usage).map(({ moduleType }) => moduleType);
  await signIn(suite, 'india');
  expect(offered('PURCHASE')).toEqual([AppModules.PurchaseInvoiceProduct, AppModules.PurchaseOrder]);
  // 'EMPTY' rules out neither side, so both sales and both purchase documents remain.
  expect(offered('EMPTY')).toHaveLength(4);
  await signIn(suite, 'auditor');
  // The usage would allow all four here; it is the missing permissions that empty the list.
  expect(offered('BOTH')).toEqual([]);
});

test("choices follow the organisation's country", async () => {
  await signInFrom(suite, 'ID');
  // Indonesia has a flat excise as well as a percentage; the last row is the cancel row.
  expect(getExciseDetails().map(({ action }) => action)).toEqual(['FLAT', 'PERCENT', 'CANCEL']);
  expect(prepareTaxList([])).toEqual([]);

  await signInFrom(suite, 'MY');
  expect(getExciseDetails()).toHaveLength(2);
  expect(prepareTaxList([])).toEqual([{ taxCode: null, name: 'Custom tax' }]);
  expect(navigateSearchScreen(AppModules.ProductExemptionReason, () => {}).payload.params).toMatchObject({ type: AppModules.ProductExemptionReasonMY });

  await signIn(suite, 'unitedKingdom');
  const codeWith = (code: string | null) => getComplianceProductDetails({ salesTaxCode: 'OWN' }, { code }).salesTaxCode;
  // A missing code keeps the product's own 'OWN', while 'ZERO' clears it to null.
  expect([codeWith(null), codeWith('ZERO')]).toEqual(['OWN', null]);
});
