/*
 * Scans a business card, saves it as a person, extends the name and adds a deal. The checks on the
 * stored records show that the card's lines ended up in the right fields and that the deal points
 * to that person.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

/**
 * Both address lines are stored as one text with the line break kept, while the phone number loses
 * its spaces.
 */
const card = 'Leela Nair\nPurchase Manager\n14 Marine Drive\nKochi 682031\n+91 98470 12399\nleela@harbour.example';
const save = 'actionsHeaderRightButtonAction';

test('a scanned card is a person of the list, who is edited and gets a deal', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn()
      .device({ scans: [card] })
      .open('CrmStack')
      .tap('camera', 'capture', save, 'count_person', 'Leela Nair', save)
      .do((page) => expect(page.getByTestId('contactPhone')).toHaveValue('+919847012399'))
      .type('contactName', ' Menon')
      .tap(save, 'tab_2', 'Add deal')
      .type('dealName', 'Tea for the harbour')
      .tap(save),
  );
  await expect(page.getByTestId(/^deals_/)).toContainText('Tea for the harbour');
  // Typing added to the name that was there, so the person is looked up by the longer one.
  const person = demo.first('crmContacts', { name: 'Leela Nair Menon' });
  expect(person).toMatchObject({ email: 'leela@harbour.example', address: '14 Marine Drive\nKochi 682031' });
  expect(demo.first('deals', { name: 'Tea for the harbour' })).toMatchObject({ contact_id: person.id });
});
