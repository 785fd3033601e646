/*
 * Opens the leave type's form with empty parameters on the demo's unchanged records.
 */
import { signedIn } from '../e2e/guide/way';

export default {
  "opening the leave type's form": signedIn().open('LeaveManagementCreateScreen', {}),
};
