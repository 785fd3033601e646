/*
 * Draws the editable block for one row of an allocation: its warehouse, its batch or serial number
 * if the kind has one, batch dates, free stock and the quantity used. The row view keeps no copy
 * of the data; presses and typing go to the `Allocation` object, and the changed row comes back in
 * as a prop. ChoiceLine keeps only whether its sheet is open and which options it offers. A choice
 * that the allocation turns down returns a text, which is shown while the sheet stays open.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { showMessage } from '@/core/errors/showErrors';
import { getDisplayDate } from '@/core/format/dates';
import { quantityText } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import type { Allocation, AllocationRow } from './Allocation';

/** The server writes the day first, which not every organisation does. */
const shownDate = (date?: string | null) => (date ? getDisplayDate(date) || date : '-');

/** One batch, serial number or warehouse of a material. */
export function AllocationRowView({ allocation, row, position }: { allocation: Allocation; row: AllocationRow; position: number }) {
  const { kind, design, warehouses } = allocation;
  const title = strings(design.row, { count: position + 1 });
  // Undefined means that there is no stock figure for the row as it stands. The quantity then
  // shows '-' and can't be typed, whereas 0 is a real figure and leaves the field editable.
  const available = allocation.availableFor(row);
  // Without `canDelete` this is no element, so the title gets no button. The same flag locks both
  // choices below, which leaves at most the quantity of such a row to change.
  const remove = row.canDelete && (
    <IconButton
      name="cancel"
      size={20}
      color={colors.red}
      label={strings('allocation_remove', { row: title })}
      onPress={() => allocation.remove(row)}
      style={{ marginRight: -10 }}
    />
  );
  return (
    <View testID={`allocation_${position}`}>
      <FormBlock title={title} action={remove}>
        <ChoiceLine
          testIdPrefix="warehouse"
          label={strings('warehouse')}
          title={strings('select_warehouse')}
          value={row.warehouseName}
          locked={!row.canDelete}
          noArrow={warehouses.length === 1}
          options={() => warehouses}
          choose={(warehouse) => allocation.chooseWarehouse(row, warehouse)}
        />
        {design.number && (
          <ChoiceLine
            testIdPrefix="number"
            label={strings(design.number.label)}
            title={strings(design.number.sheet)}
            value={row.serialBatchNumber}
            locked={!row.canDelete}
            options={() => allocation.numbersFor(row)}
            choose={(entry) => allocation.chooseNumber(row, entry)}
          />
        )}
        {kind === 'batch' && (
          <>
            <SelectTextView label={strings('manufactured_date')} value={shownDate(row.manufacturingDate)} disableIcon />
            <SelectTextView label={strings('expiry_date')} value={shownDate(row.expiryDate)} disableIcon />
          </>
        )}
        {kind !== 'serial' && (
          <>
            <SelectTextView
              label={strings('available_qty')}
              value={available === undefined ? '-' : quantityText(available)}
              disableIcon
              testIdPrefix="available"
            />
            <SelectTextInputView
              label={strings('qty_used')}
              value={row.qtyToFulfil}
              onChange={(text) => allocation.type(row, text)}
              editable={available !== undefined}
              keyboardType="decimal-pad"
              isSingleLine
              testID="Quantity"
            />
          </>
        )}
      </FormBlock>
    </View>
  );
}

interface ChoiceLineProps<Option> {
  testIdPrefix: string;
  label: string;
  title: string;
  value?: string;
  locked: boolean;
  noArrow?: boolean;
  /** Asked only for an open sheet: a product can have thousands of serial numbers. */
  options(): Option[];
  /** Answers why not, and the sheet then stays open for another choice. */
  choose(option: Option): string | undefined;
}

/**
 * Joins a line that shows the chosen name with the sheet it is chosen from. `noArrow` only hides
 * the arrow, while `locked` also takes away the press. The current choice is marked by comparing
 * names, so options need distinct names for a single mark.
 */
function ChoiceLine<Option extends { name: string }>({ title, locked, noArrow, options, choose, ...line }: ChoiceLineProps<Option>) {
  const [isOpen, setOpen] = useState(false);
  const [offered, offer] = useState<Option[]>([]);
  // Reads the options afresh at each opening, so that choices made since the last one can count.
  // The list is then kept until the next opening.
  const open = () => {
    offer(options());
    setOpen(true);
  };
  return (
    <>
      <SelectTextView {...line} iconName="expand-more" disableIcon={locked || noArrow} onClick={locked ? undefined : open} />
      <BottomActionView
        visibility={isOpen}
        title={title}
        dataSource={[
          ...offered.map((option) => ({ name: option.name, isSelected: option.name === line.value, option })),
          { name: strings('cancel'), isCancel: true, option: undefined },
        ]}
        onItemClicked={({ option }) => {
          // Cancel carries no option, so nothing is chosen, `refusal` is undefined and the sheet
          // closes.
          const refusal = option && choose(option);
          if (refusal) showMessage(refusal);
          else setOpen(false);
        }}
        onPickerClosed={() => setOpen(false)}
      />
    </>
  );
}
