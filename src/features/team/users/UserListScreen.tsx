/*
 * Lists the users page by page, each with avatar, name, status and a line of contact. The right to
 * change roles decides whether the add button and the taps on rows exist. Both lead to the same
 * form, without a user for a new one and with the row's user for an edit, and both pass `callback`
 * so that the list is loaded again after a save or a deletion.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { getZelkUserResolvedName } from '@/core/format/text';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { mayChange } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { dimension } from '@/core/theme/ThemeConstants';
import type { ManagedUser } from '../data/records';
import { UsersListScreenPresenter } from './UsersListScreenPresenter';

/** The users of the organisation. Those who may manage them open the form from here. */
export default function UserListScreen({ navigation }: ScreenProps<'UserListScreen'>) {
  const list = usePagedList(UsersListScreenPresenter, {});
  // Without this right the list can still be read: the add button gets no icon and the rows get no
  // handler.
  const mayManage = useRight(() => mayChange('roles'));
  // The rows from before a save must not be opened again: the form would send their old roles.
  const callback = list.reloadCovered;

  return (
    <ScreenFrame
      title={strings('User Management')}
      rightButtonIconName={mayManage ? 'add' : undefined}
      onRightButtonClick={() => navigation.push('AddUserComponent', { callback })}
    >
      <RecordList
        list={list}
        keyOf={({ id }) => id}
        row={(user) => <UserItem user={user} onUserItemClick={mayManage ? () => navigation.push('AddUserComponent', { user, callback }) : undefined} />}
        testID="users"
      />
    </ScreenFrame>
  );
}

function UserItem({ user, onUserItemClick }: { user: ManagedUser; onUserItemClick?(): void }) {
  const { width } = useWindowDimensions();
  // Any status other than `active`, a missing one included, is shown as inactive.
  const isActive = user.status === 'active';
  return (
    <ListRow onPress={onUserItemClick} testID={`users_${user.id}`}>
      <ContactAvatarView userId={user.id} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <AppText kind="record" numberOfLines={1} style={[styles.name, { maxWidth: width / 1.7 }]}>
            {getZelkUserResolvedName(user)}
          </AppText>
          <Chip text={strings(isActive ? 'active' : 'inactive')} colour={isActive ? 'blue' : 'red'} />
        </View>
        <AppText kind="detail" tone="secondary" numberOfLines={1}>
          {user.email || user.contact}
        </AppText>
      </View>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: dimension.horizontalSmall },
  name: { flexShrink: 1 },
});
