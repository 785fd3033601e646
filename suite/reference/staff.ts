import type { Seed } from '../engines/engines';
import { Staff, stamp, weekdays } from '../engines/staff';

/** A week from Monday to Friday, and a default team with the owner in it. */
export const seedStaff: Seed = ({ records, sessions }, { id }) => {
  const staff = new Staff(records, id);
  for (const day of weekdays.toReversed()) staff.workweek.add({ day, isWorkingDay: weekdays.indexOf(day) < 5, startTime: '09:00', endTime: '18:00' });
  staff.teams.add({ name: 'Everybody', type: 'default', members: [], updatedAt: stamp() });
  for (const person of sessions.membersOf(id)) staff.employ(person, staff.everybody);
};
