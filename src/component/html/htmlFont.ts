import { Platform } from 'react-native';

/** In browsers formatted text doesn't get the font of the app's other texts by itself. */
export const htmlFont = Platform.OS === 'web' ? { fontFamily: '-apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif' } : {};
