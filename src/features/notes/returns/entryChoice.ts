import { getFormattedDecimalVal, sumQuantities, toAmount } from '@/core/format/quantity';
import type { ReturnSide } from '../data/returns/ReturnSide';
import { type CreationLine, isQuantityText, type ReturnEntry } from '../data/returns/returns';

export interface EntryChoice {
  totalReturnedQty: number;
  advancedTracking: ReturnEntry[];
}

/** The line's entries that have a number. They carry the marks of the last choice. */
export const offeredEntries = ({ advTrackingData }: CreationLine) => advTrackingData.filter((entry) => entry.serialBatchNumber?.trim());

/** More than can still go back, or no number, leaves the batch as it was. */
export function withTypedQuantity(batch: ReturnEntry, text: string, side: ReturnSide): ReturnEntry {
  const fits = !text.trim() || (isQuantityText(text) && Number(text) <= side.leftOf(batch));
  return fits ? { ...batch, returnedQtyValue: text } : batch;
}

/** Without any mark a line's earlier choice is taken back. */
export const hasMarks = (entries: ReturnEntry[]) => entries.some(({ isSelected, returnedQtyValue }) => isSelected || toAmount(returnedQtyValue) > 0);

export function chosenBatches(entries: ReturnEntry[]): EntryChoice | undefined {
  const chosen = entries.map((entry) => ({ ...entry, batchSize: toAmount(entry.returnedQtyValue) })).filter(({ batchSize }) => batchSize > 0);
  if (!chosen.some((entry) => entry.batchSize <= toAmount(entry.batchSizeFulfilled))) return undefined;
  return { totalReturnedQty: Number(getFormattedDecimalVal(sumQuantities(chosen.map(({ batchSize }) => batchSize)))), advancedTracking: chosen };
}

export function chosenSerials(entries: ReturnEntry[]): EntryChoice | undefined {
  const chosen = entries.filter(({ isSelected }) => isSelected).map((entry) => ({ ...entry, batchSize: 1, selected: true }));
  return chosen.length ? { totalReturnedQty: chosen.length, advancedTracking: chosen } : undefined;
}
