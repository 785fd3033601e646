/*
 * Lists the shipment orders of one type as cards and leads from a card to adding a tracking number
 * or to the events of the current one. The route's shipmentType picks both the orders that are
 * fetched and the title. The rows belong to the paged list that ShipmentOrderPresenter feeds. A
 * saved tracking entry comes back through a callback in the navigation params, and the presenter
 * writes it into the row, so the card shows it without another request.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { EmptyView } from '@/component/feedback/EmptyView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { AppText } from '@/component/text/AppText';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import { saleKind } from '@/features/documents/data/DocumentDesign';
import { currentEntry, type ShipmentOrder, ShipmentOrderType, type TrackingDetailsDto } from '../data/shipments';
import { ShipmentOrderPresenter } from './shipmentPresenters';

export function ShipmentOrderScreen({ navigation, route }: ScreenProps<'ShipmentOrderScreen'>) {
  const { shipmentType } = route.params;
  const list = usePagedList(ShipmentOrderPresenter, { shipmentType });
  // The callback keeps hold of this very order object, because addEntry finds its row by identity.
  // An object that has since been replaced in the list matches no row, and the rows then stay as
  // they are.
  const edit = (order: ShipmentOrder) =>
    navigation.navigate('ShipmentTrackingActionScreen', {
      shipmentType,
      shipmentNumber: order.documentNumber,
      callback: (entry) => list.presenter.addEntry(order, entry),
    });

  // A type other than DIRECT_ORDER gets the 'pps_orders' title. The row key joins type and number,
  // so two orders with the same number but different types stay apart.
  return (
    <ScreenFrame title={strings(shipmentType === ShipmentOrderType.DIRECT_ORDER ? 'direct_orders' : 'pps_orders')} work={list.work}>
      <RecordList
        list={list}
        keyOf={({ documentType, documentNumber }) => `${documentType} ${documentNumber}`}
        row={(order) => (
          <OrderCard
            order={order}
            onEdit={() => edit(order)}
            onTrack={(trackingData) => navigation.navigate('ShipmentTrackingEventScreen', { orderNumber: order.documentNumber, trackingData })}
          />
        )}
        empty={<EmptyView icon="file" message={strings('no_data_found')} />}
        initialNumToRender={5}
      />
    </ScreenFrame>
  );
}

function OrderCard({ order, onEdit, onTrack }: { order: ShipmentOrder; onEdit(): void; onTrack(entry: TrackingDetailsDto): void }) {
  const { documentNumber, documentType, documentDate, shipByDate } = order;
  // Without an entry the tracking row is left out and the ship-by row drops its divider, so no
  // line hangs at the end of the card. With carrier 'USPS' and id '123' the row reads 'USPS: 123';
  // without a carrier the value is blank, yet a tap still hands the entry on.
  const entry = currentEntry(order.trackingDetailsDtos);
  return (
    <>
      <View style={styles.card}>
        <View style={styles.heading}>
          <AppText kind="heading" role="heading" style={styles.number}>
            {`${strings('shipment_order')} # ${documentNumber}`}
          </AppText>
          <IconButton
            name="edit"
            size={20}
            label={`${strings('tracking_number')}, ${documentNumber}`}
            onPress={onEdit}
            style={styles.edit}
            testID={`shipmentEdit_${documentNumber}`}
          />
        </View>
        <AppDivider />
        <SelectTextView label={strings('type')} value={strings(saleKind(documentType))} disableIcon />
        <SelectTextView label={strings('document_date')} value={documentDate} disableIcon />
        <SelectTextView label={strings('ship_by_date')} value={shipByDate} disableIcon hideDivider={!entry} />
        {entry && (
          <SelectTextView
            label={strings('tracking_id')}
            value={entry.carrier ? `${entry.carrier}: ${entry.trackingId}` : ''}
            onClick={() => onTrack(entry)}
            hideDivider
            wholeTestID={`shipmentTracking_${documentNumber}`}
          />
        )}
      </View>
      <AppDivider height={dimension.verticalSmall} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: dimension.horizontalDefault },
  heading: { flexDirection: 'row', alignItems: 'center', minHeight: 52 },
  number: { flex: 1 },
  /** The pencil ends where the values below it do. */
  edit: { marginRight: -12 },
});
