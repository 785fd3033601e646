/**
 * Screens that are named by others and whose feature is still to come. A feature that lands declares its routes in
 * `AppRoutes` and strikes them here; until then what would open them is not drawn (`hasScreen`).
 */
export interface PlannedRoutes {
}
