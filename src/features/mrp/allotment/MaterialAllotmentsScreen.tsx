/*
 * Shows a work order's materials, takes allotments from the rows and from the allocation and
 * substitute screens, and saves them through the presenter. One state object holds the stock and
 * two versions of the work order: as opened and as changed. Edits replace the changed version by
 * way of `show`, which also reports to `onChange`. Save checks for something new, asks for consent
 * and leaves the request to the presenter, which answers by closing the screen or by showing newer
 * data.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { showAlertDialog, showMessage } from '@/core/errors/showErrors';
import { roundQuantity } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { openAllocation } from '../allocation/openAllocation';
import { type Offer, offerFor } from '../data/offers';
import { getProductInfoByCode, getWOItemSubstituteQty, lineTotal, toQuantity } from '../data/quantities';
import type { AllocationResult, AllotmentData, WorkOrder, WorkOrderItem } from '../data/records';
import { getUpdatedWorkOrderAdvanceTrackingObj, getUpdatedWorkOrderWithSubstituteObj } from '../data/reservations';
import { MaterialAllotmentListItem } from './MaterialAllotmentListItem';
import { MaterialAllotmentPresenter } from './MaterialAllotmentPresenter';
import { reservationRequest } from './reservationRequest';

/**
 * Only OK has a callback, so Cancel leaves things as they are.
 */
const confirm = (message: string, onOk: () => void) => showAlertDialog(strings('confirm'), message, strings('ok'), strings('cancel'), onOk);

/** Reviews and finishes an allotment by hand, and is the only place where one is saved. */
export function MaterialAllotmentsScreen({ route, navigation }: ScreenProps<'MaterialAllotmentsScreen'>) {
  const { onChange, onSave, onClose } = route.params;
  const closeOwn = useCloseScreen();
  // The route's data is only the starting point; later changes live in this state. Whatever isn't
  // `versions` is stock, and is passed around as one object.
  const [{ versions, ...stock }, setData] = useState(route.params.data);
  const workOrder = versions.changed;
  const [presenter, work] = usePresenter(MaterialAllotmentPresenter, {
    saved() {
      onSave();
      close();
    },
    // Replaces both versions, so that the next save compares with what the server holds now.
    showNewest: (newest) => show({ versions: newest }),
    tellOfRefused(codes) {
      // A material that isn't among the known products is named by its code.
      const materials = codes.map((code) => getProductInfoByCode(code, stock.productShortInfo)?.name ?? code).join(', ');
      showMessage(strings('allotment_changed_meanwhile', { materials }));
    },
    showStock: (newest) => show(newest),
  });

  // It asks whether or not anything was changed: what was scanned goes with it.
  useUnsaved(
    () => true,
    (leave) => confirm(strings('msg_discard_changes_alert'), leave),
  );

  function close() {
    onClose();
    closeOwn();
  }

  // Builds the whole state from the versions and stock of this render, so changes that belong
  // together must come in one call. `onChange` gets the same object that is shown.
  function show(changes: Partial<AllotmentData>) {
    const shown = { versions, ...stock, ...changes };
    setData(shown);
    onChange?.(shown);
  }

  // Leaves `opened` as it was: the presenter needs both versions to tell the user's allotments
  // from what was there before.
  const change = (changed: WorkOrder) => show({ versions: { ...versions, changed } });

  // With nothing new to reserve it closes without asking and without `onSave`, which is told only
  // of a finished save. The presenter computes the request again, since the work order may have
  // changed by then.
  function save() {
    const { remaining } = reservationRequest(workOrder, stock.productShortInfo);
    if (remaining > 0) confirm(strings('msg_assigned_stock'), () => presenter.reserve(versions, stock));
    else close();
  }

  function openSubstitutes({ material: item, productData }: Offer, position: number) {
    // Substitutes may cover what the material itself leaves open: 2 planned and 1 allotted give 1.
    // At 0 or less there is nothing to divide, and the screen isn't opened.
    const totalRequiredQuantity = roundQuantity(toQuantity(item.plannedQuantity) - lineTotal(item.warehouseInventoryData));
    if (totalRequiredQuantity <= 0) return alert(strings('msg_no_quantities_left'));
    const quantityDetails = { totalRequiredQuantity, totalAllocatedQuantity: toQuantity(getWOItemSubstituteQty(item)) };
    navigation.push('SubstituteMaterialScreen', {
      data: { workOrder, item, productData, quantityDetails, warehouseProducts: stock.warehouseProducts },
      // The result is applied to the work order as it was when the substitutes were opened. Code
      // and position together point out the line.
      onDone: ({ allSubstitutes }) => change(getUpdatedWorkOrderWithSubstituteObj(workOrder, item.productCode, allSubstitutes, position)),
    });
  }

  // Quantities set in the row and those from a pushed allocation screen come back through the same
  // `onAllocated`, so both change the work order in one way.
  function row(item: WorkOrderItem, position: number) {
    const offer = offerFor(workOrder, item, stock);
    const onAllocated = (result: AllocationResult) => change(getUpdatedWorkOrderAdvanceTrackingObj(workOrder, item.productCode, result, position));
    const onOpen = () => openAllocation(navigation, offer, onAllocated);
    return <MaterialAllotmentListItem offer={offer} actions={{ onAllocated, onOpen, onSubstitutes: () => openSubstitutes(offer, position) }} />;
  }

  return (
    <ScreenFrame title={strings('title_bom_material_details')} onBack={close} rightButtonTextName={strings('save')} onRightButtonClick={save} work={work}>
      {workOrder.workOrderItems?.length ? (
        <>
          <AppText kind="heading" role="heading" style={styles.heading}>
            {strings('allotment_details_for', { number: workOrder.documentSequenceCode })}
          </AppText>
          <AppDivider />
          <FlatList
            data={workOrder.workOrderItems}
            keyExtractor={(_, position) => String(position)}
            renderItem={({ item, index }) => row(item, index)}
            initialNumToRender={8}
            maxToRenderPerBatch={4}
            windowSize={5}
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
            contentContainerStyle={pageColumn}
          />
        </>
      ) : (
        <EmptyView message={strings('no_records_found')} />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  heading: { ...pageColumn, padding: dimension.horizontalDefault },
});
