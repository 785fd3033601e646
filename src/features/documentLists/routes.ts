/*
 * Declares the parameters of the dashboard and list routes and ties each route to its screen. The
 * screens sit behind dynamic imports, so their code is asked for when a loader is called and not
 * when the routes are registered.
 */
import { screens } from '@/core/navigation/routes';
import type { ListParams } from './data/listParams';

/**
 * Merges into the interface of the navigation module, so that these names and their parameters are
 * checked wherever routes are typed.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    QuotationDashBoardScreenNew: undefined;
    InvoiceDashBoardScreenNew: undefined;
    PurchaseInvoiceDashBoardScreen: undefined;
    PurchaseOrderDashBoardScreen: undefined;
    /**
     * The type argument names the parameter that carries the list's kind; invoices and purchase
     * invoices share one name.
     */
    AllQuotationsScreen: ListParams<'quotationsListType'>;
    AllSalesOrderScreen: ListParams<'salesOrderListType'>;
    AllInvoicesScreen: ListParams<'invoicesListType'>;
    AllPurchaseInvoicesScreen: ListParams<'invoicesListType'>;
    AllPurchaseOrdersScreen: ListParams<'ordersListType'>;
  }
}

// The twins are one piece of code, and so one script.
const dashboards = () => import('./dashboard/dashboardScreens');
const lists = () => import('./list/listScreens');
/**
 * Presents a named export as a module's default one: for lists and 'InvoiceListScreen' it resolves
 * to an object whose default is that screen. The name is checked against the module's exports when
 * compiling, and repeated imports share one loaded module.
 */
const one =
  <File, Name extends keyof File>(load: () => Promise<File>, name: Name) =>
  async () => ({ default: (await load())[name] });

export const documentListScreens = screens({
  QuotationDashBoardScreenNew: one(dashboards, 'QuotationDashBoardScreen'),
  InvoiceDashBoardScreenNew: one(dashboards, 'InvoiceDashBoardScreen'),
  PurchaseInvoiceDashBoardScreen: one(dashboards, 'PurchaseInvoiceDashBoardScreen'),
  PurchaseOrderDashBoardScreen: one(dashboards, 'PurchaseOrderDashBoardScreen'),
  AllQuotationsScreen: one(lists, 'QuotationListScreen'),
  AllSalesOrderScreen: one(lists, 'SalesOrderListScreen'),
  AllInvoicesScreen: one(lists, 'InvoiceListScreen'),
  AllPurchaseInvoicesScreen: one(lists, 'PurchaseInvoiceListScreen'),
  AllPurchaseOrdersScreen: one(lists, 'PurchaseOrderListScreen'),
});
