/*
 * Draws the rows and cards for a member's rights: who the member is, which role they hold in each
 * app, and which roles can be chosen within one app. The views are stateless, and taps go out
 * through `onPress`. Most of them are built from the same two pieces, `Texts` for a title with its
 * details and `AppAndRole` for an app with its present role, so a change there shows in several
 * places. The card styles are exported for use outside as well.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { ListRow } from '@/component/list/ListRow';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { getZelkUserResolvedName } from '@/core/format/text';
import { strings, type TextKey } from '@/core/localisation/strings';
import { getRolesDescription, nameOfRole, RoleModule } from '@/core/permissions/roles';
import type { User } from '@/core/session/records';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { RoleGroupUI } from '../data/records';
import type { ShownRole } from './OrgUserSetPermissionPresenter';

/**
 * Mail address and phone number may each be missing; `Texts` then leaves out the line instead of
 * showing an empty one.
 */
export function OrgPermissionListUserProfileComponent({ member }: { member: User }) {
  const name = getZelkUserResolvedName(member);
  return (
    <>
      <View style={styles.row}>
        <ContactAvatarView size={dimension.avatarLarge} name={name} />
        <Texts title={name} details={[member.email, member.contact]} />
      </View>
      <AppDivider />
    </>
  );
}

export const RolesHeading = () => (
  <AppText kind="label" tone="secondary" role="heading" style={styles.heading}>
    {strings('label_permissions')}
  </AppText>
);

/**
 * The test id carries the server's name of the app, not the translated one, so it stays the same
 * in every language.
 */
export const OrgPermissionListItemComponent = ({ app, onPress }: { app: RoleGroupUI; onPress(): void }) => (
  <ListRow onPress={onPress} testID={`permissions_${app.name}`}>
    <AppAndRole app={app} />
    <Icon name="chevron-right" />
  </ListRow>
);

/**
 * The same content as in the list of apps but without a press, since here it only tells which app
 * the roles belong to and which role is held now.
 */
export const OrgSetPermissionProfileComponent = ({ app }: { app: RoleGroupUI }) => (
  <View style={[cards.card, styles.row]}>
    <AppAndRole app={app} />
  </View>
);

/**
 * Drawn as a radio button, with the state in `aria-checked`. The cell for the tick is there
 * without a tick too, so the texts keep their width when the choice moves; its test id exists only
 * while the role is selected, which lets a test ask for `check` within the row.
 */
export const OrgSetPermissionListItemComponent = ({ role, onPress }: { role: ShownRole; onPress(): void }) => (
  <Touchable role="radio" aria-checked={role.selectedPermission} onPress={onPress} style={styles.row} testID={`roles_${role.shortCode}`}>
    <Texts title={nameOfRole(role.name)} details={[getRolesDescription(role.name)]} />
    <View style={styles.tick} testID={role.selectedPermission ? 'check' : undefined}>
      {role.selectedPermission && <Icon name="check" color={colors.blue} />}
    </View>
  </Touchable>
);

/** It says where the member is removed from, since only the organisation asks after the tap. */
export const OrgSetPermissionDeleteItemComponent = ({ appName, onPress }: { appName: string; onPress(): void }) => (
  <Touchable onPress={onPress} style={[cards.card, styles.row]} testID="removeUser">
    <AppText tone="error">{strings(appName === RoleModule.ORGANISATION ? 'remove_from_organisation' : 'label_remove_user_from_this_module')}</AppText>
  </Touchable>
);

/**
 * The values may be undefined by type, because an app name from the server need not be among these
 * keys.
 */
const appNames: Record<string, TextKey | undefined> = {
  [RoleModule.ORGANISATION]: 'organisation',
  [RoleModule.ERP]: 'zelkora_books',
  [RoleModule.EXPENSE]: 'expense_claims',
  [RoleModule.ATTENDANCE]: 'attendance',
  [RoleModule.PEOPLE]: 'zelkora_people',
};

/** The server's own name for an app that has no other here. */
function nameOfApp(app: string) {
  // `RoleModule.EXPENSE` gives the localised text of `expense_claims`; a name without an entry
  // comes back unchanged, so a new app still gets a title.
  const key = appNames[app];
  return key ? strings(key) : app;
}

/**
 * Without an assigned role the detail is falsy and no second line appears.
 */
const AppAndRole = ({ app }: { app: RoleGroupUI }) => (
  <>
    <Icon name={app.permissionIcon} color={ApplicationTheme.secondary} style={styles.picture} />
    <Texts title={nameOfApp(app.name)} details={[app.assignedRole && nameOfRole(app.assignedRole)]} />
  </>
);

/**
 * Null, undefined and empty details are dropped, so `[null, 'x']` gives one line. The text itself
 * serves as the React key, so the details of one row have to differ from each other.
 */
const Texts = ({ title, details }: { title: string; details: (string | null | undefined)[] }) => (
  <View style={styles.texts}>
    <AppText kind="record">{title}</AppText>
    {details.filter(Boolean).map((detail) => (
      <AppText key={detail} kind="detail" tone="secondary">
        {detail}
      </AppText>
    ))}
  </View>
);

/**
 * `card` brings only the frame; the views here combine it with `styles.row`, which adds the
 * direction and the padding.
 */
export const cards = StyleSheet.create({
  page: { ...pageColumn, gap: dimension.verticalLarge, padding: dimension.horizontalDefault },
  card: { borderWidth: 1, borderColor: ApplicationTheme.navigationColor, borderRadius: dimension.border.medium },
});

/**
 * `texts` takes all the width that is left, which keeps the arrow or the tick at the right edge
 * however short the title is.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, padding: dimension.horizontalDefault },
  texts: { flex: 1, gap: 2 },
  heading: { paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalLarge, paddingBottom: dimension.verticalExtraSmall },
  picture: { width: dimension.avatar, height: dimension.avatar, borderRadius: dimension.border.medium, backgroundColor: colors.itemColor },
  tick: { width: 24 },
});
