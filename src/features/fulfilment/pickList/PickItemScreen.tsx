/*
 * Keeps the counts of one visit and hands them to the caller on leaving. By hand there is one
 * given item; by scanning, each read pauses the camera, finds the product in the list with its
 * latest counts and shows it until the next scan is asked for. Handlers run from timers, dialogs
 * and the camera, so they read the current state through update({}) instead of trusting what their
 * render saw. The ways of finishing meet in handBack, which acts once.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useHeldSwipe } from '@/core/navigation/useOwnBack';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { useScreenState } from '@/core/screen/useScreenState';
import type { PPSDocumentItem } from '../data/PickPackShip';
import { PickItemBottomView, PickItemTopView } from './PickItemPanels';
import { areAllItemsPicked, getScannedItemData } from './pickRules';

/** The last unit is seen to be counted before the list is announced as complete. */
const completionDelay = 250;

/** Counts what is picked: of one product by hand, or of all by their barcodes. It saves nothing. */
export function PickItemScreen({ route: { params } }: ScreenProps<'PickItemScreen'>) {
  // Counting by hand comes with itemData, scanning with listData.
  const { isManual, itemData, listData } = params;
  const close = useCloseScreen();
  // A given item counts as touched from the start, so finishing by hand returns its total even if
  // nothing was entered.
  const [{ item, scanNextBarcode }, update] = useScreenState(() => ({
    /** The one in the panels. */
    item: itemData,
    /** The items that were touched in this visit, as they stand now. */
    touched: itemData ? [itemData] : [],
    scanNextBarcode: !isManual,
    hasLeft: false,
  }));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this, a check still waiting could announce completion after the screen has gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  // Lays the touched items over the list in its own order. Each lookup must start from here, or a
  // second scan of a product would count from its old quantity.
  const latestItems = () => {
    const { touched } = update({});
    return (listData ?? []).map((listed) => touched.find(({ productCode }) => productCode === listed.productCode) ?? listed);
  };

  // Replaces the earlier entry of the product, so touched holds one item per product code.
  const onItemChange = (changed: PPSDocumentItem) =>
    update(({ touched }) => ({ item: changed, touched: [...touched.filter(({ productCode }) => productCode !== changed.productCode), changed] }));

  const handBack = () => {
    const { touched, hasLeft } = update({});
    // Back, the buttons and the completion message can each lead here. The flag is set before
    // returnData and close, so a second call changes nothing.
    if (hasLeft) return;
    clearTimeout(timer.current);
    update({ hasLeft: true, scanNextBarcode: false });
    // Only code and total go back, which leaves the caller's other fields as they are. With
    // nothing touched, the caller is not bothered.
    if (touched.length) params.returnData(touched.map(({ productCode, pickedQuantity }) => ({ productCode, pickedQuantity })));
    close();
  };
  useHeldSwipe(!isManual);
  // Compares objects, not numbers: each entry makes a new item, so typing the old quantity again
  // still counts as a change. Scanning needs no question, as its back action hands the counts
  // over.
  useUnsaved(() => isManual && item !== itemData);

  // Cancels the waiting check first, so a quick press on the button does not lead to two
  // announcements. The result tells the caller whether to leave the camera paused.
  const checkIfAllItemsArePicked = () => {
    clearTimeout(timer.current);
    const isComplete = areAllItemsPicked(latestItems());
    if (isComplete) showMessage(strings('msg_success_picked'), handBack);
    return isComplete;
  };

  // Clearing the item removes the panels, so even the same product gets a fresh entry field after
  // the next read.
  const scanOn = () => update({ item: undefined, scanNextBarcode: true });

  const read = (code: string) => {
    // Two reads can arrive before the camera has heard of the pause.
    if (!update({}).scanNextBarcode) return;
    // Pauses before the lookup, so a repeated read of the same label is not counted as another
    // unit.
    update({ scanNextBarcode: false });
    const match = getScannedItemData(code, latestItems());
    if (!match) return showMessage(strings('err_barcode_item_not_found'), scanOn);
    onItemChange(match);
    timer.current = setTimeout(checkIfAllItemsArePicked, completionDelay);
  };

  // On a complete list the message takes over and the camera stays paused.
  const onAnotherScan = () => {
    if (!checkIfAllItemsArePicked()) scanOn();
  };

  return (
    <ScreenFrame
      title={strings(isManual ? 'manual_input' : 'scan_code')}
      {...(!isManual && { onBack: handBack, rightButtonTextName: strings('Done'), onRightButtonClick: handBack })}
    >
      <View style={styles.page}>
        {!isManual && <BarcodeScannerView maskVisible paused={!scanNextBarcode} onBarcodeRead={read} style={StyleSheet.absoluteFill} />}
        {item && (
          <>
            <PickItemTopView data={item} />
            <PickItemBottomView
              key={item.productCode}
              data={item}
              isManual={isManual}
              onItemChange={onItemChange}
              onAction={isManual ? handBack : onAnotherScan}
            />
          </>
        )}
      </View>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
});
