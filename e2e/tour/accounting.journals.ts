/*
 * Ways through journal entries and fund transfers, exported under the names that their tests bear.
 * A tap gives a new way and leaves the one before as it was, so list and kinds can each start
 * several others, and a change to them reaches whatever is built on them.
 */
import { signedIn } from '../guide/way';

/**
 * One button, two uses: on the list it offers the kinds of entry, on a viewed entry it opens
 * editing.
 */
const rightButton = 'actionsHeaderRightButtonAction';
const list = signedIn().open('JEStack');
const kinds = list.tap(rightButton);
const entry = kinds.tap('bottomActionsItemAction_Journal entry');
const transfer = kinds.tap('bottomActionsItemAction_Fund transfer');
const fromBank = transfer.tap('fromAccountSelectTextAction', 'resultItemCurrent Account');
const view = list.type('searchBar', 'JE-00001').tap('journal_JE-00001');
/**
 * The transfer is looked up in the demo data by its type when the way is walked, so its code
 * needn't be known here.
 */
const transferView = list.open('ViewJournalScreen', ({ first }) => ({ journalEntryToDisplay: first('journals', { transferType: 'CHEQUE' }) }));
const manyLines = list.open('ViewJournalScreen', ({ first }) => ({
  journalEntryToDisplay: first('journals', { memo: 'Month end: accruals and corrections' }),
}));

export default {
  list,
  'list, from its tile': signedIn().tile('Journal entries'),
  'list, date range': list.tap('rightAction'),
  'list, no journal yet': signedIn()
    .given(({ records, tenantId }) => {
      // More than the journals is emptied, so that no document, return, note or payment is left to
      // bring an entry. splice(0) clears the rows in place, and this stands before the list is
      // opened.
      const booked = [
        'journals',
        'documents',
        'goodsRecords',
        'returns/sales',
        'returns/purchase',
        'notes/credit',
        'notes/debit',
        'payments/receive',
        'payments/make',
      ];
      for (const name of booked) records.collection(name, tenantId).rows.splice(0);
    })
    .open('JEStack'),
  kinds,
  entry,
  'entry, number formats': entry.tap('journalNumberFormats'),
  'entry, date': entry.tap('journalDateSelectTextAction'),
  'entry, editing': manyLines.tap(rightButton),
  transfer,
  'transfer, by cheque': fromBank,
  'transfer, payment types': fromBank.tap('paymentTypeSelectTextAction'),
  'transfer, editing': transferView.tap(rightButton),
  view,
  'view, many lines': manyLines,
};
