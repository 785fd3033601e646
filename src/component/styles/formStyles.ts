/*
 * Gathers the styles that forms and scanners share, so that a screen needs one import for them.
 * The frame styles and the status bar style are passed on from their own modules, and the rest is
 * built from the theme. Two fragments are spread into the save and cancel styles, which keeps the
 * pair alike in size and lettering.
 */
import { StyleSheet } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { frameStyles } from './frameStyles';

export { statusBarStyle } from './baseStyles';

/**
 * The flex gives both buttons equal shares of their row, and the height is a minimum, so larger
 * text can stretch them.
 */
const button = { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center', borderRadius: dimension.border.extraLarge } as const;
/**
 * Holds no colour, since the two differ there: the cancel text takes the colour that fills the
 * save button.
 */
const buttonText = { fontSize: fontSizes.medium, fontWeight: AppFonts.InterSemiBold } as const;

/** Forms, and the scanners that fill them. */
export const formStyles = StyleSheet.create({
  container: frameStyles.container,
  aboveSafeArea: frameStyles.aboveSafeArea,
  safeAreaViewStyle: frameStyles.safeArea,
  rootViewStyle: { ...ApplicationTheme.RootViewStylePlain, flex: 1 },
  listHeaderContainerStyle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: dimension.verticalDefault },
  scanContainerStyle: { flex: 1, overflow: 'hidden', borderRadius: dimension.border.normal },
  barCodeTextStyle: { padding: dimension.verticalDefault, textAlign: 'center', fontSize: fontSizes.medium, color: ApplicationTheme.textPrimary },
  /** The row that holds both buttons. */
  buttonContainer: { flexDirection: 'row', gap: dimension.horizontalDefault, padding: dimension.horizontalDefault },
  saveButtonStyle: { ...button, backgroundColor: ApplicationTheme.Button.background.primary },
  buttonTextStyle: { ...buttonText, color: ApplicationTheme.Button.text.primary },
  cancelButtonStyle: { ...button, borderWidth: 1, borderColor: ApplicationTheme.Button.background.primary },
  cancelButtonTextStyle: { ...buttonText, color: ApplicationTheme.Button.background.primary },
});
