import type { TaxComplianceCode } from './AppConstants';

/** What the tax rules of a country ask for or allow. A further country has to answer every question. */
interface TaxRules {
  /** A contact's tax can't be told without its addresses. */
  needsAddresses: boolean;
  /** A product has one tax for sales and purchases. */
  oneTax: boolean;
  /** A product can be marked as exempt. */
  exempts: boolean;
  /** Products can bear an excise. */
  excise: boolean;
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
  in: { needsAddresses: true, oneTax: true, exempts: true, excise: false, ownTaxes: true, taxesAccounts: false, withholding: false, inPath: true },
  us: { needsAddresses: true, oneTax: false, exempts: true, excise: false, ownTaxes: false, taxesAccounts: false, withholding: false, inPath: false },
  ae: { needsAddresses: true, oneTax: false, exempts: false, excise: true, ownTaxes: true, taxesAccounts: false, withholding: false, inPath: true },
  my: { needsAddresses: false, oneTax: true, exempts: true, excise: false, ownTaxes: true, taxesAccounts: false, withholding: false, inPath: true },
  id: { needsAddresses: false, oneTax: false, exempts: false, excise: true, ownTaxes: false, taxesAccounts: false, withholding: true, inPath: true },
  ph: { needsAddresses: false, oneTax: false, exempts: false, excise: false, ownTaxes: true, taxesAccounts: true, withholding: true, inPath: true },
  sg: { needsAddresses: false, oneTax: false, exempts: false, excise: false, ownTaxes: false, taxesAccounts: false, withholding: false, inPath: false },
  ca: { needsAddresses: false, oneTax: false, exempts: false, excise: false, ownTaxes: false, taxesAccounts: true, withholding: false, inPath: true },
  au: { needsAddresses: false, oneTax: false, exempts: false, excise: false, ownTaxes: false, taxesAccounts: true, withholding: false, inPath: true },
  nz: { needsAddresses: false, oneTax: false, exempts: false, excise: false, ownTaxes: false, taxesAccounts: true, withholding: false, inPath: true },
  uk: { needsAddresses: false, oneTax: false, exempts: false, excise: false, ownTaxes: false, taxesAccounts: true, withholding: false, inPath: true },
  '': { needsAddresses: true, oneTax: false, exempts: false, excise: false, ownTaxes: true, taxesAccounts: false, withholding: false, inPath: false },
};

/** What the app offers an organisation by the country that it lies in, whether it follows the tax rules there or not. */
interface Offers {
  /** The organisation's form has a section for the tax registration. */
  taxForm: boolean;
  hiring: boolean;
  shifts: boolean;
  payroll: boolean;
  /** An address picks its state from the server's list instead of having it typed. */
  stateList: boolean;
  /** The paths of requests about organisations, or about a bookkeeper's clients, name the country. */
  inPath: boolean;
  inClientPath: boolean;
}

const offers: Record<Uppercase<TaxComplianceCode>, Offers> = {
  IN: { taxForm: true, hiring: true, shifts: false, payroll: true, stateList: true, inPath: true, inClientPath: true },
  US: { taxForm: true, hiring: true, shifts: true, payroll: true, stateList: true, inPath: false, inClientPath: false },
  AE: { taxForm: true, hiring: false, shifts: false, payroll: false, stateList: true, inPath: true, inClientPath: true },
  MY: { taxForm: true, hiring: false, shifts: false, payroll: true, stateList: false, inPath: true, inClientPath: true },
  ID: { taxForm: true, hiring: false, shifts: false, payroll: true, stateList: false, inPath: true, inClientPath: true },
  PH: { taxForm: true, hiring: false, shifts: false, payroll: false, stateList: false, inPath: true, inClientPath: true },
  SG: { taxForm: true, hiring: false, shifts: false, payroll: true, stateList: false, inPath: false, inClientPath: false },
  CA: { taxForm: true, hiring: false, shifts: false, payroll: true, stateList: false, inPath: true, inClientPath: false },
  AU: { taxForm: true, hiring: false, shifts: false, payroll: true, stateList: false, inPath: true, inClientPath: false },
  NZ: { taxForm: true, hiring: false, shifts: false, payroll: false, stateList: false, inPath: true, inClientPath: false },
  UK: { taxForm: true, hiring: false, shifts: false, payroll: false, stateList: false, inPath: false, inClientPath: false },
};

const elsewhere: Offers = {
  taxForm: false,
  hiring: false,
  shifts: false,
  payroll: false,
  stateList: false,
  inPath: false,
  inClientPath: false,
};

/** An organisation can lie in any country. */
export const offersIn = (country?: string | null): Offers => (offers as Record<string, Offers | undefined>)[country ?? ''] ?? elsewhere;
