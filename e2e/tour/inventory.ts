/*
 * Goes through the stock lists, the barcode scanner, the warehouses and the tracking of shipments.
 * The scanner stops share a device that reads one code, and they differ in how many products carry
 * it. Warehouse and shipment stops branch from their own opened screens.
 */
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

const right = 'actionsHeaderRightButtonAction';
/**
 * Gives the named products the same barcode: one name makes the scan unambiguous, two names make
 * it match both.
 */
const withBarcode =
  (...names: string[]) =>
  ({ first }: Demo) => {
    for (const name of names) Object.assign(first('products', { name }), { barcode: '4711' });
  };

const adjustments = signedIn().open('StockManagementList', { moduleName: 'STOCK_ADJUSTMENT' });
/**
 * No screen is opened yet, so that a stop can still change the products first. The 'unknown
 * product' stop depends on no demo product having 4711 by itself.
 */
const scanner = signedIn().device({ scans: ['4711'] });
const warehouses = signedIn().open('WarehouseListScreen');
/**
 * The row id contains the warehouse code, so these actions belong to WH-2.
 */
const actions = warehouses.tap('warehouseRow_WH-2');
const newWarehouse = warehouses.tap(right);
const shipments = signedIn().open('ShipmentTrackingMainScreen');
const orders = shipments.tap('Direct orders');
const number = orders.tap(/^Tracking number, /);

/**
 * For the places, the level is ticked and its name typed before the tap on 'levelAdd_row'.
 */
export default {
  hub: signedIn().open('StockManagementScreen'),
  adjustments,
  'adjustments, dates': adjustments.tap('rightAction'),
  transfers: signedIn().open('StockManagementList', { moduleName: 'STOCK_TRANSFER' }),
  audits: signedIn().open('StockManagementList', { moduleName: 'INVENTORY_AUDIT' }),
  'product search': signedIn().open('SearchStockProductScreen', {}).type('searchBar', 'chai'),
  'scanner, product': scanner.given(withBarcode('Wild Honey 250 g')).open('GlobalBarcodeScannerScreen').allow('staying'),
  'scanner, two products': scanner.given(withBarcode('Wild Honey 250 g', 'Green Cardamom 50 g')).open('GlobalBarcodeScannerScreen').allow('staying'),
  'scanner, unknown product': scanner.open('GlobalBarcodeScannerScreen').allow('staying', 'failure'),
  warehouses,
  'warehouses, actions': actions,
  'warehouses, made primary': actions.tap('Primary'),
  'warehouse, new': newWarehouse,
  'warehouse, places': newWarehouse.tap('Manage Row Rack Bin', 'levelTick_row').type('levelName_row', 'Row A').tap('levelAdd_row').allow('staying'),
  'warehouse, edit': actions.tap('Edit'),
  shipments,
  orders,
  'order, number': number.tap(right),
  'order, carriers': number.tap('carrierSelectTextAction'),
  'order, events': orders.tap(/^Fedex: /),
};
