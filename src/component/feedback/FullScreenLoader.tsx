import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { LoaderAnimation } from './LoaderAnimation';

/** Covers the whole screen until the screen takes it away. */
export function FullScreenLoader({ testIdPrefix = '' }: { testIdPrefix?: string }) {
  const { width, height } = useWindowDimensions();
  return (
    // Older Androids don't count the bar with their buttons as part of the window, which the app covers all the same.
    <View style={[styles.layer, { minHeight: height }]}>
      <View testID={`${testIdPrefix}loaderView`} style={[styles.box, { top: height / 5 }]}>
        <LoaderAnimation size={Math.min(width / 6, height / 6, 88)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: '100%',
    zIndex: 10,
    elevation: 10,
    alignItems: 'center',
    backgroundColor: ApplicationTheme.primary,
  },
  box: { width: '50%', height: '50%', justifyContent: 'center' },
});
