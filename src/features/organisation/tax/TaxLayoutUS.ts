/*
 * Describes the tax number of a US organisation and the states in which it collects taxes. The
 * switch is not stored: it is worked out from the states on reading and decides on sending whether
 * they are kept.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import type { TaxRegistration } from '../data/TaxRegistration';

export const TaxLayoutUS: TaxLayout<TaxRegistration> = {
  title: 'tax_details',
  start: { gstNo: '' },
  fields: [
    {
      key: 'gstNo',
      kind: 'text',
      label: 'ein',
      max: 9,
      // Checked only while taxes are collected, and by length alone: '12-345678' has nine
      // characters and passes.
      check: ({ gstNo, collectsTaxes }) => collectsTaxes && gstNo?.length !== 9 && strings('please_enter_valid_tax_id'),
    },
    { key: 'collectsTaxes', kind: 'switch', label: 'do_you_collect_taxes' },
    {
      key: 'nexus',
      kind: 'states',
      label: 'select_states_where_you_can_collect_tax',
      when: ({ collectsTaxes }) => !!collectsTaxes,
      check: ({ nexus }) => !nexus && strings('please_select'),
    },
  ],
  // Stored 'CA,NY' turns the switch on; null becomes an empty string and leaves it off.
  read({ nexusStates }) {
    const nexus = String(nexusStates ?? '');
    return { nexus, collectsTaxes: nexus !== '' };
  },
  result: (_, { gstNo, nexus, collectsTaxes }) => ({ gstNo, nexus: collectsTaxes ? nexus : '' }),
};
