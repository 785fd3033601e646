import { StyleSheet, Text } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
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
      <Text numberOfLines={1} style={[styles.pill, disabled && styles.disabled]} testID={textTestID}>
        {text}
      </Text>
    </Touchable>
  );
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  area: { minHeight: 44, justifyContent: 'center' },
  pill: {
    overflow: 'hidden',
    paddingHorizontal: 20,
    lineHeight: 36,
    fontSize: fontSizes.small,
    fontWeight: AppFonts.InterSemiBold,
    color: ApplicationTheme.primary,
    backgroundColor: ApplicationTheme.secondary,
    borderRadius: dimension.border.extraLarge,
  },
  disabled: { opacity: 0.4 },
});
