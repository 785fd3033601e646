/*
 * Turns a goods record into what is shown of it and into the query that deletes it. `GoodsSide`
 * names the keys to read, so the same code serves both sides. The count label is built on the
 * detail items, so the two agree on what was moved and what was open.
 */
import { getDateFromDDMMYYString, getDisplayDate } from '@/core/format/dates';
import { roundQuantity, sumOf, toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { buildQueryParam, typed } from '@/core/network/requests';
import { getDesignByServerType } from '@/features/documents/data/DocumentDesign';
import type { GoodsRecord, GoodsSide } from '@/features/documents/data/GoodsSide';

export const displayDateOf = (record: GoodsRecord, side: GoodsSide) => getDisplayDate(getDateFromDDMMYYString(record[side.dateKey]));

/** Quantities are in the line's own unit, where it has one. */
export function getDetailsItems(record: GoodsRecord, side: GoodsSide) {
  // A record without lines gives an empty list, and so zero for both totals of the count label.
  return (record[side.linesKey] ?? []).map((line) => {
    // With `||`, a unit quantity that is empty or the number 0 also falls back to the plain one,
    // not just a missing one.
    const committed = toAmount(line[side.unitDoneKey] || line[side.doneKey]);
    // What was open before is what moved plus what is still pending: 3 moved and 2 pending give 5.
    return { productName: line.productName, committed, required: roundQuantity(committed + toAmount(line.uomPendingQuantity || line.pendingQuantity)) };
  });
}

/** "3.00 / 5.00": what the record has moved, of what was open before it. */
export function getItemCountLabel(record: GoodsRecord, side: GoodsSide) {
  const items = getDetailsItems(record, side);
  const total = (key: 'committed' | 'required') => withOwnPoint(sumOf(items, (item) => item[key]).toFixed(2));
  return `${total('committed')} / ${total('required')}`;
}

export function getDeleteRequest(record: GoodsRecord, { codeKey, codeQuery }: GoodsSide, documentSequenceCode?: string | null) {
  // These are the settings of the document that the goods belong to, not of the record itself.
  // They name the query key for its code and decide whether a typed sequence code is sent along.
  const goods = getDesignByServerType(record.documentType)?.goods;
  return buildQueryParam([
    { key: codeQuery, value: record[codeKey] },
    { key: goods?.codeQuery ?? '', value: record.documentCode },
    { key: 'documentSequenceCode', value: goods?.asksNumber ? typed(documentSequenceCode ?? '') : undefined },
  ]);
}
