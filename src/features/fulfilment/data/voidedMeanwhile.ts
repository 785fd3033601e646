import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { PPSDocument } from './PickPackShip';

export const voidedMeanwhile = (leave: () => void) => outdated(() => showMessage(strings('voided_meanwhile'), leave));

type Packed = Pick<PPSDocument, 'shipmentPackages'>;

/** Only a void takes cartons away. Others may stand in their place by now. */
export const isUnpacked = (opened: Packed, newest: Packed) =>
  !!opened.shipmentPackages?.some(({ id }) => !newest.shipmentPackages?.some((carton) => carton.id === id));
