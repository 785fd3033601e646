/*
 * Handles credit and debit notes, their application to open documents, and opening balances. The
 * stack's `type` selects the sales or the purchase side. List, editor and balances are opened once
 * and continued by the entries, while stops that need other tax settings or an empty list change
 * the demo first.
 */
import { AppModules } from '../../src/core/constants/AppModules';
import type { BusinessDocument } from '../../src/features/documents/data/BusinessDocument';
import { viewing } from '../documentViewer/viewing';
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
const contact = 'inputItemClickableActionContact';

/**
 * Returns a function of the demo, so the document is looked up when the screen opens. The payment
 * callback does nothing, as no calling screen waits for it.
 */
const applyingTo =
  (type: string, documentSequenceCode: string) =>
  ({ first }: Demo) => ({ type, data: first<BusinessDocument>('documents', { documentSequenceCode }), callbackPayment() {} });

const list = signedIn().open('CreditDebitNoteStack', { type: 'SALES' });
const note = list.tap('CN-0000008');
const editor = list.tap(rightButton);
/**
 * The organisation is moved to India without GST registration before the editor opens. An amount
 * goes in before the tax choice, and 'editor, with a tax' continues from the open choice.
 */
const untaxed = signedIn()
  .given(({ moveTo }) => moveTo('IN', { complianceEnabled: false, gstRegistered: false, gstin: null }))
  .open('CreditDebitNoteStack', { type: 'PURCHASE' })
  .tap(rightButton)
  .type('lineAmount0', '1200')
  .tap('lineTax0');
/**
 * Enters 250 against the first open item; the index in the field's id counts from zero.
 */
const applying = signedIn().open('ApplyNoteScreen', applyingTo(AppModules.SalesInvoice, 'OLD-102')).type('textInputViewOpenItem0', '250');
/**
 * The range stop taps days by the end of their id, '-01' and '-20', and so doesn't depend on the
 * month shown.
 */
const choosingDays = list.tap('rightAction');
const balances = signedIn().open('OBContactsScreen');
const bill = balances.tap(rightButton, 'Purchase bill');

/**
 * For the empty list, `splice(0)` removes the rows from the demo's own array in place, and `void`
 * drops the removed rows that it returns.
 */
export default {
  list,
  'tile, credit notes': signedIn().tile('Credit notes'),
  'tile, debit notes': signedIn().tile('Debit notes'),
  'tile, opening balance': signedIn().tile('Opening balance'),
  'list, sorted': list.tap('leftAction', 'Largest first', 'Smallest first'),
  'list, choosing days': choosingDays,
  'list, of a range': choosingDays.tap(/^calendarDay_.*-01$/, /^calendarDay_.*-20$/),
  'list, empty': signedIn()
    .given(({ records, tenantId }) => void records.collection('notes/debit', tenantId).rows.splice(0))
    .open('CreditDebitNoteStack', { type: 'PURCHASE' }),
  note,
  'note, deleting': note.tap('actionsHeaderRightButton2Action'),
  'note, editing': note.tap(rightButton),
  editor,
  'editor, in a chosen currency': editor.type('lineAmount0', '100').tap('changeCurrencyAction', 'currencyChooserList_USD', rightButton),
  'editor, taxes': untaxed,
  'editor, with a tax': untaxed.tap('GST 18%'),
  applying,
  'applying, none open': signedIn().open('ApplyNoteScreen', applyingTo(AppModules.PurchaseInvoiceProduct, 'B-2041')),
  'applied, from the invoice': viewing(signedIn(), AppModules.SalesInvoice, { documentSequenceCode: 'OLD-101' }).tap('invoiceViewPayment'),
  balances,
  'balances, unfolded': balances.tap('Fort Kochi Bakery'),
  'balances, adding': balances.tap(rightButton),
  'opening bill, incomplete': bill.tap(rightButton),
  'opening invoice, in dollars': balances
    .tap(rightButton, 'Sales invoice', contact)
    .type('searchItemSearchBar', 'Brooklyn')
    .tap('Brooklyn Tea Traders')
    .type('openingAmount', '100')
    .type('openingTax', '7.5'),
};
