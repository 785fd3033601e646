/*
 * Shows the TDS menu from getTDSSetupItems, in the order given there. One detail screen serves all
 * the rows: a tap hands it the whole row, so it can tell by the id which list to show and has the
 * translated name at hand.
 */
import { ScrollView } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { getTDSSetupItems } from '../data/settingItems';
import { SettingRow } from './SettingRow';

/** The three lists that India's tax deducted at source draws on. */
export function TDSSetupScreen({ navigation }: ScreenProps<'TDSSetupScreen'>) {
  return (
    <ScreenFrame title={strings('tds_setup')}>
      <ScrollView contentContainerStyle={pageColumn}>
        {getTDSSetupItems().map((data) => (
          <SettingRow key={data.id} item={data} onPress={() => navigation.navigate('TDSSetupDetailScreen', { data })} />
        ))}
      </ScrollView>
    </ScreenFrame>
  );
}
