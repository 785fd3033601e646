/**
 * Declares the shapes of the shop's data: categories, merchants, and products as they are written
 * and as they are read. A read product extends the written one, so it can stand wherever a written
 * one is expected. Many fields may be null as well as absent, so code that reads them has to allow
 * for both.
 */
export interface ShopCategory {
  categoryCode: string;
  categoryDesc: string;
  /** A PNG as Base64. */
  image?: string | null;
}

/** A shop. */
export interface Merchant {
  id: number;
  name: string;
  businessType?: string | null;
  description?: string | null;
  country?: string | null;
  contact_phone?: string | null;
  contact_email?: string | null;
  banner?: string | null;
  icon?: string | null;
}

/**
 * All three must be strings here, while Merchant lets businessType and country be null or absent.
 */
export type NewMerchant = Record<'name' | 'businessType' | 'country', string>;
export type MerchantChange = NewMerchant & Record<'description' | 'contact_phone' | 'contact_email', string>;

export interface Dimensions {
  length?: number | null;
  width?: number | null;
  height?: number | null;
  uom?: string | null;
}

export interface Weight {
  amount?: number | null;
  uom?: string | null;
}

/** What a seller's save sends. */
export interface WrittenProduct {
  name: string;
  salesPrice?: number | null;
  purchasePrice?: number | null;
  description?: string | null;
  categoryCodes?: string[] | null;
  listed?: boolean;
  deleted?: boolean;
  currency?: string | null;
  country?: string | null;
  dimensions?: Dimensions | null;
  weight?: Weight | null;
  id?: number;
}

export interface ShopProduct extends WrittenProduct {
  /**
   * Narrows the optional id of WrittenProduct to a required one, so that lists can key their rows
   * by it.
   */
  id: number;
  categories?: { description: string }[] | null;
  /** The first is the thumbnail. */
  images?: { downloadURL: string; attachmentId: number }[] | null;
  merchantDetails?: Merchant | null;
  /** On the device only: how many are in the cart. */
  quantity?: number;
}

/** What the list page shows. */
export type ShopList =
  | { type: 'CATEGORY'; category: ShopCategory }
  | { type: 'MERCHANT_PAGE'; merchant: Merchant }
  | { type: 'FEATURED_ITEM' | 'NEWLY_ADDED' | 'SHOPPING_CART' | 'WISHLIST' | 'CHAT' };
