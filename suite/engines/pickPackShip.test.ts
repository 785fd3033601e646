/*
 * Takes one sales order through picking, packing and shipping in two goes, then voids each step,
 * last one first. After each stage it compares the held and reserved stock of every picked product
 * with the figures from before the pick list.
 */
import { expect, test } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { signIn, useSuite } from '../testing';
import { Documents } from './documents';
import { Ledger } from './ledger';
import { PickPackShip } from './pickPackShip';
import { found } from './refusal';
import { warehouseIn } from './warehouses';

const { suite } = useSuite();

test('serials and batches are reserved, leave with the last carton, and come back when all is voided', async () => {
  await signIn(suite, 'india');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const documents = new Documents(suite.records, tenantId);
  const ledger = new Ledger(suite.records, tenantId);
  const engine = new PickPackShip(suite.records, tenantId);
  const model = found(documents.of('SALES_INVOICE').find(({ documentSequenceCode }) => documentSequenceCode === 'SPLIT-OUT'));
  // One of each product, so that every stock figure below moves by exactly 1 or not at all.
  const salesOrderItems = (model.salesInvoiceItems as object[]).map((line) => ({ ...line, productQuantity: 1 }));
  const order = documents.create('SALES_ORDER', { contactCode: model.contactCode, salesOrderItems });
  const ref = { documentCode: order.code, documentType: order.documentType };

  const prepared = found(engine.prepare([ref]).ppsDocuments[0]);
  // A function, because the ledger has to be read anew after each step.
  const stock = () => prepared.ppsDocumentItems.map(({ productCode }) => ({ held: ledger.quantity(productCode), reserved: ledger.reserved(productCode) }));
  const before = stock();
  const changedBy = (held: number, reserved: number) => before.map((was) => ({ held: was.held + held, reserved: was.reserved + reserved }));

  const list = engine.generate({ warehouse: warehouseIn(suite.records, tenantId), ppsDocuments: [prepared] });
  expect(() => documents.remove('SALES_ORDER', order.id)).toThrow('on a pick list');
  // Only a document with the status `PICKED` gets a consignment when the list is saved, and `pack`
  // needs that.
  const picked = { ...found(list.ppsDocuments[0]), status: 'PICKED' };
  engine.savePickList(list.id, { status: 'PICKED', ppsDocuments: [picked] });
  const cartons = (...statuses: string[]) => statuses.map((status, place) => ({ label: `Carton ${place + 1}`, status }));
  engine.pack({ ...picked, status: 'PACKED', shipmentPackages: cartons('PACKED', 'PACKED') }, true);
  engine.readyToShip(ref);
  // With one carton of two gone, nothing has left the books yet: the stock is still held, and
  // still reserved by 1.
  expect([engine.ship(ref, cartons('SHIPPED', 'PACKED')).status, stock()]).toEqual(['PARTIAL_SHIPPED', changedBy(0, 1)]);

  engine.ship(ref, cartons('SHIPPED', 'SHIPPED'));
  expect([order.fulfillmentStatus, stock()]).toEqual(['FULLY_FULFILLED', changedBy(-1, 0)]);
  // The picked items name no serials or batches, so the numbers found here were chosen when the
  // goods record was made.
  expect(documents.goods.linesOf(order).slice(0, 2)).toMatchObject([
    { advancedTrackingType: 'SERIAL', advancedTrackingFulfilmentData: [{ serialBatchNumber: expect.any(String), qtyToFulfil: 1 }] },
    { advancedTrackingType: 'BATCH', advancedTrackingFulfilmentData: [{ serialBatchNumber: expect.any(String), qtyToFulfil: 1 }] },
  ]);

  // The order matters: packing can't be voided while the document is in shipping, nor the pick
  // list while there are cartons.
  engine.voidShipping(ref);
  engine.voidPacking(ref);
  engine.voidPickList(String(list.code));
  expect([order.fulfillmentStatus, stock()]).toEqual(['UNFULFILLED', before]);
  // Voiding the list also clears the order's `fulfillmentType`, without which it would not wait
  // again.
  expect(engine.pending().map(({ code }) => code)).toContain(order.code);
});
