import { type Country, getCountryInfo } from '@/core/constants/countries';
import { offersIn } from '@/core/constants/countryRules';
import { DateFormatList } from '@/core/constants/dateFormats';
import { billingAndShippingInfoPresent } from '@/core/format/address';
import { fromDatePickerFormat, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { TokenManager } from '@/core/session/TokenManager';
import type { Picture } from '@/platform/pictures';
import type { OrganisationRecord } from '../data/OrganisationRecord';
import type { TaxRegistration } from '../data/TaxRegistration';
import type { State } from '../data/USTaxApiClient';
import { type ChoiceName, getUsualNumberFormat } from './choices';

/** The day pickers of the form, by the field that they fill. */
export type DayField = 'financialStartDate' | 'bookBeginningStartDate';

/** The organisation's own fields, and what is chosen beside them. */
export type OrganisationValues = OrganisationRecord & {
  chosenCountry?: Country;
  chosenDateFormat?: string;
  /** Currencies to work in, once they have been chosen. */
  multiCurrencyItemSelected?: string[];
  /** Picked, and not uploaded yet. */
  localImage?: Picture;
};

/** What the screen knows besides the values. */
export interface FormState {
  states?: State[];
  isAddressChanged: boolean;
  /** The organisation as it is stored, or a new one: before that nothing can be changed. */
  arrived: boolean;
  /** The days of its books are settled. */
  hasBooks?: boolean;
  openChoice?: ChoiceName;
  openPicker?: DayField;
  showPasswordPopup: boolean;
}

/** An organisation that is loaded starts with what the session holds of it. */
export function getInitialValues(tenantId?: number): OrganisationValues {
  if (!tenantId) return { decimalScale: 2, multicurrencyEnabled: false, chosenDateFormat: DateFormatList.DD_MM_YYYY };
  const selected = TokenManager.shared().getSelectedTenant();
  return getDetails(selected?.id === tenantId ? selected : { id: tenantId });
}

export function getDetails(stored: OrganisationRecord): OrganisationValues {
  const { country, dateFormat } = stored;
  // Without a country nobody has chosen how numbers are written.
  return { ...stored, ...(!country && { numberFormat: undefined }), chosenCountry: getCountryInfo(country ?? ''), chosenDateFormat: dateFormat ?? undefined };
}

/** An organisation that gets its first country writes its numbers as is usual there, unless the user has chosen another way. */
export function withCountry({ numberFormat, country: stored, chosenCountry: before }: OrganisationValues, chosenCountry: Country): OrganisationValues {
  const isUsual = !numberFormat || (!stored && !!before && numberFormat === getUsualNumberFormat(before.code));
  return { chosenCountry, ...(isUsual && { numberFormat: getUsualNumberFormat(chosenCountry.code) }) };
}

/** Sales tax, and GST in India, go by where goods come from and go to. */
export function lacksAddresses(values: OrganisationValues, { gstRegistered }: TaxRegistration): boolean {
  const { addresses } = offersIn(values.chosenCountry?.code);
  const needed = addresses === 'needed' || (addresses === 'ifRegistered' && gstRegistered !== false);
  return needed && !billingAndShippingInfoPresent(values);
}

/** The books start within a financial year. Those that no longer do have to be given a day anew. */
export function getFinancialStart({ bookBeginningStartDate: books }: OrganisationRecord, start: Date, end: Date): OrganisationRecord {
  const financialStartDate = getDateInYYYYMMDDFormat(start);
  const isWithin = !books || (books >= financialStartDate && books <= getDateInYYYYMMDDFormat(end));
  return isWithin ? { financialStartDate } : { financialStartDate, bookBeginningStartDate: undefined };
}

/** The days of books that are kept already stay. An organisation that came with its owner's shop is set up without any, and gets them here. */
export const hasBooks = ({ financialStartDate, bookBeginningStartDate }: OrganisationRecord) =>
  !!financialStartDate && !!bookBeginningStartDate && !!TokenManager.shared().isOrgSetupCompleted();

export const getDay = (text?: string | null) => (text ? fromDatePickerFormat(text) : undefined);
