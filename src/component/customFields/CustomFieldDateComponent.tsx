/*
 * Shows a stored date as a form row and opens a date picker on a tap. The date itself belongs to
 * the owner: a confirmed day goes out through `onSelectDate`, and the row changes when a new
 * `date` comes in. Just whether the picker is open is kept here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SelectTextView } from '@/component/form/SelectTextView';
import { DatePicker } from '@/component/picker/DatePicker';
import { getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { readStoredDate, showStoredDate } from './data/storedDates';

interface CustomFieldDateProps {
  /** As it is stored: month first. */
  date?: string | null;
  label?: string;
  required?: boolean;
  /**
   * Also takes away the placeholder, so an empty row that can't be changed doesn't ask for a date.
   */
  disabled?: boolean;
  /** Gets the day in the organisation's format; `toStoredDate` makes the stored text of it. */
  onSelectDate(text: string): void;
  /** Takes the date back. */
  onClear?(): void;
  testIdPrefix?: string;
}

/** The row of a custom field's date. */
export function CustomFieldDateComponent({
  date,
  label = strings('label_default_value'),
  required,
  disabled,
  onSelectDate,
  onClear,
  testIdPrefix,
}: CustomFieldDateProps) {
  // The picker is mounted while this is true, so each opening reads `date` and the allowed range
  // afresh.
  const [open, setOpen] = useState(false);
  return (
    <>
      <SelectTextView
        label={label}
        required={required}
        value={date && showStoredDate(String(date))}
        placeholder={disabled ? undefined : strings('select_date')}
        iconName="event"
        iconStyle={styles.icon}
        hideDivider
        disabled={disabled}
        disableIcon={disabled}
        onClick={() => setOpen(true)}
        onClear={onClear}
        testIdPrefix={testIdPrefix}
      />
      {open && (
        <DatePicker
          date={readStoredDate(date)}
          minDate={getDefaultMinDate()}
          maxDate={getDefaultMaxDate()}
          onConfirm={(day) => {
            // Closes the picker whether or not the owner takes the day over.
            setOpen(false);
            // What goes out is display text, while `date` comes in as stored text. An owner that
            // hands this text back unconverted would have it read as month first.
            onSelectDate(getDisplayDate(day));
          }}
          onCancel={() => setOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  icon: { marginLeft: dimension.horizontalSmall },
});
