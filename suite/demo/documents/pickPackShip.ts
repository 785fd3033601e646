/*
 * Creates one web order for each stage of warehouse work and takes it just that far. For every
 * stage, writeWarehouseWork has writeOrder create the document and then passes its code to
 * advance. There the order goes through picking, packing and shipping in turn, and returns at the
 * first step it does not reach. Later steps use what earlier ones returned, so their order is
 * fixed.
 */
import { daysAgo, turned } from '../../engines/days';
import type { Line } from '../../engines/documentKinds';
import { type Carton, type Item, PickPackShip, type Reference } from '../../engines/pickPackShip';
import { found } from '../../engines/refusal';
import { warehouseIn } from '../../engines/warehouses';
import type { Clerk, Deal } from './Clerk';
import { openWith } from './goods';
import type { trades } from './trades';

/** Two products of the primary warehouse, and one that is sold out. */
const goods = {
  india: ['Tellicherry Pepper 100 g', 'Wild Honey 250 g', 'Dry Ginger Powder 100 g'],
  unitedStates: ['Light Set, USB-C', 'Floor Pump', 'Disc Brake Pads'],
  unitedKingdom: ['Bypass Secateurs', 'Galvanised Watering Can 9 l', 'Leather Gardening Gloves'],
} as const;

/** "WEB-101" has come the whole way, and "WEB-111" waits for goods. */
const stages = [
  'SHIPPED',
  'PARTIAL_SHIPPED',
  'SHIPPING_IN_PROGRESS',
  'READY_TO_SHIP',
  'PACKED',
  'PACKING_IN_PROGRESS',
  'READY_TO_PACK',
  'PICKING_IN_PROGRESS',
  'READY_TO_PICK',
  'PENDING',
  'SHORT',
] as const;
type Stage = (typeof stages)[number];

/**
 * Added to every carton of an order that gets as far as shipping, whether or not the carton has
 * left.
 */
const byCourier = { deliveryType: 'Courier', carrier: 'Swift Parcel', box: { type: 'Small Box', length: '30', width: '20', height: '15' }, boxWeight: '1.5' };

/** Each line has a carton of its own. */
const cartonFor = ({ id, quantity }: Item, place: number): Carton => ({
  cartonId: `SPCTN${place + 1}`,
  label: `Carton ${place + 1}`,
  status: 'PACKED',
  packedQuantity: quantity,
  capacity: quantity,
  packedItemQuantities: [{ shipmentDocumentItemId: id, packedQuantity: quantity }],
  box: {},
  shipped: false,
});

function writeOrder(clerk: Clerk, turn: number, age: number, linesOf: (deal: Deal) => Line[]) {
  const { customers } = clerk.trade;
  // Businesses that have sales orders switched on get those; for the others a quotation stands in
  // as the order.
  const kind = (clerk.organisation.additionalSettings as { ENABLE_SO?: boolean }).ENABLE_SO ? 'SALES_ORDER' : 'QUOTATION';
  const deal: Deal = { kind, age, contact: clerk.contact(found(customers[turn % customers.length])) };
  // Turn 0 is "WEB-101". Fulfilment is planned for 30 days after the order, the same day as the
  // due date in body.
  const more = { documentSequenceCode: `WEB-${101 + turn}`, fulfillmentDate: turned(daysAgo(age - 30)) };
  return clerk.documents.create(kind, { ...clerk.body(deal, linesOf(deal)), ...more });
}

