/*
 * Prepares and saves a tax agency for its form. The states are loaded into the view as options to
 * choose from, and agencyValues turns a stored agency, or none, into the complete set of values
 * the form edits and sends back. Saving relies on the base class, which also gets the optional
 * call that tells the list.
 */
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
    // An answer that isn't an array is shown as an empty list, so the view still learns that
    // loading is over. The state's code becomes the option's id, which the form later stores as
    // the agency's code.
    this.load(
      () => this.usTaxApiClient.getStatesForCountry(countryCode),
      (states) => this.view.showStates(Array.isArray(states) ? states.map(({ code, name }) => ({ id: code, title: name })) : []),
      { key: 'states', loader: 'never', onError: 'silent', needed: isNew },
    );
  }

  saveAgency(agency: TaxAgencyBody, stored: TaxAgency | undefined, tellList?: () => void) {
    // The stored agency decides between update and creation. Its id is added after the form's
    // values, since those carry none.
    const request = () => (stored ? this.repository.updateTaxAgency({ ...agency, id: stored.id }) : this.repository.addTaxAgency(agency));
    return this.save(!stored, request, tellList);
  }
}
