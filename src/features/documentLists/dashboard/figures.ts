/*
 * Turns a document summary into the dashboard's numbers. `figuresOf` first cuts the buckets to the
 * tab's months; the total count adds up such figures, and `chartOf` spreads the second tile's
 * bucket over days or months.
 */
import type { ChartPoint } from '@/component/chart/DocumentDashboardBarChart';
import { createChartData } from '@/core/format/collections';
import { shortMonthNames } from '@/core/localisation/calendarNames';
import { getLastThreeMonth } from '@/core/permissions/tenants';
import type { DocumentSummary } from '@/features/documents/data/DocumentSummary';
import type { Segment } from '../data/listParams';
import {
  type FilteredSummary,
  filterDashboardReport,
  getDateOfCurrentMonth,
  getLastDayOfMonth,
  getLastYear,
  getTotalPriceByDate,
  getTotalPriceByMonth,
  type MonthName,
  monthsOf,
} from '../data/periods';
import type { DashboardDesign } from './dashboardDesigns';

export const figuresOf = ({ list }: DashboardDesign, summary: DocumentSummary, segment: Segment) =>
  filterDashboardReport(summary, ...monthsOf(segment, list.allTimeIsThisYear));

/** Drafts count too, though no tile shows them. */
export const getTotalCount = ({ tiles }: DashboardDesign, figures: FilteredSummary) =>
  tiles.reduce((total, { bucket }) => total + (figures[bucket]?.count ?? 0), figures.drafts?.count ?? 0);

/** Of the chart's points, that of today or of this month. */
export function newestPlace(segment: Segment) {
  // Days count from 1 and months from 0, so just the day loses 1: 31 May is place 30 among the
  // days, May is place 4 among the twelve months.
  const today = new Date();
  return segment === 2 ? today.getDate() - 1 : today.getMonth();
}

/** Nothing where days are wanted of a summary by months. */
export function chartOf(design: DashboardDesign, summary: DocumentSummary, segment: Segment): ChartPoint[] | undefined {
  const points = figuresOf(design, summary, segment)[design.tiles[1].bucket]?.data;
  if (segment === 2) {
    // Looks through the whole summary, not just the drawn bucket: one point without a day is
    // enough. A summary without points passes and draws zeros.
    if (Object.values(summary).some((bucket) => bucket?.data?.some(({ day }) => day == null))) return undefined;
    const days = Array.from({ length: getLastDayOfMonth() }, (_, place) => place + 1);
    const amounts = days.map((day) => getTotalPriceByDate(points, getDateOfCurrentMonth(day)));
    return createChartData(days, amounts);
  }
  // Reversed to run from the oldest to the newest, as NOV, DEC, JAN in January. Over all time,
  // equal months of different years fall on one point.
  const months = segment === 1 ? (getLastThreeMonth().reverse() as MonthName[]) : getLastYear();
  return createChartData(
    months.map((month) => (shortMonthNames()[getLastYear().indexOf(month)] ?? '').toUpperCase()),
    months.map((month) => getTotalPriceByMonth(points, month)),
  );
}
