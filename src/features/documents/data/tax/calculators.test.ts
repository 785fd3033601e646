/*
 * Checks what the tax calculators give for product lines, account lines, expenses and whole
 * documents, country by country. Tests that name their country build a calculator through
 * `calculatorOf`, while those that depend on the session sign in first and then ask for its
 * calculator. Expected sums are exact to the cent, so they also fix where rounding happens. The
 * American sale is the asynchronous case: its tax comes from a simulated service, whose requests
 * are counted at the end.
 */
import { expect, test } from 'vitest';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import type { DocumentLine } from '../DocumentLine';
import { reArrangeDocumentItemForIN } from './gst';
import type { DocumentResult, TaxCalculator, TaxFactors } from './TaxCalculator';
import { getTaxCalculator, TaxCalculatorImpl } from './TaxCalculatorImpl';
import { createTaxFactor } from './TaxFactorProvider';
import { appendTaxInfo, getTaxGroupDetails } from './taxBreakdown';
import type { taxRegimes } from './taxRegimes';

const { suite } = useSuite();

/**
 * Each call makes a new calculator, so the factors of one case can't reach the next.
 */
function calculatorOf(country: keyof typeof taxRegimes, factors?: TaxFactors): TaxCalculator {
  const calculator = new TaxCalculatorImpl(country);
  calculator.setCalculationFactors(factors);
  return calculator;
}

/**
 * At 18 percent, 100 bears 18 of IGST, and the rule adds 100 * 12 / 100 = 12 of cess.
 */
const cessLine: DocumentLine = { unitPrice: 100, productQuantity: 1, igstRate: 18, cessRule: 'amount*12/100' };
/**
 * Excise is part of what is taxed: 100 and half of it make 150, and 5 percent of that is 7.5, so a
 * sale comes to 157.5.
 */
const excised: DocumentLine = { unitPrice: 100, taxRate: 5, exciseApplicable: true, exciseType: 'PERCENT', exciseRate: 50 };

// The boolean is `isSell`. Expected values are partial, and a key given as undefined says that the
// rate must be gone from the result. In the typed cases the user's 17 and 3 stand in place of the
// calculated 18 and 12, and with cess only just the 3 is charged.
test.each<[string, keyof typeof taxRegimes, boolean, DocumentLine, DocumentLine, TaxFactors?]>([
  ['Malaysia taxes what is marked', 'my', true, { unitPrice: 100, taxRate: 10, exemptedMalaysia: true }, { taxAmount: 10, totalAmount: 110 }],
  ['and nothing else', 'my', true, { unitPrice: 100, taxRate: 10 }, { taxAmount: 0, totalAmount: 100, taxRate: undefined }],
  ['excise on a sale', 'ae', true, excised, { subTotal: 150, totalAmount: 157.5 }],
  ['none on a purchase', 'ae', false, excised, { subTotal: 100, totalAmount: 105 }],
  ['none in Indonesia', 'id', true, excised, { subTotal: 100, totalAmount: 105 }],
  ['a product line has its own rate', 'ca', true, { unitPrice: 100, taxRate: 5, tax: { percent: 13 } }, { taxAmount: 5 }],
  ['an American purchase', 'us', false, { unitPrice: 100, taxRate: 8 }, { totalAmount: 108 }],
  ['GST and cess', 'in', true, cessLine, { igstAmount: 18, cessAmount: 12, taxAmount: 30, otherTaxAmount: 30, totalAmount: 130 }],
  ['cess only', 'in', true, cessLine, { igstAmount: 0, taxAmount: 12, totalAmount: 112 }, { cessOnly: true }],
  ['an exempt product', 'in', true, { ...cessLine, taxPreference: false }, { taxAmount: 0, totalAmount: 100, igstRate: undefined, cessRule: undefined }],
  [
    'typed taxes',
    'in',
    true,
    { ...cessLine, userSetTaxes: true, igstAmount: 17, cessAmount: 3, taxAmount: 20 },
    { igstAmount: 17, taxAmount: 20, totalAmount: 120 },
  ],
  [
    'typed cess only',
    'in',
    true,
    { ...cessLine, userSetTaxes: true, igstAmount: 17, cessAmount: 3, taxAmount: 20 },
    { igstAmount: 0, taxAmount: 3, totalAmount: 103 },
    { cessOnly: true },
  ],
])('%s, also when calculated twice', (_, country, isSell, line, expected, factors) => {
  const calculator = calculatorOf(country, factors);
  // The line is frozen, so a calculator that wrote to it instead of returning a new one would
  // throw.
  const once = calculator.computeProductItem(Object.freeze(line), isSell) ?? {};
  expect(once).toMatchObject(expected);
  // The result goes in again as a line. A calculation that started from its own output, for
  // example by adding excise to a subtotal that already holds it, would drift here.
  expect(calculator.computeProductItem(once, isSell)).toEqual(once);
});

