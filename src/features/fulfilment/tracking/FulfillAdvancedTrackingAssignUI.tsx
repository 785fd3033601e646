/*
 * Lists the rows assigned to one movement line and collects the edits to them. Serials that are
 * bought in get compact rows under a typing field, while the others get editable rows with an add
 * button below. A tap on a number opens a picker through offerNumbers, and takeNumber turns the
 * answer into a replacement row; move does the same for a warehouse. The state here holds which
 * row is being edited, by its place, and the rows themselves come in as props.
 */
import { type ReactNode, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { isEmptyWithTrim } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { AdvancedTrackingType, TrackingEntry } from '@/features/product/data/tracking';
import { alert } from '@/platform/alert';
import type { TrackingParams } from '../routes';
import { AddAndScan } from './AddAndScan';
import { findKnown, movedTo, type NumberOption, numberOptions, rowOfOption } from './assignment';
import { type NewSerial, NewSerialEntry } from './NewSerialEntry';
import { SerialBatchSelectComponent } from './SerialBatchSelectComponent';
import { TrackingRow } from './TrackingRow';

interface AssignProps {
  movement: TrackingParams;
  trackingType: AdvancedTrackingType;
  itemList: TrackingEntry[];
  /** Why the quantity that was typed last wasn't taken. */
  refused?: { index: number; text: string };
  /** The entries that the product has. */
  itemListFromApi: TrackingEntry[];
  /**
   * The screen clears this on a quick commit and once nothing is left to assign, which hides the
   * add button in the footer.
   */
  isValidToShowAdd: boolean;
  /** Scrolls with the rows, above them. */
  summary: ReactNode;
  onAdvTrackingItemValueChanged(index: number, row: TrackingEntry): void;
  /** Removes the row at this place; -1 adds one. */
  onAdvTrackingItemAddedRemoved(index: number): void;
  onAssignSerialTrackRecord(record: NewSerial): void;
  onScannerClick(warehouseCode?: string): void;
}

/** The assigned rows. It decides nothing: every change goes to the screen, which sends back the rows that hold. */
export function FulfillAdvancedTrackingAssignUI(props: AssignProps) {
  const { movement, trackingType, itemList: rows, itemListFromApi: known, isValidToShowAdd, summary, refused } = props;
  const { onAdvTrackingItemValueChanged, onAdvTrackingItemAddedRemoved, onAssignSerialTrackRecord, onScannerClick } = props;
  const { fulfillment, isBuyModule, isTypeFulfill, isFromInventoryAudit } = movement;
  // Set while the number picker is open. The options are kept from the moment of the tap, so the
  // picker gets the same objects through later renders and can compare them by identity.
  const [picking, setPicking] = useState<{ index: number; options: NumberOption[] }>();

  const [moving, setMoving] = useState<number>();

  const isBatch = trackingType === 'BATCH';
  // Serials that are bought in are typed in the header and can afterwards be moved or removed but
  // not edited, so they get SerialRow instead of TrackingRow.
  const takesNewSerials = trackingType === 'SERIAL' && !!isBuyModule;
  const warehouses = movement.warehousesData ?? [];
  // A fulfilment is offered just the warehouses where the product has entries: with W1, W2 and W3
  // on the movement and entries in W1 and W3, W2 is left out. Until the search has answered, known
  // is empty and so is this list.
  const offered = isTypeFulfill ? warehouses.filter(({ code }) => known.some(({ warehouseCode }) => warehouseCode === code)) : warehouses;
  // Looks through all the warehouses and not the offered ones, so a row in a warehouse that isn't
  // offered still shows its name.
  const warehouseName = (row: TrackingEntry) => warehouses.find(({ code }) => code === row.warehouseCode)?.name;

  const offerNumbers = (row: TrackingEntry, index: number) => {
    // With two or more warehouses on offer the row needs one before a number can be picked; with
    // one or none this check is skipped.
    if (offered.length > 1 && isEmptyWithTrim(row.warehouseCode)) return alert(strings('alert'), strings('msg_select_warehouse'));
    const options = numberOptions(row, known, isTypeFulfill, trackingType);
    if (options.length) setPicking({ index, options });
    else alert(strings('alert'), strings('no_numbers_to_pick'));
  };

  // Closes the picker first, so the early return leaves it closed too. The handler still reads the
  // picking of the render it was made in, which is why the index is there after the reset.
  const takeNumber = (options: NumberOption[]) => {
    setPicking(undefined);
    const option = options.find(({ isSelected }) => isSelected);
    if (!picking || !option) return;
    const row = rows[picking.index];
    // The same number in another warehouse counts as a change, so both parts are compared. An
    // unchanged choice ends here, and the screen neither checks it again nor marks its rows as
    // changed.
    const isUnchanged = option.serialBatchNumber === row?.serialBatchNumber && option.warehouseCode === row.warehouseCode;
    if (!isUnchanged) onAdvTrackingItemValueChanged(picking.index, rowOfOption(option, known, trackingType, isBuyModule ? row : undefined));
  };

  const move = (warehouseCode: string) => {
    // The place is compared with undefined and not tested for truth, since 0 is the first row. If
    // the row has gone in the meantime there is nothing to move, and the sheet closes all the
    // same.
    const row = moving === undefined ? undefined : rows[moving];
    if (moving !== undefined && row) onAdvTrackingItemValueChanged(moving, movedTo(row, warehouseCode, isBuyModule));
    setMoving(undefined);
  };

  const draw = (row: TrackingEntry, index: number) =>
    takesNewSerials ? (
      <SerialRow
        number={row.serialBatchNumber}
        warehouse={warehouseName(row)}
        index={index}
        onMove={warehouses.length > 1 ? () => setMoving(index) : undefined}
        onRemove={onAdvTrackingItemAddedRemoved}
      />
    ) : (
      <TrackingRow
        row={row}
        index={index}
        isBatch={isBatch}
        isKnown={!!findKnown(known, row)}
        movement={movement}
        error={refused?.index === index ? refused.text : undefined}
        warehouses={offered}
        warehouseName={warehouseName(row)}
        onChange={(changed) => onAdvTrackingItemValueChanged(index, changed)}
        onRemove={() => onAdvTrackingItemAddedRemoved(index)}
        onNumber={() => offerNumbers(row, index)}
      />
    );

  // The rows are keyed by place, as their handlers are, because a fresh row has no number yet to
  // tell it apart. The footer calls onScannerClick without an argument, so the scanner falls back
  // to the movement's selected warehouse, while the header passes the one chosen there.
  return (
    <>
      <FlatList
        data={rows}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item, index }) => draw(item, index)}
        windowSize={5}
        removeClippedSubviews={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
        ListHeaderComponent={
          <View>
            {summary}
            {takesNewSerials && !fulfillment.isQuickCommit && (
              <NewSerialEntry
                line={fulfillment}
                rows={rows}
                known={known}
                warehouses={warehouses}
                onAssign={onAssignSerialTrackRecord}
                onScan={onScannerClick}
              />
            )}
          </View>
        }
        ListFooterComponent={
          isValidToShowAdd && !takesNewSerials ? (
            <AddAndScan
              text={strings(isBatch ? 'add_batch_number' : 'add_serial_number')}
              testID="addTrackingRow"
              onAdd={() => onAdvTrackingItemAddedRemoved(-1)}
              onScan={isBuyModule || (isBatch && isFromInventoryAudit) ? () => onScannerClick() : undefined}
            />
          ) : null
        }
      />
      <BottomActionView
        visibility={moving !== undefined}
        title={strings('select_warehouse')}
        dataSource={warehouses.map(({ code, name }) => ({ name, code, isSelected: moving !== undefined && rows[moving]?.warehouseCode === code }))}
        onItemClicked={({ code }) => move(code)}
        onPickerClosed={() => setMoving(undefined)}
      />
      {picking && (
        <SerialBatchSelectComponent
          title={strings(isBatch ? 'batch_number' : 'serial_number')}
          documentItemList={picking.options}
          onPickerCancelled={() => setPicking(undefined)}
          onPickerDone={takeNumber}
        />
      )}
    </>
  );
}

interface SerialRowProps {
  number: string;
  warehouse?: string;
  index: number;
  /** Only where there is another warehouse. */
  onMove?(): void;
  onRemove(index: number): void;
}

/**
 * Without onMove the number is plain text: the touch area is disabled and loses its button role
 * and its arrow.
 */
function SerialRow({ number, warehouse, index, onMove, onRemove }: SerialRowProps) {
  return (
    <ListRow testID={`trackingRow_${index}`} style={styles.serial}>
      <Touchable role={onMove ? 'button' : 'none'} disabled={!onMove} onPress={onMove} style={styles.number} testID="move">
        <AppText testID="number">{warehouse ? `${number}  (${warehouse})  ` : number}</AppText>
        {onMove && <Icon name="expand-more" color={ApplicationTheme.grey} />}
      </Touchable>
      <IconButton name="delete-outline" label={`${strings('delete')}: ${number}`} testID="remove" onPress={() => onRemove(index)} />
    </ListRow>
  );
}

const styles = StyleSheet.create({
  page: { ...pageColumn, paddingBottom: dimension.verticalExtraLarge },
  serial: { minHeight: 48, paddingVertical: 0, paddingRight: dimension.horizontalSmall },
  number: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
