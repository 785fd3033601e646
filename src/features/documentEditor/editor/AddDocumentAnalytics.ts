/*
 * Reports the editor's button taps and finished saves to Firebase, taking the names that depend on
 * the document type from one table. Where the table has no name, nothing is sent, so callers
 * needn't check the type first.
 */
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { SalesEventsAnalyticsConstants as Sales } from '@/core/analytics/SalesEventsAnalyticsConstants';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { PurchaseEventsAnalyticsConstants as Purchase } from '@/features/documents/data/PurchaseEventsAnalyticsConstants';

/**
 * The `Record` makes the compiler demand an entry for each document type, if only `undefined`.
 * Optional parts drop single events: a `PurchaseOrder` reports its creation, but no back tap.
 */
const events: Record<DocumentType, { create: string; update: string; backAction?: string; save?: [name: string, action: string] } | undefined> = {
  [AppModules.Quotation]: {
    create: Sales.Name.createQuotation,
    update: Sales.Name.updateQuotation,
    backAction: Sales.Action.navBackButtonTappedQuotationListScreen,
    save: [Sales.Name.alertSaveQuotationTapped, Sales.Action.alertSaveQuotationTapped],
  },
  [AppModules.SalesInvoice]: {
    create: Sales.Name.createInvoice,
    update: Sales.Name.updateInvoice,
    backAction: Sales.Action.navBackButtonTappedInvoiceListScreen,
    save: [Sales.Name.alertSaveInvoiceTapped, Sales.Action.alertSaveInvoiceTapped],
  },
  [AppModules.PurchaseOrder]: { create: Purchase.Name.createPurchaseOrder, update: Purchase.Name.updatePurchaseOrder },
  [AppModules.PurchaseInvoiceProduct]: {
    create: Purchase.Name.createPurchaseInvoice,
    update: Purchase.Name.updatePurchaseInvoice,
    backAction: Purchase.Action.navBackButtonTappedPurchaseInvoiceListScreen,
    save: [Purchase.Name.alertSavePurchaseInvoiceTapped, Purchase.Action.alertSavePurchaseInvoiceTapped],
  },
  [AppModules.SalesOrder]: undefined,
  [AppModules.PurchaseInvoiceExpense]: undefined,
};

export const AddDocumentAnalytics = {
  addUpdateDocument(type: DocumentType, edit: boolean) {
    // The presenter calls this after a successful save without passing the outcome, so one that
    // ended as a draft counts too.
    const name = events[type]?.[edit ? 'update' : 'create'];
    if (name) FirebaseAnalyticsUtil.trackEvent(name);
  },

  backButtonClick(type: DocumentType) {
    const action = events[type]?.backAction;
    // Purchases share the sales event name here; only the action tells the types apart.
    if (action) FirebaseAnalyticsUtil.trackActionEvent(Sales.Name.navBackButtonTapped, action);
  },

  saveButtonClick() {
    FirebaseAnalyticsUtil.trackActionEvent(Sales.Name.navSaveButtonTapped, Sales.Action.navSaveButtonTapped);
  },

  saveAsButtonClick(type: DocumentType, draft: boolean) {
    // Drafts skip the table, so a `SalesOrder` is reported as a draft but not otherwise. `save`
    // calls this before its checks, so refused attempts count as well.
    const event = draft ? ([Sales.Name.alertSaveAsDraftTapped, Sales.Action.alertSaveAsDraftTapped] as const) : events[type]?.save;
    if (event) FirebaseAnalyticsUtil.trackActionEvent(event[0], event[1]);
  },
};
