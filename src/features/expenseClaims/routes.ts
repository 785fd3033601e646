/*
 * Declares the routes of the expense claims: the params each one takes and the loader of each
 * screen. The types merge into the app's route table, against which navigation calls and
 * ScreenProps are checked, and the loaders say which module belongs to a name. A new screen needs
 * an entry in both, under the same name.
 */
import type { GalleryParams } from '@/component/photo/GalleryParams';
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { AnalysedReceipt, ExpenseClaim, ManualEntryData } from './data/claims';
import type { ClaimFilter } from './data/statuses';

interface FilingParams {
  /** Chooses the list of categories. */
  isAdmin: boolean;
  /** Gets the first entry whose pictures are still on their way, if there is one. */
  submitted(draft?: ManualEntryData): void;
}

/**
 * TypeScript merges these entries into the interface of that module, and nothing of it remains at
 * run time. A route marked undefined takes no params.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    ExpenseClaimsStack: undefined;
    ExpenseClaimsDashboardScreen: undefined;
    /**
     * Takes a list, one entry for each receipt, where ManualEntryScreen takes a single one.
     * useNewClaim passes null when a claim is entered by hand.
     */
    MultipleManualEntryScreen: FilingParams & { claimData?: AnalysedReceipt[] | null; cancelled?(): void };
    /** With a draft it completes that one. */
    ManualEntryScreen: FilingParams & { claimData?: AnalysedReceipt | null; draft?: ExpenseClaim };
    AdminSettingsScreen: undefined;
    /**
     * The review flag counts only together with isAdmin. The callback runs when the user leaves
     * the list.
     */
    ClaimsListScreen: { data: { isAdmin: boolean; status?: ClaimFilter; areClaimsTobeReviewed: boolean }; callback?(): void };
    ClaimDetailScreen: { item: ExpenseClaim; currency: string };
    /**
     * The claims are those that were pending when the approval was opened, and callbackRefresh
     * reloads the list they came from.
     */
    ApprovalListScreen: { expenseModel: ExpenseClaim[]; callbackRefresh(): void };
    CreateCategoryScreen: { callback(): void };
    MultipleClaimsScannerScreen: FilingParams;
    ImageGalleryScreen: GalleryParams;
  }
}

/**
 * Each import sits inside a function, so importing the routes doesn't yet load any screen's
 * module.
 */
export const claimScreens = screens({
  ExpenseClaimsDashboardScreen: () => import('./dashboard/ExpenseClaimsDashboardScreen'),
  MultipleManualEntryScreen: () => import('./entry/MultipleManualEntryScreen'),
  ManualEntryScreen: () => import('./entry/ManualEntryScreen'),
  AdminSettingsScreen: () => import('./categories/AdminSettingsScreen'),
  ClaimsListScreen: () => import('./list/ClaimsListScreen'),
  ClaimDetailScreen: () => import('./claim/ClaimDetailScreen'),
  ApprovalListScreen: () => import('./approval/ApprovalListScreen'),
  CreateCategoryScreen: () => import('./categories/CreateCategoryScreen'),
  MultipleClaimsScannerScreen: () => import('./receiptScanner/MultipleClaimsScannerScreen'),
  ImageGalleryScreen: () => import('@/component/photo/Gallery'),
});

export const expenseClaimScreens = { ExpenseClaimsStack: nestedStack(claimScreens, 'ExpenseClaimsDashboardScreen') };
