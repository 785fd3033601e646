/*
 * Shows the form for recording or editing one payment and connects it to its presenter. The
 * route's name picks a design with texts, tracking events and the side of the books. The form
 * holds what the user enters, the document state holds what is due, and amounts are checked and
 * shown by combining the two. The presenter loads and saves, and answers through the view object,
 * which updates both. Handlers read form.latest() when they run, because the values of a render
 * may be outdated by the time an answer or a chosen item arrives.
 */
import { useState } from 'react';
import { EmptyView } from '@/component/feedback/EmptyView';
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SheetRow } from '@/component/form/SheetRow';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { typedRow } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { showApiError } from '@/core/errors/showErrors';
import { getPaymentTermName, hasWHTOption } from '@/core/format/countryFeatures';
import { getDisplayDate } from '@/core/format/dates';
import { currencyCodeToSymbol, isMultiCurrencyEnabled, wholeAmountWithSymbol } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useRenewed } from '@/core/session/useRenewed';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { accountSearch } from '@/features/accounting/data/accountSearch';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { paymentMethods } from '../data/paymentTypes';
import { PaymentBanner } from './PaymentBanner';
import { PaymentPresenter, type PaymentView } from './PaymentPresenter';
import { type PaymentRoute, paymentDesigns } from './paymentDesigns';
import {
  chooserParams,
  getAllocatedAmount,
  getMaxAllowedAmount,
  getOutstandingInSelectedCurrency,
  inCurrency,
  isSharedOut,
  offeredAmount,
  type PaymentValues,
  paidBy,
  startValues,
} from './paymentValues';

/**
 * Formats an amount with the symbol of the currency chosen in the form, which may differ from the
 * document's.
 */
const inFull = (amount: number, { currencyItem }: Pick<PaymentValues, 'currencyItem'>) =>
  wholeAmountWithSymbol(amount, currencyCodeToSymbol(currencyItem.currencyCode));

