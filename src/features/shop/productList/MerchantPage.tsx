/*
 * Shows one merchant's header and products, and lets the owner change the pictures, add and edit
 * products and switch between the two shelves. The merchant that came with the route is drawn at
 * once, and the presenter replaces it through `showMerchant` when the details arrive. Products
 * come page by page through `usePagedList`. The banner lies behind the list and shrinks with its
 * scroll position, while the header scrolls over it as part of the list.
 */
import { useEffect, useState } from 'react';
import { Animated, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Segments } from '@/component/button/Segments';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { colors } from '@/core/theme/ThemeConstants';
import { openImagePicker } from '../data/openImagePicker';
import type { Merchant, ShopProduct } from '../data/records';
import type { MerchantPicture } from '../data/ShopRepositories';
import { useShop } from '../data/useShop';
import { Artwork } from '../pieces/Artwork';
import { FloatingButtons, ShopButton } from '../pieces/buttons';
import { ProductCell } from '../pieces/ProductCell';
import { pageStyles, ShopPage } from '../pieces/ShopPage';
import { ShopPicture } from '../pieces/ShopPicture';
import { Tap } from '../pieces/Tap';
import { useShopNavigation } from '../pieces/useShopNavigation';
import { ProductListPresenter } from './ProductListPresenter';
import { ShopProducts } from './ShopProducts';

