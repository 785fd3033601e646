import { Platform, StyleSheet } from 'react-native';
import type { IconName } from '@/component/picture/Icon';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';

export const baseStatusBarStyle = ApplicationTheme.StatusBar.style;
export const statusBarStyle = baseStatusBarStyle;

/** The left icon of every title bar. */
export const backButtonIconName: IconName = Platform.OS === 'ios' ? 'keyboard-arrow-left' : 'arrow-back';
/** The right icon of lists in which a record can be created. */
export const addButtonIconName: IconName = 'add';

/** The tint of round check boxes in forms. */
export const acceptCheckbox = ApplicationTheme.Button.background.primary;

/** The content of a page: as wide as a phone, and a column in the middle of a tablet. */
export const pageColumn = { width: '100%', maxWidth: 720, alignSelf: 'center' } as const;

const contentPanel = {
  flex: 1,
  overflow: 'hidden',
  borderTopLeftRadius: dimension.border.large,
  borderTopRightRadius: dimension.border.large,
  marginHorizontal: dimension.verticalExtraSmall,
} as const;

export const baseStyles = StyleSheet.create({
  /** The rounded sheet below the title bar, which holds the content of most screens. */
  contentViewStyle: { ...contentPanel, backgroundColor: ApplicationTheme.primary },
  contentProfileViewStyle: { ...contentPanel, backgroundColor: colors.appBgColor },
  safeAreaViewStyle: { ...ApplicationTheme.SafeAreaViewStyle, flex: 1 },
  safeAreaNavigationViewStyle: { flex: 1, backgroundColor: colors.navigationColor },
  rootViewStyle: { ...ApplicationTheme.RootViewStyle, flex: 1 },
  rootViewStylePlain: { ...ApplicationTheme.RootViewStylePlain, flex: 1 },
  viewStylePadding: { paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalDefault },
  /** The band between the sections of a form. */
  sectionDivider: { ...pageColumn, height: dimension.verticalExtraSmall, backgroundColor: colors.navigationColor },
  buttonStyle: { width: 200, backgroundColor: colors.buttonColor, borderRadius: dimension.border.extraLarge },
  /** A column in the middle of tablets. */
  responsiveStyle: { width: device.tablet ? '50%' : '100%', alignSelf: 'center' },
  continueButton: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    minWidth: 200,
    maxWidth: '100%',
    paddingHorizontal: dimension.horizontalMedium,
    backgroundColor: ApplicationTheme.Button.background.primary,
    borderRadius: dimension.border.extraLarge,
  },
  continueButtonDisabled: { backgroundColor: ApplicationTheme.Button.background.primaryDisabled },
});

export function getContinueButtonStyle(enabled: boolean) {
  return [baseStyles.continueButton, !enabled && baseStyles.continueButtonDisabled];
}
