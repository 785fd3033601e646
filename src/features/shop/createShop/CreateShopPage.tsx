/*
 * Leads a user without a shop from the introduction through a short form to a sheet that offers to
 * add the first product. `CreateShopPresenter` decides the steps and calls back into the state
 * kept here: `showsForm` chooses between introduction and form, and a merchant in `created` brings
 * up the sheet. A finished creation and a shop that turns out to exist already both end in
 * `leave`, which opens the next page first and tells the tab afterwards.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { TextInputView, type TextInputViewProps } from '@/component/form/TextInputView';
import { useForm } from '@/component/form/useForm';
import { Icon, type IconName } from '@/component/picture/Icon';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors } from '@/core/theme/ThemeConstants';
import type { Picture } from '@/platform/pictures';
import { openImagePicker } from '../data/openImagePicker';
import type { Merchant } from '../data/records';
import { Artwork } from '../pieces/Artwork';
import { ShopButton } from '../pieces/buttons';
import { ShopHeader } from '../pieces/ShopHeader';
import { pageStyles, ShopPage } from '../pieces/ShopPage';
import { useShopNavigation } from '../pieces/useShopNavigation';
import { CreateShopPresenter } from './CreateShopPresenter';
import { Introduction } from './Introduction';

/**
 * Both the form's start and what `hideForm` resets it to.
 */
const empty = { shopName: '', businessType: '' };

/** What the tab shows to somebody without a shop. `shopCreatedCallback` follows once the user has moved on to the new one. */
export function CreateShopPage({ shopCreatedCallback }: { shopCreatedCallback(): void }) {
  const { navigation, openList } = useShopNavigation();
  const { height } = useWindowDimensions();
  const [showsForm, setShowsForm] = useState(false);
  // Holds the merchant itself and not just a flag, because `leave` needs it to open the new shop's
  // page.
  const [created, setCreated] = useState<Merchant>();

  // With a picture the user goes on to the product form, without one to the merchant's page.
  // Closing the sheet or cancelling the picker takes the second way. When the picker fails it
  // calls neither callback, so the sheet stays open for another try.
  const leave = (merchant: Merchant, image?: Picture) => {
    // This page stays mounted below the one that is pushed, so the sheet has to be taken away
    // explicitly.
    setCreated(undefined);
    if (image) navigation.push('SaveShopProductStack', { image });
    else openList({ type: 'MERCHANT_PAGE', merchant });
    // By then the next page covers the tab.
    setTimeout(shopCreatedCallback, 1000);
  };
  // `openShop` skips the sheet, since that shop isn't new, while a created merchant goes into
  // `created` and shows it. The categories are requested up front for the product form that may
  // follow.
  const [presenter, work] = usePresenter(
    CreateShopPresenter,
    { showForm: () => setShowsForm(true), openShop: (merchant) => leave(merchant), shopCreatedResponseReceived: setCreated },
    (opened) => opened.getCategories(),
  );
  // A check gives false when the value is fine, or else the title and message to show.
  // `businessType` has no check, so it may be sent empty.
  const form = useForm({
    start: empty,
    checks: { shopName: (name) => name === '' && { title: strings('missing_field'), message: strings('please_enter_a_shop_name_to_proceed') } },
    send: ({ shopName, businessType }) => presenter.createMerchant(shopName, businessType),
  });
  // Going back from the form returns to the introduction and doesn't leave the page. The form's
  // state belongs to this component, so hiding the fields alone would keep what was typed.
  const hideForm = () => {
    form.reset(empty);
    setShowsForm(false);
  };

  // The sheet stands outside the choice between form and introduction, so it can lie over the form
  // that has just been sent. The picture takes a quarter of the window's height up to 220: 200 in
  // a window 800 high, 220 in one of 1000.
  return (
    <ShopPage sending={work.sending}>
      {showsForm ? (
        <>
          <ShopHeader dark title={strings('create_shop_title')} onBack={hideForm} />
          <FormScroll form={form} style={styles.form}>
            <View style={styles.picture}>
              <Artwork scene="store" size={Math.min(height / 4, 220)} />
            </View>
            <AppText tone="secondary" style={[pageStyles.centred, styles.subtitle]}>
              {strings('create_shop_subtitle')}
            </AppText>
            <IconField {...form.field('shopName')} icon="storefront" placeholder={strings('choose_a_shop_name')} testID="ShopName" />
            <IconField {...form.field('businessType')} icon="business-center" placeholder={strings('business_type_placeholder')} testID="BusinessType" />
            <ShopButton orange text={strings('process')} onPress={form.submit} testID="process" />
          </FormScroll>
        </>
      ) : (
        <Introduction onExplore={() => navigation.push('ShopLandingPage')} onStartSelling={() => presenter.startSelling()} />
      )}
      {created && (
        <Sheet visibility onClose={() => leave(created)} label={strings('add_product_message')} style={styles.popup}>
          <View style={styles.congratulation}>
            <Artwork scene="opened" size={140} />
            <AppText color={colors.grey5} style={pageStyles.centred}>
              {strings('add_product_message')}
            </AppText>
            <ShopButton
              orange
              text={strings('add_a_product')}
              onPress={() =>
                openImagePicker(
                  (image) => leave(created, image),
                  () => leave(created),
                )
              }
              style={styles.add}
              testID="addFirstProduct"
            />
          </View>
        </Sheet>
      )}
    </ShopPage>
  );
}

/**
 * `error` comes after the spread so that it replaces whatever the form passes for it; placed
 * before, it would be overwritten.
 */
function IconField({ icon, ...field }: TextInputViewProps & { icon: IconName }) {
  return (
    <View style={[pageStyles.row, styles.field]}>
      <Icon name={icon} size={20} color={colors.secondaryColor} />
      <TextInputView {...field} error={undefined} isSingleLine hideDivider autoCapitalize="words" style={pageStyles.fill} />
    </View>
  );
}

/**
 * The form takes 85% of the width up to 480: 340 of 400, but 480 of 600, where 85% would be 510.
 */
const styles = StyleSheet.create({
  form: { width: '85%', maxWidth: 480, gap: 15, paddingTop: 32 },
  picture: { alignItems: 'center' },
  subtitle: { marginBottom: 15 },
  field: { minHeight: 54, paddingHorizontal: 16, borderRadius: 16, backgroundColor: colors.surface },
  popup: { backgroundColor: colors.secondaryColor },
  congratulation: { alignItems: 'center', gap: 20, padding: 28 },
  add: { alignSelf: 'stretch', minHeight: 53, borderRadius: 27 },
});
