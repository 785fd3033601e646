import type { WarehouseStock, WarehouseTracking } from '@/features/product/data/Warehouse';

/** A number, or the text that was typed for it. */
export type Quantity = number | string | null | undefined;
/** Servers send some ids as numbers and some as texts: compare them with `sameId`. */
export type Id = number | string;

export const WorkOrderStatus = { OPEN: 'OPEN', IN_PROGRESS: 'IN_PROGRESS', ON_HOLD: 'ON_HOLD' } as const;
export const JobCardsStatus = { ...WorkOrderStatus, CANCELLED: 'CANCELLED', COMPLETED: 'COMPLETED' } as const;
export type JobCardsStatus = keyof typeof JobCardsStatus;
export const WOItemClickType = { SCANNER: 'SCANNER', MULTIPLE_WAREHOUSE: 'MULTIPLE_WAREHOUSE', SUBSTITUTE_MATERIAL: 'SUBSTITUTE_MATERIAL' } as const;
export type WOItemClickType = keyof typeof WOItemClickType;

/** What is taken of one serial number or batch. */
export interface TrackingEntry {
  serialBatchNumber: string;
  qtyToFulfil?: Quantity;
  reservedQuantity?: number;
  batchSize?: Quantity;
  manufacturingDate?: string | null;
  expiryDate?: string | null;
  costPerUnit?: number;
  warehouseCode?: string;
  warehouseName?: string;
}

/** What is allotted of a material from one warehouse; of a tracked material, from one serial number or batch. */
export interface WarehouseAllocation {
  warehouseCode?: string;
  warehouseName?: string;
  quantity?: Quantity;
  advancedTrackingData?: TrackingEntry[] | null;
}

export interface StockReservation {
  productCode?: string;
  warehouseCode?: string;
  reservedQuantity?: Quantity;
  advancedTrackingType?: string | null;
  advancedTrackingMetaDtos?: TrackingEntry[] | null;
}

/** What a work order's item and its substitutes have in common. */
export interface Material {
  productCode: string;
  sourceWarehouseCode?: string | null;
  plannedQuantity?: Quantity;
  warehouseInventoryData?: WarehouseAllocation[] | null;
  reservedQuantitiesData?: StockReservation[] | null;
  productSubstitutesDetails?: SubstituteMaterial[] | null;
}

export interface SubstituteMaterial extends Material {
  documentSequenceCode?: string;
  type?: string;
  advancedTracking?: string | null;
  inventoryPrice?: number;
  warehouseCode?: string | null;
  warehouseName?: string;
  productQuantity?: number;
}

export interface WorkOrderItem extends Material {
  reservedStock?: boolean;
}

export interface WorkOrder {
  id: number;
  workOrderCode: string;
  documentSequenceCode: string;
  productCode: string;
  productName?: string;
  deliveryDate?: string | null;
  status?: string;
  workOrderItems?: WorkOrderItem[] | null;
  reservedStock?: boolean;
}

/** A work order whose materials are being allotted. */
export interface Versions {
  /** As it was read from the server. */
  opened: WorkOrder;
  changed: WorkOrder;
}

export interface AvailableWarehouse {
  wid: number;
  code: string;
  name: string;
  primary?: boolean;
  availableQuantity: number;
}

/** A material's product, with the substitutes that the bill of materials allows for it. */
export interface ProductShortInfo {
  pid: string;
  name?: string;
  advancedTracking?: string | null;
  bomProductSubstitutesDetails?: { productId: string }[] | null;
}

/** The serials or batches of one product, by warehouse. */
export interface TrackingRecord {
  productCode: string;
  data: WarehouseTracking[];
}

/** What is known of the products that can be allotted. */
export interface StockData {
  warehouseProducts: WarehouseStock[];
  productShortInfo: ProductShortInfo[];
  advanceTrackingData: TrackingRecord[];
}

/** What the review of an allotment shows. */
export interface AllotmentData extends StockData {
  versions: Versions;
}

export interface QuantityDetails {
  totalRequiredQuantity: number;
  totalAllocatedQuantity: number;
}

export interface AllocationResult {
  selectedItems?: WarehouseAllocation[];
  quantityDetails?: QuantityDetails;
}

export interface Rates {
  costPerHour?: number | null;
  fixedRate?: number | null;
}

export interface OperatorDetails extends Rates {
  operatorId?: Id | null;
  operatorName?: string;
  workerId?: Id | null;
  fixedRatePerUnit?: number | null;
  costPerHourPerUnit?: number | null;
}

export interface Operation extends Rates {
  id: Id;
  name?: string;
  operationTime?: number;
  defaultWorkstation?: Id;
  additionalCost?: number | null;
  operators?: OperatorDetails[] | null;
}

export interface Operator extends Rates {
  id: Id;
  email?: string | null;
}

export interface Workstation {
  id: Id;
  workstationName?: string;
}

export interface CostDetails {
  plannedCost?: number | null;
  additionalCost?: number | null;
  actualCost?: number | null;
}

/** One operation of a work order. */
export interface JobCard {
  id: Id;
  jobCardCode: string;
  documentSequenceCode: string;
  status: string;
  jobCardDate?: string | null;
  deliveryDate?: string | null;
  workOrderCode?: string;
  workOrderSequenceCode?: string;
  workOrderItemCode?: string;
  workOrderItemName?: string;
  workOrderSourceDetails?: { workOrderSource?: string; salesOrderSequenceCode?: string | null }[] | null;
  salesOrderSequenceCode?: string | null;
  operationId?: Id | null;
  operationName?: string;
  workstationId?: Id | null;
  operatorDetails?: OperatorDetails | null;
  operationCostDetails?: CostDetails | null;
  operatorCostDetails?: CostDetails | null;
  /** In minutes. */
  plannedTime?: number | null;
  actualTime?: number | null;
  /** The seconds in progress and on hold. */
  iptime?: number | string | null;
  holdTime?: number | string | null;
  trackingHistory?: unknown;
  /** Percent-encoded, then in Base64. */
  instructions?: string | null;
  /** Only the first code counts. */
  jobcardDependency?: { jobcardDependencyList?: string[] | null } | null;

  /** Added by the list: the workstation's record, and the card that this one waits for. */
  workStationName?: Workstation;
  dependentOprData?: DependentData | null;
}

export interface DependentData extends JobCard {
  title?: string;
  isDependentJobFinished: boolean;
}

export const sameId = (one: Id | null | undefined, other: Id | null | undefined) => String(one ?? '') === String(other ?? '');
