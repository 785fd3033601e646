/*
 * Lists the attendance records of one day, page by page, and lets the user pick another day. The
 * day is kept in the list's question and nowhere else; the screen's own state tells only whether
 * the picker is open. Each record shows a box for its clock-in and one for its clock-out, which
 * open a map if the punch has a position.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { DatePicker } from '@/component/picker/DatePicker';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { FactLine } from '@/component/text/FactLine';
import { fromDatePickerFormat, getDateInYYYYMMDDFormat, getDisplayDate, getDisplayDateTime, getDisplayTime, getMaxOfTodayOrBBDate } from '@/core/format/dates';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { settings } from '@/core/settings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { links } from '@/platform/links';
import type { Attendance } from '../data/attendanceRecords';
import { AttendanceReportPresenter } from './AttendanceReportPresenter';
import { positionOf } from './clocking';

export default function AttendanceReportScreen() {
  // Starts with today, in the form "YYYY-MM-DD" that the presenter's filter is built from.
  const list = usePagedList(AttendanceReportPresenter, { day: getDateInYYYYMMDDFormat(new Date()) });
  const [isPicking, setPicking] = useState(false);
  // Derived from the question, so the date in the head and in the picker is the one the rows were
  // asked for.
  const date = fromDatePickerFormat(list.question.day);

  const choose = (chosen: Date) => {
    setPicking(false);
    const day = getDateInYYYYMMDDFormat(chosen);
    // The same day again would only empty the list and load the same rows.
    if (day === list.question.day) return;
    // The rows go before the new day is asked for. Otherwise a request that fails would leave the
    // old day's rows under the new date.
    list.changeRows(() => []);
    list.ask({ day });
  };

  return (
    <ScreenFrame title={strings('attendance_report_title')} work={list.work}>
      <View style={styles.head}>
        <Touchable testID="attendanceDate" onPress={() => setPicking(true)} style={styles.date}>
          <Icon name="calendar-today" size={20} color={colors.secondaryColor} />
          <AppText kind="label">{getDisplayDate(date)}</AppText>
        </Touchable>
      </View>
      <AppDivider />
      <RecordList list={list} keyOf={({ place }) => place} row={(record, index) => <AttendanceRow record={record} index={index} />} empty={<View />} />
      {isPicking && <DatePicker date={date} maxDate={getMaxOfTodayOrBBDate()} onConfirm={choose} onCancel={() => setPicking(false)} />}
    </ScreenFrame>
  );
}

/**
 * The index serves the test ID only. The key of the row is its `place`, such as "0/19" for the
 * twentieth row of the first page.
 */
function AttendanceRow({ record, index }: { record: Attendance; index: number }) {
  return (
    <ListRow testID={`attendances_${index}`}>
      <View style={styles.facts}>
        <FactLine name={strings('attendance_employee')} value={record.employeeName} />
        <FactLine name={strings('attendance_employee_id')} value={record.employeeId} />
        <View style={styles.punches}>
          <PunchBox record={record} kind="clockIn" />
          <PunchBox record={record} kind="clockOut" />
        </View>
      </View>
    </ListRow>
  );
}

/**
 * The keys are also the names of the record's fields, and `as const` keeps the texts as literal
 * types. A key renamed here would no longer find its time and coordinates in PunchBox.
 */
const boxes = {
  clockIn: { name: 'attendance_in', testID: 'checkIn', backgroundColor: colors.chipGreen },
  clockOut: { name: 'attendance_out', testID: 'checkOut', backgroundColor: colors.chipRed },
} as const;

/** Opens a map of where the punch was made. */
function PunchBox({ record, kind }: { record: Attendance; kind: keyof typeof boxes }) {
  const { name, testID, backgroundColor } = boxes[kind];
  // For "clockOut" this reads clockOutLatitude and clockOutLongitude. Without a readable pair
  // there is no position, and the box is disabled.
  const position = positionOf({ latitude: record[`${kind}Latitude`], longitude: record[`${kind}Longitude`] });
  // A clock-in is compared with itself and so shows the time alone, as does a clock-out whose
  // record has no clock-in. In at 22:00 on the 10th and out at 06:00 on the 11th, the clock-out
  // gets its date as well. Without a time a "-" is shown.
  const time = record[kind];
  // The next day's is told apart: a clock-out in the morning may end a night, or have been forgotten.
  const isOfDay = getDateInYYYYMMDDFormat(time) === getDateInYYYYMMDDFormat(record.clockIn ?? time);
  // The check narrows the type for the link, which ends like "?q=9.9816,76.2756".
  const showPlace = () => position && links.open(`${settings.MAP_LINK_URL}?q=${position.latitude},${position.longitude}`);
  return (
    <Touchable testID={testID} disabled={!position} onPress={showPlace} style={[styles.box, { backgroundColor }]}>
      <AppText kind="detail" style={styles.time}>
        {strings(name) + (time ? (isOfDay ? getDisplayTime(time) : getDisplayDateTime(time)) : '-')}
      </AppText>
      <Icon name="chevron-right" size={18} />
    </Touchable>
  );
}

/**
 * The two boxes stand side by side where twice 156 and the gap fit, and share what is left over.
 * On a narrower row the second wraps below the first.
 */
const styles = StyleSheet.create({
  head: { ...pageColumn, alignItems: 'flex-end' },
  date: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, padding: dimension.horizontalDefault },
  facts: { flex: 1, gap: dimension.verticalExtraSmall, paddingVertical: dimension.verticalExtraSmall },
  punches: { flexDirection: 'row', flexWrap: 'wrap', gap: dimension.horizontalSmall, marginTop: dimension.verticalExtraSmall },
  box: {
    flexGrow: 1,
    flexBasis: 156,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingLeft: dimension.horizontalSmall,
    borderRadius: dimension.border.normal,
  },
  time: { flex: 1 },
});
