/*
 * Checks document lines from their creation through changes, currency conversion and summaries,
 * against a simulated backend whose organisations differ by country. Most cases follow one path:
 * `newLine` builds a line, `recompute` applies a change and calculates, and
 * `prepareAfterExchangeRateChange` converts. Steps build on the line that the one before returned,
 * so their order matters. Expected figures are worked out by hand from price, quantity, discount
 * and rate.
 */
import { expect, test } from 'vitest';
import { taxNamed } from '@/../suite/reference/taxes';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import type { DocumentLine } from '../DocumentLine';
import type { LineProduct } from '../embeddedRecords';
import { TaxApiClient } from '../tax/TaxApiClient';
import { EditDataProviderUtils } from './EditDataProviderUtils';
import { priceInBase } from './enteredAmounts';
import { getFormattedDocumentItems } from './getFormattedDocumentItems';
import type { LineContext } from './LineContext';
import { loadLineTaxes, newLine, recompute } from './lines';
import { getSummaryDetails } from './lineTexts';
import { prepareAfterExchangeRateChange, prepareItems } from './prepareItems';
import { restsIn } from './sourceRest';

const { suite } = useSuite();

const sale: LineContext = { side: 'SALES' };
/**
 * Frozen, so that code which writes to the product it was given throws instead of changing it
 * unnoticed.
 */
const product = (fields: LineProduct = {}): LineProduct =>
  Object.freeze({ productId: 'P1', name: 'Tea', salesPrice: 100, purchasePrice: 60, stockUom: 3, ...fields });
/**
 * `exchangeRate` is how many units of the currency one unit of the organisation's own is worth.
 */
const rupees = { currencyCode: 'INR', exchangeRate: 1 };
const dollarsAt = (exchangeRate: number) => ({ currencyCode: 'USD', exchangeRate });

test.each([
  ['IN', 'GST 18%', 118],
  ['AE', 'VAT 5%', 105],
  ['MY', 'Sales Tax 10%', 110],
  ['ID', 'PPN 11%', 111],
  ['PH', 'VAT 12%', 112],
  ['SG', 'SR 9%', 109],
  ['AU', 'GST 10%', 110],
  ['NZ', 'GST 15%', 115],
  ['UK', 'VAT 20%', 120],
])('a new line in %s bears and names its tax, and keeps it when it is changed', async (country, name, totalAmount) => {
  // The sign-in is awaited as an argument, so it is complete before the tax is looked up by its
  // name.
  const { code } = taxNamed(suite.records, await signInFrom(suite, country), name);
  // The mark is set for every country, though of the country fields only Malaysia's take it over.
  const line = await newLine(product({ salesTaxCode: code, exemptedMalaysia: true }), sale);
  expect(line).toMatchObject({ taxCode: code, taxName: name, totalAmount, product: { productId: 'P1' } });
  // The quantity comes as text, as from an input field. Twice the total shows that the tax was
  // kept: 236 for two at 118.
  expect((await recompute(line, { quantity: '2' }, sale)).totalAmount).toBe(2 * totalAmount);
});

test("Canada takes the contact's tax, also on an account without one, and Singapore the rate of the document's day", async () => {
  await signInFrom(suite, 'CA');
  const contactTax = (await new TaxApiClient().getTaxes('GST + QST', 0)).data?.content[0];
  // The product's own 13 % gives way to the contact's combined tax: on 1000 that is 5 % or 50, and
  // 9.975 % or 99.75.
  const line = await newLine(product({ salesPrice: 1000, salesTaxCode: 'TAX-HST13' }), { ...sale, contactTax });
  expect(line.taxDetails?.map(({ taxName, taxAmount }) => [taxName, taxAmount])).toEqual([
    ['GST 5%', 50],
    ['QST 9.975%', 99.75],
  ]);
  // For accounts it is the other way round: the contact's tax only fills in where the account has
  // none.
  const billed = await Promise.all([{}, { taxCode: 'TAX-GST5', taxRate: 5 }].map((own) => newLine({ code: '5050', ...own }, { side: 'PURCHASE', contactTax })));
  expect(billed.map(({ taxCode }) => taxCode)).toEqual([contactTax?.code, 'TAX-GST5']);

  await signInFrom(suite, 'SG');
  // The list holds the taxes in force on the last day of 2023, when the rate was still 8 %. The
  // product's 7 % code is to be replaced by it, so 100 becomes 108.
  const filteredTaxes = (await new TaxApiClient().getTaxesByType('type!PURCHASE,taxEffectiveDate=2023-12-31')).data?.content;
  expect(await newLine(product({ salesTaxCode: 'TAX-SR7' }), { ...sale, filteredTaxes })).toMatchObject({ taxCode: 'TAX-SR8', totalAmount: 108 });
});

