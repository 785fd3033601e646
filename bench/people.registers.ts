/*
 * Scrolls the member picker over 1,000 added employees, starting with nobody selected and a
 * callback that does nothing.
 */
import { signedIn } from '../e2e/guide/way';

const picker = signedIn()
  .given(({ multiply }) => multiply('employees', 1000, (index) => ({ lastName: `Nair ${index}` })))
  .open('ELeavesAddMemberScreen', { selectedUsers: [], updateSelectedUser() {} });

export default {
  'scrolling 1,000 users in the member picker': picker.scroll(),
};
