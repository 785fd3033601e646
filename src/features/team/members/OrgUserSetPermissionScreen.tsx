/*
 * Shows the roles of one app as a radio group, with a row beneath for taking the member out. The
 * presenter supplies the ticks and gets each tap back together with the member. Once a change
 * succeeds, it closes the screen through the `close` in its view.
 */
import { Fragment, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { RoleModule } from '@/core/permissions/roles';
import { usePresenter } from '@/core/screen/usePresenter';
import { OrgUserSetPermissionPresenter, type ShownRole } from './OrgUserSetPermissionPresenter';
import { cards, OrgSetPermissionDeleteItemComponent, OrgSetPermissionListItemComponent, OrgSetPermissionProfileComponent } from './roleViews';

/** The roles of one app. A tap gives the member one of them, or takes them out of the app; out of the organisation only after a question. */
export default function OrgUserSetPermissionScreen({ route: { params } }: ScreenProps<'OrgUserSetPermissionScreen'>) {
  // The route's `roleGroup` is the tapped app's row and not a role, hence the new name: `app.name`
  // is the app that roles are loaded for.
  const { roleGroup: app, zelkUser, onSelectedPermission } = params;
  const close = useCloseScreen();
  const [roles, displayZelkRoleGroups] = useState<ShownRole[]>([]);
  // Starts with the role in the tapped row and changes when a newer member record arrives, not on
  // a tap. While a choice is being sent, the card still names the old role and the tick is already
  // on the new one.
  const [assignedRole, showAssignedRole] = useState(app.assignedRole);
  const view = { displayZelkRoleGroups, showAssignedRole, close };
  const [presenter] = usePresenter({ create: (own: typeof view) => new OrgUserSetPermissionPresenter(own, onSelectedPermission) }, view, (opened) =>
    opened.getRoleGroups(app.name, zelkUser),
  );
  // Removal from the organisation needs just the member's id, so its row can be there before the
  // roles are.
  const leaves = app.name === RoleModule.ORGANISATION;
  // Passes the roles as they are drawn, because the presenter looks among them for the ticked one
  // to learn which role to take away.
  const remove = () => presenter.removeUser(app.name, zelkUser, roles);
  const askToRemove = () => askToConfirm({ title: strings('user_delete_alert_message'), onYes: remove });

  return (
    <ScreenFrame title={strings('title_set_permission')}>
      <ScrollView contentContainerStyle={cards.page}>
        <OrgSetPermissionProfileComponent app={{ ...app, assignedRole }} />
        {roles.length > 0 && (
          <View role="radiogroup" style={cards.card}>
            {roles.map((role, place) => (
              <Fragment key={role.shortCode}>
                {place > 0 && <AppDivider />}
                <OrgSetPermissionListItemComponent role={role} onPress={() => presenter.updateRole(role, zelkUser)} />
              </Fragment>
            ))}
          </View>
        )}
        {/* Out of an app takes the role that is held, which is known once the roles have come. */}
        {(roles.length > 0 || leaves) && <OrgSetPermissionDeleteItemComponent appName={app.name} onPress={leaves ? askToRemove : remove} />}
      </ScrollView>
    </ScreenFrame>
  );
}
