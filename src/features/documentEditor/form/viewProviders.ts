/*
 * Holds the wording of the document form for each document type and turns it into finished texts.
 * A table keeps text keys, not texts, and the function below looks them up when called, so the
 * language in use at that moment counts. The labels of the head rows are made in a second step,
 * because one of them depends on the document this one was made from. The key function for lines
 * stands on its own and serves the list.
 */
import { AppModules, type DocumentType, hasAccountLines, isSalesDocument } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import type { LinkedDocument } from '@/features/documents/data/BusinessDocument';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { numberedDocuments } from '@/features/product/data/sequenceFormats';

/**
 * `as const` keeps each key as its exact literal here and in the tables below, instead of widening
 * it to any string.
 */
const dueLabels = { docDate: 'Date', dueOrValidDate: 'Due Date', dueOrValidDate_pre: 'Due' } as const;
/**
 * Has no `docDate`, unlike the labels above, so each form that spreads it must add its own.
 */
const validLabels = { dueOrValidDate: 'Valid Till Date', dueOrValidDate_pre: 'Valid Till' } as const;
/**
 * Shared by the product and the expense bill, which differ in titles, save text and test ID.
 */
const bill = { ...dueLabels, link: () => 'Purchase Order' as const } as const;

/** Sales documents whose goods a vendor delivers. */
const dropShipped = { QUOTATION: 'Quotation', SALES_ORDER: 'sales_order', SALES_INVOICE: 'Sales Invoice' } as const;

/** What the form says for each type. `link` names the kind of document that this one was made from. */
const forms = {
  [AppModules.Quotation]: {
    ...validLabels,
    docDate: 'Quotation Date',
    titles: ['New Quotation', 'Edit Quotation'],
    saveAction: 'Quotation',
    link: () => 'Quotation' as const,
    listTestID: 'quotationListView',
  },
  [AppModules.SalesOrder]: {
    ...validLabels,
    docDate: 'sales_order_date',
    titles: ['New Sales Order', 'Edit Sales Order'],
    saveAction: 'sales_order',
    link: () => 'quotations' as const,
    listTestID: 'salesOrderListView',
  },
  [AppModules.SalesInvoice]: {
    ...dueLabels,
    titles: ['New Invoice', 'Edit Invoice'],
    saveAction: 'Sales Invoice',
    // Anything but a sales order, including no source at all, is called a quotation.
    link: (source?: string) => (source === 'SALES_ORDER' ? 'sales_order' : 'Quotation'),
    listTestID: 'salesInvoiceListView',
  },
  [AppModules.PurchaseOrder]: {
    ...dueLabels,
    titles: ['New Order', 'Edit Order'],
    saveAction: 'Purchase Order',
    // A source of `SALES_INVOICE` gives "Sales Invoice". An unknown or missing source finds no
    // entry and falls back to "Purchase Order".
    link: (source?: string) => dropShipped[source as keyof typeof dropShipped] ?? 'Purchase Order',
    listTestID: 'purchaseOrderListView',
  },
  [AppModules.PurchaseInvoiceProduct]: { ...bill, titles: ['New Bill', 'Edit Bill'], saveAction: 'Purchase Invoice', listTestID: 'purchaseInvoiceListView' },
  [AppModules.PurchaseInvoiceExpense]: {
    ...bill,
    titles: ['New Expense Bill', 'Edit Expense Bill'],
    saveAction: 'Expense Invoice',
    listTestID: 'expenseInvoiceListView',
  },
} as const satisfies Record<DocumentType, object>;

/**
 * Derived from the function, so a label added there is at once part of the type that the form rows
 * use.
 */
export type AddEditDocumentViewProvider = ReturnType<typeof getAddEditDocumentViewProvider>;
export type FormLabels = ReturnType<AddEditDocumentViewProvider['getSummaryFormLabel']>;

/** The texts and switches by which the forms of the six types differ. */
export function getAddEditDocumentViewProvider(type: DocumentType, edit: boolean) {
  // The table is checked against `DocumentType`, so a new type without an entry does not compile
  // and this lookup always finds one.
  const form = forms[type];
  const hasProducts = !hasAccountLines(type);
  // `hasProducts` switches scanning, the text for adding and the text of the tax toggle together.
  // Of the two titles, the first is for a new document and the second for editing.
  return {
    sellModule: isSalesDocument(type),
    moduleName: numberedDocuments[type],
    listTestID: form.listTestID,
    scanItem: hasProducts,
    screenTitle: strings(form.titles[edit ? 1 : 0]),
    saveActionText: strings(form.saveAction),
    addItemText: strings(hasProducts ? 'add_item_chargeable' : 'add_account'),
    inclusiveToggleText: strings(hasProducts ? 'product_price_inclusive_tax' : 'account_amount_inclusive_tax'),
    // Called without a linked document it still returns a link label, the fallback of that type.
    // Whether to show it is up to the caller.
    getSummaryFormLabel: (linked?: LinkedDocument) => ({
      contact: strings('Select Contact'),
      docDate: strings(form.docDate),
      dueOrValidDate: strings(form.dueOrValidDate),
      docDate_pre: strings('Date'),
      dueOrValidDate_pre: strings(form.dueOrValidDate_pre),
      link: strings(form.link(linked?.documentType)),
    }),
  };
}

/**
 * Uses `||` and not `??`, so an ID of 0 or an empty one also gives way to the local ID. Lines that
 * have no ID yet need distinct local ones, or the list would mix up their rows. Once a line gets
 * an ID its key changes, and its row is mounted anew.
 */
export const getDocumentItemKey = (line: DocumentLine) => line.id || line._localId;
