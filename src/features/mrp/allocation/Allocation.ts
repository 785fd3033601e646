/*
 * Holds the state behind spreading a required quantity over warehouses, or over serial or batch
 * numbers, as `kind` decides. The constructor fixes the required quantity and builds the first
 * rows from what the work order item holds already, adding a scanned number if it fits. Edits then
 * put a new list into `state`, finding their row by id and mostly checking it against its
 * neighbours first. Call `fault` before `result`, which doesn't validate anything itself.
 */
import { roundQuantity } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { Store } from '@/core/screen/Store';
import type { WarehouseTracking } from '@/features/product/data/Warehouse';
import {
  checkValidMultiWarehouseItemReserveQty,
  getMultipleWarehouseProductObjData,
  getWOItemWithSubstituteQuantityDetails,
  isMultiWarehouseItemDataInReserveQty,
  sumOf,
  toQuantity,
} from '../data/quantities';
import type { AllocationResult, AvailableWarehouse, TrackingEntry } from '../data/records';
import {
  checkValidAdvTrackingReserveQty,
  costPerUnitOf,
  findFreeNumber,
  getTrackingData,
  getTrackingObjData,
  isAdvTrackingDataInReserveQty,
  leftOf,
} from '../data/tracking';
import type { AllocationParams } from '../routes';
import { type AllocationKind, designs } from './designs';

/** A row of warehouses has no number; `qtyToFulfil` is its quantity too. */
export interface AllocationRow extends TrackingEntry {
  id: number;
  /** False for what is reserved already: it keeps its warehouse and its number. */
  canDelete: boolean;
}

export type AllocationSource = AllocationParams & { advanceTrackingData?: WarehouseTracking[] };
type FreeNumber = ReturnType<typeof getTrackingData>[number];

/** The rows over which one material is spread, and what may be done to them. A choice that is refused answers why. */
export class Allocation {
  readonly state: Store<{ rows: AllocationRow[] }>;
  readonly design;
  readonly required: number;
  readonly warehouses: AvailableWarehouse[];
  /**
   * Counts up and never goes back, so a removed row's id isn't given to a later one. It is
   * initialised before the constructor body runs, which already numbers rows from 1.
   */
  private lastId = 0;

  constructor(
    readonly kind: AllocationKind,
    private readonly source: AllocationSource,
  ) {
    this.design = designs[kind];
    // Must be set before the rows are built, because `withScanned` measures the scanned quantity
    // against it.
    this.required = roundQuantity((source.quantityDetails ?? getWOItemWithSubstituteQuantityDetails(source.workOrderItem)).totalRequiredQuantity);
    this.warehouses = source.availableWarehouses ?? [];
    this.state = new Store({ rows: kind === 'warehouse' ? this.warehouseRows() : this.withScanned(this.numberRows()) });
  }

  private get rows() {
    return this.state.get().rows;
  }

  /**
   * With 10 required, rows that total 10 take no further row. Warehouses also stop at one row
   * each, as `chooseWarehouse` refuses duplicates.
   */
  canAddTo(rows: AllocationRow[]) {
    return totalOf(rows) !== this.required && (this.kind !== 'warehouse' || rows.length < this.warehouses.length);
  }

  /**
   * A single available warehouse is filled in at once, as there is nothing to choose.
   */
  add() {
    const only = this.warehouses.length === 1 ? this.warehouses[0] : undefined;
    this.state.set({ rows: [...this.rows, this.newRow({ warehouseCode: only?.code, warehouseName: only?.name })] });
  }

  remove(row: AllocationRow) {
    this.state.set({ rows: this.othersThan(row) });
  }

  /** Nothing while the row doesn't say what it takes from. */
  availableFor(row: AllocationRow) {
    // A warehouse that isn't among the available ones counts as 0, unlike a row without a choice,
    // which gives undefined.
    if (this.kind !== 'warehouse') return row.serialBatchNumber ? leftOf(row) : undefined;
    if (row.warehouseCode) return this.warehouses.find(({ code }) => code === row.warehouseCode)?.availableQuantity ?? 0;
  }

