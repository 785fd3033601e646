import dayjs from 'dayjs';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { AttendanceRepository } from '../data/AttendanceRepository';
import type { Attendance, AttendancePage } from '../data/attendanceRecords';
import { totalPagesOf } from '../data/queries';

/** `day` is "YYYY-MM-DD". */
type Question = { day: string };

/** The records have no id, so their place in the answers tells them apart. */
export class AttendanceReportPresenter extends ListPresenter<Attendance & { place: string }, Question, AttendancePage> {
  private readonly repository = new AttendanceRepository();
  protected readonly options: ListOptions = { limit: 20, fixedLimit: true };

  /** The server leaves out both times, so they are the minutes before and after the day. */
  getPage({ day, page }: Question & PageQuery) {
    const dayBy = (days: number) => getDateInYYYYMMDDFormat(dayjs(day).add(days, 'day').toDate());
    return this.repository.getAttendanceReport(page, `clockIn>${dayBy(-1)} 23:59,clockIn<${dayBy(1)} 00:00`);
  }

  protected read(answer: AttendancePage, { page }: PageQuery) {
    const rows = (answer.attendances ?? []).filter(({ employeeId }) => employeeId !== '').map((record, index) => ({ ...record, place: `${page}/${index}` }));
    return { rows, last: page + 1 >= totalPagesOf(answer) };
  }
}
