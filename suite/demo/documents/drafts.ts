/*
 * Stores unfinished documents as rows of the DRAFT table, with the whole document packed into one
 * cell. Both writers build a deal with invoiceFor, get lines for it from the clerk or from
 * soldLines, and pass them to addDraft with an approval status. The approval writer also sets the
 * rules that its rejected and waiting drafts illustrate. Trades are read by customer index, so
 * they need at least three customers.
 */
import { setApprovalRules } from '../../engines/approvalRules';
import { daysAgo, turned } from '../../engines/days';
import { documentKinds, type Line } from '../../engines/documentKinds';
import { Products } from '../../engines/products';
import { found } from '../../engines/refusal';
import { Table } from '../../engines/tables';
import type { Clerk, Deal } from './Clerk';
import { soldLines } from './trading';

const typeTexts = { QUOTATION: 'Quote', SALES_ORDER: 'Sales Order', SALES_INVOICE: 'Invoice', PURCHASE_ORDER: 'Purchase Order', PURCHASE_INVOICE: 'Bill' };

/** A document as a row of the drafts' table. */
export function addDraft(clerk: Clerk, deal: Deal, sold: Line[], approvalStatus: string, memo: string, multiApprovalDetails?: object) {
  const { linesKey, dateKey, dueDateKey, isSale } = documentKinds[deal.kind];
  const products = new Products(clerk.records, clerk.tenantId);
  // The full product is embedded in the line, looked up by productCode. The lines are therefore
  // expected to be product lines, not account lines.
  const lines = sold.map((line) => ({ ...line, product: products.shown(products.get(line.productCode)) }));
  const body = clerk.body(deal, lines);
  // Starts from the clerk's body and overrides parts of it: the short contact gives way to the
  // whole row. Lines and dates are repeated under fixed names, because their keys in body differ
  // by kind. Only NOT_REQUIRED sets the draft flag; rejected and waiting documents have it false.
  const document = {
    ...body,
    contact: deal.contact,
    status: 'OPEN',
    draft: approvalStatus === 'NOT_REQUIRED',
    memo,
    approvalStatus,
    multiApprovalDetails,
    documentType: deal.kind,
    dueAmount: 0,
    isDocumentTouched: true,
    paymentStatus: 'PENDING',
    ...(isSale ? { fulfillmentStatus: 'UNFULFILLED' } : { receiveGoodsStatus: 'UNRECEIVED' }),
    items: body[linesKey],
    documentDate: body[dateKey],
    validTillDate: body[dueDateKey],
  };
  const table = new Table(clerk.records, clerk.tenantId, 'DRAFT');
  // encodeURI comes first so that the text is plain ASCII before base64: "é" becomes "%C3%A9". A
  // reader has to undo both, base64 first. JSON leaves out undefined values, so a draft without
  // multiApprovalDetails has no such key.
  const payload = Buffer.from(encodeURI(JSON.stringify(document))).toString('base64');
  const cells = { name: 'Draft', type: typeTexts[deal.kind], is_saved: true, is_maximized: true, is_center_align: true, payload };
  // Cells are stored under the table's column ids, not their codes. The documentType goes beside
  // them under its own name.
  table.add({ ...Object.fromEntries(Object.entries(cells).map(([code, value]) => [table.columnId(code), value])), documentType: deal.kind });
}

/**
 * The customer is a position in the trade's list, counted from 0.
 */
const invoiceFor = (clerk: Clerk, customer: number, age: number): Deal => ({
  kind: 'SALES_INVOICE',
  contact: clerk.contact(found(clerk.trade.customers[customer])),
  age,
});

export function writeDraft(clerk: Clerk) {
  const deal = invoiceFor(clerk, 2, 1);
  addDraft(clerk, deal, soldLines(clerk, deal, 1), 'NOT_REQUIRED', 'Quantities still to be confirmed.');
}

/** Sam's invoices over $1,000 go to the bookkeeper or the owner, and then to the owner. One of them waits, and one was rejected. */
export function writeHarborApproval(clerk: Clerk) {
  const [sam, maya, nina] = ['sam@harborbikes.example', 'maya@harborbikes.example', 'nina@ledgerlane.example'];
  // Level 1 names two approvers under ANY, and level 2 names one under ALL. The limit is text, not
  // a number.
  setApprovalRules(clerk.records, clerk.tenantId, {
    field_type: 'SALES_INVOICE',
    approvalFor: sam,
    approver: '',
    logicalOperator: 'and',
    conditions: [{ code: 'totalAmount', opr: 'gt', value: '1000' }],
    multiApprovalDetails: [
      { level: 1, levelLabel: 'Bookkeeping', condition: 'ANY', approver: [nina, maya] },
      { level: 2, levelLabel: 'Owner', condition: 'ALL', approver: [maya] },
    ],
  });
  const refused = invoiceFor(clerk, 0, 3);
  // The history agrees with the rules above: it stopped at level 1, where one of the two approvers
  // refused it. The document is 3 days old and the refusal 2, so the answer came a day after the
  // request.
  addDraft(clerk, refused, [clerk.productLine(refused, 'Embarcadero City Bike', 6, 35)], 'REJECTED', 'Six bikes at the clearance price.', {
    currentLevel: 1,
    approvalRequiredFor: sam,
    approvalHistory: [{ level: 1, approvedBy: nina, approvedDate: turned(daysAgo(2)), status: 'REJECTED', Remarks: '' }],
    approverUsers: { 1: [] },
    rejectedUsers: { 1: [nina] },
  });
  // The kind is replaced after the spread, so addDraft uses a quotation's keys and text for this
  // deal.
  const offer: Deal = { ...invoiceFor(clerk, 2, 2), kind: 'QUOTATION' };
  addDraft(clerk, offer, soldLines(clerk, offer, 0), 'NOT_REQUIRED', 'Waiting for the frame sizes.');
  const deal = invoiceFor(clerk, 1, 0);
  const lines = [clerk.productLine(deal, 'Embarcadero City Bike', 4, 10), clerk.productLine(deal, 'Commuter Helmet', 4)];
  addDraft(clerk, deal, lines, 'PENDING_FOR_APPROVAL', 'Four bikes for the spring tours, at the fleet discount.');
}
