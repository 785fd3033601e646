/*
 * Shows a firm's team or clients, either to work on or, with isSearch, to pick from. The selection
 * is state here: toggles and loaded pages change it, and it decides which chips are offered. After
 * a change afterChange empties the selection and sets `changed`, whose effect has the list
 * renewed. A picker opens no forms; its done button hands the selection to onSearchSelect and
 * closes.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { showMessage } from '@/core/errors/showErrors';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings, type TextKey } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import { type BookKeeperRecord, isActive } from '../data/bookKeeperRecords';
import { ActionChips } from './ActionChips';
import { BookKeeperListPresenter } from './BookKeeperListPresenter';
import { BookKeeperRow } from './BookKeeperRow';
import { type Action, actionsFor, BookKeeperListSelectType, isAmong, selectTypeOf, toggled, withLoaded } from './selection';

const { OWNER, INACTIVE, TEAM_SEARCH, CLIENT_SEARCH } = BookKeeperListSelectType;

/**
 * ACTIVE and INACTIVE are named like the values of Status, so that kind[status] finds the message
 * for a change.
 */
const kinds = {
  TEAM: { title: 'team', form: 'AddTeamScreen', picker: TEAM_SEARCH, ACTIVE: 'teammate_activate_success', INACTIVE: 'teammate_deactivate_success' },
  CLIENT: { title: 'client', form: 'AddClientScreen', picker: CLIENT_SEARCH, ACTIVE: 'client_activate_success', INACTIVE: 'client_deactivate_success' },
} as const;

/**
 * The type lets through just the keys with these endings, so another kind of text doesn't compile.
 */
const tell = (message: TextKey & `${string}_${'success' | 'sent' | 'error_msg'}`, onOk?: () => void) => showMessage(strings(message), onOk);
const refuse = () => tell('client_access_error_msg');

/** A firm's team or its clients; for the two forms also the picker of either. */
export function BookKeeperListScreen({ navigation, route: { params } }: ScreenProps<'BookKeeperListScreen'>) {
  const { listType, isSearch = false, initialSelectedItems, onSearchSelect, bookKeeperCallback, onAccessChanged } = params;
  const kind = kinds[listType];
  const close = useCloseScreen();
  const [selected, setSelected] = useState(initialSelectedItems ?? []);
  // Starts as allowed, so the client list isn't blocked while getTeamDetail is on its way; its
  // answer or failure then decides.
  const [mayManageClients, showMayManageClients] = useState(true);
  /** What was changed last; nobody after an addition. */
  const [changed, setChanged] = useState<BookKeeperRecord[]>();
  // The default is a new empty array and not undefined, since the effect below skips undefined.
  // This way an addition or a sent invite renews the list as well.
  const afterChange = (records: BookKeeperRecord[] = []) => {
    setSelected([]);
    setChanged(records);
  };

  const list = usePagedList(
    BookKeeperListPresenter,
    { type: listType, search: '' },
    {
      showMayManageClients,
      // Works on the latest selection, as a page may arrive after further toggles. The flag is
      // true just for the first page of a picker.
      onPageLoaded: (page, isFirst) => setSelected((latest) => withLoaded(latest, page, isFirst && isSearch)),
      onStatusChanged(status) {
        // The selection is emptied in the message's follow-up, while the opener hears of the
        // change at once.
        tell(kind[status], () => afterChange(selected));
        onAccessChanged?.();
      },
      onInvitesSent() {
        afterChange();
        tell('invite_sent');
      },
    },
  );
  const { presenter, next, renew } = list;
  useEffect(() => presenter.getTeamDetail(), [presenter]);
  useEffect(() => void (changed && renew((record) => isAmong(changed, record))), [changed, renew]);

  // Inactive clients can't be picked, so the client picker leaves them out.
  const rows = isSearch && listType === 'CLIENT' ? list.rows.filter(isActive) : list.rows;
  // Without a row the list has no end to reach, and what is looked for may stand on a later page.
  const looksFurther = !rows.length && !list.waiting && !list.failed && list.answer?.last === false;
  // If the first page of the client picker holds inactive clients alone, the second is asked for,
  // and so on until a row shows, a request fails or the last page is in.
  useEffect(() => void (looksFurther && next()), [looksFurther, next]);

  // The permission concerns clients; the team list doesn't depend on it.
  const mayChange = listType === 'TEAM' || mayManageClients;
  const selectType = isSearch ? kind.picker : selectTypeOf(selected);
  const toggle = (record: BookKeeperRecord) => mayChange && setSelected((latest) => toggled(latest, record, isSearch));

  const openForm = (user?: BookKeeperRecord) => {
    // Without a record this is an addition. A default user's record is refused with the same
    // message as a missing permission.
    if (!mayChange || user?.isDefaultUser) return refuse();
    const callback = () => {
      afterChange(user && [user]);
      onAccessChanged?.();
    };
    navigation.navigate(kind.form, { user, callback });
  };
  // Outside the picker a press does nothing while the selection is of the owner or inactive type.
  const press = (record: BookKeeperRecord) => {
    if (isSearch) toggle(record);
    else if (selectType !== OWNER && selectType !== INACTIVE) openForm(record);
  };

  // Once ownership has been transferred this list closes too, after its opener has been told.
  const afterTransfer = () => {
    bookKeeperCallback?.();
    close();
  };
  // Invites go to all selected records, while a status change and a transfer look at the first
  // one. A transfer goes on only if that record has the address of the signed-in user, and is
  // refused otherwise.
  const act = (action: Action) => {
    const [record] = selected;
    if (!record) return;
    if (action === 'resend_invite') void presenter.resendInvites(selected);
    else if (action !== 'transfer_owner') void presenter.updateStatus(record, action === 'activate' ? 'ACTIVE' : 'INACTIVE');
    else if (TokenManager.shared().getZelkUser()?.email === record.email) navigation.navigate('TransferOwnerScreen', { callback: afterTransfer });
    else refuse();
  };

  const handBack = () => {
    onSearchSelect?.(selected);
    close();
  };

  return (
    <ScreenFrame
      title={strings(kind.title)}
      work={list.work}
      rightButtonIconName={isSearch ? 'done' : 'add'}
      onRightButtonClick={isSearch ? handBack : () => openForm()}
    >
      <ActionChips actions={mayChange ? actionsFor(selectType, selected.length) : []} onPress={act} />
      <RecordList
        list={{ ...list, rows }}
        keyOf={({ id }) => id}
        row={(record) => <BookKeeperRow type={listType} record={record} selected={isAmong(selected, record)} onPress={press} onToggle={toggle} />}
        searchable={list.waiting !== 'first' && { placeholder: strings('type_here') }}
        empty={<EmptyView icon="users" message={strings('label_no_data_to_show')} />}
        notFound={<View />}
      />
    </ScreenFrame>
  );
}
