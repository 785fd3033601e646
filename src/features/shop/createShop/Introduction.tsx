/*
 * Draws the introductory slides with the two buttons below them. It keeps no state of its own:
 * both presses go to the caller, which decides what follows, and the sizes are worked out anew
 * when the window changes.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import { Artwork } from '../pieces/Artwork';
import { ShopButton } from '../pieces/buttons';
import { Carousel } from '../pieces/Carousel';
import { ShopHeader } from '../pieces/ShopHeader';
import { pageStyles } from '../pieces/ShopPage';

/**
 * `as const` keeps the texts' keys and the scenes as literal types instead of plain strings. The
 * titles also serve as React keys, so they must differ.
 */
const slides = [
  { title: 'shop_banner_title_1', subtitle: 'shop_banner_sub_title_1', scene: 'store' },
  { title: 'shop_banner_title_2_1', subtitle: 'shop_banner_sub_title_2', scene: 'selling' },
  { title: 'shop_banner_title_3', subtitle: 'shop_banner_sub_title_3', scene: 'nearby' },
  { title: 'shop_banner_title_4', subtitle: 'shop_banner_sub_title_4', scene: 'growing' },
] as const;

export function Introduction({ onExplore, onStartSelling }: { onExplore(): void; onStartSelling(): void }) {
  const { width, height } = useWindowDimensions();
  // The smaller limit wins, so the picture fits both ways. A window of 390 by 844 gives min(255.7,
  // 253.2) = 253.2; turned on its side it gives min(580, 117) = 117.
  const side = Math.min((width - 32) / 1.4, height * 0.3);
  const pages = slides.map(({ title, subtitle, scene }) => (
    <View key={title} style={styles.slide}>
      <Artwork scene={scene} size={side} />
      <AppText kind="headline" weight="bold" style={[pageStyles.centred, styles.title]}>
        {strings(title)}
      </AppText>
      <AppText kind="detail" tone="secondary" style={pageStyles.centred}>
        {strings(subtitle)}
      </AppText>
    </View>
  ));
  // The carousel gets a fixed height, the picture plus room for the texts: 110, or 150 below a
  // width of 360, where they wrap onto more lines.
  return (
    <>
      <ShopHeader dark title={strings('shop')} />
      <ScrollView style={styles.ground} contentContainerStyle={styles.content}>
        <Carousel pages={pages} height={side + (width < 360 ? 150 : 110)} dotColor={colors.grey4} currentDotColor={colors.grey1} />
        <View style={styles.actions}>
          <ShopButton orange text={strings('explore_item')} onPress={onExplore} testID="exploreItems" />
          <ShopButton text={strings('start_selling')} onPress={onStartSelling} testID="startSelling" />
          <AppText kind="caption" tone="secondary" style={pageStyles.centred}>
            {strings('shop_agreement')}
          </AppText>
        </View>
      </ScrollView>
    </>
  );
}

/**
 * `flexGrow` lets short content be centred in the window, while taller content still scrolls.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: colors.appBgColor },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: 16 },
  slide: { alignItems: 'center', gap: 6, paddingHorizontal: 32 },
  title: { marginTop: 14 },
  actions: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: 12, padding: 16 },
});
