/*
 * Runs the reservation and completion of a work order against a real store and ledger, without
 * mocks. Both tests start from plantWithOrder, which stocks one material, adds an order and hands
 * back a reserve function that saves the order again with fresh reservations. The steps of the
 * second test build on each other, so their order matters.
 */
import { expect, test } from 'vitest';
import { Ledger } from './ledger';
import { type JobCard, Manufacturing, productionsOf } from './manufacturing';
import { productsOf } from './products';
import { Store } from './store';
import { saveWarehouse } from './warehouses';

/** A work order for two bicycles. Of what it needs, two decimals can be reserved. */
function plantWithOrder() {
  const records = new Store();
  const [ledger, plant] = [new Ledger(records, 1), new Manufacturing(records, 1)];
  const warehouseCode = String(saveWarehouse(records, 1, { name: 'Plant' }).code);
  ledger.put('P', { warehouseCode }, 10);
  const order = { workOrderCode: 'W', documentSequenceCode: 'W', productCode: 'B', productName: 'Bike', status: 'OPEN', quantity: 2, workOrderItems: [] };
  const { id } = plant.workOrders.add(order);
  productsOf(records, 1).add({ code: 'P', productId: 'P', documentSequenceCode: 'P', name: 'Frame', type: 'TRACKED', active: true, inventory: {} });
  const reserve = (...quantities: number[]) => {
    const reservedQuantitiesData = quantities.map((reservedQuantity) => ({ warehouseCode, reservedQuantity }));
    // With 4.004 planned, reserving 4 leaves 0.004, which is below the 0.01 from which a
    // completion counts material as missing.
    plant.saveWorkOrder(id, { ...order, workOrderItems: [{ productCode: 'P', plannedQuantity: 4.004, reservedQuantitiesData }] });
  };
  return { records, ledger, plant, reserve, warehouseCode, stored: () => plant.workOrders.find(id) };
}

test('new reservations join the earlier ones, and more than is free changes nothing', () => {
  const { ledger, reserve, stored } = plantWithOrder();
  reserve(4);
  // The 0 is dropped before it reaches the ledger, so only the 2 joins the 4.
  reserve(0, 2);
  // Of the 10 in stock 6 are reserved, so the 3 fits and the 2 after it does not. The 3 has to be
  // undone as well.
  expect(() => reserve(3, 2)).toThrow('not enough free stock');
  expect(ledger.reserved('P')).toBe(6);
  expect(stored()?.workOrderItems[0]?.reservedQuantitiesData).toMatchObject([{ reservedQuantity: 4 }, { reservedQuantity: 2 }]);
});

test('the last job card completes the work order, which uses up what was reserved and puts what was made into stock', () => {
  const { records, ledger, plant, reserve, warehouseCode, stored } = plantWithOrder();
  reserve(3);
  // A card costs 30 + 12.5 = 42.5, as the 5 is already inside the 30. Three cards, the cancelled
  // one included, make the 127.5 expected below.
  const costs = { operationCostDetails: { actualCost: 30, additionalCost: 5 }, operatorCostDetails: { actualCost: 12.5 } };
  const shared = { documentSequenceCode: '', workOrderCode: 'W', workOrderSequenceCode: 'W', iptime: 0, holdTime: 0, trackingHistory: null };
  const cards = ['1', '2', '3'].map((jobCardCode) => plant.jobCards.add({ ...shared, ...costs, jobCardCode, status: 'OPEN' }));
  const change = (place: number, status: string) => plant.saveJobCards([{ ...(cards[place] as JobCard), status }]);
  const held = () => [ledger.quantity('P'), ledger.reserved('P'), ledger.quantity('B'), stored()?.status];
  change(0, 'COMPLETED');
  change(1, 'CANCELLED');
  // 4.004 − 3 = 1.004 is missing. The refusal also has to put the card back to OPEN.
  expect(() => change(2, 'COMPLETED')).toThrow('lacks material: 1.004 × Frame');
  expect([...held(), plant.jobCards.find(cards[2]?.id)?.status]).toEqual([10, 3, 0, 'OPEN', 'OPEN']);
  reserve(1);
  change(2, 'COMPLETED');
  expect(held()).toEqual([6, 0, 2, 'COMPLETED']);
  const used = [3, 1].map((quantity) => ({ productCode: 'P', warehouseCode, quantity }));
  expect(productionsOf(records, 1).rows).toMatchObject([{ used, made: { productCode: 'B', quantity: 2 }, workCost: 127.5 }]);
  // The production is already recorded by now, so completing again must not use stock a second
  // time.
  change(2, 'OPEN');
  change(2, 'COMPLETED');
  expect(held()).toEqual([6, 0, 2, 'COMPLETED']);
});