  numbersFor({ warehouseCode }: AllocationRow) {
    return warehouseCode ? getTrackingData(this.source.advanceTrackingData, warehouseCode) : [];
  }

  chooseWarehouse(row: AllocationRow, { code, name }: AvailableWarehouse) {
    // Choosing the same warehouse again must not wipe the number already chosen in it.
    if (this.kind !== 'warehouse' && code === row.warehouseCode) return;
    if (this.kind === 'warehouse' && this.othersThan(row).some(({ warehouseCode }) => warehouseCode === code)) return strings(this.design.duplicate);
    // Builds the row from scratch instead of spreading the old one: its quantity, number, dates
    // and cost belonged to the previous warehouse.
    this.replace({ id: row.id, canDelete: true, serialBatchNumber: '', warehouseCode: code, warehouseName: name });
  }

  chooseNumber(row: AllocationRow, entry: FreeNumber) {
    const { serialBatchNumber, manufacturingDate, expiryDate, batchSize, reservedQuantity } = entry;
    const others = this.othersThan(row);
    // The same number in another warehouse isn't a duplicate.
    if (others.some((other) => other.serialBatchNumber === serialBatchNumber && other.warehouseCode === row.warehouseCode))
      return strings(this.design.duplicate);
    // A serial number stands for one piece. With 3 required and 3 in the other rows, 3 + 1 exceeds
    // 3 and the choice is refused.
    if (this.kind === 'serial' && !this.hasRoom(others, 1)) return strings('msg_alloted_qty_err', { count: this.required });
    // A batch keeps the typed quantity if the new batch can supply it: 8 stays with 10 left, but
    // is cleared with 5 left. The total can't grow here, so it needs no check.
    const kept = toQuantity(row.qtyToFulfil) <= leftOf(entry) ? row.qtyToFulfil : '';
    const qtyToFulfil = this.kind === 'serial' ? 1 : kept;
    this.replace({ ...row, serialBatchNumber, manufacturingDate, expiryDate, batchSize, reservedQuantity, costPerUnit: costPerUnitOf(entry), qtyToFulfil });
  }

  /**
   * Clearing the field is always allowed. Otherwise a quantity beyond the stock or the requirement
   * is dropped without a message and the row stays as it was: with 10 required and 6 in other
   * rows, 4 is taken and 5 is not.
   */
  type(row: AllocationRow, text: string) {
    const quantity = toQuantity(text);
    if (!text.trim() || (quantity <= (this.availableFor(row) ?? 0) && this.hasRoom(this.othersThan(row), quantity)))
      this.replace({ ...row, qtyToFulfil: text });
  }

  /** Why the rows can't be handed back. */
  fault() {
    const { workOrderItem } = this.source;
    // A quantity of 0 counts as filled in, since `??` replaces just null and undefined.
    const isBlank = (row: AllocationRow) => (this.kind === 'warehouse' ? !row.warehouseCode || (row.qtyToFulfil ?? '') === '' : !row.serialBatchNumber);
    if (this.rows.some(isBlank)) return strings(this.design.blank);
    const keepsReserved =
      this.kind === 'warehouse'
        ? checkValidMultiWarehouseItemReserveQty(workOrderItem, this.entries)
        : checkValidAdvTrackingReserveQty(workOrderItem, this.rows);
    return keepsReserved ? undefined : strings(this.design.belowReserved);
  }

  result(): AllocationResult {
    // Without rows, the item's former lines go back with quantity 0 and no numbers, rather than as
    // an empty list, so each line is explicitly emptied.
    const emptied = (this.source.workOrderItem.warehouseInventoryData ?? []).map((entry) => ({ ...entry, quantity: 0, advancedTrackingData: [] }));
    return {
      selectedItems: this.rows.length ? this.entries : emptied,
      quantityDetails: { totalRequiredQuantity: this.required, totalAllocatedQuantity: totalOf(this.rows) },
    };
  }

