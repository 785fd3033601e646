import { TokenManager } from '@/core/session/TokenManager';
import type { StoragePlace, Warehouse } from './Warehouse';

/** One of the three levels on which a warehouse can be divided, by the organisation's own name for it. */
export interface StorageLevel {
  label: string;
  enable: boolean;
}

/** Row, rack and bin, in this order; nothing when the organisation doesn't divide its warehouses. */
export function getRRBObject() {
  return (TokenManager.shared().getSelectedTenant()?.additionalSettings?.ROW_RACK_BIN ?? undefined) as StorageLevel[] | undefined;
}

export const isRowEnabled = () => getRRBObject()?.[0]?.enable;
export const isRackEnabled = () => getRRBObject()?.[1]?.enable;
export const isBinEnabled = () => getRRBObject()?.[2]?.enable;
export const getRowTitle = () => getRRBObject()?.[0]?.label;
export const getRackTitle = () => getRRBObject()?.[1]?.label;
export const getBinTitle = () => getRRBObject()?.[2]?.label;

export const storageLevels = [
  { name: 'row', label: 'select_row', list: 'warehouseRowInfos', isUsed: isRowEnabled },
  { name: 'rack', label: 'select_rack', list: 'warehouseRackInfos', isUsed: isRackEnabled },
  { name: 'bin', label: 'select_bin', list: 'warehouseBinInfos', isUsed: isBinEnabled },
] as const;

/** The levels on which a place must be chosen: those that the organisation uses and the warehouse has. */
export const levelsOf = (warehouse: Pick<Warehouse, (typeof storageLevels)[number]['list']>) =>
  storageLevels.filter(({ isUsed, list }) => isUsed() && warehouse[list]?.length);

export type ChosenPlace = Partial<Record<'row' | 'rack' | 'bin', StoragePlace>>;

/** The levels that were chosen, as a form's row shows them. */
export const placeNames = ({ row, rack, bin }: ChosenPlace) => [row, rack, bin].flatMap((level) => level?.name ?? []).join(', ');
