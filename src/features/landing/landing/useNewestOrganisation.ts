import { useEffect } from 'react';
import { appState } from '@/platform/appState';
import { DashboardRepository } from '../data/DashboardRepository';

/** What colleagues have changed in the organisation's settings, such as its currencies, holds as soon as the app comes back to the front. */
export function useNewestOrganisation() {
  useEffect(() => {
    let isAway = false;
    const onChange = (state: string) => {
      if (state === 'active' && isAway) void new DashboardRepository().renewOrganisation();
      if (state !== 'inactive') isAway = state === 'background';
    };
    const subscription = appState.onChange(onChange);
    return () => subscription.remove();
  }, []);
}
