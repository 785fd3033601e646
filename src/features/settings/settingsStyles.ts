/*
 * Shared layout for the settings forms and list rows, with gaps and padding mostly taken from the
 * theme's dimensions; `texts` fills the row and leaves `aside` its own width.
 */
import { StyleSheet } from 'react-native';
import { dimension } from '@/core/theme/ThemeConstants';

export const settingsStyles = StyleSheet.create({
  form: { paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalSmall },
  atRight: { textAlign: 'right' },
  /** The two halves of a list's row. */
  texts: { flex: 1, gap: dimension.verticalExtraSmall },
  aside: { alignItems: 'flex-end', gap: dimension.verticalExtraSmall },
});
