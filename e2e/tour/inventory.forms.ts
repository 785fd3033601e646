/*
 * Fills in stock adjustments, transfers and audits, both new and stored. Forms that need a product
 * get it through the `items` parameter, as if it had been scanned; the others begin without one.
 * Stored records are taken from the demo as the first of their kind.
 */
import type { ScannedProduct, StockAdjustment, StockTransfer } from '../../src/features/inventory/data/stockRecords';
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

const save = 'actionsHeaderRightButtonAction';
/**
 * Takes the name first and the demo later, because the record can be looked up only once a demo
 * exists. The result has one item, hence the index 0 in the quantity fields typed into below.
 */
const scanned = (name: string) => (demo: Demo) => ({ items: [demo.first<ScannedProduct>('products', { name })] });

const adjustment = signedIn().open('SaveStockAdjustment');
const honeyIn = signedIn().open('SaveStockAdjustment', scanned('Wild Honey 250 g')).type('textInputViewStockQuantity0', '4');
const transfer = signedIn().open('SaveStockTransfer', scanned('Green Cardamom 50 g'));
/**
 * Opened without items, so a product has to be chosen through the line's toggle before its
 * quantity can be typed.
 */
const audit = signedIn().open('InventoryAudit');
/**
 * Starts with the product in place, which lets the serial scan go straight to the line's tracking.
 */
const boilers = signedIn().open('InventoryAudit', scanned('Electric Chai Boiler 5 l'));

/**
 * The saved adjustment sets its row and then its rack, goes back with the left header button and
 * saves from the form.
 */
export default {
  adjustment,
  'adjustment, warehouses': adjustment.tap('stockWarehouseSelectTextAction'),
  'adjustment, date': adjustment.tap(/StockDate/),
  'adjustment, stock in': honeyIn,
  'adjustment, saved': honeyIn.tap('stockPlace', 'rowSelectTextAction', 'Row A', 'rackSelectTextAction', 'Rack 2', 'actionsHeaderLeftButtonAction').tap(save),
  'adjustment, stored': signedIn().open('SaveStockAdjustment', ({ first }) => ({ stock: first<StockAdjustment>('stockAdjustments') })),
  transfer: transfer.tap('stockDestinationSelectTextAction', 'Kozhikode Kiosk').type('textInputViewStockQuantity0', '10'),
  'transfer, stored': signedIn().open('SaveStockTransfer', ({ first }) => ({ stock: first<StockTransfer>('stockTransfers') })),
  'audit, products': audit.tap('stockLine0ProductToggle'),
  'audit, counted': audit.tap('stockLine0ProductToggle', 'Masala Chai Blend 250 g').type('textInputViewStockQuantity0', '300'),
  'audit, stored': signedIn().open('InventoryAudit', { stock: { audit_code: 'IA-0000001', adjustment_date: '' } }),
  'scanning a product': audit.tap('stockLine0Scan'),
  'scanning serials': boilers
    .device({ scans: ['CB5-1006'] })
    .tap('stockLine0Tracking')
    .allow('asking'),
};
