import { namedAsKeys } from '@/core/analytics/events';

const actions = {
  paymentTypeTCTapped: 'Show_PaymentType_Screen',
  receiveDateTCTapped: 'Show_DateReceive_Screen',
  amountReceivedTCTapped: 'Show_AmountReceived_Screen',
  receivedFromTCTapped: 'Show_ReceivedFrom',
  chequesRefDateTCTapped: 'Show_ChequeRefNumber',
  chequeRefNumberTCTapped: 'Show_ChequesRefDate',
  refNumberTCTapped: 'Show_RefNumber',
  sentDateTCTapped: 'Show_DateSent_Screen',
  amountSentTCTapped: 'Show_AmountSent_Screen',
  depositedToTCTapped: 'Show_Deposit_Screen',
} as const;

/** These are sent under the name of another event. */
const furtherActions = {
  navInvoiceButtonTapped: 'Show_InvoiceView_Screen',
  navPurchaseInvoiceButtonTapped: 'Show_PurchaseInvoiceView_Screen',
} as const;

const furtherNames = {
  navBackButtonTapped: 'navBackButtonTapped',
  navConfirmButtonTapped: 'navConfirmButtonTapped',
} as const;

/** What is counted on the forms of payments and fund transfers. The two cheque actions are crossed, as the reports know them. */
export const PaymentEventsAnalyticsConstants = {
  Name: { ...namedAsKeys(actions), ...furtherNames },
  Action: { ...actions, ...furtherActions },
} as const;
