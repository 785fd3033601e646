import { useState } from 'react';
import { Keyboard } from 'react-native';
import { Awaited } from '@/component/feedback/Awaited';
import { ContactFilterListSelection, FilterSelectionMode } from '@/component/picker/ContactFilterListSelection';
import { FilterSelectionView } from '@/component/picker/FilterSelectionView';
import type { BottomSheetState, ValueOf } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { PickerRow } from './PickerRow';

interface Entry {
  id: number | string;
  title: string;
}

interface SelectionRowProps<Row extends Entry> {
  label: string;
  /** What the sheet's title calls the entries; the label without it. */
  sheetLabel?: string;
  /** Missing until they have arrived: the sheet can be open before. */
  entries?: Row[];
  /** There while they have failed to load. */
  retry?(): void;
  chosen?: Row | Row[];
  /** Stands in place of the chosen entries' titles. */
  text?: string;
  several?: boolean;
  /** Takes the low sheet without icons, of this kind. */
  filterType?: ValueOf<typeof BottomSheetState>;
  disabled?: boolean;
  /** The tapped entry; of several the ticked ones in the list's order, which may be none. */
  onChoose(rows: Row[]): void;
  testID: string;
}

const idsOf = (rows: Entry[] = []) => rows.map(({ id }) => id).join();

/** A row that chooses one or several entries from a sheet. */
export function SelectionRow<Row extends Entry>({
  label,
  sheetLabel,
  entries,
  retry,
  chosen,
  text,
  several,
  filterType,
  disabled,
  onChoose,
  testID,
}: SelectionRowProps<Row>) {
  // The sheets tick the rows that they are given, so each opening has its own.
  const [offered, offer] = useState<{ entry: Row; title: string; value: string; isSelected: boolean }[]>([]);
  const [isOpen, setOpen] = useState(false);
  const held = Array.isArray(chosen) ? chosen : chosen ? [chosen] : [];
  // Who was chosen before may not be among them any more, and stays until the user takes the tick away.
  const listed = several && entries ? [...held.filter(({ id }) => !entries.some((entry) => entry.id === id)), ...entries] : entries;
  const offerWith = (ticked: Entry[]) =>
    offer((listed ?? []).map((entry) => ({ ...entry, entry, value: entry.title, isSelected: ticked.some(({ id }) => id === entry.id) })));
  const open = () => {
    Keyboard.dismiss();
    offerWith(held);
    setOpen(true);
  };
  // What arrives while the sheet is open shows in it, and ticks stay.
  if (isOpen && idsOf(listed) !== idsOf(offered.map(({ entry }) => entry)))
    offerWith(offered.length ? offered.filter(({ isSelected }) => isSelected).map(({ entry }) => entry) : held);
  const sheet = {
    visibility: isOpen,
    awaited: entries ? undefined : <Awaited retry={retry} />,
    selectionMode: several ? FilterSelectionMode.Multiple : FilterSelectionMode.Single,
    delegate: {
      onDoneClicked(rows: typeof offered) {
        setOpen(false);
        // "Done" above rows that have not arrived chooses nothing, and takes nobody away.
        if (entries) onChoose(rows.map(({ entry }) => entry));
      },
      onFilterPickerClosed: () => setOpen(false),
    },
  };
  const value = text ?? held.map(({ title }) => title).join(', ');
  return (
    <>
      <PickerRow label={label} value={value} placeholder={strings('select')} icon="expand-more" disabled={disabled} onPress={open} testID={testID} />
      {filterType ? (
        <FilterSelectionView {...sheet} filterType={filterType} titleText={strings('Select')} actionButtonText={strings('Done')} listData={offered} />
      ) : (
        <ContactFilterListSelection
          {...sheet}
          title={strings('select_named', { what: sheetLabel ?? label })}
          actionText={strings('Done')}
          dataSource={offered}
        />
      )}
    </>
  );
}
