import type { Address } from '@/core/session/records';

/** The records of other features that a document carries within it, as far as documents read them. */

export interface DocumentContact {
  code?: string;
  name?: string;
  paymentTermCode?: string;
  billingAddress?: Address[];
  shippingAddress?: Address[];
  customerType?: string;
  vendorType?: string;
  gstTreatment?: string;
  resident?: boolean;
  tdsApplicableIndia?: boolean;
  tdsInfoIndia?: object | null;
}

export interface LineProduct {
  name?: string;
  type?: string;
  advancedTracking?: string | null;
  exemptedMalaysia?: boolean;
  taxable?: boolean;
}

export interface LineTax {
  name?: string;
  percent?: number;
}

export interface LineAccount {
  code?: string;
  name?: string;
  natureOfIncomePayment?: string;
}

export interface CustomFieldValue {
  id?: number;
  code?: string;
  label?: string;
  value?: unknown;
}
