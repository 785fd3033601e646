/*
 * Checks the tax formulas and the reader of cess rules on bare numbers, with no session, country
 * table or document around them. Each formula takes one input and returns discount, subtotal, tax
 * and total, and the later tests look at how that tax is divided into GST parts or group rows.
 */
import { expect, test } from 'vitest';
import { evaluateCess } from './cessRule';
import { calculateTaxCA, calculateTaxIN, calculateTaxMY, calculateTaxNormal, calculateTaxUAE, type FormulaInput } from './DocumentItemCalculationUtils';
import type { Formula } from './TaxRegime';

const percent = (discount: number) => ({ discount, discountInPercent: true });
const excise = (exciseType: string, exciseRate: number) => ({ exciseApplicable: true, exciseType, exciseRate });

// A quantity of 0 stays 0 in the normal formula but counts as 1 in the Malaysian one. A quantity
// of 0.125 is rounded to 0.13 unless it was converted. Flat excise is per unit, so 3 * (10 + 2) =
// 36, and a discount in percent is taken after excise, 10 percent of 150. India's `taxAmount` is
// GST alone here; cess shows only in the total, and a negative subtotal bears none.
test.each<[string, Formula, FormulaInput, [discount: number, subTotal: number, tax: number, total: number]]>([
  ['a discount in percent', calculateTaxNormal, { unitPrice: 100, quantity: 2, taxRate: 18, ...percent(10) }, [20, 180, 32.4, 212.4]],
  ['a flat discount, as text', calculateTaxNormal, { unitPrice: 10.5, quantity: 3, taxRate: 5, discount: '2.5' }, [2.5, 29, 1.45, 30.45]],
  ['a price with tax', calculateTaxNormal, { unitPrice: 118, taxRate: 18, isUnitPriceInclusiveTax: true }, [0, 100, 18, 118]],
  ['no quantity', calculateTaxNormal, { unitPrice: 10, quantity: 0, discount: 2 }, [2, -2, 0, -2]],
  ['no quantity elsewhere', calculateTaxMY, { unitPrice: 10, quantity: 0, taxRate: 10 }, [0, 10, 1, 11]],
  ['a quantity is rounded', calculateTaxNormal, { unitPrice: 100, quantity: 0.125 }, [0, 13, 0, 13]],
  ['but not a converted one', calculateTaxNormal, { unitPrice: 100, quantity: 0.125, isConvertedQuantity: true }, [0, 12.5, 0, 12.5]],
  ['flat excise', calculateTaxUAE, { unitPrice: 10, quantity: 3, taxRate: 5, ...excise('FLAT', 2) }, [0, 36, 1.8, 37.8]],
  ['excise before the discount', calculateTaxUAE, { unitPrice: 100, taxRate: 5, ...excise('PERCENT', 50), ...percent(10) }, [15, 135, 6.75, 141.75]],
  ['cess', calculateTaxIN, { unitPrice: 100, igstRate: 18, cessRule: 'amount*12/100' }, [0, 100, 18, 130]],
  ['cess only', calculateTaxIN, { unitPrice: 100, igstRate: 18, cessRule: 'amount*12/100', cessOnly: true }, [0, 100, 0, 112]],
  ['no cess below zero', calculateTaxIN, { unitPrice: 100, igstRate: 18, discount: 200, cessRule: 'quantity*5' }, [200, -100, -18, -118]],
  ['a rate of three decimals', calculateTaxCA, { unitPrice: 1000, taxRate: 14.975 }, [0, 1000, 149.75, 1149.75]],
])('%s', (_, formula, input, expected) => {
  const { totalDiscount, subTotal, taxAmount, totalAmount } = formula(input);
  // Compared to eight decimals, because binary fractions rarely hit a decimal amount exactly.
  expect([totalDiscount, subTotal, taxAmount, totalAmount]).toEqual(expected.map((amount) => expect.closeTo(amount, 8)));
});

test('GST is split in unrounded halves, and only between two rates', () => {
  // Rounding each half would make 0.03 twice, 0.06 in place of 0.05.
  expect(calculateTaxIN({ unitPrice: 1, cgstRate: 2.5, sgstRate: 2.5 })).toMatchObject({ cgstAmount: 0.025, sgstAmount: 0.025, igstAmount: undefined });
  // A single rate is still charged, but no part is named for it.
  expect(calculateTaxIN({ unitPrice: 100, cgstRate: 9 })).toMatchObject({ taxAmount: 9, cgstAmount: undefined });
});

test('a group has a row for each component, a plain tax one for itself', () => {
  const rows = (taxRate: number, ...taxGroupDetails: { percentage: number; applyTo?: string }[]) =>
    calculateTaxCA({ unitPrice: 100, taxRate, taxInfo: { code: 'T', taxGroupDetails } }).taxDetails?.map((row) => [row.taxableAmount, row.taxAmount]);
  expect(rows(13, { percentage: 5 }, { percentage: 8 })).toEqual([
    [100, 5],
    [100, 8],
  ]);
  // A component marked `AFTER` is charged on the amount with the earlier tax: 7 percent of 105 is
  // 7.35.
  expect(rows(12.35, { percentage: 5 }, { percentage: 7, applyTo: 'AFTER' })).toEqual([
    [100, 5],
    [105, 7.35],
  ]);
  expect(rows(20)).toEqual([[100, 20]]);
});

// The first rule is 10 + 12.51. The second gives 15 - 1 - 1 = 13 only when read from left to
// right. A division by zero, leftover tokens and unknown names all give undefined, and the long
// run of brackets is refused by its length before any recursion.
test.each(
  [
    ['amount * 0.05 + quantity * 4170 / 1000', 22.51],
    ['(amount - 50) * -(.1 - 0.2) - 1 - 1', 13],
    ['amount / (quantity - 3)', undefined],
    ['amount ** 2', undefined],
    ['(amount', undefined],
    ['amount 2', undefined],
    ['Math.max(amount, 1)', undefined],
    ['globalThis.hacked = 1', undefined],
    ['('.repeat(100_000), undefined],
  ].map(([rule, cess]) => ({ rule: String(rule), cess })),
)('the cess rule $rule', ({ rule, cess }) => {
  // An undefined expectation passes through `&&` unchanged, so unreadable rules must give exactly
  // undefined.
  expect(evaluateCess(rule, { amount: 200, quantity: 3 })).toEqual(cess && expect.closeTo(Number(cess), 8));
});
