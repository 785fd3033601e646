import { StyleSheet } from 'react-native';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/** A dashboard is a column of dark cards. */
export const dashboardStyles = StyleSheet.create({
  page: { width: '100%', maxWidth: 760, alignSelf: 'center', gap: dimension.verticalDefault, padding: dimension.verticalDefault },
  card: { overflow: 'hidden', borderRadius: dimension.border.large, backgroundColor: colors.purple },
});
