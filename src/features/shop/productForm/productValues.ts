/*
 * Turns a stored product, or the first picture of a new one, into the values of the product form,
 * and those values back into the record that is saved. Numbers are held as text while they are
 * edited, and `hasNumber` decides on the way back which measures count. The summaries read the
 * same values for display.
 */
import { type Country, getCountryData, getCountryInfo } from '@/core/constants/countries';
import type { Picture } from '@/platform/pictures';
import type { ShopCategory, ShopProduct, WrittenProduct } from '../data/records';
import { pickedCell, stripOf } from './strip';

export type ProductValues = ReturnType<typeof startValues>;
type Origin = Pick<Country, 'code' | 'name' | 'currencyCode'>;

/**
 * A stored zero gives an empty field, just as a missing measure does.
 */
const measureText = (value?: number | null) => (value ? String(value) : '');

/** A decimal point alone is no number. */
export const hasNumber = (text: string) => text !== '' && Number.isFinite(Number(text));

export function startValues({ product, image }: { product?: ShopProduct; image?: Picture }, homeCountry = '') {
  // An unknown home country falls back to the first country of the list, so the form has one to
  // start from.
  const home = getCountryInfo(homeCountry) ?? (getCountryData()[0] as Country);
  // A product's country that is not in the list keeps its code, which also serves as its name; the
  // other fields, such as the currency, come from home.
  const place = product?.country ? (getCountryInfo(product.country) ?? { ...home, code: product.country, name: product.country }) : home;
  // The product's own currency goes before that of its country, so an edit does not change it.
  const country: Origin = { code: place.code, name: place.name, currencyCode: product?.currency || place.currencyCode };
  // Undefined for a product without `images`, and then the picked image takes the first cell. An
  // empty list counts as stored, so the image is not used beside it.
  const stored = product?.images?.map(({ downloadURL, attachmentId }) => ({ uri: downloadURL, attachmentId }));
  return {
    strip: stripOf(stored ?? [image && pickedCell(image)]),
    name: product?.name ?? '',
    country,
    price: String(product?.salesPrice ?? ''),
    /** The form shows the first; the others are kept until another one is picked. */
    categoryCodes: product?.categoryCodes ?? [],
    description: product?.description ?? '',
    listed: product?.listed ?? true,
    length: measureText(product?.dimensions?.length),
    width: measureText(product?.dimensions?.width),
    height: measureText(product?.dimensions?.height),
    dimensionUnit: product?.dimensions?.uom ?? '',
    weight: measureText(product?.weight?.amount),
    weightUnit: product?.weight?.uom ?? '',
  };
}

const sides = ['length', 'width', 'height'] as const;

export function dimensionSummary(values: ProductValues) {
  // One measure is enough for a summary, and the missing ones show as 0: a length of 10 alone
  // gives "10 x 0 x 0 cm".
  if (!sides.some((side) => hasNumber(values[side]))) return '';
  return `${sides.map((side) => (hasNumber(values[side]) ? values[side] : 0)).join(' x ')} ${values.dimensionUnit}`;
}

export const weightSummary = ({ weight, weightUnit }: ProductValues) => (hasNumber(weight) ? `${weight} ${weightUnit}` : '');

/** A product without a category goes into the last one, which is the store's "Others". */
export function productRecord(values: ProductValues, categories: ShopCategory[], id?: number): WrittenProduct {
  // A side without a number is left out here instead of being saved as 0.
  const measured = sides.filter((side) => hasNumber(values[side])).map((side) => [side, Number(values[side])]);
  // Spreading `false` adds nothing, so `dimensions`, `weight` and `id` are absent keys when they
  // do not apply. The price is not checked here: an empty text would become 0, so the form has to
  // ask for it first. Without any category to choose from, `categoryCodes` stays an empty list.
  return {
    name: values.name,
    salesPrice: Number(values.price),
    purchasePrice: Number(values.price),
    description: values.description,
    categoryCodes: values.categoryCodes.length ? values.categoryCodes : categories.slice(-1).map(({ categoryCode }) => categoryCode),
    listed: values.listed,
    deleted: false,
    currency: values.country.currencyCode,
    country: values.country.code,
    ...(measured.length > 0 && { dimensions: { ...Object.fromEntries(measured), uom: values.dimensionUnit || undefined } }),
    ...(hasNumber(values.weight) && { weight: { amount: Number(values.weight), uom: values.weightUnit || undefined } }),
    ...(id !== undefined && { id }),
  };
}
