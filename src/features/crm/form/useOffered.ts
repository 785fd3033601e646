import { useLayoutEffect, useState } from 'react';
import { Store } from '@/core/screen/Store';

/** What a picker has to offer at the moment: it may be open before the list has arrived. */
export interface Offered<Row> {
  /** Missing until they have arrived. */
  rows?: Row[];
  /** There while they have failed to load. */
  retry?(): void;
}

/** A form's list for the pickers that it opens, which see it change. Called by the screen itself, whose rows a loader can take away. */
export function useOffered<Row>(rows?: Row[], retry?: () => void) {
  const [offered] = useState(() => new Store<Offered<Row>>({ rows, retry }));
  useLayoutEffect(() => offered.set({ rows, retry }));
  return offered;
}
