/*
 * Lets the user write an expense or a deposit, with the design deciding titles, labels and the
 * order of the sections. The form holds the values, the presenter loads and saves, and the view
 * object given to the presenter carries its answers back into form or local state. Totals are
 * derived from the values on each render and not stored beside them. Edits that bear on amounts or
 * taxes go through form.change with calculates set, mostly as functions of the latest values,
 * because answers and taps can arrive after the render that made their handler.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { findLineFault, withChangedLine, withoutLine } from '@/component/accountLines/AccountLine';
import { getDatePicker, getDocumentTotalView, getFormSummaryView, getTaxListDialog } from '@/component/accountLines/formViews';
import { getAccountListView, getAddAccountView } from '@/component/accountLines/getAccountListView';
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import { customFieldsOf } from '@/component/customFields/customFieldsOf';
import { validateCustomFieldInput } from '@/component/customFields/data/validation';
import { changeCurrencyView } from '@/component/document/changeCurrencyView';
import { DocumentSummaryItem } from '@/component/document/DocumentSummaryItem';
import { DocumentTaxDetails } from '@/component/document/DocumentTaxDetails';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { SuggestionField } from '@/component/form/SuggestionField';
import { TextInputView } from '@/component/form/TextInputView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { taxesIn } from '@/core/constants/countryRules';
import { currencyCodeToSymbol, isMultiCurrencyEnabled, roundToScale } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { retryOf } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { useRenewed } from '@/core/session/useRenewed';
import type { Contact, StoredContact } from '@/features/contacts/data/Contact';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { trackTap } from '../data/expenseDeposits';
import { AddExpenseDepositPresenter, type EditorView, type OfferedAccounts } from './AddExpenseDepositPresenter';
import { editorDesignOf } from './editorDesigns';
import { type ExpenseDepositLine, getDefaultItem, startValues, totalsOf } from './editorValues';
import { PayAccountView } from './PayAccountView';

/**
 * Translates a tax into the fields a line holds. Spreading all three at once keeps code, name and
 * rate from coming from different taxes, both for a picked tax and for a successor.
 */
const taxOnLine = ({ code, name, percent }: Tax) => ({ taxCode: code, taxName: name, taxRate: percent });

/**
 * Where the residency's taxes go by service, lines offer no tax choice and the tax-inclusive
 * switch is disabled.
 */
const showTaxSelection = () => !taxesIn(TokenManager.shared().getTaxResidency()).byService;

