/*
 * Shows the carrier's answer for one tracking entry: a heading block, the list of events and a
 * link to more. The entry arrives in the route params and is turned into a request for the
 * presenter, which sorts the events and hands the result back through showTrackingEvent. That
 * result is the one piece of state here, and what is drawn depends on it and on the loading flag.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { EmptyView } from '@/component/feedback/EmptyView';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { links } from '@/platform/links';
import { currentEntry, type TrackingResult, trackingRequest } from '../data/shipments';
import { ShipmentTrackingEventPresenter } from './shipmentPresenters';

/** What the carrier reports of a tracking number. */
export function ShipmentTrackingEventScreen({ route }: ScreenProps<'ShipmentTrackingEventScreen'>) {
  const { orderNumber, trackingData } = route.params;
  // The setter carries the name of the view method the presenter calls, so it can be passed to
  // usePresenter as it is.
  const [eventData, showTrackingEvent] = useState<TrackingResult>();
  // The wrapping and flattening accepts a single entry as well as a list: e becomes [e], while [a,
  // b] stays [a, b]. That way currentEntry is given a list in both cases.
  const [, work] = usePresenter(ShipmentTrackingEventPresenter, { showTrackingEvent }, (presenter) =>
    presenter.getTrackingEvent(trackingRequest(currentEntry([trackingData].flat()))),
  );
  // The empty message waits until loading has ended without a result, so it doesn't flash up
  // before the answer. A result that has arrived stays visible even if work is loading again.
  return (
    <ScreenFrame title={`${strings('shipment_order')}: #${orderNumber}`} work={work}>
      {eventData ? <Events result={eventData} /> : !work.loading && <EmptyView icon="file" message={strings('no_data_found')} />}
    </ScreenFrame>
  );
}

const Events = ({ result: { carrierType, trackingNumber, summary, trackingEventList, trackingUrl } }: { result: TrackingResult }) => (
  <ScrollView contentContainerStyle={pageColumn}>
    <View style={styles.block}>
      <AppText kind="title" role="heading">
        {strings('delivered_by', { carrier: carrierType ?? '' })}
      </AppText>
      <AppText kind="detail" tone="secondary" selectable>{`${strings('tracking_id')}: ${trackingNumber ?? ''}`}</AppText>
      <AppText kind="detail" tone="secondary">{`${strings('summary')}: ${summary ?? ''}`}</AppText>
    </View>
    <AppDivider />
    {trackingEventList?.map(({ event, eventTime, eventDate }) => (
      <ListRow key={`${eventDate} ${eventTime} ${event}`} testID="trackingEvent">
        <Icon name="check-circle" color={colors.green} />
        <View style={styles.event}>
          <AppText kind="label">{event}</AppText>
          <AppText kind="detail" tone="secondary">
            {eventTime}
          </AppText>
          <AppText kind="detail" tone="secondary">
            {eventDate}
          </AppText>
        </View>
      </ListRow>
    ))}
    {!!trackingUrl && /^https?:\/\//i.test(trackingUrl) && (
      <Touchable role="link" onPress={() => links.open(trackingUrl)} style={styles.block}>
        <AppText tone="link">{strings('tracking_show_more')}</AppText>
      </Touchable>
    )}
  </ScrollView>
);

const styles = StyleSheet.create({
  block: { padding: dimension.horizontalDefault, gap: dimension.verticalExtraSmall },
  event: { flex: 1, gap: 2 },
});
