/*
 * Plays a short confirmation and then calls onEnd. One animated value runs from 0 to 1, and the
 * ring, the disc and the tick each take their scale and opacity from their own stretch of it. A
 * separate timeout of the same length calls onEnd; an early unmount clears it, and onEnd is then
 * not called.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { colors } from '@/core/theme/ThemeConstants';

const duration = 1600;
/**
 * The web has no native driver, so there the animation runs in JavaScript.
 */
const useNativeDriver = Platform.OS !== 'web';

/** A tick that grows out of a ring, once. */
export function SuccessAnimation({ onEnd }: { onEnd(): void }) {
  const [progress] = useState(() => new Animated.Value(0));

  // biome-ignore lint/correctness/useExhaustiveDependencies: it plays once
  useEffect(() => {
    // Easing out makes the start quick: progress reaches 0.5, where the disc comes to rest, after
    // about 330 of the 1600 ms.
    Animated.timing(progress, { toValue: 1, duration, easing: Easing.out(Easing.cubic), useNativeDriver }).start();
    // A clock of its own, so that the user gets on also where the system plays no animations.
    const timer = setTimeout(onEnd, duration);
    return () => clearTimeout(timer);
  }, []);

  // Clamping holds the last value once its range is over: the disc stays at 1 after 0.5, where an
  // extended line would shrink it to about 0.73 by the end.
  const between = (inputRange: number[], outputRange: number[]) => progress.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  return (
    <View style={styles.area} testID="successAnimation">
      <Animated.View style={[styles.ring, { opacity: between([0, 0.3, 1], [0, 0.5, 0]), transform: [{ scale: between([0, 1], [0.6, 1.6]) }] }]} />
      <Animated.View style={[styles.disc, { transform: [{ scale: between([0, 0.35, 0.5], [0, 1.08, 1]) }] }]}>
        <Animated.View style={{ opacity: between([0.25, 0.45], [0, 1]), transform: [{ scale: between([0.25, 0.5, 0.65], [0.4, 1.12, 1]) }] }}>
          <Icon name="check" size={64} color={colors.white} />
        </Animated.View>
      </Animated.View>
    </View>
  );
}

const circle = { width: 112, height: 112, borderRadius: 56, alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  area: { height: 280, alignItems: 'center', justifyContent: 'center' },
  ring: { ...circle, position: 'absolute', borderWidth: 3, borderColor: colors.green },
  disc: { ...circle, backgroundColor: colors.green },
});
