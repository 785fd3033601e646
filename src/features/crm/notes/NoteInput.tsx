/*
 * Draws the multi-line text box for a note; the text lives with the caller, which gets each edit
 * through `onChange` and passes it back as `value`.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { getFieldStyle } from '@/component/form/getFieldStyle';
import { pageColumn } from '@/component/styles/baseStyles';
import { textKinds, textTones } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface NoteInputProps {
  value: string;
  onChange(text: string): void;
  /**
   * Serves as the accessible label too, because the box has no caption of its own.
   */
  placeholder: string;
  testID: string;
}

/** Some lines of plain text in a box, which gives way to the keyboard. */
export function NoteInput({ onChange, ...field }: NoteInputProps) {
  return (
    <View style={styles.column}>
      <TextInput
        {...field}
        multiline
        autoFocus
        aria-label={field.placeholder}
        onChangeText={onChange}
        placeholderTextColor={ApplicationTheme.hint}
        style={[getFieldStyle(), textKinds.body, textTones.primary, styles.box]}
      />
    </View>
  );
}

/**
 * The box asks for a height of 220 but may shrink. Both it and the column need `flexShrink`, as
 * React Native views don't shrink by default.
 */
const styles = StyleSheet.create({
  column: { ...pageColumn, flexShrink: 1 },
  box: {
    height: 220,
    flexShrink: 1,
    margin: dimension.horizontalDefault,
    padding: dimension.verticalDefault,
    borderWidth: 1,
    borderColor: colors.grey4,
    borderRadius: dimension.border.medium,
    textAlignVertical: 'top',
  },
});
