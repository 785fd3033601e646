import { Image, StyleSheet, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { colors } from '@/core/theme/ThemeConstants';

interface ShopPictureProps {
  uri?: string | null;
  of: 'product' | 'shop';
  size: number;
}

/** A square picture over what stands in for it: that shows while it loads, and when there is none. */
export function ShopPicture({ uri, of, size }: ShopPictureProps) {
  return (
    <View style={[styles.box, { width: size, height: size, borderRadius: Math.min(size / 5, 12) }]}>
      <Icon name={of === 'shop' ? 'storefront' : 'local-mall'} size={size * (of === 'shop' ? 0.7 : 0.36)} color={colors.grey4} />
      {!!uri && <Image source={{ uri }} resizeMode="cover" style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: colors.surface },
});
