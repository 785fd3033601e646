import { codeOf } from '../reference/accounts';
import { accountsOf, addOpening } from './accounts';
import { amountOf, roundQuantity } from './amounts';
import { type Component, Ledger, leftIn, type NewEntry, type Place } from './ledger';
import { found, Refusal } from './refusal';
import { type Numbering, Sequences } from './sequences';
import type { Fields, Row, Store } from './store';
import { warehouseIn } from './warehouses';

interface Inventory extends Partial<Omit<Place, 'warehouseCode'>>, Fields {
  warehouseCode?: string | null;
  openingQuantity?: number;
  openingValuation?: number;
  inventoryAccountCode?: string;
}

export interface SentProduct extends Numbering, Fields {
  name: string;
  type: string;
  description?: string;
  barcode?: string;
  productTransactionType?: string;
  stockUom?: number;
  salesPrice?: number;
  purchasePrice?: number;
  salesTaxCode?: string;
  purchaseTaxCode?: string;
  inventory?: Inventory | null;
  advancedTracking?: string;
  advancedTrackingMetaData?: NewEntry[];
  bomProductsConfiguration?: Component[];
}

export interface Product extends SentProduct {
  /** Also the row's `code`. */
  productId: string;
  documentSequenceCode: string;
  active: boolean;
}

/** The collections whose records use a product when they name it anywhere. Goods records, parcels and returns always have a document. */
const usedIn = ['products', 'documents', 'stockAdjustments', 'stockTransfers', 'stockAudits', 'workOrders'];

/** What the app looks up for itself, and sends back with an update. */
const notKept = /^(pid|sequenceFormat|advancedTrackingMetaData|isUsedInAnyMobTransactions|serviceDescription)$|(Tax|Account|WhtRate)Name$|TaxRate$/;
const numeric = ['salesPrice', 'purchasePrice', 'exciseRate', 'openingQuantity', 'openingValuation', 'quantity', 'price'];

export const productsOf = (records: Store, tenantId: number) => records.collection<Product>('products', tenantId);

