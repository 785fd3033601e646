/** A dashboard's tab: all time, the last three months, the current month. */
export type Segment = 0 | 1 | 2;

export type ListRoute = 'AllQuotationsScreen' | 'AllSalesOrderScreen' | 'AllInvoicesScreen' | 'AllPurchaseInvoicesScreen' | 'AllPurchaseOrdersScreen';

/** The param that holds a value of the list's own table of kinds, such as `InvoiceListType`. */
export type KindParam = 'quotationsListType' | 'salesOrderListType' | 'invoicesListType' | 'ordersListType';

export type ListParams<Kind extends KindParam = KindParam> =
  | ({
      segment?: Segment;
      /** When the user leaves the list. */
      dashboardCallBack?(): void;
    } & Partial<Record<Kind, number>>)
  | undefined;
