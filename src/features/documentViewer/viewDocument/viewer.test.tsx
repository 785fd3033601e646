/*
 * Opens stored documents in the viewer and checks what comes of converting, copying, editing,
 * fulfilling, sharing and deleting them. `view` signs in, finds a document by its values, lets the
 * test prepare it and opens the screen; `save` completes the editor that some actions lead to. The
 * tests hold the stored objects themselves, so a change made after opening acts as a colleague's:
 * the viewer learns of it only by asking again. Failures have to be set before the request that
 * they are to hit.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { setApprovalRules } from '@/../suite/engines/approvalRules';
import { linesOf, type StoredDocument } from '@/../suite/engines/documentKinds';
import { Documents, documentsOf } from '@/../suite/engines/documents';
import { Settlement } from '@/../suite/engines/settlement';
import { Table } from '@/../suite/engines/tables';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, choice, comesToShow, opener, returnsTo, rightButton, shown, tap, tapAgain, type as write } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { ShareUtils } from '@/core/files/ShareUtils';
import { TokenManager } from '@/core/session/TokenManager';
import { accountingScreens } from '@/features/accounting/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getStringDocumentType } from '@/features/documents/data/DocumentDesign';
import { addDraft } from '@/features/documents/data/tables/addDraft';
import { viewDesigns } from '../data/viewDesigns';
import { documentViewerScreens } from '../routes';

const { suite } = useSuite();
const { AddDocumentScreen } = documentEditorScreens;
/**
 * The screens that the viewer leads to. The two stacks render nothing, because the tests only
 * check that they are reached.
 */
const others = { ...accountingScreens, AddDocumentScreen, FRGStack: () => null, PickPackShipStack: () => null };
const open = await opener({ ViewDocumentScreen: documentViewerScreens.ViewDocumentScreen, ...others } as typeof documentViewerScreens);
const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill, PurchaseInvoiceExpense: ExpenseBill } = AppModules;

/**
 * Read anew on each call, since the tenant is known only after `view` has signed in.
 */
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
/**
 * Gives the live rows: tests splice them to delete a document and compare them by identity. A new
 * document is expected in first place, which `save` relies on.
 */
const stored = () => documentsOf(suite.records, tenantId()).rows;
const settled = () => waitFor(() => expect(screen.queryByTestId(/loaderView/i)).toBeNull());

/**
 * The order counts. `prepare` runs after the sign-in and the search but before the screen opens,
 * so its changes are part of what the viewer first loads, and its failures hit the first requests.
 */
async function view(type: DocumentType, values: object, prepare?: (document: StoredDocument & { code: string }) => unknown) {
  await signIn(suite, 'india');
  // A type without a string of its own is looked for as 'PURCHASE_INVOICE'. A row has to equal
  // each of the values strictly, and the first such row is taken.
  const wanted = Object.entries({ documentType: getStringDocumentType(type) ?? 'PURCHASE_INVOICE', ...values });
  const document = stored().find((row) => wanted.every(([key, value]) => row[key] === value));
  if (!document) throw new Error('The demo has no such document.');
  await prepare?.(document);
  const listCallBack = vi.fn();
  open('ViewDocumentScreen', { type, code: document.code, listCallBack });
  return { document, listCallBack, prefix: viewDesigns[type].testIdPrefix };
}

/** Saves what the editor shows, and answers the new document once its viewer stands in the editor's place. */
async function save(type: DocumentType) {
  // Kept for a comparison by identity: the save has gone through once another object stands in
  // first place.
  const [before] = stored();
  await returnsTo('AddDocumentScreen');
  await screen.findByText('Save');
  // The editor may still be loading when its button appears, so the tap waits for the loaders to
  // go.
  await settled();
  await tap(rightButton, 'documentButtonAction');
  await waitFor(() => expect(stored()[0]).not.toBe(before));
  const made = stored()[0] as NonNullable<typeof before>;
  await comesToShow(`${viewDesigns[type].testIdPrefix}ActionsHeaderTitleText`, made.documentSequenceCode);
  expect(screen.queryByText('Save')).toBeNull();
  return made;
}

