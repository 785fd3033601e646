import { StyleSheet } from 'react-native';
import { dimension } from '@/core/theme/ThemeConstants';

/** Of the rows of returns and of goods records. */
export const rowStyles = StyleSheet.create({
  main: { flex: 1, gap: 2 },
  end: { alignItems: 'flex-end', gap: 2 },
  inset: { paddingHorizontal: dimension.horizontalDefault },
});
