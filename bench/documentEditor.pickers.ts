/*
 * Opens the item search over 1,000 added accounts and narrows them by typing a digit.
 */
import { AppModules } from '@/core/constants/AppModules';
import { signedIn } from '../e2e/guide/way';

/**
 * The remainder spreads the accounts over twelve groups: index 13 lands in Group 1.
 */
const accounts = signedIn()
  .given(({ multiply }) => multiply('accounts', 1000, (index) => ({ name: `Account ${index}`, accountGroup: `Group ${index % 12}` })))
  .open('SearchItemScreen', { type: AppModules.Accounts, useSectionList: true, localFilterOnly: true });

export default {
  'picking among 1000 accounts': accounts,
  'filtering 1000 accounts': accounts.type('searchItemSearchBar', '7'),
};
