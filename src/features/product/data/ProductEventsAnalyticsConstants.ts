/*
 * Builds the table of event names and actions for the product screens. The keys of `actions` get
 * both a name and an action, so they fit events that send the two together; the further tables add
 * keys that have just one of them. `as const` keeps the literal keys, from which
 * `ProductAnalytics.track` derives what it accepts.
 */
import { namedAsKeys } from '@/core/analytics/events';

const actions = {
  navBackButtonTapped: 'Show_ZelkLanding_Screen',
  navAddButtonTapped: 'Select_Option',
  inventoryReportTCTapped: 'Show_Inventory_Report_Screen',
  listSelectedItemsButtonTapped: 'List_Selected_Inventory_Products',
  delistSelectedItemsButtonTapped: 'Delist_Selected_Inventory_Products',
  segmentMonthlyTapped: 'Show_Last1Month_Screen',
  segmentYearlyTapped: 'Show_Yearly_Screen',
  shareButtonTapped: 'Share_Action',
  navCreateProductButtonTapped: 'Save_Product',
  addProductImage: 'Show_Image_Picker_Screen',
  addProductNameTCTapped: 'Enter_ProductName_Tapped',
  addProductCodeTCTapped: 'Enter_ProductCode_Tapped',
  addProductDescriptionTCTapped: 'Enter_ProductDescription_Tapped',
  barcodeTCTapped: 'Enter_Barcode_Tapped',
  openingQuantityTCTapped: 'Enter_Opening_Quantity_Tapped',
  sellingPriceTCTapped: 'Enter_Selling_Price_Tapped',
  purchasePriceTCTapped: 'Enter_Purchase_Price_Tapped',
} as const;

/** These are sent under the name of another event. */
const furtherActions = {
  navAddProductBackButtonTapped: 'Show_Inventory_Summary_Screen',
} as const;

/**
 * `createUpdateProduct` sends these by name alone.
 */
const furtherNames = {
  createProduct: 'createProduct',
  updateProduct: 'updateProduct',
} as const;

/** What is counted on the screens of products. */
export const ProductEventsAnalyticsConstants = {
  Name: { ...namedAsKeys(actions), ...furtherNames },
  Action: { ...actions, ...furtherActions },
} as const;
