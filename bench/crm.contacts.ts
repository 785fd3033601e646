/*
 * Opens two long lists of people, one filled from the demo's records and one from the address book
 * that the device is given, and then scrolls them or selects from them.
 */
import { signedIn } from '../e2e/guide/way';

const contacts = signedIn()
  .given(({ multiply }) => multiply('crmContacts', 1000, (index) => ({ name: `Buyer ${index + 1}` })))
  .open('CrmStack')
  .open('ContactListScreen');
/**
 * Counting up from 10,000 keeps the last part at five digits, so the numbers end in 10000 to 10999
 * without a duplicate.
 */
const addressBook = signedIn()
  .device({ contacts: Array.from({ length: 1000 }, (_, index) => ({ name: `Friend ${index + 1}`, phone: `+91 98470 ${10_000 + index}` })) })
  .open('CrmStack')
  .open('CRMImportContactScreen');

export default {
  'opening 1,000 contacts': contacts,
  'scrolling 1,000 contacts': contacts.scroll(),
  'opening an address book of 1,000': addressBook,
  'scrolling an address book of 1,000': addressBook.scroll(),
  'selecting all of an address book of 1,000': addressBook.tap('actionsHeaderRightButton2Action'),
};
