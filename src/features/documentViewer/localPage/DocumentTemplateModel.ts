export interface LineItemModel {
  productName?: string;
  accountName?: string;
  hsnOrSacCode?: string | null;
  productDescription?: string | null;
  /** The product's number. */
  documentSequenceCode?: string;
  unitPrice?: number;
  quantity?: number;
  /** An amount with the organisation's decimals, or a percentage with its sign. */
  discount: string;
  /** The name of the tax, else its amount. */
  tax?: string | number;
  excise?: number;
  amount?: number;
  /** Those of India's taxes that the line has a rate of. */
  gst: { name: Gst; label: string; amount: number }[];
}

export const gstNames = ['IGST', 'SGST', 'CGST'] as const;
export type Gst = (typeof gstNames)[number];

export const documentLayouts = {
  QUOTATION: { isSales: true, hasAccounts: false, title: 'Quotation' },
  INVOICE: { isSales: true, hasAccounts: false, title: 'Invoice' },
  PURCHASE_ORDER: { isSales: false, hasAccounts: false, title: 'Purchase Order' },
  PURCHASE_INVOICE: { isSales: false, hasAccounts: false, title: 'Bill' },
  EXPENSE_INVOICE: { isSales: false, hasAccounts: true, title: 'Expense Bill' },
};

/** What the local page shows of a document. */
export interface DocumentTemplateModel {
  documentType: keyof typeof documentLayouts;
  documentCode?: string;
  refDocumentCode?: string;
  /** A code, such as "INR". */
  currency: string;
  tenantName?: string;
  tenantBillingAddress: string;
  tenantShippingAddress: string;
  /** The tax compliance code. */
  tenantCountry: string;
  tenantGstin?: string | null;
  contactName?: string;
  contactBillingAddress: string;
  contactShippingAddress: string;
  placeOfSupply?: string | null;
  firstDate: string;
  secondDate: string;
  lineItem: LineItemModel[];
  /** After the discounts. */
  subtotal: number;
  discount: number;
  /** Without the cess. */
  taxAmount: number;
  cessAmount: number;
  tcsAmount?: number;
  totalTdsAmount?: number;
  roundOffAmountInDocumentCurrency?: number;
  totalAmount?: number;
  memo?: string | null;
}
