/**
 * Maps keys to the English texts for finding, creating, copying and deleting contacts. Keys are
 * matched letter by letter, so 'Search Contacts' needs its capitals and its space.
 */
export const crmContacts = {
  search_title: 'Search by name',
  select_contact_type: 'Select contact type',
  delete_contact: 'Do you want to delete this contact?',
  contact_details: 'Contact details',
  create_contact: 'New contact',
  copy_contact: 'Copy contact',
  contact_name: 'Name',
  contact_name_optional: 'Person’s name',
  contact_name_error: 'Enter a name.',
  organization_name: 'Organization name',
  // A tag on a contact
  label: 'Label',
  // The address book of the phone
  contact: 'Phone contacts',
  'Search Contacts': 'Search contacts',
  already_in_crm: 'Already in Sales',
} as const;
