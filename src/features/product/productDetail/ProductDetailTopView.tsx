/*
 * Draws the top of the product screen: the picture, the names or a read-only heading, and the rows
 * that settle what kind of product it is. It reads its state from the shared detail object and
 * keeps none of its own. Picks go out to a sheet, a search or a list screen, and the answers come
 * back into the form, from which the rows are drawn again. The country decides which code,
 * withholding and tax rows there are, while the mode and the stored product decide what is locked.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Caption } from '@/component/form/Caption';
import { FormBlock } from '@/component/form/FormBlock';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { TextInputView } from '@/component/form/TextInputView';
import { TextRow } from '@/component/form/TextRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { WithholdingSection } from '@/features/documents/data/tax/Tax';
import { ProductAnalytics } from '../data/ProductAnalytics';
import { navigateToHsnSacCodesListScreen, navigateToQUCListScreen } from '../data/pickerOpeners';
import { getProductTransactionTypeText, getProductTypeList, getProductTypeText } from '../data/productChoices';
import type { HsnSacCode, ProductTaxCode } from '../data/productCodes';
import { NetworkBannerView } from '../picture/NetworkBannerView';
import { PickRow } from './rows';
import type { SectionProps } from './useProductForm';

/** The picture, the names, and what kind of product it is. */
export function ProductDetailTopView({ detail }: SectionProps) {
  const { form, product, country, isViewMode, choices, search } = detail;
  const { values, change } = form;
  // A new product can switch between goods and services only if the type list for
  // detail.fromDocument offers NONTRACKED; otherwise the switch is shown but disabled. A stored
  // product's switch is disabled in any case.
  const mayBeService = getProductTypeList(detail.fromDocument).some(({ action }) => action === 'NONTRACKED');
  // A new service has no type to pick, so its row is hidden. A stored product shows the row
  // whatever it is, but locked.
  const trackSwitchVisible = values.isGoods || !!product;
  // Looks at the stored transaction type, not the one in the form, so the lock does not change
  // with what the user picks. A used product stored as SALES can still be changed in edit mode;
  // one stored as BOTH cannot.
  const usedOnBothSides = !!product?.isUsedInAnyMobTransactions && product.productTransactionType === 'BOTH';
  // Renames the picked section's fields to the form's: tdsId 7 is held as code 7, which the tests
  // show going out as whtSectionToWhtRateId where withholding applies. The row shows the name, or
  // the NA text if details are held without one; with no details it has no value.
  const chooseWithholding = ({ sectionName, tdsId }: WithholdingSection) => change({ whtTypeDetails: { name: sectionName, code: tdsId } });
  // Where the country's taxes are 'shared', one row stands for both: it draws the name of
  // purchaseTax but opens the list for 'both'. The cess row is locked in each mode and appears
  // only when there is a description to show.
  return (
    <>
      <Banner detail={detail} />
      <FormBlock>
        {isViewMode ? <Heading detail={detail} /> : <Names detail={detail} />}
        {country.codes && (
          <MultiTextSwitchView
            leftText={strings('services')}
            rightText={strings('goods')}
            isSwitched={values.isGoods}
            disabled={!!product || !mayBeService}
            onValueChange={(isGoods) => choices.chooseOffering(isGoods)}
          />
        )}
        {trackSwitchVisible && (
          <PickRow
            label={strings('type')}
            value={getProductTypeText(values.productType)}
            required
            sheet
            locked={!!product}
            onPress={() => choices.open('type')}
            testID="productType"
          />
        )}
        <PickRow
          label={strings('transaction_type')}
          value={getProductTransactionTypeText(values.productTransactionType)}
          sheet
          locked={isViewMode || usedOnBothSides}
          onPress={() => choices.open('transactionType')}
          testID="transactionType"
        />
        {country.codes === 'hsnSac' && <IndianCodes detail={detail} />}
        {country.codes === 'tariffService' && <MalaysianCode detail={detail} />}
        {country.withholds?.(values) && (
          <PickRow
            label={strings('wht_type')}
            value={values.whtTypeDetails && (values.whtTypeDetails.name || strings('NA'))}
            locked={isViewMode}
            onPress={() => search(AppModules.ProductWHTID, chooseWithholding)}
            testID="whtType"
          />
        )}
        {country.taxes === 'shared' && values.isTaxable && (
          <>
            <PickRow
              label={strings('Tax Rate')}
              value={values.purchaseTax?.name}
              sheet
              locked={isViewMode}
              onPress={() => choices.showTaxes('both')}
              testID="taxRate"
            />
            {!!values.cessRuleDescription && <PickRow label={strings('cess')} value={values.cessRuleDescription} locked testID="cess" />}
          </>
        )}
      </FormBlock>
    </>
  );
}

/**
 * For a new product the id is undefined, and the uri of localImage is what the banner gets to
 * draw. Taps open the picture choice, except in view mode.
 */
function Banner({ detail: { product, localImage, isViewMode, presenter, choices } }: SectionProps) {
  return (
    <Touchable role="none" disabled={isViewMode} onPress={() => choices.open('picture')} testID="productBanner">
      <NetworkBannerView
        entityId={product?.id}
        entityName="PRODUCT"
        isViewMode={isViewMode}
        localImage={localImage?.uri}
        onImageDelete={presenter.onImageDelete}
      />
    </Touchable>
  );
}

