/*
 * Holds the arrow and the styles that account sections share, so that their dividers, totals and
 * fold arrows look alike.
 */
import { StyleSheet } from 'react-native';
import { pageColumn } from '@/component/styles/baseStyles';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

/**
 * Spread into `Icon` as props, so the keys must keep the names of that component's props.
 */
export const arrowIcon = { size: 24, color: ApplicationTheme.textSecondary };

/**
 * The arrow shows what a tap will do: up folds an open section, down opens a folded one.
 */
export const getArrowIconName = (expanded: boolean) => (expanded ? 'keyboard-arrow-up' : 'keyboard-arrow-down');

/** What sections of accounts are set off and summed up with. */
export const accountingStyles = StyleSheet.create({
  divider: { height: dimension.dividerHeight, marginHorizontal: dimension.horizontalDefault, backgroundColor: ApplicationTheme.navigationColor },
  sectionDivider: { ...pageColumn, height: 4, backgroundColor: ApplicationTheme.navigationColor },
  totalRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 45, paddingHorizontal: dimension.horizontalDefault },
});
