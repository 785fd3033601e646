/*
 * Draws one row of a split: the warehouse field, the quantity on offer there and the quantity
 * used, with places and a remove button where their callbacks are given. It holds no state: each
 * edit leaves through a callback and returns as new props.
 */
import { View } from 'react-native';
import { RemoveButton } from '@/component/button/RemoveButton';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SuggestionField } from '@/component/form/SuggestionField';
import { strings } from '@/core/localisation/strings';
import { placeNames } from '@/features/product/data/rowRackBin';
import type { SplitRow, WarehouseOption } from './splitRows';

interface RowProps {
  row: SplitRow;
  /**
   * Looked up by the parent from the row's code; undefined while no warehouse is chosen.
   */
  warehouseName?: string;
  available: number;
  options: WarehouseOption[];
  /**
   * Gets the option's `id`, which `warehouseOptions` fills with the warehouse's code.
   */
  onChoose(warehouseCode: string): void;
  onClear(): void;
  /**
   * Gets the text as typed. The parent may ignore it, and the field's value then stays at
   * `row.quantity`.
   */
  onQuantityChange(quantity: string): void;
  /** Only where the warehouse has rows, racks or bins. */
  onRRBSelection?(): void;
  /**
   * Left out when the row can't be removed, which hides the button.
   */
  onRemove?(): void;
  testID: string;
}

export function WarehouseArrangementRowView(props: RowProps) {
  const { row, warehouseName, available, options, onChoose, onClear, onQuantityChange, onRRBSelection, onRemove, testID } = props;

  return (
    <View testID={testID}>
      <FormBlock>
        <SuggestionField
          entries={options}
          value={warehouseName}
          onSelect={({ id }) => onChoose(id)}
          onClear={onClear}
          placeholder={strings('select_warehouse')}
          noHitsText={strings('msg_warehouse_not_found')}
          testID="warehouse"
        />
        <SelectTextView label={strings('available_qty')} value={available} disableIcon testIdPrefix="available" />
        <SelectTextInputView
          label={strings('used_qty')}
          value={row.quantity}
          onChange={onQuantityChange}
          placeHolder={strings('enter_qty')}
          keyboardType="decimal-pad"
          isSingleLine
          wholeTestID="quantity"
        />
        {onRRBSelection && <SelectTextView label={strings('places_manage')} value={placeNames(row.places)} onClick={onRRBSelection} wholeTestID="places" />}
        {onRemove && <RemoveButton onPress={onRemove} testID="remove" />}
      </FormBlock>
    </View>
  );
}
