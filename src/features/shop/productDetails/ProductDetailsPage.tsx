/*
 * Shows one product: its picture behind a scrolling panel with name, price, merchant and facts.
 * The product comes whole in the route's params, so the page draws without waiting for a request.
 * Scrolling writes its offset to one animated value, from which the height of the picture area
 * follows. Deleting goes through a confirmation to the presenter, which runs the route's callback
 * and then closes the page through the `close` handed to it.
 */
import { useState } from 'react';
import { Animated, Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { NetworkImageLRUCache } from '@/component/picture/NetworkImageLRUCache';
import { AppText } from '@/component/text/AppText';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { hasShopSuperAdminRole } from '@/core/permissions/roles';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { colors } from '@/core/theme/ThemeConstants';
import { categoryText, dimensionsText, priceText, weightText } from '../data/productTexts';
import { FloatingButtons } from '../pieces/buttons';
import { SectionHeader } from '../pieces/ShopHeader';
import { pageStyles, ShopPage } from '../pieces/ShopPage';
import { ShopPicture } from '../pieces/ShopPicture';
import { Tap } from '../pieces/Tap';
import { useShopNavigation } from '../pieces/useShopNavigation';
import { ProductDetailsPresenter } from './ProductDetailsPresenter';

export function ProductDetailsPage({ route }: ScreenProps<'ProductDetailsPage'>) {
  const { product, callback } = route.params;
  const close = useCloseScreen();
  const { toShopOf } = useShopNavigation();
  const window = useWindowDimensions();
  // Kept in state with an initialiser so that the same animated value lives through every render;
  // a new one would put the picture back to full height.
  const [position] = useState(() => new Animated.Value(0));
  const [presenter, work] = usePresenter(ProductDetailsPresenter, { close }, (opened) => opened.open(product));
  // Decides only whether the delete button is offered.
  const hasAdminRoles = hasShopSuperAdminRole(TokenManager.shared().getZelkUser());

  const pressDeleteProduct = () =>
    askToConfirm({ title: strings('delete_shop_product_alert_message'), onYes: () => void presenter.deleteShopProduct(product.id, callback) });

  // Half the window's height is the limit, so that a wide window leaves room for the panel. A
  // window of 400 by 800 gives a width of 400 and a `full` of about 381; one of 1000 by 700 gives
  // 350 and about 333.
  const width = Math.min(window.width, window.height / 2);
  const full = width / 1.05;
  // The area closes more slowly than the panel rises: with `full` at 381 it is gone after about
  // 476 points of scrolling, and half as high after 238. Clamping keeps it from growing when the
  // list is pulled below its top, and from going negative further down.
  const height = position.interpolate({ inputRange: [0, full / 0.8], outputRange: [full, 0], extrapolate: 'clamp' });
  const picture = product.images?.[0]?.downloadURL;
  const standIn = <ShopPicture of="product" size={full} />;
  const merchant = product.merchantDetails;
  // The titles also serve as React keys below, so they must differ from one another.
  const facts = [
    [strings('category'), categoryText(product)],
    [strings('dimensions'), dimensionsText(product)],
    [strings('weight'), weightText(product)],
  ];

  // The picture area comes before the scroll view, so the panel slides over it. The panel starts
  // 24 points above the picture's lower edge, which puts its rounded corners on the picture. The
  // image from the URL lies over the cached one, which stays visible until the former has loaded.
  return (
    <ShopPage sending={work.sending}>
      <Animated.View style={[styles.pictureArea, { height }]}>
        <View style={{ width, height: full }}>
          {picture ? <NetworkImageLRUCache entityId={product.id} entityName="SHOP_PRODUCT" default={standIn} width={width} height={full} /> : standIn}
          {!!picture && <Image source={{ uri: picture }} resizeMode="cover" style={StyleSheet.absoluteFill} />}
        </View>
      </Animated.View>
      <ScrollView
        onScroll={({ nativeEvent }) => position.setValue(nativeEvent.contentOffset.y)}
        scrollEventThrottle={16}
        contentContainerStyle={styles.content}
      >
        <View style={[styles.panel, { marginTop: full - 24 }]}>
          <View style={pageStyles.column}>
            <View style={styles.summary}>
              <AppText kind="headline" role="heading">
                {product.name}
              </AppText>
              <AppText kind="display" tone="brand" weight="bold">
                {priceText(product)}
              </AppText>
              {merchant && (
                <Tap onPress={toShopOf(product)} testID="productMerchant" style={[pageStyles.row, styles.merchant]}>
                  <ShopPicture uri={merchant.icon} of="shop" size={32} />
                  <AppText kind="label" style={pageStyles.fill}>
                    {merchant.name}
                  </AppText>
                  <Icon name="chevron-right" />
                </Tap>
              )}
              {!!product.description && <AppText tone="secondary">{product.description}</AppText>}
            </View>
            <SectionHeader title={strings('more_details')} />
            {facts.map(([title, value]) => (
              <View key={title} style={[pageStyles.row, styles.fact]}>
                <AppText kind="label">{title}</AppText>
                <AppText kind="detail" tone="secondary" style={styles.value}>
                  {value}
                </AppText>
              </View>
            ))}
          </View>
        </View>
      </ScrollView>
      <FloatingButtons onBack={close} action={hasAdminRoles ? { name: 'delete', onPress: pressDeleteProduct } : undefined} />
    </ShopPage>
  );
}

/**
 * Hidden overflow together with centring crops the picture evenly at top and bottom as the area
 * shrinks; the view inside keeps its full height.
 */
const styles = StyleSheet.create({
  pictureArea: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  content: { flexGrow: 1 },
  panel: { flexGrow: 1, paddingVertical: 20, borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: colors.white },
  summary: { gap: 10, paddingHorizontal: 16 },
  merchant: { padding: 8, borderWidth: 1, borderColor: colors.line, borderRadius: 12 },
  fact: { marginHorizontal: 16, paddingVertical: 12, borderTopWidth: 1, borderColor: colors.line },
  value: { flex: 1, textAlign: 'right' },
});
