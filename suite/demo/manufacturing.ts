/*
 * Builds the bicycle assembly of the American demo business: parts and a bill of materials, then
 * operators, workstations and operations, then twelve work orders with their job cards. Products
 * and masters are made first since orders and cards refer to their ids. Each order is added, saved
 * again with its materials and allotments, given its cards and, if it is finished, completed.
 * Serial numbers are handed out from one shared list, so the sequence of orders decides who gets
 * which motor.
 */
import { daysAgo, turned } from '../engines/days';
import { Manufacturing, type Material, type WorkOrder } from '../engines/manufacturing';
import { Products } from '../engines/products';
import { found } from '../engines/refusal';
import type { Row, Store } from '../engines/store';
import { systemUnitIds } from '../engines/units';
import { warehouseIn } from '../engines/warehouses';
import { defaultAccounts as accounts } from '../reference/accounts';
import type { DemoRecords } from './records';

/**
 * A negative count of days lies ahead: the batch was made 200 days ago and expires in 700.
 */
const batch = (serialBatchNumber: string, batchSize: number) => ({
  serialBatchNumber,
  batchSize,
  manufacturingDate: turned(daysAgo(200)),
  expiryDate: turned(daysAgo(-700)),
});
/**
 * Numbers MOT-2001 to MOT-2024. Their count has to agree with the motor's stock of 24, just as the
 * two grease batches of 30 and 20 add up to 50.
 */
const motors = Array.from({ length: 24 }, (_, unit) => ({ serialBatchNumber: `MOT-${2001 + unit}`, batchSize: 1 }));

/** `each` is what one bicycle takes; `depot` lies in the second warehouse, besides the `stock` of the first. */
const parts = {
  frame: { name: 'Aluminum Frame 54 cm', barcode: '0860943001013', price: 140, stock: 40, each: 1 },
  motor: { name: 'Hub Motor 250 W', barcode: '0860943001020', price: 210, stock: 24, each: 1, tracking: 'SERIAL', entries: motors },
  grease: {
    name: 'Bearing Grease 2 oz',
    barcode: '0860943001037',
    price: 4,
    stock: 50,
    each: 1,
    tracking: 'BATCH',
    entries: [batch('GRS-01', 30), batch('GRS-02', 20)],
  },
  bolts: { name: 'Bolt Set M5', barcode: '0860943001044', price: 2.5, stock: 70, depot: 40, each: 4 },
  saddle: { name: 'Touring Saddle', barcode: '0860943001051', price: 22, stock: 30, each: 1 },
  gelSaddle: { name: 'Gel Saddle', barcode: '0860943001068', price: 26, stock: 12, each: 0 },
};
/**
 * Without `tracking` a part is counted by quantity alone; with it, `entries` lists the serial
 * numbers or batches that make up the stock.
 */
type Part = { name: string; barcode: string; price: number; stock: number; depot?: number; tracking?: string; entries?: typeof motors };

/** Oldest first: its status, how many bicycles, how much is allotted, and the statuses of its cards, one letter for each step. */
const orders: [status: string, bicycles: number, allotted: 'all' | 'some' | 'none', cards: string][] = [
  ['COMPLETED', 2, 'all', 'CCCC'],
  ['COMPLETED', 1, 'all', 'CCXC'],
  ['COMPLETED', 3, 'all', 'CCCC'],
  ['ON_HOLD', 2, 'some', 'CHOO'],
  ['IN_PROGRESS', 2, 'all', 'CCCP'],
  ['IN_PROGRESS', 1, 'all', 'CCPO'],
  ['ON_HOLD', 4, 'none', 'HOXO'],
  ['IN_PROGRESS', 3, 'some', 'CPOO'],
  ['IN_PROGRESS', 2, 'some', 'POOO'],
  ['OPEN', 5, 'none', ''],
  ['OPEN', 2, 'some', ''],
  ['OPEN', 2, 'none', 'OOOO'],
];
/**
 * A letter missing here would fall back to OPEN when the cards are made.
 */
const cardStatuses: Record<string, string> = { O: 'OPEN', P: 'IN_PROGRESS', H: 'ON_HOLD', X: 'CANCELLED', C: 'COMPLETED' };

/**
 * The steps refer to these by position, so reordering the list reassigns the work.
 */
