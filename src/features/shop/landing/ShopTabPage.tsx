/*
 * Chooses between the store front and the page for creating a shop. The first choice comes from
 * what ShopDataManager knows already; a request for the visitor's merchant, or the creation page's
 * callback, can then switch to the store front.
 */
import { useState } from 'react';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { CreateShopPage } from '../createShop/CreateShopPage';
import type { Merchant } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { MerchantRepository } from '../data/ShopRepositories';
import { useShop } from '../data/useShop';
import { StoreFront } from './StoreFront';

class ShopTabPresenter extends Presenter<{ myMerchantDetailsReceived(merchant: Merchant | null): void }> {
  getMyMerchantDetails() {
    this.load(() => new MerchantRepository().getMyMerchantDetails(), this.view.myMerchantDetailsReceived, { onError: 'silent', catchesUp: true });
  }
}

/** The home's first tab. It starts afresh when it is visited from another organisation. */
export function ShopTabPage() {
  const visitor = useShop((shop) => shop.state.get().visitor);
  // A changed key makes React discard Visit with its state, so `hasShop` is read anew.
  return <Visit key={visitor} />;
}

const isShopCreated = () => ShopDataManager.getInstance().isShopCreated();

function Visit() {
  const [hasShop, setHasShop] = useState(isShopCreated);
  // A null answer changes nothing. A merchant makes the page ask ShopDataManager again instead of
  // assuming that the shop exists.
  usePresenter(ShopTabPresenter, { myMerchantDetailsReceived: (merchant) => merchant && setHasShop(isShopCreated()) }, (opened) =>
    opened.getMyMerchantDetails(),
  );
  return hasShop ? <StoreFront /> : <CreateShopPage shopCreatedCallback={() => setHasShop(true)} />;
}
