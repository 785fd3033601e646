/*
 * Holds the names under which the app's events are reported, and derives some of them from other
 * tables. For documents, a kind is looked up in funnels and its word is wrapped into a start or
 * finish tag, which MixPanelManager.trackWithInfo can send. For the landing screen, one table of
 * actions also yields the event names, and tapsOf in FirebaseAnalyticsUtil can turn the pair into
 * a function that counts taps. The tags are put together apart from the constants that spell out
 * the same strings, so a renamed funnel has to be changed in both places.
 */
import { AppModules, type ByDocumentType, CreditDebitNotesTypeEnum } from '@/core/constants/AppModules';

/** Each funnel is opened by one event and closed by the next; the last four tell who uses the app. */
export const MixPanelAnalyticsConstant = {
  StartTenantSignUp: 'START_TENANT_SIGNUP',
  FinishTenantSignUp: 'FINISH_TENANT_SIGNUP',
  StartOnboarding: 'START_ONBOARDING',
  FinishOnboarding: 'FINISH_ONBOARDING',
  StartQuoteCreation: 'START_QUOTE_CREATION',
  FinishQuoteCreation: 'FINISH_QUOTE_CREATION',
  StartInvoiceCreation: 'START_INVOICE_CREATION',
  FinishInvoiceCreation: 'FINISH_INVOICE_CREATION',
  StartSOCreation: 'START_SO_CREATION',
  FinishSOCreation: 'FINISH_SO_CREATION',
  StartImport: 'START_IMPORT',
  FinishImport: 'FINISH_IMPORT',
  StartBillCreation: 'START_BILL_CREATION',
  FinishBillCreation: 'FINISH_BILL_CREATION',
  StartExpenseCreation: 'START_EXPENSE_CREATION',
  FinishExpenseCreation: 'FINISH_EXPENSE_CREATION',
  StartProductCreation: 'START_PRODUCT_CREATION',
  FinishProductCreation: 'FINISH_PRODUCT_CREATION',
  StartContactCreation: 'START_CONTACT_CREATION',
  FinishContactCreation: 'FINISH_CONTACT_CREATION',
  StartBankConnect: 'START_BANK_CONNECT',
  FinishBankConnect: 'FINISH_BANK_CONNECT',
  StartBankReconciliation: 'START_BANK_RECONCILIATION',
  EndBankReconciliation: 'END_BANK_RECONCILIATION',
  Startjournalentrycreation: 'START_JOURNAL_ENTRY_CREATION',
  Finishjournalentrycreation: 'FINISH_JOURNAL_ENTRY_CREATION',
  StartDebitNoteCreation: 'START_DEBIT_NOTE_CREATION',
  FinishDebitNoteCreation: 'FINISH_DEBIT_NOTE_CREATION',
  StartCreditNoteCreation: 'START_CREDIT_NOTE_CREATION',
  FinishCreditNoteCreation: 'FINISH_CREDIT_NOTE_CREATION',
  StartDepositCreation: 'START_DEPOSIT_CREATION',
  FinishDepositCreation: 'FINISH_DEPOSIT_CREATION',
  StartEwayBillCreation: 'START_EWAY_BILL_CREATION',
  FinishEwayBillCreation: 'FINISH_EWAY_BILL_CREATION',
  StartReportGeneration: 'START_REPORT_GENERATION',
  FinishReportGenertion: 'FINISH_REPORT_GENERTION',
  StartGetPaid: 'START_GET_PAID',
  FinishGetPaid: 'FINISH_GET_PAID',
  Login: 'USER_LOGIN',
  Logout: 'USER_LOGOUT',
  EmailLink: 'user_email',
  MobileNumberLink: 'user_mobile',
} as const;

