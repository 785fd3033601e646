/*
 * Sets out, as plain data, what tells the dashboards of the document types apart, so that one
 * screen can draw them all. A tile ties two things together: its `bucket` names the sums to show
 * from the filtered summary, and its `kind` is the number by which the opened list looks up its
 * status condition. The two must describe the same documents, or the list won't match the tile.
 * Place matters as well, for the chart reads the bucket of the middle tile.
 */
import type { EmptyDashboardPicture } from '@/component/dashboard/EmptyDashboardView';
import { AppModules, type DocumentType, InvoiceListType, PurchaseOrderListType, QuotationsListType } from '@/core/constants/AppModules';
import type { TextKey } from '@/core/localisation/strings';
import { type AnalyticsEvent, documentLists, type ListDesign, salesEvent } from '../data/listDesigns';
import type { ListRoute } from '../data/listParams';
import type { BucketName } from '../data/periods';

export interface TileDesign {
  label: TextKey;
  /**
   * Names a bucket after filtering, so 'unpaid' and 'billed' are allowed though the summary itself
   * calls them otherwise.
   */
  bucket: BucketName;
  /** The kind of list that it opens. */
  kind: number;
  event?: AnalyticsEvent;
  /** The tile sums what is still open, not the totals. */
  sumsDue?: true;
}

/** What makes the one dashboard that of a type. */
export interface DashboardDesign {
  /**
   * Its `allTimeIsThisYear` also decides which months the dashboard sums for the first tab.
   */
  list: ListDesign;
  listRoute: ListRoute;
  title: TextKey;
  /** The chart draws the second. */
  tiles: [waiting: TileDesign, done: TileDesign, past: TileDesign];
  chartLabel: TextKey;
  createText: TextKey;
  createEvent?: AnalyticsEvent;
  picture: EmptyDashboardPicture;
  /** Where a refresh shows that it is under way. */
  refreshShows?: 'chart' | 'screen';
}

/**
 * Sales and purchase invoices share these three tiles, so a change here reaches both dashboards,
 * events included.
 */
const unpaid: TileDesign = { label: 'UnPaid', bucket: 'unpaid', kind: InvoiceListType.unpaid, event: salesEvent('unpaidTableCellTapped') };
const paid: TileDesign = { label: 'Paid', bucket: 'paid', kind: InvoiceListType.paid, event: salesEvent('paidTableCellTapped') };
/**
 * The sales invoice spreads this into a copy to add `sumsDue`; setting the flag here would also
 * change the purchase invoice's tile, which uses this very object.
 */
const overdue: TileDesign = { label: 'Overdue', bucket: 'overdue', kind: InvoiceListType.overdue, event: salesEvent('overdueTableCellTapped') };

/**
 * `satisfies` demands an entry for each document type yet keeps the exact type of each one. A
 * lookup such as `documentDashboards[AppModules.Quotation]` therefore needs no check for
 * undefined, which a `Record` annotation would force on it.
 */
export const documentDashboards = {
  [AppModules.Quotation]: {
    list: documentLists[AppModules.Quotation],
    listRoute: 'AllQuotationsScreen',
    title: 'Quotation',
    tiles: [
      { label: 'pending', bucket: 'open', kind: QuotationsListType.pending, event: salesEvent('pendingTableCellTapped') },
      { label: 'processed', bucket: 'processed', kind: QuotationsListType.processed, event: salesEvent('processedTableCellTapped') },
      { label: 'expired', bucket: 'expired', kind: QuotationsListType.expired, event: salesEvent('expiredTableCellTapped') },
    ],
    chartLabel: 'processed',
    createText: 'createNewQuotationButton',
    createEvent: salesEvent('createNewQuotationTableViewCellTapped'),
    picture: 'Quotation',
    refreshShows: 'chart',
  },
  [AppModules.SalesInvoice]: {
    list: documentLists[AppModules.SalesInvoice],
    listRoute: 'AllInvoicesScreen',
    title: 'Sales Invoice',
    tiles: [unpaid, paid, { ...overdue, sumsDue: true }],
    chartLabel: 'Received',
    createText: 'createNewInvoiceButton',
    createEvent: salesEvent('createNewInvoiceTableViewCellTapped'),
    picture: 'Invoice',
    refreshShows: 'screen',
  },
  [AppModules.PurchaseInvoiceProduct]: {
    list: documentLists[AppModules.PurchaseInvoiceProduct],
    listRoute: 'AllPurchaseInvoicesScreen',
    title: 'Purchase Invoice',
    tiles: [unpaid, paid, overdue],
    chartLabel: 'Received',
    createText: 'createNewBillButton',
    picture: 'PurchaseInvoice',
  },
  [AppModules.PurchaseOrder]: {
    list: documentLists[AppModules.PurchaseOrder],
    listRoute: 'AllPurchaseOrdersScreen',
    title: 'Purchase Order',
    tiles: [
      { label: 'Open', bucket: 'open', kind: PurchaseOrderListType.open },
      { label: 'Billed', bucket: 'billed', kind: PurchaseOrderListType.billed },
      { label: 'Closed', bucket: 'closed', kind: PurchaseOrderListType.closed },
    ],
    chartLabel: 'Billed',
    createText: 'createNewOrderButton',
    picture: 'PurchaseOrder',
  },
  [AppModules.SalesOrder]: undefined,
  [AppModules.PurchaseInvoiceExpense]: undefined,
} satisfies Record<DocumentType, DashboardDesign | undefined>;
