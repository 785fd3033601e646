import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Icon, type IconChoice } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ListRow } from './ListRow';

interface MenuRowProps {
  icon?: IconChoice & { color?: string; size?: number };
  text: string;
  /** A longer text is cut. */
  lines?: number;
  /** Stands in place of the arrow; `null` for a row that opens no screen. */
  end?: ReactNode;
  onPress?(): void;
  testID?: string;
}

const arrow = <Icon name="chevron-right" />;

/** A row of a menu: an icon, a name and the arrow to its screen. */
export function MenuRow({ icon, text, lines, end = arrow, onPress, testID }: MenuRowProps) {
  return (
    <ListRow onPress={onPress} testID={testID}>
      {icon && <Icon {...icon} color={icon.color ?? ApplicationTheme.secondary} />}
      <AppText kind="choice" numberOfLines={lines} style={styles.text}>
        {text}
      </AppText>
      {end}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1 },
});
