/*
 * Asks for a day or a time with the platform's own picker. On Android an effect opens the
 * library's dialog and nothing is drawn; elsewhere the calendar stands in a `DatePickerSheet`, and
 * the choice lives in state until it is confirmed. Both start at `getStartDate` and pass days, but
 * not times, through `asDay`.
 */
import Calendar, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { asDay } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { lockGate } from '@/platform/lockGate';
import { type DatePickerProps, DatePickerSheet, getStartDate } from './DatePickerSheet';

/** Asks for a day or a time of day for as long as it is drawn; its owner takes it away after either answer. */
export const DatePicker = Platform.OS === 'android' ? AndroidDatePicker : IosDatePicker;

function AndroidDatePicker(props: DatePickerProps) {
  const latest = useRef<DatePickerProps>(null);
  useEffect(() => {
    // Runs after every render and is declared before the effect that opens the dialog, so the
    // handlers are in place by then. The dialog thus answers to the newest `onConfirm` and
    // `onCancel`, though its limits stay those of the first render.
    latest.current = props;
  });
  // Opened by hand: the library's component opens its dialog again whenever its owner is redrawn.
  const [opening] = useState({
    mode: props.mode ?? 'date',
    value: getStartDate(props),
    minimumDate: props.minDate,
    maximumDate: props.maxDate,
    ...(props.twelveHours && { is24Hour: false }),
    ...(props.minuteInterval && { minuteInterval: props.minuteInterval }),
    confirmText: props.confirmText,
  });
  // `opening` is state that is never set, so it stays the same object and a redraw doesn't open a
  // second dialog.
  useEffect(() => {
    const { confirmText = strings('confirm'), ...dialog } = opening;
    const open = () =>
      DateTimePickerAndroid.open({
        ...dialog,
        testID: 'datePickerAction',
        positiveButton: { label: confirmText },
        negativeButton: { label: strings('Cancel') },
        onValueChange: (_, date) => latest.current?.onConfirm(dialog.mode === 'date' ? asDay(date) : date),
        onDismiss: () => latest.current?.onCancel(),
        // A dialog that fails counts as cancelled, so the owner still gets an answer and can take
        // the picker away.
        onError: () => latest.current?.onCancel(),
      });
    const stopWaiting = lockGate.pass(open);
    return () => {
      stopWaiting();
      // Emptied before the dialog is dismissed: whatever it reports from then on finds no handler,
      // and an owner that has gone isn't told of a cancel.
      latest.current = null;
      DateTimePickerAndroid.dismiss(dialog.mode);
    };
  }, [opening]);
  return null;
}

function IosDatePicker(props: DatePickerProps) {
  const { mode = 'date', minDate, maxDate, twelveHours, minuteInterval, confirmText, onConfirm, onCancel } = props;
  // Turning the wheel or tapping a day changes only this state; the owner hears of it on confirm.
  const [date, setDate] = useState(() => getStartDate(props));
  return (
    <DatePickerSheet mode={mode} confirmText={confirmText} onConfirm={() => onConfirm(mode === 'date' ? asDay(date) : date)} onCancel={onCancel}>
      <Calendar
        mode={mode}
        display={mode === 'date' ? 'inline' : 'spinner'}
        value={date}
        minimumDate={minDate}
        maximumDate={maxDate}
        locale={twelveHours ? 'en-US' : undefined}
        minuteInterval={minuteInterval}
        themeVariant="light"
        accentColor={ApplicationTheme.secondary}
        onValueChange={(_, chosen) => setDate(chosen)}
      />
    </DatePickerSheet>
  );
}
