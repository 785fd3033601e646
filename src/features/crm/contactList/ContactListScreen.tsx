/*
 * Shows the contacts as a list that can be searched, narrowed to one type, and used to open, edit,
 * copy, delete or add a contact. The list and its question live in the presenter; the screen
 * itself only remembers whether the search field and the type picker are open. Screens opened from
 * here get a callback to report a change: for a contact that has a row it renews that row, for a
 * new one or a copy it reloads the list.
 */
import { useEffect, useState } from 'react';
import { Animated, Keyboard, StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListSearchField, type SearchedList } from '@/component/list/ListSearchField';
import { ContactFilterListSelection, FilterSelectionMode } from '@/component/picker/ContactFilterListSelection';
import { pageColumn } from '@/component/styles/baseStyles';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { type ContactClickListener, ContactList, SelectionMode } from '../contacts/ContactList';
import type { CrmContact } from '../data/CrmContact';
import { useLeave } from '../details/useLeave';
import { ContactListPresenter } from './ContactListPresenter';

/**
 * Undefined stands for both types and gets the title "All".
 */
const contactTypes = [undefined, 'person', 'organization'] as const;

/**
 * Without its own id the form saves the contact as a new one. A nested `organization` keeps its
 * id, so the copy of a person stays linked to the same organisation.
 */
const withoutIds = ({ id: _own, organization_id: _linked, ...contact }: CrmContact): CrmContact => contact;

/** The CRM's persons and organisations. */
export function ContactListScreen({ navigation, route }: ScreenProps<'ContactListScreen'>) {
  // The opener is told true on leaving, whether or not anything was changed here.
  const leave = useLeave(() => route.params?.onDealUpdate?.(true));
  const list = usePagedList(ContactListPresenter, { search: '' });
  const { presenter, ask, reloadCovered, typed } = list;
  const [searching, setSearching] = useState(false);
  const [picking, setPicking] = useState(false);

  const refreshContacts = (changed: boolean) => {
    if (changed) reloadCovered();
  };
  // Binds the callback to the contact whose screen is opened. Its row is replaced in place, or
  // removed if the contact no longer exists.
  const renewing =
    ({ id }: CrmContact) =>
    (changed: boolean) => {
      if (changed && id) void presenter.renewContact(id);
    };
  // Folding the search away also ends it, or the rows would stay filtered with no field to show
  // why. If nothing was typed, there is nothing to ask again.
  const toggleSearch = () => {
    if (searching && typed.get().text) ask({ search: '' });
    setSearching(!searching);
  };
  // The keyboard may still be up from the search field, so it goes before the picker opens.
  const pickType = () => {
    Keyboard.dismiss();
    setPicking(true);
  };
  const clickListener: ContactClickListener = {
    onContactItemClick: (contactDetails) => navigation.navigate('ContactDetailsScreen', { contactDetails, refreshContacts: renewing(contactDetails) }),
    onEditClick: (contactDetails) =>
      navigation.navigate('CreateContactScreen', { isTypeCopy: false, contactDetails, refreshContacts: renewing(contactDetails) }),
    onCopyClick(copy) {
      // The persons lose their ids too, so the form sends a name instead of person_ids. With the
      // ids, the server would move these persons from the first organisation to the copy.
      const contactDetails = { ...withoutIds(copy), persons: copy.persons?.map(withoutIds) };
      navigation.navigate('CreateContactScreen', { isTypeCopy: true, contactDetails, refreshContacts });
    },
    // A contact without an id is unknown to the server, so even a yes deletes nothing.
    onDeleteClick: ({ id }) => askToConfirm({ title: strings('alert'), message: strings('delete_contact'), onYes: () => id && presenter.deleteContact(id) }),
  };

  return (
    <ScreenFrame
      title={strings('Contacts')}
      onBack={leave}
      work={list.work}
      rightButtonIconName="add"
      onRightButtonClick={() => navigation.navigate('CreateContactScreen', { refreshContacts })}
      rightButton2IconName="filter-list"
      onRightButton2Click={pickType}
      rightButton3IconName="search"
      onRightButton3Click={toggleSearch}
    >
      {searching && <UnfoldingSearch list={list} />}
      <ContactList
        list={list}
        contacts={list.rows}
        selectionMode={SelectionMode.Expandable}
        clickListener={clickListener}
        empty={<EmptyView icon="users" message={strings('contacts_list_empty')} />}
      />
      <ContactFilterListSelection
        visibility={picking}
        title={strings('select_contact_type')}
        selectionMode={FilterSelectionMode.Single}
        dataSource={contactTypes.map((type) => ({ type, title: strings(type ?? 'All'), iconName: 'All', isSelected: type === list.question.type }))}
        delegate={{
          // The test is for the row, not for its type, because the row for both types has an
          // undefined type. With nothing picked, the picker just closes.
          onDoneClicked([row]) {
            setPicking(false);
            if (row) presenter.chooseType(row.type);
          },
          onFilterPickerClosed: () => setPicking(false),
        }}
      />
    </ScreenFrame>
  );
}

function UnfoldingSearch({ list }: { list: SearchedList }) {
  // Held in state so that rendering again, as on each typed letter, doesn't start the unfolding
  // anew. Each opening mounts the component afresh and begins at 0.
  const [height] = useState(() => new Animated.Value(0));
  // The native driver can't animate a height, so this runs in JavaScript. The clamping stops the
  // spring at 56 instead of letting it swing past.
  useEffect(() => Animated.spring(height, { toValue: 56, overshootClamping: true, speed: 30, useNativeDriver: false }).start(), [height]);
  return (
    <Animated.View style={[styles.search, { height }]}>
      <ListSearchField list={list} placeholder={strings('search_title')} autoFocus style={styles.searchField} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  search: { ...pageColumn, overflow: 'hidden', paddingHorizontal: dimension.verticalDefault },
  /** It fills the unfolded height, so that focus doesn't scroll it up under the title bar. */
  searchField: { marginVertical: 6, backgroundColor: colors.background },
});
