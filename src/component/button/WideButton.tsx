/*
 * Draws a full-coloured button, or a framed one with `outlined`. That flag has to change ground,
 * icon colour and text tone together, or icon or text would be lost against the ground.
 */
import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { Touchable, type TouchableProps } from './Touchable';

/**
 * `disabled` isn't among the picked props, so a page can't pass it here.
 */
interface WideButtonProps extends Pick<TouchableProps, 'onPress' | 'style' | 'testID'> {
  text: string;
  icon?: IconName;
  /** For the lesser of two, or for choices of equal rank. */
  outlined?: boolean;
}

/** The one action of a page, below what it belongs to. */
export function WideButton({ text, icon, outlined, style, ...touchable }: WideButtonProps) {
  return (
    <Touchable {...touchable} style={[styles.button, outlined && styles.outlined, style]}>
      {icon && <Icon name={icon} size={20} color={outlined ? colors.buttonColor : colors.white} />}
      <AppText kind="action" tone={outlined ? 'brand' : 'inverse'} style={styles.text}>
        {text}
      </AppText>
    </Touchable>
  );
}

/**
 * `outlined` is applied after `button`, so its transparent ground replaces the filled one. The
 * border counts within `minHeight`, which keeps both kinds at least 48 high.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: dimension.horizontalSmall,
    minHeight: 48,
    paddingVertical: dimension.verticalExtraSmall,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.extraLarge,
    backgroundColor: colors.buttonColor,
  },
  text: { flexShrink: 1, textAlign: 'center' },
  outlined: { borderWidth: 1, borderColor: colors.buttonColor, backgroundColor: 'transparent' },
});
