/*
 * Makes a mandatory drop-down for contacts and follows it into two of them. A new contact must
 * begin with the default choice and keep it after saving. A contact stored before the field
 * existed is given it by hand, gets another choice and must keep that one. The field has to be
 * saved first, as both contacts depend on it.
 */
import { openTile } from '../guide/openTile';
import { expect, test } from '../journey';

test('a mandatory drop-down is made for contacts; a new one starts with it, a stored one is given it, and both keep it', async ({ page, signIn }) => {
  const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const tick = (name: string) => page.getByRole('checkbox', { name }).click();
  await signIn('maya@harborbikes.example');
  await openTile(page, 'Settings');
  await page.getByTestId('setting_CustomField').click();
  await press('Add');

  await page.getByTestId('textInputViewFieldName').fill('Rides');
  await page.getByTestId('fieldTypeSelectTextAction').click();
  await page.getByTestId('bottomActionsItemAction_Dropdown').click();
  await tick('Mandatory');
  await page.getByTestId('fieldOptionsSelectTextAction').click();
  await page.getByTestId('textInputViewFieldOption1').fill('Road');
  await page.getByTestId('addFieldOption').click();
  // Typed without choosing an input, so adding an option must have put the cursor into its field.
  await page.keyboard.type('Gravel');
  // Makes the first option the default, which is why new contacts below begin with Road.
  await tick('Value 1');
  await page.getByTestId('saveFieldOptions').click();
  await page.getByTestId('step_2').click();
  await press('General');
  await tick('Contact');
  await press('Save');
  await expect(page.getByTestId(/^customField_/)).toContainText('Contact');
  await press('Back');
  await press('Back');

  await openTile(page, 'Contacts');
  await press('Add');
  // Looked at on one form, which is then left unsaved; the contact itself is made on a second one.
  await expect(page.getByRole('button', { name: /^Rides.*Road$/ })).toBeVisible();
  await press('Back');
  await press('Add');
  await page.getByPlaceholder('Name*').fill('Marin Gravel Club');
  await page.getByTestId('customFieldChooser_CONTACT').click();
  // A mandatory field can't be taken off a new contact.
  await expect(page.getByRole('checkbox', { name: 'Rides' })).toBeDisabled();
  await press('Done');
  await page.getByTestId('billing_address').click();
  await page.getByTestId('textInputViewaddress1').fill('4 Ridge Road');
  await page.getByTestId('textInputViewpostalCode').fill('94941');
  await shown('Select state').click();
  await page.getByTestId('state_California').click();
  await page.getByRole('checkbox', { name: 'Shipping address' }).click();
  // The first save closes the address, the second one stores the contact.
  await press('Save');
  await press('Save');
  await page.getByTestId('searchBar').fill('marin');
  await shown('Marin Gravel Club').click();
  await expect(page.getByRole('button', { name: /^Rides.*Road$/ })).toBeVisible();
  await press('Back');

  await page.getByTestId('searchBar').fill('bayview');
  await shown('Bayview Youth Riders').click();
  await page.getByTestId('customFieldChooser_CONTACT').click();
  // The older contact doesn't have the field yet, so here it can be ticked. It too begins with
  // Road, which is then changed to Gravel to tell a kept choice from the default.
  await tick('Rides');
  await press('Done');
  await shown('Road').click();
  await page.getByTestId('bottomActionsItemAction_Gravel').click();
  await press('Save');

  // Waits until the form is closed, so that the next tap opens the contact from the list and shows
  // what was stored.
  await expect(page.getByTestId('customFieldChooser_CONTACT')).toBeHidden();
  await shown('Bayview Youth Riders').click();
  await expect(page.getByRole('button', { name: /^Rides.*Gravel$/ })).toBeVisible();
});
