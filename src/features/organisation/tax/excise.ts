/*
 * Holds the excise rules that the layouts of Indonesia and the Emirates share, together with the
 * tests of whether an organisation exists and is set up. The set-up state comes from the session
 * in `TokenManager`, not from the record, so the same organisation can give different answers over
 * time.
 */
import type { Stored, TaxField } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { alert } from '@/platform/alert';
import type { TaxRegistration } from '../data/TaxRegistration';

type Organisation = Stored<TaxRegistration>;

export const exists = ({ id }: Organisation) => !!id;

/** Accounts can only be chosen once the organisation has its books. */
export const isSetUp = (organisation: Organisation) => exists(organisation) && !!TokenManager.shared().isOrgSetupCompleted();

export const exciseSwitch: TaxField<TaxRegistration> = {
  key: 'exciseApplicable',
  kind: 'switch',
  label: 'activate_excise',
  when: (_, organisation) => isSetUp(organisation),
};

/**
 * Needs an existing organisation but not a finished set-up, unlike the switch itself.
 */
export const hasExciseAccount: TaxField<TaxRegistration>['when'] = ({ exciseApplicable }, organisation) => exists(organisation) && !!exciseApplicable;

/** Asks before a save that changes whether excise applies. */
export async function confirmExcise({ exciseApplicable }: TaxRegistration, organisation: Organisation): Promise<boolean> {
  // Both flags are made boolean first, so a stored null or undefined against false is no change
  // and doesn't prompt.
  if (!isSetUp(organisation) || !!exciseApplicable === !!organisation.exciseApplicable) return true;
  // The save waits for a button: no resolves to false, yes to true.
  return new Promise((answer) =>
    alert(strings('confirm'), strings('excise_settings_disclaimer'), [
      { text: strings('no'), style: 'cancel', onPress: () => answer(false) },
      { text: strings('yes'), onPress: () => answer(true) },
    ]),
  );
}
