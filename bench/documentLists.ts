/*
 * Adds 500 copies of an existing sales invoice, then opens the dashboard and the list over them.
 */
import { signedIn } from '../e2e/guide/way';

const busy = signedIn().given(({ first, multiply }) => {
  const invoice = first('documents', { documentType: 'SALES_INVOICE' });
  // The id is taken out so that the copies don't carry the model's own; their codes are replaced
  // below, index 0 giving B0 and B-1.
  const { id: _id, ...model } = invoice as { id?: number };
  multiply('documents', 500, (index) => ({ ...model, code: `B${index}`, salesInvoiceCode: `B${index}`, documentSequenceCode: `B-${index + 1}` }));
});
const list = busy.open('AllInvoicesScreen');

export default {
  'opening the invoice dashboard': busy.open('InvoiceDashBoardScreenNew'),
  'opening the invoices': list,
  'scrolling 500 invoices': list.scroll(),
  'typing a search': list.type('searchBar', 'Backwater'),
};
