/*
 * Lets the user pick a range of days and a sort order, and shows a chip for each choice in force.
 * Period and sort belong to the caller, and the only state here is whether the sort modal is open.
 * Choices leave through the callbacks, and closing a chip undoes its choice.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DocumentListActionsView } from '@/component/documentList/DocumentListActionsView';
import { type Sort, SortModalComponent, sortName } from '@/component/documentList/SortModalComponent';
import { TitleCloseChip } from '@/component/documentList/TitleCloseChip';
import { useRangeCalendar } from '@/component/picker/useRangeCalendar';
import { reportStyles } from '@/component/styles/reportStyles';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { daysOf } from '../data/period';
import type { ShownPeriod } from './ReportPresenter';

interface RangeChoicesProps {
  period: ShownPeriod;
  chip(from: Date, to: Date): string;
  onSelectDateRange(from: Date, to: Date): void;
  /**
   * Called when the range chip is closed; the chip stays until the caller passes a period that
   * isn't `chosen`.
   */
  onResetDateRange(): void;
  /**
   * Undefined means unsorted. It is compared with undefined, not tested for truth, so a falsy sort
   * value would still get its chip.
   */
  sort?: Sort;
  /** Without it the lines can't be sorted. */
  onSort?(sort: Sort | undefined): void;
}

/** The bar above a report, what it opens, and the chips of what was chosen. */
export function RangeChoices({ period, chip, onSelectDateRange, onResetDateRange, sort, onSort }: RangeChoicesProps) {
  // Turns true just through the left action, which like the modal exists only when `onSort` is
  // given.
  const [isSorting, setSorting] = useState(false);
  const { calendar, open } = useRangeCalendar(onSelectDateRange);

  return (
    <>
      <DocumentListActionsView
        leftActionTitle={strings('sort_by_amount')}
        leftAction={onSort && (() => setSorting(true))}
        rightActionTitle={strings('date_range')}
        rightAction={open}
      />
      {(period.chosen || sort !== undefined) && (
        <View style={reportStyles.chipsContainer}>
          {sort !== undefined && <TitleCloseChip style={styles.chip} title={sortName(sort)} onClose={() => onSort?.(undefined)} />}
          {period.chosen && <TitleCloseChip style={styles.chip} title={chip(...daysOf(period))} onClose={onResetDateRange} />}
        </View>
      )}
      {onSort && <SortModalComponent visibility={isSorting} isOptionOpen onSelectSort={onSort} onDismiss={() => setSorting(false)} />}
      {calendar}
    </>
  );
}

const styles = StyleSheet.create({
  chip: { backgroundColor: ApplicationTheme.primary },
});
