/*
 * Names ways through clocking in, the attendance report and pay slips. What the attendance screen
 * shows is steered by who signs in and by the device's position, which is set before the screen
 * opens or left out for 'no position'.
 */
import { positions } from '../../suite/demo/staff';
import { daysAgo } from '../../suite/engines/days';
import { signedIn } from '../guide/way';

const inside = signedIn().device({ position: positions.india }).open('AttendanceStack');
/**
 * Stops with the date picker open, so that 'report' can fill in yesterday and confirm.
 */
const picking = inside.tap('insert-chart', 'attendanceDate');
const withPhoto = signedIn('unitedStates').device({ position: positions.unitedStates }).open('AttendanceStack');
const paySlips = signedIn('employee').open('PeopleStack');

/**
 * For 'outside', 0.0012 degrees of latitude is roughly 130 m north of the Indian position.
 */
export default {
  inside,
  'clocked in': inside.tap('clockAction'),
  outside: signedIn('employee')
    .device({ position: { ...positions.india, latitude: positions.india.latitude + 0.0012 } })
    .open('AttendanceStack'),
  'no position': signedIn('employee').open('AttendanceStack'),
  'no places': signedIn('unitedKingdom').device({ position: positions.india }).open('AttendanceStack'),
  'with a shift': withPhoto,
  camera: withPhoto.tap('clockAction'),
  report: picking.do((page) => page.getByTestId('datePickerInput').fill(daysAgo(1))).tap('datePickerConfirm'),
  'report, choosing a day': picking,
  'pay slips': paySlips,
  'pay slips, opening one': paySlips.tap(/^\w{3} \d\d \d{4}$/),
};