/** Writes an expense or a deposit, new or stored. */
export function AddExpenseDepositScreen({ navigation, route: { params } }: ScreenProps<'AddExpenseDepositStack' | 'AddExpenseDepositScreen'>) {
  const { document, documentType } = params;
  const hasCurrencies = useRenewed(isMultiCurrencyEnabled);
  const design = editorDesignOf(params.type);
  const { side, titles, events } = design;
  const close = useCloseScreen();
  const [accounts, showAccounts] = useState<OfferedAccounts>({ own: [], lines: [] });
  const [contacts, showContacts] = useState<StoredContact[]>([]);
  // Doubles as the open state of the tax dialog: set by the presenter when taxes arrive, cleared
  // on choice or close.
  const [taxChoice, showTaxes] = useState<{ line: ExpenseDepositLine; taxes: Tax[] }>();
  // Names the form value that the open date picker writes to. One picker thus serves both dates,
  // and undefined means that none is open.
  const [pickedDay, pickDay] = useState<'date' | 'refDate'>();
  const [warned, showWarned] = useState(false);

  const form = useForm({
    start: () => startValues(side, document),
    faults: 'alert',
    alertTitle: strings('missing_field'),
    checks: {
      // A check returns a text for a fault and something falsy if all is well. A direct record may
      // go without a payee; for other kinds the missing payee is a fault. The star in the field's
      // placeholder follows the same condition, so both have to change together.
      payee: (payee) => !payee && documentType !== side.kinds.direct && strings('select_payee'),
      account: (account) => !account && strings(design.ownAccount.missing),
      // Looks at the lines as totalsOf returns them, the same ones that are drawn below, and not
      // at the raw form value.
      accountItems: (_, all) => findLineFault(totalsOf(all).accountItems),
      customField: (fields) => validateCustomFieldInput(fields),
    },
  });
  const [presenter, work] = usePresenter(
    { create: (view: EditorView) => new AddExpenseDepositPresenter(view, design, params) },
    {
      showAccounts,
      showContacts,
      showTaxes,
      // The user may have edited lines while the request ran, so the successors are put into the
      // latest lines, matched by tax code. Lines whose code has no successor stay as they are, and
      // an empty map causes no change at all, which spares a needless recalculation.
      replaceTaxes(successors) {
        const withSuccessor = (line: ExpenseDepositLine) => {
          const tax = successors.get(line.taxCode ?? '');
          return tax ? { ...line, ...taxOnLine(tax) } : line;
        };
        if (successors.size) form.change((latest) => ({ accountItems: latest.accountItems.map(withSuccessor), calculates: true }));
      },
      showWarned,
      close,
      showPayee: (payee) => form.fill({ payee }),
      // Code and rate are set in one change, so the form never pairs a new currency with the
      // former rate.
      showCurrency: ({ currencyCode, exchangeRate }) => form.change({ currencyCode, exchangeRate }),
    },
    (opened) => opened.open(),
  );
  const { values } = form;
  const { accountItems, summary } = totalsOf(values);
  const currencySymbol = currencyCodeToSymbol(values.currencyCode);
  const enableTax = showTaxSelection();
  const mayAddContact = hasPermissionFor(PERMISSIONS_BY_MODULE.CONTACTS.CREATE);

  // The tap is tracked before the form is submitted, so it counts even if a check then stops the
  // save. The presenter gets form.latest itself and not its result, because it reads the values
  // again after the budget's answer and on a retry.
  const save = () => {
    presenter.trackSave();
    void form.submitTo(() => presenter.save(form.latest));
  };
  // Used for a suggestion and for a contact just made in the contact form. That form can call back
  // long after this render, so the lines come from form.latest() and not from values, which could
  // still show no amount where one has since been entered.
  const setPayee = (payee: Contact) => {
    form.change({ payee });
    presenter.followPayee(payee, form.latest().accountItems);
  };
  // For patches that alter what a line comes to, namely its amount or its tax; calculates goes
  // along so that the totals follow.
  const changeAmounts = (line: ExpenseDepositLine, patch: Partial<ExpenseDepositLine>) =>
    form.change((latest) => ({ accountItems: withChangedLine(latest.accountItems, line, patch), calculates: true }));

  // The upper part of the form: payee, date and description. Typing waits 300 ms before a search,
  // and the presenter then skips queries that are too short. A search without hits offers to
  // create the contact, with the typed name filled in, only if the user may create contacts;
  // otherwise it just says that nothing was found.
  const head = getFormSummaryView({
    party: (
      <SuggestionField
        entries={contacts.map((contact) => ({ id: contact.id, title: contact.name, description: contact.documentSequenceCode, contact }))}
        value={values.payee?.name}
        placeholder={strings('Select Payee') + (documentType === side.kinds.direct ? '' : '*')}
        searchDelay={300}
        onSearch={presenter.searchContacts}
        onSelect={({ contact }) => setPayee(contact)}
        onClear={() => form.change({ payee: undefined })}
        busy={work.refreshing}
        retry={retryOf(presenter, work, 'contacts')}
        noHitsText={strings(mayAddContact ? 'add_contact' : 'not_found')}
        onNoHits={mayAddContact ? (preFillName) => navigation.push('ContactForm', { preFillName, onContactUpdate: setPayee }) : undefined}
        staysOpen
        testID="payee"
      />
    ),
    date: values.date,
    onSelectDate() {
      trackTap(events.date);
      pickDay('date');
    },
    below: <TextInputView {...form.field('desc')} placeholder={strings('Description')} wholeTestID="description" />,
  });

  // The wrapper's key matches that of the check on the account, as do those around the payee and
  // the lines, which ties a fault to its place on the form. Renaming a key means changing both.
  const ownAccount = (
    <View {...form.place('account')}>
      <PayAccountView design={design.ownAccount} form={form} accounts={accounts.own} onSelectRefDate={() => pickDay('refDate')} />
    </View>
  );

  const lines = (
    <View {...form.place('accountItems')}>
      {getAccountListView({
        items: accountItems,
        accountListTitle: strings(design.lines.title),
        accountLabel: `${strings(design.lines.label)}*`,
        accounts: accounts.lines,
        currencySymbol,
        // Clearing the field passes no entry, which empties code and name together. The account
        // has no effect on the sums, so calculates is left out, unlike for amount, tax and
        // removal.
        onSelectAccountItem(line, entry) {
          trackTap(design.lines.event);
          form.change((latest) => ({ accountItems: withChangedLine(latest.accountItems, line, { accountCode: entry?.id, accountName: entry?.title }) }));
        },
        onAmountChange: (line, amount) => changeAmounts(line, { amount }),
        onSelectTaxItem: enableTax ? (line) => presenter.getTaxList(line, values.date) : undefined,
        // Removing a line changes the totals, so this asks for a calculation; adding a blank one
        // below does not.
        onRemove(line) {
          trackTap(events.remove);
          form.change((latest) => ({ accountItems: withoutLine(latest.accountItems, line), calculates: true }));
        },
        accountView: getAddAccountView({ onAddItem: () => form.change((latest) => ({ accountItems: [...latest.accountItems, getDefaultItem()] })) }),
      })}
    </View>
  );

  // Used only without a document. Any kind but an advance, and also no kind at all, gets the title
  // of a direct record.
  const newTitle = documentType === side.kinds.advance ? titles.advance : titles.direct;
  // While the budget's question stands, sending is masked so that the loader doesn't cover it. An
  // expense shows its own account above the lines, a deposit below, following the way the money
  // goes. The subtotal is the total less its tax, rounded: 110 with 10 of tax shows 100. The
  // currency can be chosen for a new record only; for a given document the row has no click
  // handler.
  return (
    <ScreenFrame
      title={strings(document ? titles.edit : newTitle)}
      work={{ ...work, sending: work.sending && !warned }}
      inScreenLoader
      rightButtonTextName={strings('save')}
      onRightButtonClick={save}
    >
      <FormScroll form={form}>
        <View {...form.place('payee')}>{head}</View>
        {design.spends ? ownAccount : lines}
        {design.spends ? lines : ownAccount}
        <FormBlock last>
          {getDocumentTotalView({ totalAmount: summary.totalAmount, currencySymbol })}
          <DocumentSummaryItem
            summaryKey={strings('sub_total')}
            summaryValue={roundToScale(summary.totalAmount - summary.taxAmount)}
            currencySymbol={currencySymbol}
            testID="SubTotal"
          />
          <DocumentSummaryItem summaryKey={strings('total_tax_amount')} summaryValue={summary.taxAmount} currencySymbol={currencySymbol} testID="Tax" />
          {!!summary.taxDetails?.length && <DocumentTaxDetails taxDetails={summary.taxDetails} currencySymbol={currencySymbol} />}
          <SingleTextSwitchView
            text={strings('account_amount_inclusive_tax')}
            isSwitched={values.unitPriceGstInclusive}
            disabled={!enableTax}
            onValueChange={(unitPriceGstInclusive) => form.change({ unitPriceGstInclusive, calculates: true })}
            hideDivider
          />
        </FormBlock>
        {hasCurrencies &&
          changeCurrencyView({
            currencyCode: values.currencyCode,
            onClick: document ? undefined : () => navigation.push('CurrencyChooser', presenter.currency.chooserParams()),
          })}
        <FormBlock last>
          <CustomFieldIntegrationComponent
            moduleName={side.attachments}
            appName="ERP"
            layoutType="NEXT_LINE"
            {...customFieldsOf(form, 'customField', !document?.id)}
            mainList={presenter.setFieldDefinitions}
            needed
          />
        </FormBlock>
      </FormScroll>
      {pickedDay &&
        getDatePicker({
          date: values[pickedDay],
          // The computed key writes to whichever date was being picked. Only the document's date
          // decides which taxes are valid, so a new reference date asks for no successors.
          // Clearing pickedDay comes last and closes the picker.
          onDateSelect(day) {
            form.change({ [pickedDay]: day });
            if (pickedDay === 'date') presenter.followDate(values.accountItems, day);
            pickDay(undefined);
          },
          onCancel: () => pickDay(undefined),
        })}
      {getTaxListDialog({
        taxList: taxChoice?.taxes,
        selectedTaxCode: taxChoice?.line.taxCode,
        // The choice goes to the line stored with the list, then the state is cleared, which
        // closes the dialog. Closing without a choice clears it too and leaves the line's tax
        // alone.
        onTaxSelected(tax) {
          if (taxChoice) changeAmounts(taxChoice.line, taxOnLine(tax));
          showTaxes(undefined);
        },
        onClose: () => showTaxes(undefined),
      })}
    </ScreenFrame>
  );
}
