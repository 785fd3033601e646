import { codeOf } from '../reference/accounts';
import { amountOf } from './amounts';
import type { Share } from './causedJournals';
import { type Line, linesOf } from './documentKinds';
import { type Document, Documents } from './documents';
import { type GoodsLine, type GoodsRecord, goodsSideOf, codeOf as itemCodeOf } from './goodsShares';
import { type Product, productsOf } from './products';
import { stockAccountOf } from './stockValues';
import type { Fields, Row, Store } from './store';

const [notBilled, costOfGoods] = ['Goods Received Not Billed', 'Cost of Goods Sold'].map(codeOf);

export const rateOf = ({ exchangeRate }: Fields) => amountOf(exchangeRate) || 1;
export const netOf = (line: Line) => amountOf(line.totalAmount) - amountOf(line.taxAmount);

/**
 * Goods that are bought enter the stock with their receipt, at the net price of their document's line, against their purchase
 * account. The bill clears that account, before or after, and the stock bears what it charges otherwise than the order.
 */
export class Purchases {
  private readonly documents: Documents;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.documents = new Documents(records, tenantId);
  }

  /** In the organisation's currency. */
  ofReceipt(record: Row<GoodsRecord>): Share[] {
    const document = this.documents.get(record.documentType, record.documentCode);
    const { linesKey, doneKey } = goodsSideOf(record);
    if (!record.moves.length) return [];
    return (record[linesKey] as GoodsLine[]).flatMap((received): Share[] => {
      const line = linesOf(document).find((known) => itemCodeOf(document, known) === received.documentItemCode);
      const product = this.stocked(line);
      const value = line ? amountOf(received[doneKey]) * priceOf(document, line) : 0;
      return product
        ? [
            [stockAccountOf(product), value],
            [purchaseAccountOf(product), -value],
          ]
        : [];
    });
  }

  /** For a line of goods on a bill, in its currency. What was sent to a customer straight away is sold at once. */
  ofBill(bill: Document, line: Line): Share[] {
    const product = this.stocked(line);
    if (!product) return [];
    const order = this.documents.sourceOf(bill);
    if (bill.dropShip || order?.dropShip) return [[product.inventory?.costOfGoodsSoldAccountCode ?? costOfGoods, netOf(line)]];
    const ordered = order && linesOf(order).find(({ id }) => id === Number(line.linkedOrderItem));
    const dearer = ordered ? this.documents.goods.shareOf(bill, line).quantity * (priceOf(bill, line) - priceOf(order, ordered)) * rateOf(bill) : 0;
    return [
      [stockAccountOf(product), dearer],
      [purchaseAccountOf(product), netOf(line) - dearer],
    ];
  }

  private stocked(line?: Line) {
    const product = line?.productCode ? productsOf(this.records, this.tenantId).find(line.productCode) : undefined;
    return product?.inventory ? product : undefined;
  }
}

const purchaseAccountOf = ({ purchaseAccountCode }: Product) => purchaseAccountCode ?? notBilled;

/** Of one piece, net, in the organisation's currency. */
const priceOf = (document: Document, line: Line) => netOf(line) / (amountOf(line.productQuantity) || 1) / rateOf(document);
