/*
 * Feeds camera reads into the tracking of one line. It searches the product's numbers first and
 * keeps the camera paused until they are there, since each read is checked against them. Serials
 * pile up in scanned and go back together on Done, whereas the first batch that is accepted goes
 * back at once. Results leave through handBack, which calls onBarcodeRead and then closes the
 * screen.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WarehouseRow } from '@/component/form/WarehouseRow';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { ScannedNumbers } from '@/component/scanning/ScannedNumbers';
import { useOneRead } from '@/component/scanning/useOneRead';
import { AppText } from '@/component/text/AppText';
import { showAlertDialog, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import type { TrackingEntry } from '@/features/product/data/tracking';
import { trackingTypeOf } from './assignment';
import { FulfillAdvancedTrackingPresenter } from './FulfillAdvancedTrackingPresenter';
import { SearchFailure } from './SearchFailure';
import { readBatch, readSerial } from './scanRules';

const styles = StyleSheet.create({
  progress: { flexDirection: 'row', gap: dimension.horizontalDefault, padding: dimension.horizontalDefault },
  product: { flex: 1 },
  warehouse: { paddingHorizontal: dimension.horizontalDefault },
});

/** Time to move the camera on, before the same label would be read again. */
const pauseAfterSerial = 1200;

/** Reads the serials of one line, or its batch. */
export function ReceiveGoodsBarcodeScannerScreen({ route: { params } }: ScreenProps<'ReceiveGoodsBarcodeScannerScreen'>) {
  const { data } = params;
  const isSerial = trackingTypeOf(data) === 'SERIAL';
  const [warehouse, chooseWarehouse] = useState(params.selectedWarehouse);
  // Empty except for serials that are bought in, so the warehouse row stays hidden for batches and
  // for other movements.
  const warehouses = (isSerial && params.isBuyModule && params.warehousesData) || [];
  const close = useCloseScreen();
  const [known, showEntries] = useState<TrackingEntry[]>();
  const [raised, setRaised] = useState(false);
  // Starts with the rows assigned so far, so they count in the progress and readSerial gets them
  // too. Two earlier rows of 5 required show as "2 / 5", and as "2" where the line has no required
  // quantity.
  const [scanned, setScanned] = useState(data.advancedTrackingMetaData ?? []);
  useEdited(scanned);
  const { paused, admits, resume } = useOneRead();
  const [, work] = usePresenter(FulfillAdvancedTrackingPresenter, { showEntries }, (opened) => opened.search(data.productCode));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Leaving during the pause would otherwise let the timer call resume after the screen has gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  // Without entries the tracking screen leaves its rows as they are.
  const handBack = (entries?: TrackingEntry[]) => {
    params.onBarcodeRead?.(entries);
    close();
  };

  const read = (text: string) => {
    // admits is asked last, so a read that is dropped because the list is raised or the numbers
    // are missing doesn't reach it.
    if (raised || !known || !admits()) return;
    // The rules give back either an entry or the key of a message, which the type check below
    // tells apart. For serials, the warehouse chosen here has to come after the spread, or the one
    // from params would win.
    const entry = isSerial ? readSerial(text, scanned, known, { ...params, selectedWarehouse: warehouse }) : readBatch(text, known, params);
    if (typeof entry === 'string') {
      // A refused serial shows a message, with resume to read on. A refused batch gives a choice
      // between reading on and going back without an entry.
      if (isSerial) showMessage(strings(entry), resume);
      else showAlertDialog(strings('alert'), strings(entry), strings('yes'), strings('no'), resume, () => handBack());
    } else if (isSerial) {
      setScanned([...scanned, entry]);
      timer.current = setTimeout(resume, pauseAfterSerial);
    } else handBack([entry]);
  };

  return (
    <ScreenFrame
      title={strings('scan_barcode')}
      rightButtonTextName={strings(isSerial ? 'Done' : 'skip')}
      onRightButtonClick={() => handBack(scanned)}
      loading={work.loading}
    >
      <SearchFailure retry={work.retry} />
      {isSerial && (
        <View style={styles.progress}>
          <AppText kind="label" style={styles.product} testID="scannedProduct">
            {data.productName}
          </AppText>
          <AppText kind="label" testID="scannedOfAll">
            {[scanned.length, data.quantityRequired].filter((count) => count !== undefined).join(' / ')}
          </AppText>
        </View>
      )}
      {warehouses.length > 1 && (
        <View style={styles.warehouse}>
          <WarehouseRow warehouse={warehouse} options={warehouses} onChosen={chooseWarehouse} hideDivider wholeTestID="scannedWarehouse" />
        </View>
      )}
      <BarcodeScannerView vibrate maskVisible paused={paused || raised || !known} onBarcodeRead={read} />
      {isSerial && (
        <ScannedNumbers
          rows={scanned}
          raised={raised}
          onRaised={setRaised}
          onDelete={(_, index) => setScanned(scanned.filter((__, place) => place !== index))}
        />
      )}
    </ScreenFrame>
  );
}
