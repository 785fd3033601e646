/*
 * Lets the user pick a list's order and range of days, and shows each choice as a chip that can be
 * taken back. The choices themselves live with the caller: they come in as `chosen`, and each
 * change goes out through `ask` as a patch. The only state here is whether the sort sheet is open;
 * the calendar's comes from `useRangeCalendar`.
 */
import { type ComponentProps, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useRangeCalendar } from '@/component/picker/useRangeCalendar';
import { listStyles } from '@/component/styles/listStyles';
import { SortState } from '@/core/constants/AppModules';
import { formatDateRange } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { DocumentListActionsView } from './DocumentListActionsView';
import { type Sort, SortModalComponent, sortName } from './SortModalComponent';
import { TitleCloseChip } from './TitleCloseChip';

/**
 * Serves both as the full choice and as a patch. In a patch a key that is present but null or
 * undefined clears that choice, while an absent key says nothing about it.
 */
export interface SortAndRange {
  sort?: Sort | null;
  range?: [start: Date, end: Date];
}

type CenterAction = Pick<ComponentProps<typeof DocumentListActionsView>, 'centerAction' | 'centerActionTitle' | 'isCenterActionActive'>;

interface SortAndRangeChoicesProps extends CenterAction {
  chosen: SortAndRange;
  /**
   * Gets only the key that changed, so the receiver has to merge it: `{ sort: null }` must not
   * lose the range.
   */
  ask(patch: SortAndRange): void;
  sortChipFirst?: boolean;
  /** For a list that has one order only. */
  rangeOnly?: boolean;
  /**
   * Called before the picker opens, on each tap that asks for one.
   */
  onOpen?(picker: 'sort' | 'dates'): void;
  /** The list. */
  children: ReactNode;
}

const { SORT_AMOUNT_LARGEST, SORT_AMOUNT_SMALLEST, SORT_DATE_LATEST, SORT_DATE_OLDEST } = SortState;

/** Sort and date range of a list: the bar above its panel, what it opens, and the chips of what was chosen. */
export function SortAndRangeChoices({ chosen: { sort, range }, ask, sortChipFirst, rangeOnly, onOpen, children, ...center }: SortAndRangeChoicesProps) {
  const [isSorting, setSorting] = useState(false);
  // `calendar` has to be rendered below for `open` to show anything. The start and end arrive as
  // two arguments and are gathered into one range.
  const { calendar, open } = useRangeCalendar((...days) => ask({ range: days }));
  const offer = (picker: 'sort' | 'dates') => {
    onOpen?.(picker);
    if (picker === 'sort') setSorting(true);
    else open();
  };

  // Compared with null, so that no sort value is taken for "none" because it happens to be falsy.
  const sortChip = sort != null && <TitleCloseChip title={sortName(sort)} onClose={() => ask({ sort: null })} />;
  // The sheet names one direction for each criterion. With the smallest amount chosen it shows
  // that for amounts and the latest for dates; with no sort it shows the largest and the latest.
  return (
    <>
      <DocumentListActionsView
        {...center}
        leftActionTitle={strings('sort')}
        leftAction={rangeOnly ? undefined : () => offer('sort')}
        rightActionTitle={strings('date_range')}
        rightAction={() => offer('dates')}
      >
        {(range || sortChip) && (
          <View style={listStyles.sortTypeView}>
            {sortChipFirst && sortChip}
            {range && <TitleCloseChip title={formatDateRange(...range)} onClose={() => ask({ range: undefined })} />}
            {!sortChipFirst && sortChip}
          </View>
        )}
        {children}
      </DocumentListActionsView>
      <SortModalComponent
        visibility={isSorting}
        sortByAmount={sortName(sort === SORT_AMOUNT_SMALLEST ? sort : SORT_AMOUNT_LARGEST)}
        sortByDate={sortName(sort === SORT_DATE_OLDEST ? sort : SORT_DATE_LATEST)}
        onSelectSort={(picked) => ask({ sort: picked })}
        onDismiss={() => setSorting(false)}
      />
      {calendar}
    </>
  );
}
