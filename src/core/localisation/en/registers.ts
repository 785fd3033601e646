/**
 * Titles the registers of employees, teams, holidays and leave adjustments, with delete questions
 * for the first two.
 */
export const registers = {
  user_management: 'Employees',
  delete_user: 'Delete this employee?',
  team_management: 'Teams',
  delete_team: 'Delete this team?',
  yearly_holidays: 'Holidays',
  leave_adjustment: 'Leave adjustments',
} as const;
