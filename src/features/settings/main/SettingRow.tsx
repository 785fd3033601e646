import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import type { SettingItem } from '../data/settingItems';

interface SettingRowProps {
  item: SettingItem<string>;
  onPress?(): void;
  /** Stands in place of the arrow. */
  children?: ReactNode;
}

export const SettingRow = ({ item: { id, name, icon }, onPress, children }: SettingRowProps) => (
  <ListRow onPress={onPress} testID={`setting_${id}`}>
    <Icon name={icon} color={ApplicationTheme.secondary} />
    <AppText style={styles.name}>{name}</AppText>
    {children ?? <Icon name="chevron-right" />}
  </ListRow>
);

const styles = StyleSheet.create({
  name: { flex: 1 },
});
