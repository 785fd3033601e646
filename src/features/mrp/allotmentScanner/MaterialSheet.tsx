/*
 * Lists a work order's items in a CameraSheet, under a chip with the allotted and required totals.
 * Both are worked out from the props at each render, with offerFor telling per row what the stock
 * can give. Whether the sheet is raised comes from the parent, and onRaised is passed on
 * unchanged.
 */
import { CameraSheet, type Raising } from '@/component/scanning/CameraSheet';
import { Chip } from '@/component/text/Chip';
import { quantityText } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { MaterialAllotmentListItem } from '../allotment/MaterialAllotmentListItem';
import { offerFor } from '../data/offers';
import { getWOQuantityDetails } from '../data/quantities';
import type { StockData, WorkOrder } from '../data/records';

interface MaterialSheetProps extends Raising {
  workOrder: WorkOrder;
  stock: StockData;
}

/** The materials and how far they are allotted, over the camera. */
export function MaterialSheet({ workOrder, stock, raised, onRaised }: MaterialSheetProps) {
  const rows = workOrder.workOrderItems ?? [];
  // Substitutes count as allotted: 3 taken and 5 from substitutes, against a plan of 10, give 8
  // and a red chip. Only equality is green, so too much is red as well.
  const { totalAllocatedQuantity: allotted, totalRequiredQuantity: required } = getWOQuantityDetails(workOrder);
  const total = (
    <Chip colour={allotted === required ? 'green' : 'red'} text={`${quantityText(allotted)} / ${quantityText(required)}`} testID="materialSheetTotal" />
  );
  return (
    <CameraSheet
      title={`${strings('product')} (${rows.length})`}
      summary={total}
      raised={raised}
      onRaised={onRaised}
      testID="materialSheet"
      toggleTestID="materialSheetToggle"
      list={{ rows, keyOf: (_, position) => position, row: (item) => <MaterialAllotmentListItem offer={offerFor(workOrder, item, stock)} /> }}
    />
  );
}
