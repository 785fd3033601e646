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

/**
 * Registration numbers are pasted as they are printed, and a field that cuts W10-1808-32000001 after 15 characters would
 * take the end of the number. So what only separates goes first, if the text is too long or the field takes digits alone.
 */
function fitted(typed: string, { max = Number.POSITIVE_INFINITY, keyboard }: Pick<TaxInput<unknown>['field'], 'max' | 'keyboard'>) {
  const bare = typed.length > max || keyboard === 'number-pad' ? typed.replace(/[-./\s]/g, '') : typed;
  return bare.slice(0, max);
}

/** A number or another short text. */
export function TextInput<Values>({ field, values, change, error, disabled }: TaxInput<Values>) {
  const { key, label, placeholder, required, icon, keyboard } = field;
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
        tidy={(typed) => fitted(typed, field)}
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
