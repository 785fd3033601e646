/*
 * Shows a switch and a choice of frequency for the automatic update of rates. The component keeps
 * no state: both rows draw from the setting passed in, and a change goes up as a complete setting
 * that is expected to come back as the new one.
 */
import { StyleSheet, View } from 'react-native';
import { SheetRow } from '@/component/form/SheetRow';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { pageColumn } from '@/component/styles/baseStyles';
import { textKinds } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { AutoFX } from '../data/CurrencyApiClient';
import { getUpdateFrequencies } from '../data/listActions';

interface AutomaticUpdateRowsProps {
  /** Until the stored setting is there the rows take no tap: sending the defaults would let the service replace typed rates. */
  setting?: AutoFX;
  /**
   * Gets both values each time, the changed one together with the other as it stands.
   */
  onChange(setting: AutoFX): void;
}

/** Whether the service updates the rates itself, and how often. */
export function AutomaticUpdateRows({ setting, onChange }: AutomaticUpdateRowsProps) {
  // These defaults only fill the disabled rows until the setting arrives.
  const { autoUpdate, updateFrequency } = setting ?? { autoUpdate: true, updateFrequency: 'DAILY' };
  // A stored frequency that isn't among the options, such as HOURLY, selects none of them. The row
  // then shows the raw value, and the switch passes it on unchanged.
  const frequencies = getUpdateFrequencies().map((row) => ({ ...row, isSelected: row.action === updateFrequency }));

  return (
    <View style={styles.rows}>
      <SingleTextSwitchView
        text={strings('auto_update_fx')}
        isSwitched={autoUpdate}
        disabled={!setting}
        onValueChange={(on) => onChange({ autoUpdate: on, updateFrequency })}
        testIdPrefix="autoUpdate"
      />
      <SheetRow
        label={strings('autofx_frequency')}
        value={frequencies.find(({ isSelected }) => isSelected)?.name ?? updateFrequency}
        disabled={!setting}
        iconName="chevron-right"
        options={frequencies}
        nameOf={({ name }) => name}
        isChosen={({ isSelected }) => isSelected}
        onChosen={({ action }) => onChange({ autoUpdate, updateFrequency: action })}
        leftTextStyle={styles.label}
        testIdPrefix="updateFrequency"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { ...pageColumn, paddingHorizontal: dimension.horizontalDefault },
  label: { ...textKinds.detail, fontWeight: 'normal' },
});
