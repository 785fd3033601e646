import { findInPages } from '@/core/lists/findInPages';
import { mapped } from '@/core/network/result';
import { USTaxApiClient } from '@/features/organisation/data/USTaxApiClient';
import { type TaxAgency, TaxAgencyApiClient, type TaxAgencyBody } from '../data/TaxAgencyApiClient';
import { MasterDataFormPresenter, type MasterDataFormView } from './MasterDataFormPresenter';

export interface AgencyOption {
  id: string;
  title: string;
}

/** The form's values, which are also what it sends. */
export const agencyValues = (agency?: TaxAgency): TaxAgencyBody => ({
  name: agency?.name ?? '',
  code: agency?.code ?? '',
  filingFrequency: agency?.filingFrequency ?? '',
  periodStartMonth: 1,
  startDate: agency?.startDate ?? '',
  basisType: agency?.basisType ?? '',
  active: agency?.active ?? true,
});

interface AddTaxAgencyView extends MasterDataFormView {
  showStates(states: AgencyOption[]): void;
}

export class AddTaxAgencyPresenter extends MasterDataFormPresenter<AddTaxAgencyView> {
  private readonly repository = new TaxAgencyApiClient();
  private readonly usTaxApiClient = new USTaxApiClient();

  /** An agency that exists can be saved without them, a new one is chosen among them. */
  getStatesForCountry(countryCode: string, isNew: boolean) {
    this.load(
      () => this.usTaxApiClient.getStatesForCountry(countryCode),
      (states) => this.view.showStates(Array.isArray(states) ? states.map(({ code, name }) => ({ id: code, title: name })) : []),
      { key: 'states', loader: 'never', onError: 'silent', needed: isNew },
    );
  }

  saveAgency(agency: TaxAgencyBody, stored: TaxAgency | undefined, tellList?: () => void) {
    if (!stored) return this.save(() => this.repository.addTaxAgency(agency), tellList);
    const { id, name } = stored;
    const read = async () =>
      mapped(
        await findInPages(
          (page) => this.repository.getTaxAgencies(name, page),
          (other) => other.id === id,
        ),
        (newest) => newest && agencyValues(newest),
      );
    const update = (body: TaxAgencyBody) => this.repository.updateTaxAgency({ ...body, id });
    return this.saveChange({ opened: agencyValues(stored), changed: agency, read, update }, tellList);
  }
}
