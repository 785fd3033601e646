import { StyleSheet, View } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { LoaderAnimation } from './LoaderAnimation';

/** Covers the view that it is put into, whose controls take no taps meanwhile. */
export function getLoader({ onDark = false } = {}) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer, onDark && styles.dark]}>
      <View style={styles.box}>
        <LoaderAnimation color={onDark ? ApplicationTheme.primary : undefined} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    zIndex: 10, // no elevation: Android would draw its shadow through the colour
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
  dark: { backgroundColor: 'rgba(44, 31, 71, 0.8)' },
  box: { width: 200, height: 200, justifyContent: 'center' },
});
