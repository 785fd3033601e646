import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { LoaderAnimation } from './LoaderAnimation';

/** Stands in place of a screen's content while that is loaded. The title bar stays within reach. */
export function InScreenLoader() {
  const { width, height } = useWindowDimensions();
  return (
    <View style={styles.area} testID="inScreenLoader">
      <View style={styles.box}>
        <LoaderAnimation size={Math.min(width / 6, height / 6, 88)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', backgroundColor: ApplicationTheme.primary },
  box: { position: 'absolute', width: '25%', height: '25%', justifyContent: 'center' },
});
