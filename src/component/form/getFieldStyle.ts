import { Platform, type TextStyle } from 'react-native';

/** Browsers frame the focused field; the app shows the focus by the line under it. */
const unframed = { outlineStyle: 'none' };
/** Browsers keep a field of several lines at its first height; phones let it grow with its text. */
const growing = { ...unframed, fieldSizing: 'content' };

/** For a field below a small label: the label's place, 26 high, takes taps as well. */
export const belowLabel = { marginTop: -26, paddingTop: 30, paddingBottom: 8 } as const;

export function getFieldStyle(multiline?: boolean): TextStyle | undefined {
  return Platform.OS === 'web' ? ((multiline ? growing : unframed) as TextStyle) : undefined;
}
