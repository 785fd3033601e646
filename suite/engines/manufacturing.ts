/*
 * Takes work orders from reserved material to finished stock. Saving an order adds reservations
 * both in the ledger and on the order's materials. Saving job cards updates their running times
 * and then looks whether their orders are done; if so, the reservations are used up, the product
 * is put into stock and a production is recorded. That record, found by work order code, keeps
 * later card changes from completing the order again. Reserving and using up run inside the
 * ledger's allOrNothing, because each works through several reservations and can be refused
 * midway.
 */
import { amountOf, roundQuantity, sumOf } from './amounts';
import { today } from './days';
import { freeIn, Ledger, type Move } from './ledger';
import { organisationsIn } from './organisations';
import { productsOf } from './products';
import { found, Refusal } from './refusal';
import type { Fields, Row, Store } from './store';
import { warehouseIn } from './warehouses';

interface Reservation extends Fields {
  /**
   * Optional here, as reservationsOf sets it from the material that holds the reservation.
   */
  productCode?: string;
  warehouseCode: string;
  reservedQuantity: number;
  /**
   * The split of the reservation by serial or batch number. It is held on the ledger's entries,
   * besides the total.
   */
  advancedTrackingMetaDtos?: { serialBatchNumber: string; reservedQuantity: number }[] | null;
}

export interface Material extends Fields {
  productCode: string;
  reservedQuantitiesData?: Reservation[] | null;
  productSubstitutesDetails?: Material[] | null;
}

export interface WorkOrder extends Fields {
  workOrderCode: string;
  documentSequenceCode: string;
  productCode: string;
  productName: string;
  status: string;
  /** How many it makes. */
  quantity: number;
  workOrderItems: Material[];
}

/** What a completed work order has used up and made. Requests don't get this. */
export interface Production extends Fields {
  workOrderCode: string;
  /** YYYY-MM-DD */
  day: string;
  used: Move[];
  made: Move;
  /** What its job cards cost. */
  workCost: number;
}

interface CardCosts {
  /** With the additional cost. */
  actualCost?: number;
  additionalCost?: number;
}

export interface JobCard extends Fields {
  jobCardCode: string;
  documentSequenceCode: string;
  status: string;
  workOrderCode: string;
  workOrderSequenceCode: string;
  operationCostDetails?: CardCosts;
  operatorCostDetails?: CardCosts;
  workOrderSourceDetails?: { workOrderSource?: string; salesOrderSequenceCode?: string }[];
  /** The seconds up to the last change of status. */
  iptime: number;
  holdTime: number;
  /**
   * saveJobCards leaves this null until the card is first IN_PROGRESS. The times in it are
   * milliseconds, while iptime and holdTime are seconds.
   */
  trackingHistory: { status: string; at: number }[] | null;
}

/** What was made, newest first. */
export const productionsOf = (records: Store, tenantId: number) => records.collection<Production>('productions', tenantId);

const statuses = ['OPEN', 'IN_PROGRESS', 'ON_HOLD', 'CANCELLED', 'COMPLETED'];
/**
 * The margin absorbs floating-point error: 0.3 − 0.1 gives slightly less than 0.2, and 0.2 must
 * still fit into it.
 */
const exceeds = (quantity: number, free: number) => quantity - free > 1e-6;
/**
 * Flattens a material and its substitutes, at any depth, into one list. Each reservation gets the
 * code of the product it really holds, which for a substitute differs from the planned one.
 */
const reservationsOf = (material: Material): (Reservation & { productCode: string })[] => [
  ...(material.reservedQuantitiesData ?? []).map((reservation) => ({ ...reservation, productCode: material.productCode })),
  ...(material.productSubstitutesDetails ?? []).flatMap(reservationsOf),
];

