/*
 * Shows named rows in a sheet and reports what is pressed on them, changing nothing itself. The
 * name and the two icons are separate targets side by side, so pressing an icon does not also
 * choose the row. None of the three row handlers is followed by `onPickerClosed` here; an owner
 * that wants the sheet gone after a choice has to change `visibility`.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { Sheet } from './Sheet';

export interface EditableRow {
  /**
   * Also part of the row's key and test IDs, and of what the icons are called for screen readers.
   */
  name: string;
  /** An action, such as adding one more: it stands in the middle and has no icons. */
  isField?: boolean;
  /**
   * Makes the name bold and gives it the error tone, though `isField` wins for the tone. The icons
   * stay unless `isField` is set too.
   */
  isCancel?: boolean;
}

/**
 * The handlers get the whole row as it stands in `dataSource`, with any keys that a screen has
 * added to its own Row type.
 */
interface BottomActionEditViewProps<Row> {
  visibility: boolean;
  title: string;
  dataSource: readonly Row[];
  onItemClicked(row: Row): void;
  onItemEditClicked(row: Row): void;
  onItemDeleteClicked(row: Row): void;
  /**
   * Called when the sheet itself asks to be closed, not after a choice.
   */
  onPickerClosed(): void;
  testID?: string;
}

/** A sheet of number formats, each of which can be chosen, edited or deleted. */
export function BottomActionEditView<Row extends EditableRow>(sheet: BottomActionEditViewProps<Row>) {
  const { visibility, title, dataSource, onItemClicked, onItemEditClicked, onItemDeleteClicked, onPickerClosed, testID } = sheet;
  // The touchable part takes the width that the icons leave; in a field row, which has none, it
  // spans the whole row, so its centred text is in the middle of the sheet.
  const row = (item: Row) => (
    <View style={styles.row}>
      <Touchable style={styles.choice} onPress={() => onItemClicked(item)} testID={`bottomActionsItemAction_${item.name}`}>
        <AppText
          kind="detail"
          tone={item.isField ? 'link' : item.isCancel ? 'error' : 'primary'}
          weight={item.isCancel ? 'bold' : undefined}
          style={item.isField && styles.centred}
        >
          {item.name}
        </AppText>
      </Touchable>
      {!item.isField && (
        <View style={styles.icons}>
          <IconButton
            name="edit"
            size={20}
            color={ApplicationTheme.highlighted}
            label={`${strings('icon_edit')} ${item.name}`}
            onPress={() => onItemEditClicked(item)}
            testID={`sequenceFormatEdit_${item.name}`}
          />
          <IconButton
            name="delete"
            size={20}
            color={ApplicationTheme.error}
            label={`${strings('icon_delete')} ${item.name}`}
            onPress={() => onItemDeleteClicked(item)}
            testID={`sequenceFormatDelete_${item.name}`}
          />
        </View>
      )}
    </View>
  );
  // The list's keys join place and name, so two formats of the same name can stand in one list: "0
  // INV" and "1 INV".
  return (
    <Sheet visibility={visibility} onClose={onPickerClosed} label={title} testID="pickerCloseClicked_BottomActionEditView" style={styles.card}>
      <AppText kind="label" role="heading" style={styles.title}>
        {title}
      </AppText>
      <AppDivider />
      <FlatList
        data={dataSource}
        keyExtractor={({ name }, place) => `${place} ${name}`}
        renderItem={({ item }) => row(item)}
        ItemSeparatorComponent={AppDivider}
        style={styles.list}
        contentContainerStyle={styles.rows}
        testID={testID}
      />
    </Sheet>
  );
}

/**
 * The list does not grow but may shrink: a few rows make a low card, and once the card reaches 60%
 * of its parent's height the list gives way and scrolls, while the title keeps its place.
 */
const styles = StyleSheet.create({
  card: { maxHeight: '60%' },
  title: { paddingVertical: dimension.verticalDefault, paddingHorizontal: dimension.horizontalDefault, textAlign: 'center' },
  list: { flexGrow: 0, flexShrink: 1 },
  rows: { paddingBottom: dimension.verticalSmall },
  row: { flexDirection: 'row', alignItems: 'center' },
  choice: { flex: 1, padding: dimension.horizontalDefault },
  icons: { flexDirection: 'row', marginRight: dimension.horizontalExtraSmall },
  centred: { textAlign: 'center' },
});
