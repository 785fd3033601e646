/*
 * Lets the user spread a required quantity over the substitutes of one material. The presenter's
 * products become `rows`, and each change replaces `rows`; the total and a provisional work order
 * are derived from them on every render, and the offers are built from that work order. Nothing
 * leaves the screen until `save` passes its checks and calls `onDone`; going back only closes.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText } from '@/component/text/AppText';
import { roundQuantity } from '@/core/format/quantity';
import { quantityText } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { openAllocation } from '../allocation/openAllocation';
import { offerFor } from '../data/offers';
import { lineTotal, sumOf } from '../data/quantities';
import type { AllocationResult, ProductShortInfo, SubstituteMaterial, TrackingRecord } from '../data/records';
import { getUpdatedSubstituteAdvanceTrackingObj, getUpdatedWorkOrderWithSubstituteObj } from '../data/reservations';
import { MaterialRow } from './MaterialRow';
import { SubstituteMaterialPresenter } from './SubstituteMaterialPresenter';
import { substituteRows } from './substituteRows';

const ownOf = (row: SubstituteMaterial) => lineTotal(row.warehouseInventoryData);
/**
 * With 2 and 2 reserved, a row holding 3 is below its reservation, as 3 < 4; a row holding 4 is
 * not.
 */
const isBelowReserved = (row: SubstituteMaterial) => ownOf(row) < sumOf(row.reservedQuantitiesData, ({ reservedQuantity }) => reservedQuantity);

/** Covers what is left of a material's plan with the substitutes that its bill of materials allows. */
export function SubstituteMaterialScreen({ route, navigation }: ScreenProps<'SubstituteMaterialScreen'>) {
  const { data, onDone, onClose } = route.params;
  const { item, productData, warehouseProducts, quantityDetails } = data;
  const required = quantityDetails.totalRequiredQuantity;
  const closeOwn = useCloseScreen();
  // Undefined until the products arrive, which `save` keeps apart from an empty list.
  const [rows, setRows] = useState<SubstituteMaterial[]>();
  useEdited(rows);
  const [productShortInfo, setProducts] = useState<ProductShortInfo[]>([]);
  const [advanceTrackingData, showTracking] = useState<TrackingRecord[]>([]);
  const [, work] = usePresenter(
    SubstituteMaterialPresenter,
    {
      showProducts(products) {
        setProducts(products);
        // Builds the rows anew from the item, so running it again would drop the user's changes.
        // That is why the frame gets no `retry` once there are rows.
        setRows(substituteRows(item, products, warehouseProducts, required));
      },
      showTracking,
    },
    (presenter) => presenter.getProductsShortInfo(productData, required),
  );
  // Until the rows arrive, the total that came with the route is shown.
  const allocated = rows ? sumOf(rows, ownOf) : quantityDetails.totalAllocatedQuantity;
  // `indexOf` compares by identity, so `item` has to be the very object in the work order's list;
  // an equal copy would give -1.
  const workOrder = getUpdatedWorkOrderWithSubstituteObj(data.workOrder, item.productCode, rows ?? [], data.workOrder.workOrderItems?.indexOf(item));

  function close() {
    onClose?.();
    closeOwn();
  }

  // Either alert ends the save and leaves the screen open. Rows with nothing allotted are left out
  // of the result.
  function save() {
    // The single rows can each fit while their sum doesn't: 6 and 5 make 11, too much for a
    // required 10. Exactly 10 passes.
    if (allocated > required) return alert(strings('msg_assigned_qty_exceeds'));
    // The counter lets a number below the reservation be typed, so it is caught here.
    if (rows?.some(isBelowReserved)) return alert(strings('msg_prev_qty_error'));
    // Rows that never arrived must not pass for "no substitutes".
    if (rows) onDone({ allSubstitutes: rows.filter((row) => ownOf(row) > 0), productShortInfo });
    close();
  }

  function row(substitute: SubstituteMaterial) {
    const { productCode } = substitute;
    const offer = offerFor(workOrder, substitute, { warehouseProducts, productShortInfo, advanceTrackingData });
    // Starts from the rows at the time of the answer, since the allocation screen may call this
    // long after the render that created it.
    const onAllocated = (result: AllocationResult) => setRows((shown = []) => getUpdatedSubstituteAdvanceTrackingObj(shown, productCode, result));
    // What this row may take once the others have theirs: with 10 required, 8 allotted in all and
    // 3 of them here, 10 - 8 + 3 = 5.
    const leftByOthers = { totalRequiredQuantity: roundQuantity(required - allocated + ownOf(substitute)), totalAllocatedQuantity: allocated };
    return (
      <MaterialRow
        key={productCode}
        offer={offer}
        allotted={ownOf(substitute)}
        required={required}
        green={ownOf(substitute) > 0}
        control={{
          onAllocated,
          onOpen: () => openAllocation(navigation, offer, onAllocated, { quantityDetails: leftByOthers }),
          // Looks at this row alone, so a user can type the new split in any order; `save` checks
          // the sum.
          mayType: (quantity) => quantity <= required,
          // Looks at the total before the step and not at the new quantity: at 10 of 10 plus is
          // refused in every row, at 9 it is let through.
          mayRaiseTo: () => allocated < required,
        }}
        testID={`substitute_${productCode}`}
      />
    );
  }

  // The list and the empty notice both wait for the end of loading, so that "no records" isn't
  // shown while the products are still on their way.
  return (
    <ScreenFrame
      title={productData?.name}
      onBack={close}
      rightButtonTextName={strings('save')}
      onRightButtonClick={save}
      work={rows ? { ...work, retry: undefined } : work}
    >
      <FormScroll>
        <FormBlock>
          <SelectTextView label={strings('product_code')} value={item.productCode} disableIcon />
          <SelectTextView label={strings('product_name')} value={productData?.name} disableIcon />
          <SelectTextView label={strings('required_qty')} value={quantityText(required)} disableIcon testIdPrefix="required" />
          <SelectTextView label={strings('assigned_qty')} value={quantityText(allocated)} disableIcon testIdPrefix="allocated" />
        </FormBlock>
        {!work.loading &&
          (rows?.length ? (
            <>
              <AppText kind="heading" role="heading" style={styles.heading}>
                {strings('available_substitutes')}
              </AppText>
              {rows.map(row)}
            </>
          ) : (
            <EmptyView message={strings('no_records_found')} />
          ))}
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalLarge },
});
