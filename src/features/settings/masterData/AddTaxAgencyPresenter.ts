import { USTaxApiClient } from '@/features/organisation/data/USTaxApiClient';
import { TaxAgencyApiClient, type TaxAgencyBody } from '../data/TaxAgencyApiClient';
import { MasterDataFormPresenter, type MasterDataFormView } from './MasterDataFormPresenter';

export interface AgencyOption {
  id: string;
  title: string;
}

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

  saveAgency(agency: TaxAgencyBody, id: number | undefined, tellList?: () => void) {
    return this.save(() => (id === undefined ? this.repository.addTaxAgency(agency) : this.repository.updateTaxAgency({ ...agency, id })), tellList);
  }
}
