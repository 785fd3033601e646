import { useState } from 'react';
import { SelectTextView } from '@/component/form/SelectTextView';
import { DatePicker } from '@/component/picker/DatePicker';
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { TaxInput } from './TaxLayout';

/** A day, held as DD-MM-YYYY. */
export function DateInput<Values>({ field: { key, label, required }, values, change, error, disabled }: TaxInput<Values>) {
  const [open, setOpen] = useState(false);
  const day = values[key] as string | null | undefined;
  return (
    <>
      <SelectTextView
        label={strings(label)}
        value={day ? getDisplayDate(getDateFromDDMMYYString(day)) : strings('select')}
        required={required}
        disabled={disabled}
        iconName="event"
        iconStyle={{ marginLeft: ThemeConstants.dimension.horizontalSmall }}
        onClick={() => setOpen(true)}
        error={error}
        testIdPrefix={key}
      />
      {open && (
        <DatePicker
          mode="date"
          date={new Date()}
          minDate={getDefaultMinDate()}
          maxDate={getDefaultMaxDate()}
          onConfirm={(date) => {
            setOpen(false);
            change({ [key]: getDateInDDMMYYYYFormat(date) } as Partial<Values>);
          }}
          onCancel={() => setOpen(false)}
        />
      )}
    </>
  );
}
