import { getDateFromDDMMYYString, toServerFormat } from '@/core/format/dates';

/** Days as the server takes them, "DD-MM-YYYY". A balance sheet of books without a beginning has no first day. */
export interface Period {
  fromDate?: string;
  toDate: string;
}

export const periodOf = (from: Date, to: Date): Period => ({ fromDate: toServerFormat(from), toDate: toServerFormat(to) });

export const daysOf = ({ fromDate, toDate }: Period): [Date, Date] => [getDateFromDDMMYYString(fromDate), getDateFromDDMMYYString(toDate)];

export const isSamePeriod = (one: Period, other: Period) => one.fromDate === other.fromDate && one.toDate === other.toDate;
