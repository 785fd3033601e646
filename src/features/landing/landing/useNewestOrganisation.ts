import { useReturnToApp } from '@/core/screen/useReturnToApp';
import { DashboardRepository } from '../data/DashboardRepository';

/** What colleagues have changed in the organisation's settings, such as its currencies, holds as soon as the app comes back to the front. */
export function useNewestOrganisation() {
  useReturnToApp(() => new DashboardRepository().renewOrganisation());
}
