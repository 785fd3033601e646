import { useEffect } from 'react';
import { on } from '@/core/events';
import { useReturnToApp } from '@/core/screen/useReturnToApp';
import { DashboardRepository } from '../data/DashboardRepository';

const renew = () => void new DashboardRepository().renewOrganisation();

/** What colleagues have changed in the organisation's settings or in the user's rights holds as soon as the app comes back to the front, or a server refuses. */
export function useNewestOrganisation() {
  useReturnToApp(renew);
  useEffect(() => on('Forbidden', renew).remove, []);
}
