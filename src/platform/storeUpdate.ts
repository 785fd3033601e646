import { checkForUpdate, startUpdate } from 'expo-in-app-updates';

/** The store's own way to bring the app up to date. */
export const storeUpdate = {
  isNeeded: async (): Promise<boolean> => (await checkForUpdate()).updateAvailable,
  /** Android downloads it while the user goes on working; iOS opens the store. */
  async start(): Promise<void> {
    await startUpdate(false);
  },
};
