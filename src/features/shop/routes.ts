/*
 * Names the shop's screens, the parameters each one takes and how each is loaded. The pages are
 * imported when a screen needs them, so registering the routes does not load their code.
 */
import { loadedWhenOpened } from '@/core/navigation/loadedWhenOpened';
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { Picture } from '@/platform/pictures';
import type { ShopCategory, ShopList, ShopProduct } from './data/records';

/** A new product starts from its first picture. */
type ProductForm = { image?: Picture; product?: ShopProduct; refreshProduct?(): void };

/**
 * Merges the shop's routes into the app's table, so that the parameters are checked wherever a
 * screen is opened. The module path must stay that of the routes file.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    ShopLandingPage: undefined;
    ProductSearchPage: undefined;
    ShoppingCartPage: undefined;
    ProductListPage: { list: ShopList };
    /** `callback`: the product has been deleted. */
    ProductDetailsPage: { product: ShopProduct; callback?(): void };
    ShopSettingsPage: { callback(): void };
    /**
     * The stack needs an object, though it may be empty; the form inside it may also go without
     * one.
     */
    SaveShopProductStack: ProductForm;
    SaveShopProductScreen: ProductForm | undefined;
    SelectCategoryScreen: { categoryCallback?(category: ShopCategory): void } | undefined;
  }
}

/**
 * A type only: it is gone at run time and imports nothing.
 */
type Pages = typeof import('./pages');

/**
 * The screens share one dynamic import, so the first to be loaded brings the code of the others
 * along. `name` must be an export of `./pages`.
 */
const page =
  <Name extends keyof Pages>(name: Name) =>
  async () => ({ page: (await import('./pages'))[name] });

/** The home's first tab. */
export const ShopTabPage = loadedWhenOpened<object>(page('ShopTabPage'));

const SaveShopProductStack = nestedStack(
  screens({
    SaveShopProductScreen: page('SaveShopProductScreen'),
    SelectCategoryScreen: page('SelectCategoryScreen'),
  }),
  'SaveShopProductScreen',
);

/**
 * The form's two screens are reached through their stack, so they are not registered here by
 * themselves.
 */
export const shopScreens = {
  ...screens({
    ShopLandingPage: page('ShopLandingPage'),
    ProductSearchPage: page('ProductSearchPage'),
    ShoppingCartPage: page('ShoppingCartPage'),
    ProductListPage: page('ProductListPage'),
    ProductDetailsPage: page('ProductDetailsPage'),
    ShopSettingsPage: page('ShopSettingsPage'),
  }),
  SaveShopProductStack,
};
