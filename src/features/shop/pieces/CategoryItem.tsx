/*
 * Draws a category as a tile, its picture above its name, and passes a press on through Tap. The
 * picture travels inside the record as Base64 and becomes a data URI, so showing it needs no
 * further request.
 */
import { Image, StyleSheet } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { colors } from '@/core/theme/ThemeConstants';
import type { ShopCategory } from '../data/records';
import { Tap } from './Tap';

interface CategoryItemProps {
  category: ShopCategory;
  onPress(): void;
  width?: number;
  pictureSize?: number;
}

export function CategoryItem({ category, onPress, width = 84, pictureSize = 40 }: CategoryItemProps) {
  // Without an image the source is undefined, but the picture keeps its size, so the name stays at
  // the same height as in neighbouring tiles.
  return (
    <Tap onPress={onPress} testID={`categories_${category.categoryCode}`} style={[styles.tile, { width }]}>
      <Image
        source={category.image ? { uri: `data:image/png;base64,${category.image}` } : undefined}
        style={{ width: pictureSize, height: pictureSize, borderRadius: 10 }}
      />
      <AppText kind="caption" numberOfLines={2} style={styles.name}>
        {category.categoryDesc}
      </AppText>
    </Tap>
  );
}

const styles = StyleSheet.create({
  tile: {
    minHeight: 85,
    alignItems: 'center',
    gap: 6,
    paddingVertical: 10,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: 12,
    backgroundColor: '#FAFAFC',
  },
  name: { textAlign: 'center' },
});
