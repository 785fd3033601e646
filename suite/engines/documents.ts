/*
 * Keeps the documents of one organisation and guards the rules between them. Saving strips and
 * checks what was sent, tests it against its source, payments and pick lists, stores it, gives its
 * lines their ids and then hands over to the goods records. All kinds share one collection, and a
 * document points to its source by the first entry of `linkedDocuments`. Derived fields are not
 * updated by themselves: they need a refresh after each change. Refusals are thrown, so checks
 * stand before the first write wherever they can.
 */
import { taxesOf } from '../reference/taxes';
import { amountOf, roundQuantity, sumOf } from './amounts';
import { contactsOf, paymentTermsOf } from './contacts';
import {
  contactCodeOf,
  type DocumentKindName,
  documentKinds,
  type Line,
  linesKeyOf,
  linesOf,
  type SentDocument,
  type Settled,
  type StoredDocument,
} from './documentKinds';
import { sourceLineOf, workOut } from './documentStates';
import { GoodsRecords } from './goodsRecords';
import { organisationsIn } from './organisations';
import type { PickList } from './pickPackShip';
import { Products, productsOf } from './products';
import { found, Refusal } from './refusal';
import { Sequences } from './sequences';
import type { Fields, Row, Store } from './store';

export type Document = Row<StoredDocument>;

/** All kinds together, newest first; `documentType` tells them apart. */
export const documentsOf = (records: Store, tenantId: number) => records.collection<StoredDocument>('documents', tenantId);

/** What a draft brings along, what the app has added for itself, and what only the server says. */
const notKept = new Set([
  ...['items', 'multiApprovalDetails', 'approvalStatus', 'isDocumentTouched', 'cells', '_id', 'isEdit', 'attachments', 'sequenceFormat'],
  ...['id', 'code', 'contact', 'contactDto', 'dueAmount', 'paymentStatus', 'knockoffInfo', 'linkedDocument', 'linkedSalesInvoices', 'linkedSalesOrders'],
]);
/**
 * Lines keep only the codes of product, account and tax; `details` looks up the rest each time it
 * is asked.
 */
const notKeptOnLines = new Set(['product', 'tax', 'account', 'taxRate', 'subTotal', 'totalDiscount']);
/**
 * An empty object or list is deleted, because code such as `sourceOf` takes the mere presence of
 * `linkedDocuments` as a link.
 */
const absentWhenEmpty = ['linkedDocuments', 'linkedQuotationDocuments', 'additionalCharges', 'fulfillments', 'receipt'];

