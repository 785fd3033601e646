/** The kinds of expense: the `documentType` of its lines, and the filter of the list. */
export const ExpenseListType = { ALL: 'ALL', DIRECT_EXPENSE: 'EXPENSE', PRE_PAYMENT: 'EXPENSE_PREPAYMENT', FUND_TRANSFER: 'FUND_TRANSFER' } as const;

/** The same for deposits. */
export const DepositListType = { ALL: 'ALL', DIRECT_PAYMENT: 'DEPOSIT', ADVANCE_PAYMENT: 'DEPOSIT_ADVPAYMENT' } as const;
