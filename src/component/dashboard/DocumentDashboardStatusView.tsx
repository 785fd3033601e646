/*
 * Lays up to three labels side by side in a strip, in the order of the list; the caller's `style`
 * comes last and so wins over the strip's own.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';

export interface StatusUIData {
  label: string;
}

export interface DocumentDashboardStatusUIData {
  /**
   * Labels serve as React keys, so the first three have to differ. Further entries are dropped
   * silently.
   */
  statusTotalUIList: StatusUIData[];
}

/** Names what the chart below it shows; three labels at most. */
export function DocumentDashboardStatusView({ uiData, style }: { uiData: DocumentDashboardStatusUIData; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.strip, style]}>
      {uiData.statusTotalUIList.slice(0, 3).map(({ label }) => (
        <AppText key={label} kind="heading" tone="inverse" style={styles.label}>
          {label}
        </AppText>
      ))}
    </View>
  );
}

/**
 * Equal `flex` gives the labels equal widths: halves for two, thirds for three.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', padding: dimension.verticalDefault },
  label: { flex: 1, textAlign: 'center' },
});