/** What a form's funnel is called, by the kind of document. The names of orders and bills are those that the reports know. */
const funnels: ByDocumentType<string> = {
  [AppModules.Quotation]: 'QUOTE',
  [AppModules.SalesInvoice]: 'INVOICE',
  [AppModules.SalesOrder]: 'SO',
  [AppModules.PurchaseOrder]: 'BILL',
  [AppModules.PurchaseInvoiceProduct]: 'PRODUCT',
  [AppModules.PurchaseInvoiceExpense]: 'EXPENSE',
  [CreditDebitNotesTypeEnum.SALES]: 'CREDIT_NOTE',
  [CreditDebitNotesTypeEnum.PURCHASE]: 'DEBIT_NOTE',
  [AppModules.Expense]: 'EXPENSE',
  [AppModules.Deposit]: 'DEPOSIT',
};

/** Both tags are empty for a kind without a funnel, and nothing is sent for an empty name. */
export const getMixPanelTrackerStartTag = (kind: string) => (funnels[kind] ? `START_${funnels[kind]}_CREATION` : '');
/**
 * Must use the same word as the start tag, or the funnel would never close.
 * AppModules.PurchaseOrder gives FINISH_BILL_CREATION, for example. Expenses and expense purchase
 * invoices share the word EXPENSE, so their events are counted together.
 */
export const getMixPanelTrackerFinishTag = (kind: string) => (funnels[kind] ? `FINISH_${funnels[kind]}_CREATION` : '');

/**
 * The keys are sent as event names and the values as the action that goes with them. Two keys may
 * lead to the same action, as newOrgButtonTapped and addNewOrgCellTapped do, and are still told
 * apart by name. Renaming a key therefore changes what is reported, not just the code.
 */
const landingActions = {
  attendanceButtonTapped: 'Show_AttendanceLanding_Screen',
  quotationButtonTapped: 'Show_QuotationLanding_Screen',
  invoiceButtonTapped: 'Show_InvoiceLanding_Screen',
  depositsButtonTapped: 'Show_DepositsLanding_Screen',
  expensesButtonTapped: 'Show_ExpensesLanding_Screen',
  purchaseOrderButtonTapped: 'Show_PurchaseOrderLanding_Screen',
  purchaseInvoiceButtonTapped: 'Show_PurchaseInvoiceLanding_Screen',
  productButtonTapped: 'Show_ProductLanding_Screen',
  chartOfAccountButtonTapped: 'Show_ChartOfAccountLanding_Screen',
  journalEntriesButtonTapped: 'Show_JournalEntriesLanding_Screen',
  profitLossButtonTapped: 'Show_ProfitLossLanding_Screen',
  balanceSheetButtonTapped: 'Show_BalanceSheetLanding_Screen',
  trialBalanceButtonTapped: 'Show_TrialBalanceLanding_Screen',
  orgInfoButtonTapped: 'Show_OrganisationInfo_Screen',
  orgMemberButtonTapped: 'Show_OrgMember_Screen',
  orgNameButtonTapped: 'Show_OrganisationList_Screen',
  newOrgButtonTapped: 'Show_NewOrganisation_Screen',
  orgSelectionTableCellTapped: 'Show_OrgSelection_Screen',
  addNewOrgCellTapped: 'Show_NewOrganisation_Screen',
  chatButtonTapped: 'Show_ChatHomeView_Screen',
  zelkLandingButtonTapped: 'Show_ZelkLandingView_Screen',
  profileButtonTapped: 'Show_ProfileView_Screen',
} as const;

/**
 * openApp has a name but no action, so it suits trackEvent, and the key type of tapsOf, which asks
 * for keys found in both tables, leaves it out. namedAsKeys can be called above its declaration
 * because function declarations are hoisted; as a const arrow function it would throw while the
 * module loads.
 */
export const LandingEventsAnalyticsConstants = { Name: { openApp: 'openApp', ...namedAsKeys(landingActions) }, Action: landingActions } as const;

/** A table of event names for events that are called like their keys. */
export function namedAsKeys<Actions extends object>(actions: Actions) {
  // Turns { profileButtonTapped: 'Show_ProfileView_Screen' } into { profileButtonTapped:
  // 'profileButtonTapped' }; the values of the table are ignored. Object.fromEntries only promises
  // string keys, so the cast restores the exact names that tapsOf and its callers are checked
  // against.
  return Object.fromEntries(Object.keys(actions).map((key) => [key, key])) as { [Key in keyof Actions]: Key };
}
