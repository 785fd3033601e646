/*
 * Describes the VAT and excise settings of the United Arab Emirates. Two switches, for trade
 * outside the country and for excise, each reveal an account that must then be chosen. The result
 * is assembled from the values rather than from the visible fields, so it has the same keys for
 * new and existing organisations.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import type { TaxRegistration } from '../data/TaxRegistration';
import { confirmExcise, exciseSwitch, exists, hasExciseAccount, isSetUp } from './excise';

/**
 * Gives a title and a message instead of a plain text, or false when there is an account.
 */
const missingAccount = (account?: string) => !account && { title: strings('missing_field'), message: strings('account_undefined') };

export const TaxLayoutUAE: TaxLayout<TaxRegistration> = {
  title: 'vat_details',
  start: { vatNoUAE: '', isDesignatedZone: false, outsideContact: false, rcmAccount: '', exciseApplicable: false, exciseAccount: '' },
  fields: [
    {
      key: 'vatNoUAE',
      kind: 'text',
      label: 'vat_no',
      max: 15,
      // An empty number passes unless excise is on and has an account. Any number that is entered
      // needs 15 characters, so 14 fail in either case.
      check({ vatNoUAE, exciseApplicable, exciseAccount }) {
        const needed = vatNoUAE || (exciseApplicable && exciseAccount);
        return needed && vatNoUAE?.length !== 15 ? strings('please_enter_valid_vat_number') : undefined;
      },
    },
    { key: 'isDesignatedZone', kind: 'switch', label: 'is_designated_zone' },
    { key: 'outsideContact', kind: 'switch', label: 'enable_trade_outside_uae', when: (_, organisation) => isSetUp(organisation) },
    {
      key: 'rcmAccount',
      kind: 'account',
      label: 'Select Account',
      // Asks only for an existing organisation, whereas the switch above also needs it to be set
      // up.
      when: ({ outsideContact }, organisation) => exists(organisation) && !!outsideContact,
      check: ({ rcmAccount }) => missingAccount(rcmAccount),
    },
    { ...exciseSwitch, heading: 'excise_details' },
    { key: 'exciseAccount', kind: 'account', label: 'Select Account', when: hasExciseAccount, check: ({ exciseAccount }) => missingAccount(exciseAccount) },
  ],
  // The account of a switch that is off is sent as an empty string, not left out, even if one is
  // still stored.
  result: (_, { vatNoUAE, isDesignatedZone, outsideContact, rcmAccount, exciseApplicable, exciseAccount }) => ({
    vatNoUAE,
    isDesignatedZone,
    outsideContact,
    rcmAccount: outsideContact ? rcmAccount : '',
    exciseApplicable,
    exciseAccount: exciseApplicable ? exciseAccount : '',
  }),
  confirm: confirmExcise,
};
