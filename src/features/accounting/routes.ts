import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { Account, AccountGroup } from './data/accounts';
import type { JournalEntry } from './data/journals/JournalEntry';
import type { RecurrenceSchedule } from './data/recurrence/schedule';

export interface JournalFormParams {
  /** Absent for a new one. */
  journalEntryToDisplay?: JournalEntry;
  /** Told of a create. */
  refreshDashboardCallback?(): void;
  /** Gets the entry as it is stored after an update. */
  refreshViewOnUpdate?(saved: JournalEntry): void;
}

export interface RecurrenceParams {
  /** Of a stored document: its `AppModules` code, and its own. */
  documentType?: string;
  documentCode?: string;
  /** Told once the server has the schedule, and whether it runs. */
  onSaved?(active: boolean): void;
  /** For a record that is still being written: the schedule starts as `localData` and goes to `callback`, not to the server. */
  returnResult?: boolean;
  localData?: RecurrenceSchedule;
  callback?(schedule: RecurrenceSchedule): void;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    COAStack: undefined;
    COAScreen: undefined;
    COADetailsScreen: { coaLineItem: Account };
    /** With an account it edits; `openingBalanceToShow` is negative on the unusual side. */
    COAEntryFormScreen: { coaLineItem?: Account; openingBalanceToShow?: number } | undefined;
    AccountGroupScreen: { selectedAccountGroupId?: number | string | null; accountGroupCallback(group: AccountGroup): void };
    /** A new bank or cash account. */
    AddAccountScreen: { preFillName?: string; onUpdate?(): void } | undefined;
    DocumentRecurrenceScreen: RecurrenceParams;

    JEStack: undefined;
    JournalDashboardScreen: undefined;
    ViewJournalScreen: { journalEntryToDisplay: JournalEntry; refreshDashboardCallback?(): void };
    CreateJournalScreen: JournalFormParams | undefined;
    CreateJournalFundTransferScreen: JournalFormParams | undefined;
  }
}

export const chartScreens = screens({
  COAScreen: () => import('./chartOfAccounts/COAScreen'),
  COADetailsScreen: () => import('./chartOfAccounts/COADetailsScreen'),
  COAEntryFormScreen: () => import('./chartOfAccounts/COAEntryFormScreen'),
  AccountGroupScreen: () => import('./chartOfAccounts/AccountGroupScreen'),
});

/** The chart of accounts, and the two screens that other features open. */
export const accountingScreens = {
  COAStack: nestedStack(chartScreens, 'COAScreen'),
  ...screens({
    AddAccountScreen: () => import('./bankAccount/AddAccountScreen'),
    DocumentRecurrenceScreen: () => import('./recurrence/DocumentRecurrenceScreen'),
  }),
};

export const journalStackScreens = screens({
  JournalDashboardScreen: () => import('./journals/JournalDashboardScreen'),
  CreateJournalScreen: () => import('./journalForm/CreateJournalScreen'),
  CreateJournalFundTransferScreen: () => import('./journalForm/CreateJournalFundTransferScreen'),
  ViewJournalScreen: () => import('./journals/ViewJournalScreen'),
});

export const journalScreens = { JEStack: nestedStack(journalStackScreens, 'JournalDashboardScreen') };
