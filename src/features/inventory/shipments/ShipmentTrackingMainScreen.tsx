/*
 * Offers a menu row that opens the list of direct orders.
 */
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { MenuRow } from '@/component/list/MenuRow';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { ShipmentOrderType } from '../data/shipments';

export function ShipmentTrackingMainScreen({ navigation }: ScreenProps<'ShipmentTrackingMainScreen'>) {
  // The order list reads its type from the route params for both its request and its title, so the
  // type has to be passed along here.
  const openOrders = () => navigation.navigate('ShipmentOrderScreen', { shipmentType: ShipmentOrderType.DIRECT_ORDER });
  return (
    <ScreenFrame title={strings('Shipment tracking')}>
      <MenuRow icon={{ name: 'local-shipping' }} text={strings('direct_orders')} onPress={openOrders} />
    </ScreenFrame>
  );
}
