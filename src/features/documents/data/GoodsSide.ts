import type { DocumentType } from '@/core/constants/AppModules';
import type { TextKey } from '@/core/localisation/strings';
import type { TrackingEntry } from '@/features/product/data/tracking';
import { documentDesigns } from './DocumentDesign';
import type { LineUnit } from './DocumentLine';
import type { ZelkDocumentType } from './ZelkDocumentType';

/** What one warehouse gave or took of a line, and at which of its places. */
export interface WarehouseShare {
  warehouseCode?: string;
  quantity: number;
  rowCode?: string;
  rowName?: string;
  rackCode?: string;
  rackName?: string;
  binCode?: string;
  binName?: string;
}

/** A line of a fulfilment or of a goods receipt. Plain quantities are in the product's base unit, the `uom…` ones in the document's. */
export interface GoodsRecordLine {
  id?: number;
  /** The code of the document's line. */
  documentItemCode?: string;
  productCode?: string;
  productName?: string;
  productDescription?: string | null;
  productType?: string;
  documentUOMSchemaDefinition?: LineUnit | null;
  /** In a stored record, what was left after it. */
  pendingQuantity?: number;
  uomPendingQuantity?: number | null;
  fulfilledQuantity?: number;
  uomFulfilledQuantity?: number | null;
  receiptQuantity?: number;
  uomReceiptQuantity?: number | null;
  warehouseCode?: string | null;
  warehouseInventoryData?: WarehouseShare[] | null;
  advancedTrackingType?: string | null;
  /** The serials or batches of a fulfilment, and those of a receipt. */
  advancedTrackingFulfilmentData?: TrackingEntry[] | null;
  advancedTrackingMetaData?: TrackingEntry[] | null;
}

/** A fulfilment or a goods receipt. `GoodsSide` tells which of the keys it has. */
export interface GoodsRecord {
  documentCode?: string;
  documentType?: ZelkDocumentType;
  fulfillment_code?: string;
  /** "DD-MM-YYYY". */
  fulfillmentDate?: string;
  fulfillmentItems?: GoodsRecordLine[] | null;
  goods_receipt_code?: string;
  receiptDate?: string;
  items?: GoodsRecordLine[] | null;
}

/** How the records of goods that leave, or of goods that arrive, are named and shaped. */
export interface GoodsSide {
  codeKey: 'fulfillment_code' | 'goods_receipt_code';
  dateKey: 'fulfillmentDate' | 'receiptDate';
  linesKey: 'fulfillmentItems' | 'items';
  /** What a line has moved, in the base unit and in the document's. */
  doneKey: 'fulfilledQuantity' | 'receiptQuantity';
  unitDoneKey: 'uomFulfilledQuantity' | 'uomReceiptQuantity';
  /** What the query that deletes a record calls its code. */
  codeQuery: string;
  title: TextKey;
  dateLabel: TextKey;
}

export const goodsSides = {
  sales: {
    codeKey: 'fulfillment_code',
    dateKey: 'fulfillmentDate',
    linesKey: 'fulfillmentItems',
    doneKey: 'fulfilledQuantity',
    unitDoneKey: 'uomFulfilledQuantity',
    codeQuery: 'fulfillmentCode',
    title: 'fulfilment_details',
    dateLabel: 'fulfill_date',
  },
  purchase: {
    codeKey: 'goods_receipt_code',
    dateKey: 'receiptDate',
    linesKey: 'items',
    doneKey: 'receiptQuantity',
    unitDoneKey: 'uomReceiptQuantity',
    codeQuery: 'goodsReceiptCode',
    title: 'received_goods',
    dateLabel: 'receipt_date',
  },
} satisfies Record<string, GoodsSide>;

/** The key of a type's side, in `goodsSides` and in the tables that extend it. */
export const goodsSideOf = (type: DocumentType): keyof typeof goodsSides => (documentDesigns[type].goods.receiptsOf ? 'purchase' : 'sales');
