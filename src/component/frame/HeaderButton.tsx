import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon, type IconName } from '@/component/picture/Icon';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { getIconLabel } from './iconLabels';

interface HeaderButtonProps {
  iconName?: IconName;
  textName?: string;
  /** What it does, for those who hear the screen, where that is not what its icon usually does. */
  label?: string;
  imageSource?: ImageSourcePropType;
  /** How the icon is drawn: a bare glyph, or a white one on a disc, which it either fills or stands in with some room around it. */
  look?: 'plain' | 'disc' | 'roomyDisc';
  iconColor?: string;
  iconSize?: number;
  textColor?: string;
  onPress?(): void;
  testID: string;
}

/** One button of the title bar: the icon, else the text, else the picture; nothing when it is given none of them. */
export function HeaderButton({
  iconName,
  textName,
  label,
  imageSource,
  look = 'plain',
  iconColor,
  iconSize = 30,
  textColor,
  onPress,
  testID,
}: HeaderButtonProps) {
  if (!iconName && !textName && !imageSource) return null;
  return (
    <Touchable aria-label={label ?? (iconName ? getIconLabel(iconName) : textName)} testID={testID} onPress={() => onPress?.()} style={styles.area}>
      {iconName ? (
        <Icon
          name={iconName}
          size={look === 'roomyDisc' ? 24 : iconSize}
          color={iconColor ?? (look === 'plain' ? ApplicationTheme.secondary : ApplicationTheme.primary)}
          style={look !== 'plain' && [styles.disc, look === 'roomyDisc' && styles.room]}
        />
      ) : textName ? (
        <AppText kind="heading" numberOfLines={1} style={[styles.text, textColor ? { color: textColor } : styles.pill]}>
          {textName}
        </AppText>
      ) : (
        <Image source={imageSource} style={styles.picture} />
      )}
    </Touchable>
  );
}

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  area: { maxWidth: '50%', minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  disc: { backgroundColor: ApplicationTheme.secondary, borderRadius: dimension.border.large },
  room: { width: 32, height: 32 },
  text: { maxWidth: '100%', paddingHorizontal: dimension.horizontalSmall },
  pill: {
    color: ApplicationTheme.primary,
    backgroundColor: ApplicationTheme.secondary,
    borderRadius: dimension.border.large,
    overflow: 'hidden',
    paddingHorizontal: dimension.verticalLarge,
    lineHeight: 32,
    marginLeft: dimension.horizontalSmall,
  },
  picture: { width: dimension.horizontalLarge, height: dimension.horizontalLarge },
});
