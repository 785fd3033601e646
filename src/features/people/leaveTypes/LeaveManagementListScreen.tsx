/*
 * Describes the leave types as a register and hands it to RegisterList, which draws the list. The
 * question holds nothing but the sort: a new sort goes through ask, and getPage sends it along
 * with the page number. The create and view screens receive a callback made by refresh, so that
 * what happens there comes back as one replaced row or a fresh load.
 */
import { getEmptyDocumentListView } from '@/component/documentList/getEmptyDocumentListView';
import type { ListOnView } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { LeaveManagementRepository } from '../data/LeaveManagementRepository';
import type { LeaveType, LeaveTypeSort } from '../data/leaveRecords';
import { readLeavePage } from '../data/queries';
import { pageOf, type Register } from '../registers/Register';
import { RegisterList } from '../registers/RegisterList';
import { leaveTypeRow, SortStrip } from './listViews';

type Question = { sort: LeaveTypeSort };

/** With a record it replaces that row; without one the list loads again. */
const refresh = (list: ListOnView<LeaveType, Question>) => (changed?: LeaveType) =>
  changed ? list.changeRows((rows) => rows.map((row) => (row._id === changed._id ? changed : row))) : list.reload();

const leaveTypes: Register<LeaveType, Question> = {
  name: 'leaveTypes',
  title: 'el_leave_types',
  question: { sort: { key: 'updatedAt', dir: 'desc' } },
  getPage: (asked) => pageOf(new LeaveManagementRepository().getLeaveTypes(asked.page, asked.sort), (answer) => readLeavePage(answer, asked)),
  keyOf: ({ _id }) => _id,
  row: leaveTypeRow,
  header: ({ question, ask }) => <SortStrip sort={question.sort} onSort={(sort) => ask({ sort })} />,
  empty: () => getEmptyDocumentListView(strings('no_leave_types')),
  add: (list) => ['LeaveManagementCreateScreen', { callback: refresh(list) }],
  open: (item, list) => ['LeaveManagementViewScreen', { item, callback: refresh(list) }],
};

export default function LeaveManagementListScreen({ route }: ScreenProps<'LeaveManagementListScreen'>) {
  // Without admin access the register is read only: the header has no button for adding, and a tap
  // on a row opens nothing.
  return <RegisterList register={leaveTypes} readOnly={!route.params.hasAdminAccess} />;
}
