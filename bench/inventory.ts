/*
 * Scrolls the stock list, opened for adjustments, with 1,000 of them added under distinct codes.
 */
import { signedIn } from '../e2e/guide/way';

const adjustments = signedIn()
  .given(({ multiply }) => multiply('stockAdjustments', 1000, (index) => ({ code: `SA-${9000000 + index}` })))
  .open('StockManagementList', { moduleName: 'STOCK_ADJUSTMENT' });

export default {
  'scrolling 1,000 adjustments': adjustments.scroll(),
};
