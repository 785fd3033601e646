/*
 * Opens the assignment of serials with 300 already in place, then types and assigns another.
 */
import { signedIn } from '../e2e/guide/way';

/**
 * These run from CB5-5000 to CB5-5299, so the CB5-9000 that is typed later is no duplicate.
 */
const advancedTrackingMetaData = Array.from({ length: 300 }, (_, unit) => ({ serialBatchNumber: `CB5-${5000 + unit}`, batchSize: 1, qtyToFulfil: 1 }));

const assigned = signedIn().open('FulfillAdvancedTrackingScreen', ({ first }) => {
  const { productId, name } = first<{ productId: string; name: string }>('products', { advancedTracking: 'SERIAL' });
  // With 400 required and 300 assigned, there is still room for the added serial.
  const line = { productCode: productId, productName: name, advancedTracking: 'SERIAL', quantityRequired: 400, receiptQuantity: 400 };
  return { fulfillment: { ...line, advancedTrackingMetaData }, isBuyModule: true, callBack() {} };
});

export default {
  'opening 300 assigned serials': assigned,
  'adding a serial to 300': assigned.type('newSerial', 'CB5-9000').tap('assignSerial'),
};
