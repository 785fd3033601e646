import { StyleSheet, View } from 'react-native';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from './AppText';

type Value = string | number | null | undefined;

/** A value below its title, half a row wide unless it says otherwise. */
export const titleDataView = (title: string, value: Value, fullWidth = false, alignEnd = false) => (
  <View style={[styles.fact, fullWidth && styles.full]}>
    <AppText kind="caption" tone="secondary" style={alignEnd && styles.end}>
      {title}
    </AppText>
    <AppText kind="label" style={alignEnd && styles.end}>
      {value ?? ''}
    </AppText>
  </View>
);

/** Two of them, at the two ends of a row. */
export const titleDataRowView = (firstTitle: string, firstValue: Value, secondTitle: string, secondValue: Value) => (
  <View style={styles.row}>
    {titleDataView(firstTitle, firstValue)}
    {titleDataView(secondTitle, secondValue, false, true)}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  fact: { width: '50%', gap: 2, paddingVertical: dimension.verticalSmall },
  full: { width: '100%' },
  end: { textAlign: 'right' },
});