test('of a line from a quotation, each part has its share of what was one amount for all; what is typed here stays', async () => {
  await signIn(suite, 'india');
  // Two at 1000 less 200 are 1800, and with 18 % they come to 2124. One of them bears half of the
  // discount: 900 and 162 make 1062.
  const tables = { productCode: 'T', productQuantity: 2, unitPrice: 1000, discount: 200, cgstRate: 9, sgstRate: 9 };
  // Applies the changes one after another, each to the result of the last, and collects the totals
  // on the way.
  const totals = async (opened: DocumentLine, ...changes: Parameters<typeof recompute>[1][]) => {
    const found: unknown[] = [];
    let line = opened;
    for (const change of changes) {
      line = await recompute(line, change, sale);
      found.push(line.totalAmount);
    }
    return found;
  };
  // `_itemId` ties the line to its quotation. It is what makes the discount shared out.
  const quoted = { ...tables, _itemId: 1 };
  expect(await totals(quoted, { quantity: 1 }, { quantity: 2 }, { quantity: 1 })).toEqual([1062, 2124, 1062]);
  // A typed discount is no longer shared: one piece is 950 with 18 %, or 1121, and two are 1950
  // with 18 %, or 2301.
  expect(await totals(quoted, { quantity: 1 }, { discount: 50 }, { quantity: 2 })).toEqual([1062, 1121, 2301]);
  // Typed taxes are shared like the discount: half of 324 is 162, on top of 900.
  expect(await totals({ ...quoted, userSetTaxes: true, taxAmount: 324, cgstAmount: 162, sgstAmount: 162 }, { quantity: 1 })).toEqual([1062]);
  // Without a quotation the discount of 200 stays whole: 800 with 18 % is 944.
  expect(await totals(tables, { quantity: 1 })).toEqual([944]);

  // Typed taxes of 162 for each piece. More than was quoted bears more tax, and has no more than the discount of 200.
  const taxed = { userSetTaxes: true, taxAmount: 324, cgstAmount: 162, sgstAmount: 162 };
  // Three pieces: 3000 less 200, plus three times 162, is 3286. Back at two it is the quoted 2124.
  expect(await totals({ ...quoted, ...taxed }, { quantity: 3 }, { quantity: 2 })).toEqual([3286, 2124]);
  // Also where it was itself a part of something before: 3000 less 200, and 18 %.
  expect(await totals({ ...quoted, isPartialSalesOrder: true }, { quantity: 3 })).toEqual([3304]);

  // One of the two was invoiced and saved, with a discount of 100. Its whole isn't known any more.
  const saved = { ...tables, id: 5, linkedQuoteItem: 1, isPartialInvoice: true, productQuantity: 1, discount: 100 };
  // The saved part is scaled by its own quantity: a discount of 100 for one piece becomes 200 for
  // two.
  expect(await totals(saved, { quantity: 2 }, { quantity: 1 })).toEqual([2124, 1062]);
  expect(await totals({ ...saved, userSetTaxes: true, taxAmount: 162, cgstAmount: 81, sgstAmount: 81 }, { quantity: 2 })).toEqual([2124]);
  // Once typed, the 50 stays for two pieces as well.
  expect(await totals(saved, { discount: 50 }, { quantity: 2 })).toEqual([1121, 2301]);
});

