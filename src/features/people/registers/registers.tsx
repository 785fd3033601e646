/*
 * Describes the registers of employees, teams, holidays and leave adjustments as data: how a page
 * is fetched, how a row is keyed and drawn, and where adding or opening leads. The screens get
 * `reload` under the callback name they expect, so that a saved change can have the list fetched
 * again. Where an entry has no `open` or `deletion`, as with the adjustments, the register offers
 * none.
 */
import { View } from 'react-native';
import { getEmptyDocumentListView } from '@/component/documentList/getEmptyDocumentListView';
import { EmptyView } from '@/component/feedback/EmptyView';
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { PeopleTeam } from '@/core/session/records';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { LeaveAdjustmentRepository } from '../data/LeaveAdjustmentRepository';
import type { LeaveAdjustment } from '../data/leaveRecords';
import type { Employee, Holiday } from '../data/peopleRecords';
import { readLeavePage, totalPagesOf } from '../data/queries';
import { pageOf, type Register, registerPageSize } from './Register';
import { adjustmentRow, employeeRow, holidayRow, teamRow } from './registerRows';

/**
 * An empty list of employees or teams shows no message.
 */
const blank = () => <View />;

export const employees: Register<Employee> = {
  name: 'employees',
  title: 'user_management',
  question: {},
  // Page 2 of 3 isn't the last, page 3 is; so is a page beyond the total.
  getPage: ({ page }) => pageOf(new ELeavesRepository().getUserList(page), (answer) => ({ rows: answer.users ?? [], last: page >= totalPagesOf(answer) })),
  onError: displayError,
  keyOf: ({ userId }) => userId,
  row: employeeRow,
  empty: blank,
  add: ({ reload }) => ['ELeavesUserDetailScreen', { refreshList: reload }],
  // The row's own record is handed on, so the form starts from what the list last fetched.
  open: (userDetail, { reload }) => ['ELeavesUserDetailScreen', { userDetail, refreshList: reload }],
  deletion: {
    // Only the first role counts. An administrator can't be deleted from here, nor can somebody
    // without roles.
    isOffered: ({ roles }) => !!roles?.length && roles[0]?.name !== 'ADMIN',
    question: 'delete_user',
    request: ({ userId }) => new ELeavesRepository().deleteUser(userId),
  },
};

export const teams: Register<PeopleTeam> = {
  name: 'teams',
  title: 'team_management',
  question: {},
  getPage: ({ page }) => pageOf(new ELeavesRepository().getTeamList(page), (answer) => ({ rows: answer.teams ?? [], last: page >= totalPagesOf(answer) })),
  onError: displayError,
  keyOf: ({ teamId }) => teamId,
  row: teamRow,
  empty: blank,
  add: ({ reload }) => ['ELeaveTeamDetailScreen', { refreshList: reload }],
  open: (teamDetail, { reload }) => ['ELeaveTeamDetailScreen', { teamDetail, refreshList: reload }],
  deletion: {
    // The default team can be opened but not deleted.
    isOffered: ({ type }) => type !== 'default',
    question: 'delete_team',
    request: ({ teamId }) => new ELeavesRepository().deleteTeam(teamId),
  },
};

export const holidays: Register<Holiday> = {
  name: 'holidays',
  title: 'yearly_holidays',
  question: {},
  // The holidays come in one answer, so there is no second page to ask for.
  getPage: () => pageOf(new ELeavesRepository().getHolidayList(), (answer) => ({ rows: answer.holidays ?? [], last: true })),
  keyOf: ({ id }) => id,
  row: holidayRow,
  empty: () => <EmptyView message={strings('label_no_data_to_show')} />,
  add: ({ reload }) => ['AddHolidayScreen', { callbackRefresh: reload }],
  open: (item, { reload }) => ['AddHolidayScreen', { item, callbackRefresh: reload }],
};

export const adjustments: Register<LeaveAdjustment> = {
  name: 'adjustments',
  title: 'leave_adjustment',
  question: {},
  // The question is handed on with the answer, as readLeavePage needs both to make the page.
  getPage: (asked) => pageOf(new LeaveAdjustmentRepository().getLeaveAdjustmentList(registerPageSize, asked.page), (answer) => readLeavePage(answer, asked)),
  keyOf: ({ _id }) => _id,
  row: adjustmentRow,
  empty: () => getEmptyDocumentListView(strings('no_leave_adjustments')),
  add: ({ reload }) => ['SaveLeaveAdjustment', { onDataChanged: reload }],
};
