/*
 * Shows the form for one document line and leaves the logic to `AddProductPresenter`: inputs call
 * the presenter, its store changes, and `useStore` renders the form again. The discount, tax and
 * custom tax popups are always mounted and shown by the single `popup` value of that state.
 * Permissions and the kind of line decide which fields and buttons appear or can be edited. The
 * "Add" button starts `finish`, and only its success passes the line to the callback from the
 * route and closes the screen.
 */
import { StyleSheet, View } from 'react-native';
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { TextInputView } from '@/component/form/TextInputView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { TaxListPopup } from '@/component/picker/TaxListPopup';
import { CustomTaxInputView } from '@/component/sheet/CustomTaxInputView';
import { tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';
import { SalesEventsAnalyticsConstants } from '@/core/analytics/SalesEventsAnalyticsConstants';
import { AppModules } from '@/core/constants/AppModules';
import { getCurrencySymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { hasDiscountChangePermission, hasPriceChangePermission, hasTaxChangePermission } from '@/core/permissions/permissions';
import { isSameInput } from '@/core/screen/isSameInput';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { TokenManager } from '@/core/session/TokenManager';
import { dimension } from '@/core/theme/ThemeConstants';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { factorsOf, isSale } from '@/features/documents/data/lines/LineContext';
import { addDocumentItemFormLabel, addDocumentItemTitle, getFieldLabel, getSummaryDetails, hasAddTaxAction } from '@/features/documents/data/lines/lineTexts';
import { ProductAnalytics } from '@/features/product/data/ProductAnalytics';
import { AddButton } from './AddButton';
import { AddProductPresenter } from './AddProductPresenter';
import { DiscountPopup } from './DiscountPopup';
import { ItemPicker } from './ItemPicker';
import { LineSummary } from './LineSummary';

/**
 * Limits the names that can be tracked to those in the given constants.
 */
const track = tapsOf(SalesEventsAnalyticsConstants);

/** A number that was worked out may have more decimals than can be typed, and must still be editable. */
const decimalsFor = (text: string) => Math.max(TokenManager.shared().getDecimalScale(), text.split('.')[1]?.length ?? 0);

/** Edits one line of a document, and hands it back. */
export default function AddProductScreen({ route: { params } }: ScreenProps<'AddProductScreen'>) {
  const { type, documentType, documentItem, contact } = params;
  const close = useCloseScreen();
  // The caller gets the line before the screen closes. The presenter calls this once at most.
  const onFinished = (finished: DocumentLine) => {
    params.callback(finished);
    close();
  };
  // The presenter is created from the route's parameters, and `open` then starts its first load:
  // the product of an existing line, or else the list to pick from.
  const [presenter, work] = usePresenter(
    { create: (view: { onFinished: typeof onFinished }) => new AddProductPresenter(view, params) },
    { onFinished },
    (opened) => opened.open(),
  );
  // Guards against a double tap, which would start the closing steps twice.
  const add = useSingleTap(() => presenter.finish());
  const state = useStore(presenter.state);
  // Price and quantity are texts. With a decimal scale of 2, `decimalsFor` allows 5 decimals for a
  // price of "3.33333", so the field can still show and edit it.
  const { line, price, quantity, popup } = state;

  // Given values, such as presets for new fields, are in both lists and so don't count as a change
  // by the user.
  const fieldsChanged = !isSameInput(state.customField, state.givenFields);
  // These are the values by which unsaved work is noticed. Custom fields are passed only if the
  // user has changed them; otherwise `false` stands in, so their late loading doesn't look like an
  // edit.
  useEdited({ line, price, quantity, description: state.description, customField: fieldsChanged && state.customField });

  const isProduct = type !== AppModules.Accounts;
  const isSell = isSale(presenter.context);
  // A line of a partial invoice keeps its description and price as they are, while its quantity
  // can still be changed.
  const locked = presenter.isPartialInvoiceItem();
  // The document's own currency goes first; the general symbol is only the fallback.
  const symbol = params.currencySymbol ?? getCurrencySymbol();
  // Also decides about the quantity field, which is left out where the type has no label for it.
  const labels = addDocumentItemFormLabel(type);
  const customLabels = TokenManager.shared().getAppCustomization()?.customLabels?.customLabelPair?.en;
  // A label customised for the product module replaces the fallback text, and may depend on
  // whether this is a sale.
  const label = (key: string, fallback: string) => getFieldLabel(`PRODUCTS.${key}`, fallback, customLabels, isSell);
  const mayDiscount = hasDiscountChangePermission(documentType);
  // Permission alone isn't enough: the type, the line and the document's factors must allow a tax
  // as well. This is worked out again on each render, so the button can come and go with the line.
  const mayTax = hasTaxChangePermission(documentType) && hasAddTaxAction(type, line, factorsOf(presenter.context));
  const closePopup = () => presenter.showPopup(undefined);

  // The custom fields have the product code as their React key, so choosing another product mounts
  // them afresh and no input state of the former one remains. The amounts shown come from `line`,
  // so while they are pending the summary still has the former ones.
  return (
    <ScreenFrame
      title={addDocumentItemTitle(type, !!documentItem)}
      onBack={() => {
        // Going back doesn't call the callback, so the document keeps its line as it was.
        ProductAnalytics.onBackPress(documentType);
        close();
      }}
      work={work}
      rightButtonTextName={strings('add')}
      onRightButtonClick={add}
      testIdPrefix="addProductScreen"
    >
      <FormScroll>
        <FormBlock>
          <ItemPicker
            presenter={presenter}
            work={work}
            state={state}
            params={params}
            placeholder={isProduct ? label('TITLE', strings('select_product')) : strings('Select Account')}
          />
          <TextInputView
            value={state.description}
            onChange={(text) => presenter.addDescription(text)}
            onFocus={() => track('ProductDescriptionTCTapped')}
            placeholder={label('DESCRIPTIONS', labels.description)}
            numberOfLines={3}
            autoCapitalize="sentences"
            editable={!locked}
            testID="AddProductDescription"
          />
          <SelectTextInputView
            label={label('UNITPRICE', labels.amount)}
            value={price}
            onChange={(text) => presenter.calculateWithAmount(text)}
            onFocus={() => track('ItemUnitPriceTCTapped')}
            placeHolder="0"
            keyboardType="decimal-pad"
            decimalPrecision={decimalsFor(price)}
            isSingleLine
            editable={!locked && hasPriceChangePermission(documentType)}
            testID="AddProductAmount"
          />
          {!!labels.quantity && (
            <SelectTextInputView
              label={label('QUANTITY', labels.quantity)}
              required
              value={quantity}
              onChange={(text) => presenter.calculateWithQuantity(text)}
              onFocus={() => track('QuantityTCTapped')}
              onBlur={() => presenter.leaveQuantity()}
              placeHolder="1"
              keyboardType="decimal-pad"
              decimalPrecision={decimalsFor(quantity)}
              isSingleLine
              testID="AddProductQuantity"
            />
          )}
          {(mayDiscount || mayTax) && (
            <View style={styles.buttons}>
              {mayDiscount && (
                <AddButton
                  text={label('DISCOUNT', strings('Discount'))}
                  disabled={!line}
                  onPress={() => {
                    track('discountButtonTapped');
                    // Can open at once, since the popup needs nothing but the line.
                    presenter.showPopup('discount');
                  }}
                  testID="btnDiscount"
                />
              )}
              {mayTax && (
                <AddButton
                  text={strings('tax')}
                  disabled={!line}
                  onPress={() => {
                    track('taxButtonTapped');
                    // Doesn't open the popup itself: the taxes may have to be loaded first, and
                    // the presenter shows the list only if there are any.
                    presenter.openTaxes();
                  }}
                  testID="btnAddTax"
                />
              )}
            </View>
          )}
        </FormBlock>
        <FormBlock spaced last={!isProduct}>
          <LineSummary
            rows={getSummaryDetails(line ?? {}, isSell, contact, customLabels, symbol)}
            total={line?.totalAmount}
            symbol={symbol}
            failed={state.amounts === 'failed'}
          />
        </FormBlock>
        {isProduct && (
          <FormBlock last>
            <CustomFieldIntegrationComponent
              key={line?.productCode}
              moduleName="PRODUCT"
              appName="ERP"
              layoutType="NEXT_LINE"
              inputList={state.customField}
              onDataChanged={(list) => presenter.addCustomField(list)}
              // Until the document is saved its lines are new; another product makes a new line of a stored one.
              startNew={documentItem?.id && documentItem.productCode === line?.productCode ? undefined : (complete) => presenter.startCustomFields(complete)}
            />
          </FormBlock>
        )}
      </FormScroll>

      <DiscountPopup
        visibility={popup === 'discount'}
        documentItem={line}
        onDoneClicked={({ discount, discountInPercent }) => presenter.apply({ discount, discountInPercent })}
        onPickerClosed={closePopup}
      />
      <TaxListPopup
        visibility={popup === 'taxes'}
        isSell={isSell}
        taxCode={line?.taxCode}
        dataSource={state.taxes}
        onTaxSelected={(tax) => presenter.apply({ tax })}
        onCustomTaxClick={() => presenter.showPopup('customTax')}
        onPickerClosed={closePopup}
      />
      <CustomTaxInputView visibility={popup === 'customTax'} onAddTaxClicked={(tax) => presenter.createTax(tax)} onCancelTaxClicked={closePopup} />
    </ScreenFrame>
  );
}

/**
 * The gap applies only when both buttons are there; a single one fills the whole row.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: dimension.horizontalDefault, paddingTop: dimension.verticalLarge },
});