test('an Indian line counts its cess once, in the currency of its document', async () => {
  await signIn(suite, 'india');
  const cola = product({ salesTaxCode: 'TAX-GST28', cessRule: 'amount*12/100' });
  // The preferred address decides, though it comes second. Kerala is the organisation's own state,
  // so the tax is split into CGST and SGST.
  const shippingAddress = [{ state: 'Goa' }, { state: 'Kerala', preferred: true }];
  const context = { ...sale, exchangeRate: 0.5, orgAddress: { state: 'Kerala' }, contact: { shippingAddress } };
  const line = await newLine(cola, context);
  // In the organisation's currency 100 bears 28 GST and 12 cess. At 0.5 that is 14 and 6, and the
  // 14 is halved into 7 and 7.
  const amounts = { unitPrice: 50, unitPriceInBaseCurrency: 100, cgstAmount: 7, sgstAmount: 7, cessAmount: 6, taxAmount: 20, totalAmount: 70 };
  expect(line).toMatchObject({ ...amounts, cgstRate: 14, taxRate: undefined });
  // A calculation without any change must give the same amounts; a cess counted again would raise
  // them.
  expect(await recompute(line, {}, context)).toMatchObject(amounts);
  expect(getFormattedDocumentItems(AppModules.SalesInvoice, line)?.salesInvoiceItems?.[0]).toMatchObject({ taxAmount: 20, otherTaxAmount: 20 });
  // The first three rows are discount, subtotal and total tax. IGST is missing, because the line
  // has no rate for it.
  expect(
    getSummaryDetails(line, true)
      .map(({ key }) => key)
      .slice(3),
  ).toEqual(['SGST: 14%', 'CGST: 14%', 'Cess: ₹ 6.00']);

  // With Goa as the only address left the sale goes to another state, so IGST takes the place of
  // the two halves.
  const toGoa = { ...context, contact: { shippingAddress: shippingAddress.slice(0, 1) } };
  const changed = await recompute(line, { tax: { code: 'T5', percent: 5 }, discount: '10', discountInPercent: true }, toGoa);
  // 50 less 10 % is 45. IGST of 5 % is 2.25 and the cess of 12 % is 5.40, which makes 52.65.
  expect(changed).toMatchObject({ taxCode: 'T5', igstRate: 5, cgstRate: undefined, cgstAmount: undefined, igstAmount: 2.25, discount: 10, totalAmount: 52.65 });
});

test('a line in another unit is counted in base units, through a price list and a change of currency', async () => {
  // 1000 of this unit make one base unit, so 400 for the base unit is 0.40 a gram.
  const gram = { sinkUOM: 9, sourceConversionFactor: 1, sinkConversionFactor: 1000 };
  const inGrams = await recompute(await newLine(product({ salesPrice: 400 }), sale), { unit: gram, quantity: '125' }, sale);
  expect(inGrams).toMatchObject({ documentUom: 9, uomQuantity: 125, productQuantity: 0.125, uomUnitPrice: 0.4, unitPrice: 400, totalAmount: 50 });
  // A price typed for the gram sets the base price: 0.5 gives 500, and 125 grams cost 62.50. The
  // next line goes the other way, from 320 for the base unit to 0.32 a gram.
  expect(await recompute(inGrams, { price: '0.5' }, sale)).toMatchObject({ unitPrice: 500, totalAmount: 62.5 });
  expect(await recompute(inGrams, { unitPrice: 320 }, sale)).toMatchObject({ uomUnitPrice: 0.32, totalAmount: 40 });

  // The base price given here doesn't fit the line's price of 400, and that price is still
  // converted from its own figure, to 800.
  const [converted] = prepareAfterExchangeRateChange([{ ...inGrams, unitPriceInBaseCurrency: 0.4, discount: 5 }], rupees, dollarsAt(2));
  expect(converted).toMatchObject({ uomUnitPrice: 0.8, unitPrice: 800, discount: 10 });

  // One plank holds 4.8 base units. Six are exactly 28.8, so an unrounded floating-point product
  // would fail here.
  const plank = { sinkUOM: 9, sourceConversionFactor: 4.8, sinkConversionFactor: 1 };
  expect((await recompute(inGrams, { unit: plank, quantity: '6' }, sale)).productQuantity).toBe(28.8);

  // Back in base units, the unit price of 1 gives way to the initial 400 at a rate of 2. The
  // number 125 stays and now counts base units.
  const again = await recompute({ ...inGrams, unitPrice: 1 }, { unit: null }, { ...sale, exchangeRate: 2 });
  expect(again).toMatchObject({ documentUOMSchemaDefinition: null, documentUom: 3, uomUnitPrice: 0, unitPrice: 800, productQuantity: 125 });
});

