/*
 * Draws the rows of the stock forms for the date, the place in a warehouse and the notes. They are
 * controlled by the form: values come in as props and changes go back through callbacks. The one
 * state kept here is whether the calendar is open, and up to which day.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { InputItemClickable } from '@/component/form/InputItemClickable';
import { RequiredMark } from '@/component/form/RequiredMark';
import { SelectTextView } from '@/component/form/SelectTextView';
import { TextInputView } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { DatePicker } from '@/component/picker/DatePicker';
import { AppText } from '@/component/text/AppText';
import { getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { type ChosenPlace, levelsOf, placeNames } from '@/features/product/data/rowRackBin';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import { hasRows } from './stockValues';

interface DayRowProps {
  date: Date;
  /** The last day that can be chosen, asked when the calendar opens. */
  latest(): Date;
  /**
   * Called once a day is confirmed; cancelling the calendar does not call it.
   */
  onChosen(date: Date): void;
  disabled: boolean;
}

export function DayRow({ date, latest, onChosen, disabled }: DayRowProps) {
  // Holds the last day on offer and doubles as the open flag: the calendar is drawn while it is
  // set. Because it is fetched on the tap, a form left open past midnight offers the day that is
  // latest by then.
  const [maxDate, openUpTo] = useState<Date>();
  const close = () => openUpTo(undefined);
  // Closes the calendar before reporting the day, so it is gone when the form redraws.
  const take = (chosen: Date) => {
    close();
    onChosen(chosen);
  };
  return (
    <>
      <InputItemClickable
        hint={strings('date')}
        value={getDisplayDate(date)}
        materialIcon="event"
        iconColor={ApplicationTheme.grey}
        iconAtLeft
        click={() => openUpTo(latest())}
        disabled={disabled}
        testID="StockDate"
      />
      <AppDivider />
      {maxDate && <DatePicker date={date} minDate={getDefaultMinDate()} maxDate={maxDate} onConfirm={take} onCancel={close} />}
    </>
  );
}

interface PlaceRowProps {
  warehouse?: WarehouseStock;
  /**
   * The row, rack and bin chosen so far; it may be empty.
   */
  place: ChosenPlace;
  onChosen(place: ChosenPlace): void;
  testID: string;
}

/** Only for a warehouse with rows, and where there is a level to choose on. */
export function PlaceRow({ warehouse, place, onChosen, testID }: PlaceRowProps) {
  // hasRows also narrows the type, so levelsOf gets a warehouse that is defined.
  if (!hasRows(warehouse) || !levelsOf(warehouse).length) return null;
  // The place is chosen on another screen, which gets the present choice and hands back row, rack
  // and bin through the callback. They are combined into a new place, so levels of the former one
  // don't linger.
  const choose = () =>
    openRoute('WarehouseRRBOptionSelectorComponent', { warehouse, selectedRRBData: place, callbackRefresh: (row, rack, bin) => onChosen({ row, rack, bin }) });

  return <SelectTextView label={strings('stock_select_place')} value={placeNames(place)} onClick={choose} wholeTestID={testID} testIdPrefix={testID} />;
}

/**
 * The required flag just draws the mark; that the notes are filled in is checked by the form's
 * fault function.
 */
export function NotesRow({ notes, lines, required, onChange }: { notes: string; lines: number; required?: boolean; onChange(notes: string): void }) {
  return (
    <>
      <AppText kind="caption" tone="secondary" style={styles.caption}>
        {strings('NOTES')}
        {required && <RequiredMark />}
      </AppText>
      <TextInputView value={notes} onChange={onChange} label={strings('NOTES')} autoCapitalize="sentences" numberOfLines={lines} testID="StockNotes" />
    </>
  );
}

const styles = StyleSheet.create({
  caption: { paddingTop: dimension.verticalDefault },
});
