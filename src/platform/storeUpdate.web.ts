import type { storeUpdate as phone } from './storeUpdate';

/** A browser loads the newest version by itself. */
export const storeUpdate: typeof phone = { find: async () => undefined };
