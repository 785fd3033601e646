/*
 * Opens the packing and shipping forms on a demo consignment chosen by its status, then adds
 * cartons, picks a delivery type or saves.
 */
import type { Reference } from '../../suite/engines/pickPackShip';
import { signedIn } from '../guide/way';

const done = 'actionsHeaderRightButtonAction';

/**
 * Route and status must fit together: a 'READY_TO_PACK' consignment goes with the pack screen,
 * 'READY_TO_SHIP' with the ship screen.
 */
const opening = (route: 'PackItemScreen' | 'ShipItemScreen', status: string) =>
  signedIn().open(route, ({ first }) => {
    // The record calls it `documentCode`, while the screen expects the same value as `documentId`.
    const { documentCode, documentType } = first<Reference>('consignments', { status });
    return { documentType, documentId: documentCode };
  });

const pack = opening('PackItemScreen', 'READY_TO_PACK');
const twoCartons = opening('PackItemScreen', 'PACKING_IN_PROGRESS').tap('addCarton');
const ship = opening('ShipItemScreen', 'READY_TO_SHIP');

export default {
  pack,
  'pack, a second carton': twoCartons,
  'pack, the cartons': twoCartons.tap('cartonAction'),
  'pack, saved': pack.type('quantity', '1').tap(done),
  ship,
  'ship, delivery types': ship.tap('delivery'),
  'ship, by courier': opening('ShipItemScreen', 'PARTIAL_SHIPPED'),
  'ship, saved': ship.tap(done),
};
