/*
 * Draws an outlined, touchable button with a plus icon and one line of text; it holds no state, so
 * whether it can be pressed is up to the parent.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

/** Opens the popup of a line's discount or tax. */
export function AddButton({ text, onPress, disabled, testID }: { text: string; onPress(): void; disabled: boolean; testID: string }) {
  // The disabled style stands last in the array, so it only adds its opacity to the base look.
  return (
    <Touchable onPress={onPress} disabled={disabled} style={[styles.button, disabled && styles.disabled]} testID={testID}>
      <Icon name="add" size={20} color={ApplicationTheme.secondary} />
      <AppText kind="label" tone="brand" numberOfLines={1} style={styles.text}>
        {text}
      </AppText>
    </Touchable>
  );
}

/**
 * `flex: 1` lets two of these share a row equally, and `flexShrink` lets a long label be cut
 * short.
 */
const styles = StyleSheet.create({
  button: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: dimension.horizontalSmall,
    borderWidth: 1,
    borderColor: ApplicationTheme.secondary,
    borderRadius: dimension.border.extraLarge,
  },
  text: { flexShrink: 1 },
  disabled: { opacity: 0.4 },
});