/** Records or edits one payment: received against an invoice, or made against a bill, as the route's name says. */
export function PaymentScreen({ navigation, route: { name, params } }: ScreenProps<PaymentRoute>) {
  const design = paymentDesigns[name];
  const { texts, events } = design;
  const { isEdit } = params;
  // The route's document is just the starting point. Its due amount is replaced whenever the
  // presenter reports a newer one, so later code must use this state and not params.invoiceData.
  const [document, showDocument] = useState(params.invoiceData);
  const close = useCloseScreen();
  const hasCurrencies = useRenewed(isMultiCurrencyEnabled);

  const form = useForm({
    // For an edit these values are provisional until showPayment brings the stored payment.
    start: () => startValues(design, document),
    faults: 'alert',
    alertTitle: '',
    // Also after a payment whose answer was lost: nothing is left to save.
    droppable: !isEdit && toAmount(document.dueAmount) <= 0,
    checks: {
      // The order decides which message appears. A new payment with nothing left to pay is told
      // so, whatever was typed; an edit skips this test, since the payment itself may have settled
      // the document. With a maximum of 100, an amount of 120 is refused and the message names
      // 100. An amount within the maximum must still allocate more than zero.
      amount: (amount, all) => {
        const maximum = getMaxAllowedAmount(document, all);
        if (!all.stored && maximum <= 0) return strings('nothing_outstanding');
        if (toAmount(amount) > maximum) return `${strings('outstanding_error')}\n\n${strings('due_amount_is', { amount: inFull(maximum, all) })}`;
        return getAllocatedAmount(all) <= 0 && strings('payment_value_error');
      },
      // A code made up of spaces counts as missing, just like no account at all.
      account: (account) => !account?.code.trim() && { title: strings('missing_field'), message: strings(design.missingAccount) },
    },
  });
  const { values } = form;
  // Moves an untouched offer along with what is due. If 100 was due and the field still holds the
  // offered 100, a new due amount of 60 replaces it; a typed 40 stays. An edit keeps its amount in
  // either case.
  const showDue = (newest: BusinessDocument) => {
    showDocument(newest);
    // The variable document still holds the previous document here, as setting the state does not
    // change it within this render. The comparison relies on that.
    const { amount } = form.latest();
    // Also after another currency or rate was chosen, which counts as the user's own input.
    if (!isEdit && amount === offeredAmount(document, form.latest())) form.supplement((all) => ({ amount: offeredAmount(newest, all) }));
  };
  const [presenter, work] = usePresenter(
    { create: (view: PaymentView) => new PaymentPresenter(view, design, params) },
    {
      // From here on values.stored is set, which lifts the guard that keeps an edit without its
      // record from showing the form.
      showPayment(payment, newest) {
        showDocument(newest);
        form.reset(startValues(design, newest, payment));
      },
      showDue,
      // Tells the user about a changed due amount, with the old and the new figure. Both are
      // worked out with the same form values, so they differ only by the document.
      tellDue(newest) {
        const all = form.latest();
        const outstandingOn = (one: BusinessDocument) => inFull(getOutstandingInSelectedCurrency(one, all), all);
        const [now, before] = [outstandingOn(newest), outstandingOn(document)];
        showDue(newest);
        const due = strings('due_amount_is', { amount: strings('value_was', { now, before }) });
        showApiError(strings('changed_meanwhile'), `${due}\n\n${strings('check_amount')}`);
      },
      // Clears the amount only while it is still that of the payment that arrived; anything
      // entered since stays.
      dropAmount: (paid) => form.supplement(({ amount }) => (amount === paid ? { amount: '' } : {})),
      // All that follows from a rate: two rates would mix.
      showRates() {
        // An edit is worked out again from its stored payment, a new payment from the document
        // alone.
        const { amount, currencyItem, allocation } = startValues(design, document, form.latest().stored);
        form.fill({ amount, currencyItem, allocation });
      },
      // No matching account leaves the field empty, and the account check then asks for one on
      // saving.
      showAccount: (account) => form.fill({ account }),
      close,
    },
    (opened) => opened.open(),
  );

  // Tracking belongs to leaving by the back button. After a save the presenter calls close
  // directly, so that is not counted as going back.
  const back = () => {
    presenter.trackBack();
    close();
  };
  // A new payment above the maximum first has the due amount read again. If it is unchanged or
  // can't be read, submit runs and the form's own check refuses. If it has changed, say from 100
  // to 150 while 120 was typed, tellDue reports it and nothing is submitted: the user has to save
  // again.
  const save = () => {
    const latest = form.latest();
    // Tracked before the checks run, so refused attempts are counted too.
    presenter.trackSave(latest);
    const submit = () => void form.submitTo((checked) => presenter.save(checked));
    if (!isEdit && toAmount(latest.amount) > getMaxAllowedAmount(document, latest)) void presenter.confirmDue(submit);
    else submit();
  };
  // The chooser opens through the presenter, which waits for the rates, since its parameters are
  // computed when it opens.
  const pickCurrency = () =>
    presenter.chooseCurrency(() =>
      navigation.push('CurrencyChooser', {
        ...chooserParams(document, form.latest()),
        // Converts the values as they are at the moment of choosing, not those from when the
        // chooser was opened.
        onSetCurrency: (chosen) => form.change((latest) => inCurrency(document, latest, chosen)),
      }),
    );
  const pickAccount = () => {
    presenter.trackTap(events.account);
    navigation.push('SearchItemScreen', {
      ...accountSearch(),
      callback: (account: AccountName) => form.change({ account }),
    });
  };

  // Without its record an edit would be sent as a second payment.
  if (isEdit && !values.stored) {
    // The message waits until loading has ended, so it does not flash up before the payment
    // arrives. This frame has no save button, so nothing can be sent from it.
    return (
      <ScreenFrame title={strings(texts.title)} onBack={back} work={work}>
        {!work.loading && <EmptyView icon="file" message={strings('payment_not_found')} />}
      </ScreenFrame>
    );
  }

  const { currencyCode } = values.currencyItem;
  // A payment that is shared out can't change its currency: the row stays visible but loses its
  // click handler and icon.
  const keepsCurrency = isSharedOut(values);
  // Recomputed on each render, so the banner follows a change of currency as well as a new due
  // amount.
  const outstanding = inFull(getOutstandingInSelectedCurrency(document, values), values);
  // Cash has no reference, so the second block is dropped and the first becomes the last. Within
  // the second block, hasReferenceDate decides on the date row and on which event the reference
  // number tracks.
  return (
    <ScreenFrame title={strings(texts.title)} onBack={back} work={work} rightButtonTextName={strings('save')} onRightButtonClick={save}>
      <FormScroll form={form}>
        <PaymentBanner document={document} dueDate={document[design.side.settles.dueDateKey]} outstanding={outstanding} />
        <FormBlock title={strings('Payments Details')} last={values.paymentType === 'Cash'}>
          <SelectTextInputView
            {...form.field('amount')}
            {...typedRow}
            label={strings(texts.amount)}
            keyboardType="decimal-pad"
            onFocus={() => presenter.trackTap(events.amount)}
            testID="PaymentAmount"
          />
          <SheetRow
            label={strings('payment_type')}
            value={getPaymentTermName(values.paymentType)}
            iconName="keyboard-arrow-down"
            options={paymentMethods}
            nameOf={(method) => getPaymentTermName(method)}
            isChosen={(method) => method === values.paymentType}
            onOpen={() => presenter.trackTap('paymentTypeTCTapped')}
            onChosen={(method) => form.change(paidBy(method))}
          />
          <DateRow
            label={strings(texts.date)}
            value={getDisplayDate(values.date)}
            date={values.date}
            onOpen={() => presenter.trackTap(events.date)}
            onChosen={(date) => form.change({ date })}
          />
          {hasCurrencies && (
            <SelectTextView
              label={strings('currency')}
              value={currencyCode}
              onClick={keepsCurrency ? undefined : pickCurrency}
              disableIcon={keepsCurrency}
              testIdPrefix="currency"
            />
          )}
          <SelectTextView label={strings(texts.account)} required value={values.account?.name} onClick={pickAccount} />
          {hasWHTOption() && (
            <SingleTextSwitchView
              text={strings('is_wht_applicable')}
              isSwitched={values.whtApplicable}
              onValueChange={(whtApplicable) => form.change({ whtApplicable })}
            />
          )}
        </FormBlock>
        {values.paymentType !== 'Cash' && (
          <FormBlock title={strings('Details')} last>
            {values.hasReferenceDate && (
              <DateRow
                label={strings('Ref Date')}
                value={getDisplayDate(values.referenceDate)}
                date={values.referenceDate}
                onOpen={() => presenter.trackTap('chequesRefDateTCTapped')}
                onChosen={(referenceDate) => form.change({ referenceDate })}
              />
            )}
            <SelectTextInputView
              {...form.field('referenceNumber')}
              {...typedRow}
              label={strings('Ref Number')}
              required
              placeHolder={strings('Ref Number')}
              onFocus={() => presenter.trackTap(values.hasReferenceDate ? 'chequeRefNumberTCTapped' : 'refNumberTCTapped')}
              testID="PaymentReference"
            />
          </FormBlock>
        )}
      </FormScroll>
    </ScreenFrame>
  );
}
