/*
 * Draws one asset of the schedule as a header with its total, and below it, once unfolded, a grid
 * of its months. The months come from the shared `months` table, whose keys look up the amounts in
 * the row, so the grid runs from January to December whatever the financial year. Whether it is
 * open is state of this view alone.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ExpandableSectionHeaderView } from '@/component/accounting/ExpandableSectionHeaderView';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { convertCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { ScheduleRow } from '../data/fixedAssets/fixedAssets';
import { months } from '../data/months';

/** An asset of the schedule, which unfolds to its twelve months. */
export function ExpandableDepreciationView({ item }: { item: ScheduleRow }) {
  const [isOpen, setOpen] = useState(false);
  const shown = months.map(([key, name]) => {
    // A month missing from the schedule is shown with an amount of 0 and not as pending.
    const month = item.monthlySchedule?.[key];
    return { key, name, isPending: month?.postingStatus === 'PENDING', amount: convertCurrency(month?.amount ?? 0, false) };
  });
  // All cells share the width that the longest amount needs, so that they line up. With a longest
  // amount of 9 characters that is 9 * 7.8 = 70.2.
  const minWidth = Math.max(...shown.map(({ amount }) => amount.length)) * DIGIT_WIDTH;
  return (
    <>
      <ExpandableSectionHeaderView
        title={item.asset}
        chipTitle={`( ${convertCurrency(item.totalAmount)} )`}
        isExpanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        testIDSuffix={item.asset}
      />
      {isOpen && (
        <View style={styles.grid}>
          {shown.map(({ key, name, isPending, amount }) => {
            // Pending shows on screen only through colour, so a screen reader is told in words.
            // Other cells get no label, and their own texts are read out.
            const spoken = isPending ? `${strings(name)} ${amount}, ${strings('pending')}` : undefined;
            return (
              <View key={key} accessible aria-label={spoken} style={[styles.cell, { minWidth }, isPending && styles.pending]} testID={`month_${key}`}>
                <AppText kind="caption" tone="secondary" style={isPending && styles.pendingText}>
                  {strings(name)}
                </AppText>
                <AppText kind="detail" tone="secondary" style={isPending && styles.pendingText}>
                  {amount}
                </AppText>
              </View>
            );
          })}
        </View>
      )}
      <AppDivider />
    </>
  );
}

/** What a digit takes, about, with its share of the cell's border. */
const DIGIT_WIDTH = 7.8;

/**
 * The minimum width wins over the basis of 25%. In a grid 340 wide inside its padding, a quarter
 * is 85: amounts of 9 characters need 70.2 and stand four in a row, while 12 characters need 93.6
 * and leave room for three.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: dimension.horizontalDefault, paddingBottom: dimension.verticalDefault },
  /** Four beside one another, three or two where the amounts need the room. */
  cell: {
    flexGrow: 1,
    flexBasis: '25%',
    alignItems: 'center',
    paddingVertical: dimension.verticalSmall,
    borderWidth: 2,
    borderColor: colors.white,
    borderRadius: 10,
  },
  pending: { backgroundColor: colors.chipBlue },
  pendingText: { color: colors.chipBlueText },
});
