/*
 * Leads to the dashboards and lists of invoices, bills, quotations and orders, and to the sorting,
 * filtering and approval steps inside them. A list is opened once as a constant and the variants
 * continue from it. The account is chosen for the records a stop needs, so changing it changes
 * what the list can show.
 */
import { signedIn } from '../guide/way';

const add = 'actionsHeaderRightButtonAction';
const dashboard = signedIn().open('InvoiceDashBoardScreenNew');
const invoices = signedIn().open('AllInvoicesScreen');
const bills = signedIn().open('AllPurchaseInvoicesScreen');
/**
 * Both the draft waiting for approval and the rejected one are looked for in this account's list.
 */
const waiting = signedIn('unitedStates').open('AllInvoicesScreen');
const draft = waiting.tap(/^Pending for approval/);

/**
 * Names given to one `tap` are tapped in turn: sorting opens 'leftAction', then picks the field,
 * then the direction.
 */
export default {
  'invoice dashboard': dashboard,
  'invoice dashboard, three months': dashboard.tap('segment_1'),
  'invoice dashboard, this month': dashboard.tap('segment_2'),
  'quotation dashboard': signedIn().open('QuotationDashBoardScreenNew'),
  'bill dashboard, new bill': signedIn().open('PurchaseInvoiceDashBoardScreen').tap(add),
  'order dashboard, empty': signedIn('bookkeeper').open('PurchaseOrderDashBoardScreen'),
  invoices,
  'invoices, sorting': invoices.tap('leftAction'),
  'invoices, dates': invoices.tap('rightAction'),
  'invoices, sorted': invoices.tap('leftAction', 'sortByAmount', 'sortChoice_0'),
  'invoices, none found': invoices.type('searchBar', 'xyz'),
  'invoices, filter': signedIn('unitedKingdom').open('AllInvoicesScreen').tap('centerAction'),
  'draft, actions': draft,
  'draft, deleting': draft.tap('Delete'),
  // A draft that was rejected.
  'draft, history': waiting.tap('Mission Couriers', 'Approval/Rejection History'),
  bills,
  quotations: signedIn().open('AllQuotationsScreen'),
  'sales orders': signedIn().open('AllSalesOrderScreen'),
  'purchase orders': signedIn().open('AllPurchaseOrdersScreen'),
};
