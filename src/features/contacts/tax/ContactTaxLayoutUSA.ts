/*
 * Lays out the tax details of the United States: an optional tax number, and an exemption whose
 * reason is picked on a screen of its own. The exemption switch unlocks the reason, makes it
 * required and, when turned off, removes it.
 */
import { strings } from '@/core/localisation/strings';
import type { ExemptionReason } from '../data/TaxExemptionReasonAPIClient';
import { alertOf, contactLayout } from './contactLayout';

export const ContactTaxLayoutUSA = contactLayout({
  title: 'tax_details',
  read: ({ taxExempted }) => ({ taxExempted: !!taxExempted }),
  fields: [
    {
      key: 'taxNumber',
      kind: 'text',
      label: 'tax_number',
      keyboard: 'numeric',
      // As it stands on letters and forms: 13-4567890.
      derive: ({ taxNumber }) => ({ taxNumber: taxNumber?.replace(/^(\d\d)-(\d{7})$/, '$1$2') }),
      // An empty number passes. The hyphen of 13-4567890 is already gone by then, which leaves the
      // nine digits that are asked for.
      check: ({ taxNumber }) => !!taxNumber && String(taxNumber).length !== 9 && alertOf('tax_number_invalid'),
    },
    {
      key: 'taxExempted',
      kind: 'switch',
      label: 'is_tax_exemption_title',
      // Without this, a contact that is no longer exempt would keep its old reason behind a locked
      // row.
      derive: ({ taxExempted }) => (taxExempted ? {} : { taxExemptionReason: undefined }),
    },
    {
      key: 'taxExemptionReason',
      kind: 'picker',
      label: 'tax_exemption_reason_title',
      placeholder: 'select_tax_exemption_reason',
      // The row stays visible but can't be opened until the exemption is on.
      lockedWhen: ({ taxExempted }) => !taxExempted,
      open: ({ navigation, values, change }) =>
        navigation.push('TaxExemptionSelectionScreen', {
          title: strings('tax_exemption_reason_title'),
          chosen: values.taxExemptionReason,
          stateCallback: ({ reason }: ExemptionReason) => change({ taxExemptionReason: reason }),
        }),
      check: ({ taxExempted, taxExemptionReason }) => !!taxExempted && !taxExemptionReason && alertOf('tax_exemption_not_selected'),
    },
  ],
});
