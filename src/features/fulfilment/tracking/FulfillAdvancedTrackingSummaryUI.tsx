/*
 * Shows the facts above the rows in two blocks: the product with its stock and its number of
 * entries, and the quantities of the movement. The screen works out the figures and passes them
 * in, and this code picks the labels and decides which quantities apply. Those of the movement are
 * written by inBothUnits, with the unit of the line.
 */
import { StyleSheet } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextView } from '@/component/form/SelectTextView';
import { quantityText } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { LineUnit } from '@/features/documents/data/DocumentLine';
import type { AdvancedTrackingType } from '@/features/product/data/tracking';
import { inBothUnits } from '../data/goodsLine';

interface SummaryProps {
  isTypeFulfill?: boolean;
  trackingType: AdvancedTrackingType;
  /** The rows are what was found: nothing moves. */
  isCount?: boolean;
  productName?: string;
  /** How many entries the product has. */
  batchAssigned?: number;
  stockAvailable?: number;
  /** Without one, as many serials move as are named. */
  requiredQty?: number;
  toCommitQty: number;
  toAssignQty: number;
  /** Of the document's line, where it isn't the base unit. */
  unit?: LineUnit | null;
}

export function FulfillAdvancedTrackingSummaryUI(props: SummaryProps) {
  const { isTypeFulfill, isCount, trackingType, productName, batchAssigned, stockAvailable, requiredQty, toCommitQty, toAssignQty, unit } = props;
  const isBatch = trackingType === 'BATCH';
  // Serials without a required quantity have no target to fall short of. The moved quantity is
  // then what has been named, toCommitQty less toAssignQty, so 5 and 2 give 3, and the row for
  // what is left to assign is hidden.
  const isFree = requiredQty === undefined && !isBatch;
  // For a count, isCount overrides both of these labels.
  const [title, moved] = isTypeFulfill ? (['fulfillment_details', 'to_commit'] as const) : (['goods_receipt_details_title', 'receive_qty'] as const);
  return (
    <>
      <FormBlock title={strings('inventory_details')}>
        <SelectTextView {...fact} label={strings('product_name')} value={productName} />
        <SelectTextView {...fact} label={strings('tracking_method')} value={strings(isBatch ? 'batch_number' : 'serial_number')} />
        <SelectTextView {...fact} label={strings('stock_available')} value={quantityText(stockAvailable)} />
        <SelectTextView {...fact} label={strings(isBatch ? 'batch_assigned' : 'serial_assigned')} value={batchAssigned} testIdPrefix="entries" />
      </FormBlock>
      <FormBlock title={strings(isCount ? 'count_details' : title)}>
        {requiredQty !== undefined && <SelectTextView {...fact} label={strings('required_')} value={inBothUnits(requiredQty, unit)} />}
        <SelectTextView
          {...fact}
          label={strings(isCount ? 'count_found' : moved)}
          value={inBothUnits(isFree ? toCommitQty - toAssignQty : toCommitQty, unit)}
        />
        {!isFree && (
          <SelectTextView
            {...fact}
            label={strings('to_assign')}
            value={inBothUnits(toAssignQty, unit)}
            rightTextStyle={toAssignQty > 0 && styles.open}
            testIdPrefix="toAssign"
          />
        )}
      </FormBlock>
    </>
  );
}

/**
 * The constant fact reads styles.fact while the module loads, so it has to come after this. The
 * component can stand above both, since it reads them on render.
 */
const styles = StyleSheet.create({
  fact: { minHeight: 0, paddingTop: dimension.verticalSmall, paddingBottom: 0 },
  open: { color: colors.chipRedText },
});

/** Close together, so that the rows below start on the first screenful. */
const fact = { disableIcon: true, hideDivider: true, style: styles.fact };