const pending = { status: 'OPEN', draft: false };

// Each case holds the source's type and values, the button, the choice, the type to be made and
// the status that the source shows afterwards. In the second, a quotation becomes a sales order
// and then reads 'Processed'.
test.each([
  [Quotation, { ...pending, hasPartialInvoice: false }, 'DocumentAction', 'Invoice only', SalesInvoice, 'Processed'],
  [Quotation, { ...pending, hasPartialInvoice: false }, 'SalesOrderAction', 'Sales order only', SalesOrder, 'Processed'],
  [SalesOrder, pending, 'DocumentAction', 'Invoice and fulfill everything', SalesInvoice, 'Closed'],
  [PurchaseOrder, { billed: false, draft: false }, 'DocumentAction', 'Bill only', Bill, 'Billed'],
])('%s %j is taken further by %s, "%s"', async (type, values, button, row, target, status) => {
  const { document, listCallBack, prefix } = await view(type, values);
  await tap(prefix + button, choice(row));
  const made = await save(target);
  // A source without a `contactCode` is compared by its `vendorCode`. Both amounts must come
  // through the conversion unchanged.
  expect(made).toMatchObject({ contactCode: document.contactCode ?? document.vendorCode, totalAmount: document.totalAmount, taxAmount: document.taxAmount });
  // One step back leads from the new document to its source, not to the editor. The list hears of
  // the change only when the source's viewer closes too, hence no call before the second step and
  // one after it.
  await tap(back);
  await comesToShow(`${prefix}StatusText`, status);
  expect(listCallBack).not.toHaveBeenCalled();
  await tap(back);
  await returnsTo('Home');
  expect(listCallBack).toHaveBeenCalledOnce();
});

test('who invoices and fulfills everything does so with the rest, too, once a colleague has invoiced a part', async () => {
  const { document } = await view(Quotation, { ...pending, hasPartialInvoice: false });
  await tap('quotationViewDocumentAction');
  const [line] = linesOf(document);
  // One unit of the first line, tied to the quotation's line by `linkedQuoteItem`. Clearing `id`
  // keeps the copy from posing as that line itself.
  const part = { ...line, id: undefined, linkedQuoteItem: line?.id, productQuantity: 1, isPartialInvoice: true };
  const { contactCode, code } = document;
  const linkedDocuments = [{ documentType: 'QUOTATION' as const, documentCode: code }];
  // Created while the choices are already on screen, so the viewer's picture of the quotation is
  // out of date when one is tapped.
  new Documents(suite.records, tenantId()).create('SALES_INVOICE', { contactCode, linkedDocuments, salesInvoiceItems: [part] });
  await tap(choice('Invoice and fulfill everything'));
  expect(await save(SalesInvoice)).toMatchObject({ fulfillmentStatus: 'FULLY_FULFILLED' });
});

test('the rest of a half invoiced quotation is invoiced without a question', async () => {
  const { document } = await view(Quotation, { ...pending, hasPartialInvoice: true });
  // No choice follows this tap: with a part already invoiced, it leads straight to the editor.
  await tap('quotationViewDocumentAction');
  const made = await save(SalesInvoice);
  const { productCode, productQuantity, totalAmount } = linesOf(document)[1] ?? {};
  // The array of one also demands that the invoice has no further line: only the quotation's
  // second is left to invoice.
  expect(linesOf(made)).toMatchObject([{ productCode, productQuantity, totalAmount }]);
  // A precision of -0.5 accepts a difference below 10^0.5 / 2, about 1.58, so a total rounded to a
  // whole unit still passes.
  expect(made.totalAmount).toBeCloseTo(Number(totalAmount), -0.5);
  expect(document.status).toBe('PROCESSED');
});

