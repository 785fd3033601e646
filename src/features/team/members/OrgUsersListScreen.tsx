/*
 * Shows a list of people to tick, with the chosen ones in a strip above it, and hands the result
 * to the opener's callback. The route's parameters fill the presenter once it is opened; from then
 * on taps go to the presenter and its store draws the screen anew. Undefined rows give the loader,
 * an empty list one of two empty views, and other lists the strip and the rows. The "done" button
 * reports the choice and closes the screen.
 */
import { useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { NoDataView } from '@/component/feedback/NoDataView';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import type { DeviceContact } from '@/core/format/deviceContacts';
import { getInitials, getResolvedName } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { DeviceContactList } from './DeviceContactList';
import { OrgUsersListPresenter } from './OrgUsersListPresenter';

/** Chooses members among the phone's contacts, or admins among the organisation's people. It saves nothing. */
export default function OrgUsersListScreen({ route: { params } }: ScreenProps<'OrgMemberListScreen'>) {
  const close = useCloseScreen();
  const title = params?.title ?? strings('add_members');
  // The title alone decides the mode, so an opener that wants admins has to pass exactly this
  // localised text. Without a title the screen chooses members.
  const forAdmins = title === strings('add_admins');
  const offered = params?.contacts ?? [];
  const [presenter] = usePresenter(OrgUsersListPresenter, {}, (opened) => {
    opened.setUpGroupMember(params?.contactSelected ?? []);
    // People given by the opener are there at once, whereas the phone's contacts must first be
    // read and matched. For the same reason the list can be refreshed only when members are
    // chosen.
    if (forAdmins) opened.setUpContacts(offered);
    else opened.loadContacts();
  });
  const { rows, chosen } = useStore(presenter.people);

  // While the rows are loading this is undefined, so the choice counts for the hook only from the
  // moment the user can change it.
  useEdited(rows && chosen);

  const done = () => {
    // Choosing admins splits those offered in two: with 1, 2 and 3 offered and 2 ticked, 2 is
    // reported as admin and 1 and 3 as members. That is how an admin whose tick is taken away
    // becomes a member. When members are chosen, the choice itself is reported and the list of
    // admins is empty.
    const memberSelected = forAdmins ? offered.filter((row) => !presenter.isChosen(row)) : chosen;
    params?.onSelectedContact?.({ type: title, adminSelected: forAdmins ? chosen : [], memberSelected });
    close();
  };

  return (
    <ScreenFrame title={title} rightButtonIconName="done" onRightButtonClick={done}>
      {!rows ? (
        <InScreenLoader />
      ) : rows.length ? (
        <>
          {chosen.length > 0 && <ChosenStrip chosen={chosen} onRemove={presenter.removeMember} />}
          <DeviceContactList
            contactList={rows}
            onListItemClick={presenter.onUserListClick}
            onListActionClick={presenter.handleItemAction}
            onRefresh={presenter.loadContacts}
            disableRefreshControl={forAdmins}
          />
        </>
      ) : forAdmins ? (
        <EmptyView message={strings('no_members_available')} />
      ) : (
        <NoDataView
          mainMessage={strings('No Contact Found')}
          paraMessage={strings('create_first_contact_for_admin_or_member')}
          buttonMessage={strings('createNewContactButton')}
          callbackNoDataAction={presenter.createContact}
        />
      )}
    </ScreenFrame>
  );
}

function ChosenStrip({ chosen, onRemove }: { chosen: DeviceContact[]; onRemove(row: DeviceContact): void }) {
  // The strip is all that shows a choice, so it follows whoever is added at its end.
  const strip = useRef<FlatList<DeviceContact>>(null);
  // The number of people at the last change of size, by which an arrival is told from a removal.
  // It is a ref because a new value needs no new drawing.
  const count = useRef(chosen.length);
  // Runs when the content has changed its size, so the newcomer already takes up room that can be
  // scrolled to. From 3 to 4 people it scrolls to 4 steps; from 4 to 3 it only notes the count,
  // and the strip stays where the user was removing people.
  const follow = () => {
    if (chosen.length > count.current) strip.current?.scrollToOffset({ offset: chosen.length * step });
    count.current = chosen.length;
  };
  return (
    <View>
      <FlatList
        ref={strip}
        horizontal
        data={chosen}
        keyExtractor={({ user }) => String(user?.id)}
        getItemLayout={(_, index) => ({ index, length: step, offset: dimension.horizontalDefault + index * step })}
        onContentSizeChange={follow}
        windowSize={2}
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.people}
        renderItem={({ item: row }) => (
          <View style={styles.person} testID={`chosen_${row.user?.id}`}>
            <ContactAvatarView
              name={getResolvedName(row)}
              userId={row.user?.id}
              selected
              selectionIcon="close"
              selectionIconColor={ApplicationTheme.error}
              selectionBgBorderColor={ApplicationTheme.error}
              selectionClick={() => onRemove(row)}
              badgeTestID="close"
            />
            <AppText kind="detail">{getInitials(getResolvedName(row))}</AppText>
          </View>
        )}
      />
      <AppDivider />
    </View>
  );
}

/**
 * The width of one person plus the margin at their right. `getItemLayout` computes positions from
 * it without measuring, so it has to change together with `styles.person`, or scrolling would miss
 * its place.
 */
const step = dimension.avatar + dimension.verticalDefault;

const styles = StyleSheet.create({
  strip: { ...pageColumn, minHeight: 70, marginTop: dimension.verticalDefault },
  people: { paddingHorizontal: dimension.horizontalDefault },
  person: { width: dimension.avatar, marginRight: dimension.verticalDefault, alignItems: 'center', gap: 2 },
});
