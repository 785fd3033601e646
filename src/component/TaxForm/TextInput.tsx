import { StyleSheet, View } from 'react-native';
import { Caption } from '@/component/form/Caption';
import { belowLabel } from '@/component/form/getFieldStyle';
import { TextInputView } from '@/component/form/TextInputView';
import { Icon } from '@/component/picture/Icon';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { TaxInput } from './TaxLayout';

/** The decimal fields hold rates, which can have more decimals than the organisation's amounts. */
const rateDecimals = 4;

/** A number or another short text. */
export function TextInput<Values>({ field, values, change, error, disabled }: TaxInput<Values>) {
  const { key, label, placeholder, required, icon, max, keyboard } = field;
  const value = values[key] as string | undefined;
  const input = (
    <>
      {!required && <Caption text={strings(label)} shown={!!value || !!placeholder} />}
      <TextInputView
        value={value}
        onChange={(text) => change({ [key]: text } as Partial<Values>)}
        label={strings(label)}
        placeholder={strings(placeholder ?? label)}
        required={required}
        maxLength={max}
        keyboardType={keyboard}
        decimalPrecision={rateDecimals}
        editable={!disabled}
        error={error}
        isSingleLine
        inputFieldStyle={!required && belowLabel}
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
  icon: { marginTop: dimension.verticalLarge },
  input: { flex: 1, marginLeft: dimension.horizontalSmall },
});
