import { TokenManager } from '@/core/session/TokenManager';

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
