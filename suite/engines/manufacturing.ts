import { roundQuantity } from './amounts';
import { Ledger, leftIn } from './ledger';
import { found, Refusal } from './refusal';
import type { Fields, Row, Store } from './store';

interface Reservation extends Fields {
  productCode?: string;
  warehouseCode: string;
  reservedQuantity: number;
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
  productName: string;
  workOrderItems: Material[];
}

export interface JobCard extends Fields {
  jobCardCode: string;
  documentSequenceCode: string;
  status: string;
  workOrderCode: string;
  workOrderSequenceCode: string;
  workOrderSourceDetails?: { workOrderSource?: string; salesOrderSequenceCode?: string }[];
  /** The seconds up to the last change of status. */
  iptime: number;
  holdTime: number;
  trackingHistory: { status: string; at: number }[] | null;
}

const statuses = ['OPEN', 'IN_PROGRESS', 'ON_HOLD', 'CANCELLED', 'COMPLETED'];
const exceeds = (quantity: number, free: number) => quantity - free > 1e-6;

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
    const { workOrderItems: earlier } = found(this.workOrders.find(id), 'This work order does not exist.');
    const workOrderItems = this.ledger.allOrNothing(() => sent.workOrderItems.map((item, position) => this.reserved(item, earlier[position])));
    return this.workOrders.replace(id, { ...sent, workOrderItems });
  }

  /** With the time that has run since its last change of status. */
  shown(card: Row<JobCard>) {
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
      const changes = sent.status !== held.status && (held.trackingHistory || sent.status === 'IN_PROGRESS');
      const { iptime, holdTime } = changes ? this.shown(held) : held;
      const trackingHistory = changes ? [...(held.trackingHistory ?? []), { status: sent.status, at: Date.now() }] : held.trackingHistory;
      return { ...sent, id: held.id, iptime, holdTime, trackingHistory };
    });
    return saved.map((card) => this.shown(found(this.jobCards.replace(card.id, card))));
  }

  private reserved(sent: Material, earlier?: Material): Material {
    const added = (sent.reservedQuantitiesData ?? []).filter(({ reservedQuantity }) => reservedQuantity > 0);
    for (const reservation of added) this.reserve(sent.productCode, reservation);
    const earlierSubstitute = ({ productCode }: Material) => earlier?.productSubstitutesDetails?.find((held) => held.productCode === productCode);
    return {
      ...sent,
      reservedQuantitiesData: [...(earlier?.reservedQuantitiesData ?? []), ...added],
      productSubstitutesDetails: sent.productSubstitutesDetails?.map((substitute) => this.reserved(substitute, earlierSubstitute(substitute))),
    };
  }

  private reserve(productCode: string, { warehouseCode, reservedQuantity, advancedTrackingMetaDtos }: Reservation) {
    const { ledger } = this;
    if (exceeds(reservedQuantity, ledger.quantity(productCode, warehouseCode) - ledger.reserved(productCode, warehouseCode)))
      throw new Refusal(400, 'The warehouse has not enough free stock of a material.');
    ledger.reserve(productCode, warehouseCode, reservedQuantity);
    for (const { serialBatchNumber: number, reservedQuantity: quantity } of advancedTrackingMetaDtos ?? []) {
      const entry = ledger.entriesOf(productCode, warehouseCode).find(({ serialBatchNumber }) => serialBatchNumber === number);
      if (!entry || exceeds(quantity, leftIn(entry) - entry.reservedQuantity)) throw new Refusal(400, `Not enough of ${number} is free.`);
      entry.reservedQuantity = roundQuantity(entry.reservedQuantity + quantity);
    }
  }
}
