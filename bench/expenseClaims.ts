/*
 * Reaches 1,000 added pending claims through the review_now button, then scrolls them or starts to
 * approve them.
 */
import { signedIn } from '../e2e/guide/way';

const list = signedIn()
  .given(({ multiply }) => multiply('expenseClaims', 1000, (index) => ({ merchant: `Tea Stall ${index + 1}`, status: 'PENDING' })))
  .open('ExpenseClaimsStack')
  .tap('review_now');

export default {
  'opening 1,000 claims': list,
  'scrolling 1,000 claims': list.scroll(),
  'starting to approve 1,000 claims': list.tap('start_approving'),
};
