import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { LineAccount, LineProduct, LineTax } from './embeddedRecords';
import type { EnteredAmount } from './lines/enteredAmounts';
import type { WholeLine } from './lines/partsOfLines';
import type { TaxDetail } from './tax/Tax';

/** India: the tax that is withheld from the vendor on one line. */
export interface LineTds {
  deducteeType?: string;
  lineAmount?: number;
  assessableAmount?: number;
  incomePayment?: string;
  tdsRate?: number;
  tdsAmount?: number;
  payableAccount?: string;
  remark?: string;
}

/** A unit other than the product's own: `sourceConversionFactor` base units are `sinkConversionFactor` of it. */
export interface LineUnit {
  id?: number;
  uid?: string;
  schemaId?: number;
  name?: string;
  sourceUOM?: number;
  sinkUOM?: number;
  sourceConversionFactor?: number;
  sinkConversionFactor?: number;
  isBaseUom?: boolean;
}

/** What differs from country to country on a line. */
interface CountryFields {
  /** India: a line has either `igstRate`, or `cgstRate` and `sgstRate`. */
  igstRate?: number | null;
  cgstRate?: number | null;
  sgstRate?: number | null;
  igstAmount?: number;
  cgstAmount?: number;
  sgstAmount?: number;
  /** Is part of `taxAmount`. */
  cessAmount?: number;
  cessRule?: string | null;
  hsnOrSacCode?: string | null;
  /** False where the product is exempt from GST. */
  taxPreference?: boolean;
  taxExemptionReason?: string | null;
  /** The tax amounts were typed, not calculated. */
  userSetTaxes?: boolean;
  tdsInfoIndia?: LineTds | null;
  isTdsApplicableContact?: boolean;
  isTdsApplicableProduct?: boolean;
  isTdsApplicableAccount?: boolean;
  exciseApplicable?: boolean;
  exciseRate?: number;
  exciseType?: string;
  exciseAmount?: number;
  /** Despite its name, a Malaysian line is taxed only with this. */
  exemptedMalaysia?: boolean;
  /** United States. */
  taxable?: boolean;
}

/** How much of a line has gone into other documents, and where it came from. */
interface Progress {
  pendingQuantity?: number;
  pendingAmount?: number;
  uomPendingQuantity?: number;
  fulfilledQuantity?: number;
  quantityFulfilled?: number;
  receivedQuantityInOrder?: number;
  receivedQuantityInBills?: number;
  isPartialInvoice?: boolean;
  isPartialSalesOrder?: boolean;
  linkedQuoteItem?: number;
  linkedQuoteItemCode?: string;
  linkedOrderItem?: number;
  /** The id and code of the source's line, in a document that is being made from another one. */
  _itemId?: number;
  _itemCode?: string;
}

/** A line of any document, with a product or, on an expense bill, an account. Amounts are in the document's currency. */
export interface DocumentLine extends CountryFields, Progress {
  /** Only a line that the server has. */
  id?: number;
  /** Tells a line apart that has no `id` yet. */
  _localId?: number;
  lineNumber?: number;
  quotationItemCode?: string;
  salesOrderItemCode?: string;
  salesInvoiceItemCode?: string;
  purchaseOrderItemCode?: string;
  purchaseInvoiceItemCode?: string;

  product?: LineProduct | null;
  productCode?: string;
  productName?: string;
  productDescription?: string | null;
  productType?: string;
  productOrder?: number;
  advancedTracking?: string | null;
  /** In the product's base unit, as `unitPrice` is. */
  productQuantity?: number;
  unitPrice?: number;
  unitPriceInBaseCurrency?: number;
  /** The product's price when the line was made, in the organisation's currency. */
  initialUnitPrice?: number;

  account?: LineAccount | null;
  accountCode?: string;
  accountName?: string;
  accountDescription?: string | null;
  accountOrder?: number;
  amount?: number;
  amountInBaseCurrency?: number;

  documentUom?: number;
  documentUOMSchemaDefinition?: LineUnit | null;
  uomQuantity?: number;
  uomUnitPrice?: number;

  discount?: number;
  discountInPercent?: boolean;
  totalDiscount?: number;

  tax?: LineTax | null;
  taxCode?: string | null;
  taxName?: string | null;
  taxRate?: number;
  taxDetails?: TaxDetail[] | null;
  taxSystem?: string;
  taxAmount?: number;
  otherTaxAmount?: number;
  /** The user has chosen this tax for the line. It is never sent. */
  taxChosen?: boolean;

  /** After the discount, before tax. */
  subTotal?: number;
  totalAmount?: number;
  customField?: CustomFieldInput[] | null;

  /** The list price that the user has already been asked about, of one base unit. It is never sent. */
  offeredPrice?: number;
  /** What was withheld from a vendor before this one, from whom nothing is. It is never sent. */
  formerTds?: LineTds;
  /** Its price was read from paper, in the currency of whoever has written that: it stays the same in whichever the document gets. It is never sent. */
  printed?: boolean;
  /** By field, what was entered before the document's currency changed. It is never sent. */
  entered?: Partial<Record<string, EnteredAmount>>;
  /** What a line from another document had before its quantity was changed. Nor is this. */
  whole?: WholeLine;
}
