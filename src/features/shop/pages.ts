// The shop is loaded as a whole. Page by page, the pieces and artwork that they share would join the scripts of the start.

export { ShoppingCartPage } from './cart/ShoppingCartPage';
export { ShopLandingPage } from './landing/ShopLandingPage';
export { ShopTabPage } from './landing/ShopTabPage';
export { ProductDetailsPage } from './productDetails/ProductDetailsPage';
export { SaveShopProductScreen } from './productForm/SaveShopProductScreen';
export { SelectCategoryScreen } from './productForm/SelectCategoryScreen';
export { ProductListPage } from './productList/ProductListPage';
export { ProductSearchPage } from './productSearch/ProductSearchPage';
export { ShopSettingsPage } from './shopInformation/ShopSettingsPage';
