/*
 * Sets two ways of showing 1,000 rows against each other: products that arrive by the page and
 * accounts that are grouped under headings.
 */
import { AppModules } from '@/core/constants/AppModules';
import { signedIn } from '../e2e/guide/way';

// Every paged list is a RecordList; the item search stands for them here.
const products = signedIn().given(({ multiply }) =>
  multiply('products', 1000, (index) => ({ name: `Product ${index}`, productId: `P-9${index}`, active: true })),
);
/**
 * The twelve groups get 83 or 84 accounts each, so a long scroll passes several headings.
 */
const accounts = signedIn().given(({ multiply }) => multiply('accounts', 1000, (index) => ({ name: `Account ${index}`, accountGroup: `Group ${index % 12}` })));

export default {
  '1,000 rows with pictures, page by page': products.open('SearchItemPaginationScreen', { type: AppModules.Product }).scroll(),
  '1,000 rows under headings, all at once': accounts.open('SearchItemScreen', { type: AppModules.Accounts, useSectionList: true }).scroll(),
};
