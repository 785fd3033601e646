/*
 * Condenses a quotation or an order into a small snapshot and tells in words how two such
 * snapshots differ. `termsOf` takes the snapshot, running the head's amounts and each line's
 * quantity and price through shared helpers so that both sides are built alike. `changesOf` gets
 * an older and a newer one, pairs their lines by `id` and gives one text for each changed line or
 * field. An empty list means that nothing was found which calls for telling, though a memo may
 * still differ.
 */
import type { DocumentType } from '@/core/constants/AppModules';
import { priceFormat, setNumberFormat } from '@/core/format/money';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { isSameInput } from '@/core/screen/isSameInput';
import type { Address } from '@/core/session/records';
import type { BusinessDocument } from '../BusinessDocument';
import { documentDesigns, getDocumentLines } from '../DocumentDesign';
import type { DocumentLine } from '../DocumentLine';
import { getDocumentItemPrice, getDocumentItemQuantity } from './quantities';

/** What the next document takes over from a quotation or an order. It is kept as it was when that was begun, since a colleague may change it meanwhile. */
export interface SourceTerms {
  head: Partial<Record<keyof typeof headLabels, unknown>>;
  lines: LineTerms[];
  /** Drafts of before don't tell it. */
  memo?: string;
}

interface LineTerms extends Pick<DocumentLine, 'id' | 'productQuantity' | 'pendingQuantity' | 'discount' | 'discountInPercent'> {
  product: string;
  /** Both in the line's own unit. */
  quantity: number;
  price: number;
  unit?: string;
  tax: unknown[];
}

const headLabels = {
  contact: 'filter_contact',
  currency: 'currency',
  exchangeRate: 'exchange_rate',
  inclusive: 'product_price_inclusive_tax',
  charges: 'document_charges',
  billTo: 'billing_address',
  shipTo: 'shipping_address',
  roundOff: 'rounding_off',
} as const;

const addressOf = ({ address1, address2, city, state, postalCode, country }: Address) => [address1, address2, city, state, postalCode, country];

/**
 * A line with a unit gets its quantity and price from the helpers that know the unit; one without
 * falls back on `productQuantity` and `unitPrice`.
 */
function termsOfLine(line: DocumentLine): LineTerms {
  const { id, product, productName, productCode, productQuantity, pendingQuantity, documentUOMSchemaDefinition: unit, discount, discountInPercent } = line;
  // The tax amount is compared only when `userSetTaxes` is set. Otherwise its place holds
  // undefined, so a different `taxAmount` alone isn't told as a change of tax.
  const { taxCode, igstRate, cgstRate, sgstRate, cessRule, userSetTaxes, taxAmount } = line;
  return {
    ...{ id, productQuantity, pendingQuantity, discount, discountInPercent },
    product: product?.name ?? productName ?? productCode ?? '',
    quantity: roundQuantity(unit ? getDocumentItemQuantity(line) : toAmount(productQuantity)),
    price: unit ? getDocumentItemPrice(line) : toAmount(line.unitPrice),
    unit: unit?.name,
    tax: [taxCode, ...[igstRate, cgstRate, sgstRate].map(toAmount), cessRule, userSetTaxes ? taxAmount : undefined],
  };
}

/**
 * A rate that is missing or 0 is kept as 1, so a document without a rate and one with a rate of 1
 * compare as equal. In the same way a missing memo becomes an empty text, which leaves undefined
 * to mean a snapshot that never held one.
 */
export function termsOf(source: BusinessDocument, type: DocumentType): SourceTerms {
  const { additionalChargeAmount, additionalChargeTaxAmount, globalDiscount } = source.additionalCharges ?? {};
  return {
    head: {
      contact: source[documentDesigns[type].contactKey],
      currency: source.currency || source.currencyCode,
      exchangeRate: source.exchangeRate || 1,
      inclusive: !!source.unitPriceGstInclusive,
      charges: [additionalChargeAmount, additionalChargeTaxAmount, globalDiscount?.amount].map(toAmount),
      billTo: addressOf(source.billTo ?? {}),
      shipTo: addressOf(source.shipTo ?? {}),
      roundOff: toAmount(source.roundOffAmountInDocumentCurrency),
    },
    lines: getDocumentLines(type, source).map(termsOfLine),
    memo: source.memo ?? '',
  };
}

const was = (now: string | number, before: string | number) => strings('value_was', { now: now || 0, before: before || 0 });
/**
 * The unit is part of the text, so 2 of a unit against 2 without one counts as a changed quantity
 * even though the number is the same.
 */
const quantityText = ({ quantity, unit }: LineTerms) => (unit ? `${withOwnPoint(quantity)} ${unit}` : quantity);
/**
 * The sign tells the two kinds of discount apart: 10 as an amount and 10 in percent differ here by
 * the "%" alone.
 */
const discountText = ({ discount, discountInPercent }: LineTerms) => `${setNumberFormat(discount)}${discountInPercent ? '%' : ''}`;

function changesOfLine(before: LineTerms, now: LineTerms, onlyGoods: boolean) {
  const changes = quantityText(before) === quantityText(now) ? [] : [`${strings('quantity')} ${was(quantityText(now), quantityText(before))}`];
  // Price, discount and tax stay out when only the goods are taken over.
  if (onlyGoods) return changes;
  if (before.price !== now.price) changes.push(`${strings('unit_price')} ${was(priceFormat(now.price), priceFormat(before.price))}`);
  if (discountText(before) !== discountText(now)) changes.push(`${strings('Discount')} ${was(discountText(now), discountText(before))}`);
  if (!isSameInput(before.tax, now.tax)) changes.push(strings('tax'));
  return changes;
}

/** In words, one for each line or field. A drop-ship order takes over only the goods and where they go. */
export function changesOf(before: SourceTerms, now: SourceTerms, onlyGoods = false): string[] {
  const gone = before.lines.filter(({ id }) => now.lines.every((line) => line.id !== id)).map(({ product }) => strings('source_line_gone', { product }));
  // A new line gives one text, a changed line gives one text with its changes joined, and an
  // unchanged line gives an empty array, which `flatMap` drops.
  const lines = now.lines.flatMap((line) => {
    const { product } = line;
    const old = before.lines.find(({ id }) => id === line.id);
    if (!old) return strings('source_line_new', { product });
    const changes = changesOfLine(old, line, onlyGoods);
    return changes.length ? `${product}: ${changes.join(', ')}` : [];
  });
  const names = onlyGoods ? (['shipTo'] as const) : (Object.keys(headLabels) as (keyof typeof headLabels)[]);
  const fields = names.filter((name) => !isSameInput(before.head[name], now.head[name]));
  // Removed lines come first, then new and changed ones, then the head. The round-off is held back
  // here: with a changed price it goes unmentioned, and when it is the only difference it becomes
  // the single entry below.
  const changes = [...gone, ...lines, ...fields.filter((name) => name !== 'roundOff').map((name) => strings(headLabels[name]))];
  // It follows the total by itself.
  if (!changes.length) return fields.length ? [strings('rounding_off')] : [];
  // By itself a memo keeps nobody from saving.
  const isOtherMemo = !onlyGoods && before.memo !== undefined && before.memo !== now.memo;
  // Reached only when something else has changed, so the memo can be added to a list but can't
  // start one.
  return isOtherMemo ? [...changes, strings('memo')] : changes;
}
