import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { PackList } from './lists';

/** The dashboard's tab as a screen of its own. */
export function PackListScreen({ navigation }: ScreenProps<'PackListScreen'>) {
  return (
    <ScreenFrame title={strings('packing_list')}>
      <PackList navigation={navigation} />
    </ScreenFrame>
  );
}
