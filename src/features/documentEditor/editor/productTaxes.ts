import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineProduct, LineTax } from '@/features/documents/data/embeddedRecords';
import { isSale, type LineContext } from '@/features/documents/data/lines/LineContext';
import { lineOfTaxed, productWithTax } from '@/features/documents/data/lines/ProductItemDataProvider';
import { toNumber } from '@/features/documents/data/tax/amounts';
import { gstRateOf } from '@/features/documents/data/tax/DocumentItemCalculationUtils';
import { gstRates } from '@/features/documents/data/tax/gst';
import { TaxesRepository } from '@/features/documents/data/tax/TaxesRepository';
import { findSameTax } from '@/features/documents/data/tax/taxBreakdown';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { pick } from '../data/bodies/DocumentBody';

// The products of the lines as they are taxed today. In most countries a line's tax is its product's.

interface ProductTax {
  product: LineProduct;
  tax?: LineTax;
}

/** By the products' codes. Taxes that the lines already hold aren't asked for. */
export async function loadProductTaxes(lines: DocumentLine[], { side }: Pick<LineContext, 'side'>): Promise<Result<Map<string | undefined, ProductTax>>> {
  const codes = [...new Set(lines.flatMap(({ productCode }) => productCode ?? []))];
  const products = codes.length ? noneIfRefused(await new ProductApiClient().getProductDetails(codes), []) : answered([]);
  if (!products.success) return products;
  const taxCodeOf = (product: LineProduct) => product[side === 'SALES' ? 'salesTaxCode' : 'purchaseTaxCode']?.trim();
  const known: LineTax[] = lines.flatMap(({ tax }) => (tax?.code && tax.percent != null ? tax : []));
  const unknown = new Set(products.data.flatMap((product) => taxCodeOf(product) || []));
  for (const { code } of known) unknown.delete(code ?? '');
  const taxes = unknown.size ? noneIfRefused(await new TaxesRepository().getTaxDetailsForCodes([...unknown]), []) : answered([]);
  if (!taxes.success) return taxes;
  const taxOf = (product: LineProduct) => [...known, ...taxes.data].find(({ code }) => code === taxCodeOf(product));
  return answered(new Map(products.data.map((product) => [product.productId, { product, tax: taxOf(product) }])));
}

/** By the products' codes, what a line that is added today would be. Nothing where the product says nothing of its tax. */
export type LinesOfToday = Map<string | undefined, DocumentLine>;

export async function loadLinesOfToday(lines: DocumentLine[], context: LineContext): Promise<Result<LinesOfToday>> {
  const answer = await loadProductTaxes(lines, context);
  if (!answer.success) return answer;
  const today: LinesOfToday = new Map();
  for (const [code, { product, tax }] of answer.data)
    if (tax || product.taxPreference === false) today.set(code, await lineOfTaxed(tax ? productWithTax(product, tax, context) : product, context));
  return answered(today);
}

const isUntaxed = ({ exemptedMalaysia, taxCode }: DocumentLine) => (ownTaxes().onlyMarked && !exemptedMalaysia) || !taxCode;

/** In words, all that a product decides about the tax of its lines. */
function termsOf(line: DocumentLine): string[] {
  const { tax, taxName = tax?.name, taxCode, taxPreference, cessRule, hsnOrSacCode } = line;
  if (!ownTaxes().splitByState) return [isUntaxed(line) ? strings('no_tax') : taxName || taxCode || ''];
  const isExempt = taxPreference === false;
  return [
    isExempt ? strings('gst_exempt') : `${withOwnPoint(gstRateOf(line))}%`,
    cessRule && !isExempt ? `${strings('cess')} ${cessRule}` : '',
    hsnOrSacCode ? `${strings('hsn_code')} ${hsnOrSacCode}` : '',
  ];
}

/** What differs, now and before. A rate that goes by the document's date is the same tax, and a code that was missing is no news. */
function changedTerms(line: DocumentLine, today: DocumentLine) {
  const { splitByState, byDate } = ownTaxes();
  const isSame = !splitByState && !isUntaxed(line) && !isUntaxed(today) && line.taxCode === today.taxCode;
  if (isSame || (byDate && today.tax && findSameTax([today.tax], line.tax))) return undefined;
  const [now, before] = [termsOf(today), termsOf(line)];
  const places = now.flatMap((term, place) => (term === before[place] || (place === 2 && !(term && before[place])) ? [] : place));
  const shown = (terms: string[]) => places.flatMap((place) => terms[place] || []).join(', ');
  return places.length ? { now: shown(now), before: shown(before) } : undefined;
}

const taxOnProduct = ({ productCode, taxCode }: DocumentLine) => `${productCode} ${taxCode ?? ''}`;

/** What a draft keeps of the taxes that were chosen for its lines. */
export const chosenTaxesOf = (lines: DocumentLine[]) => lines.filter(({ taxChosen }) => taxChosen).map(taxOnProduct);

export function withChosenTaxes(lines: DocumentLine[], chosen: unknown): DocumentLine[] {
  return Array.isArray(chosen) ? lines.map((line) => (chosen.includes(taxOnProduct(line)) ? { ...line, taxChosen: true } : line)) : lines;
}

/** The lines with their products' taxes of today. One that was chosen, or typed, for its line stays. */
export function followingProducts(lines: DocumentLine[], linesOfToday: LinesOfToday): DocumentLine[] {
  return lines.map((line) => {
    const today = linesOfToday.get(line.productCode);
    if (!today || line.taxChosen || line.userSetTaxes || !changedTerms(line, today)) return line;
    const terms = pick(today, 'tax', 'taxCode', 'taxName', 'taxRate', 'exemptedMalaysia', 'cessRule', 'hsnOrSacCode', 'taxPreference', 'taxExemptionReason');
    const interState = !!(gstRateOf(line) ? line : today).igstRate;
    return { ...line, ...terms, ...(ownTaxes().splitByState && gstRates(gstRateOf(today), interState)), taxDetails: null };
  });
}

/**
 * What the user is asked before a copy or the next document takes other taxes than its source: nothing tells whether one was chosen
 * there by hand. A purchase without any tax is from a vendor who charges none.
 */
export function productTaxQuestion(lines: DocumentLine[], linesOfToday: LinesOfToday, context: LineContext): string | undefined {
  if (!isSale(context) && lines.every((line) => !toNumber(line.taxAmount) && line.taxPreference !== false)) return undefined;
  const changes = followingProducts(lines, linesOfToday).flatMap((line, place) => {
    const before = lines[place];
    const terms = before && before !== line && changedTerms(before, linesOfToday.get(line.productCode) ?? line);
    return terms ? `${line.productName ?? line.product?.name}: ${strings('value_was', terms)}` : [];
  });
  return changes.length ? strings('update_product_taxes_msg', { changes: [...new Set(changes)].join('\n') }) : undefined;
}
