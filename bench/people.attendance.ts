/*
 * Opens the attendance dashboard on a device placed at the demo's Indian position.
 */
import { signedIn } from '../e2e/guide/way';
import { positions } from '../suite/demo/staff';

export default {
  'opening the attendance dashboard': signedIn().device({ position: positions.india }).open('AttendanceStack'),
};
