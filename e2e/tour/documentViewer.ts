/*
 * Shows stored documents in their viewers, from quotation to expense bill, along with the actions
 * reached from there. `viewing` gets a signed-in way, a module and the field values that pick the
 * record. Several stops then continue from the same viewed document. The values must match a
 * record of the chosen account, because accounts differ in the documents they hold.
 */
import { AppModules } from '@/core/constants/AppModules';
import { viewing } from '../documentViewer/viewing';
import { signedIn } from '../guide/way';

/**
 * These are used as values at run time, so the import of `AppModules` can't become a type-only
 * one.
 */
const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct, PurchaseInvoiceExpense } = AppModules;

/**
 * Picked by its memo text, so rewording that memo in the demo data breaks the quotation stops that
 * build on this way.
 */
const quotation = viewing(signedIn(), Quotation, { memo: 'Prices hold while stocks last.' });
const invoice = viewing(signedIn(), SalesInvoice, { paymentStatus: 'PARTIAL' });
/**
 * Both flags belong to the choice: the order must be neither billed nor a draft.
 */
const order = viewing(signedIn(), PurchaseOrder, { billed: false, draft: false });
/**
 * A sequence code names one particular document, where the values used for `invoice` and `order`
 * describe a state that several documents could share.
 */
const charged = viewing(signedIn(), Quotation, { documentSequenceCode: 'FREIGHT-7' });
const annotated = viewing(signedIn('unitedKingdom'), SalesInvoice, { documentSequenceCode: 'TERRACE-2' });

/**
 * In a chain the later step acts on the screen the earlier one leaves: the charges stop opens the
 * tax details first and then scrolls.
 */
export default {
  quotation,
  'quotation, next document': quotation.tap('quotationViewDocumentAction'),
  'quotation, deleting': quotation.tap('quotationViewActionsHeaderRightButton2Action').allow('staying'),
  'quotation, sharing': quotation.tap('quotationViewShare'),
  'quotation, half invoiced': viewing(signedIn(), Quotation, { hasPartialInvoice: true, status: 'OPEN' }),
  'quotation with charges': charged.tap(/Tax details/).scroll(),
  'quotation with charges, no copy': charged.tap('quotationViewCopy').allow('staying'),
  'sales order': viewing(signedIn(), SalesOrder, { status: 'CLOSED' }),
  invoice,
  'invoice, payments': invoice.scroll(),
  'invoice, more actions': invoice.tap('invoiceViewMore'),
  'invoice, printing': invoice.tap('invoiceViewPrint'),
  'invoice, preview': invoice.tap('invoiceViewPrint', 'Print now', 'bottomActionsItemAction_Modern'),
  'invoice, picture': invoice.tap('invoiceViewAttachment'),
  'invoice in dollars': viewing(signedIn(), SalesInvoice, { currency: 'USD' }).scroll(),
  'invoice with files and fields': annotated.scroll(),
  'opening invoice': viewing(signedIn('unitedKingdom'), SalesInvoice, { documentSequenceCode: 'OPENING-1' }),
  'purchase order, next document': order.tap('purchaseOrderViewDocumentAction'),
  bill: viewing(signedIn('unitedStates'), PurchaseInvoiceProduct, { paymentStatus: 'RECEIVED', purchaseInvoiceType: 'INVENTORY' }),
  'expense bill with TDS': viewing(signedIn(), PurchaseInvoiceExpense, { documentSequenceCode: 'RENT-114' }),
};
