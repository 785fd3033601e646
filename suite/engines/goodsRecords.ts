/*
 * Books deliveries and receipts against documents while keeping stock, stored records and document
 * states in step. `add` checks the quantities, moves the stock through the ledger and stores a
 * record with the exact moves. `remove` and `removeAll` hand those stored moves back to the ledger
 * through `takeBack`. What is pending is worked out from the stored records, so a record has to be
 * stored or gone before `refresh` runs. `add` and `remove` call `refresh` themselves, while
 * `removeAll` leaves it to its caller.
 */
import { amountOf, roundQuantity, sumQuantities } from './amounts';
import { documentKinds, type Line, linesOf, type StoredDocument } from './documentKinds';
import type { Document } from './documents';
import { codeOf, type GoodsEntry, type GoodsLine, type GoodsRecord, GoodsShares, goodsSideOf, inItsUnit, productLines } from './goodsShares';
import type { Move } from './ledger';
import { organisationsIn } from './organisations';
import { type Product, Products, productsOf } from './products';
import { found, Refusal } from './refusal';
import type { Fields, Row } from './store';
import { openWarehouseIn, warehouseIn } from './warehouses';

/** Less than this can never be delivered: quantities are sent with two decimals, and on a line in another unit with six. */
const negligibleOf = ({ documentUOMSchemaDefinition }: Line) => (documentUOMSchemaDefinition ? 0.000005 : 0.005);

const returnedMessage = 'Some of these goods were returned. Delete the return first.';

/** One organisation's fulfilments and goods receipts. Reached through `Documents.goods`. */
export class GoodsRecords extends GoodsShares {
  private readonly products = new Products(this.records, this.tenantId);

  /** As requests get it. */
  shown({ moves: _moves, code: _code, ...record }: Row<GoodsRecord>) {
    // The code still reaches requests, under the side's own `codeKey`, where `add` has written it
    // too.
    return record;
  }

  /** Moves the stock, or refuses and moves nothing. A line that names no serials or batches takes the oldest. */
  add(document: Document, sent: Fields) {
    const side = goodsSideOf(document);
    const sentLines = (sent[side.linesKey] ?? []) as GoodsLine[];
    // Only the sum has to be above zero, so a line with no quantity may come along with others. It
    // is stored but moves nothing.
    if (!sumQuantities(sentLines.map((line) => line[side.doneKey]))) throw new Refusal(400, 'Enter a quantity for at least one product.');
    // Drop-shipped goods never touch the stock. Their record counts as delivered but has no moves,
    // so deleting it puts nothing back.
    const passesBy = sent.fulfillmentType === 'DROP_SHIP' || !!document.dropShip;
    this.refuseBeyondPending(document, sentLines);
    const moves: Move[] = [];
    // If the third line is refused, the stock that the first two have moved is restored. The
    // record is only stored after this block, so it needs no undoing.
    const lines = this.products.ledger.allOrNothing(() =>
      sentLines.map((sentLine) => {
        const line = productLines(document).find((known) => codeOf(document, known) === sentLine.documentItemCode);
        if (!line) throw new Refusal(400, `${sentLine.productName ?? 'A product'} is not on this document.`);
        const product = productsOf(this.records, this.tenantId).find(line.productCode);
        const quantity = amountOf(sentLine[side.doneKey]);
        const made = product?.inventory && quantity && !passesBy ? this.move(document, product, sentLine, quantity) : [];
        moves.push(...made);
        const named = (sentLine[side.entriesKey] ?? []) as GoodsEntry[];
        // This record is not stored yet, so `pending` does not count it: with 10 pending and 4
        // sent, 6 are left.
        const left = Math.max(0, roundQuantity(this.pending(document, line) - quantity));
        return {
          ...sentLine,
          [side.entriesKey]: named.length ? named : entriesIn(made),
          advancedTrackingType: product?.advancedTracking ?? 'NONE',
          pendingQuantity: left,
          ...(!!sentLine.documentUOMSchemaDefinition && { uomPendingQuantity: inItsUnit(line, left) }),
        };
      }),
    );
    // What was sent is spread first, so that it can't override the document's code, its type or
    // the moves.
    const record = this.all.add({ ...sent, code: undefined, documentCode: document.code, documentType: document.documentType, [side.linesKey]: lines, moves });
    // The code is made from the id, which exists only once the row is added: id 42 of a sale
    // becomes FF-0000042.
    record[side.codeKey] = record.code = `${side.prefix}-${String(record.id).padStart(7, '0')}`;
    this.refresh(document);
    return record;
  }

