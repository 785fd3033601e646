/*
 * Draws the opening animation and starts the app behind it. Mounting calls `prepare` at once, and
 * a timer later hands its result to `initApplication`; the keyboard is followed only when that has
 * succeeded. One animated value from 0 to 1 drives the whole sign.
 */
import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, Text, View } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, fontSizes } from '@/core/theme/ThemeConstants';
import { followKeyboard } from '@/platform/keyboardRoot';
import { initApplication, prepare, type StartServices } from './startUp';

/**
 * In milliseconds, counted from mounting. The animation takes 700 of them, so the finished sign
 * stands for about 800 before `initApplication` is called.
 */
const shownFor = 1500;

/** The sign of the app unfolds once, while the session is read. */
export function SplashScreen(services: StartServices) {
  const [progress] = useState(() => new Animated.Value(0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the start runs once
  useEffect(() => {
    // Called before the timer is set, so that its work overlaps the wait.
    const session = prepare();
    Animated.timing(progress, { toValue: 1, duration: 700, useNativeDriver: Platform.OS !== 'web' }).start();
    // Unmounting before the timer fires cancels the start; afterwards the cleanup can't stop it.
    const timer = setTimeout(() => initApplication(session, services).then(followKeyboard), shownFor);
    return () => clearTimeout(timer);
  }, []);
  // Gives a part its own share of the progress. With `bar(0.1, 0.5)`, 0.3 gives 0.5, and 0.7 gives
  // 1 instead of 1.5 thanks to the clamp.
  const bar = (from: number, to: number) => progress.interpolate({ inputRange: [from, to], outputRange: [0, 1], extrapolate: 'clamp' });
  return (
    <View style={styles.screen} testID="splash">
      <Animated.View style={[styles.sign, { transform: [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.85, 1] }) }] }]}>
        <Animated.View style={[styles.bar, { transform: [{ scaleX: bar(0.1, 0.5) }] }]} />
        <Animated.View style={[styles.bar, styles.slope, { opacity: bar(0.4, 0.7) }]} />
        <Animated.View style={[styles.bar, { transform: [{ scaleX: bar(0.6, 1) }] }]} />
      </Animated.View>
      <Text style={styles.name}>Zelkora</Text>
    </View>
  );
}

/**
 * `slope` fades in rather than stretching, since an animated `transform` would replace its
 * rotation. Its top of 51 plus half its height of 9 puts its centre at 55.5, about the middle of
 * the 112 high sign.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: ApplicationTheme.primary },
  sign: {
    width: 112,
    height: 112,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 30,
    backgroundColor: colors.purple,
  },
  bar: { width: 52, height: 9, borderRadius: 5, backgroundColor: colors.white },
  slope: { position: 'absolute', top: 51, width: 58, transform: [{ rotate: '-45deg' }] },
  name: { marginTop: 20, fontSize: fontSizes.extraMedium, fontWeight: '600', letterSpacing: 1, color: colors.purple },
});
