import type { Country } from '@/core/constants/countries';
import { DateFormatList } from '@/core/constants/dateFormats';
import { getPreferredAddress, withCountryName } from '@/core/format/address';
import { type DateValue, toServerFormat } from '@/core/format/dates';
import type { Address } from '@/core/session/records';
import type { OrganisationRecord } from './OrganisationRecord';
import type { TaxRegistration } from './TaxRegistration';

/** What the organisation form has gathered. */
export interface OrganisationEntries {
  tenant: OrganisationRecord;
  country: Country;
  dateFormat?: string;
  taxResult?: TaxRegistration;
  currencyCodes?: string[];
  /** The record as the server has it: lists that it holds and the form has emptied must be emptied there too. */
  stored?: OrganisationRecord;
}

export type OrganisationRequest = Record<string, unknown> & { id?: number; country?: string; countryLookupCode?: string };

/** Creates an organisation, or sets up one that exists by name only. It holds one address of each kind and the usual date format. */
export function getCreateRequest(entries: OrganisationEntries): OrganisationRequest {
  const { tenant, country, taxResult } = entries;
  const request = {
    ...getCommonFields(entries),
    tenantName: tenant.name,
    countryLookupCode: country.code,
    currencyLookUpCode: country.currencyCode,
    timezoneLookUpCode: country.timezone,
    dateFormatLookUpCode: DateFormatList.DD_MM_YYYY,
    billingAddress: getPreferredAddress(getAddresses(tenant.billingAddresses, country)),
    shippingAddress: getPreferredAddress(getAddresses(tenant.shippingAddresses, country)),
  };
  return { ...present(request), ...taxResult };
}

export function getUpdateRequest(entries: OrganisationEntries): OrganisationRequest {
  const { tenant, country, dateFormat, taxResult, stored } = entries;
  // The books stay in their currency and time zone, which need not be those that are usual in the country.
  const kept = stored?.country === country.code ? stored : undefined;
  const list = (kind: 'billingAddresses' | 'shippingAddresses') => {
    const addresses = getAddresses(tenant[kind], country);
    return addresses.length || stored?.[kind]?.length ? addresses : undefined;
  };
  const request = {
    ...getCommonFields(entries),
    name: tenant.name,
    country: country.code,
    currency: kept?.currency || country.currencyCode,
    timezone: kept?.timezone || country.timezone,
    dateFormat,
    billingAddresses: list('billingAddresses'),
    shippingAddresses: list('shippingAddresses'),
  };
  return { ...present(request), ...taxResult, ...(taxResult?.nexus !== undefined && { nexusStates: taxResult.nexus }) };
}

/** Whether the request that creates an organisation leaves out something that was entered. */
export function getLeftOut({ tenant, dateFormat, stored }: OrganisationEntries) {
  const kinds = ['billingAddresses', 'shippingAddresses'] as const;
  return {
    addresses: kinds.some((kind) => (tenant[kind]?.length ? tenant[kind].length > 1 : !!stored?.[kind]?.length)),
    dateFormat: !!dateFormat && dateFormat !== DateFormatList.DD_MM_YYYY,
  };
}

function getCommonFields({ tenant, currencyCodes = [] }: OrganisationEntries) {
  const { id, financialStartDate, bookBeginningStartDate, decimalScale, numberFormat, logoUrl, multicurrencyEnabled } = tenant;
  return {
    id,
    financialStartDate: getDay(financialStartDate),
    bookBeginningStartDate: getDay(bookBeginningStartDate),
    decimalScale,
    numberFormat,
    multicurrencyEnabled,
    multicurrency: multicurrencyEnabled,
    currencyCodesToActivate: multicurrencyEnabled && currencyCodes.length > 1 ? currencyCodes : undefined,
    logoUrl,
  };
}

const getDay = (date?: DateValue | null) => (date ? toServerFormat(date) : undefined);

const getAddresses = (addresses: Address[] | null | undefined, country: Country) => (addresses ?? []).map((address) => withCountryName(address, country.name));

function present(fields: object): OrganisationRequest {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined && value !== null));
}
