/*
 * Builds the style sheet of report screens by giving the shared objects of frameStyles the names
 * that reports use, and adds the floating share button and the date controls. The button is
 * positioned absolutely and so takes no room in the layout, which is why the scrolled content has
 * to end with a padding of its own. Whoever changes the button's height or its distance from the
 * bottom must adjust that padding too.
 */
import { StyleSheet } from 'react-native';
import type { IconProps } from '@/component/picture/Icon';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { pageColumn } from './baseStyles';
import { frameStyles } from './frameStyles';

export { backButtonIconName, statusBarStyle } from './baseStyles';

/**
 * At 24 points the icon leaves 13 on each side within the button of 50, provided that
 * shareButtonContent centres it. The button's radius of 25 is half its side, which makes it a
 * circle, so width, height and radius have to change together.
 */
export const shareButtonIcon: IconProps = { name: 'share', size: 24, color: ApplicationTheme.Button.text.primary };

/** Reports, with a share button that floats over them. */
export const reportStyles = StyleSheet.create({
  container: frameStyles.container,
  aboveSafeArea: frameStyles.aboveSafeArea,
  safeAreaStyle: frameStyles.container,
  underSafeArea: { flex: 0, backgroundColor: ApplicationTheme.primary },
  contentContainer: frameStyles.curvedPanel,
  scrollView: frameStyles.curvedPanel,
  /** Lets the last line be scrolled clear of the share button. On tablets the figures end before it. */
  scrollViewContent: { ...pageColumn, paddingBottom: 70 },
  shareButton: {
    position: 'absolute',
    right: dimension.horizontalDefault,
    bottom: dimension.verticalLarge,
    width: 50,
    height: 50,
    borderRadius: 25,
    backgroundColor: ApplicationTheme.Button.background.primary,
    elevation: dimension.elevation,
  },
  shareButtonContent: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  chipsContainer: frameStyles.chipRow,
  chip: frameStyles.chip,
  datePickerStyle: { minHeight: 44, justifyContent: 'center' },
  dateContainer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: dimension.horizontalDefault },
  dateRangeChip: { ...frameStyles.chip, alignSelf: 'center' },
  asOfDate: { fontSize: fontSizes.small, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.textPrimary, textAlign: 'center' },
});
