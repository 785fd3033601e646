import { StyleSheet } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Icon, type IconChoice } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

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
  return (
    <ListRow onPress={onPress && press} testID={testID}>
      {icon && <Icon {...icon} size={22} color={iconColor} />}
      <AppText numberOfLines={onPress ? undefined : 1} style={styles.text}>
        {text}
      </AppText>
      {opens && <Icon name="chevron-right" />}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1 },
});
