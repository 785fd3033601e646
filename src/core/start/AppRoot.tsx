import { type ComponentType, type ReactNode, useContext, useDeferredValue } from 'react';
import { Dimensions, Platform, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaProvider } from 'react-native-safe-area-context';
import { type BrokenScreenProps, BrokenScreenView } from '@/core/navigation/ScreenBoundary';
import { colors } from '@/core/theme/ThemeConstants';
import { AlertHost } from '@/platform/alert';
import { KeyboardRoot } from '@/platform/keyboardRoot';
import { RootNavigator, type RootProperties } from './RootNavigator';

interface Properties extends RootProperties {
  /** Mounted once, above every screen; each can be raised from anywhere. */
  overlays: ComponentType[];
  /** Stands in place of a screen that could not be drawn. */
  brokenScreen?: ComponentType<BrokenScreenProps>;
}

/** Browsers have no margins. Without these, the provider would draw nothing until it had measured them. */
const noMargins = { insets: { top: 0, right: 0, bottom: 0, left: 0 }, frame: { x: 0, y: 0, ...Dimensions.get('window') } };

export function AppRoot({ overlays, brokenScreen, ...root }: Properties) {
  const isDrawn = useDeferredValue(true, false);
  return (
    <>
      <KeyboardRoot />
      {/* The provider lies inside the margin: it reckons what is still to be kept free. */}
      <View style={styles.root}>
        <SafeAreaProvider initialMetrics={Platform.OS === 'web' ? noMargins : undefined}>
          <BetweenSides>
            <BrokenScreenView value={brokenScreen}>
              <RootNavigator {...root} />
            </BrokenScreenView>
          </BetweenSides>
          {overlays.map((Overlay, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
            <Overlay key={index} />
          ))}
          {/* Comes after the first drawing, since an alert waits for it. The overlays mustn't: the lock could be too late. */}
          {isDrawn && <AlertHost />}
        </SafeAreaProvider>
      </View>
    </>
  );
}

/** A phone that lies on its side has its camera or its buttons beside the screens, which leave free only what is above and below them. */
function BetweenSides({ children }: { children: ReactNode }) {
  const insets = useContext(SafeAreaInsetsContext);
  return <View style={[styles.screens, { paddingLeft: insets?.left, paddingRight: insets?.right }]}>{children}</View>;
}

const styles = StyleSheet.create({
  screens: { flex: 1 },
  root: { flex: 1, marginTop: Platform.OS === 'android' ? StatusBar.currentHeight : 0, backgroundColor: colors.navigationColor },
});
