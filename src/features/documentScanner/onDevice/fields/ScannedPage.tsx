/*
 * Draws the picture of a scanned page and lays boxes over the texts recognised on it. Positions
 * come in pixels of the picture and are scaled by the ratios of the result, which also gives the
 * page its size, so that boxes and picture line up. The passive boxes and the pressable ones share
 * one placement and one order. A box is known by its index in positionDetail, and that index is
 * what a press reports.
 */
import type { ReactNode, Ref } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import type { MatchKeyValue, ScanResult } from '@/features/documentScanner/data/ScanResult';
import { lineItemBlock } from '../parse/itemTable';

/** In pixels of the picture. */
const boxMargin = 25;

/**
 * The margin is added before scaling and so shrinks with the picture: a top of 100 and a bottom of
 * 130 at a ratio of 0.5 give top 50 and height (30 + 25) * 0.5 = 27.5.
 */
function getFieldsPerimeter({ value }: MatchKeyValue, { screenWidthRatio, screenHeightRatio }: ScanResult) {
  return {
    position: 'absolute',
    top: value.topLeftY * screenHeightRatio,
    left: value.topLeftX * screenWidthRatio,
    height: (Math.abs(value.topLeftY - value.bottomRightY) + boxMargin) * screenHeightRatio,
    width: (Math.abs(value.topLeftX - value.topRightX) + boxMargin) * screenWidthRatio,
  } as const;
}

/** The table's box reaches over the totals, which must stay within reach: it comes first, and so lies lowest. */
function boxesOf(result: ScanResult) {
  // The index is taken before the reordering below, because it must go on pointing into
  // positionDetail. A null list gives no boxes.
  const boxes = (result.positionDetail ?? []).map((pair, index) => ({ pair, index, place: getFieldsPerimeter(pair, result) }));
  return [...boxes.filter(({ pair }) => pair.systemField === lineItemBlock), ...boxes.filter(({ pair }) => pair.systemField !== lineItemBlock)];
}

/**
 * The picture is stretched in both directions, as the boxes are scaled by a separate ratio for
 * each axis. Without collapsable={false} Android could flatten the view away and leave the ref
 * without a native view.
 */
export function ScannedPage({ uri, result, children, ref }: { uri: string; result: ScanResult; children: ReactNode; ref?: Ref<View> }) {
  return (
    <View ref={ref} collapsable={false} style={[styles.page, { width: result.screenWidth, height: result.screenHeight }]}>
      {!!uri && <Image source={{ uri }} resizeMode="stretch" style={StyleSheet.absoluteFill} />}
      {children}
    </View>
  );
}

/** Green where a value fills a field, else pink. */
export function FieldBoxes({ result }: { result: ScanResult }) {
  return boxesOf(result).map(({ pair, index, place }) => (
    <View key={index} style={[place, styles.box, pair.systemField ? styles.bound : styles.unbound]} testID={`scanBox_${index}`} />
  ));
}

/** Lie over the boxes of a snapshot. */
export function FieldButtons({ result, selected, onSelect }: { result: ScanResult; selected?: number; onSelect(index: number): void }) {
  return boxesOf(result).map(({ pair, index, place }) => (
    <Touchable
      key={index}
      aria-label={`${pair.keyText}: ${pair.valueText}`}
      onPress={() => onSelect(index)}
      style={[place, index === selected && styles.selected]}
      testID={`scanField_${index}`}
    />
  ));
}

const styles = StyleSheet.create({
  page: { alignSelf: 'center', overflow: 'hidden' },
  box: { borderWidth: 1, opacity: 0.5 },
  bound: { backgroundColor: '#2CCE51', borderColor: '#2CCE51' },
  unbound: { backgroundColor: '#FF55C4', borderColor: '#FF55C4' },
  selected: { borderWidth: 2, borderColor: '#006FFF' },
});
