/*
 * Asks for a day or a time with the browser's own input field inside a `DatePickerSheet`. The
 * field's text is the state, and the browser's validity check after each change decides whether it
 * may be confirmed. Only on confirming, by button or Enter, is the text turned into a `Date`.
 */
import { type CSSProperties, useState } from 'react';
import { formatDate, getDateFromString } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import type { DatePicker as PhoneDatePicker } from './DatePicker';
import { DatePickerSheet, getStartDate } from './DatePickerSheet';

/**
 * These are the forms in which HTML inputs of type `date` and `time` hold their value, whatever
 * the browser displays; another pattern would leave the field empty.
 */
const patterns = { date: 'YYYY-MM-DD', time: 'HH:mm' };

export const DatePicker: typeof PhoneDatePicker = (props) => {
  const { mode = 'date', minDate, maxDate, minuteInterval, confirmText, onConfirm, onCancel } = props;
  const pattern = patterns[mode];
  const [text, setText] = useState(() => formatDate(getStartDate(props), pattern));
  const [allowed, allow] = useState(true);
  const confirm = () => {
    // A text such as "09:15" names no day, so a time is put on the day of the start date.
    const choice = getDateFromString(text, pattern);
    onConfirm(mode === 'time' ? withTime(getStartDate(props), choice) : choice);
  };
  // The input's `step` is in seconds: a `minuteInterval` of 15 gives 900, so 10:15 is accepted and
  // 10:10 is not.
  return (
    <DatePickerSheet mode={mode} confirmText={confirmText} onConfirm={allowed ? confirm : undefined} onCancel={onCancel}>
      <input
        type={mode}
        data-testid={`${mode}PickerInput`}
        aria-label={strings(mode === 'date' ? 'choose_date' : 'choose_time')}
        // biome-ignore lint/a11y/noAutofocus: the dialog has just been opened for this one field
        autoFocus
        required
        value={text}
        step={minuteInterval && minuteInterval * 60}
        // Steps count from the minimum; without one they would count from what was typed last.
        min={mode === 'time' ? '00:00' : minDate && formatDate(minDate, pattern)}
        max={mode === 'date' && maxDate ? formatDate(maxDate, pattern) : undefined}
        onChange={({ target }) => {
          setText(target.value);
          // An emptied field fails as well, because it is `required`.
          allow(target.checkValidity());
        }}
        onKeyDown={({ key }) => key === 'Enter' && allowed && confirm()}
        style={field}
      />
    </DatePickerSheet>
  );
};

/**
 * Copies the start, as `setHours` would otherwise change the owner's `date`. A start of 3 May
 * 14:20:30 with the choice 09:15 gives 3 May 09:15:00.
 */
function withTime(start: Date, choice: Date): Date {
  const date = new Date(start);
  date.setHours(choice.getHours(), choice.getMinutes(), 0, 0);
  return date;
}

const field: CSSProperties = {
  boxSizing: 'border-box',
  width: '100%',
  height: 48,
  padding: '0 12px',
  border: `1px solid ${ApplicationTheme.grey}`,
  borderRadius: 8,
  font: '16px system-ui, sans-serif',
  accentColor: ApplicationTheme.secondary,
};
