/*
 * Describes the Indonesian tax number and the excise settings, whose switch, visibility rule and
 * confirmation come from `excise`.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import type { TaxRegistration } from '../data/TaxRegistration';
import { confirmExcise, exciseSwitch, hasExciseAccount } from './excise';

export const TaxLayoutIndonesia: TaxLayout<TaxRegistration> = {
  title: 'tax_details',
  start: { npwpNo: '', exciseApplicable: false },
  fields: [
    {
      key: 'npwpNo',
      kind: 'text',
      label: 'npwp_no',
      icon: 'tag',
      max: 15,
      keyboard: 'numeric',
      // An empty number is accepted; one that has been started must have exactly 15 characters, so
      // 14 give the error.
      check: ({ npwpNo }) => !!npwpNo && npwpNo.length !== 15 && strings('npwp_no_error_message'),
    },
    exciseSwitch,
    {
      key: 'exciseAccount',
      kind: 'account',
      label: 'select_excise_type',
      optionsTitle: 'select_option',
      when: hasExciseAccount,
      check: ({ exciseAccount }) => !exciseAccount && strings('please_select'),
    },
  ],
  // The excise switch is hidden for an organisation that is not set up and is then missing from
  // `shown`. Adding it from the values still sends the flag, for example false for a new
  // organisation.
  result: (shown, { exciseApplicable }) => ({ ...shown, exciseApplicable }),
  confirm: confirmExcise,
};
