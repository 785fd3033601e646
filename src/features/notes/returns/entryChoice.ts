import { getFormattedDecimalVal, sumQuantities, toAmount } from '@/core/format/quantity';
import type { ReturnSide } from '../data/returns/ReturnSide';
import { type CreationLine, isQuantityText, type ReturnEntry } from '../data/returns/returns';

export interface EntryChoice {
  totalReturnedQty: number;
  advancedTracking: ReturnEntry[];
}

/** The line's entries that have a number. They carry the marks of the last choice. */
export const offeredEntries = ({ advTrackingData }: CreationLine) => advTrackingData.filter((entry) => entry.serialBatchNumber?.trim());

/** What is above the side's limit, or no number, leaves the batch as it was. */
export function withTypedQuantity(batch: ReturnEntry, text: string, side: ReturnSide): ReturnEntry {
  const fits = !text.trim() || (isQuantityText(text) && Number(text) <= toAmount(batch[side.batchLimit]));
  return fits ? { ...batch, returnedQtyValue: text } : batch;
}

export function chosenBatches(entries: ReturnEntry[]): EntryChoice | undefined {
  const chosen = entries.map((entry) => ({ ...entry, batchSize: toAmount(entry.returnedQtyValue) })).filter(({ batchSize }) => batchSize > 0);
  if (!chosen.some((entry) => entry.batchSize <= toAmount(entry.batchSizeFulfilled))) return undefined;
  return { totalReturnedQty: Number(getFormattedDecimalVal(sumQuantities(chosen.map(({ batchSize }) => batchSize)))), advancedTracking: chosen };
}

export function chosenSerials(entries: ReturnEntry[]): EntryChoice | undefined {
  const chosen = entries.filter(({ isSelected }) => isSelected).map((entry) => ({ ...entry, batchSize: 1, selected: true }));
  return chosen.length ? { totalReturnedQty: chosen.length, advancedTracking: chosen } : undefined;
}
