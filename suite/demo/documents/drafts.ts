import { setApprovalRules } from '../../engines/approvalRules';
import type { Line } from '../../engines/documentKinds';
import { Products } from '../../engines/products';
import { found } from '../../engines/refusal';
import { Table } from '../../engines/tables';
import type { Clerk, Deal } from './Clerk';
import { soldLines } from './trading';

/** An invoice as a row of the drafts' table. */
function addDraft(clerk: Clerk, deal: Deal, sold: Line[], approvalStatus: string, memo: string) {
  const products = new Products(clerk.records, clerk.tenantId);
  const lines = sold.map((line) => ({ ...line, product: products.shown(products.get(line.productCode)) }));
  const body = clerk.body(deal, lines);
  const document = {
    ...body,
    contact: deal.contact,
    status: 'OPEN',
    draft: approvalStatus === 'NOT_REQUIRED',
    memo,
    approvalStatus,
    documentType: 'SALES_INVOICE',
    dueAmount: 0,
    isDocumentTouched: true,
    paymentStatus: 'PENDING',
    fulfillmentStatus: 'UNFULFILLED',
    items: body.salesInvoiceItems,
    documentDate: body.salesInvoiceDate,
    validTillDate: body.salesInvoiceDueDate,
  };
  const table = new Table(clerk.records, clerk.tenantId, 'DRAFT');
  const payload = Buffer.from(encodeURI(JSON.stringify(document))).toString('base64');
  const cells = { name: 'Draft', type: 'Invoice', is_saved: true, is_maximized: true, is_center_align: true, payload };
  table.add({ ...Object.fromEntries(Object.entries(cells).map(([code, value]) => [table.columnId(code), value])), documentType: 'SALES_INVOICE' });
}

const invoiceFor = (clerk: Clerk, customer: number, age: number): Deal => ({
  kind: 'SALES_INVOICE',
  contact: clerk.contact(found(clerk.trade.customers[customer])),
  age,
});

export function writeDraft(clerk: Clerk) {
  const deal = invoiceFor(clerk, 2, 1);
  addDraft(clerk, deal, soldLines(clerk, deal, 1), 'NOT_REQUIRED', 'Quantities still to be confirmed.');
}

/** Sam's invoices over $1,000 go to the bookkeeper or the owner, and then to the owner. One of them waits. */
export function writeHarborApproval(clerk: Clerk) {
  const [sam, maya, nina] = ['sam@harborbikes.example', 'maya@harborbikes.example', 'nina@ledgerlane.example'];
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
  const deal = invoiceFor(clerk, 1, 0);
  const lines = [clerk.productLine(deal, 'Embarcadero City Bike', 4, 10), clerk.productLine(deal, 'Commuter Helmet', 4)];
  addDraft(clerk, deal, lines, 'PENDING_FOR_APPROVAL', 'Four bikes for the spring tours, at the fleet discount.');
}
