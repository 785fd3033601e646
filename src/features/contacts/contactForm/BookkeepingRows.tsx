/*
 * Offers the payment term and the two accounts of a contact as rows that open a chooser. The
 * choosers report back through callbacks, which write into the form. For accounts the form holds
 * only codes, so the names shown come from the separate `accounts` list, which the parent owns and
 * extends.
 */
import { useNavigation } from '@react-navigation/native';
import { PickerRow } from '@/component/form/PickerRow';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { navigateSearchScreen } from '@/features/product/data/pickerOpeners';
import { AccountSelectionScreenType } from '../data/AccountSelectionScreenType';
import type { PaymentTerm } from '../data/PaymentTerm';
import type { ContactForm } from './contactValues';

interface BookkeepingRowsProps {
  form: ContactForm;
  /** The accounts whose names are known. */
  accounts: AccountName[];
  /**
   * Lets the parent add the account to `accounts`; without that its name could not be found.
   */
  onAccountPicked(account: AccountName): void;
}

/**
 * Each key is at once the form's field, the React key and the test ID, so renaming one changes all
 * three. `as const` keeps the keys literal, which lets them index the form's values.
 */
const accountRows = [
  { key: 'receivableAccountCode', title: 'account_receivable_title', screenType: AccountSelectionScreenType.ACCOUNT_RECEIVABLE },
  { key: 'payableAccountCode', title: 'account_payable_title', screenType: AccountSelectionScreenType.ACCOUNT_PAYABLE },
] as const;

/** When the contact's documents are due, and where they are booked. */
export function BookkeepingRows({ form, accounts, onAccountPicked }: BookkeepingRowsProps) {
  const navigation = useNavigation<ScreenProps<'ContactFormScreen'>['navigation']>();

  // The chooser can answer without a term; the one in the form then stays.
  const chooseTerm = () =>
    navigation.dispatch(navigateSearchScreen(AppModules.ContactPaymentTerms, (chosenTerm?: PaymentTerm) => chosenTerm && form.change({ chosenTerm })));

  const chooseAccount = ({ key, title, screenType }: (typeof accountRows)[number]) =>
    navigation.push('AccountSelectionScreen', {
      title: strings(title),
      screenType,
      chosenCode: form.values[key],
      // The form gets the code and the parent the whole account. With the code alone, the row
      // would show its placeholder although an account is set.
      stateCallback(account) {
        form.change({ [key]: account.code });
        onAccountPicked(account);
      },
    });

  return (
    <>
      <PickerRow label={strings('payment_terms')} required value={form.values.chosenTerm?.termName} onPress={chooseTerm} testID="paymentTermCode" />
      {accountRows.map((row) => (
        <PickerRow
          key={row.key}
          label={strings(row.title)}
          value={accounts.find(({ code }) => code === form.values[row.key])?.name}
          placeholder={strings('select_accounts')}
          onPress={() => chooseAccount(row)}
          testID={row.key}
        />
      ))}
    </>
  );
}
