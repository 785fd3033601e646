import { useSyncExternalStore } from 'react';
import { ShopDataManager } from './ShopDataManager';

/** Something that the shop's pages share, kept up to date. */
export function useShop<Value>(read: (shop: ShopDataManager) => Value) {
  return useSyncExternalStore(ShopDataManager.getInstance().state.watch, () => read(ShopDataManager.getInstance()));
}
