/*
 * Draws a product for viewing, editing or creating, from one detail object that useProductForm
 * builds out of the route's props. The same object goes to each card and to the sheets, so they
 * share one set of form values, one mode and one presenter. The country and the current values
 * decide on each render which cards appear, so a change of type in one card can bring in or remove
 * another. The title bar's buttons come from useButtons and are spread into the frame, where an
 * empty object leaves the bar without them.
 */
import { StyleSheet } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { FormScroll } from '@/component/form/FormScroll';
import type { ActionsHeaderViewProps } from '@/component/frame/ActionsHeaderView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { getActionsList } from '../data/productChoices';
import { showExciseTypeView, showTaxPreferenceView } from '../data/productTaxes';
import { ProductBomDetailView } from './ProductBomDetailView';
import { ProductBuySellView } from './ProductBuySellView';
import { getTitle } from './ProductDetailPresenter';
import { ProductDetailTopView } from './ProductDetailTopView';
import { ProductOptionsView } from './ProductOptionsView';
import { ProductSheets } from './ProductSheets';
import { isAssembled, isBought, isSold, isTracked } from './productChecks';
import { ProductExciseView, ProductTdsView, TaxPreferenceView } from './taxCards';
import { type ProductDetail, useProductForm } from './useProductForm';

/** Creates, shows and edits one product. */
export function ProductDetailScreen(props: ScreenProps<'ProductDetailScreen'>) {
  const detail = useProductForm(props);
  // The de-list button below needs both EDIT mode and a product, as the presenter is handed the
  // product itself.
  const { form, country, product, viewType, presenter } = detail;
  // The cards test these values and not the stored product, so they follow the user's choices
  // before anything is saved.
  const { values } = form;
  const buttons = useButtons(detail);
  return (
    <ScreenFrame title={getTitle(viewType)} onBack={detail.close} work={detail.work} loading={detail.busy} testIdPrefix="productDetailScreen" {...buttons}>
      <FormScroll form={form}>
        <ProductDetailTopView detail={detail} />
        {showTaxPreferenceView() && <TaxPreferenceView detail={detail} />}
        {country.itcAndTds && !isAssembled(values) && <ProductTdsView detail={detail} />}
        {showExciseTypeView() && isTracked(values) && <ProductExciseView detail={detail} />}
        {isSold(values) && <ProductBuySellView detail={detail} isSell />}
        {isBought(values) && <ProductBuySellView detail={detail} />}
        <ProductOptionsView detail={detail} />
        {isAssembled(values) && <ProductBomDetailView detail={detail} />}
        {viewType === 'EDIT' && product && (
          <WideButton text={strings('de_list_product')} onPress={() => presenter.deListProduct(product)} style={styles.deList} testID="deListProductAction" />
        )}
      </FormScroll>
      <ProductSheets detail={detail} />
    </ScreenFrame>
  );
}

const { CREATE, EDIT, DELETE } = PERMISSIONS_BY_MODULE.PRODUCTS;

/** The title bar's buttons, by the mode and the user's rights. */
function useButtons({ form, product, isViewMode, presenter, choices }: ProductDetail): ActionsHeaderViewProps {
  // "Save" takes the place of the pencil, so a double tap on that must not save.
  const editOrSave = useSingleTap(isViewMode ? presenter.edit : form.submit, 800);
  // The presenter is called only from the yes answer to the question. With no product yet, a tap
  // does nothing.
  const remove = useSingleTap(() => {
    if (product) askToConfirm({ title: strings('alert'), message: strings('msg_delete_record'), onYes: () => presenter.removeProduct(product) });
  }, 800);

  // Both hooks run ahead of the early return below, because React needs the same hooks in the same
  // order on each render, and the mode can change while the screen is open.
  const [mayEdit, mayDelete] = [useRight(EDIT), useRight(DELETE)];
  // Outside view mode the only button is Save, and it takes the rights to edit and to create
  // together; with just one of them the bar gets no button.
  if (!isViewMode) return hasPermissionFor(EDIT) && hasPermissionFor(CREATE) ? { rightButtonTextName: strings('save'), onRightButtonClick: editOrSave } : {};
  // An empty list hides the third button, so the user is not offered a choice with nothing in it.
  const startsDocuments = getActionsList(product?.type, product?.productTransactionType).length > 0;
  return {
    ...(mayEdit && { rightButtonIconName: 'edit', onRightButtonClick: editOrSave }),
    ...(mayDelete && { rightButton2IconName: 'delete', onRightButton2Click: remove }),
    ...(startsDocuments && {
      rightButton3IconName: 'note-add',
      rightButton3Label: strings('start_document'),
      onRightButton3Click: () => choices.open('documents'),
    }),
  };
}

const styles = StyleSheet.create({
  deList: { margin: dimension.horizontalDefault, backgroundColor: ApplicationTheme.error },
});