test.each([
  [Quotation, { status: 'PROCESSED' }],
  [SalesOrder, { status: 'CLOSED' }],
  [SalesInvoice, { currency: 'USD' }],
  [PurchaseOrder, { billed: true }],
  [Bill, { purchaseInvoiceType: 'INVENTORY', paymentStatus: 'RECEIVED' }],
  [ExpenseBill, { documentSequenceCode: 'RENT-114' }],
])('a copy of %s %j comes to the same amounts', async (type, values) => {
  const { document, prefix } = await view(type, values);
  await tap(`${prefix}Copy`);
  const made = await save(type);
  expect(made).toMatchObject({ totalAmount: document.totalAmount, taxAmount: document.taxAmount });
  // The copy keeps its contact or vendor, but neither the links of its source nor the payments
  // made on it.
  expect([made.contactCode, made.vendorCode, made.linkedDocuments, made.knockoffInfo]).toEqual([
    document.contactCode,
    document.vendorCode,
    undefined,
    undefined,
  ]);
  // The viewer shows the amount in two places, and they must agree as formatted text.
  expect(shown(`${prefix}Total`)).toBe(shown(`${prefix}Amount`));
});

test('an invoice that needs approval waits for it, also when the viewer could not read the rules', async () => {
  const { document } = await view(Quotation, { ...pending, hasPartialInvoice: false }, () => {
    // Has to be read in here, because there is no user before `view` has signed in.
    const approvalFor = TokenManager.shared().getZelkUser()?.email;
    setApprovalRules(suite.records, tenantId(), { field_type: 'SALES_INVOICE', approvalFor, approver: 'boss@mail.example' });
    suite.failNext(/books_vexa_approval/, { status: 500 });
  });
  await tap('quotationViewDocumentAction', choice('Invoice only'), rightButton, 'documentButtonAction');
  await returnsTo('ViewDocumentScreen');
  // The first request is the one that failed on opening; the second shows that the rules were
  // asked for again before saving.
  expect(suite.sent(/books_vexa_approval/)).toHaveLength(2);
  // An invoice that only waits for approval must leave its quotation open.
  expect(document.status).toBe('OPEN');
});

// The number says how many lookups must fail: one on opening and one on the first tap, with a
// third for the edit. The second tap then gets an answer, learns that the order is billed and is
// refused.
test.each([
  ['DocumentAction', 2],
  // An edit first reads the document again.
  ['ActionsHeaderRightButtonAction', 3],
  ['ActionsHeaderRightButton2Action', 2],
])('an order whose bill could not be looked up is not billed, changed or deleted by %s before that is known', async (button, failures) => {
  await view(PurchaseOrder, { billed: true }, () => suite.failNext(/linked-order/, { status: 500, body: { message: 'Out of order.' } }, failures));
  // The button is offered although the order is billed, since the viewer could not find that out.
  await screen.findByText('Generate bill');
  await tap(`purchaseOrderView${button}`);
  await answer('Out of order.');
  await tapAgain(`purchaseOrderView${button}`);
  await answer(/Another document was|another document was|paid or processed/);
  expect([screen.queryByText('Generate bill'), screen.queryByText('Save')]).toEqual([null, null]);
});

test('an order without a bill is billed once that is known', async () => {
  // Only the lookup on opening fails. The one made on the tap succeeds, so the order can go on to
  // its bill.
  await view(PurchaseOrder, { billed: false, draft: false }, () => suite.failNext(/linked-order/, { status: 500 }));
  await tap('purchaseOrderViewDocumentAction', choice('Bill only'));
  await save(Bill);
});

test('an order is not billed while it cannot be looked up whether others have billed it since it was opened', async () => {
  await view(PurchaseOrder, { billed: false, draft: false });
  await screen.findByText('Generate bill');
  // Set once the button is there, so the opening lookup has already found no bill. The tap must
  // not rely on that result: it asks again, and a failure stops it before the editor opens.
  suite.failNext(/linked-order/, { status: 500, body: { message: 'Out of order.' } }, 2);
  await tap('purchaseOrderViewDocumentAction', choice('Bill only'));
  await answer('Out of order.');
  expect(screen.queryByText('Save')).toBeNull();
});

