/*
 * Plays a history of stock movements in three businesses, one round for each week. A round takes
 * goods off a shelf in WH-1 and brings the same quantity back; each fourth one also moves them to
 * WH-2 and back, and then counts the stock twice. What goes out has to be booked before it
 * returns, and the counts come last because they read the ledger as it stands at that moment.
 */
import { daysAgo } from '../engines/days';
import type { Place } from '../engines/ledger';
import { productsOf } from '../engines/products';
import { StockRecords } from '../engines/stockRecords';
import type { Store } from '../engines/store';
import { saveWarehouse } from '../engines/warehouses';
import type { DemoRecords } from './records';

/** What leaves comes back later, so that the products end with the stock of their catalogue. */
const stories = [
  { out: ['DAMAGED', 'Crushed in delivery'], back: ['RETURNED', 'Replaced by the supplier'] },
  { out: ['SHRINKAGE', 'Missing from the shelf'], back: ['STOCKTAKE', 'Found behind the counter'] },
  { out: ['OTHER', 'Samples for the weekend market'], back: ['PROMOTION', 'Free goods from the supplier'] },
  { out: ['STOCKTAKE', ''], back: ['PHYSICAL_INVENTORY_AUDIT', 'Counted again'] },
] as const;

export const demoStock: DemoRecords = ({ records }, tenantIds) => {
  const inKerala = (address1: string, city: string, postalCode: string) => ({ address: [{ address1, city, state: 'Kerala', postalCode, country: 'IN' }] });
  saveWarehouse(records, tenantIds.india, { name: 'Kozhikode Kiosk', location: inKerala('8 Beach Road', 'Kozhikode', '673032') });
  saveWarehouse(records, tenantIds.india, { name: 'Old Thrissur Godown', location: inKerala('31 Round South', 'Thrissur', '680001') }).active = false;
  play(records, tenantIds.india, 12);
  play(records, tenantIds.unitedStates, 4);
  play(records, tenantIds.unitedKingdom, 4);
};

function play(records: Store, tenantId: number, rounds: number) {
  const stock = new StockRecords(records, tenantId);
  // Takes the tracked products without advanced tracking that have a place in WH-1 holding 10 or
  // more; the others drop out as empty lists. A round removes at most 2 + 4 = 6, so the place does
  // not run short before the goods return.
  const shelved = productsOf(records, tenantId).rows.flatMap(({ productId, name, purchasePrice = 0, type, advancedTracking }) => {
    const place = type === 'TRACKED' && advancedTracking === 'NONE' && stock.ledger.holdingsOf(productId, 'WH-1').find(({ quantity }) => quantity >= 10);
    return place ? { item: { productVariantCode: productId, productName: name, perUnitValue: purchasePrice }, place: placeOf(place) } : [];
  });

  for (let round = 0; round < rounds; round++) {
    const goods = shelved[round % shelved.length];
    const story = stories[round % stories.length];
    // With no suitable products the remainder of a division by 0 is NaN, which finds no goods, and
    // no movement is booked.
    if (!goods || !story) return;
    const { item, place } = goods;
    const quantity = 2 + (round % 5);
    const totalValue = quantity * item.perUnitValue;
    // Rounds are 7 days apart and `later` is at most 6, so a round ends before the next begins and
    // before today: of 12 rounds the first starts 84 days ago, and the last reaches 7 - 6 = 1 day
    // ago.
    const day = (later: number) => daysAgo((rounds - round) * 7 - later);

    const adjust = (adjustmentType: string, [adjustmentReason, notes]: readonly [string, string], adjustmentDate: string) =>
      stock.adjust({ ...place, adjustmentDate, adjustmentType, adjustmentReason, notes, totalValue, stockAdjustmentItems: [{ ...item, quantity }] });
    adjust('STOCK_OUT', story.out, day(0));
    adjust('STOCK_IN', story.back, day(3));
    if (round % 4 !== 3) continue;

    const transfer = (from: Place, to: Place, notes: string, transferDate: string) => {
      const way = { srcRowCode: from.rowCode, srcRackCode: from.rackCode, destRowCode: to.rowCode, destRackCode: to.rackCode };
      const stockTransferItems = [{ ...item, quantity, stockTransferWarehouseInventoryData: way }];
      stock.transfer({ srcWarehouseCode: from.warehouseCode, destWarehouseCode: to.warehouseCode, transferDate, notes, stockTransferItems });
    };
    transfer(place, { warehouseCode: 'WH-2' }, 'For the weekend fair', day(4));
    transfer({ warehouseCode: 'WH-2' }, place, 'Unsold after the fair', day(6));

    const audit = (change: number, notes: string, date: string) => {
      // Read anew for each count, so the second builds on what the first has booked: 40 in the
      // ledger is counted as 39, and then 39 as 40. The `quantity: 1` below fits only because the
      // changes are -1 and 1.
      const actualSystemQty = stock.ledger.quantity(item.productVariantCode, 'WH-1');
      const adjustmentReason = 'PHYSICAL_INVENTORY_AUDIT';
      const counted = { actualSystemQty, physicalQty: actualSystemQty + change, adjustmentType: change > 0 ? 'STOCK_IN' : 'STOCK_OUT' };
      const stockAdjustmentItems = [{ ...item, ...counted, quantity: 1, adjustmentReason, notes }];
      stock.audit({ warehouseCode: 'WH-1', adjustmentDate: `${date}T12:00:00.000Z`, adjustmentType: 'STOCK_OUT', adjustmentReason, stockAdjustmentItems });
    };
    audit(-1, 'One short on the shelf', day(5));
    audit(1, 'It was in the shop window', day(6));
  }
}

/**
 * Copies just the four parts of the place, so that a holding's quantity does not get into the
 * adjustment that spreads it.
 */
const placeOf = ({ warehouseCode, rowCode, rackCode, binCode }: Place): Place => ({ warehouseCode, rowCode, rackCode, binCode });
