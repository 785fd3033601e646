/*
 * Divides one line's quantity over several warehouses. The rows live in the form's state; edits
 * from the row views pass through `choose`, `type` and `clear`, which patch a single row with
 * `change`, while adding and removing replace the whole list. On saving, `faultOf` judges the rows
 * together, and `send` turns them into shares for the `onSave` of the route's params and then
 * closes the screen.
 */
import { StyleSheet } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { inBothUnits, sentQuantity, toHundredths } from '../data/goodsLine';
import { allocatedIn, freeQuantity, newRow, placesIn, restoredRows, type SplitRow, shareOf, warehouseOptions } from './splitRows';
import { WarehouseArrangementRowView } from './WarehouseArrangementRowView';

/**
 * Gives the text of the first fault, or false when there is none. Only an undefined quantity
 * counts as missing: an empty text passes and adds nothing to the total.
 */
function faultOf(rows: SplitRow[], required: number) {
  if (!rows.length) return strings('msg_select_one_warehouse');
  if (rows.some(({ warehouseCode }) => !warehouseCode)) return strings('msg_select_warehouse');
  if (rows.some(({ quantity }) => quantity === undefined)) return strings('warehouse_quantity_missing');
  // The limit holds for the sum: with 10 required, rows of 6 and 5 are refused at 11, while 6 and
  // 4 pass.
  return allocatedIn(rows) > required && `${strings('quantity_should_not_be_more_than_required')} (${withOwnPoint(toHundredths(required))})`;
}

/** Splits one line over warehouses, in the product's base unit. */
export function WarehouseArrangementScreen({ navigation, route }: ScreenProps<'WarehouseArrangementScreen'>) {
  const { data: line, warehousesData, isTypeFulfill, multipleWarehouses, onSave } = route.params;
  const close = useCloseScreen();
  const options = warehouseOptions(warehousesData, line.productCode, isTypeFulfill);
  const unit = line.documentUOMSchemaDefinition;
  // What shows as required may be entered, and so may what is.
  const required = Math.max(toHundredths(line.pendingQuantity), sentQuantity(line, line.pendingQuantity));
  // Without `multipleWarehouses`, shares already on the line are ignored and the form starts with
  // one new row.
  const saved = multipleWarehouses ? (line.warehouseInventoryData ?? []) : [];

  const form = useForm({
    // The new row gets key 0, and its warehouse is filled in already if there is just one option.
    start: () => ({ rows: saved.length ? restoredRows(saved) : [newRow([], options)] }),
    checks: { rows: (entered) => faultOf(entered, required) },
    faults: 'alert',
    alertTitle: strings('alert'),
    // `shareOf` turns each typed text into a number and spreads the chosen places into codes and
    // names.
    send(values) {
      onSave(values.rows.map(shareOf));
      close();
    },
  });
  const { rows } = form.values;
  // Finds the row by key in the latest values, not in the `rows` of this render. A callback that
  // comes late, such as the one from the place selector, thus keeps edits made since, and does
  // nothing if its row is gone.
  const change = ({ key }: SplitRow, patch: Partial<SplitRow>) =>
    form.change((latest) => ({ rows: latest.rows.map((row) => (row.key === key ? { ...row, ...patch } : row)) }));
  // Sets the quantity to undefined rather than to an empty text, so that saving is refused until
  // one is typed again.
  const clear = (row: SplitRow) => change(row, { warehouseCode: undefined, quantity: undefined, places: {} });

  // Keeps each warehouse to one row. If A is in the first row and the second row picks A too, the
  // second is cleared and the user is told. A free warehouse is taken over with the quantity kept.
  function choose(row: SplitRow, warehouseCode: string) {
    // Picking the same warehouse again must not reach the change below, which would drop the
    // places chosen in it.
    if (warehouseCode === row.warehouseCode) return;
    // Places belong to the former warehouse, so they go when the code changes.
    if (!rows.some((other) => other.warehouseCode === warehouseCode)) return change(row, { warehouseCode, places: {} });
    clear(row);
    alert(strings('alert'), strings('duplicate_warehouse'));
  }

  // Ignores text that can't be accepted. Emptying the field is allowed even without a warehouse;
  // anything else needs one and may not exceed the required quantity. This looks at one row alone:
  // with 10 required, "12" is ignored, but two rows of "6" are both taken, and `faultOf` then
  // refuses the sum of 12.
  function type(row: SplitRow, quantity: string) {
    if (!quantity || (row.warehouseCode && toAmount(quantity) <= required)) change(row, { quantity });
  }

  return (
    <ScreenFrame title={strings('title_warehouse_arrangement')} rightButtonTextName={strings('save')} onRightButtonClick={form.submit}>
      <FormScroll form={form}>
        <FormBlock>
          <SelectTextView label={strings('product_code')} value={line.productCode} disableIcon />
          <SelectTextView label={strings('product_name')} value={line.productName} disableIcon />
          <SelectTextView label={strings('required_qty')} value={inBothUnits(required, unit)} disableIcon testIdPrefix="required" />
          <SelectTextView label={strings('qty_allocated')} value={inBothUnits(allocatedIn(rows), unit)} disableIcon hideDivider testIdPrefix="allocated" />
        </FormBlock>
        {rows.map((row, position) => {
          // Undefined until a warehouse is chosen; the row then has no name and no places to pick.
          const warehouse = warehousesData.find(({ code }) => code === row.warehouseCode);
          const places = placesIn(warehouse);
          const choosePlaces = (offered: NonNullable<typeof places>) =>
            navigation.push('WarehouseRRBOptionSelectorComponent', {
              warehouse: offered,
              selectedRRBData: row.places,
              // Replaces row, rack and bin together, so a level left out of the new choice doesn't
              // linger from the old one.
              callbackRefresh: (chosenRow, rack, bin) => change(row, { places: { row: chosenRow, rack, bin } }),
            });
          // The React key is the row's own, so the fields stay with their row when one above it is
          // removed; only the `testID` follows the position.
          return (
            <WarehouseArrangementRowView
              key={row.key}
              row={row}
              warehouseName={warehouse?.name}
              available={freeQuantity(warehouse, line.productCode)}
              options={options}
              onChoose={(code) => choose(row, code)}
              onClear={() => clear(row)}
              onQuantityChange={(quantity) => type(row, quantity)}
              onRRBSelection={places && (() => choosePlaces(places))}
              onRemove={options.length > 1 ? () => form.change({ rows: rows.filter((other) => other !== row) }) : undefined}
              testID={`splitRow_${position}`}
            />
          );
        })}
        {rows.length < options.length && (
          <WideButton
            text={strings('warehouse')}
            icon="add"
            outlined
            onPress={() => form.change({ rows: [...rows, newRow(rows, options)] })}
            style={styles.add}
            testID="addWarehouse"
          />
        )}
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  add: { margin: dimension.horizontalDefault },
});