test('an invoice that a colleague has paid meanwhile is not paid again, and the list hears of it', async () => {
  const { document, listCallBack, prefix } = await view(SalesInvoice, { documentSequenceCode: 'KITS-1' });
  await comesToShow(`${prefix}StatusText`, 'Unpaid');
  // Covers the whole amount due, so nothing is left to pay. Within this test the name hides the
  // helper `settled`.
  const settled = { documentCode: 'CN-1', documentType: 'CREDIT_NOTE', documentDate: '2026-03-05', amount: Number(document.dueAmount) };
  new Settlement(suite.records, tenantId()).settle(document, settled);
  await tap(`${prefix}DocumentAction`);
  await comesToShow(`${prefix}StatusText`, 'Paid');
  await tap(back);
  await returnsTo('Home');
  expect(listCallBack).toHaveBeenCalledOnce();
});

// Each case holds the way that is tapped, the one that the colleague has chosen, its name on
// screen and the stack that belongs to it.
test.each([
  ['Direct', 'DROP_SHIP', 'Drop ship', 'FRGStack'],
  ['Drop ship', 'PICK_PACK_SHIP', 'Pick, pack, ship', 'PickPackShipStack'],
])('"%s" names the way that a colleague has chosen meanwhile, which the next tap takes: %s', async (way, fulfillmentType, name, next) => {
  const { document } = await view(SalesOrder, { ...pending, fulfillmentStatus: 'UNFULFILLED' });
  await tap('salesOrderViewFRG');
  // Changes the stored order while the choices are open. The tap that follows is therefore
  // outdated and must be answered with a message instead of being carried out.
  Object.assign(document, { fulfillmentType });
  await tap(choice(way));
  // This way asks its own question first, before the viewer finds the conflict.
  if (way === 'Drop ship') await answer('Write the purchase order');
  await screen.findByText(name);
  await answer('another way');
  // No choice is made this time, as the way is now settled.
  await tap('salesOrderViewFRG');
  await returnsTo(next);
});

test.each(['Direct', 'Pick, pack, ship', 'Drop ship'])('"%s" on an invoice heeds the vendor who delivers its order', async (way) => {
  // The invoice itself has no way set here. Only its link leads to the order with 'DROP_SHIP', so
  // the message proves that the viewer follows the link.
  const { prefix } = await view(SalesInvoice, { fulfillmentStatus: 'UNFULFILLED' }, (invoice) => {
    const order = stored().find(({ documentType }) => documentType === 'SALES_ORDER');
    Object.assign(order ?? {}, { fulfillmentType: 'DROP_SHIP' });
    Object.assign(invoice, { linkedDocuments: [{ documentType: 'SALES_ORDER', documentCode: order?.code }] });
  });
  await tap(`${prefix}FRG`, choice(way));
  if (way === 'Drop ship') await answer('Write the purchase order');
  await answer('another way');
  await tap(`${prefix}FRG`);
  await returnsTo('FRGStack');
});

test('an order tells that a vendor delivers its invoice', async () => {
  await view(SalesOrder, { ...pending, fulfillmentStatus: 'UNFULFILLED' }, (order) => {
    const invoice = stored().find(({ documentType, fulfillmentStatus }) => documentType === 'SALES_INVOICE' && fulfillmentStatus === 'UNFULFILLED');
    Object.assign(invoice ?? {}, { fulfillmentType: 'DROP_SHIP' });
    // The link runs in the other direction here: the order names the invoice that a vendor
    // delivers.
    Object.assign(order, { linkedSalesInvoices: [{ salesInvoiceCode: invoice?.code }] });
  });
  // 'No' must leave the viewer as it was, with the same choice open to a second try; only 'Yes'
  // goes on to the next screen.
  for (const answered of ['No', 'Yes']) {
    await tap('salesOrderViewFRG', choice('Direct'));
    await answer('A vendor already delivers', answered);
  }
  await returnsTo('FRGStack');
});