/** One organisation's quotations, orders, invoices and bills. */
export class Documents {
  readonly round: (amount: number) => number;
  /** One unit of the last decimal. */
  readonly smallestAmount: number;
  readonly goods: GoodsRecords;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    // Read once, here: a later change of the scale needs a new instance. A scale of 2 rounds to
    // 0.01, which is then also `smallestAmount`.
    const scale = Number(organisationsIn(records).find(tenantId)?.decimalScale ?? 2);
    this.round = (amount) => Number(amount.toFixed(scale)) + 0; // The sum turns -0 into 0.
    this.smallestAmount = 10 ** -scale;
    this.goods = new GoodsRecords(records, tenantId, this);
  }

  private get all() {
    return documentsOf(this.records, this.tenantId);
  }

  /** Newest first. */
  of(kind: DocumentKindName) {
    return this.all.rows.filter(({ documentType }) => documentType === kind);
  }

  /** By id or by code. */
  get(kind: DocumentKindName, key: number | string | undefined): Document {
    // An id that belongs to another kind is refused like an unknown one, as all kinds share one
    // collection.
    const document = this.all.find(key);
    return found(document?.documentType === kind ? document : undefined, 'This document does not exist.');
  }

  /**
   * The checks come before the number is taken, so a document they refuse uses none up. Its code
   * can only be made after `add` has given the id: id 42 becomes the prefix and 0000042. If its
   * goods can't be moved, the undo removes the row again.
   */
  create(kind: DocumentKindName, sent: SentDocument): Document {
    const { numberedAs, prefix, codeKey } = documentKinds[kind];
    const fields = this.checked(kind, sent);
    this.refuseBeyondRest(fields);
    this.refuseSecondWay(fields);
    fields.documentSequenceCode = new Sequences(this.records, this.tenantId).take(numberedAs, sent, (number) => this.isTaken(kind, number));
    const document = this.all.add(fields);
    document[codeKey] = document.code = `${prefix}-${String(document.id).padStart(7, '0')}`;
    return this.stored(document, sent, () => this.all.remove(document.id));
  }

  /** Replaces it whole. Its number, its payments and its goods stay. */
  update(kind: DocumentKindName, id: number | string, sent: SentDocument): Document {
    // All refusals up to `refuseBelowPaid` come before `replace`, so a refused update leaves the
    // stored document alone.
    const before = this.get(kind, id);
    this.refuseWhenClosed(before);
    this.refuseOnPickList(before);
    const checked = this.checked(kind, sent);
    this.goods.refuseBelowMoved(before, checked);
    this.refuseBeyondRest(checked, before);
    // `checked` drops payments and codes from what was sent, and `replace` keeps nothing of the
    // old fields. What must outlive the change is therefore carried over by hand.
    const { code, documentSequenceCode, knockoffInfo, recurringActivated, fulfillmentType } = before;
    const fields = {
      ...checked,
      [documentKinds[kind].codeKey]: code,
      documentSequenceCode,
      knockoffInfo,
      recurringActivated,
      fulfillmentType,
    };
    // Works on a merged copy, since `workOut` writes into what it gets.
    this.refuseBelowPaid({ ...before, ...fields });
    const document = this.stored(found(this.all.replace(before.id, fields)), sent, () => this.all.replace(before.id, before), before);
    // What a quotation or order says about itself depends on the documents made from it, so the
    // source has to be worked out again.
    this.refreshSourceOf(before);
    return document;
  }

  remove(kind: DocumentKindName, id: number | string): Document {
    // Refusals first, then the goods, then the row. The source is refreshed last, when `madeFrom`
    // no longer finds this document.
    const document = this.get(kind, id);
    this.refuseOnPickList(document);
    const [made] = this.madeFrom(document.code);
    if (made) throw new Refusal(400, `${made.documentSequenceCode} was made from this document. Delete that one first.`);
    if (document.knockoffInfo) throw new Refusal(400, 'This document has payments. Delete those first.');
    this.goods.removeAll(document);
    this.all.remove(document.id);
    this.refreshSourceOf(document);
    return document;
  }

  /** What is being picked, packed or shipped is neither changed nor delivered by another way, not even with its invoice. */
  refuseOnPickList(...documents: Document[]) {
    const listed = this.records.collection<PickList>('pickLists', this.tenantId).rows.flatMap(({ ppsDocuments }) => ppsDocuments);
    // A document that is fully fulfilled is no longer held back, even while a pick list still
    // names it.
    const busy = documents.find(
      (document) => document.fulfillmentStatus !== 'FULLY_FULFILLED' && listed.some(({ documentCode }) => documentCode === document.code),
    );
    if (busy) throw new Refusal(400, `${busy.documentSequenceCode} is on a pick list. Void that one first.`);
  }

  /** A drop-ship order names its sale too, but takes nothing from it. */
  madeFrom(code: string) {
    return this.all.rows.filter((other) => other.linkedDocuments?.[0]?.documentCode === code && !(other.dropShip && other.documentType === 'PURCHASE_ORDER'));
  }

  /**
   * The way back from `madeFrom`, with the same exception for drop-ship orders; the two have to
   * agree, or quantities would be checked against documents that don't count.
   */
  sourceOf({ linkedDocuments, dropShip, documentType }: StoredDocument) {
    return linkedDocuments && !(dropShip && documentType === 'PURCHASE_ORDER') ? this.all.find(linkedDocuments[0]?.documentCode) : undefined;
  }

  /**
   * Replaces all entries, so the caller has to send the earlier payments along. An empty list ends
   * as no `knockoffInfo` at all.
   */
  setSettled(document: Document, entries: Settled[]) {
    document.knockoffInfo = entries;
    this.refresh(document);
  }

  /** To be called after every change to its payments or its goods. */
  refresh(document: Document) {
    // Payable kinds follow their payments, not what was made from them, and so get an empty list.
    workOut(document, documentKinds[document.documentType].isPayable ? [] : this.madeFrom(document.code), this.round);
  }

  /** As lists get it. */
  listed(document: Document) {
    // The document's own `code` is left out. A contact that was deleted still gives an object,
    // with `code` and `name` undefined, so readers need no check for the object itself.
    const { code: _code, ...fields } = document;
    const { code, name } = this.contactOf(document) ?? {};
    return { ...fields, contact: { code, name } };
  }

  /** With its whole contact, and the product or account and the tax of each line. */
  details(document: Document) {
    const products = new Products(this.records, this.tenantId);
    const embedded = (line: Line) => {
      const product = productsOf(this.records, this.tenantId).find(line.productCode);
      const account = this.records.collection('accounts', this.tenantId).rows.find(({ code }) => code === line.accountCode);
      // A line may hold either of a tax's two codes. Without a match the line gets null rather
      // than undefined.
      const tax = line.taxCode && taxesOf(this.records, this.tenantId).rows.find(({ code, taxCode }) => line.taxCode === code || line.taxCode === taxCode);
      return { ...line, product: product && products.shown(product), account, tax: tax || null };
    };
    const customer = this.contactOf(document);
    const paymentTerms = paymentTermsOf(this.records, this.tenantId).rows.find(({ id }) => String(id) === customer?.paymentTermCode);
    const contact = customer && { ...customer, paymentTerms };
    // The later keys replace the short contact and the bare lines that `listed` has put in.
    return { ...this.listed(document), contact, contactDto: contact, [linesKeyOf(document.documentType, document)]: linesOf(document).map(embedded) };
  }

  private contactOf(document: StoredDocument) {
    const code = contactCodeOf(document);
    return contactsOf(this.records, this.tenantId).rows.find((contact) => contact.code === code);
  }

  /** Paid, or made into another document. */
  private refuseWhenClosed(document: Document) {
    const { documentSequenceCode: number, knockoffInfo, dueAmount = 0, documentType } = document;
    // Both conditions are needed: an invoice worth 0 has nothing due either, but without payments
    // it can still be changed.
    if (knockoffInfo && dueAmount <= 0) throw new Refusal(400, `${number} has been paid, and can't be changed any more.`);
    const [made] = documentKinds[documentType].isPayable ? [] : this.madeFrom(document.code);
    if (made) throw new Refusal(400, `${made.documentSequenceCode} was made from ${number}, which can't be changed any more.`);
  }

  private refuseBelowPaid(changed: Document) {
    // The documents made from it don't matter here, only `dueAmount`. With 500 paid and a new
    // total of 400 it is -100, and the change is refused.
    workOut(changed, [], this.round);
    if ((changed.dueAmount ?? 0) < 0) throw new Refusal(400, `More than this has been paid of ${changed.documentSequenceCode}.`);
  }

  /** Of a line of its source, what others have left. Who is the first to take a whole line may go beyond it. */
  private refuseBeyondRest(document: StoredDocument, before?: Document) {
    // For a change, the source is that of the stored document, whatever link was sent. Without a
    // source there is nothing to go beyond.
    const source = this.sourceOf(before ?? document);
    if (!source) return;
    // The document's own old quantity must not count against it. An invoice of 8, alone on an
    // order of 10, may be raised to 10; otherwise only 2 would be left for it.
    const others = this.madeFrom(source.code).filter((other) => other !== before);
    const taken = others.flatMap(linesOf);
    for (const { id, productCode, productQuantity } of linesOf(source)) {
      const takenOf = (lines: Line[]) => sumOf(lines.filter((line) => sourceLineOf(line) === id).map((line) => line.productQuantity));
      const own = linesOf(document).filter((line) => sourceLineOf(line) === id);
      const isPart = own.some(({ isPartialInvoice, isPartialSalesOrder }) => isPartialInvoice || isPartialSalesOrder);
      const rest = Math.max(0, roundQuantity(amountOf(productQuantity) - takenOf(taken)));
      // Lines without a product or without a claim on them pass, as does a whole line nobody has
      // taken from yet. Otherwise the quantity must fit: with 8 of 10 taken, 2 pass and 3 are
      // refused.
      if (!productCode || !own.length || (!isPart && !takenOf(taken)) || roundQuantity(takenOf(own)) <= rest) continue;
      if (!rest) throw new Refusal(400, `All of ${source.documentSequenceCode} is in ${others[0]?.documentSequenceCode} already.`);
      throw new Refusal(400, `Only ${rest} of ${productCode} are left in ${source.documentSequenceCode}.`);
    }
  }

  /**
   * Numbers are unique within a kind only: an order and an invoice may share one.
   */
  private isTaken(kind: DocumentKindName, number: string) {
    return this.all.rows.some((other) => other.documentSequenceCode === number && other.documentType === kind);
  }

  private checked(kind: DocumentKindName, sent: SentDocument): StoredDocument {
    // `without` makes a new object, so the fields set and deleted below don't touch what the
    // caller sent.
    const document = without(sent, notKept) as StoredDocument;
    // Quotations and sales orders say it by their status, the other kinds by a flag. Afterwards
    // `draft` holds it for all of them.
    const draft = kind === 'QUOTATION' || kind === 'SALES_ORDER' ? sent.status === 'DRAFT' : !!sent.draft;
    Object.assign(document, { documentType: kind, status: sent.status ?? 'OPEN', draft });
    document.recurringActivated ??= false;
    for (const key of absentWhenEmpty) if (!Object.keys(document[key] ?? {}).length) delete document[key];
    if (!contactCodeOf(document)) throw new Refusal(400, 'A document needs one of your contacts.');
    if (!this.contactOf(document)) throw new Refusal(400, "This contact doesn't exist any more. Choose another one.");
    // Lines that have no product code, such as those on an account, are not looked up.
    const gone = linesOf(document).find(({ productCode }) => productCode && !productsOf(this.records, this.tenantId).find(productCode));
    if (gone) throw new Refusal(400, `${gone.productName || gone.productCode} doesn't exist any more. Take it out, or choose another product.`);
    if (!linesOf(document).length && !sent.openingInvoice) throw new Refusal(400, 'A document needs at least one line.');
    return document;
  }

  /** `undo` takes the save back when its goods can't be moved. */
  private stored(document: Document, sent: SentDocument, undo: () => void, before?: Document) {
    const { lineCodeKey, isPayable } = documentKinds[document.documentType];
    // Empty for a new document, so ids that were sent with its lines are not trusted as its own.
    const known = new Set(before && linesOf(before).map(({ id }) => id));
    // The lines of document 7 count from 7001. On a change, counting goes on from the highest
    // known id: after 7003 comes 7004, even if 7002 was taken out.
    let lastId = Math.max(document.id * 1000, ...[...known].map(Number));
    document[linesKeyOf(document.documentType, document)] = linesOf(document).map((sentLine) => {
      const line: Line = without(sentLine, notKeptOnLines);
      // A line that was there before keeps its id, because lines of other documents point to it by
      // `sourceLineOf`. The code ends in the id's distance from the document's thousand: 7002
      // gives 2.
      line.id = known.has(Number(line.id)) ? Number(line.id) : ++lastId;
      line[lineCodeKey] = `${document.code}-${line.id - document.id * 1000}`;
      if (!isPayable) delete line.amount;
      return line;
    });
    try {
      this.startGoods(document, sent);
    } catch (refusal) {
      // The row is already in the collection at this point, so a refusal has to take it out, or
      // put the old one back, before it goes on to the caller.
      undo();
      throw refusal;
    }
    this.goods.refresh(document);
    return document;
  }

  /**
   * The sale that a drop-ship order delivers; undefined for everything else. It covers exactly the
   * case that `sourceOf` leaves out.
   */
  private dropShippedBy({ linkedDocuments, dropShip, documentType }: StoredDocument) {
    return dropShip && documentType === 'PURCHASE_ORDER' ? this.all.find(linkedDocuments?.[0]?.documentCode) : undefined;
  }

  /** A sale's goods are ordered from one vendor, and not while they are on a pick list. */
  private refuseSecondWay(order: StoredDocument) {
    const sale = this.dropShippedBy(order);
    if (!sale) return;
    this.refuseOnPickList(...this.goods.familyOf(sale));
    // Has to run before the order is added, or it would find the order itself. Rows are compared
    // by identity, not by code.
    const first = this.all.rows.find((other) => this.dropShippedBy(other) === sale);
    if (first) throw new Refusal(400, `${first.documentSequenceCode} has the goods of ${sale.documentSequenceCode} delivered already.`);
  }

  /** A drop-ship order only marks its sale. */
  private startGoods(document: Document, { fulfillmentComplete, receivedComplete }: SentDocument) {
    const { draft } = document;
    const sale = this.dropShippedBy(document);
    if (sale) sale.fulfillmentType = 'DROP_SHIP';
    // A draft moves no goods, even if it was sent as complete. A refusal from here on reaches the
    // `catch` in `stored`, which undoes the save.
    if (!draft && (fulfillmentComplete || receivedComplete)) {
      this.refuseOnPickList(...this.goods.familyOf(document));
      this.goods.complete(document);
    }
  }

  private refreshSourceOf({ linkedDocuments }: Document) {
    // Unlike `sourceOf`, this also reaches the sale of a drop-ship order.
    const source = linkedDocuments && this.all.find(linkedDocuments[0]?.documentCode);
    if (source) this.goods.refresh(source);
  }
}

function without(fields: Fields, unwanted: Set<string>): Fields {
  const kept: Fields = {};
  for (const key in fields) if (!unwanted.has(key)) kept[key] = fields[key];
  return kept;
}
