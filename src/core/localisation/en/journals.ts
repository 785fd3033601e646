/** Journal entries and fund transfers. */
export const journals = {
  search_by_je_number: 'Search by journal number',
  unbalanced_amount: 'Unbalanced amount',
  date: 'Date',
  document_code: 'Document number',
  debit_accounts: 'Debit accounts',
  credit_accounts: 'Credit accounts',
  je_normal: 'Journal entry',
  je_fund_transfer: 'Fund transfer',
  'first JE': 'Create your first journal entry',
  JEParaMessage: 'Book accruals and corrections, or move money between your accounts.',
  createNewJEButton: 'New journal entry',
  debit_credit_amount_should_be_same: 'Debit and credit must be equal',
  please_enter_amount: 'Please enter an amount',
  please_enter_debit_amount: 'Enter an amount on each debit line',
  please_enter_credit_amount: 'Enter an amount on each credit line',
  please_enter_accounts: 'Choose an account on each line',
  please_enter_debit_account: 'Choose an account on each debit line',
  please_enter_credit_account: 'Choose an account on each credit line',
  add_another_account_debit: 'Add a debit line',
  add_another_account_credit: 'Add a credit line',
  account_numbered: 'Account {number}',
  account: 'Account',
  warehouse_item_active: 'Active',
  warehouse_item_inactive: 'Inactive',
  from_account_title: 'From',
  to_account: 'To',
  chq_ref_Date: 'Reference date',
  select_pay_from_account: 'Choose the account to pay from',
  'Please add reference number': 'Please add a reference number',
  select_to_account: 'Choose the account to pay to',
  different_account_alert: 'Choose two different accounts',

  delete_journal_question: 'Delete this journal entry? This can’t be undone.',
  journal_saved_without_schedule: 'The journal entry is saved, but its schedule isn’t.',
  // Above “No answer came”
  journal_perhaps_without_schedule: 'The journal entry may be saved, but its schedule isn’t.',

  // In the empty field of the entry’s number
  je_code_hint: 'JE Code',

  // Before the number of the document that an entry was made from
  je_document: 'Doc: ',
} as const;
