import { colors } from '@/core/theme/ThemeConstants';

/** The three states of leave, in the order in which dashboard and filter show them. */
export const leaveStatuses = [
  { status: 'pending', label: 'pending', statusId: 1, statusIcon: 'clock', statusColor: colors.orange, chip: 'yellow' },
  { status: 'approved', label: 'approved', statusId: 2, statusIcon: 'check-circle', statusColor: colors.green, chip: 'green' },
  { status: 'rejected', label: 'Rejected', statusId: 0, statusIcon: 'calendar', statusColor: colors.red, chip: 'red' },
] as const;
