/*
 * Follows goods through the engines and compares the quantities in stock with the balances in the
 * books. The first test corrects an opening quantity after some stock has left. The second is one
 * running story in which planks are adjusted, counted and made into tables, which are then sold
 * and partly returned; its expected balances build on the step before, so the order matters.
 */
import { expect, test } from 'vitest';
import { people } from '../demo/demo';
import { useSuite } from '../testing';
import { Books } from './books';
import { addContact } from './contacts';
import { today, turned } from './days';
import { Documents } from './documents';
import { type JobCard, Manufacturing } from './manufacturing';
import { Products } from './products';
import { Returns } from './returns';
import { StockRecords } from './stockRecords';

const { suite } = useSuite();

test('a corrected opening quantity changes the stock with the books, and no stock goes below zero', () => {
  const { records } = suite;
  const { id } = suite.organisations.create(suite.sessions.called(people.unitedStates.email), { name: 'Joiner', country: 'US', currency: 'USD' });
  const products = new Products(records, id);
  // The valuation grows with the quantity, so the unit value stays at 12.8 whatever opening is
  // tried.
  const opening = (openingQuantity: number) => ({ name: 'Bolt', type: 'TRACKED', inventory: { openingQuantity, openingValuation: openingQuantity * 12.8 } });
  const bolt = products.create(opening(156));
  // Taken straight from the ledger, which leaves 146 in stock and the opening value in the books
  // as it was.
  products.ledger.take(bolt.productId, { warehouseCode: 'WH-1' }, 10);
  const held = () => [
    products.ledger.quantity(bolt.productId),
    new Books(records, id).withBalances().find(({ name }) => name === 'Inventory')?.totalCOABalance,
  ];
  products.update(bolt.id, opening(16));
  // Lowering the opening from 156 to 16 takes 140 from the 146 held, leaving 6. The books show the
  // new opening value, 16 times 12.8.
  expect(held()).toEqual([6, 204.8]);
  // An opening of 9 would take 7 more from the 6 held. The refusal must leave both stock and books
  // as they were, which the next check confirms.
  expect(() => products.update(bolt.id, opening(9))).toThrow(/does not hold enough of Bolt/);
  expect(held()).toEqual([6, 204.8]);
  products.update(bolt.id, opening(20));
  expect(held()).toEqual([10, 256]);
});

test('what is adjusted, made and sold leaves the books with what the stock is worth', () => {
  const { records } = suite;
  const { id } = suite.organisations.create(suite.sessions.called(people.unitedStates.email), { name: 'Joiner', country: 'MY', currency: 'MYR' });
  const warehouseCode = 'WH-1';
  const add = (name: string, type: string, openingQuantity: number, purchasePrice: number) =>
    new Products(records, id).create({ name, type, purchasePrice, inventory: { openingQuantity, openingValuation: openingQuantity * purchasePrice } })
      .productId;
  const [wood, table] = [add('Plank', 'TRACKED', 100, 2), add('Table', 'BILL_OF_MATERIALS', 0, 0)];
  // Zero balances and the owner's equity are left out, so the checks with `toEqual` name every
  // other account that holds something.
  const balances = () => {
    const held = new Books(records, id).withBalances().map(({ name, totalCOABalance }) => [name, totalCOABalance] as const);
    return Object.fromEntries(held.filter(([name, balance]) => balance && name !== "Owner's Equity"));
  };

  const stock = new StockRecords(records, id);
  const head = { warehouseCode, adjustmentDate: today(), adjustmentType: 'STOCK_OUT', adjustmentReason: 'DAMAGED' };
  stock.adjust({ ...head, stockAdjustmentItems: [{ productVariantCode: wood, quantity: 10, perUnitValue: 2 }] });
  // Ten of the 100 planks leave at 2 each, moving 20 of the 200 out of inventory.
  expect(balances()).toEqual({ Inventory: 180, 'Stock Adjustment': 20 });
  // The form claims 92 in stock while 90 are held. The count of 91 must therefore add one plank
  // worth 2; going by the form would take one away.
  const counted = { productVariantCode: wood, quantity: 1, physicalQty: 91, actualSystemQty: 92, adjustmentType: 'STOCK_IN' };
  stock.audit({ ...head, stockAdjustmentItems: [counted] });
  expect(balances()).toEqual({ Inventory: 182, 'Stock Adjustment': 18 });

  // Four tables of eight planks each, at 64, and work for 16: each is worth 20.
  const plant = new Manufacturing(records, id);
  const order = { workOrderCode: 'W', documentSequenceCode: 'W', productCode: table, productName: 'Table', status: 'OPEN', quantity: 4, workOrderItems: [] };
  const { id: orderId } = plant.workOrders.add(order);
  plant.saveWorkOrder(orderId, { ...order, workOrderItems: [{ productCode: wood, reservedQuantitiesData: [{ warehouseCode, reservedQuantity: 32 }] }] });
  const card = { jobCardCode: 'J', workOrderCode: 'W', status: 'OPEN', iptime: 0, holdTime: 0, trackingHistory: null, operatorCostDetails: { actualCost: 16 } };
  // The card is added open and then saved as completed, after which the tables are expected in
  // stock.
  plant.saveJobCards([{ ...(plant.jobCards.add(card as unknown as JobCard) as JobCard), status: 'COMPLETED' }]);
  // Inventory loses 64 of planks and gains four tables at 20, so 182 becomes 198. The 16 of work
  // added to their value appears as a negative manufacturing cost.
  expect(balances()).toEqual({ Inventory: 198, 'Stock Adjustment': 18, 'Manufacturing Cost': -16 });

  const { code: contactCode } = addContact(records, id, { name: 'Hotel', currencyCode: 'MYR' });
  const salesOrderItems = [{ productCode: table, productQuantity: 3 }];
  const sale = new Documents(records, id).create('SALES_ORDER', { contactCode, salesOrderDate: turned(today()), salesOrderItems, fulfillmentComplete: true });
  // Three tables at 20 move 60 from inventory to the cost of goods sold.
  expect(balances()).toEqual({ Inventory: 138, 'Stock Adjustment': 18, 'Manufacturing Cost': -16, 'Cost of Goods Sold': 60 });

  // Whatever currency the goods were sold in, they come back at what they are worth.
  const returned = { salesReturnDate: turned(today()), currency: 'INR', exchangeRate: 20, salesReturnItems: [{ productCode: table, quantityToReturn: 1 }] };
  new Returns(records, id, 'sales').add(sale, returned);
  // One table comes back at 20, with no trace of the exchange rate, which is also 20. Only these
  // two balances are compared.
  expect(balances()).toMatchObject({ Inventory: 158, 'Cost of Goods Sold': 40 });
});
