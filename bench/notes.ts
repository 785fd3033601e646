/*
 * Scrolls the sales side of the notes with 1,000 credit notes added.
 */
import { signedIn } from '../e2e/guide/way';

const list = signedIn()
  .given(({ multiply }) => multiply('notes/credit', 1000, (index) => ({ code: `CN-${9000 + index}` })))
  .open('CreditDebitNoteStack', { type: 'SALES' });

export default {
  'scrolling 1,000 notes': list.scroll(),
};
