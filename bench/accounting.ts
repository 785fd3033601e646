/*
 * Sets up the chart of accounts, a ledger and a journal form at large sizes, each reached as a
 * signed-in user. Two ways add their bulk to the demo's records, while the third hands a ready
 * journal to the screen as a parameter.
 */
import { signedIn } from '../e2e/guide/way';

const largeChart = signedIn().given(({ multiply }) => multiply('accounts', 1000, (index) => ({ name: `Account ${index}`, accountNature: 'Asset' })));
const longLedger = signedIn().given(({ multiply, first }) => {
  // Lines refer to accounts by code, so the name is looked up in the demo's records first.
  const line = (name: string, cdType: string) => ({ accountCode: first<{ code: string }>('accounts', { name }).code, cdType, amount: 10 });
  // A debit of 10 against a credit of 10 keeps the copied journals balanced.
  const lineItems = [line('Current Account', 'DEBIT'), line('Sales', 'CREDIT')];
  multiply('journals', 2000, (index) => ({ type: 'NORMAL_JE', documentSequenceCode: `J-9${index}`, lineItems }));
});

/**
 * Even ids are debits and odd ones credits: 25 lines of 10 make 250 on either side.
 */
const lineItems = Array.from({ length: 50 }, (_, id) => ({ id, cdType: id % 2 ? 'CREDIT' : 'DEBIT', accountName: `Account ${id}`, amount: 10 }));
const longJournal = signedIn()
  .open('JEStack')
  .open('CreateJournalScreen', { journalEntryToDisplay: { id: 1, jeCode: 'JE-00001', type: 'NORMAL_JE', lineItems } });

export default {
  'a section of 1,000 accounts is opened': largeChart.open('COAStack').tap('expandableSectionHeaderAsset'),
  'a ledger of 2,000 entries is scrolled': longLedger.open('COAStack').tap('expandableSectionHeaderAsset', 'account_Current Account').scroll(),
  'a digit is typed in a journal of 50 lines': longJournal.type('textInputViewDebitAmount0', '5'),
};
