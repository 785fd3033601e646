/*
 * Draws the part of the form that says how the money was paid and which of the organisation's
 * accounts it left or reached. The view keeps no state: it reads paymentType, account and refDate
 * from the form it is given and writes back through form.change, and the values that come back
 * decide which reference inputs appear. Its account texts and tap event come from design, so
 * expenses and deposits share it. Choosing the reference date is left to the parent.
 */
import type { AccountEntry } from '@/component/accountLines/AccountLine';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SheetRow } from '@/component/form/SheetRow';
import { SuggestionField } from '@/component/form/SuggestionField';
import { typedRow } from '@/component/form/typedRow';
import type { Form } from '@/component/form/useForm';
import { getPaymentTermName } from '@/core/format/countryFeatures';
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { trackTap } from '../data/expenseDeposits';
import { type PaymentTypeLabel, PaymentTypes, paymentMethods } from '../data/paymentTypes';
import type { EditorDesign } from './editorDesigns';
import { type ExpenseDepositFormData, paidBy } from './editorValues';

interface PayAccountViewProps {
  design: EditorDesign['ownAccount'];
  form: Form<ExpenseDepositFormData>;
  accounts: AccountEntry[];
  onSelectRefDate(): void;
}

/**
 * Text key of the reference input for a payment type. The same key with _hint gives the
 * placeholder, so chq_ref_num needs chq_ref_num_hint beside it. Undefined means that no input is
 * drawn.
 */
const references = { Cheque: 'chq_ref_num', Bank: 'bank_ref_num', Cash: undefined, 'Current Liabilities': undefined } as const;

/** The organisation's own account, and how the money left or reached it. */
export function PayAccountView({ design, form, accounts, onSelectRefDate }: PayAccountViewProps) {
  const { paymentType, account, refDate } = form.values;
  const reference = references[paymentType];
  // A tenant's setting can limit the choice to paymentMethods. Without a selected tenant or that
  // setting, the optional chain ends in undefined and PaymentTypes is offered.
  const offered: readonly PaymentTypeLabel[] = TokenManager.shared().getSelectedTenant()?.additionalSettings?.ACCOUNT?.showCardCashBankAccountsOnly
    ? paymentMethods
    : PaymentTypes;

  const onPaymentSelected = (label: PaymentTypeLabel) => {
    // The label becomes part of the event's name, as in alertChequeTapped; Current Liabilities is
    // not tracked.
    if (label !== 'Current Liabilities') trackTap(`alert${label}Tapped`);
    // Picking the label that is already shown must change nothing: paidBy would replace a stored
    // serverPaymentType, such as CARD, with the label's own.
    if (label !== paymentType) form.change(paidBy(label));
  };
  const onSelectAccount = ({ id, title }: AccountEntry) => {
    trackTap(design.event);
    form.change({ account: { code: id, name: title } });
  };

  return (
    <FormBlock title={strings(design.title)}>
      <SheetRow
        label={strings('payment_type')}
        value={getPaymentTermName(paymentType)}
        iconName="keyboard-arrow-down"
        options={offered}
        nameOf={(label) => getPaymentTermName(label)}
        isChosen={(label) => label === paymentType}
        onChosen={onPaymentSelected}
      />
      <SuggestionField
        entries={accounts}
        value={account?.name}
        placeholder={`${strings(design.label)}*`}
        noHitsText={strings('not_found')}
        onSelect={onSelectAccount}
        onClear={() => form.change({ account: undefined })}
        staysOpen
        testID="ownAccount"
      />
      {paymentType === 'Cheque' && (
        <SelectTextView label={strings('chq_ref_Date')} value={refDate && getDisplayDate(refDate)} iconName="date-range" onClick={onSelectRefDate} />
      )}
      {reference && (
        <SelectTextInputView
          {...form.field('refDesc')}
          {...typedRow}
          label={strings(reference)}
          placeHolder={strings(`${reference}_hint`)}
          wholeTestID="reference"
        />
      )}
    </FormBlock>
  );
}
