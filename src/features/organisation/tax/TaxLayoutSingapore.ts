/*
 * Describes the Singapore tax numbers and the opt-in to electronic invoices, which reveals the
 * Peppol ID and the vendor ID. The Peppol ID is built from the UEN but can be edited, so its check
 * compares the two again.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import { peppolPrefix, type TaxRegistration } from '../data/TaxRegistration';

const hasOptedIn = ({ peppolOptIn }: TaxRegistration) => peppolOptIn === true;

export const TaxLayoutSingapore: TaxLayout<TaxRegistration> = {
  title: 'tax_details',
  start: { peppolOptIn: false, peppolId: '', vendorId: '' },
  fields: [
    { key: 'gstNo', kind: 'text', label: 'gst_no', max: 15 },
    {
      key: 'uenNo',
      kind: 'text',
      label: 'uen_no',
      max: 10,
      // For 'U1' this gives the prefix followed by 'U1'; without a UEN the prefix stands alone.
      derive: ({ uenNo = '' }) => ({ peppolId: peppolPrefix + uenNo }),
      check: (values) => hasOptedIn(values) && !values.uenNo && strings('required', { field: strings('uen_no') }),
    },
    { key: 'peppolOptIn', kind: 'switch', label: 'opt_in_evoice' },
    { key: 'registrationInstruction', kind: 'link', label: 'registration_instruction' },
    {
      key: 'peppolId',
      kind: 'text',
      label: 'peppol_id',
      max: 20,
      when: hasOptedIn,
      // The first fault found is the one shown. A missing UEN passes the last test, since every
      // string ends with an empty one, and is reported at its own field instead.
      check({ peppolId, uenNo = '' }) {
        if (!peppolId) return strings('required', { field: strings('peppol_id') });
        if (!peppolId.startsWith(peppolPrefix)) return strings('peppolId_error_sg_start_with');
        return peppolId.endsWith(uenNo) ? undefined : strings('peppolId_error_sg_valid');
      },
    },
    { key: 'vendorId', kind: 'text', label: 'vendor_id', max: 10, when: hasOptedIn },
  ],
  // Sends hidden values too, so both IDs survive opting out.
  result: (_, values) => values,
};
