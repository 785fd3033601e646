/*
 * Holds the fixed differences between the four goods lists as plain data. Two shared halves, one
 * for the lists before packing and one for those from packing on, are spread into the designs,
 * which add their own filters and the text for an empty list.
 */
import { formatDateRange, formatShownDate } from '@/core/format/dates';
import type { TextKey } from '@/core/localisation/strings';
import type { PickPackShipFilters } from '../data/listFilters';

/** What sets the four lists apart, besides their rows and their requests. */
export interface GoodsListDesign {
  /**
   * Their order is the order of the rows in the filter menu.
   */
  filters: PickPackShipFilters[];
  rangeText(first: Date, last: Date): string;
  resetCloses: boolean;
  refreshable: boolean;
  empty: TextKey;
}

const beforePacking = {
  // Leaves out the year, giving a text such as 05 Mar-12 Mar.
  rangeText: (first: Date, last: Date) => `${formatShownDate(first, 'DD MMM')}-${formatShownDate(last, 'DD MMM')}`,
  resetCloses: false,
  refreshable: true,
};
const fromPacking = { rangeText: formatDateRange, resetCloses: true, refreshable: false };

export const listDesigns: Record<'pending' | 'picking' | 'packing' | 'shipping', GoodsListDesign> = {
  pending: { ...beforePacking, filters: ['CONTACT', 'CREATED_DATE', 'SHIP_BY_DATE'], empty: 'pending_pick_list_is_empty' },
  picking: { ...beforePacking, filters: ['CREATED_DATE_FOR_PICK', 'WAREHOUSE', 'PICK_STATUS'], empty: 'picking_pick_list_is_empty' },
  packing: { ...fromPacking, filters: ['SHIP_BY_DATE', 'WAREHOUSE', 'PACK_STATUS'], empty: 'no_packing_item_found' },
  shipping: { ...fromPacking, filters: ['SHIP_BY_DATE', 'WAREHOUSE', 'SHIP_STATUS'], empty: 'no_shipping_item_found' },
};
