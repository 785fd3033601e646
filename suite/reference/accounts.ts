/**
 * Turns one nested table, from nature to group to account names, into the flat lists of account
 * groups and accounts. Groups are numbered through the whole table and accounts within their
 * nature, so the order of the entries decides both ids and codes. The defaults at the end look up
 * their codes by account name in the finished list, so they have to stand after it, and an account
 * renamed in the table must be renamed there too.
 */
const chart: Record<string, Record<string, string[]>> = {
  Asset: {
    Bank: ['Current Account', 'Savings Account'],
    Cash: ['Cash in Hand'],
    'Current Assets': ['Accounts Receivable', 'Inventory', 'Inventory in Transit', 'Prepaid Expenses', 'Input Tax Credit', 'Finished Goods'],
    'Non-current Assets': ['Office Equipment', 'Vehicles', 'Accumulated Depreciation'],
    'Other Current Assets': ['TCS Receivable', 'Deposits Paid'],
  },
  Liability: {
    'Current Liabilities': ['Accounts Payable', 'Goods Received Not Billed', 'Tax Payable', 'Excise Payable', 'Reverse Charge Payable', 'TDS Payable'],
    'Long Term Liabilities': ['Bank Loan'],
    'Other Current Liabilities': ['TCS Payable', 'Customer Advances'],
  },
  Equity: { Equity: ["Owner's Equity", 'Retained Earnings'] },
  Income: { Income: ['Sales', 'Sales Returns', 'Service Income'], 'Other Income': ['Interest Received', 'Exchange Gain or Loss'] },
  Expenses: {
    'Cost of Goods Sold': ['Cost of Goods Sold'],
    Expenses: [
      'Purchases',
      'Purchase Returns',
      'Stock Adjustment',
      'Rent',
      'Salaries',
      'Travel',
      'Office Supplies',
      'ITC as Blocked Credit',
      'ITC reversal',
      'Depreciation',
    ],
    'Other Expenses': ['Bank Charges', 'Manufacturing Cost'],
  },
};

/**
 * Codes of a nature begin ten above its number and rise in tens. The 101st asset would get 2010,
 * which is already the code of the first liability.
 */
const firstCodes: Record<string, number> = { Asset: 1000, Liability: 2000, Equity: 3000, Income: 4000, Expenses: 5000 };

/** The same in every organisation. */
export const accountGroups = Object.entries(chart)
  .flatMap(([accountNature, groups]) => Object.keys(groups).map((name) => ({ name, accountNature })))
  .map((group, index) => ({ id: index + 1, ...group }));

/** The accounts that a new organisation starts with. */
export const accounts = Object.entries(chart).flatMap(([accountNature, groups]) => {
  const named = Object.entries(groups).flatMap(([accountGroup, names]) => names.map((name) => ({ name, accountGroup, accountNature })));
  // The index runs on through all groups of a nature and does not restart in each: Cash in Hand is
  // the third asset and gets 1030, Bank Loan the seventh liability and gets 2070. A name inserted
  // in the middle shifts the codes of those after it.
  return named.map((account, index) => {
    const code = String((firstCodes[accountNature] ?? 0) + 10 * (index + 1));
    // The group is found by its name alone, so no two natures may share a group name. Bank Loan
    // gets 7, the place of Long Term Liabilities among all groups.
    return { ...account, code, accountCode: code, accountGroupId: accountGroups.find(({ name }) => name === account.accountGroup)?.id };
  });
});

/**
 * An unknown name gives undefined and no error, so a misspelt default would silently have no code.
 */
export const codeOf = (wanted: string) => accounts.find(({ name }) => name === wanted)?.code;

/** Which accounts products are booked to when they name none of their own. */
export const defaultAccounts = {
  costOfGoodsSoldAccount: codeOf('Cost of Goods Sold'),
  stockAdjustmentAccount: codeOf('Stock Adjustment'),
  inventoryAccount: codeOf('Inventory'),
  inventoryPurchaseAccount: codeOf('Goods Received Not Billed'),
  inventoryPurchaseReturnAccount: codeOf('Goods Received Not Billed'),
  nonInventoryPurchaseAccount: codeOf('Purchases'),
  nonInventoryPurchaseReturnAccount: codeOf('Purchase Returns'),
  salesAccount: codeOf('Sales'),
  salesReturnAccount: codeOf('Sales Returns'),
  finishedGoodsInventory: codeOf('Finished Goods'),
  manufacturingCost: codeOf('Manufacturing Cost'),
};

/** What the finance section of the settings adds. */
export const financeAccounts = {
  taxAccountSequenceCode: codeOf('Tax Payable'),
  payableAccountCode: codeOf('Accounts Payable'),
  receivableAccountCode: codeOf('Accounts Receivable'),
};
