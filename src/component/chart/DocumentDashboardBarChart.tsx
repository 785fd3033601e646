import { useRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyForChart } from '@/core/format/money';
import { camelCase, isNumber } from '@/core/format/text';
import { shortMonthNames } from '@/core/localisation/calendarNames';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { DocumentDashboardBarView } from './DocumentDashboardBarView';

export interface ChartPoint {
  title: string | number;
  value: number;
  /** Stands under the bar in place of a title that has no room there. */
  mark?: string;
}

interface BarChartProps {
  /** Without points the chart is a faded example; an empty list also says that there is no data. */
  dataSource?: readonly ChartPoint[] | null;
  width: number;
  height: number;
  color?: string;
  isLoading?: boolean;
  /** Bars that don't fit keep their room, and scroll sideways. */
  isScrollable?: boolean;
  /** The place of the newest point, which is in view at first. */
  newest?: number;
  /** The values are counts, not amounts. */
  countChart?: boolean;
}

const margin = { left: 60, right: 20, bottom: 30 };
const labelRoom = 25;

const example = [200, 50, 300, 175, 200, 25, 250, 200, 100, 300, 75, 50];

const labelOf = (title: ChartPoint['title']) => (isNumber(title) ? title : camelCase(title));

/** Many languages shorten a month to more than three letters. */
const scrolledSlot = (points: readonly ChartPoint[]) => (points.some(({ title }) => String(title).length > 3) ? 44 : 31.5);

/** Whether the chart has room for the whole titles, which take two lines at most. */
export function showsWholeTitles(titles: readonly string[], width: number) {
  const room = (width - margin.left - margin.right) / titles.length / LETTER_WIDTH;
  return titles.every((title) => {
    let [lines, used] = [1, 0];
    for (const { length } of title.split(' ')) {
      if (used && used + 1 + length > room) [lines, used] = [lines + 1, length];
      else used += length + (used && 1);
      if (used > room) return false;
    }
    return lines <= 2;
  });
}

/** What a letter of a title takes, about. */
const LETTER_WIDTH = 6.5;

/** Bars on a dark card, with their scale at the left. */
export function DocumentDashboardBarChart({ dataSource, width, height, color = 'black', isLoading, isScrollable, newest = 0, countChart }: BarChartProps) {
  const isExample = !dataSource?.length;
  const points: readonly ChartPoint[] = isExample ? shortMonthNames().map((title, month) => ({ title, value: example[month] ?? 0 })) : dataSource;
  const largest = Math.max(0, ...points.map(({ value }) => value));
  const axisWidth = largest > 0 ? margin.left : margin.right;
  const room = width - axisWidth - margin.right;
  const slot = Math.max(room / points.length, isScrollable ? scrolledSlot(points) : 0);
  /** Room behind the last bar, so that the first in view is whole at the end of the chart too. */
  const spare = slot * points.length > room + 1 ? room % slot : 0;
  const barWidth = points.length <= 5 ? 16 : 8;
  const bar = { width: barWidth, left: (slot - barWidth) / 2, bottom: margin.bottom, color };
  const bars = useRef<ScrollView>(null);
  const showNewest = () => !isExample && bars.current?.scrollTo({ x: Math.max(Math.ceil(newest + 1 - room / slot), 0) * slot, animated: false });
  // In a low chart the bars would else rise above its top.
  const track = Math.min(height / 1.2, height - margin.bottom + 3);
  const written = (value: number) => (countChart ? String(value) : convertCurrencyForChart(value, false).trim());

  return (
    <View style={{ width, height }}>
      {!isLoading && dataSource?.length === 0 && (
        <AppText kind="caption" style={styles.message}>
          {strings('no_data_for_chart')}
        </AppText>
      )}
      <View aria-hidden={isExample && !isLoading} style={[styles.area, isExample && styles.faded]}>
        {isLoading ? (
          <ActivityIndicator color={color} style={styles.area} aria-label={strings('loading')} />
        ) : (
          <>
            <View style={[styles.axis, { width: axisWidth, height: height - labelRoom }]} testID="chartAxis">
              {(largest > 0 ? [3, 2, 1, 0] : []).map((thirds) => (
                <AppText key={thirds} kind="tiny" weight="bold" color={color} numberOfLines={1} style={styles.step}>
                  {written(Math.round((largest * thirds) / 3))}
                </AppText>
              ))}
            </View>
            <ScrollView
              ref={bars}
              horizontal
              scrollEnabled={!!isScrollable}
              onContentSizeChange={showNewest}
              showsHorizontalScrollIndicator={false}
              style={styles.bars}
              contentContainerStyle={{ paddingRight: spare }}
            >
              {points.map(({ title, value, mark }, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: a bar keeps its place, and grows there to the next value
                <View key={place} accessible role="img" aria-label={`${title}: ${written(value)}`} style={{ width: slot, height }}>
                  <DocumentDashboardBarView {...bar} height={track - 3} opacity={0.2} />
                  <DocumentDashboardBarView
                    {...bar}
                    height={value > 0 ? Math.max((track * value) / largest - 3, 2) : 0}
                    opacity={1}
                    {...(!isExample && { testID: `chartBar_${labelOf(title)}`, label: String(value) })}
                  />
                  <AppText
                    kind="tiny"
                    tone="inverse"
                    weight="bold"
                    numberOfLines={2}
                    maxFontSizeMultiplier={1.1}
                    style={[styles.label, { width: slot - 2, top: height - labelRoom }]}
                  >
                    {mark ?? labelOf(title)}
                  </AppText>
                </View>
              ))}
            </ScrollView>
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, flexDirection: 'row' },
  faded: { opacity: 0.3, pointerEvents: 'none' },
  axis: { justifyContent: 'space-between' },
  step: { marginRight: 2, textAlign: 'right' },
  bars: { marginRight: margin.right },
  label: { position: 'absolute', left: 1, lineHeight: 12, textAlign: 'center' },
  message: {
    position: 'absolute',
    top: '25%',
    alignSelf: 'center',
    overflow: 'hidden',
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.large,
    backgroundColor: colors.segmentTabColor,
  },
});
