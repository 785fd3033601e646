/*
 * Shows a member with one row per app, and opens the choice of roles for the app that is tapped.
 * The presenter fills both the member and the rows. What the next screen reports comes back here:
 * a removal closes this screen as well, while a new role has the member loaded again, from which
 * new rows follow.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { TryAgain } from '@/component/feedback/TryAgain';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import type { PermissionResult, RoleGroupUI } from '../data/records';
import { OrgUserPermissionListPresenter, type PermissionListView } from './OrgUserPermissionListPresenter';
import { OrgPermissionListItemComponent, OrgPermissionListUserProfileComponent, RolesHeading } from './roleViews';

/** A member's role in each app. However it is left, it tells its caller what has become of the member. */
export default function OrgUserPermissionListScreen({ navigation, route: { params } }: ScreenProps<'OrgUserPermissionListScreen'>) {
  const close = useCloseScreen();
  // Starts as the member that the caller passed and is replaced by each newer record, so that
  // leaving hands back the latest one.
  const [zelkUser, displayUpdatedUser] = useState(params.zelkUser);
  const [rows, displayZelkRoleGroup] = useState<RoleGroupUI[]>([]);
  const [presenter, work] = usePresenter(
    { create: (view: PermissionListView) => new OrgUserPermissionListPresenter(view, params.onSelectedPermission) },
    { displayZelkRoleGroup, displayUpdatedUser },
    (opened) => {
      opened.getRoleGroup(zelkUser);
      opened.watchMember(zelkUser);
    },
  );

  // Both ways out pass through here, with true after a removal and false for going back, so the
  // caller gets its result before the screen closes.
  const leave = (isUserRemoved: boolean) => {
    params.onSelectedPermission({ zelkUser, isUserRemoved });
    close();
  };
  const back = () => leave(false);
  useOwnBack(true, back);

  // This keeps the member of the render in which the row was tapped. That is enough for loading
  // them again, which uses just their id.
  const onSelectedPermission = ({ isUserRemoved }: PermissionResult) => (isUserRemoved ? leave(true) : presenter.getUpdatedUser(zelkUser));
  const goToSetPermission = (roleGroup: RoleGroupUI) => navigation.navigate('OrgUserSetPermissionScreen', { roleGroup, zelkUser, onSelectedPermission });

  return (
    <ScreenFrame title={strings('title_permission_list')} onBack={back}>
      <ScrollView contentContainerStyle={pageColumn}>
        <OrgPermissionListUserProfileComponent member={zelkUser} />
        <RolesHeading />
        {/* Until a new role has come, none is shown or opened as it was. */}
        {work.failedKeys.length ? (
          <TryAgain message={strings('not_loaded')} onPress={presenter.retryLoads} />
        ) : (
          !work.refreshing && rows.map((row) => <OrgPermissionListItemComponent key={row.name} app={row} onPress={() => goToSetPermission(row)} />)
        )}
      </ScrollView>
    </ScreenFrame>
  );
}