/** A merchant's products. For the seller it is the workshop. */
export function MerchantPage({ opened }: { opened: Merchant }) {
  const close = useCloseScreen();
  const { navigation, openDetails } = useShopNavigation();
  // The cap keeps the banner, whose height is derived from this width, from growing without end on
  // a wide window.
  const width = Math.min(useWindowDimensions().width, 480);
  const own = useShop((shop) => shop.isMyShop(opened));
  // Drawn in the header only. Requests go by `opened`, so they do not depend on whether the
  // details have arrived.
  const [merchant, showMerchant] = useState(opened);
  // The uri on the device for each picture that was picked. It goes before the merchant's stored
  // one, so the new picture is seen while its upload is still under way.
  const [picked, setPicked] = useState<Partial<Record<MerchantPicture, string>>>({});
  // Kept in state with an initialiser, so that one animated value lives through all renders and
  // the banner does not jump back.
  const [position] = useState(() => new Animated.Value(0));
  const list = usePagedList(ProductListPresenter, { list: { type: 'MERCHANT_PAGE', merchant: opened } }, { showMerchant });
  const { presenter, question } = list;
  // `getMerchantDetails` must go on returning nothing: React would take a returned value for the
  // cleanup function of the effect.
  useEffect(() => presenter.getMerchantDetails(opened.id), [presenter, opened.id]);

  // Passed on as a bare function to the form and the details page, so it has to work without being
  // called on the presenter.
  const refreshProduct = presenter.reloadCovered;
  // Gives a press handler to the owner and undefined to a visitor, for whom the logo and the
  // banner then do nothing.
  const changing = (entityName: MerchantPicture) => {
    if (!own) return undefined;
    return () =>
      openImagePicker((image) => {
        // Built on the state before, because the picker answers later: a logo picked after a
        // banner must not drop the banner.
        setPicked((before) => ({ ...before, [entityName]: image.uri }));
        void presenter.uploadImage(image, opened.id, entityName);
      });
  };
  // The picture comes first: the form opens once one has been picked, and starts with it in its
  // strip.
  const createNewProduct = () => openImagePicker((image) => navigation.push('SaveShopProductStack', { image, refreshProduct }));
  // The settings may change the name or the country in the header, so the details are asked for
  // again afterwards.
  const openSettings = () => navigation.push('ShopSettingsPage', { callback: () => presenter.getMerchantDetails(opened.id) });
  const cell = (product: ShopProduct, side?: number) => {
    // For the owner both the picture and the text of a cell open the form. A visitor has no
    // `edit`: the picture opens the details, and `onDetails` stays undefined.
    const edit = own ? () => navigation.push('SaveShopProductStack', { product, refreshProduct }) : undefined;
    return <ProductCell product={product} side={side} onPicture={edit ?? (() => openDetails(product, refreshProduct))} onDetails={edit} />;
  };

  const banner = picked.SHOP_MERCHANT_BANNER ?? merchant.banner;
  // With a width of 390 the banner is 300 high at rest and 236 after 80 pixels of scrolling. The
  // clamp holds these two heights when the list is pulled down or scrolled further.
  const height = position.interpolate({ inputRange: [0, 80], outputRange: [width / 1.3, width / 1.3 - 64], extrapolate: 'clamp' });
  const ownShelf = question.deListed ? 'deListed' : 'listed';
  // The banner itself lies under the list, so this empty area above the panel takes its presses.
  // With a width of 390 it is 212 high, less than the banner's 300, so the panel starts over the
  // banner's lower end.
  const header = (
    <>
      <Tap onPress={changing('SHOP_MERCHANT_BANNER')} testID="merchantBanner" style={[styles.overBanner, { height: width / 2.5 + 56 }]}>
        {own && (
          <AppText kind="caption" tone="inverse" style={styles.changeBanner}>
            {strings('change_shop_banner')}
          </AppText>
        )}
      </Tap>
      <View style={styles.panel}>
        <View style={styles.merchant}>
          <Tap onPress={changing('SHOP_MERCHANT_LOGO')} testID="merchantIcon" aria-label={strings('change_shop_logo')}>
            <ShopPicture uri={picked.SHOP_MERCHANT_LOGO ?? merchant.icon} of="shop" size={70} />
          </Tap>
          <View style={styles.names}>
            <AppText kind="headline" tone="brand" role="heading" numberOfLines={2}>
              {merchant.name}
            </AppText>
            <View style={pageStyles.row}>
              <Icon name="place" size={16} color={colors.orange} style={styles.pin} />
              <AppText kind="label" tone="secondary">
                {merchant.country || 'NA'}
              </AppText>
              <AppText kind="detail" tone="secondary" numberOfLines={1} style={pageStyles.fill}>
                {merchant.businessType}
              </AppText>
            </View>
          </View>
        </View>
        <AppDivider wide />
        <View style={pageStyles.row}>
          <AppText kind="heading" style={pageStyles.fill}>{`${strings('listings')} (${list.rows.length})`}</AppText>
          {own && <ShopButton text={`+ ${strings('add_product')}`} onPress={createNewProduct} style={styles.add} testID="addProduct" />}
        </View>
        {own && (
          <Segments
            labels={[strings('listed'), strings('de_listed')]}
            selectedIndex={question.deListed ? 1 : 0}
            onSelect={(index) => list.ask({ deListed: index === 1 })}
          />
        )}
      </View>
    </>
  );

  // The order matters: later siblings are drawn on top, so the list covers the banner and the
  // floating buttons stay above both.
  return (
    <ShopPage>
      <Animated.View style={[styles.banner, { height }]}>
        {banner ? <Image source={{ uri: banner }} resizeMode="cover" style={StyleSheet.absoluteFill} /> : <Artwork scene="store" size={width / 2.8} />}
      </Animated.View>
      <ShopProducts
        list={list}
        grid
        cell={cell}
        shelf={own ? ownShelf : 'store'}
        header={header}
        onScroll={({ nativeEvent }) => position.setValue(nativeEvent.contentOffset.y)}
      />
      <FloatingButtons onBack={close} action={own ? { name: 'settings', onPress: openSettings } : undefined} />
    </ShopPage>
  );
}

/**
 * `banner` is positioned absolutely, so its changing height does not push the list while it
 * scrolls.
 */
const styles = StyleSheet.create({
  banner: { position: 'absolute', top: 0, left: 0, right: 0, alignItems: 'center', paddingTop: 32, backgroundColor: colors.secondaryColor },
  overBanner: { alignItems: 'flex-end', justifyContent: 'flex-end', padding: 12 },
  changeBanner: { overflow: 'hidden', paddingHorizontal: 12, paddingVertical: 7, borderRadius: 14, backgroundColor: 'rgba(0, 0, 0, 0.55)' },
  panel: { gap: 14, padding: 16, borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: colors.white },
  merchant: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  names: { flex: 1, gap: 4 },
  pin: { marginRight: -4 },
  add: { minHeight: 40 },
});