/** One organisation's work orders and job cards. What is reserved for them is the ledger's. */
export class Manufacturing {
  private readonly ledger: Ledger;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.ledger = new Ledger(records, tenantId);
  }

  get workOrders() {
    return this.records.collection<WorkOrder>('workOrders', this.tenantId);
  }

  get jobCards() {
    return this.records.collection<JobCard>('jobCards', this.tenantId);
  }

  masters(name: 'workstations' | 'operations' | 'operators') {
    return this.records.collection(name, this.tenantId);
  }

  /** The allotments stay as sent. The reservations that are sent are new ones, and join the earlier ones. */
  saveWorkOrder(id: number | string, sent: WorkOrder) {
    const { workOrderItems: earlier, status } = found(this.workOrders.find(id), 'This work order does not exist.');
    // The reservations of a completed order are used up, so new ones would never be consumed by
    // its cards.
    if (status === 'COMPLETED') throw new Refusal(400, 'This work order is completed.');
    // Items are paired with the stored ones by position, not by product code, so a request has to
    // keep their order for earlier reservations to stay with their material.
    const workOrderItems = this.ledger.allOrNothing(() => sent.workOrderItems.map((item, position) => this.reserved(item, earlier[position])));
    return this.workOrders.replace(id, { ...sent, workOrderItems });
  }

  /** With the time that has run since its last change of status. */
  shown(card: Row<JobCard>) {
    // Without a history nothing has been timed yet, and the running time is 0. A last change
    // 90,500 ms ago gives 90 seconds.
    const since = card.trackingHistory?.at(-1)?.at;
    const running = since ? Math.floor((Date.now() - since) / 1000) : 0;
    const during = (status: string) => (card.status === status ? running : 0);
    return { ...card, iptime: card.iptime + during('IN_PROGRESS'), holdTime: card.holdTime + during('ON_HOLD') };
  }

  /** All of them, or none. */
  saveJobCards(cards: JobCard[]) {
    const saved = cards.map(({ workStationName: _workstation, dependentOprData: _predecessor, ...sent }) => {
      const held = found(this.jobCards.find(sent.id as number), 'This job card does not exist.');
      if (!statuses.includes(sent.status)) throw new Refusal(400, 'A job card cannot have this status.');
      // Timing starts with the first IN_PROGRESS. A card that goes from OPEN straight to CANCELLED
      // gets no history.
      const changes = sent.status !== held.status && (held.trackingHistory || sent.status === 'IN_PROGRESS');
      // A change of status fixes the time run so far: 60 seconds stored and 30 running become 90,
      // and counting restarts from the new history entry. Without a change the stored values stay,
      // or the running time would be counted twice.
      const { iptime, holdTime } = changes ? this.shown(held) : held;
      const trackingHistory = changes ? [...(held.trackingHistory ?? []), { status: sent.status, at: Date.now() }] : held.trackingHistory;
      return { ...sent, id: held.id, iptime, holdTime, trackingHistory };
    });
    // Copied after the checks above and before the first replacement, so that a refused completion
    // can put the cards back.
    const before = [...this.jobCards.rows];
    try {
      // All cards are stored before an order is looked at, so that the last two cards of an order
      // can be completed in one request.
      const stored = saved.map((card) => found(this.jobCards.replace(card.id, card)));
      for (const code of new Set(saved.map(({ workOrderCode }) => workOrderCode))) this.completeWhenDone(code);
      return stored.map((card) => this.shown(card));
    } catch (refusal) {
      this.jobCards.rows = before;
      throw refusal;
    }
  }

  /** A work order ends with its last card, unless all were cancelled. A card that is reopened then only changes what the work has cost. */
  private completeWhenDone(code: string) {
    const order = found(this.workOrders.rows.find(({ workOrderCode }) => workOrderCode === code));
    const production = productionsOf(this.records, this.tenantId).rows.find(({ workOrderCode }) => workOrderCode === code);
    // Hides the list of permitted statuses of the same name: these are the statuses of this
    // order's cards.
    const statuses = this.cardsOf(order).map(({ status }) => status);
    if (production) production.workCost = this.workCostOf(order);
    else if (statuses.includes('COMPLETED') && statuses.every((status) => status === 'COMPLETED' || status === 'CANCELLED')) this.complete(order);
  }

  private cardsOf(order: WorkOrder) {
    return this.jobCards.rows.filter(({ workOrderCode }) => workOrderCode === order.workOrderCode);
  }

  private workCostOf(order: WorkOrder) {
    // Cancelled cards count too. additionalCost is left out, since actualCost contains it.
    const costs = this.cardsOf(order).flatMap(({ operationCostDetails: operation, operatorCostDetails: operator }) => [operation, operator]);
    return sumOf(costs.map((cost) => cost?.actualCost));
  }

  /** Uses up what was reserved, and puts what was made beside it. */
  complete(order: Row<WorkOrder>, day = today()) {
    const { ledger } = this;
    const { workOrderCode, productCode, quantity } = order;
    // Checked before stock is touched. missingOf returns an empty list when nothing is missing,
    // which flatMap drops.
    const missing = order.workOrderItems.flatMap((item) => this.missingOf(item));
    if (missing.length) throw new Refusal(400, `${order.documentSequenceCode} still lacks material: ${missing.join(', ')}. Allocate it first.`);
    const used = ledger.allOrNothing(() => order.workOrderItems.flatMap(reservationsOf).flatMap((reservation) => this.useUp(reservation)));
    // The product goes where the first material came from. If no material was used, warehouseIn
    // gets undefined and has to settle the place.
    const { code: warehouseCode } = warehouseIn(this.records, this.tenantId, used[0]?.warehouseCode);
    const made = { productCode, warehouseCode, quantity };
    ledger.put(productCode, made, quantity);
    productionsOf(this.records, this.tenantId).add({ workOrderCode, day, used, made, workCost: this.workCostOf(order) });
    order.status = 'COMPLETED';
  }

  /** What nothing has been reserved for, but for what is lost to two decimals. Substitutes count, and of some materials no stock is kept. */
  private missingOf(item: Material) {
    const product = productsOf(this.records, this.tenantId).find(item.productCode);
    // Substitutes are subtracted one for one: of 4.004 planned, 3 reserved leaves 1.004, and 4
    // leaves 0.004, which passes.
    const rest = roundQuantity(amountOf(item.plannedQuantity) - sumOf(reservationsOf(item).map(({ reservedQuantity }) => reservedQuantity)));
    return product?.inventory && rest >= 0.01 ? `${rest} × ${product.name}` : [];
  }

  private useUp({ productCode, warehouseCode, reservedQuantity, advancedTrackingMetaDtos }: Reservation & { productCode: string }): Move[] {
    const { ledger } = this;
    const quantity = amountOf(reservedQuantity);
    // The hold is lifted before the stock is taken, so the same quantity isn't both reserved and
    // gone.
    ledger.release(productCode, warehouseCode, quantity);
    const numbers = advancedTrackingMetaDtos ?? [];
    for (const { serialBatchNumber: number, reservedQuantity: reserved } of numbers) {
      const entry = ledger.entriesOf(productCode, warehouseCode).find(({ serialBatchNumber }) => serialBatchNumber === number);
      if (entry) entry.reservedQuantity = roundQuantity(entry.reservedQuantity - reserved);
    }
    const place = { productCode, warehouseCode };
    // Without numbers the whole quantity goes in one call, and the organisation's setting for
    // negative inventory is passed along. With numbers there is a call for each, taking just the
    // quantity held under it.
    if (!numbers.length) return ledger.fulfil({ ...place, quantity }, !!organisationsIn(this.records).find(this.tenantId)?.allowNegativeInventory);
    return numbers.flatMap((entry) => ledger.fulfil({ ...place, quantity: entry.reservedQuantity, entry: { ...entry, batchSize: entry.reservedQuantity } }));
  }

  private reserved(sent: Material, earlier?: Material): Material {
    // Zero and negative quantities are neither reserved nor stored.
    const added = (sent.reservedQuantitiesData ?? []).filter(({ reservedQuantity }) => reservedQuantity > 0);
    for (const reservation of added) this.reserve(sent.productCode, reservation);
    // Unlike the items themselves, substitutes are paired with the earlier ones by product code.
    const earlierSubstitute = ({ productCode }: Material) => earlier?.productSubstitutesDetails?.find((held) => held.productCode === productCode);
    return {
      ...sent,
      reservedQuantitiesData: [...(earlier?.reservedQuantitiesData ?? []), ...added],
      productSubstitutesDetails: sent.productSubstitutesDetails?.map((substitute) => this.reserved(substitute, earlierSubstitute(substitute))),
    };
  }

  private reserve(productCode: string, { warehouseCode, reservedQuantity, advancedTrackingMetaDtos }: Reservation) {
    const { ledger } = this;
    // Reservations are made one after another, so this sees what the previous ones have taken: of
    // 4 free, 3 passes and a further 2 is refused.
    if (exceeds(reservedQuantity, ledger.free(productCode, warehouseCode))) throw new Refusal(400, 'The warehouse has not enough free stock of a material.');
    ledger.reserve(productCode, warehouseCode, reservedQuantity);
    for (const { serialBatchNumber: number, reservedQuantity: quantity } of advancedTrackingMetaDtos ?? []) {
      const entry = ledger.entriesOf(productCode, warehouseCode).find(({ serialBatchNumber }) => serialBatchNumber === number);
      // By now the total is already reserved, so this refusal counts on the allOrNothing around
      // saveWorkOrder's reservations.
      if (!entry || exceeds(quantity, freeIn(entry))) throw new Refusal(400, `Not enough of ${number} is free.`);
      entry.reservedQuantity = roundQuantity(entry.reservedQuantity + quantity);
    }
  }
}
