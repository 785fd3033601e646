/*
 * Shows the form for one movement of goods: a date, the address for a fulfilment, and a row for
 * each product line. The values, the saving and the row actions come from `useGoodsForm`, and this
 * component only lays them out. A date change goes back through `form.change`, while the rows get
 * the hook's `actions`. The route's `isTypeFulfill` switches the title, the quantity heading and
 * the address block between fulfilling and receiving.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import { isShort } from '../data/goodsEntry';
import { FulfillmentAndReceiveGoodsRowView, quantityColumn } from './FulfillmentAndReceiveGoodsRowView';
import { getAssembleBomModal } from './getAssembleBomModal';
import { useGoodsForm } from './useGoodsForm';

/** Records one fulfilment of a sale, or one goods receipt of a purchase. */
export function FulfillmentAndReceiveGoodsEntryForm(props: ScreenProps<'FRGEntryForm'>) {
  const { isTypeFulfill, shippingAddresses } = props.route.params;
  // `close` and `save` are handed to the frame, so the back button runs the hook's own closing and
  // not a plain step back. `assembleDialog` is falsy while there is nothing to assemble.
  const { form, movement, work, actions, assembleDialog, close, save } = useGoodsForm(props);
  const { date, lines, warehouses } = form.values;

  // Given to the list as its header, so it scrolls away with the lines. An address that is missing
  // or only blanks is shown as a dash, and the note on the vendor's delivery can appear only for a
  // fulfilment.
  const head = (
    <>
      <FormBlock>
        <DateRow
          label={strings(movement.dateLabel)}
          value={getDisplayDate(date)}
          iconName="calendar-today"
          date={new Date()}
          minDate={getDefaultMinDate()}
          maxDate={getDefaultMaxDate()}
          onChosen={(chosen) => form.change({ date: chosen })}
          hideDivider={!isTypeFulfill}
          wholeTestID="date"
        />
        {isTypeFulfill && (
          <View style={styles.shipTo}>
            <AppText kind="detail" tone="secondary">
              {strings('ship_to')}
            </AppText>
            <AppText kind="detail" testID="shipTo">
              {shippingAddresses?.trim() || '–'}
            </AppText>
            {movement.isDropShip && <AppText kind="detail">{strings('vendor_delivers')}</AppText>}
          </View>
        )}
      </FormBlock>
      <ListRow>
        <AppText kind="heading" role="heading" style={styles.products}>
          {strings('products')}
        </AppText>
        <AppText kind="label" tone="secondary" style={styles.quantities}>
          {strings(isTypeFulfill ? 'commit_qty' : 'receive_qty')}
        </AppText>
      </ListRow>
    </>
  );

  // The list redraws its rows when `data` or `extraData` changes. `isShort` reads the form's
  // values beyond the line itself, so `warehouses` is passed as extra data; without it a row could
  // keep an old mark. A `windowSize` of 5 keeps the visible part and about two screen heights
  // above and below it mounted. With taps handled, a button in a row works at once while the
  // keyboard is open.
  return (
    <ScreenFrame
      title={strings(isTypeFulfill ? 'fulfillment' : 'received_goods')}
      onBack={close}
      work={work}
      inScreenLoader
      rightButtonTextName={strings('save')}
      onRightButtonClick={save}
    >
      <FlatList
        data={lines}
        extraData={warehouses}
        keyExtractor={({ documentItemCode }) => documentItemCode}
        ListHeaderComponent={head}
        renderItem={({ item: line }) => (
          <FulfillmentAndReceiveGoodsRowView line={line} isShort={isShort(line, form.values)} movement={movement} actions={actions} />
        )}
        initialNumToRender={8}
        maxToRenderPerBatch={4}
        windowSize={5}
        // Android takes the focus from a field that it clips.
        removeClippedSubviews={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
      />
      {assembleDialog && getAssembleBomModal(assembleDialog)}
    </ScreenFrame>
  );
}

/**
 * The quantity heading takes its width from the row view's `quantityColumn`, so that it stays
 * above the quantities when that width changes.
 */
const styles = StyleSheet.create({
  page: { ...pageColumn, paddingBottom: dimension.verticalExtraLarge },
  shipTo: { gap: dimension.verticalExtraSmall, paddingTop: dimension.verticalDefault },
  products: { flex: 1 },
  quantities: { width: quantityColumn, textAlign: 'center' },
});
