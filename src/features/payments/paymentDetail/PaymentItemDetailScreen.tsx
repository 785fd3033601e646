/*
 * Shows one entry that has settled an invoice or bill and lets the user edit or delete it. The
 * presenter looks the payment up when the screen opens and again after an edit, and hands it back
 * through `showPayment`. Entries that are no money, such as offsets, are never looked up and are
 * drawn from the route's parameters instead. The due amount reported by an edit is kept here and
 * passed on to later edits, and the caller hears of the edit only when the user goes back.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getAmountBreakupItem } from '@/component/document/DocumentSummaryItem';
import { EmptyView } from '@/component/feedback/EmptyView';
import { FormBlock } from '@/component/form/FormBlock';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { getPaymentTermName } from '@/core/format/countryFeatures';
import { getDisplayDate } from '@/core/format/dates';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { camelCase } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { ERPPaymentType } from '@/features/documents/data/ERPPaymentType';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { AdvancePaymentItemPresenter, sideOfEntry } from './AdvancePaymentItemPresenter';

/** One of the entries that have settled an invoice or a bill. */
export function PaymentItemDetailScreen({ navigation, route: { params } }: ScreenProps<'PaymentItemDetailScreen'>) {
  const { item, can_write, can_delete } = params.paymentData;
  const close = useCloseScreen();
  // Undefined while the search runs and also when it finds nothing; `work.loading` tells the two
  // apart, so the empty view waits for the search to end.
  const [payment, showPayment] = useState<PaymentRecord>();
  /** What is due since the payment was edited from here. */
  const [dueSinceEdit, setDueSinceEdit] = useState<number>();
  const [presenter, work] = usePresenter(AdvancePaymentItemPresenter, { showPayment, close }, (opened) => opened.search(item));
  const side = sideOfEntry(item);
  // An advance can be larger than what it settled here, so the page shows the entry's amount in
  // place of the loaded payment's, and offers no edit button.
  const isAdvance = item.documentType === side?.kinds.advance;
  const isReceived = item.documentType === ERPPaymentType.RECEIVE_PAYMENT;

  const back = () => {
    // Compared with undefined because 0 is a valid answer: an edit that settles the rest must
    // still reach the caller.
    if (dueSinceEdit !== undefined) params.callbackPayment();
    close();
  };
  // The platform's way back has to run the same function as the button in the header, or the
  // caller would miss an edit.
  useOwnBack(true, back);
  const edit = () => {
    // The parameters keep the due amount from when the screen opened. If it was 200 and a first
    // edit reported 150, a second edit has to start from 150, or its maximum would be 50 too high.
    const dueAmount = dueSinceEdit ?? params.invoiceData.dueAmount;
    navigation.push(isReceived ? 'ReceivePaymentScreen' : 'MakePaymentScreen', {
      paymentId: item.documentCode,
      isEdit: true,
      dueAmount,
      invoiceData: { ...params.invoiceData, dueAmount },
      // Runs when the edit form reports back: the new due amount is stored, and the payment is
      // searched again so that the page shows what was saved.
      callbackPayment(dueNow) {
        setDueSinceEdit(dueNow);
        presenter.search(item);
      },
    });
  };
  // Nothing is sent until the user confirms. The presenter then calls the caller's callback itself
  // and uses `close`, not `back`, which would call it a second time after an edit.
  const remove = () => askToConfirm({ title: strings('delete_payment_alert_message'), onYes: () => presenter.deletePayment(params) });

  // Without a side no payment is ever loaded, so the entry supplies amount and date; its currency
  // falls back to the invoice's.
  const shown = side ? payment : { amount: item.amount, currency: item.currency ?? params.invoiceData.currency, documentDate: item.documentDate };
  return (
    <ScreenFrame
      title={strings(isReceived ? 'payment_received' : 'payment_done')}
      onBack={back}
      work={work}
      rightButtonIconName={side && can_write && !isAdvance ? 'edit' : undefined}
      onRightButtonClick={edit}
      rightButton2IconName={side && can_delete ? 'delete' : undefined}
      onRightButton2Click={remove}
    >
      {shown ? (
        <Details
          payment={isAdvance ? { ...shown, amount: item.amount } : shown}
          isMoney={!!side}
          counterpart={side ? undefined : item.linkedDocumentSequence}
        />
      ) : (
        !work.loading && <EmptyView icon="file" message={strings('payment_not_found')} />
      )}
    </ScreenFrame>
  );
}

/**
 * Bank transfers have a text of their own. Other types are split at the underscores, and the parts
 * pass through camelCase and are joined by spaces to form the name that is looked up.
 */
function nameOfType(type: string) {
  if (type === 'BANK_TRANSFER') return strings('pay_bank_transfer');
  return getPaymentTermName(type.split('_').map(camelCase).join(' '));
}

interface DetailsProps {
  payment: PaymentRecord;
  isMoney: boolean;
  /** The number of the note or document that was set off. */
  counterpart?: string | null;
}

/**
 * Payment type, reference date and reference number appear only for money. Dates are cut to their
 * first ten characters, the day, so that no time zone can shift them.
 */
function Details({ payment, isMoney, counterpart }: DetailsProps) {
  // A payment without a type yields a name made from empty text, which is why the block's title is
  // trimmed.
  const paymentType = nameOfType(payment.paymentType ?? '');
  const amount = (
    <AppText kind="title" testID="amountSettled">
      {convertCurrencyWithSymbol(payment.amount, currencyCodeToSymbol(payment.currency))}
    </AppText>
  );
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <FormBlock title={strings('amount_settled')} action={amount} last={!isMoney}>
        <View style={styles.rows}>
          {isMoney && getAmountBreakupItem(strings('payment_type'), paymentType, 'paymentType')}
          {!!counterpart && getAmountBreakupItem(strings('document_code'), counterpart, 'counterpart')}
          {getAmountBreakupItem(strings('payment_date'), getDisplayDate(payment.documentDate?.slice(0, 10) ?? null), 'paymentDate')}
        </View>
      </FormBlock>
      {isMoney && (
        <FormBlock title={strings('details_of_payment', { type: paymentType }).trim()} last>
          <View style={styles.rows}>
            {!!payment.referenceDate && getAmountBreakupItem(strings('reference_date'), getDisplayDate(payment.referenceDate.slice(0, 10)), 'referenceDate')}
            {getAmountBreakupItem(strings('reference_number'), payment.referenceNumber || 'N/A', 'referenceNumber')}
          </View>
        </FormBlock>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { ...pageColumn, paddingTop: dimension.verticalSmall },
  rows: { paddingTop: dimension.verticalSmall },
});
