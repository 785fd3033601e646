import { StyleSheet } from 'react-native';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

const { colors, dimension, fontSizes } = ThemeConstants;

/** Pages before the home that ask for a one-time code. */
export const codeStyles = StyleSheet.create({
  /** Where the code was sent. */
  address: { marginTop: dimension.verticalSmall, fontSize: fontSizes.regular, fontWeight: AppFonts.InterBold, color: colors.white },
  cells: { width: '100%', height: 56, marginTop: dimension.verticalLarge },
  error: { marginTop: dimension.verticalSmall, fontSize: fontSizes.small, color: colors.orange },
});
