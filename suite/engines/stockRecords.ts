/*
 * Turns the forms sent for adjustments, transfers and audits into moves of the stock ledger and
 * keeps each form as a numbered record. The methods follow one path: check the warehouse, convert
 * each item to a lot with `lotOf`, book the lines together through `book`, and only then add the
 * record. A refused move therefore leaves no record behind. The ledger and the three collections
 * work on the same store and organisation.
 */
import type { Place } from './ledger';
import { productsOf } from './products';
import { found, Refusal } from './refusal';
import { type Lot, StockMoves } from './stockMoves';
import type { Collection, Fields, Store } from './store';
import { openWarehouseIn, warehouseIn } from './warehouses';

export interface Item extends Fields {
  productVariantCode: string;
  quantity: number;
  perUnitValue?: number;
  serialNumbers?: string[];
  batchDetails?: { batch: string; quantity: number; manufacturingDate?: string; expiryDate?: string }[];
}

export interface Adjustment extends Place, Fields {
  adjustmentDate: string;
  adjustmentType: string;
  adjustmentReason: string;
  stockAdjustmentItems: Item[];
}

/**
 * Here `physicalQty` is the count; `audit` overwrites any `actualSystemQty` that was sent.
 */
export interface Audit extends Adjustment {
  stockAdjustmentItems: (Item & { physicalQty: number; actualSystemQty?: number; adjustmentType: string })[];
}

/**
 * The template type spells out six optional keys, from `srcRowCode` to `destBinCode`.
 */
interface Way extends Partial<Record<`${'src' | 'dest'}${'Row' | 'Rack' | 'Bin'}Code`, string | null>> {
  advancedTrackingData?: { qtyToTransfer: number; sourceSerialBatchNumber: string; destSerialBatchNumber: string }[];
}

export interface Transfer extends Fields {
  srcWarehouseCode: string;
  destWarehouseCode: string;
  transferDate: string;
  stockTransferItems: (Item & { stockTransferWarehouseInventoryData?: Way })[];
}

/** One organisation's adjustments, transfers and audits. Each is booked in the ledger as it is added. */
export class StockRecords {
  readonly ledger: StockMoves;
  readonly adjustments: Collection<Adjustment>;
  readonly transfers: Collection<Transfer>;
  readonly audits: Collection<Audit>;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.ledger = new StockMoves(records, tenantId);
    this.adjustments = records.collection('stockAdjustments', tenantId);
    this.transfers = records.collection('stockTransfers', tenantId);
    this.audits = records.collection('stockAudits', tenantId);
  }

  adjust(sent: Adjustment) {
    this.warehouse(sent.warehouseCode);
    if (!sent.adjustmentReason) throw new Refusal(400, 'An adjustment needs a reason.');
    // The form itself serves as the place, since it carries the warehouse code and any finer
    // position.
    this.book(sent.stockAdjustmentItems, (item) => this.ledger.adjust(this.lotOf(item), sent, sent.adjustmentType));
    return numbered(this.adjustments.add(sent), 'SA');
  }

  transfer(sent: Transfer) {
    const source = this.warehouse(sent.srcWarehouseCode);
    // The destination has to pass a further check that the source does not. The inner call comes
    // first so that a missing code is refused with its own message.
    const destination = openWarehouseIn(this.records, this.tenantId, this.warehouse(sent.destWarehouseCode).code);
    this.book(sent.stockTransferItems, (item) => {
      const way = item.stockTransferWarehouseInventoryData ?? {};
      // For a transfer the serials and batches come from this list alone and replace those `lotOf`
      // builds. Rows with nothing to move are dropped; for a tracked product the rest must add up
      // to the item's quantity, or the ledger refuses it.
      const entries = (way.advancedTrackingData ?? [])
        .filter(({ qtyToTransfer }) => qtyToTransfer > 0)
        .map((moved) => ({ serialBatchNumber: moved.sourceSerialBatchNumber, batchSize: moved.qtyToTransfer, newNumber: moved.destSerialBatchNumber }));
      const from = { warehouseCode: source.code, rowCode: way.srcRowCode, rackCode: way.srcRackCode, binCode: way.srcBinCode };
      const to = { warehouseCode: destination.code, rowCode: way.destRowCode, rackCode: way.destRackCode, binCode: way.destBinCode };
      this.ledger.transfer({ ...this.lotOf(item), entries }, from, to);
    });
    return numbered(this.transfers.add({ ...sent, srcWarehouseName: source.name, destWarehouseName: destination.name }), 'ST');
  }

  audit(sent: Audit) {
    const { code } = this.warehouse(sent.warehouseCode);
    // What was held when it was counted, also if something has moved since the form was opened.
    const items = sent.stockAdjustmentItems?.map((item) => ({ ...item, actualSystemQty: this.ledger.quantity(item.productVariantCode, code) }));
    // `count` reads the lot's quantity as the number counted, so `physicalQty` takes its place.
    // The quantities held were noted for all lines before the first is booked.
    this.book(items, (item) => this.ledger.count({ ...this.lotOf(item), quantity: item.physicalQty }, code, item.adjustmentType));
    return numbered(this.audits.add({ ...sent, stockAdjustmentItems: items }), 'IA');
  }

  private book<Line>(lines: Line[] | undefined, move: (line: Line) => void) {
    if (!lines?.length) throw new Refusal(400, 'At least one product is needed.');
    // If the third line is refused, the first two are undone as well.
    this.ledger.allOrNothing(() => lines.forEach(move));
  }

  private warehouse(code?: string) {
    if (!code) throw new Refusal(400, 'A warehouse is needed.');
    return warehouseIn(this.records, this.tenantId, code);
  }

  /**
   * The item's code is used to look the product up, but the lot carries the product's own
   * `productId`. Each serial counts as 1, and a batch brings its quantity and dates. A unit value
   * of 0 is kept; only a missing one falls back to the purchase price.
   */
  private lotOf({ productVariantCode, quantity, perUnitValue, serialNumbers = [], batchDetails = [] }: Item): Lot {
    const product = found(productsOf(this.records, this.tenantId).find(productVariantCode), 'This product does not exist.');
    const serials = serialNumbers.map((serialBatchNumber) => ({ serialBatchNumber, batchSize: 1 }));
    const batches = batchDetails.map(({ batch, quantity: batchSize, ...dates }) => ({ serialBatchNumber: batch, batchSize, ...dates }));
    const unitCost = perUnitValue ?? product.purchasePrice;
    return { productCode: product.productId, tracking: product.advancedTracking, quantity, entries: [...serials, ...batches], unitCost };
  }
}

/**
 * Writes the code onto the row it is given and returns that row: id 12 with `SA` becomes
 * `SA-0000012`. Ids longer than seven digits are not cut.
 */
const numbered = <Stored extends { id: number }>(row: Stored, prefix: string) => Object.assign(row, { code: `${prefix}-${String(row.id).padStart(7, '0')}` });
