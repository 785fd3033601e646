/*
 * Builds the handlers that a row of the goods form calls to patch, track, assemble or split its
 * line. The handlers are made once, so stock and warehouse are read through form.latest() when a
 * tap comes, not when the handlers are built. The screens they open take the line as a route param
 * and give their result to a callback, which ends in change and so in the form.
 */
import type { Form } from '@/component/form/useForm';
import type { ScreenProps } from '@/core/navigation/routes';
import { calculateAssignedQty } from '@/features/product/data/tracking';
import { type GoodsEntry, type Movement, usualWarehouse } from '../data/goodsEntry';
import { assignedEntries, availableOf, type GoodsLine, mergeScanned, splitOver } from '../data/goodsLine';
import type { FulfillmentAndReceiveGoodsEntryFormPresenter } from './FulfillmentAndReceiveGoodsEntryFormPresenter';

export type LineActions = ReturnType<typeof lineActions>;

/** What a row can do with its line. They stay the same for the life of the form, so that only a changed row is drawn again. */
export function lineActions(
  form: Pick<Form<GoodsEntry>, 'change' | 'latest'>,
  movement: Movement,
  navigation: ScreenProps<'FRGEntryForm'>['navigation'],
  presenter: FulfillmentAndReceiveGoodsEntryFormPresenter,
) {
  const { isFulfillment: isTypeFulfill } = movement;
  const isBuyModule = !isTypeFulfill;
  const warehouse = () => usualWarehouse(form.latest().warehouses);

  // Matches by documentItemCode, so two lines with the same product stay apart. The patch goes
  // over the line as the form holds it now; an unknown code changes nothing.
  function change({ documentItemCode }: GoodsLine, patch: Partial<GoodsLine>) {
    form.change(({ lines }) => ({ lines: lines.map((line) => (line.documentItemCode === documentItemCode ? { ...line, ...patch } : line)) }));
  }

  function assign(line: GoodsLine) {
    const warehousesData = form.latest().warehouses;
    navigation.push('FulfillAdvancedTrackingScreen', {
      fulfillment: { ...line, availableProductQuantity: availableOf(line.productCode, warehousesData) },
      isTypeFulfill,
      isBuyModule,
      selectedWarehouse: warehouse(),
      warehousesData,
      callBack: (entries, isQuickCommit) =>
        change(line, { isQuickCommit, advancedTrackingMetaData: assignedEntries(line, movement, entries, warehouse()?.code) }),
    });
  }

  function scan(line: GoodsLine) {
    navigation.push('ReceiveGoodsBarcodeScannerScreen', {
      data: line,
      selectedWarehouse: warehouse(),
      warehousesData: form.latest().warehouses,
      isBuyModule,
      onBarcodeRead(scanned) {
        const advancedTrackingMetaData = mergeScanned(line, scanned);
        change(line, { advancedTrackingMetaData });
        // The line in hand is still the one from before the scan, so the merged entries are put
        // into a copy. Passing the line itself would open the next screen without what was just
        // scanned.
        assign({ ...line, advancedTrackingMetaData });
      },
    });
  }

  return {
    change,
    // A line with an assigned quantity of 3 goes straight to its tracking; one with 0 starts at
    // the scanner.
    onNavigateAdvancedTracking: (line: GoodsLine) =>
      presenter.renewStock(() => (calculateAssignedQty(line.advancedTrackingMetaData) ? assign(line) : scan(line))),
    onAssembleClicked: (line: GoodsLine) => presenter.getAssembleBomCount(line, warehouse()?.code ?? ''),
    onSplitClicked: (line: GoodsLine) =>
      presenter.renewStock(() =>
        navigation.push('WarehouseArrangementScreen', {
          data: line,
          warehousesData: form.latest().warehouses,
          isTypeFulfill,
          multipleWarehouses: !!line.warehouseInventoryData,
          onSave: (shares) => change(line, splitOver(line, movement, shares)),
        }),
      ),
  };
}
