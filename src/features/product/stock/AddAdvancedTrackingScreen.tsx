/*
 * Lists what is recorded of a product's serial numbers or batches and lets new ones be added while
 * some of the stock is unassigned. On opening, the presenter reads the recorded rows and fills the
 * state through the view's methods; until then neither the list nor the save button is there.
 * Edits change the rows in state by their key, and nothing is sent before the check button hands
 * them to the presenter. The title bar's back and a completed save both end in `finish`.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { DatePicker } from '@/component/picker/DatePicker';
import { getPlusIcon } from '@/component/picture/getPlusIcon';
import { baseStyles, pageColumn } from '@/component/styles/baseStyles';
import { AppText, TextSpan } from '@/component/text/AppText';
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDefaultMaxDate, getDefaultMinDate } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useHeldSwipe } from '@/core/navigation/useOwnBack';
import { useEdited } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import type { Product } from '../data/Product';
import { leftInRows, type TrackingEntry } from '../data/tracking';
import type { Warehouse } from '../data/Warehouse';
import { AddAdvancedTrackingPresenter } from './AddAdvancedTrackingPresenter';
import { type DateField, TrackingRowView } from './TrackingRowView';
import { availableOf, newRow, type TrackingRow, unassignedOf, withChange } from './trackingRows';

/** Records the serial numbers or batches of a product's stock, below those that are recorded already. */
export function AddAdvancedTrackingScreen({ route }: ScreenProps<'AddAdvancedTrackingScreen'>) {
  const { advancedTracking: kind, isViewMode, callBack } = route.params;
  const close = useCloseScreen();
  // Held in state because a save may find a newer stored product. The figures on screen and the
  // next save must then count from that one, not from the route's.
  const [product, setProduct] = useState(route.params.product);
  // None until the recorded ones have come: all stock would pass for unassigned.
  const [rows, showRows] = useState<TrackingRow[]>();
  /** Where some of those in stock may be missing, nobody knows how much of it is unassigned. */
  const [knowsStock, setKnowsStock] = useState(true);
  // Stays 0 unless the presenter finds that the loaded rows aren't all that were recorded.
  // `newRow` gets it because the rows alone can't tell of the others.
  const [recordedCount, showCount] = useState(0);
  /** Only where the recorded ones lie in several. */
  const [warehouses, showWarehouses] = useState<Warehouse[]>([]);
  // The picker is open while this is set. The row is a copy from the moment of the tap, so
  // confirming uses just its key and patches the one field.
  const [dateContext, pickDate] = useState<{ row: TrackingRow; field: DateField }>();

  // The opener hears of the product before the screen closes. Going back hands over the product
  // held here and drops unsaved rows; a save hands over the stored one.
  const finish = useSingleTap((stored: Product) => {
    callBack(stored);
    close();
  });
  const [presenter, work] = usePresenter(
    AddAdvancedTrackingPresenter,
    {
      showRows(recorded, coverStock) {
        showRows(recorded);
        setKnowsStock(coverStock);
      },
      showCount,
      showWarehouses,
      finish,
      // Comes before anything is sent, so the rows stay as they were typed and can be completed.
      showUnassigned: () => alert(strings('msg_serial_batch_mismatch_qty')),
      // The new list holds the recorded rows followed by the user's own that aren't recorded yet,
      // so no typing is lost. A positive `left` is stock that still lacks an entry; a negative one
      // means too many entries, so -2 is told as a count of 2. Nothing was sent, and the user has
      // to save again.
      showChanged(newest, all, left) {
        setProduct(newest);
        showRows(all);
        alert(strings('changed_meanwhile'), left > 0 ? strings('msg_serial_batch_mismatch_qty') : strings('tracking_recorded_meanwhile', { count: -left }));
      },
    },
    (opened) => opened.searchByProductCode(product.productId),
  );
  useEdited(rows);
  // Whoever opened it goes on only when it hears of the end.
  useHeldSwipe(true);

  // Works on the newest rows and not on those of the last render, so two patches in quick
  // succession both count.
  const change = (key: number, patch: Partial<TrackingEntry>) => showRows((held = []) => withChange(product, held, key, patch));
  const remove = (key: number) => showRows((held) => held?.filter((row) => row.key !== key));
  // Looks at the stock again inside the update, because a second quick tap may come before the
  // button disappears. If the first tap's row took the last of the stock, the second gets the same
  // array back and adds nothing.
  const add = () => showRows((held = []) => (unassignedOf(product, held) > 0 ? [...held, newRow(product, kind, held, recordedCount)] : held));

  // Any kind other than `BATCH` is shown as serial numbers.
  const isBatch = kind === 'BATCH';
  const title = strings(isBatch ? 'batch_tracking' : 'serial_tracking');
  // Falls below 0 when the rows are for more than the stock; the screen then shows 0. Before the
  // rows have come it counts the whole stock, which is harmless as the body isn't drawn yet.
  const unassigned = unassignedOf(product, rows ?? []);
  // Governs both the save button and the link for adding, so a view without editing offers
  // neither. Rows that may not cover the stock rule it out too, since the unassigned quantity
  // would be wrong.
  const canEdit = knowsStock && !isViewMode;
  const canAdd = unassigned > 0 && canEdit;
  const available = availableOf(product);
  // Chooses the label by comparing amounts: 10 available of an opening 10 reads as the opening
  // quantity, 7 of 10 as the stock available.
  const isOpening = available === toAmount(product.inventory?.openingQuantity);

  return (
    <ScreenFrame
      title={title}
      onBack={() => finish(product)}
      work={work}
      rightButtonIconName={rows && canEdit ? 'check' : undefined}
      onRightButtonClick={() => rows && presenter.save(product, kind, rows)}
    >
      {rows && (
        <>
          <View style={pageColumn}>
            <View style={styles.summary}>
              <AppText kind="label" testID="trackingAvailable">{`${strings(isOpening ? 'opening_quantity' : 'stock_available')}: ${available}`}</AppText>
              {knowsStock && (
                <View style={styles.figures}>
                  <AppText kind="label" testID="trackingUnassigned" style={styles.figure}>
                    {`${strings('unassigned_quantity')}: `}
                    <TextSpan tone={unassigned > 0 ? 'error' : undefined}>{Math.max(unassigned, 0)}</TextSpan>
                  </AppText>
                  {isBatch && (
                    <AppText
                      kind="detail"
                      tone="secondary"
                      testID="trackingTotal"
                      style={styles.figure}
                    >{`${strings('total_qty_in_batch')}: ${leftInRows(rows)}`}</AppText>
                  )}
                </View>
              )}
            </View>
            <Band />
          </View>
          <FlatList
            data={rows}
            keyExtractor={({ key }) => String(key)}
            renderItem={({ item, index }) => (
              <TrackingRowView
                row={item}
                index={index}
                title={title}
                isBatch={isBatch}
                warehouse={warehouses.find(({ code }) => code === item.warehouseCode)?.name}
                onChange={change}
                onPickDate={(row, field) => pickDate({ row, field })}
                onRemove={remove}
              />
            )}
            ItemSeparatorComponent={Band}
            ListEmptyComponent={canAdd ? null : <EmptyView message={strings('no_tracking_available')} />}
            ListFooterComponent={
              canAdd ? (
                <>
                  {rows.length > 0 && <Band />}
                  <Touchable onPress={add} style={styles.add} testID="addTrackingAction">
                    {getPlusIcon()}
                    <AppText kind="label" tone="link">
                      {strings(isBatch ? 'add_batch_number' : 'add_serial_number')}
                    </AppText>
                  </Touchable>
                </>
              ) : null
            }
            contentContainerStyle={styles.rows}
            keyboardShouldPersistTaps="handled"
            // Android takes the keyboard away from a field whose row it clips.
            removeClippedSubviews={false}
          />
        </>
      )}
      {dateContext && (
        <DatePicker
          date={dateContext.row[dateContext.field] ? getDateFromDDMMYYString(dateContext.row[dateContext.field]) : undefined}
          minDate={getDefaultMinDate()}
          maxDate={getDefaultMaxDate()}
          onConfirm={(date) => {
            // Rows keep dates as text, which the picker and the row's view parse back. The field's
            // name is the key of the patch, so one picker serves both dates.
            change(dateContext.row.key, { [dateContext.field]: getDateInDDMMYYYYFormat(date) });
            pickDate(undefined);
          }}
          onCancel={() => pickDate(undefined)}
        />
      )}
    </ScreenFrame>
  );
}

/**
 * Defined outside the screen so that the list gets the same component type on each render and
 * needn't mount its separators anew.
 */
const Band = () => <View style={baseStyles.sectionDivider} />;

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', gap: dimension.horizontalSmall, padding: dimension.horizontalDefault },
  figures: { flex: 1, alignItems: 'flex-end', gap: dimension.verticalExtraSmall },
  figure: { textAlign: 'right' },
  rows: { ...pageColumn, flexGrow: 1 },
  add: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, padding: dimension.horizontalDefault },
});
