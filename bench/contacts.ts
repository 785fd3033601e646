/*
 * Scrolls a list with 1,000 added contacts, and opens the contact form apart from it, without
 * those additions.
 */
import { signedIn } from '../e2e/guide/way';

const list = signedIn()
  .given(({ multiply }) => multiply('contacts', 1000, (index) => ({ name: `Tea Stall ${index + 1}`, documentSequenceCode: `T-${index + 1}` })))
  .open('ContactsStack');

export default {
  'scrolling 1,000 contacts': list.scroll(),
  'opening the Indian form': signedIn().open('ContactFormScreen'),
};
