/*
 * Lays out a labelled value as one row of two AppTexts, the name in a quieter tone and the value
 * semi-bold, with the caller's style applied last to the row.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from './AppText';

/** A name and its value, at opposite ends of a line. */
export function FactLine({ name, value, style }: { name: string; value?: string | null; style?: StyleProp<ViewStyle> }) {
  // The line is drawn even where the value is null or missing; its right side is then blank.
  return (
    <View style={[styles.line, style]}>
      <AppText kind="detail" tone="secondary" style={styles.name}>
        {name}
      </AppText>
      <AppText kind="label" style={styles.value}>
        {value}
      </AppText>
    </View>
  );
}

/**
 * A long name wraps at 55% of the line, and the value takes whatever is left, so that neither can
 * push the other out.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: dimension.horizontalDefault },
  name: { maxWidth: '55%' },
  value: { flex: 1, textAlign: 'right' },
});
