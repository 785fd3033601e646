/*
 * Shows a sheet that asks in two steps: first amount or date, then one of two directions. `Levels`
 * holds the step as state: no choices means the first step, a pair of sorts the second. A choice
 * goes to `onSelectSort`, after which `onDismiss` asks the owner to close the sheet through
 * `visibility`.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { SortState, type ValueOf } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';

export type Sort = ValueOf<typeof SortState>;

interface SortModalProps {
  visibility: boolean;
  /** The choices that hold, in words. */
  sortByAmount?: string;
  /**
   * Only shown beside its criterion; it doesn't mark or preselect anything in the second step.
   */
  sortByDate?: string;
  onSelectSort(value: Sort): void;
  /** Also follows every choice. */
  onDismiss(): void;
  /** Opens on the two choices, for amounts unless `isSortByDate`. */
  isOptionOpen?: boolean;
  /**
   * Has no effect unless `isOptionOpen` is set.
   */
  isSortByDate?: boolean;
}

const { SORT_AMOUNT_LARGEST, SORT_AMOUNT_SMALLEST, SORT_DATE_LATEST, SORT_DATE_OLDEST } = SortState;

/**
 * Text keys by sort. A value added to `SortState` needs an entry here, or `sortName` has no text
 * for it.
 */
const names = {
  [SORT_AMOUNT_LARGEST]: 'by_largest',
  [SORT_AMOUNT_SMALLEST]: 'by_lowest',
  [SORT_DATE_LATEST]: 'filter_sort_date_latest',
  [SORT_DATE_OLDEST]: 'filter_sort_date_oldest',
} as const;

export const sortName = (sort: Sort) => strings(names[sort]);

/**
 * The order here is the order of the rows in the second step.
 */
const byAmount = [SORT_AMOUNT_LARGEST, SORT_AMOUNT_SMALLEST];
const byDate = [SORT_DATE_LATEST, SORT_DATE_OLDEST];

/** Asks by what a list is sorted, and then in which direction. */
export function SortModalComponent(props: SortModalProps) {
  return (
    <Sheet visibility={props.visibility} onClose={props.onDismiss} label={strings('sort')} testID="sortModalClose">
      <Levels {...props} />
    </Sheet>
  );
}

function Levels({ sortByAmount, sortByDate, onSelectSort, onDismiss, isOptionOpen, isSortByDate }: SortModalProps) {
  // The props give only the first value. Changing `isOptionOpen` or `isSortByDate` while `Levels`
  // stays mounted doesn't move it to another step.
  const [choices, offer] = useState<Sort[] | undefined>(isOptionOpen ? (isSortByDate ? byDate : byAmount) : undefined);
  const choose = (sort: Sort) => {
    // The choice is reported before the sheet is dismissed, so the owner has it by the time
    // `onDismiss` runs.
    onSelectSort(sort);
    onDismiss();
  };
  // Tapping a criterion only stores its pair and draws the second step; nothing is reported yet.
  if (!choices)
    return (
      <>
        <Criterion name={strings('sort_by_amount')} value={sortByAmount} onPress={() => offer(byAmount)} testID="sortByAmount" />
        <Criterion name={strings('filter_sort_date')} value={sortByDate} onPress={() => offer(byDate)} testID="sortByDate" />
      </>
    );
  return (
    <>
      <ListRow>
        <AppText kind="label" role="heading">
          {strings('select_option')}
        </AppText>
      </ListRow>
      {choices.map((sort) => (
        <ListRow key={sort} onPress={() => choose(sort)} testID={`sortChoice_${sort}`}>
          <AppText kind="detail">{sortName(sort)}</AppText>
        </ListRow>
      ))}
    </>
  );
}

/**
 * `onPress` and `testID` travel in `row` to the `ListRow`, so the whole row is the button.
 */
const Criterion = ({ name, value, ...row }: { name: string; value?: string; onPress(): void; testID: string }) => (
  <ListRow {...row} style={styles.criterion}>
    <AppText kind="label" style={styles.name}>
      {name}
    </AppText>
    <AppText kind="detail" tone="secondary">
      {value}
    </AppText>
    <Icon name="keyboard-arrow-down" size={20} />
  </ListRow>
);

/**
 * The name takes all spare width, which pushes the value and the arrow to the far edge.
 */
const styles = StyleSheet.create({
  criterion: { gap: 4 },
  name: { flex: 1 },
});
