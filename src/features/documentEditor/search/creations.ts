/*
 * Maps an item type to the form that creates it and to the params that form is opened with. The
 * search screen looks up an entry with `creationOf`, then calls its `params` with the typed text
 * and the ways back.
 */
import { AppModules } from '@/core/constants/AppModules';
import type { RouteName } from '@/core/navigation/routes';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import type { Product } from '@/features/product/data/Product';
import { ViewType } from '@/features/product/data/productEnums';
import type { SearchItemParams } from '../data/itemSearch';

export interface Creating {
  /** What stands in the search field. */
  text: string;
  params: SearchItemParams;
  /** The new item shows in the list, where the user picks it. */
  onCreated(): void;
  /**
   * Hands the new product straight to the opener, without a pick from the list.
   */
  onProduct(product: Product): void;
}

/** The form in which an item of a kind is created. */
interface Creation {
  screen: RouteName;
  params(creating: Creating): object;
}

const named = ({ text, onCreated }: Creating) => ({ preFillName: text, onUpdate: onCreated });

const creations: Record<string, Creation | undefined> = {
  [AppModules.Product]: {
    screen: 'ProductDetailScreen',
    // The order of the spreads matters: a typed "Saffron" replaces a preset name "Spice", while an
    // empty text leaves the preset.
    params: ({ text, params, onProduct }) => ({
      viewType: ViewType.CREATE,
      ...params.newProduct,
      ...(text && { productName: text }),
      document: params.fromDocument,
      addProductFromBom: params.addProductFromBom,
      // A form that reports no product changes nothing.
      onAddProduct: (product?: Product) => product && onProduct(product),
    }),
  },
  [AppModules.Customer]: { screen: 'ContactForm', params: named },
  [AppModules.AccountBankCash]: { screen: 'AddAccountScreen', params: named },
  [AppModules.ContactTDS]: { screen: 'AddDeducteeTypeScreen', params: ({ onCreated }) => ({ callback: onCreated }) },
};

/**
 * Products alone are checked for the right to create; without it they look like a type that has no
 * form.
 */
export const creationOf = (type: string) =>
  type === AppModules.Product && !hasPermissionFor(PERMISSIONS_BY_MODULE.PRODUCTS.CREATE) ? undefined : creations[type];
