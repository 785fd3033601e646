/*
 * Gives the shop's forms their two labelled text entries, a single row and a taller box, built on
 * the shared input views.
 */
import { StyleSheet, View } from 'react-native';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { TextInputView, type TextInputViewProps } from '@/component/form/TextInputView';
import { AppText, textTones } from '@/component/text/AppText';
import { colors } from '@/core/theme/ThemeConstants';

type FieldProps = Omit<TextInputViewProps, 'numberOfLines'> & { label: string };

/** The title at the left, the entry at the right. */
export function TextField({ placeholder, ...field }: FieldProps) {
  // Props before the spread are defaults that a caller may override, as a unit field does with
  // autoCapitalize="none"; those after it are fixed. A missing placeholder falls back to the
  // label, and with `editable` false the secondary tone is added after the caller's own input
  // style.
  return (
    <SelectTextInputView
      isSingleLine
      autoCapitalize="sentences"
      {...field}
      placeHolder={placeholder ?? field.label}
      inputFieldStyle={[field.inputFieldStyle, field.editable === false && textTones.secondary]}
    />
  );
}

/** For long texts: a bordered box below its title. */
export function TextBox(field: FieldProps) {
  // Here the spread comes first, so the box's own style and capitalisation win over a caller's.
  return (
    <View style={styles.area}>
      <AppText kind="detail">{field.label}</AppText>
      <TextInputView {...field} autoCapitalize="sentences" hideDivider numberOfLines={4} style={styles.box} inputFieldStyle={styles.text} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: 8, paddingVertical: 12 },
  box: { paddingHorizontal: 12, borderWidth: 1, borderColor: colors.grey5, borderRadius: 12 },
  text: { minHeight: 118, textAlignVertical: 'top' },
});
