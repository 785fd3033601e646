import type { TaxComplianceCode } from './AppConstants';

/** What the tax rules of a country ask for or allow. A further country has to answer every question. */
interface TaxRules {
  /** Which organisations there follow them: those that have chosen to, with `registered` also those that have a GSTIN. */
  for: 'all' | 'willing' | 'registered';
  /** A contact's tax can't be told without its addresses. */
  needsAddresses: boolean;
  /** A product has one tax for sales and purchases. */
  oneTax: boolean;
  /** A product can be marked as exempt. */
  exempts: boolean;
  /** Users make taxes of their own. */
  ownTaxes: boolean;
  /** A line of an account can be taxed. */
  taxesAccounts: boolean;
  withholding: boolean;
  /** The paths of requests name the country where their records depend on it. */
  inPath: boolean;
}

/** By the tax compliance code. Organisations without one have the row ''. */
export const taxCountries: Record<TaxComplianceCode | '', TaxRules> = {
  in: { for: 'registered', needsAddresses: true, oneTax: true, exempts: true, ownTaxes: true, taxesAccounts: false, withholding: false, inPath: true },
  us: { for: 'willing', needsAddresses: true, oneTax: false, exempts: true, ownTaxes: false, taxesAccounts: false, withholding: false, inPath: false },
  ae: { for: 'willing', needsAddresses: true, oneTax: false, exempts: false, ownTaxes: true, taxesAccounts: false, withholding: false, inPath: true },
  my: { for: 'willing', needsAddresses: false, oneTax: true, exempts: true, ownTaxes: true, taxesAccounts: false, withholding: false, inPath: true },
  id: { for: 'willing', needsAddresses: false, oneTax: false, exempts: false, ownTaxes: false, taxesAccounts: false, withholding: true, inPath: true },
  ph: { for: 'willing', needsAddresses: false, oneTax: false, exempts: false, ownTaxes: true, taxesAccounts: true, withholding: true, inPath: true },
  sg: { for: 'all', needsAddresses: false, oneTax: false, exempts: false, ownTaxes: false, taxesAccounts: false, withholding: false, inPath: false },
  ca: { for: 'willing', needsAddresses: false, oneTax: false, exempts: false, ownTaxes: false, taxesAccounts: true, withholding: false, inPath: true },
  au: { for: 'willing', needsAddresses: false, oneTax: false, exempts: false, ownTaxes: false, taxesAccounts: true, withholding: false, inPath: true },
  nz: { for: 'willing', needsAddresses: false, oneTax: false, exempts: false, ownTaxes: false, taxesAccounts: true, withholding: false, inPath: true },
  uk: { for: 'willing', needsAddresses: false, oneTax: false, exempts: false, ownTaxes: false, taxesAccounts: true, withholding: false, inPath: true },
  '': { for: 'willing', needsAddresses: true, oneTax: false, exempts: false, ownTaxes: true, taxesAccounts: false, withholding: false, inPath: false },
};

interface ContactTaxFields {
  SALES: 'canadianDefaultSalesTaxRate' | 'ukDefaultSalesTaxRate';
  PURCHASE: 'canadianDefaultPurchaseTaxRate' | 'ukDefaultPurchaseTaxRate';
  always: boolean;
}

/** How documents are taxed. */
interface DocumentTaxes {
  /** Taxes go by the two states: IGST between them, CGST and SGST within one, each with a cess. Products have an HSN or SAC code. */
  splitByState: boolean;
  /** TDS is deducted from vendors, TCS collected from customers. */
  tdsAndTcs: boolean;
  /** A service works out the tax of sales from both addresses. It comes on top of the prices, and stored lines don't hold its rate. */
  byService: boolean;
  /** Only products that are marked as taxed are. */
  onlyMarked: boolean;
  /** A new rate is another tax, so a document takes those of its date. */
  byDate: boolean;
  /** The contact's own tax takes the place of the products', `always` also where it has none. */
  ofContact: ContactTaxFields | undefined;
  /** Products can bear an excise: a percentage or, with `flat`, also an amount. */
  excise: { flat: boolean; inTotals: boolean } | undefined;
  /** Invoices and bills name their tax invoice. */
  invoiceNumber: boolean;
}

