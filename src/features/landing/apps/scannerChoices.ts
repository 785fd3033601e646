/*
 * Supplies the entries that the scanner pickers show. They are functions, so the texts are looked
 * up each time a picker asks.
 */
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';

/** What a scanned paper can become. */
export const getDocumentScannerData = () => [
  { name: strings('scan_to_bill'), type: AppModules.PurchaseInvoiceProduct, description: strings('scan_to_bill_description') },
  { name: strings('scan_to_purchase_order'), type: AppModules.PurchaseOrder, description: strings('scan_to_po_description') },
];

/**
 * The picker ignores the type, so a second entry here would open the same screen.
 */
export const getUniversalScannerData = () => [{ name: strings('scan_to_inventory'), type: AppModules.Product, description: strings('scan_to_inventory_desc') }];
