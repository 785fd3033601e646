import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DocumentListActionsView } from '@/component/documentList/DocumentListActionsView';
import { type Sort, SortModalComponent, sortName } from '@/component/documentList/SortModalComponent';
import { TitleCloseChip } from '@/component/documentList/TitleCloseChip';
import { OverlayDateRangePicker } from '@/component/picker/OverlayDateRangePicker';
import { reportStyles } from '@/component/styles/reportStyles';
import { strings } from '@/core/localisation/strings';
import { useLatest } from '@/core/screen/useLatest';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { daysOf } from '../data/period';
import type { ShownPeriod } from './ReportPresenter';

interface RangeChoicesProps {
  period: ShownPeriod;
  chip(from: Date, to: Date): string;
  onSelectDateRange(from: Date, to: Date): void;
  onResetDateRange(): void;
  sort?: Sort;
  /** Without it the lines can't be sorted. */
  onSort?(sort: Sort | undefined): void;
}

/** How long the calendar shows the range before it closes. */
const rangeShown = 200;

/** The bar above a report, what it opens, and the chips of what was chosen. */
export function RangeChoices({ period, chip, onSelectDateRange, onResetDateRange, sort, onSort }: RangeChoicesProps) {
  const [open, show] = useState<'sort' | 'dates'>();
  const [marked, mark] = useState<[Date, Date]>();
  const select = useLatest(onSelectDateRange);
  const hide = () => show(undefined);

  useEffect(() => {
    if (!marked) return;
    const timer = setTimeout(() => {
      show(undefined);
      select()(...marked);
    }, rangeShown);
    return () => clearTimeout(timer);
  }, [marked, select]);

  return (
    <>
      <DocumentListActionsView
        leftActionTitle={strings('sort_by_amount')}
        leftAction={onSort && (() => show('sort'))}
        rightActionTitle={strings('date_range')}
        rightAction={() => show('dates')}
      />
      {(period.chosen || sort !== undefined) && (
        <View style={reportStyles.chipsContainer}>
          {sort !== undefined && <TitleCloseChip style={styles.chip} title={sortName(sort)} onClose={() => onSort?.(undefined)} />}
          {period.chosen && <TitleCloseChip style={styles.chip} title={chip(...daysOf(period))} onClose={onResetDateRange} />}
        </View>
      )}
      {onSort && <SortModalComponent visibility={open === 'sort'} isOptionOpen onSelectSort={onSort} onDismiss={hide} />}
      <OverlayDateRangePicker isVisible={open === 'dates'} onSelect={(from, to) => mark([from, to])} didTapOnClose={hide} />
    </>
  );
}

const styles = StyleSheet.create({
  chip: { backgroundColor: ApplicationTheme.primary },
});
