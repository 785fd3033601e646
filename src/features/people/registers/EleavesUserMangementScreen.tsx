/*
 * Shows the common register list for employees, with adding and opening left on.
 */
import { RegisterList } from './RegisterList';
import { employees } from './registers';

export default function EleavesUserMangementScreen() {
  return <RegisterList register={employees} />;
}
