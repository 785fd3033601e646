import { StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SuggestionField } from '@/component/form/SuggestionField';
import { strings } from '@/core/localisation/strings';
import type { SplitRow, WarehouseOption } from './splitRows';

interface RowProps {
  row: SplitRow;
  warehouseName?: string;
  available: number;
  options: WarehouseOption[];
  onChoose(warehouseCode: string): void;
  onClear(): void;
  onQuantityChange(quantity: string): void;
  /** Only where the warehouse has rows, racks or bins. */
  onRRBSelection?(): void;
  onRemove?(): void;
  testID: string;
}

export function WarehouseArrangementRowView(props: RowProps) {
  const { row, warehouseName, available, options, onChoose, onClear, onQuantityChange, onRRBSelection, onRemove, testID } = props;
  const { row: aisle, rack, bin } = row.places;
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
        {onRRBSelection && (
          <SelectTextView
            label="Manage Row Rack Bin"
            value={[aisle, rack, bin].flatMap((place) => place?.name ?? []).join(', ')}
            onClick={onRRBSelection}
            wholeTestID="places"
          />
        )}
        {onRemove && <DialogButton text={strings('remove')} onPress={onRemove} style={styles.remove} testID="remove" />}
      </FormBlock>
    </View>
  );
}

const styles = StyleSheet.create({
  remove: { alignSelf: 'flex-end', minWidth: 0, marginBottom: -12, paddingHorizontal: 0 },
});
