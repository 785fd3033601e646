/*
 * Draws four tiles whose light goes round clockwise. A single animated value runs from 0 to 1 in a
 * loop, and each tile reads its opacity and scale from it through tables computed once, when the
 * module loads, so no frame needs a render.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';

/** Four tiles that light up one after another, as long as the view is shown. It fits into the space it is given. */
export function LoaderAnimation({ size = 64, color = colors.purple }: { size?: number; color?: string }) {
  const [round] = useState(() => new Animated.Value(0));

  useEffect(() => {
    // Browsers have no native driver. The easing is linear because the tables already hold the
    // curve.
    const motion = Animated.loop(Animated.timing(round, { toValue: 1, duration: 1400, easing: Easing.linear, useNativeDriver: Platform.OS !== 'web' }));
    motion.start();
    return () => motion.stop();
  }, [round]);

  return (
    <View accessible role="progressbar" aria-label={strings('loading')} testID="loaderView" style={[styles.tiles, { width: size, height: size }]}>
      {waves.map(({ opacity, scale, corner }) => (
        <Animated.View
          key={corner}
          style={[
            styles.tile,
            places[corner],
            { borderRadius: size / 9, backgroundColor: color, opacity: round.interpolate(opacity), transform: [{ scale: round.interpolate(scale) }] },
          ]}
        />
      ))}
    </View>
  );
}

const places = StyleSheet.create({
  topLeft: { top: 0, left: 0 },
  topRight: { top: 0, right: 0 },
  bottomRight: { bottom: 0, right: 0 },
  bottomLeft: { bottom: 0, left: 0 },
});

/** Each tile follows the one before it by a quarter of the round. */
const waves = (['topLeft', 'topRight', 'bottomRight', 'bottomLeft'] as const).map((corner, place) => {
  // Interpolation runs straight between points, so the cosine is sampled at 17 of them.
  const inputRange = Array.from({ length: 17 }, (_, step) => step / 16);
  // Brightest at `place / 4`, darkest half a round later. The second tile has 0.5 at time 0, 1 at
  // 0.25 and 0 at 0.75. Times 0 and 1 give the same light, so the loop doesn't jump.
  const lit = inputRange.map((time) => (1 + Math.cos(2 * Math.PI * (time - place / 4))) / 2);
  return {
    corner,
    opacity: { inputRange, outputRange: lit.map((light) => 0.18 + 0.82 * light ** 2) },
    scale: { inputRange, outputRange: lit.map((light) => 0.86 + 0.14 * light) },
  };
});

/**
 * Two tiles of 45% leave a gap of 10% between them.
 */
const styles = StyleSheet.create({
  tiles: { alignSelf: 'center' },
  tile: { position: 'absolute', width: '45%', height: '45%' },
});
