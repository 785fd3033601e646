/*
 * Reports taps in the document viewer to Firebase as pairs of an event name and an action. Back
 * and edit share one name across types and look their action up by document type, while payment
 * picks both by whether the document is a sales one. All of them go through one helper, which
 * drops a tap that has no action.
 */
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { SalesEventsAnalyticsConstants as Sales } from '@/core/analytics/SalesEventsAnalyticsConstants';
import { AppModules, type DocumentType, isSalesDocument } from '@/core/constants/AppModules';
import { PurchaseEventsAnalyticsConstants as Purchase } from '@/features/documents/data/PurchaseEventsAnalyticsConstants';

const actions: Record<DocumentType, { back: string; edit: string } | undefined> = {
  [AppModules.Quotation]: { back: Sales.Action.navBackButtonTappedQuotationDetailsScreen, edit: Sales.Action.navEditQuotationButtonTapped },
  [AppModules.SalesInvoice]: { back: Sales.Action.navBackButtonTappedInvoiceDetailsScreen, edit: Sales.Action.navEditInvoiceButtonTapped },
  [AppModules.PurchaseInvoiceProduct]: {
    back: Purchase.Action.navBackButtonTappedPurchaseInvoiceDetailsScreen,
    edit: Purchase.Action.navEditPurchaseInvoiceButtonTapped,
  },
  [AppModules.SalesOrder]: undefined,
  [AppModules.PurchaseOrder]: undefined,
  [AppModules.PurchaseInvoiceExpense]: undefined,
};

/**
 * A type mapped to undefined stays silent: back on a SalesOrder gives `undefined?.back`, so no
 * action arrives and nothing is sent.
 */
function track(name: string, action?: string) {
  if (action) FirebaseAnalyticsUtil.trackActionEvent(name, action);
}

export const ViewDocumentAnalytics = {
  backButtonClick: (type: DocumentType) => track(Sales.Name.navBackButtonTapped, actions[type]?.back),
  editButtonClick: (type: DocumentType) => track(Sales.Name.navEditButtonTapped, actions[type]?.edit),
  generateInvoiceClick: () => track(Sales.Name.generateInvoiceButtonTapped, Sales.Action.generateInvoiceButtonTapped),
  paymentClick(type: DocumentType) {
    // Money comes in on sales documents and goes out on the others, hence receive or make.
    if (isSalesDocument(type)) track(Sales.Name.receivePaymentButtonTapped, Sales.Action.receivePaymentButtonTapped);
    else track(Purchase.Name.makePaymentButtonTapped, Purchase.Action.makePaymentButtonTapped);
  },
};
