/*
 * Follows goods after an invoice or bill: their fulfilments, receipts and returns. A sales return
 * is started from the invoice's further actions, filled in and saved.
 */
import { AppModules } from '@/core/constants/AppModules';
import { viewing } from '../documentViewer/viewing';
import { signedIn, type Way } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
/**
 * `line` counts from zero: 0 is the form's first line, used for serials, and 1 the second, used
 * for batches.
 */
const choosingFor = (way: Way, line: number) => way.do((page) => page.getByTestId('barcode-scan').nth(line).click());

const invoice = viewing(signedIn(), AppModules.SalesInvoice, { documentSequenceCode: 'SPLIT-OUT' });
const fulfilments = invoice.tap('invoiceViewFRGDetails');
const returns = invoice.tap('invoiceViewMore', 'bottomActionsItemAction_Sales return');
/**
 * The same header button opens the form from the list and, in `saved`, stores it.
 */
const form = returns.tap(rightButton);
const saved = form.type('returnQuantity', '2').tap(rightButton);
const bill = viewing(signedIn(), AppModules.PurchaseInvoiceProduct, { documentSequenceCode: 'SPLIT-IN' });

/**
 * The first purchase return needs a bill without one, so the existing return is deleted
 * beforehand; the arrow function hands back the request's promise to be waited for.
 */
export default {
  fulfilments,
  fulfilment: fulfilments.tap(/^FF-/),
  receipts: bill.tap('purchaseInvoiceViewFRGDetails'),
  returns,
  return: returns.tap('SR-0000001'),
  form,
  serials: choosingFor(form, 0).tap('allSerials'),
  batches: choosingFor(form, 1).type('batchQuantity0', '2'),
  saved,
  'saved, on to an expense': saved.tap('bottomActionsItemAction_Direct expense'),
  'first purchase return': bill
    .given(({ ask }) => ask('DELETE v1/returns/purchase?purchaseReturnCode=purchaseReturn-1'))
    .tap('purchaseInvoiceViewMore', 'bottomActionsItemAction_Purchase return'),
};
