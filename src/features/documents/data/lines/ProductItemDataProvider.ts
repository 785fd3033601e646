/*
 * Builds a document line from a product and applies the user's changes to it. Preparation looks up
 * the product's tax, lets the calculator work out one unit and maps the answer onto line fields. A
 * change only rewrites the line's inputs, so its totals are out of date until `computeItem` has
 * run on the result. Both calculations take the side, the tax mode and the exchange rate from the
 * same `LineContext`.
 */
import type { BaseException } from '@/core/errors/BaseException';
import { ownTaxes } from '@/core/session/ownTaxes';
import { getComplianceProductDetails } from '@/features/product/data/productTaxes';
import type { DocumentLine, LineUnit } from '../DocumentLine';
import type { LineProduct, LineTax } from '../embeddedRecords';
import { toNumber } from '../tax/amounts';
import type { CalculatedLine } from '../tax/TaxCalculator';
import { TaxesRepository } from '../tax/TaxesRepository';
import { findSameTax, taxFields } from '../tax/taxBreakdown';
import { priceInBase } from './enteredAmounts';
import { getDocumentWithTaxDetails, getNewDocumentLineItem } from './getNewDocumentLineItem';
import type { ItemDataProvider } from './ItemDataProvider';
import { calculatorFor, isInterState, isSale, type LineContext } from './LineContext';
import { getDocumentItemQuantity, pricesIn, toBaseUnitPrice, toBaseUnits } from './quantities';

export const ProductItemDataProvider: ItemDataProvider<LineProduct> = {
  async prepareDocument(record, context) {
    const { taxed, failure } = await withItsTax(getComplianceProductDetails({ ...record }, context.contactTax), context);
    // The calculation's own error wins; the failed look-up is reported only where the calculation
    // brought none.
    const { error = failure, ...line } = await lineOfTaxed(taxed, context);
    return { ...line, ...(error && { error }) };
  },

  // The unit has to come first, because quantity and price are converted by the unit the line has
  // by then: 125 in grams, at 1000 to the base unit, is stored as 0.125. A field left `undefined`
  // stays as it is.
  changeItem(given, { unit, quantity, price, unitPrice, tax, description }, context) {
    let line = given;
    if (unit !== undefined) line = inUnit(line, unit?.isBaseUom ? null : unit, context);
    if (quantity !== undefined) line = withQuantity(line, toNumber(quantity));
    // This price is for one base unit, so `withPrice` gets it per document unit (320 a kilo is
    // 0.32 a gram). The given figure is then put back, to spare it the way there and back.
    if (unitPrice !== undefined) line = { ...withPrice(line, toBaseUnits(unitPrice, line.documentUOMSchemaDefinition)), unitPrice };
    if (price !== undefined) line = withPrice(line, toNumber(price));
    if (tax) line = withTax(line, tax, context);
    return description === undefined ? line : { ...line, productDescription: description };
  },

  async computeItem(line, context) {
    const result = await new Promise<CalculatedLine>((resolve) => calculatorFor(context).computeProductItem(line, isSale(context), context.inclusive, resolve));
    // The known base price is kept while it still converts to the unit price: 100 at 0.5 shows 50.
    // Otherwise the unit price is converted back.
    return { ...result, unitPriceInBaseCurrency: priceInBase(toNumber(result.unitPrice), context.exchangeRate || 1, line.unitPriceInBaseCurrency) };
  },
};

/** One unit of a product that has its tax already. */
export async function lineOfTaxed(taxed: LineProduct, context: LineContext): Promise<CalculatedLine> {
  const exchangeRate = context.exchangeRate || 1;
  const product = await new Promise<LineProduct>((resolve) => calculatorFor(context).computeProduct(taxed, !!context.inclusive, isSale(context), resolve));
  const line = getNewDocumentLineItem(product, isSale(context), exchangeRate);
  const error = product.taxCalculationResult?.error;
  return { ...getDocumentWithTaxDetails(line, product, isInterState(context), undefined, exchangeRate), ...(error && { error }) };
}

/** A product whose tax is unknown stays as it is. Where the look-up fails, it would pass for untaxed: that is told. */
async function withItsTax(product: LineProduct, context: LineContext): Promise<{ taxed: LineProduct; failure?: BaseException | null }> {
  const side = isSale(context) ? 'sales' : 'purchase';
  // A blank code counts as no tax: nothing is looked up and no failure is told.
  const code = product[`${side}TaxCode`];
  const answer = code?.trim() ? await new TaxesRepository().getTaxDetailsForCodes([code]) : undefined;
  const own = answer?.data?.[0];
  return own ? { taxed: productWithTax(product, own, context) } : { taxed: product, failure: answer?.error };
}

/** The product with its own tax, or that which has taken its place by the document's date. */
export function productWithTax(product: LineProduct, own: LineTax, context: LineContext): LineProduct {
  const side = isSale(context) ? 'sales' : 'purchase';
  // With taxes that go by date, the context's list may hold the successor, as where 8 % has
  // replaced 7 %; without a match the product's own tax stands.
  const tax = (ownTaxes().byDate && findSameTax(context.filteredTaxes, own)) || own;
  return { ...product, tax, [`${side}TaxRate`]: tax.percent, [`${side}TaxName`]: tax.name };
}

/** Stock counts base units, so `productQuantity` and `unitPrice` are always in those. */
function withQuantity(line: DocumentLine, quantity: number): DocumentLine {
  return { ...line, uomQuantity: quantity, productQuantity: toBaseUnits(quantity, line.documentUOMSchemaDefinition) };
}

function withPrice(line: DocumentLine, price: number): DocumentLine {
  const unit = line.documentUOMSchemaDefinition;
  return { ...line, unitPrice: toBaseUnitPrice(price, unit), uomUnitPrice: unit || line.uomUnitPrice ? price : line.uomUnitPrice };
}

function inUnit(line: DocumentLine, unit: LineUnit | null, { exchangeRate }: LineContext): DocumentLine {
  const { initialUnitPrice } = line;
  // `initialUnitPrice` is in the organisation's currency and needs the rate. `unitPrice` is in the
  // document's already, hence the rate of 1. With an initial price, a change of unit therefore
  // replaces a typed price.
  const prices = initialUnitPrice ? pricesIn(exchangeRate, initialUnitPrice, unit) : pricesIn(1, toNumber(line.unitPrice), unit);
  const fields = unit
    ? { documentUOMSchemaDefinition: unit, documentUom: unit.sinkUOM }
    : { documentUOMSchemaDefinition: null, documentUom: line.product?.stockUom, uomUnitPrice: 0 };
  // The number the user sees stays and its meaning changes: 125 grams become 125 base units. The
  // new unit must be on the line before `withQuantity` reads it.
  return withQuantity({ ...line, ...prices, ...fields }, getDocumentItemQuantity(line));
}

/** A chosen tax is calculated, also where the amounts of the one before were typed. */
function withTax(line: DocumentLine, tax: LineTax, context: LineContext): DocumentLine {
  return getDocumentWithTaxDetails({ ...line, ...taxFields(tax), ...(line.userSetTaxes && { userSetTaxes: false }) }, undefined, isInterState(context));
}
