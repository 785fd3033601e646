/*
 * Lays out Singapore's tax details: the UEN, a tax number, a Peppol ID for tenants that opted in,
 * and two more fields for government contacts. Typing the UEN rebuilds the Peppol ID from it, and
 * turning the government switch either way empties the business unit and the attention line. The
 * checks answer plain strings instead of alerts, so several faults can be marked in the form
 * together.
 */
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { peppolPrefix } from '@/features/organisation/data/TaxRegistration';
import type { BusinessUnit, ContactTax } from '../data/Contact';
import { contactLayout } from './contactLayout';

/**
 * Without a selected tenant this is false, which hides the Peppol ID and the government switch.
 */
const peppolOptIn = () => !!TokenManager.shared().getSelectedTenant()?.peppolOptIn;
const isGovernment = ({ singaporeGovt }: ContactTax) => !!singaporeGovt;
const isRequired = (label: 'business_unit' | 'attention_to') => strings('required', { field: strings(label) });

export const ContactTaxLayoutSingapore = contactLayout({
  fields: [
    { key: 'uen', kind: 'text', label: 'uen_no', derive: ({ uen }) => ({ peppolId: peppolPrefix + uen }) },
    { key: 'taxNumber', kind: 'text', label: 'tax_number' },
    {
      key: 'peppolId',
      kind: 'text',
      label: 'peppol_id',
      when: peppolOptIn,
      check({ peppolId, uen }) {
        // The Peppol ID is optional, so an empty one passes.
        if (!peppolId) return undefined;
        // With a UEN of A1, an ID that ends in B2 is refused here. Without a UEN any ending
        // passes, as each text ends with '', and the prefix alone is checked.
        if (!peppolId.endsWith(uen ?? '')) return strings('peppolId_error_sg_valid');
        return !peppolId.startsWith(peppolPrefix) && strings('peppolId_error_sg_start_with');
      },
    },
    { key: 'singaporeGovt', kind: 'switch', label: 'contact_of_singapore_govt', when: peppolOptIn, derive: () => ({ businessUnit: '', attentionTo: '' }) },
    {
      key: 'businessUnit',
      kind: 'picker',
      label: 'business_unit',
      when: isGovernment,
      open: ({ navigation, change }) =>
        navigation.push('SearchItemScreen', {
          type: AppModules.ContactBusinessUnit,
          searchPlaceHolder: strings('search_business_unit'),
          localFilterOnly: false,
          useSectionList: false,
          displayAddOption: false,
          // The contact keeps the unit's name and nothing else of the chosen entry.
          callback: ({ businessUnitName }: BusinessUnit) => change({ businessUnit: businessUnitName }),
        }),
      check: ({ businessUnit }) => !businessUnit && isRequired('business_unit'),
    },
    {
      key: 'attentionTo',
      kind: 'text',
      label: 'attention_to',
      when: isGovernment,
      check: ({ attentionTo }) => !attentionTo && isRequired('attention_to'),
    },
  ],
});
