/*
 * Draws one selectable row of a team or client list: a tick, the record's texts and, at the right,
 * its standing. The row and the text block inside it share the same press handlers, while the tick
 * only reports a toggle. It keeps no state of its own: the parent says whether the row is selected
 * and reacts to both callbacks.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { CheckCircle } from '@/component/form/CheckCircle';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { Chip, type ChipColour } from '@/component/text/Chip';
import { breakable } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import type { BookKeeperListType, BookKeeperRecord } from '../data/bookKeeperRecords';

interface BookKeeperRowProps {
  type: BookKeeperListType;
  record: BookKeeperRecord;
  selected: boolean;
  onPress(record: BookKeeperRecord): void;
  onToggle(record: BookKeeperRecord): void;
}

/**
 * The keys match the status exactly as it arrives, in upper case. Any other status, such as
 * ACTIVE, gets the blue chip.
 */
const colours: Record<string, ChipColour> = { INACTIVE: 'red', INVITED: 'yellow' };
const worded = ['inactive', 'active', 'invited', 'owner'] as const;

function statusLabel(status: string) {
  // Searching the list gives the key its literal type, which a lower-cased string lacks. INVITED
  // becomes the text for 'invited'; a status without a text, say ON_HOLD, is shown as 'on_hold'.
  const key = worded.find((one) => one === status.toLowerCase());
  return key ? strings(key) : status.toLowerCase();
}

/** A team member or a client. It holds a check box, so for the keyboard and screen readers its texts are the button. */
export function BookKeeperRow({ type, record, selected, onPress, onToggle }: BookKeeperRowProps) {
  const { id, fullName, organizationName, email, status, isDefaultUser } = record;
  // Decides what differs between the lists: only clients show an organisation, and only team rows
  // have the owner or teammate caption and toggle on a long press.
  const isTeam = type === 'TEAM';
  // A long press that nobody takes would count as a tap.
  const presses = { onPress: () => onPress(record), onLongPress: () => isTeam && onToggle(record) };
  return (
    <ListRow {...presses} role="none" accessible={false} tabIndex={-1} testID={`${isTeam ? 'team' : 'clients'}_${id}`}>
      <CheckCircle label={fullName ?? ''} checked={selected} onPress={() => onToggle(record)} testID="tick" />
      <Pressable {...presses} role="button" style={styles.texts}>
        <AppText kind="record" numberOfLines={2}>
          {fullName}
        </AppText>
        {!isTeam && !!organizationName && <AppText kind="detail">{organizationName}</AppText>}
        {!!email && (
          <AppText kind="detail" tone="secondary" numberOfLines={2}>
            {breakable(email)}
          </AppText>
        )}
      </Pressable>
      <View style={styles.standing}>
        {!!status && <Chip text={statusLabel(status)} colour={colours[status] ?? 'blue'} textColor={colors.black} />}
        {isTeam && (
          <AppText kind="caption" tone="secondary">
            {strings(isDefaultUser ? 'owner' : 'teammate')}
          </AppText>
        )}
      </View>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  standing: { alignItems: 'flex-end', gap: 4 },
});
