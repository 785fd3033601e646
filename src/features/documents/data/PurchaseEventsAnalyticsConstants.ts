/*
 * Builds the event names and action texts for the screens of bills and purchase orders, in two
 * lookups that overlap only in part.
 */
import { namedAsKeys } from '@/core/analytics/events';

/**
 * These entries feed both lookups: `Action` takes them as they are, and `Name` gets them through
 * `namedAsKeys`. An entry that needs no name of its own belongs in `furtherActions` instead.
 */
const actions = {
  navPurchaseInvoiceTabButtonTapped: 'Show_PurchaseInvoice_Screen',
  createNewPurchaseInvoiceTableViewCellTapped: 'Show_NewPurchaseInvoice_Screen',
  viewAllPurchaseInvoiceTableCellTapped: 'Show_AllPurchaseInvoice_Screen',
  viewAllVendorsTableCellTapped: 'Show_Contacts_Screen',
  alertSavePurchaseInvoiceTapped: 'SavePurchaseInvoice',
  purchaseInvoiceTableCellTapped: 'Show_PurchaseInvoiceView_Screen',
  makePaymentButtonTapped: 'Show_Payment_Screen',
} as const;

/** These are sent under the name of another event. */
const furtherActions = {
  navBackButtonTappedAddPurchaseInvoiceProductScreen: 'Show_NewPurchaseInvoiceCreate_Screen',
  navBackButtonTappedPurchaseInvoiceListScreen: 'Show_PurchaseInvoiceSummary_Screen',
  navBackButtonTappedPurchaseInvoiceDetailsScreen: 'Show_PurchaseInvoiceList_Screen',
  navEditPurchaseInvoiceButtonTapped: 'Show_EditPurchaseInvoice_Screen',
  navDeletePurchaseInvoiceButtonTapped: 'Show_DeletePurchaseInvoice_Dialog',
  navBackButtonTappedPurchaseInvoiceAttachment: 'Show_PurchaseInvoiceView_Screen',
} as const;

/**
 * These have a name but no action text: `createPurchaseOrder` is found in `Name` and not in
 * `Action`.
 */
const furtherNames = {
  createPurchaseInvoice: 'createPurchaseInvoice',
  updatePurchaseInvoice: 'updatePurchaseInvoice',
  createPurchaseOrder: 'createPurchaseOrder',
  updatePurchaseOrder: 'updatePurchaseOrder',
} as const;

/** What is counted on the screens of bills and purchase orders. */
export const PurchaseEventsAnalyticsConstants = {
  Name: { ...namedAsKeys(actions), ...furtherNames },
  Action: { ...actions, ...furtherActions },
} as const;
