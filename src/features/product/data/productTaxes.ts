import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import { type AppModule, AppModules } from '@/core/constants/AppModules';
import { taxCountries, taxesIn } from '@/core/constants/countryRules';
import { strings } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';
import { TokenManager } from '@/core/session/TokenManager';
import type { LineTax } from '@/features/documents/data/embeddedRecords';
import type { NewTax, Tax } from '@/features/documents/data/tax/Tax';
import { ZelkTaxCategoryEnum, ZelkTaxTypeEnum } from './productEnums';

const ownCountry = () => TokenManager.shared().getTaxComplianceCode();

/** Whether a product has one tax for sales and purchases. */
export const areBothTaxesSame = (country = ownCountry()) => taxCountries[country].oneTax;

/** Whether a product can be marked as exempt. */
export const showTaxPreferenceView = (country = ownCountry()) => taxCountries[country].exempts;

export function showExciseTypeView(country = ownCountry()): boolean {
  return !!taxesIn(country).excise && !!TokenManager.shared().getSelectedTenant()?.exciseApplicable;
}

export const taxExemptionReasonData = [
  { code: 'EXEMPTED', name: 'EXEMPTED' },
  { code: 'NON_GST', name: 'NON_GST' },
];

export const taxExemptionReasonMYData = [
  { code: 'NON_SST', name: 'NON SST' },
  { code: 'UNPROCESSED_FOOD', name: 'Unprocessed Food' },
  { code: 'VEGETABLES', name: 'Vegetables' },
  { code: 'MEDICINES', name: 'Medicines' },
  { code: 'MACHINERY', name: 'Machinery' },
  { code: 'CHEMICALS', name: 'Chemicals' },
  { code: 'LIVE_ANIMALS', name: 'Live Animals' },
];

type Exemptions = { type: AppModule; reasons: { code: string; name: string }[] };

const exemptions: Record<TaxComplianceCode | '', Exemptions | undefined> = {
  in: { type: AppModules.ProductExemptionReason, reasons: taxExemptionReasonData },
  my: { type: AppModules.ProductExemptionReasonMY, reasons: taxExemptionReasonMYData },
  us: undefined,
  ae: undefined,
  id: undefined,
  ph: undefined,
  sg: undefined,
  ca: undefined,
  au: undefined,
  nz: undefined,
  uk: undefined,
  '': undefined,
};

/** The app carries these itself. */
export const getTaxExemptionReasons = (country = ownCountry()) => exemptions[country]?.reasons;

/** The item search's kind for the country's reasons. */
export const getTaxExemptionReasonType = (country = ownCountry()) => exemptions[country]?.type ?? '';

export function getTaxExemptReasonValue(reason?: string | null, country = ownCountry()): string {
  return exemptions[country]?.reasons.find(({ code }) => code === reason)?.name ?? '';
}

/** The last row of a list of taxes, which offers to make a new one. */
export interface CustomTaxRow {
  taxCode: null;
  code?: undefined;
  name: string;
}

export function prepareTaxList<Row = Tax>(taxes: Row[], country = ownCountry()): (Row | CustomTaxRow)[] {
  return taxCountries[country].ownTaxes ? [...taxes, { taxCode: null, name: strings('custom_tax') }] : taxes;
}

/** A tax of the user's own, as `createTax` takes it. */
export function getTaxRequestData(isSales: boolean, isBoth: boolean, name: string, percent: number): NewTax {
  const side = isSales ? ZelkTaxTypeEnum.SALES : ZelkTaxTypeEnum.PURCHASE;
  const type = isBoth ? ZelkTaxTypeEnum.BOTH : side;
  return { name, description: name, taxCode: name, percent, type, category: ZelkTaxCategoryEnum.CUSTOM, deleted: false, status: 'active' };
}

/** Whether the contact's tax takes the place of the products' own. */
export function contactTaxApplies(tax?: LineTax | null): boolean {
  const { ofContact } = ownTaxes();
  return !!ofContact && (ofContact.always || !!tax?.code);
}

/** Puts the contact's tax on the product where that applies. Changes the product it is given. */
export function getComplianceProductDetails<Product extends object>(product: Product, tax?: LineTax | null): Product {
  return contactTaxApplies(tax) ? Object.assign(product, { salesTaxCode: null, purchaseTaxCode: null, tax }) : product;
}
