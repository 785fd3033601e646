/*
 * Builds the entries of the people settings from the two access flags in the route's parameters.
 * An entry carries its own destination, so whoever shows the menu needs no knowledge of the
 * screens behind it.
 */
import { strings } from '@/core/localisation/strings';
import type { RouteParams } from '@/core/navigation/routes';
import type { Destination } from './Register';

/** The menu doesn't offer the teams: their list opens by its route. */
export const SettingOption = {
  LeaveManagement: 'LeaveManagement',
  LeaveAdjustment: 'LeaveAdjustment',
  YearlyHolidays: 'YearlyHolidays',
  TeamManagement: 'TeamManagement',
} as const;

interface Option {
  id: keyof typeof SettingOption;
  name: string;
  icon: string;
  /**
   * Decided by one flag for each entry.
   */
  listed: boolean;
  destination: Destination;
}

/**
 * The flags don't imply each other: a manager without admin access gets the adjustments alone, and
 * admin access alone doesn't list them.
 */
export function settingOptions({ hasAdminAccess, hasManagerAccess }: RouteParams<'EleavesSettingsScreen'>) {
  const options: Option[] = [
    {
      id: SettingOption.LeaveManagement,
      name: strings('leave_management'),
      icon: 'calendar-plus',
      listed: hasAdminAccess,
      destination: ['LeaveManagementListScreen', { hasAdminAccess }],
    },
    {
      id: SettingOption.LeaveAdjustment,
      name: strings('leave_adjustment'),
      icon: 'calendar-export',
      listed: hasManagerAccess,
      destination: ['LeaveAdjustmentList', { hasAdminAccess }],
    },
    {
      id: SettingOption.YearlyHolidays,
      name: strings('yearly_holidays'),
      icon: 'file-table-outline',
      listed: hasAdminAccess,
      destination: ['HolidayListScreen', { editable: true }],
    },
  ];
  return options.filter(({ listed }) => listed);
}
