import { useSyncExternalStore } from 'react';
import { on } from '@/core/events';

const watch = (redraw: () => void) => on('OrganisationRenewed', redraw).remove;

/** A plain value of the session that colleagues may change while a screen is open, such as `useRenewed(isMultiCurrencyEnabled)`. */
export const useRenewed = <Value extends string | number | boolean | undefined>(read: () => Value) => useSyncExternalStore(watch, read);
