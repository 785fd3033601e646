/*
 * Draws the lock over the app and connects it to the BiometricLock that decides when it shows. A
 * call to lockScreen reaches that object through a module variable; if a lock is due, it closes
 * lockGate, calls showLock and starts the device's prompt. Success hides the cover and reopens the
 * gate, while a failed prompt leaves the cover up with a link that starts another.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Keyboard, Platform, StatusBar, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { TopLayer } from '@/component/sheet/TopLayer';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { getTestProps } from '@/core/screen/testProps';
import { useScreenState } from '@/core/screen/useScreenState';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { lockGate } from '@/platform/lockGate';
import { BiometricLock } from './BiometricLock';

const appName = 'Zelkora';

/**
 * Set while the screen is mounted, so that code outside React can lock the app. Without it,
 * lockScreen resolves and locks nothing.
 */
let overlay: BiometricLock | undefined;

/** Hides the whole app until the device has recognised its owner. The root mounts it once. */
export function BiometricLockScreen() {
  // The general word serves until showLock passes the sensor's name.
  const [{ isVisible, hardwareType }, update] = useScreenState(() => ({ isVisible: false, hardwareType: strings('biometric_biometric') }));
  // The root draws this: usePresenter would bring all that loading and saving needs into the first script.
  const [lock] = useState(
    () =>
      new BiometricLock({
        showLock(hardware) {
          // Whoever can't see the field must not type into it.
          Keyboard.dismiss();
          update({ isVisible: true, hardwareType: hardware });
        },
        // Called before the gate opens, and only after a prompt has succeeded.
        hideLock: () => update({ isVisible: false }),
      }),
  );
  useEffect(() => {
    overlay = lock;
    // Unmounting takes the unlock link away, so a gate still closed by this lock is opened here;
    // otherwise it could stay closed.
    return () => {
      overlay = undefined;
      lockGate.open('lock');
    };
  }, [lock]);

  // Must follow the hooks, which React needs in the same order in every render. The lock object
  // lives on while nothing is drawn.
  if (!isVisible) return null;
  return (
    <TopLayer>
      <StatusBar barStyle="light-content" />
      <Appearing>
        <View tabIndex={-1} style={styles.screen} {...getTestProps('biometricLock')}>
          <Padlock />
          <AppText kind="headline" tone="inverse" style={styles.title} role="heading">
            {strings('biometric_app_is_locked', { appName })}
          </AppText>
          <AppText kind="message" color={colors.demoText} style={styles.subtitle}>
            {strings('biometric_app_unlock', { hardware: hardwareType, appName })}
          </AppText>
          <Touchable style={styles.link} onPress={() => lock.authenticate()} {...getTestProps('biometricUnlock')}>
            <AppText kind="action" tone="inverse" style={styles.linkText}>
              {strings('biometric_unlock_link_text', { hardware: hardwareType })}
            </AppText>
          </Touchable>
        </View>
      </Appearing>
    </TopLayer>
  );
}

/** Locks from anywhere. Without `force` the app stays open for a minute after each unlock. */
BiometricLockScreen.lockScreen = async (force?: boolean) => overlay?.show(force);

/**
 * Mounted anew each time the lock shows, so the fade starts from 0 again.
 */
function Appearing({ children }: { children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Browsers have no native animation driver, so the fade runs in JavaScript there.
    Animated.timing(opacity, { toValue: 1, duration: 200, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [opacity]);
  return <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>{children}</Animated.View>;
}

/** Plain views show at once, without waiting for an icon's font. */
const Padlock = () => (
  <View aria-hidden style={styles.padlock}>
    <View style={styles.shackle} />
    <View style={styles.body}>
      <View style={styles.keyhole} />
    </View>
  </View>
);

/**
 * The shackle is a box without a bottom border; its corner radius of 20 is half its width of 40,
 * which rounds the top into an arch.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: dimension.horizontalLarge,
    backgroundColor: ApplicationTheme.secondary,
    // Browsers move the focus here, and would frame it.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  padlock: { alignItems: 'center', marginBottom: dimension.verticalExtraLarge },
  shackle: { width: 40, height: 38, borderWidth: 7, borderBottomWidth: 0, borderTopLeftRadius: 20, borderTopRightRadius: 20, borderColor: colors.demoText },
  body: { width: 68, height: 52, alignItems: 'center', justifyContent: 'center', borderRadius: dimension.border.medium, backgroundColor: colors.white },
  keyhole: { width: 8, height: 18, borderRadius: 4, backgroundColor: ApplicationTheme.secondary },
  title: { textAlign: 'center' },
  subtitle: { marginTop: dimension.verticalSmall, textAlign: 'center', lineHeight: 24 },
  link: { minHeight: 48, justifyContent: 'center', marginTop: dimension.verticalExtraLarge, paddingHorizontal: dimension.horizontalMedium },
  linkText: { textAlign: 'center', textDecorationLine: 'underline' },
});
