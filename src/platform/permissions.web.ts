import type { permissions as phone } from './permissions';
import { simulatedDevice } from './simulatedDevice';

export type { Permission, PermissionAnswer } from './permissions';

export const permissions: typeof phone = {
  // As on a present-day Android, nobody is asked about storage.
  ask: async (permission) => (permission === 'storage' ? 'granted' : (simulatedDevice().permissions?.[permission] ?? 'granted')),
};
