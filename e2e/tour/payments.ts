/*
 * Names ways through receiving and making payments, applying advances, offsetting documents and
 * viewing attachments. The screens take whole documents rather than ids, so small factories build
 * those parameters from the demo when a way opens its screen. Callbacks are empty, as the screens'
 * results go unused here. Entries for editing, deleting or refused amounts continue from shared
 * ways.
 */
import { AppModules } from '../../src/core/constants/AppModules';
import type { BusinessDocument, PaymentEntry } from '../../src/features/documents/data/BusinessDocument';
import { Documents } from '../../suite/engines/documents';
import type { Payable } from '../../suite/engines/settlement';
import { ownerOf } from '../../suite/services/core';
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

/** The newest with these values, as the viewer holds it. */
function viewed({ records, tenantId, first }: Demo, documentType: Payable, values = {}) {
  // The record found by first supplies just the id. The document itself comes from get and then
  // details, both bound to this tenant, so screens receive the detailed form and not the raw
  // record.
  const documents = new Documents(records, tenantId);
  return documents.details(documents.get(documentType, first<{ id: number }>('documents', { documentType, ...values }).id)) as BusinessDocument;
}

/**
 * Curried so that kind and values are fixed here, while the lookup waits for the demo.
 */
const paying = (kind: Payable, values?: object) => (demo: Demo) => ({ invoiceData: viewed(demo, kind, values), callbackPayment() {} });
/**
 * SALES_INVOICE maps to AppModules.SalesInvoice; the other kinds fall through to
 * PurchaseInvoiceProduct, which suits the PURCHASE_INVOICE passed below.
 */
const settingOff = (kind: Payable, values?: object) => (demo: Demo) => ({
  data: { document: viewed(demo, kind, values), documentType: kind === 'SALES_INVOICE' ? AppModules.SalesInvoice : AppModules.PurchaseInvoiceProduct },
  callbackOffsetData() {},
});

const save = 'actionsHeaderRightButtonAction';
const receive = signedIn().open('ReceivePaymentScreen', paying('SALES_INVOICE'));
const detail = signedIn().open('PaymentItemDetailScreen', (demo) => {
  // A partly paid invoice is requested because the screen shows an existing payment: the first
  // knockoffInfo entry becomes the item, so there must be at least one.
  const invoiceData = viewed(demo, 'SALES_INVOICE', { paymentStatus: 'PARTIAL' });
  return { invoiceData, paymentData: { item: invoiceData.knockoffInfo?.[0] as PaymentEntry, can_write: true, can_delete: true }, callbackPayment() {} };
});
const advances = signedIn().open('ApplyPaymentScreen', settingOff('SALES_INVOICE')).type('textInputViewOpenItem0', '850');
const offset = signedIn().open('DocumentOffsetScreen', settingOff('PURCHASE_INVOICE'));
const files = signedIn().open('AttachmentListScreen', ({ suite, records, tenantId }) => {
  const filesOf = (id: number) => suite.files.of(ownerOf('EXPENSE', String(id), tenantId));
  // Takes the first expense that has a file, since the screen needs something to list and delete.
  // If none has, the id becomes 0.
  const documentId = records.collection('payments/make', tenantId).rows.find(({ id }) => filesOf(id).length)?.id ?? 0;
  const attachments = filesOf(documentId).map(({ attachmentId, attachmentFileName }) => ({ id: attachmentId, name: attachmentFileName }));
  return { type: AppModules.Expense, documentId, attachments };
});

/**
 * For withholding tax, the move to PH is placed ahead of open so that it is in force when the
 * screen opens.
 */
export default {
  receive,
  'receive, payment type': receive.tap('Payment type'),
  'receive, date': receive.tap('Date received'),
  'receive, no account': receive.tap(save),
  'receive, dollars': signedIn().open('ReceivePaymentScreen', paying('SALES_INVOICE', { currency: 'USD' })),
  'make, with withholding tax': signedIn()
    .given(({ moveTo }) => moveTo('PH'))
    .open('MakePaymentScreen', paying('PURCHASE_INVOICE')),
  detail,
  'detail, editing': detail.tap(save),
  'detail, deleting': detail.tap('actionsHeaderRightButton2Action'),
  advances,
  'prepayments, none': signedIn().open('ApplyPaymentScreen', settingOff('PURCHASE_INVOICE')),
  offset,
  'offset, too much': offset.type('textInputViewOpenItem0', '2000'),
  files,
  'files, one deleted': files.tap(/^deleteAttachment_/),
};
