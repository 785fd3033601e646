import { codeOf } from '../reference/accounts';
import { amountOf } from './amounts';
import type { Share } from './causedJournals';
import { documentKinds, type Line, linesOf } from './documentKinds';
import { type Document, Documents } from './documents';
import { type GoodsLine, type GoodsRecord, goodsRecordsOf, goodsSideOf, codeOf as itemCodeOf } from './goodsShares';
import { type Product, productsOf } from './products';
import { stockAccountOf } from './stockValues';
import type { Fields, Row, Store } from './store';

const [notBilled, costOfGoods] = ['Goods Received Not Billed', 'Cost of Goods Sold'].map(codeOf);

export const rateOf = ({ exchangeRate }: Fields) => amountOf(exchangeRate) || 1;
export const netOf = (line: Line) => amountOf(line.totalAmount) - amountOf(line.taxAmount);

interface Lot {
  quantity: number;
  value: number;
}

/**
 * Goods that are bought enter the stock with their receipt, at the net price of their document's line, against their purchase
 * account. The bill clears that account, before or after, and the stock bears what it charges otherwise than the order.
 */
export class Purchases {
  private readonly documents: Documents;
  private lots?: Map<string, Lot>;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.documents = new Documents(records, tenantId);
  }

  /** In the organisation's currency. */
  ofReceipt(record: Row<GoodsRecord>): Share[] {
    return this.receivedIn(record).flatMap(({ product, value }): Share[] => [
      [stockAccountOf(product), value],
      [purchaseAccountOf(product), -value],
    ]);
  }

  /** All that has come of a product, at what it has cost in the organisation's currency. */
  received(productCode: string): Lot {
    this.lots ??= this.allReceived();
    return this.lots.get(productCode) ?? { quantity: 0, value: 0 };
  }

  private allReceived() {
    const lots = new Map<string, Lot>();
    const add = ({ productId }: Product, quantity: number, value: number) => {
      const known = lots.get(productId);
      lots.set(productId, { quantity: quantity + (known?.quantity ?? 0), value: value + (known?.value ?? 0) });
    };
    for (const record of goodsRecordsOf(this.records, this.tenantId).rows) {
      if (documentKinds[record.documentType].isSale) continue;
      for (const { product, quantity, value } of this.receivedIn(record)) add(product, quantity, value);
    }
    for (const bill of this.documents.of('PURCHASE_INVOICE')) {
      if (bill.draft) continue;
      for (const line of linesOf(bill)) {
        const product = this.stocked(line);
        if (product) add(product, 0, this.dearer(bill, line) / rateOf(bill));
      }
    }
    return lots;
  }

  private receivedIn(record: Row<GoodsRecord>) {
    const document = this.documents.get(record.documentType, record.documentCode);
    const { linesKey, doneKey } = goodsSideOf(record);
    if (!record.moves.length) return [];
    return (record[linesKey] as GoodsLine[]).flatMap((received) => {
      const line = linesOf(document).find((known) => itemCodeOf(document, known) === received.documentItemCode);
      const product = this.stocked(line);
      const quantity = amountOf(received[doneKey]);
      return line && product ? [{ product, quantity, value: quantity * priceOf(document, line) }] : [];
    });
  }

  /** For a line of goods on a bill, in its currency. What was sent to a customer straight away is sold at once. */
  ofBill(bill: Document, line: Line): Share[] {
    const product = this.stocked(line);
    if (!product) return [];
    const order = this.documents.sourceOf(bill);
    if (bill.dropShip || order?.dropShip) return [[product.inventory?.costOfGoodsSoldAccountCode ?? costOfGoods, netOf(line)]];
    const dearer = this.dearer(bill, line);
    return [
      [stockAccountOf(product), dearer],
      [purchaseAccountOf(product), netOf(line) - dearer],
    ];
  }

  /** What a bill charges otherwise than its order, of the goods that have come at the order's price. In the bill's currency. */
  private dearer(bill: Document, line: Line) {
    const order = this.documents.sourceOf(bill);
    const ordered = order && linesOf(order).find(({ id }) => id === Number(line.linkedOrderItem));
    if (!ordered || bill.dropShip || order.dropShip) return 0;
    return this.documents.goods.shareOf(bill, line).quantity * (priceOf(bill, line) - priceOf(order, ordered)) * rateOf(bill);
  }

  private stocked(line?: Line) {
    const product = line?.productCode ? productsOf(this.records, this.tenantId).find(line.productCode) : undefined;
    return product?.inventory ? product : undefined;
  }
}

const purchaseAccountOf = ({ purchaseAccountCode }: Product) => purchaseAccountCode ?? notBilled;

/** Of one piece, net, in the organisation's currency. */
const priceOf = (document: Document, line: Line) => netOf(line) / (amountOf(line.productQuantity) || 1) / rateOf(document);
