import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { Touchable, type TouchableProps } from './Touchable';

interface WideButtonProps extends Pick<TouchableProps, 'onPress' | 'style' | 'testID'> {
  text: string;
  icon?: IconName;
}

/** The one action below a list or a page. */
export function WideButton({ text, icon, style, ...touchable }: WideButtonProps) {
  return (
    <Touchable {...touchable} style={[styles.button, style]}>
      {icon && <Icon name={icon} size={20} color={colors.white} />}
      <AppText kind="action" tone="inverse">
        {text}
      </AppText>
    </Touchable>
  );
}

const { colors, dimension } = ThemeConstants;

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: dimension.horizontalSmall,
    minHeight: 48,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.buttonColor,
  },
});
