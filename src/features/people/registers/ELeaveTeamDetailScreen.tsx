/*
 * Edits a team's name, its members and the role of each member, and saves them together. The form
 * holds the name and the member list, and adding, removing and giving a role all work by replacing
 * that list, so nothing reaches the presenter before Save. Members are picked on another screen,
 * which writes its choice straight into the form. Roles are chosen in a sheet that is open as long
 * as a member is held in `asked`.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { WideButton } from '@/component/button/WideButton';
import { TextInputView } from '@/component/form/TextInputView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { nameOfRole, RL_PEOPLE_MANAGER, RL_PEOPLE_USER } from '@/core/permissions/roles';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { PeopleTeamMember } from '@/core/session/records';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { fullNameOf } from '../data/peopleRecords';
import { TeamDetailPresenter } from './TeamDetailPresenter';

/**
 * The roles offered in the sheet, in the order shown.
 */
const roles = [RL_PEOPLE_USER, RL_PEOPLE_MANAGER];

/** A team's name and its members. Its managers decide on the others' leave. */
export default function ELeaveTeamDetailScreen({ navigation, route }: ScreenProps<'ELeaveTeamDetailScreen'>) {
  // Without `teamDetail` the form starts with an empty name and no members.
  const { teamDetail, refreshList } = route.params;
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(TeamDetailPresenter, { close });
  /** The member whose role is being chosen. */
  const [asked, askRole] = useState<PeopleTeamMember>();
  // Faults are shown in an alert, not beside the fields, as the member list has no input of its
  // own to show one at.
  const form = useForm({
    start: { name: teamDetail?.name ?? '', members: teamDetail?.members ?? [] },
    checks: {
      name: (name) => !name && strings('please_input_team_name'),
      // One member gives 1 < 2 and stops the save; two pass. The rule applies at saving, so the
      // list may be shorter in the meantime.
      members: (chosen) => chosen.length < 2 && strings('please_add_atleast_two_member'),
    },
    faults: 'alert',
    alertTitle: strings('alert'),
    // The form's values and the team as it was opened both go to the presenter, which also gets
    // the callback for the list.
    send: (team) => presenter.save(team, teamDetail, refreshList),
  });
  const { members } = form.values;

  // The picker starts from the members held now, unsaved changes included. Its result goes to the
  // field's `onChange`, so it replaces the whole list and isn't merged into it.
  const pickMembers = useSingleTap(() =>
    navigation.push('ELeavesAddMemberScreen', { selectedUsers: members, updateSelectedUser: form.field('members').onChange }),
  );
  // Compares objects, not ids, so it must be given a member taken from the current list, as the
  // rows do. The list is read from the values held at the time of the change.
  const remove = (member: PeopleTeamMember) => form.change((held) => ({ members: held.members.filter((other) => other !== member) }));
  const giveRole = (role: string) => {
    // Closes the sheet. `asked` keeps its value for the rest of this call, since a state change
    // shows just in the next render, so the comparison below still finds the member.
    askRole(undefined);
    // The new role replaces whatever roles the member had: a user made manager ends with the
    // manager role alone. The member is copied rather than altered, and the others stay the same
    // objects.
    form.change({ members: members.map((member) => (member === asked ? { ...member, roles: [role] } : member)) });
  };

  // The sheet marks the member's first role, the same one that the row shows. Closing it without a
  // choice clears `asked` and leaves the roles alone.
  return (
    <ScreenFrame title={strings('team')} work={work} rightButtonTextName={strings('save')} onRightButtonClick={form.submit}>
      <FlatList
        ListHeaderComponent={
          <View style={styles.head}>
            <TextInputView {...form.field('name')} placeholder={strings('team_name')} autoCapitalize="words" isSingleLine testID="Name" />
            <WideButton text={strings('add_member')} icon="group-add" onPress={() => pickMembers()} testID="addMemberAction" />
          </View>
        }
        data={members}
        keyExtractor={({ userId }) => String(userId)}
        renderItem={({ item }) => <MemberRow member={item} onRole={() => askRole(item)} onRemove={() => remove(item)} />}
        initialNumToRender={20}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
      />
      <BottomActionView
        visibility={!!asked}
        title={strings('actions')}
        dataSource={roles.map((role) => ({ name: nameOfRole(role), role, isSelected: role === asked?.roles?.[0] }))}
        onItemClicked={({ role }) => giveRole(role)}
        onPickerClosed={() => askRole(undefined)}
      />
    </ScreenFrame>
  );
}

/**
 * Keeps two separate touch areas in one row: the name and role open the role sheet, and the icon
 * removes the member at once, without a question. The name is part of the delete label so that the
 * buttons of different rows can be told apart when read aloud.
 */
function MemberRow({ member, onRole, onRemove }: { member: PeopleTeamMember; onRole(): void; onRemove(): void }) {
  const name = fullNameOf(member);
  return (
    <ListRow style={styles.row} testID={`members_${member.userId}`}>
      <Touchable onPress={onRole} style={styles.member} testID={`memberRole_${member.userId}`}>
        <AppText kind="record" numberOfLines={2} style={styles.name}>
          {name}
        </AppText>
        <AppText kind="detail" tone="secondary">
          {nameOfRole(member.roles?.[0] ?? '')}
        </AppText>
        <Icon name="expand-more" />
      </Touchable>
      <IconButton name="delete" color={colors.red} label={`${strings('delete')}: ${name}`} onPress={onRemove} />
    </ListRow>
  );
}

/**
 * `row` has no vertical padding of its own; the minimum height of `member` gives the row its
 * height, and all of it can be tapped.
 */
const styles = StyleSheet.create({
  page: pageColumn,
  head: { gap: dimension.verticalLarge, paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalDefault },
  row: { gap: dimension.horizontalSmall, paddingVertical: 0, paddingRight: dimension.horizontalSmall },
  member: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 56 },
  name: { flex: 1 },
});
