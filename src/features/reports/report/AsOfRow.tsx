/*
 * Shows the day a report counts to and opens a calendar to pick another. The picked day goes to
 * the caller in the server's format. No day is kept here, so the text changes when the caller
 * passes a new period.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { useCalendar } from '@/component/form/DateRow';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate, toServerFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { daysOf, type Period } from '../data/period';

/** The day of a report, which can be any from the start of its period on. */
export function AsOfRow({ period, onSelect }: { period: Period; onSelect(toDate: string): void }) {
  const [from, to] = daysOf(period);
  // Without a `fromDate` the calendar gets no lower bound, because the `from` that daysOf returns
  // then stands for no real start of the period.
  const { calendar, open } = useCalendar({ date: to, minDate: period.fromDate ? from : undefined, onChosen: (day) => onSelect(toServerFormat(day)) });
  return (
    <View style={styles.bar}>
      <Touchable onPress={open} style={styles.row} testID="asOf">
        <Icon name="today" size={18} color="#A0A0A0" />
        <AppText kind="label">{strings('as_of', { date: getDisplayDate(to) })}</AppText>
      </Touchable>
      {calendar}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...pageColumn, alignItems: 'flex-end' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    minHeight: 44,
    paddingHorizontal: dimension.horizontalDefault,
  },
});
