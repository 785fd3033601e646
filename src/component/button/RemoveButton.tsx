/*
 * Draws a framed, error-coloured button with a fixed, localised text. It calls `onPress` at once,
 * without asking first, so a confirmation is up to the caller.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { Touchable } from './Touchable';

/** Stands at the foot of a form's block, and takes that block out of the form. */
export function RemoveButton({ onPress, testID }: { onPress(): void; testID: string }) {
  // The slop adds 4 on each side: 36 + 2 * 4 makes at least 44 to tap, while the frame stays
  // small.
  return (
    <Touchable onPress={onPress} hitSlop={4} style={styles.button} testID={testID}>
      <AppText kind="label" tone="error">
        {strings('remove')}
      </AppText>
    </Touchable>
  );
}

/**
 * `alignSelf` keeps the button as wide as its text, at the end of the column, instead of
 * stretching across the block.
 */
const styles = StyleSheet.create({
  button: {
    alignSelf: 'flex-end',
    justifyContent: 'center',
    minHeight: 36,
    marginTop: dimension.verticalDefault,
    paddingHorizontal: dimension.horizontalDefault,
    borderWidth: 1,
    borderColor: ApplicationTheme.error,
    borderRadius: dimension.border.medium,
  },
});
