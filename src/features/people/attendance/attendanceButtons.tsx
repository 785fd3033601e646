/*
 * Draws the controls that lie on or under an attendance screen's content: the wide button that
 * clocks in or out, and round icon buttons for the top edge. They keep no state; the caller passes
 * in what to show and receives the presses. The top row builds its back button from the same round
 * button that screens can use for the children they add, so both ends look alike.
 */
import { type ReactNode, useContext } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon, type IconName } from '@/component/picture/Icon';
import { backButtonIconName } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/**
 * Busy and disabled both block presses, so a second tap can't send another punch while one is
 * under way. Only disabled turns the button grey: a busy one keeps its blue or red and swaps icon
 * and text for a spinner. The aria-label holds the text, so the button keeps its name for screen
 * readers meanwhile.
 */
export function ClockButton({ isClockIn, disabled, busy, onPress }: { isClockIn: boolean; disabled?: boolean; busy?: boolean; onPress(): void }) {
  const text = strings(isClockIn ? 'clock_in' : 'clock_out');
  const ground = isClockIn ? colors.blue : colors.red;
  return (
    <Touchable
      testID="clockAction"
      aria-label={text}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={onPress}
      style={[styles.clock, { backgroundColor: disabled ? colors.grey4 : ground }]}
    >
      {busy ? (
        <ActivityIndicator color={colors.white} />
      ) : (
        <>
          <Icon set="material-community" name={isClockIn ? 'account-arrow-right-outline' : 'account-arrow-left-outline'} color={colors.white} />
          <AppText kind="action" tone="inverse">
            {text}
          </AppText>
        </>
      )}
    </Touchable>
  );
}

/** Floats above a map or the camera's picture. */
export function RoundButton(button: { name: IconName; label: string; onPress(): void }) {
  // The spread comes first, so colour and style are fixed here whatever the caller's object
  // carries.
  return <IconButton {...button} color={colors.secondaryColor} style={styles.round} />;
}

/** In place of a title bar: back, and at the other end what the screen adds. */
export function TopButtons({ onBack, children }: { onBack(): void; children?: ReactNode }) {
  // Read from the context itself, which yields null without a provider, where the library's hook
  // would throw; the row then sits at 0.
  const insets = useContext(SafeAreaInsetsContext);
  return (
    <View style={[styles.top, { top: insets?.top ?? 0 }]}>
      <RoundButton name={backButtonIconName} label={strings('icon_back')} onPress={onBack} />
      {children}
    </View>
  );
}

/**
 * The top row spans the full width over the content. With box-none the row itself takes no
 * touches, so a map below can still be dragged between the buttons, which do take theirs.
 */
const styles = StyleSheet.create({
  clock: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    gap: dimension.horizontalSmall,
    minWidth: 160,
    maxWidth: '100%',
    minHeight: 48,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.extraLarge,
  },
  round: { borderRadius: 22, backgroundColor: colors.white, boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)' },
  top: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: dimension.horizontalDefault,
    pointerEvents: 'box-none',
  },
});
