import { isSameBarcode } from '@/core/format/barcodes';
import { roundQuantity } from '@/core/format/quantity';
import type { PPSDocumentItem } from '../data/PickPackShip';

/** Nobody picks more than is ordered, or than there is. */
export const capOf = ({ quantity, availableQuantity }: PPSDocumentItem) => Math.max(0, Math.min(quantity, availableQuantity ?? 0));

/** The first item with this barcode, with one more unit picked where its cap allows. */
export function getScannedItemData(code: string, items: PPSDocumentItem[]) {
  const item = items.find(({ barcode }) => isSameBarcode(barcode, code));
  if (!item) return undefined;
  const more = roundQuantity(item.pickedQuantity + 1);
  return more <= capOf(item) ? { ...item, pickedQuantity: more } : item;
}

export const areAllItemsPicked = (items: PPSDocumentItem[]) => roundQuantity(items.reduce((open, item) => open + item.quantity - item.pickedQuantity, 0)) === 0;

/** What the box holds after typing: a number of two decimals at most, which may be half typed. A letter or a second point is not taken. */
export function cleanPicked(typed: string, cap: number): string | undefined {
  const text = typed.replace(/[- #*;,<>{}[\]\\/]/g, '');
  if (!/^\d*\.?\d*$/.test(text)) return undefined;
  const [whole, decimals] = text.replace(/^\./, '').split('.');
  if (decimals === undefined) return String(Number(whole));
  if (decimals.length <= 2) return `${Number(whole)}.${decimals}`;
  const rounded = Math.round(Number(`${text}e2`)) / 100;
  // Rounding alone must not carry a quantity past the cap.
  return String(Number(text) <= cap ? Math.min(rounded, cap) : Math.max(rounded, Number(text)));
}