const workers = [
  { name: 'Diego Ramos', email: 'diego@harborbikes.example', costPerHour: 30, fixedRate: 2 },
  { name: 'June Park', email: 'june@harborbikes.example', costPerHour: 36, fixedRate: 0 },
  { name: 'Walt Jensen', email: null, costPerHour: 24, fixedRate: 1 },
];

/** Each step waits for the one before, but for the last. */
const steps = [
  {
    name: 'Frame preparation',
    station: 'Frame bench',
    minutes: 30,
    costPerHour: 60,
    fixedRate: 5,
    worker: 0,
    instructions: 'Face the head tube and chase all threads.\nGrease 100% of them.',
  },
  {
    name: 'Motor and wiring',
    station: 'Electrics bench',
    minutes: 45,
    costPerHour: 48,
    fixedRate: 8,
    worker: 0,
    instructions: 'Tighten the axle nuts to 40 N·m.',
  },
  { name: 'Test ride', station: 'Test stand', minutes: 20, costPerHour: 24, fixedRate: 0, worker: 1 },
  { name: 'Packing', station: 'Packing table', minutes: 15, costPerHour: 12, fixedRate: 3, worker: 2 },
];

/** Harbor Bikes assembles an electric bicycle. */
export const demoManufacturing: DemoRecords = ({ records }, { unitedStates: tenantId }) => {
  const plant = new Manufacturing(records, tenantId);
  // Comes before the orders, which need the product codes of the bicycle and its parts.
  const { bicycle, materials } = addProducts(records, tenantId);
  const addCards = addMasters(plant);
  const { code: warehouseCode, name: warehouseName } = warehouseIn(records, tenantId);
  // A copy, because allotting removes entries, and `motors` is also the list of serial numbers
  // that the part itself carries.
  const freeMotors = [...motors];

  // Answers the same reservation in two shapes, by warehouse and by product. `bicycles` is the
  // number to reserve for, which can be less than the order's quantity.
  function allotment({ productCode, quantity, tracking }: (typeof materials)[number], bicycles: number) {
    const place = { warehouseCode, warehouseName };
    // Serial parts give one share for each motor, taken off the front of the free list, so no
    // motor is allotted twice; the orders use 13 of the 24. Other parts give a single share: bolts
    // for two bicycles are 4 × 2 = 8. Grease is drawn from the first batch, whose 30 cover the 13
    // needed.
    const shares =
      tracking === 'SERIAL'
        ? freeMotors.splice(0, bicycles).map((entry) => ({ entry, taken: 1 }))
        : [{ entry: tracking && parts.grease.entries[0], taken: quantity * bicycles }];
    // An untracked part has no entry and so gets an empty list of numbers.
    const numbers = ({ entry, taken }: (typeof shares)[number]) => (entry ? [{ ...entry, ...place, qtyToFulfil: taken, reservedQuantity: taken }] : []);
    return {
      warehouseInventoryData: shares.map((share) => ({ ...place, quantity: share.taken, advancedTrackingData: numbers(share) })),
      reservedQuantitiesData: shares.map((share) => ({
        productCode,
        warehouseCode,
        reservedQuantity: share.taken,
        advancedTrackingType: tracking ?? 'NONE',
        advancedTrackingMetaDtos: numbers(share),
      })),
    };
  }

  orders.forEach(([status, bicycles, allotted, cards], index) => {
    const workOrderItems = materials.map((material, place): Material => {
      // With "some", the first four materials are reserved for one bicycle and the fifth, the
      // saddle, not at all. This leans on the order of the keys in `parts`. A share of 0 leads to
      // empty lists below.
      const share = { all: bicycles, some: place < 4 ? 1 : 0, none: 0 }[allotted];
      return {
        productCode: material.productCode,
        plannedQuantity: material.quantity * bicycles,
        sourceWarehouseCode: warehouseCode,
        productSubstitutesDetails: [],
        ...(share ? allotment(material, share) : { warehouseInventoryData: [], reservedQuantitiesData: [] }),
      };
    });
    // Added without materials at first, to obtain the id under which it is saved again. A finished
    // order starts as in progress, since completing it is a separate step. Delivery dates run from
    // 12 days ago for the first order, through today for the fifth, to 21 days ahead for the last.
    const order = plant.workOrders.add({
      workOrderCode: `WOC${String(index + 1).padStart(5, '0')}`,
      documentSequenceCode: `WO-${1001 + index}`,
      productCode: bicycle.productId,
      productName: bicycle.name,
      deliveryDate: turned(daysAgo(12 - index * 3)),
      status: status === 'COMPLETED' ? 'IN_PROGRESS' : status,
      quantity: bicycles,
      workOrderItems: [],
    });
    // Materials and reservations arrive with this save; `reservedStock` is true for a partial
    // allotment too.
    const stored = found(plant.saveWorkOrder(order.id, { ...order, workOrderItems, reservedStock: allotted !== 'none' }));
    // Card dates go from 24 days ago to 2 days ago, two days for each order.
    addCards(order, cards, turned(daysAgo(24 - index * 2)));
    // Completion comes last, when the order has its materials and cards, and is dated to the day
    // of delivery.
    if (status === 'COMPLETED') plant.complete(stored, daysAgo(12 - index * 3));
  });
};