/** Takes an order through the warehouse, up to its stage. */
function advance(clerk: Clerk, ref: Reference, stage: Stage, age: number) {
  const engine = new PickPackShip(clerk.records, clerk.tenantId);
  // Stages are listed from the furthest to the least advanced, so a smaller index means further
  // along. 'PACKED' (4) reaches 'READY_TO_PACK' (6) but not 'READY_TO_SHIP' (3). Moving an entry
  // in the list changes what every order goes through.
  const reaches = (step: Stage) => stages.indexOf(stage) <= stages.indexOf(step);
  // 'PENDING' and 'SHORT' end here: the order exists, but has no pick list.
  if (!reaches('READY_TO_PICK')) return;

  const { id, code, name } = warehouseIn(clerk.records, clerk.tenantId);
  const warehouse = { id, code, name };
  const prepared = found(engine.prepare([ref]).ppsDocuments[0]);
  const status = 'READY_TO_PICK';
  const ppsDocumentItems = prepared.ppsDocumentItems.map((item) => {
    // Read before the pick list is generated, as the stock free at that moment.
    const availableQuantity = engine.ledger.free(item.productCode, code);
    return { ...item, status, warehouse, availableQuantity, pickedQuantity: 0, packedQuantity: 0, picked: false, insufficientQuantity: false };
  });
  const head = { status, picklistStatus: status, warehouse, sequenceNumber: prepared.documentSequenceCode, barcodeScanner: false };
  const list = engine.generate({ ...head, ppsDocuments: [{ ...prepared, status, ppsDocumentItems }] }, age);
  if (!reaches('PICKING_IN_PROGRESS')) return;

  const document = found(list.ppsDocuments[0]);
  const isPicked = reaches('READY_TO_PACK');
  // A slice up to undefined takes all items. With picking still in progress only the first is
  // picked. The items are changed in place, so the list saved below already contains them.
  for (const item of document.ppsDocumentItems.slice(0, isPicked ? undefined : 1)) Object.assign(item, { status: 'PICKED', pickedQuantity: item.quantity });
  document.status = isPicked ? 'PICKED' : 'PICKING_IN_PROGRESS';
  engine.savePickList(list.id, { ...list, status: document.status });
  if (!reaches('PACKING_IN_PROGRESS')) return;

  const isPacked = reaches('PACKED');
  // Copied so that marking items as packed leaves the pick list's items at 'PICKED'.
  const items = structuredClone(document.ppsDocumentItems);
  // As with picking, half-done packing covers just the first item, and only items in this list get
  // a carton.
  const inCartons = items.slice(0, isPacked ? undefined : 1);
  for (const item of inCartons) Object.assign(item, { status: 'PACKED', packedQuantity: item.quantity });
  const packed = { ...document, status: isPacked ? 'PACKED' : 'PACKING_IN_PROGRESS', ppsDocumentItems: items, shipmentPackages: inCartons.map(cartonFor) };
  // The returned cartons are used from here on, because shipping needs their id, which cartonFor
  // does not set.
  const { shipmentPackages } = engine.pack(packed, true);
  if (reaches('READY_TO_SHIP')) engine.readyToShip(ref);
  if (!reaches('SHIPPING_IN_PROGRESS')) return;

  // One flag for each of the two cartons: both true for 'SHIPPED', only the first for
  // 'PARTIAL_SHIPPED', and neither for 'SHIPPING_IN_PROGRESS'. An order with a third line would
  // need a third flag.
  const gone = [reaches('PARTIAL_SHIPPED'), reaches('SHIPPED')];
  // A carton with id 7 gets the tracking number SP48200007. Cartons that stay behind keep the
  // status they came with.
  const leaving = (carton: Carton, place: number) => ({
    ...carton,
    ...byCourier,
    ...(gone[place] && { status: 'SHIPPED', shipped: true, trackingNumber: `SP${48200000 + Number(carton.id)}` }),
  });
  // Shipping is dated one day after the order.
  engine.ship(ref, shipmentPackages.map(leaving), age - 1);
}

/** An order from the web shop at each stage of picking, packing and shipping. Their numbers were typed, and take none from the history. */
export function writeWarehouseWork(business: keyof typeof trades, clerk: Clerk) {
  const [first, second, soldOut] = goods[business];
  for (const [turn, stage] of stages.entries()) {
    // The further along an order is, the older it is: 'SHIPPED' is 40 days old and 'SHORT' 30.
    const age = 40 - turn;
    const { code, documentType } = writeOrder(clerk, turn, age, (deal) => {
      const lines = [clerk.productLine(deal, first, 2), clerk.productLine(deal, stage === 'SHORT' ? soldOut : second, 1)];
      // Done while the lines are being made, and so before the order is created and its goods
      // leave the warehouse.
      if (stage === 'SHIPPED') openWith(clerk, true, lines);
      return lines;
    });
    advance(clerk, { documentCode: code, documentType }, stage, age);
  }
}
