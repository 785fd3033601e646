import { useCloseScreen } from '@/core/navigation/navigation';
import { StoreFront } from './StoreFront';

/** The store front as a route, for those who have no shop. */
export function ShopLandingPage() {
  return <StoreFront onBack={useCloseScreen()} />;
}
