/*
 * Shows users with a check mark and hands the marked ones back to the screen that opened it. The
 * presenter is created with the members already chosen and toggles marks on the rows of the paged
 * list. Nothing is reported until Save, so leaving another way keeps the former choice.
 */
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { AppText } from '@/component/text/AppText';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { fullNameOf } from '../data/peopleRecords';
import { type Candidate, MemberPickerPresenter } from './MemberPickerPresenter';

/** Picks a team's members. */
export default function ELeavesAddMemberScreen({ route }: ScreenProps<'ELeavesAddMemberScreen'>) {
  const { selectedUsers, updateSelectedUser } = route.params;
  const close = useCloseScreen();
  // The presenter needs the chosen members from the start, so it is built by a function here; it
  // makes no use of the view.
  const list = usePagedList({ create: (_view: object) => new MemberPickerPresenter(selectedUsers) }, {});
  const { presenter } = list;

  // Before the first answer there are no rows to compare, so the missing answer is passed instead.
  useEdited(list.answer && list.rows);

  const save = () => {
    // Strips the marks and passes plain members. The caller gets the full new choice, not the
    // difference, and gets it before the screen closes.
    updateSelectedUser(list.rows.filter(({ selected }) => selected).map(({ member }) => member));
    close();
  };

  const drawRow = ({ member, selected }: Candidate) => (
    <ListRow role="checkbox" aria-checked={selected} onPress={() => presenter.toggle(member)} testID={`users_${member.userId}`}>
      <ChoiceMark shape="circle" chosen={selected} />
      <AppText kind="choice" style={{ flex: 1 }}>
        {fullNameOf(member)}
      </AppText>
    </ListRow>
  );

  return (
    // Saving before the users are there would leave the team without members.
    <ScreenFrame title={strings('add_member')} rightButtonTextName={list.answer && strings('save')} onRightButtonClick={save}>
      <RecordList list={list} keyOf={({ member }) => member.userId} row={drawRow} testID="users" />
    </ScreenFrame>
  );
}
