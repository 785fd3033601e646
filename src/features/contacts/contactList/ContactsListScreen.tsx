/*
 * Shows the contacts page by page, with a search, and leads to the form for adding or changing
 * one. `usePagedList` holds the pages and the search text. The list reloads on the
 * 'RefreshContacts' event rather than through a callback from the form, and the rights of the user
 * decide whether the add button is shown and whether rows can be pressed.
 */
import { useEffect } from 'react';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { addButtonIconName } from '@/component/styles/baseStyles';
import { on } from '@/core/events';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { ContactRow } from './ContactRow';
import { ContactsPresenter } from './ContactsPresenter';

const { CREATE, EDIT } = PERMISSIONS_BY_MODULE.CONTACTS;

export function ContactsListScreen({ navigation }: ScreenProps<'ContactsListScreen'>) {
  const list = usePagedList(ContactsPresenter, { search: '' });
  const { reload, isEmpty } = list;
  // Returning `remove` ends the subscription when the screen goes or `reload` changes, so one
  // event doesn't reload the list several times.
  useEffect(() => on('RefreshContacts', reload).remove, [reload]);

  // The event reloads the list. `onUpdate` is there because the form counts a save as a creation by it.
  const add = () => navigation.navigate('ContactFormScreen', { onUpdate() {} });
  const [mayCreate, mayEdit] = [useRight(CREATE), useRight(EDIT)];
  // Without the right to edit this is undefined, so the rows get no `onPress` and only tell.
  const edit = mayEdit ? (contactCode: string) => navigation.navigate('ContactFormScreen', { contactCode }) : undefined;

  // With no contacts at all, the add button and the search field give way to the empty view, which
  // has a button of its own.
  return (
    <ScreenFrame title={strings('contacts_title')} rightButtonIconName={!isEmpty && mayCreate ? addButtonIconName : undefined} onRightButtonClick={add}>
      <RecordList
        list={list}
        keyOf={({ code }) => code}
        row={(contact) => <ContactRow contact={contact} onPress={edit && (() => edit(contact.code))} />}
        searchable={!isEmpty && { placeholder: strings('search') }}
        empty={
          <NoDataView
            mainMessage={strings('first Contact')}
            paraMessage={strings('contactParaMessage')}
            buttonMessage={strings('createNewContactButton')}
            callbackNoDataAction={add}
          />
        }
        testID="contactList"
      />
    </ScreenFrame>
  );
}