test.each([
  ['Direct', 'FRGStack'],
  ['Pick, pack, ship', 'PickPackShipStack'],
  ['Drop ship', 'AddDocumentScreen'],
])('"%s" tells of a drop-ship order that waits for approval', async (way, next) => {
  const { document, prefix } = await view(SalesInvoice, { fulfillmentStatus: 'UNFULFILLED' }, ({ code }) => {
    // An order that waits for approval is kept among the drafts, not among the stored documents.
    // Its `linkedDocuments` tie it to the invoice.
    const table = new Table(suite.records, tenantId(), 'DRAFT').configuration;
    const order: BusinessDocument = { dropShip: true, approvalStatus: 'PENDING_FOR_APPROVAL', linkedDocuments: [{ documentCode: code }] };
    return addDraft(table, PurchaseOrder, order);
  });
  for (const answered of ['No', 'Yes']) {
    await tap(`${prefix}FRG`, choice(way));
    if (way === 'Drop ship') await answer('Write the purchase order');
    await answer('waiting for approval', answered);
  }
  await returnsTo(next);
  // Going on leads only to the next screen; the way is not written to the invoice yet.
  expect(document.fulfillmentType).toBeUndefined();
});

test('an invoice that recurs otherwise from now on is loaded again, and the list hears of it', async () => {
  const { document, listCallBack } = await view(SalesInvoice, { recurringActivated: true });
  await tap('invoiceViewMore', choice('Set as recurring'));
  await screen.findByText('Repeat this document');
  await settled();
  await tap(rightButton);
  await returnsTo('ViewDocumentScreen');
  // One request for the details comes from opening the viewer, the other from loading it again
  // after the change.
  await waitFor(() => expect(suite.sent(new RegExp(`${document.code}/details`))).toHaveLength(2));
  await tap(back);
  await returnsTo('Home');
  expect(listCallBack).toHaveBeenCalledOnce();
});

test('a document that a colleague has deleted closes its viewer, and the list hears of it', async () => {
  const { document, listCallBack } = await view(PurchaseOrder, { billed: false, draft: false });
  await screen.findByText('Generate bill');
  // Removed after the viewer has loaded it, so only the tap can discover the loss.
  stored().splice(stored().indexOf(document), 1);
  await tap('purchaseOrderViewDocumentAction', choice('Bill only'));
  await answer('A colleague has deleted this.');
  // The viewer closes by itself here, without a step back.
  await returnsTo('Home');
  expect(listCallBack).toHaveBeenCalledOnce();
});

test('a document that was deleted before it is opened is told so, and leaves the list', async () => {
  // Removed after `view` has found it but before the screen opens, so the very first load fails.
  // Unlike in the test above, the viewer stays until the user goes back.
  const { listCallBack } = await view(PurchaseOrder, { billed: false, draft: false }, ({ code }) => {
    const place = stored().findIndex((row) => row.code === code);
    stored().splice(place, 1);
  });
  await answer('A colleague has deleted this.');
  await tap(back);
  await returnsTo('Home');
  expect(listCallBack).toHaveBeenCalledOnce();
});

test('an edit comes back to the same viewer, which shows it; a price keeps its decimals throughout', async () => {
  // The price needs its third decimal: 500 x 0.184 is 92, while a price cut to 0.18 would make 90.
  const priced = { uomQuantity: 500, productQuantity: 500, unitPrice: 0.184, unitPriceInBaseCurrency: 0.184 };
  const { document } = await view(PurchaseOrder, { billed: false, draft: false }, (order) => Object.assign(linesOf(order).at(-1) ?? {}, priced));
  await comesToShow('purchaseOrderViewItemQuantity', 'QTY 500 x ₹ 0.184');
  await tap('purchaseOrderViewActionsHeaderRightButtonAction');
  await screen.findByText('500.00 x ₹ 0.184');
  await write('remarkTextInput', 'By Friday');
  await tap(rightButton);
  await comesToShow('purchaseOrderViewRemarks', 'By Friday');
  // A second viewer opened on top of the first would show the remarks twice.
  expect(screen.getAllByTestId('purchaseOrderViewRemarks')).toHaveLength(1);
  // Looked up by code, so the check holds whether or not the edit replaces the stored object.
  const edited = stored().filter(({ code }) => code === document.code);
  expect(edited.flatMap(linesOf).at(-1)).toMatchObject(priced);
});

