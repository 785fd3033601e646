import { typed } from '@/core/network/requests';

export const PickPackShipFilters = {
  CONTACT: 'CONTACT',
  SHIP_BY_DATE: 'SHIP_BY_DATE',
  CREATED_DATE: 'CREATED_DATE',
  CREATED_DATE_FOR_PICK: 'CREATED_DATE_FOR_PICK',
  WAREHOUSE: 'WAREHOUSE',
  PICK_STATUS: 'PICK_STATUS',
  PACK_STATUS: 'PACK_STATUS',
  SHIP_STATUS: 'SHIP_STATUS',
} as const;
export type PickPackShipFilters = keyof typeof PickPackShipFilters;

/** For each kind that was chosen: a name, a status, or the whole clause of a range of days. */
export type FilterValues = Partial<Record<PickPackShipFilters, string>>;

export const hasChoice = (values: FilterValues) => Object.values(values).some(Boolean);

/** The service takes a comma with nothing before it, or after it. */
const condition = (field: string, value?: string) => (value ? `,${field}=${typed(value)}` : '');

export const pendingFilter = ({ CREATED_DATE, SHIP_BY_DATE, CONTACT }: FilterValues) =>
  [CREATED_DATE, SHIP_BY_DATE].filter(Boolean).join(',') + condition('contactName', CONTACT);

export const pickingFilter = ({ CREATED_DATE_FOR_PICK = '', PICK_STATUS, WAREHOUSE }: FilterValues) =>
  CREATED_DATE_FOR_PICK + condition('picklistStatus', PICK_STATUS) + condition('warehouse.name', WAREHOUSE);

export const packAndShipFilter = ({ WAREHOUSE, SHIP_BY_DATE = '' }: FilterValues) =>
  WAREHOUSE ? `warehouse.name=${typed(WAREHOUSE)},${SHIP_BY_DATE}` : SHIP_BY_DATE;

/** Any of these. */
const statusQuery = (statuses: string[]) => statuses.map((status) => `status=${status}`).join(',');

export const packQuery = ({ PACK_STATUS }: FilterValues) => statusQuery(PACK_STATUS ? [PACK_STATUS] : ['READY_TO_PACK', 'PACKING_IN_PROGRESS', 'PACKED']);

export const shipQuery = ({ SHIP_STATUS }: FilterValues) =>
  statusQuery(SHIP_STATUS ? [SHIP_STATUS] : ['READY_TO_SHIP', 'SHIPPING_IN_PROGRESS', 'PARTIAL_SHIPPED', 'SHIPPED']);
