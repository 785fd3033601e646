/*
 * Builds the style sheet of list screens, mostly from the shared objects of frameStyles, and adds
 * what lists have of their own, such as the totals line, the divider and the centred panel for an
 * empty result. It passes statusBarStyle on from baseStyles, so that a list screen can take all
 * its styles from one import.
 */
import { StyleSheet } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, colors, dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { frameStyles } from './frameStyles';

export { statusBarStyle } from './baseStyles';

/**
 * These are the shared objects themselves, which the reports use too, so they must not be changed
 * in place. An entry that needs more spreads one into a new object, as container does to centre
 * its children, while container1 is the same frame without that.
 */
const { container, safeArea, curvedPanel, chip, chipRow } = frameStyles;

/** Lists of documents and records. */
export const listStyles = StyleSheet.create({
  container: { ...container, alignItems: 'center' },
  container1: container,
  aboveSafeArea: { flex: 0, backgroundColor: colors.white },
  safeAreaStyle: safeArea,
  ownerAreaStyle: { flex: 1, backgroundColor: colors.appBgColor },
  mainViewStyle: curvedPanel,
  viewStyle: { flex: 1, width: '100%' },
  /** The line with the totals of the list. */
  totalText: { padding: dimension.verticalDefault, fontSize: fontSizes.small, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.textPrimary },
  dividerStyle: { height: dimension.dividerHeight, backgroundColor: ApplicationTheme.Divider.primary },
  /** The row that holds the chips for the chosen dates and order. */
  sortTypeView: chipRow,
  chipStyles: chip,
  chipTextStyles: { fontSize: fontSizes.mediumSmall, color: ApplicationTheme.textPrimary },
  statusTextStyle: { fontSize: fontSizes.mediumSmall, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.textSecondary },
  noResultStyle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: dimension.horizontalMedium },
});
