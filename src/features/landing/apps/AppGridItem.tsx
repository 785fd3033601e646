/*
 * Draws one app as a tile, with a coloured picture above its label, and hands the whole item back
 * on a tap. The width comes from the window and the colours from the item's id, so the caller
 * supplies neither.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { WholeWords } from '@/component/text/WholeWords';
import { getTestProps } from '@/core/screen/testProps';
import { dimension } from '@/core/theme/ThemeConstants';
import type { AppItem } from '../data/records';
import { coloursOfTile } from './tileColours';

interface AppGridItemProps {
  item: AppItem;
  onPress(item: AppItem): void;
}

/** Four fit beside one another. */
export function AppGridItem({ item, onPress }: AppGridItemProps) {
  const { width } = useWindowDimensions();
  // The divisor leaves a fifth of a cell free. With 378 left after the margins, a cell is 90 wide:
  // four take 360, and a fifth goes to the next row. AppsCard derives its side padding from the
  // same numbers, so change both together.
  const cellWidth = (width - 2 * dimension.horizontalSmall) / 4.2;
  const { color, backgroundColor } = coloursOfTile(item.id);
  return (
    <Touchable style={[styles.cell, { width: cellWidth }]} onPress={() => onPress(item)} {...getTestProps(`appGridItem_${item.id}`)}>
      <View style={[styles.picture, { backgroundColor }]}>
        <Icon name={item.image} size={30} color={color} />
      </View>
      <WholeWords kind="caption" room={cellWidth - 4} style={styles.label} numberOfLines={3} maxFontSizeMultiplier={1.1}>
        {item.label}
      </WholeWords>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center', paddingVertical: dimension.verticalSmall },
  picture: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center', borderRadius: dimension.border.large },
  label: { marginTop: dimension.verticalSmall, textAlign: 'center', lineHeight: 16 },
});