// At 18 percent, 100 with tax is 84.75 and 15.25 once rounded. Two such lines give 169.5 and 30.5;
// rounding only their sum would give 30.51.
test.each(['', 'uk', 'ae', 'in'] as const)('prices with tax add up to themselves in "%s"', (country) => {
  // India's product lines read the pair of 9 and 9, the other countries the single rate of 18, so
  // one line serves them all.
  const line = { unitPrice: 100, amount: 100, productQuantity: 1, taxRate: 18, cgstRate: 9, sgstRate: 9 };
  const calculator = calculatorOf(country);
  const sums = { taxAmount: 30.5, totalAmount: 200 };
  expect(calculator.computeDocumentItems([line, line], true, true)?.summary).toMatchObject({ ...sums, subTotal: 169.5 });
  expect(calculator.computeAccountItems([line, line], true)?.summary).toMatchObject({ ...sums, subTotal: 169.5 });
  expect(calculator.computeExpenseDepositItems([line, line], { unitPriceGstInclusive: true })?.summary).toMatchObject({ ...sums, paymentAmount: 200 });
});

test('an account line in a country of groups takes the rate of its tax, an expense that of its list', () => {
  // The 13 percent of the tax wins over the line's own 5, the opposite of a product line in the
  // same country.
  expect(calculatorOf('ca').computeAccountItem({ amount: 100, taxRate: 5, tax: { percent: 13 } })?.taxAmount).toBe(13);
  // The rate of 0 gives way to the 5 percent in the list, and the amount may be text. What was
  // paid stays 200, without the tax.
  expect(calculatorOf('ph').computeExpenseDepositItem({ amount: '200', taxRate: 0, taxList: [{ taxRate: 5 }] })).toMatchObject({
    taxAmount: 10,
    paymentAmount: 200,
  });
  // A document without lines still has its extra amount as its total, also when that is text.
  expect(calculatorOf('').computeDocumentItems([], true, false, undefined, '12.5')?.summary.totalAmount).toBe(12.5);
});

test("India's total is less TDS and with TCS, and TDS follows its line", () => {
  const line = (unitPrice: number, tdsInfoIndia: DocumentLine['tdsInfoIndia']) => ({ unitPrice, igstRate: 18, tdsInfoIndia });
  // The last two arguments are the extra amount, here 0, and the TCS percentage, here 1.
  const calculate = (...lines: DocumentLine[]) => calculatorOf('in').computeDocumentItems(lines, false, false, undefined, 0, 1);
  // With 18 percent the lines come to 708 and 472, together 1180. TCS is 1 percent of that, 11.8,
  // and 1180 - 15 + 11.8 = 1176.8. This TDS has no `lineAmount`, so it stays as given.
  expect(calculate(line(600, { tdsAmount: 10 }), line(400, { tdsAmount: 5 }))).toMatchObject({
    tcsAmount: 11.8,
    summary: { totalTdsAmount: 15, totalAmount: 1176.8 },
  });

  // TDS as worked out when the line was still 1000, on all of it or on a chosen part.
  const tds = (assessableAmount: number) => ({ lineAmount: 1000, assessableAmount, tdsRate: 2, tdsAmount: assessableAmount / 50 });
  const result = calculate(line(2000, tds(1000)), line(2000, tds(600)), line(500, tds(600)));
  // The first was on the whole line and grows with it to 2000. The second keeps its chosen 600,
  // and the third is cut to the 500 that its line still has.
  expect(result?.documentItems.map(({ tdsInfoIndia }) => [tdsInfoIndia?.lineAmount, tdsInfoIndia?.assessableAmount, tdsInfoIndia?.tdsAmount])).toEqual([
    [2000, 2000, 40],
    [2000, 600, 12],
    [500, 500, 10],
  ]);
  expect(result?.summary.totalTdsAmount).toBe(62);
});

