/*
 * Draws the access list of a person's form: a row that adds, then a row for each record with its
 * name, address and delete button. It holds no state; taps go up through the two callbacks, and
 * the list changes when the owner passes a new itemData. AddRow knows nothing of records and can
 * be used by itself.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import type { BookKeeperListType, BookKeeperRecord } from '../data/bookKeeperRecords';

interface SelectedUserViewProps {
  /**
   * The kind of the records listed, not of the form: a client's form passes 'TEAM' here.
   */
  type: BookKeeperListType;
  /**
   * While it is undefined the add row stands alone, just as with an empty list.
   */
  itemData?: BookKeeperRecord[];
  onAddTeamClicked(): void;
  onDeleteItemClicked(entry: BookKeeperRecord): void;
}

/** Who serves a client, or whom a team member serves. */
export function SelectedUserView({ type, itemData, onAddTeamClicked, onDeleteItemClicked }: SelectedUserViewProps) {
  return (
    <>
      <AddRow text={strings(type === 'TEAM' ? 'team_access' : 'client_access')} onPress={onAddTeamClicked} testID="addAccess" />
      {itemData?.map((item) => (
        <SelectedUserListItem key={item.id} item={item} onDeleteClickListener={onDeleteItemClicked} />
      ))}
    </>
  );
}

export function AddRow({ text, onPress, testID }: { text: string; onPress(): void; testID: string }) {
  return (
    <ListRow onPress={onPress} testID={testID}>
      <Icon name="add-circle-outline" color={ApplicationTheme.secondary} />
      <AppText kind="heading" tone="brand">
        {text}
      </AppText>
    </ListRow>
  );
}

/**
 * The delete callback gets the whole record, because the owner matches it by id or, where there is
 * none, by userId.
 */
function SelectedUserListItem({ item, onDeleteClickListener }: { item: BookKeeperRecord; onDeleteClickListener(entry: BookKeeperRecord): void }) {
  // A default user gets no delete button, so it can't be taken out from here.
  const { id, fullName, email, isDefaultUser } = item;
  return (
    <ListRow testID={`access_${id}`}>
      <View style={styles.texts}>
        <AppText kind="record" numberOfLines={2}>
          {fullName}
        </AppText>
        {!!email && (
          <AppText kind="detail" tone="secondary" numberOfLines={1}>
            {email}
          </AppText>
        )}
      </View>
      {!isDefaultUser && (
        <IconButton
          name="delete"
          color={ApplicationTheme.error}
          label={`${strings('delete')}: ${fullName}`}
          onPress={() => onDeleteClickListener(item)}
          style={styles.delete}
        />
      )}
    </ListRow>
  );
}

/**
 * The texts take all the width that the button leaves, which keeps the button at the row's end.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  delete: { marginRight: -10 },
});
