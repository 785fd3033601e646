import { strings, type TextKey } from '@/core/localisation/strings';

/** The words for codes that records hold. A code that has none is shown as it came. */
const names: Record<string, TextKey> = {
  ACTIVE: 'active',
  INACTIVE: 'inactive',

  SALES: 'Sales',
  PURCHASE: 'purchase',
  BOTH: 'both',

  MONTHLY: 'monthly_',
  QUARTERLY: 'quarterly',
  YEARLY: 'yearly_',
  ACCRUAL: 'accrual_basis',
  CASH: 'cash_basis',

  // What custom fields are attached to
  CONTACT: 'filter_contact',
  DEAL: 'deal',
  PRODUCT: 'product',
  ACCOUNT: 'account',
  JOURNAL: 'je_normal',
  QUOTATION: 'Quotation',
  SALESORDER: 'sales_order',
  INVOICE: 'invoice',
  ORDER: 'Purchase Order',
  BILL: 'Purchase Invoice',
  EXPENSE: 'expenses',
  DEPOSIT: 'deposits',

  // The types of custom fields
  TEXT: 'custom_field_text',
  NUMBER: 'custom_field_number',
  DROPDOWN: 'custom_field_dropdown',
  DATE: 'Date',
  USER: 'custom_field_user',
};

export function nameOfCode(code?: string | null): string {
  const key = names[code?.toUpperCase() ?? ''];
  return key ? strings(key) : (code ?? '');
}
