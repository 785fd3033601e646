/*
 * Draws a short text on a coloured ground by handing AppText a caption with one of five colour
 * pairs. AppText puts the style it is given after its own kind and tone, so the pair's text colour
 * replaces the primary tone, and a textColor, which comes last, replaces that of the pair.
 */
import { StyleSheet } from 'react-native';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from './AppText';

/**
 * Each entry needs both a ground and a text colour: without the second, the text would fall back
 * to AppText's primary tone.
 */
const colours = StyleSheet.create({
  blue: { backgroundColor: colors.chipBlue, color: colors.chipBlueText },
  red: { backgroundColor: colors.chipRed, color: colors.chipRedText },
  green: { backgroundColor: colors.chipGreen, color: colors.chipGreenText },
  grey: { backgroundColor: colors.grey4, color: colors.black },
  yellow: { backgroundColor: colors.chipYellow, color: colors.chipYellowText },
});

/**
 * Follows the keys of the table, so a new entry there is at once a permitted colour.
 */
export type ChipColour = keyof typeof colours;

/** A word on a tinted ground, such as a status. */
export const Chip = ({ text, colour, textColor, testID }: { text: string; colour: ChipColour; textColor?: string; testID?: string }) => (
  <AppText kind="caption" style={[styles.chip, colours[colour], !!textColor && { color: textColor }]} testID={testID}>
    {text}
  </AppText>
);

/**
 * In a row the chip keeps its width while its neighbours shrink, but it never gets wider than its
 * parent. Hiding the overflow clips the ground to the rounded corners.
 */
const styles = StyleSheet.create({
  chip: {
    flexShrink: 0,
    maxWidth: '100%',
    overflow: 'hidden',
    paddingVertical: 2,
    paddingHorizontal: dimension.horizontalSmall,
    borderRadius: dimension.border.normal,
  },
});
