import { useContext } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon, type IconName } from '@/component/picture/Icon';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { FieldError } from './FieldError';
import { FieldLabel } from './FieldLabel';
import { ReadOnly } from './ReadOnly';

interface SelectTextViewProps {
  label: string;
  value?: string | number | null;
  /** Stands in place of the value until there is one. */
  placeholder?: string;
  /** What screen readers say, where label and value don't tell it all. */
  spoken?: string;
  onClick?(): void;
  required?: boolean;
  /** Why the value can't stay as it is. */
  error?: string;
  showCustomFieldBadge?: boolean;
  disabled?: boolean;
  /** Neither value nor icon. */
  labelOnlyView?: boolean;
  disableIcon?: boolean;
  iconName?: IconName;
  iconColor?: string;
  iconSize?: number;
  iconStyle?: StyleProp<ViewStyle>;
  /** Takes the value back: while there is one, a cross for it stands in place of the icon. */
  onClear?(): void;
  style?: StyleProp<ViewStyle>;
  leftTextStyle?: StyleProp<TextStyle>;
  rightTextStyle?: StyleProp<TextStyle>;
  hideDivider?: boolean;
  testIdPrefix?: string;
  /** The row's own id, in place of the prefixed one. */
  wholeTestID?: string;
}

/** A label and the chosen value; a tap opens the choice. */
export function SelectTextView({
  label,
  value,
  placeholder,
  spoken,
  onClick,
  required,
  error,
  showCustomFieldBadge,
  disabled: isDisabled,
  labelOnlyView,
  disableIcon: hidesIcon,
  iconName = 'chevron-right',
  iconColor = ApplicationTheme.grey,
  iconSize = 24,
  iconStyle,
  onClear,
  style,
  leftTextStyle,
  rightTextStyle,
  hideDivider,
  testIdPrefix,
  wholeTestID,
}: SelectTextViewProps) {
  const readOnly = useContext(ReadOnly);
  const [disabled, disableIcon] = [isDisabled || readOnly, hidesIcon || readOnly];
  const testID = (element: string) => (testIdPrefix ? `${testIdPrefix}SelectText${element}` : `selectText${element}`);
  // Without a value the label has the line to itself.
  const hasValue = value != null && value !== '';
  const hint = hasValue ? undefined : placeholder;
  const icon = { color: iconColor, size: iconSize };
  const clear = hasValue && !disabled && !labelOnlyView && !disableIcon ? onClear : undefined;
  return (
    <>
      <View style={styles.line}>
        <Touchable
          role={onClick ? 'button' : undefined}
          aria-label={spoken}
          disabled={disabled || !onClick}
          onPress={() => onClick?.()}
          testID={wholeTestID ?? testID('Action')}
          style={[styles.row, style]}
        >
          <FieldLabel
            label={label}
            required={required}
            showCustomFieldBadge={showCustomFieldBadge}
            testID={testID('LabelText')}
            style={[styles.label, leftTextStyle]}
          />
          {!labelOnlyView && (
            <View style={[styles.valuePart, (hasValue || !!hint) && styles.half]}>
              <AppText
                kind={hint ? 'detail' : 'label'}
                tone={hint ? 'hint' : disabled ? 'secondary' : 'primary'}
                testID={testID('ValueText')}
                style={[styles.value, rightTextStyle]}
              >
                {hint ?? value ?? ''}
              </AppText>
              {!disableIcon && !clear && <Icon {...icon} name={iconName} style={iconStyle} />}
            </View>
          )}
        </Touchable>
        {clear && <IconButton {...icon} name="close" label={`${label}: ${strings('clear')}`} onPress={clear} style={styles.clear} testID={testID('Clear')} />}
      </View>
      {!hideDivider && <AppDivider />}
      <FieldError error={error} testID={`${testIdPrefix}Error`} />
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44, paddingVertical: dimension.verticalDefault },
  valuePart: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  /** Half of the row, and what a short label leaves. */
  half: { flexGrow: 1, flexShrink: 0, flexBasis: '50%' },
  /** The cross stands where the icon would. */
  clear: { marginRight: -10 },
  label: { fontSize: fontSizes.small, fontWeight: AppFonts.InterMedium, color: ApplicationTheme.textPrimary },
  value: { flexShrink: 1, minWidth: 0, textAlign: 'right' },
});
