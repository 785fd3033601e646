import { useContext } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { currencyCodeToSymbol } from '@/core/format/money';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { AppText, textKinds } from '../text/AppText';
import { textWidth, wordWidth } from '../text/textWidth';
import { FieldError } from './FieldError';
import { FieldLabel } from './FieldLabel';
import { ReadOnly } from './ReadOnly';
import { TextInputView, type TextInputViewProps } from './TextInputView';
import { useFocus } from './useFocus';

interface SelectTextInputViewProps extends Omit<TextInputViewProps, 'placeholder' | 'numberOfLines'> {
  label?: string;
  showCustomFieldBadge?: boolean;
  placeHolder?: string;
  /** Shows the symbol of `currencyCode` before the field, or without a code that of the organisation's currency. */
  enableCurrency?: boolean;
  currencyCode?: string;
  /** A text behind the field that can be tapped. */
  rightText?: string;
  onRightAction?(): void;
  /** The field takes most of the row, for long texts beside a short label. */
  wide?: boolean;
  inputLabelStyle?: StyleProp<TextStyle>;
  inputTextStyle?: StyleProp<ViewStyle>;
}

/** A label at the left and a text field at the right, in the look of the picked rows (`SelectTextView`) around it. */
export function SelectTextInputView({
  label,
  required,
  showCustomFieldBadge,
  placeHolder = '0.00',
  enableCurrency,
  currencyCode,
  rightText,
  onRightAction,
  wide,
  style,
  inputLabelStyle,
  inputTextStyle,
  inputFieldStyle,
  pointerEvents = 'auto',
  hideDivider,
  dividerColor,
  error,
  errorStyle,
  onFocus,
  onBlur,
  testID = '',
  ...field
}: SelectTextInputViewProps) {
  const readOnly = useContext(ReadOnly);
  const [focused, focusHandlers] = useFocus(onFocus, onBlur);
  const symbol = enableCurrency && currencyCodeToSymbol(currencyCode);
  const { width, fontScale } = useWindowDimensions();
  const name = `${label ?? ''}${required ? '*' : ''}`;
  // Both don't fit on one line of the narrowest phones: the label then takes two, and leaves the example what its longest word doesn't need.
  const crowded = (name.length + placeHolder.length) * fontScale > 32;
  const letters = 1.05 * fontSizes.small * fontScale;
  const exampleWidth = Math.max(152, Math.min(textWidth(placeHolder, letters) + BEFORE_ARROW, width - PAGE_MARGINS - wordWidth(name, letters)));
  return (
    <>
      <View style={[styles.row, style, { pointerEvents }]}>
        {!!label && (
          <FieldLabel
            label={label}
            required={required}
            showCustomFieldBadge={showCustomFieldBadge}
            testID={`SelectTextInputTitle${testID}`}
            style={[styles.label, inputLabelStyle]}
          />
        )}
        <View style={[styles.part, crowded && { minWidth: exampleWidth }, wide && styles.wide, !!symbol && styles.amount]}>
          {!!symbol && (
            <AppText tone="secondary" style={styles.symbol}>
              {symbol}
            </AppText>
          )}
          <TextInputView
            {...field}
            {...focusHandlers}
            label={label}
            placeholder={readOnly ? undefined : placeHolder}
            editable={readOnly ? false : field.editable}
            hideDivider
            style={[styles.input, inputTextStyle]}
            inputFieldStyle={[styles.field, !!rightText && styles.beforeAction, inputFieldStyle, readOnly && styles.read]}
            testID={testID}
          />
          {!!rightText && (
            <Touchable onPress={() => onRightAction?.()} testID={`selectTextInputRightAction${testID}`} style={styles.action}>
              <AppText kind="label" tone="brand" testID={`selectTextInputRightActionText${testID}`}>
                {rightText}
              </AppText>
            </Touchable>
          )}
        </View>
      </View>
      {!hideDivider && <AppDivider color={focused ? ApplicationTheme.secondary : dividerColor} />}
      <FieldError error={error} style={errorStyle} testID={field.wholeTestID ? `${field.wholeTestID}Error` : `textInputViewError${testID}`} />
    </>
  );
}

const BEFORE_ARROW = 24;
const PAGE_MARGINS = 44;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: dimension.verticalDefault },
  /** Half of the row, and what a short label leaves. */
  part: { flexGrow: 1, flexShrink: 0, flexBasis: '50%', flexDirection: 'row', alignItems: 'center' },
  wide: { flexBasis: '60%' },
  /** On a tablet the symbol would stand far from its amount. */
  amount: { maxWidth: 200 },
  label: { ...textKinds.detail, fontWeight: AppFonts.InterMedium, color: ApplicationTheme.textPrimary },
  symbol: { paddingRight: dimension.horizontalSmall },
  input: { flex: 1, minWidth: 0 },
  /** The field reaches into the row's free space above and below, where it can be tapped as well. */
  field: { ...textKinds.label, textAlign: 'right', marginVertical: -dimension.verticalDefault },
  /** The arrows of the rows around it are gone too. */
  read: { paddingRight: 0 },
  beforeAction: { paddingRight: dimension.horizontalSmall },
  action: { minWidth: 44, minHeight: 44, marginVertical: -dimension.verticalDefault, alignItems: 'flex-end', justifyContent: 'center' },
});
