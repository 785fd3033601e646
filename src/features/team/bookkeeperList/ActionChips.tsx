/*
 * Shows a row of buttons for the actions that the list screen allows on its selection. An action's
 * own name serves as React key, text key and test id, so a new one needs a text under that name
 * besides its icon.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon, type IconName } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Action } from './selection';

/**
 * Typed over all of Action, so an action without an icon doesn't compile.
 */
const icons: Record<Action, IconName> = { deactivate: 'clear', activate: 'check', resend_invite: 'cached', transfer_owner: 'supervisor-account' };

/** What can be done with the selected rows. */
export function ActionChips({ actions, onPress }: { actions: Action[]; onPress(action: Action): void }) {
  // An empty row would still take up space with its top padding.
  if (!actions.length) return null;
  // The hitSlop of 4 on each side lets a chip of the least height, 36, be touched over 44.
  return (
    <View style={styles.row}>
      {actions.map((action) => (
        <Touchable key={action} onPress={() => onPress(action)} hitSlop={4} style={styles.chip} testID={action}>
          <Icon name={icons[action]} size={18} color={colors.white} />
          <AppText kind="label" tone="inverse">
            {strings(action)}
          </AppText>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...pageColumn,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: dimension.horizontalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    paddingTop: dimension.verticalDefault,
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: ApplicationTheme.secondary,
  },
});
