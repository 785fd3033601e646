import { type ComponentType, type ReactNode, useContext } from 'react';
import { Platform, StatusBar, StyleSheet, View } from 'react-native';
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

export function AppRoot({ overlays, brokenScreen, ...root }: Properties) {
  return (
    <>
      <KeyboardRoot />
      {/* The provider lies inside the margin: it reckons what is still to be kept free. */}
      <View style={styles.root}>
        <SafeAreaProvider>
          <BetweenSides>
            <BrokenScreenView value={brokenScreen}>
              <RootNavigator {...root} />
            </BrokenScreenView>
          </BetweenSides>
          {overlays.map((Overlay, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
            <Overlay key={index} />
          ))}
          <AlertHost />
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
