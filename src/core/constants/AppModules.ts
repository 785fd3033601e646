/** The type codes of documents and records: family, kind and, for variants and pick lists, sub-kind. */
export const AppModules = {
  Quotation: '01-001',
  SalesInvoice: '01-002',
  PurchaseOrder: '01-003',
  PurchaseInvoiceProduct: '01-003-1',
  PurchaseInvoiceExpense: '01-003-2',
  SalesOrder: '01-004',
  Expense: '01-005',
  Deposit: '01-006',
  ContactBusinessUnit: '01-007',
  ContactTDS: '01-008',
  ContactNoTDSDeductionReason: '01-009',
  Customer: '02-001',
  Product: '02-002',
  ProductHsnSacCodes: '02-002-1',
  ProductUOM: '02-002-2',
  ProductExemptionReason: '02-002-3',
  ProductTariffServiceCodes: '02-002-4',
  ProductExemptionReasonMY: '02-002-5',
  ProductWHTID: '02-002-6',
  ContactPaymentTerms: '02-002-7',
  ProductUQCCode: '02-002-8',
  Accounts: '02-003',
  AccountByGroups: '02-003-1',
  AccountBankCash: '02-003-2',
  JournalEntry: '02-004',
  Crm: '03',
  Fulfillment: '04-001',
  GoodsReceived: '04-002',
  StockTransfer: '05-001',
  StockAdjustment: '05-002',
  CycleCount: '05-003',
} as const;
export type AppModule = ValueOf<typeof AppModules>;

/** The type codes of the six documents that have lines. Tables of what else differs between them are keyed by these. */
export type DocumentType = (typeof AppModules)[
  | 'Quotation'
  | 'SalesOrder'
  | 'SalesInvoice'
  | 'PurchaseOrder'
  | 'PurchaseInvoiceProduct'
  | 'PurchaseInvoiceExpense'];

/** A table that has to answer for every type of document, and may for other kinds of records. Any text can be looked up in it. */
export type ByDocumentType<Value> = Record<DocumentType, Value> & { [kind: string]: Value | undefined };

/** What a type of document is. Whoever treats some of them alike goes by this, not by their codes. */
interface DocumentNature {
  /** Sales go from offers to invoices, which customers pay; purchases from orders to bills. */
  stage: 'offer' | 'invoice' | 'order' | 'bill';
  /** What its lines name. */
  itemType: typeof AppModules.Product | typeof AppModules.Accounts;
  roundsOff: boolean;
  recurs: boolean;
}

const { Product, Accounts } = AppModules;

const natures: ByDocumentType<DocumentNature> = {
  [AppModules.Quotation]: { stage: 'offer', itemType: Product, roundsOff: true, recurs: true },
  [AppModules.SalesOrder]: { stage: 'offer', itemType: Product, roundsOff: true, recurs: false },
  [AppModules.SalesInvoice]: { stage: 'invoice', itemType: Product, roundsOff: true, recurs: true },
  [AppModules.PurchaseOrder]: { stage: 'order', itemType: Product, roundsOff: true, recurs: true },
  [AppModules.PurchaseInvoiceProduct]: { stage: 'bill', itemType: Product, roundsOff: true, recurs: true },
  [AppModules.PurchaseInvoiceExpense]: { stage: 'bill', itemType: Accounts, roundsOff: false, recurs: true },
};

export const natureOf = (type: DocumentType): DocumentNature => natures[type];
const isAt = (type: string, ...stages: DocumentNature['stage'][]) => stages.some((stage) => stage === natures[type]?.stage);

export const isSalesDocument = (type: string) => isAt(type, 'offer', 'invoice');
export const isOffer = (type: string) => isAt(type, 'offer');
/** One of the two kinds of bills. */
export const isBillDocument = (type: string) => isAt(type, 'bill');
/** Its lines are accounts, not products. */
export const hasAccountLines = (type: string) => natures[type]?.itemType === Accounts;
/** Notes, advance payments and the contact's other documents are set off against these, and some countries number them. */
export const isProductInvoice = (type: string) => isAt(type, 'invoice', 'bill') && !hasAccountLines(type);

/** A credit note is issued on the sales side, a debit note on the purchase side. */
export const CreditDebitNotesTypeEnum = { SALES: 'SALES', PURCHASE: 'PURCHASE' } as const;

export const APPROVAL_STATUS = {
  PENDING_FOR_APPROVAL: 'PENDING_FOR_APPROVAL',
  APPROVED: 'APPROVED',
  REJECTED: 'REJECTED',
  NOT_REQUIRED: 'NOT_REQUIRED',
  PENDING: 'PENDING',
} as const;

/** What a screen calls each approval status. */
export const APPROVAL_STATUS_LIST: Record<keyof typeof APPROVAL_STATUS, string> = {
  PENDING_FOR_APPROVAL: 'Pending for approval',
  PENDING: 'Pending for approval',
  APPROVED: 'Approved',
  REJECTED: 'Rejected',
  NOT_REQUIRED: 'Draft',
};

export const FulfillmentStatus = { UNFULFILLED: 'UNFULFILLED', PARTIAL_FULFILLED: 'PARTIAL_FULFILLED', FULLY_FULFILLED: 'FULLY_FULFILLED' } as const;

