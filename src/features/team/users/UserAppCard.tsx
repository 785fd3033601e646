/*
 * Draws the card of one app: a switch for having the app and, while that is on, a row for choosing
 * the role. Both values live in the form under keys made from the app's id, such as `salesEnabled`
 * and `salesRole`, and the card has no state of its own. The roles come from the parent and are
 * empty until the role groups have arrived.
 */
import { StyleSheet, View } from 'react-native';
import { SheetRow } from '@/component/form/SheetRow';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import type { Form } from '@/component/form/useForm';
import { Icon } from '@/component/picture/Icon';
import { textKinds } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { nameOfRole } from '@/core/permissions/roles';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { OfferedRole } from '../data/records';
import type { UserApp, UserValues } from './userApps';

/**
 * Guest roles get a wording of their own, as in "Auditor (Guest)", which tells them apart from a
 * full role of the same name.
 */
const nameOf = ({ name, guest }: OfferedRole) => (guest ? strings('guest_role', { role: nameOfRole(name) }) : nameOfRole(name));

/** Whether the user has the app, and as what. Switched off, it keeps its role for when it is switched on again. */
export function UserAppCard({ app, roles, form }: { app: UserApp; roles: OfferedRole[]; form: Form<UserValues> }) {
  const enabled = form.field(`${app.id}Enabled`);
  const chosen = form.field(`${app.id}Role`);
  return (
    <View {...form.place(`${app.id}Role`)} style={styles.card}>
      <View style={styles.head}>
        <Icon name={app.icon} size={20} color={app.iconColor} style={[styles.badge, { backgroundColor: app.badgeColor }]} />
        <SingleTextSwitchView
          text={strings(app.label)}
          isSwitched={enabled.value}
          onValueChange={enabled.onChange}
          style={styles.toggle}
          textStyle={textKinds.heading}
          hideDivider
          testIdPrefix={app.id}
        />
      </View>
      {enabled.value && (
        <SheetRow
          label={strings('user_role')}
          value={chosen.value && nameOf(chosen.value)}
          placeholder={strings('select_role')}
          title={strings('select_role')}
          options={roles}
          nameOf={nameOf}
          isChosen={({ shortCode }) => shortCode === chosen.value?.shortCode}
          onChosen={chosen.onChange}
          hideDivider
          testIdPrefix={app.id}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginTop: dimension.verticalDefault,
    marginHorizontal: dimension.horizontalDefault,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    borderWidth: 1,
    borderColor: ApplicationTheme.navigationColor,
    borderRadius: dimension.border.medium,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: dimension.verticalDefault },
  badge: { width: 36, height: 36, borderRadius: 18 },
  toggle: { flex: 1 },
});
