/*
 * Lets the user pick one value for each filter that a list has, and hands the values to the owner
 * together when apply is pressed. The `kinds` table decides whether a filter is chosen on the
 * range calendar or from a selection sheet. `open` holds the filter being chosen and `chosen` what
 * has been picked so far, so both ways of choosing end in the same state. The menu gives way while
 * a selection sheet is open and comes back when that sheet closes. Until apply or reset is
 * pressed, the owner hears nothing of the choices.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { SelectTextView } from '@/component/form/SelectTextView';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { useRangeCalendar } from '@/component/picker/useRangeCalendar';
import { Sheet } from '@/component/sheet/Sheet';
import { BottomSheetState, type ValueOf } from '@/core/constants/AppModules';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { strings, type TextKey } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { FilterValues, PickPackShipFilters } from '../data/listFilters';
import { type PickPackShipStatus, ZelkShipItemStatus } from '../data/pickPackShipStatuses';
import type { Choice } from './presenters';
import { getStatusString, pickStatusNames } from './statuses';

interface FilterModalProps {
  visibility: boolean;
  filters: PickPackShipFilters[];
  /** The contacts or the warehouses: no list filters by both. */
  choices: Choice[];
  /**
   * Makes the text that the row shows. The value sent to the list is built apart from it, so the
   * wording can differ between lists without changing the request.
   */
  rangeText(first: Date, last: Date): string;
  onApplyPressed(values: FilterValues): void;
  onResetPressed(): void;
  onDismiss(): void;
}

/** What a row shows, and what the list is told. */
interface Chosen {
  text: string;
  value: string;
}

/** A kind is chosen on the calendar, as a range of its `dateField`, or from a sheet: of its `statuses`, else of the list's choices. */
interface Kind {
  title: TextKey;
  /**
   * Name of the field that both bounds of the range are written against. CREATED_DATE and
   * CREATED_DATE_FOR_PICK share a title but differ here: `documentDate` against `createdAt`.
   */
  dateField?: string;
  sheet?: ValueOf<typeof BottomSheetState>;
  statuses?(): Chosen[];
}

/**
 * Returns a function, so the texts are looked up when a sheet builds its rows and not once when
 * the module loads.
 */
const named = (statuses: PickPackShipStatus[]) => () => statuses.map((value) => ({ value, text: getStatusString(value) }));

const kinds: Record<PickPackShipFilters, Kind> = {
  CONTACT: { title: 'filter_contact', sheet: BottomSheetState.CONTACTS },
  SHIP_BY_DATE: { title: 'ship_by_date', dateField: 'shipByDate' },
  CREATED_DATE: { title: 'created_date', dateField: 'documentDate' },
  CREATED_DATE_FOR_PICK: { title: 'created_date', dateField: 'createdAt' },
  WAREHOUSE: { title: 'warehouse', sheet: BottomSheetState.WAREHOUSE },
  PICK_STATUS: {
    title: 'status',
    sheet: BottomSheetState.PICK_STATUS,
    statuses: () => Object.entries(pickStatusNames).map(([value, text]) => ({ value, text })),
  },
  PACK_STATUS: { title: 'status', sheet: BottomSheetState.PACK_STATUS, statuses: named(['PACKING_IN_PROGRESS', 'READY_TO_PACK', 'PACKED']) },
  SHIP_STATUS: { title: 'status', sheet: BottomSheetState.SHIP_STATUS, statuses: named(Object.values(ZelkShipItemStatus)) },
};

/**
 * Statuses go before the list's own choices. A choice such as code W1, name Main becomes a row
 * with id W1, but both its text and the value it sends are Main: the code only identifies the row.
 * The outer `value` is the text again, while `chosen` carries what is stored when the row is
 * picked.
 */
function sheetRows({ statuses }: Kind, choices: Choice[]) {
  const offered = statuses?.().map((chosen) => ({ id: chosen.value, chosen }));
  const rows = offered ?? choices.filter(Boolean).map(({ code, name }) => ({ id: code, chosen: { text: name, value: name } }));
  return rows.map((row) => ({ ...row, value: row.chosen.text, isSelected: false }));
}

/** The filter of the four lists. Its choices stay until they are reset; its owner hides it. */
export function PickPackShipFilterModalComponent({ visibility, filters, choices, rangeText, onApplyPressed, onResetPressed, onDismiss }: FilterModalProps) {
  const [chosen, setChosen] = useState<Partial<Record<PickPackShipFilters, Chosen>>>({});
  // Undefined while nothing is being chosen. After a date it keeps that filter, which does no harm
  // to the menu, because only kinds with a `sheet` hide it.
  const [open, setOpen] = useState<PickPackShipFilters>();

  const kind = open && kinds[open];
  const close = () => setOpen(undefined);

  const range = useRangeCalendar((first, last) => {
    if (!open || !kind) return;
    // Both ends are included: for SHIP_BY_DATE the value reads shipByDate>=first,shipByDate<=last,
    // with the two days filled in.
    const value = `${kind.dateField}>=${getDateInYYYYMMDDFormat(first)},${kind.dateField}<=${getDateInYYYYMMDDFormat(last)}`;
    setChosen({ ...chosen, [open]: { text: rangeText(first, last), value } });
  });
  const offer = (filter: PickPackShipFilters) => {
    // Needed for dates too, since the calendar's callback reads `open` to know which field and
    // which entry the range belongs to.
    setOpen(filter);
    if (kinds[filter].dateField) range.open();
  };
  // Takes the filters of this list in their order. One without a choice is still there as
  // undefined: with only Main chosen, the result is SHIP_BY_DATE undefined and WAREHOUSE Main.
  const apply = () => onApplyPressed(Object.fromEntries(filters.map((filter) => [filter, chosen[filter]?.value])));
  const reset = () => {
    setChosen({});
    onResetPressed();
  };

  return (
    <>
      <Sheet visibility={visibility && !kind?.sheet} onClose={onDismiss} dimmed="rgba(0, 0, 0, .2)" label={strings('filter')} testID="filterBackdrop">
        <ScrollView contentContainerStyle={styles.menu} alwaysBounceVertical={false}>
          {filters.map((filter) => (
            <SelectTextView
              key={filter}
              label={strings(kinds[filter].title)}
              value={chosen[filter]?.text}
              placeholder={strings('select')}
              iconName="expand-more"
              onClick={() => offer(filter)}
              wholeTestID={`filter_${filter}`}
            />
          ))}
          <View style={styles.buttons}>
            <WideButton text={strings('apply')} onPress={apply} style={styles.button} testID="applyFilter" />
            <WideButton text={strings('reset')} onPress={reset} style={styles.button} outlined testID="resetFilter" />
          </View>
        </ScrollView>
        {range.calendar}
      </Sheet>
      {open && kind?.sheet && (
        <FilterSelectionView
          visibility={visibility}
          titleText={strings('select_named', { what: strings(kind.title) })}
          actionButtonText={strings('Done')}
          listData={sheetRows(kind, choices)}
          selectionMode={FilterSelectionMode.Single}
          filterType={kind.sheet}
          delegate={{
            // Takes the first row, as the selection is single. Done without a row stores
            // undefined, which clears an earlier choice of this filter.
            onDoneClicked([row]) {
              setChosen({ ...chosen, [open]: row?.chosen });
              close();
            },
            onFilterPickerClosed: close,
          }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  menu: { padding: dimension.horizontalDefault, paddingTop: dimension.verticalSmall },
  buttons: { flexDirection: 'row', gap: dimension.horizontalDefault, marginTop: dimension.verticalLarge },
  button: { flex: 1 },
});
