/*
 * Fills cartons through withQuantity and compares the record that packRecordOf makes of them. The
 * item and holding helpers build the input, so the expected figures follow from the quantities
 * named in each test. As holding passes no other cartons, only the item's own quantity limits what
 * it puts in.
 */
import { expect, test } from 'vitest';
import { cartonsOf, leftOf, newCarton, packRecordOf, withQuantity } from './cartons';
import type { PPSDocumentItem } from './PickPackShip';

const item = (id: number, quantity: number, more?: Partial<PPSDocumentItem>): PPSDocumentItem => ({
  id,
  productCode: `P${id}`,
  itemName: '',
  documentCode: 'SO-1',
  quantity,
  pickedQuantity: quantity,
  availableQuantity: 0,
  warehouseInventoryPPSData: [{ binCode: `BIN-${id}`, advancedTrackingData: [{ serialBatchNumber: `S${id}` }] }],
  ...more,
});
const holding = (sequenceId: number, ...contents: [PPSDocumentItem, number][]) =>
  contents.reduce((carton, [packed, quantity]) => withQuantity(carton, packed, quantity, []), newCarton(sequenceId));
const order = { documentCode: 'SO-1', documentType: 'SALES_ORDER' };

test('a carton takes no more than the others leave, and fractions add up', () => {
  const tea = item(1, 0.3);
  const first = holding(1, [tea, 0.1]);
  // 7 is wanted, but the first carton leaves 0.3 - 0.1 = 0.2, which must come out without a
  // floating-point remainder for the comparison to hold.
  const second = withQuantity(newCarton(2), tea, 7, [first]);
  expect([second.quantity, leftOf(tea, [first, second])]).toEqual([0.2, 0]);
  expect(packRecordOf({ ...order, ppsDocumentItems: [tea] }, [first, second]).ppsDocuments[0]?.status).toBe('PACKED');
});

test('entries name their own item’s places, and a moved item stands in its new carton only', () => {
  const tea = item(1, 2, { PACKED_IN_SPCTN1: 2, packInfo: { PACKED_IN_SPCTN1: { label: 'Old', quantity: 2 } } });
  const cup = item(2, 5);
  const document = { ...order, ppsDocumentItems: [tea, cup], shipmentPackages: [{ id: 7, cartonId: 'X', label: 'Old', status: 'PACKED' as const }] };
  const [saved] = packRecordOf(document, [...cartonsOf(document), holding(2, [tea, 2], [cup, 1])]).ppsDocuments;

  // One of five cups is packed, so the document stays in progress although the tea is complete.
  expect(saved?.status).toBe('PACKING_IN_PROGRESS');
  const places = (binCode: string) => ({ warehouseInventoryPPSData: [{ binCode, advancedTrackingData: [] }] });
  expect(saved?.shipmentPackages).toMatchObject([
    { ...order, id: 7, cartonId: 'SPCTN1', label: 'Old', status: 'PACKED' },
    { cartonId: 'SPCTN2', status: 'PACKING_IN_PROGRESS', capacity: 3, packedItemQuantities: [places('BIN-1'), places('BIN-2')] },
  ]);
  // The 3 is the carton's whole content, tea and cup together, while the tea's own share is 2.
  const packInfo = { PACKED_IN_SPCTN2: { label: 'Carton 2', quantity: 3 } };
  expect(saved?.ppsDocumentItems?.[0]).toEqual(item(1, 2, { packedQuantity: 2, status: 'PACKED', picked: false, PACKED_IN_SPCTN2: 2, packInfo }));
});
