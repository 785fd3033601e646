import type { Ref } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputEndEditingEvent,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { plainDigits } from '@/core/format/plainDigits';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, fontSizes } from '@/core/theme/ThemeConstants';
import { FieldError } from './FieldError';
import { belowLabel, getFieldStyle } from './getFieldStyle';
import { getRequiredText } from './getRequiredText';
import { getValidDecimalInputValues } from './getValidDecimalInputValues';
import { useDecimalText } from './useDecimalText';
import { useFocus } from './useFocus';

type ToolkitProps = Pick<
  TextInputProps,
  | 'placeholder'
  | 'placeholderTextColor'
  | 'keyboardType'
  | 'maxLength'
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoCorrect'
  | 'autoFocus'
  | 'editable'
  | 'secureTextEntry'
  | 'returnKeyType'
  | 'submitBehavior'
  | 'onSubmitEditing'
  | 'onTouchStart'
  | 'onEndEditing'
  | 'pointerEvents'
>;

export interface TextInputViewProps extends ToolkitProps {
  /** To give the field the focus. */
  ref?: Ref<TextInput>;
  value?: string | number | null;
  /** Called with what the field may hold after the change; the owner passes it back as `value`. */
  onChange(text: string): void;
  /** The name of the field where it isn't its placeholder, for those who hear the screen. */
  label?: string;
  required?: boolean;
  error?: string;
  errorStyle?: StyleProp<TextStyle>;
  /** Most decimals of a "decimal-pad" field; the organisation's own number of them without it. */
  decimalPrecision?: number;
  allowNegativeInput?: boolean;
  /** Fields take several lines without it, and grow with their text. */
  isSingleLine?: boolean;
  /** How many lines a field of several lines has room for from the start. */
  numberOfLines?: number;
  /** Changes what was typed or pasted before the keyboard's rule looks at it. */
  tidy?(typed: string): string;
  onFocus?(): void;
  onBlur?(): void;
  style?: StyleProp<ViewStyle>;
  inputFieldStyle?: StyleProp<TextStyle>;
  hideDivider?: boolean;
  dividerColor?: string;
  /** What follows "textInputView" in the field's test id. */
  testID?: string;
  /** The field's test id as it stands, in place of that. */
  wholeTestID?: string;
}

const asTyped = (typed: string) => typed;

/** Keyboards for decimals have no minus. */
const signedKeyboard = Platform.OS === 'ios' ? 'numbers-and-punctuation' : 'numeric';

/** A text field that keeps to what its keyboard stands for. */
export function TextInputView({
  value,
  onChange,
  label,
  placeholder,
  required,
  error,
  errorStyle,
  keyboardType = 'default',
  decimalPrecision,
  allowNegativeInput,
  isSingleLine,
  numberOfLines = 1,
  autoCapitalize = 'none',
  placeholderTextColor = ApplicationTheme.hint,
  secureTextEntry,
  tidy = asTyped,
  onFocus,
  onBlur,
  style,
  inputFieldStyle,
  pointerEvents = 'auto',
  hideDivider,
  dividerColor,
  testID = '',
  wholeTestID,
  ...field
}: TextInputViewProps) {
  const [focused, focusHandlers] = useFocus(onFocus, onBlur);
  const text = value ? String(value) : '';
  const multiline = !isSingleLine && !secureTextEntry;
  const decimalText = useDecimalText();
  const shown = keyboardType === 'decimal-pad' ? withOwnPoint : asTyped;
  const written = keyboardType.endsWith('pad') || keyboardType === 'numeric' ? plainDigits : asTyped;
  const valid = (typed: string) =>
    keyboardType === 'decimal-pad' ? decimalText(typed, value, decimalPrecision, allowNegativeInput) : getValidDecimalInputValues(typed, keyboardType, value);
  return (
    <View style={[style, { pointerEvents }]}>
      {/* The label's room is kept, so that the field stays in its place when the first letter is typed. */}
      {required && <View style={styles.labelRoom}>{text !== '' && getRequiredText(placeholder)}</View>}
      <TextInput
        {...field}
        testID={wholeTestID ?? `textInputView${testID}`}
        aria-label={label ?? placeholder}
        value={shown(text)}
        onChangeText={(typed) => onChange(valid(tidy(written(typed))))}
        placeholder={required ? `${placeholder ?? ''}*` : placeholder && shown(placeholder)}
        placeholderTextColor={placeholderTextColor}
        keyboardType={allowNegativeInput && keyboardType === 'decimal-pad' ? signedKeyboard : keyboardType}
        autoCapitalize={autoCapitalize}
        secureTextEntry={secureTextEntry}
        // What is typed behind the decimals of a zero would be cut off.
        selectTextOnFocus={keyboardType === 'decimal-pad' && text !== '' && Number(text) === 0}
        multiline={multiline}
        onFocus={focusHandlers.onFocus}
        onBlur={(event) => {
          // Browsers only tell that the focus is gone.
          if (Platform.OS === 'web') field.onEndEditing?.(event as unknown as TextInputEndEditingEvent);
          focusHandlers.onBlur();
        }}
        style={[
          getFieldStyle(multiline),
          styles.field,
          multiline && numberOfLines > 1 && { minHeight: (required ? 38 : 24) + numberOfLines * 20, textAlignVertical: 'top' },
          required && belowLabel,
          field.editable === false && styles.readOnly,
          inputFieldStyle,
          text === '' && styles.empty,
        ]}
      />
      {!hideDivider && <AppDivider color={focused ? ApplicationTheme.secondary : dividerColor} />}
      <FieldError error={error} style={errorStyle} testID={wholeTestID ? `${wholeTestID}Error` : `textInputViewError${testID}`} />
    </View>
  );
}

const styles = StyleSheet.create({
  labelRoom: { minHeight: 26 },
  field: {
    width: '100%',
    minHeight: 44,
    paddingVertical: 12,
    paddingHorizontal: 0,
    color: ApplicationTheme.textPrimary,
    fontSize: fontSizes.medium,
  },
  readOnly: { color: ApplicationTheme.textSecondary },
  /** Only a value is drawn strong. */
  empty: { fontWeight: AppFonts.InterMedium },
});
