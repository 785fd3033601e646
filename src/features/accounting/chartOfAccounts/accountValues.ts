import { checkCustomFields } from '@/component/customFields/data/validation';
import { getCurrencyCode, isMultiCurrencyEnabled } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { type Account, UpdateOrCreateAccountRequest } from '../data/accounts';

/** Only banks and tills can be kept in another currency. */
export const offersCurrency = (group?: string | null) => isMultiCurrencyEnabled() && ['bank', 'cash'].includes((group ?? '').toLowerCase());

/** What the form starts with. What a stored account lacks stays null, so that an edit leaves it as it is. */
export function accountValues(account?: Account, openingBalanceToShow = 0) {
  return {
    name: account?.name ?? '',
    description: account ? (account.description ?? null) : '',
    groupId: account ? (account.accountGroupId ?? null) : 0,
    groupName: account?.accountGroup ?? null,
    openingBalance: String(openingBalanceToShow),
    side: account?.openingBalanceCdType || 'DEBIT',
    accountCode: account ? (account.accountCode ?? null) : '',
    currency: account ? (account.currency ?? null) : getCurrencyCode(),
    exchangeRate: account ? (account.exchangeRate ?? null) : 1,
    showsCurrency: offersCurrency(account?.accountGroup),
    customField: account ? (account.customField ?? null) : [],
    isTdsApplicable: !!account?.isTdsApplicable,
    natureOfIncomePayment: account?.natureOfIncomePayment ?? '',
  };
}

export type AccountValues = ReturnType<typeof accountValues>;

const alertIf = (title: string | false) => !!title && { title, message: '' };

/** All that an edit checks: the rest is for the server to judge. */
export const editChecks = {
  natureOfIncomePayment: (nature: string, { isTdsApplicable }: AccountValues) =>
    isTdsApplicable && !nature.trim() && { title: strings('select_nature_of_payment'), message: strings('err_empty_nature_of_payment') },
};

export const createChecks = {
  name: (name: string) => alertIf(name ? !name.trim() && strings('enter_account_name_cannot_be_empty') : strings('enter_account_name')),
  groupId: (id: number | null) => alertIf(!id && strings('please_choose_group_account')),
  accountCode: (code: string | null) => alertIf(!code && strings('enter_account_unique_code')),
  customField: checkCustomFields,
  ...editChecks,
};

export function accountBody(values: AccountValues, edited?: Account): UpdateOrCreateAccountRequest {
  const { name, description, accountCode, currency, customField, groupId, isTdsApplicable, natureOfIncomePayment } = values;
  return Object.assign(new UpdateOrCreateAccountRequest(), {
    name,
    description,
    accountCode,
    currency,
    customField,
    isTdsApplicable,
    natureOfIncomePayment,
    accountGroupId: groupId === null ? null : String(groupId),
    accountGroup: values.groupName,
    // One on the unusual side is shown with a minus, but the side alone tells debit from credit.
    openingBalance: Math.abs(toAmount(values.openingBalance)),
    openingBalanceCdType: values.side.toUpperCase(),
    exchangerate: values.exchangeRate,
    status: 'ACTIVE',
    ...(edited && { id: edited.id, code: edited.code, taxCode: edited.taxCode ?? null, status: edited.status ?? null }),
  });
}
