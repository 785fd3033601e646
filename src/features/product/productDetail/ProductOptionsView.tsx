/*
 * Draws the options card of the product form, with the stock and account rows nested inside it.
 * Both views take their values from the form in `detail` and write back through `change`, so a
 * scan or a pick made on another screen returns as a new form value and is drawn from there. The
 * product type decides which parts appear. In view mode the rows are locked, and the barcode and
 * the custom fields are left out when they hold nothing.
 */
import { View } from 'react-native';
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import { customFieldsOf } from '@/component/customFields/customFieldsOf';
import { FormBlock } from '@/component/form/FormBlock';
import { AppModules } from '@/core/constants/AppModules';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { strings } from '@/core/localisation/strings';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ProductAnalytics } from '../data/ProductAnalytics';
import { type ChosenPlace, levelsOf, placeNames, storageLevels } from '../data/rowRackBin';
import { isInDisableMode } from '../data/tracking';
import { AdvancedTrackingSwitchView } from './AdvancedTrackingSwitchView';
import { isAssembled, isTracked } from './productChecks';
import { AccountRow, InputRow, PickRow } from './rows';
import type { SectionProps } from './useProductForm';

/**
 * The type picks the rows. NONTRACKED gets neither stock rows nor the tracking switch; TRACKED
 * gets both. BILL_OF_MATERIALS gets the stock rows without the switch, shows
 * `finishedGoodsAccount` in place of `inventoryAccount`, and adds `manufacturingAccount`.
 */
export function ProductOptionsView({ detail }: SectionProps) {
  const { form, product, viewType, isViewMode, navigation, search, presenter } = detail;
  const { values, change } = form;
  // The scanner screen is pushed from the callback of the permission check, so it opens only once
  // that check calls back. The code that was read replaces the typed barcode.
  const scan = useSingleTap(() => checkForCameraPermission(() => navigation.push('BarcodeScannerScreen', { onBarcodeRead: (barcode) => change({ barcode }) })));
  // Copies just `id` and `name`, so that nothing else the search result carries gets into the form
  // values.
  const chooseUnit = ({ id, name }: { id: number; name: string }) => change({ unit: { id, name } });
  return (
    <FormBlock title={strings('product_options')}>
      {(!isViewMode || !!values.barcode) && (
        <InputRow
          {...form.field('barcode')}
          label={strings('barcode')}
          placeHolder={strings('enter_id')}
          keyboardType="default"
          autoCorrect={false}
          rightText={isViewMode ? undefined : strings('scan')}
          onRightAction={scan}
          wide
          locked={isViewMode}
          testID="Barcode"
        />
      )}
      <View {...form.place('unit')}>
        <PickRow
          label={strings('unit')}
          value={values.unit.name}
          required
          locked={isViewMode}
          onPress={() => search(AppModules.ProductUOM, chooseUnit)}
          testID="unit"
        />
      </View>
      {values.productType !== 'NONTRACKED' && <ProductInventoryView detail={detail} />}
      {isTracked(values) && (
        <AdvancedTrackingSwitchView
          advancedTracking={values.advancedTracking}
          isNewProduct={!product}
          isViewMode={isViewMode}
          isAdvancedTrackingDisable={isInDisableMode(viewType === 'EDIT', product?.advancedTracking)}
          onDataChanged={(advancedTracking) => change({ advancedTracking })}
          goToTrackingCallback={() => presenter.goToTracking(values.advancedTracking)}
        />
      )}
      {(!isViewMode || values.customField.length > 0) && (
        <CustomFieldIntegrationComponent moduleName="PRODUCT" appName="ERP" {...customFieldsOf(form, 'customField', !product)} isViewMode={isViewMode} />
      )}
    </FormBlock>
  );
}

/** The opening stock, where it lies, and its accounts. */
function ProductInventoryView({ detail }: SectionProps) {
  const { form, isViewMode, navigation, choices, offered } = detail;
  const { values } = form;
  // The form holds only the warehouse's code; its name and storage lists come from the offered
  // warehouses. While no offered warehouse has that code this is undefined, and then the warehouse
  // row has no name and the row for its places is not drawn.
  const warehouse = offered.warehouses.find(({ code }) => code === values.warehouseCode);
  const place: ChosenPlace = {};
  // Turns the stored codes back into the places themselves. The level's name gives the key: for a
  // level named `row`, the code is read from `places.rowCode` and sought in the list which that
  // level names on the warehouse. A missing warehouse, a missing list or an unknown code leaves
  // the level undefined.
  for (const { name, list } of storageLevels) place[name] = warehouse?.[list]?.find(({ code }) => code === values.places[`${name}Code`]);
  return (
    <>
      <InputRow
        {...form.field('openingQuantity')}
        label={strings('opening_quantity')}
        placeHolder="     0"
        locked={isViewMode}
        onFocus={() => ProductAnalytics.track('openingQuantityTCTapped')}
        testID="OpeningQuantity"
      />
      <InputRow
        {...form.field('inventoryValuation')}
        label={strings('inventory_valuation')}
        placeHolder="     0"
        locked={isViewMode}
        isAmount
        testID="InventoryValuation"
      />
      <PickRow
        label={strings('warehouse')}
        value={warehouse?.name}
        required
        sheet
        locked={isViewMode}
        onPress={() => offered.warehouses.length > 0 && choices.open('warehouse')}
        testID="warehouse"
      />
      {isTracked(values) && warehouse && levelsOf(warehouse).length > 0 && (
        <PickRow
          label={strings('places_title')}
          value={placeNames(place)}
          required
          locked={isViewMode}
          onPress={() =>
            navigation.push('WarehouseRRBOptionSelectorComponent', {
              warehouse,
              selectedRRBData: place,
              // Writes all three codes together. A level that was not chosen is set to undefined,
              // so no code from an earlier choice stays behind beside the new ones.
              callbackRefresh: (row, rack, bin) => form.change({ places: { rowCode: row?.code, rackCode: rack?.code, binCode: bin?.code } }),
            })
          }
          testID="rowRackBin"
        />
      )}
      <AccountRow detail={detail} name="cogsAccount" />
      <AccountRow detail={detail} name={isAssembled(values) ? 'finishedGoodsAccount' : 'inventoryAccount'} />
      <AccountRow detail={detail} name="inventoryAdjAccount" />
      {isAssembled(values) && <AccountRow detail={detail} name="manufacturingAccount" />}
    </>
  );
}