test('a price keeps its own decimals', async () => {
  const line = await newLine(product({ salesPrice: 0.0485 }), sale);
  expect(await recompute(line, { quantity: '1000' }, sale)).toMatchObject({ unitPrice: 0.0485, totalAmount: 48.5 });
  // 0.0485 at 0.01 is too little to show and rounds to 0. On the way back the price must come from
  // what was entered, as 0 would stay 0.
  const inDollars = prepareAfterExchangeRateChange([line], rupees, dollarsAt(0.01));
  expect(inDollars).toMatchObject([{ unitPrice: 0 }]);
  expect(prepareAfterExchangeRateChange(inDollars, dollarsAt(0.01), rupees)).toMatchObject([{ unitPrice: 0.0485 }]);
  // A line that was created in the foreign currency also remembers the price in the
  // organisation's.
  const abroad = await newLine(product({ salesPrice: 0.0485 }), { ...sale, exchangeRate: 100 });
  expect(prepareAfterExchangeRateChange([line], rupees, dollarsAt(100))).toMatchObject([{ unitPrice: 4.85 }]);
  expect(prepareAfterExchangeRateChange([abroad], dollarsAt(100), rupees)).toMatchObject([{ unitPrice: 0.0485 }]);
});

// 4.38 ringgit to the dollar.
test.each([
  ['screws at 0.05, ten boxes of 1,000', 0.05, 1000, 1, 10, 50, 11.42, 114.2],
  ['knives at 89.90, a box of 12', 89.9, 12, 1, 1, 1078.8, 246.3, 246.3],
  ['tea at 4.00 a kilo, 5,000 g', 4, 1, 1000, 5000, 0.004, 0.00091, 4.55],
])('in a foreign currency the price is rounded for the larger unit: %s', async (_, salesPrice, source, sink, quantity, atHome, abroad, total) => {
  // A box holds `source` base units, while one base unit holds `sink` grams. Rounding goes by
  // whichever is larger: 50 / 4.38 is 11.42 a box, and 4 / 4.38 is 0.91 a kilo, thus 0.00091 a
  // gram.
  const unit = { sinkUOM: 9, sourceConversionFactor: source, sinkConversionFactor: sink };
  const dollars = 1 / 4.38;
  const inDollars = { ...sale, exchangeRate: dollars };
  const priced = async (context: LineContext) => recompute(await newLine(product({ salesPrice }), context), { unit, quantity }, context);
  const costs = (uomUnitPrice: number, totalAmount: number) => ({ uomUnitPrice: expect.closeTo(uomUnitPrice, 8), totalAmount: expect.closeTo(totalAmount, 8) });

  const made = { home: await priced(sale), abroad: await priced(inDollars) };
  expect(made).toMatchObject({ home: costs(atHome, atHome * quantity), abroad: costs(abroad, total) });
  // A line made at home and then converted must cost the same as one made in dollars from the
  // start.
  const [sent] = prepareAfterExchangeRateChange([made.home], rupees, dollarsAt(dollars));
  expect(await recompute(sent ?? {}, {}, inDollars)).toMatchObject(costs(abroad, total));
  // A copy's lines come from the server, which keeps only the price in dollars.
  const stored = { ...made.abroad, initialUnitPrice: undefined, unitPriceInBaseCurrency: undefined };
  // Converted, made abroad or read from the server, a line must come back to the exact price at
  // home, not to one reckoned from the rounded dollars.
  for (const line of [sent ?? {}, made.abroad, stored]) {
    const [back] = prepareAfterExchangeRateChange([line], dollarsAt(dollars), rupees);
    expect(await recompute(back ?? {}, {}, sale)).toMatchObject(costs(atHome, atHome * quantity));
  }
  // 620 at 0.7778 is 482.236 and shows as 482.24. Dividing that by the rate gives 620.01, so the
  // product's own price, which converts to the same figure, has to win.
  const pump = { productCode: 'P2', product: { salesPrice: 620 }, unitPrice: 482.24, unitPriceInBaseCurrency: 620.01 };
  expect(prepareAfterExchangeRateChange([pump], dollarsAt(0.7778), rupees)).toMatchObject([{ unitPrice: 620 }]);
  // The vendor's paper bill says 482.24, whatever the vendor's currency turns out to be.
  expect(prepareAfterExchangeRateChange([{ ...pump, printed: true }], rupees, dollarsAt(0.7778))).toMatchObject([{ unitPrice: 482.24 }]);
});

