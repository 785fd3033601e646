/*
 * Shows the warehouse form for both creating and editing; whether a warehouse is given decides the
 * title, the name check and the request. The form holds all values, including the places that
 * AddRowRackBinComponent edits in its sheet. Saving runs the checks, then the presenter, which
 * calls onSaved here when it is done.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { AddressInputComponent } from '@/component/form/AddressInputComponent';
import { FormScroll } from '@/component/form/FormScroll';
import { TextInputView } from '@/component/form/TextInputView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { loadStates } from '@/features/organisation/data/USTaxApiClient';
import { getRRBObject } from '@/features/product/data/rowRackBin';
import type { Warehouse } from '@/features/product/data/Warehouse';
import { AddRowRackBinComponent } from './AddRowRackBinComponent';
import { WarehouseFormPresenter } from './WarehouseFormPresenter';
import { startValues } from './warehouseValues';

/** The form of a new warehouse, or of the given one. */
export function WarehouseCreateScreenView({ warehouse, onSaved }: { warehouse?: Warehouse; onSaved(): void }) {
  const close = useCloseScreen();
  const [editsPlaces, showPlaces] = useState(false);
  const [presenter, work] = usePresenter(WarehouseFormPresenter, {
    // Tells the opener first, so it can refresh, and then leaves the screen.
    onSaved() {
      onSaved();
      close();
    },
  });
  // The name check differs: two spaces are refused for a new warehouse, while for an existing one
  // only an empty name is. The check gives the message, or false when the name will do.
  const form = useForm({
    start: () => startValues(warehouse),
    checks: { name: (name) => !(warehouse ? name : name.trim()) && strings('warehouse_name_is_empty_error') },
    send: (values) => (warehouse ? presenter.update(warehouse, values) : presenter.create(values)),
  });

  // The button for the places appears only if getRRBObject has something to offer. The sheet stays
  // mounted while hidden and reads its places just once. That keeps it in step with the form, as
  // nothing else on this screen changes them.
  return (
    <ScreenFrame
      title={strings(warehouse ? 'warehouse_edit_title' : 'warehouse_add_title')}
      work={work}
      rightButtonTextName={strings('save')}
      onRightButtonClick={form.submit}
    >
      <FormScroll form={form}>
        <View style={styles.page}>
          <TextInputView {...form.field('name')} placeholder={strings('name')} autoCapitalize="words" required isSingleLine testID="WarehouseName" />
          <AddressInputComponent zelkAddress={form.values.address} loadStates={loadStates} onChange={(address) => form.change({ address })} />
          {getRRBObject() && <WideButton text={strings('places_manage')} outlined onPress={() => showPlaces(true)} style={styles.places} />}
        </View>
      </FormScroll>
      <AddRowRackBinComponent
        visibility={editsPlaces}
        places={form.values}
        callback={(places) => {
          // The places are only put into the form here; they are sent when the user saves the
          // warehouse.
          form.change(places);
          showPlaces(false);
        }}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  page: { padding: dimension.horizontalDefault },
  places: { marginTop: dimension.verticalMedium },
});