  private get entries() {
    return this.rows.map((row) => {
      const entry = getTrackingObjData({ ...row, qtyToFulfil: row.qtyToFulfil || 0 });
      return this.kind === 'warehouse' ? getMultipleWarehouseProductObjData(entry) : entry;
    });
  }

  /**
   * Lines without a quantity get no row, and a warehouse with reserved stock gets one that can't
   * be deleted.
   */
  private warehouseRows() {
    const { workOrderItem } = this.source;
    return (workOrderItem.warehouseInventoryData ?? [])
      .filter(({ quantity }) => toQuantity(quantity) > 0)
      .map(({ warehouseCode, warehouseName, quantity }) =>
        this.newRow({ warehouseCode, warehouseName, qtyToFulfil: quantity, canDelete: !isMultiWarehouseItemDataInReserveQty(warehouseCode, workOrderItem) }),
      );
  }

  private numberRows() {
    const { workOrderItem, advanceTrackingData } = this.source;
    return (workOrderItem.warehouseInventoryData ?? []).flatMap((line) => {
      // The tracking data supplies the batch size and reserved quantity for a number saved on the
      // item. If it doesn't know the number, the saved batch size remains but the reserved
      // quantity is undefined.
      const held = advanceTrackingData?.find(({ code }) => code === line.warehouseCode)?.advancedTrackingMeta;
      return (line.advancedTrackingData ?? []).map((entry) => {
        const known = held?.find(({ serialBatchNumber }) => serialBatchNumber === entry.serialBatchNumber);
        const warehouseCode = entry.warehouseCode || line.warehouseCode;
        return this.newRow({
          ...entry,
          warehouseCode,
          warehouseName: entry.warehouseName || line.warehouseName,
          batchSize: known?.batchSize ?? entry.batchSize,
          reservedQuantity: known?.reservedQuantity,
          canDelete: !isAdvTrackingDataInReserveQty(entry.serialBatchNumber, workOrderItem, warehouseCode),
        });
      });
    });
  }

  /**
   * Takes the rows as an argument because `state` doesn't exist yet when the constructor calls
   * this. A scan that is unknown, already listed or too large leaves them unchanged: 9 allocated
   * of 10 has no room for 2.
   */
  private withScanned(rows: AllocationRow[]) {
    const { barcode, advanceTrackingData } = this.source;
    const scanned = barcode && findFreeNumber(this.kind === 'batch', advanceTrackingData, barcode);
    if (!scanned || rows.some(({ serialBatchNumber }) => serialBatchNumber === scanned.serialBatchNumber)) return rows;
    return this.hasRoom(rows, toQuantity(scanned.qtyToFulfil)) ? [...rows, this.newRow(scanned)] : rows;
  }

  private newRow(fields: Partial<AllocationRow>): AllocationRow {
    // The id comes last so that a saved or scanned entry can't bring its own.
    return { serialBatchNumber: '', canDelete: true, ...fields, id: ++this.lastId };
  }

  private hasRoom(beside: AllocationRow[], quantity: number) {
    // Rounds the sum before comparing, because 0.1 + 0.2 in floating point lands slightly above
    // 0.3 and would be refused.
    return roundQuantity(totalOf(beside) + quantity) <= this.required;
  }

  /**
   * Compares ids, not objects, since `replace` puts a new object in the row's place.
   */
  private othersThan(row: AllocationRow) {
    return this.rows.filter(({ id }) => id !== row.id);
  }

  /**
   * Keeps the row's position. If the row has been removed meanwhile, no id matches and the change
   * is lost.
   */
  private replace(changed: AllocationRow) {
    this.state.set({ rows: this.rows.map((row) => (row.id === changed.id ? changed : row)) });
  }
}

export const totalOf = (rows: AllocationRow[]) => sumOf(rows, ({ qtyToFulfil }) => qtyToFulfil);
