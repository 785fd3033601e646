import { useEffect, useState } from 'react';
import { on } from '@/core/events';
import { navigationRef } from '@/core/navigation/navigation';
import { holdsInput } from '@/core/navigation/useUnsaved';
import { useReturnToApp } from '@/core/screen/useReturnToApp';
import { DashboardRepository } from '../data/DashboardRepository';

/** Whoever only looks something up elsewhere comes back to the app as it was, in ms. */
const someMinutes = 5 * 60_000;

/**
 * What colleagues have changed in the organisation's settings or in the user's rights holds once the app comes back after some
 * minutes, or a server refuses. It never changes under a form that holds input, but as soon as that has closed.
 */
export function useNewestOrganisation() {
  const [renewal] = useState(() => {
    let isDue = false;
    const goOn = () => {
      if (!isDue || holdsInput()) return;
      isDue = false;
      void new DashboardRepository().renewOrganisation();
    };
    const ask = () => {
      isDue = true;
      goOn();
    };
    return { ask, goOn };
  });
  useReturnToApp((away) => away >= someMinutes && renewal.ask());
  useEffect(() => on('Forbidden', renewal.ask).remove, [renewal]);
  useEffect(() => navigationRef.addListener('state', renewal.goOn), [renewal]);
}