  private refuseBeyondPending(document: Document, sentLines: GoodsLine[]) {
    const { doneKey } = goodsSideOf(document);
    for (const line of productLines(document)) {
      // Sent lines that name the same document line are added up, so goods split over two lines
      // can't pass the limit together.
      const asked = sumQuantities(sentLines.map((sent) => (sent.documentItemCode === codeOf(document, line) ? sent[doneKey] : 0)));
      const pending = this.pending(document, line);
      // The tolerance forgives rounding: with 3.33 pending in the base unit, 3.334 passes and 3.34
      // is refused.
      if (roundQuantity(asked - pending) > negligibleOf(line))
        throw new Refusal(400, `No more than ${pending} of ${line.productName ?? 'this product'} can still be moved.`);
    }
  }

  /** Puts the stock back as it was, or refuses where received goods have left since, or something was returned. */
  remove(document: Document, code: string | undefined) {
    const record = found(this.all.find(code));
    // A document also shows its share of its source's records, so the code may belong to a
    // relative. Such a record has to be deleted where it was made, and one from outside the family
    // counts as not found.
    const owner = this.familyOf(document).find((member) => member.code === record.documentCode);
    if (owner && owner.code !== document.code) throw new Refusal(400, `${record.code} belongs to ${owner.documentSequenceCode}. Delete it there.`);
    this.takeBack(document, [found(owner && record)]);
    this.refresh(document);
  }

  /** All that moved on the document itself. What was returned on it may have moved on its source, and would be forgotten there. */
  removeAll(document: Document) {
    if (this.returnsOn(document).length) throw new Refusal(400, returnedMessage);
    // `own` gives the oldest first. Reversed, the latest record is undone first.
    this.takeBack(document, this.own(document).reverse());
  }

  private takeBack(document: Document, records: Row<GoodsRecord>[]) {
    const { ledger } = this.products;
    const before = this.all.rows;
    // The records go before the check below, so that `hasReturnedMore` compares the returns with
    // what would remain.
    this.all.rows = before.filter((record) => !records.includes(record));
    try {
      const productCodes = new Set(records.flatMap(({ moves }) => moves.map(({ productCode }) => productCode)));
      // With two deliveries of 5 and 6 pieces returned, neither can be deleted: 5 would remain,
      // fewer than came back. The whole family is checked, because a return may hang on a
      // relative.
      if (this.familyOf(document).some((member) => [...productCodes].some((productCode) => this.hasReturnedMore(member, productCode))))
        throw new Refusal(400, returnedMessage);
      const undo = documentKinds[document.documentType].isSale ? 'unfulfil' : 'unreceive';
      // A refusal here makes the ledger restore its own stock. The records are restored by the
      // catch below.
      ledger.allOrNothing(() => records.forEach(({ moves }) => void ledger[undo](moves)));
    } catch (refusal) {
      this.all.rows = before;
      throw refusal;
    }
  }

  private hasReturnedMore(document: Document, productCode: string) {
    // These lines include shares from the source and records of what was made from the document,
    // to match `returned`, which also looks below the document.
    const lines = this.linesOf(document).filter((line) => line.productCode === productCode);
    const moved = sumQuantities(lines.map((line) => line[goodsSideOf(document).doneKey]));
    return this.returned(document, productCode) > moved;
  }

  /** A document can't be changed to less than has moved of it. */
  refuseBelowMoved(before: Document, after: StoredDocument) {
    for (const line of productLines(before)) {
      // A share of the source's deliveries is not in `moved`. It doesn't bind this document, since
      // `shareOf` works it out anew from the changed quantity.
      const moved = this.moved(before, line);
      // Both id and product must match, so putting another product on a line counts as removing
      // the old one.
      const kept = linesOf(after).find(({ id, productCode }) => Number(id) === line.id && productCode === line.productCode);
      if (moved - amountOf(kept?.productQuantity) > negligibleOf(line))
        throw new Refusal(400, `${moved} of ${line.productName ?? 'a product'} were ${goodsSideOf(before).done} already.`);
    }
  }

  /** A line of a record for so much of the document's line, to be given to `add`. */
  lineFor(document: Document, line: Line, quantity = this.pending(document, line)): GoodsLine {
    // The quantity is in the base unit. A line in another unit carries it converted as well: with
    // a source factor of 12 and a sink factor of 1, 24 pieces become 2.
    const { doneKey, unitDoneKey } = goodsSideOf(document);
    const { productCode, productDescription, documentUOMSchemaDefinition } = line;
    const product = productsOf(this.records, this.tenantId).find(productCode);
    return {
      documentItemCode: codeOf(document, line),
      productCode,
      productName: product?.name,
      productType: product?.type,
      productDescription,
      quantityRequired: this.pending(document, line),
      [doneKey]: quantity,
      ...(!!documentUOMSchemaDefinition && { documentUOMSchemaDefinition, [unitDoneKey]: inItsUnit(line, quantity) }),
    };
  }

