import { untouched } from '@/component/TaxForm/taxValues';
import { hasTaxComponent } from '@/core/format/countryFeatures';
import type { OrganisationRecord } from '../data/OrganisationRecord';
import { getUpdateRequest, type OrganisationRequest } from '../data/organisationRequest';
import { taxLayouts } from '../tax/taxLayouts';
import { getDetails } from './formState';

/** What an update of the organisation would carry if the user had changed nothing. None without a country, which the form asks for. */
export function unchangedRequest(stored: OrganisationRecord): OrganisationRequest | undefined {
  const { chosenCountry: country, chosenDateFormat: dateFormat, ...tenant } = getDetails(stored);
  if (!country) return undefined;
  const layout = hasTaxComponent(country.code) && country.code in taxLayouts ? taxLayouts[country.code as keyof typeof taxLayouts] : undefined;
  return getUpdateRequest({ tenant, country, dateFormat, taxResult: layout && untouched(layout, stored), stored });
}
