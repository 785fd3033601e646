/** Journal entries and fund transfers. */
export const journals = {
  search_by_je_number: 'Search by journal number',
  unbalanced_amount: 'Unbalanced amount',
  date: 'Date',
  document_code: 'Document number',
  debit_accounts: 'Debit accounts',
  credit_accounts: 'Credit accounts',
} as const;
