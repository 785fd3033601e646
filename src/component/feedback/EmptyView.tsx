import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

interface EmptyViewProps {
  /** Name of a Feather icon, such as "package". With neither icon nor picture, an empty tray shows. */
  icon?: string;
  /** Shown when there is no icon. */
  imagePath?: ImageSourcePropType;
  message: string;
}

/** Stands in place of a list that has nothing to show. */
export function EmptyView({ icon, imagePath, message }: EmptyViewProps) {
  return (
    <View style={styles.column}>
      {imagePath && !icon ? (
        <Image source={imagePath} resizeMode="contain" style={styles.picture} testID="EmptyViewImage" />
      ) : (
        <Icon set="feather" name={icon ?? 'inbox'} size={dimension.avatarLarge} color={colors.blue} />
      )}
      <AppText color={colors.grey2} style={styles.message} testID="EmptyViewText">
        {message}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: dimension.horizontalDefault },
  picture: { width: 240, height: 200, maxWidth: '100%', flexShrink: 1 },
  message: { marginTop: dimension.verticalDefaultSmall, textAlign: 'center', fontWeight: '500' },
});
