/**
 * Screens that are named by others and whose feature is still to come. A feature that lands declares its routes in
 * `AppRoutes` and strikes them here; until then what would open them is not drawn (`hasScreen`).
 */
export interface PlannedRoutes {
  ExpenseClaimsStack: object;
  CreateReturnScreen: object;
  AdvancedTrackingReturnScreen: object;
  FRGDetailsScreen: object;
  ExpenseClaimsDashboardScreen: object;
  MultipleManualEntryScreen: object;
  ManualEntryScreen: object;
  AdminSettingsScreen: object;
  ClaimsListScreen: object;
  ClaimDetailScreen: object;
  ApprovalListScreen: object;
  CreateCategoryScreen: object;
  MultipleClaimsScannerScreen: object;
  ImageGalleryScreen: object;
}