/** One organisation's products. Their stock is the ledger's. */
export class Products {
  readonly ledger: Ledger;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.ledger = new Ledger(records, tenantId);
  }

  /** Newest first. */
  get rows() {
    return this.all.rows;
  }

  private get all() {
    return productsOf(this.records, this.tenantId);
  }

  /** By id or by `productId`. */
  get(key: number | string | undefined) {
    return found(this.all.find(key), 'This product does not exist.');
  }

  /** As requests get it. */
  shown({ code: _code, inventory, ...product }: Row<Product>) {
    return { ...product, inventory: inventory ? { ...inventory, availableQuantity: this.ledger.quantity(product.productId) } : null };
  }

  create(sent: SentProduct): Row<Product> {
    const fields = kept(sent);
    const warehouseCode = this.warehouseOf(fields);
    const isTaken = (number: string) => this.rows.some(({ documentSequenceCode }) => documentSequenceCode === number);
    const documentSequenceCode = new Sequences(this.records, this.tenantId).take('PRODUCT', sent, isTaken);
    const product = this.all.add({ hasVariants: false, ...fields, productId: '', documentSequenceCode, active: true });
    product.productId = product.code = `PRD${String(product.id).padStart(5, '0')}`;
    const { inventory } = product;
    if (inventory?.openingQuantity) this.ledger.put(product.productId, { ...inventory, warehouseCode }, inventory.openingQuantity);
    this.addEntries(product, sent.advancedTrackingMetaData);
    this.openStock(product, 1);
    return product;
  }

  /** Corrects what was there at the opening, in the books too. */
  reopen(key: number | string, openingQuantity: number, openingValuation: number) {
    const product = this.get(key);
    this.openStock(product, -1);
    product.inventory = { ...product.inventory, openingQuantity, openingValuation };
    this.openStock(product, 1);
  }

  /** The value of its opening stock is an opening balance of its account, against the owner's equity. */
  private openStock({ inventory }: SentProduct, times: 1 | -1) {
    const value = times * amountOf(inventory?.openingValuation);
    const named = (code: unknown) => accountsOf(this.records, this.tenantId).rows.find((account) => account.code === code);
    const [stock, equity] = [named(inventory?.inventoryAccountCode) ?? named(codeOf('Inventory')), named(codeOf("Owner's Equity"))];
    if (!value || !stock || !equity) return;
    addOpening(stock, value);
    addOpening(equity, -value);
  }

  /** The stock follows a corrected opening quantity, and the serials or batches that are sent join the recorded ones. */
  update(id: number | string, sent: SentProduct): Row<Product> {
    const before = this.get(id);
    const { productId, documentSequenceCode, active } = before;
    const changed = { hasVariants: false, ...kept(sent), productId, documentSequenceCode, active };
    this.ledger.allOrNothing(() => {
      this.correctStock(before, changed);
      this.addEntries(changed, this.withinStock(productId, sent.advancedTrackingMetaData));
    });
    this.openStock(before, -1);
    this.openStock(changed, 1);
    return found(this.all.replace(id, changed));
  }

  private correctStock(before: Product, { inventory }: SentProduct) {
    if (!before.inventory || inventory?.openingQuantity === undefined) return;
    const { productId, name } = before;
    const more = roundQuantity(amountOf(inventory.openingQuantity) - amountOf(before.inventory.openingQuantity));
    if (more > 0) return this.ledger.put(productId, { ...inventory, warehouseCode: this.warehouseOf({ ...before, inventory }) }, more);
    if (!more) return;
    this.ledger.takeFree(productId, { warehouseCode: this.warehouseOf(before) }, -more);
    const numbered = this.ledger.entriesOf(productId).reduce((sum, entry) => sum + leftIn(entry), 0);
    if (roundQuantity(numbered) > this.ledger.quantity(productId)) throw new Refusal(400, `${name} has serial numbers or batches for more than that.`);
  }

  isUsed({ productId }: Product) {
    const mention = new RegExp(`"(productCode|productVariantCode)":"${productId}"`);
    return usedIn.some((name) => mention.test(JSON.stringify(this.records.collection(name, this.tenantId).rows)));
  }

  /** Whether it is gone: a product that is used stays. */
  remove(id: number): boolean {
    const product = this.get(id);
    if (this.isUsed(product)) return false;
    this.ledger.forget(product.productId);
    this.openStock(product, -1);
    return this.all.remove(id);
  }

  /** Those of its components that are stocked; the others never run out. */
  componentsOf(productCode: string | undefined) {
    return (this.get(productCode).bomProductsConfiguration ?? []).filter((component) => this.all.find(component.productCode)?.inventory);
  }

  /** Entries hold only such stock as has no number yet. Beyond that they are announced, and hold nothing until their receipt. */
  private withinStock(productCode: string, entries: NewEntry[] = []) {
    let unnumbered = this.ledger.entriesOf(productCode).reduce((left, entry) => left - leftIn(entry), this.ledger.quantity(productCode));
    return entries.map((entry) => {
      const batchSize = Math.max(0, Math.min(amountOf(entry.batchSize), roundQuantity(unnumbered)));
      unnumbered -= batchSize;
      return { ...entry, batchSize };
    });
  }

  private addEntries(product: Product, entries?: NewEntry[]) {
    if (!entries?.length) return;
    const { openingQuantity = 0, openingValuation = 0 } = product.inventory ?? {};
    const cost = openingQuantity && openingValuation / openingQuantity;
    this.ledger.record(product.productId, this.warehouseOf(product), product.advancedTracking ?? 'NONE', entries, cost);
  }

  private warehouseOf({ inventory }: SentProduct) {
    return warehouseIn(this.records, this.tenantId, inventory?.warehouseCode).code;
  }
}

function kept(sent: SentProduct): SentProduct {
  if (!sent.name?.trim()) throw new Refusal(400, 'A product needs a name.');
  const product = cleaned(sent) as SentProduct;
  return { ...product, inventory: product.type === 'NONTRACKED' ? null : (product.inventory ?? {}) };
}

/** Without looked-up names, and with numbers in place of the texts that were typed. */
function cleaned(value: unknown, key = ''): unknown {
  if (Array.isArray(value)) return key === 'customField' ? value : value.map((item) => cleaned(item));
  if (typeof value === 'string' && numeric.includes(key)) return Number(value) || 0;
  if (typeof value !== 'object' || value === null) return value;
  const fields: Fields = {};
  for (const [name, field] of Object.entries(value)) if (!notKept.test(name)) fields[name] = cleaned(field, name);
  return fields;
}
