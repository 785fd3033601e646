/*
 * Lists the areas that the country has, followed by the two switches. A tap on an area goes
 * through a table of openers to its screen, whereas a switch row asks its question, updates its
 * own state and sends the change through its own presenter. The switches take their wording, icon
 * and rules from settingSwitches, so this code holds none of them.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { AppSwitch } from '@/component/form/AppSwitch';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { CurrencyListSelectionType } from '../data/CurrencyListSelectionType';
import { getSettingItems, type SettingArea, SettingOption, type SettingSwitch } from '../data/settingItems';
import { MainSettingPresenter } from './MainSettingPresenter';
import { SettingRow } from './SettingRow';
import { confirmSwitch, isSwitchedOn, settingSwitches } from './settingSwitches';

/** The areas of the organisation's settings, and its two switches. */
export function SettingsMainScreen({ navigation }: ScreenProps<'SettingsMainScreen'>) {
  // Keyed by the option's values, hence PaymentTerms and not PAYMENT_TERMS. The Record type makes
  // the compiler ask for an opener as soon as an area is added.
  const openers: Record<SettingArea, () => void> = {
    CustomField: () => navigation.navigate('CustomFieldDimensionListScreen', { appName: 'ERP' }),
    Currency: () => navigation.navigate('CurrencyListScreen', { isCallbackType: CurrencyListSelectionType.MULTI_SELECTION_NOCALLBACK }),
    UOM: () => navigation.navigate('UnitOfMeasurementListScreen'),
    PaymentTerms: () => navigation.navigate('PaymentTermListScreen'),
    TCS: () => navigation.navigate('TcsSetupScreen'),
    TDS: () => navigation.navigate('TDSSetupScreen'),
    TAX_AGENCY: () => navigation.navigate('TaxAgencyListScreen'),
    TaxList: () => navigation.navigate('TaxListScreen'),
  };
  // One handler is shared by all rows and gets the area as its argument, so the tap guard covers
  // the whole list and not each row separately.
  const open = useSingleTap((area: SettingArea) => openers[area]());

  return (
    <ScreenFrame title={strings('settings')}>
      <ScrollView contentContainerStyle={pageColumn} testID="settings">
        {getSettingItems().map((item) => (
          <SettingRow key={item.id} item={item} onPress={() => open(item.id)} />
        ))}
        <SwitchRow id={SettingOption.NEGATIVE_INVENTORY} />
        <SwitchRow id={SettingOption.FILTER_ACCOUNTING_SETTING} />
      </ScrollView>
    </ScreenFrame>
  );
}

/** Moves once the user has confirmed, and stays there whatever the server answers. */
function SwitchRow({ id }: { id: SettingSwitch }) {
  const { text, icon, staysOn } = settingSwitches[id];
  // Read from the session's organisation on the first render only. From then on the row goes by
  // its own state, until the screen is opened afresh.
  const [on, setOn] = useState(() => isSwitchedOn(id));
  // Set by the presenter through the view, true before the request and false after its answer. The
  // update asks for no loader, so this is what shows in the row that a save is running.
  const [updating, showUpdating] = useState(false);
  const [presenter] = usePresenter(MainSettingPresenter, { showUpdating });
  // Nothing changes before the confirmation, so a cancelled question needs no handler to move the
  // switch back.
  const move = (wanted: boolean) =>
    confirmSwitch(id, wanted, () => {
      // The switch moves before the request is sent, so the user sees the new value while the save
      // is still running.
      setOn(wanted);
      presenter.update(id, wanted);
    });

  // Two things lock the switch: a running save, for either setting, and being on when the setting
  // stays on. Negative stock is therefore locked for good after it is confirmed, while the account
  // filter becomes free again after its save.
  return (
    <SettingRow item={{ id, icon, name: strings(text) }}>
      <AppSwitch aria-label={strings(text)} value={on} disabled={updating || (on && staysOn)} onValueChange={move} testID={`settingSwitch_${id}`} />
    </SettingRow>
  );
}
