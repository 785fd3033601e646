/*
 * Describes each switch of the settings in one table: its wording, how to read it from the
 * organisation, what to send to change it, and what to ask beforehand. The screens and the
 * presenter go through this table by the setting's id, so a new switch needs an entry here and no
 * branch elsewhere.
 */
import type { IconName } from '@/component/picture/Icon';
import { showAlertDialog } from '@/core/errors/showErrors';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { Tenant } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { SettingSwitch } from '../data/settingItems';

interface SwitchDesign {
  text: TextKey;
  icon: IconName;
  /** Once on, it can't be switched off. */
  staysOn?: boolean;
  /**
   * May give undefined when the organisation doesn't carry the setting; isSwitchedOn counts that
   * as off.
   */
  read(organisation: Tenant): boolean | undefined;
  /**
   * Holds only the changed setting, nested as in the organisation itself. Switching the account
   * filter on gives additionalSettings with ACCOUNT with showCardCashBankAccountsOnly true.
   */
  body(on: boolean): Record<string, unknown>;
  question(on: boolean): [title: TextKey, message: TextKey];
}

export const settingSwitches: Record<SettingSwitch, SwitchDesign> = {
  NEGATIVE_INVENTORY: {
    text: 'negative_inventory',
    icon: 'inventory-2',
    staysOn: true,
    read: ({ allowNegativeInventory }) => allowNegativeInventory,
    body: (allowNegativeInventory) => ({ allowNegativeInventory }),
    // Ignores the wanted value, because this setting is only ever confirmed for switching on.
    question: () => ['enable_negative_inventory', 'msg_negative_inventory'],
  },
  FILTER_ACCOUNTING_SETTING: {
    text: 'filter_accounting_setting',
    icon: 'filter-alt',
    read: ({ additionalSettings }) => additionalSettings?.ACCOUNT?.showCardCashBankAccountsOnly,
    body: (showCardCashBankAccountsOnly) => ({ additionalSettings: { ACCOUNT: { showCardCashBankAccountsOnly } } }),
    question: (on) => ['filter_accounting_setting', on ? 'msg_filter_accounting_setting' : 'msg_off_filter_accounting_setting'],
  },
};

/**
 * Reads the session's organisation at the moment of the call. With none selected, the empty object
 * makes every switch read as off.
 */
export const isSwitchedOn = (setting: SettingSwitch) => !!settingSwitches[setting].read(TokenManager.shared().getSelectedTenant() ?? {});

/**
 * Only asks, and leaves the change to the caller. Without onCancel a refusal has no effect here,
 * which suits a caller that moves its switch after the confirmation.
 */
export function confirmSwitch(setting: SettingSwitch, on: boolean, onConfirm: () => void, onCancel?: () => void) {
  const [title, message] = settingSwitches[setting].question(on);
  showAlertDialog(strings(title), strings(message), strings('confirm'), strings('cancel'), onConfirm, onCancel);
}
