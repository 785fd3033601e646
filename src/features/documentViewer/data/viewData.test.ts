/*
 * Feeds small documents to the view data providers and checks the statuses, flags and buttons that
 * come out. The first two tests sign in as a user whose rights let the document's state decide;
 * the last signs in as an auditor, whose rights decide instead. Signing in has to come first in
 * each test, because the rights are read from the session.
 */
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { getDateInDDMMYYYYFormat, getTodayPlusDays } from '@/core/format/dates';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getActionButtons, getDocumentActions, getMoreInfoActionList } from './actions';
import { getViewDataProvider } from './ViewDataProvider';

const { suite } = useSuite();
const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill, PurchaseInvoiceExpense: ExpenseBill } = AppModules;
/**
 * The two sides of the date rule: a document due today is already late, one due tomorrow isn't.
 * Both are computed at load, so the cases don't age.
 */
const [today, tomorrow] = [0, 1].map((days) => getDateInDDMMYYYYFormat(getTodayPlusDays(days)));
const infoOf = (type: DocumentType, document: BusinessDocument) => getViewDataProvider(type).documentInfo(document);
/**
 * Nothing has been paid: the due amount equals the total, which invoices and bills need to stay
 * editable.
 */
const open = { totalAmount: 100, dueAmount: 100 };

/**
 * Each row names just the fields it is about, as toMatchObject ignores the others. Some rows hold
 * an empty list on purpose of the rule they test: `knockoffInfo: []` and `linkedDocument: []`
 * already block editing, because their presence counts and not their length.
 */
const cases: [DocumentType, BusinessDocument, object][] = [
  [Quotation, { status: 'OPEN', validTillDate: today }, { status: 'Expired', frgStatus: 'Unfulfilled', showEdit: true, allowDelete: true }],
  [Quotation, { status: 'OPEN', validTillDate: tomorrow, linkedSalesOrders: [{}] }, { status: 'Pending', showEdit: false, allowDelete: false }],
  [Quotation, { status: 'DRAFT' }, { status: 'Draft', frgStatus: null, showFRG: false }],
  [
    SalesOrder,
    { status: 'PROCESSED', fulfillmentStatus: 'PARTIAL_FULFILLED', linkedSalesInvoices: [{}] },
    { status: '', showFRG: false, showFrgDetails: true, returnTitle: undefined },
  ],
  [SalesInvoice, { ...open, salesInvoiceDueDate: today }, { status: 'Overdue', showEdit: true, showNote: true }],
  [SalesInvoice, { ...open, salesInvoiceDueDate: tomorrow, knockoffInfo: [] }, { status: 'Unpaid', showEdit: false }],
  [SalesInvoice, { ...open, dueAmount: 0.0005, fulfillmentStatus: 'FULLY_FULFILLED' }, { status: 'Paid', allowDelete: false, showFRG: false }],
  [SalesInvoice, { ...open, draft: true }, { status: 'Draft', frgStatus: 'Unfulfilled', showFRG: false, showNote: false }],
  [PurchaseOrder, { billed: true, pendingReceipt: true, linkedDocument: [] }, { status: 'Billed', showEdit: false, allowDelete: false }],
  [PurchaseOrder, { billed: true, receiptStatus: 'FULLY_RECEIVED', linkedDocument: [{}] }, { showFrgDetails: true }],
  [PurchaseOrder, { billed: true, linkedDocuments: [{}] }, { status: 'Closed', frgStatus: null, showFRG: false }],
  [
    Bill,
    { ...open, dueAmount: 40, purchaseInvoiceDueDate: tomorrow },
    { status: 'Partial Payment', statusColor: '#E03B24', showEdit: false, allowDelete: true },
  ],
  [Bill, { ...open, receiptStatus: 'UNRECEIVED', dropShip: true }, { frgStatus: null, showFRG: false }],
  [ExpenseBill, { ...open, receiptStatus: 'NOT_APPLICABLE' }, { frgStatus: null, showFRG: false, showFrgDetails: false, showEdit: true, showNote: false }],
];

test('where a document stands, and what its state allows', async () => {
  await signIn(suite, 'india');
  // The document serves as the message, so that a failing row can be recognised.
  for (const [type, document, expected] of cases) expect(infoOf(type, document), JSON.stringify(document)).toMatchObject(expected);
});

test('five actions have a button each; of more, the fifth button opens the rest', async () => {
  await signIn(suite, 'india');
  const info = infoOf(SalesInvoice, { ...open, fulfillmentStatus: 'PARTIAL_FULFILLED' });
  const ids = (actions: { testId: string }[]) => actions.map(({ testId }) => testId).join(' ');
  // The invoice has ten actions: four get a button, "More" takes the fifth, and the other six go
  // into the list below.
  expect(ids(getActionButtons(info))).toBe('FRG Print Share Copy More');
  expect(ids(getMoreInfoActionList(info))).toBe('Attachment ApplyNote Recurrence AdvancePayment Return DocumentOffset');
  // With nothing due and all goods gone, FRG, ApplyNote, AdvancePayment and DocumentOffset fall
  // away, which leaves six of the ten.
  const paid = infoOf(SalesInvoice, { ...open, dueAmount: 0, fulfillmentStatus: 'FULLY_FULFILLED' });
  expect(ids(getDocumentActions(paid))).toBe('Print Share Copy Attachment Recurrence Return');
  // A sales order has exactly five actions, so nothing is left over for a list.
  expect(getMoreInfoActionList(infoOf(SalesOrder, {}))).toEqual([]);
  expect(ids(getDocumentActions(infoOf(SalesOrder, {})))).toBe('FRG Print Share Copy Attachment');
});

test('an auditor changes nothing', async () => {
  await signIn(suite, 'auditor');
  // This unpaid document without links or goods passes the isEditable and isDeletable tests of all
  // six types, so a refusal here comes from the role and not from the document's state.
  for (const type of [Quotation, SalesOrder, SalesInvoice, PurchaseOrder, Bill, ExpenseBill]) {
    expect(infoOf(type, open)).toMatchObject({ showEdit: false, showDelete: false, hasCreatePermission: false, hasWritePermission: false, showFRG: false });
    expect(getViewDataProvider(type).getActionDetails(open).hasAccess).toBe(false);
  }
});
