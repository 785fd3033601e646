import { StyleSheet } from 'react-native';
import { pageColumn } from '@/component/styles/baseStyles';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/** A dashboard is a column of dark cards. */
export const dashboardStyles = StyleSheet.create({
  page: { ...pageColumn, gap: dimension.verticalDefault, padding: dimension.verticalDefault },
  card: { overflow: 'hidden', borderRadius: dimension.border.large, backgroundColor: colors.purple },
});
