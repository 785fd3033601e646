import { ScrollView } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { getTDSSetupItems } from '../data/settingItems';
import { SettingRow } from './SettingRow';

/** The three lists that India's tax deducted at source draws on. */
export function TDSSetupScreen({ navigation }: ScreenProps<'TDSSetupScreen'>) {
  const close = useCloseScreen();
  return (
    <ScreenFrame title={strings('tds_setup')} onBack={close}>
      <ScrollView>
        {getTDSSetupItems().map((data) => (
          <SettingRow key={data.id} item={data} onPress={() => navigation.navigate('TDSSetupDetailScreen', { data })} />
        ))}
      </ScrollView>
    </ScreenFrame>
  );
}
