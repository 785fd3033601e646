import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { textKinds, textTones } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppTextInput, type AppTextInputProps } from './AppTextInput';
import { Caption } from './Caption';

interface TextRowProps extends Omit<AppTextInputProps, 'value'> {
  label: string;
  value?: string | null;
  /** Stands in the empty field. Without it the label does, and moves up once something is typed. */
  placeholder?: string;
  required?: boolean;
  /** Stands beside caption and field together. */
  picture?: ReactNode;
  /** On the text's line: a dialling code before it, a button after it. */
  before?: ReactNode;
  after?: ReactNode;
}

/** A text field with its caption; the twin of `PickerRow`. */
export function TextRow({ label, value, placeholder, required, picture, before, after, ...input }: TextRowProps) {
  const row = (
    <>
      <Caption text={label} shown={!!value || placeholder !== undefined} required={required} />
      <View style={styles.line}>
        {before && <View style={styles.beside}>{before}</View>}
        <AppTextInput
          {...input}
          value={value ?? ''}
          placeholder={placeholder ?? (required ? `${label}*` : label)}
          dividerColor={ApplicationTheme.navigationColor}
          errorColor={ApplicationTheme.error}
          style={styles.field}
          inputStyle={[textKinds.body, textTones.primary, styles.input, input.multiline && styles.lines, !!after && styles.beforeButton]}
        />
        {after && <View style={[styles.beside, styles.after]}>{after}</View>}
      </View>
    </>
  );
  if (!picture) return row;
  return (
    <View style={styles.line}>
      <View style={styles.picture}>{picture}</View>
      <View style={styles.field}>{row}</View>
    </View>
  );
}

const textHeight = 28;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: dimension.verticalDefault },
  beside: { height: textHeight, justifyContent: 'center' },
  // It keeps its place when a message appears under the field.
  picture: { height: 48, marginTop: dimension.padding, justifyContent: 'center' },
  after: { position: 'absolute', right: -10 },
  field: { flex: 1 },
  // It reaches up over the caption, so that a finger finds it.
  input: { minHeight: 16 + textHeight + 4, marginTop: -16, paddingTop: 16, paddingBottom: 4, paddingHorizontal: 0 },
  // Its first line stands where a single one is centred.
  lines: { paddingTop: 20, textAlignVertical: 'top' },
  beforeButton: { paddingRight: 36 },
});
