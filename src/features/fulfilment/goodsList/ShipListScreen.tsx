import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { ShipList } from './lists';

/** The dashboard's tab as a screen of its own. */
export function ShipListScreen({ navigation }: ScreenProps<'ShipListScreen'>) {
  return (
    <ScreenFrame title={strings('shipping_list')}>
      <ShipList navigation={navigation} />
    </ScreenFrame>
  );
}
