/*
 * Draws one line with a wide add button and, where the caller passes onScan, a scanner button
 * beside it. Both presses go straight to the caller's handlers, and nothing is kept here.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { WideButton } from '@/component/button/WideButton';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/** The two ways to another row: by hand, and with the camera. */
export function AddAndScan({ text, testID, onAdd, onScan }: { text: string; testID: string; onAdd(): void; onScan?(): void }) {
  // Leaving out onScan is how a caller hides the camera. The add button has flex 1, so it then
  // takes up the whole line.
  return (
    <View style={styles.line}>
      <WideButton outlined icon="add" text={text} onPress={onAdd} testID={testID} style={styles.add} />
      {onScan && (
        <IconButton name="qr-code-scanner" color={colors.white} label={strings('scan_barcode')} onPress={onScan} testID="scanAction" style={styles.scan} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: dimension.horizontalSmall, padding: dimension.horizontalDefault },
  add: { flex: 1 },
  scan: { width: 56, borderRadius: dimension.border.extraLarge, backgroundColor: colors.buttonColor },
});
