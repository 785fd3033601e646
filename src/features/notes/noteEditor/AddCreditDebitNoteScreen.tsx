/*
 * The form in which a credit or debit note is written. `useForm` owns the values; the presenter's
 * answers and the search screens' callbacks change them through it, often long after the render
 * that started them. Changes to lines therefore go through `changeLines` or `changeLine`, which
 * work on the lines as they then stand. Amounts and taxes pass through `recompute`, which keeps
 * the figures of a line in step. Saving runs the form's checks and hands the checked values to the
 * presenter.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { findLineFault, getDocumentKey, withoutLine } from '@/component/accountLines/AccountLine';
import { getDatePicker, getDocumentTotalView, getFormSummaryView, getTaxListDialog } from '@/component/accountLines/formViews';
import { getAccountListView, getAddAccountView } from '@/component/accountLines/getAccountListView';
import { changeCurrencyView } from '@/component/document/changeCurrencyView';
import { getAmountBreakupItem } from '@/component/document/DocumentSummaryItem';
import { getRemarkView } from '@/component/document/getRemarkView';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { InputItemClickable } from '@/component/form/InputItemClickable';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { typedRow } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { CurrencyUtils, convertCurrency, currencyCodeToSymbol, isMultiCurrencyEnabled, roundToScale } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { useRenewed } from '@/core/session/useRenewed';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { accountSearch } from '@/features/accounting/data/accountSearch';
import { contactSearch } from '../data/contactSearch';
import {
  getDefaultItem,
  type NoteForm,
  type NoteFormLine,
  recompute,
  startValues,
  totalOf,
  withAccountNames,
  withConverted,
  withTaxes,
} from '../data/noteForm';
import { noteDesigns } from '../data/notes';
import { AddCreditDebitNotePresenter, type NoteEditorView, type TaxChoice } from './AddCreditDebitNotePresenter';

/** Writes a credit or a debit note. A stored one keeps its contact and its currency. */
export function AddCreditDebitNoteScreen({ navigation, route: { params } }: ScreenProps<'AddCreditDebitNoteScreen'>) {
  const { document } = params;
  const hasCurrencies = useRenewed(isMultiCurrencyEnabled);
  const { texts } = noteDesigns[params.type];
  const close = useCloseScreen();
  // The open tax list and its line; undefined while no list is shown.
  const [taxChoice, showTaxChoice] = useState<TaxChoice>();
  const [picksDay, pickDay] = useState(false);

  // A check gives a message when something is wrong and a falsy value when all is well. The names
  // match the `form.place` calls below, which mark where each of these fields stands.
  const form = useForm({
    start: () => startValues(document),
    faults: 'alert',
    alertTitle: strings('missing_field'),
    checks: { contact: (contact) => !contact && strings('select_contact'), accountItems: (lines) => findLineFault(lines) },
  });
  // Takes a function rather than finished lines, so that a late answer does not overwrite what was
  // typed in the meantime.
  const changeLines = (change: (lines: NoteFormLine[]) => NoteFormLine[]) => form.change(({ accountItems }) => ({ accountItems: change(accountItems) }));
  // Finds the line by its key, not by identity, because every change puts a new object in its
  // place. If the line has been removed since, nothing changes.
  const changeLine = (changed: NoteFormLine, change: (line: NoteFormLine) => NoteFormLine) =>
    changeLines((lines) => lines.map((line) => (getDocumentKey(line) === getDocumentKey(changed) ? change(line) : line)));

  const [presenter, work] = usePresenter(
    { create: (view: NoteEditorView) => new AddCreditDebitNotePresenter(view, params) },
    {
      showTaxChoice,
      close,
      // The names arrive when the form is already in use, so they are merged into the present
      // lines.
      showAccounts: (accounts) => form.supplement(({ accountItems }) => ({ accountItems: withAccountNames(accountItems, accounts) })),
      // The stored lines go along as well, to be set beside the present ones, which may have been
      // edited by now.
      showLineTaxes: (taxes) => form.supplement(({ accountItems }) => ({ accountItems: withTaxes(accountItems, taxes, document?.lineItems ?? []) })),
      // Code and rate are set in one change, so no total is shown with the new currency and the
      // old rate.
      showCurrency: ({ currencyCode, exchangeRate }) => form.change({ currencyCode, exchangeRate }),
    },
    (opened) => opened.open(),
  );
  const { values } = form;
  const currencySymbol = currencyCodeToSymbol(values.currencyCode);
  // A tenant with a tax compliance code gets neither the tax choice nor the field for the tax
  // amount.
  const hasTaxRows = !TokenManager.shared().getTaxComplianceCode();

  const pickContact = () =>
    navigation.push('SearchItemScreen', {
      ...contactSearch(),
      callback(contact: NoteForm['contact']) {
        // Read through `latest`, since `values` belongs to the render in which the search was
        // opened.
        const typed = form.latest().accountItems;
        form.change({ contact });
        // The amounts may be converted only later. So `withConverted` receives both the lines as
        // they are then and those that stood here when the contact was picked.
        presenter.followContact(contact, (convert) => changeLines((lines) => withConverted(lines, typed, convert)));
      },
    });
  const pickAccount = (picked: NoteFormLine) =>
    navigation.push('SearchItemScreen', {
      ...accountSearch(),
      // Only the account changes; amount and tax of the line stay, so nothing has to be
      // recomputed.
      callback: ({ code, name }: AccountName) => changeLine(picked, (line) => ({ ...line, accountCode: code, accountName: name })),
    });
  const pickCurrency = () => navigation.push('CurrencyChooser', presenter.currency.chooserParams());

  // The contact of a stored note is shown but cannot be pressed.
  const head = getFormSummaryView({
    party: (
      <>
        <InputItemClickable
          hint={strings('select_contact')}
          value={values.contact?.name}
          detail={values.contact?.documentSequenceCode}
          materialIcon="search"
          iconAtLeft
          click={pickContact}
          disabled={!!document}
          testID="Contact"
        />
        <AppDivider />
      </>
    ),
    date: values.date,
    onSelectDate: () => pickDay(true),
    last: true,
  });

  // A typed text is shown as it is, even an empty one, because `??` passes over only null and
  // undefined: a cleared field does not fill up again. Without a typed text the computed amount is
  // shown, and a 0 leaves the field blank.
  const itemTaxAmountView = (shown: NoteFormLine, index: number) => (
    <SelectTextInputView
      {...typedRow}
      label={`${strings('tax_amount')} (${currencySymbol})`}
      value={shown.taxText ?? (roundToScale(toAmount(shown.taxAmount)) || '')}
      onChange={(text) => changeLine(shown, (line) => recompute(line, text))}
      keyboardType="decimal-pad"
      wholeTestID={`lineTaxAmount${index}`}
    />
  );
  // A line without an amount counts as 0, so its base amount can be shown from the start. It
  // follows the form's rate at each render.
  const itemAccountTotalInBase = ({ paymentAmount = 0 }: NoteFormLine, index: number) =>
    getAmountBreakupItem(strings('amount_in_base'), convertCurrency(CurrencyUtils.convertToBase(paymentAmount, values.exchangeRate)), `lineInBase${index}`);

  // Leaving out `onSelectTaxItem` and `aboveTotal` is what takes the tax rows away; the total in
  // the base currency is there in either case.
  const lines = getAccountListView({
    items: values.accountItems,
    blockID: 'noteLine_',
    accountLabel: strings('select_accounts'),
    amountLabel: strings('enter_amount'),
    taxLabel: strings('tax'),
    currencySymbol,
    onSelectAccountItem: pickAccount,
    // No tax text is passed here, unlike in the tax field, so the tax is worked out from the new
    // amount.
    onAmountChange: (shown, amount) => changeLine(shown, (line) => recompute({ ...line, amount })),
    onSelectTaxItem: hasTaxRows ? (line) => presenter.getTaxList(line, values.date) : undefined,
    aboveTotal: hasTaxRows ? itemTaxAmountView : undefined,
    belowTotal: itemAccountTotalInBase,
    removesByIcon: true,
    onRemove: (line) => changeLines((all) => withoutLine(all, line)),
    accountView: getAddAccountView({ onAddItem: () => changeLines((all) => [...all, getDefaultItem()]) }),
  });

  // `submitTo` calls `save` with the values that have passed the checks. The currency can be
  // pressed only for a new note, and only where several currencies are in use.
  return (
    <ScreenFrame
      title={strings(document ? texts.edit : texts.create)}
      work={work}
      rightButtonTextName={strings('save')}
      onRightButtonClick={() => form.submitTo((checked) => presenter.save(checked))}
    >
      <FormScroll form={form}>
        <View {...form.place('contact')}>{head}</View>
        {changeCurrencyView({ currencyCode: values.currencyCode, onClick: !document && hasCurrencies ? pickCurrency : undefined })}
        <View {...form.place('accountItems')}>{lines}</View>
        <FormBlock last>
          {getDocumentTotalView({ totalAmount: totalOf(values.accountItems), currencySymbol })}
          <AppDivider />
          {getRemarkView({ value: values.memo, hint: strings('memo'), onChangeText: (memo) => form.change({ memo }) })}
        </FormBlock>
      </FormScroll>
      {picksDay &&
        getDatePicker({
          date: values.date,
          // Only the date is set. Lines keep the taxes they have, and the new date counts the next
          // time a tax list is fetched.
          onDateSelect(date) {
            form.change({ date });
            pickDay(false);
          },
          onCancel: () => pickDay(false),
        })}
      {getTaxListDialog({
        taxList: taxChoice?.taxes,
        selectedTaxCode: taxChoice?.line.taxCode,
        // A tax without a percentage counts as 0 %, so the sums stay numbers. The pick goes to the
        // line that the list was opened for, and clearing the choice puts the list away.
        onTaxSelected({ code, name, percent }) {
          if (taxChoice) changeLine(taxChoice.line, (line) => recompute({ ...line, taxCode: code, taxName: name, taxRate: percent ?? 0 }));
          showTaxChoice(undefined);
        },
        // Closing without a pick leaves the line's tax as it was.
        onClose: () => showTaxChoice(undefined),
      })}
    </ScreenFrame>
  );
}
