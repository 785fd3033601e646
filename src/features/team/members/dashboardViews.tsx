/*
 * Draws the parts of the members dashboard: the owner's block, the heading of a section with its
 * add button, and the lines of a section's grid. None of them holds any state; people and
 * callbacks come in as props, and presses go back out with the row they belong to. A section's
 * line fills a fixed number of cells and puts a pressable picture with a name into each one that
 * has a person.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import type { DeviceContact } from '@/core/format/deviceContacts';
import { capitalize, getResolvedName } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/**
 * `PeopleLine` reads only this many places, so a section has to be cut into pieces of at most 4. A
 * fifth person in one piece would not be drawn.
 */
export const columns = 4;

/**
 * The picture gets neither a user id nor a press handler, unlike those in the grid, so nothing
 * opens from here.
 */
export function OrgUserDashboardHeaderView({ owner }: { owner: DeviceContact }) {
  return (
    <View style={styles.owner} testID="owner">
      <AppText kind="heading" role="heading">
        {strings('owner')}
      </AppText>
      <View style={styles.beside}>
        <ContactAvatarView name={getResolvedName(owner)} />
        <AppText tone="secondary" style={styles.wide}>
          {owner.name}
        </AppText>
      </View>
    </View>
  );
}

interface SectionHeaderProps {
  title: string;
  /**
   * The button holds nothing but an icon, so this is the name that assistive technology can read
   * out.
   */
  addLabel: string;
  /** Stands in place of the people. */
  note?: string;
  onAdd(): void;
  testID: string;
}

/**
 * Every section's button has the same test id, `add`, so a test has to look for it within the
 * section's own `testID`. An empty note is turned into `false` by the double negation: React
 * Native does not accept a bare string in a `View`.
 */
export function OrgUserAdminHeaderComponent({ title, addLabel, note, onAdd, testID }: SectionHeaderProps) {
  return (
    <View style={styles.section} testID={testID}>
      <View style={styles.beside}>
        <AppText kind="heading" role="heading" style={styles.wide}>
          {capitalize(title)}
        </AppText>
        <Touchable aria-label={addLabel} onPress={onAdd} style={styles.add} testID="add">
          <Icon name="add" size={18} color={colors.white} style={styles.disc} />
        </Touchable>
      </View>
      {!!note && (
        <AppText kind="detail" tone="muted" style={styles.note}>
          {note}
        </AppText>
      )}
    </View>
  );
}

/** A line of a section's grid. */
export function PeopleLine({ people, onPress, testID }: { people: DeviceContact[]; onPress(row: DeviceContact): void; testID: string }) {
  // Two people with the ids 5 and 9 give the keys 5, 9, `free2` and `free3`. The two free cells
  // are drawn empty but keep their width; without them `space-between` would push the second
  // person to the right edge, out of the column above.
  const places = Array.from({ length: columns }, (_, place) => ({ row: people[place], key: people[place]?.user?.id ?? `free${place}` }));
  return (
    <View style={styles.line}>
      {places.map(({ row, key }) => (
        <View key={key} style={styles.cell}>
          {row && <OrgUserProfileComponent row={row} onPress={() => onPress(row)} testID={`${testID}_${key}`} />}
        </View>
      ))}
    </View>
  );
}

/**
 * The picture receives the name as well, so the text below is hidden from assistive technology and
 * the name isn't read twice. Long names are cut after two lines.
 */
function OrgUserProfileComponent({ row, onPress, testID }: { row: DeviceContact; onPress(): void; testID: string }) {
  const name = getResolvedName(row);
  return (
    <>
      <ContactAvatarView size={dimension.avatarLarge} name={name} userId={row.user?.id} onItemClick={onPress} testID={testID} />
      <AppText kind="caption" numberOfLines={2} aria-hidden style={styles.name}>
        {name}
      </AppText>
    </>
  );
}

/**
 * In `add`, the padding of 10 around the disc of 24 makes an area of 44 to press, and the margin
 * of -10 lets the disc itself still end in line with the section's content.
 */
const styles = StyleSheet.create({
  owner: { gap: dimension.verticalDefault, padding: dimension.horizontalDefault },
  beside: { flexDirection: 'row', alignItems: 'center', gap: dimension.verticalDefault },
  wide: { flex: 1 },
  section: { paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalExtraSmall, borderTopWidth: 1, borderTopColor: colors.grey5 },
  add: { padding: 10, marginRight: -10 },
  disc: { width: 24, height: 24, borderRadius: 12, backgroundColor: ApplicationTheme.secondary },
  note: { paddingBottom: dimension.verticalMedium, paddingTop: dimension.verticalSmall, textAlign: 'center' },
  line: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: dimension.horizontalDefault },
  cell: { width: dimension.avatarLarge, alignItems: 'center', marginBottom: dimension.verticalDefault },
  // Names may be a little wider than their pictures.
  name: { width: 74, maxWidth: 74, marginTop: dimension.verticalExtraSmall, textAlign: 'center', textTransform: 'capitalize' },
});