test('a document with additional charges adds up, and is neither edited, copied nor converted', async () => {
  await view(Quotation, { documentSequenceCode: 'FREIGHT-7' });
  await tap('taxDetailsToggle');
  // The texts of the group follow each other without a space, hence `FreightSGST`. The tax on the
  // charge is split into two equal parts of 45.00, together 90.00.
  expect(shown('taxGroup')).toMatch(/^FreightSGST.*45\.00.*CGST.*45\.00/);
  expect(shown('quotationViewTotal')).toBe(shown('quotationViewAmount'));
  // Each of the three buttons must answer with a message of its own, matched by a few of its
  // words.
  for (const [button, words] of Object.entries({ ActionsHeaderRightButtonAction: 'edit this', Copy: 'coping', DocumentAction: 'generate invoice' })) {
    await tap(`quotationView${button}`);
    await answer(words);
  }
});

test('an opening balance, which has no lines, can be deleted but not edited', async () => {
  await view(ExpenseBill, { documentSequenceCode: 'RENT-114' }, (bill) => Object.assign(bill, { openingInvoice: true }));
  await comesToShow('expenseInvoiceViewOpeningText', 'Opening');
  // `RightButton2` deletes and `RightButton` edits, so the first must be there and the second must
  // not.
  expect(screen.queryByTestId('expenseInvoiceViewActionsHeaderRightButton2Action')).not.toBeNull();
  expect(screen.queryByTestId('expenseInvoiceViewActionsHeaderRightButtonAction')).toBeNull();
});

test.each(['is there', 'has gone already'])('a refused deletion says why, and the next one closes the viewer: the document %s', async (state) => {
  const { document, listCallBack } = await view(SalesInvoice, { draft: true });
  // Refuses a single deletion, so the second attempt gets through to the records.
  suite.failNext(/^DELETE /, { status: 400, body: { message: 'The period is closed.' } });
  await tap('invoiceViewActionsHeaderRightButton2Action');
  await answer('Delete this document?', 'Yes');
  await answer('The period is closed.');
  // The viewer has caught up.
  await act(() => requestsEnd());
  // In the second case the document is gone before it is deleted again. The viewer must treat that
  // as done: it closes, and the list is told once.
  if (state !== 'is there') stored().splice(stored().indexOf(document), 1);
  await tapAgain('invoiceViewActionsHeaderRightButton2Action');
  await answer('Delete this document?', 'Yes');
  await returnsTo('Home');
  expect(listCallBack).toHaveBeenCalledOnce();
  expect(stored()).not.toContain(document);
});

test('"share now" waits for the templates, and without them shares the local page', async () => {
  // Set on the prototype, so it catches whichever instance the viewer uses. False is the result of
  // sharing that did not come about.
  const share = vi.spyOn(ShareUtils.prototype, 'writePdfAndShare').mockResolvedValue(false);
  // Without templates the viewer falls back on the page that it makes itself.
  const { document } = await view(SalesInvoice, { draft: false }, () => suite.failNext('POST v1/template/template-print-info', { status: 500 }));
  await tap('invoiceViewShare', choice('Share now'));
  // The device has refused.
  await answer(/./);
  // The page must contain the document's number, and the second argument must be that number
  // alone.
  expect(share).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(document.documentSequenceCode), document.documentSequenceCode);
  share.mockRestore();
});

test('a sales order has no local page, and asks for its templates again', async () => {
  await view(SalesOrder, pending, () => suite.failNext('POST v1/template/template-print-info', { status: 500 }));
  await tap('salesOrderViewPrint', choice('Print now'));
  await screen.findByTestId(choice('Default Designer Template'));
  // The request on opening failed. With no page of its own to print, the order needs the second
  // one, made when printing is chosen.
  expect(suite.sent('POST v1/template/template-print-info')).toHaveLength(2);
});
