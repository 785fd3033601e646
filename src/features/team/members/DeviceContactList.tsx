/*
 * Draws a scrolling list of people and reports a tap on a row to the caller. What else a row
 * offers is decided row by row by the caller's `actionResolver`: a link to invite, a plain text, a
 * mark on the picture, or nothing. The list keeps no state; its handlers pass through it to the
 * rows, which call them with their own person.
 */
import { FlatList, RefreshControl, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ListRow } from '@/component/list/ListRow';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { type ValueOf, ViewState } from '@/core/constants/AppModules';
import type { DeviceContact } from '@/core/format/deviceContacts';
import { getResolvedName } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { type ActionResolver, DeviceContactListItemAction } from '../data/DeviceContactListItemAction';

const { INVITE, SELECT, VIEW_ONLY } = DeviceContactListItemAction;

interface RowHandlers {
  onListItemClick(row: DeviceContact): void;
  onListActionClick?(action: ValueOf<typeof DeviceContactListItemAction>, row: DeviceContact): void;
  actionResolver?: ActionResolver;
}

interface DeviceContactListProps extends RowHandlers {
  contactList: DeviceContact[];
  itemContainerStyle?: StyleProp<ViewStyle>;
  viewState?: ValueOf<typeof ViewState>;
  onRefresh?(): void;
  disableRefreshControl?: boolean;
}

/**
 * Props that aren't named here land in `handlers` and are spread on each row, so a new prop meant
 * for the list alone has to be named too. The refresh spinner follows `viewState`: a caller whose
 * `onRefresh` doesn't lead to `Loading` sees it snap back.
 */
export function DeviceContactList({ contactList, itemContainerStyle, viewState, onRefresh, disableRefreshControl, ...handlers }: DeviceContactListProps) {
  return (
    <FlatList
      data={contactList}
      renderItem={({ item }) => <DeviceContactListItem {...handlers} data={item} containerStyle={itemContainerStyle} />}
      refreshControl={disableRefreshControl ? undefined : <RefreshControl refreshing={viewState === ViewState.Loading} onRefresh={onRefresh} />}
      initialNumToRender={12}
      windowSize={2}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={pageColumn}
      testID="contacts"
    />
  );
}

/**
 * The line under the name is the phone or, if that is empty or missing, the first email.
 */
function DeviceContactListItem(props: RowHandlers & { data: DeviceContact; containerStyle?: StyleProp<ViewStyle> }) {
  const { data: row, onListItemClick, onListActionClick, actionResolver, containerStyle } = props;
  // Without a resolver both are undefined, and the row is a bare one that can still be tapped.
  // `actionState` is read in two ways: for SELECT it counts as true or false and marks the
  // picture, for VIEW_ONLY it is itself the text at the end of the row.
  const { actionType, actionState } = actionResolver?.getActions(row) ?? {};
  const name = getResolvedName(row);
  return (
    <ListRow onPress={() => onListItemClick(row)} style={containerStyle} testID={`contacts_${row.user?.id}`}>
      <ContactAvatarView name={name} userId={row.user?.id} selected={actionType === SELECT && !!actionState} />
      <View style={styles.texts}>
        <AppText kind="choice">{name}</AppText>
        <AppText kind="detail" tone="secondary" numberOfLines={1}>
          {row.phone || row.emails?.[0]}
        </AppText>
      </View>
      {actionType === INVITE && (
        <Touchable hitSlop={12} onPress={() => onListActionClick?.(INVITE, row)}>
          <AppText kind="label" tone="link">
            {strings('Invite')}
          </AppText>
        </Touchable>
      )}
      {actionType === VIEW_ONLY && (
        <AppText kind="detail" tone="secondary">
          {actionState}
        </AppText>
      )}
    </ListRow>
  );
}

const { border } = dimension;

const styles = StyleSheet.create({
  list: { flex: 1, borderTopLeftRadius: border.large, borderTopRightRadius: border.large },
  texts: { flex: 1 },
});
