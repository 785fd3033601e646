import { type Country, getCountryInfo } from '@/core/constants/countries';
import { DateFormatList } from '@/core/constants/dateFormats';
import { billingAndShippingInfoPresent } from '@/core/format/address';
import { fromDatePickerFormat, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import type { TextKey } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import type { Picture } from '@/platform/pictures';
import type { OrganisationRecord } from '../data/OrganisationRecord';
import type { TaxRegistration } from '../data/TaxRegistration';
import type { State } from '../data/USTaxApiClient';
import { type ChoiceName, getUsualNumberFormat } from './choices';

/** The day pickers of the form, by the field that they fill. */
export type DayField = 'financialStartDate' | 'bookBeginningStartDate';

/** Why the organisation can't be saved as it is, and where the form says so. */
export interface Fault {
  field: 'name' | 'country' | DayField | 'billingAddresses';
  text: TextKey;
}

export interface FormState {
  zelkTenant: OrganisationRecord;
  country?: Country;
  dateFormat?: string;
  states?: State[];
  /** Currencies to work in, once they have been chosen. */
  multiCurrencyItemSelected?: string[];
  /** Picked, and not uploaded yet. */
  localImage?: Picture;
  isAddressChanged: boolean;

  /** The organisation as it is stored, or a new one: before that nothing can be changed. */
  arrived: boolean;
  waiting?: 'details' | 'change';
  /** Loads the details again that could not be loaded. */
  retry?: () => void;
  fault?: Fault;
  openChoice?: ChoiceName;
  openPicker?: DayField;
  showPasswordPopup: boolean;
}

/** An organisation that is loaded starts with what the session holds of it. */
export function getInitialState(tenantId?: number): FormState {
  const selected = TokenManager.shared().getSelectedTenant();
  const known = (selected?.id === tenantId && selected) || { id: tenantId };
  const common = { isAddressChanged: false, showPasswordPopup: false };
  if (tenantId) return { ...common, ...getDetails(known), arrived: false, waiting: 'details' };
  return { ...common, zelkTenant: { decimalScale: 2, multicurrencyEnabled: false }, dateFormat: DateFormatList.DD_MM_YYYY, arrived: true };
}

export function getDetails(stored: OrganisationRecord) {
  const { country, dateFormat } = stored;
  // Without a country nobody has chosen how numbers are written.
  const zelkTenant = country ? stored : { ...stored, numberFormat: undefined };
  return { zelkTenant, country: getCountryInfo(country ?? ''), dateFormat: dateFormat ?? undefined };
}

/** What changes with the user's entries; whatever was wrong with them is forgotten. */
export function withEntries({ zelkTenant, fault }: FormState, entries: OrganisationRecord) {
  return { zelkTenant: { ...zelkTenant, ...entries }, fault: fault && fault.field in entries ? undefined : fault };
}

/** An organisation that gets its first country writes its numbers as is usual there, unless the user has chosen another way. */
export function withCountry({ zelkTenant, country: before, fault }: FormState, country: Country) {
  const { numberFormat } = zelkTenant;
  const isUsual = !numberFormat || (!zelkTenant.country && !!before && numberFormat === getUsualNumberFormat(before.code));
  return {
    country,
    states: undefined,
    zelkTenant: isUsual ? { ...zelkTenant, numberFormat: getUsualNumberFormat(country.code) } : zelkTenant,
    fault: fault?.field === 'country' ? undefined : fault,
  };
}

/** What is missing, the topmost first. */
export function findMissing({ zelkTenant, country }: FormState): Fault | undefined {
  if (!zelkTenant.name?.trim()) return { field: 'name', text: 'please_enter_tenant_name' };
  if (!country) return { field: 'country', text: 'please_select_country' };
  if (!zelkTenant.financialStartDate) return { field: 'financialStartDate', text: 'please_select_financial_start_date' };
  if (!zelkTenant.bookBeginningStartDate) return { field: 'bookBeginningStartDate', text: 'please_select_book_beginning_date' };
}

/** Sales tax, and GST in India, go by where goods come from and go to. */
export function lacksAddresses({ zelkTenant, country }: FormState, { gstRegistered }: TaxRegistration): boolean {
  const needed = country?.code === 'US' || (country?.code === 'IN' && gstRegistered !== false);
  return needed && !billingAndShippingInfoPresent(zelkTenant);
}

/** The books start within a financial year. Those that no longer do have to be given a day anew. */
export function getFinancialStart({ bookBeginningStartDate: books }: OrganisationRecord, start: Date, end: Date): OrganisationRecord {
  const financialStartDate = getDateInYYYYMMDDFormat(start);
  const isWithin = !books || (books >= financialStartDate && books <= getDateInYYYYMMDDFormat(end));
  return isWithin ? { financialStartDate } : { financialStartDate, bookBeginningStartDate: undefined };
}

export const getDay = (text?: string | null) => (text ? fromDatePickerFormat(text) : undefined);
