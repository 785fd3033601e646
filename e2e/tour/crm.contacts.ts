/*
 * Ways through the CRM's contacts: the list, a person, an organisation, the forms and the import
 * from the phone. The list's header button leads both to a new contact and to the import, so form
 * and importing share their first tap.
 */
import { signedIn } from '../guide/way';

const right = 'actionsHeaderRightButtonAction';
const dashboard = signedIn().open('CrmStack');
const list = dashboard.tap('count_person');
const person = list.tap('Arjun Menon');
const form = list.tap(right);
/**
 * Takes the way as an argument so that the same two taps can follow with or without contacts on
 * the device. Given the plain dashboard, it ends at an empty address book.
 */
const importing = (way: typeof dashboard) => way.tap(right, 'Import contacts');
/**
 * The three entries differ on purpose: one has a phone number, one has just an e-mail address, and
 * one has a very long name with a number written in brackets and dashes.
 */
const addressBook = importing(
  dashboard.device({
    contacts: [
      { name: 'Anita Desai', phone: '+91 98470 11122' },
      { name: 'Biju Thomas', emails: ['biju@mail.example'] },
      { name: 'Lakshmi Narayanan of the Ernakulam Wholesale Tea and Spice Merchants Association', phone: '(0484) 235-1100' },
    ],
  }),
);

export default {
  'list, actions': list.tap('more-vert').do((page) => page.getByTestId('content-copy').waitFor()),
  'list, types': list.tap('actionsHeaderRightButton2Action'),
  'list, none found': list.tap('actionsHeaderRightButton3Action').type('searchBar', 'xyz'),
  person,
  'person, activities': person.tap('tab_1'),
  'person, deals': person.tap('tab_2'),
  organisation: signedIn('unitedKingdom')
    .open('CrmStack')
    .open('ContactDetailsScreen', async ({ ask }) => ({ contactDetails: await ask<{ id: number }>('v1/crm/contacts/1') })),
  'new person, refused': form.type('contactName', 'Acme 2'),
  'new organisation, labels': form.tap('contactTypeSwitch', 'label'),
  'stored person': person.tap(right),
  'stored person, sub-owners': person.tap(right, 'subOwners'),
  'person, delete': person.tap('actionsHeaderRightButton2Action'),
  'address book': addressBook.tap('phoneContacts_0'),
  'address book, imported': addressBook.tap('actionsHeaderRightButton2Action', right),
  'address book, empty': importing(dashboard),
};
