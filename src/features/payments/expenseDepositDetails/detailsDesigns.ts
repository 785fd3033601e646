import type { TextKey } from '@/core/localisation/strings';
import { type MoneySide, moneySides } from '@/features/documents/data/MoneySide';
import type { PaymentLine, PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { getPaymentTypeName } from '../data/paymentTypes';

export type DetailsRoute = 'ExpenseDetailsScreen' | 'DepositDetailsScreen';

export interface DetailsDesign {
  side: MoneySide;
  texts: Record<'ownAccount' | 'lineAccount' | 'deleteQuestion', TextKey>;
  /** The money comes from the organisation's own account, which therefore stands first. */
  accountFirst?: true;
  /** An account that the look-up doesn't name keeps the name that was stored with the record. */
  keepsStoredNames?: true;
  /** Opening counts as the start of making a record. */
  startsFunnel?: true;
  /** The values of the rows that differ. A row without a value isn't drawn. */
  paymentType(record: PaymentRecord): string;
  reference(record: PaymentRecord): string | undefined;
  lineAccount(line: PaymentLine): string | undefined;
  lineTax(line: PaymentLine): string | undefined;
}

export const detailsDesigns: Record<DetailsRoute, DetailsDesign> = {
  ExpenseDetailsScreen: {
    side: moneySides.out,
    texts: { ownAccount: 'pay_from_account_title', lineAccount: 'pay_to_account', deleteQuestion: 'expense_delete_message' },
    accountFirst: true,
    paymentType: ({ paymentType }) => getPaymentTypeName(paymentType),
    reference: ({ referenceNumber }) => referenceNumber,
    lineAccount: ({ accountName, documentCode }) => (accountName === '' ? documentCode : accountName),
    lineTax: ({ taxName }) => taxName || undefined,
  },
  DepositDetailsScreen: {
    side: moneySides.in,
    texts: { ownAccount: 'pay_to_account', lineAccount: 'receive_from_account', deleteQuestion: 'deposit_delete_message' },
    keepsStoredNames: true,
    startsFunnel: true,
    paymentType: ({ paymentType }) => (paymentType ? getPaymentTypeName(paymentType) : ''),
    reference: ({ referenceNumber }) => referenceNumber || undefined,
    lineAccount: ({ accountName }) => accountName || undefined,
    lineTax: ({ taxAmount, taxName }) => (taxAmount ? (taxName ?? '') : undefined),
  },
};
