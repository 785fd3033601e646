/*
 * Moves one line up and down over a small drawing made of plain views. A single animated value
 * runs between 0 and 1 and is mapped to a vertical shift, so the motion needs no further drawing
 * by React. It starts when the view is mounted and stops when it goes.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import { colors } from '@/core/theme/ThemeConstants';

/** A line that passes over a page, or over a barcode, as long as the view is shown. */
export function ScanAnimation({ of: subject }: { of: 'page' | 'barcode' }) {
  // Kept in state with an initialiser, so that one value lives as long as the view and the effect
  // does not start over.
  const [pass] = useState(() => new Animated.Value(0));

  useEffect(() => {
    // The native driver does not exist in browsers; elsewhere it can be used because only a
    // transform is animated.
    const there = { toValue: 1, duration: 1300, easing: Easing.inOut(Easing.quad), useNativeDriver: Platform.OS !== 'web' };
    // 1300 ms down and 1300 ms back make a round of 2.6 seconds, which ends where it began, so the
    // loop repeats without a jump.
    const motion = Animated.loop(Animated.sequence([Animated.timing(pass, there), Animated.timing(pass, { ...there, toValue: 0 })]));
    motion.start();
    // A loop has no end of its own and would go on after the view is gone.
    return () => motion.stop();
  }, [pass]);

  return (
    <View style={styles.frame} testID="loaderView">
      {corners.map((corner) => (
        <View key={corner} style={[styles.corner, styles[corner]]} />
      ))}
      {subject === 'page' ? (
        <View style={styles.page}>
          {[70, 90, 80, 50].map((width) => (
            <View key={width} style={[styles.text, { width: `${width}%` }]} />
          ))}
        </View>
      ) : (
        <View style={styles.barcode}>
          {bars.map(([key, width]) => (
            <View key={key} style={[styles.bar, { width }]} />
          ))}
        </View>
      )}
      <Animated.View style={[styles.line, { transform: [{ translateY: pass.interpolate({ inputRange: [0, 1], outputRange: [0, 42] }) }] }]} />
    </View>
  );
}

/**
 * These names are also keys of `styles`, so each must have a style there.
 */
const corners = ['topLeft', 'topRight', 'bottomLeft', 'bottomRight'] as const;
/**
 * Widths repeat, so the place serves as key: the list begins with 0 and 2, then 1 and 4.
 */
const bars = [2, 4, 2, 2, 5, 2, 3].map((width, place) => [place, width] as const);

const edge = 2;

/**
 * The page is 42 high and centred in 62, so it spans 10 to 52; the line starts at 9 and a shift of
 * 42 takes it to 51. A change to one of these heights calls for a look at the output range too.
 */
const styles = StyleSheet.create({
  frame: { width: 62, height: 62, alignItems: 'center', justifyContent: 'center' },
  corner: { position: 'absolute', width: 12, height: 12, borderColor: colors.demoText },
  topLeft: { top: 0, left: 0, borderTopWidth: edge, borderLeftWidth: edge, borderTopLeftRadius: 4 },
  topRight: { top: 0, right: 0, borderTopWidth: edge, borderRightWidth: edge, borderTopRightRadius: 4 },
  bottomLeft: { bottom: 0, left: 0, borderBottomWidth: edge, borderLeftWidth: edge, borderBottomLeftRadius: 4 },
  bottomRight: { bottom: 0, right: 0, borderBottomWidth: edge, borderRightWidth: edge, borderBottomRightRadius: 4 },
  page: { width: 32, height: 42, padding: 5, gap: 4, backgroundColor: colors.white, borderRadius: 3 },
  text: { height: 3, backgroundColor: colors.grey4, borderRadius: 2 },
  barcode: { flexDirection: 'row', alignItems: 'stretch', gap: 3, height: 34 },
  bar: { backgroundColor: colors.white },
  line: { position: 'absolute', top: 9, width: 50, height: 2, backgroundColor: colors.demoColor, borderRadius: 1 },
});
