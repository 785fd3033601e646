/*
 * Shows the shop's advertising banners in a Carousel. Each entry of a constant table becomes a
 * coloured card with two localised texts beside an Artwork, and the card's height follows the
 * window's width.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import { Artwork } from '../pieces/Artwork';
import { Carousel } from '../pieces/Carousel';

/**
 * `as const` keeps each scene a literal, as Artwork's `scene` demands; a plain string wouldn't
 * compile. The titles double as React keys, so they have to differ.
 */
const banners = [
  { title: 'shop_banner_title_1', subTitle: 'shop_banner_sub_title_1', scene: 'store', ground: '#5B3FB5' },
  { title: 'shop_banner_title_2', subTitle: 'shop_banner_sub_title_2', scene: 'selling', ground: '#B8492A' },
  { title: 'shop_banner_title_4', subTitle: 'shop_banner_sub_title_4', scene: 'growing', ground: '#1C6E62' },
] as const;

export function Banners() {
  // The 32 is the card's two side margins. A 390 wide window gives 358 / 2.3, about 156; from 492
  // on the cap of 200 holds.
  const height = Math.min((useWindowDimensions().width - 32) / 2.3, 200);
  const pages = banners.map(({ title, subTitle, scene, ground }) => (
    <View key={title} style={[styles.banner, { height, backgroundColor: ground }]}>
      <View style={styles.texts}>
        <AppText kind="title" tone="inverse" weight="bold">
          {strings(title)}
        </AppText>
        <AppText kind="caption" tone="inverse" style={styles.subTitle}>
          {strings(subTitle)}
        </AppText>
      </View>
      <Artwork scene={scene} size={height * 0.76} />
    </View>
  ));
  return <Carousel pages={pages} height={height} dotColor="rgba(255, 255, 255, 0.4)" currentDotColor={colors.white} />;
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 8, marginHorizontal: 16, paddingHorizontal: 16, borderRadius: 16, overflow: 'hidden' },
  texts: { flex: 1, gap: 6 },
  subTitle: { opacity: 0.8 },
});
