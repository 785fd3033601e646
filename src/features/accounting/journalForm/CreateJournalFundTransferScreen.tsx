/*
 * Draws the rows particular to moving money between two accounts, and leaves the draft, the checks
 * and the save to `JournalForm`, which is steered by `transferDesign`. The rows read the draft
 * that the form hands in and answer with patches through `change`. Choosing the paying account
 * decides which payment rows follow: `pickFrom` hides the type row, and the patch from `paidFrom`
 * brings it back for a bank. An option of the type row then adjusts the reference rows in the same
 * way. In an edit the paying account and the payment type are locked, while the receiving account
 * and the amount stay open.
 */
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SheetRow } from '@/component/form/SheetRow';
import { beforeArrows } from '@/component/form/typedRow';
import { tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';
import { AppModules } from '@/core/constants/AppModules';
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { PaymentEventsAnalyticsConstants } from '@/features/payments/data/PaymentEventsAnalyticsConstants';
import { getAccountGroupBaseUrl } from '@/features/product/data/accountGroups';
import { type Change, JournalForm } from './JournalForm';
import { type TransferAccount, type TransferDraft, transferDesign } from './transferDesign';

const track = tapsOf(PaymentEventsAnalyticsConstants);

/**
 * Localisation keys by payment type. Cash needs one although the sheet does not offer it: an edit
 * opens with `showsType` true, so a stored cash transfer shows this name in the locked row.
 */
const paymentNames = { Cheque: 'pay_cheque', Bank_Transfer: 'pay_bank_transfer', Cash: 'pay_cash' } as const;

/**
 * Each `sets` is a complete patch for the draft. The type and both flags have to change together:
 * a cheque asks for a number and a date, a bank transfer for a number alone. An option without one
 * of the flags would leave that row as the previous choice had it.
 */
const bankPayments = [
  { sets: { paymentType: 'Cheque', showsReference: true, showsReferenceDate: true } },
  { sets: { paymentType: 'Bank_Transfer', showsReference: true, showsReferenceDate: false } },
] as const;

/**
 * The cash patch leaves `showsType` alone, so the type row stays hidden as `pickFrom` left it. The
 * type `Cash` also makes the reference number optional, both in the row and in the design's
 * `problem`.
 */
const paidFrom = (fromAccount: TransferAccount): Partial<TransferDraft> =>
  fromAccount.accountGroup === 'Bank' ? { fromAccount, showsType: true, showsReference: true, showsReferenceDate: true } : { fromAccount, paymentType: 'Cash' };

export function CreateJournalFundTransferScreen({ navigation, route }: ScreenProps<'CreateJournalFundTransferScreen'>) {
  // Locks the paying side. `ratesOf` relies on this: for an edit it takes the stored rate of the
  // paying currency without looking whether that currency has changed.
  const isEdit = !!route.params?.journalEntryToDisplay;

  // `data` names the account groups on offer. The account arrives through `callback` after this
  // call has returned, so callers hand `change` a patch and not a finished draft. The receiving
  // row also passes the paying account as `filterData`; `problem` refuses two equal codes in any
  // case.
  const pickAccount = (data: string[], callback: (account: TransferAccount) => void, filterData?: TransferAccount) =>
    navigation.push('SearchItemScreen', {
      type: AppModules.AccountBankCash,
      url: getAccountGroupBaseUrl(),
      data,
      filterData,
      callback,
      localFilterOnly: true,
      useSectionList: true,
      alwaysDisplayAddOption: true,
      searchPlaceHolder: strings('Search Accounts'),
      addNewBtnText: strings('add_account'),
    });
  const pickFrom = (change: Change<TransferDraft>) => {
    // Has to come before the answer of the picker: `paidFrom` can switch the type row on but not
    // off, so after a move from a bank to cash nothing else here would hide it.
    change(() => ({ showsType: false }));
    pickAccount(['Cash', 'Bank'], (account) => change(() => paidFrom(account)));
  };

  // A typed amount is held as text, so that a half-written "12." survives the next render; a
  // stored transfer can open with a number, hence the `String`.
  return (
    <JournalForm design={transferDesign} params={route.params}>
      {(draft, change) => (
        <>
          <FormBlock title={strings('from_account_title')}>
            <SelectTextView
              label={strings('account')}
              required
              value={draft.fromAccount?.name}
              placeholder={strings('Select Account')}
              onClick={() => pickFrom(change)}
              disabled={isEdit}
              disableIcon={isEdit}
              testIdPrefix="fromAccount"
            />
            {draft.showsType && (
              <SheetRow
                label={strings('payment_type')}
                value={strings(paymentNames[draft.paymentType])}
                options={bankPayments}
                nameOf={({ sets }) => strings(paymentNames[sets.paymentType])}
                onChosen={({ sets }) => change(() => sets)}
                disabled={isEdit}
                disableIcon={isEdit}
                testIdPrefix="paymentType"
              />
            )}
            {draft.showsReferenceDate && (
              <DateRow
                label={strings('chq_ref_Date')}
                value={getDisplayDate(draft.referenceDate)}
                iconName="date-range"
                date={draft.referenceDate}
                onOpen={() => track('chequesRefDateTCTapped')}
                onChosen={(referenceDate) => change(() => ({ referenceDate }))}
                testIdPrefix="referenceDate"
              />
            )}
            {draft.showsReference && (
              <SelectTextInputView
                {...beforeArrows}
                label={strings('Ref Number')}
                required={draft.paymentType !== 'Cash'}
                placeHolder={strings('Ref Number')}
                keyboardType="default"
                value={draft.referenceNumber}
                onChange={(referenceNumber) => change(() => ({ referenceNumber }))}
                onFocus={() => track(draft.showsReferenceDate ? 'chequeRefNumberTCTapped' : 'refNumberTCTapped')}
                testID="ReferenceNumber"
              />
            )}
          </FormBlock>
          <FormBlock title={strings('to_account')}>
            <SelectTextView
              label={strings('account')}
              required
              value={draft.toAccount?.name}
              placeholder={strings('Select Account')}
              onClick={() => pickAccount(['Cash', 'Bank', 'Current Liabilities'], (toAccount) => change(() => ({ toAccount })), draft.fromAccount)}
              testIdPrefix="toAccount"
            />
            <SelectTextInputView
              {...beforeArrows}
              label={strings('amount')}
              required
              keyboardType="decimal-pad"
              value={String(draft.amount)}
              onChange={(amount) => change(() => ({ amount }))}
              onFocus={() => track('amountReceivedTCTapped')}
              testID="TransferAmount"
            />
          </FormBlock>
        </>
      )}
    </JournalForm>
  );
}
