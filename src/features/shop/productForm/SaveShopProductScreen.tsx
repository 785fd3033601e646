/*
 * The form for adding a product or, when the route brings one, editing it. All entries live in
 * `form`, and the rows, summaries and picture strip are drawn from its values. Country and
 * category are chosen on pages of their own, which report back through callbacks in their route
 * params. Saving runs the checks first and passes the checked values to the presenter, which
 * stores the product, then its pictures, and closes the screen when both have succeeded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { beforeArrows } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { baseStyles } from '@/component/styles/baseStyles';
import { convertCurrency, getCurrencySymbolByCode } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { TokenManager } from '@/core/session/TokenManager';
import { CountryListType } from '@/features/auth/data/places';
import { useShop } from '../data/useShop';
import { TextBox, TextField } from '../pieces/fields';
import { SectionHeader } from '../pieces/ShopHeader';
import { pageStyles } from '../pieces/ShopPage';
import { PictureStrip } from './PictureStrip';
import { dimensionSummary, hasNumber, startValues, weightSummary } from './productValues';
import { SaveShopProductPresenter } from './SaveShopProductPresenter';

export function SaveShopProductScreen({ navigation, route }: ScreenProps<'SaveShopProductScreen'>) {
  // The params may be missing altogether, which means a new product with nothing filled in from
  // the route.
  const { product, image, refreshProduct } = route.params ?? {};
  const close = useCloseScreen();
  // This list may still be empty on opening. Until the chosen code is found in it, the category
  // row has no value and shows its placeholder.
  const categories = useShop((shop) => shop.getShopCategories());
  // Folding an editor only removes its fields from view; what was typed stays in the form and in
  // the summary row.
  const [editsDimensions, setEditsDimensions] = useState(false);
  const [editsWeight, setEditsWeight] = useState(false);
  // Each check gives false for a good value and the message for a bad one. Category, description,
  // dimensions and weight have none, so a product can be saved without them.
  const form = useForm({
    start: () => startValues({ product, image }, TokenManager.shared().getSelectedTenant()?.country),
    checks: {
      // Empty cells are falsy, so a strip of five empty cells fails and a single filled one is
      // enough, wherever it stands.
      strip: (strip) => !strip.some(Boolean) && strings('please_select_at_least_one_product_image'),
      name: (name) => name === '' && strings('please_enter_valid_product_name'),
      price: (price) => !hasNumber(price) && strings('please_enter_valid_product_price'),
    },
    faults: 'alert',
    alertTitle: strings('alert'),
  });
  // The question about the category reads form.latest() at the time it is asked. The values of
  // this render would go stale, as the user may have picked a category since.
  const [presenter, work] = usePresenter(SaveShopProductPresenter, { close }, (opened) => opened.open(product, () => !form.latest().categoryCodes.length));
  const save = () => void form.submitTo((checked) => presenter.saveProduct(checked, refreshProduct));
  const { values } = form;
  // Only the first code is shown. Picking another category replaces the whole list with that one
  // code, so a product that came with several keeps just the new one.
  const [categoryCode] = values.categoryCodes;

  // A new country also changes the currency sign in the price's label, while the entered number
  // stays as it is.
  const selectCountry = useSingleTap(() =>
    navigation.push('SelectCountryScreen', {
      // Choosing the country already set leaves the form untouched.
      countryCallback: (country) => country.code !== values.country.code && form.change({ country }),
      countryListType: CountryListType.CURRENCY,
    }),
  );
  const selectCategory = useSingleTap(() =>
    navigation.push('SelectCategoryScreen', {
      // With no category yet, `categoryCode` is undefined, so a first pick counts as a change.
      categoryCallback: (picked) => picked.categoryCode !== categoryCode && form.change({ categoryCodes: [picked.categoryCode] }),
    }),
  );

  // The strip's change is applied to the latest form values because pictures arrive long after the
  // tap that asked for them; working from `values.strip` could undo what happened in between. For
  // name and price, `error` is set to undefined after the spread, so their rows stay unmarked and
  // the form's alert alone reports the fault. The order matters: an `error` before the spread
  // would be overwritten.
  return (
    <ScreenFrame title={strings(product ? 'edit_product' : 'add_product')} work={work} rightButtonTextName={strings('save')} onRightButtonClick={save}>
      <FormScroll form={form}>
        <View {...form.place('strip')}>
          <PictureStrip strip={values.strip} onChange={(change) => form.change({ strip: change(form.latest().strip) })} />
        </View>
        <SectionHeader title={strings('product_details')} />
        <View style={pageStyles.inset}>
          <TextField {...beforeArrows} {...form.field('name')} error={undefined} label={strings('product_name')} testID="ProductName" />
          <Choice label={strings('country')} value={values.country.name} onClick={selectCountry} testIdPrefix="country" />
          <TextField
            {...beforeArrows}
            {...form.field('price')}
            error={undefined}
            label={`${strings('price')} (${getCurrencySymbolByCode(values.country.currencyCode)})`}
            placeholder={convertCurrency(0, false)}
            keyboardType="decimal-pad"
            testID="Price"
          />
          <Choice
            label={strings('category')}
            value={categories.find((known) => known.categoryCode === categoryCode)?.categoryDesc}
            onClick={selectCategory}
            testIdPrefix="category"
          />
          <TextBox {...form.field('description')} label={strings('product_desc')} placeholder={strings('add_your_product_description')} testID="Description" />
        </View>
        <View style={baseStyles.sectionDivider} />
        <View style={pageStyles.inset}>
          <SingleTextSwitchView text={strings('list_on_shop')} isSwitched={values.listed} onValueChange={(listed) => form.change({ listed })} hideDivider />
        </View>
        <View style={baseStyles.sectionDivider} />
        <View style={pageStyles.inset}>
          <Choice
            label={strings('dimension')}
            value={dimensionSummary(values)}
            open={editsDimensions}
            onClick={() => setEditsDimensions(!editsDimensions)}
            testIdPrefix="dimension"
          />
          {editsDimensions && (
            <View style={styles.editor}>
              <TextField {...beforeArrows} {...form.field('length')} label={strings('length')} keyboardType="decimal-pad" testID="Length" />
              <TextField {...beforeArrows} {...form.field('width')} label={strings('width')} keyboardType="decimal-pad" testID="Width" />
              <TextField {...beforeArrows} {...form.field('height')} label={strings('height')} keyboardType="decimal-pad" testID="Height" />
              <TextField {...beforeArrows} {...form.field('dimensionUnit')} label={strings('uom')} autoCapitalize="none" testID="DimensionUnit" />
            </View>
          )}
          <Choice
            label={strings('weight')}
            value={weightSummary(values)}
            open={editsWeight}
            onClick={() => setEditsWeight(!editsWeight)}
            testIdPrefix="weight"
          />
          {editsWeight && (
            <View style={styles.editor}>
              <TextField {...beforeArrows} {...form.field('weight')} label={strings('weight')} keyboardType="decimal-pad" testID="Weight" />
              <TextField {...beforeArrows} {...form.field('weightUnit')} label={strings('uom')} autoCapitalize="none" testID="WeightUnit" />
            </View>
          )}
        </View>
      </FormScroll>
    </ScreenFrame>
  );
}

interface ChoiceProps {
  label: string;
  /**
   * When missing, a row that opens a page shows the "select" text instead; a row that unfolds
   * shows no placeholder.
   */
  value?: string;
  /** Given for a row that unfolds in place of opening a page. */
  open?: boolean;
  /**
   * Either opens a page or toggles `open`; the row keeps no state of its own.
   */
  onClick(): void;
  testIdPrefix: string;
}

/**
 * What counts is whether `open` is given, not whether it is true. The closed dimension row passes
 * false and gets the expand-more arrow, true turns it into expand-less, and the country row passes
 * nothing and leaves the icon to SelectTextView.
 */
function Choice({ value, open, ...row }: ChoiceProps) {
  const unfolds = open !== undefined;
  const arrow = open ? 'expand-less' : 'expand-more';
  return <SelectTextView {...row} value={value} placeholder={unfolds ? undefined : strings('select')} iconName={unfolds ? arrow : undefined} />;
}

const styles = StyleSheet.create({
  editor: { paddingLeft: 16 },
});