test.each([
  ['corrected, it is worth more', [82, 1], [3, 246], [246, 246]],
  ['corrected by little, it is no longer worth what still rounds to it', [80.1, 1], [3, 240.3], [240.3, 240.3]],
  ['in rupees by mistake, it is back as it was at any rate', [1, 85.4, 1], [240, 3, 256.2], [240, 256.2, 256.2]],
])('$3.00 at 80 rupees: %s', (_, rates, prices, worths) => {
  // Discount and typed tax start at the same figure as the price, so all three must stay equal
  // through every step.
  const price = { unitPrice: 3, discount: 3, taxAmount: 3, userSetTaxes: true };
  let [line]: DocumentLine[] = [{ ...price, productCode: 'P1', product: { salesPrice: 240 }, unitPriceInBaseCurrency: 240 }];
  // The table gives rupees for one dollar, whereas a document holds dollars for one rupee, hence
  // the inverse. A rate of 1 stands for rupees themselves.
  const inCurrency = (rupeesForOne = 1) => (rupeesForOne === 1 ? rupees : dollarsAt(1 / rupeesForOne));
  const found = rates.map((rate, place) => {
    // The conversion starts from the rate before, or from 80 at the first step.
    [line] = prepareAfterExchangeRateChange([line ?? {}], inCurrency(rates[place - 1] ?? 80), inCurrency(rate));
    const { unitPrice = 0, discount, taxAmount, unitPriceInBaseCurrency } = line ?? {};
    expect([discount, taxAmount]).toEqual([unitPrice, unitPrice]);
    // The second figure is the price's worth in rupees. At 80.1 the known 240 still rounds to
    // 3.00, yet the worth has to be 240.3.
    return [unitPrice, priceInBase(unitPrice, inCurrency(rate).exchangeRate, unitPriceInBaseCurrency)];
  });
  expect(found).toEqual(prices.map((price, place) => [price, worths[place]]));
});

// For an account the typed price is its amount: 200 at a rate of 2 is 100 in the organisation's
// currency, and 10 % tax makes 220.
test('an account line has an amount, and TDS that is converted with it', async () => {
  const context: LineContext = { side: 'PURCHASE', exchangeRate: 2 };
  const line = await recompute(await newLine({ code: '5050', name: 'Rent', taxRate: 10 }, context), { price: '200', description: 'May' }, context);
  expect(line).toMatchObject({ accountCode: '5050', accountDescription: 'May', amountInBaseCurrency: 100, totalAmount: 220 });
  const tdsInfoIndia = { lineAmount: 200, assessableAmount: 100, tdsAmount: 2 };
  // Going back from a rate of 2 halves all three TDS figures.
  expect(prepareAfterExchangeRateChange([{ ...line, tdsInfoIndia }], dollarsAt(2), rupees)[0]).toMatchObject({
    amount: 100,
    tdsInfoIndia: { lineAmount: 100, assessableAmount: 50, tdsAmount: 1 },
  });
  // The object passed in still has its 2, so the conversion worked on a copy.
  expect(tdsInfoIndia.tdsAmount).toBe(2);
});

test('an American line carries the failure of the tax service until a calculation succeeds', async () => {
  await signIn(suite, 'unitedStates');
  const context = { ...sale, orgAddress: { state: 'California' }, contact: { shippingAddress: [{ state: 'Texas' }] } };
  // Only the next calculation fails. `newLine` still returns a line, with the error on it, and the
  // repeated calculation must remove that error.
  suite.failNext('tax/calculate', 'none');
  const line = await newLine(product(), context);
  expect(line.error).toBeDefined();
  const repeated = await recompute(line, {}, context);
  expect([repeated.error, repeated.totalAmount]).toEqual([undefined, 108.25]);
});