/**
 * Creates the parts, the substitute saddle and the bicycle, in an order that has each id ready
 * before something refers to it.
 */
function addProducts(records: Store, tenantId: number) {
  const products = new Products(records, tenantId);
  // `more` is spread over the defaults, which is how the bicycle turns from a purchased part into
  // a sold product with a bill of materials. For the parts, `price` is what they cost, and they
  // have no sales price.
  const add = ({ name, barcode, price, stock, depot, tracking = 'NONE', entries }: Part, more?: object) => {
    const product = products.create({
      name,
      description: '',
      barcode,
      type: 'TRACKED',
      productTransactionType: 'PURCHASE',
      stockUom: systemUnitIds.UNIT,
      customField: [],
      salesPrice: 0,
      purchasePrice: price,
      taxable: true,
      salesAccountCode: accounts.salesAccount,
      salesReturnAccountCode: accounts.salesAccount,
      purchaseAccountCode: accounts.inventoryPurchaseAccount,
      purchaseReturnAccountCode: accounts.inventoryPurchaseAccount,
      inventory: {
        openingQuantity: stock,
        openingValuation: stock * price,
        costOfGoodsSoldAccountCode: accounts.costOfGoodsSoldAccount,
        inventoryAccountCode: accounts.inventoryAccount,
        stockAdjustmentAccountCode: accounts.stockAdjustmentAccount,
        warehouseCode: warehouseIn(records, tenantId).code,
      },
      advancedTracking: tracking,
      advancedTrackingMetaData: entries,
      ...more,
    });
    // The opening stock above covers just the first warehouse, so a part without a depot is
    // finished here.
    if (!depot) return product;
    products.ledger.put(product.productId, { warehouseCode: 'WH-2' }, depot);
    // The opening is restated for both warehouses together: 70 + 40 = 110 bolt sets at 2.50, worth
    // 275.
    products.reopen(product.id, stock + depot, (stock + depot) * price);
    return product;
  };
  // The gel saddle is kept out of the materials, as it is merely a substitute for the touring
  // saddle.
  const { gelSaddle, ...needed } = parts;
  const substitutes = [{ productId: add(gelSaddle).productId }];
  // The comparison with `parts.saddle` is by identity and works because `needed` holds the same
  // objects. `tracking` stays undefined for untracked parts, which `allotment` relies on.
  const materials = Object.values<Part & { each: number }>(needed).map((part) => ({
    productCode: add(part).productId,
    itemName: part.name,
    quantity: part.each,
    tracking: part.tracking,
    bomProductSubstitutesDetails: part === parts.saddle ? substitutes : [],
  }));
  // Made after the parts, whose codes go into its bill. `tracking` is left out there, as it serves
  // the allotment only.
  const bicycle = add(
    { name: 'Presidio E-Bike', barcode: '0860943001075', price: 0, stock: 0 },
    {
      type: 'BILL_OF_MATERIALS',
      productTransactionType: 'SALES',
      salesPrice: 1490,
      manufacturingCostAccountCode: accounts.manufacturingCost,
      bomProductsConfiguration: materials.map(({ tracking: _tracking, ...component }) => component),
    },
  );
  return { bicycle, materials };
}

