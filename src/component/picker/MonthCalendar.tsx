/*
 * Draws a month as a grid of days and leaves the meaning of marks and taps to its owner. The only
 * state is the month shown, which the two arrows move. On each render every day asks `getMark` for
 * its own fill and for its neighbours', so the owner changes the marks by redrawing with another
 * answer.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { useAnnouncement } from '@/component/text/useAnnouncement';
import { AppDateFormat } from '@/core/constants/dateFormats';
import { monthNames, shortWeekdayNames } from '@/core/localisation/calendarNames';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, colors } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

export interface DayMark {
  color: string;
  textColor: string;
}

/**
 * `getMark` is called up to three times for each day drawn, so it should be quick and free of side
 * effects.
 */
interface MonthCalendarProps {
  /** How a day is filled, if at all; the marks of neighbouring days run together. Days are texts as "YYYY-MM-DD". */
  getMark(day: string): DayMark | undefined;
  onDayPress(day: string): void;
  /** A day of the month shown first; today's without it. */
  initialDay?: string;
}

const { Format_YYYY_MM_DD } = AppDateFormat;
/**
 * Column 0 is Sunday, as in dayjs's `day()`; the weekday names have to begin with Sunday too.
 */
const columns = [0, 1, 2, 3, 4, 5, 6];

/** One month at a time, with marked days. */
export function MonthCalendar({ getMark, onDayPress, initialDay }: MonthCalendarProps) {
  // Read once, on mounting: a later `initialDay` doesn't turn the page. Always the first of a
  // month, because the grid counts its days from there.
  const [month, show] = useState(() => dayjs(initialDay).startOf('month'));
  const weekdays = shortWeekdayNames();
  // Used for the title and again for each day's label, which adds the day.
  const named = { month: monthNames()[month.month()] ?? '', year: month.year() };
  const title = strings('calendar_month', named);
  useAnnouncement(title);
  const today = dayjs().format(Format_YYYY_MM_DD);
  // Six weeks, whatever the month needs: the calendar keeps its height when the month changes.
  const weeks = Array.from({ length: 6 }, (_, week) => week * 7 - month.day());

  // If the first is a Wednesday, `month.day()` is 3 and the weeks start at -3, 4, 11 and so on;
  // column 3 of the first week is then day 0, the first itself. At most 6 blanks and 31 days are
  // needed, 37 of the 42 cells.
  return (
    <View>
      <View style={styles.header}>
        <IconButton
          name="chevron-left"
          size={28}
          color={ApplicationTheme.secondary}
          label={strings('previous_month')}
          onPress={() => show(month.subtract(1, 'month'))}
        />
        <AppText kind="heading" style={styles.month} role="heading" aria-live="polite">
          {title}
        </AppText>
        <IconButton
          name="chevron-right"
          size={28}
          color={ApplicationTheme.secondary}
          label={strings('next_month')}
          onPress={() => show(month.add(1, 'month'))}
        />
      </View>
      <View style={styles.week} aria-hidden>
        {columns.map((place) => (
          <AppText kind="caption" color={colors.grey2} key={place} style={styles.weekday}>
            {weekdays[place]}
          </AppText>
        ))}
      </View>
      {weeks.map((first) => (
        <View key={first} style={styles.week}>
          {columns.map((place) => {
            const date = month.add(first + place, 'day');
            // A blank cell keeps its seventh of the width, so the other days stay under their
            // weekday.
            if (date.month() !== month.month()) return <View key={place} style={styles.day} />;
            const day = date.format(Format_YYYY_MM_DD);
            const mark = getMark(day);
            // With 10 to 13 marked, only 10 is rounded at the start and only 13 at the end.
            // Neighbours in another month are asked too, so a range that runs past the month's end
            // keeps a straight edge there.
            const joins = (neighbour: number) => getMark(date.add(neighbour, 'day').format(Format_YYYY_MM_DD));
            // The mark's text colour comes after today's, so a marked today stays readable on its
            // fill.
            return (
              <Touchable
                key={place}
                testID={`calendarDay_${day}`}
                aria-label={strings('calendar_day', { ...named, day: date.date() })}
                aria-selected={!!mark}
                onPress={() => onDayPress(day)}
                style={[styles.day, mark && { backgroundColor: mark.color }, !joins(-1) && styles.roundStart, !joins(1) && styles.roundEnd]}
              >
                <AppText style={[day === today && styles.today, mark && { color: mark.textColor }]}>{date.date()}</AppText>
              </Touchable>
            );
          })}
        </View>
      ))}
    </View>
  );
}

/**
 * Half of it is the corner radius, which makes the ends of a range semicircles.
 */
const dayHeight = 44;

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center' },
  month: { flex: 1, textAlign: 'center' },
  week: { flexDirection: 'row', marginBottom: 2 },
  weekday: { flex: 1, paddingVertical: 6, textAlign: 'center' },
  day: { flex: 1, height: dayHeight, alignItems: 'center', justifyContent: 'center' },
  roundStart: { borderTopLeftRadius: dayHeight / 2, borderBottomLeftRadius: dayHeight / 2 },
  roundEnd: { borderTopRightRadius: dayHeight / 2, borderBottomRightRadius: dayHeight / 2 },
  today: { fontWeight: AppFonts.InterBold, color: colors.blue },
});
