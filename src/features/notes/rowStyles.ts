import { StyleSheet } from 'react-native';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

const { dimension } = ThemeConstants;

/** Of the rows of returns and of goods records. */
export const rowStyles = StyleSheet.create({
  main: { flex: 1, gap: 2 },
  end: { alignItems: 'flex-end', gap: 2 },
  inset: { paddingHorizontal: dimension.horizontalDefault },
});
