import { showApiError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { Store } from '@/core/screen/Store';
import { forgetWith } from '@/core/session/leftovers';
import { TokenManager } from '@/core/session/TokenManager';
import type { Merchant, ShopCategory, ShopProduct } from './records';

interface ShopState {
  /** What the server has said about the own shop (null: there is none), and to whom. */
  own?: { shop: Merchant | null; holder: string };
  allCategories: ShopCategory[];
  /** The region of the store; all regions without it. */
  countryCode?: string;
  /** Who was signed in, to which organisation, at the last visit to the tab. */
  visitor?: string;
}

function holder() {
  const { userId, tenantId } = TokenManager.shared().getIdTokenDecoded();
  return `${userId}/${tenantId}`;
}

/** What outlives the shop's pages. It ends with the session; the cart and the wishlist last as long as the app runs. */
export class ShopDataManager {
  /** The shop's first page reloads itself here. */
  static landingPageCallback?: () => void;
  /** The home loads itself here when a new shop has brought an organisation along. */
  static tenantCreationCallback?: (showLoader: boolean) => void;
  static readonly cartProducts: ShopProduct[] = [];
  static readonly wishlistProducts: ShopProduct[] = [];
  private static myInstance?: ShopDataManager;

  readonly state = new Store<ShopState>({ allCategories: [] });

  static getInstance(): ShopDataManager {
    ShopDataManager.myInstance ??= new ShopDataManager();
    return ShopDataManager.myInstance;
  }

  /** The next `getInstance` starts afresh. */
  static clearAll() {
    ShopDataManager.myInstance = undefined;
  }

  static setLandingPageRefreshCallback(callback: () => void) {
    ShopDataManager.landingPageCallback = callback;
  }

  static fireLandingPageRefreshCallback() {
    ShopDataManager.getInstance().state.set({ visitor: holder() });
    ShopDataManager.landingPageCallback?.();
  }

  static setTenantCreationCallback(callback: (showLoader: boolean) => void) {
    ShopDataManager.tenantCreationCallback = callback;
  }

  static fireTenantCreationCallback() {
    ShopDataManager.tenantCreationCallback?.(false);
  }

  /** The very record: one that was fetched again counts as absent. */
  static isProductAlreadyAvailableInArray(product: ShopProduct, list: ShopProduct[]) {
    return list.includes(product);
  }

  static addProductToCart(product: ShopProduct) {
    product.quantity = 1;
    ShopDataManager.cartProducts.push(product);
    ShopDataManager.fireLandingPageRefreshCallback();
  }

  /** Changes the quantity of the cart's line at this place, never below 1. */
  static cartItemUpdated(place: number, by: number) {
    const product = ShopDataManager.cartProducts[place];
    if (product) product.quantity = Math.max((product.quantity ?? 1) + by, 1);
  }

  static cartItemDeleted(id: number) {
    const place = ShopDataManager.cartProducts.findIndex((product) => product.id === id);
    if (place < 0) return;
    ShopDataManager.cartProducts.splice(place, 1);
    ShopDataManager.fireLandingPageRefreshCallback();
  }

  static getCartProducts() {
    return ShopDataManager.cartProducts;
  }

  static getWishlistProducts() {
    return ShopDataManager.wishlistProducts;
  }

  static isProductInWishlist(id: number, remove = false) {
    const place = ShopDataManager.wishlistProducts.findIndex((product) => product.id === id);
    if (place >= 0 && remove) ShopDataManager.wishlistProducts.splice(place, 1);
    return place >= 0;
  }

  /** Takes a product out that is there already. */
  static addProductToWishlist(product: ShopProduct) {
    const removed = ShopDataManager.isProductInWishlist(product.id, true);
    if (!removed) ShopDataManager.wishlistProducts.push(product);
    ShopDataManager.fireLandingPageRefreshCallback();
    if (!removed) showApiError('', strings('wishlist_added'));
  }

  get countryCode() {
    return this.state.get().countryCode;
  }

  setCountryCode(countryCode?: string) {
    this.state.set({ countryCode });
  }

  getShopCategories() {
    return this.state.get().allCategories;
  }

  setShopCategories(allCategories: ShopCategory[]) {
    if (allCategories.length) this.state.set({ allCategories });
  }

  /** Null: the server has said that there is none. */
  setMyShopDetails(shop: Merchant | null) {
    this.state.set({ own: { shop, holder: holder() } });
  }

  /** Undefined while nothing is known for this user in this organisation: a save names no shop, so another's must never pass for the own. */
  getMyShopDetails() {
    const { own } = this.state.get();
    return own?.holder === holder() ? own.shop : undefined;
  }

  isShopCreated() {
    return !!this.getMyShopDetails();
  }

  isMyShop(merchant?: Merchant | null) {
    return !!merchant && this.getMyShopDetails()?.id === merchant.id;
  }
}

forgetWith('user', ShopDataManager.clearAll);