/** Answers what gives a work order its job cards. */
function addMasters(plant: Manufacturing) {
  // The ids come from the stored rows, while the result keeps the positions of `workers`, so that
  // a step's `worker` still finds its operator.
  const operators = workers.map((worker) => {
    const { id } = plant.masters('operators').add(worker);
    return { operatorId: id, operatorName: worker.name, workerId: `W-${id}`, costPerHour: worker.costPerHour, fixedRate: worker.fixedRate };
  });
  // Every operation lists all three operators; the step's own `worker` decides who appears on a
  // card. The workstation is added first because the operation stores its id.
  const operations = steps.map((step) => {
    const { name, minutes: operationTime, costPerHour, fixedRate } = step;
    const workstationId = plant.masters('workstations').add({ workstationName: step.station }).id;
    const { id } = plant
      .masters('operations')
      .add({ name, operationTime, defaultWorkstation: workstationId, costPerHour, fixedRate, additionalCost: 0, operators });
    return { ...step, operationId: id, workstationId };
  });

  return (order: Row<WorkOrder>, letters: string, jobCardDate: string) => {
    // Orders whose id leaves 1 when divided by 3 have no sales order behind them; others get a
    // number made from the id, such as SO-2003 for id 3.
    const salesOrderSequenceCode = order.id % 3 === 1 ? null : `SO-${2000 + order.id}`;
    // One card for each letter, so an empty string gives none. `rates` gathers what isn't named,
    // including the hourly cost and fixed rate of the step.
    operations.slice(0, letters.length).forEach(({ name, operationId, workstationId, minutes, worker, instructions, ...rates }, place) => {
      // Numbering runs on across all orders. It counts the existing rows, so the cards of one
      // order have consecutive numbers, and `number - 1` in the dependency below is the card of
      // the previous step.
      const number = plant.jobCards.rows.length + 1;
      const codeOf = (card: number) => `JCC${String(card).padStart(5, '0')}`;
      const status = cardStatuses[letters.charAt(place)] ?? 'OPEN';
      // Finished steps took five minutes longer than planned; other cards have no actual time and
      // so an actual cost of 0.
      const actualTime = status === 'COMPLETED' ? minutes + 5 : null;
      // Used for the workstation and for the operator. Frame preparation plans 30 minutes at 60 an
      // hour plus 5, which is 35, and its actual 35 minutes come to 40. For its operator, at 30 an
      // hour plus 2, the figures are 17 and 19.50.
      const costs = ({ costPerHour = 0, fixedRate = 0 } = {}) => {
        const costOf = (time: number) => Number(((time / 60) * costPerHour + fixedRate).toFixed(2));
        return { plannedCost: costOf(minutes), additionalCost: 0, actualCost: actualTime ? costOf(actualTime) : 0 };
      };
      // Cards on hold count as started. It decides whether there is a tracking history and a
      // running time, and whether the packing step already has its operator.
      const started = status !== 'OPEN' && status !== 'CANCELLED';
      // Running time is minutes times 60: 2,100 for a finished frame preparation, 720 for a card
      // in progress or on hold. Instructions are percent-encoded before `btoa`, which rejects
      // characters beyond Latin-1, so a reader has to undo both steps in reverse.
      plant.jobCards.add({
        jobCardCode: codeOf(number),
        documentSequenceCode: `JC-${1000 + number}`,
        status,
        jobCardDate,
        deliveryDate: order.deliveryDate,
        workOrderCode: order.workOrderCode,
        workOrderSequenceCode: order.documentSequenceCode,
        workOrderItemCode: order.productCode,
        workOrderItemName: order.productName,
        workOrderSourceDetails: salesOrderSequenceCode ? [{ workOrderSource: 'SALES_ORDER', salesOrderSequenceCode }] : [],
        salesOrderSequenceCode,
        operationId,
        operationName: name,
        workstationId,
        operatorDetails: worker === 2 && !started ? null : operators[worker],
        operationCostDetails: costs(rates),
        operatorCostDetails: costs(operators[worker]),
        plannedTime: minutes,
        actualTime,
        iptime: started ? (actualTime ?? 12) * 60 : 0,
        holdTime: status === 'ON_HOLD' ? 5400 : 0,
        trackingHistory: started ? [{ status, at: Date.now() }] : null,
        instructions: instructions ? btoa(encodeURIComponent(instructions)) : null,
        jobcardDependency: { jobcardDependencyList: place === 1 || place === 2 ? [codeOf(number - 1)] : [] },
      });
    });
  };
}
