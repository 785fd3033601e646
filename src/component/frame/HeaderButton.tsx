import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon, type IconName } from '@/component/picture/Icon';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { isSecondTap } from '@/platform/secondTap';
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
  /** A smaller text, where the button shares a narrow bar with others. */
  compact?: boolean;
  /** Each of several quick taps counts, as they do for going back. */
  repeats?: boolean;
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
  compact,
  repeats,
  onPress,
  testID,
}: HeaderButtonProps) {
  if (!iconName && !textName && !imageSource) return null;
  return (
    <Touchable
      aria-label={label ?? (iconName ? getIconLabel(iconName) : textName)}
      testID={testID}
      onPress={(event) => {
        // The first tap may have closed the screen above: the second, at the same place, was not meant for this one's "Save".
        if (repeats || !isSecondTap(event)) onPress?.();
      }}
      style={[styles.area, !iconName && !!textName && styles.withText]}
    >
      {iconName ? (
        <Icon
          name={iconName}
          size={look === 'roomyDisc' ? 24 : iconSize}
          color={iconColor ?? (look === 'plain' ? ApplicationTheme.secondary : ApplicationTheme.primary)}
          style={look !== 'plain' && [styles.disc, look === 'roomyDisc' && styles.room]}
        />
      ) : textName ? (
        <AppText
          kind={compact ? 'label' : 'heading'}
          numberOfLines={1}
          style={[styles.text, textColor ? { color: textColor } : styles.pill, compact && styles.compact]}
        >
          {textName}
        </AppText>
      ) : (
        <Image source={imageSource} style={styles.picture} />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { flexShrink: 1, maxWidth: '50%', minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  /** The text is held to the button's width, and cut if that is too small. */
  withText: { alignItems: 'stretch' },
  disc: { backgroundColor: ApplicationTheme.secondary, borderRadius: dimension.border.large },
  room: { width: 32, height: 32 },
  text: { textAlign: 'center', paddingHorizontal: dimension.horizontalSmall },
  pill: {
    color: ApplicationTheme.primary,
    backgroundColor: ApplicationTheme.secondary,
    borderRadius: dimension.border.large,
    overflow: 'hidden',
    paddingHorizontal: dimension.verticalLarge,
    lineHeight: 32,
    marginLeft: dimension.horizontalSmall,
  },
  compact: { paddingHorizontal: 10, marginLeft: dimension.horizontalExtraSmall },
  picture: { width: dimension.horizontalLarge, height: dimension.horizontalLarge },
});