const usual: DocumentTaxes = {
  splitByState: false,
  tdsAndTcs: false,
  byService: false,
  onlyMarked: false,
  byDate: false,
  ofContact: undefined,
  excise: undefined,
  invoiceNumber: false,
};

const documentTaxes: Record<TaxComplianceCode | '', DocumentTaxes> = {
  in: { ...usual, splitByState: true, tdsAndTcs: true },
  us: { ...usual, byService: true },
  ae: { ...usual, excise: { flat: false, inTotals: true } },
  my: { ...usual, onlyMarked: true },
  id: { ...usual, excise: { flat: true, inTotals: false }, invoiceNumber: true },
  ph: usual,
  sg: { ...usual, byDate: true },
  ca: { ...usual, ofContact: { SALES: 'canadianDefaultSalesTaxRate', PURCHASE: 'canadianDefaultPurchaseTaxRate', always: true } },
  au: usual,
  nz: usual,
  uk: { ...usual, ofContact: { SALES: 'ukDefaultSalesTaxRate', PURCHASE: 'ukDefaultPurchaseTaxRate', always: false } },
  '': usual,
};

/** By the tax compliance code, the residency, or the country that an organisation lies in. */
export const taxesIn = (country = ''): DocumentTaxes => (documentTaxes as Record<string, DocumentTaxes | undefined>)[country.toLowerCase()] ?? usual;

/** What the app offers an organisation by the country that it lies in, whether it follows the tax rules there or not. */
interface Offers {
  hiring: boolean;
  shifts: boolean;
  payroll: boolean;
  /** Its addresses have to be known: always, or if it is registered for the tax. */
  addresses: 'needed' | 'ifRegistered' | 'optional';
  /** Amounts are shortened in lakhs and crores, or printed as 1.250.000,00. */
  amounts: 'crores' | 'commas' | 'usual';
  /** An address picks its state from the server's list instead of having it typed. */
  stateList: boolean;
  /** The paths of requests about organisations, or about a bookkeeper's clients, name the country. */
  inPath: boolean;
  inClientPath: boolean;
}

const offers: Record<Uppercase<TaxComplianceCode>, Offers> = {
  IN: { hiring: true, shifts: false, payroll: true, addresses: 'ifRegistered', amounts: 'crores', stateList: true, inPath: true, inClientPath: true },
  US: { hiring: true, shifts: true, payroll: true, addresses: 'needed', amounts: 'usual', stateList: true, inPath: false, inClientPath: false },
  AE: { hiring: false, shifts: false, payroll: false, addresses: 'optional', amounts: 'usual', stateList: true, inPath: true, inClientPath: true },
  MY: { hiring: false, shifts: false, payroll: true, addresses: 'optional', amounts: 'usual', stateList: false, inPath: true, inClientPath: true },
  ID: { hiring: false, shifts: false, payroll: true, addresses: 'optional', amounts: 'commas', stateList: false, inPath: true, inClientPath: true },
  PH: { hiring: false, shifts: false, payroll: false, addresses: 'optional', amounts: 'usual', stateList: false, inPath: true, inClientPath: true },
  SG: { hiring: false, shifts: false, payroll: true, addresses: 'optional', amounts: 'usual', stateList: false, inPath: false, inClientPath: false },
  CA: { hiring: false, shifts: false, payroll: true, addresses: 'optional', amounts: 'usual', stateList: false, inPath: true, inClientPath: false },
  AU: { hiring: false, shifts: false, payroll: true, addresses: 'optional', amounts: 'usual', stateList: false, inPath: true, inClientPath: false },
  NZ: { hiring: false, shifts: false, payroll: false, addresses: 'optional', amounts: 'usual', stateList: false, inPath: true, inClientPath: false },
  UK: { hiring: false, shifts: false, payroll: false, addresses: 'optional', amounts: 'usual', stateList: false, inPath: false, inClientPath: false },
};

const elsewhere: Offers = {
  hiring: false,
  shifts: false,
  payroll: false,
  addresses: 'optional',
  amounts: 'usual',
  stateList: false,
  inPath: false,
  inClientPath: false,
};

/** An organisation can lie in any country. */
export const offersIn = (country?: string | null): Offers => (offers as Record<string, Offers | undefined>)[country ?? ''] ?? elsewhere;
