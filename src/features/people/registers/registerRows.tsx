/*
 * Draws the rows of the registers: employees, teams, holidays and leave adjustments. The functions
 * are handed to the register definitions and hold no state. A row of two parts is returned as a
 * fragment, so what holds the row has to lay the parts side by side.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate, getDisplayDateFormat } from '@/core/format/dates';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { weekdayName } from '@/core/localisation/calendarNames';
import { strings } from '@/core/localisation/strings';
import type { PeopleTeam } from '@/core/session/records';
import type { LeaveAdjustment } from '../data/leaveRecords';
import { type Employee, fullNameOf, type Holiday, holidayDay } from '../data/peopleRecords';

/**
 * The `!!` turns an empty employeeId into false, which draws nothing; a bare empty string would be
 * text directly within a View.
 */
export const employeeRow = (employee: Employee) => (
  <View style={styles.whole}>
    <AppText kind="record">{fullNameOf(employee)}</AppText>
    {!!employee.employeeId && (
      <AppText kind="detail" tone="secondary">
        {employee.employeeId}
      </AppText>
    )}
  </View>
);

export const teamRow = ({ name }: PeopleTeam) => (
  <AppText kind="record" numberOfLines={2} style={styles.whole}>
    {name}
  </AppText>
);

export const holidayRow = (holiday: Holiday) => (
  <>
    <View style={styles.left}>
      <AppText>{getDisplayDateFormat(holidayDay(holiday))}</AppText>
      <AppText kind="detail" tone="secondary">
        {weekdayName(holiday.dayName)}
      </AppText>
    </View>
    <AppText kind="record" numberOfLines={2} style={[styles.right, styles.atEnd]}>
      {holiday.holidayType}
    </AppText>
  </>
);

/**
 * The sign comes from isAdded and not from the amount: 11.9 days taken off read "-11.9".
 */
export const adjustmentRow = ({ createdOn, user, leaveType, isAdded, adjustedLeaves }: LeaveAdjustment) => {
  // Rounded before the wording is chosen, so that the word fits the figure shown: 1 takes the
  // singular, 0.5 and 2 the plural.
  const days = roundQuantity(toAmount(adjustedLeaves));
  return (
    <>
      <View style={styles.who}>
        <AppText kind="detail" tone="secondary">
          {getDisplayDate(createdOn)}
        </AppText>
        <AppText kind="record">{fullNameOf(user)}</AppText>
        <AppText kind="detail" tone="secondary">
          {leaveType?.leaveType}
        </AppText>
      </View>
      <View style={styles.days}>
        <AppText kind="detail" tone="secondary" style={styles.atEnd}>
          {user?.teams?.[0]?.name}
        </AppText>
        <AppText kind="heading" style={styles.atEnd}>
          {strings(days === 1 ? 'leave_length_day' : 'leave_length_days', { count: `${isAdded ? '+' : '-'}${days}` })}
        </AppText>
      </View>
    </>
  );
};

/**
 * The parts share the width by flex: 2 to 3 for a holiday, 3 to 2 for an adjustment.
 */
const styles = StyleSheet.create({
  whole: { flex: 1, gap: 2 },
  left: { flex: 2, gap: 2 },
  right: { flex: 3, gap: 2 },
  /** The name is longer than what stands beside it. */
  who: { flex: 3, gap: 2 },
  days: { flex: 2, gap: 2 },
  atEnd: { textAlign: 'right' },
});
