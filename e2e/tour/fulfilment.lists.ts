/*
 * Visits the pending, picking, packing and shipping lists of one stack, with their filters and row
 * actions. The four tabs share one opened stack, and the last two stops open a list as a screen of
 * its own.
 */
import { signedIn } from '../guide/way';

/**
 * The stack opens on the pending list, so this way needs no tab tap; the other lists are reached
 * by their zero-based tab index.
 */
const pending = signedIn().open('PickPackShipStack');
const picking = pending.tap('tab_1');
const packing = pending.tap('tab_2');
const shipping = pending.tap('tab_3');
const filter = pending.tap('filterAction');
const pickActions = picking.tap('more');
const shipActions = shipping.tap('more');

/**
 * A filter takes effect after 'applyFilter'; the contact stop ends before that, with the choices
 * still open.
 */
export default {
  pending,
  'pending, filter': filter,
  'pending, contacts': filter.tap('filter_CONTACT'),
  'pending, days': filter.tap('filter_SHIP_BY_DATE'),
  'pending, none found': filter.tap('filter_CONTACT', 'filterItemTouchable_Nilgiri Tea Estates', 'applyFilter'),
  picking,
  'picking, actions': pickActions,
  'picking, printed': pickActions.tap('Print'),
  'picking, filter': picking.tap('filterAction', 'filter_PICK_STATUS', 'Ready to Pick'),
  packing,
  'packing, actions': packing.tap('more'),
  shipping,
  'shipping, actions': shipActions,
  'shipping, voided': shipActions.tap('Void'),
  'pack list alone': signedIn('unitedKingdom').open('PackListScreen'),
  'ship list alone': signedIn('unitedStates').open('ShipListScreen'),
};
