import type { Ref } from 'react';
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, fontSizes } from '@/core/theme/ThemeConstants';
import { FieldError } from './FieldError';
import { getFieldStyle } from './getFieldStyle';
import { useFocus } from './useFocus';

type ToolkitProps = Pick<
  TextInputProps,
  | 'placeholder'
  | 'placeholderTextColor'
  | 'maxLength'
  | 'multiline'
  | 'keyboardType'
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoCorrect'
  | 'secureTextEntry'
  | 'editable'
  | 'autoFocus'
  | 'returnKeyType'
  | 'submitBehavior'
  | 'onSubmitEditing'
>;

export interface AppTextInputProps extends ToolkitProps {
  /** To give the field the focus. */
  ref?: Ref<TextInput>;
  /** Without it the field shows what the user types. */
  value?: string;
  onChange(text: string): void;
  onFocus?(): void;
  onBlur?(): void;
  style?: StyleProp<ViewStyle>;
  /** Replaces the look of the text. */
  inputStyle?: StyleProp<TextStyle>;
  hideDivider?: boolean;
  /** The line's colour while the field hasn't the focus. */
  dividerColor?: string;
  error?: string;
  errorColor?: string;
  testID?: string;
}

/** The plain field of forms: one line, unless it is `multiline` and grows with its text. */
export function AppTextInput({
  onChange,
  placeholder,
  placeholderTextColor = ApplicationTheme.hint,
  keyboardType = 'default',
  autoCapitalize,
  autoCorrect,
  onFocus,
  onBlur,
  style,
  inputStyle = styles.input,
  hideDivider,
  dividerColor,
  error,
  errorColor = 'red',
  testID = 'appTextInput',
  ...field
}: AppTextInputProps) {
  const [focused, focusHandlers] = useFocus(onFocus, onBlur);
  const isAddress = keyboardType === 'email-address';
  return (
    <View style={style}>
      <TextInput
        {...field}
        testID={testID}
        aria-label={placeholder}
        onChangeText={onChange}
        placeholder={placeholder}
        placeholderTextColor={placeholderTextColor}
        keyboardType={keyboardType}
        autoCapitalize={autoCapitalize ?? (isAddress ? 'none' : 'sentences')}
        autoCorrect={autoCorrect ?? (isAddress ? false : undefined)}
        {...focusHandlers}
        style={[getFieldStyle(field.multiline), inputStyle, field.editable === false && styles.readOnly]}
      />
      {!hideDivider && <View style={[styles.line, focused ? styles.focused : !!dividerColor && { backgroundColor: dividerColor, opacity: 1 }]} />}
      <FieldError error={error} style={[styles.error, { color: errorColor }]} testID={`${testID}Error`} />
    </View>
  );
}

const styles = StyleSheet.create({
  /** The field reaches 12 beyond its text above and below, so that a finger finds it; that takes no room. */
  input: { paddingHorizontal: 0, paddingVertical: 12, marginVertical: -12, color: colors.black, fontSize: 18 },
  readOnly: { opacity: 0.65 },
  line: { height: 1, backgroundColor: colors.grey0, opacity: 0.4 },
  focused: { opacity: 1 },
  error: { marginTop: 4, fontSize: fontSizes.small },
});
