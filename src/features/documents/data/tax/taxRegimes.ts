/*
 * Assigns each country the regime by which its lines, products and totals are calculated. Most
 * regimes start from `oneRate` and replace only the methods that differ, by changing the input,
 * choosing another formula or completing the result. `taxRegimes` is the lookup by country code,
 * and the list of countries with tax groups is derived from it.
 */
import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import type { DocumentLine } from '../DocumentLine';
import type { LineProduct } from '../embeddedRecords';
import { withRateOfItsAmounts } from '../storedLines';
import { calculateTaxCA, calculateTaxMY, calculateTaxNormal, calculateTaxUAE } from './DocumentItemCalculationUtils';
import { india } from './india';
import { accountInput, calculated, oneRate, priced, priceInput, productInput, type TaxRegime, withOtherTax } from './TaxRegime';

const standard: TaxRegime = {
  ...oneRate,
  productLine: (line, terms) => withOtherTax(oneRate.productLine(line, terms)),
  documentTotals: (result) => ({ ...result, summary: withOtherTax(result.summary) }),
};

/** Despite its name, `exemptedMalaysia` marks what is taxed. */
const malaysia: TaxRegime = {
  ...oneRate,
  // The rate is removed from the line itself, so the result carries none and calculating it again
  // stays untaxed.
  productLine: (line, terms) => oneRate.productLine(line.exemptedMalaysia ? line : { ...line, taxRate: undefined }, terms),
  product(given, terms) {
    const product = given.exemptedMalaysia ? given : { ...given, salesTaxRate: undefined, purchaseTaxRate: undefined };
    return priced(product, calculateTaxMY(priceInput(product, terms)));
  },
};

function exciseOf({ exciseApplicable, exciseRate, exciseType }: DocumentLine | LineProduct, isSell: boolean) {
  // On a purchase this is false, and spreading false adds nothing, so the formula sees no excise.
  return isSell && { exciseApplicable, exciseRate, exciseType };
}

const emirates: TaxRegime = {
  ...oneRate,
  productLine: (line, { inclusive, isSell }) => calculated(line, calculateTaxUAE, { ...productInput(line, inclusive), ...exciseOf(line, isSell) }),
  product: (product, terms) => priced(product, calculateTaxUAE({ ...priceInput(product, terms), ...exciseOf(product, terms.isSell) })),
};

const taxGroups: TaxRegime = {
  ...oneRate,
  productLine: (line, { inclusive }) => calculated(line, calculateTaxCA, productInput(line, inclusive)),
  // A tax on the line decides even when its percentage is missing; the line's own rate counts only
  // without one.
  accountLine: (line, inclusive) => calculated(line, calculateTaxCA, { ...accountInput(line, inclusive), taxRate: line.tax ? line.tax.percent : line.taxRate }),
  product(product, terms) {
    const side = terms.isSell ? 'sales' : 'purchase';
    const { percent, code, name } = product.tax ?? {};
    // Changes the product it is given, and only the side being sold or bought. Without a tax the
    // three fields are cleared, so an old rate can't stay behind. It must run before `priceInput`
    // reads the product.
    Object.assign(product, { [`${side}TaxRate`]: percent ?? undefined, [`${side}TaxCode`]: code ?? undefined, [`${side}TaxName`]: name ?? undefined });
    return priced(product, calculateTaxCA({ ...priceInput(product, terms), taxInfo: product.tax }));
  },
};

/**
 * An id of 0 or an empty code counts as not stored.
 */
const isStored = (line: DocumentLine) => line.id || line.purchaseOrderItemCode || line.purchaseInvoiceItemCode;

/** These are its purchases. */
const unitedStates: TaxRegime = {
  ...oneRate,
  productLine: (line, terms) => oneRate.productLine(isStored(line) ? withRateOfItsAmounts(line) : line, terms),
  // Only the purchase price goes in, with no rate, so the product is priced without tax.
  product: (product) => priced(product, calculateTaxNormal({ unitPrice: product.purchasePrice })),
};

/**
 * The type demands an entry for every code, so a new country doesn't compile until it has a
 * regime. The empty code is for when there is no country.
 */
export const taxRegimes: Record<TaxComplianceCode | '', TaxRegime> = {
  '': standard,
  ph: standard,
  in: india,
  us: unitedStates,
  my: malaysia,
  ae: emirates,
  id: taxGroups,
  ca: taxGroups,
  au: taxGroups,
  nz: taxGroups,
  uk: taxGroups,
  sg: taxGroups,
};

/**
 * Compares by identity: a country given a spread copy of `taxGroups` would drop out of this list.
 */
export const countriesWithTaxGroups = Object.keys(taxRegimes).filter((country) => taxRegimes[country as TaxComplianceCode] === taxGroups);
