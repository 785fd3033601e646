/*
 * Walks through sending out and receiving goods, starting from the viewer of an invoice, order or
 * bill. The viewer's fulfilment action opens the form, and further taps build kits, split a line
 * over warehouses or save. The constants are shared starting points, and the entries add the last
 * steps.
 */
import { AppModules } from '@/core/constants/AppModules';
import { viewing } from '../documentViewer/viewing';
import { signedIn } from '../guide/way';

const { SalesInvoice, SalesOrder, PurchaseOrder, PurchaseInvoiceProduct } = AppModules;
const save = 'actionsHeaderRightButtonAction';

const kits = viewing(signedIn(), SalesInvoice, { documentSequenceCode: 'KITS-1' }).tap('invoiceViewFRG', 'bottomActionsItemAction_Direct');
/**
 * This tap opens the building step; the 'built' stop taps 'build' a second time to carry it out.
 */
const building = kits.tap('build');
const dropShipment = viewing(signedIn('unitedStates'), SalesInvoice, { documentSequenceCode: 'DROP-1' }).tap('invoiceViewFRG');
const receipt = viewing(signedIn(), PurchaseOrder, { billed: false, draft: false }).tap('purchaseOrderViewFRG');
/**
 * The warehouse is chosen and its quantity typed before another is added, so the new row comes
 * after a filled one.
 */
const split = receipt.tap('split', 'warehouseToggle', 'warehouse_WH-1').type('quantity', '5').tap('addWarehouse');

/** The bill's second step is taken back, so that a serial and a batch are still to come. */
const halfReceived = signedIn('unitedKingdom').given(({ first, ask }) => {
  // Index 1 is the second receipt step. Renaming the field to `steps` keeps it apart from the
  // `receipt` way above.
  const { code, receipt: steps } = first<{ code: string; receipt: { goods_receipt_code: string }[] }>('documents', { documentSequenceCode: 'SPLIT-IN' });
  // Returning the promise lets the caller wait for the deletion; without it the bill could be
  // opened with both steps still in place.
  return ask(`DELETE v1/invoices/purchase/purchase/receipt?goodsReceiptCode=${steps[1]?.goods_receipt_code}&purchaseInvoiceCode=${code}`);
});

export default {
  fulfilment: kits,
  'fulfilment, not in stock': kits.tap(save).allow('staying'),
  'fulfilment, building': building,
  'fulfilment, built': building.tap('build'),
  'fulfilment of a sales order': viewing(signedIn(), SalesOrder, { memo: 'Deliver before noon, at the back entrance.' }).tap(
    'salesOrderViewFRG',
    'bottomActionsItemAction_Direct',
  ),
  'drop shipment': dropShipment,
  'drop shipment, saved': dropShipment.tap(save),
  receipt,
  'receipt with serials and batches': viewing(halfReceived, PurchaseInvoiceProduct, { documentSequenceCode: 'SPLIT-IN' }).tap('purchaseInvoiceViewFRG'),
  'warehouse split': split,
  'receipt, split': receipt.tap('split', 'warehouseToggle', 'warehouse_WH-2').type('quantity', '5').tap(save),
  'warehouse selection': receipt.open('WarehouseSelectionScreen', { selectedWarehouse: { id: 2 }, warehouseSelectionCallback() {} }),
};
