export const clipboard = {
  /** Takes bare Base64, without "data:". */
  async setPicture(base64: string): Promise<void> {
    const { setImageAsync } = await import('expo-clipboard');
    await setImageAsync(base64);
  },
};
