/*
 * Draws the list of days below the leave form: a heading, then a line for each `DayRow` that
 * `buildDayList` made, with the date on the left and its type on the right.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { DayRow } from './leaveRange';

/** Every day of the range, with those marked that cost no leave. */
export function AppliedLeaveDateDetails({ allLeaves }: { allLeaves: DayRow[] }) {
  // The date is also the React key, so `allLeaves` must not hold a date twice. A holiday greys the
  // date only; the type takes the row's own `color`, a name from the theme, or black.
  return (
    <View style={styles.panel} testID="leaveDays">
      <View style={styles.line}>
        <AppText kind="label" role="heading">
          {strings('time_off_details')}
        </AppText>
      </View>
      {allLeaves.map(({ date, type, color = 'black', isHoliday }) => (
        <View key={date} style={styles.line}>
          <AppText kind="detail" color={isHoliday ? colors.grey6 : colors.black} style={styles.date}>
            {date}
          </AppText>
          <AppText kind="detail" color={colors[color]} style={styles.type}>
            {type ?? ''}
          </AppText>
        </View>
      ))}
    </View>
  );
}

/**
 * `overflow: 'hidden'` cuts the lines' borders off at the panel's rounded corners.
 */
const styles = StyleSheet.create({
  panel: { marginHorizontal: dimension.horizontalDefault, overflow: 'hidden', borderRadius: dimension.border.normal, backgroundColor: colors.grey8 },
  line: { flexDirection: 'row', padding: dimension.verticalDefault, borderBottomWidth: 1, borderBottomColor: colors.white },
  date: { flex: 1 },
  type: { flex: 1, textAlign: 'right' },
});
