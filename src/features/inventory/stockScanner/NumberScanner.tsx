/*
 * Runs the camera for the serials or batches of one stock line. The presenter first loads the
 * recorded numbers, and until they arrive the camera is paused and there is no Done button. Each
 * read goes through readNumber, whose outcome is a message, a longer list or the assignment
 * screen. The list kept here is what Done hands back or passes on for assignment, and both ways
 * end in handBack, which calls the form and closes the scanner.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { ScannedNumbers } from '@/component/scanning/ScannedNumbers';
import { useOneRead } from '@/component/scanning/useOneRead';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { openRoute, useCloseScreen } from '@/core/navigation/navigation';
import { useEdited } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import type { TrackingEntry } from '@/features/product/data/tracking';
import type { NumberScanParams } from '../routes';
import { isSerialTracking, movedBy } from '../stockLine/lineRules';
import { InventoryAuditScannerPresenter } from './InventoryAuditScannerPresenter';
import { kindOf, type Recorded, readNumber } from './readNumber';

/** In ms: time to take a serial number out of the camera's view. */
const rest = 1200;

/** Collects the serials or batches of one line. */
export function NumberScanner({ params }: { params: NumberScanParams }) {
  const { type, productData: line, selectedWarehouse, isStockTransfer } = params;
  const isSerial = isSerialTracking(line);
  const comesIn = type === 'STOCK_IN';
  const productCode = line.pid ?? '';
  const close = useCloseScreen();
  const reads = useOneRead();
  const isOnTop = useIsFocused();
  // Starts from what the line already holds, so scanning goes on where it was left.
  const [list, setList] = useState(isSerial ? line.serialNumbers : line.batchDetails);
  useEdited(list);
  const [raised, setRaised] = useState(false);
  // Undefined until both requests are answered; the code below takes that as "not ready".
  const [recorded, showRecorded] = useState<Recorded>();
  const onNothingRecorded = () => showMessage(strings('msg_serial_batch_missing', { product: line.name }), close);
  const [, work] = usePresenter(InventoryAuditScannerPresenter, { showRecorded, onNothingRecorded }, (opened) =>
    opened.search(productCode, selectedWarehouse.code),
  );

  // The form gets the scanned entries together with those held in the warehouse.
  const handBack = (scannedData: TrackingEntry[]) => {
    params.onBarcodeRead({ scannedData, actualData: recorded?.held ?? [] });
    close();
  };
  // Incoming stock has no quantity to reach, so quantityRequired stays undefined; outgoing stock
  // must match the line's availableQuantity.
  const assign = (entries: TrackingEntry[]) =>
    openRoute('FulfillAdvancedTrackingScreen', {
      fulfillment: {
        productCode,
        productName: line.name,
        advancedTracking: line.advancedTracking,
        availableQuantity: line.availableQuantity,
        quantityRequired: comesIn ? undefined : line.availableQuantity,
        fulfilledQuantity: isSerial ? line.availableQuantity : movedBy(line, kindOf(params)),
        unitPrice: line.unitPrice,
        advancedTrackingMetaData: entries,
      },
      isTypeFulfill: !comesIn,
      isBuyModule: comesIn,
      isFromInventoryAudit: true,
      isStockTransfer,
      isCount: isSerial && kindOf(params) === 'INVENTORY_AUDIT',
      selectedWarehouse,
      callBack: handBack,
      // Rows that come back replace the list, as a copy. An empty answer leaves the list as it
      // was.
      callBackScanner: (rows) => rows.length && setList([...rows]),
    });
  // Only outgoing serials can skip the assignment: with an availableQuantity of 3, three scanned
  // serials go straight back, while two open the assignment screen.
  const done = () => (!comesIn && isSerial && list.length >= line.availableQuantity ? handBack(list) : assign(list));

  const read = (text: string) => {
    // The order matters: admits() is asked last, so a read that is dropped for another reason
    // never reaches it. The camera view may still deliver a read after it was told to pause, hence
    // the same conditions here and below.
    if (!recorded || raised || !isOnTop || !reads.admits()) return;
    const outcome = readNumber(text, list, recorded, params);
    if ('refuse' in outcome) showMessage(strings(outcome.refuse), reads.resume);
    else if ('assign' in outcome) assign(outcome.assign);
    else {
      setList(outcome.take);
      // Resuming at once would read the same serial again while it is still in view.
      setTimeout(reads.resume, rest);
    }
  };
  // Goes by position, so exactly one row disappears. Batches have no such handler.
  const remove = (_: unknown, index: number) => setList(list.filter((__, other) => other !== index));

  return (
    <ScreenFrame title={strings('scan_barcode')} work={work} rightButtonTextName={recorded && strings('Done')} onRightButtonClick={recorded && done}>
      <BarcodeScannerView vibrate maskVisible paused={!recorded || raised || !isOnTop || reads.paused} onBarcodeRead={read} />
      <ScannedNumbers rows={list} onDelete={isSerial ? remove : undefined} raised={raised} onRaised={setRaised} />
    </ScreenFrame>
  );
}
