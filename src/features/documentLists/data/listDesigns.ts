/*
 * Describes for each document type how its list is named, asked for and opened, so that one list
 * screen serves them all. The dashboards take their designs from the same table. `createQuery`
 * calls `statusParts` with the tab, the due date field and today, picks the condition by the
 * number of the chosen kind, and joins it with commas to the other conditions. The helpers build
 * those conditions for types that share them, and a design may override single kinds by spreading
 * over the result.
 */
import { SalesEventsAnalyticsConstants } from '@/core/analytics/SalesEventsAnalyticsConstants';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { AppModules, type DocumentType, InvoiceListType, PurchaseOrderListType, QuotationsListType, SalesOrderListType } from '@/core/constants/AppModules';
import type { TextKey } from '@/core/localisation/strings';
import { hasCreateDocPermission, mayChange } from '@/core/permissions/permissions';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { PurchaseEventsAnalyticsConstants } from '@/features/documents/data/PurchaseEventsAnalyticsConstants';
import type { KindParam, Segment } from './listParams';

/**
 * The order counts: the name first, then the action.
 */
export type AnalyticsEvent = readonly [name: string, action: string];

/** The condition of each kind but "all". `due` is the type's field for the due date, `today` is "YYYY-MM-DD". */
type StatusParts = (on: { segment: Segment; due: string; today: string }) => Partial<Record<number, string>>;

/** What makes the one list screen that of a type. How the type names its fields is in its `DocumentDesign`. */
export interface ListDesign {
  type: DocumentType;
  title: TextKey;
  kindParam: KindParam;
  /**
   * Called for each query, since the conditions depend on the tab and on today. A number without
   * an entry gives undefined, which `createQuery` drops, so the list is then not narrowed by
   * status.
   */
  statusParts: StatusParts;
  /** The kind whose rows have no chip. */
  settledKind: number;
  /**
   * A function, so that the permission is looked up when asked for and not once at load.
   */
  mayCreate(): boolean;
  /**
   * The field that the filter's goods status is compared with, as in
   * `fulfillmentStatus=UNFULFILLED`.
   */
  goodsCondition: 'fulfillmentStatus' | 'receiptStatus';
  /** The marker of a row. */
  goodsOf?(record: BusinessDocument): string;
  /** The type by which rows word their chip. */
  rowType?: DocumentType;
  /** Under which module the server is asked for the document's custom fields. */
  fieldModule: string;
  cacheKey: string;
  events: { row: AnalyticsEvent; back?: AnalyticsEvent };
  /** What the viewer gets besides the usual, or in its place. */
  viewerParams?(record: BusinessDocument): { type?: DocumentType } & Pick<BusinessDocument, 'linkedSalesInvoices'>;
  /**
   * Makes the first tab mean January to December of this year, both for the list's days and for
   * the dashboard's months, so that the two stay in step.
   */
  allTimeIsThisYear?: true;
  draftsDuringSearch?: true;
  hidesUndated?: true;
  /** A new one is for products or for expenses. */
  asksKind?: true;
  omitsApprovalStatus?: true;
  /** Who may decide goes by the type that the draft itself names. */
  keepsDraftType?: true;
  rejectsWithoutLoader?: true;
}

const { Name, Action } = SalesEventsAnalyticsConstants;
const purchases = PurchaseEventsAnalyticsConstants;

/**
 * The key has to exist in both tables, so neither half can be missing. Where name and action go by
 * different keys, as for the back button, the pair is written out instead.
 */
export const salesEvent = (key: keyof typeof Name & keyof typeof Action): AnalyticsEvent => [Name[key], Action[key]];

/**
 * Quotations and sales orders differ only in the status that means done. The keys are numbers of
 * `QuotationsListType`, so a sales order's kinds must be numbered alike: kind 2 gives
 * `status=PROCESSED` for the one and `status=CLOSED` for the other. Today parts the open ones:
 * what is due today is still pending, and expired from tomorrow.
 */
const offerParts =
  (done: 'PROCESSED' | 'CLOSED'): StatusParts =>
  ({ due, today }) => ({
    [QuotationsListType.expired]: `status=OPEN,${due}<${today}`,
    [QuotationsListType.pending]: `status=OPEN,${due}>=${today}`,
    [QuotationsListType.processed]: `status=${done}`,
    [QuotationsListType.draft]: 'status=DRAFT',
  });

/**
 * An open amount of 0.0001 or less counts as settled. The paid condition uses `<=` with the same
 * number, so the two bounds must change together, or an invoice could be in both kinds or in
 * neither.
 */
const owed = 'dueAmount>0.0001,draft=false';
const { overdue, unpaid, paid, partial, draft } = InvoiceListType;

/** Over all time the server's own status tells paid from unpaid; within a period the open amount does, as on the dashboard. */
const paymentParts: StatusParts = ({ segment, due, today }) => ({
  [overdue]: `${owed},${due}<${today}`,
  [unpaid]: `${segment ? owed : 'paymentStatus=PENDING,draft=false'},${due}>=${today}`,
  [partial]: `paymentStatus=PARTIAL,draft=false,${due}>=${today}`,
  [paid]: segment ? 'dueAmount<=0.0001,draft=false' : 'paymentStatus=RECEIVED,draft=false',
  [draft]: 'draft=true',
});

/**
 * All three flags are always sent, which keeps the kinds apart: open and billed differ in
 * `billed`, billed and closed in `pendingReceipt`.
 */
const orderFlags = (isDraft: boolean, billed: boolean, pendingReceipt: boolean) => `draft=${isDraft},billed=${billed},pendingReceipt=${pendingReceipt}`;

