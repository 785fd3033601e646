/*
 * Holds the rows that assign serials or batches to one line, checks the edits and hands the result
 * to params.callBack. Opening it starts two loads: the product, for its stock figure, and the
 * numbers it has, which fill known and refresh the rows. Changed values come up from the assign
 * view, pass refusalOf and are written through changeRows. Done runs faultOf over the rows,
 * registers new numbers with the product where that applies, and then calls back and closes.
 */
import { useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import type { Product } from '@/features/product/data/Product';
import { buildSerialBatchItem, buildSerialDataItem, calculateToAssignQty, prepareCreatingData, type TrackingEntry } from '@/features/product/data/tracking';
import { alert } from '@/platform/alert';
import {
  boundForOffered,
  earlierRows,
  entriesInReach,
  faultOf,
  findKnown,
  quantityToCommit,
  refusalOf,
  trackingTypeOf,
  withKnownFigures,
  withNumbers,
  withScanned,
} from './assignment';
import { FulfillAdvancedTrackingAssignUI } from './FulfillAdvancedTrackingAssignUI';
import { FulfillAdvancedTrackingPresenter } from './FulfillAdvancedTrackingPresenter';
import { FulfillAdvancedTrackingSummaryUI } from './FulfillAdvancedTrackingSummaryUI';
import type { NewSerial } from './NewSerialEntry';
import { SearchFailure } from './SearchFailure';

/**
 * One shared array, so that the fallback for missing entries keeps the same identity on each
 * render.
 */
const none: TrackingEntry[] = [];

/** Says which serials, or which batches and how much of each, make up one line of a stock movement. */
export function FulfillAdvancedTrackingScreen({ route: { params }, navigation }: ScreenProps<'FulfillAdvancedTrackingScreen'>) {
  const { fulfillment, isBuyModule, isTypeFulfill, isFromInventoryAudit, selectedWarehouse } = params;
  const trackingType = trackingTypeOf(fulfillment);
  const close = useCloseScreen();
  // known stays undefined until the search has answered, which differs from an empty answer: while
  // it is undefined, done registers no new numbers, but an empty list can make every number a new
  // one.
  const [{ rows, known, knowsAll, changed, refused }, update] = useScreenState(() => ({
    rows: boundForOffered(earlierRows(fulfillment), params),
    known: undefined as TrackingEntry[] | undefined,
    knowsAll: false,
    changed: false,
    refused: undefined as { index: number; text: string } | undefined,
  }));
  const [product, showProduct] = useState<Product | null>();
  // The way for the user's edits into the rows. It works on the latest state, marks the screen as
  // changed and drops an earlier refusal.
  const changeRows = (change: (latest: TrackingEntry[]) => TrackingEntry[]) =>
    update((latest) => ({ rows: change(latest.rows), changed: true, refused: undefined }));
  useUnsaved(() => changed);

  // Goes past changeRows, because fresh figures from the search are no edit and mustn't make the
  // screen count as unsaved.
  const showEntries = (entries: TrackingEntry[], knowsAll: boolean) => {
    const inReach = entriesInReach(entries, params);
    update((latest) => ({ known: inReach, knowsAll, rows: withKnownFigures(latest.rows, inReach, isBuyModule) }));
  };
  const [presenter, work] = usePresenter(FulfillAdvancedTrackingPresenter, { showEntries, showProduct }, (opened) => {
    opened.getProductDetail(fulfillment.productCode);
    opened.search(fulfillment.productCode);
  });

  const onAdvTrackingItemValueChanged = (index: number, row: TrackingEntry) => {
    // An empty update gives back the latest state, so two edits in quick succession build on each
    // other and not on the rows of the last render.
    const latest = update({}).rows;
    const candidate = latest.map((other, place) => (place === index ? row : other));
    // Undefined as long as the product isn't loaded, and refusalOf gets it as such.
    const stock = product ? toAmount(product.inventory?.availableQuantity) : undefined;
    const text = refusalOf(candidate, row, known ?? none, stock, params);
    const before = latest[index];
    // The same number and the same warehouse mean that another value of the row was typed. That
    // refusal is shown at the row, while one that follows a new number or warehouse comes as an
    // alert. Either way the rows keep their old values.
    const isTyped = row.serialBatchNumber === before?.serialBatchNumber && row.warehouseCode === before.warehouseCode;
    if (!text) changeRows(() => candidate);
    else if (isTyped) update({ refused: { index, text } });
    else alert(strings('alert'), text);
  };

  const onAdvTrackingItemAddedRemoved = (index: number) =>
    changeRows((latest) => (index < 0 ? [...latest, buildSerialBatchItem(trackingType, '', '')] : latest.filter((_, place) => place !== index)));

  // Where the entry offered no choice of warehouse, the serial goes to the movement's selected
  // one. A line without a price counts as 0.
  const onAssignSerialTrackRecord = ({ serialNumber, warehouseCode }: NewSerial) =>
    changeRows((latest) => [...latest, buildSerialDataItem(serialNumber, warehouseCode || selectedWarehouse?.code, fulfillment.unitPrice ?? 0)]);

  const onScannerClick = (warehouseCode?: string) => {
    // For an inventory audit the scanner isn't opened from here: the caller gets the rows so far,
    // and this screen closes.
    if (isFromInventoryAudit) {
      params.callBackScanner?.(rows.map(withNumbers));
      close();
      return;
    }
    navigation.navigate('ReceiveGoodsBarcodeScannerScreen', {
      data: { ...fulfillment, advancedTrackingMetaData: rows },
      isBuyModule,
      selectedWarehouse: params.warehousesData?.find(({ code }) => code === warehouseCode) ?? selectedWarehouse,
      warehousesData: params.warehousesData,
      onBarcodeRead: (scanned) => scanned && changeRows((latest) => withScanned(latest, scanned, trackingType)),
    });
  };

  const done = () => {
    // A second tap while new numbers are being sent would send them again.
    if (work.sending) return;
    // Of a refused "70" the field holds the "7", which nobody meant.
    if (refused) return alert(strings('alert'), refused.text);
    const fault = faultOf(rows, params);
    if (fault) return alert(strings('alert'), strings(fault));
    // Rows that never got a number are left out of the result.
    const result = rows.filter(({ serialBatchNumber }) => serialBatchNumber).map(withNumbers);
    const handBack = () => {
      params.callBack(result, false);
      close();
    };
    // Of those that the search hasn't found, every number would pass for new.
    const registers = known && knowsAll && !isFromInventoryAudit && !(isBuyModule && trackingType === 'SERIAL');
    // With A1 and B2 in the result and A1 among the known, B2 alone is registered.
    const newRows = registers ? result.filter((row) => !findKnown(known, row)) : none;
    if (newRows.length) presenter.addToProduct(fulfillment.productCode, prepareCreatingData(trackingType, newRows), handBack);
    else handBack();
  };

  const toCommit = quantityToCommit(fulfillment);
  const toAssign = calculateToAssignQty(toCommit, rows);
  // Of the serials in stock, a movement of its own takes as many as are named.
  const requiredOfStock = trackingType === 'BATCH' ? toCommit : undefined;
  // An audit of serials has no required quantity, which makes the summary show how many are named
  // instead.
  const required = isFromInventoryAudit ? requiredOfStock : fulfillment.quantityRequired;
  return (
    <ScreenFrame
      title={strings('advanced_tracking_label')}
      rightButtonTextName={strings('Done')}
      onRightButtonClick={done}
      work={{ ...work, retry: undefined }}
    >
      <SearchFailure retry={work.retry} />
      <FulfillAdvancedTrackingAssignUI
        movement={params}
        trackingType={trackingType}
        itemList={rows}
        refused={refused}
        itemListFromApi={known ?? none}
        isValidToShowAdd={!fulfillment.isQuickCommit && toAssign > 0}
        onAdvTrackingItemValueChanged={onAdvTrackingItemValueChanged}
        onAdvTrackingItemAddedRemoved={onAdvTrackingItemAddedRemoved}
        onAssignSerialTrackRecord={onAssignSerialTrackRecord}
        onScannerClick={onScannerClick}
        summary={
          <FulfillAdvancedTrackingSummaryUI
            isTypeFulfill={isTypeFulfill}
            trackingType={trackingType}
            isCount={params.isCount}
            productName={fulfillment.productName}
            batchAssigned={known?.length}
            stockAvailable={fulfillment.availableQuantity || (fulfillment.availableProductQuantity ?? fulfillment.availableQuantity)}
            requiredQty={required}
            toCommitQty={toCommit}
            toAssignQty={toAssign}
            unit={fulfillment.documentUOMSchemaDefinition}
          />
        }
      />
    </ScreenFrame>
  );
}
