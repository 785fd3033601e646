import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { frameStyles } from '@/component/styles/frameStyles';

/** For a `ScreenFrame` whose title bar goes on in a bar of choices: the rounded panel then begins below that. */
export function PanelBelow({ bar, children }: { bar: ReactNode; children: ReactNode }) {
  return (
    <View style={styles.ground}>
      {bar}
      <View style={styles.panel}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: frameStyles.container,
  panel: frameStyles.curvedPanel,
});
