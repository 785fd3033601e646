/*
 * Assigns batches and serial numbers to a product line, for goods going out and coming in.
 * `assigning` opens the screen for a named product with the demo's warehouses, and its second
 * argument sets the direction. The later ways add a row and fill it step by step, so each builds
 * on the row its predecessor left.
 */
import type { LineToTrack, TrackingParams } from '../../src/features/fulfilment/routes';
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

const boiler = 'Electric Chai Boiler 5 l';
const cardamom = 'Green Cardamom 50 g';

/**
 * The line is fully fulfilled, 4 of 4 with 6 available, so four units are there to be assigned.
 * The product's own `advancedTracking` goes along with it.
 */
function lineOf({ first }: Demo, name: string): LineToTrack {
  const { productId, advancedTracking } = first<{ productId: string; advancedTracking: string }>('products', { name });
  return { productCode: productId, productName: name, advancedTracking, quantityRequired: 4, fulfilledQuantity: 4, availableQuantity: 6 };
}

/**
 * `more` is spread last and overrides the defaults. With `warehousesData: []` the fetched list is
 * replaced, yet `selectedWarehouse` remains the first warehouse fetched.
 */
const assigning = (name: string, more: Partial<TrackingParams>) =>
  signedIn().open('FulfillAdvancedTrackingScreen', async (demo) => {
    const { warehouses } = await demo.ask<{ warehouses: { code: string; name: string }[] }>('v1/inventories/warehouses/warehouse-products');
    return { fulfillment: lineOf(demo, name), warehousesData: warehouses, selectedWarehouse: warehouses[0], callBack() {}, ...more };
  });

const batchesOut = assigning(cardamom, { isTypeFulfill: true, warehousesData: [] }).tap('addTrackingRow', 'number');
const batchesIn = assigning(cardamom, { isBuyModule: true }).tap('addTrackingRow', 'warehouse');
/**
 * A warehouse is chosen before the number, and 'customNumberOption' has to be tapped before the
 * new number can be typed.
 */
const newBatch = batchesIn.tap(/Kozhikode/, 'number', 'customNumberOption').type('customNumber', 'CRD-12');
const serialsIn = assigning(boiler, { isBuyModule: true });
/**
 * The device is given two serials, so the scanner has more than one number to list.
 */
const scanning = serialsIn.device({ scans: ['CB5-2001', 'CB5-2002'] }).tap('scanAction');

/**
 * 'batches out' assigns 3 of the 4 units and so leaves one open, while 'batches in' types a batch
 * size of 4, the full quantity.
 */
export default {
  'batches out, the numbers': batchesOut,
  'batches out': batchesOut.tap('numberOption_CRD-11', 'numberPickerDone').type('quantity', '3').scroll(),
  'batches in, the warehouses': batchesIn,
  'batches in, a new number': newBatch,
  'batches in': newBatch.tap('numberPickerDone').type('batchSize', '4').scroll(),
  'serials in': serialsIn
    .tap('newSerialWarehouse', /Kozhikode/)
    .type('newSerial', 'CB5-2001')
    .tap('assignSerial'),
  scanner: scanning.allow('asking'),
  'scanner, the numbers read': scanning.tap('scannedToggle'),
};
