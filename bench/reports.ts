/*
 * Opens and scrolls a trial balance with 1,000 added accounts, whose opening balances rise by one
 * from account to account.
 */
import { signedIn } from '../e2e/guide/way';

const trialBalance = signedIn()
  .given(({ multiply }) => multiply('accounts', 1000, (index) => ({ name: `Account ${index}`, openingBalance: 100 + index })))
  .open('TrialBalanceScreen');

export default {
  'a trial balance of 1,000 accounts is opened': trialBalance,
  'a trial balance of 1,000 accounts is scrolled': trialBalance.scroll(),
};
