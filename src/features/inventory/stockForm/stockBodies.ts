/*
 * Turns the values of a stock form into the request bodies for an adjustment, a transfer and an
 * audit. The functions read the form without changing it and make no request. Adjustment and audit
 * share the batch data and the total; a transfer instead names a source and a destination for each
 * tracked entry. Missing warehouses and products become empty text, missing places null.
 */
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { amountTextToNumber, sumOf, toAmount } from '@/core/format/quantity';
import { getSerialDiffData, type TrackingEntry } from '@/features/product/data/tracking';
import type { StockProductEntry } from '../data/StockProductEntry';
import type { InventoryAuditRequest, StockAdjustmentRequest, StockBatchEntry, StockTransferRequest } from '../data/stockRecords';
import { AUDIT_REASON } from '../data/stockTypes';
import { countOf, isBatchTracking, isSerialTracking, varianceOf } from '../stockLine/lineRules';
import type { StockValues } from './stockValues';

/**
 * An entry without a quantity counts as 0.
 */
const assigned = ({ qtyToFulfil }: TrackingEntry) => amountTextToNumber(qtyToFulfil ?? 0);
const codeOf = (record?: { code: string }) => record?.code ?? null;
/**
 * Adds up price times quantity: 2 pieces at 3 and 1 at 5 give 11.
 */
const totalOf = (items: { perUnitValue: number; quantity: number }[]) => sumOf(items, ({ perUnitValue, quantity }) => perUnitValue * quantity);

/**
 * Batches with nothing assigned are left out, so amounts of 4, 0 and none send the first batch
 * alone. A line without batch tracking gives an empty list.
 */
function getBatchData(line: StockProductEntry): StockBatchEntry[] {
  if (!isBatchTracking(line)) return [];
  return line.batchDetails
    .map((entry) => ({ batch: entry.serialBatchNumber, quantity: assigned(entry), manufacturingDate: entry.manufacturingDate, expiryDate: entry.expiryDate }))
    .filter(({ quantity }) => quantity > 0);
}

export function adjustmentBody({ warehouse, date, direction, reason, notes, place, lines }: StockValues): StockAdjustmentRequest {
  const stockAdjustmentItems = lines.map((line) => {
    const quantity = countOf(line);
    // An empty price field falls back to the product's own price, while a typed zero counts: with
    // a unit price of 12, '' gives 12 and '0' gives 0.
    const perUnitValue = line.perUnitValue === '' ? line.unitPrice : toAmount(line.perUnitValue);
    return {
      productVariantCode: line.pid ?? '',
      quantity,
      perUnitValue,
      productName: line.name,
      uomQuantity: quantity,
      uomUnitPrice: perUnitValue,
      batchDetails: getBatchData(line),
      serialNumbers: isSerialTracking(line) ? line.serialNumbers.map(({ serialBatchNumber }) => serialBatchNumber) : [],
    };
  });
  // The total is taken from the finished items, so it matches the prices and quantities that are
  // sent. Without a direction the type is STOCK_OUT, the same default a new line gets.
  return {
    warehouseCode: warehouse?.code ?? '',
    adjustmentDate: getDateInYYYYMMDDFormat(date),
    adjustmentType: direction ?? 'STOCK_OUT',
    adjustmentReason: reason ?? '',
    notes,
    rowCode: codeOf(place.row),
    rackCode: codeOf(place.rack),
    binCode: codeOf(place.bin),
    stockAdjustmentItems,
    totalValue: totalOf(stockAdjustmentItems),
  };
}

export function transferBody({ warehouse, destination, date, notes, place, destinationPlace, lines }: StockValues): StockTransferRequest {
  // Spread into both the head and each item, so the two can't name different warehouses.
  const ends = { srcWarehouseCode: warehouse?.code ?? '', destWarehouseCode: destination?.code ?? '' };
  // Serial numbers take precedence, and batches are used when there are none. Unlike getBatchData,
  // this keeps entries with quantity 0. The || also replaces an empty new name: batch 'B1' arrives
  // as 'B1' unless a name such as 'B9' was entered.
  const stockTransferItems = lines.map((line) => ({
    productName: line.name,
    productVariantCode: line.pid ?? '',
    quantity: countOf(line),
    stockTransferWarehouseInventoryData: {
      ...ends,
      quantity: countOf(line),
      advancedTrackingData: (line.serialNumbers.length ? line.serialNumbers : line.batchDetails).map((entry) => ({
        qtyToTransfer: assigned(entry),
        sourceSerialBatchNumber: entry.serialBatchNumber,
        destSerialBatchNumber: entry.newBatchName || entry.serialBatchNumber,
      })),
      advancedTrackingType: line.advancedTracking,
      destBinCode: codeOf(destinationPlace.bin),
      destRackCode: codeOf(destinationPlace.rack),
      destRowCode: codeOf(destinationPlace.row),
      srcBinCode: codeOf(place.bin),
      srcRackCode: codeOf(place.rack),
      srcRowCode: codeOf(place.row),
    },
  }));
  return { stockTransferItems, ...ends, transferDate: getDateInYYYYMMDDFormat(date), notes };
}

export function auditBody({ warehouse, lines }: StockValues, now: Date): InventoryAuditRequest {
  const stockAdjustmentItems = lines.map((line) => {
    // The quantity sent is the variance, not the count; the count goes along as physicalQty beside
    // the system's own quantity. With no variance nothing has to be booked, so batches and serial
    // numbers stay empty. Empty notes become undefined, which JSON leaves out.
    const quantity = varianceOf(line);
    return {
      productVariantCode: line.pid ?? '',
      quantity,
      perUnitValue: line.unitPrice,
      productName: line.name,
      actualSystemQty: line.availableQuantity,
      physicalQty: countOf(line),
      adjustmentType: line.stockType,
      adjustmentReason: line.reason,
      notes: line.notes || undefined,
      uomUnitPrice: 0,
      batchDetails: quantity ? getBatchData(line) : [],
      serialNumbers: quantity ? getSerialDiffData(line) : [],
    };
  });
  // The head has a fixed type and reason, while each item carries its own. The total values the
  // variances, not the whole stock. The time is passed in and sent as a full UTC timestamp, where
  // the other two bodies send a day.
  return {
    adjustmentDate: now.toISOString(),
    warehouseCode: warehouse?.code ?? '',
    stockAdjustmentItems,
    adjustmentType: 'STOCK_OUT',
    adjustmentReason: AUDIT_REASON,
    totalValue: totalOf(stockAdjustmentItems),
  };
}