test("a draft's lines get their rates by their codes, or the failure", async () => {
  await signIn(suite, 'unitedKingdom');
  const lines = [{ productCode: 'P1', taxCode: 'TAX-VAT20' }, { productCode: 'P2' }];
  // A line without a code passes through without a rate and doesn't make the whole look-up fail.
  expect((await loadLineTaxes(lines)).data?.map(({ taxRate }) => taxRate)).toEqual([20, undefined]);
  suite.failNext('taxes/codes', { status: 500 });
  expect((await loadLineTaxes(lines)).success).toBe(false);
});

test('lines that are added at once get keys that no other line has', () => {
  const lines: DocumentLine[] = [{ id: 7 }, {}, {}];
  // `prepareItems` puts the keys on the lines themselves. Two more are then added at the front,
  // which moves the others: keys taken from the position alone would meet again.
  prepareItems(lines);
  lines.unshift({}, {});
  prepareItems(lines);
  expect(new Set(lines.map((line) => line.id ?? line._localId)).size).toBe(5);
});

test("a stored line's discount is read from its totals, and a document's total from all its amounts", () => {
  const { prepareItem, getSummary, getSummaryWithTotalAmountInBaseCurrency } = EditDataProviderUtils;
  // 106.2 less 16.2 leaves 90. Both lines cost 100 before tax, as 118 includes 18 %, so the
  // discount is 10 in either case.
  const stored = { totalAmount: 106.2, taxAmount: 16.2, discount: 10 };
  const lines = [prepareItem({ ...stored, unitPrice: 118, cgstRate: 9, sgstRate: 9 }, true), prepareItem({ ...stored, unitPrice: 100, taxRate: 18 })];
  for (const line of lines) expect(line).toMatchObject({ subTotal: 90, totalDiscount: expect.closeTo(10) });

  // Prices that include 5 %: three of 20.30, and one of 21 with a tenth off.
  const taxed = { productQuantity: 1, taxRate: 5 };
  const withTax = [20.3, 20.3, 20.3].map((price) => prepareItem({ ...taxed, unitPrice: price, totalAmount: price, taxAmount: 0.97 }, true));
  withTax.push(prepareItem({ ...taxed, unitPrice: 21, discount: 10, totalAmount: 18.9, taxAmount: 0.9 }, true));
  // Without tax, three times 19.33 and 20 make 77.99. Less the discount of 2 and plus 3.81 tax,
  // that is 79.80, the same as the sum of the four line totals.
  expect(getSummary(withTax, AppModules.SalesInvoice, 0, 0, 0, 0, 0, undefined, true)).toMatchObject({
    subTotal: expect.closeTo(77.99),
    totalDiscount: expect.closeTo(2),
    taxAmount: expect.closeTo(3.81),
    totalAmount: expect.closeTo(79.8),
  });

  const line = { unitPrice: 500, productQuantity: 2, pendingQuantity: 0, totalAmount: 1000 };
  // The subtotal goes by the quantity of 2, although nothing is pending any more.
  expect(getSummary([line], AppModules.Quotation).subTotal).toBe(1000);
  // The amounts differ so that one left out would show: 1000 + 0.4 + 10 - 100 + 50 + 9 - 20 is
  // 949.4. Divided by the rate of 4 it is 237.35.
  expect(getSummaryWithTotalAmountInBaseCurrency([line], 4, AppModules.PurchaseInvoiceProduct, 0.4, 10, 100, 50, 9, { amount: 20 })).toMatchObject({
    totalAmount: expect.closeTo(949.4),
    totalAmountInBaseCurrency: 237.35,
  });
});

test('a changed line may take what is left of its source and what it holds already, also where these come as texts', () => {
  const source = { quotationItemDtoList: [{ id: 1, productQuantity: 9, pendingQuantity: '5' as never }] };
  const line = { id: 7, _itemId: 1, productQuantity: 8 };
  const stored = [{ id: 7, productQuantity: '2' as never }];
  // 5 are pending at the source and the stored line holds 2, so 7 may be taken. The 8 now on the
  // line doesn't count, and adding the texts as they are would give "52".
  expect([...restsIn(source, [line], stored, { documentType: 'QUOTATION' }).rests.values()]).toEqual([7]);
});
