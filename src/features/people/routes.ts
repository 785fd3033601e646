/*
 * Adds the parameters of the leave, attendance and pay slip screens to the app's route table, and
 * pairs the screen names with functions that import their components. The leave screens are
 * gathered in three groups and exported flat. The attendance screens go a level deeper: they are
 * wrapped in a nested stack, and that stack is what the export holds. A new screen needs its
 * parameters in the interface and a loader under the same name.
 */
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { PeopleTeam, PeopleTeamMember } from '@/core/session/records';
import type { PunchPhoto } from './data/attendanceRecords';
import type { LeaveApplication, LeaveModule, LeaveType } from './data/leaveRecords';
import type { Employee, Holiday } from './data/peopleRecords';

/**
 * Merges into the interface that the routes module already has. This works because the file has
 * imports and is therefore a module itself; without them the block would declare a module of its
 * own.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    EleavesDashboard: undefined;
    /** `filter` is the label of the status that own leave starts on. */
    LeavesScreen: { moduleName: LeaveModule; filter?: string; callbackRefresh(): void };
    /** Edits `initialData`, where it is given. */
    CreateLeaveScreen: { initialData?: LeaveApplication; callbackRefresh(): void };

    /**
     * The opener decides the access flags and hands them over, here as in the other screens that
     * take them.
     */
    EleavesSettingsScreen: { hasAdminAccess: boolean; hasManagerAccess: boolean };
    LeaveManagementListScreen: { hasAdminAccess: boolean };
    /** `callback` with a record replaces its row; without one the list loads again. */
    LeaveManagementViewScreen: { item: LeaveType; callback(changed?: LeaveType): void };
    LeaveManagementCreateScreen: { item?: LeaveType; callback?(): void } | undefined;
    LeaveAdjustmentList: { hasAdminAccess: boolean };
    SaveLeaveAdjustment: { onDataChanged?(): void } | undefined;
    HolidayListScreen: { editable: boolean };
    AddHolidayScreen: { item?: Holiday; callbackRefresh(): void };
    EleavesUserMangementScreen: undefined;
    ELeavesUserDetailScreen: { userDetail?: Employee; refreshList(): void };
    EleavesTeamMangementScreen: undefined;
    ELeaveTeamDetailScreen: { teamDetail?: PeopleTeam; refreshList(): void };
    ELeavesAddMemberScreen: { selectedUsers: PeopleTeamMember[]; updateSelectedUser(members: PeopleTeamMember[]): void };

    PeopleStack: undefined;
    peopleDashboard: undefined;
    AttendanceStack: undefined;
    /**
     * `undefined` lets the screen be opened without parameters, so its title can be missing there.
     */
    attendanceDashboard: { title?: string } | undefined;
    attendanceReportScreen: undefined;
    AttendanceCameraScreen: { useFrontCamera?: boolean; useFlashMode?: boolean; isClockIn: boolean; onCaptureImage(picture: PunchPhoto): void };
  }
}

/**
 * The `import()` calls sit inside functions, so a screen's code is loaded when its function is
 * called, not when this table is built.
 */
const leaveScreens = screens({
  EleavesDashboard: () => import('./leave/EleavesDashboard'),
  LeavesScreen: () => import('./leave/LeavesScreen'),
  CreateLeaveScreen: () => import('./leave/CreateLeaveScreen'),
});

const leaveTypeScreens = screens({
  LeaveManagementListScreen: () => import('./leaveTypes/LeaveManagementListScreen'),
  LeaveManagementViewScreen: () => import('./leaveTypes/LeaveManagementViewScreen'),
  LeaveManagementCreateScreen: () => import('./leaveTypes/LeaveManagementCreateScreen'),
});

const registerScreens = screens({
  EleavesSettingsScreen: () => import('./registers/EleavesSettingsScreen'),
  EleavesUserMangementScreen: () => import('./registers/EleavesUserMangementScreen'),
  ELeavesUserDetailScreen: () => import('./registers/ELeavesUserDetailScreen'),
  EleavesTeamMangementScreen: () => import('./registers/EleavesTeamMangementScreen'),
  ELeaveTeamDetailScreen: () => import('./registers/ELeaveTeamDetailScreen'),
  ELeavesAddMemberScreen: () => import('./registers/ELeavesAddMemberScreen'),
  HolidayListScreen: () => import('./registers/HolidayListScreen'),
  AddHolidayScreen: () => import('./registers/AddHolidayScreen'),
  LeaveAdjustmentList: () => import('./registers/LeaveAdjustmentList'),
  SaveLeaveAdjustment: () => import('./registers/SaveLeaveAdjustment'),
});

/**
 * These names aren't in the export by themselves: they are reached through `AttendanceStack`
 * below.
 */
const clockScreens = screens({
  attendanceDashboard: () => import('./attendance/AttendanceDashboardScreen'),
  attendanceReportScreen: () => import('./attendance/AttendanceReportScreen'),
  AttendanceCameraScreen: () => import('./attendance/AttendanceCameraScreen'),
});

const attendanceScreens = {
  AttendanceStack: nestedStack(clockScreens, 'attendanceDashboard', { title: 'Attendnace Dashboard' }),
  PeopleStack: nestedStack(screens({ peopleDashboard: () => import('./paySlips/PeopleDashboardScreen') }), 'peopleDashboard'),
};

/**
 * In a spread a later group would silently replace a screen of the same name in an earlier one, so
 * names must differ across the groups.
 */
export const peopleScreens = { ...leaveScreens, ...leaveTypeScreens, ...registerScreens, ...attendanceScreens };
