/*
 * Works out what one piece of a product costs and turns stock adjustments, audits and production
 * runs into causes with shares per account. `stockCauses` reads one tenant's records and asks the
 * `UnitCosts` it is given wherever an item names no value itself. `UnitCosts` averages over all
 * lots that came in; since a made product costs what its materials cost, it calls itself for
 * these, as deep as products are nested. Costs are remembered per instance, so records that change
 * afterwards need a new one.
 */
import { codeOf } from '../reference/accounts';
import { amountOf, sumOf } from './amounts';
import type { Cause, Share } from './causedJournals';
import { type Production, productionsOf } from './manufacturing';
import { type Product, productsOf } from './products';
import type { Purchases } from './purchases';
import type { Adjustment, Audit, Item } from './stockRecords';
import type { Store } from './store';

const [inventory, adjustments, manufacturing] = ['Inventory', 'Stock Adjustment', 'Manufacturing Cost'].map(codeOf);

export const stockAccountOf = (product?: Product) => product?.inventory?.inventoryAccountCode ?? inventory;

/** What one piece of each product costs when it leaves the stock. */
export class UnitCosts {
  /**
   * Filled on first asking and never emptied. It also ends the recursion: a product met again
   * while its own cost is being worked out counts at its purchase price.
   */
  private readonly known = new Map<string, number>();

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
    private readonly purchases: Purchases,
  ) {}

  /** What all that came in has cost on the average: at the opening, bought, booked in, or made with its materials and the work on it. */
  of(productCode: string): number {
    const known = this.known.get(productCode);
    if (known !== undefined) return known;
    const product = productsOf(this.records, this.tenantId).find(productCode);
    // Also for a product that contains itself.
    this.known.set(productCode, amountOf(product?.purchasePrice));
    // The average wins even when it is 0, because of `??`. Without any quantity the purchase price
    // is taken, and a price of 0 or none leads on to the sum of the parts.
    const cost = this.average(productCode, product) ?? (amountOf(product?.purchasePrice) || this.ofParts(product));
    this.known.set(productCode, cost);
    return cost;
  }

  /**
   * The cost of the whole run, not of one piece; `average` divides by the pieces later. Work of 30
   * and 2 pieces at 50 make 130.
   */
  ofProduction({ used, workCost }: Production) {
    return workCost + sumOf(used.map(({ productCode, quantity }) => quantity * this.of(productCode)));
  }

  private average(productCode: string, product?: Product) {
    const { openingQuantity, openingValuation } = product?.inventory ?? {};
    const made = productionsOf(this.records, this.tenantId).rows.filter((production) => production.made.productCode === productCode);
    const entered = [
      { quantity: amountOf(openingQuantity), value: amountOf(openingValuation) },
      this.purchases.received(productCode),
      ...made.map((production) => ({ quantity: production.made.quantity, value: this.ofProduction(production) })),
      ...this.bookedIn(productCode),
    ];
    const quantity = sumOf(entered.map((lot) => lot.quantity));
    // An opening of 10 pieces worth 100 and 30 bought for 500 give 600 / 40 = 15 a piece. A
    // quantity of 0 gives undefined instead of a division by zero, and `of` goes on to the price.
    return quantity ? sumOf(entered.map(({ value }) => value)) / quantity : undefined;
  }

  /** By adjustments that name a value. */
  private bookedIn(productCode: string) {
    const booked = this.records.collection<Adjustment>('stockAdjustments', this.tenantId).rows.filter(({ adjustmentType }) => adjustmentType === 'STOCK_IN');
    const items = booked.flatMap((record) => record.stockAdjustmentItems).filter((item) => item.productVariantCode === productCode);
    // Items without a value are left out with their quantity too; counted at 0 they would pull the
    // average down. A value of exactly 0 does count.
    return items.flatMap(({ quantity, perUnitValue }) => (perUnitValue === undefined ? [] : [{ quantity, value: quantity * perUnitValue }]));
  }

  private ofParts(product?: Product) {
    return sumOf((product?.bomProductsConfiguration ?? []).map((part) => amountOf(part.quantity) * this.of(part.productCode)));
  }
}

/** What adjustments, audits and work orders do to the value of the stock. */
export function stockCauses(records: Store, tenantId: number, costs: UnitCosts): Cause[] {
  const products = productsOf(records, tenantId);
  const cause = (kind: number, record: Cause['record'], type: string, day: string, shares: Share[], rest: unknown): Cause => {
    // The whole is 0 because the shares of each record cancel each other out.
    return { kind, record, type, day, whole: [rest, 0], side: 'DEBIT', shares, rest };
  };
  const corrected = (item: Item, change: number): Share[] => {
    const product = products.find(item.productVariantCode);
    // Three pieces more at 20 make a value of 60: -60 for the stock account and 60 for the
    // adjustments. Fewer pieces turn both signs round.
    const value = change * (item.perUnitValue ?? costs.of(item.productVariantCode));
    return [
      [stockAccountOf(product), -value],
      [product?.inventory?.stockAdjustmentAccountCode ?? adjustments, value],
    ];
  };
  const adjusted = records.collection<Adjustment>('stockAdjustments', tenantId).rows.map((record) => {
    // Every type other than STOCK_IN counts as goods going out.
    const sign = record.adjustmentType === 'STOCK_IN' ? 1 : -1;
    const shares = record.stockAdjustmentItems.flatMap((item) => corrected(item, sign * item.quantity));
    return cause(11, record, 'STOCK_ADJUSTMENT', record.adjustmentDate, shares, adjustments);
  });
  const counted = records.collection<Audit>('stockAudits', tenantId).rows.map((record) => {
    // What was counted less what the system held: 8 counted against 10 is a change of -2.
    const shares = record.stockAdjustmentItems.flatMap((item) => corrected(item, item.physicalQty - amountOf(item.actualSystemQty)));
    return cause(12, record, 'INVENTORY_AUDIT', record.adjustmentDate, shares, adjustments);
  });
  const made = productionsOf(records, tenantId).rows.map((record) => {
    const shares = record.used.map(({ productCode, quantity }): Share => [stockAccountOf(products.find(productCode)), quantity * costs.of(productCode)]);
    const product = products.find(record.made.productCode);
    const work: Share = [product?.manufacturingCostAccountCode ?? manufacturing, record.workCost];
    // With materials of 100 and work of 30, the product's stock account gets -130 and the others
    // 100 and 30, so the sum is 0 here too. Both sides must take their costs from the same
    // `costs`.
    return cause(13, record, 'PRODUCTION', record.day, [[stockAccountOf(product), -costs.ofProduction(record)], ...shares, work], manufacturing);
  });
  return [...adjusted, ...counted, ...made];
}
