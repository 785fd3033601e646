import { useSyncExternalStore } from 'react';
import { on } from '@/core/events';
import { hasPermissionFor } from './permissions';

const watchRights = (redraw: () => void) => on('OrganisationRenewed', redraw).remove;

/** Whether the user may do something, by its code or by a check. An open screen is drawn anew once the right is given or taken away. */
export const useRight = (right: string | (() => boolean)) =>
  useSyncExternalStore(watchRights, typeof right === 'string' ? () => hasPermissionFor(right) : right);
