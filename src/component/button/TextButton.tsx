/*
 * Draws an optional icon and a text in one touchable row. Press handler, `disabled` and test id go
 * straight to `Touchable`, while `style` is put after the button's own.
 */
import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { Touchable, type TouchableProps } from './Touchable';

interface TextButtonProps extends Pick<TouchableProps, 'onPress' | 'disabled' | 'style' | 'testID'> {
  text: string;
  icon?: IconName;
}

/** A small action among the rows of a page, without a frame or a ground. */
export function TextButton({ text, icon, style, ...touchable }: TextButtonProps) {
  return (
    <Touchable {...touchable} style={[styles.button, style]}>
      {icon && <Icon name={icon} size={20} color={ApplicationTheme.secondary} />}
      <AppText kind="label" tone="brand" style={styles.text}>
        {text}
      </AppText>
    </Touchable>
  );
}

/**
 * `maxWidth` here and `flexShrink` on the text work together: a long text wraps beside the icon
 * rather than running out of the parent.
 */
const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, maxWidth: '100%', minHeight: 44 },
  text: { flexShrink: 1 },
});
