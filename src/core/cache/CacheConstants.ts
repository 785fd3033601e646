/** The key under which each list, summary or table is cached; a list that depends on a question adds it to the key. */
export const CacheConstants = {
  CacheName: 'ZelkoraCache',
  UserApiClient: keys('getRegisteredUser'),
  ContactAPiClient: keys('getContacts'),
  ProductApiClient: keys('getProducts', 'getHsnSacCodes', 'getWHTIDCodes', 'getTariffServiceCodes'),
  COAApiClient: keys('getCOA', 'getAccountGroupList', 'getAccountsList', 'getAccountNames'),
  JournalEntryApiClient: keys('getAllJournalEntries'),
  PickPackShipApiClient: keys('getPendingList', 'getPickingList'),
  SalesInvoiceApiClient: keys('getSISummary', 'getSIList'),
  SequenceFormatClient: keys('getSequenceFormat'),
  PurchaseInvoiceApiClient: keys('getPISummary', 'getPIList'),
  QuotationInvoiceApiClient: keys('getQSummary', 'getQList'),
  SalesOrderInvoiceApiClient: keys('getSOSummary', 'getSOList'),
  PurchaseOrderApiClient: keys('getPOSummary', 'getPOList'),
  ExpenseApiClient: keys('getExpenseList'),
  DepositApiClient: keys('getDepositList'),
  CrmClient: {
    ...keys('getDashBoardData', 'getPipeline', 'getCampaigns', 'getUpcomingActivities', 'getActivities', 'saveDeal'),
    // Must not begin like the key of the books' contacts, which goes on with the search text.
    getContacts: 'getCrmContacts' as const,
  },
  PeopleClient: keys('getSummary', 'getSummaryByEmployee', 'getStubSummary', 'getLeaveApplicationList', 'getAccountInfo', 'getLeaveList'),
  ExpenseClaimsClient: keys('getRoles', 'getStatusByClaimType', 'getExpensesByClaimType'),
  Report: keys('PnL', 'BS', 'TnB', 'OpeningBalance', 'GST3B', 'GSTR1'),
  FinanceYearClosing: keys('EquityOption', 'Logs'),
  CreditDebitNote: keys('CreditNote', 'DebitNote'),
  Currency: keys('Configuration'),
  UOM: keys('UOM', 'PaymentTerms'),
  Taxes: keys('Tax', 'AllTax', 'NOIPayments', 'Deductee'),
  StockManagementApiClient: keys('getStockTransfers', 'getStockAdjustments', 'getInventoryAudits'),
  ApprovalApiClient: keys('getApprovalConditions'),
  MRP: keys('getWorkOrders', 'getJobCards', 'getWorkStations', 'getOperationList', 'getOperatorsList'),
};

/**
 * Makes each name its own cache key: keys('Tax', 'AllTax') gives { Tax: 'Tax', AllTax: 'AllTax' }.
 * The group that a name stands in is not part of the key, and all groups share one store, so the
 * same name in two groups would make them overwrite and read each other's copies. It has to stay a
 * hoisted function declaration, since the table above calls it while the module loads.
 */
function keys<Name extends string>(...names: Name[]) {
  // The cast keeps the literal names, so that a misspelt key fails to compile instead of reading
  // as undefined. After a name is changed, copies stored under the old one are no longer found.
  return Object.fromEntries(names.map((name) => [name, name])) as { [Key in Name]: Key };
}
