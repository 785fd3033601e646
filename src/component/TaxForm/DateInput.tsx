import { useState } from 'react';
import { PickerRow } from '@/component/form/PickerRow';
import { SelectTextView } from '@/component/form/SelectTextView';
import { DatePicker } from '@/component/picker/DatePicker';
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { TaxInput } from './TaxLayout';

/** A day, held as DD-MM-YYYY. */
export function DateInput<Values>({ field: { key, label, required, captioned }, values, change, error, disabled }: TaxInput<Values>) {
  const [open, setOpen] = useState(false);
  const day = values[key] as string | null | undefined;
  const shown = day && getDisplayDate(getDateFromDDMMYYString(day));
  const row = { label: strings(label), error, disabled };
  return (
    <>
      {captioned ? (
        <PickerRow {...row} value={shown} icon="event" iconFirst onPress={() => setOpen(true)} testID={key} />
      ) : (
        <SelectTextView
          {...row}
          value={shown || strings('select')}
          required={required}
          iconName="event"
          iconStyle={{ marginLeft: ThemeConstants.dimension.horizontalSmall }}
          onClick={() => setOpen(true)}
          testIdPrefix={key}
        />
      )}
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
