/*
 * Moves sales documents through a warehouse: a pick list reserves their stock, each picked
 * document gets a consignment, and the `status` of that consignment carries it through packing and
 * shipping. The steps build on each other, from `generate` over `savePickList`, `pack` and
 * `readyToShip` to `ship`, and a step refuses a consignment that is not at its stage. The void
 * methods lead back the same way, last step first. Reservations live in the ledger, while
 * `fulfillmentType` on the source document keeps it from being picked twice.
 */
import { roundQuantity } from './amounts';
import { daysAgo, turned } from './days';
import { type DocumentKindName, dayOf, documentKinds, type Line, linesOf } from './documentKinds';
import { type Document, Documents, documentsOf } from './documents';
import { Ledger } from './ledger';
import { productsOf } from './products';
import { found, Refusal } from './refusal';
import type { Fields, Store } from './store';

export interface Reference {
  documentCode: string;
  documentType: string;
}

interface NamedWarehouse {
  code: string;
  name: string;
}

/**
 * A serial or batch number with the quantity taken from it. Entries without a number are dropped
 * at delivery.
 */
interface Taken {
  serialBatchNumber?: string | null;
  qtyToFulfil?: number | null;
}

/**
 * `documentItemCode` ties the item to its line in the source document, which `deliver` relies on
 * to find the serials and batches.
 */
export interface Item extends Fields {
  id?: number;
  documentItemCode: string;
  productCode: string;
  itemName: string;
  quantity: number;
  warehouseInventoryPPSData?: { advancedTrackingData?: Taken[] | null }[] | null;
}

export interface Carton extends Fields {
  id?: number;
  label: string;
  status: string;
  packedItemQuantities?: { shipmentDocumentItemId?: number; packedQuantity: number }[];
}

export interface PickedDocument extends Reference, Fields {
  documentSequenceCode: string;
  status?: string;
  ppsDocumentItems: Item[];
  shipmentPackages?: Carton[];
}

export interface PickList extends Fields {
  status?: string;
  warehouse?: NamedWarehouse;
  ppsDocuments: PickedDocument[];
}

/** A document from the moment that it is picked. */
export interface Consignment extends PickedDocument {
  status: string;
  warehouse: NamedWarehouse;
  /** The goods record of its shipping. */
  fulfillmentCode?: string;
}

/**
 * Any status outside this list, from `READY_TO_SHIP` on, counts as shipping.
 */
const packStatuses = ['READY_TO_PACK', 'PACKING_IN_PROGRESS', 'PACKED'];
const isPacking = ({ status }: Consignment) => packStatuses.includes(status);
/**
 * Both code and type have to match.
 */
const names = (ref: Reference) => (other: Reference) => other.documentCode === ref.documentCode && other.documentType === ref.documentType;
const itemsOf = (list: PickList) => list.ppsDocuments.flatMap(({ ppsDocumentItems }) => ppsDocumentItems);

/**
 * A product can stand on several lines, so its quantities are added before they are compared with
 * the stock. Lines of 2 and 3 become one need of 5, which a stock of 4 fails, though each line
 * alone would pass.
 */
function totals(items: { productCode: string; quantity: number }[]) {
  const sums = new Map<string, number>();
  for (const { productCode, quantity } of items) sums.set(productCode, roundQuantity((sums.get(productCode) ?? 0) + quantity));
  return [...sums];
}

