import { StyleSheet, Text, View } from 'react-native';
import { AppDivider } from '@/component/AppDivider';
import { Icon, type IconChoice } from '@/component/Icon';
import { Touchable } from '@/component/Touchable';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

export interface ActionRowProps {
  icon?: IconChoice;
  iconColor?: string;
  text: string;
  /** Opens another screen, which an arrow shows. */
  opens?(): void;
  /** Does anything else. Without either, the row only tells something. */
  onPress?(): void;
  testID: string;
}

/** A row of the account's and the app's settings. */
export function ActionRow({ icon, iconColor = ApplicationTheme.secondary, text, opens, onPress = opens, testID }: ActionRowProps) {
  const press = useSingleTap(() => onPress?.());
  const content = (
    <>
      {icon && <Icon {...icon} size={22} color={iconColor} />}
      <Text numberOfLines={onPress ? undefined : 1} style={styles.text}>
        {text}
      </Text>
      {opens && <Icon name="chevron-right" />}
    </>
  );
  return (
    <>
      {onPress ? (
        <Touchable onPress={press} style={styles.row} testID={testID}>
          {content}
        </Touchable>
      ) : (
        <View style={styles.row} testID={testID}>
          {content}
        </View>
      )}
      <AppDivider />
    </>
  );
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalDefault,
    minHeight: 56,
    paddingHorizontal: dimension.horizontalDefault,
    paddingVertical: dimension.verticalSmall,
  },
  text: { flex: 1, fontSize: fontSizes.medium, color: ApplicationTheme.textPrimary },
});
