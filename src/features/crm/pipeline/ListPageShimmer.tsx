/*
 * Draws a grey placeholder, one tall block above eight rows of three bars, and slides a
 * translucent band across it until the component unmounts. A single animated value running from 0
 * to 1 drives the band, and the window's width sets how far it travels.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

const outlines = [1, 2, 3, 4, 5, 6, 7, 8];

/** The outlines of the board's rows, with a light passing over them. */
export function ListPageShimmer() {
  const { width } = useWindowDimensions();
  // Built by the initialiser, so one value lives through all renders. A new one each time would
  // restart the effect below.
  const [way] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const passing = Animated.loop(Animated.timing(way, { toValue: 1, duration: 1000, easing: Easing.ease, useNativeDriver: Platform.OS !== 'web' }));
    passing.start();
    return () => passing.stop();
  }, [way]);
  // The band starts just outside the left edge and ends just outside the right one, so the jump
  // back is never seen. In a window 400 wide it goes from -96 to 400, and stands at 152 when `way`
  // is 0.5.
  const translateX = way.interpolate({ inputRange: [0, 1], outputRange: [-lightWidth, width] });

  return (
    <View style={styles.page} role="progressbar" testID="inScreenLoader">
      <View style={[styles.bar, styles.block]} />
      {outlines.map((outline) => (
        <View key={outline} style={styles.row}>
          <View style={[styles.bar, { width: '50%' }]} />
          <View style={[styles.bar, { width: '30%' }]} />
          <View style={[styles.bar, { width: '20%' }]} />
        </View>
      ))}
      <Animated.View style={[styles.light, { transform: [{ translateX }] }]} />
    </View>
  );
}

const lightWidth = 96;

const styles = StyleSheet.create({
  page: { flex: 1, gap: 24, padding: 16, overflow: 'hidden' },
  row: { gap: 8 },
  bar: { height: 14, borderRadius: 4, backgroundColor: 'rgb(230, 230, 230)' },
  block: { height: 40 },
  light: { position: 'absolute', top: 0, bottom: 0, width: lightWidth, opacity: 0.6, backgroundColor: ApplicationTheme.primary },
});
