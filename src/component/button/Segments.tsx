import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { wordWidth } from '@/component/text/textWidth';
import { sumOf } from '@/core/format/quantity';
import { colors, dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { Touchable } from './Touchable';

interface SegmentsProps {
  labels: readonly string[];
  selectedIndex: number;
  /** Also called for the one that is chosen already. */
  onSelect(index: number): void;
  style?: StyleProp<ViewStyle>;
  /** Each segment's test id is this, "_" and its index. */
  testID?: string;
  /** In place of the indexes in the test ids. */
  ids?: readonly string[];
}

/** A few choices side by side, of which one is always chosen. */
export function Segments({ labels, selectedIndex, onSelect, style, testID = 'segment', ids }: SegmentsProps) {
  const { width, fontScale } = useWindowDimensions();
  const isMany = labels.length > 3;
  const needed = labels.join('').length * LETTER_WIDTH * fontScale + labels.length * 2 * dimension.horizontalSmall;
  const room = width - 2 * dimension.horizontalDefault;
  const paddings = labels.length * 2 * dimension.horizontalSmall;
  /** What the longest words take; among many, with the letters of the chosen one, which are bold. */
  const words = (size: number) => labels.map((label) => wordWidth(label, (isMany ? 1.25 : 1.1) * size * fontScale));
  const breaks = (size: number) => (isMany ? sumOf(words(size), Number) : labels.length * Math.max(...words(size))) + paddings > room;
  const isTight = breaks(fontSizes.small) || (isMany && needed > room);
  const isNarrow = isMany && breaks(fontSizes.mediumSmall);
  const paddingHorizontal = isNarrow ? 2 : dimension.horizontalSmall;
  const widths = words(isTight ? fontSizes.mediumSmall : fontSizes.small);
  return (
    <View role="tablist" style={[styles.track, style]}>
      {labels.map((label, index) => {
        const selected = index === selectedIndex;
        return (
          <Touchable
            key={label}
            role="tab"
            aria-selected={selected}
            onPress={() => onSelect(index)}
            style={[
              styles.segment,
              isMany ? [styles.byLabel, { paddingHorizontal, minWidth: (widths[index] ?? 0) + 2 * paddingHorizontal }] : styles.even,
              selected && styles.selected,
            ]}
            testID={`${testID}_${ids?.[index] ?? index}`}
          >
            <AppText kind={isTight ? 'caption' : 'detail'} tone={selected ? 'inverse' : 'brand'} weight={selected ? 'bold' : undefined} style={styles.label}>
              {label}
            </AppText>
          </Touchable>
        );
      })}
    </View>
  );
}

/** What a letter takes at the system's usual size, about. */
const LETTER_WIDTH = 8;

const styles = StyleSheet.create({
  track: { flexDirection: 'row', padding: 2, borderRadius: dimension.border.medium, backgroundColor: colors.background },
  segment: { justifyContent: 'center', minHeight: 40, paddingHorizontal: dimension.horizontalSmall, borderRadius: dimension.border.medium - 2 },
  even: { flex: 1 },
  /** Among many, an even share can be too narrow for the longest word. */
  byLabel: { flexGrow: 1, flexShrink: 1 },
  selected: { backgroundColor: colors.buttonColor },
  label: { textAlign: 'center' },
});
