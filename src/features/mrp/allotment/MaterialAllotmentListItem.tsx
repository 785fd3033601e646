/*
 * Shows how much of a material is allotted against its plan, turning green when the two are equal
 * after the plan is rounded. The button for substitutes appears only if the product lists any, and
 * is green once the work order line holds some.
 */
import { roundQuantity } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { Offer } from '../data/offers';
import { getWOItemQuantityDetails, getWOItemWithSubstituteQuantityDetails } from '../data/quantities';
import { MaterialRow, type RowActions, RowButton } from './MaterialRow';

/** Without `actions`, as over the camera, the row only tells. */
export function MaterialAllotmentListItem({ offer, actions }: { offer: Offer; actions?: RowActions & { onSubstitutes(): void } }) {
  const { material, productData } = offer;
  const { totalAllocatedQuantity: allotted, totalRequiredQuantity: planned } = getWOItemQuantityDetails(material);
  // One limit serves both typing and the plus button. It comes from the details that count
  // substitutes, not from the `planned` figure shown in the row.
  const fits = (quantity: number) => quantity <= getWOItemWithSubstituteQuantityDetails(material).totalRequiredQuantity;
  const count = material.productSubstitutesDetails?.length ?? 0;
  return (
    <MaterialRow
      offer={offer}
      allotted={allotted}
      required={planned}
      green={allotted === roundQuantity(planned)}
      control={actions && { ...actions, mayType: fits, mayRaiseTo: fits }}
      testID={`material_${material.productCode}`}
    >
      {!!productData?.bomProductSubstitutesDetails?.length && (
        <RowButton text={strings('substitute_count', { count })} green={count > 0} onPress={actions?.onSubstitutes} />
      )}
    </MaterialRow>
  );
}
