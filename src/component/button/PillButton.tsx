/*
 * Draws a one-line text as a filled pill inside a taller touchable area. Area and text have
 * separate test ids, so a test can press the one and read the other.
 */
import { StyleSheet } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { Touchable } from './Touchable';

interface PillButtonProps {
  text?: string;
  onPress(): void;
  disabled?: boolean;
  testID?: string;
  textTestID?: string;
}

/** The button at the right of a sheet's title. */
export function PillButton({ text, onPress, disabled, testID, textTestID }: PillButtonProps) {
  return (
    <Touchable onPress={onPress} disabled={disabled} style={styles.area} testID={testID}>
      <AppText kind="label" tone="inverse" numberOfLines={1} style={[styles.pill, disabled && styles.disabled]} testID={textTestID}>
        {text}
      </AppText>
    </Touchable>
  );
}

/**
 * The pill is 36 high by its line height and the area at least 44, so taps just above or below the
 * pill count too. `overflow` is there because iOS otherwise paints a text's background past its
 * rounded corners.
 */
const styles = StyleSheet.create({
  area: { minHeight: 44, justifyContent: 'center' },
  pill: { overflow: 'hidden', paddingHorizontal: 20, lineHeight: 36, backgroundColor: ApplicationTheme.secondary, borderRadius: dimension.border.extraLarge },
  disabled: { opacity: 0.4 },
});
