/*
 * Animates an absolutely placed box to the given height. As it is anchored by `bottom`, it grows
 * upwards.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

interface BarProps {
  width: number;
  height: number;
  left: number;
  bottom: number;
  color: string;
  opacity: number;
  label?: string;
  testID?: string;
}

/** One bar of a chart. It grows from nothing, and later from the height that it had. */
export function DocumentDashboardBarView({ height, color, label, testID, ...place }: BarProps) {
  // One animated value lasts as long as the bar is mounted, so a new height starts from the
  // present one. A remount would start from 0 again.
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // The native driver can't animate `height`, so this runs in JavaScript. A negative height
    // counts as 0.
    const growth = Animated.timing(shown, { toValue: Math.max(height, 0), delay: 100, duration: 100, useNativeDriver: false });
    growth.start();
    // Stops a growth still under way before the next one starts, and on unmount.
    return growth.stop;
  }, [shown, height]);
  return <Animated.View aria-label={label} testID={testID} style={[styles.bar, place, { height: shown, backgroundColor: color }]} />;
}

const styles = StyleSheet.create({ bar: { position: 'absolute', borderRadius: 4 } });
