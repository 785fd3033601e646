/*
 * Draws a text-only touchable whose look depends on two flags: `disabled` fades the whole area,
 * `quiet` changes the colour of the text. The other touchable props pass through untouched.
 */
import { StyleSheet } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { Touchable, type TouchableProps } from './Touchable';

interface DialogButtonProps extends Pick<TouchableProps, 'onPress' | 'disabled' | 'style' | 'testID'> {
  text: string;
  /** For what leaves things as they are, such as "Cancel". */
  quiet?: boolean;
}

/** A button at the foot of a dialog. */
export function DialogButton({ text, quiet, disabled, style, ...touchable }: DialogButtonProps) {
  // `disabled` is taken out of the rest because it is needed twice, to stop presses and to fade.
  // The caller's `style` comes last and can override both area styles.
  return (
    <Touchable {...touchable} disabled={disabled} style={[styles.area, disabled && styles.disabled, style]}>
      <AppText kind="heading" tone="brand" style={[styles.text, quiet && styles.quiet]}>
        {text}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { flexShrink: 1, minWidth: 88, minHeight: 44, alignItems: 'center', justifyContent: 'center', paddingHorizontal: dimension.verticalDefault },
  disabled: { opacity: 0.4 },
  text: { textAlign: 'center' },
  quiet: { color: ApplicationTheme.textSecondary },
});