/**
 * Used in view mode only, and reads the stored product, not the form. Without one the name is
 * empty, and the code chip and the description are left out.
 */
function Heading({ detail: { product } }: SectionProps) {
  return (
    <>
      <View style={styles.heading}>
        <View style={styles.line}>
          <AppText kind="title" numberOfLines={2} style={styles.name} testID="productName">
            {product?.name}
          </AppText>
          {!!product?.documentSequenceCode && (
            <View style={styles.code}>
              <Chip text={product.documentSequenceCode} colour="blue" testID="productCode" />
            </View>
          )}
        </View>
        {!!product?.description && (
          <AppText kind="detail" tone="secondary">
            {product.description}
          </AppText>
        )}
      </View>
      <AppDivider />
    </>
  );
}

/**
 * The number row has three cases: with neither product nor saved it can be typed or picked, with
 * saved alone it is shown locked, and with a product there is no row. The number is kept in
 * detail.number, as ProductForm has no field for it. The description's caption appears once there
 * is text, since until then the placeholder names the field.
 */
function Names({ detail: { form, product, saved, number } }: SectionProps) {
  return (
    <>
      {/* Only its picture, say, is still missing: the number is given, and stays. */}
      {!product && saved && <PickRow label={strings('product_code')} value={saved.documentSequenceCode} locked testID="givenProductCode" />}
      {!product && !saved && (
        <TextRow
          label={strings('product_code')}
          value={number.code}
          onChange={number.type}
          onFocus={() => ProductAnalytics.track('addProductCodeTCTapped')}
          autoCapitalize="words"
          autoCorrect={false}
          after={<IconButton name="expand-more" label={strings('custom_num_select')} onPress={number.open} testID="productCodeSelectorAction" />}
          testID="textInputViewProductCode"
        />
      )}
      <TextRow
        {...form.field('name')}
        label={strings('product_name')}
        required
        onFocus={() => ProductAnalytics.track('addProductNameTCTapped')}
        autoCapitalize="words"
        testID="textInputViewProductName"
      />
      <Caption text={strings('product_desc')} shown={!!form.values.description} />
      <TextInputView
        {...form.field('description')}
        placeholder={strings('product_desc')}
        onFocus={() => ProductAnalytics.track('addProductDescriptionTCTapped')}
        autoCapitalize="sentences"
        inputFieldStyle={styles.description}
        testID="ProductDescription"
      />
    </>
  );
}

function IndianCodes({ detail: { form, isViewMode, navigation, choices } }: SectionProps) {
  const { isGoods, hsnSACValue, UQC } = form.values;
  // The picked code goes into the form and its gstRate to choices.mapHsnWithTaxData. Any other way
  // of setting the code needs both calls too, or the tax data would still belong to the previous
  // code.
  const takeCode = ({ code, gstRate }: HsnSacCode) => {
    form.change({ hsnSACValue: code });
    choices.mapHsnWithTaxData(gstRate);
  };
  const pickCode = () => navigation.dispatch(navigateToHsnSacCodesListScreen(undefined, takeCode, { isGoods }));
  // The list answers its back button with an empty text.
  const takeUqc = (code: string) => code && form.change({ UQC: code });
  // An empty answer is falsy and stops before form.change, so a product with 'NOS' still has 'NOS'
  // after the user goes back.
  const pickUqc = () => navigation.dispatch(navigateToQUCListScreen(undefined, takeUqc));
  return (
    <>
      <View {...form.place('hsnSACValue')}>
        <PickRow label={strings(isGoods ? 'select_hsn' : 'select_sac')} value={hsnSACValue} required locked={isViewMode} onPress={pickCode} testID="hsnSac" />
      </View>
      <View {...form.place('UQC')}>
        <PickRow label="UQC" value={UQC} required locked={isViewMode} onPress={pickUqc} testID="uqc" />
      </View>
    </>
  );
}

/**
 * The search's answer is stored whole, so the code and the description change together and cannot
 * come from two different picks.
 */
function MalaysianCode({ detail: { form, isViewMode, search } }: SectionProps) {
  // A service is shown by its description, or by its code if that is missing or empty; goods are
  // shown by code alone. With code '01' and description 'Repair', a service reads 'Repair' and
  // goods read '01'.
  const { isGoods, tariffServiceData: chosen } = form.values;
  return (
    <View {...form.place('tariffServiceData')}>
      <PickRow
        label={strings(isGoods ? 'select_tariff' : 'select_service')}
        value={(!isGoods && chosen?.description) || chosen?.code}
        required
        locked={isViewMode}
        onPress={() => search(AppModules.ProductTariffServiceCodes, (tariffServiceData: ProductTaxCode) => form.change({ tariffServiceData }))}
        testID="tariffService"
      />
    </View>
  );
}

/**
 * The name takes the free width, while the code is held to 35% so that a long one cannot squeeze
 * the name out. In description the margin lifts the box by 16 and the padding pushes the text down
 * by 20, so the text starts 4 below where the box would have begun; change the two together.
 */
const styles = StyleSheet.create({
  heading: { gap: dimension.verticalSmall, paddingVertical: dimension.verticalDefault },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall },
  name: { flex: 1 },
  code: { maxWidth: '35%' },
  // It reaches up over its caption, like the fields above it.
  description: { minHeight: 48, marginTop: -16, paddingTop: 20, paddingBottom: 6 },
});
