/*
 * Shows the common register list for teams, with adding and opening left on.
 */
import { RegisterList } from './RegisterList';
import { teams } from './registers';

export default function EleavesTeamMangementScreen() {
  return <RegisterList register={teams} />;
}
