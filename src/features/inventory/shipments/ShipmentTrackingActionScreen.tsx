/*
 * Asks for a tracking number and a carrier and stores them for one order. The done button submits
 * the form, whose send passes the values to the presenter; once they are stored, the presenter
 * calls onSaved, which informs the screen that opened this one and closes. The order's type and
 * number come from the route and are not editable here.
 */
import { StyleSheet, View } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SheetRow } from '@/component/form/SheetRow';
import { typedRow } from '@/component/form/typedRow';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { ShipmentCarrier } from '../data/shipments';
import { ShipmentTrackingActionPresenter } from './shipmentPresenters';

/**
 * The carriers on offer. The same value serves as the visible name, the chosen mark and the text
 * that is sent, as nameOf returns it unchanged.
 */
const carriers = [ShipmentCarrier.USPS, ShipmentCarrier.Fedex];

/** Gives an order a tracking number. */
export function ShipmentTrackingActionScreen({ route }: ScreenProps<'ShipmentTrackingActionScreen'>) {
  // The callback is optional: without it the entry is stored just the same and the screen simply
  // closes.
  const { shipmentType, shipmentNumber, callback } = route.params;
  const close = useCloseScreen();
  // The caller hears of the entry before the screen closes, so its row is already being updated
  // when it comes back into view.
  const [presenter, work] = usePresenter(ShipmentTrackingActionPresenter, {
    onSaved(entry) {
      callback?.(entry);
      close();
    },
  });
  const form = useForm({
    start: { trackingId: '', carrier: '' },
    checks: { trackingId: required(strings('tracking_number_is_required')), carrier: required(strings('carrier_is_required')) },
    whileTyping: true,
    // Trimming happens here and not in the field, so the typed text stays untouched: ' 1Z9 ' is
    // sent as '1Z9'. The caller gets the trimmed number too, because onSaved receives the same
    // object that was sent.
    send: (entry) => presenter.updateTracking(shipmentType, shipmentNumber, { ...entry, trackingId: entry.trackingId.trim() }),
  });

  return (
    <ScreenFrame title={`${strings('shipment_order')} # ${shipmentNumber}`} work={work} rightButtonIconName="done" onRightButtonClick={form.submit}>
      <FormScroll form={form}>
        <View style={styles.page}>
          <SelectTextInputView
            {...typedRow}
            {...form.field('trackingId')}
            label={strings('tracking_number')}
            placeHolder={strings('tracking_number')}
            maxLength={20}
            autoCapitalize="characters"
            autoCorrect={false}
            testID="TrackingNumber"
          />
          <SheetRow
            label={strings('carrier')}
            title={strings('select_carrier')}
            value={form.values.carrier}
            error={form.errors.carrier}
            options={carriers}
            nameOf={(carrier) => carrier}
            isChosen={(carrier) => carrier === form.values.carrier}
            onChosen={(carrier) => form.change({ carrier })}
            testIdPrefix="carrier"
          />
        </View>
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: dimension.horizontalDefault },
});
