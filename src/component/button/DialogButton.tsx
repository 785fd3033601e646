import { StyleSheet, Text } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
import { Touchable, type TouchableProps } from './Touchable';

interface DialogButtonProps extends Pick<TouchableProps, 'onPress' | 'disabled' | 'style' | 'testID'> {
  text: string;
  /** For what leaves things as they are, such as "Cancel". */
  quiet?: boolean;
}

/** A button at the foot of a dialog. */
export function DialogButton({ text, quiet, disabled, style, ...touchable }: DialogButtonProps) {
  return (
    <Touchable {...touchable} disabled={disabled} style={[styles.area, disabled && styles.disabled, style]}>
      <Text style={[styles.text, quiet && styles.quiet]}>{text}</Text>
    </Touchable>
  );
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  area: { minWidth: 88, minHeight: 44, alignItems: 'center', justifyContent: 'center', paddingHorizontal: dimension.verticalDefault },
  disabled: { opacity: 0.4 },
  text: { textAlign: 'center', fontSize: fontSizes.medium, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.secondary },
  quiet: { color: ApplicationTheme.textSecondary },
});
