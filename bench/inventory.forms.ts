/*
 * Types a quantity into an audit of 50 lines while the records hold 2,000 added products with
 * stock.
 */
import { signedIn } from '../e2e/guide/way';

const blends = Array.from({ length: 2000 }, (_, index) => ({ name: `Blend ${index}`, productId: `BLEND${index}`, inventory: { warehouseCode: 'WH-1' } }));

const audit = signedIn()
  .given(({ multiply, records, tenantId }) => {
    // The same array feeds the products, their stock and the audit's lines, so their codes agree.
    multiply('products', blends.length, (index) => ({ ...blends[index], type: 'TRACKED', advancedTracking: 'NONE' }));
    // The warehouse has to match the one named in the product's inventory.
    for (const { productId } of blends) records.collection('stock', tenantId).add({ productCode: productId, warehouseCode: 'WH-1', quantity: 10, reserved: 0 });
  })
  .open('InventoryAudit', { items: blends.slice(0, 50) });

export default {
  'typing into an audit of 50 lines over 2,000 products': audit.type('textInputViewStockQuantity0', '12'),
};
