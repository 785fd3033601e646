import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import type { TopLayerProps } from './TopLayer';

/** iOS shows no second modal over an open one, but it has a layer above them all. The keyboard would stay in front of it. */
export function TopLayer({ children }: TopLayerProps) {
  useEffect(() => Keyboard.dismiss(), []);
  return (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill}>{children}</View>
    </FullWindowOverlay>
  );
}
