/** The system's print dialogue. */
export const print = {
  html: async (html: string): Promise<void> => (await import('expo-print')).printAsync({ html }),
  pdf: async (address: string): Promise<void> => (await import('expo-print')).printAsync({ uri: address }),
};
