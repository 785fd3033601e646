/**
 * Maps keys to the English texts for clocking in and out, the attendance report and pay stubs.
 * Names in braces, such as `{time}` and `{place}`, mark where a value goes, so a reworded text has
 * to keep them letter for letter. The report labels end in a space because their value follows
 * directly. `as const` keeps every key and text as a literal type.
 */
export const attendance = {
  working_hours: 'Working hours',
  clock_in: 'Clock in',
  clock_out: 'Clock out',
  clock_in_time: 'Clocked in',
  clock_out_time: 'Clocked out',
  clock_out_forgotten:
    'You clocked in on {time} and have not clocked out since. It is too late to do so now: clock in for today, and tell your administrator when you left.',
  clock_out_late: 'Are you leaving only now?',
  clocked_in_since: 'You clocked in on {time} and have not clocked out since.',
  clock_out_first:
    'You clocked in on {time} and have not clocked out since. To clock in again today, clock out first, and tell your administrator when you left.',
  attendance_report_title: 'Attendance report',
  attendance_locate: 'Find my position',
  attendance_no_position: 'Your position is needed for clocking. Allow the app to use it, then tap the arrow.',
  my_payslips: 'My pay stubs',
  msg_download_file: 'Downloading the file…',

  // Over the button for clocking
  clocking_place: 'Clocking location: {place}',
  clocking_elsewhere: 'You are not allowed to clocking at current location, Please move to designated location for clocking.',
  clocking_own_place: 'Current location',

  // In the report, each before its value
  attendance_employee: 'Employee Name ',
  attendance_employee_id: 'Employee Id ',
  attendance_in: 'Check In: ',
  attendance_out: 'Check Out: ',
} as const;
