import { StyleSheet, View } from 'react-native';
import { belowLabel } from '@/component/form/getFieldStyle';
import { TextInputView } from '@/component/form/TextInputView';
import { Icon } from '@/component/picture/Icon';
import { strings } from '@/core/localisation/strings';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { Caption } from './Caption';
import type { TaxInput } from './TaxLayout';

/** A number or another short text. */
export function TextInput<Values>({ field: { key, label, captioned, required, icon, max, keyboard }, values, change, error, disabled }: TaxInput<Values>) {
  const value = values[key] as string | undefined;
  const input = (
    <>
      {captioned && <Caption text={strings(label)} shown={!!value} />}
      <TextInputView
        value={value}
        onChange={(text) => change({ [key]: text } as Partial<Values>)}
        placeholder={strings(label)}
        required={required}
        maxLength={max}
        keyboardType={keyboard}
        editable={!disabled}
        error={error}
        isSingleLine
        inputFieldStyle={captioned && belowLabel}
        testID={key}
      />
    </>
  );
  if (!icon) return input;
  return (
    <View style={styles.row}>
      <Icon name={icon} style={styles.icon} />
      <View style={styles.input}>{input}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginTop: ThemeConstants.dimension.verticalLarge },
  input: { flex: 1, marginLeft: ThemeConstants.dimension.horizontalSmall },
});
