/*
 * Draws the frame that the dashboard's cards share, and the row of figures that some of them hold.
 * The card knows nothing of its children, so it can hold figures as well as a list. What can be
 * tapped follows from which handlers the caller passes.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface DashboardCardProps {
  title: string;
  testID: string;
  /**
   * Without it the content isn't wrapped in a touchable, which leaves children free to handle
   * their own taps.
   */
  onPress?(): void;
  onAdd?(): void;
  children: ReactNode;
}

export function DashboardCard({ title, testID, onPress, onAdd, children }: DashboardCardProps) {
  const content = (
    <>
      <AppText kind="heading" style={styles.title}>
        {title}
      </AppText>
      {children}
    </>
  );
  // The add button lies above the card's own, since a button can't hold another.
  return (
    <View style={styles.card} testID={testID}>
      {onPress ? <Touchable onPress={onPress}>{content}</Touchable> : content}
      {onAdd && <IconButton name="add" color={colors.buttonColor} label={`${strings('icon_add')}: ${title}`} onPress={onAdd} style={styles.add} />}
    </View>
  );
}

interface Count {
  /**
   * Serves as the React key and, prefixed, as the test id, so it must be unique within one row of
   * figures: 'won' becomes `count_won`.
   */
  id: string;
  value: number;
  label: string;
  icon: IconName;
  colour: string;
}

/** Figures side by side. */
export function Counts({ counts }: { counts: Count[] }) {
  return (
    <View style={styles.counts}>
      {counts.map(({ id, value, label, icon, colour }) => (
        <View key={id} style={styles.tile}>
          <View style={styles.figure}>
            <AppText kind="display" testID={`count_${id}`}>
              {value}
            </AppText>
            <Icon name={icon} color={colour} />
          </View>
          <AppText kind="detail" tone="secondary">
            {label}
          </AppText>
        </View>
      ))}
    </View>
  );
}

/**
 * The title's right padding of 56 keeps long titles from running under the add button, which is
 * placed absolutely in the card's corner. The figures need no top padding, as the title's own
 * already separates them. `flex: 1` gives the tiles equal widths.
 */
const styles = StyleSheet.create({
  card: { borderRadius: dimension.border.large, borderWidth: 1, borderColor: colors.line, overflow: 'hidden' },
  title: { padding: dimension.horizontalDefault, paddingRight: 56 },
  add: { position: 'absolute', top: 4, right: 4 },
  counts: { flexDirection: 'row', gap: dimension.verticalDefault, padding: dimension.horizontalDefault, paddingTop: 0 },
  tile: {
    flex: 1,
    paddingVertical: dimension.verticalDefault,
    paddingHorizontal: dimension.horizontalSmall,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.surface,
  },
  figure: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