/** One organisation's sales on their way through the warehouse. Their stock is reserved from the pick list until they are shipped. */
export class PickPackShip {
  private readonly documents: Documents;
  readonly ledger: Ledger;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.documents = new Documents(records, tenantId);
    this.ledger = new Ledger(records, tenantId);
  }

  get pickLists() {
    return this.records.collection<PickList>('pickLists', this.tenantId);
  }

  get consignments() {
    return this.records.collection<Consignment>('consignments', this.tenantId);
  }

  /**
   * The stock is asked for here without a warehouse, while `generate` asks for the one that was
   * chosen.
   */
  pending() {
    return documentsOf(this.records, this.tenantId)
      .rows.filter((document) => this.waits(document))
      .map((document) => ({
        code: document.code,
        type: document.documentType,
        documentSequenceCode: document.documentSequenceCode,
        documentDate: dayOf(document, 'dateKey'),
        shipByDate: document.fulfillmentDate ? turned(String(document.fulfillmentDate)) : null,
        contactName: this.documents.listed(document).contact.name,
        quantityAvailable: totals(this.itemsIn(document)).every(([productCode, quantity]) => quantity <= this.ledger.free(productCode)),
        fulfillmentType: 'NONE',
      }));
  }

  /** A pick list that isn't saved yet. */
  prepare(refs: Reference[]): PickList {
    const ppsDocuments = refs.map((ref) => {
      const document = this.waiting(ref);
      const { code: documentCode, documentType, documentSequenceCode, fulfillmentDate: shipByDate = null } = document;
      const documentDate = turned(dayOf(document, 'dateKey'));
      return { documentCode, documentType, documentSequenceCode, documentDate, shipByDate, ppsDocumentItems: this.itemsIn(document) };
    });
    return { ppsDocuments };
  }

  /**
   * All checks come before the first change, so a refused list leaves nothing reserved and no
   * document marked. `age` dates the list that many days back.
   */
  generate(sent: PickList, age = 0) {
    const warehouseCode = sent.warehouse?.code;
    if (!warehouseCode || !sent.ppsDocuments?.length) throw new Refusal(400, 'A pick list needs a warehouse and a document.');
    const sources = sent.ppsDocuments.map((ref) => this.waiting(ref));
    const needed = totals(itemsOf(sent));
    if (needed.some(([code, quantity]) => quantity > this.ledger.free(code, warehouseCode))) {
      throw new Refusal(400, 'The warehouse does not hold enough for this pick list.');
    }
    for (const [code, quantity] of needed) this.ledger.reserve(code, warehouseCode, quantity);
    // From here on `waits` is false for these documents, so a second list can't reserve for them
    // again.
    for (const source of sources) source.fulfillmentType = 'PICK_PACK_SHIP';
    const list = this.pickLists.add({ ...structuredClone(sent), createdDate: daysAgo(age), createdAt: daysAgo(age) });
    list.code = `PL-${String(list.id).padStart(7, '0')}`;
    // The ids run on across all documents of the list: list 3 numbers its items 3001, 3002 and so
    // on. They need the id of the list, so they come after it is stored.
    for (const [place, item] of itemsOf(list).entries()) item.id = list.id * 1000 + place + 1;
    return list;
  }

  /**
   * Saving again replaces the consignments: each document's old one goes first, so there are no
   * duplicates, and a document that is no longer `PICKED` ends up without one. Cartons would be
   * lost that way, hence the refusal.
   */
  savePickList(id: number | string, sent: PickList) {
    const list = this.pickList(id);
    this.refuseWithCartons(list);
    Object.assign(list, { status: sent.status, picklistStatus: sent.status, ppsDocuments: structuredClone(sent.ppsDocuments) });
    for (const document of list.ppsDocuments) {
      this.forget(document);
      if (document.status !== 'PICKED') continue;
      // A copy of its own, so that packing can change the items while the list keeps them as
      // picked, for `voidPacking` to restore.
      this.consignments.add({ ...structuredClone(document), warehouse: found(list.warehouse), status: 'READY_TO_PACK' });
    }
    return list;
  }

  voidPickList(code: string) {
    const list = this.pickList(code);
    this.refuseWithCartons(list);
    for (const { productCode, quantity } of itemsOf(list)) this.ledger.release(productCode, found(list.warehouse).code, quantity);
    for (const ref of list.ppsDocuments) {
      this.forget(ref);
      // Without the mark the source can wait for a pick list again. Documents made from it lose
      // theirs too.
      for (const document of [this.source(ref), ...this.documents.madeFrom(ref.documentCode)]) delete document.fulfillmentType;
    }
    this.pickLists.remove(list.id);
  }

  pickList(key: number | string) {
    return found(this.pickLists.find(key), 'This pick list does not exist.');
  }

  consignment(ref: Reference) {
    return found(this.consignments.rows.find(names(ref)), 'This document has not been picked.');
  }

  /**
   * `isFirst` tells packing for the first time from changing it: the first needs a consignment
   * without cartons, the second one with some. An empty list of cartons counts as none.
   */
  pack(sent: PickedDocument, isFirst: boolean) {
    const stored = this.inPacking(sent);
    if (isFirst === !!stored.shipmentPackages?.length) throw new Refusal(400, `This document has ${isFirst ? 'cartons already' : 'no cartons yet'}.`);
    if (!packStatuses.includes(sent.status ?? '')) throw new Refusal(400, 'This is no status of packing.');
    const cartons = sent.shipmentPackages ?? [];
    // A new carton never takes the id of a voided one.
    const shipmentPackages = cartons.map((carton) => ({ ...carton, id: carton.id ?? this.records.collection('cartons', this.tenantId).add({}).id }));
    // Only these three fields are taken from what was sent. The copy keeps the caller's objects
    // out of the store.
    return Object.assign(stored, structuredClone({ status: sent.status, ppsDocumentItems: sent.ppsDocumentItems, shipmentPackages }));
  }

  voidPacking(ref: Reference) {
    const stored = this.inPacking(ref);
    // The pick list still has the quantities as picked, whatever packing made of them.
    const picked = found(this.pickLists.rows.flatMap(({ ppsDocuments }) => ppsDocuments).find(names(ref)));
    Object.assign(stored, { status: 'READY_TO_PACK', ppsDocumentItems: structuredClone(picked.ppsDocumentItems) });
    delete stored.shipmentPackages;
  }

  readyToShip(ref: Reference) {
    const stored = this.consignment(ref);
    if (stored.status !== 'PACKED') throw new Refusal(400, 'Only a packed document can be shipped.');
    stored.status = 'READY_TO_SHIP';
  }

  /**
   * `cartons` is the full set as it now stands, not just those that leave. Of two cartons, none
   * shipped gives `SHIPPING_IN_PROGRESS`, one gives `PARTIAL_SHIPPED` and both give `SHIPPED`. An
   * empty set counts as none shipped, so it delivers nothing.
   */
  ship(ref: Reference, cartons: Carton[], age = 0) {
    const stored = this.inShipping(ref);
    if (stored.status === 'SHIPPED') throw new Refusal(400, 'This document has been shipped already.');
    const gone = cartons.filter(({ status }) => status === 'SHIPPED').length;
    const status = !gone ? 'SHIPPING_IN_PROGRESS' : gone < cartons.length ? 'PARTIAL_SHIPPED' : 'SHIPPED';
    // Stock moves only with the last carton. This comes before the new status is set, so a refusal
    // here leaves the consignment as it was.
    if (status === 'SHIPPED') this.deliver(stored, age);
    return Object.assign(stored, { status, shipmentPackages: structuredClone(cartons) });
  }

  /**
   * Goes back to `PACKED`, from where the document can be made ready again or its packing voided.
   * It also works before anything has left; then only the statuses change.
   */
  voidShipping(ref: Reference) {
    const stored = this.inShipping(ref);
    // Set by `deliver` alone, so a partly shipped document skips this block: its stock was never
    // released.
    if (stored.fulfillmentCode) {
      const { goods } = this.documents;
      const source = this.source(ref);
      // The record can have been deleted by hand.
      if (goods.of(source).some(({ code }) => code === stored.fulfillmentCode)) goods.remove(source, stored.fulfillmentCode);
      // Delivery gave the reservation up, but the pick list still stands and will release these
      // quantities when it is voided.
      for (const { productCode, quantity } of stored.ppsDocumentItems) this.ledger.reserve(productCode, stored.warehouse.code, quantity);
      delete stored.fulfillmentCode;
    }
    stored.status = 'PACKED';
    for (const carton of stored.shipmentPackages ?? []) Object.assign(carton, { status: 'PACKED', shipped: false });
  }

  /** One goods record over all lines, those without stock too. A line that names no serials or batches takes the oldest. */
  private deliver(consignment: Consignment, age: number) {
    const { goods } = this.documents;
    const source = this.source(consignment);
    const warehouseCode = consignment.warehouse.code;
    const fulfillmentItems = linesOf(source).map((line) => {
      // A line without stock has no item here, so its list of serials and batches stays empty.
      const item = consignment.ppsDocumentItems.find(({ documentItemCode }) => documentItemCode === this.codeOf(source, line));
      const entries = (item?.warehouseInventoryPPSData ?? []).flatMap((place) => place.advancedTrackingData ?? []);
      return { ...goods.lineFor(source, line), warehouseCode, advancedTrackingFulfilmentData: entries.filter((entry) => entry.serialBatchNumber) };
    });
    const head = { fulfillmentType: 'PICK_PACK_SHIP', fulfillmentDate: turned(daysAgo(age)), warehouseCode };
    // The goods' own reservation is released before the goods record takes them, and both happen
    // in one `allOrNothing`, so that a refused record doesn't cost the consignment its
    // reservation.
    consignment.fulfillmentCode = this.ledger.allOrNothing(() => {
      for (const { productCode, quantity } of consignment.ppsDocumentItems) this.ledger.release(productCode, warehouseCode, quantity);
      return goods.add(source, { ...head, fulfillmentItems }).code;
    });
  }

  /** A document that has become another one is delivered from that one. */
  private waits(document: Document) {
    // A document waits if it is unfulfilled and no draft, has no other way of delivery, holds at
    // least one stocked line, and no document was made from it.
    const isOpen = document.fulfillmentStatus === 'UNFULFILLED' && !document.draft;
    const hasItsWay = document.dropShip || ['DROP_SHIP', 'PICK_PACK_SHIP'].includes(String(document.fulfillmentType));
    return isOpen && !hasItsWay && this.itemsIn(document).length > 0 && !this.documents.madeFrom(document.code).length;
  }

  private source({ documentCode, documentType }: Reference) {
    return this.documents.get(documentType as DocumentKindName, documentCode);
  }

  /**
   * `prepare` and `generate` both come through here, so a document that stopped waiting between
   * the two is refused.
   */
  private waiting(ref: Reference) {
    const document = this.source(ref);
    if (!this.waits(document)) throw new Refusal(400, 'This document does not wait for a pick list.');
    return document;
  }

  private codeOf(document: Document, line: Line) {
    // The field that holds a line's code differs by kind of document.
    return String(line[documentKinds[document.documentType].lineCodeKey]);
  }

  /** Its stocked lines. */
  private itemsIn(document: Document): Item[] {
    return linesOf(document).flatMap((line) => {
      const product = productsOf(this.records, this.tenantId).find(line.productCode);
      // Services and products that aren't found are left out, so a document with nothing else
      // never gets on a pick list.
      if (!product?.inventory) return [];
      return {
        documentCode: document.code,
        documentItemCode: this.codeOf(document, line),
        productCode: product.productId,
        productDocumentSequenceCode: product.documentSequenceCode,
        itemName: product.name,
        barcode: product.barcode,
        quantity: Number(line.productQuantity),
      };
    });
  }

  /**
   * With `inShipping` this splits the consignments in two: each one passes exactly one of these
   * guards.
   */
  private inPacking(ref: Reference) {
    const stored = this.consignment(ref);
    if (!isPacking(stored)) throw new Refusal(400, 'This document is being shipped. Void its shipping first.');
    return stored;
  }

  private inShipping(ref: Reference) {
    const stored = this.consignment(ref);
    if (isPacking(stored)) throw new Refusal(400, 'This document is not ready to ship.');
    return stored;
  }

  /**
   * Cartons of a single document block the whole list, for saving as well as voiding.
   */
  private refuseWithCartons(list: PickList) {
    if (list.ppsDocuments.some((ref) => this.consignments.rows.find(names(ref))?.shipmentPackages?.length)) {
      throw new Refusal(400, 'Packing has begun. Void the packing first.');
    }
  }

  /**
   * Does nothing for a document that has no consignment, as when a list is saved for the first
   * time.
   */
  private forget(ref: Reference) {
    this.consignments.rows = this.consignments.rows.filter((other) => !names(ref)(other));
  }
}
