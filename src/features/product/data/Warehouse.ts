import type { Address } from '@/core/session/records';
import type { TrackingEntry } from './tracking';

/** A row, a rack or a bin. */
export interface StoragePlace {
  code: string;
  name: string;
}

interface Places<Place> {
  warehouseRowInfos?: Place[] | null;
  warehouseRackInfos?: Place[] | null;
  warehouseBinInfos?: Place[] | null;
}

export interface Warehouse extends Places<StoragePlace> {
  id: number;
  code: string;
  name: string;
  active?: boolean;
  primary?: boolean;
  location?: { address?: Address[] } | null;
}

/** A warehouse to be saved. New places get their code from the server. */
export interface WarehouseForm extends Places<Partial<StoragePlace>> {
  name: string;
  address: Address;
}

/** A warehouse with what it holds, by `productId`. */
export interface WarehouseStock extends Warehouse {
  productAvailableQuantity?: Record<string, number> | null;
  productReservedQuantity?: Record<string, number> | null;
  /** Its rows, racks and bins, with what each holds. */
  rowRackBinProductAvailableQuantityDtos?: (NamedPlace & { availableQuantity?: number | null })[] | null;
}

type NamedPlace = { [Field in `${'row' | 'rack' | 'bin'}${'Code' | 'Name'}`]?: string | null };

/** The serials or batches of one product that a warehouse holds. */
export interface WarehouseTracking {
  code: string;
  name: string;
  advancedTrackingMeta?: TrackingEntry[] | null;
}
