/*
 * Takes one serial at a time for goods that come in and passes it on when it is new and there is
 * room for it. The draft lives here; accepted serials live with the owner and come back in as
 * rows, which the next check for repeats runs against. The scan button leaves the draft alone and
 * passes on its warehouse.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextInputView } from '@/component/form/TextInputView';
import { WarehouseRow } from '@/component/form/WarehouseRow';
import { strings, type TextKey } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { TrackingEntry } from '@/features/product/data/tracking';
import { alert } from '@/platform/alert';
import type { LineToTrack } from '../routes';
import { AddAndScan } from './AddAndScan';
import { hasNumber, isFull } from './assignment';

export interface NewSerial {
  serialNumber: string;
  warehouseCode?: string;
  warehouseName?: string;
}

interface NewSerialEntryProps {
  line: LineToTrack;
  rows: TrackingEntry[];
  known: TrackingEntry[];
  warehouses: { code: string; name: string }[];
  onAssign(serial: NewSerial): void;
  /** Serials that are scanned go to the chosen warehouse too. */
  onScan(warehouseCode?: string): void;
}

const blank: NewSerial = { serialNumber: '' };
const refuse = (key: Extract<TextKey, 'msg_warn_fulfill_qty' | 'msg_select_warehouse' | 'msg_new_serial_number' | 'msg_serial_number_exists'>) =>
  alert(strings('alert'), strings(key));

/** Where the serials of goods that come in are typed. */
export function NewSerialEntry({ line, rows, known, warehouses, onAssign, onScan }: NewSerialEntryProps) {
  const [serial, setSerial] = useState(blank);
  // With a single warehouse nothing is asked, and the serial goes out without a code for the owner
  // to fill in.
  const hasChoice = warehouses.length > 1;

  const assign = () => {
    // Trimmed before the checks, so " A1 " is compared and passed on as A1, and spaces alone count
    // as no number.
    const serialNumber = serial.serialNumber.trim();
    if (isFull(rows.length, line)) return refuse('msg_warn_fulfill_qty');
    if (hasChoice && !serial.warehouseCode) return refuse('msg_select_warehouse');
    if (!serialNumber) return refuse('msg_new_serial_number');
    // Compared with the product's entries as well as with the rows of this movement. On a match
    // just the number is cleared, so the chosen warehouse stays for the next try.
    if ([...known, ...rows].some((entry) => hasNumber(entry, serialNumber))) {
      setSerial({ ...serial, serialNumber: '' });
      return refuse('msg_serial_number_exists');
    }
    onAssign({ ...serial, serialNumber });
    // Clears the warehouse along with the number, so where there is a choice it is made again for
    // each serial.
    setSerial(blank);
  };

  return (
    <>
      <View style={styles.fields}>
        {hasChoice && (
          <WarehouseRow
            warehouse={{ code: serial.warehouseCode, name: serial.warehouseName }}
            options={warehouses}
            onChosen={({ code, name }) => setSerial({ ...serial, warehouseCode: code, warehouseName: name })}
            wholeTestID="newSerialWarehouse"
          />
        )}
        <TextInputView
          isSingleLine
          value={serial.serialNumber}
          onChange={(serialNumber) => setSerial({ ...serial, serialNumber })}
          placeholder={strings('new_serial_placeholder')}
          autoCapitalize="words"
          autoCorrect={false}
          submitBehavior="submit"
          onSubmitEditing={assign}
          wholeTestID="newSerial"
        />
      </View>
      <AddAndScan text={strings('assign_serial')} testID="assignSerial" onAdd={assign} onScan={() => onScan(serial.warehouseCode)} />
    </>
  );
}

const styles = StyleSheet.create({
  fields: { paddingHorizontal: dimension.horizontalDefault },
});
