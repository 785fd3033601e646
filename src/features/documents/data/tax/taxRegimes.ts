import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import type { DocumentLine } from '../DocumentLine';
import type { LineProduct } from '../embeddedRecords';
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
  productLine: (line, terms) => oneRate.productLine(line.exemptedMalaysia ? line : { ...line, taxRate: undefined }, terms),
  product(given, terms) {
    const product = given.exemptedMalaysia ? given : { ...given, salesTaxRate: undefined, purchaseTaxRate: undefined };
    return priced(product, calculateTaxMY(priceInput(product, terms)));
  },
};

function exciseOf({ exciseApplicable, exciseRate, exciseType }: DocumentLine | LineProduct, isSell: boolean) {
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
  accountLine: (line, inclusive) => calculated(line, calculateTaxCA, { ...accountInput(line, inclusive), taxRate: line.tax ? line.tax.percent : line.taxRate }),
  product(product, terms) {
    const side = terms.isSell ? 'sales' : 'purchase';
    const { percent, code, name } = product.tax ?? {};
    Object.assign(product, { [`${side}TaxRate`]: percent ?? undefined, [`${side}TaxCode`]: code ?? undefined, [`${side}TaxName`]: name ?? undefined });
    return priced(product, calculateTaxCA({ ...priceInput(product, terms), taxInfo: product.tax }));
  },
};

/** American lines are saved without a tax code, so a stored purchase comes back without its rate: its amounts tell it. */
function withStoredRate(line: DocumentLine): DocumentLine {
  const { taxAmount = 0, totalAmount = 0 } = line;
  const isStored = line.id || line.purchaseOrderItemCode || line.purchaseInvoiceItemCode;
  return isStored && line.taxRate == null && taxAmount > 0 && totalAmount > taxAmount
    ? { ...line, taxRate: (taxAmount / (totalAmount - taxAmount)) * 100 }
    : line;
}

/** These are its purchases. */
const unitedStates: TaxRegime = {
  ...oneRate,
  productLine: (line, terms) => oneRate.productLine(withStoredRate(line), terms),
  product: (product) => priced(product, calculateTaxNormal({ unitPrice: product.purchasePrice })),
  salesByTaxService: true,
};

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

export const countriesWithTaxGroups = Object.keys(taxRegimes).filter((country) => taxRegimes[country as TaxComplianceCode] === taxGroups);
