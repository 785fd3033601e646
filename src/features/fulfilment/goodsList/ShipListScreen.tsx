import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { ShipList } from './lists';

/** The dashboard's tab as a screen of its own. */
export function ShipListScreen({ navigation }: ScreenProps<'ShipListScreen'>) {
  return (
    <ScreenFrame title={strings('shipping_list')} onBack={useCloseScreen()}>
      <ShipList navigation={navigation} />
    </ScreenFrame>
  );
}
