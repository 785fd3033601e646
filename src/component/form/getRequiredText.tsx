import { StyleSheet, Text } from 'react-native';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
import { RequiredMark } from './RequiredMark';

const { colors, dimension, fontSizes } = ThemeConstants;

/** The small label above a required field. */
export function getRequiredText(label?: string, topSpacing = dimension.padding) {
  return (
    <Text style={[styles.label, { marginTop: topSpacing }]}>
      {label}
      <RequiredMark />
    </Text>
  );
}

const styles = StyleSheet.create({
  label: { color: colors.grey3, fontSize: fontSizes.small, fontWeight: AppFonts.InterRegular },
});
