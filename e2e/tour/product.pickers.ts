/*
 * Names ways through the screens a product form hands off to: serial and batch tracking, warehouse
 * places, and the code lists. Tracking screens need a real product, so one is searched for or
 * created through the demo's API before opening. Callbacks are empty because no caller waits for
 * the choice.
 */
import type { Product } from '@/features/product/data/Product';
import type { Warehouse } from '@/features/product/data/Warehouse';
import { signedIn } from '../guide/way';

const save = 'actionsHeaderRightButtonAction';

const recorded = (name: string, advancedTracking: 'SERIAL' | 'BATCH') =>
  signedIn().open('AddAdvancedTrackingScreen', async ({ ask }) => {
    // The first search hit is used unchecked, so the name has to lead to a product with the
    // tracking passed alongside it.
    const { content } = (await ask(`v1/products/in?search=${name}`)) as { content: [Product] };
    return { product: content[0], advancedTracking, isViewMode: true, callBack() {} };
  });
const opening = (advancedTracking: 'SERIAL' | 'BATCH', isViewMode = false) =>
  signedIn().open('AddAdvancedTrackingScreen', async ({ ask }) => {
    // The opening stock is 3 pieces worth 12600 together, or 4200 each. The tracking entries below
    // are measured against that 3.
    const made = { name: 'Copper Samovar', type: 'TRACKED', advancedTracking, inventory: { openingQuantity: 3, openingValuation: 12600 } };
    return { product: (await ask('POST v1/products/in', made)) as Product, advancedTracking, isViewMode, callBack() {} };
  });
/**
 * Two serials are added for a stock of 3, so saving now leaves one unassigned; 'serials, saved'
 * adds the third before it saves.
 */
const serials = opening('SERIAL').tap('addTrackingAction', 'addTrackingAction');
/**
 * The single batch holds 2 of the 3 pieces.
 */
const batches = opening('BATCH').tap('addTrackingAction').type('textInputViewTrackingQuantity0', '2');

const places = signedIn().open('WarehouseRRBOptionSelectorComponent', async ({ ask }) => {
  const { content } = (await ask('v1/inventories/warehouses/search?query=active=true&limit=500')) as { content: Warehouse[] };
  // Places are shown for the primary warehouse; without one, an empty object is passed instead.
  return { warehouse: content.find(({ primary }) => primary) ?? {}, callbackRefresh() {} };
});
const hsn = signedIn().open('HsnSacCodesListScreen', { filterType: 'hsn' });
const own = hsn.tap('hsnSacMenu_09021010');
const newCode = hsn.tap(save);

export default {
  'serials, new': serials,
  'serials, unassigned': serials.tap(save),
  'serials, saved': serials.tap('addTrackingAction', save),
  'serials, recorded': recorded('Boiler', 'SERIAL'),
  'serials, none': opening('SERIAL', true),
  'batches, new': batches,
  'batches, expiry': batches.tap('expiryDate0SelectTextAction'),
  'batches, recorded': recorded('Munnar', 'BATCH'),
  places: places.allow('staying'),
  'places, racks': places.tap('rackSelectTextAction').allow('staying'),
  'HSN codes': hsn,
  'HSN codes, none found': hsn.type('searchBar', 'xyz'),
  'HSN codes, own': own,
  'HSN codes, deleting': own.tap('Delete'),
  'HSN code, edit': own.tap('Edit'),
  'HSN code, new': newCode,
  'HSN code, rates': newCode.tap('gstRateSelectTextAction'),
  'HSN code, saved': newCode.type('textInputViewHsnSacCode', '09024090').type('textInputViewHsnSacDescription', 'Tea dust').tap(save),
  'SAC codes': signedIn().open('HsnSacCodesListScreen', { filterType: 'sac' }),
  'UQC codes': signedIn().open('UQCCodeListSelection', { callback() {} }),
  'natures of payment': signedIn().open('NatureOfPaymentsScreen', { nop: 'Commission or brokerage', nopCallback() {} }),
};
