import { registered, screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { Picture } from '@/platform/pictures';
import type { ShopCategory, ShopList, ShopProduct } from './data/records';

/** A new product starts from its first picture. */
type ProductForm = { image?: Picture; product?: ShopProduct; refreshProduct?(): void };

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    ShopLandingPage: undefined;
    ProductSearchPage: undefined;
    ShoppingCartPage: undefined;
    ProductListPage: { list: ShopList };
    /** `callback`: the product has been deleted. */
    ProductDetailsPage: { product: ShopProduct; callback?(): void };
    ShopSettingsPage: { callback(): void };
    SaveShopProductStack: ProductForm;
    SaveShopProductScreen: ProductForm | undefined;
    SelectCategoryScreen: { categoryCallback?(category: ShopCategory): void } | undefined;
  }
}

const SaveShopProductStack = nestedStack(
  screens({
    SaveShopProductScreen: () => import('./productForm/SaveShopProductScreen'),
    SelectCategoryScreen: () => import('./productForm/SelectCategoryScreen'),
  }),
  'SaveShopProductScreen',
);

export const shopScreens = {
  ...screens({
    ShopLandingPage: () => import('./landing/ShopLandingPage'),
    ProductSearchPage: () => import('./productSearch/ProductSearchPage'),
    ShoppingCartPage: () => import('./cart/ShoppingCartPage'),
    ProductListPage: () => import('./productList/ProductListPage'),
    ProductDetailsPage: () => import('./productDetails/ProductDetailsPage'),
    ShopSettingsPage: () => import('./shopInformation/ShopSettingsPage'),
  }),
  ...registered({ SaveShopProductStack }),
};
