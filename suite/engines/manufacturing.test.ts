import { expect, test } from 'vitest';
import { Ledger } from './ledger';
import { Manufacturing } from './manufacturing';
import { Store } from './store';

test('new reservations join the earlier ones, and more than is free changes nothing', () => {
  const records = new Store();
  const [ledger, plant] = [new Ledger(records, 1), new Manufacturing(records, 1)];
  ledger.put('P', { warehouseCode: 'A' }, 10);
  const order = plant.workOrders.add({ workOrderCode: 'W', documentSequenceCode: 'W', productName: 'Bike', workOrderItems: [] });
  const reserve = (...quantities: number[]) => {
    const reservedQuantitiesData = quantities.map((reservedQuantity) => ({ warehouseCode: 'A', reservedQuantity }));
    plant.saveWorkOrder(order.id, { ...order, workOrderItems: [{ productCode: 'P', reservedQuantitiesData }] });
  };
  reserve(4);
  reserve(0, 2);
  expect(() => reserve(3, 2)).toThrow('not enough free stock');
  expect(ledger.reserved('P')).toBe(6);
  expect(plant.workOrders.rows[0]?.workOrderItems[0]?.reservedQuantitiesData).toMatchObject([{ reservedQuantity: 4 }, { reservedQuantity: 2 }]);
});
