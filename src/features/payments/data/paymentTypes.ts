import { PaymentStringType } from '@/core/constants/AppModules';
import { getPaymentTermName } from '@/core/format/countryFeatures';

/** How an expense or a deposit can be paid, as its form offers it. */
export const PaymentTypes = ['Cheque', 'Bank', 'Cash', 'Current Liabilities'] as const;
export type PaymentTypeLabel = (typeof PaymentTypes)[number];

/** The ways that the server has a name for, and that a payment against a document can take. */
export const paymentMethods = ['Cheque', 'Bank', 'Cash'] as const;
export type PaymentMethod = (typeof paymentMethods)[number];

export const paymentMethodOf = (stored?: string | null) => paymentMethods.find((method) => PaymentStringType[method] === stored);

export const getLocalPaymentType = (stored?: string | null): PaymentTypeLabel => paymentMethodOf(stored) ?? 'Current Liabilities';

/** In the user's language. */
export const getPaymentTypeName = (stored?: string | null) => getPaymentTermName(getLocalPaymentType(stored));

export const getServerPaymentType = (label?: string | null) => PaymentStringType[paymentMethods.find((method) => method === label) ?? 'Cash'];
