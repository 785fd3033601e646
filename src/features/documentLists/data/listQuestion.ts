import type { CustomFieldInput } from '@/component/customFields/data/records';
import { SortState, type ValueOf } from '@/core/constants/AppModules';
import { generateCustomFieldQuery } from '@/core/format/customFieldQuery';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { ListDesign } from './listDesigns';
import type { Segment } from './listParams';
import { type DayRange, daysOf } from './periods';

/** What the filter sheet answers. "All" is no value. */
export interface DocumentFilter {
  docStatus?: number;
  ffOrGRStatus?: string;
  recurringStatus?: boolean;
  moduleCustomField?: CustomFieldInput[];
  productCustomField?: CustomFieldInput[];
}

export interface ListQuestion {
  search: string;
  segment: Segment;
  /** The filter's status is still what the dashboard's tile has put there. */
  fromTile?: boolean;
  range?: DayRange;
  filter?: DocumentFilter;
  /** The latest first until the user chooses; null, once the choice is taken back, leaves the order to the server. */
  sort?: ValueOf<typeof SortState> | null;
}

/** A dashboard's tile opens its documents, as if the filter had chosen their status. */
export const questionOf = ({ segment = 0 }: { segment?: Segment } = {}, docStatus?: number): ListQuestion => ({
  search: '',
  segment,
  ...(docStatus !== undefined && { filter: { docStatus }, fromTile: true }),
});

export function createQuery(design: ListDesign, question: ListQuestion) {
  const { segment, fromTile, range, filter: { docStatus, ffOrGRStatus, recurringStatus } = {} } = question;
  const { dateKey, dueDateKey } = documentDesigns[design.type];
  const days = (range ?? daysOf(segment, design.allTimeIsThisYear))?.map((day) => getDateInYYYYMMDDFormat(day));
  // The tiles count what is paid in part as unpaid, also over all time.
  const counted: Segment = fromTile ? 1 : 0;
  const status = { segment: segment || counted, due: dueDateKey, today: getDateInYYYYMMDDFormat(new Date()) };
  return [
    docStatus !== undefined && design.statusParts(status)[docStatus],
    days && `${dateKey}<=${days[1]},${dateKey}>=${days[0]}`,
    ffOrGRStatus && `${design.goodsCondition}=${ffOrGRStatus}`,
    recurringStatus !== undefined && `recurring=${recurringStatus}`,
  ]
    .filter(Boolean)
    .join(',');
}

export function orderOf({ type }: ListDesign, { sort = SortState.SORT_DATE_LATEST }: ListQuestion): { sortType?: string; sortDir?: string } {
  if (sort === null) return {};
  const byAmount = sort === SortState.SORT_AMOUNT_LARGEST || sort === SortState.SORT_AMOUNT_SMALLEST;
  const rising = sort === SortState.SORT_AMOUNT_SMALLEST || sort === SortState.SORT_DATE_OLDEST;
  return { sortType: byAmount ? 'totalAmount' : documentDesigns[type].dateKey, sortDir: rising ? 'asc' : 'desc' };
}

export function customFieldsOf({ fieldModule }: ListDesign, { filter }: ListQuestion) {
  const marked = (cfType: string, fields: CustomFieldInput[] = []) => fields.filter(({ value }) => value !== '').map((field) => ({ ...field, cfType }));
  return generateCustomFieldQuery({
    PRODUCT: marked('customFieldLineItem', filter?.productCustomField),
    [fieldModule]: marked('customFieldGlobalItem', filter?.moduleCustomField),
  });
}
