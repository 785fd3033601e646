import { sumOf, toAmount } from '@/core/format/quantity';
import { isNear } from '../data/reading/amounts';
import type { ScannedDocumentFields } from '../data/reading/documentFields';
import { rateOfItem, type ScannedLineItem } from '../data/reading/lineItems';

/** Which of these rates a page's vendor charges on one of its items: the item's own, or else the only one that the page's tax can be. */
export function chargedRate(rates: number[], item: ScannedLineItem, items: ScannedLineItem[], header: ScannedDocumentFields): number | undefined {
  const own = rateOfItem(item);
  if (own && rates.includes(own)) return own;
  // Goods at 0 % may need no tax of the organisation.
  const none = own === 0 ? own : undefined;
  const tax = toAmount(header.tax_amount);
  if (!tax) return none;
  // The total may be rounded or hold untaxed freight; the prices may include the tax, or have a discount below them.
  const nets = [toAmount(header.total_amount) - tax, sumOf(items, ({ quantity, unitPrice }) => quantity * unitPrice)];
  const [rate, ...others] = new Set(rates.filter((each) => nets.some((net) => isNear((net * each) / 100, tax))));
  // One that lacks a rate beside others that have another bears none.
  if (!own && items.some((each) => ![undefined, 0, own ?? rate].includes(rateOfItem(each)))) return none;
  // "IGST 0 %" may stand beside goods whose CGST and SGST are only told below.
  return others.length ? undefined : (rate ?? none);
}
