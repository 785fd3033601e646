/*
 * Runs the allocation of one material from its first rows to the result. One `Allocation` object
 * holds the rows and the rules; the screen follows its state, draws a row view for each row and
 * sums them up for the header. Done asks the object for a fault first, and only without one passes
 * the result to `onDone` and closes.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { quantityText } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { colors } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { Allocation, type AllocationSource, totalOf } from './Allocation';
import { AllocationRowView } from './AllocationRowView';
import type { AllocationKind } from './designs';

/** Spreads one material over batches, serial numbers or warehouses. Only "Done" hands anything back. */
export function AllocationScreen({ kind, params }: { kind: AllocationKind; params: AllocationSource }) {
  const close = useCloseScreen();
  // The initialiser runs once, so the edited rows survive re-rendering; an object built in the
  // body would start over each time.
  const [allocation] = useState(() => new Allocation(kind, params));
  const { rows } = useStore(allocation.state);
  useEdited(rows);
  const [addedRows, setAddedRows] = useState(0);
  const { design, required } = allocation;
  const allocated = totalOf(rows);

  function done() {
    const fault = allocation.fault();
    if (fault) return alert(fault);
    params.onDone?.(allocation.result());
    close();
  }

  // The counter goes up with each press and never down, also when rows are removed, so FormScroll
  // gets a new value for each added row.
  function add() {
    allocation.add();
    setAddedRows(addedRows + 1);
  }

  // Done is missing only while there are rows that don't add up to more than 0. With the last row
  // removed it is back, so an emptied allocation can be handed over too.
  return (
    <ScreenFrame title={strings(design.title)} rightButtonTextName={allocated > 0 || !rows.length ? strings('Done') : undefined} onRightButtonClick={done}>
      <FormScroll addedRows={addedRows}>
        <FormBlock>
          <SelectTextView label={strings('material_code')} value={params.workOrderItem.productCode} disableIcon />
          <SelectTextView label={strings('material_name')} value={params.productData?.name} disableIcon />
          <SelectTextView label={strings('required_qty')} value={quantityText(required)} disableIcon testIdPrefix="required" />
          <SelectTextView label={strings('qty_allocated')} value={quantityText(allocated)} disableIcon testIdPrefix="allocated" />
        </FormBlock>
        {rows.map((row, position) => (
          <AllocationRowView key={row.id} allocation={allocation} row={row} position={position} />
        ))}
        {allocation.canAddTo(rows) && (
          <FormBlock last>
            <SelectTextView label={strings(design.add)} iconName="add-circle" iconColor={colors.purple} onClick={add} hideDivider wholeTestID="allocationAdd" />
          </FormBlock>
        )}
      </FormScroll>
    </ScreenFrame>
  );
}
