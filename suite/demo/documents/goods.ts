import { documentKinds, type Line, linesOf } from '../../engines/documentKinds';
import type { Document } from '../../engines/documents';
import { goodsSideOf } from '../../engines/goodsShares';
import { Products } from '../../engines/products';
import { warehouseIn } from '../../engines/warehouses';
import type { Clerk } from './Clerk';

/**
 * The catalogues tell today's stock, so what goes out was there at the opening, and what comes in was not.
 * To be called before the lines' goods move at the primary warehouse.
 */
export function openWith({ records, tenantId }: Clerk, isSale: boolean, lines: Line[]) {
  const products = new Products(records, tenantId);
  const place = { warehouseCode: warehouseIn(records, tenantId).code };
  for (const { productCode = '', productQuantity = 0 } of lines) {
    const { inventory, purchasePrice = 0 } = products.get(productCode);
    if (!inventory) continue;
    const { openingQuantity = 0, openingValuation = 0 } = inventory;
    const change = isSale ? productQuantity : -Math.min(productQuantity, openingQuantity, products.ledger.quantity(productCode, place.warehouseCode));
    const home = inventory.warehouseCode === place.warehouseCode ? { ...inventory, ...place } : place;
    products.ledger.put(productCode, home, change);
    products.reopen(productCode, openingQuantity + change, Number((openingValuation + change * purchasePrice).toFixed(2)));
  }
}

/** Half of each line has gone out, or come in. */
export function moveHalf(clerk: Clerk, document: Document) {
  const { goods } = clerk.documents;
  const { isSale, dateKey } = documentKinds[document.documentType];
  const side = goodsSideOf(document);
  const halves = linesOf(document).map((line) => ({ ...line, productQuantity: Math.ceil((line.productQuantity ?? 0) / 2) }));
  openWith(clerk, isSale, halves);
  const lines = linesOf(document).map((line, place) => goods.lineFor(document, line, halves[place]?.productQuantity));
  goods.add(document, { [side.dateKey]: document[dateKey], [side.linesKey]: lines });
}
