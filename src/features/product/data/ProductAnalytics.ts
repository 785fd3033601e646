/*
 * Sends the analytics events of the product screens whose name or action depends on the situation.
 * Each method turns its argument into a key or an action and hands it to `FirebaseAnalyticsUtil`;
 * `track` is the common way for events that have a name and an action under the same key.
 */
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { SalesEventsAnalyticsConstants as Sales } from '@/core/analytics/SalesEventsAnalyticsConstants';
import { AppModules, type ByDocumentType } from '@/core/constants/AppModules';
import { PurchaseEventsAnalyticsConstants as Purchase } from '@/features/documents/data/PurchaseEventsAnalyticsConstants';
import { ProductEventsAnalyticsConstants } from './ProductEventsAnalyticsConstants';

const { Name, Action } = ProductEventsAnalyticsConstants;

/**
 * Undefined is a valid entry: going back from such a document sends nothing.
 */
const backActions: ByDocumentType<string | undefined> = {
  [AppModules.Quotation]: Sales.Action.navBackButtonTappedAddQuotationProductScreen,
  [AppModules.SalesInvoice]: Sales.Action.navBackButtonTappedAddInvoiceProductScreen,
  [AppModules.PurchaseInvoiceProduct]: Purchase.Action.navBackButtonTappedAddPurchaseInvoiceProductScreen,
  [AppModules.SalesOrder]: undefined,
  [AppModules.PurchaseOrder]: undefined,
  [AppModules.PurchaseInvoiceExpense]: undefined,
};

/**
 * The place of the listing choice; another segment number counts as delisting.
 */
const listedSegment = 0;

/** The events of the product screens and the line editor that depend on where they happen. */
export class ProductAnalytics {
  static onBackPress(documentType: string) {
    const action = backActions[documentType];
    if (action) FirebaseAnalyticsUtil.trackActionEvent(Sales.Name.navBackButtonTapped, action);
  }

  static onPriceFocus(isSell: boolean) {
    ProductAnalytics.track(isSell ? 'sellingPriceTCTapped' : 'purchasePriceTCTapped');
  }

  static listDelistProduct(segment: number) {
    ProductAnalytics.track(segment === listedSegment ? 'listSelectedItemsButtonTapped' : 'delistSelectedItemsButtonTapped');
  }

  /**
   * Tells an update from a creation by the name alone, since neither has an action and `track`
   * would refuse both keys.
   */
  static createUpdateProduct(isUpdate: boolean) {
    FirebaseAnalyticsUtil.trackEvent(isUpdate ? Name.updateProduct : Name.createProduct);
  }

  /** Sends an event with the action of the same key. */
  static track(event: keyof typeof Name & keyof typeof Action) {
    FirebaseAnalyticsUtil.trackActionEvent(Name[event], Action[event]);
  }
}
