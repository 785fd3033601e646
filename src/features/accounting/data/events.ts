/*
 * Builds the analytics events of the accounting screens, one object for each screen. `events`
 * takes a map from event to action and returns it as `Action`, together with `Name`, in which each
 * key stands for itself, and a `track` function made from both. Screens call `track` with a key,
 * so the keys are themselves the event names, and renaming one changes what is reported.
 */
import { namedAsKeys } from '@/core/analytics/events';
import { tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';

/** Events are called like their keys; the action tells the screens apart. The `plain` ones have none. */
function events<const Actions extends Record<string, string>, Plain extends string = never>(Action: Actions, ...plain: Plain[]) {
  // `Name` covers both kinds of event and `Action` only those with an action:
  // `COACreateAccountEvents.Name.createAccount` is 'createAccount', while its `Action` has no such
  // key. The cast is needed because `Object.fromEntries` forgets which keys it was given.
  const Name = namedAsKeys({ ...Action, ...Object.fromEntries(plain.map((name) => [name, ''])) }) as { [Key in keyof Actions | Plain]: Key };
  return { Name, Action, track: tapsOf({ Name, Action }) };
}

export const COAMainListEvents = events({
  navBackButtonTapped: 'Show_ZelkLanding_Screen',
  createAccountButtonTapped: 'Show_Create_Account_Screen',
  tableCellTapped: 'Show_Account_Details_Screen',
});

export const COACreateAccountEvents = events(
  {
    navBackButtonTapped: 'Show_COA_Main_List_Screen',
    navCreateAccountButtonTapped: 'Save_Account',
    accountNameTCTapped: 'Enter_Account_Name_Tapped',
    accountDescriptionTCTapped: 'Enter_Account_Description_Tapped',
    selectAccountGroupTCTapped: 'Show_Select_Account_Group_Screen',
    openingBalanceTCTapped: 'Enter_OpeningBalance_Tapped',
    accountUniqueCodeTCTapped: 'Enter_AccountUniqueCode_Tapped',
  },
  'createAccount',
  'updateAccount',
);

/**
 * The `sides` table in `CreateJEAccountSectionView` repeats six of these keys as strings, so a key
 * renamed here has to be renamed there too.
 */
export const NewJournalEntryCreateEvents = events(
  {
    navBackButtonTapped: 'Show_JournalEntrySummary_Screen',
    navSaveButtonTapped: 'SaveJournalEntry',
    createAnotherDebitAccount: 'Show_Another_DebitAccount_Tapped',
    removeAnotherDebitAccount: 'remove_Another_DebitAccount_Tapped',
    createAnotherCreditAccount: 'Show_Another_CreditAccount_Tapped',
    removeAnotherCreditAccount: 'remove_Another_CreditAccount_Tapped',
    addDebitAccountAmountTCTapped: 'Enter_DebitAccount_Amount_Tapped',
    selectDebitAccountTCTapped: 'Show_SelectDebitAccount_Screen',
    addCreditAccountAmountTCTapped: 'Enter_CreditAccount_Amount_Tapped',
    selectCreditAccountTCTapped: 'Show_CreditSelectAccount_Screen',
  },
  'createJournalEntry',
  'updateJournalEntry',
);

export const JournalEntryListEvents = events({
  navBackButtonTapped: 'Show_JournalEntrySummary_Screen',
  dateRangeTCTapped: 'Show_DateRange_Screen',
  selectSortTCTapped: 'Select_Option',
  journalEntryTCTapped: 'Show_JournalEntry_Screen',
  createJournalTCTapped: 'Show_CreateJournalForm_Screen',
});

/**
 * `as const` keeps the actions as literal types; in a constant of its own they would otherwise
 * widen to `string` before `events` sees them.
 */
const statementActions = { navBackButtonTapped: 'Show_ZelkLanding_Screen', selectRangeTCTapped: 'Select_Date_Range' } as const;

export const ProfitAndLossEvents = events(statementActions);
export const BalanceSheetEvents = events(statementActions);
export const TrialBalanceEvents = events(statementActions);
