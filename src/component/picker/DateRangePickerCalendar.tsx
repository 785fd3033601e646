import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { MonthCalendar } from './MonthCalendar';

interface DateRangePickerCalendarProps {
  /** Both days as "YYYY-MM-DD"; the same day twice for a range of one day. */
  onSuccess(from: string, to: string): void;
  /** Marked when the calendar opens, which it does at the first day of it; at today's month without one. */
  initialRange?: Range;
  theme?: { markColor: string; markTextColor: string };
}

interface Range {
  from?: string;
  to?: string;
}

const noRange: Range = {};

/** Two taps choose a range of days, which is reported at once. An earlier second day is a new start, and so is a third tap. */
export function DateRangePickerCalendar({
  onSuccess,
  initialRange = noRange,
  theme = { markColor: '#00adf5', markTextColor: '#ffffff' },
}: DateRangePickerCalendarProps) {
  const { width } = useWindowDimensions();
  const [range, choose] = useState(initialRange);

  const onDayPress = (day: string) => {
    const { from, to } = range;
    if (!from || to || day < from) return choose({ from: day });
    choose({ from, to: day });
    onSuccess(from, day);
  };

  const mark = { color: theme.markColor, textColor: theme.markTextColor };
  const isChosen = (day: string) => !!range.from && day >= range.from && day <= (range.to ?? range.from);

  return (
    <View style={[styles.calendar, { width: Math.min(width * 0.8, 420) }]}>
      <MonthCalendar initialDay={initialRange.from} getMark={(day) => (isChosen(day) ? mark : undefined)} onDayPress={onDayPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  calendar: { padding: dimension.horizontalSmall, backgroundColor: ApplicationTheme.primary },
});
