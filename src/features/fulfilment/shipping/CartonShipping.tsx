/*
 * Shows the shipping fields of the carton it is given and reports each edit through `onChange` as
 * a patch. It holds no state: the parent merges the patch and passes the new carton back, which
 * the rows then show. The choices come from `record`. Three builders supply the props that rows of
 * a kind share, and a prop written after the spread overrides the builder's.
 */
import { StyleSheet } from 'react-native';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SheetRow } from '@/component/form/SheetRow';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { typedRow } from '@/component/form/typedRow';
import { textTones } from '@/component/text/AppText';
import { strings, type TextKey } from '@/core/localisation/strings';
import { AppFonts } from '@/core/theme/ThemeConstants';
import type { Box, ShipDetails, ShipmentPackage } from '../data/PickPackShip';

/**
 * Compared with the stored `deliveryType`, so it must match that value exactly and must not be
 * translated.
 */
const courier = 'Courier';
/**
 * Each name serves as a key of the box, a text key and a test ID, and `${side}_of_box` must be a
 * text key as well.
 */
const sides = ['length', 'width', 'height'] as const;

interface CartonShippingProps {
  record?: ShipDetails;
  /** Without one the rows take no input. */
  carton?: ShipmentPackage;
  onChange(patch: Partial<ShipmentPackage>): void;
}

/** How one carton leaves. Only a courier has a carrier and a tracking number. */
export function CartonShipping({ record, carton, onChange }: CartonShippingProps) {
  const { deliveryType, carrier, trackingNumber, box, boxWeight, packedQuantity, containsFragileObject, status } = carton ?? {};
  // Also false without a carton, so the carrier and tracking rows, which replace the builder's
  // lock with this one, stay locked then.
  const byCourier = deliveryType === courier;
  // A courier shows the value and another delivery type shows the NA text. With no type chosen the
  // result is empty.
  const ofCourier = (value?: string | null) => (byCourier ? value : deliveryType && strings('NA'));
  // The parent's merge is shallow and replaces `box` whole, so the other fields are copied in. A
  // width sent alone would lose the length, the height and the type.
  const changeBox = (patch: Box) => onChange({ box: { ...box, ...patch } });

  const picked = (label: TextKey, title: TextKey, value?: string | null, options?: string[] | null) => ({
    label: strings(label),
    title: strings(title),
    value,
    placeholder: strings('select'),
    options: options ?? [],
    nameOf: (option: string) => option,
    isChosen: (option: string) => option === value,
    disabled: !carton,
    wholeTestID: label,
  });
  const typed = (label: TextKey, placeholder: TextKey) => ({
    ...typedRow,
    label: strings(label),
    placeHolder: strings(placeholder),
    editable: !!carton,
    wholeTestID: label,
  });
  const switched = (text: TextKey) => ({ text: strings(text), textStyle: styles.label, disabled: !carton, testIdPrefix: text });

  // Changing from a courier to another type clears the carrier and the tracking number in the same
  // patch, so neither lingers unseen behind the NA text. Switching off the shipped mark sets
  // SHIPPING_IN_PROGRESS, whatever the status was before.
  return (
    <>
      <SheetRow
        {...picked('delivery', 'select_delivery_type', deliveryType, record?.deliveryTypes)}
        onChosen={(type) => onChange(type === courier ? { deliveryType: type } : { deliveryType: type, carrier: null, trackingNumber: null })}
      />
      <SheetRow
        {...picked('carrier', 'select_carrier', ofCourier(carrier), record?.carrierTypes)}
        disabled={!byCourier}
        onChosen={(name) => onChange({ carrier: name })}
      />
      <SheetRow {...picked('box_type', 'select_box_type', box?.type, record?.boxTypes)} onChosen={(type) => changeBox({ type })} />
      <SelectTextInputView {...typed('products', 'products_packed')} value={packedQuantity} editable={false} onChange={() => {}} />
      <SelectTextInputView
        {...typed('tracking_number', 'enter_tracking_number')}
        value={ofCourier(trackingNumber)}
        editable={byCourier}
        onChange={(text) => onChange({ trackingNumber: text })}
      />
      {sides.map((side) => (
        <SelectTextInputView key={side} {...typed(side, `${side}_of_box`)} value={box?.[side]} onChange={(text) => changeBox({ [side]: text })} />
      ))}
      <SelectTextInputView {...typed('weight', 'weight_of_box')} value={boxWeight} onChange={(text) => onChange({ boxWeight: text })} />
      <SingleTextSwitchView
        {...switched('fragile_object')}
        isSwitched={!!containsFragileObject}
        onValueChange={(fragile) => onChange({ containsFragileObject: fragile })}
      />
      <SingleTextSwitchView
        {...switched('marked_as_shipped')}
        isSwitched={status === 'SHIPPED'}
        onValueChange={(shipped) => onChange({ shipped, status: shipped ? 'SHIPPED' : 'SHIPPING_IN_PROGRESS' })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  label: { ...textTones.primary, fontWeight: AppFonts.InterMedium },
});
