/*
 * Draws a name and its value on one line, where the value gets all the width that the name leaves
 * and is set to the right, so a missing value just leaves that side empty.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

/** A name and its value, at opposite ends of a line. */
export function FactLine({ name, value }: { name: string; value?: string | null }) {
  return (
    <View style={styles.line}>
      <AppText kind="detail" tone="secondary">
        {name}
      </AppText>
      <AppText kind="label" style={styles.value}>
        {value}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: ThemeConstants.dimension.horizontalDefault },
  value: { flex: 1, textAlign: 'right' },
});
