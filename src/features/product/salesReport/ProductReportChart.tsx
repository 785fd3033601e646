/*
 * Draws a coloured card with a title and a bar chart of named figures; with no figures, a spinner
 * or a short text takes the chart's place. The card's own width, or an estimate from the window
 * until layout has measured it, decides whether the names fit below the bars. Where they don't
 * fit, the bars carry numbers instead, and a list below the chart pairs those numbers with the
 * names.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { DocumentDashboardBarChart, showsWholeTitles } from '@/component/chart/DocumentDashboardBarChart';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

export interface ReportData {
  name: string;
  data: number;
}

interface ProductReportChartProps {
  title: string;
  reportBgColor: string;
  reportData: ReportData[];
  countChart?: boolean;
  /**
   * Matters only while `reportData` is empty: figures at hand stay in view during a reload.
   */
  isLoading: boolean;
}

export function ProductReportChart({ title, reportBgColor, reportData, countChart, isLoading }: ProductReportChartProps) {
  const window = useWindowDimensions();
  // Beside a phone's camera there is less room than the window has.
  const [measured, setMeasured] = useState<number>();
  // The estimate takes off the padding that the report screen puts on both sides. A measured width
  // of 0 falls back to it as well.
  const width = measured || window.width - 2 * dimension.verticalLarge;
  // A window 900 high gives 200, unless `chartHeight` is more; that is the floor for low windows,
  // such as a phone on its side.
  const height = Math.max(window.height / 4.5, dimension.chartHeight);
  const isRoomy = showsWholeTitles(
    reportData.map(({ name }) => name),
    width,
  );
  // Marks count from 1, so the third product gets "3" on its bar and in the list. They also serve
  // as the list's keys, which stay distinct when two products share a name.
  const dataSource = reportData.map(({ name, data }, place) => ({ title: name, value: data, mark: isRoomy ? undefined : String(place + 1) }));
  return (
    <View style={[styles.card, { backgroundColor: reportBgColor }]} onLayout={({ nativeEvent }) => setMeasured(nativeEvent.layout.width)}>
      <AppText kind="heading" tone="inverse" role="heading" style={styles.title}>
        {title}
      </AppText>
      {dataSource.length ? (
        <DocumentDashboardBarChart dataSource={dataSource} width={width} height={height} color={colors.white} countChart={countChart} />
      ) : (
        <View style={[styles.empty, { height }]}>
          {isLoading ? (
            <ActivityIndicator color={colors.white} />
          ) : (
            <AppText kind="detail" tone="inverse">
              {strings('no_chart_data')}
            </AppText>
          )}
        </View>
      )}
      {!isRoomy && (
        <View style={styles.names}>
          {dataSource.map(({ title: name, mark }) => (
            <View key={mark} style={styles.name}>
              <AppText kind="caption" weight="bold" tone="inverse" style={styles.mark}>
                {mark}
              </AppText>
              <AppText kind="caption" tone="inverse" style={styles.text}>
                {name}
              </AppText>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', paddingVertical: dimension.verticalLarge, borderRadius: dimension.border.large },
  title: { marginHorizontal: dimension.horizontalDefault, marginBottom: dimension.verticalLarge },
  /** The bars' names, where they have no room below them. */
  names: { gap: dimension.verticalExtraSmall, paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalSmall },
  name: { flexDirection: 'row' },
  mark: { width: 24 },
  text: { flex: 1 },
  empty: { alignItems: 'center', justifyContent: 'center' },
});
