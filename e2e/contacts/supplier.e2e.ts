/*
 * Takes one contact through its whole life on the Contacts screens: it is added with tax details
 * and an address, found by search, reopened, changed and deleted. Reopening shows what was stored,
 * and the request of the change shows what is sent.
 */
import { people } from '../../suite/demo/demo';
import { openTile } from '../guide/openTile';
import { expect, test } from '../journey';

test('an overseas supplier with a DTAA rate is added, found, changed and deleted', async ({ page, signIn, suite }) => {
  // Text that is in the page but hidden is left out; a second, hidden match would make Playwright
  // refuse the click as ambiguous.
  const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  // The choice may be on show in more than one place, so the last match in the page is taken.
  const pick = async (row: string, choice: string) => {
    await page.getByTestId(row).click();
    await shown(choice).last().click();
  };
  await signIn(people.india.email);
  await openTile(page, 'Contacts');
  await expect(shown('Fort Kochi Bakery')).toBeVisible();

  await press('Add');
  await page.getByPlaceholder('Name*').fill('Ceylon Leaf Exporters');
  await pick('gstTreatment', 'Overseas');
  await pick('customerType', 'Export (WOPAY)');
  await pick('vendorType', 'Import');
  await page.getByRole('radio', { name: 'Non-resident' }).click();
  await page.getByRole('switch', { name: 'Deduct TDS' }).click();
  await page.getByTestId('textInputViewtan').fill('CHNC01234K');
  await pick('deducteeType', 'Company');
  await page.getByRole('switch', { name: 'DTAA applies' }).click();
  await page.getByTestId('textInputViewspecialRate').fill('12.5');
  await page.getByTestId('billing_address').click();
  await page.getByTestId('textInputViewaddress1').fill('9 Harbour Road');
  await page.getByTestId('textInputViewpostalCode').fill('682003');
  await shown('Select state').click();
  await page.getByTestId('state_Kerala').click();
  await page.getByRole('checkbox', { name: 'Shipping address' }).click();
  // This saves the address and returns to the contact; the Save after the check stores the contact
  // itself. With the shipping box ticked the same address stands there twice.
  await press('Save');
  await expect(shown('9 Harbour Road Kerala 682003')).toHaveCount(2);
  await press('Save');

  await page.getByTestId('searchBar').fill('ceylon');
  // Wait for the filter to take effect before a row is tapped.
  await expect(shown('Fort Kochi Bakery')).toBeHidden();
  await shown('Ceylon Leaf Exporters').click();
  await expect(page.getByRole('radio', { name: 'Non-resident' })).toBeChecked();
  await expect(page.getByTestId('textInputViewspecialRate')).toHaveValue('12.5');
  await pick('paymentTermCode', 'NET 15');
  await press('Save');

  await shown('Ceylon Leaf Exporters').click();
  await expect(page.getByTestId('paymentTermCodeValue')).toHaveText('NET 15');
  // Just the payment term was changed, yet the request must still carry the tax details entered
  // earlier, with the rate as the number 12.5 and not as text. The list has one entry, so a second
  // PUT would fail the check.
  expect(suite.sent(/^PUT v1\/contacts\/in\/\d+$/).map(({ body }) => body)).toMatchObject([
    { paymentTermCode: '3', resident: false, vendorType: 'IMPORT', tdsInfoIndia: { dttaApplicable: true, specialRate: 12.5, deducteeCode: 'CO' } },
  ]);
  await press('Delete');
  await press('Yes');
  // The search for "ceylon" still applies, so the list is empty although other contacts exist.
  await expect(shown('Nothing found')).toBeVisible();
});
