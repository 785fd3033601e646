import { useRenewed } from '@/core/session/useRenewed';
import { hasPermissionFor } from './permissions';

/** Whether the user may do something, by its code or by a check. An open screen is drawn anew once the right is given or taken away. */
export const useRight = (right: string | (() => boolean)) => useRenewed(typeof right === 'string' ? () => hasPermissionFor(right) : right);
