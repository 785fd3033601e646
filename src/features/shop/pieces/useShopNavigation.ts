import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/core/navigation/routes';
import type { ShopList, ShopProduct } from '../data/records';

/** The ways from one page of the shop to the next. Lists and details can lie above their like, so all are pushed. */
export function useShopNavigation() {
  const navigation = useNavigation<ScreenProps<'ShopLandingPage'>['navigation']>();
  const openList = (list: ShopList) => navigation.push('ProductListPage', { list });
  return {
    navigation,
    openList,
    openDetails: (product: ShopProduct, callback?: () => void) => navigation.push('ProductDetailsPage', { product, callback }),
    /** What opens the product's shop; nothing for a product without a merchant. */
    toShopOf: ({ merchantDetails: merchant }: ShopProduct) => (merchant ? () => openList({ type: 'MERCHANT_PAGE', merchant }) : undefined),
  };
}
