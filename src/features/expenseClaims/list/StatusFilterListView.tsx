/*
 * Shows the claim filters as a strip of chips of which one is chosen. It holds no state: the
 * caller passes the selection in and gets a tap back, so the highlight moves only when the caller
 * renders again with the new value.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import { type ClaimFilter, ClaimStatus, claimStatuses } from '../data/statuses';

/**
 * NONE is put in front of the real statuses to lift the filter. The words are kept as keys and
 * translated at render.
 */
const chips = [{ filter: ClaimStatus.NONE, word: 'All' as const }, ...claimStatuses];

export function StatusFilterListView({ selected, clickListener }: { selected: ClaimFilter; clickListener(status: ClaimFilter): void }) {
  // An entry without a filter value gets no chip, so NONE itself must be a truthy value for 'All'
  // to appear.
  return (
    <ScrollView horizontal role="radiogroup" showsHorizontalScrollIndicator={false} style={styles.strip} contentContainerStyle={styles.row}>
      {chips.map(
        ({ filter, word }) =>
          filter && (
            <Touchable
              key={filter}
              role="radio"
              aria-checked={filter === selected}
              onPress={() => clickListener(filter)}
              style={styles.column}
              testID={`claimFilter_${filter}`}
            >
              <View style={[styles.chip, filter === selected && styles.selected]}>
                <AppText kind="caption" tone={filter === selected ? 'inverse' : 'primary'} numberOfLines={1}>
                  {strings(word)}
                </AppText>
              </View>
            </Touchable>
          ),
      )}
    </ScrollView>
  );
}

/**
 * The touch area is at least 44 by 44, though the coloured chip inside may be only 25 high. The
 * strip doesn't grow, or it would take height from the list below.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  row: { flexGrow: 1 },
  column: { flexGrow: 1, minWidth: 44, justifyContent: 'center', minHeight: 44 },
  chip: { alignItems: 'center', justifyContent: 'center', minHeight: 25, paddingHorizontal: 6, borderRadius: 13 },
  selected: { backgroundColor: colors.buttonColor },
});
