/*
 * Draws the box of suggestions below a field: a row for each entry drawn so far, with the searched
 * text bold in its title, or a single row with a message when there are no entries. Its one piece
 * of state is how many rows are drawn; narrowing the entries and closing the list are left to the
 * caller. A tap hands the entry itself back through `onSelect`.
 */
import { useState } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { AppText, TextSpan } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';

export interface Suggestion {
  id: string | number;
  title: string;
  subtitle?: string | null;
  /** Is searched like the title. */
  description?: string | null;
}

interface SuggestionListProps<Entry> {
  entries: readonly Entry[];
  /** Stands out in the titles. */
  searched: string;
  onSelect(entry: Entry): void;
  /** The only row while there are no entries. */
  noHits?: { text: string; onPress?(): void };
  /**
   * Limits the scrolled area, and also decides how early further rows are added.
   */
  maxHeight: number;
  /**
   * Start of the ids: `item` gives `itemList`, `itemNoHits` and, for the entry with id 2,
   * `item_2`.
   */
  testID: string;
}

/** A form scrolls itself, so this can't be a virtual list: it grows by this many rows as it is scrolled. */
const portion = 50;

/** In browsers a click would first take the focus from the field, and so close the list under the pointer. */
export const keepsFocus = Platform.OS === 'web' ? { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() } : {};

export function SuggestionList<Entry extends Suggestion>({ entries, searched, onSelect, noHits, maxHeight, testID }: SuggestionListProps<Entry>) {
  // This only grows, so a new search needs a new instance to begin at 50 again. `SuggestionField`
  // gets one by passing the searched text as `key`.
  const [drawn, draw] = useState(portion);
  // Otherwise an empty box with a border would show. The hook has to stay above this return.
  if (!entries.length && !noHits) return null;
  return (
    <View {...keepsFocus} style={styles.box}>
      <ScrollView
        style={{ maxHeight }}
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={100}
        onScroll={({ nativeEvent: { contentOffset, contentSize } }) => {
          // With a `maxHeight` of 200, more rows come once less than 800 of the content is left,
          // counted from the top edge of what is visible. For 120 entries the count goes 50, 100,
          // 150; `slice` copes with a count beyond the end.
          if (drawn < entries.length && contentSize.height - contentOffset.y < maxHeight * 4) draw(drawn + portion);
        }}
        testID={`${testID}List`}
      >
        {entries.slice(0, drawn).map((entry) => (
          <ListRow key={entry.id} onPress={() => onSelect(entry)} style={styles.row} testID={`${testID}_${entry.id}`}>
            <View style={styles.texts}>
              <Title title={entry.title} searched={searched} />
              {[entry.subtitle, entry.description].some(Boolean) && (
                <AppText kind="caption" tone="secondary" numberOfLines={1}>
                  {[entry.subtitle, entry.description].filter(Boolean).join(' · ')}
                </AppText>
              )}
            </View>
          </ListRow>
        ))}
        {!entries.length && noHits && (
          <ListRow onPress={noHits.onPress} style={styles.row} testID={`${testID}NoHits`}>
            <AppText kind={noHits.onPress ? 'label' : 'detail'} tone={noHits.onPress ? 'link' : 'secondary'}>
              {noHits.text}
            </AppText>
          </ListRow>
        )}
      </ScrollView>
    </View>
  );
}

function Title({ title, searched }: { title: string; searched: string }) {
  // An empty text would be found at 0, hence the explicit -1. An entry found by its description
  // alone also gets -1 and a plain title.
  const start = searched ? title.toLowerCase().indexOf(searched.toLowerCase()) : -1;
  // 'chai' in 'Masala Chai' starts at 7 and ends at 11. The pieces are cut from the title itself,
  // so its capitals stay.
  const end = start + searched.length;
  return (
    <AppText kind="detail" numberOfLines={2}>
      {start < 0 ? (
        title
      ) : (
        <>
          {title.slice(0, start)}
          <TextSpan weight="bold">{title.slice(start, end)}</TextSpan>
          {title.slice(end)}
        </>
      )}
    </AppText>
  );
}

const styles = StyleSheet.create({
  box: {
    overflow: 'hidden',
    marginVertical: dimension.verticalExtraSmall,
    borderWidth: 1,
    borderColor: colors.grey5,
    borderRadius: dimension.border.normal,
    backgroundColor: ApplicationTheme.primary,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.1)',
  },
  row: { minHeight: 44 },
  texts: { flex: 1 },
});
