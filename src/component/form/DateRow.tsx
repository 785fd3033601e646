import { type ComponentProps, useState } from 'react';
import { DatePicker } from '@/component/picker/DatePicker';
import type { DatePickerProps } from '@/component/picker/DatePickerSheet';
import { dimension } from '@/core/theme/ThemeConstants';
import { PickerRow } from './PickerRow';
import { SelectTextView } from './SelectTextView';

interface Calendar extends Pick<DatePickerProps, 'date' | 'minDate' | 'maxDate'> {
  onChosen(date: Date): void;
}

/** The calendar of one day, for whatever opens it. */
export function useCalendar({ date, minDate, maxDate, onChosen }: Calendar) {
  const [isOpen, setOpen] = useState(false);
  const take = (chosen: Date) => {
    setOpen(false);
    onChosen(chosen);
  };
  const calendar = isOpen && <DatePicker date={date} minDate={minDate} maxDate={maxDate} onConfirm={take} onCancel={() => setOpen(false)} />;
  return { calendar, open: () => setOpen(true) };
}

/** Unlike the arrow, a calendar's icon fills its square. */
const calendarIcon = { iconSize: 20, iconStyle: { marginLeft: dimension.horizontalSmall } };

interface DateRowProps extends Calendar, Omit<ComponentProps<typeof SelectTextView>, 'onClick'> {
  /** Told of the tap that opens the calendar. */
  onOpen?(): void;
}

/** A row with the calendar in which its day is chosen. It shows `value`; the calendar starts on `date`. */
export function DateRow({ onOpen, ...props }: DateRowProps) {
  const { calendar, open } = useCalendar(props);
  const offer = () => {
    onOpen?.();
    open();
  };
  return (
    <>
      <SelectTextView {...(props.iconName && calendarIcon)} {...props} onClick={offer} />
      {calendar}
    </>
  );
}

/** The same for forms whose captions stand above the values. */
export function CaptionedDateRow(props: Calendar & Omit<ComponentProps<typeof PickerRow>, 'onPress'>) {
  const { calendar, open } = useCalendar(props);
  return (
    <>
      <PickerRow {...props} onPress={open} />
      {calendar}
    </>
  );
}
