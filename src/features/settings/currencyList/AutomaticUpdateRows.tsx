import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { textKinds } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { AutoFX } from '../data/CurrencyApiClient';
import { getUpdateFrequencies } from '../data/listActions';

interface AutomaticUpdateRowsProps {
  /** Until the stored setting is there the rows take no tap: sending the defaults would let the service replace typed rates. */
  setting?: AutoFX;
  onChange(setting: AutoFX): void;
}

/** Whether the service updates the rates itself, and how often. */
export function AutomaticUpdateRows({ setting, onChange }: AutomaticUpdateRowsProps) {
  const [choosing, setChoosing] = useState(false);
  const { autoUpdate, updateFrequency } = setting ?? { autoUpdate: true, updateFrequency: 'DAILY' };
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
      <SelectTextView
        label={strings('autofx_frequency')}
        value={frequencies.find(({ isSelected }) => isSelected)?.name ?? updateFrequency}
        disabled={!setting}
        onClick={() => setChoosing(true)}
        leftTextStyle={styles.label}
        testIdPrefix="updateFrequency"
      />
      <BottomActionView
        visibility={choosing}
        title={strings('actions')}
        dataSource={frequencies}
        onItemClicked={({ action }) => {
          setChoosing(false);
          onChange({ autoUpdate, updateFrequency: action });
        }}
        onPickerClosed={() => setChoosing(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: ThemeConstants.dimension.horizontalDefault },
  label: { ...textKinds.detail, fontWeight: 'normal' },
});
