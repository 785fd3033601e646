import type { Contact } from '@/features/contacts/data/Contact';
import type { Product } from '@/features/product/data/Product';
import type { Tax, TaxCalculationResult, TaxDetail } from './tax/Tax';

/** The records of other features that a document carries within it, as far as documents read them. */

export type DocumentContact = Contact & { tdsApplicableIndia?: boolean };

export interface LineProduct extends Partial<Product> {
  code?: string;
  /** Its tax on the document's side. */
  tax?: LineTax | null;
  taxDetails?: TaxDetail[];
  /** What one unit comes to, once a calculator has seen it. */
  taxCalculationResult?: TaxCalculationResult;
}

/** The tax of a contact that has none has nulls in it. */
export type LineTax = { [Key in keyof Tax]?: Tax[Key] | null };

export interface LineAccount {
  code?: string;
  name?: string;
  description?: string | null;
  taxCode?: string | null;
  taxName?: string | null;
  taxRate?: number;
  isTdsApplicable?: boolean | null;
  natureOfIncomePayment?: string | null;
}