  /** All that is still to be moved of a document, on its own day. */
  complete(document: Document) {
    const { linesKey, dateKey, doneKey } = goodsSideOf(document);
    const lines = productLines(document)
      .map((line) => this.lineFor(document, line))
      .filter((line) => line[doneKey]);
    const head = { [dateKey]: document[documentKinds[document.documentType].dateKey], fulfillmentType: document.fulfillmentType };
    // With nothing left to move there is no call, as `add` would refuse a record without
    // quantities.
    if (lines.length) this.add(document, { ...head, [linesKey]: lines });
  }

  /** The quantities and the states of all documents for which its goods count. To be called after a change to any of them. */
  refresh(document: Document) {
    // The family starts at the topmost source, so goods moved on one invoice also update the order
    // and the shares of the other invoices.
    for (const member of this.familyOf(document)) {
      this.tell(member);
      this.documents.refresh(member);
    }
  }

  private tell(document: Document) {
    const { statusKey, statuses, listKey, codeKey } = goodsSideOf(document);
    const lines = productLines(document);
    for (const line of lines) {
      const done = this.done(document, line);
      if (document.documentType === 'PURCHASE_ORDER')
        Object.assign(line, { receivedQuantityInOrder: done, receivedQuantityInBills: this.movedBelow(document, line) });
      else if (document.documentType === 'PURCHASE_INVOICE') Object.assign(line, { receivedQuantityInOrder: 0, receivedQuantityInBills: done });
      else Object.assign(line, { quantityFulfilled: done, fulfilledQuantity: done });
    }
    const hasBegun = lines.some((line) => this.done(document, line));
    // `hasBegun` is asked first because `every` is true for an empty list: a document without
    // product lines stays at `none`. A remainder below the tolerance counts as complete.
    const status = !hasBegun ? statuses.none : lines.every((line) => this.pending(document, line) < negligibleOf(line)) ? statuses.all : statuses.part;
    document[statusKey] = document.purchaseInvoiceType === 'EXPENSE' ? 'NOT_APPLICABLE' : status;
    const told = this.of(document);
    if (told.length) document[listKey] = told.map(({ code }) => ({ [codeKey]: code }));
    else delete document[listKey];
  }

  private move(document: Document, product: Product, line: GoodsLine, quantity: number): Move[] {
    const { ledger } = this.products;
    const { productId: productCode, advancedTracking = 'NONE' } = product;
    const { isSale } = documentKinds[document.documentType];
    const find = isSale ? warehouseIn : openWarehouseIn;
    // The warehouse of the share or entry comes first, then that of the line.
    const at = (code?: string | null) => find(this.records, this.tenantId, code || line.warehouseCode).code;
    const entries = (line[goodsSideOf(document).entriesKey] ?? []) as GoodsEntry[];
    let moves: Move[] = [{ productCode, warehouseCode: at(), quantity }];
    // Named serials or batches win over a split by warehouse. With neither, the single move above
    // stands for the whole quantity.
    if (line.warehouseInventoryData?.length && !entries.length) {
      moves = line.warehouseInventoryData.map((share) => ({
        ...share,
        productCode,
        warehouseCode: at(share.warehouseCode),
        quantity: amountOf(share.quantity),
      }));
    } else if (entries.length) {
      moves = entries.map((entry) => ({ productCode, warehouseCode: at(entry.warehouseCode), quantity: amountOf(entry.qtyToFulfil), entry }));
    }
    // Only untracked products may go below zero, and only if the organisation allows it.
    const mayGoNegative = advancedTracking === 'NONE' && !!organisationsIn(this.records).find(this.tenantId)?.allowNegativeInventory;
    // The ledger may answer one move with several, one for each batch it took from. These are what
    // the record keeps for undoing.
    return moves
      .filter((move) => move.quantity > 0)
      .flatMap((move) => (isSale ? ledger.fulfil(move, mayGoNegative) : ledger.receive(move, advancedTracking, amountOf(line.unitPrice))));
  }
}

/**
 * Turns the ledger's moves into the entries of a record, so that it names the batches that were
 * picked. Moves without an entry drop out.
 */
const entriesIn = (moves: Move[]): GoodsEntry[] =>
  moves.flatMap(({ entry, warehouseCode, quantity }) => (entry ? { ...entry, warehouseCode, qtyToFulfil: quantity } : []));
