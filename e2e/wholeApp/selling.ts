import type { Way } from '../guide/way';
import { back, fill, forContact, right, saveDocument, unpaidTile, withLine } from './steps';

// A sale of the Indian owner. Each stage goes from the home to the home and checks nothing, so it can be walked in any language.

export const customer = 'Alleppey Houseboats';
export const product = 'Copper Samovar';
const serials = ['CS-1', 'CS-2', 'CS-3', 'CS-4', 'CS-5'];

/** A consumer in the business's own state. The name is the form's first field. */
const newCustomer = (home: Way) =>
  home
    .tile('Contacts')
    .tap(right)
    .type('appTextInput', customer)
    .tap('gstTreatment', 'Consumer', 'billing_address')
    .do(fill('textInputViewaddress1', '3 Canal Road'))
    .do(fill('textInputViewpostalCode', '688001'))
    .tap('stateSelectTextAction', 'state_Kerala', 'shipping_address', right, right, back);

/** Five pieces at 5,000. Their HSN code brings 18% GST. */
function newProduct(home: Way) {
  let way = home
    .tile('Products')
    .tap(right)
    .do(fill('textInputViewProductName', product))
    .tap('hsnSacSelectTextAction')
    .type('searchBar', '8516')
    .tap('hsnSacCode_8516', 'uqcSelectTextAction')
    .type('searchBar', 'NOS')
    .tap('uqcList_NOS')
    .do(fill('textInputViewSalesPrice', '5000'))
    .do(fill('textInputViewOpeningQuantity', '5'))
    .do(fill('textInputViewInventoryValuation', '15000'))
    .tap('rowRackBinSelectTextAction', 'rowSelectTextAction', 'Row A', 'rackSelectTextAction', 'Rack 1', back)
    .tap('productTrackingSwitch', 'Serial number', 'productDetailScreenActionsHeaderRightButtonAction');
  for (const [row, serial] of serials.entries()) way = way.tap('addTrackingAction').do(fill(`textInputViewTrackingNumber${row}`, serial));
  return way.tap(right, back);
}

/** A quotation for three pieces becomes an order. */
export function ordered(home: Way) {
  const editor = newProduct(newCustomer(home)).tile('Quotations').tap(right);
  return withLine(forContact(editor, customer), product, '3')
    .tap(...saveDocument)
    .tap('quotationViewSalesOrderAction', 'Sales order only', ...saveDocument)
    .tap(back, back, back);
}

/** The newest order stands first in each tab. */
export const shipped = (home: Way) =>
  home
    .tile('Pick, pack and ship')
    .tap(customer, 'save')
    .tap('tab_1', 'pick', /^pickItem_/, 'increase', 'increase', 'increase', 'pickAction', 'save')
    .tap('tab_2', 'pack')
    .type('quantity', '3')
    .tap('packed', right, 'more', 'Ready to ship')
    .tap('tab_3', 'more', 'Ship', 'marked_as_shippedSingleTextSwitch', right, back);

const intoTheBank = (payment: Way) => payment.tap(/^Deposited to/, 'resultItemCurrent Account', right);

export function invoicedAndPaidInPart(home: Way) {
  const invoice = home.tile('Sales orders').tap(customer, 'salesOrderViewDocumentAction', ...saveDocument);
  return intoTheBank(invoice.tap('invoiceViewDocumentAction').do(fill('textInputViewPaymentAmount', '7000'))).tap(back, back, back);
}

const withNoteLine = (note: Way, line: number, account: string, amount: string) =>
  note.tap(`lineAccount${line}`).type('searchItemSearchBar', account).tap(`resultItem${account}`).type(`lineAmount${line}`, amount);

/** One piece comes back and is credited with its GST. The second payment is what the form offers. */
export function returnedAndSettled(home: Way) {
  const invoice = home.tile('Invoices').tap(unpaidTile).type('searchBar', 'Alleppey').tap(customer);
  const note = invoice
    .tap('invoiceViewMore', 'Sales return', 'barcode-scan', /CS-2$/, right, right)
    .tap('Credit notes', 'inputItemClickableActionContact')
    .type('searchItemSearchBar', 'Alleppey')
    .tap(customer);
  const credited = withNoteLine(withNoteLine(note, 0, 'Sales Returns', '5000').tap('addLine'), 1, 'Tax Payable', '900').tap(right, back);
  const applied = credited.tap('invoiceViewMore', 'Apply credit note').type('textInputViewOpenItem0', '5900').tap(right);
  return intoTheBank(applied.tap('invoiceViewDocumentAction')).tap(back, back, back);
}

/** The whole sale: `selling(signedIn().language('de'))`. */
export const selling = (home: Way) => returnedAndSettled(invoicedAndPaidInPart(shipped(ordered(home))));
