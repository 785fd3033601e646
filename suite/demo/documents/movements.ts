/*
 * Writes the rarer ways in which goods move: a bill and an invoice fulfilled in two steps, a drop
 * shipment, and a sale of more kits than the opening stock. The inner helper document creates each
 * one through write, and move then books half of a document's goods under a serial and a batch
 * number. The bill has to come in before the invoice goes out, because the invoice's second step
 * uses numbers that the bill's first step brought.
 */
import { daysAgo, turned } from '../../engines/days';
import { type DocumentKindName, linesOf } from '../../engines/documentKinds';
import type { Document } from '../../engines/documents';
import { type GoodsEntry, goodsSideOf } from '../../engines/goodsShares';
import { found } from '../../engines/refusal';
import { productNamed } from '../products';
import type { Clerk } from './Clerk';
import { write } from './rarities';
import type { trades } from './trades';

/** Products, the tracked ones with what their numbers begin with. */
interface Goods {
  /**
   * The prefix is completed in writeMovements: 'CB5' becomes "CB5-1901".
   */
  serial: [name: string, prefix: string];
  batch: [name: string, prefix: string];
  plain: string;
  assembled: string;
}

const goods: Record<keyof typeof trades, Goods> = {
  india: {
    serial: ['Electric Chai Boiler 5 l', 'CB5'],
    batch: ['Munnar Green Tea 100 g', 'MGT'],
    plain: 'Banana Chips 200 g',
    assembled: 'Chai Lover’s Gift Box',
  },
  unitedStates: { serial: ['Headlands Gravel Bike', 'HGB'], batch: ['Chain Lube 4 oz', 'LUB'], plain: 'Floor Pump', assembled: 'Hand-Built Rear Wheel' },
  unitedKingdom: {
    serial: ['Cordless Hedge Trimmer', 'CHT'],
    batch: ['Seaweed Feed 1 l', 'SWF'],
    plain: 'Galvanised Watering Can 9 l',
    assembled: 'Windowsill Herb Kit',
  },
};

/** One step for the lines of a serial, a batch and a plain product. */
function move({ documents }: Clerk, document: Document, age: number, serial: string, batch: string) {
  // Deliveries and receipts use different keys, so the same code can book either.
  const { dateKey, linesKey, entriesKey } = goodsSideOf(document);
  const dates = { manufacturingDate: turned(daysAgo(90)), expiryDate: turned(daysAgo(-640)) };
  const entry = (serialBatchNumber: string, units: number): GoodsEntry => ({ serialBatchNumber, batchSize: units, qtyToFulfil: units, warehouseCode: 'WH-1' });
  // Matched to the lines by position: serial, batch, plain. The units are fixed at 1 and 4, half
  // of the 2 and 8 in "mixed", and have to change together with those. The plain product has no
  // numbers to record.
  const entries = [[entry(serial, 1)], [{ ...entry(batch, 4), ...dates }], []];
  // Both steps take half of the line's full quantity, so two calls complete it: 2, 8 and 6 move as
  // 1, 4 and 3 each time.
  const lines = linesOf(document).map((line, place) => ({
    ...documents.goods.lineFor(document, line, (line.productQuantity ?? 0) / 2),
    [entriesKey]: entries[place],
  }));
  documents.goods.add(document, { [dateKey]: turned(daysAgo(age)), [linesKey]: lines });
}

/** A bill and an invoice whose goods moved in two steps, a drop shipment, and an invoice for more kits than are built. The stock ends as it was. */
export function writeMovements(business: keyof typeof trades, clerk: Clerk) {
  const { serial, batch, plain, assembled } = goods[business];
  const [customer, [vendor]] = [found(clerk.trade.customers[3]), found(clerk.trade.suppliers[1])];
  // The deal is kind, contact name and age in days. Lines are priced inside the callback because
  // they need the finished deal.
  const document = (number: string, deal: [DocumentKindName, string, number], quantities: Record<string, number>, more = {}) =>
    write(clerk, number, deal, (written) => Object.entries(quantities).map(([name, quantity]) => clerk.productLine(written, name, quantity)), more);
  const stockOf = (name: string) => productNamed(clerk.records, clerk.tenantId, name).inventory?.openingQuantity ?? 0;

  // The order of the keys becomes the order of the lines, which move depends on.
  const mixed = { [serial[0]]: 2, [batch[0]]: 8, [plain]: 6 };
  const bill = document('SPLIT-IN', ['PURCHASE_INVOICE', vendor, 36], mixed, { purchaseInvoiceType: 'INVENTORY' });
  move(clerk, bill, 36, `${serial[1]}-1901`, `${batch[1]}-A1`);
  move(clerk, bill, 34, `${serial[1]}-1902`, `${batch[1]}-A2`);
  const invoice = document('SPLIT-OUT', ['SALES_INVOICE', customer, 33], mixed);
  // One older serial and batch number go out here, and one pair from the bill goes out below.
  // Quantities end where they began, with the numbers 1902 and A2 left in place of 1003 and 11.
  move(clerk, invoice, 33, `${serial[1]}-1003`, `${batch[1]}-11`);
  move(clerk, invoice, 31, `${serial[1]}-1901`, `${batch[1]}-A1`);

  const sale = document('DROP-1', ['SALES_INVOICE', customer, 17], { [plain]: 4 });
  // The sale has to exist first: the purchase order links to its code and takes over its shipTo,
  // so that the vendor delivers straight to the customer.
  const linkedDocuments = [{ documentType: sale.documentType, documentCode: sale.code, documentSequenceCode: sale.documentSequenceCode }];
  document('DROP-1-PO', ['PURCHASE_ORDER', vendor, 17], { [plain]: 4 }, { orderType: 'INVENTORY', dropShip: true, linkedDocuments, shipTo: sale.shipTo });

  // Always three more than the opening quantity: with 5 kits at the opening, 8 are ordered. An
  // untracked product counts as 0.
  document('KITS-1', ['SALES_INVOICE', customer, 8], { [assembled]: stockOf(assembled) + 3, [plain]: 2 });
}
