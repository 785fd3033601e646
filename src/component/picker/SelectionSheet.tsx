/*
 * Draws a sheet with a title and a list of rows, from which the user picks one row or ticks
 * several. A tap goes through `choose`: in single mode it reports that row at once, in multiple
 * mode it turns the row's tick over and draws the list again, and the button in the header later
 * reports the ticked rows. The ticks live in the row objects the owner passed in, so the
 * component's own state is only a redraw counter. Closing is up to the owner as well, through
 * `visibility`: nothing here hides the sheet after `onDone`.
 */
import { type ReactNode, useState } from 'react';
import { FlatList, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { PillButton } from '@/component/button/PillButton';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { Sheet } from '@/component/sheet/Sheet';
import { labelLines } from '@/core/localisation/strings';
import { AppFonts, colors, dimension } from '@/core/theme/ThemeConstants';

/**
 * The object gives the values their names and the type of the same name is the union 0 | 1, so a
 * plain 0 or 1 fits wherever the type is asked for.
 */
export const FilterSelectionMode = { Single: 0, Multiple: 1 } as const;
export type FilterSelectionMode = (typeof FilterSelectionMode)[keyof typeof FilterSelectionMode];

/** Rows carry their own tick, and belong to the owner: what was ticked stays so when the sheet closes without its button. */
export interface SelectableRow {
  isSelected?: boolean;
}

/** What the two lists of filters have in common, with what differs as properties. */
interface SelectionSheetProps<Row extends SelectableRow> {
  visibility: boolean;
  title: string;
  titleStyle: TextStyle;
  actionText?: string;
  rows: Row[];
  /**
   * Besides being the label, this text is part of the list key. The row's place is put before it,
   * so two rows labelled North still get the different keys `0 North` and `1 North`.
   */
  text(row: Row): string;
  textStyle: TextStyle;
  icon?(row: Row): ReactNode;
  checkBox: { size: number; ticked: string; unticked: string };
  selectionMode: FilterSelectionMode;
  /** Shown in place of the rows when there are none. */
  empty?: ReactNode;
  /**
   * The height of header and list together; the content may shrink below it when the sheet offers
   * less room.
   */
  height: number;
  showsScrollIndicator?: boolean;
  /**
   * Receives the owner's own row objects, not copies. In multiple mode they come in the order of
   * `rows`, not of the taps, and the array is empty when nothing is ticked.
   */
  onDone(rows: Row[]): void;
  onClose(): void;
  testIDs: Record<'layer' | 'title' | 'action' | 'list', string> & {
    actionText?: string;
    row(row: Row, place: number): Record<'touchable' | 'checkBox' | 'text', string> & { icon?: string };
  };
}

export function SelectionSheet<Row extends SelectableRow>(props: SelectionSheetProps<Row>) {
  const {
    visibility,
    title,
    titleStyle,
    actionText,
    rows,
    text,
    textStyle,
    icon,
    checkBox,
    selectionMode,
    empty,
    height,
    showsScrollIndicator,
    onDone,
    onClose,
    testIDs,
  } = props;
  // Only the change of this number matters. `flip` edits a row in place, so `rows` stays the same
  // array and the list would see no reason to draw again; passing the counter as `extraData` gives
  // it one.
  const [redrawn, redraw] = useState(0);
  const several = selectionMode === FilterSelectionMode.Multiple;

  const choose = (row: Row) => {
    // Returning before `flip` keeps single mode from touching the ticks, so the rows go back to
    // the owner as they came.
    if (!several) return onDone([row]);
    flip(row);
    redraw(redrawn + 1);
  };

  return (
    <Sheet visibility={visibility} onClose={onClose} closesOnCardTap dimmed="rgba(0,0,0,0.2)" label={title} style={styles.card} testID={testIDs.layer}>
      <View style={[styles.content, { height }]}>
        <View style={styles.header}>
          <Text style={[styles.title, titleStyle]} numberOfLines={labelLines()} role="heading" testID={testIDs.title}>
            {title}
          </Text>
          {several && (
            <PillButton
              text={actionText}
              onPress={() => onDone(rows.filter(({ isSelected }) => isSelected))}
              testID={testIDs.action}
              textTestID={testIDs.actionText}
            />
          )}
        </View>
        <AppDivider />
        {!rows.length && empty ? (
          empty
        ) : (
          <FlatList
            data={rows}
            extraData={redrawn}
            keyExtractor={(row, place) => `${place} ${text(row)}`}
            showsVerticalScrollIndicator={!!showsScrollIndicator}
            style={styles.list}
            testID={testIDs.list}
            renderItem={({ item: row, index }) => {
              // Read anew at each drawing, because the tick may have been turned since the last
              // one. A row without the property counts as unticked.
              const { isSelected } = row;
              const ids = testIDs.row(row, index);
              const mark = icon?.(row);
              return (
                <Touchable
                  role={several ? 'checkbox' : 'button'}
                  aria-checked={several ? !!isSelected : undefined}
                  style={styles.row}
                  onPress={() => choose(row)}
                  testID={ids.touchable}
                >
                  {several && (
                    <View testID={ids.checkBox}>
                      <Icon
                        name={isSelected ? 'check-box' : 'check-box-outline-blank'}
                        size={checkBox.size}
                        color={isSelected ? checkBox.ticked : checkBox.unticked}
                      />
                    </View>
                  )}
                  {mark && <View testID={ids.icon}>{mark}</View>}
                  <Text style={[styles.text, textStyle]} testID={ids.text}>
                    {text(row)}
                  </Text>
                </Touchable>
              );
            }}
            ItemSeparatorComponent={AppDivider}
            ListFooterComponent={AppDivider}
          />
        )}
      </View>
    </Sheet>
  );
}

/**
 * Writes into the owner's object, so rows must not be frozen. A missing tick becomes true on the
 * first tap and false on the second.
 */
function flip(row: SelectableRow) {
  row.isSelected = !row.isSelected;
}

const styles = StyleSheet.create({
  card: { boxShadow: '0 -4px 16px rgba(0, 0, 0, 0.16)' },
  content: { flexShrink: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: dimension.horizontalDefault,
    gap: dimension.horizontalDefault,
  },
  title: { flex: 1, fontWeight: AppFonts.InterBold, color: colors.black },
  list: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 54,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    gap: dimension.verticalDefault,
  },
  text: { flex: 1, fontWeight: AppFonts.InterMedium, color: colors.black },
});