/** Of both kinds. */
const bill: ListDesign = {
  type: AppModules.PurchaseInvoiceProduct,
  title: 'purchase_invoices',
  kindParam: 'invoicesListType',
  // The later spread wins, and spreading false adds nothing. For the current month, unpaid thus
  // loses its condition on the due date and takes in overdue bills too; in the other tabs it stays
  // with those due today or later.
  statusParts: (on) => ({ ...paymentParts(on), ...(on.segment === 2 && { [unpaid]: owed }) }),
  settledKind: paid,
  // Expenses go by the permission for products as well, since both share this design.
  mayCreate: () => hasCreateDocPermission(AppModules.PurchaseInvoiceProduct),
  goodsCondition: 'receiptStatus',
  // `||` rather than `??`, so that an empty status also reads as unreceived.
  goodsOf: ({ receiveGoodsStatus }) => receiveGoodsStatus || 'UNRECEIVED',
  rowType: AppModules.PurchaseInvoiceProduct,
  fieldModule: 'INVOICE',
  cacheKey: CacheConstants.PurchaseInvoiceApiClient.getPIList,
  events: {
    row: [purchases.Name.purchaseInvoiceTableCellTapped, purchases.Action.purchaseInvoiceTableCellTapped],
    back: [Name.navBackButtonTapped, purchases.Action.navBackButtonTappedPurchaseInvoiceListScreen],
  },
  // The design's own `type` is that of products, so only the record can tell that it is an
  // expense. For others the empty object changes nothing.
  viewerParams: ({ purchaseInvoiceType }) => (purchaseInvoiceType === 'EXPENSE' ? { type: AppModules.PurchaseInvoiceExpense } : {}),
  asksKind: true,
};

/**
 * Both purchase invoice types point to the same object, so a lookup by the expense type gives a
 * design whose `type` is that of products.
 */
export const documentLists: Record<DocumentType, ListDesign> = {
  [AppModules.Quotation]: {
    type: AppModules.Quotation,
    title: 'quotations',
    kindParam: 'quotationsListType',
    statusParts: offerParts('PROCESSED'),
    settledKind: QuotationsListType.processed,
    mayCreate: () => hasCreateDocPermission(AppModules.Quotation),
    goodsCondition: 'fulfillmentStatus',
    fieldModule: 'QUOTATION',
    cacheKey: CacheConstants.QuotationInvoiceApiClient.getQList,
    events: { row: salesEvent('invoiceTableCellTapped'), back: [Name.navBackButtonTapped, Action.navBackButtonTappedQuotationListScreen] },
  },
  [AppModules.SalesOrder]: {
    type: AppModules.SalesOrder,
    title: 'sales_orders',
    kindParam: 'salesOrderListType',
    statusParts: offerParts('CLOSED'),
    settledKind: SalesOrderListType.closed,
    mayCreate: () => mayChange('salesOrders'),
    goodsCondition: 'fulfillmentStatus',
    fieldModule: 'SALES_ORDER',
    cacheKey: CacheConstants.SalesOrderInvoiceApiClient.getSOList,
    events: { row: salesEvent('salesOrderTableCellTapped'), back: [Name.navBackButtonTapped, Action.navBackButtonTappedSalesOrderListScreen] },
    // Hands over the linked invoices alone; the type stays the list's own.
    viewerParams: ({ linkedSalesInvoices }) => ({ linkedSalesInvoices }),
    draftsDuringSearch: true,
    hidesUndated: true,
    omitsApprovalStatus: true,
  },
  [AppModules.SalesInvoice]: {
    type: AppModules.SalesInvoice,
    title: 'invoices',
    kindParam: 'invoicesListType',
    // In the current month's tab an invoice due today already counts as overdue, by `<=` in place
    // of `<`. A tile opened over all time is asked with segment 1, so it keeps the strict `<`.
    statusParts: (on) => ({ ...paymentParts(on), ...(on.segment === 2 && { [overdue]: `${owed},${on.due}<=${on.today}` }) }),
    settledKind: paid,
    mayCreate: () => hasCreateDocPermission(AppModules.SalesInvoice),
    goodsCondition: 'fulfillmentStatus',
    goodsOf: ({ fulfillmentStatus }) => fulfillmentStatus || 'UNFULFILLED',
    rowType: AppModules.SalesInvoice,
    fieldModule: 'INVOICE',
    cacheKey: CacheConstants.SalesInvoiceApiClient.getSIList,
    events: { row: salesEvent('invoiceTableCellTapped'), back: [Name.navBackButtonTapped, Action.navBackButtonTappedInvoiceListScreen] },
    keepsDraftType: true,
    rejectsWithoutLoader: true,
  },
  [AppModules.PurchaseInvoiceProduct]: bill,
  [AppModules.PurchaseInvoiceExpense]: bill,
  [AppModules.PurchaseOrder]: {
    type: AppModules.PurchaseOrder,
    title: 'purchase_orders',
    kindParam: 'ordersListType',
    // Needs neither tab nor today, because the flags alone tell the kinds apart; the tab's days
    // are added by `createQuery`.
    statusParts: () => ({
      [PurchaseOrderListType.open]: orderFlags(false, false, true),
      [PurchaseOrderListType.billed]: orderFlags(false, true, true),
      [PurchaseOrderListType.closed]: orderFlags(false, true, false),
      [PurchaseOrderListType.draft]: orderFlags(true, false, true),
    }),
    settledKind: PurchaseOrderListType.billed,
    mayCreate: () => hasCreateDocPermission(AppModules.PurchaseOrder),
    goodsCondition: 'receiptStatus',
    rowType: AppModules.PurchaseInvoiceProduct,
    fieldModule: 'ORDER',
    cacheKey: CacheConstants.PurchaseOrderApiClient.getPOList,
    events: { row: salesEvent('invoiceTableCellTapped') },
    allTimeIsThisYear: true,
  },
};
