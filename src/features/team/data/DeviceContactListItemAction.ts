import type { ValueOf } from '@/core/constants/AppModules';
import type { DeviceContact } from '@/core/format/deviceContacts';

/** What a row of people offers: "Invite" at its right, a badge while its state is true, or its state as a text. */
export const DeviceContactListItemAction = { INVITE: 0, SELECT: 1, VIEW_ONLY: 2 } as const;

export interface ActionResolver {
  getActions(row: DeviceContact): { actionType: ValueOf<typeof DeviceContactListItemAction>; actionState?: boolean | string } | undefined;
}