test("India splits by the two states, and by the contact's type on the document's side", async () => {
  // `isIGSTApplicable` takes the country from the session, so the states are compared only after
  // an Indian sign-in.
  await signIn(suite, 'india');
  const rowsFor = (state?: string) =>
    getTaxCalculator()
      .computeExpenseDepositItems([{ amount: 1000, taxRate: 18 }], { contact: { shippingAddress: [{ state }] }, shippingAddressOrg: { state: 'Kerala' } })
      ?.summary.taxDetails?.map(({ code, taxAmount }) => `${code} ${taxAmount}`);
  // An empty state counts as the same state, so the tax is halved; only two known and different
  // states give IGST.
  expect([rowsFor('Kerala'), rowsFor(''), rowsFor('Goa')]).toEqual([['SGST 90', 'CGST 90'], ['SGST 90', 'CGST 90'], ['IGST 180']]);

  const contact = { customerType: 'EXPORT_WO_PAY', vendorType: 'SEZ_W_PAY' };
  // A sale looks at `customerType`, here an export without payment, and a purchase at
  // `vendorType`.
  expect([true, false].map((isSell) => createTaxFactor({ isSell, contact })?.cessOnly)).toEqual([true, false]);

  const lines = [{ igstRate: 18 }, { cgstRate: 6, sgstRate: 6 }];
  // The line with IGST alone fits two states already. The other's 6 and 6 become 12.
  expect(reArrangeDocumentItemForIN(lines, { state: 'Goa' }, { state: 'Kerala' })).toEqual([{ igstRate: 18 }, { igstRate: 12 }]);
  // With one address missing the lines count as within one state, so 18 becomes 9 and 9 and the
  // pair stays.
  expect(reArrangeDocumentItemForIN(lines, undefined, { state: 'Kerala' })).toEqual([{ cgstRate: 9, sgstRate: 9 }, lines[1]]);
});

test("a contact's tax reaches every line in Canada, and the breakdown has one row for each tax", async () => {
  await signInFrom(suite, 'CA');
  const lines: DocumentLine[] = [{ unitPrice: 100 }, { unitPrice: 200 }];
  // This writes the tax into the lines themselves, so it has to come before they are calculated.
  appendTaxInfo(lines, {
    code: 'BC',
    percent: 12,
    taxGroupDetails: [
      { code: 'GST', percentage: 5 },
      { code: 'PST', percentage: 7 },
    ],
  });
  const calculated = getTaxCalculator().computeDocumentItems(lines, true)?.documentItems;
  // The rows cover both lines: 5 percent of 300 is 15 and 7 percent is 21.
  expect(getTaxGroupDetails(calculated).map(({ taxCode, taxAmount }) => [taxCode, taxAmount])).toEqual([
    ['GST', 15],
    ['PST', 21],
  ]);
  // Adding up the breakdown must not change the lines' own rows, so the first line still has 5 of
  // GST.
  expect(calculated?.[0]?.taxDetails?.[0]?.taxAmount).toBe(5);
});

test('an American sale is taxed by the service, and says so when that has failed', async () => {
  await signIn(suite, 'unitedStates');
  const address = { state: 'Texas' };
  const contact = { taxExempted: false };
  const factors = createTaxFactor({
    isSell: true,
    contact,
    exemptionNo: 'X1',
    shippingAddress: address,
    shippingAddressOrg: address,
    docDate: new Date(2026, 2, 5),
  });
  const lines = [
    { productCode: 'A', unitPrice: 10, productQuantity: 3, discount: 10, discountInPercent: true },
    { productCode: 'B', unitPrice: 5, taxable: false },
  ];
  // The final result arrives through the callback, once the service has answered, so the promise
  // waits for `done`.
  const calculate = (given?: TaxFactors) =>
    new Promise<DocumentResult>((done) =>
      calculatorOf('us', given).computeDocumentItems(
        lines.map((line) => Object.freeze(line)),
        true,
        true,
        done,
      ),
    );

  const { summary, error } = await calculate(factors);
  // Line A is 30 less 10 percent, line B is 5, together 32. The tax goes on top, although prices
  // are passed as including it.
  expect([summary, error]).toEqual([{ totalDiscount: 3, subTotal: 32, taxAmount: 2.23, totalAmount: expect.closeTo(34.23) }, undefined]);
  // The amount sent is already less its discount, hence 27 with a discount of 0. A line that isn't
  // taxable says so with a tax of 0.
  expect(suite.sent('tax/calculate')[0]?.body).toEqual({
    shipTo: address,
    shipFrom: address,
    docDate: '2026-03-05',
    lines: [
      { itemDescription: 'A', taxCode: '', amount: 27, discount: 0, quantity: 3 },
      { itemDescription: 'B', taxCode: '', amount: 5, discount: 0, quantity: 1, taxAmount: 0 },
    ],
  });

  suite.failNext('tax/calculate', { status: 500, body: { message: 'No rates today.' } });
  // After a failure the document keeps its total without tax, and the service's message comes with
  // it.
  expect(await calculate(factors)).toMatchObject({ summary: { totalAmount: 32 }, error: { message: 'No rates today.' } });
  suite.failNext('tax/calculate', { status: 404, body: { code: 404 } });
  // A 404 with this code isn't reported as an error.
  expect((await calculate(factors)).error).toBeUndefined();
  expect((await calculate({})).summary.taxAmount).toBe(0);
  // The sale without factors sent nothing: the three requests are the success and the two
  // failures.
  expect(suite.sent('tax/calculate')).toHaveLength(3);
});
