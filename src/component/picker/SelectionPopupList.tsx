/*
 * Shows named choices in a card over the screen and reports the one tapped. It keeps no state: the
 * owner supplies the rows and decides through `visibility` when the card goes. A tap on a row
 * calls only `onItemClicked`, so an owner that wants the card gone after a choice has to hide it
 * itself.
 */
import { FlatList, Platform, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScanAnimation } from '@/component/scanning/ScanAnimation';
import { Sheet } from '@/component/sheet/Sheet';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

export interface PopupRow {
  /**
   * Label, list key and test identifier in one, so it has to be unique within the list; React
   * would mix up rows with equal keys.
   */
  name: string;
  /**
   * Missing or empty, it leaves out the second line. The `!!` where it is drawn turns an empty
   * text into `false`, so no bare string lands in a `View`.
   */
  description?: string;
}

interface SelectionPopupListProps<Row extends PopupRow> {
  visibility: boolean;
  title: string;
  dataSource: readonly Row[];
  /**
   * Sets the texts further in and, on iOS alone, swaps the page animation for the barcode one.
   */
  isUniversalScanner?: boolean;
  onItemClicked(row: Row): void;
  /**
   * Called by the cross as well as by the sheet's own ways of closing.
   */
  onPickerClosed(): void;
  /**
   * Becomes part of the identifiers of title, cross and list; the rows use their names instead,
   * and the sheet has a fixed one.
   */
  testID?: string;
}

/** A card of choices in the middle of the screen, each with a description and an animation. */
export function SelectionPopupList<Row extends PopupRow>(props: SelectionPopupListProps<Row>) {
  const { visibility, title, dataSource, isUniversalScanner, onItemClicked, onPickerClosed, testID = '' } = props;
  return (
    <Sheet
      visibility={visibility}
      onClose={onPickerClosed}
      place="centre"
      closesOnCardTap
      label={title}
      style={styles.card}
      testID="pickerCloseClicked_SelectionPopup"
    >
      <View style={styles.header}>
        <AppText kind="heading" tone="inverse" style={styles.title} role="heading" testID={`SelectionPopupTitleText_${testID}`}>
          {title}
        </AppText>
        <IconButton
          set="material-community"
          name="close-circle"
          size={24}
          color={colors.grey6}
          label={strings('icon_close')}
          onPress={onPickerClosed}
          testID={`close_popup_${testID}`}
        />
      </View>
      <Line />
      <FlatList
        data={dataSource}
        keyExtractor={({ name }) => name}
        ItemSeparatorComponent={Line}
        style={styles.list}
        testID={`SelectionPopupList_${testID}`}
        renderItem={({ item }) => (
          <Touchable
            style={[styles.row, isUniversalScanner && styles.roomyRow]}
            onPress={() => onItemClicked(item)}
            testID={`SelectionItemAction_${item.name}`}
          >
            <View style={styles.animation}>
              <ScanAnimation of={isUniversalScanner && Platform.OS === 'ios' ? 'barcode' : 'page'} />
            </View>
            <View style={[styles.texts, isUniversalScanner && styles.roomyTexts]}>
              <AppText kind="message" tone="inverse">
                {item.name}
              </AppText>
              {!!item.description && (
                <AppText kind="caption" color={colors.grey3} style={styles.description}>
                  {item.description}
                </AppText>
              )}
            </View>
          </Touchable>
        )}
      />
    </Sheet>
  );
}

/**
 * `ItemSeparatorComponent` wants a component, not an element, so the colour is bound here. Being
 * outside the popup, it stays the same component on every render, and the separators aren't
 * mounted anew. The list draws it only between rows, which is why the header has one of its own.
 */
const Line = () => <AppDivider color={colors.grey2} />;

/**
 * The list may shrink but not grow: with few rows the card is just as high as they need, with many
 * it stops at 80% of the height and the rows scroll under a header that stays. The animation's box
 * has a fixed size on each platform, so texts line up from row to row.
 */
const styles = StyleSheet.create({
  card: { width: '80%', maxHeight: '80%', backgroundColor: colors.secondaryColor, borderRadius: dimension.border.normal },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingLeft: dimension.horizontalDefault, paddingRight: dimension.horizontalExtraSmall },
  title: { flex: 1 },
  list: { flexGrow: 0, flexShrink: 1 },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: dimension.verticalSmall, paddingHorizontal: dimension.horizontalSmall },
  roomyRow: { padding: dimension.verticalDefault },
  animation: { alignItems: 'center', justifyContent: 'center', ...(Platform.OS === 'ios' ? { width: 90, height: 70 } : { width: 78, height: 70 }) },
  texts: { flex: 1, paddingHorizontal: dimension.horizontalSmall },
  roomyTexts: { paddingHorizontal: dimension.horizontalDefault },
  description: { marginTop: dimension.verticalExtraSmall },
});
