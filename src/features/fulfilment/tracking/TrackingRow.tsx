/*
 * Renders the editable block of one tracked serial or batch. It keeps no state of its own: an edit
 * becomes a full copy of the row with one field replaced and goes out through `onChange`, so the
 * parent owns the rows and decides what becomes of a change. A change of warehouse first goes
 * through `movedTo`, which can empty the row, and choosing a number is left to the parent. Batches
 * get further fields, which depend on the kind of movement and on whether the batch is known.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { typedRow } from '@/component/form/typedRow';
import { WarehouseRow } from '@/component/form/WarehouseRow';
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { TrackingEntry } from '@/features/product/data/tracking';
import type { TrackingParams } from '../routes';
import { movedTo, unitsLeft } from './assignment';

interface TrackingRowProps {
  row: TrackingEntry;
  /**
   * Counts from 0: the title shows one more, while the row's testID takes it as it is.
   */
  index: number;
  isBatch: boolean;
  /** The dates and the size of a batch that the product has are the server's. */
  isKnown: boolean;
  /**
   * A transfer brings the field for a new batch name, an audit hides the size as long as it is 0,
   * and a purchase lets the row keep its number when its warehouse changes.
   */
  movement: Pick<TrackingParams, 'isStockTransfer' | 'isFromInventoryAudit' | 'isBuyModule'>;
  /**
   * Shown at the assigned quantity, a field that batches have and serials don't.
   */
  error?: string;
  warehouses: { code: string; name: string }[];
  warehouseName?: string;
  /**
   * Gets the whole row, not just the field that changed.
   */
  onChange(row: TrackingEntry): void;
  onRemove(): void;
  onNumber(): void;
}

/** One serial, or one batch with its dates and quantities. */
export function TrackingRow({ row, index, isBatch, isKnown, movement, error, warehouses, warehouseName, onChange, onRemove, onNumber }: TrackingRowProps) {
  const title = `${strings(isBatch ? 'batch_tracking' : 'serial_tracking')} ${index + 1}`;
  // The size can be text from the input, so it is made a number before it is compared with 0.
  const hasSize = toAmount(row.batchSize) !== 0;
  // A size of 10 with 6 taken leaves 4. For a known batch that differs from its size, so it gets a
  // line of its own; with nothing taken the line would repeat the size and is left out.
  const left = unitsLeft(row);
  // Starts from the row of this render: two calls before the next render would both copy the same
  // row, and the second would lose the first one's field.
  const change = (patch: Partial<TrackingEntry>) => onChange({ ...row, ...patch });
  // The title in the label tells the delete buttons of several rows apart for a screen reader.
  const remove = <IconButton name="delete-outline" label={`${strings('delete')}: ${title}`} testID="remove" onPress={onRemove} style={styles.remove} />;
  return (
    <View testID={`trackingRow_${index}`}>
      <FormBlock title={title} action={remove}>
        {warehouses.length > 1 && (
          <WarehouseRow
            warehouse={{ code: row.warehouseCode, name: warehouseName }}
            options={warehouses}
            onChosen={({ code }) => code.trim() !== row.warehouseCode && onChange(movedTo(row, code, movement.isBuyModule))}
            wholeTestID="warehouse"
          />
        )}
        <SelectTextView
          label={strings(isBatch ? 'batch_number' : 'serial_number')}
          value={row.serialBatchNumber}
          iconName="expand-more"
          onClick={onNumber}
          wholeTestID="number"
        />
        {isBatch && (
          <>
            {movement.isStockTransfer && hasSize && (
              <SelectTextInputView
                {...typedRow}
                label={strings('new_batch_name')}
                placeHolder={strings('type_here')}
                value={row.newBatchName}
                onChange={(newBatchName) => change({ newBatchName })}
                wholeTestID="newBatchName"
              />
            )}
            <BatchDate
              label={strings('manufactured_date')}
              testID="made"
              day={row.manufacturingDate}
              fixed={isKnown}
              onChosen={(manufacturingDate) => change({ manufacturingDate })}
            />
            <BatchDate label={strings('expiry_date')} testID="expires" day={row.expiryDate} fixed={isKnown} onChosen={(expiryDate) => change({ expiryDate })} />
            {(hasSize || !movement.isFromInventoryAudit) &&
              (isKnown ? (
                <SelectTextView {...readOnly} label={strings('qty_in_batch')} value={row.batchSize} wholeTestID="batchSize" />
              ) : (
                <SelectTextInputView
                  {...quantity}
                  label={strings('qty_in_batch')}
                  value={row.batchSize}
                  onChange={(batchSize) => change({ batchSize })}
                  wholeTestID="batchSize"
                />
              ))}
            {isKnown && left !== toAmount(row.batchSize) && <SelectTextView {...readOnly} label={strings('left_in_batch')} value={left} wholeTestID="left" />}
            <SelectTextInputView
              {...quantity}
              label={strings('qty_assigned')}
              value={row.qtyToFulfil}
              error={error}
              onChange={(qtyToFulfil) => change({ qtyToFulfil })}
              wholeTestID="quantity"
            />
          </>
        )}
      </FormBlock>
    </View>
  );
}

/**
 * The day is kept as text, while the picker works with a date: it is parsed on the way in and
 * written back as text on the way out.
 */
function BatchDate({
  label,
  testID,
  day,
  fixed,
  onChosen,
}: {
  label: string;
  testID: string;
  day?: string | null;
  fixed: boolean;
  onChosen(day: string): void;
}) {
  // A missing day and an empty one both end as undefined, so neither the parser nor the display
  // format is given an empty value.
  const date = day ? getDateFromDDMMYYString(day) : undefined;
  const shown = { label, value: date && getDisplayDate(date), wholeTestID: testID };
  if (fixed) return <SelectTextView {...readOnly} {...shown} />;
  return (
    <DateRow
      {...shown}
      date={date}
      minDate={getDefaultMinDate()}
      maxDate={getDefaultMaxDate()}
      onChosen={(chosen) => onChosen(getDateInDDMMYYYYFormat(chosen))}
    />
  );
}

const styles = StyleSheet.create({
  remove: { marginRight: -10 },
});

/**
 * Read while rendering, when the module has been evaluated, so it can stand below the components.
 * The spread comes first, so the keyboard and placeholder given here win.
 */
const quantity = { ...typedRow, keyboardType: 'decimal-pad', placeHolder: '0' } as const;
/**
 * Borrows the text style of the inputs, so fixed figures look like typed ones.
 */
const readOnly = { disabled: true, disableIcon: true, rightTextStyle: typedRow.inputFieldStyle };