export const ReceivedGoodsStatus = {
  UNRECEIVED: 'UNRECEIVED',
  PARTIAL_RECEIVED: 'PARTIAL_RECEIVED',
  FULLY_RECEIVED: 'FULLY_RECEIVED',
  NOT_APPLICABLE: 'NOT_APPLICABLE',
} as const;

export const FulfillmentType = { DEFAULT: 'DEFAULT', DROP_SHIP: 'DROP_SHIP', PICK_PACK_SHIP: 'PICK_PACK_SHIP' } as const;

/** Whether the stock of a product is tracked. */
export const ProductType = { TRACKED: 'TRACKED', NONTRACKED: 'NONTRACKED' } as const;

/** How an Australian organisation reports its business activity: stored by name, shown as text. */
export const BAS_REPORTING = { SIMPLER: 'Simple Reporting Method', FULL: 'Full Reporting Method' } as const;

/** The payment method that a payment screen holds, and below what a request says for it. */
export const PaymentType = { CHEQUE: 'Cheque', BANK: 'Bank', Bank_Transfer: 'Bank_Transfer', CASH: 'Cash' } as const;
export const PaymentStringType = { Cheque: 'CHEQUE', Bank: 'BANK_TRANSFER', Bank_Transfer: 'BANK_TRANSFER', Cash: 'CASH' } as const;

export const TransactionType = { CREDIT: 'Cr', DEBIT: 'Dr' } as const;

export const MonthNameType = {
  JANUARY: 'JAN',
  FEBRUARY: 'FEB',
  MARCH: 'MAR',
  APRIL: 'APR',
  MAY: 'MAY',
  JUNE: 'JUN',
  JULY: 'JUL',
  AUGUST: 'AUG',
  SEPTEMBER: 'SEP',
  OCTOBER: 'OCT',
  NOVEMBER: 'NOV',
  DECEMBER: 'DEC',
} as const;

/** The steps of a dashboard's summary. */
export const SegmentType = { DAY: 'DAY', MONTH: 'MONTH' } as const;

/** What a screen shows: nothing yet, a loader, its content. */
export const ViewState = { None: 0, Loading: 1, Normal: 2 } as const;

/** The mode of a form. */
export const ScreenState = { CREATE: 0, VIEW: 1, EDIT: 2 } as const;

export const SortState = { SORT_AMOUNT_LARGEST: 0, SORT_AMOUNT_SMALLEST: 1, SORT_DATE_LATEST: 2, SORT_DATE_OLDEST: 3 } as const;

export const QuotationsListType = { expired: 0, pending: 1, processed: 2, draft: 3, all: 4 } as const;
export const SalesOrderListType = { expired: 0, pending: 1, closed: 2, draft: 3, all: 4 } as const;
export const InvoiceListType = { overdue: 0, unpaid: 1, paid: 2, draft: 3, partial: 4, all: 5 } as const;
export const PurchaseOrderListType = { open: 0, billed: 1, closed: 2, draft: 3, all: 4 } as const;

/** The accessibility flag of views that carry a test id. */
export const viewAccessEnabled = false;

/** What a row of an action sheet does. Handlers compare these, never the shown text. */
export const ActionType = {
  CustomSequence: 'custom_sequence',
  ItemSelection: 'item_selection',
  Cancel: 'cancel',
  Print: 'print',
  Share: 'share',
  PrintNow: 'print_now',
  ThermalPrinter: 'thermal_printer',
  ShareNow: 'share_now',
  Direct: 'direct',
  PickPackShip: 'pick_pack_ship',
  GenerateAutoFulfilledInvoice: 'generate_auto_fulfilled_invoice',
  GeneratePartialInvoice: 'generate_partial_invoice',
  GenerateInvoiceOnly: 'generate_invoice_only',
  GenerateAutoFulfilledSO: 'generate_auto_fulfilled_sales_order',
  GeneratePartialSO: 'generate_partial_sales_order',
  GenerateSOOnly: 'generate_sales_order_only',
  DropShip: 'drop_ship',
  Void: 'void',
  ReadyToShip: 'ready_to_ship',
  Pack: 'Pack',
  Ship: 'Ship',
  PrintPackingSlip: 'print_packing_slip',
  PrintShippingLabels: 'print_shipping_labels',
} as const;

/** The same for the action sheets of the settings. */
export const BottomListActionType = {
  ACTIVATE: 'activate',
  DEACTIVATE: 'deactivate',
  EDIT: 'edit',
  DELETE: 'delete',
  DAILY: 'DAILY',
  WEEKLY: 'WEEKLY',
  MONTHLY: 'MONTHLY',
  CANCEL: 'CANCEL',
} as const;

/** What a shared selection list holds; its text for an empty list goes by this. */
export const BottomSheetState = {
  INVISIBLE: 0,
  TAGS: 1,
  DEAL: 2,
  PERSON: 3,
  ORGANISATION: 4,
  USER: 5,
  CONTACTS: 6,
  WAREHOUSE: 7,
  PICK_STATUS: 8,
  PACK_STATUS: 9,
  SHIP_STATUS: 10,
} as const;

/** The values of one of these tables: `ValueOf<typeof ViewState>`. */
export type ValueOf<Table> = Table[keyof Table];
